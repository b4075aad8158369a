"""The icons of all currencies and materials. Their names consist of "capital_" and the id of the type."""
from album import picture
from emblems import jar, letter, lotus, medal, purse, scales
from things import *

CRIMSON, AZURE, PURPLE, GREEN, ORANGE, PINK = (
    tones(colour) for colour in ('#d23a2a', '#3f8fd6', '#9a5fd0', '#45a877', '#e38a2e', '#dd6f9f'))


def fragments(tone):
    """A broken medal."""
    halves = (('M0 0H34L26 27L34 36L25 44L31 60H0Z', -4, -6), ('M60 0H34L26 27L34 36L25 44L31 60H60Z', 4, 6))
    return ''.join(
        group(group(medal(tone), clip_path=define('clipPath', path(half))),
              transform=f'translate({x} 0) rotate({turn} 30 10)') for half, x, turn in halves)


KNOWN = {
    1: (ingot, GOLD), 2: (ingot, GOLD), 3: (silver_ingots, SILVER), 4: (logs, WOOD), 5: (bars, STEEL),
    7: (grain_sack, RICE), 8: (coins, GOLD), 9: (flame, AZURE), 11: (bars, tones('#9a7fe0')),
    16: (star, GOLD), 17: (token, PURPLE, 'star'), 20: (token, tones('#b9803c'), 'crown'), 26:
        (ore, ORANGE), 35: (flame, GOLD), 38: (ore, AZURE), 42: (seal, SILVER, 'crown'), 43:
            (ticket, CRIMSON, 'banner'), 45: (crystal, AZURE), 47: (crystal, PURPLE), 70:
                (token, JADE, 'banner'), 102: (seal, GOLD, 'swords'), 107: (flame, CRIMSON), 108:
                    (scroll, GOLD, 'flame'), 1002: (token, CRIMSON, 'swords'), 1003: (flame, PURPLE),
    6: (token, GOLD, 'rise'), 13: (pendant, PINK), 28: (steed, AZURE), 36: (ticket, GOLD), 41:
        (orb, GREEN), 46: (ore, SILVER), 48: (coins, GREEN), 49: (token, GREEN, 'flame'), 50:
            (orb, AZURE), 51: (coins, tones('#b9803c')), 52: (scroll, CRIMSON, 'rise'), 25: (jar, WOOD), 29:
                (lotus, PINK), 24: (star, AZURE), 44: (crystal, PINK), 109: (ticket, ORANGE, 'star'), 1000:
                    (coins, AZURE), 14: (letter, CRIMSON), 15: (scales, GOLD), 22: (flame, AZURE), 30:
                        (token, AZURE, '令'), 32: (medal, GOLD), 33: (fragments, SILVER)
}
SHAPES = (token, orb, crystal, seal, coins, ticket, flame, scroll, star, ore)
COLOURS = (CRIMSON, AZURE, GREEN, PURPLE, ORANGE, GOLD, PINK)


def currency(kind):
    """Returns an icon for a type without a drawing of its own. Shape and colour depend on the id, so that neighbouring
    types differ."""
    shape, *rest = KNOWN.get(kind) or (SHAPES[kind % len(SHAPES)], COLOURS[kind % len(COLOURS)])
    drawing = shape(*rest)
    return use(drawing, 3, 3, 0.9) if shape in (ingot, logs, bars) else drawing  # these are wide


for kind in [*range(1, 121), *range(1000, 1010)]:
    picture('global', f'capital_{kind}', 60, 60, currency(kind))
    picture('capitalLarge', kind, 78, 78, use(currency(kind), 0, 0, 1.3))

# For unknown types of currency.
picture('global', 'capital_unknown', 60, 60, purse(ORANGE, ''))
picture('capitalLarge', 'unknown', 78, 78, use(purse(ORANGE, ''), 0, 0, 1.3))
