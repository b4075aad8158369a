"""The widths of a typeface's characters, read from its font file."""
import functools
import struct
import subprocess


class Typeface:
    """Returns the width of a text in units of the font size."""

    def __init__(self, file):
        with open(file, 'rb') as source:
            self.data = source.read()
        count = struct.unpack_from('>H', self.data, 4)[0]
        self.tables = {}
        for index in range(count):
            name, _, offset, _ = struct.unpack_from('>4sIII', self.data, 12 + 16 * index)
            self.tables[name.decode()] = offset
        self.units = self.read('head', 18, '>H')
        self.ascent, self.descent = (self.read('hhea', 4, '>h') / self.units,
                                     -self.read('hhea', 6, '>h') / self.units)
        self.widths = self.read('hhea', 34, '>H')
        self.glyphs = self.characters()

    def read(self, table, offset, form):
        return struct.unpack_from(form, self.data, self.tables[table] + offset)[0]

    def characters(self):
        """Maps characters of the basic multilingual plane to glyphs."""
        start = self.tables['cmap']
        for index in range(self.read('cmap', 2, '>H')):
            platform, encoding, offset = struct.unpack_from('>HHI', self.data, start + 4 + 8 * index)
            if (platform, encoding) in ((3, 1), (0, 3)) and struct.unpack_from(
                    '>H', self.data, start + offset)[0] == 4:
                break
        else:
            raise ValueError('a font without a Unicode table')
        base = start + offset
        size = struct.unpack_from('>H', self.data, base + 6)[0]
        ends, starts, deltas, ranges = (base + 14 + k * size + (2 if k else 0) for k in range(4))
        glyphs = {}
        for index in range(0, size, 2):
            end, first, delta, shift = (struct.unpack_from('>H', self.data, column + index)[0]
                                        for column in (ends, starts, deltas, ranges))
            for code in range(first, min(end, 0xFFFE) + 1):
                glyph = code
                if shift:
                    glyph = struct.unpack_from('>H', self.data,
                                               ranges + index + shift + 2 * (code - first))[0]
                    if not glyph:
                        continue
                glyphs[code] = (glyph + delta) & 0xFFFF
        return glyphs

    def has(self, character):
        return bool(self.glyphs.get(ord(character)))

    def advance(self, character):
        glyph = min(self.glyphs.get(ord(character), 0), self.widths - 1)
        return struct.unpack_from('>H', self.data, self.tables['hmtx'] + 4 * glyph)[0] / self.units


@functools.cache
def typeface(family, bold=False):
    pattern = family + (':bold' if bold else '')
    return Typeface(
        subprocess.run(['fc-match', '-f', '%{file}', pattern], capture_output=True, text=True,
                       check=True).stdout)
