"""The maps of the cross-server wars."""

import xml.etree.ElementTree as ET

from bench import BUILD, case
from features.rewards import reward
from features.worldmap import city
from peer import message
from world import hero

HOME = "wait screen 4 20000\nwait control btn_frontier"
OWN = (1 << 32) + 1001  # the player


def enter(entry):
    return f"tap btn_frontier\ntap {entry}"


def cities(folder, *own, **more):
    """Returns all cities of a map. The case defines the state of some of them."""
    ids = [int(entry.get("id")) for entry in ET.parse(BUILD / f"media/en_US/config/{folder}/city.xml").getroot()]
    own = {entry["cityID"]: entry for entry in own}
    return message("GC_CROSS_CITY_UPDATE", cities=[own.get(number, city(number)) for number in ids], **more)


def extra(**more):
    return lambda request: [message("GC_CROSS_WORLD_CITY_EXTRA_INFO", cityID=request["cityID"], **more)]


@case("leagues: the server alone knows the stage, whatever its number", functions=[174])
def league(game):
    land = cities("crossCountryTeam", city(9005, initCountry=2, country=2), capitals=[9001, 9002])
    game.answer("CG_CROSS_LG_ENTER", message("GC_CROSS_LG_OPEN_MAP"), land)
    game.answer("CG_REQUEST_CIVIL_LIST", message("GC_CIVIL_BUFF_LIST", civils=[
        {"civilTmplId": 3, "buffName": "Fire arrows", "buffTmplId": 77, "suitTerrains": [1, 2, 3, 4, 5]}]))
    game.do(enter("btn_crossAlliance") + "\nwait screen 24 20000\ntap btn_stratagems\nwait text \"Fire arrows\"")
    game.push(message("GC_CROSS_LG_MAP_TITLE"), message("GC_CROSS_LG_STATE_CHANGE", state=7, leftTime=0))
    game.sent("CG_CROSS_LG_ENTER")
    game.sent("CG_CROSS_LG_ENTER")
    game.do("clock 1000\nwait screen 24")
    game.answer("CG_CROSS_LG_ENTER", message("GC_CROSS_LG_SEASON_REWARD", title="All is over", rewardDesc="By mail"))
    game.push(message("GC_CROSS_LG_STATE_CHANGE", state=3))
    game.do("wait screen 4 20000\nwait window 20901")
    game.shows("All is over", "By mail")


@case("leagues: sign-up, vote and posts as the server tells them", functions=[174])
def league_stages(game):
    regions = [{"id": number, "floorLv": 10 * number, "ceilLv": 10 * number + 9, "name": f"Region {number}"} for number in (1, 2)]
    game.answer("CG_CROSS_LG_ENTER", message("GC_CROSS_LG_SIGNUP_PANEL", regionList=regions, leftTime=65, users=[
        {"regionId": 2, "userName": "Lord 1", "country": 2}, {"regionId": 9, "userName": "Lord 2"}]))
    game.do(enter("btn_crossAlliance") + "\nwait window 20905")
    game.shows("Lord 1", "Lord 2", "Region 2", "01:0")
    game.do('tap "Sign up"')
    game.sent("CG_CROSS_LG_SIGNUP")
    game.answer("CG_CROSS_LG_ENTER", message("GC_CROSS_LG_VOTE_PANEL", title="Vote now", leftTime=0, ticket=1, users=[
        {"charId": "a", "name": "Lord 1"}, {"charId": "b", "name": "Lord 2", "votes": 4}]))
    game.do("clock 66000\nwait text \"Vote now\"")
    game.calm("CG_CROSS_LG_ENTER")
    game.do('tap "Lord 2"\ntap "Vote"')
    game.sent("CG_CROSS_LG_VOTE", charId="b")


@case("country teams: signed up for and entered, with no word of the stage", functions=[145, 149])
def teams(game):
    game.answer("CG_CROSS_RW_TEAM_DETAIL", message("GC_CROSS_RW_TEAM_DETAIL", countryList=[
        {"country": 3, "shortName": "Tigers", "king": "Sun"}, {"country": 7, "shortName": "Others"}]))
    game.answer("CG_CROSS_RW_ENTER", message("GC_CROSS_RW_SIGNUP_PANEL", minLv=31, leftTime=1, users=["Lord 5"]))
    game.do(enter("btn_crossTeam") + '\nwait window 9652\nwait text "Tigers"\ntap "Take part"\nwait window 9650')
    game.shows("Lord 5")
    game.answer("CG_CROSS_RW_SIGNUP", message("GC_CROSS_RW_SIGNUP_PANEL", signUpState=1, users=["Lord 5", "Lord 6"]))
    game.do('tap "Sign up"\nwait text "Lord 6"\nwait text "Signed up"\nclose')
    game.sent("CG_CROSS_RW_SIGNUP")
    game.answer("CG_CROSS_RW_VS_DETAIL", message("GC_CROSS_RW_VS_DETAIL", round=4, vsList=[
        {"teamName": "Wolves", "country": 3, "score": 300}, {"teamName": "Bears", "country": 1, "score": 100}]))
    game.answer("CG_CROSS_RW_ENTER", message("GC_CROSS_RW_OPEN_MAP"), cities("crossCountryTeam", capitals=[9001]),
                message("GC_CROSS_RW_MAP_TITLE", leftTime=600))
    game.do(enter("btn_crossTeam") + '\nwait window 9652\ntap "Today"\nwait text "Wolves"\ntap "To battle"\nwait screen 22 20000\nwait closed 9651')
    game.shows("Battle of the Kingdom Teams", "09:5")


@case("far army: its ranking shows while its tab is open, and its prize can be claimed", functions=[97],
      paid={"CROSS_EXPEDITION_PRIZE": 1001})
def expedition(game):
    game.push(message("GC_CROSS_EXPEDITION_STATE", state=1, isAttrack=1))
    game.answer("CG_CROSS_EXPEDITION_SCHEDULE", message("GC_CROSS_EXPEDITION_SCHEDULE", group=5, day=2, battleTime="Tonight", campInfos=[
        {"attackerServerName": "East", "attackerCountry": 1, "defenderServerName": "West", "light": 1}]))
    game.answer("CG_CROSS_EXPEDITION_RANK_PANEL", message("GC_CROSS_EXPEDITION_RANK_PANEL", ranks=[
        {"rank": 1, "serverName": "East", "countryName": "Wei", "score": 4321}]))
    game.do(enter("btn_crossworldFarArmy") + '\nwait window 8701\nwait text "Tonight"\ntap "Ranking"\nwait text "4321"')
    game.push(message("GC_CROSS_EXPEDITION_STATE", state=4))
    game.do("close")
    game.answer("CG_CROSS_EXPEDITION_DEFENCE_PANEL", message("GC_CROSS_EXPEDITION_DEFENCE_PANEL", situation="It is over", rank=3,
                                                                   bonus=[reward(70)], bonusState=1))
    game.do(enter("btn_crossworldFarArmy") + '\nwait window 8704\nwait text "It is over"\ntap expedition_prize')
    game.sent("CG_REQUEST_CONSUME", consumeType=1001)
    game.do('tap "Cancel"\ntap "Ranking"\nwait text "4321"')


@case("cross battle: a round ends while the lord is on its map", functions=[68])
def cross_battle(game):
    game.answer("CG_ENTER_CROSS_MAP", message("GC_CROSS_ACTIVITY_STATUS", activityOpen=1, roundOpen=1),
                cities("crossWorld", city(1, country=2, initCountry=2, fighting=1), capitals=[2]))
    game.answer("CG_REQUEST_CROSS_WORLD_CITY_EXTRA_INFO", extra(description1="First line", description2="Second line"))
    game.answer("CG_WORLD_EXPEDITION_NEXT_TIME", message("GC_WORLD_EXPEDITION_NEXT_TIME", timeLeft=125000))
    game.do(enter("btn_cross") + "\nwait screen 9 20000\ntap btn_small_map\ntap btn_small_map")
    game.push(message("GC_CROSS_MAP_TOP_INFO", leftName="East", rightName="West", leftCountry=1, rightCountry=2, roundName="Round 3"))
    game.shows("East", "West", "Round 3")
    game.answer("CG_CROSS_BATTLE_BONUS", message("GC_CROSS_BATTLE_BONUS", cityRate="3 of 9", finalBonusCount=12, consumeGold=1))
    game.push(message("GC_CROSS_ACTIVITY_STATUS", activityOpen=1, roundOpen=0))
    game.do("wait window 7382\nwait text \"*12\"\ntap \"Claim reward\"\nwait text \"Spend 1 gold on this?\"\ntap \"Confirm\"")
    game.sent("CG_CROSS_BATTLE_BONUS_RECEIVE")
    game.push(message("GC_NON_CROSS_BATTLE_BONUS"))
    game.do("wait closed 7382\n" + HOME)


@case("nine urns: an own city is built up, and its people are helped", functions=[226])
def nine_urns(game):
    game.answer("CG_CROSS_JIUDING_ENTER", message("GC_CROSS_JIUDING_OPEN_MAP"), cities("crossJiuDing", city(8003, country=2), capitals=[8003]))
    game.answer("CG_REQUEST_CROSS_WORLD_CITY_EXTRA_INFO", extra())
    game.answer("CG_CROSS_JIUDING_CONSTRUCT_CITY_PANEL", lambda request: [message(
        "GC_CROSS_JIUDING_CONSTRUCT_CITY_PANEL", cityId=request["cityId"], originalLevel=3, state=1, jianCaiTotal=4321)])
    need = message("GC_CROSS_JDRE_DONATE_PANEL", cityId=8001, state=1, donateBonuses=[
        {"donateId": 5, "costBonus": [reward(70)], "rewardBonuses": [reward(80)]},
        {"donateId": 6, "costBonus": [reward(71)], "rewardBonuses": [reward(81)]}])
    game.answer("CG_CROSS_JDRE_PANEL", need)
    game.do(enter("btn_crossJiudingWar") + "\nwait screen 31 20000\nwait control btn_small_map")
    game.push(message("GC_CROSS_JDRE_MENUS", menus=[{"cityId": 8001, "eventType": 1, "state": 1}]))
    game.do('tap jiuding_event_1\nwait text "A City in Need"\nwait text "80"\ntap 804,313\nwait text "81"')
    game.push(need)  # asked for twice
    game.do('tap "Give"')
    game.sent("CG_CROSS_JDRE_DONATE", cityId=8001, donateId=6)
    game.push(message("GC_CROSS_JDRE_DONATE_PANEL", cityId=8001, state=2))
    game.do('tap "Ji"\ntap "Upgrade"\nwait text "4321"\ntap "Donate ten times"')
    game.sent("CG_CROSS_JIUDING_CONSTRUCT_CITY", cityId=8001, tenTimes=10)


@case("three countries: from the preview to the quest's city", functions=[89])
def country_quest(game):
    game.answer("CG_OPEN_CROSS_QUEST_PANEL")
    game.do(enter("btn_crosscountry") + '\nwait window 7901')
    game.hides("Jiangdong", "Each lord of the winning kingdom")  # the progress is still unknown
    game.push(message("GC_TRAILER_PANEL_INFO", totalScore=77, leftStartTime=0, serverName="East"))
    game.shows("77")
    game.push(message("GC_MATCH_PANEL_INFO", goalCitys="Ye and Xu", selfNewCountryIndex=9, leftTime=1, matchCountryInfos=[
        {"oldName": "A land", "newCountryIndex": 2, "score": 5}]))
    game.shows("A land", "Ye and Xu")
    game.answer("CG_OPEN_CROSS_QUEST_PANEL", message("GC_CROSS_QUEST_TWO_DETAILINFOS", questDesc="Hold it", cityId=6, cityIds=[5, 6], leftTime=9))
    game.answer("CG_ENTER_CROSS_MAP", cities("crossWorld", city(6, country=2)), message(
        "GC_CROSS_QUEST_INFO", questName="Hold the city", questCityIds=[5, 6], questCityStatus=[1, 0], leftTime=100))
    game.push(message("GC_CROSS_QUEST_START", start=1))
    game.do('wait text "City 2"\ntap city_link\nwait screen 11 20000\nwait text "Hold the city"')
    game.answer("CG_OPEN_CROSS_QUEST_PANEL", message("GC_CROSS_QUEST_TWO_DETAILINFOS", cityId=5, cityIds=[5, 6], leftTime=9,
                                                     winCountryFullName="Eastern Wu"))
    game.do("open window 7901")
    game.shows("City 1", "Eastern Wu")  # settled, unlike the city shown before
    game.answer("CG_OPEN_CROSS_QUEST_PANEL", message("GC_TRAILER_PANEL_INFO", totalScore=88))
    game.push(message("GC_CROSS_QUEST_OVER"))
    game.do('wait screen 4 20000\nwait window 7901\nwait text "88"')


@case("resource war: an area is attacked while no fighter has been named", functions=[120])
def resource_war(game):
    areas = [{"id": 5, "x": 1, "y": 1, "level": 1, "areaType": 1, "icon": 1}, {"id": 6, "x": 2, "y": 3, "areaType": 9, "icon": 99, "country": 9}]
    game.answer("CG_CROSS_REQ_RESOURCE_PANEL", message("GC_CROSS_RESOURCE_MAP_INFO", areaNum=3, areas=areas))
    game.answer("CG_CROSS_RESOURCE_EXTRACT_INFO", message("GC_CROSS_RESOURCE_EXTRACT_INFO", leftTime=1000, canReceiveDaily=1, members=[{}, {}]))
    game.answer("CG_CROSS_RESOURCE_REQ_POINT_INFO", lambda request: [message("GC_CROSS_RESOURCE_POINT_INFO", areaId=request["areaId"], point={
        "pointName": "Silver hill", "areaType": 1, "outPutBonus": [reward(30)], "avoidAttackCD": 500})])
    game.do(enter("btn_crossResource") + "\nwait screen 14 20000\ntap 1_1\nwait text \"Silver hill\"\ntap \"Occupy\"")
    game.sent("CG_CROSS_RESOURCE_BATTLE", areaId=5, battleType=20)


@case("team war: a match is watched, its reward and those of the season are claimed", functions=[120, 121])
def team_war(game):
    game.answer("CG_TEAM_BATTLE_REQ_TODAY_BATTLE_PANEL")
    game.do(enter("btn_team_war") + "\nwait window 9701")
    game.hides("The match is on", '"Claim"', '"Line-up"')
    game.push(message("GC_CROSS_TODAY_BATTLE_PANEL", battleState=1, defServer="West", openTime=9000))
    game.shows("The match is on")
    game.hides("The match begins in")
    game.do("close")
    game.answer("CG_TEAM_BATTLE_REQ_TODAY_BATTLE_PANEL", message(
        "GC_CROSS_TODAY_BATTLE_PANEL", battleState=2, battleTimes=2, ownserver="East", ownCountry=1, ownBattleResult=1, defServer="West",
        defCountry=9, defBattleResult=2, bonus=[reward(20)]))
    game.do(enter("btn_team_war") + '\nwait window 9701\nwait text "West"\ntap "Claim"')
    game.sent("CG_TEAM_BATTLE_REQ_SINGLE_BONUS")
    game.answer("CG_TEAM_BATTLE_REQ_RANK_INFO", message("GC_CROSS_RANK_INFO", teamRankInfo=[
        {"rank": 1, "countryName": "Tigers", "country": 1, "score": 66}], ownCountryRank=3, rankBonus=[reward(40)], teamBattleState=2))
    game.do('tap "Ranking"\nwait text "Tigers"\ntap "Claim"')
    game.sent("CG_TEAM_BATTLE_REQ_RANK_BONUS")
    game.answer("CG_TEAM_BATTLE_VALUABLE_BONUS_PANEL", message("GC_CROSS_VALUABLE_BONUS_PANEL", isCanGetBonus=1, rank=7, valuableBonusInfo=[
        {"level": level, "levelName": f"Level {level}", "bonus": [reward(level)]} for level in (3, 1)]))
    game.do('tap "Rewards"\nwait text "Level 3"\ntap "Claim"')
    game.sent("CG_TEAM_BATTLE_VALUABLE_BONUS")


@case("grain road: a raid is paid for and brings its merits", functions=[209], paid={"JIE_LIANG_DAO": 1077})
def grain_road(game):
    game.answer("CG_REQUEST_PLUNDER_GRAIN_PANEL", message("GC_PLUNDER_GRAIN_PANEL", totalNum=44, boxProgress=9, boxTarget=9, leftSeconds=1, boxShow=1, armyInfos=[
        {"armyType": 2, "goldCost": 20, "minScore": 1, "maxScore": 5, "des": "Weak"}]))
    game.answer("CG_REQUEST_CONSUME", lambda request: [message("GC_CONSUME_COST", cost=20, **request)])
    game.answer("CG_CONFIRM_CONSUME", message("GC_PLUNDER_RESULT", armyType=2, grainType=9, score=51, getScore=7, nextCost=33))
    game.do(enter("btn_jieliang") + '\nwait window 23460\nwait text "Weak"\ntap "Send"\ntap road2\nwait text "20 gold"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeParameters=[2, 2])
    game.do('wait window 23461 30000\nwait text "51"\ntap "Again"\nwait text "33"')


@case("race: two horses run, and the third was never told to", functions=[132])
def race(game):
    def run(number, *distances):
        steps = [{"effectType": 9, "effectTime": 2, "distance": far, "totalDistance": sum(distances[:at + 1]), "speed": 1} for at, far in enumerate(distances)]
        return {"horseId": number, "horseName": f"Horse {number}", "modelId": 70 + number, "ranking": number, "actions": steps,
                "totalDistance": sum(distances), "totalTime": 2 * len(distances)}
    game.answer("CG_HORSE_RACE_INTERFACE", message("GC_HORSE_RACE_REPORT", raceResults=[run(3), run(1, 500, 500), run(2, 300, 600)]))
    game.do('tap "Challenges"\ntap btn_horse_race\nwait screen 19 20000\nwait text "Horse 2"\nwait text "Champion" 60000')
    game.answer("CG_HORSE_RACE_INTERFACE", message("GC_HORSE_RACE_INTERFACE", countDown=299))
    game.do('tap "Confirm"\nwait screen 4 20000\nwait window 10301')


@case("cross battle: a march through own cities, whatever the sides are called", functions=[68])
def march(game):
    blue, red = (4, 6, 8, 9), (1, 2, 3, 5, 7, 10, 11, 12, 13, 14)
    game.answer("CG_ENTER_CROSS_MAP", message("GC_CROSS_ACTIVITY_STATUS", activityOpen=1, roundOpen=1), cities(
        "crossWorld", *(city(number, country=5, initCountry=5) for number in blue), *(city(number, country=6, initCountry=6) for number in red)))
    game.do(enter("btn_cross") + "\nwait screen 9 20000")
    game.push(message("GC_HERO_LIST", heros=[{**hero(1), "cityID": 4, "heroState": 1}]))
    game.do("clock 500\nwheel 640,400 30\nclock 500\ntap city1")
    game.sent("CG_CROSS_REQUEST_MOVE", heroID=201, targetCityID=1)


def fight_beside(game, capital, place, kind):
    """The player moves from the map to a battle in a city, and then to the neighbouring capital."""
    there = {**hero(1), "cityID": place["cityID"], "heroState": 2}
    game.answer("CG_REQUEST_CROSS_WORLD_CITY_EXTRA_INFO", extra())
    game.answer("CG_CROSS_VIEW_WORLD_BATTLE", message("GC_HERO_UPDATE", hero=there), message(
        "GC_ENTER_BATTLEFIELD", battleType=kind, mapID=1, cityInfo={"name": place["name"], "terrain": 1}, defenseHeros=[
            {"heroUUID": there["heroUUID"], "heroName": "First", "hpMax": 9, "hp": 9, "country": 1, "heroState": 1, "roleType": 2, "location": 1}]))
    game.push(message("GC_HERO_LIST", heros=[there]))
    game.do(f'clock 500\ntap "{place["name"]}"\nwait window 1901\ntap sj_guan\nwait screen 5 20000\nwait control battle_march\nclock 1500')
    game.do(f"tap battle_march\nwait window 1808\n{place.get('then', '')}\ntap city{capital}")


@case("nine urns: a capital is assaulted out of a battle beside it", functions=[226])
def capital(game):
    at_war = [{"captialCityId": 8001, "countryType": 1, "countryState": 1}, {"captialCityId": 8002, "countryType": 2, "countryState": 1}]
    game.answer("CG_CROSS_JIUDING_ENTER", message("GC_CROSS_JIUDING_OPEN_MAP"), message("GC_CROSS_JIUDING_COUNTRY_INFOS", countrys=at_war),
                cities("crossJiuDing", city(8002, country=2, initCountry=2), city(8001, fighting=1), capitals=[8002]))
    game.do(enter("btn_crossJiudingWar") + "\nwait screen 31 20000\nwait control btn_small_map")
    fight_beside(game, 8002, {"cityID": 8001, "name": "Ji", "then": "wait control btn_small_map\ndrag 1100,500 500,60\ndrag 640,480 640,300\nclock 300"}, 10)
    game.sent("CG_CROSS_JIUDING_ASSAULT_CAPTAIL", heros=[hero(1)["heroUUID"]], cityId=8002)


@case("far army: it falls upon the enemy's capital", functions=[97])
def far_army(game):
    game.push(message("GC_CROSS_EXPEDITION_STATE", state=1, isAttrack=3))  # here, the first field is the side
    game.answer("CG_ENTER_CROSS_MAP", cities("world", city(1, fighting=1), city(22, country=2, initCountry=2), capitals=[22]))
    game.do("open screen 12\nwait screen 12 20000")
    game.push(message("GC_CROSS_EXPEDITION_CITY_UPDATE", capital={"cityId": 22, "cityName": "Great Wei", "selfRemine": 80}))
    game.shows("Great Wei")
    fight_beside(game, 22, {"cityID": 1, "name": "Luoyang"}, 10)
    game.sent("CG_CROSS_EXPEDITION_ASSAULT", heroes=[hero(1)["heroUUID"]], cityId=22)


@case("cross battle: his own cities stay his own while all of his heroes fight", functions=[68, 93])
def own_side(game):
    def enter_map(fighting):
        there = {**hero(1), "cityID": 4, "heroState": 2 if fighting else 4}
        sides = {5: (4, 6, 8, 9), 1: (1, 2, 3, 5, 7, 10, 11, 12, 13, 14)}  # the other sides have the number of his country
        game.answer("CG_ENTER_CROSS_MAP", message("GC_CROSS_ACTIVITY_STATUS", activityOpen=1, roundOpen=1), cities(
            "crossWorld", *(city(number, country=side, initCountry=side, fighting=fighting) for side, all in sides.items() for number in all)),
            message("GC_HERO_LIST", heros=[there]))
        game.answer("CG_REQUEST_CROSS_WORLD_CITY_EXTRA_INFO", extra())
        game.do("open screen 9\nwait screen 9 20000\nclock 500")
    enter_map(0)
    game.do("open screen 4\nwait screen 4")
    enter_map(1)
    game.do('clock 500\nwheel 640,400 30\nclock 500\ntap "Willow Bank"\nclock 500')
    game.shows("Defend")
    game.hides("Attack")
    game.do('close\nclock 500\ntap "Bronze Sparrow"\nclock 500')
    game.shows("Attack")
