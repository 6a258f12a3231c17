#pragma once

#include "platform/sound_output.h"

#include <memory>

namespace platform {

/// The desktop's sound output. Short sounds are decoded once and kept; tunes are decoded as they play.
class SoundDevice : public SoundOutput {
public:
    /// Lets the sound server move the game to another output, such as headphones. It changes the environment, so it
    /// must come before any thread is started.
    static void allowMoves();
    /// Null where there is none. Only one may be open at a time.
    static std::unique_ptr<SoundDevice> open();

    /// False for good once the device or the sound server has gone.
    virtual bool isConnected() const = 0;
    /// Decodes more of the tunes that are playing. They hold out for some seconds without it.
    virtual void feed() = 0;
};

} // namespace platform
