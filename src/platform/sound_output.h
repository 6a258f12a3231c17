#pragma once

#include <string>

/// Where sounds are mixed and heard. The engine decides what plays and for how long; this only makes the noise.
class SoundOutput {
public:
    using Voice = unsigned;

    struct Playback {
        float volume = 1;
        float pitch = 1;
        bool loop = false;
        /// Seconds into the sound.
        float offset = 0;
    };

    virtual ~SoundOutput() = default;

    /// Plays the `SoundFile` of that name. 0 when no voice is free.
    virtual Voice start(const std::string& name, const Playback& playback) = 0;
    virtual void adjust(Voice voice, float volume, float pitch) = 0;
    virtual void stop(Voice voice) = 0;
    virtual void setMasterVolume(float volume) = 0;
};
