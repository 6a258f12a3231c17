#pragma once

/// Sound. What is playing is worked out from the step count, so the game behaves alike with and without a device.

#include "engine/component.h"

#include <memory>
#include <string>

class SoundOutput;

/// A clip by name: "ui/tap" is the score assets/sounds/ui/tap.score. The default is no clip, and plays as nothing.
struct Sound {
    Sound() = default;
    Sound(const char* clipName) : name(clipName) {}
    Sound(std::string clipName) : name(std::move(clipName)) {}

    std::string name;

    /// In seconds.
    float length() const;
    explicit operator bool() const { return !name.empty(); }
    bool operator==(const Sound&) const = default;
};

/// A player for one clip at a time, which can loop and be changed while it plays. It stops when it is disabled.
class AudioSource : public Component {
public:
    Sound clip;
    float volume = 1;
    float pitch = 1;
    bool loop = false;
    bool playOnEnable = false;

    /// From the clip's start.
    void play();
    void play(Sound next);
    void stopPlaying();
    void setPaused(bool on) { paused = on; }
    /// Also true while the listener's pause holds it.
    bool isPlaying() const { return playing && !paused; }

private:
    friend class Mixer;

    void onEnable() override;
    void onDisable() override;

    Sound sounding;
    unsigned voice = 0;
    float position = 0;
    bool playing = false;
    bool paused = false;
};

namespace audio {

/// Plays a clip once. While the listener is paused it is dropped, so nothing piles up. A missing clip is an error.
void play(const Sound& sound, float volume = 1, float pitch = 1);

/// The listener's pause holds every source where it is.
void setPaused(bool on);
bool isPaused();
void setMasterVolume(float volume);
float masterVolume();

/// With none, the game is silent.
void setOutput(std::unique_ptr<SoundOutput> output);

} // namespace audio
