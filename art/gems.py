"""The seven gems, each turning once about its upright axis; their cuts are in gem_solid.py.

A gem is painted from the back to the front: shadow, ink, facets in the tones of its ramp, the far side
seen through the table, the light that comes out at the lower right, and one highlight. Facets change as
the stone turns; ink, glow and highlight only follow its width, so that it shines and does not flicker.
"""
import math
from functools import lru_cache

from catalog import clip, paint, picture
from gem_solid import CUTS, reach, soften, toward, view
from jewel import FIRE, RAMP, f, glint, linear, mix, poly, radial, smooth, tone

FRAMES = 24
TONES = 16                                                  # shades of a stone's facets
LIGHT = {"rim": (.07, .80), "kite": (.11, .86), "star": (.20, .82), "table": (.5, .6)}  # away from the sun, facing it
GAIN = {"red": .84, "purple": .74}                          # who sees no red tells purple from blue by its depth
LIFT = {"white": .14, "blue": .08, "purple": -.05}          # a pale stone has no deep shade


@paint
def stone_paint():
    """Gradients that stretch with what they fill, so they hold for every frame."""
    d = [radial("stone-shade", [(0, "#120722", .75), (.66, "#120722", .60), (1, "#120722", 0)])]
    for name, r in RAMP.items():
        d += [radial(f"stone-{name}-pool", [(0, r[3], .85), (.5, r[3], .42), (1, r[3], 0)]),
              radial(f"stone-{name}-glow", [(0, mix(r[4], r[5], .5), .9), (.16, r[4], .72), (.5, r[3], .45), (1, r[3], 0)], .60, .70, .40),
              linear(f"stone-{name}-dusk", [(0, r[4], .30), (.35, r[3], 0), (.60, r[1], 0), (1, r[0], .62)], .15, 0, .8, 1),
              linear(f"stone-{name}-rim", [(0, r[5], .95), (.4, r[4], .2), (.6, r[1], 0), (.8, r[3], .3), (1, r[4], .85)], .1, 0, .8, 1)]
    return "".join(d)


@paint
def still_gems():
    """gem-COLOUR: the gem at rest, for whatever else shows one."""
    return "".join(f'<g id="gem-{name}">{gem(name, 0)}</g>' for name in RAMP)


class Tones:
    """Facets gathered by shade, one path for each: those that face the player hardly ever overlap."""

    def __init__(self, name):
        self.name, self.paths = name, {}

    def add(self, points, t, grain=0.0):
        t = round(min(max(t, 0), 1) * TONES) / TONES
        fire = FIRE[(0, 1, 3)[int(grain * 50) % 3]] if self.name == "white" and grain > .62 else None
        self.paths.setdefault((t, fire), []).append(poly(points))

    def svg(self):
        out = ""
        for (t, fire), d in self.paths.items():
            fill, edge = tone(RAMP[self.name], t), tone(RAMP[self.name], t + .10)
            if fire:                                        # a diamond splits the light
                fill = mix(fill, fire, .30)
            out += f'<path d="{"".join(d)}" fill="{fill}" stroke="{edge}" stroke-width=".3"/>'
        return out


def gem(name, degrees):
    ramp, v = RAMP[name], view(name, degrees)
    body, cut = poly(v.outline), f"cut-{name}-{round(degrees)}"
    tones = Tones(name)
    for part in v.facets:
        low, high = LIGHT[part.kind]
        t = low + (high - low) * part.light ** 1.6 * GAIN.get(name, 1) + .22 * part.flash ** 40
        tones.add(part.points, t + .12 * (part.grain - .5) + LIFT.get(name, 0), part.grain)
    s = (f'<path d="{body}" fill="{ramp[0]}" stroke="{ramp[0]}" stroke-width="2.2" stroke-linejoin="round"/>'
         f'<clipPath id="{cut}"><path d="{body}"/></clipPath><g clip-path="url(#{cut})">' + tones.svg() + window(name, v)
         + f'<path d="{body}" fill="url(#stone-{name}-dusk)"/><path d="{body}" fill="url(#stone-{name}-glow)"/>')
    if v.table:
        s += f'<path d="{poly(v.table)}" fill="none" stroke="{mix(ramp[4], ramp[5], .5)}" stroke-opacity=".75" stroke-width=".8" stroke-linejoin="round"/>'
    inner = poly([toward(p, (0, CUTS[name].centre), .955) for p in v.outline])
    return s + (f'<path d="{inner}" fill="none" stroke="url(#stone-{name}-rim)" stroke-width="1.4" stroke-linejoin="round"/></g>'
                f'<path d="{highlight(name, v.width, *HIGHLIGHT[name])}" fill="url(#shine)"/>' + (flash(v) if 0 < degrees < 90 else ""))


def flash(v):
    """Once in each turn the table's upper corner flashes as it passes through the sun."""
    x, y = min(v.table, key=lambda p: .4 * (p[0] - v.centre[0]) / math.cos(math.radians(v.turn)) + p[1])
    return glint(x, y, math.sin(math.radians(2 * v.turn)) ** 1.5)


def shadow(name, v):
    """What a stone leaves on the tile below it: shade, and the light that went through. All within the cell."""
    k = .35 + .65 * v.width
    return (f'<ellipse cx="{f(1.5 * k)}" cy="3.4" rx="{f(26.8 * k)}" ry="25.2" fill="url(#stone-shade)"/>'
            f'<ellipse cx="{f(9.5 * k)}" cy="17" rx="{f(18.5 * k)}" ry="11.5" fill="url(#stone-{name}-pool)"/>')


def window(name, v):
    """The far side of the stone, seen through the table and lit the other way round."""
    if not v.table:
        return ""
    t, n, step = v.table, len(v.table), CUTS[name].step
    a = math.radians(v.turn)
    c = (v.centre[0] - 7 * math.sin(a) * math.cos(a), v.centre[1])  # what lies deeper moves less
    inner = [toward(t[i] if step else ((t[i][0] + t[(i + 1) % n][0]) / 2, (t[i][1] + t[(i + 1) % n][1]) / 2), c, .5) for i in range(n)]
    tones = Tones(name)

    def back(points, lift):
        x = sum(p[0] for p in points) / len(points) - c[0]
        y = sum(p[1] for p in points) / len(points) - c[1]
        away = (x * .5 + y * .8) / (math.hypot(x, y) or 1)
        tones.add(points, .50 + .22 * away + lift)

    for i in range(n):
        j = (i + 1) % n
        if step:
            back([t[i], t[j], inner[j], inner[i]], -.08)
            back([inner[i], inner[j], c], .04)
        else:                                               # a dark star, one ray for each corner
            back([t[i], t[j], inner[i]], .15)
            back([t[j], inner[i], c, inner[j]], -.09)
    return tones.svg()


# The one highlight, a drop of light along the upper left edge: from, to (degrees), how far out, thickness.
HIGHLIGHT = {"blue": (190, 252, .74, 4.4), "green": (192, 254, .80, 4.2), "purple": (196, 250, .76, 4.4),
             "red": (202, 248, .78, 4.6), "white": (196, 250, .80, 4.6), "yellow": (214, 262, .66, 3.6),
             "orange": (198, 244, .78, 4.2)}


@lru_cache(None)
def gleam(name, start, end, out, thick):
    cut = CUTS[name]
    c, up, down = (0, cut.centre), [], []
    calm = soften(cut.outline, 24)
    path = [toward(reach(calm, c, start + (end - start) * i / 14), c, out) for i in range(15)]
    for i, (x, y) in enumerate(path):
        (ax, ay), (bx, by) = path[max(i - 1, 0)], path[min(i + 1, 14)]
        k = thick / 2 * math.sin(math.pi * (i + .15) / 14.3) ** .5 / math.dist((ax, ay), (bx, by))
        up.append((x + (by - ay) * k, y - (bx - ax) * k))
        down.append((x - (by - ay) * k, y + (bx - ax) * k))
    return up + down[::-1]


def highlight(name, width, *place):
    return smooth([(x * width, y) for x, y in gleam(name, *place)])


@clip("Gem_Blue/Rotate", atlas="LMRX_GB_Gemstones", size=(58, 58), frames=FRAMES, args=("blue",), centred=True)
@clip("Gem_Green/Rotate", atlas="LMRX_GB_Gemstones", size=(58, 58), frames=FRAMES, args=("green",), centred=True)
@clip("Gem_Purple/Rotate", atlas="LMRX_GB_Gemstones", size=(58, 58), frames=FRAMES, args=("purple",), centred=True)
@clip("Gem_Red/Rotate", atlas="LMRX_GB_Gemstones", size=(58, 58), frames=FRAMES, args=("red",), centred=True)
@clip("Gem_White/Rotate", atlas="LMRX_GB_Gemstones", size=(58, 58), frames=FRAMES, args=("white",), centred=True)
@clip("Gem_Yellow/Rotate", atlas="LMRX_GB_Gemstones", size=(58, 58), frames=FRAMES, args=("yellow",), centred=True)
@clip("Gem_Orange/Rotate", atlas="LMRX_GB_Gemstones", size=(58, 58), frames=FRAMES, args=("orange",), centred=True)
def turning_gem(name, frame):
    degrees = 360 * frame / FRAMES
    return shadow(name, view(name, degrees)) + gem(name, degrees)


def flash_of(cut):
    """The stone as pure light, for the moment in which it breaks."""
    body = poly(view(cut, 0).outline)
    return "".join(f'<path d="{body}" fill="#fff" stroke="#fff" stroke-width="{w}" stroke-opacity="{o}" stroke-linejoin="round"/>' for w, o in ((5, .35), (2, 1)))


for _name in RAMP:
    picture(f"Gem_{_name.title()}/Flash_0000", atlas="LMRX_GB_Gemstones", size=(66, 66), args=(_name,), centred=True)(flash_of)
