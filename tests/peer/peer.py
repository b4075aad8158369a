"""A server for tests: the operator's web services and a game server on 127.0.0.1. It shares no code with the client.

It follows the protocol exactly and sends nothing else. It logs all requests and reports deviations from the protocol.
The log contains passwords in plain text, so use only test accounts.
"""

import argparse
import base64
import contextlib
import json
import re
import signal
import socket
import socketserver
import struct
import sys
import threading
import time
import xml.etree.ElementTree as ET
from http.server import BaseHTTPRequestHandler, ThreadingHTTPServer
from urllib.parse import quote, unquote

from layouts import BY_ID, BY_NAME, fields, read, write
from world import ANSWERS, TEMPLATES, messages, new_role

SCENARIO = {  # all settings with their defaults
    "servers": 1,  # number of servers in the service list
    "global": {},  # attributes that are added to the list's global values, or replace them
    "app": {},  # the same for the entry of the application
    "paid": {},  # numbers of paid actions in the service list, such as {"ARENA_COUNT": 1007}
    "base64": False,    # the list comes as Base64, as on iOS
    "referer": "",  # required referer of requests for the service list; "": not checked
    "accounts": {"tester": "secret1"},  # unknown accounts can log in to the game server, too
    "replies": {},      # by script, such as {"client.reg.php": "fail:2"}
    "roles": 1,  # number of characters of the account; with 0 the server sends the templates
    "answers": {},  # message names by request, such as {"CG_ROLE_ENTER": ["GC_ENTER_GAME"]}
    "values": {},  # fields by server message, which override those of world.py
    "write": "frames",  # one write for each message; "joined": one for all replies to a request; "bytes": byte by byte
    "delay": 0,  # seconds before each reply
    "copies": 1,  # how many times each message is sent, in a row
    "silent": [],  # requests without a reply
    "close_after": 0,  # closes a connection after this number of requests; the last one is still answered
    "refuse_first_port": False,  # LoginPort refuses connections, the next port in LoginPorts works
    "bad_frame": "",    # one of BAD_FRAMES or any bytes in hex, before the answers to `bad_frame_at`
    "bad_frame_at": "CG_ROLE_ENTER",
}


def frame(name, body):
    """Returns the bytes of a server message: length, message id and body."""
    return struct.pack(">Hh", len(body) + 4, BY_NAME[name][0] if name in BY_NAME else name) + body


def message(message_name, /, **values):
    """Returns the bytes of a server message. Omitted fields are 0 or empty."""
    return frame(message_name, write(BY_NAME[message_name][1], values))


BAD_FRAMES = {  # the client must ignore all of them
    "unknown_id": frame(32000, b"unknown"),
    "short_length": bytes.fromhex("0003 01FB"),
    "long_text": frame("GC_REQUEST_TOKEN", b"\xff\xffshort"),
    "count_32767": frame("GC_LOGIN_BUILDINGS_STATES", b"\x7f\xff"),
    "count_minus_1": frame("GC_LOGIN_BUILDINGS_STATES", b"\xff\xff\x00\x00"),
}

# --- the account web service ---

DEVICE = "device devicetype deviceversion"
SCRIPTS = {  # the fields behind "timestamp", in order, and the reply if it is constant
    "client.starts.php": (f"ip f gameid {DEVICE} deviceudid devicemac deviceidfa appversion", "ok"),
    "client.quickreg.php": (f"f {DEVICE} deviceudid devicemac deviceidfa appversion ip appsflyerid gameid packid", ""),
    "client.reg.php": (f"username password f {DEVICE} deviceudid devicemac deviceidfa appversion ip gameid packid", ""),
    "client.userverify.php": ("username ip gameid", ""),
    "client.modpwd.php": (f"username password newpassword f {DEVICE} deviceudid devicemac deviceidfa appversion ip"
                          " gameid", ""),
    "client.fbreg.php": ("f fbid ip gameid fbtoken", "ok:2001:facebook:fbtoken1"),
    "client.apreg.php": ("f apid ip gameid aptoken", "ok:2002:apple:aptoken1"),
    "client.thirdreg.php": ("f thirdaccount ip gameid", "ok:2003:taptap:secret3"),
    "client.thirdcheckbind.php": ("userid", "ok:0:"),
    "client.reportdata.php": (f"ip f gameid title info {DEVICE} deviceudid devicemac deviceidfa appversion"
                              " requestSessionId", "ok"),
    "local.changeuserstatus.php": ("timestamp userid ip gameid serverid action sign", "ok:1"),
    "local.faceid.php": ("userid gameid name idcard sign", "ok:1"),
}

# --- the game server ---

LOGINS = ["CG_PLAYER_LOGIN", "CG_PLAYER_LOGIN_V2"]
LANGUAGES = "zh_CN zh_TW en_US ja_JP ko_KR th_TH vi_VN".split()
LOGIN_EXTRA = {"platform", "sessionID", "deviceMAC", "deviceIDFA", "loginChannel"}
RULES = [  # checks of the requests' values: messages, description, test
    (["CG_HANDSHAKE2"], "extraInfo is {extraInfo:'1'}", lambda f: f["extraInfo"] == "{extraInfo:'1'}"),
    (LOGINS, "deviceType is 1 to 4", lambda f: f["deviceType"] in (1, 2, 3, 4)),
    (LOGINS, "localeType is a language code", lambda f: f["localeType"] in LANGUAGES),
    (LOGINS, "an account login has no cookieValue and cookieLogin 0, a token login no account and password",
     lambda f: not (f["account"] or f["password"]) or (f["cookieValue"], f["cookieLogin"]) == ("", 0)),
    (["CG_PLAYER_LOGIN_V2"], f"extraInfo is a JSON object of {', '.join(sorted(LOGIN_EXTRA))}",
     lambda f: set(json.loads(f["extraInfo"])) == LOGIN_EXTRA),
    (["CG_QUICKER_BIND"], "deviceModel is the device kind",
     lambda f: f["deviceModel"] in ("pc", "winphone", "ios", "android")),
    (["CG_CREATE_ROLE"], "id is the id of a template", lambda f: f["id"] in [template["id"] for template in TEMPLATES]),
    (["CG_REQUEST_QUEST_LIST"], "questType is 1", lambda f: f["questType"] == 1),
]


class Peer:
    """The data of both servers: the scenario, the log, the accounts and the characters."""

    def __init__(self, scenario, log):
        self.scenario = scenario
        self.log_file = log
        self.lock = threading.Lock()
        self.problems = 0
        self.accounts = dict(scenario["accounts"])  # name -> password
        self.devices = {}                           # device id -> name of its quick account
        self.roles = [new_role(index + 1) for index in range(scenario["roles"])]
        self.left_at = 0  # sequence number at the end of the last connection
        self.files = {}  # path -> bytes of additional files on the web server
        self.answers = {}  # request -> messages, or a function of the request that returns them; they override the replies of world.py
        self.web = self.ports = self.service_values = self.services = self.servers = None
        self.connection = None  # the latest connection, for messages without a request

    def log(self, kind, problems=(), **what):
        with self.lock:
            self.problems += len(problems)
            line = {"time": round(time.time(), 3), "kind": kind, **what, "problems": list(problems)}
            print(json.dumps(line, ensure_ascii=False), file=self.log_file, flush=True)

    def listen(self, web_port, game_port):
        """Opens both ports and serves them in the background."""
        web = WebServer(("127.0.0.1", web_port), Web)
        game = GameServer(("127.0.0.1", game_port), Game)
        self.web = f"http://127.0.0.1:{web.server_port}"
        self.ports = [game.server_address[1]]
        if self.scenario["refuse_first_port"]:
            self.refusing = socket.socket()  # accepts no connections
            self.refusing.bind(("127.0.0.1", 0))
            self.ports.insert(0, self.refusing.getsockname()[1])
        self.service_values = {
            "platformDomain": self.web + "/api/", "gameID": "77", "servNoteUrl": self.web + "/notices",
            "resourceVersion": "0", "userNameRegex": "^[A-Za-z0-9_@.]{4,32}$", "passWordRegex": "^[!-~]{6,20}$",
            "mailRegex": "^[^@]+@[^@]+$", "userNameInfo": "4 to 32 letters or digits", "updateInfo": "A new version",
            "updateUrl": self.web + "/update", **self.scenario["global"]}
        self.services = self.service_list()
        self.servers = web, game
        for server in self.servers:
            server.peer = self
            threading.Thread(target=server.serve_forever, args=[0.05], daemon=True).start()
        return {"http": web.server_port, "game": self.ports[-1], "service": self.web + "/and_service.xml"}

    def close(self):
        for server in self.servers:
            server.shutdown()
            server.server_close()

    def service_list(self):
        """The service list."""
        root = ET.Element("service")
        common = ET.SubElement(root, "global", self.service_values)
        ET.SubElement(ET.SubElement(common, "f"), "default").text = "1"
        ET.SubElement(ET.SubElement(root, "appMap"), "app",
                      {"bundleID": "1", "version": "0", "forceUpdate": "0", **self.scenario["app"]})
        ET.SubElement(ET.SubElement(root, "newStates"), "state", {"v": "none", "k": "0", "u": self.web + "/review"})
        servers = ET.SubElement(root, "servers")
        for number in range(1, self.scenario["servers"] + 1):
            ET.SubElement(servers, "server", {
                "id": str(number), "sid": str(number), "url": f"{self.web}/s{number}", "serverName": f"Server {number}",
                "serverState": str(min(number, 4)), "requestClientVersion": "0", "groupDepend": "1",
                "brixServerName": f"Brix {number}"})
        ET.SubElement(ET.SubElement(root, "serverGroups"), "group", {"id": "1", "groupName": "Group 1"})
        paid = ET.SubElement(root, "paidActions")
        for name, number in self.scenario["paid"].items():
            ET.SubElement(paid, "action", {"name": name, "number": str(number)})
        return ET.tostring(root, "utf-8", xml_declaration=True)

    def server_config(self):
        """A game server's media/config.xml."""
        root = ET.Element("config")
        for name, text in [("ShowLog", 0), ("LoginAddress", "127.0.0.1"), ("LoginPort", self.ports[0]),
                           ("LoginPorts", ",".join(map(str, self.ports))), ("StrategyAddress", self.web + "/guide/")]:
            ET.SubElement(root, name).text = str(text)
        return ET.tostring(root, "utf-8", xml_declaration=True)

    def account_reply(self, script, given):
        """Returns the reply of an account script."""
        def user_id(name):
            return 1001 + list(self.accounts).index(name)

        name, password = given.get("username"), given.get("password")
        if script in self.scenario["replies"]:
            return self.scenario["replies"][script]
        if script == "client.quickreg.php":
            device = given.get("deviceudid")
            if device in self.devices:
                return f"ok:2:{user_id(self.devices[device])}:{self.devices[device]}"
            name = self.devices[device] = f"quick{len(self.devices) + 1}"
            self.accounts[name] = "quickpass"
            return f"ok:1:{user_id(name)}:{name}:quickpass"
        if script == "client.userverify.php":
            return "fail:2" if name in self.accounts else "ok"
        if script == "client.reg.php":
            if not name or not password:
                return "fail:1"
            if name in self.accounts:
                return "fail:2"
            self.accounts[name] = password
            return f"ok:{user_id(name)}"
        if script == "client.modpwd.php":
            if name not in self.accounts or self.accounts[name] != password:
                return "fail:2"
            self.accounts[name] = given.get("newpassword")
            return "ok"
        return SCRIPTS[script][1]


class Web(BaseHTTPRequestHandler):
    """Handles requests to the operator's web services."""

    def log_message(self, *_):
        pass

    def do_GET(self):
        peer = self.server.peer
        path, _, query = self.path.partition("?")
        pairs = [part.partition("=")[::2] for part in query.split("&") if part]
        given = [(name, unquote(value)) for name, value in pairs]
        body = self.rfile.read(int(self.headers.get("Content-Length", 0))).decode(errors="replace")
        problems = [f"{name} is not encoded as a URI component" for name, value in pairs
                    if quote(unquote(value), safe="!*'()").lower() != value.lower()]
        reply, status = b"", 200
        if path in peer.files:
            reply = peer.files[path]
        elif path == "/and_service.xml":
            reply = base64.b64encode(peer.services) if peer.scenario["base64"] else peer.services
            if not re.fullmatch(r"t=\d{13}", query):
                problems.append("the query is not t and the time in milliseconds")
            domain = peer.scenario["referer"]
            if self.command == "GET" and domain and self.headers.get("Referer") != domain:
                problems.append("the referer header is not the operator's domain")
        elif re.fullmatch(r"/s\d+/media/config\.xml", path):
            reply = peer.server_config()
            if self.headers.get("Referer") != peer.web + self.path:
                problems.append("the referer header is not the address itself")
        elif path.startswith("/api/") and path[5:] in SCRIPTS:
            problems += self.check_script(SCRIPTS[path[5:]][0], given)
            reply = peer.account_reply(path[5:], dict(given)).encode()
        elif path == "/notices":
            if not re.fullmatch(r"requestSessionId=\d{13}", query):
                problems.append("the query is not requestSessionId and the time in milliseconds")
            reply = json.dumps([{"briefTitle": "Notice", "title": "A notice", "startTime": "2024-01-01", "tag": 1, "id": "5",
                                 "endTime": "2034-01-01", "content": "The test peer is up"}]).encode()
        else:
            status = 404
            problems.append("no such address")
        peer.log("http", problems, method=self.command, path=path, parameters=given, body=body, status=status)
        self.send_response(status)
        self.send_header("Content-Length", str(len(reply)))
        self.end_headers()
        if self.command != "HEAD":
            self.wfile.write(reply)

    def handle(self):
        with contextlib.suppress(ConnectionError):  # the client may close the connection at any time
            super().handle()

    do_HEAD = do_POST = do_GET

    def check_script(self, layout, given):
        """Returns the differences to the expected query."""
        names, expected = [name for name, _ in given], ["timestamp", *layout.split()]
        if "requestSessionId" in expected:  # these requests can have any order
            names, expected = sorted(names), sorted(expected)
        problems = [] if names == expected else [f"the fields are {' '.join(names)}, expected {' '.join(expected)}"]
        if not all(re.fullmatch(r"\d{10}", value) for name, value in given if name == "timestamp"):
            problems.append("timestamp is not a time in whole seconds")
        if dict(given).get("gameid", "77") != self.server.peer.service_values.get("gameID", "77"):
            problems.append("gameid is not the service list's gameID")
        return problems


class WebServer(ThreadingHTTPServer):
    request_queue_size = 64  # an update loads ten files in parallel


class GameServer(socketserver.ThreadingTCPServer):
    allow_reuse_address = daemon_threads = True


class Game(socketserver.StreamRequestHandler):
    """Handles a connection of the game protocol."""

    disable_nagle_algorithm = True

    def handle(self):
        self.peer, self.scenario, self.role = self.server.peer, self.server.peer.scenario, {}
        self.sending, self.hearing = threading.Lock(), threading.Lock()
        self.peer.connection = self
        self.peer.log("open", port=self.client_address[1])
        count, ended = 0, "by the peer"
        try:
            while not count or count != self.scenario["close_after"]:
                number, body, sequence = self.read_frame()
                # After closing a connection itself, the client continues the previous sequence until the handshake.
                expected = [following] if count else [0, self.peer.left_at]
                problems = [] if sequence in expected else [f"sequence number {sequence}, expected {expected}"]
                self.peer.left_at = following = (sequence + 1) % 65536 if count else 0
                count += 1
                name, request = self.decode(number, body, problems)
                if (name == "CG_HANDSHAKE2") != (count == 1) or (name in LOGINS) != (count == 2):
                    problems.append("a connection begins with the handshake and the login, each sent once")
                with self.hearing:
                    self.peer.log("frame", problems, id=number, name=name, sequence=sequence, fields=request, body=body.hex())
                    if request is not None:
                        self.answer(name, request)
            self.peer.left_at = 0
        except EOFError:
            ended = "by the client"
        except (ValueError, OSError) as error:
            ended = str(error)
        self.peer.log("close", port=self.client_address[1], frames=count, ended=ended)

    def read_bytes(self, size):
        data = self.rfile.read(size)
        if len(data) < size:
            raise EOFError
        return data

    def read_frame(self):
        """Reads the next request. Returns its id, body and sequence number."""
        head = self.read_bytes(4)
        if head == b"tgw_":  # sent by web builds for the gateway
            while not head.endswith(b"\r\n\r\n"):
                head += self.read_bytes(1)
            self.peer.log("gateway", line=head.decode())
            head = self.read_bytes(4)
        length, number = struct.unpack(">HH", head)
        if length < 6:
            self.peer.log("frame", [f"a frame of length {length}"], id=number)
            raise ValueError("a frame without a sequence number")
        data = self.read_bytes(length - 4)
        return number, data[:-2], struct.unpack(">H", data[-2:])[0]

    def decode(self, number, body, problems):
        """Returns the name and fields of a request, or None for an unknown message or an invalid body."""
        name, layout = BY_ID.get(number, (None, None))
        if name is None:
            return None, None
        try:
            request, end = read(layout, body)
        except (struct.error, ValueError) as error:
            problems.append(f"the body does not fit its layout: {error}")
            return name, None
        if end != len(body):
            problems.append(f"the body goes on for {len(body) - end} bytes after its last field")
        if not name.startswith("CG_"):
            problems.append("a message of the server")
        if name == "CG_PLAYER_LOGIN" and "useLoginV2" in {**self.peer.service_values, **self.scenario["app"]}:
            problems.append("the service list asks for CG_PLAYER_LOGIN_V2")
        for names, rule, test in RULES:
            try:
                kept = name not in names or test(request)
            except (ValueError, TypeError):  # not JSON, or not an object
                kept = False
            if not kept:
                problems.append(f"not kept: {rule}")
        return name, request

    def answer(self, name, request):
        names, own = self.choose(name, request)
        if name in self.scenario["silent"]:
            return
        if name in self.peer.answers:
            frames = self.peer.answers[name]
            frames = frames(request) if callable(frames) else frames
            self.peer.log("sent", names=[BY_ID[struct.unpack(">Hh", data[:4])[1]][0] for data in frames])
            return self.send(frames)
        names = self.scenario["answers"].get(name, names.split())
        frames = [self.scenario["bad_frame"]] if name == self.scenario["bad_frame_at"] else []
        held = messages(self.peer, self.role)
        for answer in names:
            layout = BY_NAME[answer][1]
            # Fields that also exist in the request are returned with the same value.
            echo = {field: request[field] for field, _ in fields(layout) if field in request and field != "extraInfo"}
            content = {**held.get(answer, {}), **echo, **own.get(answer, {}), **self.scenario["values"].get(answer, {})}
            frames.append(frame(answer, write(layout, content)))
        self.peer.log("sent", names=names)
        self.send(frames)

    def choose(self, name, request):
        """Returns the names of the replies to a request, and the fields that depend on the request."""
        roles = self.peer.roles
        if name in LOGINS:
            if self.peer.accounts.get(request["account"], request["password"]) != request["password"]:
                return "GC_LOGIN_FAILED", {}
            return "GC_LOGIN_SUCCESS " + ("GC_ROLE_LIST" if roles else "GC_INITROLE_TEMPLATE"), {}
        if name == "CG_LOGIN_GET_NAME":
            first = "刘备" if request["sex"] == 1 else "貂蝉"
            return ANSWERS[name], {"GC_LOGIN_GET_NAME": {"name": f"{first}{int(time.time() * 10) % 1000}"}}
        if name == "CG_CREATE_ROLE":
            if not request["name"] or request["name"] in [role["name"] for role in roles]:
                return "GC_CREATE_ROLE_RESULT", {"GC_CREATE_ROLE_RESULT": {"success": 0, "extraInfo": '{"nameError": true}'}}
            roles.append(new_role(len(roles) + 1, request["name"], request["countryid"]))
            return "GC_CREATE_ROLE_RESULT GC_ROLE_LIST", {}
        if name == "CG_CHAT_MSG":
            return ANSWERS[name], {"GC_CHAT_MSG": {"toRoleName": request["destRoleName"],
                                                   "toRoleUUID": request["destRoleUUID"]}}
        if name == "CG_ROLE_ENTER":
            chosen = [role for role in roles if role["roleUUID"] == request["roleUUID"]]
            if not chosen:
                return "GC_FAILED_MSG", {}
            self.role = chosen[0]
        return ANSWERS.get(name, ""), {}

    def send(self, frames, copies=None):
        time.sleep(self.scenario["delay"])
        frames = [data for data in frames for _ in range(copies or self.scenario["copies"])]
        if self.scenario["write"] == "joined":
            frames = [b"".join(frames)]
        with self.sending:
            for data in frames:
                if self.scenario["write"] != "bytes":
                    self.wfile.write(data)
                    continue
                for byte in data:
                    self.wfile.write(bytes([byte]))
                    time.sleep(0.0005)


def load_scenario(path):
    if not path:
        return make_scenario({})
    with open(path, encoding="utf-8") as file:
        return make_scenario(json.load(file))


def make_scenario(given):
    """Returns the default settings, changed by the given values. Unknown keys, messages, fields and scripts are
    errors."""
    scenario = {**SCENARIO, **given}
    names = [scenario["bad_frame_at"], *scenario["silent"], *scenario["values"], *scenario["answers"]]
    unknown = set(names + sum(scenario["answers"].values(), [])) - set(BY_NAME)
    unknown |= set(given) - set(SCENARIO) | set(scenario["replies"]) - set(SCRIPTS)
    unknown |= {scenario["write"]} - {"frames", "joined", "bytes"}
    if unknown:
        sys.exit(f"unknown in the scenario: {', '.join(sorted(unknown))}")
    for name, content in scenario["values"].items():
        write(BY_NAME[name][1], content)
    bad = scenario["bad_frame"]
    scenario["bad_frame"] = BAD_FRAMES[bad] if bad in BAD_FRAMES else bytes.fromhex(bad)
    return scenario


def main():
    parser = argparse.ArgumentParser(description=__doc__)
    parser.add_argument("--http", type=int, default=0, help="port of the web addresses (0: a free one)")
    parser.add_argument("--game", type=int, default=0, help="port of the game server (0: a free one)")
    parser.add_argument("--scenario", help="JSON file that changes answers or makes trouble")
    parser.add_argument("--log", default="peer.log", help="file that takes one JSON line per frame and request")
    parser.add_argument("--seconds", type=float, default=120, help="time after which the peer stops by itself")
    options = parser.parse_args()
    scenario = load_scenario(options.scenario)
    for number in signal.SIGTERM, signal.SIGINT:
        signal.signal(number, lambda *_: sys.exit(0))
    peer = Peer(scenario, open(options.log, "w", encoding="utf-8"))
    print(json.dumps(peer.listen(options.http, options.game)), flush=True)
    try:
        time.sleep(options.seconds)
    finally:
        peer.log("stop", total=peer.problems)


if __name__ == "__main__":
    main()
