"""Takes screenshots of windows with the data of another server: look.py CLASS FOLDER [long], in the root of a checkout.
Without FOLDER, it lists the buttons that are enabled only in some states.

CLASS is a regular expression for the classes of the views. The reply to each request is chosen by its name and filled
with generated names, small numbers and lists of three elements. These differ from the practice realm's data, so the
screenshots show what stays empty, overlaps, or relies on the realm's numbers. With "long", texts and numbers have their
maximum length, which shows what does not fit.
"""

import pathlib
import re
import sys

from bench import Game, Stuck
from layouts import BY_ID, BY_NAME, fields, write
from peer import LOGINS, frame
from world import ANSWERS

VIEW = re.compile(r'ViewClass<(\w+)>\s+\w+\{\s*(?:"(\w+)",\s*)?(?:\w+::)?(\w+)')
NAMES = ["Anna", "Boris", "Clara", "Dora"]
HOUR, SILVER = 3600, 3
STATES = re.compile("(stat|state|status|stage|step|phase|type|kind|mode)$")
state = None  # used for all states
LONG_NAMES = ["Silver-inlaid Saddle (rare)", "Commandant of the Western Gate", "Cavalry Training Manual, vol. 3"]
LONG_TEXT = "During the event every lord who recharges at least 60 gold receives one hammer of the masters a day."
SMALL = re.compile("id$|index|type|stat|rank|level|lv|grade|country|pos|icon|flag|stage|star|quality|color|kind|times|day"
                   "|percent|rate|free|left|vip")
COUNTS = re.compile("count|num|limit|max|total|target|goal|need")


def answer_to(request):
    """Returns the reply to a request: the message with the same name, or else the next one by id. Returns None when
    there is none."""
    name = request[3:]
    plain = re.sub(r"^(REQUEST|REQ|OPEN|ENTER|GET|SHOW)_", "", name)
    number = BY_NAME[request][0]
    followers = [BY_ID[next_][0] for next_ in range(number + 1, number + 4) if next_ in BY_ID]
    for found in f"GC_{name}", f"GC_{plain}", f"GC_{name}_INFO", f"GC_{name}_PANEL", *followers:
        if found.startswith("GC_") and found in BY_NAME:
            return found
    return None


def made_up(kind, name="", row=1, depth=0):
    """Returns a value of the given type. The rows of a list differ."""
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
    """Returns the longest possible value of the given type."""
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
    """Opens all windows whose class matches, and calls look for each."""
    sources = "".join(path.read_text(encoding="utf-8") for path in pathlib.Path("game/module").rglob("*.cpp"))
    constants = "".join(path.read_text(encoding="utf-8") for path in pathlib.Path("game/constant").glob("*_type.h"))
    numbers = {name: int(number) for name, number in re.findall(r"([A-Z]\w*) = (\d+)", constants)}
    game = None
    views = {name or type_: numbers[constant] for type_, name, constant in VIEW.findall(sources) if constant in numbers}
    for name, number in sorted(views.items(), key=lambda view: view[1]):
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
    buttons = {}  # view -> button text -> states in which the button is enabled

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
