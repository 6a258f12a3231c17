/*
 * Advances one 64-bit state by a fixed step per draw and mixes a copy of it into the result. The
 * ranged draws are cut from those bits.
 */
#include "platform/random.h"

// SplitMix64: every seed, small ones too, gives a well-mixed stream.
std::uint64_t Random::bits() {
    std::uint64_t mixed = state += 0x9e3779b97f4a7c15;
    mixed = (mixed ^ (mixed >> 30)) * 0xbf58476d1ce4e5b9;
    mixed = (mixed ^ (mixed >> 27)) * 0x94d049bb133111eb;
    return mixed ^ (mixed >> 31);
}

int Random::integer(int low, int high) {
    if (high <= low) return low;
    // Widened before subtracting, as the distance between two ints can exceed an int.
    const auto span = static_cast<std::uint64_t>(std::int64_t{high} - low);
    return static_cast<int>(low + static_cast<std::int64_t>(bits() % span));
}

float Random::real(float low, float high) {
    // 24 bits, which a float holds exactly; the largest draw divides to 1, so `high` can occur.
    constexpr std::uint64_t largest = (1 << 24) - 1;
    return low + (high - low) * (static_cast<float>(bits() & largest) / largest);
}

Random& platform::random() {
    static Random source;
    return source;
}

Random& platform::decorRandom() {
    static Random source(2);
    return source;
}
