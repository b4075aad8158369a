"""The cottage in the hills at which a hero is called on."""
from album import picture
from buildings import hall
from features.heroes.hero.pictures import dimmed, outlook
from landscape import *

picture('brographies', 'visit_cottage', 234, 300, outlook(234, 300, ('#35505a', '#8fae9c', '#e6dcb4'), '#35503f', 11, (184, 54)),
        use(hall(120, 1, 'clay', 3, 6, 34), 170, 250), pine(26, 290, 220, '#16281c', 4), dimmed(234, 300, 0.5))
