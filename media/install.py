#!/usr/bin/env python3
"""Copies the realm's files for players to the client's folder: install.py BUILD

A texture set consists of one file for each page of its atlas. This script adds these files to gameConfig.xml.
"""
import os
import pathlib
import re
import shutil
import sys

import texts


def overlay(place, common, own):
    """Makes a folder with links to all files of the folder `common`, except for those that `own` has, too."""
    place.mkdir(parents=True)
    for file in common.iterdir():
        other = own / file.name
        if other.is_dir():
            overlay(place / file.name, file, other)
        elif file != own:
            (place / file.name).symlink_to(os.path.relpath(other if other.exists() else file, place))


here, build = pathlib.Path(__file__).parent, pathlib.Path(sys.argv[1])
shutil.copytree(here / 'config', build / 'media', dirs_exist_ok=True)
for folder in 'update', 'pages':
    shutil.rmtree(build / folder, ignore_errors=True)  # files that are no longer offered
    shutil.copytree(here / folder, build / folder)
shutil.copy(here / 'application.xml', build)
texts.write(build / 'media')

for skeleton in (build / 'drawings/spine').glob('*.xml'):
    (build / 'pictures/spine').mkdir(parents=True, exist_ok=True)
    shutil.copy(skeleton, build / 'pictures/spine')

# Taiwan's edition has other characters in some pictures.
taiwan = build / 'media/zh_TW/atf-h'
taiwan.unlink() if taiwan.is_symlink() else shutil.rmtree(taiwan, ignore_errors=True)
overlay(taiwan / 'pc', build / 'pictures', build / 'pictures/zh_TW')
for platform in 'andriod', 'andriod2', 'ios':
    (taiwan / platform).symlink_to('pc')

record = build / 'pictures/packets.txt'
counts = {packet: int(count) for packet, _, count in map(str.split, record.read_text().splitlines())}
pages = {}
for packet, count in counts.items():
    kind, name = packet.split('/')[:2]
    if kind == 'texture' and not name.startswith('font-'):
        pages[name] = ','.join(f'{packet}{page or ""}.atf' for page in range(count))
        if counts.get(f'zh_TW/{packet}', count) != count:
            sys.exit(f'{packet} has another number of pages for Taiwan')

config = (here / 'config/gameConfig.xml').read_text()
for name, files in pages.items():
    # An entry that already exists in gameConfig.xml is updated.
    config, known = re.subn(f'<{name} url="(?!media/)[^"]*"', f'<{name} url="{files}"', config)
    if not known:
        config = config.replace('  </atfPath>', f'    <{name} url="{files}" version="1"/>\n  </atfPath>')
(build / 'media/gameConfig.xml').write_text(config)
