"""The login, including the edition with an account form on the login screen."""

import socket

from bench import AGAIN, HOME, LOGIN, TERMS, case
from peer import message

TW = ["--set", "Language=zh_TW"]
START = "wait screen 2 20000\nwait control btn_login\n"


def form(password):
    return f'tap input_password\ntype "{password}"\ntap input_confirmation\ntype "{password}"\ntap btn_account_send\n'


@case("an account whose list of lords is empty makes its first", client=["--set", "ShowLog=0"], GC_ROLE_LIST={"roles": []})
def no_lords(game):
    game.do(LOGIN + 'wait control btn_force_start\ntap "Shu"\ntap btn_force_start\nwait control btn_role_create')


@case("an account that the service makes up gets a password of the player's own", client=[*TW, "--platform", "android"])
def made_up(game):
    game.do(START + 'tap quickResgter\nwait window 2810\ntap "同意"\nwait window 2805\nwait text "quickpass"')
    game.do('tap "修改密碼"\ntype "newsecret1"\ntap "登入"\ntap "確定"\nwait text "密碼修改成功。"\ntap "登入"\n' + HOME)
    game.sent("CG_PLAYER_LOGIN", account="quick1", password="newsecret1", localeType="zh_TW")


@case("a taken name brings the form back, and a registered account stands on the screen with its new password", client=TW)
def registered(game):
    game.do(START + 'tap registerBtn\nwait window 2806\ntap input_account\ntype "tester"\n' + form("12345678"))
    game.do('wait text "註冊失敗"\nwait window 2806\nwait text "tester"\ntap input_account\ntype "2 "\ntap btn_account_send')
    game.do('wait closed 2806\nwait text "tester2"\ntap changePassBtn\nwait window 2807\n' + form("87654321"))
    game.do("wait closed 2807\ntap btn_login\n" + HOME)
    game.sent("CG_PLAYER_LOGIN", account="tester2", password="87654321")


STORES = {  # how the SDKs of the stores report the player's account
    "kakao": ("cn.dorvan.kakaoGoogle.ane", 'KoreaLogin {{"tag":"loginSuccess","userId":"{}","sign":"s"}}'),
    "tstore": ("cn.dorvan.tstore.ane", 'KoreaLogin {{"tag":"登陆成功","userId":"{}","sign":"s"}}'),
    "cnozmi": ("com.cnozmi.ane", 'CnOzmiLogin {{"tag":"登陆成功","userId":"{}","sign":"s"}}'),
    "uplus": ("com.uplus.ane", 'UplusLogin {{"tag":"login_sucess","userId":"{}","sign":"s"}}'),
    "nstore": ("com.dorvan.nstore", 'onLogin {{"userid":"{}","sign":"s"}}'),
    "wdj": ("cn.dorvan.wandoujia.ane", 'wdj_login_sucess {{"uid":"{}","token":"t"}}'),
    "ozmiios": ("cn.dorvan.korea.ane", 'userInfo {{"userid":"{}","sign":"s","timestamp":"1"}}'),
}


def again(channel, sdk, answer):
    """The account service sends a password only once, and later only the name of the account."""
    @case(f"channel {channel}: who comes back plays with his account, also after somebody else",
          client=["--set", f"LoginSdk={channel}", "--set", "WdjAppId=1", "--set", "WdjAppKey=1", "--sdk", sdk])
    def play(game):
        enter = "wait screen 2 20000\n" + ("wait control btn_kakao_login\ntap btn_kakao_login\n" if channel == "kakao" else
                                           "wait control btn_login_terms\ntap btn_login_terms\ntap btn_login_enter\n")
        if channel == "wdj":
            game.do('wait window 7101 20000\ntap "I have read both and agree."\ntap "I agree"')
        for player, account in ("u1", "quick1"), ("u1", "quick1"), ("u2", "quick2"), ("u1", "quick1"):
            game.do(enter + f"sdk {answer.format(player)}\n" + HOME)
            game.sent("CG_PLAYER_LOGIN", account=account, password="quickpass")
            game.kill()
            game.start()
            enter = enter.replace("tap btn_login_terms\n", "")  # the terms have been accepted before


for store, (extension, told) in STORES.items():
    again(store, extension, told)


REFUSED = 'wait text "wrong password" 20000\nclock 500\ntap "Confirm"\nclock 500\n'


@case("channel tstore: whoever was refused needs no password that he has never seen, and can correct one that he typed",
      client=["--set", "LoginSdk=tstore", "--sdk", "cn.dorvan.tstore.ane"])
def store_refused(game):
    form = f"tap btn_login_enter\nsdk {STORES['tstore'][1].format('u1')}\nwait window 2801\nwait text "
    game.answer("CG_PLAYER_LOGIN", message("GC_LOGIN_FAILED", message="wrong password"))
    game.do(TERMS + form.partition("wait window")[0] + REFUSED)
    del game.peer.answers["CG_PLAYER_LOGIN"]
    game.do(form + '"quick1"\ntap btn_account_login\n' + HOME)
    game.sent("CG_PLAYER_LOGIN")
    game.sent("CG_PLAYER_LOGIN", account="quick1", password="quickpass")
    game.peer.devices["tstore_u2"] = "tester"
    restart(game)
    form = form.replace("u1", "u2") + '"tester"\ntap input_password\ntype "{}"\ntap btn_account_login\n'
    game.do(form.replace("{}", "secret2") + REFUSED + form.replace("{}", "secret1") + HOME)


NEWCOMER = 'wait window 2802\ntap input_account\ntype "newcomer"\ntap input_password\ntype "secret1"\ntap input_confirmation\n' \
           'type "secret1"\nwait text "This name is available."\ntap btn_account_send\n'
BIND = 'wait text "Leave them" 20000\ntap "Link now"\n'
ENTER = "wait control btn_login_enter 20000\ntap btn_login_enter\n"


def guest(game):
    """A guest in his city, on a server where his lord belongs to one account: the one that he was bound to last."""
    owner = ["quick1"]

    def login(request):
        is_owner = request["account"] in owner
        return [message("GC_LOGIN_SUCCESS"), message("GC_ROLE_LIST", roles=game.peer.roles if is_owner else [])]

    def bind(request):
        owner[0] = request["account"]
        return [message("GC_QUICKER_BIND_RESULT", success=1)]
    game.answer("CG_PLAYER_LOGIN", login)
    game.answer("CG_QUICKER_BIND", bind)
    game.do(LOGIN + HOME)
    game.sent("CG_PLAYER_LOGIN", account="quick1")
    return bind


def restart(game):
    game.kill()
    game.start().do("wait screen 2 20000")


@case("a guest who was refused registers and brings his lord along, though the line breaks twice", client=["--set", "ShowLog=0"])
def bound(game):
    guest(game)
    restart(game)
    let_in = game.peer.answers["CG_PLAYER_LOGIN"]
    game.answer("CG_PLAYER_LOGIN", message("GC_LOGIN_FAILED"))
    game.do(AGAIN + 'wait text "That did not work"\nclock 500\ntap "Link now"\nwait window 2802')
    game.peer.connection.request.shutdown(socket.SHUT_RDWR)
    game.answer("CG_PLAYER_LOGIN", let_in)
    game.answer("CG_ROLE_ENTER")
    game.do("clock 500\n" + NEWCOMER + BIND + "wait message CG_ROLE_ENTER 20000")
    game.unsent("CG_QUICKER_BIND")
    game.sent("CG_PLAYER_LOGIN", account="quick1")
    game.sent("CG_PLAYER_LOGIN", account="newcomer", password="secret1")
    game.sent("CG_PLAYER_LOGIN", account="quick1", password="quickpass")
    game.cut()
    del game.peer.answers["CG_ROLE_ENTER"]
    game.do(ENTER + BIND + HOME)
    game.sent("CG_QUICKER_BIND", quickAccount="quick1", quickPassword="quickpass", account="newcomer", password="secret1")
    restart(game)
    game.do('wait text "newcomer"\n' + ENTER + HOME)


@case("a guest whose binding was done, but not answered, finds his lord with the new account", client=["--set", "ShowLog=0"])
def unanswered(game):
    bind = guest(game)
    game.answer("CG_QUICKER_BIND", lambda request: bind(request)[1:])
    game.do("open window 2802\n" + NEWCOMER)
    game.sent("CG_QUICKER_BIND", account="newcomer")
    game.cut()
    game.do(ENTER + HOME)
    game.sent("CG_PLAYER_LOGIN", account="newcomer", password="secret1")


@case("a refusal without a word is told in our own", client=["--set", "ShowLog=0"])
def refused(game):
    game.answer("CG_PLAYER_LOGIN", message("GC_LOGIN_FAILED"))
    game.do(LOGIN + 'wait text "That did not work"')


@case("a guest who logs in with another account is asked what becomes of his lord, once it has none", client=["--set", "ShowLog=0"])
def replaced(game):
    guest(game)
    restart(game)
    game.do('wait text "Guest"\ntap "Guest"\ntap "Link now"\nwait window 2802\nback\nwait window 2801')
    game.do('tap input_account\ntype "tester"\ntap input_password\ntype "secret1"\ntap btn_account_login\nwait text "Leave them" 20000')
    game.sent("CG_PLAYER_LOGIN", account="tester")
    game.do("clock 500\nback\nwait control btn_force_start")
    game.unsent("CG_PLAYER_LOGIN")


@case("a forced update that no browser opens shows the address of its page, and waits on", client=["--set", "ShowLog=0"],
      scenario={"app": {"version": "9.0.0", "forceUpdate": "1"}})
def no_browser(game):
    ask = 'wait text "A new version" 20000\nclock 500\ntap "Confirm"\n'
    game.do(ask + f'wait text "{game.peer.web}/update"\nclock 500\nback\n' + ask)
