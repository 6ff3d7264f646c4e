#!/bin/sh
# names_are_unique.sh LIBRARIES...: fails when two of them define the same function or variable.
twice=$(for library; do nm -D --defined-only "$library"; done | awk '$2 ~ /[TDBR]/ && $3 ~ /^_Z/ {print $3}' | sort | uniq -d)
[ -z "$twice" ] && exit
echo "Two packages, or a package and the shared code, define these. Put the package's own into a namespace:"
echo "$twice" | c++filt
exit 1
