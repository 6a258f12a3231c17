#include "platform/log.h"
#include "platform/sound_output.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <algorithm>
#include <array>
#include <unordered_map>

namespace {

/// A sound of more bytes than this is a tune, and is kept only until another takes over.
constexpr ALint longestKept = 2 << 20;

class SoundDevice : public SoundOutput {
public:
    SoundDevice(ALCdevice* openDevice, ALCcontext* openContext) : device(openDevice), context(openContext) {
        for (Channel& channel : channels) alGenSources(1, &channel.source);
    }

    ~SoundDevice() override {
        for (Channel& channel : channels) alDeleteSources(1, &channel.source);
        for (auto& [name, buffer] : buffers) alDeleteBuffers(1, &buffer);
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(context);
        alcCloseDevice(device);
    }

    bool has(const std::string& name) const override { return buffers.contains(name); }

    void load(const std::string& name, std::string_view samples, int channelCount, int rate) override {
        if (samples.size() > longestKept) dropSilentTunes();
        ALuint& buffer = buffers[name];
        alGenBuffers(1, &buffer);
        alBufferData(buffer, channelCount == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.data(),
                     static_cast<ALsizei>(samples.size()), rate);
    }

    Voice start(const std::string& name, const Playback& playback) override {
        for (Channel& channel : channels) {
            if (channel.isPlaying()) continue;
            channel.voice = ++lastVoice;
            alSourcei(channel.source, AL_BUFFER, static_cast<ALint>(buffers.at(name)));
            alSourcei(channel.source, AL_LOOPING, playback.loop);
            alSourcef(channel.source, AL_SEC_OFFSET, playback.offset);
            adjust(channel.voice, playback.volume, playback.pitch);
            alSourcePlay(channel.source);
            return channel.voice;
        }
        return 0;
    }

    void adjust(Voice voice, float volume, float pitch) override {
        for (const Channel& channel : channels) {
            if (channel.voice != voice) continue;
            alSourcef(channel.source, AL_GAIN, volume);
            alSourcef(channel.source, AL_PITCH, pitch);
        }
    }

    void stop(Voice voice) override {
        for (const Channel& channel : channels)
            if (channel.voice == voice) alSourceStop(channel.source);
    }

    void setMasterVolume(float volume) override { alListenerf(AL_GAIN, volume); }

private:
    /// Voices are numbered apart from the sources that carry them, so a finished voice cannot touch its successor.
    struct Channel {
        ALuint source = 0;
        Voice voice = 0;

        ALint read(ALenum property) const {
            ALint value = 0;
            alGetSourcei(source, property, &value);
            return value;
        }
        bool isPlaying() const { return read(AL_SOURCE_STATE) == AL_PLAYING; }
    };

    void dropSilentTunes() {
        for (const Channel& channel : channels)
            if (!channel.isPlaying()) alSourcei(channel.source, AL_BUFFER, 0);
        std::erase_if(buffers, [this](const auto& entry) {
            const ALuint buffer = entry.second;
            const auto carries = [&](const Channel& channel) { return channel.read(AL_BUFFER) == ALint(buffer); };
            ALint bytes = 0;
            alGetBufferi(buffer, AL_SIZE, &bytes);
            if (bytes <= longestKept || std::ranges::any_of(channels, carries)) return false;
            alDeleteBuffers(1, &buffer);
            return true;
        });
    }

    ALCdevice* device;
    ALCcontext* context;
    std::array<Channel, 32> channels;
    std::unordered_map<std::string, ALuint> buffers;
    Voice lastVoice = 0;
};

} // namespace

std::unique_ptr<SoundOutput> platform::openSoundDevice() {
    ALCdevice* device = alcOpenDevice(nullptr);
    // Left alone, OpenAL limits only integer output, and places sounds in a room when it finds headphones.
    const ALCint wishes[] = {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, ALC_HRTF_SOFT, ALC_FALSE, 0};
    ALCcontext* context = device ? alcCreateContext(device, wishes) : nullptr;
    if (context && alcMakeContextCurrent(context)) return std::make_unique<SoundDevice>(device, context);
    if (context) alcDestroyContext(context);
    if (device) alcCloseDevice(device);
    logWarning("No sound device was found: the game will be silent.");
    return nullptr;
}
