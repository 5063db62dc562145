"""Who moves on the board: goblin bombs, ghosts, wraiths; and the tiles that are never still."""
import math
import random

from board_things import ghost, goblin_bomb, link, magic_barrier
from catalog import clip, picture
from jewel import RAMP, VELVET, circle, curl, f, glint, line, linear, mix, polar, poly, ribbon, rounded, shape, tone

KEY = {"RED": "red", "YEL": "yellow", "BLU": "blue", "GRN": "green", "PRP": "purple", "ORG": "orange", "WHT": "white"}


def posed(content, x=0, y=0, sx=1, sy=1, turn=0, lean=0, opacity=1):
    """A drawing that stands on (0, 26): moved, stretched, turned and sheared about its foot."""
    fade = f' opacity="{f(opacity)}"' if opacity < 1 else ""
    return f'<g transform="translate({f(x)} {f(y + 26)}) rotate({f(turn)}) skewX({f(lean)}) scale({f(sx)} {f(sy)}) translate(0 -26)"{fade}>{content}</g>'


# ----------------------------------------------------------- goblin bombs ---
for _index, _colour in enumerate(KEY.values()):
    picture(f"GB_Bomb/{_index:04d}", "LMRX_PM_GoblinBombs", (70, 76), (_colour,), centred=True, scale=.94)(lambda colour: posed(goblin_bomb(colour), y=1))


# ----------------------------------------------------------------- ghosts ---
GHOST = (80, 78)


def ghost_enters(colour, frame):
    """It rises out of its stone, stretches and settles."""
    t = (frame + 1) / 10
    tall = t * 1.25 if t < .7 else 1 + .125 * math.cos((t - .7) / .3 * math.pi)
    return posed(ghost(colour), sx=.3 + .7 * min(1, t * 1.4), sy=min(1.03, tall), opacity=min(1, .25 + t), lean=14 * math.sin(9 * t) * (1 - t))


def ghost_hovers(colour, frame):
    a = 2 * math.pi * frame / 12
    return posed(ghost(colour), x=1.6 * math.sin(a), y=1.8 * math.cos(a) - .5, lean=4 * math.cos(a), sx=.95, sy=.95 + .02 * math.sin(2 * a))


def ghost_caught(colour, frame):
    """It is drawn into a ring of light, and smiles: nobody is hurt."""
    t = frame / 7
    ring = "".join(line(circle(0, 2, 12 + 24 * t), c, w * (1 - .5 * t), o) for c, w, o in ((RAMP[colour][3], 9, .3), ("#ffe08a", 5, .6), ("#fffdf0", 2, 1)))
    return posed(ghost(colour), sx=1 + .1 * math.sin(t * 6), sy=1 - .3 * t, y=-3 * t, turn=8 * math.sin(t * 12)) + ring + "".join(glint(*polar(14 + 23 * t, 60 * i + 40 * t, 0, 2), .9) for i in range(6))


for _key, _colour in KEY.items():
    for _name, _frames, _draw in (("Enter", 10, ghost_enters), ("Idle", 12, ghost_hovers), ("KO", 8, ghost_caught)):
        clip(f"Ghost_{_key}/{_name}", "LMRX_PM_Ghosts", GHOST, _frames, (_colour,), density=1.5, centred=True)(_draw)


# ---------------------------------------------------------------- wraiths ---
def wraith(colour, sway=0.0, view="front", chain=True, glow=1.0):
    """A hooded shade over rolling smoke. Seen from the front, from behind, or from the side on its way east."""
    ramp = RAMP[colour]
    robe = ("M2-32C16-30 23-18 25-6C27 2 31 8 35 15C29 15 26 19 25 24C20 21 16 24 13 29C9 25 3 25-1 30C-6 25-11 25-16 28C-19 22-24 19-29 22C-29 17-32 15-35 14C-31 8-27 3-24-6"
            "C-21-20-12-31 2-32Z")
    hood = "M1-27C12-24 17-14 16-3C12 6 6 10 1 11C-5 10-11 6-14.6-3C-16-14-10-24 1-27Z"
    s = linear(f"robe-{colour}", [(0, mix(ramp[2], ramp[3], .3)), (.4, ramp[1]), (.8, ramp[0]), (1, VELVET[1])], .2, 0, .7, 1)
    for i, (x, y, r) in enumerate(((-29, 22, 7.4), (29, 22, 7.4), (-20, 25, 7.6), (21, 25, 7.6), (-9, 26, 7), (10, 26, 7), (0, 25, 7.6))):
        s += shape(circle(x + 2 * math.sin(sway + i), y + .8 * math.cos(sway + 2 * i), r), "url(#smoke)", opacity=.85)
    lean = {"front": 0, "back": 0, "side": -9}[view]
    body = shape(robe, f"url(#robe-{colour})", VELVET[0], 1.2)
    body += line("M-15 0C-18 10-22 16-27 19M14 2C18 12 21 16 27 17M-5 14C-6 20-8 24-12 25M7 14C8 20 9 23 12 25", VELVET[0], 1.8, .6)
    if view == "back":
        body += line("M1-28C-4-16-4 0 0 12M-9-20C-12-10-12 2-9 12M11-20C13-10 13 2 11 12", ramp[0], 2, .7)
    else:
        turn = 5 if view == "side" else 0
        body += f'<g transform="translate({turn} 0) scale({.86 if turn else 1} 1)">{shape(hood, VELVET[0], ramp[3], 1.3)}</g>'
        for side in (-1, 1):
            k = .62 if turn and side > 0 else 1
            body += f'<g transform="translate({.8 + 2.1 * turn * .7:.1f} -6) scale({side * k} 1)" opacity="{f(glow)}"><ellipse cx="7" cy="-1.4" rx="11" ry="9" fill="url(#{colour}-aura)"/>{shape("M2.6 1.4C4-3.4 8-5.4 12-4.6C11.4 0 7.6 3 2.6 1.4Z", ramp[5])}</g>'
    if chain and view != "back":
        for i in range(7):
            a = math.pi * i / 6
            body += f'<g transform="translate({6 * i - 18} {f(15 + 4.6 * math.sin(a))}) rotate({f(34 * math.cos(a))}) scale(.86)">{link(i % 2)}</g>'
        for x in (-20, 21):
            body += shape(f"M{x - 6} 13C{x - 6} 8 {x + 6} 8 {x + 6} 13C{x + 6} 18 {x - 6} 18 {x - 6} 13Z", tone(ramp, .36), VELVET[0], 1)
    return s + posed(body + line("M-22-7C-19-19-12-28 0-30", ramp[4], 1.8), lean=lean + 3 * math.sin(sway), y=1.2 * math.cos(sway) + 1)


def wraith_spawns(colour, frame):
    t = (frame + 1) / 8
    return posed(wraith(colour, 3 * t, chain=t > .8, glow=max(0, 2 * t - 1)), sy=.15 + .85 * t, sx=.7 + .3 * t, opacity=min(1, .3 + t))


def wraith_walks(colour, view, frame):
    return wraith(colour, 2 * math.pi * frame / 8, view)


def wraith_rests(colour, frame):
    """It has settled over a stone and wears it as its face: the hood is open, so that one sees what it hunts."""
    ramp, sway = RAMP[colour], 2 * math.pi * frame / 8
    s = linear(f"rest-{colour}", [(0, ramp[3]), (.45, ramp[2]), (1, ramp[1])], .2, 0, .7, 1)
    for i, x in enumerate((-31, -23, -14, 14, 23, 31)):
        s += shape(circle(x + math.sin(sway + i), 26 + .8 * math.cos(sway + 2 * i), 6.6), "url(#smoke)")
    outer = "M0-33C21-33 32-17 33 4C34 16 38 22 36 30C26 27 20 32 12 28Q0 24-12 28C-20 32-26 27-36 30C-38 22-34 16-33 4C-32-17-21-33 0-33Z"
    hole = "M0-20C14-20 23-9 23 4C23 17 13 25 0 25S-23 17-23 4C-23-9-14-20 0-20Z"
    s += f'<path fill-rule="evenodd" d="{outer}{hole}" fill="url(#rest-{colour})" stroke="{VELVET[0]}" stroke-width="1.4"/>'
    s += line(hole, ramp[5], 2.6) + line("M-29-3C-27-17-17-29 0-30", ramp[5], 2)
    glow = .75 + .25 * math.cos(sway)
    for k in (-1, 1):
        s += f'<g transform="scale({k} 1)" opacity="{f(glow)}"><ellipse cx="9" cy="-25" rx="9" ry="6" fill="url(#{colour}-aura)"/>{shape("M3-22.600C5-28 11-30 16-28.600C15-24 9.400-21 3-22.600Z", "#fff")}</g>'
    return s


def wraith_throws(colour, frame):
    """The chain swings up and is thrown down over the stone below."""
    t = frame / 9
    s = posed(wraith(colour, 2 * t, chain=False), y=-3 * math.sin(math.pi * t), sy=1 + .06 * math.sin(math.pi * t))
    reach = math.sin(math.pi * min(1, t * 1.15) / 2)
    for i in range(9):
        a = math.radians(200 + 140 * i / 8)
        x = 24 * math.cos(a) * (1 - .2 * reach)
        y = 12 + 15 * math.sin(a) * (1 - 2 * reach) + 4 * reach
        s += f'<g transform="translate({f(x)} {f(y)}) rotate({f(42 * math.cos(a) * (1 if reach > .5 else -1))}) scale(.95)">{link(i % 2)}</g>'
    return s


def wraith_bursts(colour, frame):
    """Struck, it is drawn out thin and comes apart in wisps; the last frame is empty."""
    t, ramp, rnd = frame / 7, RAMP[colour], random.Random(colour)
    if t == 1:
        return ""
    s = posed(wraith(colour, 9 * t, chain=False, glow=1 - t), sx=1 - .45 * t, sy=1 - .1 * t, opacity=min(1, 1.7 - 1.8 * t))
    for i in range(11):
        x, y = polar(6 + 26 * t * rnd.uniform(.6, 1), 33 * i + 20 * t)
        wisp = curl(x, y * .8, 4 + 4 * t, 40 * i, 300, .1, 14)
        s += shape(ribbon(wisp, lambda u: .3 + 2.2 * (1 - t) * math.sin(math.pi * u)), ramp[3 if i % 2 else 1], opacity=(1 - t) ** .7)
    return s


for _key, _colour in KEY.items():
    _name = "Wraith_" + {"YEL": "YLW"}.get(_key, _key)
    for _part, _frames, _args, _draw in (("Spawn", 8, (), wraith_spawns), ("N", 8, ("back",), wraith_walks), ("S", 8, ("front",), wraith_walks),
                                         ("EW", 8, ("side",), wraith_walks), ("Rest", 8, (), wraith_rests), ("Chain", 10, (), wraith_throws), ("KO", 8, (), wraith_bursts)):
        clip(f"{_name}/{_part}", "LMRX_PM_Wraiths", (82, 68), _frames, (_colour, *_args), density=1.5, centred=True)(_draw)


# ------------------------------------------------------------ living tiles ---
@clip("ShadowTile/", "LMRX_GB_TileShadow", (58, 58), 16, centred=True)
def shadow_tile(frame):
    """A block of black smoke with slow curls; it hides the floor."""
    a = 2 * math.pi * frame / 16
    s = '<g clip-path="url(#cell)">' + shape(rounded(-29, -29, 58, 58, 6), VELVET[0])
    for i, (x, y, r) in enumerate(((20, -20, 13), (-1, -22, 12), (-20, -18, 14), (24, 2, 12), (-22, 5, 12), (22, 21, 12), (2, 23, 12), (-18, 22, 13), (2, 1, 15))):
        s += shape(circle(x + 2.4 * math.sin(a + i), y + 2.4 * math.cos(a + 1.7 * i), r), "url(#smoke)")
    for i, (x, y, r, start, sweep) in enumerate(((-11, -11, 13, 130, 440), (14, 0, 10, 250, -430), (-8, 17, 9, 20, 400))):
        wisp = curl(x + 1.5 * math.sin(a + 2 * i), y + 1.5 * math.cos(a + 2 * i), r, start + 16 * math.sin(a + i), sweep, .10, 30)
        s += shape(ribbon(wisp, lambda t: .4 + 1.7 * math.sin(math.pi * min(1, t * 1.15)) ** .8), "#a993d6")
    return s + "</g>" + line(rounded(-27.6, -27.6, 55.2, 55.2, 5.6), "#0b0516", 1.4)


@clip("GB_MagicTile/", "LMRX_GB_TileMagicBarrier", (58, 58), 16, centred=True)
def barrier(frame):
    """A violet field of force; its light breathes and a gleam runs over it."""
    a = 2 * math.pi * frame / 16
    s = magic_barrier() + '<g clip-path="url(#cell)">' + f'<circle r="27" fill="#fff2ff" opacity="{f(.10 + .10 * math.sin(a))}"/>'
    x = -58 + 116 * frame / 16
    s += "".join(f'<path d="M{f(x + k - 8)} 34L{f(x + k + 26)} -34H{f(x + k + 34)}L{f(x + k)} 34Z" fill="#fff" opacity=".16"/>' for k in (-116, 0, 6, 116))
    return s + "</g>"


@picture("ShadowTileVFX/Puff_0000", "LMRX_GB_TileShadow", (48, 48), centred=True)
def shadow_puff():
    """What reaches over the seam when shadow grows."""
    return shape(circle(0, 0, 22), "url(#smoke)") + shape(ribbon(curl(0, 0, 13, 60, 400, .1, 24), lambda t: .4 + 1.7 * math.sin(math.pi * t)), "#a993d6")


@picture("GB_MagicTileVFX/Crack_0000", "LMRX_GB_TileMagicBarrier", (72, 72), centred=True)
def barrier_crack():
    path = "M-3-2L-12-14L-9-21L-20-28M-3-2L10-10L14-22L25-27M-3-2L9 8L22 9L28 17M-3-2L-7 12L-4 20L-13 28M-3-2L-18 3L-28-2"
    return line(path, "#d080ff", 5, .6) + line(path, "#fff", 2.2)


@picture("GB_MagicTileVFX/Shard_0000", "LMRX_GB_TileMagicBarrier", (20, 20), centred=True)
def barrier_shard():
    return shape(poly([polar(8, 60 * i) for i in range(6)]), RAMP["purple"][3], "#ffd8ff", 1.6)
