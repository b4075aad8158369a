#!/usr/bin/env python3
"""Writes every picture as SVG and lists them for the packer: draw.py OUT

OUT/packets.txt has a line for each picture: its packet, the pixels for each layout unit, its file, and whether its
transparent margin may be cut off: a frame that stretches keeps it. Bitmap fonts and animations have a description
beside that, OUT/PACKET.xml; in a font's the packer fills in the places of the characters. Packets below zh_TW/ stand
in for those of the same name in the edition for Taiwan.
"""
import importlib
import pathlib
import re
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


def inTraditional(drawings):
    """Returns the drawings with traditional characters, by file, that show others in simplified Chinese."""
    from texts import traditional
    han = re.compile('[\u4e00-\u9fff]+')
    words = sorted({word for drawing in drawings.values() for word in han.findall(drawing)})
    table = dict(zip(words, traditional('\n'.join(words)).split('\n'), strict=True))
    converted = {file: han.sub(lambda word: table[word[0]], drawing) for file, drawing in drawings.items()}
    return {file: drawing for file, drawing in converted.items() if drawing != drawings[file]}


def main():
    load()
    out = pathlib.Path(sys.argv[1])
    for name in FONTS:
        write(out / f'texture/font-{name}/font-{name}.xml', font(name, ''))
    for resource, description in album.ANIMATIONS.items():
        write(out / f'animation/{resource}.xml', description)
    for resource, description in album.SKELETONS.items():
        write(out / f'{resource}.xml', description)
    drawings, listing = {}, []
    for (resource, name), picture in album.PICTURES.items():
        file = f'{resource}/{name}.svg'
        drawings[file] = picture.svg()
        listing.append((*album.packet(resource, name), file, 'whole' if picture.grid else 'trim'))
    # Fonts have the characters of both, and the pictures that are read first know no language.
    others = inTraditional({file: drawings[file] for packet, _, file, _ in listing
                            if not packet.startswith(('texture/font-', 'image/boot/'))})
    changed = {packet for packet, _, file, _ in listing if file in others}
    listing += [(f'zh_TW/{packet}', scale, f'zh_TW/{file}' if file in others else file, margin)
                for packet, scale, file, margin in listing if packet in changed]
    for file, drawing in (drawings | {f'zh_TW/{file}': drawing for file, drawing in others.items()}).items():
        write(out / file, drawing)
    write(out / 'packets.txt', ''.join(sorted('{}\t{}\t{}\t{}\n'.format(*line) for line in listing)))


if __name__ == '__main__':
    main()
