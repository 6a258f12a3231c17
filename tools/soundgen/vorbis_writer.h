#pragma once

#include <cstdint>
#include <ostream>
#include <span>

/// Writes interleaved samples as an Ogg Vorbis file, which decodes to exactly as many.
void writeVorbis(std::ostream& out, std::span<const std::int16_t> samples, int channels, int rate);
