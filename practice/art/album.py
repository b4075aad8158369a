"""The list of all pictures: where each is packed, its size in layout units and how it stretches."""
from style import document

# Resources whose pictures share atlases are packed as texture/NAME/NAME; in every other resource each picture is
# a packet of its own, image/RESOURCE/NAME. The numbers are pixels for each layout unit.
ATLASES = {'global': 1.5, 'quickLogin': 1.5, 'CreateRoleNew': 1.5, 'mainCity': 1.5}

PICTURES = {}  # (resource, name) -> Picture


class Picture:
    def __init__(self, width, height, body, grid=None):
        self.width, self.height, self.body, self.grid = width, height, body, grid

    def svg(self):
        return document(self.width, self.height, self.body)


def picture(resource, name, width, height, *parts, grid=None):
    """grid is the rectangle (x, y, width, height) that stretches when the picture is a frame."""
    assert (resource, str(name)) not in PICTURES, name
    PICTURES[resource, str(name)] = Picture(width, height, ''.join(parts), grid)


def packet(resource, name):
    """The packet that holds a picture, and its scale: no more than a texture of 2048 x 1024 takes."""
    if resource in ATLASES:
        return f'texture/{resource}/{resource}', ATLASES[resource]
    picture = PICTURES[resource, name]
    return f'image/{resource}/{name}', round(min(1.5, 2048 / picture.width, 1024 / picture.height), 3)
