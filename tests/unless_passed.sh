#!/bin/sh
# unless_passed.sh PASSED PROGRAM [OTHERS THAT IT STARTS]: runs a test program from the project's folder, unless it has passed
# before, when the file PASSED was made, and nothing that it uses has changed since.
passed=$1
shift
files="assets server build/content/packs build/content/resources.zip build/content/server tests/fuzz/corpus tests/profile/nrbf.py"
if [ -f "$passed" ] && [ -z "$(find "$@" $files -newer "$passed" -print -quit)" ]; then
    echo "It has passed before, and nothing has changed since."
    exit
fi
rm -f "$passed"
touch "$passed.begun"  # what changes while it runs may have come too late for it
"$1" --gtest_brief=1 && mv "$passed.begun" "$passed"
