#include "engine/audio.h"

#include "engine/object.h"
#include "engine/runtime/phases.h"
#include "engine/time.h"
#include "platform/assets.h"
#include "platform/log.h"
#include "platform/sound_output.h"
#include "platform/wave_header.h"

#include <algorithm>
#include <fstream>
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

std::string pathOf(const Sound& sound) {
    return fmt::format("sounds/{}.wav", sound.name);
}

/// Null for no clip, or a missing one.
const WaveHeader* headerOf(const Sound& sound) {
    static std::unordered_map<std::string, WaveHeader> known;
    if (!sound) return nullptr;
    if (const auto found = known.find(sound.name); found != known.end()) return &found->second;

    WaveHeader header;
    std::ifstream file(platform::assets().locate(pathOf(sound)).value_or(""), std::ios::binary);
    if (file.read(reinterpret_cast<char*>(&header), sizeof header) && header.isSound())
        return &(known[sound.name] = header);
    logError("missing sound: {}", pathOf(sound));
    return nullptr;
}

SoundOutput::Voice startVoice(const Sound& sound, const SoundOutput::Playback& playback) {
    const WaveHeader* header = headerOf(sound);
    if (!header || !output) return 0;
    if (!output->has(sound.name)) {
        const std::string bytes = platform::assets().read(pathOf(sound)).value_or("");
        if (bytes.size() < sizeof *header) return 0;
        output->load(sound.name, std::string_view(bytes).substr(sizeof *header), header->channels,
                     static_cast<int>(header->rate));
    }
    return output->start(sound.name, playback);
}

} // namespace

class Mixer {
public:
    static void silence(AudioSource& source) {
        if (const auto voice = std::exchange(source.voice, 0); voice && output) output->stop(voice);
    }

    static void advance(AudioSource& source) {
        if (!source.isPlaying() || (listener.paused && !source.ignoresListenerPause)) return silence(source);

        const float volume = source.muted ? 0 : source.volume;
        if (output && source.voice)
            output->adjust(source.voice, volume, source.pitch);
        else if (output)
            source.voice = startVoice(source.sounding, {volume, source.pitch, source.loop, source.position});

        source.position += gameTime::stepLength * source.pitch;
        const float length = source.sounding.length();
        if (source.position < length) return;
        if (source.loop && length > 0)
            source.position -= length;
        else
            source.stopPlaying();
    }
};

float Sound::length() const {
    const WaveHeader* header = headerOf(*this);
    return header ? header->seconds() : 0;
}

void AudioSource::play() {
    stopPlaying();
    sounding = clip;
    playing = headerOf(sounding) != nullptr;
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
    if (!headerOf(sound) || listener.paused || std::ranges::count(listener.justPlayed, sound.name) > 0) return;
    listener.justPlayed.push_back(sound.name);
    startVoice(sound, {volume, pitch});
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
