#!/usr/bin/env python3
"""Writes the pictures of the game as SVG.

art/draw.py NAME > x.svg                  one picture
art/draw.py [NAME ...] --out FOLDER       all, or those whose names begin like that, with FOLDER/pictures.tsv
art/draw.py NAME ... --sheet > x.svg      a contact sheet of them at their real size, each on a tile's ground;
                                          what shows faintly lies outside the picture and will be cut off
"""
import argparse
import importlib
import multiprocessing
import os
import re
import sys
import xml.etree.ElementTree as xml
from pathlib import Path

from catalog import PAINT, PICTURES

XLINK = "http://www.w3.org/1999/xlink"
REFERENCE = re.compile(r'url\(#([^)]+)\)|href="#([^"]+)"')
xml.register_namespace("xlink", XLINK)


class Palette:
    """All shared definitions by id; hands a picture those that it uses."""

    def __init__(self):
        self.text, self.needs = {}, {}
        for defs in PAINT:
            for element in xml.fromstring(f'<defs xmlns:xlink="{XLINK}">{defs()}</defs>'):
                element.tail = None
                name, text = element.get("id"), xml.tostring(element, "unicode").replace(f' xmlns:xlink="{XLINK}"', "")
                assert self.text.get(name, text) == text, f"{name} is defined twice, in {defs.__module__} the second time"
                self.text[name] = text

    def of(self, body):
        """Definitions that the body refers to, directly or through others, in a fixed order."""
        found, open_ = set(), [body]
        while open_:
            for pair in REFERENCE.findall(open_.pop()):
                name = pair[0] or pair[1]
                if name not in found and name in self.text:
                    found.add(name)
                    open_.append(self.text[name])
        missing = {a or b for a, b in REFERENCE.findall(body)} - found - set(re.findall(r'\bid="([^"]+)"', body))
        assert not missing, f"nothing is called {', '.join(sorted(missing))}"
        return "".join(self.text[name] for name in sorted(found))


def document(width, height, body, palette, view=None):
    view = " ".join(f"{v:g}" for v in view or (0, 0, width, height))
    return (f'<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="{XLINK}" width="{width:g}" height="{height:g}" '
            f'viewBox="{view}"><defs>{palette.of(body)}</defs>{body}</svg>\n')


def svg(picture, palette):
    try:
        return document(picture.width, picture.height, picture.draw(), palette, picture.view)
    except Exception as error:
        raise RuntimeError(f"{picture.name} cannot be drawn") from error


def private(body, mark):
    """The same drawing with its own ids marked, so that several drawings can share a document."""
    for name in set(re.findall(r'\bid="([^"]+)"', body)):
        body = body.replace(f'id="{name}"', f'id="{mark}{name}"').replace(f"url(#{name})", f"url(#{mark}{name})")
    return body


def sheet(pictures, palette, width=1400):
    """The pictures in rows on plum glass, each with its name."""
    x = y = gap = 12
    row, body = 0, ""
    for i, p in enumerate(pictures):
        cell = max(p.width, 7 * len(p.name))
        if x > gap and x + cell > width:
            x, y, row = gap, y + row + 26, 0
        box = f'x="{x}" y="{y}" width="{p.width}" height="{p.height}" viewBox="{" ".join(map(str, p.view))}"'
        body += (f'<svg {box} overflow="visible"><g opacity=".3"><g id="picture-{i}">{private(p.draw(), f"p{i}-")}</g></g></svg><svg {box}><use xlink:href="#picture-{i}"/></svg>'
                 f'<text x="{x}" y="{y + p.height + 14}" font-family="Cabin" font-size="12" fill="#e9d9ff">{p.name}</text>')
        x, row = x + cell + gap, max(row, p.height)
    height = y + row + 26
    return document(width, height, f'<rect width="{width}" height="{height}" fill="#5a4478"/>' + body, palette)


def load():
    """Every module beside this one brings its pictures."""
    here = Path(__file__).parent
    sys.path.insert(0, str(here))
    for module in sorted(here.glob("*.py")):
        if module.stem != "draw":
            importlib.import_module(module.stem)


def write(key):
    """Worker: draws one picture into the folder, unless the same text is there already."""
    path, text = OUT / f"{key}.svg", svg(PICTURES[key], PALETTE)
    path.parent.mkdir(parents=True, exist_ok=True)
    if not path.exists() or path.read_text() != text:
        path.write_text(text)


def main():
    global OUT, PALETTE
    arguments = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    arguments.add_argument("names", nargs="*")
    arguments.add_argument("--out", type=Path)
    arguments.add_argument("--sheet", action="store_true")
    wanted = arguments.parse_args()
    load()
    PALETTE, OUT = Palette(), wanted.out
    chosen = [name for name in sorted(PICTURES) if not wanted.names or name.startswith(tuple(wanted.names))]
    if not chosen:
        sys.exit("no such picture")
    if wanted.sheet:
        print(sheet([PICTURES[name] for name in chosen], PALETTE))
    elif not OUT:
        print(svg(PICTURES[chosen[0]], PALETTE), end="")
    else:
        with multiprocessing.get_context("fork").Pool(os.cpu_count()) as workers:
            workers.map(write, chosen, chunksize=1)
        rows = (f"{p.name}\t{p.atlas}\t{key}.svg\t{p.width:g}\t{p.height:g}\t{p.density:g}\n" for key, p in ((key, PICTURES[key]) for key in sorted(chosen)))
        (OUT / "pictures.tsv").write_text("".join(rows))


if __name__ == "__main__":
    main()
