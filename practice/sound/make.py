#!/usr/bin/env python3
"""Makes the realm's music and sound effects: make.py FOLDER"""
import multiprocessing
import pathlib
import sys
import wave
from array import array

import scores
from instruments import RATE

TAIL = 0.05  # of silence behind what plays once


def mix(voices, seconds=None):
    """With a length the end of a note sounds on at the beginning, so that the piece can go round."""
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


def main():
    folder = pathlib.Path(sys.argv[1])
    folder.mkdir(parents=True, exist_ok=True)
    jobs = [(name, voices, seconds) for name, (seconds, voices) in scores.MUSIC.items()]
    jobs += [(name, voices, None) for name, (_, voices) in scores.THEMES.items()]
    jobs += [(name, voices, None) for name, voices in scores.SOUNDS.items()]
    with multiprocessing.Pool() as pool:
        pool.map(make, [(folder / (name + '.wav'), voices, seconds) for name, voices, seconds in jobs], 1)


if __name__ == '__main__':
    main()
