"""The frame around the board: wine enamel between gold wires, in pieces of one cell each.

A piece stands on a cell without floor and shows that part of the frame which runs through it. Its number in the
level data, `f`, says where the floor lies around the cell:

    f = 1 + sum of   N 1   E 2   S 4   W 8          the four sides
                     NE 16   SE 32   SW 64   NW 128  corners, counted only if there is no floor on the two sides next to them

so the frame of a board of any shape, holes included, has one piece on every cell without floor that touches the floor.
Add one of these for an ornament:

    256   a corner (f 17, 33, 65, 129) gets a red stone; an edge (f 2, 3, 5, 9) gets scrollwork from its left or upper end
    512   an edge gets scrollwork from its right or lower end; 768 from both
    1024  the upper edge (f 5) becomes the left half of the crest with the blue stone, 1280 its right half
"""
import itertools
import math

from catalog import paint, picture
from jewel import GOLD, GOLD_INK, bead, cabochon, f, filigree, leaf, linear, mix

CELL = 58
NORTH, EAST, SOUTH, WEST, NE, SE, SW, NW = (1 << i for i in range(8))
ENAMEL = {"Day": ("#c43a6a", "#8a2654", "#5a1640", "#2a0d33"), "Night": ("#8ca4ff", "#1c2a80", "#101850", "#04061c")}
STONES = {"Day": ("red", "blue"), "Night": ("purple", "white")}
BEND = 24                                           # where walls meet, the frame turns around (BEND, BEND)


def run(mask, d, shift=(0, 0)):
    """Path of a line that keeps the distance d from the floor. A shifted one, too, meets those of the next cells."""
    n, e, s, w = (bool(mask & side) for side in (NORTH, EAST, SOUTH, WEST))
    west, north, east, south = d + shift[0], d + shift[1], CELL - d + shift[0], CELL - d + shift[1]
    far, out = CELL - BEND, 12                       # straight ends stick out of the cell, so that no cap is seen
    path = ""
    if n:
        path += f"M{BEND if w else -out} {north}H{far if e else CELL + out}"
    if e:
        path += f"M{east} {BEND if n else -out}V{far if s else CELL + out}"
    if s:
        path += f"M{far if e else CELL + out} {south}H{BEND if w else -out}"
    if w:
        path += f"M{west} {far if s else CELL + out}V{BEND if n else -out}"
    for both, x, y, ex, ey in ((n and w, west, BEND, BEND, north), (n and e, far, north, east, BEND), (s and e, east, far, far, south), (s and w, BEND, south, west, far)):
        if both:
            path += f"M{x} {y}A{abs(ex - x)} {abs(ey - y)} 0 0 1 {ex} {ey}"
    for corner, x, y, ex, ey in ((NW, 0, 0, west, north), (NE, CELL, 0, east, north), (SE, CELL, CELL, east, south), (SW, 0, CELL, west, south)):
        if mask & corner:
            u, v = ex - x, ey - y
            path += f"M{ex} {y - math.copysign(out, v)}V{y}A{abs(u)} {abs(v)} 0 0 {int(u * v > 0)} {x} {ey}H{x - math.copysign(out, u)}"
    return path


def wire(mask, d, w):
    """Gold wire at the distance d; its light is the same in every piece, so that neighbours join."""
    p = f'd="{run(mask, d)}" fill="none"'
    return (f'<path {p} stroke="{GOLD_INK}" stroke-width="{f(w + 2.2)}"/><path {p} stroke="url(#frame-gold)" stroke-width="{f(w)}"/>'
            f'<path {p} transform="translate({f(w * .2)} {f(w * .24)})" stroke="#7a3f0c" stroke-opacity=".65" stroke-width="{f(w * .3)}"/>'
            f'<path {p} transform="translate({f(-w * .15)} {f(-w * .19)})" stroke="#fffbe0" stroke-opacity=".95" stroke-width="{f(w * .24)}"/>')


def studs(mask):
    """Gold beads in the enamel, three to a cell."""
    spots, d = [], 9.5
    for k in (CELL / 6, CELL / 2, CELL * 5 / 6):
        for side, x, y in ((NORTH, k, d), (EAST, CELL - d, k), (SOUTH, k, CELL - d), (WEST, d, k)):
            if mask & side and (k == CELL / 2 or not near_bend(mask, x, y)):
                spots.append((x, y))
    return "".join(bead(x, y, 1.8) for x, y in spots)


def near_bend(mask, x, y):
    """Whether the frame turns at this end of a side."""
    walls = (NORTH if y < CELL / 2 else SOUTH) | (WEST if x < CELL / 2 else EAST)
    return mask & walls == walls


def band(mask, time):
    """Enamel and wires, and the dark lining between them and the floor."""
    bright, base, deep, ink = ENAMEL[time]
    p = f'd="{run(mask, 9.5)}" fill="none"'
    s = "".join(f'<path d="{run(mask, 13, (3, 6))}" fill="none" stroke="#120524" stroke-opacity=".2" stroke-width="{w}"/>' for w in (9, 13, 17))
    s += f'<path {p} stroke="{ink}" stroke-width="19"/>'
    for walls, x, y in ((NORTH | WEST, 0, 0), (NORTH | EAST, CELL, 0), (SOUTH | EAST, CELL, CELL), (SOUTH | WEST, 0, CELL)):
        if mask & walls == walls:                    # the corner that the bend leaves open
            u, v = (x and CELL - BEND or BEND), (y and CELL - BEND or BEND)
            s += f'<path d="M{x} {y}H{u}L{x} {v}Z" fill="{ink}"/>' + bead(x + (6 if x == 0 else -6), y + (6 if y == 0 else -6), 2.4)
    s += f'<path {p} stroke="{deep}" stroke-width="10"/><path {p} stroke="{base}" stroke-width="8"/>'
    s += f'<path {p} transform="translate(-1.6 -1.9)" stroke="{bright}" stroke-width="1.5" stroke-opacity=".75"/>'
    return s + wire(mask, 15.6, 3.8) + wire(mask, 3.6, 2.5) + studs(mask)


def corner_stone(mask, time):
    """A stone in gold leaves where two edges of the board meet."""
    sx, sy = (1 if mask & (NE | SE) else -1), (1 if mask & (SE | SW) else -1)
    x, y = (CELL - 12 if sx > 0 else 12), (CELL - 12 if sy > 0 else 12)
    out = math.degrees(math.atan2(-sy, -sx))
    s = "".join(leaf(x - 3 * sx, y - 3 * sy, n, out + turn, .4) for turn, n in ((-74, 24), (74, 24), (-40, 23), (40, 23), (0, 27)))
    return s + cabochon(x, y, 9, STONES[time][0])


def scroll(mask, from_start):
    """Scrollwork that grows out of the frame along an edge; a board's corner stone stands at its root."""
    along = {NORTH: (1, 0), SOUTH: (1, 0), EAST: (0, 1), WEST: (0, 1)}[mask]
    out = {NORTH: (0, 1), SOUTH: (0, -1), EAST: (-1, 0), WEST: (1, 0)}[mask]
    x, y = {NORTH: (0, 17), SOUTH: (0, CELL - 17), EAST: (CELL - 17, 0), WEST: (17, 0)}[mask]
    if not from_start:
        x, y, along = x + along[0] * CELL, y + along[1] * CELL, (-along[0], -along[1])
    return filigree(x, y, along, out, .76)


def crest(left, time):
    """Half of the crown piece: its stone stands between two cells of the upper edge."""
    x, y, k = (CELL, CELL - 15, -1) if left else (0, CELL - 15, 1)
    s = filigree(x + 10 * k, y - 1, (k, 0), (0, -1), .78)
    s += "".join(leaf(x, y - 2, n, -90 + turn, .36) for turn, n in ((-66, 21), (66, 21), (-34, 27), (34, 27), (0, 33)))
    return s + cabochon(x, y - 2, 12.5, STONES[time][1])


def pieces():
    """(number - 1, sides and corners with floor, ornament) of every piece."""
    for mask in range(1, 256):
        spoiled = ((NE, NORTH | EAST), (SE, SOUTH | EAST), (SW, SOUTH | WEST), (NW, NORTH | WEST))
        if not any(mask & corner and mask & sides for corner, sides in spoiled):
            yield mask, mask, 0
    yield from ((256 + corner, corner, 1) for corner in (NE, SE, SW, NW))
    yield from ((256 * kind + side, side, kind) for side, kind in itertools.product((NORTH, EAST, SOUTH, WEST), (1, 2, 3)))
    yield from ((256 * kind + SOUTH, SOUTH, kind) for kind in (4, 5))


def frame_piece(mask, ornament, time):
    s = ornamented(mask, ornament, time)
    return s if time == "Day" else f'<g filter="url(#moonlit)">{s}</g>'


def ornamented(mask, ornament, time):
    s = band(mask, time)
    if ornament and mask > WEST:
        return s + corner_stone(mask, time)
    if ornament in (1, 3):
        s += scroll(mask, True)
    if ornament in (2, 3):
        s += scroll(mask, False)
    return s + (crest(ornament == 4, time) if ornament > 3 else "")


for _number, _mask, _ornament in pieces():
    for _time in ("Day", "Night"):
        picture(f"GB_Bezel{_time}/{_number:04d}", f"LMRX_GB_{_time}Bezel", (CELL, CELL), (_mask, _ornament, _time))(frame_piece)


@paint
def frame_defs():
    """Gold that repeats from cell to cell; by night it turns to silver with deep shades, for the game lets the blue garden shine through."""
    moonlit = ('<filter id="moonlit" color-interpolation-filters="sRGB"><feColorMatrix values="'
               '1.05 .25 .06 0 -.1  .4 1.05 .06 0 -.1  .6 .65 .75 0 -.08  0 0 0 1 0"/></filter>')
    return moonlit + linear("frame-gold", [(0, mix(GOLD[2], GOLD[3], .3)), (.6, GOLD[3]), (1, GOLD[4])], 0, 0, CELL / 4, CELL / 4,
                  'gradientUnits="userSpaceOnUse" spreadMethod="reflect"')
