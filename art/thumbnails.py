"""A small picture of every level's board, by day and by night, drawn from the level itself."""
import random
from importlib import util
from pathlib import Path

from catalog import picture
from jewel import GOLD, GOLD_INK, RAMP, f, rounded, shape

ROOT = Path(__file__).parent.parent
SIZE = 172                                          # window of the frame in which it is shown


def level_reader():
    spec = util.spec_from_file_location("levels", ROOT / "tools/levels/compile.py")
    module = util.module_from_spec(spec)
    spec.loader.exec_module(module)
    return module.read


# What lies on the floor and can be told apart at this size. On some of it no piece stands.
FLOORS = {"gold": GOLD[2], "platinum": "#b8c8ec", "shadow": "#140a22", "barrier": "#b04ad8", "stone": "#a39a92"}
BARE = {"gap", "shadow", "barrier"}


def board(rows, colours, night, seed):
    """Panes with stones on them, as large as they fit. Each cell is a list of what it holds, or None."""
    rnd, cell = random.Random(seed), min(22, SIZE / max(len(rows), len(rows[0])))
    x0, y0 = 100 - cell * len(rows[0]) / 2, 100 - cell * len(rows) / 2
    ground, stones = "", ""
    for row, cells in enumerate(rows):
        for col, things in enumerate(cells):
            if things is None:
                continue
            names = [thing.split()[0] for thing in things]
            x, y = x0 + cell * col, y0 + cell * row
            plain = (("#3f4f8c", "#35437e") if night else ("#6a5088", "#5c4478"))[(row + col) % 2]
            pane = next((FLOORS[name] for name in names if name in FLOORS), plain)
            ground += f'<rect x="{f(x + .5)}" y="{f(y + .5)}" width="{f(cell - 1)}" height="{f(cell - 1)}" rx="2.5" fill="{pane}"/>'
            if BARE & set(names):
                continue
            ramp = RAMP[rnd.choice(colours).lower()]
            r = cell * .33
            stones += (f'<circle cx="{f(x + cell / 2)}" cy="{f(y + cell / 2)}" r="{f(r)}" fill="{"#1b1933" if night else ramp[2]}" stroke="{ramp[0]}" stroke-width="1"/>'
                       f'<circle cx="{f(x + cell * (.5 if night else .43))}" cy="{f(y + cell * (.5 if night else .42))}" r="{f(r * (.5 if night else .36))}" fill="{ramp[3] if night else ramp[4]}"/>')
    box = rounded(x0 - 4, y0 - 4, cell * len(rows[0]) + 8, cell * len(rows) + 8, 5)
    return shape(box, "#0d1030" if night else "#1b0d28", GOLD_INK, 1) + f'<path d="{box}" fill="none" stroke="{GOLD[3]}" stroke-width="1.6"/>' + ground + stones


_read = level_reader()
for _file in sorted((ROOT / "data/levels").glob("[0-9]*.txt")):
    _level = int(_file.stem)
    _ten = (_level - 1) // 10 * 10
    for _time, _half in (("day", ""), ("night", "Night_")):
        _rules = _read(_file)[_time]
        _cells = [[_rules["letters"][letter] for letter in row] for row in _rules["board"]]
        picture(f"LevelThumb_{_level}", f"LMRX_UI_LevelThumbs_{_half}{_ten + 1}-{_ten + 10}", (200, 200), (_cells, _rules.get("pieces", list(RAMP)), _half, _level),
                key=f"LevelThumb_{_half}{_level}")(board)
