"""The player's own progress: profile, titles and peerage, medals, war souls, the five elements, formations, horses and
technologies."""

from bench import case
from features.bag import bag, item
from peer import message
from world import hero

FIRST, SECOND = hero(2), hero(1)


def attribute(name, value, **more):
    return {"propertyKey": name, "propertyValue": value, **more}


def stages(request):
    return [message("GC_FEB_STAGE_PANEL", energy=5, maxEnergy=9, elementId=request["elementId"], difficulty=4,
                    difficultys=[{"difficultyId": 3, "name": "Calm"}, {"difficultyId": 4, "name": "Stormy"}], maxStageCount=3,
                    title="Deep waters", stages=[{"stageId": 70 + at, "terrainId": 1, "x": 200 * at, "y": 200} for at in (1, 2, 3)])]


@case("five elements: a stage of state 0 is challenged, and energy is received")
def elements(game):
    game.answer("CG_FEB_MAIN_PANEL", message("GC_FEB_MAIN_PANEL", energy=5, maxEnergy=9, menus=[
        {"elementId": 30 + at, "desc": f"Progress {at}", "pass": int(at == 4)} for at in range(5)]))
    game.answer("CG_FEB_STAGE_PANEL", stages)
    game.answer("CG_FEB_BATTLE_INFO", lambda request: [] if request["hasConfirmed"] else [
        message("GC_FEB_FIRST_BATTLE_CONFIRMED", stateId=request["stateId"], title="Third ford", energy=17)])
    game.do("open window 5508")
    game.shows("Progress 0", "Progress 3", "All passed")
    game.answer("CG_FEB_ADD_ENERGY", message("GC_FEB_ADD_ENERGY", addType=1, desc="A gift of energy"))
    game.do('tap array_charge\nwait text "A gift of energy"')
    game.sent("CG_FEB_ADD_ENERGY", hasConfirmed=0)
    game.answer("CG_FEB_ADD_ENERGY", message("GC_FEB_ENERGY_UPDATE", energy=8, maxEnergy=9))
    game.do('tap "Claim"')
    game.sent("CG_FEB_ADD_ENERGY", hasConfirmed=1)
    game.do('tap array_shui\nwait text "Deep waters"')
    game.sent("CG_FEB_STAGE_PANEL", elementId=32, difficulty=0)
    game.do("tap array_difficulty\ntap array_difficulty1")
    game.sent("CG_FEB_STAGE_PANEL", elementId=32, difficulty=3)
    game.do('tap array_stage3\nwait text "Third ford"')
    game.sent("CG_FEB_BATTLE_INFO", stateId=73, hasConfirmed=0)
    game.shows("17")
    game.do('tap "Challenge"')
    game.sent("CG_FEB_BATTLE_INFO", stateId=73, hasConfirmed=1)


@case("five elements: a passed stage is swept, its reward claimed, and the line-up tells the energy that the stages told")
def sweeping(game):
    game.answer("CG_FEB_STAGE_PANEL", stages)
    game.answer("CG_FEB_BATTLE_INFO", lambda request: [
        message("GC_BATTLE_INFO", battleID=77, mapID=1, battleType=27, npcs=[{"name": "Foe", "hpMax": 1}]) if request["hasConfirmed"] else
        message("GC_FEB_BATTLE_CONFIRMED", stateId=request["stateId"], title="Third ford", energy=17, multiSweepCount=5)])
    game.answer("CG_FEB_MAIN_PANEL", message("GC_FEB_MAIN_PANEL", menus=[{"elementId": 30}]))
    game.do('open window 5508\ntap array_jin\nwait text "Deep waters"\ntap array_stage3\nwait text "Third ford"')
    game.answer("CG_FEB_BATTLE_SWEEP", message("GC_FEB_REWARD_PANEL", desc="Loot"))
    game.do('tap "×5"\ntap "Sweep"\nwait text "Loot"\ntap "Claim"')
    game.sent("CG_FEB_BATTLE_SWEEP", stateId=73, multiSweep=1)
    game.sent("CG_FEB_REWARD")
    game.sent("CG_FEB_STAGE_PANEL", elementId=30, difficulty=4)
    game.do('clock 1000\ntap array_stage3\nwait text "Third ford"\ntap "Challenge"\nwait window 5509 20000')
    game.shows("17 energy", "Energy: 5/9")
    game.do('clock 1500\ntap "Retreat"\nwait text "Deep waters"')


def horse(number, star=2, **more):
    return {"horseId": number, "icon": 1, "name": f"Horse {number}", "star": star, "level": 7, "desc": f"About {number}",
            "atk": 100 + star, "features": ["Swift"], "speed": f"Speed {star}", "skills": ["Leap", "half"], **more}


@case("horses: one without an item for its star asks for it, is fed and ridden", functions=[130])
def horses(game):
    def update(request, **more):
        return [message("GC_UPDATE_HORSE_INFO", baseProperty=[horse(request["horseId"])], extendInfo=[
            {"horseId": request["horseId"], "lockState": 2, "exp": 3, "maxExp": 40, "addExpCost": [{"costType": 7, "costValue": 321}, {"costType": 1, "costValue": 22}],
             **more}])]
    game.answer("CG_HORSE_PANEL", message("GC_HORSE_PANEL_MENU", menu=[
        {"horseId": at, "icon": 1, "name": f"Horse {at}", "star": 2, "level": 7, "lockState": lock} for at, lock in ((1, 0), (5, 2), (3, 2))]))
    game.answer("CG_HORSE_INFO", update)
    game.do("open window 8811")
    game.sent("CG_HORSE_INFO", horseId=3)
    game.shows("About 3", "3/40", "321", "Speed 2")
    game.do('tap "Feed"')
    game.sent("CG_HORSE_ADD_EXP", horseId=3, costType=7)
    game.do('tap "Feed well"\nwait text "Spend 22 gold to feed this horse?"')
    game.unsent("CG_HORSE_ADD_EXP")
    game.do('tap "Confirm"')
    game.sent("CG_HORSE_ADD_EXP", horseId=3, costType=1)
    game.answer("CG_HORSE_STARUP", message("GC_HORSE_STARUP_VIEW", baseProperty=[horse(3), horse(3, star=3)]))
    game.do('tap "Add a star"\nwait window 8812')
    game.sent("CG_HORSE_STARUP", horseId=3)
    game.shows("+102", "103")
    game.answer("CG_HORSE_STARUP")
    game.do('tap "Confirm"')
    game.sent("CG_HORSE_STARUP", horseId=3, confirmed=1)
    game.do(f'tap horse_rider\nwait window 8814\ntap "{SECOND["name"]}"\ntap "Mount"')
    game.sent("CG_HORSE_EQUIP", horseId=3, heroUUID=SECOND["heroUUID"])
    game.push(*update({"horseId": 3}, heroIconId=SECOND["headIconID"]))
    game.do('tap horse_rider\nwait window 8814\ntap "Dismount"')
    game.sent("CG_HERO_REMOVE_TARGET")


def soul(number, **more):
    return {"id": str(number), "fightSoulType": 2, "quality": 1, "icon": "11", "name": f"Soul {number}", "nowLevel": number,
            "maxLevel": 40, "baseAttributeList": [attribute("Force", f"+{number}")], **more}


KINDS = [{"fightSoulType": at, "fightSoulTypeDetail": name} for at, name in enumerate(("Dawn", "Noon", "Dusk"), 1)]


@case("war souls: empty places name their kinds, and a spare soul takes the place of the worn one", functions=[213])
def worn_souls(game):
    worn, spare = soul(7, equipment=1), soul(9)
    game.answer("CG_FIGHT_SOUL_PANEL", lambda request: [
        message("GC_FIGHT_SOUL_PANEL_ONE", selectHeroId=request["heroId"], heroFightSoulList=[worn], fightSoulTypeList=KINDS),
        message("GC_FIGHT_SOUL_PANEL_TWO", currPage=1, maxPages=2, notEquippedSoulList=[spare]),
        message("GC_FIGHT_SOUL_PANEL_TWO", currPage=2, maxPages=2, notEquippedSoulList=[soul(8)])])
    game.do("open window 23441")
    game.sent("CG_FIGHT_SOUL_PANEL", heroId=FIRST["heroID"], fightSoulType=0)
    game.do('wait text "Dusk"')
    shown = game.do("show texts")
    for kind, times in ("Dawn", 2), ("Noon", 1), ("Dusk", 2):  # a tab, and a free slot
        assert shown.count(kind) == times, (kind, shown)
    game.do('tap "Noon"\ntap "LV.9"\nwait window 23442')
    game.shows("Soul 7", "Soul 9")
    game.do("tap zh_replace")
    game.sent("CG_FIGHT_SOUL_EQUIPMENT", heroId=FIRST["heroID"], fightSoulType=0, soulId="9")


@case("war souls: the store turns by whole pages; a soul is refined with a lock, or taken apart", functions=[213])
def stored_souls(game):
    game.answer("CG_FIGHT_SOUL_WAREHOUSE", message("GC_FIGHT_SOUL_WAREHOUSE_ONE", selectFightSoulType=1, fragmentIcon=3, fragmentNum=4711,
                                                   fightSoulTypeList=KINDS),
                message("GC_FIGHT_SOUL_WAREHOUSE_TWO", currPage=1, maxPages=1, notEquippedSoulList=[soul(at) for at in range(1, 21)]))
    game.do("open window 23447")
    game.shows("4711", "Soul 20", "LV.5")
    game.hides('"LV.4"')
    game.do("drag 380,560 380,300 200\nclock 1000")
    game.shows("LV.4")
    game.hides('"LV.5"')
    game.answer("CG_FIGHT_SOUL_LOCK", message("GC_FIGHT_SOUL_LOCK", lock=1))  # the reply does not contain the soul
    game.do('drag 380,300 380,560 200\ntap "Lock"\nwait text "Unlock"')
    rolled = [attribute("Dodge", "+1%", randomAttributeId=41, maxLevel=5), attribute("Block", "+2%", randomAttributeId=42, maxLevel=5)]
    game.answer("CG_FIGHT_SOUL_WASH_PANEL", lambda request: [message(
        "GC_FIGHT_SOUL_WASH_PANEL", id=request["soulId"], name="Soul 20", icon="11", washCostNum=30, lockWashCostNum=5, randomAttributeList=rolled)])
    game.answer("CG_FIGHT_SOUL_WASH", lambda request: [message(
        "GC_FIGHT_SOUL_WASH_RESULT_PANEL", id=request["soulId"], name="Soul 20", icon="11", fightSoulType=2, beforeAttributeList=rolled,
        afterAttributeList=[attribute("Dodge", "+4%"), rolled[1]])])
    game.do('tap "Refine"\nwait window 23449\ntap soul_lock1')
    game.shows("35")
    game.do('tap zh_refine\ntap "Refine it"\nwait text "Dodge+4%"')
    game.sent("CG_FIGHT_SOUL_WASH", soulId="20", lockedAttributeIds=[42], fightSoulType=2)
    game.do('tap "Use new"')
    game.sent("CG_FIGHT_SOUL_WASH_SAVE", soulId="20", takesNew=1, fightSoulType=2)


@case("war souls: one is strengthened five times, one taken apart, and one bought for what the preview says", functions=[213])
def souls_at_work(game):
    game.answer("CG_FIGHT_SOUL_WAREHOUSE", message("GC_FIGHT_SOUL_WAREHOUSE_ONE", selectFightSoulType=1, fightSoulTypeList=KINDS),
                message("GC_FIGHT_SOUL_WAREHOUSE_TWO", currPage=1, maxPages=1, notEquippedSoulList=[soul(4), soul(5)]))
    three = [attribute("Force", "+1"), attribute("Wit", "+2"), attribute("Luck", "+3")]
    game.answer("CG_FIGHT_SOUL_STRENGTHEN_PANEL", message(
        "GC_FIGHT_SOUL_STRENGTHEN_PANEL", name="Raised", icon="11", nowLevel=3, maxLevel=10, nowStrengthen=4, maxStrengthen=9,
        myFightSoulToken=30, useFightSoulToken=10, baseAttributeList=three))
    game.do('open window 23447\nwait text "Soul 5"\ntap "Strengthen"\nwait text "4/9"\nwait text "Wit+2"')
    game.hides("Luck")
    game.do('tap "Five times"\nwait text "50"\ntap zh_raise')  # the tokens suffice for one draw
    game.sent("CG_FIGHT_SOUL_STRENGTHEN", soulId="5", times=5)
    game.answer("CG_FIGHT_SOUL_DESTROY_PANEL", lambda request: [message(
        "GC_FIGHT_SOUL_DESTROY_PANEL", destroyDetail="Gives 7 shards", fightSoulid=request["soulId"], fightSoulType=2)])
    game.do('back\nclock 500\ntap "Take apart"\nwait window 23448\ntap zh_decompose\nwait text "Gives 7 shards"\ntap "Confirm"')
    game.sent("CG_FIGHT_SOUL_DESTROY_SAVE", soulId="5", confirmed=1, fightSoulType=2)
    game.answer("CG_FIGHT_SOUL_SHOP_PANEL", message("GC_FIGHT_SOUL_SHOP_PANEL", selectQuality=1, qualityList=[{"quality": 1}],
                                                    fightSoulList=[{"id": 31, "name": "Ware 31", "icon": "11", "needNum": 40}]))
    game.answer("CG_FIGHT_SOUL_BUY", message("GC_FIGHT_SOUL_BUY", goodsId=32, name="Ware 31", icon="11", baseAttributeList=three))
    game.do('close\nopen window 23444\nwait text "Ware 31"\ntap "Exchange"\nwait text "Spend 40 fragments"')
    game.hides("Force+1")  # the line has space for two entries
    game.do('tap "Confirm"')
    game.sent("CG_FIGHT_SOUL_BUY_REAL", goodsId=32)


@case("majesty: another lord leads back to one's own, who unlocks and wears titles", functions=[210])
def majesty(game):
    own = message("GC_MAJESTY_PANEL", iconId=100001, roleName="Myself", level=31, prior=1200, isSelf=1)
    game.push(message("GC_MAJESTY_PANEL", iconId=100002, roleName="Somebody", roldId=(5 << 32) + 6, level=300, prior=1500))
    game.shows("Somebody", "1500", "Not ranked")
    game.answer("CG_MAJESTY_PRIOR_VS_PANEL", message("GC_MAJESTY_PRIOR_VS_PANEL", ownTotal=1200, otherTotal=1500))
    game.do('tap "Compare"\nwait window 20003\nwait text "300"')
    game.sent("CG_MAJESTY_PRIOR_VS_PANEL", roleId=(5 << 32) + 6)
    game.answer("CG_MAJESTY_PANEL", own)
    game.do('back\ntap "Your lord"\nwait text "Myself"')
    game.answer("CG_REQUEST_TITLE_PANEL", message("GC_TITLE_PANEL", titles=[
        {"titleId": 8, "titleDesc": "Strong", "titleState": 3, "duration": 30},
        {"titleId": 9, "titleDesc": "Wise", "titleState": 2, "leftTime": 180000, "duration": 72}]))
    game.do('tap "Titles"\nwait window 20014')
    game.shows("1/2", "1d6h")
    game.do('tap "Unlock"')
    game.sent("CG_UNLOCK_TITLE", titleId=8)
    game.do("tap title9")
    game.shows("for 2d2h more")
    game.do('tap "Wear"')
    game.sent("CG_USE_TITLE", titleId=9)


@case("majesty: a new name for its exact price, and a look that is refused at first")
def renaming(game):
    game.push(message("GC_MAJESTY_PANEL", iconId=100001, roleName="Myself", roldId=(1 << 32) + 1001, level=31, isSelf=1))
    game.answer("CG_LORD_SKIN_LIST", message("GC_LORD_SKIN_LIST", skins=[{"skinId": 5, "skinName": "Night", "desc": "Dark"}]))
    game.answer("CG_LORD_SKIN_UNLOCK", message("GC_LORD_SKIN_UNLOCK", skinId=5))
    game.do('tap "World"\ntap "Send"')  # the channel is already selected, and remains selected
    game.sent("CG_MAJESTY_CHAT", scope=4)
    game.do('tap btn_imagery\nwait text "Night"\ntap "Unlock"')
    game.sent("CG_LORD_SKIN_UNLOCK", skinId=5)
    game.answer("CG_LORD_SKIN_UNLOCK", message("GC_LORD_SKIN_UNLOCK", skinId=5, result=1))
    game.do('tap "Unlock"\nwait text "This look is yours."\nback')
    game.answer("CG_RENAME_EDIT_NAME", message("GC_RENAME_EDIT_NAME", needGold=4711, needVipLevel=2, countDown=1))
    game.do('tap btn_rename\nwait window 20006\nwait text "Available from VIP 2"\ntap rename_input\ntype "Mengde and more"')
    game.answer("CG_RENAME_VERIFY_NEWNAME", message("GC_RENAME_VERIFY_RESULT", success=1))
    game.do('tap "Confirm"\nwait text "4711"')
    game.sent("CG_RENAME_VERIFY_NEWNAME", name="Mengde and")
    game.do('tap "Confirm"')
    game.sent("CG_RENAME_DECIDE", costType=2, name="Mengde and")
    game.push(message("GC_PROPERTY_CHANGED_STRING", roleType=1, uuid=(1 << 32) + 1001, properties=[{"key": 507, "value": "Mengde and"}]))
    game.shows("Mengde and")


@case("peerage: a lord without a title sees the tiers, and his stipend", functions=[210, 211, 212])
def peerage(game):
    def panel(request):
        tier = request["levelId"] or 1
        return [message("GC_HONORARY_TITLE_PANEL", nowLevel=31, nextLevel=32, honoraryTitleLevelId=tier, honoraryTitleLevlName=f"Rank {tier}",
                        levelList=[{"levelId": at, "name": f"Tier {at}", "color": "1"} for at in range(1, 10)],
                        segmentAttributeList=[{"deatil": f"Privilege {tier}"}])]
    game.answer("CG_HONORARY_TITLE_PANEL", panel)
    game.do("open window 23431")
    game.sent("CG_HONORARY_TITLE_PANEL", levelId=0)
    game.shows("Rank 1", "Lv.31", "Lv.32", "Privilege 1")
    game.do('tap "Tier 3"')
    game.sent("CG_HONORARY_TITLE_PANEL", levelId=3)
    game.shows("Privilege 3", "Lv.32")
    game.answer("CG_KNIGHTLY_FOOD_TOWN", message("GC_KNIGHTLY_FOOD_TOWN", bonusInfos=[{"bonusType": 3, "bonusValue": 77}], rewardState=1))
    game.do('open window 23433\nwait text "77"\ntap "Claim"')
    game.sent("CG_KNIGHTLY_FOOD_TOWN_GET")


@case("medals: boxes are opened, and yesterday's reward is fetched once", functions=[80, 82])
def medals(game):
    game.answer("CG_ACHIEVEMENT_PANEL", message(
        "GC_ACHIEVEMENT_PANEL", achievement=150, levels=[{"achievement": 100 * at, "box": at} for at in range(1, 6)], boxNum=2, boxMaxNum=5,
        todayRank=201, achievement2Up=34, yestodayRank=12, rankBonus=[{"bonusType": 3, "bonusValue": 888}], rankBonusStat=1,
        todayRankBonus=[{"bonusType": 3, "bonusValue": 55}]))
    game.do("open window 1421")
    game.shows("200+", "888", "X2", "34")
    game.answer("CG_ACHIEVEMENT_BOX_RANDOM", message("GC_ACHIEVEMENT_BOX_STRING", tipStr="A fine find"), message(
        "GC_ACHIEVEMENT_PANEL_UPDATE", boxNum=1, rankBonusStat=1))
    game.do('tap medal_box\nwait text "A fine find"')
    game.answer("CG_ACHIEVEMENT_RANK_REWARDS", message("GC_ACHIEVEMENT_PANEL_UPDATE", boxNum=1, rankBonusStat=2))
    game.do('tap "Claim"')
    game.sent("CG_ACHIEVEMENT_RANK_REWARDS")
    game.shows("55")


def formation(number, state, heroes, **more):
    return {"battleFrontId": number, "name": f"Formation {number}", "battleFrontState": state, "heros": heroes, **more}


@case("formations: one is activated and used, and a hero of the one in use moves", functions=[82, 219])
def formations(game):
    mine = [FIRST["heroID"], 0, -1, -1, SECOND["heroID"], -1, -1, -1, -1]
    game.answer("CG_BATTLEFRONT_PANEL", message("GC_BATTLEFRONT_PANEL_MENU", factoryInfo={"factoryLv": 4, "factoryExp": 5, "maxExp": 60}, battleFrontList=[
        formation(11, -1, [1, 4, 7], activateRes=[{"bonusType": 3, "bonusValue": 123}]), formation(12, 2, mine), formation(13, 1, mine)]))
    game.do("open window 1435")
    game.shows("Lv.4", "5/60", "In use.")
    game.do('drag 800,290 800,420\ntap "Save"')  # from the first position to the second
    game.sent("CG_SAVE_HEROSITE", battleFrontId=13, heros=[0, FIRST["heroID"], *mine[2:]])
    game.do('tap "Formation 12"\ntap "Use"')
    game.sent("CG_USE_BATTLEFRONT", battleFrontId=12)
    game.do('tap "Formation 11"\nwait text "123"\ntap "Activate"')
    game.sent("CG_ACTIVATE_BATTLEFRONT", battleFrontId=11)
    game.push(message("GC_UPDATE_BATTLEFRONT_INFO", battleFrontInfo=[formation(11, 0, mine)]))
    game.hides('"Activate"')


@case("formations: the skill is read level by level, and serves whom the player chooses", functions=[82, 219])
def formation_skill(game):
    game.answer("CG_BATTLEFRONT_PANEL", message("GC_BATTLEFRONT_PANEL_MENU", battleFrontList=[
        formation(12, 1, [FIRST["heroID"], SECOND["heroID"]], extraInfo='{"skillName": "Rush"}')],
        extraInfo=f'{{"heroMaxCount": 1, "heroIds": "{SECOND["heroID"]}", "currLevel": 2}}'))
    game.answer("CG_MAGNIFIER_PANEL", message("GC_MAGNIFIER_PANEL", currLevel=2, skillInfo=[{"talentDesc": f"Talent {at}"} for at in (1, 2, 3)]))
    game.do('open window 1435\nwait text "Rush Lv.2"\ntap front_skill\nwait text "Talent 2"\ntap arrow_right\nwait text "Talent 3"')
    game.push(message("GC_MAGNIFIER_PANEL"))
    game.hides("Talent 3")
    game.do("back")
    game.do(f'tap "Choose"\nwait window 1438\nclock 300\ntap "{FIRST["name"]}"\ntap "Save"')
    game.sent("CG_BATTLE_FRONT_CONFIG", heroId1=FIRST["heroID"], heroId2=-1, heroId3=-1)


def tech(number, **more):
    return {"techID": number, "name": f"Tech {number}", "icon": 1, "unlocked": 1, "investStep": 1, "totalInvestStep": 2, "investSilverCost": 456, **more}


@case("technologies: the last step of investment leads to research", functions=[16])
def technologies(game):
    game.answer("CG_REQUEST_TECHNOLOGY_LIST", message("GC_TECHNOLOGY_LIST", technologies=[
        tech(1, researched=1), tech(2), tech(3, unlocked=0, unlockDescription="From level 99")]))
    game.do("open window 1401")
    game.shows("Tech 1", "Tech 2", "From level 99")
    game.answer("CG_TECHNOLOGY_INVEST", message("GC_TECHNOLOGY_INFO_UPDATE", technology=tech(2, investStep=2)))
    game.do('tap "Invest"\nwait window 1410\nwait text "456"\ntap btn_techInject2')
    game.sent("CG_TECHNOLOGY_INVEST", techID=2)
    game.answer("CG_TECHNOLOGY_RESEARCH", message("GC_TECHNOLOGY_INFO_UPDATE", technology=tech(2, investStep=2, totalResearchTime=0, leftResearchTime=1)))
    game.do("tap btn_techResearch2")
    game.sent("CG_TECHNOLOGY_RESEARCH", techID=2)
    game.shows("Finish now")
    game.answer("CG_REQUEST_TECHNOLOGY_LIST", message("GC_TECHNOLOGY_LIST", technologies=[tech(2, researched=1)]))
    game.do("clock 2000")  # the time is over, but the server has not reported it
    game.hides("Finish now")


@case("element stones: the highest stands first, and two are fused")
def stones(game):
    game.push(bag(item(0, "Dull ore", 75, bagId=9, level=3), item(1, "Bright ore", 75, bagId=9, level=10, count=4), kind=9))
    game.do("open window 1307")
    game.shows("About Bright ore")
    game.do('tap "Merge"')
    game.sent("CG_FIVE_ELEMENT_COMPOUND", stoneId=99)
