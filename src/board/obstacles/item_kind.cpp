/*
 * Spells item kinds and builds their goal keys. The table is indexed by the enum's value, so both
 * must keep the same order; the assertion catches a differing length but not two swapped names.
 */
#include "board/obstacles/item_kind.h"

#include <iterator>

namespace {

// clang-format off
constexpr const char* names[] = {
    "bubble", "ball", "ice", "jail", "lego", "colorLego", "prisoner", "moneyBox", "bomb", "bbomb", "bchameleon",
    "randBlock", "randObject", "toaster", "voodieJail", "poolColor", "pool8", "iceGenerator", "sewingMachine",
    "sandClock", "secuencer", "randomSecuencer", "magnet", "matcher", "ballon", "ballonGenerator", "laserAuto",
    "laserManual", "voodieBallon", "voodieBallonGenerator", "randBObject", "flyingVoodie", "reward",
    "blockGenerator", "star", "voodie", "mole", "clam", "target", "jelly", "ufo", "curtain", "honeyComb",
    "lightSerie", "pup1", "pup2", "pup3",
};
// clang-format on
static_assert(std::size(names) == itemKindCount);

} // namespace

const char* nameOf(ItemKind kind) {
    return names[static_cast<int>(kind)];
}

// The plural is a bare "s", so jelly gives "jellys", while pup1 stays "pup1".
std::string goalKeyOf(ItemKind kind) {
    return std::string(nameOf(kind)) + (kind >= ItemKind::pup1 ? "" : "s");
}
