#!/usr/bin/env python3
"""requests.py FOLDER: one example of each request that the server knows, as fuzz_server takes them."""
import json
import pathlib
import re
import sys

folder = pathlib.Path(sys.argv[1])
folder.mkdir(parents=True, exist_ok=True)
wire = pathlib.Path(__file__).parents[2] / "src/net/wire"


def example(kind):
    if kind in ("int", "float", "double"):
        return 1
    if kind == "bool":
        return True
    if "vector<std::string>" in kind:
        return ["$K"]
    return [] if "vector" in kind else "$K"


# Ids that lead further, by the name of their field.
KNOWN = {"battle_id": "$F", "player_id": "$P", "raid_boss_id": "RaidBossErasaurus", "currency": "permits",
         "mode_id": "easy", "world_id": "1", "type": "ATTACK", "move_id": "AttackStruggle", "battle_type": "PvP"}
EVENTS = {"Arena": "arena-0", "RaidBoss": "raid-0", "ZoraSale": "sale-0", "MovingKibbos": "roaming-0", "Battle": "arena-0"}

count = 0
for header in sorted(wire.glob("*.h")):
    for name, body in re.findall(r"struct (\w+) \{(.*?)\n\};", header.read_text(), re.S):
        path = re.search(r'kRequest\{[^"]*"/([^"]+)"', body)
        if not path:
            continue
        fields = {"session_id": "$S"}
        for kind, members in re.findall(r"^    ((?:std::|int|bool|float|double|Wire)[\w:<>]*) ([^();]+);", body, re.M):
            for member in members.split(","):
                field = member.split("=")[0].strip()
                fields[field] = EVENTS.get(header.stem) if field == "event_id" else KNOWN.get(field, example(kind))
        (folder / name).write_text("\x02" + path[1] + "\n" + json.dumps(fields))
        count += 1
(folder / "datagram").write_bytes(b"\x01$B" + bytes(8))
(folder / "raw").write_bytes(b"\x00POST /session/heal HTTP/1.1\r\nHost: a\r\nX-QXCLIENT: a\r\nContent-Length: 2\r\n\r\n{}")
print(count, "requests")
