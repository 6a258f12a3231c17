#pragma once

#include <cstdint>
#include <iterator>
#include <utility>

/// A random source with explicit state: one seed gives the same draws on every machine.
class Random {
public:
    explicit Random(std::uint64_t seed = 1) : state(seed) {}

    void seed(std::uint64_t value) { state = value; }
    std::uint64_t bits();

    /// From [low, high); `low` when the range is empty.
    int integer(int low, int high);
    /// From [low, high].
    float real(float low = 0, float high = 1);
    bool chance(float probability) { return real() < probability; }

    /// One element of a list that is not empty.
    template <class List>
    decltype(auto) pick(List&& list) {
        return list[integer(0, static_cast<int>(std::size(list)))];
    }

    template <class List>
    void shuffle(List& list) {
        for (int i = static_cast<int>(std::size(list)); i > 1; --i) std::swap(list[i - 1], list[integer(0, i)]);
    }

private:
    std::uint64_t state;
};

namespace platform {

/// The source of every draw that can change the game.
Random& random();
/// The source for looks and sounds, so that a sparkle more or less never changes a game.
Random& decorRandom();

} // namespace platform
