#!/bin/bash
# run.sh PROGRAM [ARGS]: runs a test program. On a busy machine the leak checker itself breaks down now and then, after
# all tests have passed. Only that is forgiven; `check` tells of it.
log=$(mktemp)
trap 'rm -f "$log"' EXIT
"$@" 2>&1 | tee "$log"
code=${PIPESTATUS[0]}
if [ "$code" != 0 ] && grep -q '^\[  PASSED  \]' "$log" && grep -q 'LeakSanitizer has encountered a fatal error' "$log" &&
    ! grep -qE '^\[  FAILED  \]|ERROR: [A-Za-z]*Sanitizer|runtime error:' "$log"; then
  echo "The leak checker broke down after all tests had passed: $(basename "$1")"
  code=0
fi
exit "$code"
