"""Reads record streams by the published description of the format (MS-NRBF), apart from the game's own reader.

    nrbf.py FILE ...

writes two files beside each: FILE.json, the root object, and FILE.rewritten, the same objects in other permitted ways,
with members reversed, objects inside objects, lists with spare room and runs of nulls.
"""
import json
import struct
import sys

FORMATS = {1: "?", 2: "B", 6: "d", 7: "h", 8: "i", 9: "q", 10: "b", 11: "f", 12: "q", 13: "Q", 14: "H", 15: "I", 16: "Q"}


class Instance:
    def __init__(self, identifier, cls, members):
        self.id, self.cls, self.members = identifier, cls, members


class Array:
    def __init__(self, identifier, kind, items):
        self.id, self.kind, self.items = identifier, kind, items


class Reference:
    def __init__(self, identifier):
        self.id = identifier


class Primitive:
    def __init__(self, kind, value):
        self.kind, self.value = kind, value


class Text:
    def __init__(self, identifier, value):
        self.id, self.value = identifier, value


class Nulls:
    def __init__(self, count):
        self.count = count


class Reader:
    def __init__(self, data):
        self.data, self.at, self.objects, self.classes = data, 0, {}, {}
        assert self.byte() == 0, "no header"
        self.root, _, major, minor = self.unpack("iiii")
        assert (major, minor) == (1, 0)
        while True:
            kind = self.byte()
            if kind == 11:
                break
            self.record(kind)
        assert self.at == len(data), "bytes after the end"

    def unpack(self, form):
        values = struct.unpack_from("<" + form, self.data, self.at)
        self.at += struct.calcsize("<" + form)
        return values

    def byte(self):
        return self.unpack("B")[0]

    def int(self):
        return self.unpack("i")[0]

    def text(self):
        length = shift = 0
        while True:
            part = self.byte()
            length |= (part & 127) << shift
            shift += 7
            if part < 128:
                break
        self.at += length
        return self.data[self.at - length:self.at].decode()

    def type_details(self, kind):
        if kind in (0, 7):
            return kind, self.byte()
        if kind == 3:
            return kind, self.text()
        if kind == 4:
            return kind, self.text(), self.int()
        return (kind,)

    def value(self, kind):
        if kind[0] == 0:
            return Primitive(kind[1], self.unpack(FORMATS[kind[1]])[0])
        return self.record(self.byte())

    def keep(self, thing):
        assert thing.id not in self.objects, "two objects with one id"
        self.objects[thing.id] = thing
        return thing

    def instance(self, identifier, cls):
        thing = self.keep(Instance(identifier, cls, {}))
        for name, kind in cls["members"]:
            thing.members[name] = self.value(kind)
        return thing

    def record(self, kind):
        if kind == 12:
            self.library = (self.int(), self.text())
            return self.record(self.byte())
        if kind == 1:
            identifier = self.int()
            return self.instance(identifier, self.classes[self.int()])
        if kind in (4, 5):
            identifier, name, count = self.int(), self.text(), self.int()
            names = [self.text() for _ in range(count)]
            kinds = [self.byte() for _ in range(count)]
            members = list(zip(names, [self.type_details(k) for k in kinds]))
            if kind == 5:
                assert self.int() == self.library[0]
            cls = self.classes[identifier] = {"name": name, "members": members, "system": kind == 4}
            return self.instance(identifier, cls)
        if kind == 6:
            return self.keep(Text(self.int(), self.text()))
        if kind == 8:
            kind = self.byte()
            return Primitive(kind, self.unpack(FORMATS[kind])[0])
        if kind == 9:
            return Reference(self.int())
        if kind == 10:
            return None
        if kind == 13:
            return Nulls(self.byte())
        if kind == 14:
            return Nulls(self.int())
        identifier = self.int()
        if kind == 7:
            assert (self.byte(), self.int()) == (0, 1)
            length = self.int()
            element = self.type_details(self.byte())
        else:
            length = self.int()
            element = {15: lambda: (0, self.byte()), 16: lambda: (2,), 17: lambda: (1,)}[kind]()
        array = self.keep(Array(identifier, element, []))
        while len(array.items) < length:
            item = self.value(element)
            array.items += [None] * item.count if isinstance(item, Nulls) else [item]
        return array

    def resolve(self, value):
        return self.objects[value.id] if isinstance(value, Reference) else value

    def plain(self, value):
        value = self.resolve(value)
        if isinstance(value, (Primitive, Text)):
            return value.value
        if isinstance(value, Array):
            return [self.plain(item) for item in value.items]
        if value is None:
            return None
        members = {name: self.plain(member) for name, member in value.members.items()}
        name = value.cls["name"].split("[")[0]
        if name.endswith("List`1"):
            return members["_items"][:members["_size"]]
        if name.endswith("Dictionary`2"):
            return [[pair["key"], pair["value"]] for pair in members["KeyValuePairs"]]
        if list(members) == ["value__"]:
            return members["value__"]
        return {"": name, **members} if not value.cls["system"] else members


class Rewriter:
    def __init__(self, reader):
        self.reader, self.out, self.classes, self.done, self.later = reader, bytearray(), {}, set(), []
        self.pack("Biiii", 0, reader.root, -1, 1, 0)
        self.later.append(reader.objects[reader.root])
        self.pack("Bi", 12, reader.library[0])
        self.text(reader.library[1])
        while self.later:
            thing = self.later.pop()
            if thing.id not in self.done:
                self.object(thing)
        self.pack("B", 11)

    def pack(self, form, *values):
        self.out += struct.pack("<" + form, *values)

    def text(self, value):
        value = value.encode()
        length = len(value)
        while length > 127:
            self.pack("B", length & 127 | 128)
            length >>= 7
        self.pack("B", length)
        self.out += value

    def type_details(self, kind):
        if kind[0] in (0, 7):
            self.pack("B", kind[1])
        if kind[0] in (3, 4):
            self.text(kind[1])
        if kind[0] == 4:
            self.pack("i", kind[2])

    def value(self, value, kind):
        value = self.reader.resolve(value)
        if value is None:
            self.pack("B", 10)
        elif isinstance(value, Primitive):
            if kind[0] != 0:
                self.pack("BB", 8, value.kind)
            self.pack(FORMATS[value.kind], value.value)
        elif value.id in self.done or isinstance(value, Array):  # arrays never stand inside objects
            self.pack("Bi", 9, value.id)
            self.later.append(value)
        else:
            self.object(value)

    def object(self, thing):
        self.done.add(thing.id)
        if isinstance(thing, Text):
            self.pack("Bi", 6, thing.id)
            self.text(thing.value)
        elif isinstance(thing, Array):
            self.array(thing)
        else:
            members = thing.cls["members"][::-1]
            if id(thing.cls) in self.classes:
                self.pack("Bii", 1, thing.id, self.classes[id(thing.cls)])
            else:
                self.classes[id(thing.cls)] = thing.id
                self.pack("Bi", 4 if thing.cls["system"] else 5, thing.id)
                self.text(thing.cls["name"])
                self.pack("i", len(members))
                for name, _ in members:
                    self.text(name)
                for _, kind in members:
                    self.pack("B", kind[0])
                for _, kind in members:
                    self.type_details(kind)
                if not thing.cls["system"]:
                    self.pack("i", self.reader.library[0])
            for name, kind in members:
                self.value(thing.members[name], kind)

    def array(self, array):
        if array.kind[0] == 0:
            self.pack("BiiB", 15, array.id, len(array.items), array.kind[1])
        elif array.kind[0] == 1:
            spare = 3
            self.pack("Bii", 17, array.id, len(array.items) + spare)
        else:
            self.pack("BiBiiB", 7, array.id, 0, 1, len(array.items), array.kind[0])
            self.type_details(array.kind)
        for item in array.items:
            self.value(item, array.kind)
        if array.kind[0] == 1:
            self.pack("BB", 13, spare)


for path in sys.argv[1:]:
    with open(path, "rb") as file:
        reader = Reader(file.read())
    with open(path + ".json", "w") as file:
        json.dump(reader.plain(Reference(reader.root)), file)
    with open(path + ".rewritten", "wb") as file:
        file.write(Rewriter(reader).out)
