"""Every picture of the game, declared right where it is drawn.

    @picture("GB_Tiles/Gold_0000", atlas="LMRX_GB_Tiles", size=(58, 58))
    def gold_tile():
        return "<rect .../>"            # SVG elements in a box of 58 x 58 stage pixels

    @clip("Gem_Blue/Rotate", atlas="LMRX_GB_Gemstones", size=(58, 58), frames=24)
    def blue_gem(frame):                # makes Gem_Blue/Rotate_0000 to Gem_Blue/Rotate_0023
        return ...

So the way from a name to its drawing is one search for the name. A function may carry several
declarations; what they hand over beyond the box comes as `args`.
"""
from typing import Callable, NamedTuple


class Picture(NamedTuple):
    name: str
    atlas: str
    width: float
    height: float
    draw: Callable[[], str]
    density: float  # texels for each stage pixel


PICTURES: dict[str, Picture] = {}


def picture(name, atlas, size, args=(), density=2):
    """Declares the function below it as the drawing of `name`."""
    def declare(draw):
        assert name not in PICTURES, f"{name} is drawn twice"
        PICTURES[name] = Picture(name, atlas, *size, lambda: draw(*args), density)
        return draw
    return declare


def clip(name, atlas, size, frames, args=(), density=2):
    """Declares `frames` pictures NAME_0000, NAME_0001 ...; the function gets the frame's index last."""
    def declare(draw):
        for frame in range(frames):
            picture(f"{name}_{frame:04d}", atlas, size, (*args, frame), density)(draw)
        return draw
    return declare
