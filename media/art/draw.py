#!/usr/bin/env python3
"""Writes every picture as SVG and lists them for the packer: draw.py OUT

OUT/packets.txt has a line for each picture: its packet, the pixels for each layout unit, its file, and whether its
transparent margin may be cut off: a frame that stretches keeps it. Bitmap fonts and animations have a description
beside that, OUT/PACKET.xml; in a font's the packer fills in the places of the characters.
"""
import importlib
import pathlib
import sys

import album
from fonts import FONTS, font

HERE = pathlib.Path(__file__).resolve().parent


def load():
    """Imports all modules, which add their pictures to the album. The module of a feature is named
    features.AREA.FEATURE.FILE."""
    sys.path.append(str(HERE.parent))
    for file in sorted(HERE.glob('*.py')):
        if file.stem != 'draw':
            importlib.import_module(file.stem)
    for file in sorted(HERE.parent.glob('features/**/*.py')):
        importlib.import_module('.'.join(file.relative_to(HERE.parent).with_suffix('').parts))


def write(path, content):
    """Writes the file only if its content changes, so that dependent files are not built again."""
    if not path.exists() or path.read_text() != content:
        path.parent.mkdir(parents=True, exist_ok=True)
        path.write_text(content)


def main():
    load()
    out = pathlib.Path(sys.argv[1])
    for name in FONTS:
        write(out / f'texture/font-{name}/font-{name}.xml', font(name, ''))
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


if __name__ == '__main__':
    main()
