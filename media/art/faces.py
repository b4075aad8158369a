"""Faces, drawn in a space 500 wide whose head lies about (250, 180), turned a little to the left and lit from there."""
from style import *

SKINS = [  # light, base, shade, deep
    ('#fbe0c2', '#e9b98f', '#b4714c', '#5e2a1c'),
    ('#f3cfa8', '#d79f70', '#9c5b3a', '#4d2015'),
    ('#e3b184', '#bd7f50', '#824627', '#3e190f'),
    ('#f2b08c', '#c96a48', '#8c3522', '#43120b'),  # the red face of a god of war
    ('#fdeadb', '#f3cdb4', '#cf8d75', '#743a30')
]
HAIRS = [('#16110f', '#0b0807', '#4b3d38'), ('#2a1c15', '#120b08', '#6d4b38'),
         ('#6e6a66', '#3d3a37', '#b9b4ad'), ('#d9d6cf', '#8f8b84', '#ffffff'),
         ('#3a120b', '#1c0705', '#8a3420')]

MAN = (
    'M197 128C191 150 192 172 195 190C196 204 199 216 206 228C214 243 232 259 245 261C259 261 278 250 289 230'
    'C297 216 302 204 305 186C309 160 309 138 303 118C290 84 210 86 197 128Z')
BROAD = (
    'M193 128C187 150 188 176 190 196C191 212 194 226 202 238C214 254 232 264 247 265C264 265 284 256 296 238'
    'C303 224 308 208 310 186C313 160 312 138 306 118C292 82 206 84 193 128Z')
WOMAN = (
    'M200 130C195 150 196 170 200 188C204 206 213 224 226 240C234 250 240 255 246 255C253 255 262 249 272 238'
    'C286 222 296 204 300 184C304 160 304 138 298 120C286 88 212 90 200 130Z')


def soft(d, colour, opacity, deviation, **more):
    return path(d, fill=colour, opacity=opacity, filter=blur(deviation, 0.6), **more)


def eye(x, y, width, tall, iris, lash, deep, woman, angry):
    """An almond eye: white, iris, the heavy upper lid and the crease above it."""
    w, t = width / 2, tall
    inner, outer = (x + w if x < 244 else x - w), (x - w if x < 244 else x + w)
    side = 1 if x > 244 else -1
    drop, rise = (2.6 if angry else 1), (3.4 if woman else 1.8)
    almond = (
        f'M{inner} {y + drop}C{x - side * w * .3} {y - t} {x + side * w * .45} {y - t * 1.05} {outer} {y - rise}'
        f'C{x + side * w * .6} {y + t * .62} {x - side * w * .3} {y + t * .75} {inner} {y + drop}Z')
    lid = (
        f'M{inner - side * 1} {y + drop + .6}C{x - side * w * .3} {y - t - 1} {x + side * w * .45} {y - t * 1.1 - 1} {outer + side * 3} {y - rise - (2 if woman else .6)}'
        f'C{x + side * w * .45} {y - t * .7} {x - side * w * .2} {y - t * .62} {inner - side * 1} {y + drop + .6}Z'
    )
    clip = define('clipPath', path(almond))
    r = tall * 0.92
    return ''.join((
        path(almond, fill=linear('#b9a79a', '#efe6da', '#e9ddd0')),
        group(
            circle(x - 1.5, y - 0.6, r,
                   fill='#120a07'),
            circle(
                x - 1.5, y - 0.6, r * 0.84, fill=radial(
                    (0, '#120a07'),
                    (0.45, '#120a07'),
                    (0.55, iris), (1, mix(
                        iris, '#000000', 0.5)))),
            path(
                f'M{inner} {y - t * 1.4}H{outer}V{y - t * .4}H{inner}Z', fill='#000',
                opacity=0.35, filter=blur(1, 0.5)), clip_path=clip),
        circle(x - 3.4, y - 2.6, 1.5, fill='#fff',
               opacity=0.95), path(lid, fill=lash, stroke=lash, stroke_width=0.7, stroke_linejoin='round'),
        path(
            f'M{x - side * w * .3} {y + t * .78}Q{x + side * w * .3} {y + t * .8} {outer} {y - rise + 1}',
            fill='none', stroke=deep, stroke_width=1, opacity=0.6),
        path(
            f'M{inner - side * 2} {y - t * .9}C{x - side * w * .2} {y - t * 2} {x + side * w * .5} {y - t * 2.05} {outer + side * 2} {y - t * 1.2}',
            fill='none', stroke=deep, stroke_width=1.2, opacity=0.55)))


def brow(x, y, width, thick, slant, colour, side, arched=False):
    inner, outer = x - side * width / 2, x + side * width / 2
    if arched:
        return path(
            f'M{inner} {y + slant * .6}Q{x + side * 4} {y - 7 - slant * .5} {outer + side * 3} {y - 1 - slant * .4}Q{x + side * 4} {y - 3.6 - slant * .4} {inner} {y + slant * .6 + thick}Z',
            fill=colour)
    return path(
        f'M{inner} {y + slant}C{x - side * 2} {y - slant * .4 - thick * .3} {x + side * width * .25} {y - slant - thick} {outer + side * 3} {y - slant * .7 + 1}'
        f'C{x + side * width * .25} {y - slant + thick * .2} {x} {y + thick * .5} {inner} {y + slant + thick}Z',
        fill=colour, stroke=colour, stroke_width=0.6, stroke_linejoin='round')


def face(shape, skin, hair, woman=False, age=0, angry=True, iris='#5a2f16', lips='', thick=6, scar=False):
    """The neck, and the face that lies over the collar."""
    light, base, shade, deep = skin
    clip = define('clipPath', path(shape))
    lash = '#140a08'
    lips = lips or ('#c4343a' if woman else '#a5523f')
    parts = [
        # neck
        path('M214 220C216 262 214 280 200 300H306C292 280 290 262 294 214Z', fill=linear(shade, deep, base)),
        soft('M212 236C230 270 270 268 296 220L300 296H206Z', deep, 0.75, 6)
    ]
    neck = ''.join(parts)
    parts = [
        # the ear on the near side
        path('M303 158C314 146 322 156 318 174C315 190 308 202 301 198Z', fill=linear(base, shade),
             stroke=deep, stroke_width=1.2),
        path('M307 164C313 160 315 170 310 184', fill='none', stroke=deep, stroke_width=1.4, opacity=0.6),
        path(shape, fill=linear(light, base, mix(base, shade, 0.4), angle=20))
    ]
    near = 'M330 90L330 280L250 280C262 262 276 240 282 214C288 190 284 170 290 150C292 130 284 110 270 90Z'
    shading = [
        soft(near, shade, 0.75, 8),
        soft('M330 110V280H262C284 262 296 236 300 206C304 176 302 140 296 110Z', deep, 0.55, 6),
        soft('M203 168C212 158 232 160 239 172C232 182 212 184 203 168Z', shade, 0.62, 4),
        soft('M250 170C262 158 286 158 294 170C286 186 262 184 250 170Z', shade, 0.75, 4),
        soft('M196 196C206 206 214 220 222 240L200 246Z', shade, 0.5, 5),
        soft('M286 196C276 208 268 222 262 240L290 240Z', deep, 0.3, 6),
        soft('M190 80H312V128C290 108 214 106 192 132Z', shade, 0.6, 7),
        # nose: the shaded flank, the ball and the shadow it throws
        soft('M243 172C246 186 250 196 254 204C250 211 242 211 238 210C243 198 242 184 243 172Z', shade, 0.85,
             2),
        soft('M228 210C236 216 248 216 255 208L252 218H232Z', deep, 0.5, 2.4),
        soft('M232 236C238 240 250 240 256 236L252 243H236Z', deep, 0.4, 2.2),
        soft('M240 150C238 168 236 186 232 200C236 206 240 204 241 198C243 180 243 164 244 150Z', light, 0.95,
             1.8),
        soft('M204 186C212 180 224 186 226 194C220 202 208 200 204 186Z', light, 0.7, 4),
        soft('M206 118C222 108 246 106 256 112C246 126 222 130 206 134Z', light, 0.6, 6),
        soft('M236 247C242 244 250 245 253 249C248 255 240 255 236 247Z', light, 0.5, 2.4)
    ]
    if woman:
        shading = (shading[:1] + shading[2:4] + [
            soft('M203 168C212 158 232 160 239 172C232 182 212 184 203 168Z', '#c0604a', 0.25, 4),
            soft('M206 198C214 192 224 196 224 204C218 210 210 208 206 198Z', '#e8705c', 0.45, 5),
            soft('M268 198C276 192 288 194 290 202C284 210 272 210 268 198Z', '#d85f4c', 0.4, 5)
        ] + shading[6:])
    if age:
        shading.append(
            path(
                'M224 206C218 214 216 222 218 230M258 206C266 214 268 222 266 230M206 184C212 189 222 190 230 187M256 188C266 191 280 190 288 184'
                'M216 128C232 122 254 122 274 128M220 136C234 131 252 131 268 136', fill='none', stroke=deep,
                stroke_width=1.3, opacity=0.2 + 0.18 * age))
    parts.append(group(*shading, clip_path=clip))
    size = 1.16 if woman else 1
    parts += [
        eye(221, 173, 27 * size, 6.4 * size, iris, lash, deep, woman, angry),
        eye(269, 173, 31 * size, 6.8 * size, iris, lash, deep, woman, angry)
    ]
    slant = (3.4 if woman else 4.5) if angry else 1.5
    y, t = (155, 2.6) if woman else (157, thick)
    parts += [brow(219, y, 34, t, slant, hair[1], -1, woman), brow(272, y, 38, t, slant, hair[1], 1, woman)]
    if not woman and angry:
        parts.append(
            path('M241 152C243 156 243 160 241 164M248 152C247 156 247 160 249 164', fill='none', stroke=deep,
                 stroke_width=1.3, opacity=0.55))
    parts.append(
        path('M228 205C230 210 235 208 239 210C243 212 248 210 251 205M252 202C252 198 250 196 248 195',
             fill='none', stroke=deep, stroke_width=1.5, stroke_linecap='round', opacity=0.85))
    if woman:
        parts += [
            path('M229 223C235 221 240 221 243 223C246 221 253 221 259 223C251 227 238 227 229 223Z',
                 fill=lips),
            path('M230 224C238 228 250 228 258 224C253 235 236 235 230 224Z', fill=mix(lips, '#ff9a86',
                                                                                       0.35)),
            path('M228 222.5C237 228 251 228 260 222.5', fill='none', stroke='#5a1812', stroke_width=1.2,
                 stroke_linecap='round'),
            ellipse(242, 230, 5, 1.3, fill='#fff', opacity=0.5)
        ]
    else:
        parts += [
            path('M226 226C234 222 240 223 243 224C247 222 254 222 262 226C254 228 236 229 226 226Z',
                 fill=mix(lips, deep, 0.4)),
            path('M228 227C238 229 252 229 261 226C256 234 236 235 228 227Z', fill=lips, opacity=0.8),
            path('M224 226C234 229 254 229 264 225', fill='none', stroke=deep, stroke_width=1.8,
                 stroke_linecap='round')
        ]
    if scar:
        parts.append(
            path('M276 146L266 196M270 160L277 163M267 176L274 179', fill='none', stroke='#7d2a1f',
                 stroke_width=2, opacity=0.7))
    parts.append(path(shape, fill='none', stroke=deep, stroke_width=1.8, opacity=0.75))
    return neck, ''.join(parts)


def strands(d, hair, count=0, **more):
    """A mass of hair: dark body, lighter at the crown of its curve, with an ink edge."""
    return path(d, fill=linear(hair[2], hair[0], hair[1], angle=60), stroke=hair[1], stroke_width=1.4, **more)
