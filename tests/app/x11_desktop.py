"""A screen of the test's own, and what a window manager and other programs would do to a window on it."""

import select
import subprocess
import time

from Xlib import X, Xatom, display, error
from Xlib.protocol import event

# In seconds. It only ends a test that has failed, so it allows for a very busy machine.
PATIENCE = 180


def wait_for(what, condition, action=lambda: time.sleep(0.05)):
    """Repeats the action until the condition holds, and returns its value."""
    deadline = time.monotonic() + PATIENCE
    while not (value := condition()):
        assert time.monotonic() < deadline, f"gave up waiting for {what}"
        action()
    print(what, flush=True)
    return value


class Desktop:
    def __init__(self):
        self.server = subprocess.Popen(["Xvfb", "-displayfd", "1", "-noreset", "-screen", "0", "1280x720x24"],
                                       stdout=subprocess.PIPE, stderr=subprocess.DEVNULL, text=True)
        self.name = ":" + self.server.stdout.readline().strip()
        self.display = display.Display(self.name)
        self.atom = self.display.get_atom
        self.root = self.display.screen().root
        self.root.change_attributes(event_mask=X.SubstructureNotifyMask)
        self.other_program = self.root.create_window(0, 0, 1, 1, 0, X.CopyFromParent)
        self.offer = {}

    def __enter__(self):
        return self

    def __exit__(self, *_):
        self.server.terminate()
        self.server.wait()

    def xdotool(self, *arguments):
        subprocess.run(["xdotool", *map(str, arguments)], env={"DISPLAY": self.name}, check=True, timeout=PATIENCE)

    def shown_windows(self):
        try:
            return [each for each in self.root.query_tree().children if each.get_attributes().map_state == X.IsViewable]
        except error.BadWindow:
            return []

    def brightness(self, window, x, y):
        return max(window.get_image(x, y, 1, 1, X.ZPixmap, 0xFFFFFF).data[:3])

    def close(self, window):
        self._tell(window, "WM_PROTOCOLS", self.atom("WM_DELETE_WINDOW"))

    def await_frames(self, window, count=8):
        """A program answers a ping when it reads its input, which the game does once a frame."""
        for _ in range(count):
            # A ping that follows an answer at once is often read in the same frame.
            time.sleep(1 / 60)
            self._tell(window, "WM_PROTOCOLS", self.atom("_NET_WM_PING"), X.CurrentTime, window.id)
            while (heard := self._next_event()).type != X.ClientMessage or heard.data[1][0] != self.atom("_NET_WM_PING"):
                if heard.type == X.SelectionRequest:
                    self._hand_over(heard)

    def wheel(self, window, place):
        self.xdotool("mousemove", "--window", window.id, *place, "click", 4)

    def drag(self, window, place):
        """Sideways, and no faster than a hand."""
        for gesture in (["mousemove", "--window", window.id, *place], ["mousedown", 1], ["mousemove_relative", 60, 0],
                        ["mouseup", 1]):
            self.xdotool(*gesture)
            self.await_frames(window)

    def hide_in_mid_press(self, window, place):
        """A window that is not shown is told of no release."""
        self.xdotool("mousemove", "--window", window.id, *place, "mousedown", 1)
        self.await_frames(window)
        window.unmap()
        self.await_frames(window)
        self.xdotool("mouseup", 1)
        window.map()
        window.set_input_focus(X.RevertToParent, X.CurrentTime)
        self.await_frames(window)

    def copy(self, text):
        self._own("CLIPBOARD", "UTF8_STRING", text)

    def drop_link(self, window, link):
        """As a browser offers it."""
        self._own("XdndSelection", "text/uri-list", link + "\r\n")
        source, version = self.other_program.id, 5
        self._tell(window, "XdndEnter", source, version << 24, self.atom("text/uri-list"))
        self._tell(window, "XdndPosition", source, 0, 0, X.CurrentTime, self.atom("XdndActionCopy"))
        self._tell(window, "XdndDrop", source)

    def _own(self, selection, kind, text):
        self.offer = {self.atom(kind): text.encode()}
        self.other_program.set_selection_owner(self.atom(selection), X.CurrentTime)
        self.display.sync()

    def _hand_over(self, request):
        place = request.property
        if request.target in self.offer:
            request.requestor.change_property(place, request.target, 8, self.offer[request.target])
        elif request.target == self.atom("TARGETS"):
            request.requestor.change_property(place, Xatom.ATOM, 32, list(self.offer))
        else:
            place = X.NONE
        request.requestor.send_event(event.SelectionNotify(
            time=request.time, requestor=request.requestor, selection=request.selection, target=request.target,
            property=place))
        self.display.flush()

    def _tell(self, window, message, *words):
        data = (32, [*words, 0, 0, 0, 0][:5])
        window.send_event(event.ClientMessage(window=window, client_type=self.atom(message), data=data))
        self.display.flush()

    def _next_event(self):
        while not self.display.pending_events():
            assert select.select([self.display], [], [], PATIENCE)[0], "the window does not answer"
        return self.display.next_event()
