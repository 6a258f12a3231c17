#!/usr/bin/python3 -B
"""Plays the program that players run, in a real window: a first start, the consent screen, a move in level 1, a resize,
reward links, a second copy, and closing. Usage: real_window.py GAME PLAYTEST"""

import contextlib
import json
import shutil
import sqlite3
import subprocess
import sys
import tempfile
from pathlib import Path

from x11_desktop import PATIENCE, Desktop, wait_for

# Made with the key below. One names no reward, and the other is out of date.
LINK_KEY = "test_key_1234567"
LINK = "https://example.org/reward?pid=test&af_sub1=DVHZt7ZFvfoMpNLwr48NfA1R2be2Rb36DKTS8K%2BPDXxUPhJ7yJZ8tW2VjmD56iHw"
EMPTY_LINK = LINK + "F7k%2F%2Fa9ylZaMGAPsZ%2BEvCoc%2FeYs1mqe5n3czE4thI8k%3D"
OLD_LINK = LINK + "htUHb5%2BzbahBDo7zCl2UnVE64tTa6KUHoyVYg%2F%2FGa6aGrnGT2ugCKDQM8PInBwyj"

# The window opens at 360x640 on this screen. Places in level 1: the lesson's cubes, the sky, and the lesson's words.
PORTRAIT, LANDSCAPE = (360, 640), (800, 450)
MARKED_CUBE, SKY, LESSON_BOX = (167, 288), (100, 130), (335, 545)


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
    (home / "openal.conf").write_text(f"drivers = wave\nsample-type = int16\n[wave]\nfile = {home}/heard.wav\n")

    def start():
        # The graphics driver keeps memory until the end, which is no leak of ours.
        process = subprocess.Popen([program], env={
            "HOME": home, "DISPLAY": desktop.name, "ALSOFT_CONF": home / "openal.conf", "LP_NUM_THREADS": "2",
            "DBUS_SESSION_BUS_ADDRESS": "disabled:", "ASAN_OPTIONS": "detect_leaks=0"})
        cleanup.callback(process.kill)
        return process

    def pref(key):
        """Read from a copy, since the game keeps its saves locked."""
        with tempfile.TemporaryDirectory() as copy, contextlib.suppress(OSError, sqlite3.DatabaseError):
            for file in home.glob(".local/share/mitzlings-tumble/preferences.sqlite*"):
                shutil.copy(file, copy)
            with contextlib.closing(sqlite3.connect(f"{copy}/preferences.sqlite")) as saves:
                return dict(saves.execute("SELECT key, value FROM Preference")).get(key)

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

    game = start()
    wait_for("the saves", lambda: pref("ComicPlayed") or game.poll() is not None)
    [window] = desktop.shown_windows()
    assert (window.get_geometry().width, window.get_geometry().height) == PORTRAIT

    policy = controls_after("start\nwait tappable Accept\ntap AgeSixteen\ntap Accept", PORTRAIT)
    # Accept is a switch: should it ever be pressed once too often, the next round sets it right.
    consent, go_on = (policy["AgeSixteen"], policy["Accept"]), (policy["Play"],)
    wait_for("consent", lambda: pref("PolicyShown"), lambda: click(*(go_on if pref("allowDataCollection") else consent)))
    wait_for("level 1", lambda: pref("levelEndsFine"), lambda: click(SKY))
    # The lesson dims all but its words and two cubes, until these are blasted.
    wait_for("the lesson", lambda: not is_bright(SKY) and is_bright(LESSON_BOX)
             and is_bright(MARKED_CUBE))
    wait_for("a move", lambda: is_bright(SKY), lambda: click(MARKED_CUBE))

    # The switch is found only if the game has taken up the new size.
    desktop.xdotool("windowsize", window.id, *LANDSCAPE)
    desktop.await_frames(window)
    level = "progress 0\nlevel 1\ntap cell 6 0\nwait board\n"
    menu = controls_after(level, LANDSCAPE)["OpenFloatMenu"]
    music = controls_after(level + "tap OpenFloatMenu", LANDSCAPE)["MusicSwitch"]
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
    # Silence is dithered, by one step either way.
    assert max(memoryview((home / "heard.wav").read_bytes()[1000:]).cast("h")) > 1000, "nothing was heard"


with Desktop() as screen, tempfile.TemporaryDirectory() as scratch, contextlib.ExitStack() as stack:
    play(screen, Path(scratch), stack)
