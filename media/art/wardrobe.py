"""Clothes of heroes: hair, hats, helmets, beards, armour and robes. They fit the faces of faces.py."""
from faces import *
from frames import cast

GILT = ['#2c1404', '#5e3510', '#8a5a1f', '#b07c31', '#c99a4c', '#eccb86', '#fff3d0']


def plates(tone, size=15):
    """Rows of laced metal scales."""
    s, h = size, size * 0.8
    scale = path(f'M0 0H{s}V{h * .5}Q{s / 2} {h * 1.35} 0 {h * .5}Z',
                 fill=linear(tone[4], tone[3], tone[1]), stroke=tone[0], stroke_width=1) + path(
                     f'M1.4 1.4H{s * .5}', stroke=tone[6], stroke_width=1, opacity=0.7)
    body = rect(0, 0, s, h * 2, fill=tone[0]) + ''.join(
        use(scale, x, y) for x, y in ((-s / 2, h - 0.5), (s / 2, h - 0.5), (0, -0.5), (0, h * 2 - 0.5)))
    return define('pattern', body, width=s, height=h * 2, patternUnits='userSpaceOnUse')


def shade(d, colour='#000', opacity=0.5, deviation=8, clip=None):
    return group(path(d, fill=colour, opacity=opacity, filter=blur(deviation, 0.5)), clip_path=clip and
                 define('clipPath', path(clip)))


def both_sides(body):
    return body + group(body, transform='translate(502 0) scale(-1 1)')


# ---- bodies

TORSO = 'M96 480C100 400 120 340 196 306C214 298 290 298 308 306C384 338 404 400 408 480Z'


def cape(colour):
    tone = tones(colour)
    d = 'M150 300C70 330 26 400 8 480H496C480 400 436 330 352 300Z'
    folds = 'M120 330C90 380 70 430 62 480M92 350C62 400 44 440 34 480M384 330C414 380 432 430 440 480M410 350C440 400 458 440 468 480'
    return path(d, fill=linear(tone[4], tone[2], tone[1]), stroke=tone[0], stroke_width=2) + path(
        folds, fill='none', stroke=tone[0], stroke_width=5, opacity=0.45, filter=blur(1.6, 0.1))


def beast(x, y, size, tone=GILT, flip=False):
    """A lion's head as a shoulder clasp: brow, eyes, snout and fangs."""
    mane = (
        'M0 -20L6 -27L10 -19L19 -25L20 -15L29 -14L25 -5L31 2L23 6L25 15L16 14L13 23L6 18L0 25L-6 18L-13 23L-16 14L-25 15L-23 6L-31 2L-25 -5'
        'L-29 -14L-20 -15L-19 -25L-10 -19L-6 -27Z')
    d = 'M-17 -8C-14 -17 -6 -14 0 -9C6 -14 14 -17 17 -8C20 0 14 6 12 11C8 20 -8 20 -12 11C-14 6 -20 0 -17 -8Z'
    face_ = (cast(mane, tone[:1] + tone[:6], 3, 1.4) + cast(d, tone, 3.4) +
             path('M-15 -6L-4 0L-6 3.4Q-12 3 -15 -6ZM15 -6L4 0L6 3.4Q12 3 15 -6Z', fill='#1d0803') +
             circle(-8, 0.4, 1.4, fill='#ff7a2c') + circle(8, 0.4, 1.4, fill='#ff7a2c') +
             path('M-4 5Q0 1 4 5L3 8H-3ZM-9 10Q0 7 9 10Q0 19 -9 10Z', fill='#1d0803') +
             path('M-6.4 9.6L-4.4 14L-2.6 9ZM6.4 9.6L4.4 14L2.6 9Z', fill='#fff6dc'))
    return use(face_, x, y, size / 48, flip=flip)


def shoulder(tone, trim, lion):
    """Four rows of plates on the left side, under a lion's head or a rivet."""
    rows = ''
    for i, (y, out) in enumerate(((318, 0), (352, 9), (386, 13), (418, 12))):
        d = (
            f'M{178 - i * 10} {y - 14}C{140 - i * 8} {y - 16} {104 - out * 2} {y + 6} {92 - out * 2.2} {y + 44}'
            f'C{118 - out * 2} {y + 40} {150 - i * 8} {y + 36} {182 - i * 10} {y + 40}Z')
        rows = (
            path(d, fill=linear(tone[5], tone[3], tone[1], angle=60), stroke=trim[1], stroke_width=5.5) +
            path(d, fill='none', stroke=trim[3], stroke_width=3, filter=relief(2, 0.6, 0.5, margin=0.05)) +
            rows)
    return rows + (beast(136, 334, 58, trim) if lion else circle(
        150, 330, 8, fill=radial(trim[6], trim[4], trim[1], x=0.36, y=0.3), stroke=trim[0], stroke_width=1.4))


def mirror(x, r, tone, trim):
    """A polished disc that guards the chest."""
    return (circle(x, 398, r, fill=trim[2], stroke=trim[1], stroke_width=1.4) +
            circle(x, 398, r * 0.83, fill=linear(tone[6], tone[3], tone[1], angle=60), stroke=trim[1],
                   stroke_width=1.4) +
            path(f'M{x - r * .8} 398L{x} {398 - r * .75}L{x + r * .8} 398L{x} {398 + r * .75}Z', fill='none',
                 stroke=trim[3], stroke_width=2, opacity=0.8))


def armour(tone, trim=GILT, cloth='#8c1f16', lions=True):
    """Great names wear lions on their shoulders and two mirrors, others rivets and one."""
    chest = 'M150 480C148 420 156 360 196 322H306C346 360 354 420 352 480Z'
    red = tones(cloth)
    return ''.join((
        path(TORSO, fill=linear(tone[2], tone[0]),
             stroke='#0a0504', stroke_width=2), path(chest, fill=plates(tone)),
        shade('M300 300H420V480H330C350 420 340 350 300 300Z',
              opacity=0.6, clip=chest), cast('M243 330H259V480H243Z', trim, 2),
        mirror(208, 35, tone, trim) + mirror(294, 35, tone, trim) if lions else mirror(251, 42, tone, trim),
        cast(
            'M150 452H352V470H150Z', trim,
            2), both_sides(shoulder(
                tone,
                trim,
                lions)),
        path(
            'M186 318C190 288 212 276 222 272C226 300 276 300 288 270C300 276 316 290 318 318C290 344 214 344 186 318Z',
            fill=linear(red[4], red[2], red[1]), stroke=red[0], stroke_width=2),
        path('M194 316C220 334 286 334 310 314M202 300C226 320 280 320 302 298', fill='none', stroke=red[0],
             stroke_width=3, opacity=0.5)))


ROBE = 'M206 290C164 322 122 326 96 340C62 362 48 424 44 480H458C454 424 440 362 406 340C380 326 338 322 296 290L251 372Z'
GOWN = 'M206 290C182 316 152 326 134 342C106 366 94 424 92 480H410C408 424 396 366 368 342C350 326 320 316 296 290L251 372Z'


def robe(colour, under='#efe4cf', trim='#c99a3c', woman=False):
    """Its right side lies under the left one: the other way round it is a shroud."""
    tone, edge = tones(colour), tones(trim)
    outline, sleeve = (GOWN, 38) if woman else (ROBE, 0)
    return ''.join(
        (path(outline, fill=linear(tone[4], tone[3], tone[1], angle=50), stroke=tone[0], stroke_width=2),
         shade('M330 290H470V480H350C376 420 362 350 330 290Z', opacity=0.45, clip=outline),
         both_sides(
             path('M132 362C114 396 108 438 112 480Q104 430 132 362Z', fill=tone[0], stroke=tone[0],
                  stroke_width=2, opacity=0.75, transform=f'translate({sleeve} 0)') +
             use(cloud(40, edge[4], 2), 160 + sleeve * 0.6, 396, opacity=0.45)),
         path('M206 282L251 386L296 282L282 276L251 342L220 276Z',
              fill=linear(under, mix(under, '#6a4a34', 0.35)), stroke=mix(under, '#6a4a34',
                                                                          0.6), stroke_width=1.6),
         path('M213 286C199 300 195 306 189 312L248 440L266 400Z', fill=linear(edge[5], edge[3], edge[2]),
              stroke=edge[0], stroke_width=1.6),
         path('M289 286C303 300 307 306 313 312L254 480H206L242 392Z', fill=linear(edge[4], edge[3], edge[2]),
              stroke=edge[0], stroke_width=1.6),
         path('M299 297L232 466', fill='none', stroke=edge[1], stroke_width=1.6, opacity=0.7)))


def fan(skin, cloth, trim):
    """The crane-feather fan of a strategist, in his hand."""
    feathers = ''.join(
        path('M0 0C-13 -40 -15 -92 0 -124C15 -92 13 -40 0 0Z', fill=linear('#ffffff', '#dfe3e2', '#8d9a9c'),
             stroke='#5a6668', stroke_width=1, transform=f'rotate({a})') +
        path('M0 -6V-116', stroke='#7d8a8c', stroke_width=1, transform=f'rotate({a})')
        for a in (-56, 56, -42, 42, -28, 28, -14, 14, 0))
    light, base, shade, deep = skin
    tone, edge = tones(cloth), tones(trim)
    sleeve = (path('M-30 44C-10 38 18 38 34 46L64 130H-44Z', fill=linear(tone[5], tone[4], tone[3]),
                   stroke=tone[0], stroke_width=2) +
              path('M-30 44C-10 38 18 38 34 46L37 56C18 48 -10 48 -31 54Z', fill=linear(edge[5], edge[3]),
                   stroke=edge[0], stroke_width=1.4))
    fingers = ''.join(
        path(
            f'M{-12 + i * .6} {y}H{10 - i} Q{16 - i} {y + 4.4} {10 - i} {y + 8.8}H{-12 + i * .6}Q{-18 + i * .6} {y + 4.4} {-12 + i * .6} {y}Z',
            fill=linear(light, base), stroke=deep, stroke_width=1.1) for i, y in enumerate((12, 20, 28, 36)))
    thumb = path('M-14 20Q-16 8 -6 4Q2 2 3 8Q0 13 -5 15Z', fill=linear(light, base), stroke=deep,
                 stroke_width=1.1)
    return use(
        feathers + cast('M-7 -14H7L5 60H-5Z', GILT, 2.4) +
        circle(0, -8, 9, fill='#b3261e', stroke=GILT[4], stroke_width=3) +
        use(sleeve + fingers + thumb, 0, -4, 1.4), 128, 396, 0.92, -16)


# ---- hair and what is worn on it


def hair_cap(hair):
    """Hair drawn back from the brow."""
    return strands(
        'M190 168C182 120 196 74 250 70C304 70 322 116 314 170C308 160 306 146 302 134C290 116 276 108 254 108C228 108 210 116 200 134C196 146 194 158 190 168Z',
        hair
    ) + path(
        'M206 122C214 98 232 82 246 76M226 112C232 96 244 84 256 78M262 110C264 96 268 88 274 82M288 116C288 104 290 96 292 90',
        fill='none', stroke=hair[2], stroke_width=2, opacity=0.5)


def long_hair(hair):
    return strands(
        'M188 130C170 200 160 270 168 350C180 372 210 366 216 330H290C296 366 326 372 336 350C344 270 332 200 314 130Z',
        hair)


def locks(hair):
    """Loose strands before the ears."""
    return strands('M197 128C186 160 188 206 180 250C190 236 198 206 200 176Z', hair) + strands(
        'M303 122C314 160 316 210 328 254C314 238 304 210 302 176Z', hair)


def topknot(hair, tone=GILT):
    return (strands('M226 78C214 50 232 26 252 26C274 26 288 50 276 78Z', hair) + hair_cap(hair) +
            cast('M222 78C220 60 230 50 238 54L250 34L264 54C274 50 282 60 280 78C262 70 240 70 222 78Z',
                 tone, 3, 1.4) + cast('M194 62L218 58V63L194 66ZM284 58L318 52L322 56L284 64Z', tone, 2) +
            circle(251, 62, 5, fill='#c4301f', stroke=tone[1], stroke_width=1.4))


def scholar_cap(hair, colour='#3b4a54'):
    tone = tones(colour)
    d = 'M192 130C184 96 190 46 214 36C240 24 278 26 296 40C318 58 316 100 310 130C284 106 220 106 192 130Z'
    return (strands(
        'M188 172C186 150 188 132 194 122H308C314 136 316 152 314 172C306 160 304 148 300 136C276 118 222 118 202 136C196 148 194 160 188 172Z',
        hair
    ) + path(d, fill=linear(tone[5], tone[4], tone[2], angle=30), stroke=tone[0], stroke_width=2) + path(
        'M214 110C208 80 214 52 226 36M250 104C248 76 250 50 254 30M288 110C292 84 288 56 280 36',
        fill='none', stroke=tone[1], stroke_width=3, opacity=0.7
    ) + path(
        'M191 132C186 120 188 112 190 108C222 88 282 88 312 106C314 112 314 122 311 132C284 108 218 108 191 132Z',
        fill=linear(tone[4], tone[2]), stroke=tone[0], stroke_width=1.6) +
            cast('M250 90L260 102L250 114L240 102Z', JADE[1:] + ['#ffffff'], 2.4))


def helmet(tone, trim=GILT, plume='#b3261e'):
    red = tones(plume)
    dome = 'M186 136C180 84 208 52 250 48C294 52 322 84 316 136C290 112 212 112 186 136Z'
    cheek = 'M188 130C180 160 180 196 196 224C200 214 198 200 197 188C194 168 196 150 200 132Z'
    return ''.join((
        path('M250 34C262 4 306 -6 340 18C320 20 312 34 322 52C300 38 276 44 256 52Z',
             fill=linear(red[5], red[3], red[1], angle=20), stroke=red[0], stroke_width=2),
        path(
            'M262 36C280 20 304 14 324 18M268 42C286 32 300 30 312 34', fill='none', stroke=red[1],
            stroke_width=2, opacity=0.7), path(cheek, fill=plates(tone, 11), stroke=trim[1], stroke_width=3),
        path('M316 130C326 160 328 200 308 236C302 220 306 200 306 188C310 168 308 150 302 128Z', fill=plates(
            tone,
            11), stroke=trim[1], stroke_width=3),
        path(dome, fill=linear(
            tone[5], tone[4], tone[2], tone[1], angle=35), stroke='#0a0504', stroke_width=2),
        path(
            'M214 112C212 84 226 62 244 54M288 112C290 84 276 62 258 54', fill='none', stroke=tone[0],
            stroke_width=2.4, opacity=0.7),
        path('M200 96C206 76 220 64 232 60C222 74 214 92 212 108Z', fill='#fff', opacity=0.35, filter=blur(
            2, 0.4)),
        cast(
            'M183 140C180 128 182 118 186 112C214 88 288 88 316 112C320 118 322 128 319 140C290 112 212 112 183 140Z',
            trim, 2.6, 1.2),
        cast(
            'M250 70C262 82 266 96 274 102C266 116 258 118 250 128C242 118 234 116 226 102C234 96 238 82 250 70Z',
            trim, 3, 1.2),
        circle(250, 102, 6.5, fill=radial('#ffd0a0', '#e0432a', '#6a0f0a', x=0.38, y=0.3), stroke=trim[1],
               stroke_width=1.4), cast('M242 52L247 24Q250 14 253 24L258 52Z', trim, 2.4)))


def headband(hair, colour='#b3261e'):
    tone = tones(colour)
    return (strands(
        'M250 66C270 30 330 26 352 70C372 110 360 170 378 214C346 190 338 150 330 120C320 92 300 84 276 82Z',
        hair
    ) + hair_cap(hair) + path(
        'M312 118L352 108L346 122L372 134L314 132Z', fill=tone[3], stroke=tone[0], stroke_width=1.4
    ) + path(
        'M190 138C190 128 192 122 196 116C222 100 282 98 308 114C312 120 312 128 312 136C284 114 216 116 190 138Z',
        fill=linear(tone[5], tone[3], tone[2]), stroke=tone[0], stroke_width=1.6) +
            cast('M250 98L262 110L250 120L238 110Z', GILT, 2) +
            strands('M238 84C222 96 208 112 204 146C214 128 226 116 232 120C236 108 246 96 262 90Z', hair))


def feather_crown(hair):
    """A gilded crown with two long pheasant feathers."""

    def feather(flip):
        curve = 'M0 0C-26 -54 -96 -70 -150 6C-158 20 -160 30 -158 44C-150 0 -110 -44 -70 -42C-40 -40 -22 -20 -10 6Z'
        bars = ''.join(
            path(f'M{x} {y}l{dx} {dy}', stroke='#2a0f06', stroke_width=4, opacity=0.7)
            for x, y, dx, dy in ((-36, -42, 3, 14), (-58, -48, 0, 12), (-82, -48, -2, 13), (-106, -38, 5, 12),
                                 (-126, -22, 7, 10), (-142, -2, 9, 8), (-152, 18, 8, 5)))
        return use(
            path(curve, fill=linear('#f1b65a', '#a5401c', '#5a1c10', angle=180), stroke='#2a0f06',
                 stroke_width=1.4) + bars, 268 if flip else 232, 56, 1, flip=flip)

    return (feather(False) + feather(True) + topknot(hair) + cast(
        'M196 118C200 96 214 84 226 88L236 70L250 88L266 70L276 88C290 84 302 96 306 118C280 98 222 98 196 118Z',
        GILT, 3, 1.4) + circle(250, 100, 5.5, fill='#c4301f', stroke=GILT[1], stroke_width=1.4))


def ruler_crown(hair):
    """The flat mortar of a sovereign, with its curtains of beads."""
    beads = ''.join(
        path(f'M{x} 66V{126 - abs(x - 250) * .12:.0f}', stroke='#e8c878', stroke_width=1) + ''.join(
            circle(x, 72 + k * 11, 3, fill=('#f6efe0', '#d9553a',
                                            '#4fae8c')[k % 3], stroke='#3a1c05', stroke_width=0.6)
            for k in range(5)) for x in range(186, 322, 16))
    return (hair_cap(hair) +
            cast('M204 112C200 84 210 70 218 66H284C294 70 302 84 298 112C276 98 226 98 204 112Z', GILT, 3) +
            path('M154 40L346 34L334 66H168Z', fill=linear('#3a3440', '#16131a'), stroke=GILT[3],
                 stroke_width=3) + rect(166, 62, 170, 6, fill=linear(GILT[5], GILT[2])) + beads)


def lady_hair(hair, style):
    buns, curves = ((
        'M206 84C186 40 214 4 250 10C290 4 316 40 296 84C270 62 232 62 206 84Z',
        'M222 40C230 22 266 18 282 34M214 62C222 46 240 38 254 38'
    ), ('M214 88C186 92 160 70 166 44C172 20 206 16 220 36C230 50 232 66 236 78H266C270 66 272 50 282 36C296 16 330 20 336 44C342 70 316 92 288 88Z',
        'M178 50C180 34 198 30 208 40M294 40C304 30 322 34 324 50'),
                    ('M238 78C218 34 254 -2 296 12C334 28 332 76 296 90Z',
                     'M250 44C252 24 280 16 302 28M262 62C264 44 284 36 306 48'))[style]
    front = 'M192 182C182 128 196 78 250 74C306 76 322 128 312 186C308 160 304 142 290 126C276 112 262 106 248 98C238 112 212 120 204 138C196 152 194 168 192 182Z'
    pins = (
        cast('M250 66C258 76 268 76 276 70C274 84 264 92 250 94C236 92 226 84 224 70C232 76 242 76 250 66Z',
             GILT, 2.6, 1) + circle(250, 82, 4, fill='#d8452c') + ''.join(
                 path(f'M{x} {y}v14', stroke=GILT[4], stroke_width=1.4) +
                 circle(x, y + 17, 3, fill=radial('#fff', '#ffd7c4', '#d07a6a'))
                 for x, y in ((206, 100), (198, 106), (300, 98), (308, 104))))
    petal = (('#ffe3dc', '#ee8d84'), ('#fff3c8', '#e8a53c'), ('#f4f2ff', '#8fa6e0'))[style]
    flower = use(
        ''.join(
            ellipse(0, -8, 5.5, 8, fill=linear(
                *petal), stroke=mix(petal[1], '#3a1008', 0.5), stroke_width=0.8, transform=f'rotate({a})')
            for a in range(0, 360, 72)) + circle(0, 0, 3.4, fill=GILT[4]), 296, 72, 1.25)
    shine = path('M212 124C218 104 232 92 244 88M290 116C282 100 272 94 262 90', fill='none', stroke=hair[2],
                 stroke_width=3, opacity=0.6, filter=blur(0.8, 0.4))
    return (strands(buns, hair) +
            path(curves, fill='none', stroke=hair[2], stroke_width=3, opacity=0.6, stroke_linecap='round') +
            strands(front, hair) + shine + pins + flower)


# ---- beards


def beard(kind, hair):
    d = {
        'long':
            'M200 214C206 230 214 236 224 232C236 224 252 224 264 231C276 236 292 226 299 206C304 250 296 300 280 342C272 372 258 396 246 410C236 392 222 366 214 336C202 296 194 254 200 214Z',
        'full':
            'M196 196C204 222 214 232 226 230C236 224 252 224 262 230C280 232 296 216 304 190L312 214L304 222L314 240L298 246L302 264L284 264L280 282L264 274L250 292L238 274L222 282L218 264L200 262L204 246L190 238L199 222L190 208Z',
        'short':
            'M202 216C210 232 218 236 228 233C238 228 252 228 260 232C274 236 290 224 297 208C298 236 284 262 250 270C222 266 204 244 202 216Z',
        'goatee':
            'M232 240C240 236 252 236 258 240C262 262 256 290 246 306C238 290 230 262 232 240Z'
    }.get(kind)
    moustache = 'M243 218C236 214 226 218 220 226C214 234 208 236 202 234C208 246 222 242 230 232C236 226 240 224 243 223C248 224 254 226 260 231C270 242 284 244 290 232C282 234 276 230 270 225C262 216 250 214 243 218Z'
    parts = []
    if d:
        parts.append(strands(d, hair))
        if kind == 'long':
            parts.append(
                path(
                    'M214 240C212 290 226 350 244 396M232 236C230 290 238 340 246 392M252 236C256 290 252 340 248 392M274 236C276 290 264 346 250 392M290 224C292 270 284 310 272 344',
                    fill='none', stroke=hair[2], stroke_width=1.6, opacity=0.55))
        if kind in ('full', 'short'):
            parts.append(
                path(
                    'M206 226C210 240 216 250 222 256M222 238C224 250 230 260 236 264M264 238C264 250 260 260 256 266M282 232C280 244 276 252 270 258',
                    fill='none', stroke=hair[2], stroke_width=1.6, opacity=0.5))
        if kind != 'goatee':  # the mouth remains visible
            parts.append(path('M226 227C236 232 252 232 262 226C256 236 234 237 226 227Z', fill='#7a3026'))
    if kind:
        parts.append(strands(moustache, hair))
    return ''.join(parts)
