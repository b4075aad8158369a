"""The layouts of the game protocol's messages and the code that writes and reads them.

messages.txt holds a message a line: its id, its name and its fields in wire order, each as name:kind. records.txt holds
the records that they are made of. The kinds (every number is big-endian):

    i8 i16 i32 float   signed integers and the single-precision number
    long               64-bit id, unsigned, high half first
    str                unsigned 16-bit byte count, then UTF-8
    [kind]             i16 count, then the elements
    a record           its name, its fields one after another

~ before a name: the layout is a guess that no server has confirmed, so deviations from it are not faults.
"""

import pathlib
import struct

HERE = pathlib.Path(__file__).parent


def table(name):
    return (HERE / name).read_text(encoding="utf-8").splitlines()


RECORDS = dict(line.split(" ", 1) for line in table("records.txt"))
MESSAGES = [(int(number), name.lstrip("~"), layout)
            for number, name, layout in ((line + " ").split(" ", 2) for line in table("messages.txt"))]

BY_ID = {number: (name, layout.strip()) for number, name, layout in MESSAGES}
BY_NAME = {name: (number, layout.strip()) for number, name, layout in MESSAGES}

NUMBERS = {"i8": ">b", "i16": ">h", "i32": ">i", "float": ">f", "long": ">Q"}


def fields(kind):
    """Returns the names and types of the fields of a record, which is given by its name or its layout."""
    return [field.split(":") for field in RECORDS.get(kind, kind).split()]


def write(kind, value=None):
    """Returns the bytes of a value. Omitted fields are 0 or empty."""
    if kind in NUMBERS:
        return struct.pack(NUMBERS[kind], value or 0)
    if kind == "str":
        text = value if isinstance(value, bytes) else (value or "").encode()
        return struct.pack(">H", len(text)) + text
    if kind.startswith("["):
        items = value or []
        return struct.pack(">h", len(items)) + b"".join(write(kind[1:-1], item) for item in items)
    value = dict(value or {})
    data = b"".join(write(inner, value.pop(name, None)) for name, inner in fields(kind))
    if value:
        raise ValueError(f"no such fields: {', '.join(value)}")
    return data


def read(kind, data, at=0):
    """Returns the value at a position of the data, and the position behind it."""
    if kind in NUMBERS:
        return struct.unpack_from(NUMBERS[kind], data, at)[0], at + struct.calcsize(NUMBERS[kind])
    if kind == "str":
        end = at + 2 + struct.unpack_from(">H", data, at)[0]
        if end > len(data):
            raise ValueError(f"a text runs {end - len(data)} bytes past the end")
        return data[at + 2:end].decode(), end
    if kind.startswith("["):
        count, at = read("i16", data, at)
        items = []
        for _ in range(count):  # a negative count means an empty list
            item, at = read(kind[1:-1], data, at)
            items.append(item)
        return items, at
    record = {}
    for name, inner in fields(kind):
        record[name], at = read(inner, data, at)
    return record, at
