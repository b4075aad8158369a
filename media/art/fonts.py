"""Bitmap fonts. Each character is a picture with a dark outline. Characters are white if a label can colour them."""
from album import FONT_SCALES, picture
from style import *
from typeface import typeface

HAN = 'Droid Sans Fallback'
LETTERS = ''.join(map(chr, [*range(32, 127), *range(161, 256)])) + '–—‘’“”…•×'
DIGITS = '0123456789+-×xX/%.,:()KMBkmb万亿萬億 '
GLOW = shadow(0, 0.8, 1.1, '#000', 0.95, margin=0.6)


def plain(body):
    return group(body, fill='#fff')


def glowing(body, ink='#1a0a05'):
    return group(
        group(body, fill=ink, stroke=ink, stroke_width=3.4, stroke_linejoin='round', opacity=0.85,
              filter=GLOW), group(body, fill='#fff'))


def carved(body):
    """The shadow is weak, because this font is also used in brown on light buttons."""
    return group(body, fill='#fff', filter=shadow(0, 0.6, 0.5, '#120604', 0.3, margin=0.5))


def numerals(*colours, edge='#2a0a05'):
    """Large coloured digits for rewards and damage."""

    def draw(body):
        return group(
            group(body, fill=edge, stroke=edge, stroke_width=8, stroke_linejoin='round',
                  filter=shadow(0, 2, 1.6, '#000', 0.7)),
            group(body, fill=linear(*colours), filter=relief(1.6, 0.8, 0.25, margin=0.1)))

    return draw


# Name: size, family for letters, bold, characters, look
FONTS = {
    'black30': (30, 'Liberation Sans', False, LETTERS, plain),
    'black30_glow': (30, 'Liberation Sans', True, LETTERS, glowing),
    'lishu30_glow': (30, 'Liberation Serif', True, LETTERS, carved), 'ArtNumber':
        (60, 'Liberation Serif', True, DIGITS, numerals('#fffbe0', '#ffd45a', '#d98a1c')), 'ArtNumberNew':
            (60, 'Liberation Sans', True, DIGITS, numerals('#ffffff', '#ffe08a', '#ff9a2c')),
    'ArtNumberBattle': (60, 'Liberation Sans', True, DIGITS, numerals('#ffe6a0', '#ff6a2c', '#c41a0f')),
    'SimSun': (60, 'Liberation Serif', False, DIGITS, plain), 'QQFont':
        (20, 'Liberation Sans', False, DIGITS, plain), 'ArtBlack':
            (30, 'Liberation Sans', True, DIGITS, glowing)
}
MARGIN = 6
ROOM = {'black30': 1, 'black30_glow': 1, 'lishu30_glow': 1.8}  # reduces the spacing between letters in the client


def font(name, extra=''):
    """Draws a font and returns its description. Fonts for letters also contain the characters of the extra texts. The
    packer adds the positions of the characters."""
    size, family, bold, characters, look = FONTS[name]
    han = typeface(HAN)
    line = round(size * 1.2, 1)
    base = round(size * 0.94, 1)
    wanted = sorted({*characters, *(extra if characters is LETTERS else '')})
    scale = FONT_SCALES['font-' + name] = 2 if len(wanted) < 450 else 1.5 if len(wanted) < 900 else 1
    entries = ''
    for character in wanted:
        face = typeface(family, bold) if typeface(family, bold).has(character) else han
        if not face.has(character):
            continue
        advance = face.advance(character) * size
        code = ord(character)
        entries += tag('char', id=code, xadvance=round((advance + ROOM.get(name, 0)) * scale))
        letter = {'&': '&amp;', '<': '&lt;', '>': '&gt;'}.get(character, character)
        body = text(letter, MARGIN, MARGIN + base, size, HAN if face is han else family, 'start',
                    font_weight='bold' if bold and face is not han else None)
        picture('font-' + name, code,
                math.ceil(advance) + 2 * MARGIN,
                math.ceil(line * 1.1) + 2 * MARGIN, look(body))
    info = tag('info', face=name, size=round(size * scale), margin=MARGIN * scale)
    common = tag('common', lineHeight=round(line * scale), base=round(base * scale), pages=1)
    return tag('Font', info + common + tag('chars', entries))
