"""What a breaking gem or rune throws: splinters in its colour, cut like small stones."""
from catalog import clip
from gem_solid import CUTS, Cut, rounded, view
from gems import Tones
from jewel import RAMP, poly

# corners, then how far the splinter has turned
SPLINTERS = [
    ([(-3, -10), (5, -7), (9, 2), (2, 9.6), (-7, 5), (-8, -4)], 20),
    ([(1, -10.4), (6.4, -1), (2, 10), (-5.4, 5), (-5, -3)], -25),
    ([(-9, -6), (2, -8), (9.6, -2), (4, 7), (-6, 6)], 25),
    ([(-1, -9), (8, 4), (-1, 7.6), (-8, 4)], -15),
]
for _i, (_corners, _) in enumerate(SPLINTERS):
    _outline = rounded(_corners, 0, 1)
    CUTS[f"splinter {_i}"] = Cut(_outline, [-90 + 72 * i for i in range(5)], table=.42, belt=.74, calm=0, depth=6)


@clip("Gem_Blue/Broken", atlas="LMRX_GB_Gemstones", size=(24, 24), frames=4, args=("blue",), centred=True)
@clip("Gem_Green/Broken", atlas="LMRX_GB_Gemstones", size=(24, 24), frames=4, args=("green",), centred=True)
@clip("Gem_Purple/Broken", atlas="LMRX_GB_Gemstones", size=(24, 24), frames=4, args=("purple",), centred=True)
@clip("Gem_Red/Broken", atlas="LMRX_GB_Gemstones", size=(24, 24), frames=4, args=("red",), centred=True)
@clip("Gem_White/Broken", atlas="LMRX_GB_Gemstones", size=(24, 24), frames=4, args=("white",), centred=True)
@clip("Gem_Yellow/Broken", atlas="LMRX_GB_Gemstones", size=(24, 24), frames=4, args=("yellow",), centred=True)
@clip("Gem_Orange/Broken", atlas="LMRX_GB_Gemstones", size=(24, 24), frames=4, args=("orange",), centred=True)
def splinter(colour, frame):
    ramp, v, tones = RAMP[colour], view(f"splinter {frame}", SPLINTERS[frame][1]), Tones(colour)
    for part in v.facets:
        tones.add(part.points, .16 + .80 * part.light ** 1.3 + .25 * part.flash ** 20 + .2 * (part.grain - .5))
    body = poly(v.outline)
    return (f'<path d="{body}" fill="{ramp[0]}" stroke="{ramp[0]}" stroke-width="1.9" stroke-linejoin="round"/>' + tones.svg()
            + f'<path d="{poly(v.table)}" fill="{ramp[4]}" stroke="{ramp[5]}" stroke-width=".6" stroke-linejoin="round" opacity=".85"/>')
