"""Timed activities: the tree, the oxen, the mines, the tomb, the race, the quiz and the programme for returning
players."""

import json

from bench import case
from features.rewards import reward
from peer import message

OTHER = 41  # a state that the client does not know


def asks_price(cost):
    return lambda request: [message("GC_CONSUME_COST", cost=cost, **request)]


@case("mount tree: every way to water has a name, and is bought by its place", paid={"MOUNT_TREE_WATER": 1071})
def mount_tree(game):
    def tree(*ways, **more):
        return message("GC_MOUNT_TREE_PANEL", intentionId=77, leftTime=900, treeCurExp=5, treeTotalExp=50, waterBrief=[
            {"waterCount": count, "freeCount": free, "gold": 9 * count} for count, free in ways], **more)
    game.push(tree((3, 2), (30, 0)))
    game.shows("Water 3 times", "2 free", "Water 30 times", "270", "5/50")
    game.answer("CG_REQUEST_CONSUME", asks_price(270))
    game.do('tap "Water 30 times"\nwait text "270 gold"\ntap "Cancel"\ntap "Water 30 times"\nwait text "270 gold"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeType=1071, consumeParameters=[1])
    game.push(tree((30, 1), rewardState=2, rewardBriefs=[{"rewardType": 1, "iconId": "3", "value": 678}]))
    game.shows("1 free", "678")
    game.hides("Water 3 times")
    game.do("tap mounttree_getbtn")
    game.sent("CG_PICK", intentionId=77)


@case("wooden ox: opened, drawn and paid for; an unknown phase takes nothing away", paid={"MUNIU_GOLD_REWARD": 1071})
def wooden_ox(game):
    def oxen(state, opened=1, **more):
        return message("GC_MUNIU_PANEL", intentionId=77, intentionState=state, curDay=2, allDays=7, exploitGoal=200,
                       muNiuInfos=[{"muNiuPosition": at, "openState": opened, "bonus": [reward(100 + at)]} for at in (2, 0)],
                       freeOrGoldBonus=[reward(345)], fullExploitNeedMount=88, needGold=33, freeTimes=2, **more)
    game.push(oxen(1))
    game.do('tap "Call them now"\nwait text "88"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeType=97, consumeParameters=[77])
    game.push(oxen(2))
    game.do("clock 1500\ntap muniu")
    game.sent("CG_DRAW_MUNIU_PRIZE", intentionID=77)
    game.push(oxen(3, opened=2))
    game.shows("X102")
    game.do('clock 2100\ntap "Draw a reward"')
    game.sent("CG_DRAW_MUNIU_FREE_PRIZE", intentionID=77)
    game.push(oxen(4), oxen(OTHER))
    game.answer("CG_REQUEST_CONSUME", asks_price(33))
    game.do('tap "Draw a reward"\nwait text "33 gold"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeType=1071, consumeParameters=[77])
    game.push(oxen(6, prizeStateLeftTime=1))
    game.shows("Come back tomorrow")
    game.do("clock 1100")
    game.sent("CG_INTENTIONB_IN", intentionType=20032, intentionId=77)


@case("seven catches: caught, set free with a feast, and gone with its time", paid={"SEVEN_CATCH_MENGHUO": 1071})
def seven_catches(game):
    def hunt(**more):
        return message("GC_SEVEN_CATCH_MH_PANEL", intentionId=77, currRound=4, goldCost=33, reward=[reward(567)], diologue="You cheated!",
                       armyInfo=[{"goalType": 2, "goalNum": 10, "finishedNum": 3}], **more)
    game.push(hunt(countDown=3700, canCatch=1))
    game.shows("The Fourth Capture", "3/10", "567")
    game.hides("You cheated!", '"Let him go"')
    game.do('tap "Capture him"')
    game.sent("CG_CATCH_MH", intentionId=77)
    game.push(hunt(countDown=3700, canCatch=1, canRelease=1))
    game.answer("CG_REQUEST_CONSUME", asks_price(33))
    game.do('wait text "You cheated!"\ntap "Let him go"\nwait text "33 gold"\ntap "Cancel"')
    game.sent("CG_REQUEST_CONSUME", consumeType=1071, consumeParameters=[4, 1])
    game.push(hunt(countDown=1, finished=1))
    game.hides("You cheated!", "567")
    game.do("wait closed 9401 2000")


@case("mines: one that the panel tells little of is chosen, looked at and dug")
def mines(game):
    def field(count, **more):
        return message("GC_MINING_PANEL", countdown=900, workerNum=1, workerPrize=20, defaultMine=2,
                       mineInfos=[{"id": n, "canMineTimes": 10 + n} for n in range(1, count + 1)], **more)
    detail = {"mineId": 1, "name": "Deep shaft", "maxBonus": 90, "haveGain": 30, "needWorkerNum": 3, "perBonusType": 3, "perBonusNum": 10}
    game.push(field(8))
    game.sent("CG_MINING_DETAIL", mineId=2)
    game.do('wheel 350,500 1 "Digs left: 18"\ntap "Digs left: 18"')
    game.sent("CG_MINING_DETAIL", mineId=8)
    game.do(f'clock 600\ntap {game.place("Dig")}')
    game.unsent("CG_MINING_GET")  # the details tell how many workers are missing
    game.hides("Workers needed", "0/0")
    game.push(message("GC_SYSTEM_MESSAGE", message="Not now"))
    game.do('clock 600\ntap "Dig"\nwait text "Each worker missing costs 20 gold"\ntap "Confirm"')
    game.sent("CG_MINING_GET", mineId=8)
    game.answer("CG_MINING_DETAIL", message("GC_MINING_DETAIL", mineDetailInfo=[detail]))
    game.do('wheel 350,500 -9\nclock 700\ntap "Digs left: 11"\nwait text "Deep shaft"\nwait text "30/90"\ntap "Dig"\nwait text "40 gold"\ntap "Confirm"')
    game.sent("CG_MINING_GET", mineId=1)
    game.push(message("GC_MINING_BOX_PANEL", countdown=900, bonuses=[reward(678)], status=OTHER))
    game.do('tap "Open the chest"\nwait window 4602\ntap "Claim"')
    game.sent("CG_MINING_BOX_GET")
    game.push(message("GC_MINING_BOX_PANEL", countdown=900, bonuses=[reward(678)], status=1))
    game.do("wait closed 4602")
    game.shows("+678")


@case("old tomb: tickets, boxes, a dead man and the way out", paid={"MOJINFU_BUY": 1071, "GOST_KILL": 1044})
def tomb(game):
    def floor(state, **more):
        return message("GC_UNDERGROUND_ADVENTURE_INTENTION", **{
            "intentionId": 77, "countDown": 900, "paperCount": 3, "canBuyCount": 2, "undergroundOpen": 1, "currentFloor": 2, "totalFloor": 3,
            "nextSafeFloor": 5, "boxState": state, "killCost": 44, "zombieIndex": -1, "box": [reward(345)], **more})
    game.push(floor(0, undergroundOpen=0, freeCountDown=1))
    game.do("clock 1100")
    game.sent("CG_UNDERGROUND_ADVENTURE_REFRESH", intentionId=77)
    game.answer("CG_REQUEST_CONSUME", asks_price(33))
    game.do('tap "Buy"\nwait text "33 gold"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeType=1071, consumeParameters=[77])
    game.answer("CG_UNDERGROUND_ADVENTURE_START", floor(0))
    game.do('tap "Enter the tomb"\nwait text "Floors until the next safe one: 3"\ntap 676,232')
    game.sent("CG_UNDERGROUND_ADVENTURE_OPEN_BOX", intentionId=77, index=0)
    game.push(message("GC_UNDERGROUND_ADVENTURE_OPEN_BOX", boxState=2, zombieIndex=0, killCost=44))
    game.do("wait window 23202")
    game.push(floor(2, zombieIndex=0))  # another panel may follow
    game.do('tap "Slay it"\nwait text "33 gold"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeType=1044, consumeParameters=[77])
    game.do('tap "Run away"\nwait text "Run, and leave everything"')  # he falls late
    game.push(floor(3, zombieIndex=0, isKill=1))
    game.hides("Run, and leave everything")
    game.push(floor(1, currentFloor=3))
    game.do('wait closed 23202\ntap "Claim"\nwait window 23203\ntap "Claim"')
    game.sent("CG_UNDERGROUND_ADVENTURE_EXIT", intentionId=77)


@case("horse race: a bet on the chosen horse, and a result in any state", paid={"HORSE_GOLD_STAKE": 1071})
def horse_race(game):
    horses = [{"horseId": 70 + n, "name": f"Horse {n}", "ranking": n} for n in (3, 1, 5, 2, 4)]

    def stake(price):
        return message("GC_HORSE_RACE_BET_ON_PANNEL", horseData=horses, rewardInfos=["Twice"], bonusInfo=reward(345), price=price, leftBetOn=1)
    game.answer("CG_HORSE_RACE_BET_ON_PANNEL", stake(0))
    game.push(message("GC_HORSE_RACE_INTERFACE", countDown=900))
    game.do('tap "Place a bet"\nwait text "Horse 5"\ntap "Horse 5"\ntap "Bet for free"')
    game.sent("CG_HORSE_RACE_BET_ON", horseId=75)
    game.push(stake(33))
    game.answer("CG_REQUEST_CONSUME", asks_price(33))
    game.do('tap "Bet"\nwait text "33 gold"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeType=1071, consumeParameters=[75])
    for state, button in (0, None), (1, "Claim"), (2, "Claimed"), (OTHER, "Claim"):
        game.push(message("GC_HORSE_RACE_RESULT", stageInfo=f"Race {state}", horseData=horses, bonusInfo=reward(678), rewardState=state))
        game.shows(f"Race {state}", *([button, "678"] if button else []))
    game.do('tap "Watch again"')
    game.sent("CG_HORSE_RACE_REPLAY")


@case("quiz: it is begun, and for nothing, though the halves have numbers of the server's own")
def own_numbers(game):
    game.answer("CG_PAPER_TALK_PANEL", message("GC_PAPER_TALK_PANEL", state=1, countDown=900, firstIsAnswered=40, secondIsAnswered=50,
                                               goldAnswerCost=77, canGoldAnswer=1))
    game.do('open window 20602\nwait text "Start"\ntap "Start"\ntap "Begin"')
    game.sent("CG_PAPER_TALK_TO_ANSWER")


@case("quiz: a set goes on where it stood, and ends with its last question")
def quiz(game):
    topics = [{"id": 900 + n, "topicDesc": f"Who is {n}?", "answers": [
        {"topicId": 900 + n, "answerId": 10 * n + k, "answerDesc": f"Lord {k}"} for k in range(2 + n % 3)]} for n in range(1, 11)]

    def panel(**more):
        return message("GC_PAPER_TALK_PANEL", state=1, countDown=900, firstIsAnswered=1, secondIsAnswered=6, totalTime=60000, **more)
    game.answer("CG_PAPER_TALK_PANEL", panel(isAnswering=1, answeringTopicIndex=8, answeringLeftTime=50900, topicList=topics))
    game.answer("CG_PAPER_TALK_RECORD_PANEL", message("GC_PAPER_TALK_RECORD_PANEL", bestResultList=[{"round": 1, "answerTime": 9120}]))
    game.do('open window 20602\nwait window 20605')
    game.shows("Who is 9?", "Lord 1", "50 s")
    game.do("tap b\nwait text \"Who is 10?\"")
    game.sent("CG_PAPER_TALK_ANSWER", topicNum=9, answerId=91)
    game.do("tap A\nwait closed 20605\nwait window 20606")
    game.sent("CG_PAPER_TALK_ANSWER", topicNum=10, answerId=100)
    game.sent("CG_PAPER_TALK_ANSWER_END")
    game.sent("CG_PAPER_TALK_RECORD_PANEL", session=1)
    game.shows("9.120")
    game.answer("CG_PAPER_TALK_PANEL", panel(answeringTopicIndex=10))  # the previous quiz has ended
    game.answer("CG_PAPER_TALK_TO_ANSWER", message("GC_PAPER_TALK_TO_ANSWER", topicList=topics))
    game.do('tap "Confirm"\nwait closed 20606\nclock 300\ntap "Start"\ntap "Begin"\nwait text "Who is 1?"')


@case("returned players: gifts and tasks in states that nobody has explained", functions=[124])
def returned(game):
    days = [{"day": n, "bonus": [reward(100 + n)], "bonusState": OTHER} for n in range(1, 8)]
    task = {"taskId": 5, "taskName": "Come to court", "taskTarget": "twice", "taskSchedule": "once", "taskState": OTHER}
    game.answer("CG_REQ_PLAYER_COMEBACK_PANEL", message("GC_PLAYER_COMEBACK_PANEL", days=days, extraInfo=json.dumps({"endTime": 3599000})))
    game.answer("CG_REQ_PLAYER_COMEBACK_TASK_PANEL", lambda request: [
        message("GC_PLAYER_COMEBACK_TASK_PANEL", day=request["day"] or 2, unlockDays=2, taskInfos=[task],
                activationInfos=[{"rewardId": 8, "rewardState": 1, "activationTarget": 30, "reward": [reward(345)], "percent": 100}])])
    game.do('open window 9751\nwait text "107"\nwait text "59:5"\ntap "Claim"')  # without a current day, the last one is shown
    game.sent("CG_REQ_COMEBACK_BONUS", day=7)
    game.do('open window 9752\nwait text "twice  once"\ntap "Claim"')
    game.sent("CG_PLAYER_COMEBACK_TASK_REWARD", taskId=5)
    game.do("tap milestone_0")
    game.sent("CG_PLAYER_COMEBACK_ACTIVATION_REWARD", rewardId=8)


@case("drinking: a hand is played, paid with what is left, and the prize leads on to the next hero", functions=[])
def drinking(game):
    def table(**more):
        return message("GC_DRINKING_GAME_PANEL_INFO", goldCost="33", drinkingHeros=[
            {"heroID": n, "heroName": f"Hero {n}", "bonusType": 3, "bonusCount": 100 * n} for n in (1, 2, 3)], **more)
    won = message("GC_DRINKING_GAME_RESULT", gameResult=1, playerGesture=1, heroGesture=2)
    game.push(won)  # before the client has received the panel
    game.answer("CG_REQUEST_DRINKING_GAME_PANEL_INFO", table(leftCount=1))
    game.answer("CG_DRINKING_GAME", won)
    game.do('open window 8901\nwait text "Hero 3"\ntap "Play for free"\nwait text "Choose a hand first."\ntap 995,257\ntap "Play for free"')
    game.sent("CG_DRINKING_GAME")
    game.answer("CG_CLAIM_DRINKING_BONUS", message("GC_CLAIM_DRINKING_BONUS_SUCCESS", extraInfo="100 silver are yours"))
    game.do('clock 2000\ntap "Claim"\nwait text "100 silver are yours"')
    game.push(table(heroIndex=3))
    game.do('tap "Pay with gold"\nwait text "33 gold"\ntap "Confirm"')
    game.sent("CG_DRINKING_GAME")


@case("Han vault: a map is opened, its treasure given up, and each row claimed by its own number")
def han_vault(game):
    def vault(**more):
        return message("GC_HAN_STOREHOUSE_PANEL", **{"activityCountDown": 900, "mapNum": 3, "usedMapNum": 6, "cityId": -1, "openTimesRewards": [
            {"rewardId": 70 + n, "needOpenTimes": 2 * n, "rewards": [reward(345)], "rewardState": state} for n, state in ((1, 2), (2, 1), (3, 0))], **more})
    game.answer("CG_HAN_STOREHOUSE_PANEL", vault())
    game.do('open window 20802\nwait text "Maps to open: 6"\ntap "Claim"')
    game.sent("CG_HAN_STOREHOUSE_RECEIVE_ACTIVITY_REWARD", rewardId=72)
    game.answer("CG_HAN_STOREHOUSE_OPEN_MAP", vault(cityId=12, treasureCityName="Xuchang", treasureCountDown=90))
    game.do('tap "Open a map"\nwait text "Xuchang"\nwait text "01:2"\ntap "Abandon"\nwait text "treasure in Xuchang"\ntap "Confirm"\nwait text "Open a map"')
    game.sent("CG_HAN_STOREHOUSE_ABANDON_TREASURE")
    game.push(message("GC_HAN_STOREHOUSE_TREASURE_PANEL", bonuses=[reward(678)]))
    game.do('wait text "678"\ntap "Confirm"\nwait closed 20803')


@case("regalia: keys open the chest, and gold where they are missing", functions=[125], paid={"NATIONAL_TREASURE": 1071})
def regalia(game):
    def chest(keys, state=0):
        return message("GC_COUNTRY_TREASUER_OPEN_PANEL", keys=keys, neededKeys=5, gold=33, countDown=900, rewards=[reward(678)], rewardState=state)
    game.answer("CG_REQ_COUNTRY_TREASURE_PANEL", message("GC_COUNTRY_TREASURE_PANEL", state=2, keys=3, stateRewards=[
        {"state": n, "countDown": 900, "cityRewards": [{"cityId": 2, "cityName": f"City {n}", "rewards": [reward(100 * n)]}]} for n in (1, 2, 3)]))
    game.do("open window 9741\nwait text \"City 2\"\ntap arrow_left\nwait text \"City 1\"")
    game.push(chest(5))
    game.do('wait text "678"\ntap "Open"')
    game.sent("CG_COUNTRY_TREASURE_REWARD")
    game.push(chest(3))
    game.answer("CG_REQUEST_CONSUME", asks_price(33))
    game.do('tap "Open"\nwait text "33 gold"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeType=1071, consumeParameters=[])
    game.push(chest(3, state=2))
    game.hides('"Open"')


@case("newcomers: each page asks for its own rewards, and claims by their numbers")
def newcomers(game):
    def page(request):
        number = request["panelId"]
        return [message("GC_CHALLENGE_REWARD_PANEL", panelId=number, leftTime=900, title="12|5" if number == 2 else "12", rewards=[
            {"state": state, "rewardReason": 40 + number, "index": state, "name": f"{number}{state}",
             "briefs": [{"rewardType": 1, "currencyType": 3, "value": 100 * state}]} for state in (3, 2)])]
    game.answer("CG_COMMON_REQUEST_PANEL", page)
    for number, window, progress in (1, 7801, "Lv.12"), (2, 7802, "Floor 12, Stage 5"), (3, 7804, "12"), (4, 7805, "12"):
        game.do(f'open window {window}\nwait text "{progress}"\nwait text "300"\ntap "Claim"')
        game.sent("CG_TAKE_REWARD_WITH_INDEX", rewardReason=40 + number, index=2)
    game.answer("CG_CLEARANCE_PANEL", message("GC_CLEARANCE_PANEL", leftTime=900, calibers=[10, 20], curCaliber=15, infoes=[
        {"state": 2, "headId": 8, "name": "Taken"}, {"state": OTHER, "headId": 7, "name": "Zhang Jiao", "count": 345}]))
    game.do('open window 3501\nwait text "+345"\ntap "Claim"')
    game.sent("CG_REWARD_CLEARANCE", headId=7)
