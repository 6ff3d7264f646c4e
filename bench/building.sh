#!/bin/bash
# Measures a clean build without compiler cache, and how many files a comment in Sprite.h compiles again. Arguments go to
# cmake: bench/building.sh -DSANITIZE=ON, which is what ./check builds. On a busy machine only user + sys tell something.
set -e
cd "$(dirname "$0")/.."
folder=$(mktemp -d)
trap 'rm -r "$folder"' EXIT
cmake -S . -B "$folder" -G Ninja "$@" >/dev/null
time CCACHE_DISABLE=1 ninja -C "$folder" --quiet
ninja -C "$folder" -t deps |
  awk '/^[^ ].*:/ {files++} /platform\/view\/Sprite\.h$/ {again++} END {print again " of " files " files include Sprite.h."}'
