/*
 * Keeps the playing sources in step with an optional output device. Enabled sources sit in one
 * list, and each mixing phase starts, adjusts or stops their voices and moves their positions on
 * by the step length. Position belongs to the source and not to the device, so a voice can be
 * dropped at any time and started again from there. One-shots go straight to the device and are
 * not tracked.
 */
#include "engine/audio.h"

#include "engine/object.h"
#include "engine/runtime/phases.h"
#include "engine/time.h"
#include "platform/log.h"
#include "platform/sound_file.h"
#include "platform/sound_output.h"

#include <algorithm>
#include <unordered_map>

namespace {

std::unique_ptr<SoundOutput> output;
std::vector<AudioSource*> liveSources;

struct Listener {
    bool paused = false;
    float volume = 1;
    /// The one-shots of this step. The same clip twice at once is only louder, and would clip.
    std::vector<std::string> justPlayed;
} listener;

} // namespace

class Mixer {
public:
    static void silence(AudioSource& source) {
        // Forgets the voice even without a device, but leaves the position alone, so a pause can
        // resume from it.
        if (const auto voice = std::exchange(source.voice, 0); voice && output) output->stop(voice);
    }

    static void advance(AudioSource& source) {
        if (!source.isPlaying() || listener.paused) return silence(source);

        if (output && source.voice)
            output->adjust(source.voice, source.volume, source.pitch);
        else if (output)
            source.voice =
                output->start(source.sounding.name, {source.volume, source.pitch, source.loop, source.position});

        // Counted in seconds of the clip: at a pitch of 2, a clip of one second is over in half a
        // second.
        source.position += gameTime::stepLength * source.pitch;
        const float length = source.sounding.length();
        if (source.position < length) return;
        // Subtracting keeps the overshoot: at a length of 1, a position of 1.02 becomes 0.02, and
        // the loop does not drift.
        if (source.loop && length > 0)
            source.position -= length;
        else
            source.stopPlaying();
    }
};

// Lengths are remembered for the whole run. A missing file is not, so each call looks for it and
// logs it again.
float Sound::length() const {
    static std::unordered_map<std::string, float> known;
    if (name.empty()) return 0;
    if (const auto found = known.find(name); found != known.end()) return found->second;
    if (const auto file = platform::SoundFile::open(name)) return known[name] = file->seconds();
    logError("missing sound: {}", platform::SoundFile::pathOf(name));
    return 0;
}

// Plays a copy, so assigning `clip` meanwhile has no effect until the next play. The voice itself
// starts in the next mixing phase. A clip of no length does not count as playing.
void AudioSource::play() {
    stopPlaying();
    sounding = clip;
    playing = sounding.length() > 0;
}

void AudioSource::play(Sound next) {
    clip = std::move(next);
    play();
}

void AudioSource::stopPlaying() {
    Mixer::silence(*this);
    position = 0;
    playing = paused = false;
}

void AudioSource::onEnable() {
    liveSources.push_back(this);
    if (playOnEnable) play();
}

void AudioSource::onDisable() {
    std::erase(liveSources, this);
    stopPlaying();
}

void audio::play(const Sound& sound, float volume, float pitch) {
    if (sound.length() == 0 || listener.paused || std::ranges::count(listener.justPlayed, sound.name) > 0) return;
    // Noted even without a device. A repeat before the next mixing phase is dropped, whatever its
    // volume or pitch.
    listener.justPlayed.push_back(sound.name);
    if (output) output->start(sound.name, {volume, pitch});
}

void audio::setPaused(bool on) {
    listener.paused = on;
}

bool audio::isPaused() {
    return listener.paused;
}

void audio::setMasterVolume(float volume) {
    listener.volume = clamp01(volume);
    if (output) output->setMasterVolume(listener.volume);
}

float audio::masterVolume() {
    return listener.volume;
}

void audio::setOutput(std::unique_ptr<SoundOutput> device) {
    // Voice numbers belong to the old device, so they are given up before it goes. Sources still
    // playing start on the new one at their current position.
    for (AudioSource* source : liveSources) Mixer::silence(*source);
    output = std::move(device);
    setMasterVolume(listener.volume);
}

void phase::mixSound() {
    listener.justPlayed.clear();
    for (AudioSource* source : liveSources) Mixer::advance(*source);
}

void phase::resetSound() {
    listener = {};
    audio::setMasterVolume(listener.volume);
}
