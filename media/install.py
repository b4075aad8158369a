#!/usr/bin/env python3
"""Copies the realm's files for players to the client's folder: install.py BUILD

A texture set consists of one file for each page of its atlas. This script adds these files to gameConfig.xml.
"""
import pathlib
import re
import shutil
import sys

import texts

here, build = pathlib.Path(__file__).parent, pathlib.Path(sys.argv[1])
for folder, place in ('config', 'media'), ('update', 'update'), ('pages', 'pages'):
    shutil.copytree(here / folder, build / place, dirs_exist_ok=True)
shutil.copy(here / 'application.xml', build)
texts.write(build / 'media')

for skeleton in (build / 'drawings/spine').glob('*.xml'):
    (build / 'pictures/spine').mkdir(parents=True, exist_ok=True)
    shutil.copy(skeleton, build / 'pictures/spine')

record = build / 'pictures/packets.txt'
pages = {}
for line in record.read_text().splitlines() if record.exists() else ():
    packet, _, count = line.split()
    kind, name = packet.split('/')[:2]
    if kind == 'texture' and not name.startswith('font-'):
        pages[name] = ','.join(f'{packet}{page or ""}.atf' for page in range(int(count)))

config = (here / 'config/gameConfig.xml').read_text()
for name, files in pages.items():
    # An entry that already exists in gameConfig.xml is updated.
    config, known = re.subn(f'<{name} url="(?!media/)[^"]*"', f'<{name} url="{files}"', config)
    if not known:
        config = config.replace('  </atfPath>', f'    <{name} url="{files}" version="1"/>\n  </atfPath>')
(build / 'media/gameConfig.xml').write_text(config)
