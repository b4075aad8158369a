"""The way to a lord, also in the edition whose login screen holds the account form."""

from bench import HOME, LOGIN, case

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
