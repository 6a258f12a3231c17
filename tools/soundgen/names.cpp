/*
 * Turns the names in a score into MIDI numbers, instruments into programs and drums or notes into
 * keys, with an empty result for an unknown name so that the caller can try another meaning or
 * refuse it.
 */
#include "soundgen/names.h"

#include "soundgen/score.h"

#include <map>

namespace {

using Names = std::map<std::string_view, int>;

// Programs count from zero, as FluidSynth takes them. The entry for drums is a marker outside that
// range, which playInstruments answers with the drum bank.
const Names programs{
    {"piano", 0},
    {"epiano", 4},
    {"celesta", 8},
    {"glock", 9},
    {"musicbox", 10},
    {"vibes", 11},
    {"marimba", 12},
    {"xylo", 13},
    {"bells", 14},
    {"accordion", 21},
    {"guitar", 24},
    {"bass", 32},
    {"strings", 48},
    {"pizzicato", 45},
    {"harp", 46},
    {"timpani", 47},
    {"choir", 53},
    {"trumpet", 56},
    {"trombone", 57},
    {"tuba", 58},
    {"muted", 59},
    {"horn", 60},
    {"brass", 61},
    {"oboe", 68},
    {"bassoon", 70},
    {"clarinet", 71},
    {"piccolo", 72},
    {"flute", 73},
    {"whistle", 78},
    {"ocarina", 79},
    {"pad", 89},
    {"crystal", 98},
    {"banjo", 105},
    {"kalimba", 108},
    {"tinkle", 112},
    {"agogo", 113},
    {"steel", 114},
    {"block", 115},
    {"taiko", 116},
    {"tom", 117},
    {"bird", 123},
    {"applause", 126},
    {"drums", Track::drums},
};

const Names drums{
    {"kick", 36},  {"stick", 37}, {"snare", 38},  {"clap", 39},    {"hat", 42},      {"lowtom", 45}, {"crash", 49},
    {"ride", 51},  {"tamb", 54},  {"splash", 55}, {"cowbell", 56}, {"bongo", 60},    {"conga", 63},  {"shaker", 70},
    {"guiro", 73}, {"clave", 75}, {"tick", 76},   {"tock", 77},    {"triangle", 81}, {"sleigh", 83},
};

std::optional<int> lookUp(const Names& names, std::string_view name) {
    const auto found = names.find(name);
    return found == names.end() ? std::nullopt : std::optional(found->second);
}

} // namespace

std::optional<int> programNamed(std::string_view name) {
    return lookUp(programs, name);
}

std::optional<int> keyNamed(std::string_view name) {
    if (const auto drum = lookUp(drums, name)) return drum;
    // A note is a letter and an octave from 0 to 8, with at most one character between them.
    if (name.size() < 2 || name.size() > 3 || name.back() < '0' || name.back() > '8') return std::nullopt;
    // The position in this string is the number of semitones above c, with dots in the places of
    // the black keys: g is at 7.
    const std::size_t step = std::string_view("c.d.ef.g.a.b").find(name.front());
    const bool altered = name.size() == 3;
    if (step == std::string_view::npos || (altered && name[1] != '#' && name[1] != 'b')) return std::nullopt;
    // So c4 is 12 * 5 + 0 = 60, and bb2 is 12 * 3 + 11 - 1 = 46.
    return 12 * (name.back() - '0' + 1) + static_cast<int>(step) + (!altered ? 0 : name[1] == '#' ? 1 : -1);
}
