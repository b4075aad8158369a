"""The disc on which a stone is shown."""
from album import picture
from features.lord.FiveElementsArray.pictures import trigram_ring

picture('elements', 'ele_bagBg', 220, 220, trigram_ring(220))
