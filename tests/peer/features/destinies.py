"""The line-up, destinies, advisers, ascension, god heroes and the banquet."""

from bench import case
from peer import message
from world import hero

FIRST, SECOND, WAITING = hero(2), hero(1), hero(3)
PRICE = "CG_REQUEST_CONSUME"


def price(amount):
    return lambda request: [message("GC_CONSUME_COST", cost=amount, **request)]


def told(who, **values):
    keys = {"level": 404, "isWaiting": 469}
    return message("GC_PROPERTY_CHANGED_NUMBER", roleType=2, uuid=who["heroUUID"],
                   properties=[{"key": keys[name], "value": value} for name, value in values.items()])


@case("line-up: a hero relieves another and takes his outfit; a level that comes alone shows", functions=[82])
def relief(game):
    game.push(message("GC_OPEN_WAITING_HERO_SLOT_COST", cost=345))
    game.do("open window 1427\nwait window 1427")
    game.shows(FIRST["name"], WAITING["name"], "Lv.22")
    game.push(told(FIRST, level=71))
    game.shows("Lv.71")
    game.do(f'tap "Send in"\nwait window 1429\ntap "{SECOND["name"]}"\ntap "Gear"\ntap btn_relieve')
    game.sent("CG_SWAP_HEROS_STATE", heroIDInBattle=SECOND["heroID"], heroIDInWait=WAITING["heroID"])
    game.sent("CG_QUICK_BATCH_SWAP_ITEMS_NEW", fromHeroUUID=WAITING["heroUUID"], toHeroUUID=SECOND["heroUUID"], mask=2046)


def destiny_panel(request, **detail):
    menu = [{"id": at, "name": f"Fate {at}", "level": at - 1, "state": min(at - 1, 7), "effectDesc": f"Effect {at}",
             "activeDesc": "Not yet", "color": "ff0000"} for at in (4, 1, 3, 2)]
    chosen = request["destinyId"]
    return [message("GC_DESTINY_PANEL", heroName="Somebody", menu=menu, detailInfo=[{
        "id": chosen, "name": f"Fate {chosen}", "exp": 3, "maxExp": 0, "effectDesc": "Roar", **detail}] if chosen else [], **request)]


@case("destinies: one is awakened for gold, fed and reset", functions=[170], paid={"TIAN_MING": 1091})
def destinies(game):
    game.answer("CG_DESTINY_PANEL", destiny_panel)
    game.do('tap "Heroes"\nwait window 1101\ntap "Growth"\ntap btn_way_destiny\nwait window 20503')
    game.sent("CG_DESTINY_PANEL", heroId=FIRST["heroID"], destinyId=0)
    game.shows("Fate 1", "Fate 4", "Effect 3")
    game.answer("CG_DESTINY_PANEL", lambda request: destiny_panel(request, activeCostBonuses=[{"bonusType": 2, "bonusValue": 40}]))
    game.answer(PRICE)
    game.do('tap destiny1\ntap "Awaken"\ntap "Fate 2"')
    game.push(*price(34)(game.sent(PRICE, consumeParameters=[FIRST["heroID"], 1])), copies=1)
    game.hides("34")
    game.answer(PRICE, price(44))
    game.do('tap destiny1\ntap "Awaken"\nwait text "44"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeParameters=[FIRST["heroID"], 1])
    game.push(*destiny_panel({"heroId": FIRST["heroID"], "destinyId": 1}, state=1, level=1,
                             levelUpCostBonuses=[{"bonusType": 35, "bonusValue": 12}]))
    game.do('tap "Ten times"')
    game.shows("120")
    game.do('tap "Infuse"')
    game.sent("CG_DESTINY_ADD_EXP10_TIMES", heroId=FIRST["heroID"], destinyId=1)
    game.push(*destiny_panel({"heroId": FIRST["heroID"], "destinyId": 1}, state=9, level=30))
    game.shows("Max level")
    game.answer("CG_DESTINY_RESET_REQ", lambda request: [message("GC_DESTINY_RESET_CONFIRM", destinyName="Fate 1", **request)])
    game.do('tap "Reset"\nwait window 20505\ntap "Confirm"')
    game.sent("CG_DESTINY_RESET_CONFIRM", heroId=FIRST["heroID"], destinyId=1)


@case("advisers: a hero takes one, and books can be studied whatever their state")
def advisers(game):
    game.push(message("GC_HERO_UPDATE", hero={**FIRST, "level": 90}))
    game.answer("CG_IDEAMAN_PANEL", message("GC_IDEAMAN_PANEL", heroId=FIRST["heroUUID"], name=FIRST["name"], ideamanId=5, ideaValue=66,
                ideamans=[{"id": 5, "name": "Old sage", "state": 4}, {"id": 6, "name": "Young sage", "state": 3}]))
    game.do('tap "Heroes"\nwait window 1101\ntap "Growth"\ntap btn_way_adviser\nwait window 20501')
    game.sent("CG_IDEAMAN_PANEL", heroId=FIRST["heroID"])
    game.do('tap "Young sage"\ntap "Assign"')
    game.sent("CG_IDEAMAN_EQUIP", heroId=FIRST["heroID"], ideamanId=6)
    game.answer("CG_IDEAMAN_BOOK_LEARN_PANEL", message("GC_IDEAMAN_BOOK_LEARN_PANEL", ideamanId=5, books=[
        {"id": 3, "name": "Book of rain", "prize": 9, "activeDesc": "Rain first"}]))
    game.do('tap "Art of War"\nwait window 20502')
    game.shows("Book of rain", "Rain first")
    game.do('tap "Study"')
    game.sent("CG_IDEAMAN_BOOK_LEARN")


NODES = [{"nodeId": 500 + at, "nodeName": f"Node {at}", "nodeDesc": f"Gift {at}", "nodeQuality": at % 5 + 1, "nodeType": 2 if at == 0 else 1,
          "nodeTitle": "Key", "activePoints": 3, "unlock": at < 3, "active": at == 1, "unlockDesc": "Later"} for at in range(25)]


@case("ascension: nodes are activated, and the next star costs cards", functions=[231])
def ascension(game):
    game.push(message("GC_HERO_UPDATE", hero={**FIRST, "extraInfo": '{"zsOpen": 1, "zsStar": 2}'}))
    game.answer("CG_HERO_ZHUOSHENG_PANEL", message("GC_HERO_ZHUOSHENG_PANEL", heroId=FIRST["heroID"], currStar=2, currPoints=2, zsNextStar=3,
                zsPoints=17, zsCards=5, zsCurrCards=3, zsCurrencyCount="0", nodeInfos=NODES))
    game.do('tap "Heroes"\nwait window 1101\ntap "Growth"\ntap btn_way_ascension\nwait window 25501')
    game.sent("CG_HERO_ZHUOSHENG_PANEL", heroId=FIRST["heroID"])
    game.do('tap node0\nwait window 25502\ntap "Confirm"')
    game.sent("CG_ZHUO_SHENG_ACTIVE_NODE", heroId=FIRST["heroID"], nodeId=500)
    game.do('tap "Cancel"\nwait closed 25502\ntap btn_ascend\nwait window 25504')
    game.shows("17", "/3")
    game.do('tap "Confirm"')
    game.sent("CG_ZHUO_SHENG", heroId=FIRST["heroID"])
    game.do('clock 600\ntap "Confirm"')
    game.unsent("CG_ZHUO_SHENG")  # before the next star has told its price


@case("ascension: a level node is raised, and starlight is collected", functions=[231, 233, 25506, 25507])
def perfection(game):
    nodes = [{"positionId": 70 + at, "nodeName": f"Virtue {at}", "currLevel": at, "nextLevel": at + 1, "beforeProp": "+1", "afterProp": "+2"}
             for at in range(12)]
    game.push(message("GC_HERO_UPDATE", hero={**FIRST, "extraInfo": '{"zsOpen": 1}'}))
    game.answer("CG_HERO_ZHENSHENG_PANEL", message("GC_HERO_ZHENSHENG_PANEL", heroId=FIRST["heroID"], currLevel=4, currExp=5, levelUpExp=9,
                nodeInfos=nodes, levelInfos=[{"level": 4, "desc": "Old trait"}, {"level": 6, "desc": "New trait"}]))
    game.do("open window 25506\nwait window 25506")
    game.shows("New trait", "5/9")
    game.do("tap levelNode3")
    game.shows("Virtue 3")
    game.do("tap btn_levelNodeUp")
    game.sent("CG_HERO_ZHENSHENG_NODE_LEVEL_UP", heroId=FIRST["heroID"], positionId=73)
    game.answer("CG_LAN_XING_TAI_PANEL", message("GC_LAN_XING_TAI_PANEL", currStar=12, unclaimedStar=3, zsInfos=[
        {"heroId": 1, "heroName": "Shu man", "tag": 2}, {"heroId": 2, "heroName": "Wu man", "tag": 3, "zhuoShengStar": 4}],
        starRewardInfos=[{"rewardId": 31 + at, "star": 10 * at, "rewardState": state} for at, state in enumerate((3, 2, 1, 1))]))
    game.do("close\nopen window 25507\nwait window 25507")
    game.do('tap "Collect"')
    game.sent("CG_RECEIVE_LAN_XING_STAR")
    game.do('tap starReward1\nwait window 25508\ntap "Claim"')
    game.sent("CG_RECEIVE_LAN_XING_REWARDS", rewardId=32)
    game.do('tap "Shu"')
    game.shows("Shu man")
    game.hides("Wu man")


@case("god heroes: one is exchanged, and the company's gifts add up", functions=[103])
def god_heroes(game):
    game.answer("CG_REQUEST_HERO_HOUSE", message("GC_HERO_HOUSE_PANEL", extraInfo='{"countdown": 90}', items=[
        {"itemID": 5, "itemName": "Lu Bu", "tips": "Fierce", "costToken": 60, "needLevel": 1, "canExchange": 1, "hasPreHero": 1}]))
    game.do("open window 8801\nwait window 8801")
    game.shows("Lu Bu", "01:30")
    game.do('tap "Exchange"')
    game.sent("CG_EXCHANGE_HERO_HOUSE_ITEM", itemID=5)
    counted = {"effect": 1, "benefitType": 301, "benefitValue": 40.0}
    game.answer("CG_HERO_SPECTRUM_LIST", message("GC_HERO_SPECTRUM_LIST", groups=[{"id": 3, "name": "Tigers", "totalCount": 5, "gotCount": 2}]))
    game.answer("CG_HERO_SPECTRUM_DETAIL_LIST", message("GC_HERO_SPECTRUM_DETAIL_LIST", id=3, heroes=[
        {"name": "One", **counted}, {"name": "Two", **counted, "wake": 1, "wakeBenefitType": 301, "wakeBenefitValue": 80.0},
        {"name": "Three", "benefitType": 301, "benefitValue": 7.0}]))
    game.do("close\nopen window 8802\nwait window 8802")
    game.sent("CG_HERO_SPECTRUM_DETAIL_LIST", groupId=3)
    game.shows("2/5", "+120")


@case("god heroes: summonses, paid and free", paid={"HERO_SUMMON": 1048})
def summons(game):
    def panel(**more):
        return message("GC_HERO_SUMMON_PANEL", intentionId=8, countDown=600, currRound=2, totalRound=3, goldConsume=33, summonDetails=[
            {"round": at, "summonMax": 10, "summonValue": at, "heroName": f"God {at}", "rewardState": 3 - at,
             "bonusInfos": [{"bonusType": 9, "bonusValue": 500}]} for at in (3, 1, 2)], **more)
    game.push(panel(freeSummon=1))
    game.do("wait window 10401")
    game.shows("God 2", "2/10", "33", "Reached")
    game.answer(PRICE, price(330))
    game.do('tap "Summon more"\nwait text "330"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeParameters=[2])
    game.answer(PRICE, price(0))
    game.do('tap btn_freeSummon\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeParameters=[0])
    game.answer(PRICE, price(33))
    game.do('tap btn_summon\nwait text "33 gold"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeParameters=[1])
    game.do('tap arrow_right\nwait text "God 3"')


@case("banquet: it is held for whoever lacks troops", functions=[52])
def banquet(game):
    game.answer("CG_REQUEST_BANQUET_INFO", message("GC_BANQUET_INFO", leftTimes=1, maxTimes=3, banquetRecoveryLeftTime=90))
    game.do("open window 1103\nwait window 1103")
    game.shows("1/3", "01:30")
    game.do("tap btn_dinnerStart")
    game.sent("CG_START_BANQUET", modeID=10000)
    game.push(*(message("GC_HERO_UPDATE", hero={**who, "hp": 1000}) for who in (FIRST, SECOND)))
    game.do('tap btn_dinnerStart\nwait text "All troops are at full strength."')
    game.unsent("CG_START_BANQUET")
    game.push(message("GC_BANQUET_INFO", maxTimes=3, banquetRecoveryLeftTime=0), message("GC_HERO_UPDATE", hero=FIRST))
    game.do("tap btn_dinnerStart")
    game.unsent("CG_START_BANQUET")


@case("line-up: two heroes exchange what is ticked", functions=[82])
def exchange(game):
    game.do(f'open window 1427\nwait window 1427\ntap "Swap gear"\nwait window 1428\ntap "Select all"\ntap "Cards"\ntap "{SECOND["name"]}"'
            '\ntap "Swap"')
    game.sent("CG_QUICK_BATCH_SWAP_ITEMS_NEW", fromHeroUUID=FIRST["heroUUID"], toHeroUUID=SECOND["heroUUID"], mask=4)


@case("line-up: the whole outfit of a hero is gathered", functions=[82, 72, 130, 170])
def outfit(game):
    game.answer("CG_DESTINY_PANEL", destiny_panel)
    game.answer("CG_EQUIP_SOUL_PANEL", message("GC_ALL_EQUIP_SOUL", equipSoulUnLocks=[
        {"heroName": FIRST["name"], "equipSoulLvl": 7, "equipSoulname": "Roaring soul"}]))
    game.answer("CG_HORSE_PANEL", message("GC_UPDATE_HORSE_INFO", baseProperty=[{"horseId": 4, "name": "Red Hare", "star": 3, "level": 12}],
                                          extendInfo=[{"horseId": 4, "heroIconId": FIRST["headIconID"]}]))
    game.answer("CG_REQUEST_TAVERN_HERO_LIST", message("GC_TAVERN_CIVIL_HERO_LIST", offers=[
        {"heroID": 8001, "name": "Clerk", "hired": 1, "extraInfo": f'{{"civilHero": {FIRST["heroID"]}}}'}]))
    game.answer("CG_SHOW_WAITING_HERO_INFO", message("GC_SHOW_WAITING_HERO_INFO", horseInfo="A fine horse", horseTips="Fast；Red",
                                                     horseAttrs=[{"key": 1, "value": 4711}]))
    game.do("open window 1427\nwait window 1427\ntap btn_checkOutfit\nwait window 1433")
    game.sent("CG_SHOW_WAITING_HERO_INFO", heroID=FIRST["heroID"])
    game.shows("Lv7 Roaring soul", "Lv12 Red Hare", "Clerk", "Fate 4", "Unlocks at level 105")
    game.do("tap btn_outfit6")
    game.shows("A fine horse", "4711", "Fast")


@case("destinies: one goes to another hero", functions=[170])
def destiny_exchange(game):
    game.answer("CG_DESTINY_PANEL", lambda request: destiny_panel(request, state=1, level=3))
    game.do('tap "Heroes"\nwait window 1101\ntap "Growth"\ntap btn_way_destiny\nwait window 20503\ntap destiny3\ntap "Swap"\nwait window 20506')
    game.do(f'tap "{SECOND["name"]}"\ntap "Swap"')
    game.sent("CG_DESTINY_EXCHANGE_REQ", heroId=FIRST["heroID"], otherHeroId=SECOND["heroID"], destinyId=2)
    game.do('clock 600\ntap "Swap"')
    game.unsent("CG_DESTINY_EXCHANGE_REQ")
    game.push(*destiny_panel({"heroId": FIRST["heroID"], "destinyId": 0}))
    game.do("wait closed 20506")


@case("line-up: free places lead to the tavern, and one more can be bought", functions=[82], paid={"OPEN_DIANJIANG_SLOT": 1090})
def places(game):
    game.push(message("GC_OPEN_WAITING_HERO_SLOT_COST", cost=345))
    game.do("open window 1427\nwait window 1427\ntap arrow_right\nclock 1000")
    game.shows("345")
    game.answer(PRICE, price(350))
    game.do('tap "Unlock"\nwait text "350"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeParameters=[])
    game.push(message("GC_OPEN_WAITING_HERO_SLOT_COST", cost=-1))
    game.hides("345")
    game.do('tap "Recruit"\nwait window 1102')


@case("line-up: who fights on another map can be relieved, who is in battle here cannot", functions=[82])
def relieved(game):
    game.push(message("GC_HERO_UPDATE", hero={**FIRST, "heroState": 2}))
    game.do(f'open window 1427\nwait window 1427\ntap "Send in"\nwait window 1429\ntap "{FIRST["name"]}"\ntap btn_relieve')
    game.unsent("CG_SWAP_HEROS_STATE")
    game.do(f'tap "Select all"\ntap "{SECOND["name"]}"\ntap btn_relieve')
    game.sent("CG_SWAP_HEROS_STATE", heroIDInBattle=SECOND["heroID"], heroIDInWait=WAITING["heroID"])
    game.sent("CG_QUICK_BATCH_SWAP_ITEMS_NEW", mask=0)


@case("destinies: an effect is changed, for nothing at first", functions=[170])
def conversion(game):
    game.answer("CG_DESTINY_PANEL", lambda request: destiny_panel(request, state=1, level=3, hasFreeChangeTime=1))
    game.do('tap "Heroes"\nwait window 1101\ntap "Growth"\ntap btn_way_destiny\nwait window 20503\ntap destiny1\ntap "Change"')
    game.unsent("CG_DESTINY_EFFECT_CHANGE")
    game.do('wait text "Roar"\ntap "Confirm"')
    game.sent("CG_DESTINY_EFFECT_CHANGE", heroId=FIRST["heroID"], destinyId=1)


@case("advisers: a gift wakes the bond of fate, and one is taken off")
def bond(game):
    game.push(message("GC_HERO_UPDATE", hero={**FIRST, "level": 90}))
    game.answer("CG_IDEAMAN_LUCKYDESC_LIST", message("GC_IDEAMAN_LUCKYDESC_LIST", luckyIdeaManList=[
        {"ideaManName": "Old sage", "activateMaterials": "Wine*3"}]))
    game.answer("CG_IDEAMAN_PANEL", message("GC_IDEAMAN_PANEL", heroId=FIRST["heroUUID"], name=FIRST["name"], ideamanId=5, ideaValue=66,
                luckyHeroState=1, luckyEffectDesc="Bound", ideamans=[{"id": 5, "name": "Old sage", "state": 4, "luckyHeroState": 1}]))
    game.do('tap "Heroes"\nwait window 1101\ntap "Growth"\ntap btn_way_adviser\nwait window 20501')
    game.sent("CG_IDEAMAN_LUCKYDESC_LIST", heroId=FIRST["heroID"])
    game.do('tap "Give a gift"')
    game.sent("CG_IDEAMAN_LUCKY_ACTIVE", heroId=FIRST["heroID"], ideamanId=5)
    game.do('tap "Old sage"\ntap "Remove"')
    game.sent("CG_IDEAMAN_UNEQUIP", oprType=1, ideamanId=5)


@case("ascension: orders are told, and nodes and levels are reset for a price", functions=[231, 233, 25505, 25506],
      paid={"HERO_ZHUOSHENG_RESET": 1050, "HERO_ZHENSHENG_RESET": 1049})
def ascension_reset(game):
    game.push(message("GC_HERO_UPDATE", hero={**FIRST, "extraInfo": '{"zsOpen": 1, "zsStar": 2}'}))
    game.answer("CG_HERO_ZHUOSHENG_PANEL", message("GC_HERO_ZHUOSHENG_PANEL", heroId=FIRST["heroID"], currStar=2, currPoints=2,
                                                   nodeInfos=NODES))
    game.answer(PRICE, price(77))
    game.do('open window 25501\nwait window 25501\ntap "Reset"\nwait text "77"')
    for one in SECOND, FIRST:  # a question does not outlast the chart of its hero
        game.push(message("GC_HERO_ZHUOSHENG_PANEL", heroId=one["heroID"], currStar=2, currPoints=2, nodeInfos=NODES))
    game.hides("77")
    game.do('tap "Reset"\nwait text "77"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeParameters=[FIRST["heroID"]])
    game.answer("CG_ZHUO_SHENG_BAG", message("GC_ZHUO_SHENG_BAG", zhuoShengCardItems=[
        {"cardTemplateId": 9, "cardCount": 13, "cardName": "Order of dawn", "desc": "Needed to rise", "heroName": "Dawn"}]))
    game.do("close\nopen window 25505\nwait window 25505")
    game.shows("13", "Order of dawn", "Dawn needs it")
    game.answer("CG_HERO_ZHENSHENG_PANEL", message("GC_HERO_ZHENSHENG_PANEL", heroId=FIRST["heroID"], currLevel=4, currExp=5, levelUpExp=9,
                nodeInfos=[{"positionId": 70 + at, "currLevel": 1, "nextLevel": 2} for at in range(12)]))
    game.do('close\nopen window 25506\nwait window 25506\ntap "Reset"\nwait text "77"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeParameters=[FIRST["heroID"]])
