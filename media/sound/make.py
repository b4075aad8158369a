#!/usr/bin/env python3
"""Generates the realm's music and sound effects: make.py FOLDER CACHE"""
import hashlib
import multiprocessing
import pathlib
import shutil
import sys
import tempfile
import wave
from array import array

import scores
from instruments import RATE

TAIL = 0.05  # seconds of silence after sounds that are played once


def mix(voices, seconds=None):
    """Mixes the voices. If a length is given, notes that exceed it continue at the beginning, so that the piece can
    loop."""
    voices = [(at, sound() if callable(sound) else sound, level) for at, sound, level in voices]
    ends = [int(at * RATE) + len(samples) for at, samples, _ in voices]
    length = round(seconds * RATE) if seconds else max(ends) + int(TAIL * RATE)
    mixed = [0.0] * length
    for at, samples, level in voices:
        start = int(at * RATE)
        for i, sample in enumerate(samples, start):
            mixed[i % length] += level * sample
    loudest = max(1.0, max(map(abs, mixed)) / 0.9)
    return array('h', (int(32767 * sample / loudest) for sample in mixed))


def make(job):
    path, voices, seconds = job
    with wave.open(str(path), 'wb') as file:
        file.setparams((1, 2, RATE, 0, 'NONE', ''))
        file.writeframes(mix(voices, seconds).tobytes())


def make_all(folder):
    jobs = [(name, voices, seconds) for name, (seconds, voices) in scores.MUSIC.items()]
    jobs += [(name, voices, None) for name, (_, voices) in scores.THEMES.items()]
    jobs += [(name, voices, None) for name, voices in scores.SOUNDS.items()]
    with multiprocessing.Pool() as pool:
        pool.map(make, [(folder / (name + '.wav'), voices, seconds) for name, voices, seconds in jobs], 1)


def main():
    sources = b''.join(file.read_bytes() for file in sorted(pathlib.Path(__file__).parent.glob('*.py')))
    made = pathlib.Path(sys.argv[2], hashlib.sha256(sources).hexdigest()[:16])
    if not made.exists():
        made.parent.mkdir(parents=True, exist_ok=True)
        draft = pathlib.Path(tempfile.mkdtemp(dir=made.parent))
        make_all(draft)
        try:
            draft.rename(made)
        except OSError:  # a parallel build has already created the folder
            shutil.rmtree(draft)
    shutil.copytree(made, sys.argv[1], dirs_exist_ok=True)


if __name__ == '__main__':
    main()
