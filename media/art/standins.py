#!/usr/bin/env python3
"""Finds every picture that stands in for those that nobody has drawn. The code names one with each family."""
import pathlib
import re
import sys

import album
import draw

HOUSE = pathlib.Path(__file__).resolve().parents[2]
FAMILY = r'\{\s*"([^"]*)",\s*"([^"]*)"(?:,\s*"[^"]*")?\s*\}'


def families():
    """What stands in for the pictures among a view's textures, and the file that says so."""
    for file in sorted(path for folder in ('game', 'gallery') for path in (HOUSE / folder).rglob('*')
                       if path.suffix in ('.h', '.cpp') and path.name != 'picture_name.h'):
        code = re.sub(r'(?m)^\s*//.*', '', file.read_text())
        for declared in re.findall(rf'\bPictureFamily\s*((?:\w*\s*{FAMILY}[,\s]*)+)', code):
            for _, otherwise in re.findall(FAMILY, declared[0]):
                yield file, otherwise


def addresses():
    """The same for the pictures that lie in files of their own, as FOLDER/NAME."""
    header, source = (HOUSE / 'game/resource' / name for name in ('resource_path.h', 'resource_path.cpp'))
    folders = dict(re.findall(r'<(\w+) url="image/(\w+)/\{0\}\.atf"', (HOUSE / 'media/config/gameConfig.xml').read_text()))
    table = re.search(r'static constexpr Pictures\b(.*?);', header.read_text(), re.S)[1]
    for key, otherwise in re.findall(FAMILY, table):
        yield header, f'{folders[key]}/{otherwise}'
    for keys, otherwise in re.findall(r'return getPicture\((.*?),\s*[\w()]+,\s*"(\w+)"\);', source.read_text(), re.S):
        for key in re.findall(r'"(\w+)"', keys):
            yield source, f'{folders[key]}/{otherwise}'


def main():
    draw.load()
    names = {name.removesuffix('_up') for _, name in album.PICTURES} | {name for _, name in album.PICTURES}
    files = {'/'.join(picture) for picture in album.PICTURES}
    lacking = [(file, name) for file, name in families() if name not in names]
    lacking += [(file, name) for file, name in addresses() if name not in files]
    for file, name in lacking:
        print(f'{file.relative_to(HOUSE)}: nobody has drawn the stand-in {name}')
    return 1 if lacking else 0


if __name__ == '__main__':
    sys.exit(main())
