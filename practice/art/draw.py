#!/usr/bin/env python3
"""Writes every picture as SVG and lists them for the packer: draw.py OUT [WANTED]

OUT/packets.txt has a line for each picture: its packet, the pixels for each layout unit, and its file. WANTED names
the pictures that the client asks for, a line each: resource, name, kind (button, icon, portrait, background or frame)
and, if it matters, width and height. Those that nobody has drawn get a stand-in and are listed in OUT/undrawn.txt.
"""
import pathlib
import sys

import album
import bars, boot, buttons, city, currencies, entrance, frames, heroes, hud, items, marks, scenes  # noqa: each adds its pictures
from standins import stand_in


def add_wanted(lines):
    undrawn = []
    for line in lines:
        resource, name, kind, *size = line.split()
        drawn = {(resource, name), (resource, name + '_up')} & album.PICTURES.keys()
        if drawn:
            continue
        if kind == 'portrait' and name.isdigit():
            heroes.portrait(int(name))
            if (resource, name) in album.PICTURES:
                continue
        undrawn.append(line)
        for part, width, height, body in stand_in(kind, name, *map(int, size)):
            album.picture(resource, part, width, height, body)
    return undrawn


def write(path, content):
    """Leaves a file that would not change as it is, so that nothing behind it is made again."""
    if not path.exists() or path.read_text() != content:
        path.parent.mkdir(parents=True, exist_ok=True)
        path.write_text(content)


def main(out, wanted=None):
    out = pathlib.Path(out)
    lines = [line for line in pathlib.Path(wanted).read_text().splitlines() if line.strip() and line[0] != '#'] if wanted else []
    undrawn = add_wanted(lines)
    listing = []
    for (resource, name), picture in album.PICTURES.items():
        file = f'{resource}/{name}.svg'
        write(out / file, picture.svg())
        listing.append('{}\t{}\t{}'.format(*album.packet(resource, name), file))
    write(out / 'packets.txt', '\n'.join(sorted(listing)) + '\n')
    write(out / 'undrawn.txt', ''.join(line + '\n' for line in undrawn))
    if undrawn:
        print(f'{len(undrawn)} pictures have no drawing yet: {out / "undrawn.txt"}')


if __name__ == '__main__':
    main(*sys.argv[1:])
