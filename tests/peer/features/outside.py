"""Tests unexpected data from other players and servers. The client must continue and must not use much memory."""

import base64
import json
import pathlib

from bench import AGAIN, HOME, Stuck, case
from peer import message

INPUTS = pathlib.Path(__file__).resolve().parents[2] / "fuzz/inputs"
MOST_MEMORY = 1000  # MB


def inputs(*decoders):
    return [path.read_bytes() for decoder in decoders for path in sorted((INPUTS / decoder).iterdir())]


@case("hostile notices, lines and pictures end nothing and take little memory")
def harmless(game):
    game.kill()
    notice = {"briefTitle": "Notice \uffff", **{f"key {number}": number for number in range(100_000)}}
    game.peer.files["/notices"] = json.dumps([notice]).encode()
    game.start().do(AGAIN + HOME)
    game.push(*(message("GC_CHAT_MSG", content=text, fromRoleName=text[:60], fromRoleUUID=7, scope=scope)
                for text in inputs("text") for scope in (1, 4)))
    game.do('tap 290,680\nclock 1000\ntap 52,25')
    game.shows("good morning everybody \ufffd")
    for picture in inputs("gif", "png", "jpeg", "pix"):
        game.push(message("GC_LOCAL_STRVERIFY", url=base64.b64encode(picture), time=60))
    game.do('wait text "1:00"\nclock 1000')
    status = pathlib.Path(f"/proc/{game.client.pid}/status").read_text(encoding="utf-8")
    memory = int(status.split("VmHWM:")[1].split()[0]) // 1024
    if memory > MOST_MEMORY:
        raise Stuck(f"the client took {memory} MB")
