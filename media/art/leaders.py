"""The leaders of armies in battle: the main types of heroes, each on a horse.

    leader('sage')   # the packets general_sage_R and general_sage_L, with the moves of one side each

They have the same movements as soldiers, and a cloak, saddlecloth and flag in the colour of their side.
"""
from soldiers import *

SILVER, DARK, BRONZE_PLATE = tones('#c3ced8'), tones('#454a58'), tones('#a8703a')
INK_HAIR, WHITE_HAIR = '#1d1512', '#d9d6cf'


# Weapons point to the right, with the origin at the hand.
def glaive(cloth, _):
    return (limb([(-34, 0), (42, 0)], '#5a1c12', 2.4) +
            shape('M40 -3H50L53 -7L56 -3Q68 -4 78 -12Q74 8 44 7Z', lit(tones('#e6eef2')), 1) +
            circle(40, 0, 3.6, fill=GILT[4], stroke=LINE) + shape('M37 2Q32 6 33 14Q39 10 40 4Z', cloth[4], 0.8))


def lance(cloth, _):
    return (limb([(-40, 0), (52, 0)], '#b9c4cc', 2.2) + shape('M50 0L56 -4.6L80 0L56 4.6Z', lit(tones('#eef5f8')), 1) +
            shape('M50 -3Q42 -8 37 -2L40 0L36 5Q44 7 51 3Z', '#f3ead6', 0.8))


def halberd(cloth, _):
    steel = lit(tones('#dfe8ee'))
    return (limb([(-38, 0), (50, 0)], '#3a2018', 2.6) + shape('M48 0L54 -4L76 0L54 4Z', steel, 1) +
            shape('M44 -3V-11Q56 -13 64 -8Q56 -19 40 -15Q36 -9 38 -3Z', steel, 1) + shape('M40 3L42 10Q48 9 50 3Z', steel, 1) +
            shape('M36 2Q30 7 32 15Q39 11 40 3Z', cloth[4], 0.8))


def serpent(cloth, _):
    return (limb([(-40, 0), (46, 0)], '#23140e', 2.8) +
            shape('M44 -3Q51 -9 58 -3Q65 3 71 -3L83 -7Q78 4 68 6Q61 8 55 4Q50 1 45 4Z', lit(tones('#cfd8e0')), 1) +
            shape('M40 2Q35 6 36 14Q43 9 43 3Z', cloth[4], 0.8))


def jian(cloth, _):
    return (shape('M6 -2.6H36L43 0L36 2.6H6Z', lit(tones('#eef4f8')), 1) + limb([(5, -5), (5, 5)], GILT[4], 2) +
            limb([(-6, 0), (3, 0)], '#5a1c12', 2.4) + shape('M-7 0Q-14 2 -15 9Q-9 8 -6 2Z', cloth[4], 0.8))


def fan(_, __):
    plumes = ''.join(use(shape('M0 0C5 -7 4 -20 0 -27C-5 -20 -5 -7 0 0Z', lit(tones('#f4f1e8')), 0.9), 8, 0, 1, angle)
                     for angle in (18, 126, 42, 102, 72))
    return limb([(-3, 0), (8, 0)], '#7a4a22', 2.2) + use(plumes, -1, 0) + circle(9, 0, 3, fill=JADE[4], stroke=LINE)


# Position of the hand relative to the hip, and the weapon's angle at rest, drawn back, and at the strike.
HOLDS = {
    'glaive': (glaive, (11, -10, -58), (0, -32, -130), (21, -12, 18)),
    'lance': (lance, (10, -10, -46), (-4, -14, -10), (24, -13, 6)),
    'halberd': (halberd, (11, -10, -62), (-2, -30, -118), (22, -12, 14)),
    'serpent': (serpent, (11, -9, -50), (-4, -16, -14), (23, -12, 8)),
    'bow': (bow, (13, -12, 18), (18, -23, -8), (20, -23, -10)),
    'jian': (jian, (12, -12, -62), (-2, -36, -120), (23, -16, 10)),
    'fan': (fan, (17, -12, -16), (12, -20, -52), (25, -19, 14)),
}


def helm(metal, plume, wave, wings=False, feathers=False):
    """An open helmet with a neck guard; wings stand at its temples, or two long feathers sweep back from it."""
    crest = shape(f'M1 -51Q-2 -63 -16 {-60 + wave:.1f}Q-9 -55 -8 {-47 + wave / 2:.1f}Z', plume, 1)
    if feathers:
        crest = ''.join(
            limb([(x, -50), (x - 9, -72), (x - 27, -84 + wave), (x - 46, drop + wave * 2)], colour, 2.2)
            for x, drop, colour in ((-2, -72, '#7d5a2c'), (3, -80, '#e0b04c')))
    wing = shape('M-4 -46Q-14 -50 -17 -62Q-8 -58 -1 -53Z', lit(tones('#f4f1e8')), 1) if wings else ''
    return (crest + shape('M-9 -40L-13 -27Q-6 -25 -2 -28L-1 -40Z', metal[2], 1) +
            shape('M-10 -40Q-10 -52 2 -52Q13 -51 13 -41Z', lit(metal)) + limb([(-9, -40.5), (14, -41.5)], metal[5], 1.4) +
            shape('M8 -43L13 -50L15 -42Z', GILT[4], 0.9) + wing)


def headband(hair, colour, wave):
    return (shape(f'M-9 -34Q-24 {-32 + wave:.1f} -25 {-18 + wave:.1f}Q-14 -20 -6 -26Z', hair, 1) +
            shape('M-9 -34Q-14 -52 3 -52Q15 -50 12 -40Q4 -45 -1 -38L-4 -30Z', hair, 1) +
            limb([(-9, -41), (12, -43)], colour, 3) +
            limb([(-9, -41), (-20, -40 + wave), (-27, -34 + wave * 2)], colour, 1.8))


def kerchief(colour, wave):
    """A cloth over the topknot that falls down the back."""
    green = tones(colour)
    return (shape(f'M-7 -44Q-17 -34 {-18 + wave:.1f} -14Q-10 -12 -4 -24L-1 -40Z', lit(green), 1) +
            shape('M-3 -50Q-8 -61 2 -62Q11 -61 7 -50Z', lit(green), 1) +
            shape('M-10 -39Q-10 -52 2 -52Q13 -51 13 -40Q2 -45 -10 -39Z', lit(green)) +
            shape('M6 -49L10 -44L6 -40L3 -44Z', GILT[4], 0.8))


def cap(hair, colour, wave):
    """A scholar's cap, with two ribbons down the back."""
    return (shape('M-9 -33Q-13 -46 0 -47L11 -44Q4 -42 0 -36L-4 -29Z', hair, 1) +
            shape('M-9 -42L-7 -59Q3 -63 12 -57L13 -43Q2 -47 -9 -42Z', lit(tones(colour)), 1.2) +
            path('M-1 -60L0 -46M6 -60L7 -45', stroke=GILT[4], stroke_width=1.2) +
            ''.join(limb([(-9, -43), (-15 - lag, -34 + wave), (-17 - lag, -22 + wave)], colour, 1.7) for lag in (0, 5)))


def crown(hair, colour, wave):
    """A lord's: a topknot in gold, and a board with beads."""
    beads = ''.join(limb([(x, -54), (x + wave / 4, -45)], GILT[5], 0.9) for x in (11, 14, 17))
    return (shape('M-9 -33Q-13 -50 2 -51Q14 -50 12 -41Q4 -45 -1 -38L-4 -29Z', hair, 1) +
            shape('M-6 -49L-4 -56H8L10 -49Z', lit(GILT), 1) + shape('M-13 -60L18 -57V-53L-13 -56Z', lit(tones(colour)), 1.1) + beads)


def tresses(hair, colour, wave):
    """A lady's: piled up, with pins, and long down the back."""
    return (shape(f'M-7 -42Q-17 -30 {-16 + wave:.1f} -12Q{-19 + wave * 1.5:.1f} 0 {-24 + wave * 2:.1f} 6Q-6 0 -5 -24Z', hair, 1) +
            shape('M-9 -32Q-14 -51 3 -52Q16 -51 12 -38Q8 -46 0 -44Q-2 -36 -5 -29Z', hair, 1) +
            circle(-3, -56, 6, fill=hair, stroke=LINE, stroke_width=1) + circle(-10, -51, 4.4, fill=hair, stroke=LINE, stroke_width=1) +
            limb([(-9, -62), (6, -53)], GILT[5], 1.2) + circle(7, -53, 2, fill='#d8352a') +
            limb([(-9, -46), (-20, -42 + wave), (-30, -34 + wave * 2)], colour, 1.8))


BEARDS = {
    '': '',
    'long': 'M3 -31Q9 -33 11 -31Q14 -18 8 -8Q2 -20 3 -31Z',
    'fair': 'M2 -32Q9 -34 12 -31Q17 -14 10 2Q1 -14 2 -32Z',
    'full': 'M-4 -34Q0 -30 5 -33L12 -32Q15 -24 6 -20Q-4 -22 -4 -34Z',
    'goatee': 'M6 -30L10 -30Q11 -23 8 -17Q6 -22 6 -30Z',
}

# Headgear, colour of the armour (none: a robe), hair, horse and weapon.
# yapf: disable
LOOKS = {
    'warrior': dict(weapon='glaive', metal=GILT, head=lambda c, w: helm(GILT, c[4], w), beard='long', coat='#e9e2d2', mane='#8f8676'),
    'saint': dict(weapon='glaive', metal=GILT, robe='#2f7a3f', head=lambda c, w: kerchief('#2f7a3f', w), beard='fair', skin='#cf6244',
                  coat='#a5341f', mane='#3a0f0a'),  # Guan Yu
    'lancer': dict(weapon='lance', metal=SILVER, head=lambda c, w: helm(SILVER, '#f4f1e8', w, wings=True), coat='#efeae0', mane='#c9c2b4'),
    'champion': dict(weapon='halberd', metal=DARK, head=lambda c, w: helm(GILT, c[4], w, feathers=True), coat='#a5341f', mane='#3a0f0a'),
    'brute': dict(weapon='serpent', metal=DARK, head=lambda c, w: headband(INK_HAIR, c[4], w), beard='full', coat='#2f2a2c',
                  mane='#120d0e', skin='#cf9666', broad=1.14),
    'archer': dict(weapon='bow', metal=BRONZE_PLATE, head=lambda c, w: helm(BRONZE_PLATE, c[4], w), beard='long', hair=WHITE_HAIR,
                   coat='#c99a58', mane='#5a3a1c'),
    'sage': dict(weapon='fan', robe='#e4e6df', head=lambda c, w: cap(INK_HAIR, '#4b6474', w), beard='goatee', coat='#8d8f94', mane='#4c4e54'),
    'prophet': dict(weapon='jian', robe='#c79a2c', head=lambda c, w: kerchief('#d9a520', w), beard='fair', hair='#a39c90',
                    coat='#6b4a2c', mane='#241610'),  # Zhang Jiao
    'lord': dict(weapon='jian', metal=GILT, robe='#4a2c6a', head=lambda c, w: crown(INK_HAIR, '#2b2b3a', w), beard='goatee',
                 coat='#4a3328', mane='#1c110c'),
    'lady': dict(weapon='jian', metal=SILVER, head=lambda c, w: tresses('#2a1a1c', c[5], w), skin='#f6cfae', coat='#b8733c', mane='#f0dcb8',
                 broad=0.92, lips=True),
}
# yapf: enable


def trunk(look, cloth, pose):
    """The body above the hip."""
    hold, wave = HOLDS[look['weapon']], 3 * math.sin(pose.wind)
    x, y, angle = grip(hold, pose)
    skin, hair, metal = look.get('skin', SKIN), look.get('hair', INK_HAIR), look.get('metal')
    sleeve = tones(look['robe']) if 'robe' in look else cloth
    cape = shape(f'M-3 -26Q-20 {-22 + wave:.1f} -36 {-2 - wave * 2:.1f}Q-24 {3 + wave:.1f} -21 14Q-10 7 -4 8Z',
                 linear(cloth[5], cloth[3], cloth[1]))
    quiver = (''.join(limb([(-11 - i, -30), (-14 - i * 1.6, -39 + i)], '#efe2bd', 1.6) for i in range(3)) +
              limb([(-6, -8), (-12, -29)], '#6b4020', 5.4)) if look['weapon'] == 'bow' else ''
    chest = (cuirass(metal) + circle(3, -17, 4, fill=lit(GILT), stroke=LINE, stroke_width=0.9) if metal else
             shape('M-9 -25Q0 -29 9 -25Q12 -14 8 -3H-8Q-11 -14 -9 -25Z', lit(sleeve)) +
             path('M7 -26L-2 -12L-1 -4M2 -26L7 -16', fill='none', stroke=cloth[3], stroke_width=2.2))
    mouth = path('M7 -30.4Q9 -29 10.4 -30.6', fill='none', stroke='#b3262e', stroke_width=1.4) if look.get('lips') else ''
    beard = shape(BEARDS[look['beard']], hair, 0.8) if 'beard' in look else ''
    arm = limb([(-2, -22), ((x - 2) / 2 - 2, (y - 22) / 2 + 4), (x, y)], sleeve[3], 5 if sleeve is cloth else 6.4)
    held = use(hold[0](cloth, max(0, -pose.swing)), x, y, angle=angle + pose.sway)
    shoulder = (ellipse(-2, -22, 6.4, 5.2, fill=lit(metal), stroke=LINE, stroke_width=1.1) +
                path('M-7 -21Q-2 -18 3 -21', fill='none', stroke=GILT[5], stroke_width=1.1)) if metal else ''
    hand = circle(round(x, 1), round(y, 1), 3, fill=skin, stroke=LINE)
    drawn = ''.join((cape, quiver, shape('M-9 -4H9L14 11Q0 15 -14 11Z', lit(sleeve)), chest, belt(cloth), face(skin, pose), mouth,
                     beard, look['head'](cloth, wave), held, arm, shoulder, hand))
    return use(group(drawn, transform=f'scale({look.get("broad", 1)} 1)'), angle=pose.lean)


def flag(cloth, wave):
    return (limb([(-14, -50), (-22, -136)], '#3a2414', 1.8) + circle(-22, -138, 2.6, fill=GILT[4], stroke=LINE) +
            shape(f'M-22 -134Q-36 {-138 + wave:.1f} -56 {-132 - wave:.1f}L-51 {-118 - wave:.1f}L-55 {-103 - wave:.1f}'
                  f'Q-36 {-108 + wave:.1f} -19 -104Z', lit(cloth)) +
            circle(-36, -120, 7, fill='none', stroke=GILT[5], stroke_width=2))


def rider(kind, cloth, pose):
    look = LOOKS[kind]
    harness = (path('M26 -48Q33 -45 37 -50M-27 -43Q-20 -46 -14 -45', fill='none', stroke=GILT[4], stroke_width=1.8) +
               circle(31, -44, 2.4, fill=cloth[4], stroke=LINE))
    steed = flag(cloth, 3 * math.sin(pose.wind)) + horse(tones(look['coat']), look['mane'], cloth, pose, harness)
    trousers = tones(look['robe'])[2] if 'robe' in look else '#3a2c26'
    return sinking(mounted(steed, trunk(look, cloth, pose), pose, trousers), pose)


def leader(kind):
    for side in SIDES:
        fighters(f'general_{kind}_{side}', lambda cloth, pose: rider(kind, cloth, pose), 1.25, (side,))
