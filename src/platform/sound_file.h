#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

struct OggVorbis_File;

namespace platform {

/// One of the game's sounds, decoded from its Ogg Vorbis file as it is read. A frame is one sample of each channel.
class SoundFile {
public:
    /// The asset that holds a sound: "sounds/ui/tap.ogg" for "ui/tap".
    static std::string pathOf(std::string_view name);
    /// Null when it is missing or damaged.
    static std::unique_ptr<SoundFile> open(std::string_view name);
    ~SoundFile();

    int channels() const;
    int rate() const;
    std::int64_t frames() const;
    float seconds() const { return float(frames()) / float(rate()); }

    void seek(float second);
    /// The next frames, interleaved. At the end there are fewer than `count`, unless `loop` lets the start follow.
    std::vector<std::int16_t> read(std::int64_t count, bool loop = false);

private:
    SoundFile();

    std::unique_ptr<OggVorbis_File> file;
};

} // namespace platform
