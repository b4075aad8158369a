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
    'M201 130C196 150 196 172 200 190C204 209 214 227 227 240C235 248 241 252 247 252C254 252 263 247 272 238'
    'C286 224 296 205 300 185C304 160 304 138 298 120C286 88 212 90 201 130Z')


def soft(d, colour, opacity, deviation, **more):
    return path(d, fill=colour, opacity=opacity, filter=blur(deviation, 0.6), **more)


def eye(x, y, width, tall, iris, lash, deep, angry):
    """An almond eye: white, iris, the heavy upper lid and the crease above it."""
    w, t = width / 2, tall
    side = 1 if x > 244 else -1
    inner, outer, drop = x - side * w, x + side * w, 2.6 if angry else 1
    almond = (
        f'M{inner} {y + drop}C{x - side * w * .3} {y - t} {x + side * w * .45} {y - t * 1.05} {outer} {y - 1.8}'
        f'C{x + side * w * .6} {y + t * .62} {x - side * w * .3} {y + t * .75} {inner} {y + drop}Z')
    lid = (
        f'M{inner - side} {y + drop + .6}C{x - side * w * .3} {y - t - 1} {x + side * w * .45} {y - t * 1.1 - 1} {outer + side * 3} {y - 2.4}'
        f'C{x + side * w * .45} {y - t * .7} {x - side * w * .2} {y - t * .62} {inner - side} {y + drop + .6}Z'
    )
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
                f'M{inner} {y - t * 1.4}H{outer}V{y - t * .4}H{inner}Z', fill='#000', opacity=0.35,
                filter=blur(1, 0.5)), clip_path=define('clipPath',
                                                       path(almond))),
        circle(x - 3.4, y - 2.6, 1.5, fill='#fff',
               opacity=0.95), path(lid, fill=lash, stroke=lash, stroke_width=0.7, stroke_linejoin='round'),
        path(
            f'M{x - side * w * .3} {y + t * .78}Q{x + side * w * .3} {y + t * .8} {outer} {y - 0.8}',
            fill='none', stroke=deep, stroke_width=1, opacity=0.6),
        path(
            f'M{inner - side * 2} {y - t * .9}C{x - side * w * .2} {y - t * 2} {x + side * w * .5} {y - t * 2.05} {outer + side * 2} {y - t * 1.2}',
            fill='none', stroke=deep, stroke_width=1.2, opacity=0.55)))


def lady_eye(x, y, w, iris, lash, deep, angry):
    """A long eye that rises to the temple, with a large iris and lashes that end in a wing."""
    side = 1 if x > 244 else -1
    dx = lambda share: f'{x + side * w * share:.1f}'
    low, high, tip = y + 2.5, y - (6.5 if angry else 8), y - 3.5
    upper = f'M{dx(-1)} {low}C{dx(-.6)} {high} {dx(.45)} {high - 1} {dx(1.02)} {tip}'
    almond = upper + f'C{dx(.7)} {y + 6} {dx(-.4)} {y + 7} {dx(-1)} {low}Z'
    return ''.join(
        (path(almond, fill='#fbf3ec'),
         group(circle(x - 1, y - 0.4, 6.4, fill='#1a0d08'),
               circle(x - 1, y + 0.6, 4.9, fill=radial('#1a0d08', iris, y=0.3, r=0.7)),
               clip_path=define('clipPath', path(almond))), circle(x - 3.2, y - 2.6, 1.7, fill='#fff'),
         path(upper + f'L{dx(1.28)} {tip - 3}C{dx(.7)} {high - 3.4} {dx(-.5)} {high - 2.6} {dx(-1)} {low}Z',
              fill=lash),
         path(f'M{dx(-.6)} {high - 1.6}C{dx(-.1)} {high - 5} {dx(.6)} {high - 4.4} {dx(1.1)} {tip - 5}',
              fill='none', stroke=deep, stroke_width=1, opacity=0.5)))


def brow(x, y, width, thick, slant, colour, side):
    inner, outer = x - side * width / 2, x + side * width / 2
    return path(
        f'M{inner} {y + slant}C{x - side * 2} {y - slant * .4 - thick * .3} {x + side * width * .25} {y - slant - thick} {outer + side * 3} {y - slant * .7 + 1}'
        f'C{x + side * width * .25} {y - slant + thick * .2} {x} {y + thick * .5} {inner} {y + slant + thick}Z',
        fill=colour, stroke=colour, stroke_width=0.6, stroke_linejoin='round')


def willow_brow(x, y, side, rise, colour):
    """Long, thin and curved like a leaf."""
    dx = lambda reach: f'{x + side * reach}'
    return path(
        f'M{dx(-15)} {y + 3}C{dx(-5)} {y - 5 - rise} {dx(9)} {y - 6 - rise} {dx(21)} {y + 3 - rise}'
        f'C{dx(8)} {y - 2 - rise} {dx(-4)} {y - 1 - rise * .5} {dx(-15)} {y + 3}Z', fill=colour, opacity=0.85)


def neck(skin, woman):
    """It reaches down into the open collar."""
    light, base, shade, deep = skin
    return (path(
        'M225 214C226 254 224 272 200 290L252 356L300 290C278 272 279 254 282 210Z' if woman else
        'M214 220C216 262 214 280 200 300L252 356L306 300C292 280 290 262 294 214Z', fill=linear(
            shade, mix(shade, base, 0.6), base)) +
            soft('M222 232C234 268 266 268 286 220L282 276H226Z', deep, 0.5, 6))


def man(skin, hair, age, angry, iris, thick, scar, eyes):
    """The shades of a man's face, and what is drawn over them."""
    light, base, shade, deep = skin
    lips = '#a5523f'
    shades = [
        soft(
            'M330 90L330 280L250 280C262 262 276 240 282 214C288 190 284 170 290 150C292 130 284 110 270 90Z',
            shade, 0.75, 8),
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
    if age:
        shades.append(
            path(
                'M224 206C218 214 216 222 218 230M258 206C266 214 268 222 266 230M206 184C212 189 222 190 230 187M256 188C266 191 280 190 288 184'
                'M216 128C232 122 254 122 274 128M220 136C234 131 252 131 268 136', fill='none', stroke=deep,
                stroke_width=1.3, opacity=0.2 + 0.18 * age))
    slant = 4.5 if angry else 1.5
    lines = [
        eye(221, 173, 27, 6.4 * eyes, iris, '#140a08', deep, angry),
        eye(269, 173, 31, 6.8 * eyes, iris, '#140a08', deep, angry),
        brow(219, 157, 34, thick, slant, hair[1], -1),
        brow(272, 157, 38, thick, slant, hair[1], 1)
    ]
    if angry:
        lines.append(
            path('M241 152C243 156 243 160 241 164M248 152C247 156 247 160 249 164', fill='none', stroke=deep,
                 stroke_width=1.3, opacity=0.55))
    lines += [
        path('M228 205C230 210 235 208 239 210C243 212 248 210 251 205M252 202C252 198 250 196 248 195',
             fill='none', stroke=deep, stroke_width=1.5, stroke_linecap='round', opacity=0.85),
        path('M226 226C234 222 240 223 243 224C247 222 254 222 262 226C254 228 236 229 226 226Z',
             fill=mix(lips, deep, 0.4)),
        path('M228 227C238 229 252 229 261 226C256 234 236 235 228 227Z', fill=lips, opacity=0.8),
        path('M224 226C234 229 254 229 264 225', fill='none', stroke=deep, stroke_width=1.8,
             stroke_linecap='round')
    ]
    if scar:
        lines.append(
            path('M276 146L266 196M270 160L277 163M267 176L274 179', fill='none', stroke='#7d2a1f',
                 stroke_width=2, opacity=0.7))
    return shades, lines


def lady(skin, hair, angry, iris):
    """The same of a woman's: few shades, a small nose and a small mouth."""
    light, base, shade, deep = skin
    shades = [
        soft('M330 90V280H258C280 252 292 226 294 196C296 160 292 130 280 96Z', shade, 0.6, 9),
        soft('M190 80H312V128C290 108 214 106 192 132Z', shade, 0.5, 7),
        soft(
            'M200 176C212 160 234 162 240 174C250 160 284 158 298 174C286 184 262 182 244 180C230 184 210 184 200 176Z',
            '#d0705a', 0.26, 5),
        soft('M203 200C211 192 224 195 225 204C218 212 208 210 203 200Z', '#ee7a66', 0.42, 5),
        soft('M266 200C275 192 291 194 292 203C284 212 271 211 266 200Z', '#dc6650', 0.42, 5),
        soft('M236 244C242 241 250 242 253 246C248 251 240 251 236 244Z', light, 0.6, 2.4)
    ]
    rise = 4 if angry else 1
    lines = [
        lady_eye(221, 177, 15, iris, '#1a0d0a', deep, angry),
        lady_eye(269, 177, 16.5, iris, '#1a0d0a', deep, angry),
        willow_brow(219, 157, -1, rise, hair[0]),
        willow_brow(271, 157, 1, rise, hair[0]),
        path('M236 206.5Q241 210.5 247 206M243 188Q247 197 247 201', fill='none', stroke=shade,
             stroke_width=1.6, stroke_linecap='round'),
        path('M231 223C236 219.5 240 219.5 243 221.5C246 219.5 251 219.5 256 223C250 225 237 225 231 223Z',
             fill='#b82a34'),
        path('M231 223C237 225 250 225 256 223C252 232 235 232 231 223Z', fill='#d8484a'),
        ellipse(242, 227.4, 4, 1.1, fill='#fff', opacity=0.55)
    ]
    return shades, lines


def face(shape, skin, hair, woman=False, age=0, angry=True, iris='#5a2f16', thick=6, scar=False, eyes=1):
    """The face, which lies over the collar. eyes is how far they are open."""
    light, base, shade, deep = skin
    shades, lines = lady(skin, hair, angry, iris) if woman else man(skin, hair, age, angry, iris, thick, scar,
                                                                    eyes)
    return ''.join((
        # the ear on the near side
        path('M303 158C314 146 322 156 318 174C315 190 308 202 301 198Z', fill=linear(base, shade),
             stroke=deep, stroke_width=1.2),
        path('M307 164C313 160 315 170 310 184', fill='none', stroke=deep, stroke_width=1.4, opacity=0.6),
        path(shape, fill=linear(light, base, mix(base, shade, 0.4), angle=20)),
        group(*shades, clip_path=define('clipPath', path(shape))),
        *lines,
        path(shape, fill='none', stroke=deep, stroke_width=1.8, opacity=0.75)))


def strands(d, hair, count=0, **more):
    """A mass of hair: dark body, lighter at the crown of its curve, with an ink edge."""
    return path(d, fill=linear(hair[2], hair[0], hair[1], angle=60), stroke=hair[1], stroke_width=1.4, **more)
