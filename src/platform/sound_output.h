#pragma once

#include <memory>
#include <string>
#include <string_view>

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

    virtual bool has(const std::string& name) const = 0;
    /// Keeps interleaved 16-bit samples under `name`.
    virtual void load(const std::string& name, std::string_view samples, int channels, int rate) = 0;

    /// 0 when no voice is free.
    virtual Voice start(const std::string& name, const Playback& playback) = 0;
    virtual void adjust(Voice voice, float volume, float pitch) = 0;
    virtual void stop(Voice voice) = 0;
    virtual void setMasterVolume(float volume) = 0;
};

namespace platform {

/// The desktop's sound device, or null where there is none.
std::unique_ptr<SoundOutput> openSoundDevice();

} // namespace platform
