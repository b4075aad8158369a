"""Musical instruments. Each function returns the samples of one note, from -1 to 1. Notes begin and end with
silence."""
import cmath
import functools
import math
import random
from array import array

RATE = 22050


def shaped(samples, attack=0.003, release=0.03):
    """Fades the beginning and the end, which prevents clicks."""
    up, down = max(1, int(attack * RATE)), min(len(samples), max(1, int(release * RATE)))
    for i in range(min(up, len(samples))):
        samples[i] *= i / up
    for i in range(down):
        samples[-1 - i] *= i / down
    return samples


def ring(partials, seconds):
    """Adds decaying partial tones, each given as (frequency ratio, level, decay time in seconds)."""
    samples = array('f', bytes(4 * int(seconds * RATE)))
    for pitch, level, life in partials:
        if pitch > RATE / 2:
            continue
        turn, wave = cmath.exp(complex(-6.9 / life, 2 * math.pi * pitch) / RATE), complex(level, 0)
        for i in range(min(len(samples), int(life * RATE))):
            wave *= turn
            samples[i] += wave.imag
    return shaped(samples)


@functools.cache
def zither(pitch, seconds=2):
    """A plucked string. The seventh partial is missing, because the string is plucked at a seventh of its length. The
    nail adds two short high tones."""
    tones = [(pitch * n * (1 + 0.00006 * n * n), 0.9 * math.sin(math.pi * n / 7) / n, seconds / (1 + 0.25 * (n - 1)))
             for n in range(1, 21)]
    return ring(tones + [(2900, 0.12, 0.03), (4300, 0.08, 0.02)], seconds)


VIBRATO = 0.0087  # 15 hundredths of a semitone each way, as a share of the pitch


@functools.cache
def flute(pitch, seconds):
    samples = array('f')
    breath, air = random.Random(7).random, 0.0
    for i in range(int(seconds * RATE)):
        time = i / RATE
        swell = min(1, time) * math.sin(2 * math.pi * 5 * time)
        phase = pitch * (2 * math.pi * time + VIBRATO / 5 * swell)
        air += 0.2 * (2 * breath() - 1 - air)
        # Partials of 0.58, 0.22, 0.12, 0.06 and 0.04, as a product: five sines would take twice as long.
        turn = math.cos(phase)
        tone = math.sin(phase) * (0.5 + turn * (0.2 + turn * turn * (0.48 + 0.64 * turn)))
        samples.append((1 + 0.12 * swell) * tone + (0.06 + 0.5 * math.exp(-time * 40)) * air)
    return shaped(samples, 0.03, 0.08)


@functools.cache
def bell(pitch, seconds=1.6, partials=((1, 1), (2.76, 0.5), (5.4, 0.25), (8.93, 0.12))):
    """A metal instrument: the partials are not harmonic, and high ones decay faster."""
    total = sum(level for _, level in partials)
    return ring([(pitch * ratio, level / total, 2 * seconds / (1 + ratio)) for ratio, level in partials], seconds)


def gong(pitch=82, seconds=3.0):
    return bell(pitch, seconds, ((1, 1), (1.48, 0.7), (2.04, 0.5), (2.79, 0.4), (3.93, 0.3), (5.1, 0.2)))


@functools.cache
def drum(pitch=90, seconds=0.5):
    """A drum: its frequency falls while it decays. The stick and, while it is loud, its overtones are what a small
    loudspeaker plays of it."""
    samples, phase, stick, skin = array('f'), 0.0, random.Random(5), 0.0
    for i in range(int(seconds * RATE)):
        time = i / RATE
        phase += 2 * math.pi * pitch * (1 + 1.2 * math.exp(-time * 30)) / RATE
        skin += 0.25 * (stick.uniform(-1, 1) - skin)
        body = math.tanh(2.5 * math.sin(phase) * math.exp(-time * 7 / seconds))
        samples.append(0.5 * body + skin * math.exp(-time * 45))
    return shaped(samples, 0.001)


@functools.cache
def wood(pitch=900, seconds=0.06):
    return bell(pitch, seconds, ((1, 1), (2.4, 0.4)))


@functools.cache
def wind(low, high, seconds=0.5, seed=1):
    """Noise filtered from low to high frequencies, for water, paper, or a blade."""
    noise, samples, a, b = random.Random(seed), array('f'), 0.0, 0.0
    count = int(seconds * RATE)
    for i in range(count):
        bend = 2 * math.sin(math.pi * (low + (high - low) * i / count) / RATE)
        a += bend * (0.35 * (noise.uniform(-1, 1) - a) - b)
        b += bend * a
        samples.append(a * math.sin(math.pi * i / count))
    return shaped(samples)
