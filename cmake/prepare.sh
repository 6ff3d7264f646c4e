# What ./check and ./play have in common: they install what is missing and build.
set -e

packages='g++ cmake ninja-build ccache mold pkgconf qt6-base-dev qt6-qpa-plugins qt6-httpserver-dev qt6-websockets-dev qtkeychain-qt6-dev
  libgl-dev libsodium-dev libsdl2-mixer-dev libmp3lame-dev libgtest-dev libgmock-dev libbenchmark-dev fonts-noto-core fonts-noto-cjk
  dbus gnome-keyring xdg-utils'

install_missing() {
  command -v dpkg-query >/dev/null || return 0  # another system: cmake tells what it misses
  missing=$(for package in $packages; do
    dpkg-query -W -f '${db:Status-Status}' "$package" 2>/dev/null | grep -qx installed || echo "$package"
  done)
  [ -n "$missing" ] || return 0
  echo "Installing" $missing
  as_root=
  [ "$(id -u)" = 0 ] || as_root=sudo
  apt_get="$as_root env DEBIAN_FRONTEND=noninteractive apt-get -qq -o DPkg::Lock::Timeout=300"
  $apt_get update
  $apt_get install -y --no-install-recommends $missing >/dev/null
}

# build FOLDER "CMAKE OPTIONS" TARGETS...
build() {
  folder=$1 options=$2
  shift 2
  # One compiler cache serves all folders and all checkouts.
  export CCACHE_BASEDIR="$PWD" CCACHE_NOHASHDIR=1 CCACHE_SLOPPINESS=pch_defines,time_macros
  export CCACHE_INODECACHE=1  # or it reads the large precompiled headers anew for each file
  mkdir -p "$folder"
  [ -f "$folder/build.ninja" ] || cmake -S . -B "$folder" -G Ninja $options >"$folder/cmake.log" || {
    cat "$folder/cmake.log"
    exit 1
  }
  ninja -C "$folder" "$@"
}
