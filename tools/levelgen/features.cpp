/*
 * Holds the table of the story's features and decides which of them can share a tower. The traits
 * in the rows do that work: getsOnWith() sets what one feature shuns against what the other is, in
 * both directions, after refusing a shared goal and a pair of trims. all() hands out the table in
 * its own order, and named() finds one row of it by name. Both lead into the same constant array,
 * so a feature is passed about as the address of its row, and that address is also its identity.
 */
#include "levelgen/features.h"

#include <algorithm>
#include <stdexcept>
#include <string>

namespace {

using namespace trait;
using enum Feature::Role;
using enum Feature::Digit;
using enum Feature::Band;

// For the `is` column. Either bit is enough for another row to refuse these features: time bombs
// shun hazards, and so never share a tower with invaders.
constexpr unsigned invader = climber | hazard;
// For the `shuns` column of the same features. The hazard bit is in both masks, so two rows that
// use them refuse each other. Invaders and caged invaders have different goals, and this bit alone
// keeps them apart.
constexpr unsigned inInvadersWay = anchor | riser | turning | hazard;
// Each row with this mask is a riser itself, so balloons and dark balloons refuse each other. Each
// row that spreads is an anchor too, so the spreads bit decides nothing until a feature spreads
// without being one.
constexpr unsigned inRisersWay = anchor | turning | riser | spreads;

// The progression of the story. Where a debut is no lesson, the feature gets a gentle level to itself.
// clang-format off
constexpr Feature features[] = {
    // name              debut role      goal               code cost   is                  shuns
    {"colours",          1,   Colours,  "",                 0},
    {"balls",            2,   Body,     "balls",            80,  0.4f,  falls},
    {"prisoners",        4,   Jewel,    "prisoners",        60,  2.4f,  sinker,             fixture | turning,  None, High, 12},
    {"invaders",         6,   Invaders, "chars",            0,   1.3f,  invader,            inInvadersWay},
    {"arrows",           10,  Jewel,    "pup1",             340, 4.5f,  blasting,           0,                  None, Middle, 6, 2.5f},
    {"bubbles",          12,  Body,     "bubbles",          10,  0.4f,  hanging,            fixture},
    {"blocks",           17,  Body,     "legos",            20,  0.45f, anchor},
    {"bombs",            24,  Jewel,    "pup2",             350, 4,     blasting,           0,                  None, Middle, 6, 1.5f},
    {"colour blocks",    28,  Trim,     "colorLegos",       30,  1.2f,  anchor,             0,                  Colour},
    {"jails",            35,  Body,     "jails",            40,  0.7f,  anchor,             0,                  Colour},
    {"colour bursts",    41,  Jewel,    "pup3",             360, 5,     blasting,           0,                  None, Middle, 4, 1.3f},
    {"ice",              46,  Body,     "ices",             9,   0.4f,  anchor | spreads,   spreads},
    {"money boxes",      58,  Trim,     "moneyBoxs",        70,  1.2f,  blasting},
    {"blank boxes",      71,  Body,     "randBlocks",       130, 0.4f,  falls},
    {"toasters",         81,  Body,     "toasters",         150, 0.4f},
    {"buttoned balls",   89,  Body,     "balls",            80,  0.75f, 0,                  0,                  Hits},
    {"sturdy blocks",    101, Body,     "legos",            20,  1.1f,  anchor,             0,                  Hits},
    {"surprises",        111, Trim,     "randObjects",      140, 1.1f,  falls,              sinker | riser | hanging},
    {"magnets",          121, Body,     "magnets",          230, 0.4f,  falls},
    {"chameleons",       130, Body,     "bchameleons",      120, 0.55f, falls},
    {"time bombs",       143, Jewel,    "bbombs",           110, 1.8f,  hazard,             hazard | anchor,    Timer, Middle, 9},
    {"candies",          152, Trim,     "poolColors",       160, 1.1f,  falls,              0,                  Colour},
    {"poison",           160, Jewel,    "",                 170, 4,     hazard | fragile | sinker, hazard | blasting, None, Middle, 4},
    {"helmets",          176, Invaders, "chars",            3,   1.7f,  invader,            inInvadersWay},
    {"ice jars",         186, Body,     "ices",             9,   0.45f, anchor | spreads | fixture, spreads,    None, Ground, 3, 1, 91},
    {"gum machines",     201, Jewel,    "sewingMachines",   200, 4.5f,  fixture,            0,                  None, Low, 6, 6},
    {"caged invaders",   212, Jewel,    "voodieJails",      180, 2.2f,  invader,            inInvadersWay,      None, Low, 10},
    {"hourglasses",      226, Jewel,    "sandClocks",       210, 4,     0,                  0,                  None, Low, 4},
    {"lamps",            237, Jewel,    "secuencers",       220, 1.8f,  0,                  anchor,             None, Middle, 12},
    {"totems",           251, Jewel,    "matchers",         240, 2.5f,  0,                  anchor,             Symbol, Middle, 6},
    {"curtains",         264, Body,     "curtains",         560, 0.4f,  hanging,            fixture | hanging},
    {"strongboxes",      276, Trim,     "moneyBoxs",        70,  3.2f,  blasting,           0,                  Hits},
    {"honeycombs",       291, Body,     "honeyCombs",       570, 1.1f,  anchor,             0,                  Hits},
    {"targets",          304, Body,     "targets",          530, 0.75f, falls},
    {"silver coins",     316, Body,     "rewards",          370, 0.4f,  falls},
    {"balloons",         328, Jewel,    "ballons",          250, 2,     riser | fragile | fixture, inRisersWay | blasting | stone, None, Middle, 12, 0.8f, 270},
    {"balloon pumps",    330, Jewel,    "ballons",          270, 3.5f,  riser | fragile | fixture, inRisersWay | blasting | stone, None, Low, 6, 1.2f},
    {"rings",            364, Rings,    "",                 0,   1,     turning,            anchor | stone | fixture},
    {"eggs",             376, Trim,     "clams",            520, 1.5f,  falls},
    {"jelly",            388, Scatter,  "jellys",           0,   0.8f,  anchor | spreads,   spreads | sinker | hanging},
    {"fairy lights",     401, Body,     "lightSeries",      580, 1.1f,  anchor,             0,                  Hits},
    {"cupcakes",         413, Jewel,    "",                 380, 4,     fixture,            0,                  None, Middle, 5},
    {"row robots",       426, Jewel,    "",                 280, 8,     blasting | fixture, 0,                  Charge, Low, 2},
    {"row dragons",      434, Jewel,    "laserManuals",     260, 4.5f,  blasting | fixture, anchor,             None, Low, 5, 1.3f},
    {"turtles",          446, Trim,     "moles",            510, 2.2f,  anchor},
    {"column robots",    456, Jewel,    "",                 480, 5,     blasting | fixture, 0,                  Charge, Ground, 4},
    {"saucers",          465, Body,     "ufos",             550, 0.4f,  falls},
    {"signals",          474, Jewel,    "randomSecuencers", 310, 1.8f,  0,                  anchor,             None, Middle, 12},
    {"column dragons",   483, Jewel,    "laserManuals",     460, 4.5f,  blasting | fixture, anchor,             None, Low, 5, 1.3f},
    {"flies",            492, Jewel,    "flyingVoodies",    330, 2.2f,  0,                  anchor | turning,   None, Middle, 8},
    {"dark balloons",    501, Jewel,    "",                 290, 3,     hazard | riser,     inRisersWay | hazard, None, NearTop, 6},
    {"dark pumps",       513, Jewel,    "",                 300, 6,     hazard | riser | fixture, inRisersWay | hazard | stone, None, NearTop, 3},
    {"dark surprises",   523, Trim,     "randBObjects",     320, 1.6f,  hazard,             hazard | anchor | blasting},
    {"snake",            534, Jewel,    "",                 98,  8,     stone | fixture,    hanging | sinker | riser, None, Middle, 2},
};
// clang-format on

} // namespace

// The answer is the same whichever of the two is asked. It covers one pair, so a tower of three
// features needs every pair tested.
bool Feature::getsOnWith(const Feature& other) const {
    // Sameness is told by address, so both must be rows of the table and not copies. Balls and
    // buttoned balls are two rows with the goal `balls`, and are refused. Empty goals do not count
    // as shared: colours and poison both have one and still get on.
    if (this == &other || (!goal.empty() && goal == other.goal)) return false;
    // The traits would let money boxes and candies through, since neither shuns anything; only
    // this line parts them.
    if (role == Trim && other.role == Trim) return false;
    // Both directions are needed, as often only one side shuns. Prisoners shun fixture | turning,
    // 512 + 1024 = 1536, and gum machines are a fixture, 512, but shun nothing. 1536 & 512 is not
    // zero, so the pair is refused, by the first half or the second depending on who is asked.
    return !(shuns & other.is) && !(other.shuns & is);
}

// Nothing sorts the rows, so the promised order of debuts is the order in which they are written.
// A new feature has to go in at the place of its debut.
std::span<const Feature> Feature::all() {
    return features;
}

// Compares whole names, case included, so `Balls` and `ball` both throw. Only the first of two
// equal names could ever be found, so names must stay unique.
const Feature& Feature::named(std::string_view name) {
    const Feature* found = std::ranges::find(features, name, &Feature::name);
    // The end has to be ruled out before the dereference below.
    if (found == std::end(features)) throw std::invalid_argument("there is no feature " + std::string(name));
    return *found;
}
