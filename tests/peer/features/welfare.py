"""Rewards of a server that uses other numbers for their states and sends only the required data."""

import json

from bench import case
from features.rewards import reward
from peer import message

OTHER = 41  # a state that the client does not know


@case("war pass: what the level has opened can be claimed in any state, what lies ahead cannot")
def war_pass(game):
    def step(level, track, state):
        return {"level": level, "battleTokentype": track, "rewardState": state, "bonusInfos": [reward(100 * level + track)]}

    def panel(**more):
        return message("GC_BATTLE_TOKEN_PANEL", level=2, totalExperience=100, canReceiveReward=1, canActivation=0,
                       eliteReward=[step(3, 7, 0), step(1, 7, OTHER), step(2, 7, 0)], superReward=[step(2, 8, 2), step(1, 8, OTHER)],
                       specialReward={"name": "Red Hare", "iconId": 30045, "rewardLevel": 9}, **more)
    game.answer("CG_BATTLE_TOKEN_PANEL", panel())
    game.do('open window 21101\nwait text "Red Hare"\ntap prize_elite_1')
    game.sent("CG_BATTLE_TOKEN_LEVEL_REWARD", battleTokentype=7, level=1)
    game.do("tap prize_super_2")
    game.sent("CG_BATTLE_TOKEN_LEVEL_REWARD", battleTokentype=8, level=2)
    game.do("tap prize_elite_3")
    game.unsent("CG_BATTLE_TOKEN_LEVEL_REWARD")
    week = {"week": 1, "weekExperience": 3, "weekExperienceTotal": 9,
            "battleTokenTaskList": [{"taskId": 77, "taskDescribe": "Win once", "taskState": OTHER, "currentNum": 1, "taskConditionNum": 1}]}
    game.answer("CG_BATTLE_TOKEN_TASK_PANEL",
                message("GC_BATTLE_TOKEN_TASK_PANEL", weekTotal=4, currentWeek=6, battleTokenTaskWeek=[week]))
    game.do('tap 21102\nwait text "Week 4"\ntap "Week 1"\nwait text "3/9"\nwait text "Win once"\ntap "Claim"')
    game.sent("CG_BATTLE_TOKEN_TASK_REWARD", taskId=77)


@case("log-in rewards: each day that has come can be claimed, in any state")
def logins(game):
    def day(number, kind, state):
        return {"day": number, "cbType": kind, "rewardState": state, "bonusInfos": [reward(10 * number + kind)]}

    def panel(activation, **more):
        return message("GC_CONTINUOUS_BONUS_PANEL", loginDay=2, currentDiamond=100, diamondCost=100, activationState=activation,
                       eliteReward=[day(1, 5, OTHER), day(2, 5, 0), day(3, 5, 0)],
                       superReward=[day(3, 6, 0), day(1, 6, OTHER)], **more)
    game.answer("CG_CONTINUOUS_BONUS_PANEL", panel(1, endTime=0))
    game.do("open window 21900\nwait window 21900")
    game.calm("CG_CONTINUOUS_BONUS_PANEL")
    game.do("tap prize_elite_2")
    game.sent("CG_CONTINUOUS_BONUS_RECEIVE_REWARD", dayIndex=2, rewardType=5)
    game.do("tap prize_super_1")
    game.unsent("CG_CONTINUOUS_BONUS_RECEIVE_REWARD")  # only after activation
    game.do('tap "Activate"\nwait text "Spend 100 diamonds"\ntap "Confirm"')
    game.sent("CG_CONTINUOUS_BONUS_SUPER_ACTIVE")
    game.push(panel(2, prizeTime=1, endPrizeTime=3725))
    game.shows("01:02:0")
    game.do("tap prize_super_1")
    game.sent("CG_CONTINUOUS_BONUS_RECEIVE_REWARD", dayIndex=1, rewardType=6)


@case("way to the throne: a goal is claimed in any state, and a step leads to its own")
def throne(game):
    def panel(period, step):
        return message("GC_IMPERIAL_WAY_PANEL", unlockTime=period, stepType=step, icon=30045, desc=f"Step {step}", countDown=90000,
                       timeList=[{"unlockTime": 3}, {"unlockTime": 1, "unlockState": 1}, {"unlockTime": 2, "unlockState": 9}],
                       titleList=[{"stepType": 8, "name": "Eight"}, {"stepType": 7, "name": "Seven"}],
                       rewardList=[{"id": 5, "desc": "Win", "currRate": 1, "distRate": 1, "state": OTHER}])
    game.answer("CG_IMPERIAL_WAY_PANEL", lambda request: [panel(request["unlockTime"] or 1, request["stepType"] or 7)])
    game.do('open window 20304\nwait text "Step 7"\nwait text "1d 01:00:00"\ntap "Claimed"')
    game.sent("CG_IMPERIAL_WAY_REWARD", id=5)
    game.do('tap "Eight"\nwait text "Step 8"\ntap "Contending"\nwait text "Step 7"')
    game.sent("CG_IMPERIAL_WAY_PANEL", unlockTime=1, stepType=8)
    game.sent("CG_IMPERIAL_WAY_PANEL", unlockTime=2, stepType=0)


@case("sign-in milestones are claimed in any state")
def milestones(game):
    game.answer("CG_NEW_SIGN_ACCUMULATE_PANEL", message("GC_NEW_SIGN_ACCUMULATE_PANEL", dayCount=3, taskInfos=[
        {"id": 6, "name": "Three days", "state": 1, "bonusInfos": [reward(5)]}]))
    game.do('open window 2314\nwait text "Three days"\ntap "Claim"')
    game.sent("CG_NEW_SIGN_ACCUMULATE_REWARD", id=6)


@case("recharge run of ten days: each is described")
def long_run(game):
    game.answer("CG_OPEN_CR_BONUS_PANEL",
                message("GC_CR_BONUS_INFOS", dayIndex=8, bonuses=[reward(n) for n in range(10)], states=[0] * 10))
    game.do('open window 7803\nwait text "Top up any amount today to earn"')


@case("level gifts: one whose time is over is not on offer, and a purchase leads back to a fresh list",
      functions=[90], paid={"LV_GIFTBUY": 1062})
def level_gifts(game):
    def bag(number, left):
        return {"bagID": number, "bagLvl": 10 * number, "cost": 66, "lastTime": left}
    game.answer("CG_SHOW_LIMIT_SALE_BAG_PANEL", message("GC_LIMIT_SALE_PANEL", bags=[bag(5, 100), bag(4, 1)]))
    game.answer("CG_GET_LIMIT_SALE_BAG_DELTAIL",
                message("GC_LIMIT_SALE_BAG_DELTAIL", bag={**bag(5, 99), "bonus": [reward(345)]}))
    game.answer("CG_REQUEST_CONSUME", lambda request: [message("GC_CONSUME_COST", cost=66, **request)])
    game.do('tap "Rewards"\ntap btn_lvGiftPacket\nwait text "Level 50 gift"\nclock 1500\nwait text "Over"\ntap "View"')
    game.sent("CG_GET_LIMIT_SALE_BAG_DELTAIL", bagID=5)
    game.do('wait window 8102\nwait text "345"\ntap "Buy"\nwait text "Confirm"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeParameters=[5])
    game.push(message("GC_BUY_LIMIT_SALE_BAG_SUCCESS", bagId=5, bagNum=1))
    game.do("wait closed 8102\nwait window 8101")
    game.sent("CG_SHOW_LIMIT_SALE_BAG_PANEL")


@case("birthday: it is told once, and the gift follows", functions=[180])
def birthday(game):
    game.answer("CG_VIP_BIRTHDAY_INFO", message("GC_VIP_BIRTHDAY_INFO"))
    game.do('tap "Rewards"\ntap btn_birthday\nwait window 21001')
    game.do('tap birthday_month\ntype "05"\ntap birthday_day\ntype "31"\ntap "Confirm"')
    game.unsent("CG_SET_VIP_BIRTHDAY")
    game.answer("CG_SET_VIP_BIRTHDAY", message("GC_SET_VIP_BIRTHDAY", result=1))
    game.answer("CG_VIP_BIRTHDAY_INFO",
                message("GC_VIP_BIRTHDAY_INFO", month=5, day=31, canReceive=1, rewardDetails=[reward(66)]))
    game.do('wait text "5/31"\ntap "Confirm"')
    game.sent("CG_SET_VIP_BIRTHDAY", month=5, day=31)
    game.do('wait window 21002\nwait text "66"\ntap "Claim"')
    game.sent("CG_GET_VIP_BIRTHDAY_REWARD")


@case("prayer: one pick too many is undone, and the prayer names those that are left", functions=[154])
def prayer(game):
    def panel(**more):
        offered = [reward(10 * n, extraInfo=json.dumps({"id": n})) for n in (1, 2, 3)]
        return message("GC_BLESS_PANEL", bonuses=offered, blessRewardTypes=2, **more)
    game.answer("CG_BLESS_PANEL", panel(state=7))  # a state with an unknown meaning
    game.do('tap "Rewards"\ntap btn_pray\nwait text "Choose 2"\ntap "×10"\ntap "Pray"')
    game.unsent("CG_BLESS")
    game.do('tap "×30"\ntap "×20"\ntap "Pray"')
    game.sent("CG_BLESS", ids=[1, 3])
    game.push(panel(state=3, days=7, cycle=7))
    game.do('tap "Claim"')
    game.sent("CG_BLESS_REWARD")
    game.sent("CG_BLESS_PANEL")


@case("war pass: the server's switch says how levels and the supreme track are sold",
      paid={"ZHANLING_BUY": 1090, "ZHANLING_BUY_LEVEL": 1093})
def pass_for_sale(game):
    def panel(**more):
        return message("GC_BATTLE_TOKEN_PANEL", level=10, totalExperience=-1, canBuy=1, canActivation=1, **more)
    game.answer("CG_BATTLE_TOKEN_PANEL", panel())
    game.answer("CG_REQUEST_CONSUME", lambda request: [message("GC_CONSUME_COST", cost=66, **request)])
    game.do('open window 21101\nwait text "MAX"\ntap "Buy levels"\nwait text "Cancel"\ntap "Cancel"')
    game.sent("CG_REQUEST_CONSUME", consumeType=1090)
    levels = [{"level": 12, "gold": 90, "bonuses": [reward(12)]}, {"level": 11, "gold": 40, "bonuses": [reward(11)]}]
    game.answer("CG_BATTLE_TOKEN_BUY_EXP_PANEL",
                message("GC_BATTLE_TOKEN_BUY_EXP_PANEL", currLv=10, maxLv=12, battleTokenLvInfos=levels))
    game.answer("CG_BATTLE_TOKEN_ACTIVE_SUPER_PANEL", message("GC_BATTLE_TOKEN_ACTIVE_SUPER_PANEL", activeType=2, price=68))
    game.push(panel(extraInfo='{"supportUR": 1}'), panel())  # an empty panel changes nothing
    game.do('tap "Buy levels"\nwait window 21105\nwait text "40"\ntap "Max"\nwait text "90"\ntap "Confirm"')
    game.sent("CG_REQUEST_CONSUME", consumeType=1093, consumeParameters=[12])
    game.do('clock 500\ntap "Confirm"')
    game.push(panel())
    game.do('wait closed 21105\ntap "Activate"\nwait window 21106\ntap "Buy for 68 RMB"')
    game.sent("CG_BATTLE_TOKEN_SUPPORT_RMB_ACTIVE")
    charge = {"chargeID": 5, "platformMount": 68, "gold": 680, "extraInfo": '{"productid": "p"}'}
    game.push(message("GC_BATTLE_TOKEN_SUPPORT_RMB_ACTIVE", canBuy=1, charges=charge))
    game.sent("CG_CHARGE_EXCHANGE", chargeID=5)


@case("sign-in: days that are numbered by the calendar")
def calendar_days(game):
    days = [{"dayId": 20261227 + n, "state": state} for n, state in enumerate((0, 1, 0))]
    game.answer("CG_NEW_SIGN_PANEL", message("GC_NEW_SIGN_PANEL", currDayId=20261228, dayInfos=days))
    game.do('open window 2303\nwait text "Make up"\nwait text "Day 2"\nwait text "Day 3"\ntap zhangu')
    game.sent("CG_NEW_SIGN_SIGNIN")


@case("recharge boxes: they are opened, and either text tells the rules")
def boxes(game):
    tiers = [{"boxCount": 5, "redBagCount": 9}]
    game.push(message("GC_GOLD_BOX_INTENTION", leftTime=50, currRedBagNum=2, levels=tiers, title="The rules", totalBox=3))
    game.do('wait text "The rules"\ntap "Open"')
    game.sent("CG_GOLD_BOX_RANDOM")
    game.push(message("GC_GOLD_BOX_UPDATE", currBoxNum=77, currRedBagNum=1))
    game.shows("Chests: 77")


@case("reward assistant: its roads lead to windows, also to those that only the server opens", functions=[214])
def assistant(game):
    rows = [{"activityName": "Birthday", "interfaceId": "21002", "rewardCount": 1}, {"activityName": "Odd", "interfaceId": "what"}]
    game.answer("CG_REQUEST_REWARD_ASSISTANT_FACTORY", message("GC_REWARD_ASSISTANT_FACTORY", rewardInfoList=rows))
    game.answer("CG_VIP_BIRTHDAY_INFO", message("GC_VIP_BIRTHDAY_INFO", month=5, day=31, rewardDetails=[reward(66)]))
    game.do('tap "Rewards"\ntap btn_zhushou\nwait text "Odd"\ntap "Claim all"')
    game.sent("CG_HOTKEY_REWARD")
    game.do('tap "Go"\nwait window 21002\nwait text "66"\nclose')
    game.answer("CG_REQUEST_REWARD_ASSISTANT_FACTORY", message("GC_REWARD_ASSISTANT_FACTORY", rewardInfoList=[
        {"activityName": "Recharge", "interfaceId": "20"}]))
    game.do('tap "Rewards"\ntap btn_zhushou\nwait text "Recharge"\ntap "Go"\nwait screen 20 20000')
