#!/usr/bin/env python3
"""Turns the levels of data/levels into the two level map files of the game.

    compile.py LEVELS-FOLDER OUT-FOLDER

A fault in a level stops it with the file and the line.
"""
import sys
from pathlib import Path
from xml.sax.saxutils import quoteattr

COLOURS = ["Blue", "Green", "Purple", "Red", "White", "Yellow", "Orange"]
PIECE = {"day": "Gem_", "night": "RSTN_"}
CELLS = {".": [], "#": ["cell"], "g": ["cell", "gold"], "p": ["cell", "gold", "platinum"]}
# The pieces and the frame pictures of each time of day.
GLOBALS = "".join(f'<state id="{id}"><match value="{",".join(PIECE[time] + colour for colour in COLOURS)}"/>'
                  f'<frame value="GB_Bezel{time.title()}"/></state>\n' for id, time in ((1, "day"), (2, "night")))
FILES = [("lmrx_1-100", 1, 100), ("lmrx_101-200", 101, 175)]


class Fault(Exception):
    pass


def numbers(words, count=1):
    if len(words) != count or not all(word.isdigit() and int(word) > 0 for word in words):
        raise Fault(f"takes {count} whole number above 0")
    return [int(word) for word in words]


def lines(path):
    data = path.read_bytes()
    try:
        return data.decode("utf-8-sig").splitlines()
    except UnicodeDecodeError as error:
        raise Fault(f"{path}:{data.count(10, 0, error.start) + 1}: the text isn't in UTF-8") from None


def read(path):
    """The level's two times of day, each a dictionary of rules and a board of letters."""
    times, now, board = {}, None, None
    for line_number, line in enumerate(lines(path), 1):
        words = line.split()
        try:
            if board is not None and words and all(len(word) == 1 for word in words):
                if unknown := set(words) - CELLS.keys():
                    raise Fault(f"unknown cell {unknown.pop()}")
                board.append(words)
                continue
            if not words or words[0].startswith("#"):
                continue
            key, rest = words[0], words[1:]
            if key in PIECE:
                # The night begins as a copy of the day and says what differs.
                now = times[key] = dict(times.get("day", {}))
                board = None
            elif now is None:
                raise Fault("a rule before the first 'day'")
            elif key in ("turns", "seconds"):
                now.pop("turns", None), now.pop("seconds", None)
                now[key], = numbers(rest)
            elif key == "score":
                now[key], = numbers(rest)
            elif key == "pieces":
                if unknown := set(rest) - set(COLOURS):
                    raise Fault(f"unknown colour {unknown.pop()}")
                now[key] = rest
            elif key == "board":
                board = now["board"] = []
                now["line"] = line_number
            else:
                raise Fault(f"unknown word {key}")
        except Fault as fault:
            raise Fault(f"{path}:{line_number}: {fault}") from None
    for name in PIECE:
        if name not in times:
            raise Fault(f"{path}: there is no {name}")
        rules = times[name]
        for needed in ("score", "board"):
            if not rules.get(needed):
                raise Fault(f"{path}: the {name} has no {needed}")
        if "turns" not in rules and "seconds" not in rules:
            raise Fault(f"{path}: the {name} has neither turns nor seconds")
        rows = rules["board"]
        if len(rows) > 10 or len(rows[0]) > 10 or any(len(row) != len(rows[0]) for row in rows):
            raise Fault(f"{path}:{rules['line']}: a board has up to 10 rows of up to 10 cells, all of one length")
        if all(cell == "." for row in rows for cell in row):
            raise Fault(f"{path}:{rules['line']}: the board has no cell")
    # The game takes a board's size from the day.
    if len({(len(rules["board"]), len(rules["board"][0])) for rules in times.values()}) > 1:
        raise Fault(f"{path}: the boards of day and night have the same size")
    return times


def frame(board):
    """The frame pieces (number, x, y) around a board; x and y count from 1, so 0 is left of it or above.

    art/frame.py draws them and explains their numbers.
    """
    width, height = len(board[0]), len(board)

    def floor(x, y):
        return 1 <= y <= height and 1 <= x <= width and board[y - 1][x - 1] != "."

    north, east, south, west = sides = ((0, -1, 1), (1, 0, 2), (0, 1, 4), (-1, 0, 8))
    corners = ((1, -1, 16, north, east), (1, 1, 32, south, east), (-1, 1, 64, south, west), (-1, -1, 128, north, west))
    pieces = {}
    for y in range(height + 2):
        for x in range(width + 2):
            if floor(x, y):
                continue
            mask = sum(bit for dx, dy, bit in sides if floor(x + dx, y + dy))
            mask += sum(bit for dx, dy, bit, *beside in corners
                        if floor(x + dx, y + dy) and not any(mask & side[2] for side in beside))
            if mask:
                pieces[x, y] = 1 + mask

    # Ornaments: stones on the four outermost corners, scrollwork on the edges that run into them, the crest on top.
    stones = {min((place for place, number in pieces.items() if number - 1 == floor_at), key=lambda place: (place[1] * up, place[0] * left))
              for floor_at, up, left in ((32, 1, 1), (64, 1, -1), (16, -1, 1), (128, -1, -1))}
    crest = crest_of(pieces)
    for (x, y), number in pieces.items():
        if (x, y) in stones:
            number += 256
        elif (x, y) in crest:
            number += 1024 if (x, y) == crest[0] else 1280
        elif number - 1 in (1, 2, 4, 8):
            along = (1, 0) if number - 1 in (1, 4) else (0, 1)
            number += 256 * ((x - along[0], y - along[1]) in stones) + 512 * ((x + along[0], y + along[1]) in stones)
        yield number, x, y


def crest_of(pieces):
    """The two cells in the middle of the highest upper edge that is long enough to carry the crest."""
    for row in range(11):
        edge = [x for x in range(12) if pieces.get((x, row)) == 5]
        if len(edge) >= 4 and edge[-1] - edge[0] == len(edge) - 1:
            middle = edge[0] + len(edge) // 2
            return [(middle - 1, row), (middle, row)]
    return []


def centred(board):
    """Low boards stand in the middle of the ten rows: the floor grows from there."""
    return [["."] * len(board[0])] * ((10 - len(board)) // 2) + board


def element(tag, time, rules, inner=""):
    board = centred(rules["board"])
    attributes = {"pmode": "score", "goal": rules["score"]}
    if tag == "lvl":
        attributes |= {"cols": len(board[0]) + 2, "rows": len(board)}
    else:
        attributes["id"] = 2
    if "turns" in rules:
        attributes |= {"lmode": "turn", "turns": rules["turns"]}
    else:
        attributes |= {"lmode": "time", "sec": rules["seconds"]}
    if "pieces" in rules:
        attributes["pcs"] = ",".join(PIECE[time] + colour for colour in rules["pieces"])
    tiles = []
    for idx, layer, clip in ((0, "cell", None), (1, "gold", "TileBaseGold"), (2, "platinum", "TileBasePlatinum")):
        for x in range(len(board[0])):
            for y in range(len(board)):
                if layer in CELLS[board[y][x]]:
                    tiles.append(f'<g type="tile" idx="{idx}" clip="{clip or (x + y) % 2}" x="{x + 1}" y="{y + 1}"/>')
    frames = [f'<bz f="{f}" x="{x}" y="{y}"/>' for f, x, y in frame(board)]
    head = " ".join(f"{name}={quoteattr(str(value))}" for name, value in attributes.items())
    return f"<{tag} {head}>\n<gl>{''.join(tiles)}</gl>\n{''.join(frames)}\n{inner}</{tag}>\n"


def main(folder, out):
    levels = {int(path.stem): read(path) for path in folder.glob("[0-9]*.txt")}
    for number in range(1, len(levels) + 1):
        if number not in levels:
            raise Fault(f"{folder}: level {number} is missing, and every later one would move up")
    out.mkdir(parents=True, exist_ok=True)
    for name, first, last in FILES:
        text = ""
        for number in range(first, last + 1):
            if times := levels.get(number):
                text += element("lvl", "day", times["day"], element("state", "night", times["night"]))
        (out / f"{name}.xml").write_text(f"<map>\n<globals>\n{GLOBALS}</globals>\n<levels>\n{text}</levels>\n</map>\n", encoding="utf-8")


if __name__ == "__main__":
    try:
        main(Path(sys.argv[1]), Path(sys.argv[2]))
    except Fault as fault:
        sys.exit(f"{fault}")
