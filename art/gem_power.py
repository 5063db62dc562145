"""What the special gems set loose. The game adds all of it to the picture below: black would be nothing, so there is no ink."""
import math
import random

from catalog import clip, paint, picture
from jewel import RAMP, f, linear, mix, radial, ribbon

RAINBOW = [RAMP[name][3] for name in ("red", "orange", "yellow", "green", "blue", "purple")] + ["#ff7ae0"]
BANDS = ["#ff1830", "#ff7a10", "#ffc818", "#18c850", "#18a0ff", "#5848ff", "#c030f0"]  # of a Rainbow's beam


# ---------------------------------------------------------------- Starfire ----
@paint
def fire_paint():
    return (radial("fire-air", [(0, "#ff9a2e", .75), (.5, "#ff5a10", .45), (1, "#d01800", 0)])
            + linear("fire-outer", [(0, "#ff3a00", .25), (.5, "#ff5a08", .85), (1, "#e02800", .9)])
            + linear("fire-middle", [(0, "#ff8a10", .5), (.5, "#ffa81e", .95), (1, "#ff6a00", .9)])
            + linear("fire-heart", [(0, "#ffd84a", .6), (.5, "#fff0a0", 1), (1, "#ffc02a", .9)]))


def tongues(rnd, count, half, foot, height):
    """A body of fire with `count` licking tips."""
    dips = [(-half + 2 * half * i / count, foot - height * (0 if i in (0, count) else rnd.uniform(.25, .42))) for i in range(count + 1)]
    d = f"M{f(dips[0][0])} {f(dips[0][1])}"
    for i, ((ax, ay), (bx, by)) in enumerate(zip(dips, dips[1:])):
        middle = 1 - abs((i + .5) / count - .5)             # the tips in the middle reach higher
        lean, top = rnd.uniform(-.7, .7) * half / count, foot - height * middle * rnd.uniform(.86, 1)
        x, rise = (ax + bx) / 2 + lean, foot - top
        out = (bx - ax) * .35
        d += (f"C{f(ax - out * (i == 0))} {f(ay - rise * .35)} {f(x - lean * 1.6 - out * .3)} {f(top + rise * .35)} {f(x)} {f(top)}"
              f"C{f(x - lean * .4 + out * .3)} {f(top + rise * .3)} {f(bx + out * (i == count - 1))} {f(by - rise * .3)} {f(bx)} {f(by)}")
    return d + f"C{f(half * .9)} {f(foot + 8)} {f(-half * .9)} {f(foot + 8)} {f(dips[0][0])} {f(dips[0][1])}Z"


@clip("VFX_Starfire/", atlas="LMRX_GB_Warm", size=(58, 58), frames=42, centred=True)
def starfire(frame):
    """A cell full of fire; the game shows the frames in any order."""
    rnd = random.Random(frame)
    s = '<circle r="28.8" fill="url(#fire-air)"/>'
    for paint_, count, half, foot, height in (("outer", 4, 24, 20, 47), ("middle", 3, 18, 21, 36), ("heart", 2, 11, 21.5, 24)):
        s += f'<path d="{tongues(rnd, count, half, foot, height)}" fill="url(#fire-{paint_})"/>'
    for _ in range(5):                                      # sparks
        s += f'<circle cx="{f(rnd.uniform(-22, 22))}" cy="{f(rnd.uniform(-26, 2))}" r="{f(rnd.uniform(.6, 1.3))}" fill="#ffe48a"/>'
    return s


def bowl(t, count, half, thick, height, sides, seed):
    """Fire along the foot of a stone. Its tips lick up and down `t` from 0 to 1, and end as they began."""
    rnd = random.Random(seed)
    foot = lambda x: 27 * (1 - (x / 31) ** 2) ** .5
    dips = [(x, foot(x) - thick * (1 - (x / half) ** 4)) for x in (-half + 2 * half * i / count for i in range(count + 1))]
    d = f"M{f(dips[0][0])} {f(dips[0][1])}"
    for (ax, ay), (bx, by) in zip(dips, dips[1:]):
        x, beat, turn = (ax + bx) / 2, rnd.choice((1, 2)), rnd.random()
        lick = .5 + .5 * math.sin(2 * math.pi * (beat * t + turn))
        rise = (height + sides * (x / half) ** 2) * (.62 + .38 * lick)
        tip = x * (1 - .1 * lick) + 2.5 * math.sin(2 * math.pi * (t + turn)), (ay + by) / 2 - rise
        wide = bx - ax
        d += (f"C{f(ax - wide * .12)} {f(ay - rise * .45)} {f(tip[0] - wide * .2)} {f(tip[1] + rise * .42)} {f(tip[0])} {f(tip[1])}"
              f"C{f(tip[0] + wide * .02)} {f(tip[1] + rise * .4)} {f(bx + wide * .1)} {f(by - rise * .4)} {f(bx)} {f(by)}")
    low = (4 * 27.5 - dips[0][1]) / 3
    return d + f"C{f(half * .75)} {f(low)} {f(-half * .75)} {f(low)} {f(dips[0][0])} {f(dips[0][1])}Z"


@clip("VFX_StarfireBack/", atlas="LMRX_GB_Warm", size=(76, 76), frames=24, args=("back",), centred=True)
@clip("VFX_StarfireFront/", atlas="LMRX_GB_Warm", size=(76, 76), frames=24, args=("front",), centred=True)
def wreath(side, frame):
    """A Starfire's flames, behind the stone and before its foot."""
    layers = {"back": ((6, 30, 16, 18, 24, "#d8300a", .95), (5, 27, 13, 14, 19, "#ff7a14", .95)),
              "front": ((7, 27.5, 5, 10, 5, "#f04c0a", .95), (6, 25.5, 3.5, 7, 4, "#ff9a1e", 1), (5, 19, 1.5, 4.5, 3, "#ffe27a", 1))}[side]
    return "".join(f'<path d="{bowl(frame / 24, count, half, thick, height, sides, f"{side} {i}")}" fill="{colour}" opacity="{k}"/>'
                   for i, (count, half, thick, height, sides, colour, k) in enumerate(layers))


# ----------------------------------------------------------------- Rainbow ----
@paint
def beam_paint():
    d = radial("rainbow-heart", [(0, "#fff", 1), (.3, "#fff", .6), (1, "#e0b0ff", 0)])
    for name, x, y in (("across", 0, 1), ("upright", 1, 0)):
        stops = []
        for i, colour in enumerate(BANDS):                  # seven ribbons of light, dark between them
            at, dark, white = (i + .5) / 7, mix(colour, "#0e0422", .8), mix(colour, "#ffffff", .5)
            stops += [(at - .071, dark, .3), (at - .042, colour, .85), (at - .008, white, .95), (at + .008, white, .95),
                      (at + .042, colour, .85), (at + .071, dark, .3)]
        d += linear(f"rainbow-{name}", stops, 0, 0, x, y)
    return d


@picture("VFX_Rainbow/Horizontal_0000", atlas="LMRX_GB_GemRainbow", size=(58, 174), args=(58, 174, "across"))
@picture("VFX_Rainbow/Vertical_0000", atlas="LMRX_GB_GemRainbow", size=(174, 58), args=(174, 58, "upright"))
def beam(width, height, way):
    """Three cells broad; the game stretches it over the board."""
    return f'<rect width="{width}" height="{height}" fill="url(#rainbow-{way})"/>'


@clip("VFX_RainbowForm/", atlas="LMRX_GB_GemRainbow", size=(116, 116), frames=40, centred=True)
def rainbow_form(frame):
    """Seven ribbons of light wind into the cell and end in a flash."""
    t = frame / 39
    s = ""
    for i, colour in enumerate(RAINBOW):
        head, tail = min(1, t * 1.25), max(0, t * 1.25 - .42)
        if head - tail < .02 or tail >= 1:
            continue
        points = []
        for k in range(17):
            way = tail + (head - tail) * k / 16             # 0 far out, 1 in the middle
            r, a = 54 * (1 - way) ** .8, 2 * math.pi * (i / 7 + 1.15 * way ** 1.2)
            points.append((r * math.cos(a), r * math.sin(a)))
        fade = min(1, t * 6)
        for w, c, o in ((3.6, colour, .5), (2.2, colour, .9), (.8, "#ffffff", .9)):
            s += f'<path d="{ribbon(points, lambda u: .1 + w * math.sin(math.pi * u ** 1.6) ** .8)}" fill="{c}" opacity="{f(o * fade)}"/>'
    flash = max(0, math.sin(math.pi * (t - .35) / .65)) if t > .35 else 0
    return s + (f'<circle r="{f(8 + 30 * flash)}" fill="url(#rainbow-heart)" opacity="{f(flash)}"/>' if flash > .01 else "")
