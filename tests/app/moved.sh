#!/bin/bash
# The project must build in folders with usual names, and go on once its own was renamed. To be quick, this makes only
# the databases and one object: the shell reads the other commands, but does not run them.
set -euo pipefail
cd "$(dirname "$0")/../.."
work=$(mktemp -d)
trap 'rm -rf "$work"' EXIT
# Few players have it, and it would hide a fault in the lists of headers.
export CCACHE_DISABLE=1

try_build() {
    cd "$1"
    scripts/configure play
    ninja -C build-play -t commands | sh -n
    local some=(databases CMakeFiles/platform.dir/src/platform/utf8.cpp.o)
    ninja -C build-play "${some[@]}"
    [[ $(ninja -C build-play "${some[@]}") == *"no work to do"* ]]
}

mkdir "$work/Mitzlings (copy)"
cp -r CMake* cmake scripts "$work/Mitzlings (copy)"
ln -s "$PWD"/{assets,src,tools} "$work/Mitzlings (copy)"
try_build "$work/Mitzlings (copy)"
mv "$work/Mitzlings (copy)" "$work/Jo's [games] & more"
try_build "$work/Jo's [games] & more"
