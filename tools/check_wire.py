#!/usr/bin/python3
"""Checks that docs/wire.md tells of every request and every pushed event that src/net/wire declares."""

import re
import sys
from pathlib import Path

PROJECT = Path(__file__).resolve().parent.parent
DECLARED = re.compile(r'kRequest\{\s*(?:\.path = )?"([^"]+)"|\bES_\w+ = "([^"]+)"')


def main():
    catalogue = (PROJECT / "docs/wire.md").read_text(encoding="utf-8")
    told = set(re.findall(r"`(?:GET )?([^`\s]+)", catalogue))
    declared = {path or event: header.name for header in sorted((PROJECT / "src/net/wire").glob("*.h"))
                for path, event in DECLARED.findall(header.read_text(encoding="utf-8"))}
    missing = [f"{header}: docs/wire.md doesn't tell of {name}" for name, header in declared.items() if name not in told]
    print(*missing, f"{len(declared)} requests and events on the wire, {len(missing)} faults", sep="\n")
    return bool(missing)


if __name__ == "__main__":
    sys.exit(main())
