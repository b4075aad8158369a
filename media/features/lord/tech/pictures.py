"""The symbols of the technologies."""
from album import picture
from emblems import cart, slips, sprout
from things import *

for number, thing in enumerate((blade(STEEL), cuirass(STEEL), sprout(tones('#5aa040')), cart(WOOD), bow(WOOD), slips(RICE)), 1):
    picture('techIcon', number, 100, 100, rect(0, 0, 100, 100, fill=radial('#3f6a6a', '#14262a')), use(thing, 8, 8, 1.4))
