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
TREASURES = ["Amethyst", "GoldOre", "Jasper", "LapisLazuli", "Topaz"]
BOSS_ATLAS = "LMRX_Warlock"

# What a cell may hold, by the words of a level file: "type clip", then what a number behind the name says, and the
# largest one. All of them stand on a floor.
THINGS = {
    "ice": ("blocker TB_Ice", "f", 2), "chain": ("blocker TB_Chain", "f", 2), "snow": ("blocker TileSnowflake", "f", 3),
    "stone": ("blocker TB_Stone", "f", 4), "surge stone": ("blocker TB_SurgeStone",),
    "Starfire": ("special TileStarfire",), "Orion": ("special TileOrion",), "Darezido": ("special GemDarezido",),
    "Rainbow": ("special Gem_Rainbow",), "water bomb": ("special TileWaterBomb",), "bonus": ("special TilePlus5",),
    "coin": ("pickup PickUpGoldCoin",), "bag": ("pickup PickUpGold",), "heart": ("pickup PickUpExtraman", "f", 1),
    "clasped heart": ("pickup PickUpExtraman", "f", 2), "prize": ("pickup PickUpScore",),
    "time glass": ("pickup PickUpTimeBonus",), "amphora": ("pickup TileAOT",), "charge": ("pickup TilePoolCharge",),
    "rain sign": ("pickup TileAttackRain",), "wave sign": ("pickup TileAttackWave",),
    "stream sign": ("pickup TileAttackStream",), "storm sign": ("pickup TileAttackStorm",),
    "hammer": ("powerup PowerUpHammer",), "lightning": ("powerup PowerUpLightning",), "bomb": ("powerup PowerUpBomb",),
    "wand": ("powerup PowerUpWand",), "pool jar": ("powerup PowerUpPool",),
    "shadow": ("special TileShadow",), "barrier": ("special TileMagicBarrier",),
    "gap": ("special TileDud",), "lit": ("special TileDudNS",),
    **{f"treasure {name}": (f"collect Item{name}",) for name in TREASURES},
}
# Letters that every board knows. Others are explained below the board:  a = gold, ice 2
LETTERS = {".": None, "#": [], "g": ["gold"], "p": ["platinum"]}
# The pieces and the frame pictures of each time of day.
GLOBALS = "".join(f'<state id="{id}"><match value="{",".join(PIECE[time] + colour for colour in COLOURS)}"/>'
                  f'<frame value="GB_Bezel{time.title()}"/></state>\n' for id, time in ((1, "day"), (2, "night")))
FILES = [("lmrx_1-100", 1, 100), ("lmrx_101-200", 101, 175)]


class Fault(Exception):
    pass


def numbers(words, count=1):
    if len(words) != count or not all(word.isdigit() and int(word) > 0 for word in words):
        raise Fault(f"takes {count} whole number{'s' if count > 1 else ''} above 0")
    return [int(word) for word in words]


def pairs(words, known):
    """"Red 3 Blue 2" as a dictionary."""
    names, amounts = words[::2], words[1::2]
    if unknown := set(names) - set(known):
        raise Fault(f"unknown {unknown.pop()}; known are {', '.join(known)}")
    return dict(zip(names, numbers(amounts, len(names))))


def options(words, *known):
    """"every 3 most 12" as a list of numbers in the order of the known words; one that is missing is 0."""
    given = pairs(words, known)
    return [given.get(word, 0) for word in known]


# The goal of a level: attributes of its element. Each takes the words behind its name.
def forge(words):
    if not words:
        raise Fault("takes the key of a talisman, such as HAMMER")
    key = " ".join(words)
    return {"pmode": "assemble", "talisman": {"RING": "RING "}.get(key, key)}  # one key ends with a blank


def defuse(words):
    count, most = options(words[1:], "from", "most")
    return {"pmode": "diffuse", "diffusegoal": numbers(words[:1])[0], "diffusecount": count or 12, "diffusemax": most or 1}


def catch(words):
    every, = options(words[1:], "every")
    return {"pmode": "capture", "capturegoal": numbers(words[:1])[0], "captureturn": f"1:{every or 1}"}


GOALS = {
    "score": lambda words: {"pmode": "score", "goal": numbers(words)[0]},
    "melt": lambda words: {"pmode": "consume"},
    "gild": lambda words: {"pmode": "overlay"},
    "uncover": lambda words: {"pmode": "reveal"},
    "warlock": lambda words: {"pmode": "boss", "hp": numbers(words)[0]},
    "treasures": lambda words: {"pmode": "collect", "collect": pairs(words, TREASURES)},
    "vials": lambda words: {"pmode": "compose", "compose": pairs(words, COLOURS)},
    "tower": lambda words: {"pmode": "composeseries", "compose": pairs(words, COLOURS)},
    "forge": forge, "defuse": defuse, "catch": catch,
}


def refills(prefix):
    """"3 one-in 20 most 4": what refilled pieces may bring along."""
    def rule(words):
        value = int(words.pop(0)) if words and words[0].isdigit() else 0
        chance, most = options(words, "one-in", "most")
        return {f"{prefix}value": value, f"{prefix}active": int(chance > 0), f"{prefix}prob": chance,
                f"{prefix}capactive": int(most > 0), f"{prefix}cap": most}
    return rule


def shadows(words):
    every, most = options(words, "every", "most")
    return {"shadowtileactive": 1, "shadowtiletimevalue": every or 1, "shadowtilemaxcount": most or 20}


def wraiths(words):
    one_in, most, chains, steps = options(words, "one-in", "most", "chains-one-in", "steps")
    return {"wraith": f'<g clip="TileWraith" spawn="1" turn="1:{one_in or 1}" max="{most or 1}" '
                      f'action="1:{chains or 1}"><blk clip="TB_Chain" f="{steps or 1}"/></g>'}


RULES = {"bonus": refills("tbonus"), "surge-stones": refills("surge"), "shadows": shadows, "wraiths": wraiths}


def lines(path):
    data = path.read_bytes()
    try:
        return data.decode("utf-8-sig").splitlines()
    except UnicodeDecodeError as error:
        raise Fault(f"{path}:{data.count(10, 0, error.start) + 1}: the text isn't in UTF-8") from None


def explain(text):
    """What a letter stands for: the things in its cell."""
    things = [part.strip() for part in text.split(",")]
    for thing in things:
        thing_element(thing, 1, 1)
    return things


def read(path):
    """The level's two times of day, each a dictionary of rules, its board of letters and what they mean."""
    times, now, board = {}, None, None
    for line_number, line in enumerate(lines(path), 1):
        words = line.split()
        try:
            if board is not None and len(words) > 2 and words[1] == "=" and len(words[0]) == 1:
                now["letters"] = now["letters"] | {words[0]: explain(line.split("=", 1)[1])}
                continue
            if board is not None and words and all(len(word) == 1 for word in words):
                board.append(words)
                continue
            if not words or words[0].startswith("#"):
                continue
            key, rest = words[0], words[1:]
            if key in PIECE:
                # The night begins as a copy of the day and says what differs.
                now = times[key] = dict(times.get("day", {"letters": LETTERS, "rules": {}}))
                board = None
            elif now is None:
                raise Fault("a rule before the first 'day'")
            elif key in ("turns", "seconds"):
                now.pop("turns", None), now.pop("seconds", None)
                now[key], = numbers(rest)
            elif key in GOALS:
                now["goal"] = GOALS[key](rest)
            elif key in RULES:
                now["rules"] = now["rules"] | {key: {} if rest == ["none"] else RULES[key](rest)}
            elif key == "pieces":
                if unknown := set(rest) - set(COLOURS):
                    raise Fault(f"unknown colour {unknown.pop()}")
                now[key] = rest
            elif key == "once":
                if len(rest) != 2:
                    raise Fault("takes the name of an event and what it carries")
                now["once"] = now.get("once", []) + [rest]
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
        for needed in ("goal", "board"):
            if not rules.get(needed):
                raise Fault(f"{path}: the {name} has no {needed}")
        if "turns" not in rules and "seconds" not in rules:
            raise Fault(f"{path}: the {name} has neither turns nor seconds")
        rows = rules["board"]
        if len(rows) > 10 or len(rows[0]) > 10 or any(len(row) != len(rows[0]) for row in rows):
            raise Fault(f"{path}:{rules['line']}: a board has up to 10 rows of up to 10 cells, all of one length")
        if unknown := {cell for row in rows for cell in row} - rules["letters"].keys():
            raise Fault(f"{path}:{rules['line']}: nobody says what {unknown.pop()} is")
        if all(cell == "." for row in rows for cell in row):
            raise Fault(f"{path}:{rules['line']}: the board has no cell")
        if "compose" in rules["goal"] and "pieces" not in rules:
            raise Fault(f"{path}: the {name} asks for colours and has no pieces")
        if strange := set(rules["goal"].get("compose", {})) - set(rules.get("pieces", COLOURS)):
            raise Fault(f"{path}: the {name} asks for {strange.pop()}, which isn't among its pieces")
    # The game takes a board's size from the day.
    if len({(len(rules["board"]), len(rules["board"][0])) for rules in times.values()}) > 1:
        raise Fault(f"{path}: the boards of day and night have the same size")
    return times


def thing_element(thing, x, y, talisman="", target=None):
    """The XML of something in a cell. Gold and platinum belong to the floor."""
    name, *words = thing.split()
    place = f'x="{x}" y="{y}"'
    if thing in ("gold", "platinum"):
        return ""
    if name == "spring":  # its whirlpool, of the same number, says where it is
        return ""
    if name == "whirlpool":
        return f'<g type="special" clip="TileWhirlpool" {place} target="{target[0]},{target[1]}"/>' if target else ""
    if name in ("flip", "cage"):
        is_open = "open" in words
        start, interval = options([word for word in words if word != "open"], "after", "every")
        return (f'<g type="special" clip="{"TileFlip" if name == "flip" else "TilePrison"}" {place} '
                f'sd="{start}" interval="{interval or 1}" open="{int(is_open)}"/>')
    if name == "shield":
        rewards = [reward.strip() for reward in " ".join(words).split(" or ")]
        if unknown := [reward for reward in rewards if reward not in THINGS]:
            raise Fault(f"unknown reward {unknown[0]}")
        inside = "".join(f'<reward clip="{THINGS[reward][0].split()[1]}"/>' for reward in rewards)
        return f'<g type="special" clip="TileSOF" {place}>{inside}</g>'
    if name == "part":
        return f'<g type="multi" pf="{talisman}" f="{numbers(words)[0] + 1}" {place}/>'
    if name == "hidden":
        if len(words) != 2:
            raise Fault("hidden takes a size and a name, such as 2x3 Lantern")
        return f'<reveal name="DSKM_{words[0]}/{words[1]}_0000" gx="{x}" gy="{y}"/>'
    amount = words.pop() if words and words[-1].isdigit() else None
    kind, *number = THINGS.get(" ".join([name, *words]), (None,))
    if not kind or (amount and not (number and 1 <= int(amount) <= number[1])):
        raise Fault(f"unknown thing {thing}")
    kind, clip = kind.split()
    value = amount or (number[1] if kind == "pickup" and number else 1)
    attribute = f' {number[0]}="{value}"' if number else ""
    return f'<g type="{kind}" clip="{clip}" {place}{attribute}/>'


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
    # One that hangs in the middle below the tenth row would hide how many turns are left.
    stones = {(x, y) for x, y in stones if y < 11 or abs(x - (pieces[x, y] == 129) - width / 2) >= 1}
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


def contents(board, rules):
    """All that stands on the board, and the rules that are elements of their own."""
    letters, goal = rules["letters"], rules["goal"]
    cells = [(thing, x, y) for y, row in enumerate(board, 1) for x, cell in enumerate(row, 1) for thing in letters[cell] or []]
    springs = {thing.partition(" ")[2]: (x, y) for thing, x, y in cells if thing.startswith("spring")}
    for thing, x, y in cells:
        yield thing_element(thing, x, y, goal.get("talisman", ""), springs.get(thing.partition(" ")[2]))
    yield rules["rules"].get("wraiths", {}).get("wraith", "")
    boss = f'<boss hp="{goal["hp"]}" atlas_id="{BOSS_ATLAS}"/>' if "hp" in goal else ""
    events = "".join(f"<evt flag={quoteattr(flag)} data={quoteattr(data)}/>" for flag, data in rules.get("once", []))
    if boss or events:
        yield f"<cfg>{boss}<evts>{events}</evts></cfg>"


def element(tag, time, rules, inner=""):
    board = centred(rules["board"])
    goal = dict(rules["goal"])
    for key in ("talisman", "hp"):
        goal.pop(key, None)
    if "compose" in goal:
        goal["compose"] = ",".join(str(goal["compose"].get(colour, 0)) for colour in rules["pieces"])
    if "collect" in goal:
        goal["collect"] = ",".join(str(goal["collect"].get(name, 0)) for name in TREASURES)
    attributes = goal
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
    for rule in rules["rules"].values():
        attributes |= {name: value for name, value in rule.items() if name != "wraith"}
    things = {thing for row in board for cell in row for thing in rules["letters"][cell] or []}
    if "barrier" in things:
        attributes["magictileactive"] = 1
    if "shadow" in things:
        attributes = {"shadowtileactive": 1} | attributes
    tiles = []
    for idx, holds, clip in ((0, lambda cell: cell is not None, None),
                             (1, lambda cell: cell and {"gold", "platinum"} & set(cell), "TileBaseGold"),
                             (2, lambda cell: cell and "platinum" in cell, "TileBasePlatinum")):
        for x in range(len(board[0])):
            for y in range(len(board)):
                if holds(rules["letters"][board[y][x]]):
                    tiles.append(f'<g type="tile" idx="{idx}" clip="{clip or (x + y) % 2}" x="{x + 1}" y="{y + 1}"/>')
    frames = [f'<bz f="{f}" x="{x}" y="{y}"/>' for f, x, y in frame(board)]
    head = " ".join(f"{name}={quoteattr(str(value))}" for name, value in attributes.items())
    return (f"<{tag} {head}>\n<gl>{''.join(tiles)}</gl>\n{''.join(contents(board, rules))}\n"
            f"{''.join(frames)}\n{inner}</{tag}>\n")


def main(folder, out):
    levels = {int(path.stem): read(path) for path in folder.glob("[0-9]*.txt")}
    for number in range(1, len(levels) + 1):
        if number not in levels:
            raise Fault(f"{folder}: level {number} is missing, and every later one would move up")
        if number > FILES[-1][2]:
            raise Fault(f"{folder}/{number}.txt: the road on the map ends at level {FILES[-1][2]}")
        if number % 5 and {"assemble", "reveal"} & {rules["goal"]["pmode"] for rules in levels[number].values()}:
            raise Fault(f"{folder}/{number:03}.txt: only each fifth level has pictures of talismans and hidden things")
    out.mkdir(parents=True, exist_ok=True)
    for name, first, last in FILES:
        text = ""
        for number in range(first, last + 1):
            if times := levels.get(number):
                text += element("lvl", "day", times["day"], element("state", "night", times["night"]))
        (out / f"{name}.xml").write_text(f"<map>\n<globals>\n{GLOBALS}</globals>\n<levels>\n{text}</levels>\n</map>\n", encoding="utf-8")


if __name__ == "__main__":
    if len(sys.argv) != 3:
        sys.exit(__doc__.strip())
    try:
        main(Path(sys.argv[1]), Path(sys.argv[2]))
    except Fault as fault:
        sys.exit(f"{fault}")
