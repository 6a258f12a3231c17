#pragma once

#include <chrono>

namespace platform {
class SoundDevice;
}

/// Gives the engine the desktop's sound device while the game is to be heard, and a new one when that has gone.
/// The engine keeps its own count of what is playing, so a tune goes on where it should.
class Speaker {
public:
    Speaker();
    Speaker(const Speaker&) = delete;
    ~Speaker();

    /// Once a frame.
    void update(bool audible);

private:
    using Clock = std::chrono::steady_clock;

    void open();
    void close();

    /// The engine owns it.
    platform::SoundDevice* device = nullptr;
    Clock::time_point nextTry;
};
