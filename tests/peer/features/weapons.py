"""Weapons, gems and souls, the wagon, superior weapons, ordnance, god suits, beasts and treasures."""

from bench import case
from features.bag import bag, item
from peer import message

WEAPONS, ADORN, ARSENAL, SOULS, BEASTS, TREASURES = 6, 24, 118, 72, 185, 200
HERO = (1 << 32) + 7001


def weapon(number, **more):
    return {"weaponID": number, "name": f"Blade {number}", "level": 3, "unlocked": 1, "effectPropertyType": 1,
            "effectPropertyValue": 10 * number, "nextLevelPropertyValue": 10 * number + 1, **more}


@case("weapons: what a blueprint and a gem need is the server's to say", functions=[WEAPONS])
def weapons(game):
    gem = item(5, "Ruby", 60, bagId=4, extraInfo='{"isWeared": true}')
    game.push(bag(gem, kind=4))
    made = weapon(2, extraInfo='{"starNum": 77, "effectPropertyValues": 5, "nextEffectPropertyValues": 5}')
    game.answer("CG_REQUEST_WEAPON_LIST", message("GC_WEAPON_LIST", weapons=[
        made, weapon(1, level=0, blueprintItemID=555, blueprintItemGoldCost=44, makeSilverCost=2147483647)]))
    game.do('open window 1601\nwait text "Blade 1"')
    game.shows("Blade 2")
    game.do('tap "Make"')
    game.sent("CG_START_MAKE_WEAPON", weaponID=1)
    game.do('tap "Buy"\nwait text "44"\ntap "Confirm"')
    game.sent("CG_BUY_WEAPON_BLUEPRINT", weaponID=1)
    game.push(message("GC_WEAPON_INFO_UPDATE", weapon=weapon(1, level=1), multiple=1))
    game.do('tap "Hammer"')
    game.sent("CG_START_MOLD", weaponID=1)
    game.push(message("GC_WEAPON_INFO_UPDATE", weapon=made))
    game.do('tap "Hammer"')
    game.sent("CG_START_MOLD", weaponID=1)  # it is still selected
    game.do('tap "Blade 2"\ntap btn_weaponSocket\nwait window 1610\ntap "Remove gem"\ntap "Confirm"')
    game.sent("CG_GEM_TEARDOWN", weaponID=2)


@case("weapons: a grade is raised, whatever attribute it gives", functions=[WEAPONS, 72])
def grades(game):
    def graded(star):
        return weapon(1, effectPropertyType=99, extraInfo=f'{{"starNum": {star}, "effectPropertyValues": 50, "nextEffectPropertyValues": {50 + star}}}')
    game.answer("CG_REQUEST_WEAPON_LIST", message("GC_WEAPON_LIST", weapons=[graded(1)]))
    game.answer("CG_WEAPON_INTENSIFY_UPDATE", message("GC_WEAPON_INFO_UPDATE", weapon=graded(2)))
    game.do('open window 1601\ntap btn_weaponSwitch\nwait text "Bonus +51"\ntap "Raise grade"\nwait text "grade has risen"')
    game.sent("CG_WEAPON_INTENSIFY_UPDATE", weaponID=1)
    game.shows("Bonus +52")


@case("gems: they merge by the rules alone, however they are stacked", functions=[WEAPONS])
def gems(game):
    def ruby(index, **more):
        return item(index, f"Ruby {index}", 60, bagId=4, level=3, extraInfo='{"isWeared": false}', **{"templateId": 70, **more})
    game.push(bag(ruby(1), ruby(2), ruby(3), ruby(4, templateId=60), kind=4))
    game.answer("CG_GEM_INFO", message("GC_GEM_INFO", compoundInfos=[{"needTemplate": 70, "needNum": 3}]))
    game.do('open window 1602\nwait text "You have 3"\ntap "Merge"')
    game.sent("CG_GEM_COMPOUND", times=1)
    game.do("clock 600\ntap " + game.place("Merge"))  # the answer is slow, and another kind may lie there by now
    game.unsent("CG_GEM_COMPOUND")
    game.do('tap rdr_gem_3\ntap "Purify"')
    game.sent("CG_GEM_REFINE_PREVIEW", gemIndex=4)
    game.do("tap rdr_gem_0")  # meanwhile, he looks at another one
    game.push(message("GC_GEM_REFINE_PREVIEW", item={"name": "Pure ruby"}))
    game.do('wait text "Pure ruby"\ntap "Confirm"')
    game.sent("CG_GEM_REFINE_CONFIRM", gemIndex=4)


@case("weapon souls: one that nobody carries is given to a hero", functions=[SOULS])
def souls(game):
    soul = {"equipSoulId": 5, "equipSoulname": "Tiger", "equipSoulLvl": 4, "needPurifySteel": 0, "updateNeedExp": 9}
    locked = {"equipSoulId": 3, "equipSoulDesc": "Asleep", "needStarNum": 12}
    game.answer("CG_EQUIP_SOUL_PANEL", message("GC_ALL_EQUIP_SOUL", equipSoulUnLocks=[soul], drillLocks=[locked]))
    game.do('open window 1603\nwait text "Asleep"\ntap btn_soulWearer_5\nwait window 1607\ntap "关羽3"\ntap "Equip"')
    game.sent("CG_MOVE_EQUIP_SOUL", equipSoulId=5, heroID=203)
    game.push(message("GC_UPDATE_EQUIP_SOUL", soul={**soul, "heroTemplateId": 203}))
    game.do('tap btn_soulWearer_5\nwait window 1607\ntap "Remove"')
    game.sent("CG_HERO_REMOVE_TARGET")


@case("the wagon: it is improved and changes its skill", functions=[WEAPONS])
def wagon(game):
    def panel(**more):
        return message("GC_WAGON_PANEL", wagonState=1, wagonIcon="7", wagonLevel=2, maxStep=8, curStep=1,
                       wagonSkillInfoes=[{"skillName": name} for name in ("Fire", "Fire", "Rain")], **more)
    game.answer("CG_WAGON_PANEL", panel())
    game.do('open window 1606\nwait text "13%"\ntap "Improve"')
    game.sent("CG_WAGON_OPERATE")
    game.do('tap "Change"\ntap "Rain"\ntap "Confirm"')
    game.sent("CG_WAGON_SKILL_SELECT", wagonId=7, wagonLevel=2)
    game.push(message("GC_WAGON_PANEL", wagonState=3))
    game.shows("13%")


@case("superior weapons: the draws, without a number from the service list", functions=[ARSENAL])
def table(game):
    def panel(**more):
        return message("GC_WEAPON_SPECTRUM_PANEL", priceOfItem=3, oneBuyPriceOfGold=98, tenBuyPriceOfGold=880, **more)
    game.answer("CG_REQ_WEAPON_SPECTRUM_PANEL", panel(hasDiscount=1, discountValue=75, leftTimesToFree=1, willArisePurpleCount=4))
    game.do("open window 9522")
    game.shows("73(", "Draws until a guaranteed purple: 4")
    game.calm("CG_REQ_WEAPON_SPECTRUM_PANEL", 6)
    game.answer("CG_REQUEST_CONSUME", lambda request: [message("GC_CONSUME_COST", cost=73, **request)])
    game.answer("CG_CONFIRM_CONSUME", message("GC_FRAGMENT_EXTRACT_RESULT", results=[{"fragmentName": "Hilt", "rarityId": 6}]))
    game.do('tap "Draw once"\nwait text "73 gold"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeType=86, consumeParameters=[3, 0])
    game.shows("Hilt")


def superior(index, **more):
    return {"suWeaponItemID": 41001, "bagID": 1, "index": index, "curStarLevel": 2, "maxStarLevel": 2, **more}


@case("superior weapons: a place is opened, a weapon taken further and sold", functions=[ARSENAL])
def arsenal(game):
    game.push(message("GC_SUPERIOR_WEPON_BAG_UPDATE", weapons=[superior(0, canSell=1, sellValue=345)]))
    places = [{"id": 61, "name": "North", "status": 2}, {"id": 62, "name": "South", "status": 0, "unlockValue": 777}]
    game.answer("CG_SU_WEAPON_PANEL", message("GC_SU_WEAPON_PANEL", openNum=1, allNum=2, suWeapons=places))
    game.do('open window 9521\nwait text "777"\ntap "Open a stand"')
    game.sent("CG_SU_WEAPON_OPEN")
    game.do('tap "North"\nclock 500\ntap "Place"')
    game.sent("CG_SU_WEAPON_EQUIP", bagIndex=0, suWeaponId=61)
    game.do('open window 9520\ntap "Awaken"\nwait window 9519\ntap "Confirm"')
    game.sent("CG_SU_WEAPON_ENHANCE_NOTICE", enhanceType=2, bagIndex=0)
    game.sent("CG_SU_WEAPON_WAKEUP", bagIndex=0)
    game.do('tap "Sell"\nwait text "Sell this weapon?"\nwait text "345"\ntap "Confirm"')
    game.sent("CG_REQ_SELL_SUWEAPON", sellType=1, index=0, sellCount=1)
    # An item that is missing in the client's data.
    game.push(message("GC_SUPERIOR_WEPON_FRGMENT_BAG_UPDATE", fragments=[{"frgmentItemID": 44031, "bagID": 2, "count": 9}]))
    game.do('tap "Fragments"\ntap "Craft"')
    game.sent("CG_SU_WEAPON_COMPOSE", suWeaponId=41031)


@case("ordnance: a piece is forged for what its extras name", functions=[ARSENAL])
def ordnance(game):
    piece = {"type": 8, "name": "Shield", "rate": 1, "maxRate": 0, "extraInfo": '{"uoc": 1, "ocj": [{"type": 5, "value": 321}]}'}
    game.answer("CG_ORDNANCE_PANEL", message("GC_ORDNANCE_PANEL", ordnanceInfo=[piece, {**piece, "type": 9, "name": "Helm"}]))
    game.do('open window 9523\nwait text "321"\ntap "Craft"')
    game.sent("CG_ORDNANCE_FORGE", soldierType=1, ordnanceType=8)
    game.push(message("GC_ORDNANCE_UPDATE", soldierType=1, ordnanceType=8, ordnanceInfo={**piece, "full": 1}, forgeRate=3))
    game.shows("Critical ×3", "Max")


@case("god suits: their composing and their higher form are the server's to decide", functions=[ADORN])
def god_suits(game):
    def suit(index, state, **more):
        return {"listIndex": index, "id": 300 + index, "icon": 1, "suitName": f"Suit {index}", "panelState": state, **more}
    game.answer("CG_REQ_GODSUIT_PANEL", message("GC_GODSUIT_PANEL", suits=[
        suit(0, 1, needItems=[{"id": 9999, "name": "Scroll"}]), suit(1, 2), suit(2, 7)]))
    game.answer("CG_REQ_SUIT_COMPARE")  # the reply arrives late
    game.do('open window 9005\nwait text "Scroll"\ntap "Craft"\nwait window 1305\nclock 500\ntap "Craft"')
    game.sent("CG_REQ_COMPOSE_SUIT", id=300)
    game.do('tap "Suit 2"\ntap "Ascend"\nwait window 1702')
    game.sent("CG_REQ_SUIT_COMPARE", lowId=302)
    game.push(message("GC_GODSUIT_COMPARE_PANEL", suits=[{"name": "Low"}, {"name": "High"}]))
    game.sent("CG_REQ_SUITEQUIP_GROUP", id=302)
    game.do('tap "Craft"\nwait text "Turn Low into High"\ntap "Confirm"')
    game.sent("CG_REQ_COMPOSE_GODSUIT", id=302)


@case("god suits: six pieces are filled in and used up to strengthen one", functions=[ADORN])
def god_strength(game):
    full = [{"name": "Skill", "level": 5}] * 4
    game.push(bag(*(item(10 + at, f"Piece {at}", 10 + at, position=at, rarity=6, specAttrs=full) for at in range(1, 7))))
    game.answer("CG_REQ_GODSUIT_PANEL", message("GC_GODSUIT_PANEL", suits=[{"id": 301, "icon": 1, "suitName": "Suit", "panelState": 2}]))
    game.do('open window 9005\nwait text "Suit"\ntap "Fill all"\ntap "Strengthen"')
    game.sent("CG_REQ_SUIT_STRENGTHEN", id=301, weaponUUID="uid11", ensignUUID="uid16")


@case("beasts: a platform is woken, and a suit laid on it", functions=[BEASTS])
def beasts(game):
    game.answer("CG_GOD_MONSTER_PANEL", message("GC_GOD_MONSTER_PANEL", openNum=1, allNum=2, godMonsters=[
        {"name": "Qilin", "status": 1}, {"name": "Pixiu", "status": 0}]))
    game.answer("CG_GOD_MONSTER_OPER", message("GC_GOD_MONSTER_OPER", godMonsterItems=[{"bagID": 44, "state": 3, "name": "Jade Suit"}]))
    game.do('open window 21201\nwait text "Qilin"\ntap rdr_beast_1\nwait window 21202')
    game.sent("CG_GOD_MONSTER_OPER", operNum=2, position=1)
    game.do('tap "Jade Suit"\ntap "Place here"')
    game.sent("CG_GOD_MONSTER_EQUIP", bagIndex=44, position=1)
    game.do('tap btn_beastRight\nclock 600\nwait text "Pixiu"\ntap "Wake"')
    game.sent("CG_GOD_MONSTER_OPER", operNum=1, position=2)


@case("treasures: the next strengthening's costs are asked for once", functions=[TREASURES])
def treasures(game):
    orb = item(4, "Orb", 18, position=10, level=6, extraInfo='{"CimeliaSkillInfo": [[5, 301, 1, 302, 2, 1, 7], [20, 301, 1, 302, 2, 1, 8]]}')
    game.push(bag(orb))
    game.answer("CG_REQUEST_CIMELIA_FACTORY", message("GC_REQUEST_CIMELIA_FACTORY", curLevel=1, maxFactoryLvl=3))
    game.answer("CG_CIMELIA_INTENSIFY_PANEL", message("GC_CIMELIA_INTENSIFY_PANEL", costs=[{"type": 5, "name": "Ore", "amount": 11}]))
    game.do('open window 1501\nwait text "Ore"')
    game.sent("CG_CIMELIA_INTENSIFY_PANEL", bagIndex=4)
    game.answer("CG_CIMELIA_INTENSIFY", message("GC_ITEM_UPDATE", item={**orb, "level": 7}))
    game.answer("CG_CIMELIA_INTENSIFY_PANEL", message("GC_CIMELIA_INTENSIFY_PANEL", costs=[{"type": 5, "name": "Ore", "amount": 22}]))
    game.do('tap "Strengthen"\nwait text "22"')
    game.sent("CG_CIMELIA_INTENSIFY", bagIndex=4, tenIntensify=0)
    game.sent("CG_CIMELIA_INTENSIFY_PANEL", bagIndex=4)
    game.do('close\nopen window 1501\nwait text "22"')
    game.unsent("CG_CIMELIA_INTENSIFY_PANEL")
    game.do('tap "Equip"\nwait window 1504\ntap "关羽1"\ntap "Equip"')
    game.sent("CG_MOVE_ITEM", fromBag=1, fromIndex=4, toBag=2, toIndex=9, heroUUID=HERO)


@case("treasures: skills and attributes are exchanged", functions=[TREASURES], paid={"BAOWU_SKILL": 1017, "BAOWU_ATRRIBUTE": 1016})
def exchanges(game):
    orb = item(4, "Orb", 18, position=10, level=6, extraInfo='{"CimeliaSkillInfo": [[5, 301, 1, 302, 2, 1, 7], [20, 301, 1, 302, 2, 1, 8]]}')
    game.push(bag(orb))
    game.answer("CG_REQUEST_CIMELIA_FACTORY", message("GC_REQUEST_CIMELIA_FACTORY", curLevel=1, maxFactoryLvl=1))
    game.answer("CG_CIMELIA_CHANGE_SKILL_PANEL", message("GC_CIMELIA_CHANGE_SKILL_PANEL", cost=66, skillInfos=[
        {"skilltype": kind, "propAType": 301, "propAValue": str(kind)} for kind in (9, 7)]))
    game.answer("CG_REQUEST_CONSUME")
    game.do('open window 1501\ntap "Skills"\nwait window 1503\nwait text "66"\nclock 500\ntap btn_treasureSkill_0\ntap "Change"')
    game.sent("CG_REQUEST_CONSUME", consumeType=1017, consumeParameters=[1, 4, 1, 9, 0, 0])
    game.answer("CG_CIMELIA_CHANGE_DEPUTY_PROP_PANEL", message("GC_CIMELIA_CHANGE_DEPUTY_PROP_PANEL", cost=55, propInfos=[
        {"type": 301, "value": 3, "maxValue": 9}]))
    game.do('close\nopen window 1501\ntap "Attributes"\nwait window 1502\nwait text "(Max=9)"\ntap "Change"')
    game.sent("CG_REQUEST_CONSUME", consumeType=1016, consumeParameters=[1, 4, 0])
