"""The list of all pictures with their packets, sizes in layout units and stretchable areas."""
from style import document

# The pictures of a resource share an atlas, texture/RESOURCE/RESOURCE. The exceptions are pictures that are loaded one
# by one. Each has a packet of its own, image/RESOURCE/NAME.
SINGLES = set("""
    adverttip areaBackgroundPath arealBackgroundPath backgrounds battlefrontImage beidou boot buffLarge capitalLarge
    carouselAds characterBattleImage characterHalfImage characterHeadImage CoinImage countrybuildingBig
    countrybuildingsmall defanceTowerBattle defanceTowerWorld exciting excitingEventImage festival fightsoul
    fightsoulMystery funcTips guoyunImage heroBattleImage heroHalfImage heroHeadImage heroSkinNameIcon herobigHeadImage
    horseBody horseHead investImage itemImage lvup mastery missionBackgroundImage missionItemImage
    missionSmallBGImage NewSuperiorWeaponIcon ordnance politicsImage qingdianImg racetrack resourceBattle scene
    soldierType soulcontracts suits techIcon temporaryShop titleIcon tutorialImage wagon warBackgroundImage
    warBigSkillBGImage warTitleImage weaponIcon weaponSoulIcon zhaishengImg zswj
""".split())
SCALE = 1.5  # pixels for each layout unit
FONT_SCALES = {}  # resource -> scale, for the bitmap fonts

PICTURES = {}  # (resource, name) -> Picture
ANIMATIONS = {}  # resource -> description of its animations
SKELETONS = {}  # spine/NAME -> how the pictures of the resource move


class Picture:

    def __init__(self, width, height, body, grid=None):
        self.width, self.height, self.body, self.grid = width, height, body, grid

    def svg(self):
        return document(self.width, self.height, self.body)


def picture(resource, name, width, height, *parts, grid=None):
    """grid is the rectangle (x, y, width, height) that stretches when the picture is a frame."""
    assert (resource, str(name)) not in PICTURES, name
    assert not grid or (grid[0] + grid[2] <= width and grid[1] + grid[3] <= height), name
    PICTURES[resource, str(name)] = Picture(width, height, ''.join(parts), grid)


def effect(name, animations, count=12, fps=12, folder='effect'):
    """A packet of animations, each given as its size and a function that draws it at a time from 0 to 1."""
    resource, described = f'{folder}/{name}', ''
    for animation, (size, draw) in animations.items():
        frames = ''
        for index in range(count):
            frame = f'{animation}{index:02}'
            picture(resource, frame, size, size, draw(index / count))
            frames += f'<Frame texture="{frame}" x="{-size / 2}" y="{-size / 2}"/>'
        described += f'<Animation name="{animation}" fps="{fps}">{frames}</Animation>'
    ANIMATIONS[resource] = f'<AnimationQuene id="{name}" partMode="0" fps="{fps}">{described}</AnimationQuene>'


def particles(name, animation, size, frame, drawings, seconds=4, fps=30):
    """An animation of a few small drawings that move. frame(time from 0 to 1) yields each as the number of its
    drawing, x, y, scale, rotation and opacity."""
    resource, frames = 'effect/' + name, ''
    for index, drawing in enumerate(drawings):
        picture(resource, f'p{index}', size, size, drawing)
    for index in range(seconds * fps):
        frames += '<Frame>' + ''.join(
            f'<Part texture="p{which}" x="{x:.1f}" y="{y:.1f}" scaleX="{scale:.2f}" scaleY="{scale:.2f}" '
            f'rotation="{rotation:.2f}" alpha="{opacity:.2f}"/>'
            for which, x, y, scale, rotation, opacity in frame(index / (seconds * fps))) + '</Frame>'
    ANIMATIONS[resource] = (f'<AnimationQuene id="{name}" partMode="1" fps="{fps}">'
                            f'<Animation name="{animation}" fps="{fps}">{frames}</Animation></AnimationQuene>')


def packet(resource, name):
    """The packet that holds a picture, and its scale: no more than a texture of 2048 x 1024 takes."""
    if resource.startswith('spine/'):
        return resource + '-1', 1.25
    if resource in ANIMATIONS:
        return f'animation/{resource}', SCALE if resource.startswith('character/') else 1
    if resource.startswith('LoadingAni.'):  # an opening animation, which is read before anything else
        return f'image/boot/{resource}', 1.25
    if 'BlockImage' in resource:  # the land of a map
        return f'image/{resource}/{name}', 1
    if resource not in SINGLES:
        return f'texture/{resource}/{resource}', FONT_SCALES.get(resource, SCALE)
    picture = PICTURES[resource, name]
    highest = 1300 if resource == 'boot' else 1024  # at the start nothing else needs memory
    return f'image/{resource}/{name}', round(min(SCALE, 2048 / picture.width, highest / picture.height), 3)
