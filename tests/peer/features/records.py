"""A button acts on what the player sees, however late the server answers his choice of something else, or refuses it."""

from typing import Callable, NamedTuple

from bench import case
from features.campaigns import tower_stage
from features.destinies import FIRST, SECOND, destiny_panel
from features.lord import horse, soul
from features.weapons import ARSENAL
from features.worldmap import MAP, XIANGYANG, cities
from peer import message

ONE, TWO = FIRST["heroID"], SECOND["heroID"]
GROWTH = 'tap "Heroes"\nwait window 1101\ntap "Growth"\n'
PAGES = {ONE: "tap arrow_left", TWO: "tap arrow_right"}
LEGENDS = [message("GC_HERO_UPDATE", hero={**who, "level": level, "extraInfo": '{"zsOpen": 1, "zsStar": 2}'})
           for who, level in ((FIRST, 91), (SECOND, 90))]


class View(NamedTuple):
    """A view that shows one of two records, and what the player does there."""
    functions: list
    answers: dict
    way: str
    ask: str  # the request for a record
    answer: Callable  # the messages about a record, whose id the server calls by the second parameter
    choose: dict  # record -> command; the first one is shown at the beginning
    act: str  # the button
    order: str  # the request that follows, and the field with the id
    field: str
    names_it: bool = True  # some servers leave the id in an answer 0
    news: list = []  # what the server tells before

    def ordered(self, number):
        return {self.field: [number] if self.field == "consumeParameters" else number} if self.field else {}


def camp(number, told):
    return [message("GC_COLONY_PANEL", operateState=1, maxCD=60, colonyCity={"cityId": told, "cityName": f"Camp {number}", "country": 1})]


def horse_panel(number, told):
    return [message("GC_UPDATE_HORSE_INFO", baseProperty=[{**horse(number), "horseId": told}], extendInfo=[
        {"horseId": told, "lockState": 2, "addExpCost": [{"costType": 7, "costValue": 3}]}])]


def souls(number, told):
    return [message("GC_FIGHT_SOUL_PANEL_ONE", selectHeroId=told, heroFightSoulList=[soul(number, equipment=1)],
                    fightSoulTypeList=[{"fightSoulType": 1, "fightSoulTypeDetail": "Dawn"}]),
            message("GC_FIGHT_SOUL_PANEL_TWO", currPage=1, maxPages=1)]


def advisers(number, told):
    who = FIRST if number == ONE else SECOND
    return [message("GC_IDEAMAN_PANEL", heroId=who["heroUUID"], name=who["name"], ideamanId=5, luckyHeroState=1,
                    ideamans=[{"id": 5, "name": "Old sage", "state": 4, "luckyHeroState": 1}])]


def levels(number, told):
    return [message("GC_HERO_ZHENSHENG_PANEL", heroId=told, currLevel=4, currExp=5, levelUpExp=9, nodeInfos=[
        {"positionId": 70 + at, "currLevel": 1, "nextLevel": 2} for at in range(12)])]


def activity(number, told):
    return [message("GC_INTENTIONB_DETAIL", intentionType=number // 11, intentionId=told, showType=1, rewards=[
        {"rewardId": 1, "state": 2, "title": "Row"}])]


COLONIES = message("GC_COLONY_CITY", colonyCities=[{"cityId": at, "icon": "colony_constant", "stageLeftTime": 600, "country": 1} for at in (4, XIANGYANG)])
VIEWS = {
    "farm camps": View([96], {}, MAP + "tap 640,285\nwait window 8601", "CG_COLONY_PANEL", camp,
                       {XIANGYANG: "tap colony_next", 4: "tap colony_previous"}, "Send one", "CG_COLONY_OPERATE", "cityId", False, [COLONIES]),
    "horses": View([130], {"CG_HORSE_PANEL": [message("GC_HORSE_PANEL_MENU", menu=[
        {"horseId": at, "name": f"Horse {at}", "lockState": 2} for at in (3, 5)])]}, "open window 8811", "CG_HORSE_INFO", horse_panel,
        {3: 'tap "Horse 3"', 5: 'tap "Horse 5"'}, "Feed", "CG_HORSE_ADD_EXP", "horseId", False),
    "ordnance": View([ARSENAL], {}, "open window 9523", "CG_ORDNANCE_PANEL", lambda number, told: [message(
        "GC_ORDNANCE_PANEL", soldierType=told, ordnanceInfo=[{"type": 8, "name": f"Piece {number}", "maxRate": 9}])],
        {1: 'tap "Infantry"', 3: "tap btn_civilian"}, "Craft", "CG_ORDNANCE_FORGE", "soldierType", False),
    "destinies": View([170], {}, GROWTH + "tap btn_way_destiny\nwait window 20503",
                      "CG_DESTINY_PANEL", lambda number, told: destiny_panel({"heroId": ONE, "destinyId": told}, state=1),
                      {1: "tap destiny1", 2: "tap destiny3"}, "Infuse", "CG_DESTINY_ADD_EXP", "destinyId"),
    "war souls": View([213], {}, "open window 23441", "CG_FIGHT_SOUL_PANEL", souls,
                      {ONE: "tap rdr_bagItem_0", TWO: "tap rdr_bagItem_1"}, "Remove all", "CG_FIGHT_SOUL_UNINSTALL_ALL", "heroId", False),
    "advisers": View([], {}, GROWTH + "tap btn_way_adviser\nwait window 20501", "CG_IDEAMAN_PANEL", advisers, PAGES,
                     "Give a gift", "CG_IDEAMAN_LUCKY_ACTIVE", "heroId", news=LEGENDS),
    "ascension": View([231], {"CG_REQUEST_CONSUME": []}, GROWTH + "tap btn_way_ascension\nwait window 25501", "CG_HERO_ZHUOSHENG_PANEL",
                      lambda number, told: [message("GC_HERO_ZHUOSHENG_PANEL", heroId=told, nodeInfos=[{"unlock": 1, "active": 1}])],
                      PAGES, "Reset", "CG_REQUEST_CONSUME", "consumeParameters", news=LEGENDS),
    "levels": View([231, 25506], {}, "open window 25506\ntap levelNode3", "CG_HERO_ZHENSHENG_PANEL", levels,
                   PAGES, "Upgrade", "CG_HERO_ZHENSHENG_NODE_LEVEL_UP", "heroId", news=LEGENDS),
    "activities": View([60], {"CG_INTENTION_PANEL": [message("GC_INTENTIONB_LIST", captions=[
        {"intentionType": at // 11, "intentionId": at, "name": f"Gifts {at}"} for at in (55, 66)])]},
        'tap "Events"\ntap "All Events"\nwait screen 18 20000', "CG_INTENTIONB_DETAIL", activity,
        {55: 'tap "Gifts 55"', 66: 'tap "Gifts 66"'}, "Claim", "CG_INTENTIONB_REWARD", "intentionId"),
    "opening events": View([], {}, 'wait text "Event 7"', "CG_INTENTION_OPEN_SERVER_DETAIL", lambda number, told: [message(
        "GC_INTENTION_DETAIL", intentionType=told, name="About it", rewardState=2)], {7: 'tap "Event 7"', 8: 'tap "Event 8"'},
        "Claim", "CG_INTENTION_REWARD", "intentionType", news=[message("GC_INTENTION_GROUP_OPEN_SERVER", briefs=[
            {"intentionType": at, "name": f"Event {at}"} for at in (7, 8)])]),
    "tower": View([], {"CG_TOWER": [message("GC_TOWER", curFloor=3, curBarrier=2, barrierState=[2, 0, 0], extraInfo='{"TowerType": "common"}'),
                                    tower_stage(2)]}, "open window 5001", "CG_ALTER_TOWER_BARRIER", lambda number, told: [tower_stage(told)],
                  {2: "tap tower_barrier_2", 3: "tap tower_barrier_3"}, "Challenge", "CG_CHALLENGE_TOWER_BARRIER", ""),
}


def plays(view):
    def late_refused_and_never(game):
        shown, other = view.choose

        def acts(number):
            game.do(f"clock 600\n{act}")
            game.sent(view.order, **view.ordered(number))
        for request, answers in view.answers.items():
            game.answer(request, *answers)
        if view.way.startswith(MAP):
            game.answer("CG_ENTER_WORLD", cities())
        game.answer(view.ask, lambda request: view.answer(shown, shown))
        game.push(*view.news)
        game.do(view.way + f'\nwait text "{view.act}"')
        act = "tap " + game.place(view.act)
        acts(shown)
        game.answer(view.ask)
        game.do(f"clock 600\n{view.choose[other]}\nclock 600\n{act}")
        game.unsent(view.order)
        game.push(*view.answer(other, other if view.names_it else 0))
        acts(other)
        game.do(f"clock 600\n{view.choose[shown]}")
        game.push(message("GC_SYSTEM_MESSAGE", message="Not now"))
        game.do(act)
        game.unsent(view.order)  # the message may also come with the answer
        acts(other)  # refused, so the other one is still there
        game.push(*view.answer(other, other if view.names_it else 0))
        acts(other)
        game.push(*view.answer(shown, shown))  # it was no refusal
        acts(shown)
        game.do(f"clock 600\n{view.choose[other]}\nclock 5100")  # nobody answers
        acts(shown)
    return late_refused_and_never


for name, view in VIEWS.items():
    case(f"{name}: an order waits for what was chosen, and acts on what is seen", functions=view.functions,
         paid={"HERO_ZHUOSHENG_RESET": 1050})(plays(view))
