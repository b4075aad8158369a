"""The list of all pictures: which resource each belongs to, its size in layout units and how it stretches."""
from style import document

PICTURES = {}  # (resource, name) -> Picture


class Picture:
    def __init__(self, width, height, body, grid):
        self.width, self.height, self.body, self.grid = width, height, body, grid

    def svg(self):
        return document(self.width, self.height, self.body)


def picture(resource, name, width, height, *parts, grid=None):
    """grid is the rectangle (x, y, width, height) that stretches when the picture is a frame."""
    assert (resource, name) not in PICTURES, name
    PICTURES[resource, name] = Picture(width, height, ''.join(parts), grid)
