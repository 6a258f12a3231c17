"""What the game would be heard to play. It needs no sound card, since OpenAL writes it to a file."""

RATE = 44100
HALF_SECOND = RATE  # In samples of two channels.
DITHER = 1


class Recording:
    def __init__(self, folder):
        self.file = folder / "heard.wav"
        self.settings = folder / "openal.conf"
        self.settings.write_text(
            f"drivers = wave\nsample-type = int16\nfrequency = {RATE}\n[wave]\nfile = {self.file}\n")

    def samples(self):
        sound = self.file.read_bytes()
        return memoryview(sound[:len(sound) // 2 * 2]).cast("h")

    def plays_on(self, since):
        """Whether the last five seconds, all after that sample, were without a silence. The game hands out its tunes
        three seconds ahead, so one that it then forgets is shorter."""
        last = self.samples()[since:][-10 * HALF_SECOND:]
        return len(last) == 10 * HALF_SECOND and all(
            max(last[start:start + HALF_SECOND]) > DITHER for start in range(0, len(last), HALF_SECOND))
