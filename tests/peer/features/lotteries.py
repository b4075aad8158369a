"""Draws whose messages contain only the documented fields."""

from bench import case
from features.rewards import reward
from peer import message


def from_hub(game, kind, panel):
    """Opens the only activity of the hub."""
    game.answer("CG_INTENTION_PANEL", message("GC_INTENTIONB_LIST", captions=[{"intentionType": kind, "intentionId": 77, "name": "Draw"}]))
    game.answer("CG_INTENTIONB_DETAIL", lambda request: [message("GC_INTENTIONB_DETAIL", **request, leftTime=3700, buttonName="Enter")])
    game.answer("CG_INTENTIONB_IN", panel)
    game.do('tap "Events"\ntap "All Events"\nwait screen 18 20000\nwait text "Enter"\ntap "Enter"')


@case("cards: the one that was picked turns", functions=[60])
def cards(game):
    def panel(kind):
        return message("GC_CARD_PANEL", intentionId=77, panelType=kind, leftTime=900, count=3, gold=60,
                       cards=[reward(111), reward(222), reward(333)])
    from_hub(game, 8400, panel(2))
    game.do("wait window 8401")
    game.answer("CG_CARD_OPERATE", lambda request: [panel(3)] if request["operateType"] == 2 else [])
    game.hides("111", "222", "333")
    game.do("tap 967,390")
    game.sent("CG_CARD_OPERATE", intentionId=77, operateType=2, operatePost=2)
    game.shows("333")
    game.hides("111", "222")


@case("eggs: the box of prizes and the exchange belong to the activity that was entered", functions=[60])
def egg_fragments(game):
    from_hub(game, 4101, message("GC_EGG_INTENTION", title="Egg days", hammerLeft=6))
    game.do("wait window 4101")
    game.shows("01:01:")
    game.push(message("GC_FRAGMENT_OPEN_STATE", value=77))
    assert "btn_frag_entrance" not in game.do("show controls")
    game.push(message("GC_FRAGMENT_OPEN_STATE", value=77, openState=1))
    game.answer("CG_TEMPORARY_BOX_PANEL", message("GC_TEMPORARY_BOX_PANEL", intentionId=77, fragment=25, leftTime=900, prizes=[
        {"prizeId": 5, "bonusInfo": [reward(432)], "bonusNum": 2, "fragment": 10}]))
    game.answer("CG_EGG_FRAGMENT_EXCHANGE_PANEL", message("GC_EGG_FRAGMENT_EXCHANGE_PANEL", intentionId=77, fragment=25, leftTime=900, items=[
        {"exchangeId": 6, "bonusInfo": [reward(543)], "name": "Saddle", "fragmentConsume": 3}]))
    game.do("tap btn_frag_entrance\nwait window 4111")
    game.sent("CG_TEMPORARY_BOX_PANEL", intentionId=77)
    game.shows("432")
    game.do('tap "Exchange"\nwait window 4112')
    game.sent("CG_EGG_FRAGMENT_EXCHANGE_PANEL", intentionId=77)
    game.do('wait text "Saddle"\ntap "Exchange one"')
    game.sent("CG_EGG_FRAGMENT_EXCHAGE", intentionId=77)


@case("eggs: who comes by the button learns the time, and what he claims leaves the box", functions=[510])
def egg_box(game):
    def box(*prizes):
        return message("GC_TEMPORARY_BOX_PANEL", intentionId=77, fragment=25, leftTime=900, prizes=[
            {"prizeId": prize, "bonusInfo": [reward(430 + prize)], "bonusNum": 1} for prize in prizes])
    game.push(message("GC_FUNC_INTENTION_EXTRA_INFO", funcIndex=510, intentionID=77, intentionType=9))
    game.answer("CG_INTENTIONB_IN", message("GC_EGG_INTENTION", title="Egg days"))
    game.answer("CG_INTENTIONB_DETAIL", lambda request: [message("GC_INTENTIONB_DETAIL", **request, leftTime=3700)])
    game.do('tap "Events"\ntap "Eggs"\nwait window 4101')
    game.shows("01:01:")
    game.answer("CG_TEMPORARY_BOX_PANEL", box(1, 2))
    game.do('tap btn_frag_entrance\nwait text "431"\ntap "Select all"')
    game.answer("CG_TEMPORARY_BOX_PANEL", box(2))  # the server does not reply to the claim itself
    game.do('tap "Claim"')
    game.sent("CG_TEMPORARY_REWARD", intentionId=77, prizeIds=[1, 2])
    game.hides("431")


@case("colour gift: it opens for who enters it, and a box is claimed whatever its state", functions=[60])
def gift_box(game):
    panel = message("GC_SECRET_TREASURE_PANEL", intentionId=77, leftTime=900, perCost=60, drawCount=30, resultIndex=-1, boxList=[
        {"boxId": 50 + n, "drawNum": 10 * n, "state": 3} for n in range(1, 6)])
    game.push(panel)  # he has spent gold, which must not close the city
    game.do("clock 1000\nwait screen 4")
    game.answer("CG_SECRET_TREASURE_BOX_SHOW", lambda request: [message(
        "GC_SECRET_TREASURE_BOX_SHOW", **request, rewards=[{"stBonusType": 3, "stBonusCount": 678}])])
    from_hub(game, 21700, panel)
    game.do('wait screen 26 20000\ntap 52\nwait text "678"\ntap "Claim"')
    game.sent("CG_SECRET_TREASURE_BOX_REWARD", boxId=52)
    game.shows("Every 60 gold earns")


@case("stars: a late answer leads nobody back", functions=[60])
def stars(game):
    panel = message("GC_SEVEN_STARS_WISH_PANEL", intentionId=77, countDown=900, prompt="Make a wish")
    game.answer("CG_SEVEN_STARS_WISH_PANEL")
    from_hub(game, 8806, panel)
    game.do('wait text "Make a wish"\ntap "Shop"\nwait window 8808')
    game.push(panel)
    game.do("clock 500\nwait window 8808\nback\nwait closed 8808")
    game.push(panel)
    game.do("clock 1000\nwait closed 8807")


@case("carnival: the wheel and the tiger lead to it, and a full box is claimed whatever its state", functions=[60])
def carnival(game):
    boxes = [{"bonusID": 8, "needSelfCost": 100, "bonusArr": [reward(678)]}]
    game.answer("CG_REQ_JIANIANHUA_RANK_STATE", lambda request: [message(
        "GC_JIANIANHUA_RANK_STATE", **request, rankJiaNianHuaOpenState=[{"type": 1}, {"type": 2, "state": 1}])])
    game.answer("CG_REQ_JIANIANHUA_PANEL", lambda request: [message(
        "GC_JIANIANHUA_PANEL", **request, intentionType=9, leftTime=900, serverCost=987, selfCost=150, jiaNianHuaBonusArr=boxes)])
    for button, panel in ("btn1_rank", message("GC_ROULETTE_INTENTION", intentionId=77, state=1)), \
                         ("btn_carnival", message("GC_TIGER_PANEL", intentionId=77, panelState=1, leftTime=900)):
        game.push(panel)
        game.do(f"clock 500\ntap {button}\nwait window 4201")
        game.sent("CG_REQ_JIANIANHUA_PANEL", intentionID=77)
        game.do('wait text "987"\ntap milestone_0')
        game.sent("CG_REQ_JIANIANHUA_BONUS", intentionID=77, intentionType=9, bonusID=8)
        game.do("back\nclock 500\nback\nclock 500")


@case("wishes: the levels tell what waits, and more gold is a tap away", functions=[513])
def levels(game):
    game.push(message("GC_FUNC_INTENTION_EXTRA_INFO", funcIndex=513, intentionID=77, intentionType=20))
    game.answer("CG_INTENTIONB_IN", message("GC_WISH_WELL_INTENTION", intentionId=77, leftTime=900, currNum=12, rewardTemplateId=9, rewardStat=1,
                                            levels=[{"wishNum": 10, "rewardStat": 1}, {"wishNum": 20}]))
    game.do('tap "Events"\ntap "Wishes"\nwait window 4501\ntap milestone_0')
    game.sent("CG_WISH_WELL_EXTRA_REWARD", rewardTemplateId=9)
    game.do("tap charge\nwait window 2601")


@case("draws: one whose server tells no end stays open, and one whose time has run out closes")
def endless(game):
    panels = [(25301, lambda time: message("GC_CURRENCY_UP_PANEL", actTitle="Pool", countDown=time)),
              (10901, lambda time: message("GC_PRIZE_POOL_PANEL", countDown=time, state=1)),
              (4703, lambda time: message("GC_TOKEN_COLLECTION_PANEL", countDown=time, state=1)),
              (4501, lambda time: message("GC_WISH_WELL_INTENTION", leftTime=time))]
    for window, panel in panels:
        game.push(panel(0))
        game.do(f"wait window {window}\nclock 2000\nwait window {window}")
        game.push(panel(900))
        game.push(panel(0))
        game.do(f"clock 1500\nwait closed {window}")


@case("tokens: the prize in the middle is chosen before the first draw")
def tokens(game):
    def board(prizes, **more):
        return message("GC_TOKEN_COLLECTION_PANEL", intentionId=77, countDown=900, state=1, costToken=5, **more,
                       rewardDetails=[{"prizeId": n, "bonusInfos": [reward(400 + n)]} for n in range(prizes)])
    game.answer("CG_TOKEN_COLLECTION_CHOOSE_BONUS_PANEL", message("GC_TOKEN_COLLECTION_CHOOSE_BONUS_PANEL", ownBonus=[
        {"prizeTemplateId": 3, "bonuses": [reward(678)]}]))
    game.answer("CG_TOKEN_COLLECTION_CHOOSE_BONUS", board(9))
    game.push(board(8))
    game.do('wait text "Choose the prize in the middle"\ntap "Draw"')
    game.unsent("CG_TOKEN_COLLECTION_SNATCH_TREASURE")
    game.do('tap optionalaward\nwait text "678"\ntap "Silver"\ntap "Confirm"')
    game.sent("CG_TOKEN_COLLECTION_CHOOSE_BONUS", intentionId=77, prizeTemplateId=3)
    game.do('wait text "408"\ntap "Draw"')
    game.sent("CG_TOKEN_COLLECTION_SNATCH_TREASURE", intentionId=77, option=1, ten=0)


@case("ranking: its pairs may come in the other order")
def ranking(game):
    game.answer("CG_REQ_JIANIANHUA_RANK_STATE", lambda request: [message("GC_JIANIANHUA_RANK_STATE", **request, rankJiaNianHuaOpenState=[{"state": 1}])])
    game.answer("CG_ROULETTE_INTEGRAL_LIST", lambda request: [message(
        "GC_ROULETTE_INTEGRAL_LIST", intentionId=4200, intentionType=request["intentionId"], isEnd=request["rankType"],
        ranks=[{"charId": 5, "consumeRank": 1, "name": f"Lord {request['rankType']}"}])])
    game.push(message("GC_ROULETTE_INTENTION", intentionId=77, state=1, freeCount=88))  # the number is a price, because there is no other one
    game.shows("88")
    game.hides("Free")
    game.do('tap btn1_rank\nwait text "Lord 1"\ntap "Elite"\nwait text "Lord 2"')
    game.sent("CG_ROULETTE_INTEGRAL_LIST", intentionId=77, rankType=1)
    game.sent("CG_ROULETTE_INTEGRAL_LIST", intentionId=77, rankType=2)


@case("wheel: five draws at once are paid once for a double tap")
def five_draws(game):
    game.push(message("GC_ROULETTE_INTENTION", intentionId=77, state=1, goldCost=10))
    game.do('clock 500\ntap "Five at once"\ntap btn_turn')
    game.sent("CG_ROULETTE_FIVE", intentionId=77)
    game.do("clock 300\ntap btn_turn")
    game.unsent("CG_ROULETTE_FIVE")
