"""Quests and tasks of a server that sends only the required data."""

from bench import case
from features.rewards import reward
from features.worldmap import MAP, JIANGXIA, cities
from peer import message

OTHER = 41  # a state that the client does not know


@case("dispatch: the heroes that were chosen go, whether the server has a word on them or not", functions=[206])
def dispatch(game):
    task = {"taskNumber": (1 << 40) + 7, "taskName": "Escort", "taskHeroCount": 2,
            "taskConditions": [{"conditionCategory": 1, "conditionDes": "Somebody strong"}]}
    heroes = [{"heroId": n, "heroName": f"Hero {n}"} for n in (3, 4, 5)]
    game.answer("CG_REQUEST_TASK_DISPATCH_PANEL", message("GC_TASK_DISPATCH_PANEL", finishCountMax=5, notDispatchTaskInfos=[task]))
    game.answer("CG_REQUEST_CAN_DISPATCH_HERO", message("GC_CAN_DISPATCH_HERO", canDispatchHeros=heroes))
    game.do('open window 23421\nwait text "Escort"\ntap "Choose heroes"\nwait window 23422\ntap dispatch_slot\nwait window 23423')
    game.do('wait text "Hero 5"\ntap "Hero 5"\ntap "Hero 3"\ntap "Confirm"\nwait closed 23423')
    game.sent("CG_CHECK_HERO_CONDITION", taskNumber=task["taskNumber"])
    game.shows("Hero 5", "Hero 3")
    for late in 1, task["taskNumber"]:  # answers to "Choose for me", for another task and for this one
        game.push(message("GC_HOTKEY_DISPATCH_TASK", task={**task, "taskNumber": late, "taskName": f"Late {late}", "taskHeros": heroes[1:2]}))
    game.do(f'wait text "Late {task["taskNumber"]}"')
    game.do('tap "Send them"')
    sent = game.sent("CG_DISPATCH_TASK", taskNumber=task["taskNumber"])
    assert [5, 3] == [hero if isinstance(hero, int) else hero["heroId"] for hero in next(v for v in sent.values() if isinstance(v, list))]


@case("totems: a task is claimed and its stars are raised, whatever its numbers mean")
def totems(game):
    game.answer("CG_REQ_COUNTRY_TOTEMS_PANEL", message("GC_COUNTRY_TOTEMS_PANEL", countDown=900, tasking=1, isActivate=1, redPacketNum=9,
                redPacketLeftNum=3, goldCount=567, taskList=[{"taskId": 70 + n, "icon": n, "star": n, "existReward": 1} for n in range(1, 4)]))
    game.answer("CG_COUNTRY_TOTEMS_TASK_DETAILS", message("GC_COUNTRY_TOTEMS_TASK_DETAILS", name="Build a dyke", star=9))
    game.do("open window 9731\nwait text \"3/9\"\ntap btn_redPacket")
    game.sent("CG_COUNTRY_TOTEMS_REWARD_REDPACKET")
    game.do('tap btn_totemTask2\nwait text "Build a dyke"\ntap "Claim"')
    game.sent("CG_COUNTRY_TOTEMS_TASK_REWARD")
    game.do('tap "Add a star"')
    game.sent("CG_COUNTRY_TOTEMS_TASH_BRUSH_STAR")


@case("hall of honour: a chest is claimed once its points are there, and is told as claimed in any other state")
def honour(game):
    game.answer("CG_HONOR_HALL_TASK_PANEL", message("GC_HONOR_HALL_TASK_PANEL", integralList=[10, 20, 30, 40], taskList=[
        {"taskId": 5, "taskName": "Win", "rewardState": OTHER}], boxList=[{"boxId": n, "state": n - 1} for n in range(1, 5)]))
    game.answer("CG_HONOR_HALL_INTEGRAL_BOX_SHOW", lambda request: [message(
        "GC_HONOR_HALL_INTEGRAL_BOX_SHOW", honorIntegralList={"boxId": request["boxId"], "state": request["boxId"] - 1}, bonuses=[reward(345)])])
    game.do('open window 2305\ntap "Claim"')
    game.sent("CG_HONOR_TASK_REWARD", taskId=5)
    for box, says in (1, "Not enough honour yet"), (4, "Claimed"), (2, "345"):
        game.do(f'tap medalBox_{box}\nwait window 2307\nwait text "{says}"\n' + ("back\nwait closed 2307" if box != 2 else 'tap "Claim"'))
    game.sent("CG_HONOR_INTEGRAL_BOX_REWARD", boxId=2)


@case("level-up guide: it opens with the roads that the server knows")
def guide(game):
    game.push(message("GC_LEVEL_UP_GUIDE", guides=[{"guideType": 3, "guideId": 1}, {"guideType": OTHER}]))
    game.do('wait window 2304\nwait text "War"')
    game.hides("Fog")


@case("task tabs: each is claimed by its own number, and a chest when the server says so", functions=[208, 229])
def tabs(game):
    def own(**more):
        return message("GC_PERSONAL_TASK_PANEL", upgradeName="unheard-of", upgradeTask=1, upgradeTaskMax=3, taskInfos=[
            {"taskId": 5, "taskName": "Win", "completionConditions": "a battle", "taskState": OTHER}], **more)
    game.answer("CG_REQUEST_WEEK_TASK_PANEL", message("GC_WEEK_TASK_PANEL", weekScore=50, leftTime=3599, scoreRewards=[
        {"rewardId": 8, "needScore": 40, "rewards": [reward(345)], "rewardState": OTHER}], tasks=[{"taskId": 7, "taskName": "Train", "taskState": OTHER}]))
    game.do('open window 2309\nwait text "59:5"\ntap "Claim"')
    game.sent("CG_RECEIVE_TASK_REWARDS")
    game.do("tap milestone_0")
    game.sent("CG_RECEIVE_SCORE_REWARDS")
    game.answer("CG_REQUEST_PERSONAL_TASK_PANEL", own())
    game.do('open window 2312\nwait text "1/3"\nwait text "a battle"\ntap 1160,200')
    game.sent("CG_RECEIVE_PERSONAL_TASK_REWARDS")
    game.push(own(upgradeCanReceive=1))
    game.do("tap 300,656")
    game.sent("CG_RECEIVE_UPGRADE_REWARDS")
    game.answer("CG_BAOJIAN_TASK_PANEL", message("GC_BAOJIAN_TASK_PANEL", taskInfos=[{"taskId": 9, "taskName": "Read", "taskState": 1}]))
    game.do('open window 2301\ntap btn_currentArray\nwait text "Read"\ntap "Claim all"')
    game.sent("CG_BAOJIAN_TASK_REWARD", taskId=0)


@case("world tasks: the chosen one is asked for and claimed", functions=[177])
def world_tasks(game):
    def mission(request):
        number = request["missionId"] or 5
        return [message("GC_WORLD_MISSION_PANEL", missionId=number, state=2, name=f"Mission {number}", rewardDesc="Hold it", rewards=[reward(678)],
                        menu=[{"id": n, "name": f"No. {n}"} for n in (3, 5, 9)], citys=[{"cityId": 2, "name": "Ye"}])]
    game.answer("CG_WORLD_MISSION_PANEL", mission)
    game.do('open window 20707\nwait text "Mission 5"\ntap "No. 9"\nwait text "Mission 9"\ntap "Claim"')
    game.sent("CG_WORLD_MISSION_REWARD")


@case("the people: what they thank for is claimed, and what they ask is given")
def people(game):
    game.push(message("GC_PEOPLE_SENTIMENT_REWARD_PANEL", b=[reward(678)], desc="<b>Thanks</b>", city=12, state=1))
    game.do('wait text "678"\ntap "Claim"\nwait closed 7712')
    game.sent("CG_PEOPLE_SENTIMENT_REWARD", cityId=12)
    game.push(message("GC_PEOPLE_SENTIMENT_REWARD_PANEL", b=[reward(678)], city=1, state=12))  # the two fields are exchanged
    game.do('wait text "678"\ntap "Claim"\nwait closed 7712')
    game.sent("CG_PEOPLE_SENTIMENT_REWARD", cityId=12)
    game.push(message("GC_PEOPLE_SENTIMENT_TASK_PANEL", cityId=12, name="A flood", desc="Help us", costType=3, costValue=55))
    game.do('wait text "A flood"\ntap "Donate"')
    game.sent("CG_PEOPLESENTIMENT_DONATE")


@case("incidents: each kind asks for what it is, the later one at a city holds", functions=[147])
def incidents(game):
    def incident(number, kind, **more):
        return {"eventId": number, "cityId": JIANGXIA, "eventLvl": 3, "eventIcon": 1000 + number % 4 + 1, "eventFinishTime": 900, "eventName": f"Incident {number}",
                "eventType": kind, "bonusAName": "{0} silver", "bonusAParms": [345], "bonusBName": "Peace", **more}
    game.answer("CG_ENTER_WORLD", cities())
    game.do(MAP)
    game.push(message("GC_EVENT_INFOS", events=[incident(70, 1), incident(72, 1)]))
    game.do('tap random_event_award\nwait text "Incident 72 (Lv.3)"\nwait text "345 silver"\ntap "Choose"')
    game.sent("CG_DO_EVENT", eventId=72, cityId=JIANGXIA)
    game.push(message("GC_EVENT_INFOS", events=[incident(73, 4)]))
    game.do('tap random_event_battle\nwait text "Incident 73"\ntap "Fight"')
    game.sent("CG_BATTLE_EVENT", eventId=73, cityId=JIANGXIA)
    game.push(message("GC_EVENT_FINISH", eventId=73, cityId=JIANGXIA))
    game.do("clock 500")
    assert "random_event" not in game.do("show controls")


@case("country chests: they stand on their cities for minutes, whichever number comes first", functions=[125])
def country_chests(game):
    game.answer("CG_ENTER_WORLD", cities())
    game.answer("CG_COUNTRY_TREASURE_CITIES", message("GC_COUNTRY_TREASURE_CITIES", cities=[JIANGXIA], state=900, countDown=2))
    game.do(MAP + "clock 3000\ntap dtbxIcon")
    game.sent("CG_COUNTRY_TREASURE_OPEN_BOX", cityId=JIANGXIA, state=2)
