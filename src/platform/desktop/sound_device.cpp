/*
 * Plays sounds through OpenAL on a fixed pool of channels. A start takes the first free channel,
 * gives it either a buffer kept by name or an open file to stream, and labels it with a new voice
 * number. Later calls look the channel up by that number. Regular feeding is part of the contract,
 * since it refills the streams and also moves every fade along.
 */
#include "platform/desktop/sound_device.h"

#include "platform/assets.h"
#include "platform/desktop/sound_channel.h"

#include <AL/al.h>
#include <AL/alc.h>
#include <AL/alext.h>

#include <algorithm>
#include <cstdlib>
#include <thread>
#include <unordered_map>

namespace platform {

namespace {

/// In seconds. A longer sound is a tune.
constexpr float longestKept = 5;

class OpenAlDevice : public SoundDevice {
public:
    OpenAlDevice(ALCdevice* openDevice, ALCcontext* openContext) : device(openDevice), context(openContext) {}

    ~OpenAlDevice() override {
        for (SoundChannel& channel : channels)
            if (!channel.isFree()) channel.fadeOut();
        // A fade advances only when its channel is fed, so the wait has to do the feeding itself.
        for (; !std::ranges::all_of(channels, &SoundChannel::isFree); feed())
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        // The sources go before the buffers, because OpenAL refuses to delete a buffer that a
        // source still holds.
        channels.clear();
        for (auto& [name, buffer] : kept) alDeleteBuffers(1, &buffer);
        // A context has to be released before it is destroyed, and a device closes only once its
        // contexts are gone.
        alcMakeContextCurrent(nullptr);
        alcDestroyContext(context);
        alcCloseDevice(device);
    }

    Voice start(const std::string& name, const Playback& playback) override {
        const auto channel = std::ranges::find_if(channels, &SoundChannel::isFree);
        // With all 32 channels busy the new sound is dropped, and nothing that is playing gets cut
        // off.
        if (channel == channels.end()) return 0;
        // A sound of exactly 5 seconds is still decoded whole and kept until the device closes;
        // one of 6 seconds is opened afresh at each start.
        if (const auto found = kept.find(name); found != kept.end())
            channel->play(found->second, playback);
        else if (std::unique_ptr<SoundFile> sound = SoundFile::open(name); !sound)
            return 0;
        else if (sound->seconds() > longestKept)
            channel->stream(std::move(sound), playback);
        else
            channel->play(kept[name] = readIntoBuffer(*sound, sound->frames()), playback);
        // The first voice is 1, which leaves 0 to say that nothing was started.
        return channel->voice = ++lastVoice;
    }

    void adjust(Voice voice, float volume, float pitch) override {
        for (SoundChannel& channel : channels)
            if (channel.voice == voice) channel.adjust(volume, pitch);
    }

    void stop(Voice voice) override {
        for (SoundChannel& channel : channels)
            if (channel.voice == voice) channel.fadeOut();
    }

    void setMasterVolume(float volume) override { alListenerf(AL_GAIN, volume); }

    bool isConnected() const override {
        // Preset to true, so that a query that OpenAL does not know, and so leaves unanswered,
        // counts as connected.
        ALCint connected = ALC_TRUE;
        alcGetIntegerv(device, ALC_CONNECTED, 1, &connected);
        return connected;
    }

    void feed() override {
        for (SoundChannel& channel : channels) channel.feed();
    }

private:
    ALCdevice* device;
    ALCcontext* context;
    std::vector<SoundChannel> channels = std::vector<SoundChannel>(32);
    std::unordered_map<std::string, ALuint> kept;
    Voice lastVoice = 0;
};

} // namespace

void SoundDevice::allowMoves() {
    // As the last argument of `setenv` this keeps a value that the user has already put into the
    // environment.
    constexpr bool overUsersOwn = false;
    if (const auto settings = assets().locate("openal.conf")) setenv("ALSOFT_CONF", settings->c_str(), overUsersOwn);
}

std::unique_ptr<SoundDevice> SoundDevice::open() {
    ALCdevice* device = alcOpenDevice(nullptr);
    // Left alone, OpenAL limits only integer output, and places sounds in a room when it finds headphones.
    const ALCint wishes[] = {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, ALC_HRTF_SOFT, ALC_FALSE, 0};
    ALCcontext* context = device ? alcCreateContext(device, wishes) : nullptr;
    // The context must be current before the object is built, since each of its channels asks
    // OpenAL for a source at once.
    if (context && alcMakeContextCurrent(context)) return std::make_unique<OpenAlDevice>(device, context);
    if (context) alcDestroyContext(context);
    if (device) alcCloseDevice(device);
    return nullptr;
}

} // namespace platform
