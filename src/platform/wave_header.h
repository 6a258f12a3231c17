/*
 * Describes the header of a WAV file field by field, in the order of the file, so the struct must
 * keep its size of 44 bytes. The derived sizes are filled in by describe, while isSound must hold
 * before seconds is used, since it rules out a division by zero.
 */
#pragma once

#include <cstdint>
#include <string_view>

/// The 44 bytes that open a WAV file of 16-bit samples, as the sound generator writes them and the game reads them.
struct WaveHeader {
    char riff[4] = {'R', 'I', 'F', 'F'};
    std::uint32_t bytesAfterThis = 0;
    char format[8] = {'W', 'A', 'V', 'E', 'f', 'm', 't', ' '};
    std::uint32_t formatBytes = 16;
    std::uint16_t encoding = 1;
    std::uint16_t channels = 0;
    std::uint32_t rate = 0;
    std::uint32_t bytesPerSecond = 0;
    std::uint16_t bytesPerFrame = 0;
    std::uint16_t bitsPerSample = 16;
    char data[4] = {'d', 'a', 't', 'a'};
    std::uint32_t dataBytes = 0;

    static WaveHeader describe(std::uint16_t channels, std::uint32_t rate, std::uint32_t dataBytes) {
        const auto frame = static_cast<std::uint16_t>(channels * 2);
        // 36 is the header's 44 bytes less the first 8, which the count leaves out. One channel at
        // 22050 gives 2 bytes per frame and 44100 per second.
        return {.bytesAfterThis = dataBytes + 36,
                .channels = channels,
                .rate = rate,
                .bytesPerSecond = rate * frame,
                .bytesPerFrame = frame,
                .dataBytes = dataBytes};
    }

    bool isSound() const { return std::string_view(data, 4) == "data" && bitsPerSample == 16 && bytesPerSecond > 0; }
    float seconds() const { return static_cast<float>(dataBytes) / static_cast<float>(bytesPerSecond); }
};

static_assert(sizeof(WaveHeader) == 44);
