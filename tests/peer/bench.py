"""Runs the built client with the test peer: starts it, sends commands to its driver, and checks the requests it sends.

A case is a function in CASES with a Game as its parameter. It sets the server's replies, sends commands to the client,
and checks what the client shows and sends.

    @case("a letter is read", functions=[GameFunction])
    def letter(game):
        game.answer("CG_READ_MAIL", message("GC_MAIL_INFO", content="Hello"))
        game.do('tap "A letter"\\nwait text "Hello"')
        game.sent("CG_READ_MAIL", uuid="7")
"""

import contextlib
import io
import json
import os
import pathlib
import queue
import re
import socket
import subprocess
import tempfile
import threading
import time
import xml.etree.ElementTree as ET

from peer import Peer, make_scenario
from world import OPEN_FUNCTIONS

JOURNEYS = pathlib.Path(__file__).parent / "journeys"
BUILD = pathlib.Path(os.environ.get("CLIENT_BUILD", "build/dev"))


class Stuck(Exception):
    """Raised when the client does not behave as expected."""


class Interrupted(Exception):
    """Raised after the last command of Bench.most."""


class Bench:
    """The test peer, a temporary user folder, and a client that is controlled by its driver's commands."""

    most = None  # number of further commands before the case is interrupted

    def __init__(self, scenario=(), options=()):
        scenario = dict(scenario)
        scenario["app"] = {"bundleID": ET.parse(BUILD / "application.xml").findtext("id"), **scenario.get("app", {})}
        self.peer = Peer(make_scenario(scenario), io.StringIO())
        self.options = [*options, "--service-list", self.peer.listen(0, 0)["service"]]
        self.temporary = tempfile.TemporaryDirectory()
        self.folder = pathlib.Path(self.temporary.name)
        self.user = self.folder / "a/b/user"
        self.environment = {**os.environ, "PATH": "/nonexistent"}  # prevents taps from starting a browser
        self.client = None

    def __enter__(self):
        return self

    def __exit__(self, *_):
        self.kill()
        self.peer.close()
        self.temporary.cleanup()

    def start(self):
        """Starts the client. Its error output is written to the file `said`."""
        with open(self.folder / "said", "ab") as said:
            self.client = subprocess.Popen(
                [BUILD / "client", "--headless", "--user-dir", self.user, *self.options, "--drive", "-"],
                stdin=subprocess.PIPE, stdout=subprocess.PIPE, stderr=said, env=self.environment)
        self.lines = queue.Queue()

        def listen(output, lines):
            with output:
                for line in output:
                    lines.put(line.decode(errors="replace").rstrip("\n"))
            lines.put(None)

        threading.Thread(target=listen, args=[self.client.stdout, self.lines], daemon=True).start()
        return self

    def tell(self, script):
        """Sends commands to the driver without waiting for the results."""
        try:
            self.client.stdin.write(script.encode() + b"\n")
            self.client.stdin.flush()
        except BrokenPipeError:
            pass

    def do(self, script, seconds=180):
        """Runs commands and returns their output. seconds is the limit for each command in real time. With the
        sanitizers it must exceed two minutes, for which the client's clock stops while a reply is missing."""
        commands = [line.strip() for line in script.splitlines() if line.strip() and not line.strip().startswith("#")]
        if self.most is not None:
            commands = commands[:self.most]
            self.most -= len(commands)
        self.tell("\n".join(commands))
        shown = []
        for command in commands:
            end = time.monotonic() + seconds
            while True:
                try:
                    line = self.lines.get(timeout=max(0, end - time.monotonic()))
                except queue.Empty:
                    raise Stuck(f"{command}: no answer within {seconds} s") from None
                if line == "ok":
                    break
                if line is None:
                    raise Stuck(f"{command}: the client ended with {self.client.wait(10)}")
                if line.startswith("failed: "):
                    raise Stuck(f"{command}: {line}")
                shown.append(line)
        if self.most == 0:
            raise Interrupted
        return "\n".join(shown)

    def quit(self):
        self.do("quit")
        if self.client.wait(20):
            raise Stuck(f"quit: the client ended with {self.client.returncode}")

    def kill(self):
        if self.client:
            self.client.kill()
            self.client.wait()

    def log(self, kind=None):
        with self.peer.lock:
            lines = [json.loads(line) for line in self.peer.log_file.getvalue().split("\n") if line]
        return [line for line in lines if kind in (None, line["kind"])]


TERMS = "wait screen 2 20000\nwait control btn_login_terms\ntap btn_login_terms\n"
LOGIN = TERMS + "tap btn_login_enter\n"
HOME = "wait screen 4 20000\nwait message GC_PING 20000\n"
AGAIN = "wait control btn_login_quick 20000\ntap btn_login_quick\n"  # the login after the first one
CASES = {}  # area/name -> (function of a Game, scenario)


def case(name, functions=(), paid=(), client=(), scenario=(), **values):
    """Declares a case. functions are enabled in addition to the usual ones. paid contains numbers of paid actions for
    the service list. values are fields of the server's messages. client contains options of the client, where {web} is
    replaced by the peer's address; such a case starts before the login. scenario contains further settings of the peer."""
    def enter(function):
        CASES[f"{function.__module__.split('.')[-1]}/{name}"] = function, {"client": client, "paid": dict(paid), **dict(scenario),
                                 "values": {"GC_OPEN_FUNC_LIST": {"ids": [*OPEN_FUNCTIONS, *functions]}, **values}}
        return function
    return enter


class Game(Bench):
    """A client that shows the home city."""

    looked = 0  # number of the client's messages that have been checked
    again = False  # whether the case has started anew; the client remembers the player's settings

    def __init__(self, scenario):
        scenario = dict(scenario)
        self.own = scenario.pop("client", ())
        super().__init__(scenario)
        self.options += [option.replace("{web}", self.peer.web) for option in self.own]

    def enter(self):
        self.start()
        if not self.own:
            self.do(LOGIN + HOME)
        return self

    def cut(self):
        """Breaks the connection. The player confirms the client's message about it."""
        with contextlib.suppress(OSError):  # it may be broken already
            self.peer.connection.request.shutdown(socket.SHUT_RDWR)
        lost = "The connection was lost"
        shown = self.do("clock 3000\nshow texts")
        if lost not in shown and "Confirm" in shown:
            self.do('tap "Confirm"')  # an earlier message comes first
        self.do(f'wait text "{lost}" 20000\ntap "Confirm"')

    def answer(self, request, *frames):
        """Sets the reply to a request: messages, or a function of the request that returns a list of messages."""
        self.peer.answers[request] = frames[0] if frames and callable(frames[0]) else frames

    def push(self, *frames, copies=None):
        """Sends messages without a request, and waits until the client has processed them. copies=1 is for messages
        that may be equal and count each: the client cannot know that one of them is a copy."""
        with self.peer.connection.hearing:  # after the replies to earlier requests
            self.peer.connection.send([*frames], copies)
        self.do("clock 100")

    def sent(self, request, **fields):
        """Returns the next such request since the last check. Raises an error when it does not arrive or has other
        values."""
        for _ in range(30):
            frames = self.log("frame")
            for at in range(self.looked, len(frames)):
                if frames[at]["name"] == request:
                    self.looked = at + 1
                    found = frames[at]["fields"]
                    wrong = {name: found[name] for name, value in fields.items() if found[name] != value}
                    if wrong:
                        raise Stuck(f"{request} says {wrong}, expected {fields}")
                    return found
            self.do("clock 100")
        came = [line["name"] for line in frames[self.looked:] if line["name"] != "CG_PING"]
        raise Stuck(f"{request} was not sent; what came: {', '.join(came) or 'nothing'}")

    def unsent(self, request):
        """Raises an error if such a request was sent since the last check."""
        self.do("clock 300")
        if request in [line["name"] for line in self.log("frame")[self.looked:]]:
            raise Stuck(f"{request} was sent")

    def calm(self, request, most=10):
        """Raises an error if the client repeats a request too often within five seconds. A reply with a remaining time
        of 0 may cause this."""
        before = len(self.log("frame"))
        self.do("clock 1000\n" * 5)
        asked = [line["name"] for line in self.log("frame")[before:]].count(request)
        if asked > most:
            raise Stuck(f"{request} was sent {asked} times within 5 seconds")

    def place(self, text):
        """The middle of a text that is shown. A tap on a place does not wait until the control there accepts it."""
        x, y, width, height = map(int, re.search(rf'(\d+),(\d+) (\d+)x(\d+) "{text}"', self.do("show texts")).groups())
        return f"{x + width // 2},{y + height // 2}"

    def shows(self, *texts):
        self.do("\n".join(f'wait text "{text}"' for text in texts))

    def hides(self, *texts):
        self.do("clock 300")
        shown = re.sub(r"(?m)^ *-?\d+,-?\d+ \d+x\d+ ", "", self.do("show texts"))  # without the positions
        there = [text for text in texts if text in shown]
        if there:
            raise Stuck(f"still shows {there}")
