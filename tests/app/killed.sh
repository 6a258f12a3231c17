#!/bin/bash
# Kills the game, first right after a purchase, then again and again at random moments of one campaign. Nothing that
# was stored may be lost, and no save may be left unreadable. Usage: killed.sh PLAYTEST TIMES
set -euo pipefail
playtest=$1
times=$2
# Seconds. Only a game that hangs takes this long, however busy the machine is.
patience=${PATIENCE:-300}
work=$(mktemp -d)
game=
trap '[ -z "$game" ] || kill -KILL "$game" 2>/dev/null; rm -rf "$work"' EXIT

fail() {
    echo "kill $round: $1" >&2
    cat "$work/log" >&2
    exit 1
}

# start INPUT ARGUMENT...
start() {
    : >"$work/out"
    "$playtest" "${@:2}" <"$1" >"$work/out" 2>"$work/log" &
    game=$!
}

await_output() {
    local deadline=$((SECONDS + patience))
    while [ ! -s "$work/out" ] && kill -0 "$game" 2>/dev/null; do
        ((SECONDS < deadline)) || fail "the game gets nowhere"
        sleep 0.01
    done
}

kill_game() {
    local status=0
    kill -KILL "$game" 2>/dev/null || true
    wait "$game" 2>/dev/null || status=$?
    game=
    ((status == 128 + 9)) || fail "the game ended by itself, with status $status"
}

# The script's pipe stays open, so the game is still running when it has printed its state.
round=0
mkfifo "$work/script"
exec 3<>"$work/script"
start "$work/script" run -
printf '%s\n' "home \"$work/buyer\"" 'progress 24' 'pref coins 330' 'level 25' 'tap BlockPU' 'tap BuyThree' state >&3
await_output
kill_game
printf '%s\n' "home \"$work/buyer\"" 'expect pref coins 230' 'expect pref BlockPowerUp 3' |
    "$playtest" run - 2>"$work/log" || fail "the purchase was lost"

# ask SAVE QUERY: the answer from the copy, or nothing.
ask() {
    [ ! -f "$work/copy/$1.sqlite" ] || sqlite3 "$work/copy/$1.sqlite" "$2"
}

stored=0
witnessed=false
for round in $(seq "$times"); do
    start /dev/null campaign --home "$work/home" --seed "$round"
    # Every other round is timed from a win, so that a slow machine too gets beyond the start-up.
    ((round % 2)) || await_output
    sleep "$((RANDOM % 1000))e-3"
    kill_game

    # A copy is examined, so that it is the game itself that recovers from a write cut short.
    rm -rf "$work/copy"
    mkdir "$work/copy"
    [ ! -d "$work/home/data" ] || cp -r "$work/home/data/." "$work/copy"
    while read -r save; do
        [ "$(sqlite3 "$save" 'PRAGMA integrity_check')" = ok ] || fail "${save##*/} is damaged"
    done < <(find "$work/copy" -name '*.sqlite')
    [ -z "$(find "$work/copy" -name '*.damaged*')" ] || fail "a save was set aside"

    announced=$(awk -v level="$stored" '$1 == "level" && $2 > level { level = $2 } END { print level }' "$work/out")
    stored=$(ask pellorpop 'SELECT count(*) FROM Level')
    ((${stored:=0} >= announced)) || fail "level $announced was stored, and only $stored are left"
    ((stored > 0)) || continue

    # Lost preferences would be made anew by the game, all but one that it does not know.
    [ "$(ask preferences "SELECT value FROM Preference WHERE key = 'PolicyShown'")" = 1 ] || fail "the consent was lost"
    if $witnessed; then
        [ -n "$(ask preferences "SELECT 1 FROM Preference WHERE key = 'Witness'")" ] || fail "the preferences began anew"
    else
        sqlite3 "$work/home/data/preferences.sqlite" "INSERT INTO Preference VALUES ('Witness', 1)"
        witnessed=true
    fi
done
((stored >= times / 2)) || fail "only $stored levels were won"
echo "$times kills, $stored levels stored, none lost"
