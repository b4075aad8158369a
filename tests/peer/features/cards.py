"""Cards that heroes wear, the star chart, the challenge of the stars and their divination."""

from bench import case
from features.bag import bag, item
from peer import message
from world import hero

FIRST, SECOND = hero(2), hero(1)
CARDS = [{"id": 11001 + at, "post": -1, "cardHeroLevel": 1 + at, "quality": 5} for at in range(3)]


def wearing(card, who, post):
    return {**card, "heroUuid": who["heroUUID"], "post": post}


@case("cards: one is put on, and what it gives follows", functions=[63])
def worn(game):
    game.push(message("GC_CARD_HERO_LIST", cardHeros=CARDS))
    game.answer("CG_CARDS_TOTAL_PROPS", lambda request: [message("GC_CARDS_TOTAL_PROPS", heroUuid=request["heroUuid"],
                properties=[{"key": 303, "value": 4711}, {"key": 999, "value": 5}])])
    game.answer("CG_CARD_HERO_SKILLS", lambda request: [message("GC_CARD_HERO_SKILLS", heroUuid=request["heroUuid"], skillIds=[1])])
    game.do("open window 5101\nwait window 5101")
    game.sent("CG_CARDS_TOTAL_PROPS", heroUuid=FIRST["heroUUID"])
    game.shows("+4711", "+0")
    game.answer("CG_LEAD_CARD_HERO", lambda request: [message("GC_CARD_HERO", cardHero=wearing(CARDS[2], FIRST, 1))])
    game.do('tap card_slot1\ntap "Assign"')
    game.sent("CG_LEAD_CARD_HERO")
    game.sent("CG_CARDS_TOTAL_PROPS", heroUuid=FIRST["heroUUID"])
    game.do("tap card_slot1")
    game.shows("Serves " + FIRST["name"], "Remove")


@case("cards: one that no sheet knows is worn and removed like the others", functions=[63])
def unknown(game):
    strange = wearing({**CARDS[0], "id": 30001}, FIRST, 0)
    game.push(message("GC_CARD_HERO_LIST", cardHeros=[strange]))
    game.do('open window 5101\nwait text "Card 30001"\ntap card_slot0\ntap "Remove"')
    game.sent("CG_UNLEAD_CARD_HERO")


@case("cards: Escape sells none, and leads away from one that cannot be sold", functions=[63])
def unsold(game):
    for quality, says in (5, "Sell this card"), (6, "cannot be sold"):
        game.push(message("GC_CARD_HERO_LIST", cardHeros=[{**CARDS[0], "quality": quality}]))
        game.do(f'open window 5102\ntap "Sell"\nwait window 5109\nwait text "{says}"\nclock 500\nback\nwait closed 5109\nclose')
        game.unsent("CG_SELL_CARD_HERO")


@case("cards: the stages of a set begin with the present one", functions=[63])
def stages(game):
    game.push(message("GC_CARD_HERO_LIST", cardHeros=CARDS))
    game.answer("CG_CARD_HERO_SKILLS_PANNEL", message("GC_CARD_HERO_SKILLS_PANNEL", skills=[
        {"skillId": 1, "attack": 55, "extraInfo": '{"skills": [{"step": 2}, {"param": "301=130"}]}'}, {"skillId": 2}]))
    grades = message("GC_CARD_HERO_SKILL_VIEW", stepSkills=[
        {"step": step, "skillDetails": [{"count": 2, "param": f"307={step}00"}]} for step in (1, 2, 3)])
    game.answer("CG_CARD_HERO_SKILL_VIEW", grades)
    game.do("open window 1108\nwait window 1108")
    game.shows("55", "+130", "Grade 2", "2/4")
    game.do("tap btn_cardStages\nwait window 1111")
    game.sent("CG_CARD_HERO_SKILL_VIEW", skillId=1)
    game.shows("+200")
    game.hides("+100", "+300")
    game.do('tap arrow_right\nwait text "+300"\nback\nwait closed 1111\ntap btn_cardStages\nwait window 1111')
    game.shows("+200")
    game.hides("+300")
    game.answer("CG_CARD_HERO_SKILL_VIEW")
    game.do("back\nwait closed 1111\ntap btn_cardStages\nclock 300\nclose")
    game.push(grades)  # once he has left
    game.shows("Pillars of Shu", "+200")


@case("cards: prayers give a card, or ten, and can go on", functions=[63], paid={"CARD_PRAY_TEN_NEW": 1021})
def prayers(game):
    panel = message("GC_CARD_HERO_PANEL", advancedGold=20, tenTimesGold=190, lucky=37, freeItemId=1)
    game.answer("CG_CARD_HERO_PANEL", panel)
    game.do("open window 5103\nwait window 5103")
    game.shows("37%", "20", "190")
    game.answer("CG_CARD_HERO_FREE", message("GC_CARD_HERO", cardHero=CARDS[0]),
                message("GC_CARD_HERO_GET", cardHeroID=11001, status=0, extraGet=1))
    game.do("tap btn_cardhero_pray\nwait window 5109\ntap btn_fj_button_infoclose\nwait closed 5109")
    game.sent("CG_CARD_HERO_PANEL")
    game.sent("CG_CARD_HERO_PANEL")
    game.push(message("GC_CARD_HERO_PANEL_UPDATE", freeCD=90, advancedGold=20, tenTimesGold=190, lucky=38))
    game.shows("01:30")
    game.answer("CG_REQUEST_CONSUME", lambda request: [message("GC_CONSUME_COST", cost=190, **request)])
    game.answer("CG_CONFIRM_CONSUME", message("GC_CARD_HERO_TEN_GET_RESULT", results=[
        {"cardHeroID": 11002, "status": 1, "cardHeros": [CARDS[1]]}, {"cardHeroID": 11003, "status": 2}]))
    game.do('tap "Pray ten times"\ntap "Confirm"\nwait window 5115\ntap "Confirm"\nwait closed 5115')
    game.do('tap "Pray ten times"\nwait text "Confirm"')


@case("cards: the chests of the card return open by the score, whatever their numbers")
def chests(game):
    def rows(*states):
        return message("GC_CARD_HERO_INTENTION_SCORE_PANEL", score=25, rows=[
            {"index": at + 4, "needScore": 10 * (at + 1), "status": state, "bonusInfos": [{"bonusType": 1, "bonusValue": 5}]}
            for at, state in enumerate(states)])
    game.push(message("GC_CARD_HERO_INTENTION_PANEL", intentionType=3, intentionId=8, leftTime=600, token=99, score=25,
                      packs=[{"index": 7, "name": "Pack", "rarity": 5, "needToken": 40, "cd": 3600}]))
    game.do('wait window 9901\ntap "Draw"')
    game.sent("CG_CARD_HERO_INTENTION_RANDOM", index=7)
    game.answer("CG_CARD_HERO_INTENTION_SCORE_PANEL", rows(3, 2, 1))
    game.do('tap "Chests"\nwait text "Claimed"\ntap "Claim"')
    game.sent("CG_CARD_HERO_INTENTION_SCORE_REWARD", index=5)


@case("cards: one is raised to its next stage", functions=[63])
def raising(game):
    own = {**CARDS[0], "extraInfo": '{"state": 2, "step": 1, "stepExp": 3, "prop": {"attack": 77}}'}
    game.push(message("GC_CARD_HERO_LIST", cardHeros=[own, CARDS[1]]))
    game.answer("CG_CARD_HERO_STEP_EXP_UP", message("GC_CARD_HERO_STEP_EXP_UP", cardId=11001, upType=2, steps=[
        {"step": 2, "exp": 1, "attack": 88}], costs=[{"bonusType": 3, "bonusValue": 2000}, {"bonusType": 5, "bonusValue": 600}]))
    game.do("open window 5102\nwait window 5102")
    game.shows("2/12")
    game.do('tap rdr_pubHero\ntap "Raise grade"\nwait window 5116')
    game.sent("CG_CARD_HERO_STEP_EXP_UP")
    game.shows("77", "88", "2k", "600")
    game.do('tap "Raise grade"')
    game.sent("CG_CARD_HERO_STEP_EXP_UP_CONFIRM", state=2, cardId=11001)


@case("cards: the shop sells what has no limit, too", functions=[63])
def shop(game):
    game.answer("CG_CARD_HERO_TOKEN_PANEL", message("GC_CARD_HERO_TOKEN_PANEL", tokenCounts=321, redProducts=[
        {"productId": at, "name": f"Red {at}", "rarity": 5, "leftCount": 0, "limit": 0, "exchange": 50} for at in range(1, 21)]))
    game.do("open window 5105\nwait window 5105\ntap btn_redDeputyHero")
    game.shows("321", "Red 1", "Red 9")
    game.hides('"Red 10"')
    game.do("wheel 600,400 3")
    game.shows("Red 10", "Red 18")


MAPS = message("GC_HERO_STAR_PANEL", mapInfos=[{"id": page, "name": f"Sky {page}", "icon": 1, "pointInfos": [
    {"heroStarPointInfo": {"id": 100 * page + at, "name": f"Star {page}{at}", "icon": 1, "pointX": 100 * at, "pointY": 100}}
    for at in (1, 2, 3)]} for page in (1, 2)])


@case("stars: a hero's next star is activated", functions=[5003])
def star_chart(game):
    game.answer("CG_HERO_STAR_PANEL", MAPS)
    game.answer("CG_HERO_STAR_MAP_RATE", message("GC_HERO_STAR_MAP_RATE", currActPointId=103, nextActPointId=201))
    game.answer("CG_REQUEST_STAR_INFO", message("GC_REQUEST_STAR_INFO", starName="Star 21", costHeroSpirit=70, costStarLuck=80,
                                                attrs=[{"key": 301, "mainValue": "+15"}], starPointState=2))
    game.do("open window 1423\nwait window 1423")
    game.hides("NaN")
    game.shows("Sky 2", "Inactive")
    game.do("tap star201\nwait window 1430")
    game.shows("+15", "70", "80")
    game.answer("CG_ACTIVATE_STAR", message("GC_ACTIVATE_STAR_SUCC"))
    game.answer("CG_HERO_STAR_MAP_RATE", message("GC_HERO_STAR_MAP_RATE", currActPointId=201, nextActPointId=202, skills="Skill of stars"))
    game.do('tap "Activate"')
    game.sent("CG_ACTIVATE_STAR", heroId=FIRST["heroID"], starPointId=201)
    game.shows("Skill of stars")


@case("stars: a hero stays chosen, and is asked about once, though all heroes are told with every answer", functions=[5003])
def chosen_hero(game):
    heroes = message("GC_HERO_LIST", heros=[FIRST, SECOND])
    game.push(heroes)
    game.answer("CG_HERO_STAR_PANEL", MAPS)
    game.answer("CG_HERO_STAR_MAP_RATE", message("GC_HERO_STAR_MAP_RATE", currActPointId=103, nextActPointId=201), heroes)
    game.do("open window 1423\nwait control star201")
    game.do(f'tap "Lv.{SECOND["level"]}"\nclock 300')
    game.calm("CG_HERO_STAR_MAP_RATE", 0)
    for who in FIRST, SECOND:
        game.sent("CG_REQUEST_STAR_INFO", heroId=who["heroID"])  # the next star's, without a tap
    game.do("tap star201")
    game.sent("CG_REQUEST_STAR_INFO", heroId=SECOND["heroID"], starPointId=201)


@case("stars: the challenge shows its stars when all of them are won", functions=[5003])
def star_challenge(game):
    game.answer("CG_HERO_STAR_PANEL", MAPS)
    game.answer("CG_HERO_STAR_PERSONAL", message("GC_HERO_STAR_PERSONAL", finishedPoint=203, nextPoint=0))
    game.do("open window 5003\nwait window 5003")
    game.shows("Sky 2", "Star 23")


@case("stars: a divination that nobody answers leaves its buttons", functions=[5003], paid={"MOUNT_ZHANXING": 1066})
def divination(game):
    def panel(**more):
        return message("GC_GUESS_STAR_PANEL", starLvls=[{"id": at, "name": f"Star {at}", "star": 10 * at} for at in range(1, 8)],
                       canGuessTimes=10, **more)
    game.answer("CG_GET_GUESS_STAR_PANEL", panel(curStarIndex=-1, todayGuessTimes=3, goldGuess=20, isOpenGoldGuess=1))
    game.do("open window 5004\nwait window 5004")
    game.shows("3/10", "+70")
    game.do('tap "All remaining"')
    game.shows("140")
    game.do('tap "All remaining"')
    game.hides("140")
    game.answer("CG_REQUEST_CONSUME", lambda request: [message("GC_CONSUME_COST", cost=0, **request)])
    game.answer("CG_CONFIRM_CONSUME")
    game.do('tap "Read the stars"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME")
    game.do("clock 6000")
    game.answer("CG_CONFIRM_CONSUME", panel(curStarIndex=3, openType=1, todayGuessTimes=4, freeChangeGuessNum=1))
    game.do('tap "Read the stars"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME")
    game.answer("CG_CHANGE_STAR_INDEX", panel(curStarIndex=7, openType=2, todayGuessTimes=4, changeGuessGoldCost=77))
    game.do('wait text "Collect"\ntap "Recast"')
    game.sent("CG_CHANGE_STAR_INDEX", usesToken=0)
    game.shows("77")
    game.answer("CG_GET_STAR", panel(curStarIndex=-1, openType=3, todayGuessTimes=4))
    game.do("clock 600\n" * 5 + 'tap "Collect"\nwait text "Read the stars"')  # after the animation


@case("cards: a set is compared and put on whom it fits", functions=[63])
def set_worn(game):
    game.push(message("GC_CARD_HERO_LIST", cardHeros=CARDS))
    game.answer("CG_CARD_HERO_SKILLS_PANNEL", message("GC_CARD_HERO_SKILLS_PANNEL", skills=[{"skillId": 1}]))
    game.answer("CG_CARD_HERO_EQUIP_INFO", message("GC_CARD_HERO_EQUIP_INFO", cards=[{"cardHeroId": 11001, "equipWith": "Worn by a friend"}]))
    game.answer("CG_CARD_HERO_PROP_COMPARE", message("GC_CARD_HERO_PROP_COMPARE", viceSkillsBefore=["Old tie"], viceSkillsAfter=["New tie"],
                propertiesBefore=[{"key": 303, "value": 11}], propertiesAfter=[{"key": 303, "value": 222}]))
    game.do('open window 1108\nwait window 1108\ntap "Card details"\nwait window 1114')
    game.shows("Worn by a friend")
    game.do('close\nopen window 1108\nwait window 1108\ntap "Assign set"\nwait window 1109\ntap "Compare"\nwait window 1116')
    game.sent("CG_CARD_HERO_PROP_COMPARE", heroUuid=FIRST["heroUUID"], skillId=1)
    game.shows("+11", "+222", "New tie")
    game.do(f'close\nopen window 1108\nwait window 1108\ntap "Assign set"\nwait window 1109\ntap "{SECOND["name"]}"\ntap "Assign"')
    game.sent("CG_CARD_HERO_SKILLS_EQUIP_AFTER_TEN_VERSION", heroUuid=SECOND["heroUUID"], skillId=1, cardIds=[11001, 11002, 11003])


@case("cards: tokens pay a prayer when there are enough, and a card that was owned grows", functions=[63], paid={"CARD_PRAY_NEW": 1020})
def tokens(game):
    game.push(message("GC_CARD_HERO_LIST", cardHeros=CARDS), bag(item(2, "Token", 60, templateId=7001, count=9)))
    game.answer("CG_CARD_HERO_PANEL", message("GC_CARD_HERO_PANEL", freeCD=900, advancedGold=20, tenTimesGold=190, freeItemId=7001))
    game.do("open window 5103\nwait window 5103" + ("" if game.again else '\ntap "Use prayer tokens"'))
    game.shows("You have 9", "Prayer tokens: 10")
    game.do('tap "Pray ten times"')
    game.unsent("CG_REQUEST_CONSUME")
    game.answer("CG_REQUEST_CONSUME", lambda request: [message("GC_CONSUME_COST", cost=0, **request)])
    game.answer("CG_CONFIRM_CONSUME", message("GC_CARD_HERO", cardHero={**CARDS[1], "cardHeroExp": 1}),
                message("GC_CARD_HERO_GET", cardHeroID=11002, status=1))
    game.do('tap "Pray once"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeParameters=[1])
    game.do("wait window 5110\ntap btn_windowClose\nwait closed 5110")
    game.push(message("GC_CARD_HERO_GET", cardHeroID=0, extraInfo='{"specialCardType": 1, "icon": "3", "name": "Iron"}'))
    game.do('wait window 5114\nwait text "Iron"')


@case("stars: all up to one are lit at once, and put out again", functions=[5003])
def star_reset(game):
    game.answer("CG_HERO_STAR_PANEL", MAPS)
    game.answer("CG_HERO_STAR_MAP_RATE", message("GC_HERO_STAR_MAP_RATE", currActPointId=101, nextActPointId=102))
    game.answer("CG_REQUEST_STAR_INFO", message("GC_REQUEST_STAR_INFO", starName="Star 13", starSkillName="Star roar", starPointState=1,
                                                extraInfo='{"meteorolite": 61}'))
    game.answer("CG_STAR_ONE_KEY_PREVIEW", message("GC_STAR_ONE_KEY_PREVIEW", heroTemplateId=FIRST["heroID"], starPointId=103, name="Star 13",
                costs=[{"bonusType": kind, "bonusValue": 100 + kind} for kind in (22, 16, 38)]))
    game.do("open window 1423\nwait window 1423\ntap star103\nwait window 1430")
    game.shows("Star roar", "61")
    game.do('tap "Light up to here"\nwait window 1432')
    game.shows("122", "116", "138")
    game.do('tap "Confirm"')
    game.sent("CG_ONE_KEY_ACTIVATE_STAR", heroTemplateId=FIRST["heroID"], starPointId=103)
    game.answer("CG_GET_STAR_MAP_COST", message("GC_GET_STAR_MAP_COST", backHeroSpirit=71, backStarLuck=72, extraInfo='{"soulToken": 73}'))
    game.do('tap "Reset"\nwait window 1431')
    game.shows("71", "72", "73")
    game.do('tap "Confirm"')
    game.sent("CG_CLEAR_STAR_MAP", heroId=FIRST["heroID"])


@case("cards: a card drawn from a package is shown, and its package told")
def packages(game):
    game.push(message("GC_CARD_HERO_LIST", cardHeros=CARDS),
              message("GC_CARD_HERO_INTENTION_PANEL", intentionType=3, intentionId=8, leftTime=600, token=99,
                      packs=[{"index": 7, "name": "Pack", "rarity": 5, "needToken": 40}]))
    game.do("wait window 9901")
    game.answer("CG_CARD_HERO_INTENTION_DETAIL", message("GC_CARD_HERO_INTENTION_DETAIL", extraInfo='{"cardHeroBag": "Golden pack"}',
                                                         rewardDetails=[{"bonusType": 1, "bonusValue": 5}]))
    game.do('tap "Contents"\nwait window 9902')
    game.sent("CG_CARD_HERO_INTENTION_DETAIL", index=7)
    game.shows("Golden pack")
    game.answer("CG_CARD_HERO_INTENTION_RANDOM", message("GC_CARD_HERO_GET", cardHeroID=11003, status=2))
    game.do('tap 20,700\nwait closed 9902\ntap "Draw"\nwait window 5109')


@case("cards: nothing is put on when no card of a set is ticked", functions=[63])
def unticked(game):
    game.push(message("GC_CARD_HERO_LIST", cardHeros=CARDS[:1]))
    game.answer("CG_CARD_HERO_SKILLS_PANNEL", message("GC_CARD_HERO_SKILLS_PANNEL", skills=[{"skillId": 1}]))
    game.do('open window 1108\nwait window 1108\ntap 665,312\ntap "Assign set"\nwait text "Choose at least one hero."')
    game.do('tap 665,312\ntap "Assign set"\nwait window 1109')
