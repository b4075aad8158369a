"""Rewards of a server that uses other numbers for their states and sends no optional keys."""

import json

from bench import case
from features.rewards import reward
from peer import message

OTHER = 41  # a state that the client does not know


@case("recharge run: the prize for all days is named, and each day can be claimed")
def recharge_run(game):
    def prize(name):
        return reward(1, kind=200, extraInfo=json.dumps({"name": name, "icon": "1"}))
    game.answer("CG_OPEN_CR_BONUS_PANEL", message(
        "GC_CR_BONUS_INFOS", dayIndex=1, bonuses=[reward(10), reward(20)], states=[OTHER, OTHER],
        extraInfo=json.dumps({"cumulateState": OTHER, "cumulateBonus": prize("Red Hare")})))
    game.do('open window 7803\nwait text "Red Hare"\ntap "Claim"')
    game.sent("CG_RECEIVE_CR_BONUS")
    game.push(message("GC_CR_BONUS_INFO", dayIndex=100, state=3, bonus=prize("Shadowless")))
    game.shows("Shadowless", "Claimed")
    game.hides("Red Hare")
    game.do('tap "Claim"')  # the reward of a day: the server decides whether it can be claimed
    game.sent("CG_RECEIVE_CR_BONUS", dayIndex=1)


@case("race upwards: its reward is claimed in any state")
def race(game):
    game.push(message("GC_RUSH_UP_LEVEL_INTENTION_REWARD", intentionId=77, title="You made it", drawState=0))
    game.do('wait text "You made it"\ntap "Claim"')
    game.sent("CG_DRAW_RUSH_UP_REWARD", intentionId=77)


@case("wish pool: the time until the next draw is hidden while there is one")
def wish_pool(game):
    def pool(state):
        return message("GC_TREASURE_RAIDER_WISH_PANEL", leftTime=900, poolState=state, nextRaffleLeftTime=600)
    game.answer("CG_TREASURE_RAIDER_WISH_PANEL", pool(2))
    game.do('open window 23487\nwait text "Draw"\nclock 2100')
    game.hides("Next wish in")
    game.push(pool(1))
    game.shows("Next wish in")


@case("activities: the rewards are claimed in any state, and their button is called as the server says", functions=[60])
def hub_rewards(game):
    rows = [{"rewardId": n, "state": state, "title": f"Row {n}", "buttonName": name}
            for n, state, name in ((1, OTHER, "Fetch it"), (2, 0, ""))]
    game.answer("CG_INTENTION_PANEL", message("GC_INTENTIONB_LIST", captions=[{"intentionType": 5, "intentionId": 55, "name": "Gifts"}]))
    game.answer("CG_INTENTIONB_DETAIL", lambda request: [message("GC_INTENTIONB_DETAIL", **request, showType=1, rewards=rows)])
    game.do('tap "Events"\ntap "All Events"\nwait screen 18 20000\nwait text "Row 1"\ntap "Fetch it"')
    game.sent("CG_INTENTIONB_REWARD", intentionType=5, intentionId=55, rewardId=1)
    game.do('tap "Claim"')
    game.sent("CG_INTENTIONB_REWARD", rewardId=2)


@case("opening events: the reward is claimed in any state")
def opening_events(game):
    game.answer("CG_INTENTION_OPEN_SERVER_DETAIL",
                lambda request: [message("GC_INTENTION_DETAIL", **request, name="Rule a town", rewardState=0)])
    game.push(message("GC_INTENTION_GROUP_OPEN_SERVER", briefs=[{"intentionType": 7, "name": "A town"}]))
    game.do('wait text "Rule a town"\ntap "Claim"')
    game.sent("CG_INTENTION_REWARD", intentionType=7)


@case("contests: states that are known decide what can be claimed, others bar nobody", functions=[97, 183], paid={"CROSS_EXPEDITION_PRIZE": 1088})
def contests(game):
    def panel(state):
        return message("GC_CROSS_EXPEDITION_DEFENCE_PANEL", bonus=[reward(5)], bonusState=state)
    game.answer("CG_CROSS_EXPEDITION_DEFENCE_PANEL", panel(0))
    game.answer("CG_REQUEST_CONSUME", lambda request: [message("GC_CONSUME_COST", **request)])
    game.do('open window 8703\nwait text "Your reward"\ntap "Claim"')
    game.unsent("CG_REQUEST_CONSUME")
    game.push(panel(1))
    game.do('tap "Claim"')
    game.sent("CG_REQUEST_CONSUME")
    game.do("close")
    game.push(message("GC_PRIOR_ACHIEVEMENT", achievements=[
        {"achievementId": 7, "bonusTarget": "Win", "state": 2}, {"achievementId": 8, "bonusTarget": "Lose", "state": OTHER}]))
    game.do('wait text "Win"\ntap "Claim"')
    game.sent("CG_PRIOR_GET_ACHIEVEMENT", achievementId=8)
    game.do('clock 600\ntap "Claimed"')
    game.sent("CG_PRIOR_GET_ACHIEVEMENT", achievementId=7)


def free_strikes(count):
    return message("GC_PROPERTY_CHANGED_NUMBER", roleType=1, properties=[{"key": 445, "value": count}])


@case("the first use is free and the next costs gold, so an impatient tap waits for the answer",
      functions=[35, 99, 112, 120, 121, 145, 149, 150], paid={"GOLD_HAMMER": 1042})
def first_is_free(game):
    work = {"slavesWorkTemplateId": 8, "name": "The quarry", "isUnlock": 1, "hasFreeWorkCount": 1}
    for request, panel in {
            "CG_CROSS_RW_ROUND_RESULT": message("GC_CROSS_RW_ROUND_RESULT", rewardTimes=2, rewardList=[{"bonuses": [reward(10)]}]),
            "CG_TEAM_BATTLE_REQ_RANK_INFO": message("GC_CROSS_RANK_INFO", rankBonus=[reward(20)]),
            "CG_TEAM_BATTLE_REQ_TODAY_BATTLE_PANEL": message("GC_CROSS_TODAY_BATTLE_PANEL", battleState=2),
            "CG_CROSS_BATTLE_BONUS": message("GC_CROSS_BATTLE_BONUS", finalBonusCount=12),
            "CG_REQ_HEROVISIT_PANEL": message("GC_HEROVISIT_PANEL", visitHeros=[{"heroID": 71, "heroName": "Hermit", "leftFreeCount": 1, "canVisit": 1}]),
            "CG_REQUEST_COLLECTIVE_SLAVE_LIST": message("GC_REQUEST_COLLECTIVE_SLAVE_LIST", works=[work]),
            "CG_REQ_COUNTRY_TOTEMS_PANEL": message("GC_COUNTRY_TOTEMS_PANEL", taskList=[{"taskId": 71}]),
            "CG_COUNTRY_TOTEMS_TASK_DETAILS": message("GC_COUNTRY_TOTEMS_TASK_DETAILS", name="Build a dyke")}.items():
        game.answer(request, panel)
    game.push(free_strikes(2))
    for window, use, request, answer in (
            (9654, '"Claim"', "CG_CROSS_RW_ROUND_REWARD", message("GC_CROSS_RW_ROUND_RESULT", golds=5, rewardTimes=1)),
            (9702, '"Claim"', "CG_TEAM_BATTLE_REQ_RANK_BONUS", message("GC_GET_RANK_BONUS_SUCCESS", costMount=5)),
            (9701, '"Claim"', "CG_TEAM_BATTLE_REQ_SINGLE_BONUS", message("GC_GET_SINGLE_BONUS_SUCCESS", bonusCost=5)),
            (7382, '"Claim reward"', "CG_CROSS_BATTLE_BONUS_RECEIVE", message("GC_CROSS_BATTLE_BONUS", consumeGold=5)),
            (10101, '"Visit"', "CG_HEROVISIT", message("GC_HEROVISIT_PANEL", visitHeros=[{"heroID": 71, "goldCost": 5, "canVisit": 1}])),
            (7002, "slave_work8", "CG_COLLECTIVE_SLAVE_WORK",
             message("GC_UPDATE_COLLECTIVE_SLAVE_WORK", **{**work, "hasFreeWorkCount": 0, "costGold": 5})),
            (9731, '"Add a star"', "CG_COUNTRY_TOTEMS_TASH_BRUSH_STAR", message("GC_COUNTRY_TOTEMS_TASK_DETAILS", brushCost=5)),
            (9356, "btn_goldHammer1", "CG_CONFIRM_CONSUME", free_strikes(0))):
        first = {9731: "tap btn_totemTask1", 10101: 'wait text "Hermit"'}.get(window, "")
        game.do(f"open window {window}\n{first}\nclock 500\ntap {use}")
        game.sent(request)
        game.do(f"clock 600\ntap {use}")
        game.unsent(request)
        game.push(answer)
        game.do("close")
