"""Festivals. Most of their states have numbers with unknown meanings."""

from bench import case
from features.rewards import reward
from peer import message


@case("chests: a panel whose pairs come in the other order is understood")
def chests(game):
    tiers = [{"itemAmount": amount, "chestAmount": 2} for amount in (100, 300, 600, 1000, 1500)]

    def feast(left, items=450):  # the field title contains the rules, and items contains the chests
        return message("GC_FESTIVAL_INTENTION", intentionId=77, title="All the rules of the feast", brief="Feast", festivalItemCount=left,
                       festivalItemName="Cakes", chestLeft=items, chests=tiers, festivalItemIcon="Over in", timerTitle="1", leftTime=900)
    game.push(feast(3))
    game.do("wait window 4301")
    game.shows("Over in", "x3", "450")
    game.answer("CG_DRAW_CHEST", feast(0))
    game.do("tap btn_festivalChest")
    game.sent("CG_DRAW_CHEST", intentionId=77)
    game.shows("x0")
    game.do("tap btn_festivalChest")
    game.unsent("CG_DRAW_CHEST")  # no chests are left
    game.push(feast(0, 50))  # 50 items do not earn a chest
    game.shows("x0", "50")


@case("book: what a level no longer offers is claimed, whatever its number, and a duel leads to the next one")
def book(game):
    def level(number, state):
        return {"level": number, "baoDianType": 1, "rewardState": state, "bonusInfos": [reward(100 + number)]}
    game.answer("CG_HUAN_QING_BAO_DIAN_PANEL", message(
        "GC_HUAN_QING_BAO_DIAN_PANEL", endTime="900", level=2, levelUpExp=9, miniGameOpen=1, ordinaryReward=[level(1, 3), level(2, 1), level(3, 2)]))
    game.do("open window 25601\nwait text \"102\"\ntap \"Claim all\"")
    game.sent("CG_ONE_CLICK_CLAIM")
    game.answer("CG_HUAN_QING_BAO_DIAN_MINI_GAME_PANEL", message(
        "GC_HUAN_QING_BAO_DIAN_MINI_GAME_PANEL", endTime="900", level=2, miniGameInfos=[{"gameId": 9, "gameName": "Fists", "unlock": 1}]))
    heroes = [{"optionId": 40 + n, "heroIcon": "20014", "soldierType": n} for n in (1, 2, 3)]
    game.answer("CG_MINI_GAME_START_GAME", lambda request: [message(
        "GC_MINI_GAME_PASS_INFO", gameId=9, currPassId=max(request["passId"], 1), totalNum=3, optionInfos=heroes, enemyHeroIcon="20030")])
    game.answer("CG_MINI_GAME_PK", lambda request: [message(
        "GC_MINI_GAME_PK_RESULT", gameId=9, pkResult=3, currNum=request["passId"], totalNum=3, heroImg="20014", enemyHeroImg="20030")])
    game.do('tap "Games"\nwait text "Fists"\ntap "Play"\nwait window 25609\ntap "Confirm"')
    game.sent("CG_MINI_GAME_START_GAME", gameId=9, passId=0)
    game.sent("CG_MINI_GAME_PK", passId=1, optionId=1, tacticalId=1)
    game.do('wait text "Next"\ntap "Next"\nwait text "2/3"')
    game.sent("CG_MINI_GAME_START_GAME", gameId=9, passId=2)


@case("themed event: a lap is claimed whatever its state, and a purchase of dice ends with their panel")
def board(game):
    def dice(count):
        return message("GC_TREASURE_RAIDER_DICE_PANEL", leftTime=900, diceCount=count, diceCostGold=5, diceBuyCLimit=20, nowPointId=4, nowLap=3,
                       pointInfos=[{"id": n, "bonusInfos": [reward(10 + n)]} for n in range(1, 5)],
                       lapInfos=[{"id": 8, "lap": "After two laps", "rewardState": 7, "bonusInfos": [reward(678)]}])
    game.answer("CG_TREASURE_RAIDER_DICE_PANEL", dice(1))
    game.do('open window 23483\nwait text "After two laps"\ntap "Claim"')
    game.sent("CG_TREASURE_RAIDER_LAP_REWARD", id=8)
    game.answer("CG_TREASURE_RAIDER_ROLL_DICE", message("GC_TREASURE_RAIDER_ROLL_DICE_RESULT", diceType=1, diceResults=[
        {"point": 2, "bonusInfos": [reward(12)], "desc": "You found 12"}]))
    game.do('tap "Roll once"\nwait text "You found 12"')
    game.sent("CG_TREASURE_RAIDER_ROLL_DICE", rolls=1)
    game.do("tap btn_buyDice\nwait window 23484")
    game.push(dice(11))
    game.do("wait closed 23484")
    game.shows("11")


@case("hunt: a task is claimed whatever its state")
def hunt(game):
    game.push(message("GC_CELEBRATION_TREASURE_HUNTS_TASK", leftTime=900, nowTaskType=1, taskPanelList=[
        {"taskType": 4, "taskList": [{"primaryId": 6, "detail": "Win a battle", "rewardLotteryNum": 2, "taskState": 3}]}]))
    game.do('wait window 23411\nwait text "Win a battle"\ntap "Claim"')
    game.sent("CG_CELEBRATION_TREASURE_HUNTS_TASK_REWARD", primaryId=6)


@case("lanterns: a stage is claimed, and the shop says what it waits for")
def lanterns(game):
    game.answer("CG_PTTQ_PANEL", message(
        "GC_PTTQ_PANEL", leftTime=900, rewardleftTime=1800, shopOpen=1, selectedBonus=[reward(9)], score=44,
        scheduleInfos=[{"scheduleType": kind, "costGold": 10 * kind} for kind in (1, 2, 3)],
        scheduleRewardInfos=[{"rewardId": 70 + n, "targetSchedule": 100 * n, "rewardState": n == 2} for n in range(1, 6)]))
    game.answer("CG_PTTQ_SHOP_PANEL", message("GC_PTTQ_SHOP_PANEL", score=44, rewards=[
        {"id": 80 + kind, "name": f"Ware {kind}", "exchangeLimitType": kind, "exchangeCount": 2, "dayExchangeQuantityLimit": 2} for kind in (1, 7)]))
    game.do("open window 24101\nwait control btn_lanternStage2\ntap btn_lanternStage2")
    game.sent("CG_PTTQ_SCHEDULE_REWARD", rewardId=72)
    game.do('tap btn_lanternShop\nwait text "Ware 7"\ntap "Exchange"')
    game.shows("Choose a prize first.")
    game.do('tap "Ware 7"\ntap "Exchange"')
    game.sent("CG_PTTQ_SHOP_EXCHANGE", id=87)
