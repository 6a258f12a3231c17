#!/usr/bin/python3 -B
"""Plays the program that players run, in a real window: a first start, the consent screen, level 1 by wheel, drag and
flick, a pause, a resize, the music, reward links, a second copy, closing, and a name typed after the next start.
Usage: real_window.py GAME PLAYTEST"""

import contextlib
import json
import shutil
import signal
import sqlite3
import subprocess
import sys
import tempfile
from pathlib import Path

from recording import Recording
from x11_desktop import PATIENCE, Desktop, wait_for

# Made with the key below. One names no reward, and the other is out of date.
LINK_KEY = "test_key_1234567"
LINK = "https://example.org/reward?pid=test&af_sub1=DVHZt7ZFvfoMpNLwr48NfA1R2be2Rb36DKTS8K%2BPDXxUPhJ7yJZ8tW2VjmD56iHw"
EMPTY_LINK = LINK + "F7k%2F%2Fa9ylZaMGAPsZ%2BEvCoc%2FeYs1mqe5n3czE4thI8k%3D"
OLD_LINK = LINK + "htUHb5%2BzbahBDo7zCl2UnVE64tTa6KUHoyVYg%2F%2FGa6aGrnGT2ugCKDQM8PInBwyj"

# The window opens at 360x640 on this screen. Places in level 1: the lesson's cubes, the sky, the lesson's words,
# and the card with the goals, where no butterfly passes.
PORTRAIT, LANDSCAPE = (360, 640), (800, 450)
MARKED_CUBE, SKY, LESSON_BOX, GOALS = (167, 288), (100, 130), (335, 545), (170, 15)


def controls_after(script, size):
    """Where the controls are, so that this test need not follow every change of layout."""
    script = f"window {size[0]} {size[1]}\n{script}\nwait 1\nstate\n"
    state = subprocess.run([sys.argv[2], "run", "-"], input=script, text=True, stdout=subprocess.PIPE, check=True).stdout
    return {control["name"]: (control["x"], control["y"]) for control in json.loads(state)["controls"]}


def publish(built, folder):
    """A copy of the game whose publisher has set a key for reward links."""
    (folder / "assets").mkdir()
    for asset in (built.parent / "assets").iterdir():
        (folder / "assets" / asset.name).symlink_to(asset)
    (folder / "source-assets").symlink_to(built.parent / "source-assets")
    settings = json.loads((folder / "source-assets/settings.json").read_text())
    (folder / "assets/settings.json").write_text(json.dumps(settings | {"rewardLinkKey": LINK_KEY}))
    return shutil.copy(built, folder)


def play(desktop, home, cleanup):
    program = publish(Path(sys.argv[1]).absolute(), home)
    saves = home / ".local/share/mitzlings-tumble"
    recording = Recording(home)

    def start():
        # The graphics driver keeps memory until the end, which is no leak of ours.
        process = subprocess.Popen([program], env={
            "HOME": home, "XDG_DATA_HOME": "not/absolute", "DISPLAY": desktop.name, "ALSOFT_CONF": recording.settings, "LP_NUM_THREADS": "2",
            "DBUS_SESSION_BUS_ADDRESS": "disabled:", "ASAN_OPTIONS": "detect_leaks=0"})
        cleanup.callback(process.kill)
        return process

    def stored(database, query):
        """Read from a copy, since the game keeps its saves locked."""
        with tempfile.TemporaryDirectory() as copy, contextlib.suppress(OSError, sqlite3.DatabaseError):
            for file in saves.glob(f"{database}.sqlite*"):
                shutil.copy(file, copy)
            with contextlib.closing(sqlite3.connect(f"{copy}/{database}.sqlite")) as opened:
                return opened.execute(query).fetchall()
        return []

    def pref(key):
        return dict(stored("preferences", "SELECT key, value FROM Preference")).get(key)

    def click(*places, frames=8):
        """Returns when the game has dealt with the clicks, so that a switch is never pressed once too often."""
        for place in places:
            desktop.xdotool("mousemove", "--window", window.id, *place, "click", 1)
            desktop.await_frames(window, frames)

    def paste():
        """SDL waits only a second for the clipboard, so on a busy machine it may take several tries."""
        desktop.xdotool("key", "ctrl+v")
        desktop.await_frames(window)

    def is_bright(place):
        return desktop.brightness(window, *place) > 200

    def lesson_steps():
        """As the usage statistics count them."""
        return (saves / "events.log").read_text().count("tutorialID")

    def take_lesson(turn, steps_before):
        # The lesson dims all but its words and two cubes, until these are blasted. Then a turn or a move ends it.
        wait_for("the lesson", lambda: lesson_steps() > steps_before and not is_bright(SKY) and is_bright(LESSON_BOX)
                 and is_bright(MARKED_CUBE))
        wait_for("a move", lambda: lesson_steps() > steps_before + 1, lambda: click(MARKED_CUBE))
        # The wheel turns nothing while the button is held.
        desktop.hide_in_mid_press(window, SKY)
        turn(window, SKY)
        wait_for(f"a turn by {turn.__name__}", lambda: lesson_steps() > steps_before + 2 and is_bright(SKY))

    def flick(window, place):
        """A quick one, over within one slow frame."""
        game.send_signal(signal.SIGSTOP)
        desktop.xdotool("mousemove", "--window", window.id, *place, "mousedown", 1, "mousemove_relative", 60, 0,
                        "mouseup", 1, "sleep", 0.1)
        game.send_signal(signal.SIGCONT)
        desktop.await_frames(window)

    def type_name():
        click(connect, name)
        desktop.xdotool("type", "Adam")
        desktop.xdotool("key", "BackSpace", "Return")
        desktop.await_frames(window)

    game = start()
    wait_for("the saves", lambda: pref("ComicPlayed") or game.poll() is not None)
    [window] = desktop.shown_windows()
    assert (window.get_geometry().width, window.get_geometry().height) == PORTRAIT

    policy = controls_after("start\nwait tappable Accept\ntap AgeSixteen\ntap Accept", PORTRAIT)
    # Accept is a switch: should it ever be pressed once too often, the next round sets it right.
    consent, go_on = (policy["AgeSixteen"], policy["Accept"]), (policy["Play"],)
    wait_for("consent", lambda: pref("PolicyShown"), lambda: click(*(go_on if pref("allowDataCollection") else consent)))
    wait_for("level 1", lambda: pref("levelEndsFine"), lambda: click(SKY))

    take_lesson(desktop.wheel, steps_before=0)
    level = "progress 0\nlevel 1\ntap cell 6 0\nwait board\n"
    replay = controls_after(level + "back", PORTRAIT)["Repeat"]
    for lives, steps_before, turn in (4, 3, desktop.drag), (3, 6, flick):
        desktop.xdotool("key", "Escape")
        wait_for("a pause by Escape", lambda: not is_bright(GOALS))
        wait_for("a replay", lambda: pref("Lifes") == lives, lambda: click(replay))
        take_lesson(turn, steps_before)
    last_effect = len(recording.samples())

    # The switch is found only if the game has taken up the new size.
    desktop.xdotool("windowsize", window.id, *LANDSCAPE)
    desktop.await_frames(window)
    menu = controls_after(level, LANDSCAPE)["OpenFloatMenu"]
    music = controls_after(level + "tap OpenFloatMenu", LANDSCAPE)["MusicSwitch"]
    wait_for("a tune that plays on", lambda: recording.plays_on(last_effect))
    wait_for("the music's switch", lambda: pref("MusicOff"), lambda: click(menu, music, frames=40))

    desktop.copy(f" {EMPTY_LINK}\n")
    wait_for("a pasted link", lambda: pref("recompensaLink") == "none", paste)
    desktop.drop_link(window, OLD_LINK)
    wait_for("a dropped link", lambda: pref("recompensaLink") == "expired", lambda: desktop.await_frames(window))

    second = start()
    [box] = wait_for("a second copy's refusal", lambda: [each for each in desktop.shown_windows() if each != window])
    desktop.close(box)
    assert second.wait(PATIENCE) == 1

    desktop.close(window)
    assert game.wait(PATIENCE) == 0
    assert [pref(key) for key in ("allowDataCollection", "PolicyShown", "MusicOff")] == [1, 1, 1]

    # The title offers an account to a player who has come far.
    (home / "data").symlink_to(saves)
    title = "progress 1000\nstart\nwait tappable ButtonSet/Connect\n"
    connect = controls_after(f'home "{home}"\n' + title, PORTRAIT)["Connect"]
    name = controls_after(title + "tap ButtonSet/Connect\nwait tappable AccountName", PORTRAIT)["AccountName"]
    game = start()
    [window] = wait_for("the window again", desktop.shown_windows)
    wait_for("a typed name", lambda: stored("accounts", "SELECT name FROM people") == [("Ada",)], type_name)
    desktop.close(window)
    assert game.wait(PATIENCE) == 0


with Desktop() as screen, tempfile.TemporaryDirectory() as scratch, contextlib.ExitStack() as stack:
    play(screen, Path(scratch), stack)
