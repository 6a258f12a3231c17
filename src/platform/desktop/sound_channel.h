#pragma once

#include "platform/sound_file.h"
#include "platform/sound_output.h"

#include <chrono>
#include <optional>

namespace platform {

/// A new OpenAL buffer that holds the next frames of a sound; 0 at its end.
unsigned readIntoBuffer(SoundFile& sound, std::int64_t frames, bool loop = false, bool fadeIn = false);

/// An OpenAL source, which plays one sound at a time: a buffer that holds all of it, or a file piece by piece.
class SoundChannel {
public:
    SoundChannel();
    SoundChannel(const SoundChannel&) = delete;
    ~SoundChannel();

    /// Voices are numbered apart from the channels that carry them, so a finished voice cannot touch its successor.
    SoundOutput::Voice voice = 0;

    bool isFree() const;
    void play(unsigned buffer, const SoundOutput::Playback& playback);
    void stream(std::unique_ptr<SoundFile> sound, const SoundOutput::Playback& playback);
    void feed();
    void adjust(float volume, float pitch);
    /// Gives the voice up at once, and is free as soon as nothing is heard any more.
    void fadeOut();
    void stop();

private:
    using Clock = std::chrono::steady_clock;

    void fade();
    int read(int property) const;
    void dropPlayedPieces();

    unsigned source = 0;
    std::unique_ptr<SoundFile> tune;
    bool tuneLoops = false;
    /// A tune may begin in its middle, and a loop begins with the end still ringing: either would click.
    bool justStarted = false;
    std::optional<Clock::time_point> silentAt;
    float volumeBeforeFade = 0;
};

} // namespace platform
