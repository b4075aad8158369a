"""Shops and recharge: whatever takes money, orders or materials."""

from bench import case
from peer import message


def priced(cost):
    return lambda request: [message("GC_CONSUME_COST", cost=cost, **request)]


@case("orders: an exchange is asked for as what it is, and never as one of the coupon shop", functions=[148])
def orders(game):
    def good(number, **more):
        return {"productId": number, "bonuse": [{"bonusType": 2, "bonusValue": 100 * number}], "exchange": 11 * number, **more}
    game.answer("CG_ARMY_TOKEN_PANEL", message("GC_ARMY_TOKEN_PANEL", products=[good(7, tenTimes=1)]))
    game.answer("CG_REQUEST_CONSUME", priced(770))
    game.do('open window 1005\nwait text "77"\ntap "Ten times"\nwait text "Exchange your military orders"\ntap "Confirm"')
    game.sent("CG_REQUEST_CONSUME", consumeType=122, consumeParameters=[7, 10])
    game.sent("CG_CONFIRM_CONSUME", consumeType=122, consumeParameters=[7, 10])
    game.do('tap "Exchange"\nwait text "Exchange your military orders"\ntap "Cancel"')
    game.sent("CG_REQUEST_CONSUME", consumeType=122, consumeParameters=[7, 1])
    game.unsent("CG_CONFIRM_CONSUME")


@case("black market: only a cooldown that runs is cleared, and none bars an exchange that the server may allow")
def black_market(game):
    def cooldown(seconds):
        return message("GC_BLACK_MARKET_CD_TIME_UPDATE", leftExchangeCDTime=seconds)
    barter = {"typeOfMaterialForExchange": 1, "amountOfMaterialForExchange": 345,
              "materialWillExchange": [{"materialType": 2, "materialAmount": 678}]}
    game.answer("CG_REQUEST_BLACK_MARKET_LIST", message("GC_BLACK_MARKET_LIST", exchangeConfigs=[barter]))
    game.do('open window 1003\nwait text "678"')
    game.hides("End cooldown")  # the server has told of none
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


@case("pedlar: a good is bought once for its price, and has no limit that nobody told",
      paid={"HUOLANG_BUY_ITEM": 1048})
def pedlar(game):
    def good(number, **more):
        return {"index": number, "currency": 1, "icon": "1", "count": 4, "shopItemType": 0, "price": 111 * number,
                "name": f"Ware {number}", "description": f"About {number}", **more}
    game.answer("CG_REQUEST_HUOLANG_SHOP", message("GC_HUOLANG_SHOP_ITEMS", items=[good(5), good(6, soldOut=1)]))
    game.answer("CG_REQUEST_CONSUME", priced(555))
    game.answer("CG_CONFIRM_CONSUME", message("GC_HUOLANG_ITEM_UPDATE", item=good(5, soldOut=1)))
    game.do('open window 1413\nwait text "666"')
    game.hides("Limit", "1/1", "0/1")
    game.do('tap "Ware 6"\nclock 300\ntap "Ware 5"\nwait text "About 5"\ntap "Buy"\nwait text "555"\ntap "Confirm"')
    game.sent("CG_REQUEST_CONSUME", consumeParameters=[5])
    game.sent("CG_CONFIRM_CONSUME", consumeParameters=[5])
    game.do('tap "Ware 5"')
    game.hides("About 5", "Limit")
