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


def blend(voices, length):
    """Returns the sum of voices, each given as (start, samples). Between two edges, where some begin or end, the same
    ones sound. Summing their samples in one call is much faster than adding voice after voice."""
    voices = sorted([(0, array('f', bytes(4 * length)))] + voices, key=operator.itemgetter(0), reverse=True)
    edges = sorted({edge for start, samples in voices for edge in (start, start + len(samples))})
    mixed, sounding = array('f'), []
    for begin, end in itertools.pairwise(edges):
        while voices and voices[-1][0] == begin:
            sounding.append(voices.pop())
        sounding = [(start, samples) for start, samples in sounding if start + len(samples) > begin]
        mixed.extend(map(sum, zip(*[samples[begin - start:end - start] for start, samples in sounding])))
    return mixed


def hall(dry):
    """Adds the echo of a hall: delay lines, each of which also feeds the others, so that the echo soon becomes dense.
    It is dull, which is why half the samples are enough. The piece loops, so it begins with the echo of its end."""
    delays = (331, 373, 409, 461)  # samples
    step = delays[0]
    heard = array('f', map(operator.add, dry[::2], dry[1::2]))
    heard = array('f', itertools.accumulate(heard[-RATE:] + heard, lambda dull, new: dull + 0.6 * (0.05 * new - dull)))
    lines, echo = [[0.0] * delay for delay in delays], array('f')
    for start in range(0, len(heard), step):
        fed, ends = heard[start:start + step].tolist(), [line[:step] for line in lines]
        half = [(a + b + c + d) / 2 for a, b, c, d in zip(*ends)]
        lines = [line[step:] + [new + 0.8 * (a - b) for new, a, b in zip(fed, half, end)]
                 for line, end in zip(lines, ends)]
        echo.extend(half)
    echo = echo[RATE:RATE + len(dry) // 2]
    dry[::2] = array('f', (new + 2 * wet for new, wet in zip(dry[::2], echo)))
    dry[1::2] = array('f', (new + wet + after for new, wet, after in zip(dry[1::2], echo, echo[1:] + echo[:1])))
    return dry


def mix(voices, seconds=None):
    """Mixes the voices. If a length is given, notes that exceed it continue at the beginning, so that the piece can
    loop."""
    voices = [(int(at * RATE), sound() if callable(sound) else sound, level) for at, sound, level in voices]
    end = max(start + len(samples) for start, samples, _ in voices) + int(TAIL * RATE)
    notes = {(id(samples), level): samples for _, samples, level in voices}  # most notes sound many times
    for (note, level), samples in notes.items():
        notes[note, level] = array('f', (level * sample for sample in samples))
    mixed = blend([(start, notes[id(samples), level]) for start, samples, level in voices], end)
    if seconds:
        length = 2 * round(seconds * RATE / 2)
        mixed, rest = mixed[:length], mixed[length:]
        mixed[:len(rest)] = array('f', map(operator.add, mixed, rest))
        mixed = hall(mixed)
    loudest = max(1.0, max(mixed) / 0.9, -min(mixed) / 0.9)
    return array('h', (int(32767 / loudest * sample) for sample in mixed))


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
