#!/bin/sh
# with_keyring.sh PROGRAM [ARGS]: runs it on a private D-Bus session with an empty, unlocked credential storage.
# Exit code 77 means that this machine has no such service.
command -v dbus-run-session >/dev/null && command -v gnome-keyring-daemon >/dev/null || exit 77
HOME=$(mktemp -d) && export HOME
trap 'rm -rf "$HOME"' EXIT
unset XDG_DATA_HOME XDG_CONFIG_HOME XDG_CACHE_HOME
XDG_RUNTIME_DIR=$HOME WITH_KEYRING=1 dbus-run-session -- sh -c '
  printf secret | gnome-keyring-daemon --unlock --components=secrets >/dev/null || exit 77
  "$@"' sh "$@"
