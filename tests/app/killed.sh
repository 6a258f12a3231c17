#!/bin/bash
# Kills a process that is playing the campaign, again and again at random moments, always on the same saves. No level
# that was stored may be lost, and no save may be left unreadable. Usage: killed.sh PLAYTEST TIMES
set -euo pipefail
playtest=$1
work=$(mktemp -d)
trap 'rm -rf "$work"' EXIT

fail() {
    echo "kill $round: $1" >&2
    exit 1
}

stored=0
for round in $(seq "$2"); do
    : >"$work/out"
    "$playtest" campaign --home "$work/home" --seed "$round" >"$work/out" 2>"$work/log" &
    # Every other round is timed from a win, so that a slow machine too gets beyond the start-up.
    while ((round % 2)) && kill -0 $! 2>/dev/null && [ ! -s "$work/out" ]; do sleep 0.01; done
    sleep "$((RANDOM % 1000))e-3"
    kill -KILL $! 2>/dev/null || fail "the game ended by itself: $(cat "$work/log")"
    wait $! 2>/dev/null || true

    # A copy is examined, so that it is the game itself that recovers from a write cut short.
    [ -d "$work/home/data" ] || continue
    rm -rf "$work/copy"
    cp -r "$work/home/data" "$work/copy"
    for save in $(find "$work/copy" -name '*.sqlite'); do
        [ "$(sqlite3 "$save" 'PRAGMA integrity_check')" = ok ] || fail "${save##*/} is damaged"
    done
    [ -z "$(find "$work/copy" -name '*.damaged*')" ] || fail "a save was set aside: $(cat "$work/log")"

    announced=$(awk -v level="$stored" '$1 == "level" { level = $2 } END { print level }' "$work/out")
    [ ! -f "$work/copy/pellorpop.sqlite" ] || stored=$(sqlite3 "$work/copy/pellorpop.sqlite" 'SELECT count(*) FROM Level')
    [ "$stored" -ge "$announced" ] || fail "level $announced was stored, and only $stored are left"
done
echo "$2 kills, $stored levels stored, none lost"
