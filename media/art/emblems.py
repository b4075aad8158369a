"""Symbols for activities. Like those of things.py, they are drawn in a box of 60 x 60."""
from style import *
from things import GOLD, SILVER, STEEL, WOOD, blade, gleam, ground_shadow, inscribed, solid

LACQUER, SHEET, SKIN = tones('#c4301f'), PAPER + ['#fffaf0'], tones('#eab890')


def disc(x, y, r):
    return f'M{x - r} {y}A{r} {r} 0 1 1 {x + r} {y}A{r} {r} 0 1 1 {x - r} {y}Z'


def stroke(d, colour, width=1.6, **more):
    return path(d, fill='none', stroke=colour, stroke_width=width, stroke_linecap='round', stroke_linejoin='round',
                **more)


def around(count, radius, turn=0):
    return [(30 + radius * math.sin((i / count + turn) * math.tau), 30 - radius * math.cos(
        (i / count + turn) * math.tau)) for i in range(count)]


def cog(tone):
    corners = zip(around(8, 18, -0.04), around(8, 25, -0.024), around(8, 25, 0.024), around(8, 18, 0.04))
    return solid('M' + 'L'.join(f'{x:.1f} {y:.1f}' for tooth in corners for x, y in tooth) + 'Z' + disc(30, 30, 8), tone)


def tiles(tone):
    return ''.join(solid(box_path(x, y, 17, 17, 3), tone) for x in (11, 32) for y in (11, 32))


def letter(tone):
    return group(solid('M6 15H54V46H6Z', SHEET, 90, 1), stroke('M7 16L30 34L53 16M7 45L23 29M53 45L37 29', PAPER[1]),
                 solid(disc(30, 33, 6), tone), transform='rotate(-8 30 30)')


def shackles(tone):
    links = ''.join(solid(disc(x, y, 5.4) + disc(x, y, 2.4), tone) for x, y in ((17, 22), (24, 14), (35, 13), (43, 21)))
    return links + ''.join(solid(disc(x, 39, 13) + disc(x, 39, 7.4), tone) for x in (16, 44))


def pennant(tone, sign=''):
    return (solid('M12 4H16V58H12Z', WOOD, 0) +
            solid('M16 8C28 2 38 14 55 8L49 23L55 38C38 44 28 32 16 38Z', tone, 20) +
            text(sign or ' ', 32, 30, 19, fill='#fff3cf', font_weight='bold') + solid(disc(14, 5, 3.4), GOLD))


def cup(tone):
    return (ground_shadow(15, 55) + stroke('M16 14H7Q6 30 21 31M44 14H53Q54 30 39 31', tone[0], 5.6) +
            stroke('M16 14H7Q6 30 21 31M44 14H53Q54 30 39 31', tone[4], 3) +
            solid('M15 7H45C45 26 41 34 33 37V45L42 49V54H18V49L27 45V37C19 34 15 26 15 7Z', tone, 20, 3, 1.6) +
            gleam(22, 15, 5))


def podium(tone):
    return ''.join(
        solid(f'M{x} {y}h17V52h-17Z', stone, 90) + text(str(rank), x + 8.5, y + 15, 15, 'Liberation Serif',
                                                        fill=stone[0], font_weight='bold')
        for rank, x, y, stone in ((2, 4, 25, SILVER), (3, 39, 32, tones('#c07a45')), (1, 21.5, 11, tone)))


def chart(tone):
    return (solid('M5 13L21 8L39 14L55 9V47L39 52L21 46L5 51Z', SHEET, 20, 1) +
            path('M21 8L39 14V52L21 46Z', fill='#000', opacity=0.14) +
            stroke('M11 42Q18 26 28 33T43 23', tone[2], 2.2, stroke_dasharray='3 4') +
            stroke('M42 16L50 24M50 16L42 24', LACQUER[4], 3))


def compass(tone):
    return (solid(disc(30, 30, 24), tone) + circle(30, 30, 18.5, fill=PAPER[5], stroke=tone[1], stroke_width=1.2) +
            ''.join(circle(round(x, 1), round(y, 1), 1.2, fill=tone[1]) for x, y in around(8, 15)) +
            path('M41 17L34 34L26 26Z', fill=LACQUER[4]) + path('M19 43L34 34L26 26Z', fill=STEEL[2]) +
            circle(30, 30, 2.4, fill=GOLD[4]))


def hourglass(tone):
    return (solid('M17 10H43C43 22 34 26 33 30C34 34 43 38 43 50H17C17 38 26 34 27 30C26 26 17 22 17 10Z',
                  tones('#bfdbe2')) + path('M22 19H38L30 28ZM20 49Q30 36 40 49Z', fill=GOLD[3]) +
            solid('M12 5H48V11H12ZM12 49H48V55H12Z', tone, 90))


def moon(tone):
    return solid('M33 6A24 24 0 1 0 54 38A19 19 0 0 1 33 6Z', tone, 40, 3, 2) + gleam(44, 18, 7) + gleam(53, 27, 4)


def bust(tone):
    """Somebody in a robe, with his hair in a knot."""
    return (solid('M9 56C9 42 18 37 30 37C42 37 51 42 51 56Z', tone) + stroke('M23 38L32 50M37 38L27 55', tone[6], 2.2) +
            solid('M19 22C19 8 41 8 41 22C41 32 36 38 30 38C24 38 19 32 19 22Z', SKIN, 60, 1.2) +
            path('M18 23C15 5 45 5 42 23Q36 19 30 15Q24 19 18 23Z' + disc(30, 6, 5), fill='#1d1412') +
            stroke('M22 7H38', GOLD[4], 2) + circle(25.6, 25, 1.5, fill='#1d1412') + circle(34.4, 25, 1.5, fill='#1d1412') +
            stroke('M27 31Q30 33.4 33 31', '#9a3a2a', 1.4))


def company(first, second):
    return use(bust(second), 18, 3, 0.76) + use(bust(first), -3, 9, 0.8)


def parcel(tone, ribbon=GOLD):
    return (ground_shadow(22, 54) + solid('M10 27H50V53H10Z', tone, 90) + solid('M7 19H53V28H7Z', tone, 90) +
            solid('M26 19H34V53H26Z', ribbon, 0, 1.4) + solid('M30 19C18 20 12 12 17 7C23 4 28 12 30 19C32 12 37 4 43 7C48 12 42 20 30 19Z', ribbon))


def paper_lantern(tone):
    return (stroke('M30 2V10M26 50V59M30 50V60M34 50V59', GOLD[4], 2) +
            solid('M21 12H39C57 16 57 42 39 46H21C3 42 3 16 21 12Z', tone, 30, 3, 2) +
            stroke('M24 13C15 22 15 36 24 45M36 13C45 22 45 36 36 45M30 13V45', GOLD[4], 1.2) +
            solid('M21 8H39V13H21ZM21 45H39V50H21Z', GOLD, 90))


def drum(tone):
    return (ground_shadow(20, 54) + solid('M10 22C5 32 6 42 11 48C20 55 40 55 49 48C54 42 55 32 50 22Z', tone, 0, 2.6) +
            ellipse(30, 22, 20, 8, fill=radial(PAPER[5], PAPER[3]), stroke=GOLD[2], stroke_width=2) +
            ''.join(circle(x, y, 1.7, fill=GOLD[4]) for x, y in ((12, 32), (20, 35), (30, 36), (40, 35), (48, 32))) +
            stroke('M10 4L26 19M50 4L34 19', WOOD[4], 3.4))


def wheel(tone):
    rim = around(8, 20)
    return (solid(disc(30, 30, 24), tone) + ''.join(
        path(f'M30 30L{a[0]:.1f} {a[1]:.1f}A20 20 0 0 1 {b[0]:.1f} {b[1]:.1f}Z',
             fill=('#d23a2a', '#f6edd2', '#3f8fd6', '#f6edd2')[i % 4])
        for i, (a, b) in enumerate(zip(rim, rim[1:] + rim[:1]))) + solid('M30 14L35 30A5 5 0 1 1 25 30Z', tone))


def egg(tone):
    return (ground_shadow(16, 54) + solid('M30 5C42 5 49 26 49 37C49 48 40 54 30 54C20 54 11 48 11 37C11 26 18 5 30 5Z', tone, 60, 3, 3) +
            stroke('M13 30L21 35L27 27L34 36L40 28L47 32', tone[0], 2) + gleam(23, 17, 6))


def jar(tone, sign='drop'):
    return (ground_shadow(17, 55) + solid('M21 13H39V17C54 21 54 42 42 54H18C6 42 6 21 21 17Z', tone, 40, 3, 2) +
            solid('M17 6C24 2 36 2 43 6L40 15H20Z', LACQUER) + path('M30 23L43 36L30 49L17 36Z', fill=LACQUER[3]) +
            inscribed(sign, 30, 36, 15, '#ffe9b8'))


def carp(tone):
    return group(solid('M40 30L57 17Q52 30 57 43ZM20 19Q30 6 38 22ZM22 40L31 50L33 38Z', tones('#f0c060')) +
                 solid('M3 31C12 13 34 14 45 30C34 46 12 46 3 31Z', tone, 90, 3, 2) +
                 stroke('M17 22Q22 30 17 39M25 23q4 4 0 7q4 4 0 8M32 25q4 3 0 5q4 3 0 6', tone[1], 1.3) +
                 circle(11, 28, 2.2, fill='#120806'), transform='rotate(28 30 30)')


def fan(tone):
    return (solid('M30 52L3 25A36 36 0 0 1 57 25Z', tone, 90, 1.4) + path('M30 52L19 41A15 15 0 0 1 41 41Z', fill=WOOD[2]) +
            stroke('M30 52L12 18M30 52L24 13M30 52L36 13M30 52L48 18', tone[1], 1.2) + solid(disc(30, 51, 3), GOLD))


def cauldron(tone):
    return (ground_shadow(21, 55) + solid('M13 5H23V18H13ZM16 8V15H20V8ZM37 5H47V18H37ZM40 8V15H44V8Z', tone) +
            solid('M13 40H21L17 56H11ZM39 40H47L49 56H43ZM27 42H33V53H27Z', tone, 0) +
            solid('M6 16H54V21H51C53 38 44 46 30 46C16 46 7 38 9 21H6Z', tone, 60, 2.6, 1.6) +
            use(cloud(24, tone[1], 2), 29, 32))


def crown(tone):
    """The emperor's board with its strings of beads."""
    beads = ''.join(circle(x, 19 + k * 5 - (x - 30) * 0.1, 1.9, fill=('#e8452c', '#8fd8b4')[k % 2], stroke='#2a0c06',
                           stroke_width=0.5) for x in (7, 13, 47, 53) for k in range(5))
    return (solid('M20 18H40L43 50Q30 55 17 50Z', tone, 20, 2.6) + beads + solid('M3 14L57 8V14L3 20Z', tones('#54403a'), 90) +
            solid('M16 43Q30 47 44 43V50Q30 55 16 50Z', LACQUER, 90) + solid(disc(30, 31, 5), tones('#45a877')))


def target(tone):
    return (solid(disc(28, 32, 23), tone) + ''.join(
        circle(28, 32, r, fill=fill) for r, fill in ((17, PAPER[5]), (11.5, tone[3]), (6, PAPER[5]))) +
            stroke('M28 32L52 8', WOOD[1], 3.4) + solid('M45 15L46 6L53 1L54 6L59 7L54 14Z', GOLD))


def calendar(tone, sign):
    return (solid(box_path(9, 9, 42, 44, 3), SHEET, 90, 1) + solid('M9 9H51V21H9Z', tone, 90) +
            stroke('M19 5V13M41 5V13', GOLD[4], 3.4) + text(sign, 30, 46, 23, fill=tone[1], font_weight='bold'))


def scales(tone):
    return (stroke('M13 15L5 36M13 15L21 36M47 15L39 36M47 15L55 36', tone[5], 1.2) +
            solid('M28 6H32V48L42 52V55H18V52L28 48Z', tone, 0) + solid('M10 12H50V16H10Z', tone, 90) +
            solid('M3 36H23Q13 49 3 36ZM37 36H57Q47 49 37 36Z', tone, 90))


def hammer(tone):
    return group(solid('M27 16H33V62H27Z', WOOD, 0) + solid('M13 3H47L49 12L47 21H13L11 12Z', tone, 90, 2.6),
                 transform='rotate(35 30 30)')


def anvil(tone):
    return (ground_shadow(20, 53) + solid('M3 20H56V28Q42 30 40 38L48 48V53H14V48L22 38Q20 31 14 30Q6 28 3 20Z', tone, 90, 2.6) +
            gleam(34, 12, 8) + gleam(46, 9, 4))


def pickaxe(tone):
    return group(solid('M27.4 8H32.6V62H27.4Z', WOOD, 0) + solid('M3 20Q30 -8 57 20Q30 8 3 20Z', tone, 90, 2.4),
                 transform='rotate(32 30 30)')


def shield(tone, sign=''):
    return (solid('M30 4Q40 11 52 10C53 34 46 48 30 57C14 48 7 34 8 10Q20 11 30 4Z', GOLD) +
            path('M30 10Q38 15 47 15C47 33 42 44 30 51C18 44 13 33 13 15Q22 15 30 10Z', fill=linear(tone[4], tone[2])) +
            (text(sign, 30, 37, 20, fill='#fff3cf', font_weight='bold') if sign else solid(disc(30, 29, 7), GOLD)))


def die(tone):
    return group(solid(box_path(10, 10, 40, 40, 7), tone, 60, 3, 2),
                 *(circle(x, y, 3.8, fill=INK[2]) for x in (20, 40) for y in (20, 40)),
                 circle(30, 30, 4.4, fill=LACQUER[4]), transform='rotate(16 30 30)')


def lotus(tone):
    petal = 'M0 0C-12 -10 -9 -26 0 -36C9 -26 12 -10 0 0Z'
    return (ellipse(30, 49, 25, 6, fill=linear('#5fb070', '#22603a'), stroke='#0b2a18', stroke_width=1.4) +
            ''.join(use(solid(petal, tone, 90, 1.4), 30, 47, size, angle)
                    for angle, size in ((-64, 0.8), (64, 0.8), (-32, 0.95), (32, 0.95), (0, 1.1))))


def candle(tone):
    return (circle(30, 14, 15, fill=radial((0, '#ffd060', 0.8), (1, '#ff9020', 0))) + solid('M23 23H37V49H23Z', tone, 0) +
            path('M30 2C38 12 36 21 30 21C24 21 22 12 30 2Z', fill=linear('#ff8a2c', '#fff0a0')) +
            solid('M13 47H47Q44 55 30 55Q16 55 13 47Z', GOLD, 90))


def skull(tone):
    return (solid('M30 6C52 6 56 32 43 40V52H17V40C4 32 8 6 30 6Z', tone, 60, 3, 2) +
            path(disc(21, 29, 6) + disc(39, 29, 6) + 'M30 34L34 42H26Z', fill=INK[1]) +
            stroke('M24 46V52M30 46V52M36 46V52', INK[2]))


def cart(tone):
    return (stroke('M44 33L58 27', WOOD[4], 3.4) + solid('M8 27C3 15 13 9 19 14C20 4 34 4 35 14C41 9 50 15 45 27Z', tone) + stroke('M19 14Q22 19 21 25M35 14Q32 19 33 25', tone[1]) +
            solid('M4 25H49L45 39H8Z', WOOD, 90) + solid(disc(26, 43, 12) + disc(26, 43, 8), tones('#8a5a2c')) +
            stroke('M26 34V52M17 43H35M20 37L32 49M32 37L20 49', WOOD[5], 1.8))


def torch(tone):
    return group(solid('M26 28H34L32 60H28Z', WOOD, 0) +
                 path('M30 -3C33 6 44 10 41 21Q39 28 30 28Q21 28 19 21C18 14 23 13 24 7L27 11Q31 6 30 -3Z',
                      fill=linear(tone[4], '#ffe27a'), stroke=tone[1], stroke_width=1.2) +
                 solid('M20 25H40L36 34H24Z', STEEL, 90), transform='rotate(18 30 30)')


def medal(tone):
    return (solid('M14 3H26L33 26H24ZM46 3H34L27 26H36Z', LACQUER, 90) + solid(disc(30, 39, 16), tone, 60, 2.6) +
            circle(30, 39, 11.5, fill='none', stroke=tone[1]) + text('功', 30, 44.5, 15, fill=tone[0]))


def horn(tone):
    return (solid('M4 44C22 44 34 32 38 9L56 24C46 46 24 55 5 50Z', tone, 60, 2.6, 1.6) +
            stroke('M20 41L23 50M31 30L41 41', GOLD[4], 3.4) +
            ellipse(47, 16.5, 12, 4.4, fill=INK[1], stroke=GOLD[4], stroke_width=2, transform='rotate(40 47 16.5)'))


def slips(tone):
    """A book of bamboo."""
    return (''.join(solid(f'M{x} {8 + i % 2}h7v44h-7Z', tone, 0, 1.2) +
                    stroke(f'M{x + 3.5} 21v3m0 3v5m0 3v3', INK[2], 1.8) for i, x in enumerate(range(6, 54, 8))) +
            stroke('M5 16H55M5 45H55', LACQUER[3], 2))


def swords(tone):
    return use(blade(tone), 60, 0, flip=True) + blade(tone)


def paw(tone):
    return solid('M30 28C38 28 48 42 45 50C41 56 35 51 30 51C25 51 19 56 15 50C12 42 22 28 30 28Z' +
                 ''.join(disc(x, y, 6.4) for x, y in ((10, 29), (21, 15), (39, 15), (50, 29))), tone)


def ladder(tone):
    return (''.join(solid(f'M17 {y}H43v4.4H17Z', tone, 90) for y in (11, 22, 33, 44)) +
            solid('M18 4H23L17 57H12ZM37 4H42L48 57H43Z', tone, 0))


def key(tone):
    return group(solid(disc(30, 12, 12) + disc(30, 12, 5.6), tone) +
                 solid('M27 23H33V45H42V50H33V54H43V60H27Z', tone, 0), transform='rotate(40 30 30)')


def purse(tone, sign='coin'):
    return (ground_shadow(20, 55) + solid('M17 5Q24 10 30 6Q36 10 43 5L37 19C56 28 57 54 40 54H20C3 54 4 28 23 19Z', tone, 60, 3, 2) +
            stroke('M22 19H38', GOLD[4], 3.4) + inscribed(sign, 30, 38, 19, GOLD[5], font_weight='bold'))


def bell(tone):
    return (solid(disc(30, 9, 6) + disc(30, 9, 2.6), tone) + solid('M20 13H40C45 26 45 40 52 53Q30 44 8 53C15 40 15 26 20 13Z', tone, 20, 3, 1.6) +
            ''.join(circle(x, y, 1.8, fill=tone[1]) for x in (23, 30, 37) for y in (22, 29)) + stroke('M16 38H44', tone[1]))


def tent(tone):
    return (ground_shadow(25, 52) + solid('M3 52L10 30L30 14L50 30L57 52Z', tone, 30) + path('M30 30L39 52H21Z', fill=INK[1]) +
            stroke('M10 30H50', LACQUER[3], 3) + path('M30 15V2L43 6L30 10', fill=LACQUER[4], stroke=INK[1], stroke_width=1.4))


def bowl(tone):
    return (stroke('M36 24L55 5M41 25L58 11', WOOD[4], 2.4) + solid('M10 29C12 12 46 12 50 29Z', tones('#f6f0e0')) +
            solid('M5 28H55C54 40 47 47 39 49V54H21V49C13 47 6 40 5 28Z', tone, 60, 2.6, 1.6) + use(cloud(22, tone[6]), 29, 38))


def shop(tone):
    awning = ''.join(solid(f'M{9 + i * 8.4} 9h8.4L{14.8 + i * 10.2:.1f} 25q-5.1 7 -10.2 0Z', SHEET if i % 2 else tone, 90, 1)
                     for i in range(5))
    return solid('M10 24H14V52H10ZM46 24H50V52H46Z', WOOD, 0) + solid(disc(24, 37, 5) + disc(36, 37, 5), GOLD) + solid(
        'M7 40H53V53H7Z', WOOD, 90) + awning


def brush(tone):
    """What is signed."""
    return (solid('M8 8H42V54H8Z', SHEET, 90, 1) + stroke('M15 18H35M15 26H35M15 34H27', PAPER[1], 2) +
            rect(14, 41, 9, 9, 1, fill=LACQUER[4]) +
            group(solid('M41 -2H46V34H41Z', tone, 0) + solid('M40 34H47Q49 42 43.5 52Q38 42 40 34Z', tones('#3a3230')),
                  transform='rotate(24 43 34)'))


def sprout(tone):
    return (solid('M8 54Q30 36 52 54Z', tones('#8a5a2c'), 90) + stroke('M30 46V26', tone[2], 3.6) +
            solid('M30 32C14 34 6 24 6 13C20 11 30 18 30 32ZM30 27C30 12 40 5 55 6C55 20 46 29 30 27Z', tone))


def yin_yang(tone):
    return (solid(disc(30, 30, 24), tone) + circle(30, 30, 20, fill=PAPER[5]) +
            path('M30 10A20 20 0 0 1 30 50A10 10 0 0 1 30 30A10 10 0 0 0 30 10Z', fill=INK[1]) +
            circle(30, 20, 3.2, fill=INK[1]) + circle(30, 40, 3.2, fill=PAPER[5]))
