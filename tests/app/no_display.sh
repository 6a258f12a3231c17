#!/bin/bash
# With no display, the game must say so in one line and fail, rather than run unseen.
home=$(mktemp -d)
trap 'rm -rf "$home"' EXIT
said=$(timeout 30 env -i HOME="$home" "$1" 2>&1)
status=$?
echo "$said"
[ $status -eq 1 ] && [ "$(wc -l <<<"$said")" -eq 1 ] && [[ $said == *"no display"* ]]
