"""The frame that parts the stage from what lies beside it in a window of another shape.

Wine enamel between gold wires, as around the board, with stones and scrollwork on the outer side. Each piece begins
where the stage ends: u runs along that edge, v away from it.
"""
import math

from catalog import paint, picture
from frame import ENAMEL
from jewel import bead, cabochon, f, filigree, leaf, linear, rail

REACH, WIRES = 64, (2.8, 20)


@paint
def edge_defs():
    bright, base, deep, ink = ENAMEL["Day"]
    enamel, shade = [(0, ink), (.3, deep), (.55, bright), (.75, base), (1, ink)], [(0, "#120524", .75), (.4, "#120524", .35), (1, "#120524", 0)]
    paints = ""
    for name, stops in (("enamel", enamel), ("shade", shade)):
        for way, ends in (("left", (1, 0, 0, 0)), ("right", (0, 0, 1, 0)), ("up", (0, 1, 0, 0)), ("down", (0, 0, 0, 1))):
            paints += linear(f"edge-{name}-{way}", stops, *ends)
    return paints


@picture("StageEdge/0000", "StageSides", (REACH, 768), (-1, 0))     # left and right
@picture("StageEdge/0001", "StageSides", (REACH, 768), (1, 0))
@picture("StageEdge/0002", "StageEnds", (1024, REACH), (0, -1))     # top and bottom: in one atlas they would leave it empty
@picture("StageEdge/0003", "StageEnds", (1024, REACH), (0, 1))
def edge(dx, dy):
    length, turn = 768 if dx else 1024, math.degrees(math.atan2(dy, dx))
    way = {(-1, 0): "left", (1, 0): "right", (0, -1): "up", (0, 1): "down"}[dx, dy]

    def spot(u, v):
        v = v if dx + dy > 0 else REACH - v
        return (v, u) if dx else (u, v)

    def strip(v0, v1, fill):
        (x0, y0), (x1, y1) = spot(-9, v0), spot(length + 9, v1)
        return f'<rect x="{f(min(x0, x1))}" y="{f(min(y0, y1))}" width="{f(abs(x1 - x0))}" height="{f(abs(y1 - y0))}" fill="url(#edge-{fill}-{way})"/>'

    def stone(u, colour, r):
        (x, y), away = spot(u, 11.4), (dx, dy)
        s = "".join(filigree(x + dx * 9 + k * abs(dy) * r, y + dy * 9 + k * abs(dx) * r, (k * abs(dy), k * abs(dx)), away, .8) for k in (-1, 1))
        s += "".join(leaf(x + dx * 6, y + dy * 6, r * n, turn + d) for d, n in ((-52, 2.1), (52, 2.1), (-24, 2.5), (24, 2.5), (0, 3)))
        return s + cabochon(x, y, r, colour)

    s = strip(WIRES[1], REACH, "shade") + strip(*WIRES, "enamel")
    s += "".join(bead(*spot(u, 11.4), 2) for u in range(0, length, 32))
    for v in reversed(WIRES):
        (x0, y0), (x1, y1) = spot(-9, v), spot(length + 9, v)
        s += rail(f"M{f(x0)} {f(y0)}L{f(x1)} {f(y1)}", 3.4)
    return s + stone(length / 2, "red", 8.6) + stone(length / 8, "blue", 6.4) + stone(length * 7 / 8, "blue", 6.4)
