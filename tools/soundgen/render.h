#pragma once

/// From a score to samples.

#include "soundgen/score.h"

#include <cstdint>

inline constexpr int sampleRate = 44100;

struct Recording {
    std::vector<float> left;
    std::vector<float> right;
};

/// Both add to what the recording holds, which must be long enough.
void playInstruments(const Score& score, const std::string& soundfont, Recording& recording);
void playGlide(const Glide& glide, Recording& recording);

/// Interleaved if the score is in stereo; trimmed, or folded into a seamless loop; at the score's level.
std::vector<std::int16_t> render(const Score& score, const std::string& soundfont);
