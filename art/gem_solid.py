"""Cut stones as small solids that turn about their upright axis.

A stone is a `Cut`: its outline from the front, the directions in which its main facets point, and
how far in and how high the rings of the cut lie. `solid` builds the front half from that and mirrors
it, so a stone looks the same from behind and half a turn already closes the loop. `view` turns the
solid and returns what can be seen: the facets with the light they catch, and the silhouette.

The next stone is one more entry in `CUTS`: an outline (`rounded` through a few corners, or any list
of points, clockwise on the screen), `cuts` in degrees (0 = right, 90 = down), and numbers by eye. To be
a gem it also needs its colours in `RAMP`, a place for its highlight and its name in gems.py.

Units are stage pixels around (0, 0); x right, y down, z towards the player.
"""
import math
from bisect import bisect_left
from functools import lru_cache
from typing import NamedTuple

SUN = (-0.50, -0.62, 0.60)  # towards the light: upper left, a little in front
POINTS = 120                # along an outline


class Cut(NamedTuple):
    outline: list           # closed, star-shaped around the centre
    cuts: list              # directions of the main facets, in degrees, rising
    centre: float = 0       # height of the table's middle
    table: float = .58      # size of the table, as a part of the outline
    belt: float = .80       # the same for the ring between table and girdle
    calm: float = .3        # 0: the table repeats the outline, 1: it is round
    depth: float = 13       # from the girdle's plane to the table
    step: bool = False      # long steps, as on an emerald, in place of triangles


class Facet(NamedTuple):
    kind: str               # rim, kite, star, table
    points: list            # seen from the front: (x, y)
    light: float            # 0..1, from the sun
    flash: float            # 0..1, how close to mirroring the sun into the eye
    depth: float
    grain: float            # 0..1, the facet's own, so that neighbours differ


class View(NamedTuple):
    facets: list            # far to near
    outline: list           # silhouette as (x, y)
    table: list             # outline of the table that faces the player
    centre: tuple           # of that table
    turn: float             # of that table, -90..90 degrees
    width: float            # of the silhouette, as a part of its width at rest


# ---------------------------------------------------------------- outlines ----
def soften(points, times):
    """Rounds a closed outline by averaging each point with its neighbours."""
    for _ in range(times):
        points = [tuple((points[i - 1][k] + 2 * p[k] + points[(i + 1) % len(points)][k]) / 4 for k in (0, 1))
                  for i, p in enumerate(points)]
    return points


def even(points, count=POINTS):
    """The same closed outline as `count` points at equal distances, starting where it starts."""
    ring = points + points[:1]
    run = [0]
    for a, b in zip(ring, ring[1:]):
        run.append(run[-1] + math.dist(a, b))
    out, i = [], 0
    for k in range(count):
        want = run[-1] * k / count
        while run[i + 1] < want:
            i += 1
        t = (want - run[i]) / ((run[i + 1] - run[i]) or 1)
        out.append(tuple(ring[i][j] + (ring[i + 1][j] - ring[i][j]) * t for j in (0, 1)))
    return out


def rounded(corners, bulge, softness):
    """An outline through corners whose sides swell by `bulge` of their length."""
    points = []
    for (ax, ay), (bx, by) in zip(corners, corners[1:] + corners[:1]):
        mx, my = (ax + bx) / 2 + (by - ay) * bulge, (ay + by) / 2 - (bx - ax) * bulge
        steps = max(2, round(math.hypot(bx - ax, by - ay) * 2.2))
        for s in range(steps):
            t = s / steps
            points.append(((1 - t) ** 2 * ax + 2 * t * (1 - t) * mx + t * t * bx,
                           (1 - t) ** 2 * ay + 2 * t * (1 - t) * my + t * t * by))
    return even(soften(points, softness))


def polar(radius, count=240):
    """An outline from a function of the direction in radians."""
    angles = [2 * math.pi * i / count for i in range(count)]
    return even([(radius(a) * math.cos(a), radius(a) * math.sin(a)) for a in angles])


def _pear():
    points = []
    for i in range(200):
        t = 2 * math.pi * i / 200
        points.append((27 * math.sin(t) * abs(math.sin(t / 2)) ** .85, .4 - 25.6 * math.cos(t)))
    return even(soften(points, 12))


def _star():
    corners = []
    for i in range(10):
        a, r = math.radians(-90 + 36 * i), 16.6 if i % 2 else 28.4
        corners.append((r * math.cos(a), 1.8 + r * math.sin(a)))
    return rounded(corners, .06, 26)


CUTS = {
    "blue": Cut(_pear(), [-90, -32, 12, 52, 90, 128, 168, 212], centre=5),
    "green": Cut(rounded([(-11, -25), (11, -25), (21, -15), (21, 15), (11, 25), (-11, 25), (-21, 15), (-21, -15)], 0, 7),
                 [-119, -61, -35, 35, 61, 119, 145, 215], step=True),
    "purple": Cut(rounded([(0, -26.9), (25.8, 0), (0, 26.9), (-25.8, 0)], .09, 20), [-90, -45, 0, 45, 90, 135, 180, 225]),
    "red": Cut(polar(lambda a: 17.4 + 9.2 * abs(math.cos(2 * (a - math.pi / 4))) ** .8),
               [0, 45, 90, 135, 180, 225, 270, 315], calm=.8, table=.56),
    "white": Cut(polar(lambda a: 24.8), [22.5 + 45 * i for i in range(8)]),
    "yellow": Cut(_star(), [-90 + 36 * i for i in range(10)], centre=1.8, table=.52, belt=.75, calm=0),
    "orange": Cut(rounded([(-25.8, -19), (25.8, -19), (0, 27.4)], .15, 36), [-90, -35, 30, 90, 150, 215], centre=-4),
}


# ------------------------------------------------------------------- solid ----
def toward(p, c, part):
    return c[0] + (p[0] - c[0]) * part, c[1] + (p[1] - c[1]) * part


def seen_from(outline, centre, degrees):
    """Index of the outline's point in a direction."""
    a = math.radians(degrees)
    return min(range(len(outline)), key=lambda i: abs(math.remainder(
        math.atan2(outline[i][1] - centre[1], outline[i][0] - centre[0]) - a, 2 * math.pi)))


def reach(outline, centre, degrees):
    """Where a ray from the centre leaves the outline."""
    ux, uy = math.cos(math.radians(degrees)), math.sin(math.radians(degrees))
    for a, b in zip(outline, outline[1:] + outline[:1]):
        ax, ay, bx, by = a[0] - centre[0], a[1] - centre[1], b[0] - centre[0], b[1] - centre[1]
        p, q = ux * ay - uy * ax, ux * by - uy * bx         # which side of the ray the ends lie on
        if p <= 0 < q and ux * ax + uy * ay > 0:
            return toward(b, a, -p / (q - p))
    raise ValueError("the outline does not surround its centre")


def _arc(outline, i, j):
    """Points of the girdle from index i on to index j."""
    return [(*outline[k % len(outline)], 0) for k in range(i, j + 1 if j >= i else j + len(outline) + 1)]


@lru_cache(None)
def solid(name):
    """Facets of the front half as (kind, points), counted clockwise seen from the front; the table last."""
    cut = CUTS[name]
    c, out = (0, cut.centre), []
    n = len(cut.cuts)
    main = [seen_from(cut.outline, c, d) for d in cut.cuts]
    girdle = [cut.outline[i] for i in main]
    mean = sum(math.dist(p, c) for p in girdle) / n

    def ring(points, part, height, calm=0):
        return [(*toward(p, c, part * (1 + calm * (mean / math.dist(p, c) - 1))), height) for p in points]

    if cut.step:
        belt, table = ring(girdle, cut.belt, cut.depth * .62), ring(girdle, cut.table, cut.depth)
        for i in range(n):
            j = (i + 1) % n
            out.append(("kite", [*_arc(cut.outline, main[i], main[j]), belt[j], belt[i]]))
            out.append(("star", [belt[i], belt[j], table[j], table[i]]))
    else:
        middle = [seen_from(cut.outline, c, (a + b + (360 if b < a else 0)) / 2)
                  for a, b in zip(cut.cuts, cut.cuts[1:] + cut.cuts[:1])]
        belt = ring([cut.outline[i] for i in middle], cut.belt, cut.depth * .60)
        table = ring(girdle, cut.table, cut.depth, cut.calm)
        for i in range(n):
            j = (i + 1) % n
            out.append(("rim", [*_arc(cut.outline, main[i], middle[i]), belt[i]]))
            out.append(("rim", [*_arc(cut.outline, middle[i], main[j]), belt[i]]))
            tip = (*girdle[i], 0)                           # a ridge runs from the table to every tip
            out.append(("kite", [table[i], belt[i - 1], tip]))
            out.append(("kite", [table[i], tip, belt[i]]))
            out.append(("star", [table[i], belt[i], table[j]]))
    out.append(("table", table))
    return out


def normal_of(points):
    x = y = z = 0
    for (ax, ay, az), (bx, by, bz) in zip(points, points[1:] + points[:1]):
        x += (ay - by) * (az + bz)
        y += (az - bz) * (ax + bx)
        z += (ax - bx) * (ay + by)
    n = math.sqrt(x * x + y * y + z * z) or 1
    return x / n, y / n, z / n


def _unit(v):
    n = math.sqrt(sum(k * k for k in v))
    return tuple(k / n for k in v)


SUN = _unit(SUN)
GLANCE = _unit((SUN[0], SUN[1], SUN[2] + 1))                # a facet that faces this way mirrors the sun


@lru_cache(None)
def view(name, degrees):
    """What is seen of a stone that has turned by `degrees`."""
    cut, a = CUTS[name], math.radians(degrees)
    cos, sin = math.cos(a), math.sin(a)
    facets, edges, table, turn = [], [], None, 0
    for side in (1, -1):
        for number, (kind, points) in enumerate(solid(name)):
            # the back half is the front half, turned round
            points = [(side * x * cos + side * z * sin, y, side * z * cos - side * x * sin) for x, y, z in points]
            normal = normal_of(points)
            flat = [(x, y) for x, y, _ in points]
            if normal[2] <= 0.001:
                continue
            edges += zip(flat, flat[1:] + flat[:1])
            light = max(0, sum(p * q for p, q in zip(normal, SUN)))
            flash = max(0, sum(p * q for p, q in zip(normal, GLANCE)))
            facets.append(Facet(kind, flat, light, flash, sum(p[2] for p in points) / len(points), number * .618 % 1))
            if kind == "table":
                table, turn = flat, math.degrees(math.asin(max(-1, min(1, normal[0]))))
    facets.sort(key=lambda f: f.depth)
    outline = cut.outline
    if abs(sin) > .01:                                      # worn a little, or the turning edge would look ragged
        outline = soften(even(_silhouette(edges, (0, cut.centre))), round(6 * abs(sin)))
    width = max(x for x, _ in outline) / max(x for x, _ in cut.outline)
    centre = (sum(p[0] for p in table) / len(table), cut.centre) if table else (0, cut.centre)
    return View(facets, outline, table, centre, turn, width)


def _silhouette(edges, centre):
    """Outer border of all edges, seen from a centre that every part of the stone surrounds."""
    cx, cy = centre
    angles = sorted({round(math.atan2(p[1] - cy, p[0] - cx), 3) for e in edges for p in e})
    reach = [0.0] * len(angles)
    for (ax, ay), (bx, by) in edges:
        ax, ay, bx, by = ax - cx, ay - cy, bx - cx, by - cy
        cross = ax * by - ay * bx
        if abs(cross) < 1e-9:
            continue
        a, b = math.atan2(ay, ax), math.atan2(by, bx)
        if cross < 0:
            a, b = b, a
        i = bisect_left(angles, a - .001)
        for k in range(i, i + len(angles)):
            t = angles[k % len(angles)]
            if (t - a + .001) % (2 * math.pi) > (b - a) % (2 * math.pi) + .002:
                break
            ux, uy = math.cos(t), math.sin(t)
            away = ux * (by - ay) - uy * (bx - ax)
            if abs(away) > 1e-9:
                far = min((ax * by - ay * bx) / away, max(math.hypot(ax, ay), math.hypot(bx, by)))
                reach[k % len(angles)] = max(reach[k % len(angles)], far)
    points = [(cx + r * math.cos(t), cy + r * math.sin(t)) for t, r in zip(angles, reach)]
    thin = []
    for p in points:
        if not thin or math.dist(p, thin[-1]) > .5:
            thin.append(p)
    return thin
