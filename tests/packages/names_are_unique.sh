#!/bin/sh
# names_are_unique.sh LIBRARIES...: fails when two of them define the same function or variable. Inline ones may lie in
# many, but what one library defines as its own is defined nowhere else.
twice=$(for library; do nm -D --defined-only "$library" | awk '$3 ~ /^_Z/ {print $3, $2}' | sort -u; done |
  awk '{count[$1]++} $2 ~ /[TDBR]/ {own[$1] = 1} END {for (name in own) if (count[name] > 1) print name}' | sort)
[ -z "$twice" ] && exit
echo "Two packages, or a package and the shared code, define these. Put the package's own into a namespace:"
echo "$twice" | c++filt
exit 1
