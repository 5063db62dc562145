"""Words and figures that burst over the board: announcements, praise, points, level numbers."""
import math

from board_things import bonus_badge
from catalog import clip, paint, picture
from jewel import RAMP, f, linear, number, poly, use
from lettering import WIDTH, length, word

HUD = "LMRX_GB_HUD"                                         # loaded in every level
SHADE = "#120524"
SUN = ["#7a3f0c", "#c47a1e", "#f2b035", "#ffd75e", "#fff0b0", "#ffffff"]


def announcement(text, ramp, width, height):
    """One or more lines of cut letters in the middle of the picture, as large as they fit. A dark halo parts them from the stones."""
    lines = text.split("/")
    k = min((width - 34) / max(map(length, lines)), (height - 36) / (120 * len(lines) + 26 * (len(lines) - 1)))
    rows = [(row, height / 2 + (i - (len(lines) - 1) / 2) * 146 * k) for i, row in enumerate(lines)]
    shade = "".join(word(row, [SHADE] * 6, width / 2, y + 2, 120 * k, seam=SHADE, gold=SHADE) for row, y in rows)
    halo = '<filter id="halo-of-word" x="-10%" y="-20%" width="120%" height="140%"><feMorphology operator="dilate" radius="4"/><feGaussianBlur stdDeviation="3"/></filter>'
    return halo + f'<g filter="url(#halo-of-word)" opacity=".85">{shade}</g>' + "".join(word(row, ramp, width / 2, y, 120 * k) for row, y in rows)


# All in gold: a word in a stone's colour sinks into the stones.
for _name, _text, _size in (
        ("TextBegin", "BEGIN", (380, 120)), ("TextLEVEL", "LEVEL", (360, 110)), ("TextComplete", "COMPLETE", (480, 110)),
        ("TextOutOf", "OUT OF", (380, 110)), ("TextTurns", "TURNS!", (380, 110)), ("TextTime", "TIME!", (380, 110)),
        ("TextOutOfMoves", "OUT OF/MOVES", (400, 220)), ("TextQuest_BLU", "QUEST", (380, 110)),
        ("TextQuest_RED", "QUEST", (380, 110)), ("TextFailed_RED", "FAILED", (380, 110)),
        ("Text_FinalSurge/Final_0000", "FINAL", (360, 105)), ("Text_FinalSurge/Surge_0000", "SURGE", (400, 105)),
        ("TextSending", "SENDING", (480, 110)), ("TextGemstones", "GEMSTONES", (560, 110)),
        ("TextSuperb", "SUPERB!", (480, 130)), ("TextBravo", "BRAVO!", (420, 130)),
        ("TextSplendid", "SPLENDID!", (560, 130)), ("TextGoodWork", "GOOD WORK!", (600, 130)),
        ("TextExcellent", "EXCELLENT!", (600, 130)), ("TextOutstanding", "OUTSTANDING!", (640, 130)),
        ("TextWellDone", "WELL DONE!", (600, 130)), ("TextMarvelous", "MARVELOUS!", (620, 130)),
        ("TextMasterful", "MASTERFUL!", (620, 130)), ("TextWonderful", "WONDERFUL!", (620, 130)),
        ("TextGlorious", "GLORIOUS!", (580, 130))):
    picture(_name, HUD, _size, (_text, SUN, *_size), density=1.5)(announcement)


# ---------------------------------------------------------------- figures ---
def figure(glyph, ramp, width, height, cap):
    """One digit in the middle of its canvas, its cap height given."""
    return word(glyph, ramp, width / 2, height / 2, cap)


for _digit in range(10):                                     # canvas and figure widths go together: digits stand side by side
    _width = round((WIDTH[str(_digit)] + 26) * .74)
    picture(f"Text_LN_{_digit:04d}", HUD, (_width, 110), (str(_digit), SUN, _width, 110, 88))(figure)


@paint
def great_points_defs():
    return "".join(linear(f"great-{name}", stops) for name, stops in (
        ("sun", [(.2, "#fffef4"), (.5, "#ffe98a"), (.54, "#ffcf3a"), (.85, "#ffab2e")]),
        ("dusk", [(.2, "#ffffff"), (.5, "#f3d8ff"), (.54, "#dba4ff"), (.85, "#b566ff")]),
        ("water", [(.2, "#ffffff"), (.5, "#c8f8ff"), (.54, "#7fe6ff"), (.85, "#35b4ff")])))


# Ink of the figures 0 to 9 in hundredths of their size. Each gets a canvas of its own width: digits stand side by side.
PLUMP_INK = (60, 24, 44, 46, 53, 45, 47, 47, 50, 47)
PLUMP_SEAM = .16


def plump(glyph, hue, rim, width, height):
    """A figure with a dark seam: it stands in the brightest light of the game, mostly at a third of its size."""
    size = height * 1.05
    t = f'x="{f(width / 2)}" y="{f(height * .86)}" font-family="Cabin" font-weight="bold" font-size="{f(size)}" text-anchor="middle" stroke-linejoin="round"'
    layers = ((PLUMP_SEAM, SHADE), (.09, rim), (.016, f"url(#great-{hue})"))
    return "".join(f'<text {t} stroke="{ink}" stroke-width="{f(w * size)}" fill="{ink}">{glyph}</text>' for w, ink in layers)


for _name, _atlas, _hue, _rim, _height in (
        ("MegaPointsSun", "LMRX_GB_Warm", "sun", "#a8380a", 120), ("MegaPointsDarezido", "LMRX_GB_Indigo", "dusk", "#5a14b4", 120),
        ("MegaPointsWater", "LMRX_GB_Cool", "water", "#0b49b8", 120), ("TM", HUD, "sun", "#a8380a", 52)):  # the last: the streak
    for _digit, _ink in enumerate(PLUMP_INK):
        _width = math.ceil((_ink / 100 + PLUMP_SEAM) * _height * 1.05)
        picture(f"{_name}_{_digit:04d}", _atlas, (_width, _height), (_digit, _hue, _rim, _width, _height))(plump)


@picture("TM_0010", HUD, (28, 52))
def times():
    """The sign before them: x2, x3."""
    return f'<g transform="translate(0 7)">{plump("x", "sun", "#a8380a", 28, 44)}</g>'


@clip("VFX_NumberDrop/", HUD, (60, 80), 9)
def dropping_digit(digit):
    return figure(str(digit), SUN, 60, 80, 64)


# -------------------------------------------------------------- flourishes ---
KEY = {"BLU": "blue", "GRN": "green", "PRP": "purple", "RED": "red", "WHT": "white", "YEL": "yellow", "ORG": "orange"}
SMALL = (58, 40)
POINTS_Y = 22


def points_size(text):
    """Neighbours swell to 1.25 beside each other, and each can still be read."""
    return 28 if len(text) < 3 else 22


@picture("Flourish/FlourishPlus5_0000", HUD, SMALL, ("+5",))
@picture("Flourish/FlourishPlus10_0000", HUD, SMALL, ("+10",))
@picture("Flourish/FlourishPlus15_0000", HUD, SMALL, ("+15",))
def points(text):
    return number(29, POINTS_Y, text, points_size(text))


def points_glow(text, colour):
    """The colour of the stones that paid, as a glow behind the figures."""
    ramp = RAMP[colour]
    size = points_size(text)
    t = f'x="29" y="{f(POINTS_Y + .34 * size)}" font-family="Cabin" font-weight="bold" font-size="{size}" text-anchor="middle" stroke-linejoin="round" stroke="{ramp[2 if colour != "white" else 3]}"'
    return "".join(f'<text {t} stroke-width="{w}" stroke-opacity="{o}" fill="none">{text}</text>' for w, o in ((11, .3), (8.4, .9)))


for _key, _colour in KEY.items():
    for _count in (5, 10, 15):
        picture(f"Flourish/FlourishPlus{_count}_{_key}_0000", HUD, SMALL, (f"+{_count}", _colour))(points_glow)


@picture("Flourish/Flourish10Gold_0000", HUD, SMALL, ("+1",))
@picture("Flourish/Flourish50Gold_0000", HUD, SMALL, ("+5",))
def gold_won(text):
    return number(19, 20, text, 29) + use("icon-coin", 44, 20, .66)


@picture("Flourish/TextTimerGold_0000", HUD, (78, 40))
def time_gold():
    return number(27, 20, "+25", 29) + use("icon-coin", 62, 20, .72)


@picture("Flourish/FlourishPlus20_MB_0000", HUD, SMALL, ("+20", "purple"))
@picture("Flourish/FlourishPlus40_ST_0000", HUD, SMALL, ("+40", None))
@picture("Flourish/FlourishPlus50_SF_0000", HUD, SMALL, ("+50", "blue"))
def lock_points(text, colour):
    """Points for a barrier, a shadow tile (dark) and a snowflake."""
    size = points_size(text)
    t = f'x="29" y="{f(POINTS_Y + .34 * size)}" font-family="Cabin" font-weight="bold" font-size="{size}" text-anchor="middle" stroke-linejoin="round"'
    ink, light, fill = (RAMP[colour][1], RAMP[colour][3], RAMP[colour][5]) if colour else ("#0e0520", "#8a6cc0", "#e4d4ff")
    return (f'<text {t} stroke="{light}" stroke-width="8" stroke-opacity=".4">{text}</text><text {t} stroke="{ink}" stroke-width="5">{text}</text>'
            f'<text {t} fill="{fill}">{text}</text>')


def star_path(r, waist=.5):
    return poly([(r * k * math.sin(math.radians(36 * i)), -r * k * math.cos(math.radians(36 * i))) for i in range(10) for k in ((1, waist)[i % 2],)])


@picture("Flourish/StarFill_0000", "LMRX_GB_Assets", (58, 58), centred=True)
def star_fill():
    """Small in its canvas: sixteen of them fly in a ring, and shouldn't hide the stones."""
    return f'<path d="{star_path(11)}" fill="#fff" stroke="#fff" stroke-width="2" stroke-linejoin="round"/>'


def star_stroke(colour):
    ramp, d = RAMP[colour], star_path(11)
    bright = ramp[2 if colour != "white" else 3]
    return "".join(f'<path d="{d}" fill="none" stroke="{c}" stroke-width="{w}" stroke-opacity="{o}" stroke-linejoin="round"/>'
                   for c, w, o in ((bright, 11, .2), (bright, 7, .45), (bright, 3.6, 1), (ramp[4], 1.2, 1)))


for _key, _colour in KEY.items():
    picture(f"Flourish/StarStroke{_key}_0000", "LMRX_GB_Assets", (58, 58), (_colour,), centred=True)(star_stroke)


@clip("Flourish/Moves", HUD, (58, 58), 7, centred=True)
def bonus(index):
    """Plus badge over a stone: extra turns or extra time when it is matched."""
    return bonus_badge(("blue", "green", "orange", "purple", "red", "white", "yellow")[index])
