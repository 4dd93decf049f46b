#!/bin/sh
# precompile.sh HEADER OUTPUT COMPILER AND ITS OPTIONS: if nothing is different, OUTPUT stays, and with it all that was
# compiled. ccache goes by the .sum beside it, which is the same in all work trees.
set -e
header=$1 output=$2
shift 2
"$@" -fpch-instantiate-templates -Xclang -fno-pch-timestamp "$header" -o "$output.new"
(echo "$*" && "$@" -E -P "$header") | sha256sum > "$output.sum"
if cmp -s "$output.new" "$output"; then rm "$output.new"; else mv "$output.new" "$output"; fi
