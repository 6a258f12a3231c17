#!/usr/bin/python3 -B
"""Takes the Wayland compositor away in mid-frame, as the end of a session may. The game must end too, and keep what its
player had. Usage: lost_compositor.py GAME PLAYTEST"""

import os
import select
import socket
import struct
import subprocess
import sys
import tempfile
import time
from pathlib import Path

from x11_desktop import PATIENCE, Desktop, wait_for

# The registry's event of that name, about an object that never was.
OBJECT_REMOVED = struct.pack("=IHHI", 2, 1, 12, 0)


class Relay:
    """Stands between the game and the compositor."""

    def __init__(self, address, compositor):
        self.compositor = str(compositor)
        self.door = socket.socket(socket.AF_UNIX)
        self.door.bind(str(address))
        self.door.listen()
        self.game = None
        self.peers = {}

    def pass_on(self):
        for source in select.select([self.door, *self.peers], [], [], 0.05)[0]:
            if source is self.door:
                self.game, _ = self.door.accept()
                server = socket.socket(socket.AF_UNIX)
                server.connect(self.compositor)
                self.peers |= {self.game: server, server: self.game}
                continue
            data, files, _, _ = socket.recv_fds(source, 65536, 28)
            if data:
                sent = socket.send_fds(self.peers[source], [data], files)
                self.peers[source].sendall(data[sent:])
            else:
                del self.peers[self.peers.pop(source)]
            for file in files:
                os.close(file)

    def vanish(self):
        """Left without an answer, the game waits for one in mid-frame. There it hears that all is over, and of something
        else that it will not come to any more. SDL waits for ever to be rid of that."""
        time.sleep(0.5)
        self.game.sendall(OBJECT_REMOVED)
        self.game.close()


def playtest(home, *commands):
    script = "\n".join([f"home {home}", *commands, ""])
    subprocess.run([sys.argv[2], "run", "-"], input=script, text=True, check=True)


with Desktop() as desktop, tempfile.TemporaryDirectory() as scratch:
    home = Path(scratch)
    playtest(home, "progress 24", "pref coins 300")
    (home / "mitzlings-tumble").symlink_to(home / "data")
    log = home / "data/preferences.sqlite-wal"

    surroundings = {"HOME": scratch, "XDG_DATA_HOME": scratch, "XDG_RUNTIME_DIR": scratch, "ALSOFT_DRIVERS": "null"}
    compositor = subprocess.Popen(["weston", "--backend=x11-backend.so", "--use-pixman", "--socket=compositor"],
                                  env=surroundings | {"DISPLAY": desktop.name}, stderr=subprocess.DEVNULL)
    wait_for("the compositor", (home / "compositor").exists)
    relay = Relay(home / "relay", home / "compositor")
    game = subprocess.Popen([sys.argv[1]], env=surroundings | {"WAYLAND_DISPLAY": "relay"})
    try:
        wait_for("the first coins", lambda: log.exists() and b"FirstCoins" in log.read_bytes(), relay.pass_on)
        relay.vanish()
        print("ended with", game.wait(PATIENCE))
    finally:
        for process in game, compositor:
            process.kill()
            process.wait()
    playtest(home, "expect pref coins 340")
