"""Lettering for titles and announcements: every letter is a stone, cut to a ridge and set in gold."""
import math

from interface import sunlight
from jewel import GOLD_INK, f, poly, tone


# A letter is 120 high and made of strokes: thickness, points of the ridge. Strokes that share a point are mitred
# there, free ends are flared.
def bow(cx, cy, rx, ry, start, end, n=6):
    """Points along an arc; angles in degrees, clockwise."""
    angles = [math.radians(start + (end - start) * i / n) for i in range(n + 1)]
    return [(round(cx + rx * math.cos(a), 2), round(cy + ry * math.sin(a), 2)) for a in angles]


def loop(cx, cy, rx, ry, thick, thin):
    """A closed round: heavy at the sides, light above and below."""
    return [(w, bow(cx, cy, rx, ry, a, b, n)) for w, a, b, n in ((thick, -50, 50, 3), (thin, 50, 130, 2), (thick, 130, 230, 3), (thin, 230, 310, 2))]


def joined(*parts):
    """One ridge through several arcs and points; a point that repeats is kept once."""
    out = []
    for part in parts:
        out += [p for p in part if not out or math.dist(p, out[-1]) > .5]
    return out


U_LEFT, U_RIGHT = bow(38, 80, 25.5, 30, 180, 90, 3), bow(38, 80, 25.5, 30, 90, 0, 3)
SPINE = joined(bow(38, 35, 24, 25, -28, -270, 7), bow(38, 85, 26, 25, -90, 152, 7))
SIX = [(22, joined(bow(54, 78, 42, 69, -84, -180, 5), bow(38, 82, 26, 28, 170, 0, 5))), (16, [(64, 82), (57, 62), (40, 56), (12, 78)])]
STROKES = {
    "A": [(18, [(10, 120), (21, 84), (46, 12)]), (25, [(46, 12), (71, 84), (83, 120)]), (13, [(21, 84), (71, 84)])],
    "B": [(25, [(14, 10), (14, 60), (14, 110)]), (18, joined([(14, 10)], bow(32, 35, 24, 25, -90, 90), [(14, 60)])),
          (19, joined([(14, 60)], bow(36, 85, 27, 25, -90, 90), [(14, 110)]))],
    "C": [(22, bow(47, 60, 34, 49, -46, -314, 9))],
    "D": [(25, [(14, 10), (14, 110)]), (20, joined([(14, 10)], bow(34, 60, 38, 50, -90, 90, 8), [(14, 110)]))],
    "E": [(25, [(14, 10), (14, 60), (14, 110)]), (17, [(14, 10), (57, 10)]), (14, [(14, 60), (49, 60)]), (18, [(14, 110), (60, 109)])],
    "F": [(25, [(14, 10), (14, 62), (14, 120)]), (17, [(14, 10), (57, 10)]), (14, [(14, 62), (49, 62)])],
    "G": [(22, joined(bow(47, 60, 34, 49, -46, -330, 9), [(77, 66)])), (15, [(77, 66), (53, 66)])],
    "I": [(25, [(14, 0), (14, 120)])],
    "K": [(25, [(14, 0), (14, 120)]), (18, [(64, 0), (26, 60)]), (24, [(34, 52), (70, 120)])],
    "L": [(25, [(14, 0), (14, 110)]), (19, [(14, 110), (53, 108)])],
    "M": [(17, [(11, 120), (17, 15)]), (24, [(17, 15), (50, 88)]), (17, [(50, 88), (83, 15)]), (24, [(83, 15), (88, 120)])],
    "N": [(17, [(12, 120), (12, 18)]), (25, [(12, 18), (71, 101)]), (17, [(71, 101), (71, 0)])],
    "O": loop(48, 60, 35, 50, 25, 19),
    "P": [(25, [(14, 10), (14, 68), (14, 120)]), (19, joined([(14, 10)], bow(34, 39, 27, 29, -90, 90), [(14, 68)]))],
    "Q": loop(48, 60, 35, 50, 25, 19) + [(20, [(54, 82), (84, 122)])],
    "R": [(25, [(14, 10), (14, 66), (14, 120)]), (19, [(14, 10)] + bow(34, 38, 27, 28, -90, 90) + [(14, 66)]), (23, [(34, 66), (68, 120)])],
    "S": [(21, SPINE)],
    "T": [(25, [(40, 10), (40, 120)]), (18, [(5, 10), (40, 10), (75, 10)])],
    "U": [(24, [(12.5, 0)] + U_LEFT), (18, U_RIGHT + [(63.5, 0)])],
    "V": [(25, [(10, 0), (42, 100)]), (17, [(42, 100), (73, 0)])],
    "W": [(24, [(9, 0), (33, 98)]), (16, [(33, 98), (56, 26)]), (24, [(56, 26), (79, 98)]), (16, [(79, 98), (102, 0)])],
    "X": [(25, [(10, 0), (40, 58), (70, 120)]), (18, [(68, 0), (40, 58), (11, 120)])],
    "!": [(23, [(13, 0), (13, 76)]), (25, [(13, 97), (13, 120)])],
    "0": loop(38, 60, 26, 50, 24, 18),
    "1": [(25, [(30, 18), (30, 120)]), (15, [(30, 18), (8, 33)])],
    "2": [(21, joined(bow(36, 36, 25, 27, -165, 30, 7), [(12, 108)])), (19, [(12, 108), (66, 108)])],
    "3": [(20, joined(bow(33, 35, 25, 25, -150, 90, 7))), (21, joined(bow(33, 85, 28, 25, -90, 150, 7)))],
    "4": [(16, [(52, 20), (10, 82), (52, 82)]), (25, [(52, 20), (52, 82), (52, 120)]), (14, [(52, 82), (76, 82)])],
    "5": [(18, [(18, 10), (62, 10)]), (19, [(18, 10), (14, 56)]), (21, joined([(14, 56)], bow(34, 80, 29, 30, -78, 150, 7)))],
    "6": SIX,
    "7": [(18, [(6, 10), (64, 10)]), (24, [(64, 10), (26, 120)])],
    "8": loop(38, 33, 22, 23, 20, 16) + loop(38, 85, 27, 25, 23, 17),
    "9": [(w, [(76 - x, 120 - y) for x, y in ridge]) for w, ridge in SIX],
    "+": [(20, [(6, 62), (34, 62), (62, 62)]), (20, [(34, 34), (34, 62), (34, 90)])],
}
WIDTH = {"A": 94, "B": 74, "C": 82, "D": 84, "E": 64, "F": 62, "G": 88, "I": 28, "K": 78, "L": 56, "M": 100, "N": 84, "O": 96, "P": 74,
         "Q": 98, "R": 76, "S": 76, "T": 80, "U": 76, "V": 84, "W": 110, "X": 80, "!": 28, " ": 34, "+": 68} | {d: 76 for d in "0123456789"} | {"1": 46}


def mitre(node, d, a, e, b):
    """Where the edge of a stroke that leaves node along d (half width a) meets that of the next one, along e (b)."""
    det = d[0] * e[1] - d[1] * e[0]
    if abs(det) < .08:
        return node[0] - d[1] * a, node[1] + d[0] * a
    px, py, qx, qy = -d[1] * a, d[0] * a, e[1] * b, -e[0] * b
    t = ((qx - px) * e[1] - (qy - py) * e[0]) / det
    x, y = px + d[0] * t, py + d[1] * t
    far = min(1, 1.9 * max(a, b) / math.hypot(x, y))            # a sharp corner is cut off
    return node[0] + x * far, node[1] + y * far


def flare(node, d, half):
    """Left and right corner of a free end, seen along the stroke that leaves it; cut level or upright."""
    s = half * 1.2 / max(abs(d[0]), abs(d[1]))
    if abs(d[0]) > abs(d[1]):
        s = math.copysign(s, d[0])
        return (node[0], node[1] + s), (node[0], node[1] - s)
    s = math.copysign(s, d[1])
    return (node[0] - s, node[1]), (node[0] + s, node[1])


def planes(strokes):
    """The facets of a letter; the first two points of each lie on its outline, the others on the ridge."""
    arms = {}                                                    # point: (direction, half width, next point) of its strokes
    for width, points in strokes:
        for p, q in [pair for a, b in zip(points, points[1:]) for pair in ((a, b), (b, a))]:
            n = math.dist(p, q)
            arms.setdefault(p, []).append((((q[0] - p[0]) / n, (q[1] - p[1]) / n), width / 2, q))
    left, right, ridge, out = {}, {}, {p: p for p in arms}, []
    for p, around in arms.items():
        around.sort(key=lambda arm: math.atan2(arm[0][1], arm[0][0]))
        if len(around) > 1:
            for (d, a, q), (e, b, r) in zip(around, around[1:] + around[:1]):
                left[p, q] = right[p, r] = mitre(p, d, a, e, b)
        else:
            d, half, q = around[0]
            left[p, q], right[p, q] = flare(p, d, half)
            ridge[p] = (p[0] + d[0] * half, p[1] + d[1] * half)
            out.append([left[p, q], right[p, q], ridge[p]])
    return out + [[left[p, q], right[q, p], ridge[q], ridge[p]] for p in arms for _, _, q in arms[p]]


def letter(name, ramp, seam="#2a0d2e", gold="url(#gold)"):
    """One letter in its setting: facets in the ramp's colours between gold and a dark seam."""
    facets = planes(STROKES[name])
    body = "".join(map(poly, facets))
    s = "".join(f'<path d="{body}" fill="{paint}" stroke="{paint}" stroke-width="{w}" stroke-linejoin="round"/>'
                for w, paint in ((16, seam), (11, gold), (4, GOLD_INK)))
    for facet in facets:
        paint = tone(ramp, .50 + .40 * sunlight(*facet[:3]))
        s += f'<path d="{poly(facet)}" fill="{paint}" stroke="{paint}" stroke-width=".5"/>'
    ridges = "".join(poly(facet[2:], False) for facet in facets if len(facet) == 4)
    return s + f'<path d="{ridges}" stroke="{ramp[5]}" stroke-opacity=".6" stroke-width="1.2"/>'


def length(text, gap=18):
    return sum(WIDTH[c] + gap for c in text) - gap


def word(text, ramp, x, y, height, gap=18, **setting):
    """A word with its middle at (x, y). All seams lie below all letters."""
    k = height / 120
    pen, s = x - length(text, gap) * k / 2, ""
    for c in text:
        if c != " ":
            s += f'<g transform="translate({f(pen)} {f(y - height / 2)}) scale({f(k)})">{letter(c, ramp, **setting)}</g>'
        pen += (WIDTH[c] + gap) * k
    return s
