"""The selection of a country and of a lord: cards with the rulers, and the marks of the selected one."""
from album import SKELETONS, particles, picture
from entrance import COUNTRIES, emblem
from frames import cast, inner_shadow
from heroes import KNOWN, edge_light, figure, layers
from landscape import *
from wardrobe import GILT

W, H = 300, 440
RULERS = {1: 20001, 2: 20029, 3: 20005}


def ground(colour, w, h, seed):
    """Hills in the country's colour, lit from behind."""
    tone = tones(colour)
    return (rect(0, 0, w, h, fill=linear(tone[1], tone[3], mix(tone[5], '#ffd9a0', 0.4), tone[2])) + ''.join(
        path(ridge(w, base, height, seed + base, 1.2, 9), fill=mix(tone[1], '#120806', dark))
        for base, height, dark in ((h * 0.62, 110, 0.1), (h * 0.74, 90, 0.45))))


def border(w, h):
    return inner_shadow(3, 3, w - 6, h - 6, 16, 12, 0.75) + cast(ring(1, 1, w - 2, h - 2, 6, 14), BRONZE, 2.4) + cast(
        ring(9, 9, w - 18, h - 18, 1.6, 8), BRONZE, 1)


def card(country):
    sign, colour = COUNTRIES[country]
    inside = define('clipPath', path(box_path(3, 3, W - 6, H - 6, 12)))
    return group(
        ground(colour, W, H, country * 7), use(figure(**KNOWN[RULERS[country]] | dict(weapon=None)), -45, 4, 0.78),
        rect(0, 190, W, H - 190, fill=linear((0, '#0c0504', 0), (0.4, '#0c0504', 0.88), (1, '#0c0504', 0.96))),
        clip_path=inside) + border(W, H) + use(emblem(sign, colour), 110, 214, 0.66)


for country in RULERS:
    picture('quickLogin', f'force_{country}', W, H, card(country))


def glow(w, h, cut):
    return path(box_path(8, 8, w - 16, h - 16, cut), fill='none', stroke='#ffb030', stroke_width=9, opacity=0.8,
                filter=blur(4, 0.1)) + path(box_path(9, 9, w - 18, h - 18, cut), fill='none', stroke='#fff0b0',
                                            stroke_width=3)


picture('quickLogin', 'role_veil', 16, 180,
        rect(0, 0, 16, 180, fill=linear((0, '#080404', 0.15), (0.45, '#080404', 0.5), (0.66, '#0c0504', 0.93),
                                        (1, '#0c0504', 0.97))), grid=(4, 0, 8, 180))
picture('quickLogin', 'force_chosen', W + 28, H + 28, glow(W + 28, H + 28, 18), grid=(40, 40, W - 52, H - 52))
picture('quickLogin', 'role_card', 229, 408,
        group(ground('#7a4a2a', 229, 408, 3),
              rect(0, 150, 229, 258, fill=linear((0, '#0c0504', 0), (0.4, '#0c0504', 0.88), (1, '#0c0504', 0.96))),
              clip_path=define('clipPath', path(box_path(3, 3, 223, 402, 12)))), border(229, 408))

picture('quickLogin', 'role_shade', 60, 100, rect(0, 0, 60, 100, fill=linear((0, '#0c0504', 0), (0.8, '#0c0504', 0.92),
                                                                             (1, '#0c0504', 0.96))), grid=(20, 0, 20, 100))
picture('CreateRoleNew', 'xzrw_zhezhao', 134, 168, path(box_path(1, 1, 132, 166, 9), fill='#ffe6b0', opacity=0.55))
picture('CreateRoleNew', 'xzrw_xuanzhong', 150, 184, glow(150, 184, 14))

# ---- the lords, drawn in layers that move relative to each other

SIZE, FOOT, NECK, MARGIN = 1.08, 474, 262, 70  # cloaks are wider than a portrait
FIGURES = {  # with the position in the client
    100001: ('dongzhuo_duanjian', 915), 100002: ('nanzhu2', 835), 100003: ('anzhu1', 835),
    100004: ('nvzhu1', 865), 100005: ('nvzhu2', 915), 100006: ('nvzhu3', 895)
}
MIDDLE = 962  # centre of all figures: the widest one still fits the stage
LEFT = -(250 + MARGIN) * SIZE
SKELETON = f"""<skeleton>
  <bone name="stand" x="SHIFT" y="398"/>
  <bone name="back" parent="stand" picture="back" px="{LEFT}" py="{-FOOT * SIZE}"/>
  <bone name="body" parent="stand" picture="body" px="{LEFT}" py="{-FOOT * SIZE}"/>
  <bone name="head" parent="body" y="{(NECK - FOOT) * SIZE}" picture="head" px="{LEFT}" py="{-NECK * SIZE}"/>
  <animation name="NAME" seconds="4.4">
    <bone name="back" angle="-0.5 0.6" scaleX="0 0.012"/>
    <bone name="body" scaleY="0 0.014" scaleX="0 0.005"/>
    <bone name="head" angle="-0.7 0.4 0.9 0.1" y="0 1.5"/>
  </animation>
</skeleton>"""
for lord, (name, x) in FIGURES.items():
    for part, body in zip(('back', 'body', 'head'), layers(**KNOWN[lord])):
        picture('spine/' + name, part, (500 + 2 * MARGIN) * SIZE, FOOT * SIZE,
                group(body, transform=f'scale({SIZE}) translate({MARGIN} 0)',
                      filter=None if part == 'back' else edge_light()))
    animation = 'daiji' if name == 'nanzhu2' else 'animation'
    SKELETONS['spine/' + name] = SKELETON.replace('NAME', animation).replace('SHIFT', str(MIDDLE - x))

# ---- particles around the lords. The client draws them at (480, 200), far from the figures


def air(rise, spin, count, seed):
    """Small particles that rise or fall and fade in and out, each with its own column and phase."""

    def frame(turn):
        for index in range(count):
            lane, start, grade = scatter(seed + index, 3)
            age = (turn + index / count) % 1
            x = MIDDLE - 480 + 70 + (lane - 0.5) * 380 + 26 * math.sin(2 * math.pi * (age + grade))
            yield (index % 3, x, 80 + 120 * start - rise * (age - 0.5), 0.5 + 0.6 * grade,
                   spin * (age + start), min(1, 3 * math.sin(math.pi * age)**2))

    return frame


particles('huoxing', 'L', 24, air(460, 0, 26, 100), [
    circle(12, 12, 12, fill=radial((0, '#fffbe0'), (0.22, colour), (0.45, colour, 0.35), (1, colour, 0)))
    for colour in ('#ffd860', '#ffb030', '#ff7a2c')
])
particles('huaban', 'L', 24, air(-460, 7, 18, 200), [
    use(path('M0 -5L2 -8C8 -5 7 4 0 9C-7 4 -8 -5 -2 -8Z', fill=linear('#fff2f6', colour)), 12, 12, 1.2)
    for colour in ('#ffd0dc', '#ffb8cc', '#f08aa8')
])
