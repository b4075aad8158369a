"""A button acts on what the player sees, however late the server answers his choice of something else."""

from typing import Callable, NamedTuple

from bench import case
from features.destinies import destiny_panel
from features.lord import horse
from features.weapons import ARSENAL
from features.worldmap import MAP, XIANGYANG, cities
from peer import message
from world import hero

HERO = hero(2)["heroID"]


class View(NamedTuple):
    """A view that shows one of two records, and what the player does there."""
    functions: list
    answers: dict
    way: str
    ask: str  # the request for a record
    answer: Callable  # of a record, and of the id that the server names
    choose: dict  # record -> command; the first one is shown at the beginning
    act: str  # the button
    order: str  # the request that follows, and the field with the id
    field: str
    names_it: bool = True  # some servers leave the id in an answer 0


def camp(number, told):
    return message("GC_COLONY_PANEL", operateState=1, maxCD=60, colonyCity={"cityId": told, "cityName": f"Camp {number}", "country": 1})


def horse_panel(number, told):
    return message("GC_UPDATE_HORSE_INFO", baseProperty=[{**horse(number), "horseId": told}], extendInfo=[
        {"horseId": told, "lockState": 2, "addExpCost": [{"costType": 7, "costValue": 3}]}])


COLONIES = message("GC_COLONY_CITY", colonyCities=[{"cityId": at, "icon": "colony_constant", "stageLeftTime": 600, "country": 1} for at in (4, XIANGYANG)])
VIEWS = {
    "farm camps": View([96], {}, MAP + "tap 640,285\nwait window 8601", "CG_COLONY_PANEL", camp,
                       {XIANGYANG: "tap colony_next", 4: "tap colony_previous"}, "Send one", "CG_COLONY_OPERATE", "cityId", False),
    "horses": View([130], {"CG_HORSE_PANEL": message("GC_HORSE_PANEL_MENU", menu=[
        {"horseId": at, "name": f"Horse {at}", "lockState": 2} for at in (3, 5)])}, "open window 8811", "CG_HORSE_INFO", horse_panel,
        {3: 'tap "Horse 3"', 5: 'tap "Horse 5"'}, "Feed", "CG_HORSE_ADD_EXP", "horseId", False),
    "ordnance": View([ARSENAL], {}, "open window 9523", "CG_ORDNANCE_PANEL", lambda number, told: message(
        "GC_ORDNANCE_PANEL", soldierType=told, ordnanceInfo=[{"type": 8, "name": f"Piece {number}", "maxRate": 9}]),
        {1: 'tap "Infantry"', 3: "tap btn_civilian"}, "Craft", "CG_ORDNANCE_FORGE", "soldierType", False),
    "destinies": View([170], {}, 'tap "Heroes"\nwait window 1101\ntap "Growth"\ntap btn_way_destiny\nwait window 20503',
                      "CG_DESTINY_PANEL", lambda number, told: destiny_panel({"heroId": HERO, "destinyId": told}, state=1)[0],
                      {1: "tap destiny1", 2: "tap destiny3"}, "Infuse", "CG_DESTINY_ADD_EXP", "destinyId"),
}


def plays(view):
    def late_and_never(game):
        shown, other = view.choose
        for request, answer in view.answers.items():
            game.answer(request, answer)
        if view.way.startswith(MAP):
            game.answer("CG_ENTER_WORLD", cities())
            game.push(COLONIES)
        game.answer(view.ask, lambda request: [view.answer(shown, shown)])
        game.do(view.way + f'\nwait text "{view.act}"\nclock 600')
        act = "tap " + game.place(view.act)
        game.do(act)
        game.sent(view.order, **{view.field: shown})
        game.answer(view.ask)
        game.do(f"clock 600\n{view.choose[other]}\nclock 600\n{act}")
        game.unsent(view.order)
        game.push(view.answer(other, other if view.names_it else 0))
        game.do(f"clock 600\n{act}")
        game.sent(view.order, **{view.field: other})
        game.do(f"{view.choose[shown]}\nclock 5100\n{act}")  # nobody answers, so the other one is still there
        game.sent(view.order, **{view.field: other})
    return late_and_never


for name, view in VIEWS.items():
    case(f"{name}: an order waits for what was chosen, and acts on what is seen", functions=view.functions)(plays(view))
