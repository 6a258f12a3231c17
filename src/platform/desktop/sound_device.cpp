#include "platform/log.h"
#include "platform/sound_output.h"

#include <AL/al.h>
#include <AL/alc.h>

#include <array>
#include <unordered_map>

namespace {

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
        ALuint& buffer = buffers[name];
        alGenBuffers(1, &buffer);
        alBufferData(buffer, channelCount == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.data(),
                     static_cast<ALsizei>(samples.size()), rate);
    }

    Voice start(const std::string& name, const Playback& playback) override {
        for (Channel& channel : channels) {
            ALint state = 0;
            alGetSourcei(channel.source, AL_SOURCE_STATE, &state);
            if (state == AL_PLAYING) continue;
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
    };

    ALCdevice* device;
    ALCcontext* context;
    std::array<Channel, 32> channels;
    std::unordered_map<std::string, ALuint> buffers;
    Voice lastVoice = 0;
};

} // namespace

std::unique_ptr<SoundOutput> platform::openSoundDevice() {
    ALCdevice* device = alcOpenDevice(nullptr);
    ALCcontext* context = device ? alcCreateContext(device, nullptr) : nullptr;
    if (context && alcMakeContextCurrent(context)) return std::make_unique<SoundDevice>(device, context);
    if (context) alcDestroyContext(context);
    if (device) alcCloseDevice(device);
    logWarning("No sound device was found: the game will be silent.");
    return nullptr;
}
