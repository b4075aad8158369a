#!/usr/bin/env python3
"""Writes every picture as SVG and lists them for the packer.

OUT/packets.txt has a line for each picture: its packet, the pixels for each layout unit, its file, and whether its
transparent margin may be cut off: a frame that stretches keeps it. Bitmap fonts and animations have a description
beside that, OUT/PACKET.xml; in a font's the packer fills in the places of the characters.
"""
import argparse
import importlib
import pathlib

import album
from fonts import FONTS, font
from heroes import portrait
from standins import stand_in

for file in sorted(pathlib.Path(__file__).parent.glob('*.py')):  # each adds its pictures to the album
    if file.stem != 'draw':
        importlib.import_module(file.stem)


def add_wanted(lines):
    """Gives a stand-in to each wanted name that nobody has drawn, and returns those lines."""
    undrawn = []
    for line in filter(lambda line: line.strip() and line[0] != '#', lines):
        resource, name, kind, *size = line.split()
        drawn = {(resource, name), (resource, name + '_up')} & album.PICTURES.keys()
        if drawn:
            continue
        if kind == 'portrait' and name.isdigit():
            portrait(int(name))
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


def main():
    options = argparse.ArgumentParser(description=__doc__,
                                      formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument('out', type=pathlib.Path)
    options.add_argument(
        '--wanted', type=pathlib.Path, help='pictures that the client asks for, a line each: resource, '
        'name, kind (button, icon, portrait, background or frame) and perhaps width and height; those '
        'that nobody has drawn get a stand-in and are listed in OUT/undrawn.txt')
    options.add_argument('--texts', type=pathlib.Path, nargs='*', default=[],
                         help='files whose characters the bitmap fonts must have')
    options = options.parse_args()

    out = options.out
    undrawn = add_wanted(options.wanted.read_text().splitlines()) if options.wanted else []
    characters = ''.join({*''.join(file.read_text() for file in options.texts)} - {'\n', '\r', '\t'})
    for name in FONTS:
        write(out / f'texture/font-{name}/font-{name}.xml', font(name, characters))
    for resource, description in album.ANIMATIONS.items():
        write(out / f'animation/{resource}.xml', description)
    for resource, description in album.SKELETONS.items():
        write(out / f'{resource}.xml', description)
    listing = []
    for (resource, name), picture in album.PICTURES.items():
        file = f'{resource}/{name}.svg'
        write(out / file, picture.svg())
        listing.append('{}\t{}\t{}\t{}'.format(*album.packet(resource, name), file, 'whole' if picture.grid else 'trim'))
    write(out / 'packets.txt', '\n'.join(sorted(listing)) + '\n')
    write(out / 'undrawn.txt', ''.join(line + '\n' for line in undrawn))
    if undrawn:
        print(f'{len(undrawn)} pictures have no drawing yet: {out / "undrawn.txt"}')


if __name__ == '__main__':
    main()
