"""The village elder who represents the people."""
from album import picture
from heroes import half_picture

picture('heroHalfImage', 20194, 503, 473, half_picture(dict(skin=1, head='cap', body='robe', cloth='#6b5a44', facial='long', age=2, angry=False)))
