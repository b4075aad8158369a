"""Events from outside the game: notices, invitations, and the SDK of the store that distributes the client."""

import socket

from bench import AGAIN, HOME, Stuck, case
from peer import message


@case("notices, adverts and invitations that come while he plays pop up; empty ones do not")
def pop_ups(game):
    game.push(message("GC_POP_MESSAGE"))
    game.do("clock 2000")
    for window, popup in (3101, message("GC_POP_MESSAGE", notices=[{"briefTitle": "Welcome"}])), \
                         (3102, message("GC_AD_MESSAGE", adverts=[77777, 1])), \
                         (5201, message("GC_ALERT_BOX", alertType=4, message="Join the contest")):
        if shown := game.do("show windows"):
            raise Stuck(f"shows {shown}")
        game.push(popup)
        game.do(f"clock 1600\nwait window {window}\nback\nwait closed {window}")


@case("new activities come up once he stands idle in his city, and again only when there are more")
def activities(game):
    def count(number):
        return message("GC_CONDITION_CHAR_FUNC_STATES", states=[
            {"funcId": 60, "state": 1, "extraInfo": f'{{"count": {number}}}'}])
    game.do("open window 2701\nwait window 2701")
    game.push(count(2))
    game.do("clock 2000\nwait window 2701\nclose\nopen screen 41\nwait screen 41\nclose\nwait screen 18\nclose\nwait screen 4")
    for number, screen in (1, 4), (3, 18):
        game.push(count(number))
        game.do(f"open screen 41\nwait screen 41\nclose\nclock 2000\nwait screen {screen}")


@case("a field that is full says so")
def full(game):
    game.do(f'tap 290,680\nwait text "Speak, my lord..."\nclock 500\ntap "Speak, my lord..."\ntype "{"a" * 200}"')
    game.shows("There is no room for more")


@case("a way to pay opens with the level that the operator asks for, though it is told after the functions",
      functions=[2601], scenario={"global": {"openMyCard": "40"}})
def by_level(game):
    lord = game.peer.roles[0]["roleUUID"]
    game.do("tap face_vip\nwait window 2601")
    game.hides("Point Card")
    game.push(message("GC_PROPERTY_CHANGED_NUMBER", roleType=1, uuid=lord, properties=[{"key": 404, "value": 40}]))
    game.shows("Point Card")


@case("new levels are told in one line with all that they bring, and nothing twice")
def levels(game):
    goods = [{"bonusType": 3, "bonusValue": 300}, {"bonusType": 9999, "bonusValue": 2}]
    game.push(message("GC_LEVEL_UP", level=57, bonus=goods), message("GC_LEVEL_UP", level=58, bonus=goods))
    game.shows("You have reached level 58.", "Silver +600", "Goods +4")
    game.hides("level 57")
    game.push(message("GC_LEVEL_UP", level=59))  # joins the line that still stands
    game.push(message("GC_LEVEL_UP", level=60, bonus=goods))
    game.shows("You have reached level 60.", "Silver +900")
    game.do("clock 5000")
    game.hides("You have reached level")


@case("a lost line leaves the city, and not a lord who owns nothing")
def lost(game):
    game.peer.connection.request.shutdown(socket.SHUT_RDWR)
    game.shows("The connection was lost")
    game.hides("VIP 0")
    game.do('tap "Confirm"\n' + AGAIN + HOME)
    game.shows("VIP 2")


CHARGES = [{"chargeID": 5, "platformMount": 6, "gold": 60, "extraInfo": '{"productid":"p6","des":"Sixty","title":"60 gold"}'}]


def through(channel, sdk, enter, answer, lord, buy, payment, language="en_US"):
    """The player logs in through the store's SDK, which also receives the character's data and handles payments."""
    @case(f"channel {channel}: its SDK logs him in, hears of his lord and takes the money",
          functions=[2601], client=["--set", f"LoginSdk={channel}", "--set", f"Language={language}", "--sdk", sdk])
    def play(game):
        game.answer("CG_REQUEST_CHARGE_LIST", message("GC_CHARGE_LIST", charges=CHARGES))
        game.answer("CG_REQUEST_ORDER_ID", lambda order: [message("GC_ORDER_ID", orderID="O1", token=order["token"])])
        game.do(enter)
        game.do(f"sdk {answer}\nwait screen 4 20000\nclock 500")
        expect(game, lord)
        game.do(f"tap face_vip\nwait window 2601\nclock 500\n{buy}\nclock 500")
        expect(game, payment)


def expect(game, *calls):
    made = game.do("show sdk")
    for call in calls:
        if call not in made:
            raise Stuck(f"the SDK was not called for {call}, but for {made}")


through("wq", "com.lumsee.sdkwq", 'wait window 7101 20000\ntap "I have read both and agree."\ntap "I agree"\nsdk OnInit',
        "OnLogin token:more", 'submitGameInfo ["1","4294968297","赵云1","31","1","Server 1","token","0000"]',
        "tap btn_charge_5", 'payRequest ["token","4294968297","1","O1","pay",')
through("kakao", "cn.dorvan.kakaoGoogle.ane", "wait screen 2 20000\nwait control btn_kakao_login\ntap btn_kakao_login",
        'KoreaLogin {"tag":"loginSuccess","userId":"u9","sign":"s","timestamp":"171"}', "adsWall",
        'tap "Top up"', 'pay [["u9","4294968297","1","31","赵云1","O1"]]', "ko_KR")
through("ozmiios", "cn.dorvan.korea.ane", "wait screen 2 20000\nwait control btn_login_terms\ntap btn_login_terms\ntap btn_login_enter",
        'userInfo {"userid":"u9","sign":"s","timestamp":"171"}', "showPromotionAndAnnounceWebview",
        'sdk products [{"productId":"p6","title":"Sixty","price":"$0.99"}]\nwait text "$0.99"\ntap "Exchange"',
        'purchase ["p6|u9|4294968297|1|赵云1|31|O1|"]', "ko_KR")
