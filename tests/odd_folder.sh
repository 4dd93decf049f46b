#!/usr/bin/env bash
# The project builds in a folder with an odd name, and again after a power cut that left files empty or a clock that was ahead.
set -euo pipefail
project=$PWD
place=$(mktemp -d)
trap 'rm -rf "$place"' EXIT
mkdir "$place/My [Games] & Bob's"
cd "$place/My [Games] & Bob's"
ln -s "$project"/{CMakeLists.txt,cmake,src,tools,tests,bench} .
. tools/prepare.sh

build build engine_core
for made in build/Common.pch build/src/engine/core/libengine_core.a build/build.ninja; do : >"$made"; done
build build engine_core
for made in build/Common.pch build/src/engine/core/libengine_core.a; do [ -s "$made" ] || { echo "$made stays empty"; exit 1; }; done

touch -d tomorrow build/build.ninja build/Common.pch
build build engine_core
[ -z "$(find build -newermt 'now + 1 hour')" ] || { echo "what was built tomorrow stays"; exit 1; }

/usr/bin/python3 - <<'PYTHON'
import pathlib, sys
sys.path.append("tools")
from making import read_record, write_record
record = pathlib.Path("made.json")
for damage in (b"", b"\0" * 9, b'{"a": 1', b"\xff"):
    record.write_bytes(damage)
    assert read_record(record) == {}, damage
    write_record(record, {"a": 1})
    assert read_record(record) == {"a": 1}, damage
PYTHON
