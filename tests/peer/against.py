"""Tests the built client with the test peer, a server that shares no code with the client. Run it in the root of a
checkout.

    against.py [WORD]                                   every case, or those with WORD in AREA/NAME
    against.py --twice [WORD]                           the same with a peer that sends each message two times in a row
    against.py --relogin[=SHARE] [WORD]                 the same, but the connection breaks after SHARE (0.5) of a case's
                                                        commands. The player logs in again, and the case starts anew.
    against.py --twice|--relogin --sample=SEED           some one in twelve of the cases, always the same for a SEED
    against.py SCENARIO.json JOURNEY [client option...]  one journey

A case succeeds when the client plays its journey to the end and the peer has logged no problem. The cases of features
are in features/AREA.py, those of the login below. `functions` are enabled in addition to the usual ones. `client`
contains options of the client; such a case must log in by itself. `scenario` contains settings of SCENARIO (peer.py).
`paid` contains paid actions with their numbers, which the service list sends to the client.

    @case("what the player sees", functions=[510], paid={"OPEN_WISH_BOX": 1071})
    def name(game):
        game.answer("CG_INTENTIONB_IN", message("GC_WISH_WELL_INTENTION", desc="Rules"))  # omitted fields are 0 or empty
        game.do('tap "Events"\\ntap "Wishes"')  # commands for the client's driver
        game.shows("Rules")
        game.sent("CG_INTENTIONB_IN", intentionId=77)
        game.push(message("GC_WISH_WELL_INTENTION"))  # a message without a request
"""

import contextlib
import inspect
import json
import pathlib
import sys
import zlib

import features  # noqa: F401  its cases register themselves
from bench import AGAIN, CASES, HOME, JOURNEYS, LOGIN, TERMS, Bench, Game, Interrupted, Stuck
from world import OPEN_FUNCTIONS


def named(name):
    return json.loads((JOURNEYS / f"{name}.json").read_text(encoding="utf-8"))


ENTER = (JOURNEYS / "enter.drive").read_text(encoding="utf-8")
LOST = 'wait text "The connection was lost" 20000\n'
CLOSED = 'wait text "The server is closed"\n'
SILENT = 'clock 30100\nwait text "The server is not responding"\ntap "Confirm"\nwait control btn_login_quick'
CHOOSE = LOGIN + 'wait control btn_role_enter\ntap "赵云3"\ntap btn_role_enter\n' + HOME + 'wait text "赵云3"\n'
FORM = LOGIN + 'wait control btn_force_start\ntap "Wei"\ntap btn_force_start\nwait message GC_LOGIN_GET_NAME\n' \
               'wait control btn_role_create\n'
ACCOUNT = TERMS + 'tap "Your account"\nwait window 2801\n'
SIGN_IN = ACCOUNT + 'tap input_account\ntype "tester"\ntap input_password\ntype "{}"\ntap btn_account_login\n'
REGISTER = ACCOUNT + 'tap "Register"\nwait window 2802\ntap input_account\ntype "newcomer"\ntap input_password\n' \
                     'type "{0}"\ntap input_confirmation\ntype "{0}"\nwait text "This name is available."\ntap btn_account_send\n'
WINDOWS = ENTER + """
    open window 3001\nwait text "A flood"\nwait text "4/9"\nwait text "35/80"\nwait text "Choice 2"
    open window 21003\nwait text "345"\nwait text "678"
    open window 2411\nwait text "曹操"\nwait text "77"
    open window 3104\nwait text "A notice of the test peer"\ntap eventtip_close\nwait closed 3104
    tap 290,680\nwait text "Speak, my lord..."\nclock 500\ntap "Speak, my lord..."\ntype "你好 lords"\ntap "Send"
    wait message GC_CHAT_MSG\nwait text "你好 lords"
    open screen 41\nwait text "丞相"
"""
FARM = LOGIN + HOME + 'tap are_farm\nwait window 9350\nwait text "Building 7"'
WITH_TABS = [*OPEN_FUNCTIONS, *range(9356, 9361)]

ROADS = [  # ways to log in: name, scenario, journey, client options
    ("one lord", named("one-lord"), ENTER),
    ("several lords", {"roles": 3}, CHOOSE),
    ("no lord", {"roles": 0}, FORM + "tap btn_role_create\n" + HOME),
    ("byte by byte", named("byte-by-byte"), ENTER),
    ("joined", {"write": "joined"}, ENTER),
    ("refused first port", {"refuse_first_port": True}, ENTER),
    ("troubled", named("troubled"), ENTER),
    ("second login form", {"global": {"useLoginV2": "1"}}, ENTER),
    ("gateway line", {}, LOGIN + HOME, "--set", "Platform=2"),
    ("android", {}, LOGIN + HOME, "--platform", "android"),
    ("ios", {"base64": True}, LOGIN + HOME, "--platform", "ios"),
    ("account", {}, SIGN_IN.format("secret1") + HOME),
    ("wrong password", {}, SIGN_IN.format("secret2") + 'wait text "wrong password"'),
    ("registration", {}, REGISTER.format("a&b=c+d#%e") + HOME),
    ("windows", {}, WINDOWS),
    ("buildings by their functions", {}, FARM),
    ("buildings by their window numbers", {"values": {"GC_OPEN_FUNC_LIST": {"ids": WITH_TABS}}}, FARM),
    *[(f"bad frame {bad}", {"bad_frame": bad}, ENTER) for bad in ("unknown_id", "long_text", "count_32767", "count_minus_1")],
    ("bad frame short_length", {"bad_frame": "short_length"}, LOGIN + LOST),
    ("silent at the handshake", {"silent": ["CG_HANDSHAKE2"]}, LOGIN + "wait message CG_HANDSHAKE2\nclock 30100\n" + CLOSED),
    ("silent at the login", {"silent": ["CG_PLAYER_LOGIN"]},
     LOGIN + "wait message CG_PLAYER_LOGIN\n" + SILENT),
    ("silent at the entry", {"silent": ["CG_ROLE_ENTER"]},
     LOGIN + "wait message CG_ROLE_ENTER\n" + SILENT),
    ("silent at the name", {"roles": 0, "silent": ["CG_LOGIN_GET_NAME"]},
     FORM.replace("GC_", "CG_") + 'tap input_role_name\ntype "Mine"\ntap btn_role_create\n' + HOME),
    ("silent at the ping", {"silent": ["CG_PING"]}, LOGIN + "wait screen 4 20000\nclock 60000\nwait control are_palace"),
    ("silent at the quests", {"silent": ["CG_REQUEST_QUEST_LIST"]}, LOGIN + HOME + "wait control are_palace"),
    *[(f"close after {count}", {"close_after": count}, LOGIN + LOST + 'tap "Confirm"\n' + AGAIN + LOST) for count in (1, 2, 3, 4, 6, 9)],
]


def play(name, bench, journey):
    """Plays a case. Prints its problems and returns whether there are none."""
    with bench:
        try:
            journey(bench)
            bench.quit()
            problems = []
        except Stuck as stuck:
            problems = [str(stuck)]
        for line in bench.log():
            problems += [f"{line.get('name') or line.get('path')}: {problem}" for problem in line["problems"]]
        frames = bench.log("frame")
    unread = sorted({line["id"] for line in frames if not line.get("name")})
    print(f"{'FAILS' if problems else 'holds'}  {name}: {len(frames)} frames", *(["- not in the table:", *unread] if unread else []))
    for problem in problems[:10]:
        print("       ", problem)
    sys.stdout.flush()
    return not problems


def road(name, scenario, script, *options):
    return f"roads/{name}", lambda more: Bench({**more, **scenario}, options), lambda bench: bench.start().do(script)


def feature(name, function, scenario):
    return name, lambda more: Game({**more, **scenario}), lambda game: function(game.enter())


def interrupted(name, function, scenario, share):
    """A case whose connection breaks on the way. The player logs in again, and the case starts anew."""
    def journey(game):
        game.enter()
        source = inspect.getsource(function)
        game.most = max(1, int(share * (source.count("game.") + source.count("\\n"))))  # about that share of its commands
        with contextlib.suppress(Interrupted):
            function(game)
        game.most, game.again = None, True
        game.peer.answers.clear()
        game.cut()
        game.do(AGAIN + HOME)
        game.looked = len(game.log("frame"))
        function(game)
    return name, lambda more: Game({**more, **scenario}), journey


def main(arguments):
    modes = {}
    while arguments and arguments[0].partition("=")[0] in ("--twice", "--relogin", "--sample"):
        mode, _, value = arguments.pop(0).partition("=")
        modes[mode] = value
    more = {"copies": 2} if "--twice" in modes else {}
    if len(arguments) >= 2:
        scenario, journey = (pathlib.Path(path).read_text(encoding="utf-8") for path in arguments[:2])
        cases = [road(arguments[0], json.loads(scenario), journey, *arguments[2:])]
    elif "--relogin" in modes:
        share = float(modes["--relogin"] or 0.5)
        # Cases with client options log in in their own way.
        cases = [interrupted(name, *case, share) for name, case in CASES.items() if not case[1]["client"]]
    else:
        cases = [*(road(*case) for case in ROADS), *(feature(name, *case) for name, case in CASES.items())]
    cases = [case for case in cases if len(arguments) > 1 or "".join(arguments) in case[0]]
    if "--sample" in modes:
        cases = [case for case in cases if not case[0].startswith("roads/")]  # those take long
        # By name, so that a new case does not change the choice among the others.
        cases = [case for case in cases if zlib.crc32(f"{modes['--sample']} {case[0]}".encode()) % 12 == 0]
    held = sum(play(name, bench(more), journey) for name, bench, journey in cases)
    print(f"{held} of {len(cases)} cases hold")
    return not cases or held < len(cases)


if __name__ == "__main__":
    sys.exit(main(sys.argv[1:]))
