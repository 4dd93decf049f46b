#!/usr/bin/python3
"""Finds requests and pushed events of src/net/wire that docs/wire.md leaves out or tells otherwise."""
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parent.parent


def declared():
    """The names in the body of each request and whether it happens once, by its path; and the events."""
    requests, events = {}, set()
    for header in (ROOT / "src/net/wire").glob("*.h"):
        text = header.read_text()
        events.update(re.findall(r'\bES_\w+\s+=\s+"([^"]+)"', text))
        for body in re.findall(r"^struct \w+ \{(.*?)^\};", text, re.M | re.S):
            if request := re.search(r'kRequest\{[^"}]*"(/[^"]+)"([^}]*)', body):
                fields = re.findall(r"WIRE_FIELDS\(([^)]*)\)", body)[-1]
                requests[request[1]] = re.findall(r"\w+", fields), "true" in request[2].replace(".asks = true", "")
    return requests, events


def catalogued(text):
    requests = {}
    for path, row in re.findall(r"^\| \d+ \| (?:GET )?`(/[^`]+)`([^|]*)", text, re.M):
        body = re.sub(r"\(.*?\)|\{.*?\}|—[^¤]*|\*\*", "", row)
        names = re.findall(r"(?:^|,|\+)\s*(\w+)", body)
        requests[path] = [name for name in names if name != "S"], "¤" in row
    return requests


def main():
    text = (ROOT / "docs/wire.md").read_text()
    (requests, events), rows = declared(), catalogued(text)
    faults = [f"{name}: not in docs/wire.md" for name in [*requests, *events] if not re.search(f"`{name}\\b", text)]
    faults += [f"{path}: only in docs/wire.md" for path in rows if path not in requests]
    faults += [f"{path}: {requests[path]}, in docs/wire.md {row}" for path, row in rows.items()
               if path in requests and requests[path] != row]
    print("\n".join(faults) or f"{len(requests)} requests and {len(events)} events are as docs/wire.md tells them")
    return bool(faults)


if __name__ == "__main__":
    sys.exit(main())
