"""Duties and contests whose states have unknown meanings: the player can act, and the server decides."""

from bench import Stuck, case
from features.rewards import reward
from peer import message
from world import hero

ODD = 7  # a state that the client does not know


@case("fief: the word that its reward waits lights the button, and asks for nothing")
def fief(game):
    def told(**more):
        return message("GC_FIEF_INFO", fief={"cityId": 13, "cityName": "A fief", "fiefType": 2, "totalTime": 60,
                                             "basicBonus": [reward(10)], **more})

    def waits(state=1):
        return message("GC_FIEF_REWARD_STATE", cityId=13, rewardState=state)
    waiting = told(fiefType=1, countDown=60, basicBonus=[reward(1), reward(1, 4)])
    game.push(waiting)
    game.do('tap "Wood"')
    game.push(waiting)  # what was chosen stays chosen
    game.do('tap "Begin"')
    game.sent("CG_FIEF_EXECUTE_AFFAIRS", cityId=13, output=4)

    game.answer("CG_FIEF_INFO", told(), waits())  # a server may send both
    game.push(told())
    game.shows("A fief", "Under way")
    game.push(waits())
    game.calm("CG_FIEF_INFO", most=0)
    game.do('tap "Claim"')
    game.sent("CG_FIEF_REWARD", cityId=13)


@case("country: duties, arts and booty in a state that nobody has explained")
def unexplained(game):
    for state in (0, ODD):
        game.answer("CG_MOBILIZE_TASK_PANEL", message("GC_MOBILIZE_TASK_PANEL", taskInfos=[
            {"taskId": 5, "taskName": "Muster", "taskTarget": "3 cities", "taskSchedule": "30%", "taskState": state}]))
        game.do('open window 2271\nwait text "Muster"\nwait text "3 cities  30%"\ntap "Claim"')
        game.sent("CG_MOBILIZE_TASK_REWARD", taskId=5)

        game.answer("CG_REQ_COUNTRY_TECHNOLOGY_PANEL", message("GC_COUNTRY_TECHNOLOGY_PANEL", contributeCostCount=10, technologyList=[
            {"technologyID": 6, "technologyName": "Ploughs", "technologyState": state, "developeCondition": 9}]))
        game.do('open window 9300\nwait text "Ploughs"\ntap "Start research"\ntap "Donate books"')
        game.sent("CG_REQ_START_DEVELOPE", technologyID=6)
        game.sent("CG_REQ_CONTRIBUTE", technologyID=6)

        def booty(period, name=""):
            return message("GC_BOOTY_PANEL", period=period, leftTime=60, bootyInfoes=[
                {"bootyId": 8, "bonuses": [reward(10)], "applyState": state, "recieveName": name}])
        game.answer("CG_COUNTRY_RAID_BOOTY", booty(3))
        game.do('open window 9103\ntap "Apply"\ntap "Withdraw"')
        game.sent("CG_BOOTY_APPLY", bootyId=8)
        game.sent("CG_BOOTY_GIVE_IP", bootyId=8)
        game.push(booty(4))
        game.do('tap "Claim"')
        game.sent("CG_BOOTY_REWARD", bootyId=8)
        game.push(booty(4, "Somebody"))
        game.hides('"Claim"', '"Apply"')


@case("country: missions, trials and buildings of which the client has never heard", functions=[87])
def unheard_of(game):
    detail = {"activityID": 17, "activityType": 9, "activityName": "The Long Wall", "leftTime": 600}
    game.answer("CG_SHOW_PANEL", message("GC_SHOW_INVADE_PANEL", detail=detail))
    game.push(message("GC_ACTIVITY_LIST", activities=[{"activityID": 17, "activityType": 9, "status": 1}]))
    game.do("tap btn_country\nwait window 1201")
    game.sent("CG_SHOW_PANEL", activityID=17)
    game.do("clock 300")
    if game.do("show texts").count('"The Long Wall"') != 2:  # also as a title
        raise Stuck("the mission has no title")
    game.answer("CG_SHOW_BARBARIAN_TRIALL_PANEL", message("GC_SHOW_PRE_BARBARIAN_TRIALL", lvl=3, triallDesc="Beat them", CD=500))
    game.do('close\ntap "Challenges"\ntap btn_shilian\nwait text "Beat them"\ntap "Start trial"')
    game.sent("CG_START_BARBARIAN_TRIALL")
    game.push(message("GC_COUNTRY_BUILDING_DONATE_PANEL", buildingType="CANAL", buildingDonateInfoes=[{"bonusInfo": [reward(3)]}]))
    game.do('tap "Donate"')  # to a track without a limit
    game.sent("CG_COUNTRY_BUILDING_DONATE", bonusType=3)


@case("contests: teams and copies in a state that nobody has explained")
def contests(game):
    def copies(state):
        return message("GC_ARMY_RAID_PANEL", leftTime=600, infos=[{"templateId": 4, "name": "A camp", "state": state}])
    game.answer("CG_ARMY_RAID_PANEL", copies(0))
    game.do("open window 5520")
    for state, form in (0, "Locked"), (ODD, "Form team"):
        game.push(copies(state))
        game.do(f'wait text "A camp"\ntap "{form}"\ntap "Claim"')
        game.sent("CG_ARMY_RAID_CREATE_TEAM", templateId=4)
        game.sent("CG_ARMY_RAID_REWARD", templateId=4)
    game.do('tap "Watch"')
    game.sent("CG_ARMY_RAID_ENTER_BATTLE")
    game.answer("CG_CROSS_TOURNAMENT_PANEL", message("GC_CROSS_TOURNAMENT_PREPARE_PANEL", leftTime=600000, group=1, page=1, totalPage=1,
                crossTournamentOrganizeTeamsInfo=[{"teamId": 9, "teamName": "Tigers", "num": 1, "allNum": 3, "state": ODD}]))
    game.do('close\nopen screen 29\nwait text "Tigers" 20000\ntap "Join"')
    game.sent("CG_CROSS_TOURNAMENT_CREATE_ADD_TEAM", teamId=9)


@case("dynasty: a march through own cities, whatever the sides are called")
def march(game):
    def side(number):
        return {"cityID": number, "unlocked": 1, **dict.fromkeys(("country", "initCountry"), 5 if number in (1001, 1005, 1010) else 6)}
    game.answer("CG_DYNASTY_ATTACK_MAP_MODEL_ID", message("GC_DYNASTY_ATTACK_MAP_MODEL_ID", mapId=1001))
    game.answer("CG_ENTER_DYNASTY_MAP", message("GC_DYNASTY_CITY_UPDATE", activityOpen=1, roundOpen=1, mapName="Third Throne", mapTime=605,
                                                cities=[side(number) for number in range(1001, 1017)]))
    game.do('open screen 21\nwait text "Third Throne"')
    game.push(message("GC_HERO_LIST", heros=[{**hero(1), "cityID": 1001, "heroState": 1}]))
    game.do("clock 500\nwheel 640,400 30\nclock 500\ntap city1010")
    game.sent("CG_DYNASTY_REQUEST_MOVE", heroID=201, targetCityID=1010, passByCities=[1001, 1005, 1010])


@case("treasury: a lot in a state that nobody has explained can be bought", paid={"COUNTRY_STORE_REPLENISH": 1099})
def lots(game):
    game.answer("CG_COUNTRY_STORE_REPLENISHMENT", message("GC_COUNTRY_STORE_REPLENISHMENT", leftTime=600, replenishmentInfos=[
        {"bonuses": [reward(10)], "goodsNum": 3, "useCoupon": 44, "state": ODD, "replenishmentId": 6}]))
    game.do('open window 21601\nwait text "44"\ntap "Buy again"')
    game.sent("CG_REQUEST_CONSUME", consumeType=1099, consumeParameters=[6])


@case("contests: the emperor can be comforted while that has a price, whatever its counter tells")
def emperor(game):
    game.answer("CG_KILLDZ_PANEL", message("GC_KILLDZ_PANEL", rounds=[{"round": 3, "startTime": "12:00", "isLastRound": 1}], round=3,
                                           dongZhuo={"round": 3, "viewState": 3, "maxAnger": 10, "scourgeCount": 2},
                                           comforts=[{"round": 3, "goldPacifyPrice": 55}]))
    game.do("open window 8451\nwait control killDZ_hit\ntap btn_handi\nwait control killDZ_comfort")
    game.shows("55")
