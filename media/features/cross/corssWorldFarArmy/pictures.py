import emblems
from album import picture
from entries import entry
from things import GOLD

picture('world', 'btn_expedition', 78, 78, entry(emblems.horn(GOLD), '#8c1f16'))
