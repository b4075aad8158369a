"""The chart of ascension, and the branches of perfection."""
from album import picture
from effects import GOLD as GLOW, glow
from features.heroes.destiny.pictures import medallion
from features.heroes.hero.pictures import ARROW
from features.heroes.jiangxing.pictures import halo_ring, night
from style import *
from things import GOLD, STEEL, star

SET = 'zhaisheng'
RINGS = (70, 140, 210, 280)

picture('backgrounds', 'zhuoshengBg', 1280, 720, night(1280, 720, '#3a3a8a', 70))
picture('backgrounds', 'zhuoshengLingBg', 1280, 720, night(1280, 720, '#4a2a6a', 75))
picture('backgrounds', 'zhensheng_bg', 1280, 720, night(1280, 720, '#256a78', 80))
picture(SET, 'zhuosheng_chart', 640, 640, circle(320, 320, 316, fill='#05060f', opacity=0.45, stroke=GOLD[3], stroke_width=2),
        *(circle(320, 320, r, fill='none', stroke='#b8c4ff', stroke_width=1.5, opacity=0.4) for r in RINGS), use(glow(110, GLOW, 0.7), 265, 265))
for index, radius in enumerate(RINGS, 1):
    picture('zhaishengImg', f'huan_{index}', 2 * radius + 20, 2 * radius + 20, use(halo_ring(2 * radius + 12), 4, 4))
picture(SET, 'jiedian_0', 64, 64, use(medallion(48, '#3a3a44'), 8, 8))
for quality, (hue, sign) in enumerate(zip(('#45a04a', '#3f7fd6', '#d0902a', '#c8382a', '#9a4ad0'), '木水土火金'), 2):
    picture(SET, f'jiedianCan_{quality}', 64, 64, use(medallion(48, mix(hue, '#101018', 0.55)), 8, 8))
    picture(SET, f'jiedian_{quality}', 64, 64, use(medallion(52, hue, sign), 6, 6))
    picture(SET, f'jiedian_light_{quality}', 64, 64, halo_ring(64), use(medallion(52, hue, sign), 6, 6))
picture(SET, 'jiedian_Light', 64, 64, halo_ring(64))
picture(SET, 'jiedian_guanjian', 64, 64, path('M32 0L41 9H55V23L64 32L55 41V55H41L32 64L23 55H9V41L0 32L9 23V9H23Z', fill=linear(GOLD[5], GOLD[2])))
picture(SET, 'levelIcon', 60, 60, star(GOLD))
picture(SET, 'levelIcon_lock', 60, 60, group(star(STEEL), opacity=0.6))
picture(SET, 'jiantouBig', 54, 42, use(path(ARROW, fill=linear(GOLD[5], GOLD[2])), 0, 21, 1.5))
picture(SET, 'xian', 16, 4, rect(0, 0, 16, 4, fill='#ffe9a8'))
picture(SET, 'xians', 692, 560, path('M66 92L156 156L246 220L346 295L446 370L536 434L626 498M626 92L536 156L446 220L346 295L246 370L156 434L66 498', fill='none', stroke='#ffe9a8', stroke_width=3, opacity=0.6),
        use(glow(260, GLOW, 0.5), 216, 165))
for index in range(12):
    picture(SET, f'skill_1_{index + 1}', 80, 80, medallion(80, ('#c8382a', '#3f7fd6', '#d0902a', '#45a04a')[index // 3], '勇猛威智谋略忠义信仁德和'[index]))
picture(SET, 'icon_zhensheng', 100, 100, medallion(100, '#9a4ad0', '臻'))
picture(SET, 'guangquan', 126, 126, halo_ring(126))
picture(SET, 'dacheng', 26, 26, path('M4 14L11 21L23 5', fill='none', stroke='#8fe36a', stroke_width=4))
picture(SET, 'weidacheng', 26, 26, path('M5 5L21 21M21 5L5 21', fill='none', stroke='#ff6a50', stroke_width=4))
