"""Shops and recharge: everything that costs money, orders or materials."""

from bench import AGAIN, HOME, case
from features.lotteries import from_hub
from peer import message


def priced(cost):
    return lambda request: [message("GC_CONSUME_COST", cost=cost, **request)]


@case("orders: an exchange is asked for as what it is, and never as one of the coupon shop", functions=[148, 216],
      paid={"MILITARY_ORDER_EXCHANGE": 122})
def orders(game):
    def good(number, **more):
        return {"productId": number, "bonuse": [{"bonusType": 2, "bonusValue": 100 * number}], "exchange": 11 * number, **more}
    game.answer("CG_ARMY_TOKEN_PANEL", message("GC_ARMY_TOKEN_PANEL", products=[good(7, tenTimes=1)]))
    game.answer("CG_REQUEST_CONSUME", priced(770))
    game.do('open window 1005\nwait text "77"\ntap "Exchange 10"\nwait text "Exchange your military orders"\ntap "Confirm"')
    game.sent("CG_REQUEST_CONSUME", consumeType=122, consumeParameters=[7, 10])
    game.sent("CG_CONFIRM_CONSUME", consumeType=122, consumeParameters=[7, 10])
    game.do('tap "Exchange"\nwait text "Exchange your military orders"\ntap "Cancel"')
    game.sent("CG_REQUEST_CONSUME", consumeType=122, consumeParameters=[7, 1])
    game.unsent("CG_CONFIRM_CONSUME")
    game.answer("CG_REQUEST_CONSUME")
    game.do('clock 500\ntap "Exchange"\ntap "Offers"')
    game.sent("CG_REQUEST_CONSUME", consumeType=122, consumeParameters=[7, 1])
    game.push(message("GC_CONSUME_COST", consumeType=122, consumeParameters=[7, 1], cost=77))
    game.hides("Exchange your military orders")  # he has turned to another tab


@case("black market: only a cooldown that runs is cleared, and none bars an exchange that the server may allow")
def black_market(game):
    def cooldown(seconds):
        return message("GC_BLACK_MARKET_CD_TIME_UPDATE", leftExchangeCDTime=seconds)
    barter = {"typeOfMaterialForExchange": 1, "amountOfMaterialForExchange": 345,
              "materialWillExchange": [{"materialType": 2, "materialAmount": 678}]}
    game.answer("CG_REQUEST_BLACK_MARKET_LIST", message("GC_BLACK_MARKET_LIST", exchangeConfigs=[barter]))
    game.do('open window 1003\nwait text "678"')
    game.hides("End cooldown")  # the server has sent no cooldown
    game.push(cooldown(3))
    game.shows("End cooldown")
    game.do("clock 3500")
    game.hides("End cooldown")
    game.push(cooldown(7200))
    game.do('tap "Exchange"')
    game.sent("CG_BLACK_MARKET_EXCHANGE", typeOfMaterialForExchange=1, materialType=2)
    game.do('tap "End cooldown"\ntap "Confirm"')
    game.sent("CG_CLEAR_BLACK_MARKET_CD_TIME")
    game.push(cooldown(0))
    game.hides("End cooldown")
    other = {**barter, "typeOfMaterialForExchange": 3}
    game.push(message("GC_BLACK_MARKET_LIST", exchangeConfigs=[barter, other]))
    game.do('tap "Change"')
    game.push(message("GC_BLACK_MARKET_LIST", exchangeConfigs=[other, barter]))
    game.do('tap "Exchange"')
    game.sent("CG_BLACK_MARKET_EXCHANGE", typeOfMaterialForExchange=3, materialType=2)


@case("pedlar: a good is bought once for its price, and has no limit that nobody told",
      paid={"HUOLANG_BUY_ITEM": 1048})
def pedlar(game):
    def good(number, **more):
        return {"index": number, "currency": 1, "icon": "1", "count": 4, "shopItemType": 0, "price": 111 * number,
                "name": f"Ware {number}", "description": f"About {number}", **more}
    game.answer("CG_REQUEST_HUOLANG_SHOP", message("GC_HUOLANG_SHOP_ITEMS", items=[good(5, soldOut=2), good(6, soldOut=1)]))
    game.answer("CG_REQUEST_CONSUME", priced(555))
    game.answer("CG_CONFIRM_CONSUME", message("GC_HUOLANG_ITEM_UPDATE", item=good(5, soldOut=1)))
    game.do('open window 1413\nwait text "666"')
    game.hides("Limit", "1/1", "0/1")
    game.do('tap "Ware 6"\nclock 300\ntap "Ware 5"\nwait text "About 5"\ntap "Buy"\nwait text "555"\ntap "Confirm"')
    game.sent("CG_REQUEST_CONSUME", consumeParameters=[5])
    game.sent("CG_CONFIRM_CONSUME", consumeParameters=[5])
    game.do('tap "Ware 5"')
    game.hides("About 5", "Limit")
    game.push(message("GC_HUOLANG_SHOP_ITEMS", items=[good(7), good(8)]))
    game.answer("CG_REQUEST_CONSUME")
    game.do('tap "Ware 7"\ntap "Buy"\ntap "Ware 8"\nwait text "About 8"')
    game.push(message("GC_CONSUME_COST", consumeType=1048, consumeParameters=[7], cost=777))
    game.hides("Spend")  # it would be taken for the price of the other good
    game.push(message("GC_HUOLANG_SHOP_ITEMS", items=[good(7), good(8, shopItemId=9)]))
    game.hides("About 8")


def charge(number, **more):
    return {"chargeID": number, "icon": 1, "platformMount": 6, "gold": 60,
            "extraInfo": '{"productid": "p", "des": "d", "title": "t", "itemId": "i"}', **more}


@case("month card: paid once for each yes of the server, and its gold is claimed")
def month_card(game):
    def offer(days):
        return message("GC_MONTH_CARD_NEW_PANEL", orderPrice=31, firstGold=311, daysPerCard=32, amountPerDay=101, daysOfLeft=days)
    game.answer("CG_MONTH_CARD_NEW_PANEL", offer(0))
    game.answer("CG_MONTH_CARD_CAN_BUY", message("GC_MONTH_CARD_CAN_BUY", canBuy=0, charges=charge(9)))
    game.do('open window 9911\nwait text "311"\ntap "Buy"')
    game.sent("CG_MONTH_CARD_CAN_BUY")
    game.unsent("CG_CHARGE_EXCHANGE")
    game.answer("CG_MONTH_CARD_CAN_BUY", message("GC_MONTH_CARD_CAN_BUY", canBuy=1, charges=charge(9)))
    game.do('clock 3000\ntap "Buy"')
    game.sent("CG_CHARGE_EXCHANGE", chargeID=9)
    game.push(offer(5))
    game.do('tap "Renew"')  # a repeated tap, which must not buy again
    game.unsent("CG_MONTH_CARD_CAN_BUY")
    game.push(offer(6))
    game.hides("Renew", '"Buy"', "31 RMB")


@case("recharge: a double tap pays once, whatever the list leaves out")
def recharge(game):
    game.answer("CG_REQUEST_CHARGE_LIST", message("GC_CHARGE_LIST", charges=[charge(41, gold=777, icon=0), charge(42, gold=888, icon=99, extraInfo="")]))
    game.do('open window 2601\nwait text "777"\ntap btn_charge_42\ntap btn_charge_42')
    game.sent("CG_CHARGE_EXCHANGE", chargeID=42)
    game.unsent("CG_CHARGE_EXCHANGE")


@case("recharge: a store's order is paid once, however often it is answered",
      client=["--set", "LoginSdk=wq", "--practice-store", "{web}/store/"])
def store_order(game):
    game.peer.files.update({"/store/login": b"customer", "/store/pay": b"paid"})
    game.do('wait window 7101 20000\ntap "I have read both and agree."\ntap "I agree"\n' + HOME)
    order = message("GC_ORDER_ID", orderID="o1", token='30|60 Gold|60|{"productid": "p", "title": "A pile"}')
    game.answer("CG_REQUEST_CHARGE_LIST", message("GC_CHARGE_LIST", charges=[charge(41, gold=777)]))
    game.answer("CG_REQUEST_ORDER_ID", order, order)
    game.do('open window 2601\nwait text "777"\ntap btn_charge_41\nwait text "A pile for 30"\ntap "Pay"')
    game.push(order)
    game.hides("A pile")
    game.do('clock 3000\ntap btn_charge_41\nwait text "A pile for 30"')


@case("recharge: every page of a region asks for its way to pay, and none opens unasked", functions=[2604, 2607, 2608])
def pay_pages(game):
    for page, request in (2607, "CG_REQUEST_TAKE_URL"), (2604, "CG_REQUEST_TW_MYCARD_CHARGE_INFO"), (2608, "CG_REQUEST_ORDER_ID"):
        game.do(f'open window {page}\nwait text "Pay by"\nclock 400')
        game.push(*(message(reply, url="https://unasked.example/") for reply in ("GC_TAKE_URL_RESPONSE", "GC_TW_MYCARD_CHARGE_INFO")))
        game.hides("unasked")
        game.do("tap 500,630")
        game.sent(request)
    game.push(message("GC_ORDER_ID", orderID="o1", token="0"))
    game.shows("Payment is not available at the moment.")


@case("recharge: passes, books and tickets are paid once for a tap, a double tap and a repeated answer")
def double_taps(game):
    game.answer("CG_BATTLE_TOKEN_ACTIVE_SUPER_PANEL", message("GC_BATTLE_TOKEN_ACTIVE_SUPER_PANEL", activeType=2, price=68))
    game.answer("CG_HUAN_QING_BAO_DIAN_PANEL", message("GC_HUAN_QING_BAO_DIAN_PANEL", endTime="900", activeType=2, activeCost=98))
    game.answer("CG_SHENG_DIAN_HAO_LI_PANEL", message("GC_SHENG_DIAN_HAO_LI_PANEL", endTime="900", buyTicketInfos=[
        {"buyType": 3, "buyTicketType": 2, "cost": 12}]))
    for window, button, family, field in ((21106, "68", "BATTLE_TOKEN", "charges"), (25601, "Unlock premium", "HUAN_QING_BAO_DIAN", "charge"),
                                          (25700, "Buy", "SHENG_DIAN_HAO_LI", "charge")):
        leave = f"{family}_SUPPORT_RMB_ACTIVE"
        answer = message(f"GC_{leave}", canBuy=1, **{field: charge(window)})
        game.answer(f"CG_{leave}", answer, answer)
        game.do(f'open window {window}\nwait text "{button}"\ntap "{button}"\nclock 300\ntap "{button}"')
        game.sent("CG_CHARGE_EXCHANGE", chargeID=window)
        game.unsent("CG_CHARGE_EXCHANGE")
        game.do(f'clock 3000\ntap "{button}"')
        game.sent("CG_CHARGE_EXCHANGE", chargeID=window)
        game.do("close")


@case("week card: gold asks for its price, money asks whether it may", paid={"WEEKLY_CARD": 1096})
def week_card(game):
    def panel(**lx):
        return message("GC_WEEKLY_CARD_PANEL", lx={"expLimit": "5000", "useExpLimit": "12", "buyType": 1, "cost": 681, **lx},
                       dc={"expLimit": "x", "buyType": 2, "cost": 12})
    game.answer("CG_WEEKLY_CARD_PANEL", panel())
    game.answer("CG_REQUEST_CONSUME", priced(681))
    game.answer("CG_CONFIRM_CONSUME", panel(active=1, bonusCanReceive=1, endTime=7))
    game.answer("CG_WEEKLY_CARD_SUPPORT_RMB_ACTIVE", message("GC_WEEKLY_CARD_SUPPORT_RMB_ACTIVE", canBuy=1, charges=charge(8)))
    game.do('open window 9912\nwait text "681"\ntap btn_buyWeeklyCard1\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeParameters=[1, 681])
    game.do('tap "Claim"')
    game.sent("CG_WEEKLY_CARD_REWARD", cardType=1)
    game.do("tap btn_buyWeeklyCard2")
    game.sent("CG_WEEKLY_CARD_SUPPORT_RMB_ACTIVE", cardType=2)
    game.sent("CG_CHARGE_EXCHANGE", chargeID=8)


@case("gold shop: a bag, ten of them, and a reset", paid={"GOLD_SHOP_RESET": 1049})
def gold_shop(game):
    def shop(name="Bag 3", others=(), **more):
        bags = [*others, {"id": 3, "name": name, "iconId": 90001, "price": 222, "leftNum": 20, "maxBuyNum": 30,
                          "bonuses": [{"bonusType": 1, "bonusValue": 5}]}]
        return message("GC_GET_GOLD_STORE_PANEL", resetTip="Resets", resetPrice=54, giftBagInfoMsg=bags, **more)
    game.answer("CG_GET_GOLD_STORE_PANEL", shop(leftResetNum=2))
    game.answer("CG_REQUEST_CONSUME", priced(222))
    game.do('open window 1007\nwait text "Bag 3"\ntap "Buy"\nwait text "222"\ntap "Confirm"')
    game.sent("CG_REQUEST_CONSUME", consumeType=135, consumeParameters=[3, 1])
    game.sent("CG_CONFIRM_CONSUME", consumeType=135, consumeParameters=[3, 1])
    game.do('tap "Buy"\nwait text "Spend"')
    game.push(shop(others=[{"id": 4, "name": "Bag 4", "price": 444}], leftResetNum=2))
    game.shows("Bag 4", "Spend")  # the bag that he buys is still the same
    game.push(shop("Another bag", leftResetNum=2))
    game.hides("Spend")
    game.do('tap "Reset"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeType=1049)
    game.do("clock 1000\ntap 615,245\nclock 500")
    game.hides("Spend")  # the server has other bags already
    game.push(shop(leftResetNum=0))
    game.hides('"Reset"')


@case("offers: a bundle without a limit is sold until the server closes them", functions=[216])
def offers(game):
    good = {"bonusType": 2, "bonusValue": 5}
    game.answer("CG_PREFERENTIAL_MALL_PANEL", message("GC_PREFERENTIAL_MALL_PANEL", goods=[
        {"goodsId": 6, "goods": [good, {"bonusType": 3, "bonusValue": 6}], "presentPrice": 123}]))
    game.answer("CG_PREFERENTIAL_MALL_BUY_PANEL", message("GC_PREFERENTIAL_MALL_BUY_PANEL", goods=good, typeDetail="Kind 6", presentPriceL=123))
    game.answer("CG_REQUEST_CONSUME", priced(123))
    game.do('open window 1008\nwait text "123"\ntap "Buy"\nwait text "Kind 6"\ntap "Confirm"\nwait text "Spend"\ntap "Confirm"')
    game.sent("CG_PREFERENTIAL_MALL_BUY_PANEL", goodsId=6)
    game.sent("CG_CONFIRM_CONSUME", consumeType=153, consumeParameters=[6, 1])
    game.shows("Gold + Silver")
    game.answer("CG_COUPON", message("GC_COUPON_PANEL"))
    game.push(message("GC_CLOSE_FUNC_LIST", ids=[216]))
    game.do("close\nopen window 1004")
    game.hides('"Offers"')


@case("daily discount: a good is bought by its place, and has no limit that nobody told")
def daily_discount(game):
    def good(number, **more):
        return {"itemName": f"Good {number}", "bonusType": 2, "bonusValue": number, "currency": 1, "currentPrice": 100 + number, **more}
    game.answer("CG_REQUEST_DAILY_SHOP", message("GC_DAILY_SHOP", points=3, totalPoints=10, items=[good(7, hasBought=1), good(8)]))
    game.do('open window 9001\nwait text "Good 8"')
    game.hides("Limit", "1/1", "0/1")
    game.do('tap "Buy"\nwait text "108"\ntap "Confirm"')
    game.sent("CG_BUY_DAILY_SHOP_ITEM")
    game.push(message("GC_DAILY_SHOP", items=[good(8)], leftRefreshTimeInSeconds=5))
    game.answer("CG_REQUEST_DAILY_SHOP", message("GC_DAILY_SHOP", items=[good(9)], leftRefreshTimeInSeconds=900))
    game.do('tap "Buy"\nwait text "108"\nclock 6000\nwait text "Good 9"')
    game.hides("108")


@case("recharge: what the line took away is not paid again by itself, and can be paid anew", paid={"WEEKLY_CARD": 1096})
def lost_line(game):
    steps = {"CG_MONTH_CARD_CAN_BUY": 'open window 9911\nwait text "313"\ntap "Buy"',
             "CG_CHARGE_EXCHANGE": 'open window 2601\nwait text "777"\ntap btn_charge_41',
             "CG_CONFIRM_CONSUME": 'open window 9912\nwait text "681"\ntap btn_buyWeeklyCard1\ntap "Confirm"'}

    def pay():
        for request, path in steps.items():
            game.answer(request)  # no reply
            game.do(path)
            game.sent(request)
            game.do("close")
    game.answer("CG_MONTH_CARD_NEW_PANEL", message("GC_MONTH_CARD_NEW_PANEL", firstGold=313))
    game.answer("CG_REQUEST_CHARGE_LIST", message("GC_CHARGE_LIST", charges=[charge(41, gold=777)]))
    game.answer("CG_WEEKLY_CARD_PANEL", message("GC_WEEKLY_CARD_PANEL", lx={"buyType": 1, "cost": 681}, dc={}))
    game.answer("CG_REQUEST_CONSUME", priced(681))
    pay()
    game.cut()
    game.do(AGAIN + HOME)
    for request in steps:
        game.unsent(request)
    pay()


@case("merchants: a trade, a replenishment that is asked for, and a stall by its place")
def merchants(game):
    goods = {"fromResource": [{"bonusType": 2, "bonusValue": 31}], "toResource": [{"bonusType": 4, "bonusValue": 32}]}
    game.answer("CG_COMMERCE_PANEL", message("GC_COMMERCE_PANEL", name="Level 7", merchantInfos=[
        {"merchantId": 71, "name": "Merchant 71", "canExchangeNum": 2, **goods}]))
    game.do('open window 8001\nwait text "Merchant 71"\ntap "Trade"')
    game.sent("CG_MERCHANT_EXCHANGE", merchantId=71)
    game.do('clock 600\ntap "Trade"')
    game.unsent("CG_MERCHANT_EXCHANGE")  # one of the next costs gold
    game.push(message("GC_MERCHANT_UPDATE", merchantInfo={
        "merchantId": 71, "name": "Merchant 71", "replenishGold": 543, "canReplenishNum": 2, **goods}))
    game.do('tap "Restock"\nwait text "543"\ntap "Confirm"')
    game.sent("CG_MERCHANT_EXCHANGE", merchantId=71)
    game.answer("CG_NEW_COMMERCE_PANEL", message("GC_NEW_COMMERCE_PANEL", merchantInfos=[
        {"merchantId": 5, "index": 3, "name": "Merchant 5", "canUp": 1, "canExchangeNum": 1, "openLevel": 99, **goods},
        {"merchantId": 6, "index": 4, "name": "Merchant 6", "canUp": 1, "openLevel": 99, **goods}]))
    game.do('open window 8002\nwait text "Merchant 5"\ntap "Trade"')
    game.sent("CG_NEW_MERCHANT_EXCHANGE", index=3)
    game.answer("CG_NEW_MERCHANT_LEVEL_UP_PRE")
    game.do("tap btn_promote\ntap 350,300")
    game.sent("CG_NEW_MERCHANT_LEVEL_UP_PRE", index=3)
    game.unsent("CG_NEW_MERCHANT_LEVEL_UP_PRE")  # a preview does not name its merchant
    game.push(message("GC_NEW_MERCHANT_LEVEL_UP_PRE", preview="Better by 5"))
    game.do('wait text "Better by 5"\ntap "Confirm"')
    game.sent("CG_NEW_MERCHANT_LEVEL_UP", index=3)
    game.shows("Merchant 6", "Unlocks at level 99")  # a merchant without remaining trades can still be promoted


@case("sacrifice: free while turns are left, then for the server's price", paid={"SACRIFICE": 1082})
def sacrifice(game):
    def altar(number, **more):
        return {"modeID": 10 + number, "materialType": number, "goldCost": 21, "enableFreeSacrifice": 1, **more}
    game.answer("CG_REQUEST_SACRIFICE_LIST", message("GC_SACRIFICE_LIST", modes=[altar(2), altar(1)], leftFreeTimes=1, totalFreeTimes=3))
    game.answer("CG_START_SACRIFICE", message("GC_SACRIFICE_RESULT", modeID=12, currentGoldCost=21, outputMaterial=876, understandingMultiple=4, totalFreeTimes=3))
    game.answer("CG_REQUEST_CONSUME", priced(65))
    game.do('open window 1001\nwait text "1/3"\ntap btn_sacrifice2')
    game.sent("CG_START_SACRIFICE", modeID=12)
    game.shows("0/3", "+876")
    game.do('clock 5000\ntap "Silver"\nwait text "65"\ntap "Cancel"')  # anywhere on the altar
    game.do('clock 500\ntap "Silver"\nwait text "65"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeParameters=[11, 0])
    game.push(message("GC_LOCAL_STRVERIFY", time=60))  # a security question covers all windows
    game.do("wait window 7100\ntap 260,400\nwait closed 7100")
    game.unsent("CG_REQUEST_CONSUME")


@case("bargains: the buttons say why they are grey", functions=[60])
def bargains(game):
    def bargain(number, **more):
        return {"exchangeBonusID": number, "exchangeBonusType": 2, "exchangeBonusCount": 1, "exchangeBonusName": f"Bargain {number}",
                "needExchangeTicket": 4, **more}
    panel = message("GC_EXCHANGE_PANEL", intentionId=77, exchangeTicketCount=40, leftTime=0, bonuses=[
        bargain(1), bargain(2, needExchangeTicket=41), bargain(3, isLimitLevel=1, exchangeLevel=99), bargain(4, isLimitBuy=1, limitBuyCount=2, hasBoughtCount=2)])
    game.push(panel)  # sent without a request
    game.hides("Choose a reward.")
    from_hub(game, 8104, panel)
    game.shows("Choose a reward.")
    for name, why in (("2", "not have enough tickets"), ("3", "99"), ("4", "Sold out")):
        game.do(f'tap "Bargain {name}"')
        game.shows(why)
    game.do('tap "Bargain 1"\ntap "Exchange ten"')
    game.sent("CG_EXCHANGE_PRODUCT", exchangeType=2, exchangeProductID=1)
    game.hides("enough tickets", "Choose a reward")


@case("gifts and a fair: whatever the server's numbers mean, one can ask", functions=[60])
def asking(game):
    game.answer("CG_PRIZE_LIST", message("GC_PRIZE_LIST", prizes=[{"id": "g7", "title": "Gift 7", "status": 2}]))
    game.do('open window 2602\nwait text "Gift 7"\ntap "Claim"')
    game.sent("CG_GET_PRIZE", id="g7")
    game.answer("CG_INTENTION_PANEL", message("GC_INTENTIONB_LIST", captions=[{"intentionType": 77, "intentionId": 6, "name": "A fair"}]))
    game.answer("CG_INTENTIONB_DETAIL", lambda request: [message("GC_INTENTIONB_DETAIL", **request, buttonName="Visit it")])
    game.answer("CG_INTENTIONB_IN", message("GC_TEMPORARY_SHOP", intentionId=6, products=[
        {"rewardId": 5, "title": "Ware 5", "price": 3, "limited": 1, "max": 2, "count": 2}]))
    game.do('close\ntap "Events"\ntap "All Events"\nwait screen 18 20000\ntap "Visit it"\nwait text "Ware 5"\ntap "Buy"\ntap "Confirm"')
    game.sent("CG_INTENTIONB_REWARD", intentionType=77, intentionId=6, rewardId=5)


@case("market, coupons, packs and diamonds: each sends what it shows", functions=[60], paid={"DISCOUNT_BUY": 1036})
def smaller(game):
    game.answer("CG_REQUEST_BAZAAR_LIST", message("GC_BAZAAR_LIST", leftBuyTimes=1, maxBuyTimes=9, items=[
        {"itemID": 77, "materialType": 2, "materialAmount": 432, "silverCost": 321}]))
    game.answer("CG_BUY_BAZAAR_ITEM", message("GC_BUY_BAZAAR_ITEM_RESULT", materialType=2, materialAmount=432))
    game.do('open window 1002\nwait text "321"\ntap "Buy"')
    game.sent("CG_BUY_BAZAAR_ITEM", itemID=77)
    game.sent("CG_REQUEST_BAZAAR_LIST")  # the reply does not contain the remaining number of purchases
    coupon = {"productType": 2, "productId": 9001, "title": "Coupon good", "exchange": 12, "iconId": "1", "extraInfo": '{"bat": true}'}
    game.answer("CG_COUPON", message("GC_COUPON_PANEL", products=[coupon]))
    game.answer("CG_COUPON_EXCHANGE_BAT", message("GC_COUPON_EXCHANGE", info="Got ten", extra='{"isShow": false, "templateId": 9001}'))
    game.do('open window 1004\nwait text "Coupon good"\ntap "Exchange 10"\ntap "Confirm"')
    game.sent("CG_COUPON_EXCHANGE_BAT", productType=2, productId=9001)
    game.shows("Got ten")
    game.hides("Coupon good")
    game.do("close")
    game.push(message("GC_COUPON_EXCHANGE", info="Got another ten"))  # the reply arrives after the player has left the tab
    game.shows("Got another ten")
    game.answer("CG_MONEY_GIFT_PACK_PANEL", message("GC_MONEY_GIFT_PACK_PANEL", giftPackInfos=[
        {"giftId": 10, "batchId": "b|1", "giftName": "Pack 10", "price": 13}]))
    game.answer("CG_MONEY_GIFT_PACK_CAN_BUY", message("GC_MONEY_GIFT_PACK_CAN_BUY", canBuy=1, charges=charge(19)))
    game.do('open window 25401\nwait text "Pack 10"\ntap "13 RMB"')
    game.sent("CG_MONEY_GIFT_PACK_CAN_BUY", giftId=10, batchId="b|1")
    game.sent("CG_CHARGE_EXCHANGE", chargeID=19)
    game.answer("CG_GET_ENJOY_DIAMONDS_PANEL", message("GC_GET_ENJOY_DIAMONDS_PANEL", leftTime=600, GearInfos=[
        {"gearId": 4, "rechargeGold": 601, "obtainDiamonds": 33, "state": 1}]))
    game.do('close\nopen window 21800\nwait text "x33"\ntap "Claim"')
    game.sent("CG_GET_ENJOY_DIAMONDS_REWARD", gearId=4)
    sale = message("GC_DISCOUNTSHOP_INTENTION", intentionId=77, nowDiscount=0.75, countDown=50, shopInfo=[
        {"id": 31, "prizeType": 2, "iconId": "1", "itemName": "Bargain 31", "nowPrice": 88}])
    game.do("close")
    game.push(sale)  # new points, sent without a request
    game.hides("Bargain 31")
    from_hub(game, 20051, sale)
    game.do('wait text "Bargain 31"\ntap "Bargain 31"')
    game.answer("CG_REQUEST_CONSUME", priced(88))
    game.do('tap "Buy"\nwait text "88"\ntap "Confirm"')
    game.sent("CG_CONFIRM_CONSUME", consumeParameters=[77, 31, 1])
