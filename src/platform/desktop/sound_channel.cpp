#include "platform/desktop/sound_channel.h"

#include <AL/al.h>

#include <algorithm>
#include <utility>

using namespace std::chrono_literals;

namespace platform {

namespace {

/// Three seconds ahead carry a tune over the slowest frame.
constexpr int piecesPerSecond = 4;
constexpr int piecesAhead = 3 * piecesPerSecond;
/// Too short to soften the first note.
constexpr float fadeInSeconds = 0.005f;
/// A sound that is cut off while it swings clicks, and so does one that is turned down in one step, for which newer
/// versions of OpenAL take a millisecond.
constexpr auto fadeOutTime = 80ms;
/// What older versions may take for a step.
constexpr auto longestStep = 50ms;

} // namespace

unsigned readIntoBuffer(SoundFile& sound, std::int64_t frames, bool loop, bool fadeIn) {
    std::vector<std::int16_t> samples = sound.read(frames, loop);
    if (samples.empty()) return 0;
    if (fadeIn) {
        const std::size_t length =
            std::min(samples.size(), std::size_t(fadeInSeconds * sound.rate() * sound.channels()));
        for (std::size_t i = 0; i < length; ++i) samples[i] = std::int16_t(samples[i] * float(i) / float(length));
    }
    ALuint buffer = 0;
    alGenBuffers(1, &buffer);
    alBufferData(buffer, sound.channels() == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.data(),
                 ALsizei(samples.size() * sizeof samples[0]), sound.rate());
    return buffer;
}

SoundChannel::SoundChannel() {
    alGenSources(1, &source);
}

SoundChannel::~SoundChannel() {
    stop();
    alDeleteSources(1, &source);
}

bool SoundChannel::isFree() const {
    return !tune && read(AL_SOURCE_STATE) != AL_PLAYING;
}

void SoundChannel::play(unsigned buffer, const SoundOutput::Playback& playback) {
    stop();
    alSourcei(source, AL_BUFFER, ALint(buffer));
    alSourcei(source, AL_LOOPING, playback.loop);
    alSourcef(source, AL_SEC_OFFSET, playback.offset);
    adjust(playback.volume, playback.pitch);
    alSourcePlay(source);
}

void SoundChannel::stream(std::unique_ptr<SoundFile> sound, const SoundOutput::Playback& playback) {
    stop();
    tune = std::move(sound);
    tuneLoops = playback.loop;
    tune->seek(playback.offset);
    justStarted = true;
    alSourcei(source, AL_LOOPING, false);
    adjust(playback.volume, playback.pitch);
    feed();
}

void SoundChannel::feed() {
    if (silentAt) fade();
    if (!tune) return;
    // Asked first: starting a source that ran dry a moment later would repeat the pieces that it still holds.
    const bool playing = read(AL_SOURCE_STATE) == AL_PLAYING;
    dropPlayedPieces();
    for (int queued = read(AL_BUFFERS_QUEUED); queued < piecesAhead; ++queued) {
        const ALuint piece =
            readIntoBuffer(*tune, tune->rate() / piecesPerSecond, tuneLoops, std::exchange(justStarted, false));
        if (!piece) break;
        alSourceQueueBuffers(source, 1, &piece);
    }
    if (read(AL_BUFFERS_QUEUED) == 0)
        stop();
    else if (!playing)
        alSourcePlay(source);
}

void SoundChannel::adjust(float volume, float pitch) {
    alSourcef(source, AL_GAIN, volume);
    alSourcef(source, AL_PITCH, pitch);
}

void SoundChannel::fadeOut() {
    voice = 0;
    silentAt = Clock::now() + fadeOutTime;
    alGetSourcef(source, AL_GAIN, &volumeBeforeFade);
}

void SoundChannel::fade() {
    const Clock::time_point now = Clock::now();
    if (now < *silentAt) {
        alSourcef(source, AL_GAIN, volumeBeforeFade * (std::chrono::duration<float>(*silentAt - now) / fadeOutTime));
    } else if (volumeBeforeFade > 0) {
        // A slow frame may have left it loud until now, so the last step gets its time too.
        alSourcef(source, AL_GAIN, volumeBeforeFade = 0);
        silentAt = now + longestStep;
    } else {
        stop();
    }
}

void SoundChannel::stop() {
    silentAt.reset();
    alSourceStop(source);
    if (tune) dropPlayedPieces();
    tune.reset();
    alSourcei(source, AL_BUFFER, 0);
}

int SoundChannel::read(int property) const {
    ALint value = 0;
    alGetSourcei(source, property, &value);
    return value;
}

void SoundChannel::dropPlayedPieces() {
    for (int played = read(AL_BUFFERS_PROCESSED); played > 0; --played) {
        ALuint piece = 0;
        alSourceUnqueueBuffers(source, 1, &piece);
        alDeleteBuffers(1, &piece);
    }
}

} // namespace platform
