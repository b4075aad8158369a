"""Makes pictures of windows as a stranger's server fills them: look.py CLASS FOLDER [long], in the root of a checkout.
Without a FOLDER, it tells which buttons hang on the number of a state, for whoever wants to know what a server must say.

CLASS is a pattern for the classes of the views. Each request is answered by the message that seems to belong to it,
full of names, small numbers and lists of three, which the practice realm would never say: whoever looks at the pictures
sees at a glance what stays empty, covers something else or relies on numbers of our own. With "long", names, sentences
and numbers are as long as they ever get: then he sees what leaves its place.
"""

import pathlib
import re
import sys

from bench import Game, Stuck
from layouts import BY_ID, BY_NAME, fields, write
from peer import LOGINS, frame
from world import ANSWERS

VIEW = re.compile(r'ViewClass<\w+>\s+\w+\{\s*"(\w+)", *(\d+)')
NAMES = ["Anna", "Boris", "Clara", "Dora"]
HOUR, SILVER = 3600, 3
STATES = re.compile("(stat|state|status|stage|step|phase|type|kind|mode)$")
state = None  # the number of all of them
LONG_NAMES = ["Silver-inlaid Saddle (rare)", "Commandant of the Western Gate", "Cavalry Training Manual, vol. 3"]
LONG_TEXT = "During the event every lord who recharges at least 60 gold receives one hammer of the masters a day."
SMALL = re.compile("id$|index|type|stat|rank|level|lv|grade|country|pos|icon|flag|stage|star|quality|color|kind|times|day"
                   "|percent|rate|free|left|vip")
COUNTS = re.compile("count|num|limit|max|total|target|goal|need")


def answer_to(request):
    """The message that has the request's name, or else the next one behind it; None when it seems to have none."""
    name = request[3:]
    plain = re.sub(r"^(REQUEST|REQ|OPEN|ENTER|GET|SHOW)_", "", name)
    number = BY_NAME[request][0]
    followers = [BY_ID[next_][0] for next_ in range(number + 1, number + 4) if next_ in BY_ID]
    for found in f"GC_{name}", f"GC_{plain}", f"GC_{name}_INFO", f"GC_{name}_PANEL", *followers:
        if found.startswith("GC_") and found in BY_NAME:
            return found
    return None


def made_up(kind, name="", row=1, depth=0):
    """A value of a layout's kind; rows of a list differ."""
    name = name.lower()
    if kind.startswith("["):
        return [made_up(kind[1:-1], name, number, depth + 1) for number in range(1, 4 if depth < 2 else 2)]
    if kind == "str":
        words = NAMES[row % 4] if "name" in name else f"{300 + row}" if "icon" in name else f"{name} {row}"
        return "" if name == "extrainfo" else words
    if state is not None and kind in ("i8", "i16", "i32") and STATES.search(name) and name != "bonustype":
        return state
    if kind == "i8":
        return 1
    if kind in ("i16", "i32", "long", "float"):
        is_time = re.search("time(?!s)|countdown", name)
        return HOUR + row if is_time else 100 if "max" in name else SILVER if name == "bonustype" else 10 + row
    return {field: made_up(inner, field, row, depth) for field, inner in fields(kind)}


def made_long(kind, name="", row=1, depth=0):
    """The same, as long as it gets."""
    plain = name.lower()
    if kind.startswith("["):
        return [made_long(kind[1:-1], name, number, depth + 1) for number in range(1, 4 if depth < 2 else 2)]
    if kind == "str" and plain != "extrainfo" and "icon" not in plain:
        if re.search("name|title|label", plain):
            is_lord = re.search("player|role|lord|king|leader|member|user", plain)
            return f"s128.{NAMES[row % 4]}Ironfist" if is_lord else LONG_NAMES[row % 3]
        return LONG_TEXT
    if kind in ("i32", "long") and "time" not in plain and not SMALL.search(plain):
        return 1234 + row if COUNTS.search(plain) else 123456788 + row
    if kind in ("str", "i8", "i16", "i32", "long", "float"):
        return made_up(kind, name, row, depth)
    return {field: made_long(inner, field, row, depth) for field, inner in fields(kind)}


def stranger(make):
    game = Game({"values": {"GC_OPEN_FUNC_LIST": {"ids": list(range(1, 900))}}})
    known = {*ANSWERS, *LOGINS, "CG_HANDSHAKE2"}
    for request in BY_NAME:
        answer = answer_to(request) if request.startswith("CG_") and request not in known else None
        if answer:
            game.answer(request, frame(answer, write(BY_NAME[answer][1], make(BY_NAME[answer][1]))))
    return game.enter()


def visit(pattern, look, make=made_up):
    """Opens the windows whose class fits, and hands each of them over."""
    sources = "".join(path.read_text(encoding="utf-8") for path in pathlib.Path("game/module").rglob("*.cpp"))
    game = None
    for name, number in sorted(VIEW.findall(sources), key=lambda view: int(view[1])):
        if not re.search(pattern, name):
            continue
        game = game or stranger(make)
        try:
            game.do(f"open window {number}\nclock 700\nclock 700")
            look(game, name, number)
            if game.do("show windows").strip():
                game.do("close\nclock 300")
        except Stuck as stuck:
            print(f"{name}: {stuck}")
            game.kill()
            game = None
    if game:
        game.kill()


def compare_states(pattern):
    global state
    buttons = {}  # of a view: what each says, and the states in which it can be tapped

    def note(game, name, _):
        for line in game.do("show buttons").splitlines():
            says = re.sub(r"\d+", "#", line.split(maxsplit=2)[2])
            buttons.setdefault(name, {}).setdefault(says, set()).add(state)
    numbers = range(5)
    for state in numbers:
        visit(pattern, note)
    for name, found in buttons.items():
        for says, states in found.items():
            if len(states) < len(numbers):
                print(f"{name}: {says}: only in {', '.join(map(str, sorted(states)))}")


def main(pattern, folder=None, length=""):
    if not folder:
        return compare_states(pattern)
    folder = pathlib.Path(folder).resolve()
    folder.mkdir(parents=True, exist_ok=True)
    visit(pattern, lambda game, name, number: game.do(f"shot {folder / f'{number}.{name}.png'}"),
          made_long if length == "long" else made_up)


if __name__ == "__main__":
    main(*sys.argv[1:])
