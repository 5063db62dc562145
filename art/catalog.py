"""Every picture of the game, declared right where it is drawn.

    @picture("GB_Tiles/Gold_0000", atlas="LMRX_GB_Tiles", size=(58, 58))
    def gold_tile():
        return "<rect .../>"            # SVG elements in a box of 58 x 58 stage pixels

    @clip("Gem_Blue/Rotate", atlas="LMRX_GB_Gemstones", size=(58, 58), frames=24, centred=True)
    def blue_gem(frame):                # makes Gem_Blue/Rotate_0000 to Gem_Blue/Rotate_0023
        return ...                      # centred: drawn around (0, 0) instead of from the upper left corner

So the way from a name to its drawing is one search for the name. A function may carry several
declarations; what they hand over beyond the box comes as `args`.

    @paint
    def velvet_defs():                  # gradients, filters, symbols: what every picture may refer to by id
        return linear("velvet", ...)
"""
from typing import Callable, NamedTuple


class Picture(NamedTuple):
    name: str
    atlas: str
    width: float
    height: float
    draw: Callable[[], str]
    density: float  # texels for each stage pixel
    centred: bool   # (0, 0) is the middle of the box
    scale: float    # stage pixels for each unit of the drawing

    @property
    def view(self):
        """The part of the drawing that the box shows: x, y, width, height."""
        w, h = self.width / self.scale, self.height / self.scale
        return (-w / 2, -h / 2, w, h) if self.centred else (0, 0, w, h)


PICTURES: dict[str, Picture] = {}      # by key, which is the name nearly always
PAINT: list[Callable[[], str]] = []


def picture(name, atlas, size, args=(), density=2, centred=False, scale=1, key=None):
    """Declares the function below it as the drawing of `name`; `key` tells it from one of that name in another atlas."""
    def declare(draw):
        assert (key or name) not in PICTURES, f"{key or name} is drawn twice"
        PICTURES[key or name] = Picture(name, atlas, *size, lambda: draw(*args), density, centred, scale)
        return draw
    return declare


def clip(name, atlas, size, frames, args=(), density=2, centred=False, scale=1):
    """Declares `frames` pictures NAME_0000, NAME_0001 ... (NAME/0000 if it ends in "/"); the function gets the frame's index last."""
    joint = "" if name.endswith("/") else "_"

    def declare(draw):
        for frame in range(frames):
            picture(f"{name}{joint}{frame:04d}", atlas, size, (*args, frame), density, centred, scale)(draw)
        return draw
    return declare


def paint(defs):
    """Declares a function that returns SVG definitions. A picture gets those it refers to; an id means one thing everywhere."""
    PAINT.append(defs)
    return defs


def shown(name, x, y, size=1):
    """Another picture with its middle at (x, y), for use inside a drawing."""
    other = PICTURES[name]
    left, top, w, h = other.view
    k = other.scale * size
    return f'<g transform="translate({x - (left + w / 2) * k:.2f} {y - (top + h / 2) * k:.2f}) scale({k:.3f})">{other.draw()}</g>'
