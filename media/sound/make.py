#!/usr/bin/env python3
"""Generates the realm's music and sound effects: make.py FOLDER CACHE"""
import hashlib
import itertools
import multiprocessing
import operator
import pathlib
import shutil
import sys
import tempfile
import wave
from array import array

import scores
from instruments import RATE

TAIL = 0.05  # seconds of silence after sounds that are played once


def add(mixed, samples, start, level):
    end = start + len(samples)
    mixed[start:end] = array('f', [old + level * new for old, new in zip(mixed[start:end], samples)])


def hall(dry):
    """Adds the echo of a hall: delay lines, each of which also feeds the others, so that the echo soon becomes dense.
    It is dull, which is why half the samples are enough. The piece loops, so it begins with the echo of its end."""
    delays = (331, 373, 409, 461)  # samples
    heard = array('f', map(operator.add, dry[::2], dry[1::2]))
    heard = array('f', itertools.accumulate(heard[-RATE:] + heard, lambda dull, new: dull + 0.6 * (0.05 * new - dull)))
    lines, echo = [array('f', bytes(4 * delay)) for delay in delays], array('f')
    for start in range(0, len(heard), delays[0]):
        fed = heard[start:start + delays[0]].tolist()
        ends = [line[start:start + delays[0]].tolist() for line in lines]
        half = [(a + b + c + d) / 2 for a, b, c, d in zip(*ends)]
        for line, end in zip(lines, ends):
            line.extend([new + 0.8 * (a - b) for new, a, b in zip(fed, half, end)])
        echo.extend(half)
    echo, wet = echo[RATE:RATE + len(dry) // 2], array('f', bytes(4 * len(dry)))
    wet[::2] = array('f', map(operator.add, echo, echo))
    wet[1::2] = array('f', map(operator.add, echo, echo[1:] + echo[:1]))
    return array('f', map(operator.add, dry, wet))


def mix(voices, seconds=None):
    """Mixes the voices. If a length is given, notes that exceed it continue at the beginning, so that the piece can
    loop."""
    voices = [(int(at * RATE), sound() if callable(sound) else sound, level) for at, sound, level in voices]
    end = max(start + len(samples) for start, samples, _ in voices) + int(TAIL * RATE)
    mixed = array('f', bytes(4 * end))
    for start, samples, level in voices:
        add(mixed, samples, start, level)
    if seconds:
        length = 2 * round(seconds * RATE / 2)
        mixed, rest = mixed[:length], mixed[length:]
        add(mixed, rest, 0, 1)
        mixed = hall(mixed)
    loudest = max(1.0, max(mixed) / 0.9, -min(mixed) / 0.9)
    return array('h', map(int, map((32767 / loudest).__mul__, mixed)))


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
    pathlib.Path(sys.argv[1]).chmod(0o755)  # mkdtemp makes folders for their owner alone, but this is for players


if __name__ == '__main__':
    main()
