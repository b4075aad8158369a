"""Campaigns and contests. A state with an unknown meaning must not prevent the player from acting."""

from bench import case
from features.battles import line_up
from features.rewards import reward
from peer import message


@case("expedition: a stage and a chapter are entered whatever the number of their state", functions=[75])
def stages(game):
    game.answer("CG_EXPEDITION_PANEL", message("GC_EXPEDITION_MAP_PANEL", stages=[
        {"id": 5, "barType": 1, "barIcon": 20001, "positionX": 200, "positionY": 200, "passState": 0},
        {"id": 6, "barType": 1, "barIcon": 20001, "positionX": 400, "positionY": 200, "passState": 2}]))
    game.do("open window 5501\nwait control expedition_5\ntap expedition_5")
    game.sent("CG_CHALLENGE", barId=5)
    game.do("tap expedition_6")
    game.sent("CG_CHALLENGE", barId=6)
    game.do("clock 600\ntap expedition_6")
    game.unsent("CG_OPEN_CHESTS")
    game.do("clock 5000\ntap expedition_6")  # nothing has come of it, so the target may be a chest
    game.sent("CG_OPEN_CHESTS", barId=6)
    game.answer("CG_REQ_ZHU_LU_CHAPTER_PANEL", message("GC_ZHU_LU_CHAPTER_PANEL_INFO", chapters=[{"id": 3, "icon": 20001, "name": "Guandu"}]))
    game.do('open window 5503\nwait text "Guandu"\ntap "Guandu"')
    game.sent("CG_REQ_ZHU_LU_STAGE_PANEL", chapterId=3)


@case("legion: teams form though the server names the time before the phase, or the phase before the time")
def legion(game):
    for leftTime, state in (3600, 0), (0, 3600):
        game.answer("CG_ARMY_RAID_PANEL", message("GC_ARMY_RAID_PANEL", leftTime=leftTime, state=state))
        game.do('open window 5520\nwait text "59:5"\ntap "Teams"')
        game.sent("CG_ARMY_RAID_TEAM_PANEL")
        game.do("close")


@case("hundred battles: the entry asks for the running activity", functions=[146])
def hundred_battles(game):
    game.push(message("GC_FUNC_INTENTION_EXTRA_INFO", funcIndex=146, intentionID=77, intentionType=20022))
    game.do('tap "Challenges"\ntap btn_baizhan')
    game.sent("CG_INTENTIONB_IN", intentionType=20022, intentionId=77)


@case("hundred battles: the list of all activities names the running one, too", functions=[146])
def listed_battles(game):
    game.answer("CG_INTENTION_PANEL", message("GC_INTENTIONB_LIST", captions=[{"intentionType": 5, "intentionId": 8},
                                                                              {"intentionType": 20022, "intentionId": 88}]))
    game.do('tap "Challenges"\ntap btn_baizhan')
    game.sent("CG_INTENTIONB_IN", intentionType=20022, intentionId=88)


@case("training grounds: the battle for a seat names the lord who sits there", functions=[127])
def training_seat(game):
    game.push(message("GC_CROSS_TRAINING_ROOM_PANEL", roomDetail={"templateId": 4, "icon": 1, "currPage": 1, "maxPage": 1}, showModel=1,
                      seats=[{"pos": 2, "icon": 20001, "userName": "Lord 7", "charId": "lord7"}]))
    game.do('wait window 9802 20000\nwait text "Lord 7"\ntap "Lord 7"')
    game.sent("CG_CROSS_TRAINING_OCCUPY", roomId=4, pos=2, charId="lord7")
    line_up(game, 24, 9806)
    game.do('tap battile_button')
    game.sent("CG_CROSS_TRAINING_START_BATTLE", id=78, defencerId="lord7")


@case("overseer: a work without a reward is shown and begun", functions=[99])
def works(game):
    game.answer("CG_REQUEST_COLLECTIVE_SLAVE_LIST", message("GC_REQUEST_COLLECTIVE_SLAVE_LIST", slaveCount=3, works=[
        {"slavesWorkTemplateId": 8, "name": "The quarry", "icon": 1, "isUnlock": 1, "needSlaveCount": 1, "costGold": 20}]))
    game.do('open window 7002\nwait text "The quarry"\ntap slave_work8\nwait text "Spend 20 gold"\ntap "Confirm"')
    game.sent("CG_COLLECTIVE_SLAVE_WORK", slavesWorkTemplateId=8)


@case("prison: the price for more work goes when the captive's time to escape is over", paid={"SLAVE_EXTRA_WORK": 1033})
def captives(game):
    captive = {"id": 3, "heroName": "Lü Bu", "headIconID": 10001, "worked": 1, "extraInfo": '{"extra": false}'}
    game.push(message("GC_SLAVE_CAMP_INFO", campLevel=1), message("GC_SLAVE_LIST", slaves=[{**captive, "escapeTime": 20}]))
    game.answer("CG_REQUEST_CONSUME", lambda request: [message("GC_CONSUME_COST", cost=5, **request)])
    game.do('open window 7001\nwait text "Lü Bu"\ntap "Push harder"\nwait text "5 gold"\nclock 21000')
    game.hides("5 gold")
    game.push(message("GC_SLAVE_LIST", slaves=[captive]))  # he does not try to escape
    game.do('tap "Push harder"\nwait text "5 gold"')
    game.push(message("GC_SLAVE_LIST", slaves=[captive]))
    game.do('tap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeParameters=[3])


@case("tournament: the server's colours are colours", functions=[201])
def colours(game):
    red = "<font color='#ff0000'>"
    game.answer("CG_CROSS_TOURNAMENT_PANEL", message("GC_CROSS_TOURNAMENT_PREPARE_PANEL", leftTime=90000, group=1, page=1, totalPage=1,
                                                     detail=f"Lead a {red}strong</font> team"))
    game.do("open screen 29\nwait screen 29 20000")
    game.shows(f"Lead a {red}strong")
    game.answer("CG_CROSS_TOURNAMENT_PANEL", message("GC_CROSS_TOURNAMENT_PLAYING_PANEL", leftDay=1, state=1, group=1, panelList=[
        {"detail": f"Begins in {red}{{0}}</font>", "leftTime": 90}, {"detail": f"{red}{{0}}</font> wins", "leftTime": 3}]))
    game.do("clock 91000")
    game.shows(f"Begins in {red}01:", f"{red}3</font> wins")


@case("Dong Zhuo: the news of a fight come in the server's colours", functions=[128])
def news(game):
    game.answer("CG_KILLDZ_PANEL", message("GC_KILLDZ_PANEL", round=1, popMessage="The <font color='#ff0000'>tyrant</font> is caught"))
    game.do('tap "Challenges"\ntap btn_killDZ')
    game.shows("The <font color='#ff0000'>tyrant")
    quiet = message("GC_KILLDZ_PANEL", round=1)
    game.answer("CG_KILLDZ_PANEL", quiet)
    game.do('tap "Confirm"\nclose\nclock 11000\nopen window 1302\nwait window 1302')
    game.push(message("GC_KILLDZ_PANEL", round=1, popMessage="He is gone"), quiet)  # not while another dialog is open
    game.hides("He is gone")
    game.do("close")
    game.push(quiet)
    game.shows("He is gone")


@case("Dong Zhuo: his third round is the only one told, and his whips are no round", functions=[128])
def tyrant(game):
    game.answer("CG_KILLDZ_PANEL", message("GC_KILLDZ_PANEL", rounds=[{"round": 3, "startTime": "20:00"}], comforts=[{"round": 3, "pacifyCount": 1}],
                                           dongZhuo={"round": 3, "viewState": 3, "leftTime": 100}, round=8))
    game.do("open window 8451")
    game.shows("Round 3: 20:00", "Whips:", "8", "Punishment")
    game.do("tap killDZ_comfort")
    game.sent("CG_KILLDZ_PACIFY")


@case("Dong Zhuo: the price of a lash is not asked when his time is over", functions=[128], paid={"KILL_DZ_HIT_WITH_WHIP": 1060})
def lash(game):
    game.answer("CG_KILLDZ_PANEL", message("GC_KILLDZ_PANEL", dongZhuo={"viewState": 3, "leftTime": 20, "scourgeCount": 2, "priceOfScourge": 9}))
    game.answer("CG_REQUEST_CONSUME", lambda request: [message("GC_CONSUME_COST", cost=33, **request)])
    game.do('open window 8451\ntap killDZ_hit\nwait text "33 gold"\nclock 21000')
    game.hides("33 gold")


@case("mystery: five sweeps come one by one, and a lost one brings nothing", functions=[213])
def sweeps(game):
    game.answer("CG_FIGHT_SOUL_MYSTERY_PANEL", message("GC_FIGHT_SOUL_MYSTERY_PANEL", layer=4, open=1, nowStamina=9, maxStamina=9, customsPassList=[
        {"customsPassId": 1, "customsPassName": "First pass", "x": "300", "y": "300", "customsPassICon": 10113, "customsPassState": 1}]))
    game.do('open window 23470\ntap mystery_1\nwait window 23471\ntap "Sweep ×5"\nwait window 23474')
    game.sent("CG_FIGHT_SOUL_MYSTERY_MOP_UP", customsPassId=1)
    for number in range(5):  # here, all of them have the same number
        game.push(message("GC_FIGHT_SOUL_MYSTERY_MOP_UP", layer=4, customsPassId=1, result=int(number != 2), num=1, times=1,
                          bonusInfos=[reward(71 + number)] if number != 2 else [], canEnd=int(number == 4)), copies=1)
    game.shows("71", "72", "74", "75")
    game.hides("Waiting")


def tower_stage(barrier, floor=3):
    return message("GC_TOWER_BARRIER", floor=floor, barrier=barrier, enemy=f"Guard {floor}{barrier}", canSweep=1)


@case("tower: a challenge waits until the chosen stage is shown")
def tower(game):
    game.answer("CG_TOWER", message("GC_TOWER", curFloor=3, curBarrier=2, barrierState=[2, 0, 0], extraInfo='{"TowerType": "common"}'), tower_stage(2))
    game.answer("CG_ALTER_TOWER_BARRIER")
    game.answer("CG_ALTER_TOWER_FLOOR")
    game.do('open window 5001\nwait text "Guard 32"')
    challenge = game.place("Challenge")
    for choice, shown in (("tower_barrier_3", tower_stage(3)), ('"Floor 2"', tower_stage(1, 2))):
        game.do(f"tap {choice}\nclock 500\ntap {challenge}")
        game.unsent("CG_CHALLENGE_TOWER_BARRIER")
        game.push(shown)
        game.do(f"clock 500\ntap {challenge}")
        game.sent("CG_CHALLENGE_TOWER_BARRIER")
