"""The scores of all music and sound effects. Notes are written as numbers: 1 to 7 are the notes of the scale, ' raises
and , lowers them by an octave, - extends the previous note, and 0 is a rest. Each sign takes one step."""
import functools

from instruments import bell, drum, flute, gong, wind, wood, zither

SCALE = (0, 2, 4, 5, 7, 9, 11)


def pitch(sign, key):
    octave = sign.count("'") - sign.count(',')
    return key * 2 ** (octave + SCALE[int(sign[0]) - 1] / 12)


def signs_of(notes):
    return notes.replace('|', ' ').split()


ACCENTS = (1.15, 0.75, 0.9, 0.75, 1, 0.75, 0.9, 0.75)  # of the strings in a bar


def line(instrument, key, notes, step, level, hold=None):
    """Returns one voice as a list of (time, samples or a function that creates them, level)."""
    signs, played = signs_of(notes), []
    for at, sign in enumerate(signs):
        if sign in '-0':
            continue
        length = 1
        while at + length < len(signs) and signs[at + length] == '-':
            length += 1
        tone = pitch(sign, key)
        if hold:
            arguments = tone, round(length * step + 0.08, 3)
        else:
            arguments = (tone, 5) if length > 2 else (tone,)  # a long note of a string does not die into silence
        accent = 1 if hold else ACCENTS[at % 8]
        played.append((at * step, functools.partial(instrument, *arguments), accent * level))
    return played


def beat(pattern, step, bars, level):
    """Percussion: x is a strong beat, o a weak one, t a wood block."""
    strokes = {'x': (drum(70, 0.7), level), 'o': (drum(130, 0.3), 0.6 * level), 't': (wood(700), 0.5 * level)}
    signs = pattern.split() * bars
    return [(at * step, *strokes[sign]) for at, sign in enumerate(signs) if sign in strokes]


def resting(bass):
    """In each bar, leaves out a bass note that has sounded already."""
    bars = [bar.split() for bar in bass.split('|')]
    return ' | '.join(' '.join('-' if sign in bar[:at] else sign for at, sign in enumerate(bar)) for bar in bars)


def ground(key, step, bass, beats, level):
    voices = line(zither, key / 2, bass, step, 0.45)
    if beats:
        voices += beat(beats, step, len(signs_of(bass)) // len(beats.split()), level)
    return voices


def piece(key, step, melody, bass, song='', beats='', level=0.3):
    """The zither plays the melody; a flute can play a second voice. The melody determines the length."""
    voices = line(zither, key, melody, step, 0.5) + line(flute, key, song, step, 0.16, hold=True)
    return len(signs_of(melody)) * step, voices + ground(key, step, bass, beats, level)


def sung(key, step, melody, bass, beats='', level=0.3):
    """The flute plays the melody. The zither repeats each bass note an octave higher."""
    signs = signs_of(bass)
    echo = ' '.join(before if sign == '-' and before not in '-0' else '0' for before, sign in zip(['0'] + signs, signs))
    voices = line(flute, 2 * key, melody, step, 0.24, hold=True) + line(zither, key, echo, step, 0.25)
    return len(signs_of(melody)) * step, voices + ground(key, step, bass, beats, level)


def together(key, step, melody, bass, beats='', level=0.3):
    """A section in which zither and flute play the melody together."""
    voices = line(zither, key, melody, step, 0.35) + line(flute, 2 * key, melody, step, 0.2, hold=True)
    return len(signs_of(melody)) * step, voices + ground(key, step, bass, beats, level)


def rounds(key, step, *themes, beats='', level=0.3, rests=False):
    """Looped music. All themes are played by the zither, then by the flute, then by both, so that a loop is long."""
    length, voices = 0, []
    for way in (piece, sung, together):
        for theme in themes:
            melody, bass, *song = theme if way is piece else theme[:2]
            lasts, notes = way(key, step, melody, resting(bass) if rests else bass, *song, beats=beats, level=level)
            voices += [(length + at, sound, loud) for at, sound, loud in notes]
            length += lasts
    return length, voices


MUSIC = {
    'music_login': rounds(
        294, 0.36,
        ("5 - 3 5 6 - - - | 1' - 6 5 3 - - - | 2 - 3 5 6 5 3 2 | 1 - - - 0 0 5, 6, |"
         "1 - 2 3 1' - - - | 6 - 1' 6 5 - 3 - | 2 - 3 2 1 - 6, - | 5, - - - 0 0 0 0",
         "1 - 5 - 1 - 5 - | 6, - 3 - 6, - 3 - | 2 - 6 - 2 - 5 - | 1 - 5 - 1 - 5, - |"
         "1 - 5 - 1 - 5 - | 6, - 3 - 5, - 2 - | 2 - 6 - 6, - 3 - | 5, - 2 - 5 - 2' -",
         "0 0 0 0 0 0 0 0 | 0 0 0 0 0 0 5 6 | 1' - - - 6 - - - | 5 - - - - - 0 0 |"
         "0 0 0 0 3' - 2' - | 1' - - - - - 0 0 | 6 - - - 5 - 3 - | 2 - - - - - 0 0"),
        ("6 - 3 6 1' - - - | 2' - 1' 6 5 - - - | 3 - 5 6 5 3 2 - | 3 - - - 0 0 5 6 |"
         "1' - 2' 1' 6 - 5 - | 6 - 5 3 2 - - - | 1 - 5 3 2 3 2 1 | 6, - - - 5, - - -",
         "6, - 3 - 6, - 3 - | 2 - 6 - 1 - 5 - | 6, - 3 - 2 - 6 - | 3 - 6 - 3 - 6 - |"
         "6, - 3 - 1 - 5 - | 2 - 6 - 5, - 2 - | 1 - 5 - 2 - 5 - | 6, - 3 - 5, - 2 -"),
        ("3 - 5 - 1' - 6 5 | 3 - - - 2 - - - | 5 - 6 - 1' 2' 1' 6 | 5 - - - 0 0 3 5 |"
         "6 - 5 3 2 - 1 - | 2 - 3 5 3 - - - | 2 - 1 6, 5, - 6, - | 1 - - - 0 0 0 0",
         "1 - 5 - 6, - 3 - | 6, - 3 - 2 - 5 - | 1 - 5 - 6, - 3 - | 1 - 5 - 5, - 2 - |"
         "6, - 3 - 2 - 5 - | 5, - 2 - 1 - 5 - | 2 - 6 - 5, - 2 - | 1 - 5 - 1' - 3' -"),
        beats='x 0 0 0 0 0 0 0 o 0 0 0 0 0 0 0', level=0.22, rests=True),
    'music_city': rounds(
        330, 0.28,
        ("3 5 6 - 5 - 3 - | 2 3 5 - - - 0 0 | 6 1' 6 5 3 5 2 - | 1 - 2 3 - - 0 0 |"
         "3 5 6 - 1' - 6 - | 5 6 3 - - - 0 0 | 2 3 5 3 2 1 6, - | 1 - - - - - 0 0",
         "1 - 5 - 1 - 5 - | 2 - 5 - 5, - 2 - | 6, - 3 - 6, - 3 - | 1 - 5 - 1 - 3 - |"
         "1 - 5 - 6, - 3 - | 3 - 5 - 1 - 5 - | 2 - 6 - 5, - 2 - | 1 - 5 - 1' - 3' -",
         "0 0 0 0 0 0 0 0 | 0 0 0 0 1' - 6 - | 5 - - - - - 0 0 | 0 0 0 0 5 - 6 - |"
         "1' - - - - - 0 0 | 0 0 0 0 0 0 0 0 | 0 0 0 0 0 0 0 0 | 0 0 0 0 5 - 3 -"),
        ("5 - 6 5 3 - 5 - | 6 - 1' - 6 - - - | 5 6 5 3 2 - 3 - | 5 - - - - - 0 0 |"
         "1' - 6 1' 5 - 6 - | 3 - 5 - 2 - - - | 3 5 3 2 1 - 2 - | 1 - - - - - 0 0",
         "1 - 5 - 1 - 5 - | 6, - 3 - 6, - 3 - | 2 - 6 - 2 - 6 - | 5, - 2 - 5, - 2 - |"
         "6, - 3 - 1 - 5 - | 6, - 3 - 2 - 5 - | 1 - 5 - 5, - 2 - | 1 - 5 - 1' - 3' -"),
        ("1' - 6 - 5 6 5 3 | 5 - - - 3 5 6 - | 2' - 1' 6 5 - 3 - | 2 - 3 - - - 0 0 |"
         "1 2 3 5 6 - 1' - | 6 5 3 5 2 - - - | 5 3 2 1 6, - 2 - | 1 - - - - - 0 0",
         "1 - 5 - 6, - 3 - | 1 - 5 - 1 - 5 - | 2 - 5 - 6, - 3 - | 5, - 2 - 1 - 5 - |"
         "1 - 5 - 6, - 3 - | 2 - 6 - 2 - 5 - | 1 - 5 - 5, - 2 - | 1 - 5 - 1' - 3' -"), rests=True),
    'music_farmland': rounds(
        392, 0.2,
        ("1 3 5 3 6 5 3 - | 2 3 5 - 3 2 1 - | 1 3 5 3 6 5 1' - | 6 5 3 - 2 - - - |"
         "5 6 1' 6 5 3 5 - | 3 5 6 5 3 2 3 - | 2 3 5 3 2 1 6, - | 1 - 3 - 1 - 0 0",
         "1 - 5 - 1 - 5 - | 2 - 5 - 1 - 5 - | 1 - 5 - 6, - 3 - | 2 - 5 - 5, - 2 - |"
         "1 - 5 - 1 - 5 - | 6, - 3 - 6, - 3 - | 2 - 5 - 5, - 2 - | 1 - 5 - 1 - - -"),
        ("5 5 3 - 5 5 3 - | 6 1' 6 5 3 - - - | 2 2 3 - 5 3 2 - | 1 2 3 5 2 - - - |"
         "5 5 3 - 5 6 1' - | 2' 1' 6 5 6 - - - | 5 3 2 3 5 3 2 1 | 6, 1 2 3 1 - 0 0",
         "1 - 5 - 1 - 5 - | 6, - 3 - 1 - 5 - | 2 - 5 - 2 - 5 - | 1 - 5 - 5, - 2 - |"
         "1 - 5 - 6, - 3 - | 2 - 6 - 6, - 3 - | 1 - 5 - 2 - 5 - | 5, - 2 - 1 - - -"),
        ("3 5 5 - 6 5 3 - | 5 6 1' - 6 - 5 - | 3 3 2 3 5 - 3 - | 2 1 2 3 2 - - - |"
         "1 2 3 - 5 3 5 - | 6 5 6 1' 5 - - - | 6 5 3 5 2 3 1 - | 2 1 6, 2 1 - 0 0",
         "1 - 5 - 1 - 5 - | 1 - 5 - 6, - 3 - | 1 - 5 - 2 - 5 - | 5, - 2 - 5, - 2 - |"
         "1 - 5 - 1 - 5 - | 6, - 3 - 1 - 5 - | 2 - 6 - 2 - 5 - | 5, - 2 - 1 - - -"),
        beats='t 0 0 t 0 0 t 0', level=0.3),
    'music_raidface': rounds(
        247, 0.3,
        ("6, 1 2 3 5 - 3 - | 2 - 1 2 3 - - - | 6, 1 2 3 6 - 5 - | 3 - 2 3 - - 0 0 |"
         "5 6 1' 6 5 - 3 - | 2 3 5 3 2 - 1 - | 6, - 1 2 3 2 1 - | 6, - - - - - 0 0",
         "6, - 3 - 6, - 3 - | 2 - 6 - 1 - 5 - | 6, - 3 - 6, - 3 - | 3 - 6 - 3 - 6 - |"
         "1 - 5 - 1 - 5 - | 2 - 5 - 2 - 5 - | 6, - 3 - 1 - 5 - | 6, - 3 - 6 - 1' -",
         "0 0 0 0 0 0 0 0 | 0 0 0 0 3' - 2' - | 1' - 6 - - - 0 0 | 0 0 0 0 0 0 0 0 |"
         "0 0 0 0 0 0 0 0 | 0 0 0 0 5 - 6 - | 1' - - - 2' - 1' - | 6 - - - - - 0 0"),
        ("3 - 5 6 1' - 6 - | 5 - 6 5 3 - - - | 2 3 5 3 2 - 1 - | 2 - - - 3 - 0 0 |"
         "6 - 1' 2' 3' - 2' - | 1' - 6 - 5 - - - | 6 5 3 5 2 3 1 2 | 6, - - - - - 0 0",
         "6, - 3 - 6, - 3 - | 1 - 5 - 6, - 3 - | 2 - 6 - 2 - 6 - | 2 - 6 - 3 - 6 - |"
         "6, - 3 - 1 - 5 - | 6, - 3 - 1 - 5 - | 2 - 6 - 5, - 2 - | 6, - 3 - 6 - 1' -"),
        ("6 - 6 5 3 - 5 - | 6 - 1' - 2' - - - | 3' - 2' 1' 6 - 5 - | 6 - - - 0 0 3 5 |"
         "6 - 5 3 2 - 3 - | 5 - 3 2 1 - 6, - | 1 - 2 - 3 5 3 2 | 6, - - - - - 0 0",
         "6, - 3 - 6, - 3 - | 6, - 3 - 2 - 6 - | 1 - 5 - 6, - 3 - | 6, - 3 - 6, - 3 - |"
         "2 - 6 - 2 - 6 - | 1 - 5 - 6, - 3 - | 1 - 5 - 5, - 2 - | 6, - 3 - 6 - 1' -"),
        beats='x 0 0 o 0 0 o 0', level=0.3, rests=True),
    'music_countrybattle': rounds(
        220, 0.19,
        ("6 6 6 - 5 6 1' - | 6 5 3 - 5 - 6 - | 6 6 6 - 1' 2' 3' - | 2' 1' 6 - - - 0 0 |"
         "3' - 2' 1' 6 - 1' - | 5 6 5 3 2 - 3 - | 6, 1 2 3 5 3 5 - | 6 - 6 - 6 - 0 0",
         "6, 6, 3 - 6, 6, 3 - | 6, 6, 3 - 5, 5, 2 - | 6, 6, 3 - 6, 6, 3 - | 2 2 6 - 6, 6, 3 - |"
         "6, 6, 3 - 6, 6, 3 - | 5, 5, 2 - 5, 5, 2 - | 6, 6, 3 - 5, 5, 2 - | 6, - 6, - 6, - 6, -"),
        ("3 - 3 5 6 - 5 - | 3 5 6 1' 6 - - - | 2' - 2' 1' 6 - 5 - | 6 5 3 2 3 - - - |"
         "3 - 3 5 6 - 1' - | 2' 1' 2' 3' 2' - - - | 1' 6 5 6 5 3 2 3 | 6, - 6, - 6, - 0 0",
         "6, 6, 3 - 6, 6, 3 - | 6, 6, 3 - 1 1 5 - | 2 2 6 - 2 2 6 - | 6, 6, 3 - 3 3 6 - |"
         "6, 6, 3 - 6, 6, 3 - | 2 2 6 - 2 2 6 - | 1 1 5 - 5, 5, 2 - | 6, - 6, - 6, - 6, -"),
        ("1' 1' 6 - 5 6 5 - | 3 2 3 5 6 - - - | 2' 2' 1' - 6 1' 6 - | 5 3 5 6 3 - - - |"
         "6, - 1 2 3 - 5 - | 6 - 5 3 2 - 3 - | 5 5 6 - 3 3 5 - | 2 3 1 2 6, - 0 0",
         "1 1 5 - 1 1 5 - | 6, 6, 3 - 6, 6, 3 - | 2 2 6 - 2 2 6 - | 5, 5, 2 - 6, 6, 3 - |"
         "6, 6, 3 - 6, 6, 3 - | 2 2 6 - 2 2 6 - | 1 1 5 - 6, 6, 3 - | 5, 5, 2 - 6, - 6, -"),
        ("6 3 6 3 5 - 6 - | 1' 6 1' 6 2' - - - | 3' 2' 1' 6 5 - 6 - | 3 - 5 - 6 - 0 0 |"
         "2 - 2 3 5 - 3 - | 6 - 6 5 3 - 2 - | 1 2 3 5 6 5 6 1' | 6 - 3 - 6, - 0 0",
         "6, 6, 3 - 5, 5, 2 - | 6, 6, 3 - 2 2 6 - | 1 1 5 - 6, 6, 3 - | 6, 6, 3 - 6, 6, 3 - |"
         "2 2 6 - 2 2 6 - | 6, 6, 3 - 5, 5, 2 - | 1 1 5 - 5, 5, 2 - | 6, - 3 - 6, - 6, -"),
        beats='x 0 o o x 0 o 0 ' * 3 + 'x 0 o o x o o o ' + 'x 0 o o x 0 o 0 ' * 3 + 'x 0 x 0 x o o o',
        level=1),
    'music_raidbattle': rounds(
        247, 0.17,
        ("3 3 6 6 5 3 5 - | 6 - 1' 6 5 - 3 - | 2 2 5 5 3 2 3 - | 6, - 1 2 3 - - - |"
         "3 3 6 6 5 6 1' - | 2' - 1' 6 1' - - - | 6 5 3 5 6 5 3 2 | 3 - 6, - 6, - 0 0",
         "6, - 6, 3 6, - 3 - | 6, - 6, 3 5, - 2 - | 2 - 2 6 2 - 6 - | 6, - 6, 3 6, - 3 - |"
         "6, - 6, 3 6, - 3 - | 2 - 2 6 1 - 5 - | 6, - 6, 3 6, - 3 - | 3 - 6, - 6, - 6, -"),
        ("6, 6, 1 2 3 - 3 - | 5 3 2 3 1 - 6, - | 6, 6, 1 2 3 - 5 - | 6 5 6 1' 6 - - - |"
         "2' 2' 1' 6 5 6 1' - | 6 6 5 3 2 3 5 - | 3 5 3 2 1 2 1 6, | 6, - 3 - 6, - 0 0",
         "6, - 6, 3 6, - 3 - | 1 - 1 5 6, - 3 - | 6, - 6, 3 6, - 3 - | 2 - 2 6 6, - 3 - |"
         "2 - 2 6 1 - 5 - | 6, - 6, 3 2 - 6 - | 1 - 1 5 5, - 2 - | 6, - 6, - 6, - 6, -"),
        ("1' - 1' 6 5 - 6 - | 3 5 6 5 3 - - - | 2 3 5 6 1' - 2' - | 1' 6 5 - 6 - - - |"
         "3' - 3' 2' 1' - 6 - | 5 6 5 3 5 - 2 - | 3 3 5 5 6 6 5 3 | 2 - 1 - 6, - 0 0",
         "1 - 1 5 1 - 5 - | 6, - 6, 3 6, - 3 - | 2 - 2 6 1 - 5 - | 5, - 5, 2 6, - 3 - |"
         "6, - 6, 3 1 - 5 - | 5, - 5, 2 5, - 2 - | 6, - 6, 3 2 - 6 - | 5, - 5, - 6, - 6, -"),
        ("6, 1 6, 1 2 3 - - | 5 3 5 6 5 3 - - | 6 1' 6 5 3 5 3 2 | 3 - - - 6, - 0 0 |"
         "2 2 3 5 6 - 5 - | 6 6 1' 2' 3' - 2' - | 1' 6 5 6 5 3 2 3 | 6, - 6, - 6, - 0 0",
         "6, - 6, 3 2 - 6 - | 1 - 1 5 6, - 3 - | 6, - 6, 3 1 - 5 - | 6, - 6, 3 6, - 3 - |"
         "2 - 2 6 6, - 3 - | 6, - 6, 3 6, - 3 - | 1 - 1 5 5, - 2 - | 6, - 6, - 6, - 6, -"),
        beats='x o 0 o x 0 o o ' * 3 + 'x o o o x 0 x 0 ' + 'x o 0 o x 0 o o ' * 3 + 'x 0 x 0 x o o x',
        level=1),
}

# Played once, without a loop.
THEMES = {
    'music_liubei': piece(294, 0.3, "5, 1 2 3 5 - 6 - | 5 - 3 2 3 - - - | 2 3 5 6 1' - 6 5 | 1' - - - - - - -",
                          "1 - 5 - 1 - 5 - | 1 - 5 - 6, - 3 - | 2 - 5 - 5, - 2 - | 1 - 5 - 1 - - -"),
    'music_caocao': piece(196, 0.3, "6 - 3 - 5 6 - - | 1' - 6 5 3 - - - | 2 - 3 5 3 2 1 - | 6, - - - - - - -",
                          "6, - 3 - 6, - 3 - | 6, - 3 - 3 - 6 - | 2 - 6 - 5, - 2 - | 6, - 3 - 6, - - -", '',
                          'x 0 0 0 o 0 0 0'),
    'music_sunquan': piece(349, 0.2, "1 2 3 5 6 5 3 5 | 1' - 6 5 6 - - - | 5 6 1' 2' 3' 2' 1' 6 | 5 - 6 - 1' - - -",
                           "1 - 5 - 1 - 5 - | 6, - 3 - 6, - 3 - | 2 - 5 - 6, - 3 - | 5, - 2 - 1 - - -"),
}


def run(instrument, key, notes, step, level=0.5):
    return [(at, sound, level) for at, sound, _ in line(instrument, key, notes, step, level)]


SOUNDS = {
    'sound_click': [(0, wood(1250, 0.05), 0.9)],
    'sound_useitem': [(0, wood(500, 0.08), 0.5), (0.05, bell(1050, 0.3), 0.35)],
    'sound_print': [(0, drum(75, 0.25), 0.9), (0, wind(900, 300, 0.12), 0.5)],
    'sound_equipdropup': [(0, bell(1400, 0.35), 0.4), (0.04, bell(2100, 0.3), 0.25)],
    'sound_equipdropdown': [(0, bell(900, 0.35), 0.4), (0.03, drum(140, 0.15), 0.5)],
    'sound_equipwash': [(0, wind(500, 2600, 0.5), 0.6), (0.35, wind(2400, 700, 0.5, 2), 0.5),
                        (0.6, bell(1570, 0.7), 0.25)],
    'sound_weapon': [(0, wind(800, 4200, 0.3), 0.5), (0.18, bell(1760, 1.3), 0.45), (0.18, bell(2640, 1.0), 0.25)],
    # Blows in a battle, one after another.
    'sound_weapon_2': [(0, wind(1000, 3600, 0.24, 3), 0.5), (0.14, bell(1480, 1.0), 0.4), (0.14, bell(2350, 0.8), 0.2)],
    'sound_weapon_3': [(0, wind(700, 3000, 0.34, 5), 0.5), (0.2, bell(1980, 0.9), 0.4), (0.2, drum(110, 0.2), 0.5)],
    'sound_weapon_4': [(0, wind(1200, 5000, 0.2, 7), 0.45), (0.12, bell(1320, 1.2), 0.4), (0.2, bell(2200, 0.8), 0.3)],
    'sound_skillstart': [(0, wind(300, 3000, 0.45), 0.7), (0.35, drum(80, 0.6), 0.9)],
    'sound_shoprefresh': [(i * 0.07, wind(1500, 3500, 0.12, i), 0.5) for i in range(4)]
                        + [(0.3, bell(1320, 0.5), 0.25)],
    'sound_newmessage': run(bell, 988, "2 0 5", 0.09, 0.3),
    'sound_taskcomplete': run(zither, 494, "1 2 5 1'", 0.09),
    'sound_ideasucceed': run(zither, 494, "5 6 1' 2' 5'", 0.07),
    'sound_buildinglevelup': [(i * 0.12, wood(420 + 90 * i, 0.09), 0.5) for i in range(3)]
                             + run(zither, 494, "0 0 0 0 1 5 1'", 0.09),
    'sound_playerlevelup': run(zither, 494, "1 2 5 6 1' 2' 5'", 0.07) + [(0.42, gong(185, 2.0), 0.35)],
    'sound_sacrifice': [(0, gong(110, 2.6), 0.6)] + run(bell, 988, "0 0 1 0 5 0 2 0 1'", 0.11, 0.16),
    'sound_battlewin': [(0, drum(70, 0.7), 0.8), (0.18, drum(70, 0.7), 0.8), (0.36, gong(98, 3.0), 0.7)]
                       + run(zither, 494, "0 0 0 0 5, 5, 1 0 2 1 5", 0.1),
}
