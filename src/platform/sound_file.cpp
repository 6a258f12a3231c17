/*
 * Finds a sound among the assets and decodes it to 16-bit samples through vorbisfile. All methods
 * share one decoder state, so seek and read move the same position and a read goes on where the
 * last one stopped. Sounds come from open, which gives out none without at least one frame.
 */
#include "platform/sound_file.h"

#include "platform/assets.h"

#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <bit>

namespace platform {

std::string SoundFile::pathOf(std::string_view name) {
    return "sounds/" + std::string(name) + ".ogg";
}

std::unique_ptr<SoundFile> SoundFile::open(std::string_view name) {
    const std::optional<std::string> path = assets().locate(pathOf(name));
    std::unique_ptr<SoundFile> sound(new SoundFile);
    if (!path || ov_fopen(path->c_str(), sound->file.get()) != 0 || sound->frames() <= 0) return nullptr;
    return sound;
}

SoundFile::SoundFile() : file(std::make_unique<OggVorbis_File>()) {}

SoundFile::~SoundFile() {
    ov_clear(file.get());
}

int SoundFile::channels() const {
    return ov_info(file.get(), 0)->channels;
}

int SoundFile::rate() const {
    return int(ov_info(file.get(), 0)->rate);
}

std::int64_t SoundFile::frames() const {
    return ov_pcm_total(file.get(), 0);
}

void SoundFile::seek(float second) {
    // At a rate of 44100, second 1.5 is frame 66150; times outside the sound are held to its ends.
    ov_pcm_seek(file.get(), std::clamp<std::int64_t>(std::int64_t(second * float(rate())), 0, frames()));
}

std::vector<std::int16_t> SoundFile::read(std::int64_t count, bool loop) {
    constexpr int sampleBytes = sizeof(std::int16_t);
    constexpr bool bigEndian = std::endian::native == std::endian::big, isSigned = true;
    std::vector<std::int16_t> samples(count * channels());
    std::size_t filled = 0;
    for (bool justRewound = false; filled < samples.size();) {
        // One call may deliver less than was asked, hence the loop.
        const long bytes =
            ov_read(file.get(), reinterpret_cast<char*>(&samples[filled]), int(samples.size() - filled) * sampleBytes,
                    bigEndian, sampleBytes, isSigned, nullptr);
        // Below 0 is an error and 0 is the end. A second 0 right after a rewind must stop too, or
        // a looped stream that yields nothing would never return.
        if (bytes < 0 || (bytes == 0 && (!loop || justRewound))) break;
        filled += bytes / sampleBytes;
        justRewound = bytes == 0;
        if (justRewound) seek(0);
    }
    samples.resize(filled);
    return samples;
}

} // namespace platform
