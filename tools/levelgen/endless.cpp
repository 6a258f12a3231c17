#include "levelgen/endless.h"

#include "levelgen/designer.h"

namespace {

constexpr int rows = 9;
/// With fewer, most runs snowball from blast to blast.
constexpr int colours = 5;
constexpr int coinCode = 370;
/// Coins come thick at first and thin out about every third move, so that no run is worth a fortune.
constexpr int coinFrequency = 2;
constexpr int coinPace = -3;
/// More waves than anyone outlasts.
constexpr int waves = 200;

/// Something that comes down with the refills, and about every `quickens` moves a little more often.
struct Rain {
    std::string_view key;
    int frequency = 0;
    int quickens = 0;
};

/// Whatever the tournament asks for is met in every tower, for its newest players have no other place to meet it.
constexpr Rain everywhere[] = {{"balls", 25}, {"prisoners", 30}, {"moneyBoxs", 30},
                               {"pup1", 60},  {"pup2", 80},      {"pup3", 100}};

/// The first of them stand in a ring near the ground. Blocks and ice come with no refill, but the ice spreads.
struct Ring {
    int code;
    int row;
    int first;
    int apart;
};

// Blocks, ice, prisoners and money boxes.
constexpr Ring rings[] = {{20, 0, 2, 3}, {9, 0, 4, LevelTemplate::columns}, {60, 1, 3, 6}, {70, 2, 5, 6}};

struct Variant {
    std::string_view suffix;
    /// Invaders in a wave, and how often one wears a helmet.
    int wave;
    int helmets;
    Rain first;
    Rain second = {};
};

// What each adds is taught by the level that lets it into the draw. Invaders end the run.
constexpr Variant variants[] = {
    {"", 5, 0, {"balls", 12, 8}},
    {"a", 5, 0, {"prisoners", 16, 6}, {"pup1", 40}},
    {"b", 5, 0, {"moneyBoxs", 18, 5}, {"pup2", 45}},
    {"c", 4, 0, {"bbombs", 20, 3}, {"bchameleons", 14}},
    {"d", 4, 3, {"voodieJails", 26, 4}, {"randBlocks", 12}},
    {"e", 3, 0, {"bbombs", 26, 3}, {"pool8s", 60, 2}},
    {"f", 4, 2, {"randBObjects", 20, 4}, {"poolColors", 15}},
};

LevelTemplate design(const Variant& variant, int index) {
    LevelTemplate level = blankLevel(rows, colours);
    level.setData("arcade", 1);
    level.setMetaData("rewards", 0, coinFrequency);
    level.setData("rewards", coinPace);
    // A garland of coins to begin with, which swings wider in some variants than in others.
    const int swing = 2 + index % 3;
    for (int column = 0; column < LevelTemplate::columns; column += 2) {
        const int phase = column / 2 % (2 * swing);
        level.tower[3 + std::min(phase, 2 * swing - phase)][column] = coinCode;
    }
    level.setData("numChars", variant.wave * waves);
    level.setData("waves", waves);
    level.setData("ironclad", variant.helmets);
    for (int invader = 0; invader < variant.wave; ++invader)
        level.setSpawner(invader * LevelTemplate::columns / variant.wave);
    for (const auto& [code, row, first, apart] : rings)
        for (int column = first; column < LevelTemplate::columns; column += apart)
            level.tower[rows - row][column] = code;
    std::vector<Rain> rains(std::begin(everywhere), std::end(everywhere));
    rains.insert(rains.end(), {variant.first, variant.second});
    for (const Rain& rain : rains) {
        if (rain.key.empty()) continue;
        level.setMetaData(rain.key, 0, rain.frequency);
        // With no goals to hold, the goal cells hold the pace.
        level.setData(rain.key, rain.quickens);
    }
    return level;
}

} // namespace

std::vector<std::pair<std::string, LevelTemplate>> designEndlessLevels() {
    const std::string name = levelFiles::nameOf(MapKind::Story, levelFiles::firstEndlessLevel);
    std::vector<std::pair<std::string, LevelTemplate>> levels;
    for (const Variant& variant : variants)
        levels.emplace_back(name + std::string(variant.suffix), design(variant, static_cast<int>(levels.size())));
    return levels;
}
