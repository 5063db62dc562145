"""What lies hidden under the stained glass: old things of the household and the armoury.

Each fills a number of board cells and is drawn from the upper left corner of the first one. Each group of levels has
some of them.
"""
from board_things import STEEL
from catalog import picture, shown
from jewel import (GOLD, GOLD_INK, RAMP, at, bead, cabochon, circle, f, line, linear, polar, poly, rail, rounded,
                   shape, use)
from talismans import TALISMANS, gloss, gold, outline, silver, wood
from thumbnails import ROOT, level_reader

CELL = 58
IVORY = ["#5a3a30", "#b08a6a", "#e0c49a", "#f8e8c8", "#fffaf0"]


def turned(x, profile, paint="url(#ivory-turned)", ink=IVORY[0]):
    """Something turned on a lathe around the axis x: (y, half width) from top to foot."""
    right = [(x + w, y) for y, w in profile]
    left = [(x - w, y) for y, w in reversed(profile)]
    ivory = linear("ivory-turned", [(0, IVORY[3]), (.25, IVORY[4]), (.6, IVORY[2]), (1, IVORY[1])], 0, 0, 1, 0) if paint == "url(#ivory-turned)" else ""
    rings = "".join(line(f"M{f(x - w)} {y}Q{x} {y + w * .22:.1f} {f(x + w)} {y}", ink, 1.6, .5) for (y, w), (_, before), (_, after) in zip(profile[1:], profile, profile[2:]) if w > before and w >= after)
    return ivory + shape(poly(right + left), paint, ink, 2.2) + rings


def chess(head, shoulder=62):
    """A chessman of 2 x 3 cells: his head, and the body that all share."""
    body = [(shoulder, 13), (shoulder + 6, 25), (shoulder + 12, 25), (shoulder + 17, 15), (112, 18), (134, 27), (140, 37), (148, 37), (152, 43), (168, 43)]
    return turned(58, body) + head + line("M46 92L40 128", "#fffaf0", 5, .8)


KING = lambda: chess(turned(58, [(24, 13), (34, 24), (62, 15)]) + gold("M52 2H64V10H72V18H64V26H52V18H44V10H52Z", 1.8))
QUEEN = lambda: chess(turned(58, [(26, 26), (62, 14)]) + "".join(bead(58 + 12 * i, 24 - 5 * (i % 2 == 0), 5) for i in (-2, -1, 0, 1, 2)))
BISHOP = lambda: chess(turned(58, [(8, 4), (22, 14), (42, 19), (62, 12)]) + line("M62 22L72 40", IVORY[0], 4) + bead(58, 8, 6))
KNIGHT = lambda: chess(shape("M38 66C28 34 44 10 68 8L66 18C88 24 94 42 92 52L78 56L66 46C70 56 78 60 80 68Z", IVORY[3], IVORY[0], 2.2) + f'<circle cx="68" cy="28" r="3.4" fill="{IVORY[0]}"/>' + line("M42 56C38 38 46 22 58 16", IVORY[1], 4))
ROOK = lambda: chess(shape("M32 18H44V28H52V18H64V28H72V18H84V44L76 66H40L32 44Z", IVORY[3], IVORY[0], 2.2))
PAWN = lambda: chess(shape(circle(58, 42, 22), IVORY[3], IVORY[0], 2.2) + gloss("M44 38A15 15 0 0 1 54 27", 5))


def blade(w, top, foot, x):
    return silver(f"M{x} {top}L{x + w} {top + 2.4 * w}V{foot}H{x - w}V{top + 2.4 * w}Z") + line(f"M{x} {top + 10}V{foot - 4}", STEEL[1], 2.4) + line(f"M{x - w + 3} {top + 2.6 * w}V{foot - 6}", "#fff", 2.4, .8)


def hilt(x, y, wide):
    return gold(f"M{x - wide} {y}Q{x} {y - 8} {x + wide} {y}V{y + 10}Q{x} {y + 2} {x - wide} {y + 10}Z") + wood(rounded(x - 6, y + 8, 12, 36, 3)) + bead(x, y + 50, 8)


def helm():
    return at(58, 90, TALISMANS[17][-1](), .62)


# Columns, rows, name: drawing.
OBJECTS = [
    (1, 4, "Dagger2", lambda: blade(13, 4, 158, 29) + hilt(29, 158, 25)),
    (1, 4, "Scabbard", lambda: shape("M14 12H44L40 200L29 226L18 200Z", "url(#enamel-wine)", "#2a0d1c", 2.4) + gold("M12 6H46V26H12ZM19 196H39L29 228Z") + "".join(cabochon(29, y, 6, "blue") for y in (60, 104, 148))),
    (1, 4, "Staff", lambda: wood("M24 54H34L36 226H22Z") + shown("Gem_Green/Rotate_0000", 29, 30, .95) + "".join(gold(rounded(19, y, 20, 7, 3), 1.6) for y in (60, 130, 210))),
    (2, 2, "Banner", lambda: wood("M8 6H108V15H8Z") + shape("M18 15H98V96L58 76L18 96Z", "url(#enamel-wine)", "#2a0d1c", 2.4) + shown("MenuAE/TallyStar_0000", 58, 48, .72) + bead(8, 10, 6) + bead(108, 10, 6)),
    (2, 2, "InkBottle", lambda: shape("M16 106V70Q16 48 42 46V30H74V46Q100 48 100 70V106Z", "url(#blue-table)", RAMP["blue"][0], 2.4) + gold(rounded(38, 20, 40, 13, 4)) + gloss("M26 98V72Q28 58 44 54") + line("M66 24L100 4", "#fffaf0", 7)),
    (2, 2, "ShieldArmor", lambda: at(58, 58, TALISMANS[6][-1](), .55)),
    (2, 3, "ChessBishop", BISHOP), (2, 3, "ChessKing", KING), (2, 3, "ChessKnight", KNIGHT), (2, 3, "ChessPawn", PAWN), (2, 3, "ChessQueen", QUEEN), (2, 3, "ChessRook", ROOK),
    (2, 3, "CookingPot", lambda: line("M22 64C22 8 94 8 94 64", "#120a2a", 9) + shape("M10 66H106C112 130 92 162 58 162S4 130 10 66Z", "url(#iron)", "#120a2a", 2.6) + rail("M8 66H108", 7) + gloss("M22 84C22 116 32 136 44 146", 6, .5)),
    (2, 3, "Cross", lambda: gold("M44 8H72V52H108V80H72V166H44V80H8V52H44Z", 3) + cabochon(58, 66, 12, "red") + "".join(cabochon(x, y, 6, "blue") for x, y in ((58, 24), (24, 66), (92, 66), (58, 148)))),
    (2, 3, "Doll", lambda: shape("M58 66L104 160H12Z", RAMP["red"][2], RAMP["red"][0], 2.4) + line("M28 144H88M36 124H80", "#ffd529", 4) + line("M46 84L14 104M70 84L102 104", "#fac79e", 10) + shape(circle(58, 40, 26), "#fac79e", "#6a2434", 2)
     + shape("M32 42C28 8 88 8 84 42C74 26 42 26 32 42Z", "#d4601a", "#4a1210", 2) + '<circle cx="49" cy="42" r="3.4" fill="#3a1424"/><circle cx="67" cy="42" r="3.4" fill="#3a1424"/>' + line("M51 53Q58 59 65 53", "#8c3040", 2.6)),
    (2, 3, "GriffinHelm", lambda: at(58, 92, TALISMANS[7][-1](), .56)), (2, 3, "HelmetArmor", helm),
    (2, 3, "Hourglass", lambda: shown("GB_PickUps/Time_0000", 58, 87, 2.35)),
    (2, 3, "Jar", lambda: turned(58, [(36, 28), (44, 24), (66, 46), (120, 46), (158, 32), (166, 36)], "url(#clay-jar)", "#3c120c") + linear("clay-jar", [(0, "#f8c088"), (.35, "#c0602e"), (1, "#84351c")], 0, 0, 1, 0) + gold("M26 24H90V38H26Z") + bead(58, 16, 9) + line("M13 92Q58 106 103 92", GOLD[3], 5)),
    (2, 3, "Lantern", lambda: line("M34 40C34 2 82 2 82 40", GOLD_INK, 8) + gold("M58 20L92 46H24Z") + shape("M28 48H88L94 144H22Z", "#ffe9a6", GOLD_INK, 2.4) + '<circle cx="58" cy="100" r="44" fill="url(#ember)"/>' + shape("M58 66C76 92 72 124 58 124S40 92 58 66Z", "url(#flame-3)")
     + line("M42 48L38 144M74 48L78 144", GOLD_INK, 5) + gold("M16 144H100V164H16Z")),
    (2, 3, "Mace2", lambda: wood("M52 70H64L66 166H50Z") + "".join(silver(f"M{f(x)} {f(y)}L{f(u)} {f(v)}L{f(p)} {f(q)}Z", 1.6) for (x, y), (u, v), (p, q) in ((polar(30, a - 16, 58, 46), polar(46, a, 58, 46), polar(30, a + 16, 58, 46)) for a in range(0, 360, 45))) + silver(circle(58, 46, 29)) + gloss("M40 40A20 20 0 0 1 54 27", 6)),
    (2, 3, "Mace", lambda: gold("M52 76H64L66 166H50Z") + "".join(silver(f"M58 8L{58 + k} 24L{58 + k * 1.3:.0f} 52L{58 + k * .4:.0f} 78H58Z", 1.8) for k in (-36, 36, -18, 18)) + bead(58, 10, 8) + cabochon(58, 84, 7, "red")),
    (2, 3, "SaltPepperShaker", lambda: "".join(turned(x, [(46, 8), (56, 21), (74, 23), (82, 17), (150, 25), (164, 25)], paint, ink) + bead(x, 44, 6) for x, paint, ink in ((31, "url(#steel)", STEEL[0]), (85, "url(#wood)", "#2a0d1c")))),
    (2, 3, "Satchel", lambda: line("M20 70C20-4 96-4 96 70", "#34140e", 11) + line("M20 70C20-4 96-4 96 70", "#a56434", 6) + shape(rounded(8, 62, 100, 100, 14), "#a56434", "#34140e", 2.6) + shape("M8 76Q8 62 22 62H94Q108 62 108 76V104Q58 134 8 104Z", "#d2975a", "#34140e", 2.2) + gold(rounded(48, 104, 20, 26, 4)) + line("M14 150H102", "#f3cd92", 2.4, .8)),
    (2, 3, "Sconce", lambda: gold("M50 60H66L70 130L58 168L46 130Z") + rail("M58 120C14 122 14 86 24 78M58 120C102 122 102 86 92 78", 7) + "".join(shape(rounded(x - 7, 40, 14, 36, 3), "#fff6e2", "#8f5413", 1.6) + f'<circle cx="{x}" cy="26" r="20" fill="url(#ember)"/>' + shape(f"M{x} 8C{x + 9} 22 {x + 6} 36 {x} 36S{x - 9} 22 {x} 8Z", "url(#flame-3)") for x in (24, 92))),
    (2, 3, "SignetRing", lambda: line(circle(58, 116, 42), GOLD_INK, 21) + line(circle(58, 116, 42), GOLD[2], 16) + line(circle(57, 113, 42), GOLD[4], 4) + gold("M22 26H94L86 80H30Z", 3) + shape("M34 36H82L77 70H39Z", "url(#red-table)", RAMP["red"][0], 2) + use("icon-crown", 58, 53, .85)),
    (2, 3, "SwordArmor", lambda: f'<g transform="rotate(24 58 87)">{blade(11, 2, 112, 58) + hilt(58, 112, 30)}</g>'),
    (2, 3, "Top", lambda: turned(58, [(6, 5), (44, 6), (52, 44), (78, 50), (106, 38), (160, 3)], "url(#red-table)", RAMP["red"][0]) + line("M12 66Q58 82 104 66", GOLD[3], 6) + gloss("M26 60C20 74 28 92 40 106", 6, .6)),
    (2, 3, "TorchHolder", lambda: wood("M44 74H72L64 168H52Z") + "".join(gold(rounded(42, y, 32, 9, 3), 1.8) for y in (74, 104)) + at(58, 40, use("fire-back", 0, 0), 1.25)),
    (2, 4, "Halberd", lambda: wood("M52 60H64L66 228H50Z") + silver("M58 0L68 36L62 70H54L48 36Z") + silver("M62 44C88 34 106 44 112 30C116 64 108 96 94 108C86 88 76 84 62 84Z") + silver("M54 50L10 40L22 60L10 76L54 74Z")),
    (2, 4, "HobbyUnicorn", lambda: wood("M52 110H64V226H52Z") + shape("M36 130C20 84 30 44 66 36L62 46C96 54 112 82 110 100L90 106L70 90C74 104 80 116 78 130Z", "#fffaf0", "#6a4458", 2.6) + gold("M62 40L84 2L76 46Z") + line("M40 116C30 84 36 62 54 48", "#ff8ab8", 9) + '<circle cx="76" cy="70" r="5" fill="#3a1424"/>' + rail("M70 92L104 84", 4)),
    (2, 4, "Quill", lambda: shape("M92 4C112 60 96 130 50 176L42 168C36 110 52 40 92 4Z", "url(#shine)", "#6a4458", 2.4) + line("M92 6C86 80 60 150 28 226", "#8f7a90", 4.4) + line("M70 70L92 60M62 100L88 92M54 128L76 124", "#c9b4cc", 2.6) + gold("M28 228L30 200L40 204Z", 1.6)),
    (3, 2, "Abacus", lambda: "".join(line(f"M14 {y}H160", GOLD[3], 3) + "".join(shape(f"M{x - 7} {y}L{x} {y - 10}L{x + 7} {y}L{x} {y + 10}Z", RAMP[c][3], RAMP[c][0], 1.4) for x in xs) for y, c, xs in ((28, "red", (30, 46, 62, 130)), (58, "blue", (30, 112, 128, 144)), (88, "yellow", (30, 46, 128, 144)))) + line(rounded(8, 8, 158, 100, 6), "#2a0d1c", 13) + line(rounded(8, 8, 158, 100, 6), "#a86a3a", 8)),
    (3, 2, "Couch", lambda: shape("M14 70C14 6 52 26 72 22C120 10 160 16 160 70Z", "url(#enamel-wine)", "#2a0d1c", 2.6) + shape(rounded(8, 58, 158, 30, 13), RAMP["red"][2], "#2a0d1c", 2.4) + "".join(bead(x, 44, 3.4) for x in (46, 72, 98, 124)) + rail("M14 66C14 10 52 28 72 24C120 12 160 18 160 66", 4.6) + gold("M18 88H30L24 110ZM144 88H156L150 110Z") + gloss("M20 68H120", 4, .4)),
]
BANDS = ("5-25", "30-50", "55-75", "80-100", "105-125", "130-150", "155-175")


def hidden_in_levels():
    """What the levels hide, as pairs of a band of levels and an object. Each band has pictures of its own objects only."""
    read = level_reader()
    for file in sorted((ROOT / "data/levels").glob("[0-9]*.txt")):
        for rules in read(file).values():
            for things in rules["letters"].values():
                for thing in things or []:
                    if thing.startswith("hidden "):
                        yield BANDS[(int(file.stem) - 1) // 25], thing.split()[2]


_hidden = sorted(set(hidden_in_levels()))
for _columns, _rows, _name, _draw in OBJECTS:
    for _band in [band for band, name in _hidden if name == _name]:
        _texture, _size = f"DSKM_{_columns}x{_rows}/{_name}_0000", (CELL * _columns, CELL * _rows)
        picture(_texture, f"LMRX_DMOBJ_{_band}", _size, key=f"{_band} {_texture}")(_draw)
        picture(f"Outline{_texture}", f"LMRX_DMOBJ_{_band}", _size, (_draw,), key=f"{_band} Outline{_texture}")(outline)
