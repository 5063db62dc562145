"""What flies when something on the board breaks, and the things on a board that move by themselves."""
import math
import random

from board_things import (ASSETS, CELL, ICE, MARBLE, SLATE, STEEL, TILES, coin_face, cuts, flip_tile, link, raised,
                         score, shield, terrace)
from catalog import clip, picture
from jewel import GOLD, GOLD_INK, bead, circle, f, leaf, line, polar, poly, rounded, shape

CHIP = (20, 20)


# -------------------------------------------------------------- fragments ---
def chip(seed, corners, ramp, low=.12, span=.88, reach=8.6):
    """An angular splinter with one raised plane."""
    rnd = random.Random(seed)
    rim = [polar(reach * rnd.uniform(.62, 1), 360 * i / corners + rnd.uniform(-18, 18)) for i in range(corners)]
    return shape(poly(rim), ramp[2], ramp[0], .9) + cuts(ramp, terrace(raised(rim, rnd.uniform(.4, .6), 4)), low, span)


@picture("GB_TileBlockers/Ice_0002", TILES, CHIP, (3, 3), centred=True)
@picture("GB_TileBlockers/Ice_0003", TILES, CHIP, (8, 4), centred=True)
@picture("GB_TileBlockers/Ice_0004", TILES, CHIP, (5, 5), centred=True)
def ice_splinter(seed, corners):
    return f'<g opacity=".92">{chip(seed, corners, ICE, .3, .7)}</g>'


@picture("GB_TileBlockers/Block_0004", TILES, CHIP, (1, 5), centred=True)
@picture("GB_TileBlockers/Block_0005", TILES, CHIP, (2, 6), centred=True)
@picture("GB_TileBlockers/Block_0006", TILES, CHIP, (4, 4), centred=True)
def marble_chip(seed, corners):
    return chip(seed, corners, MARBLE)


@picture("GB_TileBlockers/Stone_0001", TILES, CHIP, (6, 5), centred=True)
@picture("GB_TileBlockers/Stone_0002", TILES, CHIP, (9, 6), centred=True)
@picture("GB_TileBlockers/Stone_0003", TILES, CHIP, (7, 4), centred=True)
def slate_chip(seed, corners):
    return chip(seed, corners, SLATE)


@picture("GB_TileBlockers/Lock_0002", TILES, CHIP, (0, 0), centred=True)
@picture("GB_TileBlockers/Lock_0003", TILES, CHIP, (1, 60), centred=True)
@picture("GB_TileBlockers/Lock_0004", TILES, CHIP, (2, 25), centred=True)
def chain_piece(kind, turn):
    """A whole link, a burst one, and two that still hang together."""
    if kind == 1:
        torn = "M-2.6-4.6C-8-4-8 4-2.4 4.8H1.6M4.4 4C8 1.6 7.6-3 4-4.4"
        s = line(torn, STEEL[0], 4.4) + line(torn, "url(#steel)", 2.2)
    else:
        s = f'<g transform="scale(1.5)">{link(0)}</g>' if kind == 0 else "".join(f'<g transform="translate({x} 0)">{link(i % 2)}</g>' for i, x in enumerate((-4, 1.5, 5)))
    return f'<g transform="rotate({turn})">{s}</g>'


@picture("GB_Tiles/Shield_0000", TILES, CELL, (False,), centred=True)
@picture("GB_Tiles/Shield_0001", TILES, CELL, (True,), centred=True)
def whole_shield(cracked):
    split = "M-4-27L2-16L-5-7L4 3L-3 12L5 20L1 27M4 3L14 1L21 8M-5-7L-15-11"
    return shield() + (line(split, "#2a0d10", 2.4) + f'<g transform="translate(1 1)">{line(split, "#ffd9a0", .8, .7)}</g>' if cracked else "")


@picture("GB_Tiles/Shield_0002", TILES, CHIP, (0,), centred=True)
@picture("GB_Tiles/Shield_0003", TILES, CHIP, (1,), centred=True)
@picture("GB_Tiles/Shield_0004", TILES, CHIP, (2,), centred=True)
def shield_piece(kind):
    """Walnut, steel rim, gold leaf."""
    if kind == 0:
        board = "M-8.6-3L-3-5.4L8.4-4.4L6 .4L8.8 3.6L-4 5.4L-6.4 1.6Z"
        return shape(board, "#a8602f", "#34140e", 1) + line("M-5-1.4L6-2.4M-3 2.6L6 2", "#5c2a18", .9) + line("M-3-4.2L7-3.4", "#eab27a", .8)
    if kind == 1:
        arc = "M-8 4A15 15 0 0 1 8-3"
        return line(arc, STEEL[0], 6.4) + line(arc, "url(#steel)", 4) + bead(0, -2.6, 1.3)
    return leaf(-8, 3, 17, -20, .4)


@picture("GB_PickUpsHeart_0002", ASSETS, CHIP, (0,), centred=True)
@picture("GB_PickUpsHeart_0003", ASSETS, CHIP, (1,), centred=True)
@picture("GB_PickUpsHeart_0004", ASSETS, CHIP, (2,), centred=True)
def clasp_piece(kind):
    """The bands that held a heart, and their lock."""
    if kind == 2:
        return (line("M-3 1V-3A3.4 3.4 0 0 1 3.8-4.6", STEEL[0], 4) + line("M-3 1V-3A3.4 3.4 0 0 1 3.8-4.6", "url(#steel)", 2)
                + shape(rounded(-6, 0, 12, 8.4, 2.4), "url(#gold-face)", GOLD_INK, 1.1) + shape(circle(0, 4, 1.5), GOLD_INK))
    band = ("M-8.6-3.4Q0 .4 8.4-3.4L7.2 2L8.6 3.6Q0 6.4-7.6 3L-6.4 0Z", "M-3.4-8.6H3.6L2.6-2L4 2L1.4 8.4L-2.8 6.6Z")[kind]
    return shape(band, "url(#steel)", STEEL[0], 1.1) + bead(0, 1.4 if kind == 0 else -4.6, 1.3)


# ----------------------------------------------------------- moving frames ---
def spun(front, phase, back=None, edge=GOLD, radius=23, thickness=4.6):
    """A disc that turns about its upright axis; phase 0 to 1 is half a turn, after which it shows its other face."""
    a = math.pi * phase
    wide, deep = abs(math.cos(a)), math.sin(a) * thickness
    near = -1 if phase < .5 else 1                       # the rim shows on the side that turns towards the viewer
    rx = max(.6, radius * wide)
    s = "".join(f'<ellipse cx="{f(near * deep * (k - .5))}" rx="{f(rx + w)}" ry="{f(radius + w)}" fill="{c}"/>'
                for k, w, c in ((1, 1.4, GOLD_INK), (0, 1.4, GOLD_INK), (1, 0, edge[1]), (.7, 0, edge[2]), (.4, 0, edge[3])))
    face = (back or front) if phase >= .5 else front
    return s + f'<g transform="translate({f(-near * deep * .5)} 0) scale({f(max(.03, wide))} 1)">{face}</g>'


@clip("GB_PickUps/Coin", ASSETS, CELL, 16, centred=True)
def turning_coin(frame):
    """With a shadow round it, or it would be lost on gilded floor."""
    wide = 23 * abs(math.cos(math.pi * frame / 16))
    shadow = "".join(f'<ellipse rx="{f(wide + w)}" ry="{23 + w}" fill="#2a0d1c" opacity=".26"/>' for w in (3, 4.2, 5.4))
    return shadow + spun(coin_face(0, 0, 23), frame / 16)


@clip("GB_PickUps/Score", ASSETS, CELL, 16, centred=True)
def turning_medal(frame):
    return spun(f'<g transform="scale(.93)">{score()}</g>', frame / 16, radius=21.5)


@clip("GB_Tiles/Flip", TILES, CELL, 8, centred=True)
def turning_plate(frame):
    """Half a turn in eight frames; both faces of the plate look alike."""
    return spun(flip_tile(), frame / 8, edge=["", "#0a2a44", "#17586e", "#2f9a96"], radius=26.6, thickness=3.4)


@clip("GB_Tiles/Prison", TILES, CELL, 7, centred=True)
def prison_bars(frame):
    """The rim with the tips of the bars, which then slide down. It is added to what lies below, so it has no dark lines."""
    rim, share = rounded(-26.2, -26.2, 52.4, 52.4, 6), frame / 6
    s = line(rim, "#8a5a1c", 4.4) + line(rim, "#e0a83c", 2.4) + line("M-26 20V-20Q-26-26-20-26H20", "#fff0b8", 1.2)
    foot = -18 + 43 * share
    for x in (-19, -7.6, 7.6, 19):
        s += line(f"M{x}-25V{f(foot)}", "#56648e", 4) + line(f"M{x}-25V{f(foot)}", "#a8b6da", 2) + line(f"M{x - .7}-25V{f(foot)}", "#e8eeff", .8)
        s += shape(circle(x, foot, 2.6), "#e0a83c")
    return s
