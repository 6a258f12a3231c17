#!/bin/bash
# With no display, the game must say so in one line and fail, rather than run unseen.
said=$(env -u DISPLAY -u WAYLAND_DISPLAY -u SDL_VIDEODRIVER timeout 30 "$1" 2>&1)
status=$?
echo "$said"
[ $status -eq 1 ] && [ "$(wc -l <<<"$said")" -eq 1 ] && [[ $said == *"no display"* ]]
