"""The distinguishing features of known heroes: headgear, marks and weapons. They use the coordinates of faces.py."""
from wardrobe import *

STEEL = tones('#b9c4cc')
BONE = tones('#e8dcc0')


def stuff(d, colour, angle=50):
    """A piece of cloth."""
    tone = tones(colour)
    return path(d, fill=linear(tone[5], tone[4], tone[2], angle=angle), stroke=tone[0], stroke_width=2)


def creases(d, colour):
    return path(d, fill='none', stroke=tones(colour)[1], stroke_width=2.6, opacity=0.6, stroke_linecap='round')


def gem(x, y, r, colour):
    return circle(x, y, r, fill=radial('#fff', colour, tones(colour)[1], x=0.36, y=0.3), stroke=GILT[1],
                  stroke_width=1.4)


# ---- on the head


def hood(hair, colour):
    """A cloth over the topknot that falls to the shoulders."""
    return (stuff('M306 110C336 150 346 230 366 300C340 306 318 290 308 262C312 210 310 160 300 128Z', colour) +
            stuff('M196 112C170 150 160 230 140 300C164 306 184 290 194 262C188 210 190 160 200 130Z', colour) +
            stuff('M228 62C218 30 240 18 256 20C278 22 286 42 276 64Z', colour) +
            stuff('M186 144C174 90 206 54 252 54C298 54 328 90 316 144C290 112 212 112 186 144Z', colour) +
            creases('M204 112C212 88 228 70 244 62M298 112C292 88 276 70 260 62M226 104C232 86 240 74 248 66', colour) +
            cast('M251 84L266 102L251 120L236 102Z', GILT, 3) + gem(251, 102, 6, '#d8352a'))


def turban(hair, colour):
    return (stuff('M308 104C340 96 366 120 382 164C360 150 344 150 330 136C346 170 348 196 344 222C326 190 318 160 306 134Z',
                  colour) +
            stuff('M186 144C172 92 204 56 252 56C300 56 330 92 316 144C290 114 212 114 186 144Z', colour) +
            creases('M190 122C222 96 270 84 306 90M198 98C224 78 256 70 286 70M230 116C256 104 290 104 316 120', colour) +
            stuff('M232 66C224 44 238 30 252 44C268 26 284 44 272 68Z', colour))


def bald(hair, skin):
    light, base, shade, deep = skin
    return (path('M195 140C184 92 214 68 252 68C292 68 318 94 307 142C290 118 214 116 195 140Z',
                 fill=linear(light, base, shade, angle=10)) +
            path('M195 140C184 92 214 68 252 68C292 68 318 94 307 142', fill='none', stroke=deep, stroke_width=1.8,
                 opacity=0.75) + soft('M212 100C220 82 244 76 256 82C244 92 228 100 212 108Z', '#fff', 0.55, 4) +
            both_sides(strands('M194 126C182 140 182 164 190 182C196 168 198 148 202 132Z', hair)))


def straw_hat(hair, colour):
    straw = tones('#c9a25a')
    ribs = ''.join(f'M250 34L{x} {128 - abs(x - 250) * .06:.0f}' for x in range(130, 380, 24))
    return (hair_cap(hair) + soft('M196 126H306V160H196Z', '#000', 0.4, 7) +
            path('M250 30L392 118C330 142 170 142 108 118Z', fill=linear(straw[5], straw[4], straw[2], angle=20),
                 stroke=straw[0], stroke_width=2.4) + creases(ribs, '#c9a25a') +
            both_sides(stuff('M126 124L160 131C156 190 158 240 150 286L112 272C122 220 124 170 126 124Z', colour)))


def official_hat(hair, colour):
    """The tall ridged hat of a minister."""
    return (hair_cap(hair) + stuff('M214 100L221 34L291 22L288 100Z', colour, 20) + path(
        'M238 98L242 31M256 98L259 28M273 98L276 25', stroke=GILT[4], stroke_width=3
    ) + stuff(
        'M192 132C186 112 192 98 200 92C226 80 278 80 302 92C310 100 316 114 310 132C284 110 218 110 192 132Z',
        colour) + cast('M238 88H264V110H238Z', GILT, 2.4))


def lion_helmet(metal, colour):
    mane = ('M250 30C200 16 150 50 146 110C128 140 136 190 116 236C146 228 150 250 178 262C176 210 180 160 190 128'
            'C220 100 250 100 251 100Z')
    return both_sides(stuff(mane, '#ece8e0')) + helmet(metal, metal, colour) + beast(251, 86, 74, metal)


def horned_helmet(metal, colour):
    return (both_sides(cast('M206 96C168 96 146 66 154 20C168 52 190 62 220 64Z', GILT, 3, 1)) +
            helmet(metal, GILT, colour))


def winged_helmet(metal, colour):
    wing = 'M196 136C168 130 150 104 146 66C158 78 166 82 172 84L168 58C182 80 196 92 206 104Z'
    return helmet(metal, metal, colour) + both_sides(cast(wing, metal, 3, 1))


def tribal_crown(hair):
    plumes = ''.join(
        use(stuff('M0 0C-16 -30 -14 -66 0 -92C14 -66 16 -30 0 0Z', colour), 251, 104, 1, angle)
        for angle, colour in ((-58, '#2f8f86'), (58, '#2f8f86'), (-30, '#e0a02c'), (30, '#e0a02c'), (0, '#c4301f')))
    teeth = ''.join(cast(f'M{x - 6} {y}L{x} {y + 20}L{x + 6} {y}Z', BONE, 2)
                    for x, y in ((206, 126), (228, 118), (274, 118), (296, 126)))
    return (plumes + hair_cap(hair) + both_sides(cast('M196 112C160 112 142 88 144 56C158 80 178 86 204 88Z', BONE, 3)) +
            stuff('M188 134C184 116 188 104 194 98C222 84 280 84 308 98C314 106 318 118 314 134C286 112 216 112 188 134Z',
                  '#b9782c') + teeth + gem(251, 103, 10, '#2fb39a'))


# ---- marks

MARKS = {
    'eyepatch':
        path('M196 138L306 186', stroke='#15100e', stroke_width=6) +
        path('M250 160H290C292 180 282 192 270 192C256 192 248 178 250 160Z', fill=linear('#3a3238', '#0c0909'),
             stroke=GILT[3], stroke_width=2),
    'bells':
        path('M196 286Q250 336 306 284', fill='none', stroke='#c4301f', stroke_width=4) +
        ''.join(gem(x, y, 12, '#e9ac35') for x, y in ((208, 302), (251, 320), (294, 300))) +
        circle(310, 208, 9, fill='none', stroke=GILT[5], stroke_width=3.4),
    'paint':
        path('M200 190L226 196M202 202L224 205M296 188L266 196M294 200L268 205', stroke='#f4ecd8', stroke_width=4.4,
             stroke_linecap='round'),
    'sigil':
        path('M245 126C238 134 240 142 245 148C250 142 252 134 245 126Z', fill='#c4301f'),
    'petal':
        ''.join(circle(245 + dx, 140 + dy, 2.8, fill='#d8352a') for dx, dy in ((0, -4), (-4, 2), (4, 2))),
    'veil':
        path('M198 192C226 200 270 200 302 188C300 240 278 284 246 300C218 282 200 240 198 192Z', fill='#f6d4e4',
             opacity=0.66, stroke=GILT[5], stroke_width=1.6),
    'fur':
        group(stuff('M160 330C150 280 190 262 212 262C226 312 280 312 294 260C320 262 354 282 344 330C300 366 204 366 160 330Z',
                    '#e4ddd0'), filter=rough(12, 0.14)),
    'tiger':
        stuff('M160 330C150 286 190 268 212 266C226 312 280 312 294 264C320 268 354 286 344 330C300 362 204 362 160 330Z',
              '#e08a24') +
        path('M170 300L196 312M186 280L208 298M212 346L222 318M252 352V322M290 346L280 318M334 300L308 312M318 280L298 298',
             stroke='#1d0f08', stroke_width=7, stroke_linecap='round'),
}

# ---- what stands behind the shoulder


def pole(head, tassel='#c4301f'):
    return use(
        rect(-5, 60, 10, 400, fill=linear('#8a4a26', '#3a1a0c', angle=0), stroke='#1d0c05', stroke_width=1.4) +
        stuff('M-8 104C-26 130 -20 156 -24 176C-10 166 -6 172 0 182C6 170 12 166 24 174C20 152 24 128 8 104Z', tassel) +
        cast(head, STEEL, 3) + cast('M-10 94H10V110H-10Z', GILT, 2), 412, 0, 1, 7)


WEAPONS = {
    'spear': pole('M0 -6L15 58L6 96H-6L-15 58Z'),
    'serpent': pole('M0 -14C14 4 -4 16 12 34C22 50 2 62 12 78L6 96H-6C-16 80 -2 68 -12 52C-20 36 0 22 -6 8Z', '#2b2b3a'),
    'glaive': pole('M-8 96C-14 50 -6 6 30 -22C54 14 44 66 10 96Z', '#2f6b3f'),
    'halberd': pole('M0 -18L10 30L5 50H22C28 40 30 28 28 18C56 38 56 84 28 104C30 92 28 80 22 70H5V96H-5V70H-22'
                    'C-28 80 -30 92 -28 104C-56 84 -56 38 -28 18C-30 28 -28 40 -22 50H-5L-10 30Z'),
    'axe': pole('M-4 20H6V36C20 34 32 24 40 10C62 44 62 78 40 108C32 92 20 84 6 82V96H-6Z'),
    'mace': pole('M0 14L10 28L28 26L26 44L40 58L26 70L28 88L10 86L0 98L-10 86L-28 88L-26 70L-40 58L-26 44L-28 26L-10 28Z'),
    'staff': use(rect(-5, 70, 10, 380, fill=linear('#a5743c', '#4a2a10', angle=0)) +
                 circle(0, 50, 30, fill='none', stroke=GILT[4], stroke_width=8) + gem(0, 50, 15, '#ffd23c'), 412, 10, 1, 7),
    'sword': use(cast('M-9 70H9V260H-9Z', tones('#5a2a20'), 3) + cast('M-32 56Q0 44 32 56L26 72H-26Z', GILT, 3) +
                 cast('M-6 -6H6V52H-6Z', tones('#7a2318'), 2) + gem(0, -12, 11, '#e9ac35'), 408, 176, 1, 24),
    'bow': path('M384 70L452 460', stroke='#e8dcc0', stroke_width=2) +
           cast('M376 62C420 70 410 120 448 170C492 230 500 330 470 400C460 430 470 450 452 470C454 440 446 426 456 396'
                'C482 330 474 240 436 180C400 126 408 86 376 74Z', tones('#a5502a'), 3) +
           ''.join(use(rect(-2, 0, 4, 150, fill='#7a5228') + stuff('M0 -8L11 4V36L0 26L-11 36V4Z', '#f0e8dc'), x, y, 1, -22)
                   for x, y in ((78, 216), (102, 200), (126, 210))),
    'gourd': use(rect(-4, -10, 8, 360, fill='#6b4020') +
                 cast('M24 20C10 24 10 44 20 50C-4 60 -2 104 30 104C62 104 64 60 40 50C50 44 50 24 36 20V10H24Z',
                      tones('#e0a040'), 4) + path('M0 6L30 14M18 50H42', stroke='#c4301f', stroke_width=4), 404, 110, 1, 7),
}
