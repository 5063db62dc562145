"""Cut scenes: seven places, who speaks there, and the speech panel."""
import math
import random
import scene

from board_things import boulder
from cast import MENTOR, MOOD, brush, contour, flat, gem_cutter, heroine, mentor, warlock
from catalog import picture
from effects import bolt, glow
from garden import CREAM, DEEP, LEAF, crown, dabs, distance, foliage, glaze, lawn, moonlight, motes, roses, shafts, veil
from interface import stone_button
from jewel import GOLD, GOLD_INK, RAMP, cabochon, f, leaf, line, linear, mix, poly, radial, rail, rounded, shape
from map_page import MORTAR, castle, cottage, peak, windows
from map_plan import castle_plan

W, H = 1024, 768


def large(x, y, k, art, dx=0, dy=0):
    """Something from the map, seen from near: its point (dx, dy) stands at (x, y)."""
    return f'<g transform="translate({x} {y}) scale({k}) translate({-dx} {-dy})">{art}</g>'


def keep(roof, x, y, k):
    return large(x, y, k, castle(*castle_plan(roof, 0, 0, 1)))


def lit_windows(x, y, k):
    """Warm light in the windows of a keep()."""
    panes = "".join(windows(*turret) for turret in castle_plan("red", 0, 0, 1)[1])
    return large(x, y, k, f'<path d="{panes}" fill="#ffb52e" stroke="#ffb52e" stroke-width="3" opacity=".35"/><path d="{panes}" fill="#ffe48a"/>')


def range_(rnd, y, high, ramp, air, step=150):
    """A row of mountains whose feet stand at y."""
    peaks = "".join(peak(x + rnd.uniform(-30, 30), step * rnd.uniform(.7, 1.2), high * rnd.uniform(.6, 1.15), veil(ramp, air, .35), rnd) for x in range(-60, W + 120, step))
    return f'<g transform="translate(0 {y - 152})">{peaks}</g>'


def bushes(rnd, y, ramp, blossoms=None, size=60):
    """A hedge along the lower edge."""
    tufts = [(x, y + 14 * math.sin(x / 70), size, size * .8) for x in range(-40, W + 60, 46)]
    s = foliage(rnd, tufts, ramp, (18, 10, 5))
    return s + (roses(rnd, [(rnd.uniform(0, W), y + rnd.uniform(-30, 30)) for _ in range(26)], blossoms, 12) if blossoms else "")


def veil_of(top, middle, foot, strength=1):
    """Colours the whole painting."""
    return linear("scene-air", [(0, top), (.5, middle), (1, foot)]) + f'<rect width="{W}" height="{H}" fill="url(#scene-air)" style="mix-blend-mode:multiply" opacity="{strength}"/>'


def water_plane(rnd, y0, deep, light, n=1500):
    """Open water from the horizon to the lower edge."""
    spots = {}
    for _ in range(n):
        k = rnd.random() ** 1.2
        y, w = y0 + (H - y0) * k, rnd.uniform(14, 60) * (.25 + k)
        spots.setdefault(min(3, int(k * 4)), []).append((rnd.uniform(-40, W + 40), y, .62 - .3 * k + rnd.gauss(0, .09), w, 0))
    s = linear("open-water", [(0, light), (1, deep)]) + f'<rect y="{y0}" width="{W}" height="{H - y0}" fill="url(#open-water)"/>'
    ramp = [mix(deep, "#04122a", .5), deep, mix(deep, light, .5), light, mix(light, "#ffffff", .6), "#ffffff"]
    return s + "".join(dabs(row, ramp, 2.4 + 1.6 * band) for band, row in sorted(spots.items()))


# ----------------------------------------------------------------- places ---
def place(name):
    return picture(name, name, (W, H), density=1.5)


@place("BG_Sanctuary")
def sanctuary():
    """The hall of the fountain; its three pools are open."""
    return scene.sanctuary(random.Random(5))


@place("BG_BirchHollow")
def birch_hollow():
    """A town of crooked houses on both banks, a bridge between them, birches before it."""
    rnd = random.Random(21)
    s = distance(rnd) + '<path d="M-60 294C200 276 400 268 620 276S1000 286 1084 294V828H-60Z" fill="url(#lawn)"/>' + lawn(rnd)
    s += "".join(large(x, y, k, cottage(0, 0, 1, roof)) for x, y, k, roof in ((90, 330, 2, "blue"), (190, 322, 1.8, "red"), (300, 326, 2.1, "gold"), (420, 318, 1.7, "plum"), (640, 322, 2, "red"), (770, 330, 2.2, "blue"), (900, 326, 2, "gold"), (990, 340, 2.2, "red"),
                                                                              (40, 420, 3.1, "red"), (190, 430, 3.2, "gold"), (330, 414, 2.8, "blue"), (850, 424, 3.1, "plum"), (980, 440, 3.3, "red")))
    river = [(566, 316, 9), (536, 372, 20), (596, 460, 44), (562, 580, 80), (470, 700, 122), (400, 820, 165)]
    bed = brush(river)
    s += f'<path d="{bed}" fill="#ffeec0" stroke="#ffeec0" stroke-width="12" stroke-linejoin="round"/><clipPath id="brook"><path d="{bed}"/></clipPath><g clip-path="url(#brook)"><path d="{bed}" fill="#49aeb0"/>{glaze(rnd, 900, ["#0b2f55", "#14587e", "#2793a4", "#6fcdc4", "#cdf3dc", "#fffdea"], lambda: (lambda k: (rnd.uniform(260, 760), 320 + 460 * k, k))(rnd.random()), lambda x, y, k: .66 - .2 * k, 3.2)}</g>'
    for d in ("M-20 470Q200 450 400 506", "M780 506Q900 470 1050 486"):
        s += line(d, "#b8945c", 44, .7) + line(d, "#f3e2b4", 36)
    arch = "M392 560V500Q590 410 788 500V560H742Q712 486 642 486T548 560H520Q494 500 450 500T412 560Z"
    s += shape(arch, "url(#map-rampart)", MORTAR, 2.4) + line("M392 500Q590 410 788 500", "#fff6e4", 12) + line("M392 494Q590 404 788 494", GOLD[2], 3)
    for x, lean in ((60, -8), (150, 6), (900, -5), (976, 9)):
        s += f'<path d="M{x - 13} 768L{x + lean - 7} 300H{x + lean + 7}L{x + 13} 768Z" fill="#fffaf0" stroke="#8f7a90" stroke-width="1.6"/>'
        s += "".join(f'<path d="M{x - 10 + rnd.uniform(-2, 10):.0f} {y}h{rnd.uniform(5, 12):.0f}" stroke="#4c3a54" stroke-width="3.4" stroke-linecap="round"/>' for y in range(330, 760, 34))
        s += foliage(rnd, crown(rnd, x + lean, 230, 110, 130, 16), ["#3a4a14", "#6a7a1c", "#a8a82c", "#dcc444", "#f6e08a", "#fffbe0"], (14, 8, 4))
    return s + bushes(rnd, 766, DEEP, CREAM) + shafts()


@place("BG_Hollowkeep")
def hollowkeep():
    """A keep high in the mountains on a bright day."""
    rnd = random.Random(22)
    s = f'<rect width="{W}" height="{H}" fill="url(#sky)"/><circle cx="150" cy="0" r="620" fill="url(#sun)"/>'
    s += "".join(f'<ellipse cx="{x}" cy="{y}" rx="{rx}" ry="{ry}" fill="url(#cloud)"/>' for x, y, rx, ry in ((700, 110, 200, 30), (800, 90, 110, 34), (420, 190, 160, 20), (960, 220, 180, 24)))
    s += range_(rnd, 430, 330, RAMP["purple"], "#dfe6ea", 170) + range_(rnd, 520, 250, RAMP["blue"], "#e6ead8", 210)
    s += linear("valley", [(0, "#dcecc4"), (1, "#9fce86")]) + f'<rect y="508" width="{W}" height="120" fill="url(#valley)"/>'
    s += f'<g transform="translate(330 560)">{boulder([(-270, 60), (-230, -40), (-150, -84), (-60, -104), (60, -110), (150, -90), (224, -30), (280, 60), (240, 210), (-240, 210)], ["#3a2a4a", "#6a5478", "#9a84a0", "#c8b4bc", "#f0e0d4", "#fffaf0"], 4)}</g>'
    s += keep("red", 330, 470, 2.3) + '<path d="M-20 640Q240 540 520 600T1050 560V790H-20Z" fill="url(#lawn)"/>' + line("M330 474Q360 560 300 620T420 780", "#f3dcc0", 34) + line("M330 474Q360 560 300 620T420 780", "#fff6e0", 24)
    pines = lambda x, y, h: foliage(rnd, [(x, y - h * t - 6, h * .2 * (1 - t) ** .7 + 3, h * .1) for t in (0, .12, .25, .4, .55, .7, .85, .95)], LEAF, (11, 6, 3), .9, droop=.3)
    s += "".join(pines(x, y, h) for x, y, h in ((40, 640, 150), (110, 680, 180), (640, 610, 120), (720, 640, 150), (820, 600, 130), (900, 650, 170), (990, 640, 190)))
    return s + bushes(rnd, 772, DEEP) + shafts()


@place("BG_Zidazizez")
def chimney_village():
    """Roofs of a sleeping village; the game lets smoke rise from four chimneys."""
    rnd = random.Random(23)
    s = distance(rnd) + range_(rnd, 330, 150, RAMP["purple"], "#dfe6ea", 130) + '<path d="M-60 330Q300 280 600 320T1084 300V828H-60Z" fill="url(#lawn)"/>' + lawn(rnd)
    s += "".join(large(x, y, k, cottage(0, 0, 1, roof)) for x, y, k, roof in ((620, 400, 2, "red"), (730, 390, 1.9, "blue"), (860, 400, 2.2, "gold"), (980, 396, 2, "plum"), (80, 430, 2.4, "blue"), (260, 440, 2.6, "red"), (440, 430, 2.4, "gold"), (700, 510, 3.2, "plum"), (900, 520, 3.4, "red"), (380, 560, 3.6, "blue")))
    s += moonlight() + "".join(f'<circle cx="{x}" cy="{y}" r="{r}" fill="url(#lamplight)"/>' for x, y, r in ((610, 396, 26), (850, 396, 28), (250, 430, 34), (690, 500, 40), (890, 508, 42), (366, 548, 44)))
    for x, y, wide, roof, high in ((186, 800, 330, "red", 150), (560, 800, 300, "blue", 128)):
        ramp = mix(RAMP[roof][1], "#1c2458", .35), mix(RAMP[roof][2], "#2c3f98", .45), mix(RAMP[roof][0], "#0a0d2c", .4)
        s += f'<path d="M{x - wide / 2} {y}L{x - wide / 3} {y - high}H{x + wide / 3}L{x + wide / 2} {y}Z" fill="{ramp[0]}" stroke="{ramp[2]}" stroke-width="3"/>'
        s += "".join(line(f"M{x - wide / 2 + 10 + 3 * i} {y - 20 * i}H{x + wide / 2 - 10 - 3 * i}", ramp[1], 3, .7) for i in range(1, int(high / 20)))
    for x, y, h in ((132, 660, 40), (240, 660, 40), (245, 735, 60), (555, 670, 40)):
        s += shape(rounded(x - 15, y, 30, h, 3), "#6a4a78", "#1a1040", 2) + shape(rounded(x - 19, y - 4, 38, 10, 3), "#8a6a94", "#1a1040", 2) + line(f"M{x - 10} {y + 10}V{y + h - 4}", "#b09ac0", 3, .6)
    return s + motes(rnd)


@place("BG_SeaGate")
def sea_gate():
    """A fortress in the surf, storm above it."""
    rnd = random.Random(24)
    s = linear("storm-sky", [(0, "#3a4a78"), (.35, "#7c8cb0"), (.5, "#d8d4c8")]) + f'<rect width="{W}" height="{H}" fill="url(#storm-sky)"/>'
    for _ in range(60):
        x, y, r = rnd.uniform(-60, W + 60), rnd.uniform(-20, 190), rnd.uniform(50, 130)
        s += f'<ellipse cx="{f(x)}" cy="{f(y)}" rx="{f(r * 1.5)}" ry="{f(r * .5)}" fill="{mix("#2c3a64", "#9aa8c4", rnd.uniform(0, .8) * (y + 60) / 260)}" opacity=".6"/>'
    s += f'<g transform="translate(300 190) scale(3.2 4)" opacity=".9">{bolt(3, True)}</g>' + water_plane(rnd, 430, "#14405c", "#7fb0b8")
    s += f'<g transform="translate(700 560)">{boulder([(-260, 20), (-220, -50), (-120, -96), (20, -108), (150, -90), (250, -30), (290, 40), (180, 90), (-150, 96)], ["#141c34", "#2c3a58", "#546480", "#8898ac", "#c4ccd0", "#f4f4ec"], 6)}</g>' + keep("blue", 710, 486, 2.5)
    for y, high in ((610, 22), (690, 36), (760, 50)):
        wave = [(x, y - high * math.cos(x / 88 + y) ** 4 * (.75 + .35 * math.sin(x / 230 + y)) - .06 * high * math.sin(x / 23 + y)) for x in range(-20, W + 40, 8)]
        s += f'<path d="{poly(wave + [(W + 40, H + 20), (-20, H + 20)])}" fill="{mix("#2f7f90", "#0c2f4c", (y - 600) / 170)}" opacity=".85"/>' + line(poly(wave, False), "#f0fffb", 4, .8)
        s += dabs([(x + rnd.uniform(-9, 9), v + rnd.uniform(2, 26), rnd.uniform(.6, 1), rnd.uniform(4, 16), 0) for x, v in wave[::2]], ["#2f7f90", "#8fc4c8", "#f0fffb"], 2.6)
    return s


@place("BG_Dunmarrow")
def dunmarrow():
    """A dark castle on the moor, under a red moon."""
    rnd = random.Random(25)
    s = linear("moor-sky", [(0, "#1a1040"), (.4, "#5a2c6c"), (.62, "#d8686c")]) + f'<rect width="{W}" height="{H}" fill="url(#moor-sky)"/>' + glow("red-moon", 190, (0, "#ffe0c0", 1), (.34, "#ffc8a0", 1), (.36, "#ff9a7a", .4), (1, "#ff7a6a", 0), x=250, y=170)
    s += range_(rnd, 470, 170, RAMP["purple"], "#7a3a6c", 160) + '<path d="M-20 500Q300 430 620 480T1050 450V790H-20Z" fill="#2c1c48"/>' 
    s += ('<filter id="by-night" color-interpolation-filters="sRGB"><feComponentTransfer><feFuncR type="linear" slope=".46"/><feFuncG type="linear" slope=".32"/><feFuncB type="linear" slope=".56"/></feComponentTransfer></filter>'
          f'<g filter="url(#by-night)">{keep("plum", 690, 500, 2.7)}</g>') + lit_windows(690, 500, 2.7)
    s += '<path d="M-20 560Q260 500 560 560T1050 540V790H-20Z" fill="#20143a"/>' + line("M690 510Q640 590 720 650T600 790", "#5a4478", 30)
    for x, k in ((90, 1.3), (330, .8), (960, 1.2)):
        limbs = "M0 0C-6-60 8-110-4-170M-2-90C-30-120-50-120-70-160M0-120C24-140 40-150 52-190M-4-60C20-84 44-84 60-110M-46-130L-44-168M34-148L62-150"
        s += large(x, 640, k, line(limbs, "#120a28", 13) + line(limbs, "#3a2458", 5))
    for y, o in ((560, .2), (620, .3), (690, .34)):
        s += "".join(f'<ellipse cx="{f(rnd.uniform(0, W))}" cy="{f(y + rnd.uniform(-14, 14))}" rx="{f(rnd.uniform(150, 300))}" ry="24" fill="url(#fog)" opacity="{o}"/>' for _ in range(7))
    return radial("fog", [(0, "#e8c8f0", .8), (.6, "#b89ad0", .4), (1, "#8a6cc0", 0)]) + s


def torch(x, y):
    """A fire in a golden bowl on a pole; its flame stands on (x, y)."""
    tongues = (("#ff5a1e", "0,-118 20,-76 46,-52 50,-12 26,8 -26,8 -50,-12 -42,-50 -22,-66 -16,-92"), ("#ffa42a", "4,-84 14,-52 32,-30 32,-6 16,8 -16,8 -32,-8 -26,-34 -8,-52"), ("#fff0a8", "2,-48 12,-24 16,-4 8,7 -8,7 -16,-6 -10,-24"))
    pole = f"M{x} {y + 24}V{y + 210}"
    s = glow(f"torch-{x}", 190, (0, "#ffb45a", .6), (.4, "#ff7a3a", .24), (1, "#ff5a2a", 0), x=x, y=y - 30) + line(pole, GOLD_INK, 13) + line(pole, GOLD[1], 8)
    s += f'<g transform="translate({x} {y})">' + "".join(flat(contour(outline), colour) for colour, outline in tongues) + "</g>"
    return s + shape(f"M{x - 34} {y}H{x + 34}Q{x + 26} {y + 28} {x} {y + 30}T{x - 34} {y}Z", "url(#gold-face)", GOLD_INK, 2.4) + rail(f"M{x - 36} {y}H{x + 36}", 4)


def throne():
    back = "M440 500V300Q512 210 584 300V500Z"
    s = '<ellipse cx="512" cy="566" rx="250" ry="42" fill="#3a1444"/><ellipse cx="512" cy="552" rx="232" ry="36" fill="#8a5078"/>'
    s += shape(back, "url(#enamel-wine)", GOLD_INK, 4) + rail(back, 7)
    s += shape("M440 500H584V556H440Z", "url(#enamel-wine)", GOLD_INK, 3) + shape(rounded(446, 470, 132, 36, 16), "#c43a6a", GOLD_INK, 2.4) + flat(rounded(456, 474, 112, 10, 5), "#ff9ab0", .5)
    s += "".join(rail(f"M{x} 436V552", 8) + cabochon(x, 434, 10, "red") for x in (438, 586))
    return s + "".join(leaf(512, 262, n, -90 + a, .36) for a, n in ((-60, 44), (60, 44), (-30, 56), (30, 56), (0, 68))) + cabochon(512, 266, 16, "red")


@place("BG_DunmarrowINT")
def dark_hall():
    """The hall of the same castle by night: the sanctuary's cold sister."""
    rnd = random.Random(26)
    s = scene.rotunda_wall(rnd) + scene.dome() + scene.marble_floor() + veil_of("#5c4ca0", "#7c62a8", "#5c3c88")
    s += throne() + torch(250, 424)         # another at the right would burn on the Duke's crown
    return s + scene.curtain() + f'<g transform="translate({W} 0) scale(-1 1)">{scene.curtain()}</g>'


def balustrade(w, h, light, dark, ink, pillar):
    """Marble parapet at the lower edge, in front of those who speak. A pillar closes it towards the middle of the stage."""
    top, left, right = h - 190, pillar if pillar < w / 2 else 0, pillar if pillar > w / 2 else w
    slab = lambda y0, y1: shape(f"M{left} {top + y0}H{right}V{top + y1}H{left}Z", "url(#coping)", ink, 2.4)
    s = linear("baluster", [(0, light), (.4, mix(light, dark, .25)), (1, dark)], 0, 0, 1, 0) + linear("coping", [(0, light), (1, dark)])
    for x in (x for x in range(30, w, 62) if left < x < right):
        s += shape(f"M{x - 12} {top + 46}H{x + 12}C{x + 6} {top + 70} {x + 22} {top + 86} {x + 22} {top + 106}S{x + 8} {top + 136} {x + 12} {top + 150}H{x - 12}C{x - 8} {top + 136} {x - 22} {top + 126} {x - 22} {top + 106}S{x - 6} {top + 70} {x - 12} {top + 46}Z", "url(#baluster)", ink, 2)
    s += slab(0, 46) + slab(150, 196) + line(f"M{left} {top + 10}H{right}", "#fff", 3, .6) + rail(f"M{left} {top + 46}H{right}", 4)
    s += shape(f"M{pillar - 27} {top}H{pillar + 27}V{h + 6}H{pillar - 27}Z", "url(#baluster)", ink, 2.4) + shape(rounded(pillar - 14, top + 62, 28, 76, 6), "url(#coping)", ink, 1.6)
    for y, high in ((top - 12, 24), (top + 150, 50)):
        s += shape(rounded(pillar - 32, y, 64, high, 5), "url(#coping)", ink, 2.4) + line(f"M{pillar - 26} {y + 7}H{pillar + 26}", "#fff", 3, .6)
    return s + rail(f"M{pillar - 28} {top + 46}H{pillar + 28}", 4)


picture("Prop_BalconyDay", "Prop_BalconyDay", (344, 328), (344, 328, "#fff6e4", "#b498b0", MORTAR, 34), density=1.5)(balustrade)
picture("Prop_BalconyNight", "Prop_BalconyNight", (344, 328), (344, 328, "#8a9cd8", "#2c3468", "#10143c", 34), density=1.5)(balustrade)
picture("Prop_BalconyDunmarrow", "Prop_BalconyDunmarrow", (420, 374), (420, 374, "#7a5a84", "#2a1440", "#12061e", 386), density=1.5)(balustrade)


# --------------------------------------------------------------- speakers ---
BELOW = 14      # blurs darken a picture's lower edge, so that of a speaker lies below the stage


# What is left of red, green and blue in the light of a place.
LIGHT = {"Zidazizez": (.66, .74, 1), "SeaGate": (.86, .9, .98), "Dunmarrow": (.8, .66, .9), "DunmarrowINT": (.94, .82, .92)}


def in_light(place, art):
    if place not in LIGHT:
        return art
    slopes = "".join(f'<feFunc{channel} type="linear" slope="{slope}"/>' for channel, slope in zip("RGB", LIGHT[place]))
    return f'<filter id="place-light" color-interpolation-filters="sRGB"><feComponentTransfer>{slopes}</feComponentTransfer></filter><g filter="url(#place-light)">{art}</g>'


def figure(person, pose, width, height, size, left, aside, place):
    """A speaker who stands at the lower edge of his canvas; `left` if he looks that way."""
    art = person(pose)
    if left:
        art = f'<g transform="translate(380 0) scale(-1 1)">{art.replace("-west", "-east")}</g>'
    return in_light(place, f'<g transform="translate({f(width / 2 + aside - 196 * size)} {f(height - 560 * size)}) scale({size})">{art}</g>')


VAZER = [lambda pose=pose, speaking=speaking: mentor(pose, speaking) for speaking in (True, False) for pose in MENTOR]      # speaking in his four moods, then silent
RAVUVAZ = [lambda mood=mood: heroine(mood) for mood in MOOD]     # as on a new player's picture


def strip(name, place, poses, size, figure_size, left, aside=0):
    width, height = size
    for i, pose in enumerate(poses):
        picture(f"{name}_{i:04d}", f"LMRX_CS_{place}", (width, height + BELOW), (lambda draw: draw(), pose, *size, figure_size, left, aside, place), density=1.25)(figure)


strip("AtlasVazer", "Sanctuary", VAZER, (300, 512), .77, False)
strip("AtlasRavuvaz", "Sanctuary", RAVUVAZ, (300, 512), .8, True)
for _prefix, _where in (("BH", "BirchHollow"), ("HK", "Hollowkeep"), ("BRCHHL", "Zidazizez")):
    strip(f"{_prefix}_AtlasVazer", _where, VAZER, (390, 486), .84, True, 18)
    strip(f"{_prefix}_AtlasRavuvaz", _where, RAVUVAZ, (224, 532), .64, True)
for _prefix, _where, _tall, _taller, _aside in (("SG", "SeaGate", 493, 585, -42), ("DM", "Dunmarrow", 502, 616, 0)):
    strip(f"{_prefix}_AtlasVazer", _where, VAZER, (300, _tall), .77, False, _aside)
    strip(f"{_prefix}_AtlasRavuvaz", _where, RAVUVAZ, (224, _taller), .64, False)
strip("DMI_AtlasChancellor", "DunmarrowINT", [gem_cutter], (300, 400), .7, False)
strip("DMI_AtlasDuke", "DunmarrowINT", [warlock], (414, 477), .82, True)


# ----------------------------------------------------------------- speech ---
@picture("Talkbox/Panel_0000", "LMRX_CS_Talkbox", (662, 235))
def speech_panel():
    return scene.talk_box(0, 0, ())


TAILS = (                   # tip, middle of the root, its half width, bend; the first five lie on the lower edge
    (40, 233, 92, 16, -8),       # to somebody at the left,
    (630, 233, 566, 16, 8),      # at the right,
    (2, 70, 70, 17, 0),          # left and right of the box,
    (660, 70, 70, 17, 0),
    (436, 233, 492, 14, -8),     # below the middle, past the button;
    (659, 233, 588, 16, 8),      # and to whoever stands further right
    (3, 233, 74, 16, -8),        # or left
)


def speech_tail(frame):
    """Points at the speaker. Its root covers the gold edge of the panel, so that both are one shape."""
    x, y, root, half, bend = TAILS[frame]
    if y < 200:
        edge, way = (25, 1) if x < 300 else (637, -1)
        at = lambda along, out: f"{f(edge + way * out)} {f(along)}"
        tip = f"{x} {y}"
        near, far, ink = root - half, root + half, "#54326a" if x < 300 else "#3d2050"
        middle = (x + edge) / 2
        sides = f"M{at(near, 0)}Q{f(middle)} {f(y - 4)} {tip}Q{f(middle)} {f(y + 4)} {at(far, 0)}"
        return flat(f"M{at(near, 5)}L{sides[1:]}L{at(far, 5)}Z", ink) + rail(sides, 3)
    edge, ink = 196, mix("#452659", "#2b1239", x / 500 if x < 500 else 1)
    left, right = root - half, root + half
    sides = f"M{left} {edge}Q{f((left + x) / 2 + bend)} {edge + 16} {x} {y}Q{f((right + x) / 2 + bend)} {edge + 20} {right} {edge}"
    return flat(f"M{left} {edge - 5}L{sides[1:]}L{right} {edge - 5}Z", ink) + rail(sides, 3)


for _frame in range(len(TAILS)):
    picture(f"Talkbox/Tail_{_frame:04d}", "LMRX_CS_Talkbox", (662, 235), (_frame,))(speech_tail)

for _prefix, _where in (("", "Sanctuary"), ("BH_", "BirchHollow"), ("HK_", "Hollowkeep"), ("BRCHHL_", "Zidazizez"), ("SG_", "SeaGate"), ("DM_", "Dunmarrow"), ("DMI_", "DunmarrowINT")):
    for _state in ("up", "down"):
        picture(f"{_prefix}ButtonContinue/{_state}_0000", f"LMRX_CS_{_where}", (242, 48), (242, 48, "blue", _state, "Continue", 25))(stone_button)
        picture(f"{_prefix}ButtonSkip/{_state}_0000", f"LMRX_CS_{_where}", (154, 40), (154, 40, "purple", _state, "Skip", 22))(stone_button)
