#pragma once

#include <string>

/// The kinds of obstacle and goal item. The values are stored: the weekly contest names its challenge by them.
// clang-format off
enum class ItemKind {
    bubble, ball, ice, jail, lego, colorLego, prisoner, moneyBox, bomb, bbomb, bchameleon, randBlock, randObject,
    toaster, voodieJail, poolColor, pool8, iceGenerator, sewingMachine, sandClock, secuencer, randomSecuencer,
    magnet, matcher, ballon, ballonGenerator, laserAuto, laserManual, voodieBallon, voodieBallonGenerator,
    randBObject, flyingVoodie, reward, blockGenerator, star, voodie, mole, clam, target, jelly, ufo, curtain,
    honeyComb, lightSerie, pup1, pup2, pup3,
};
// clang-format on

inline constexpr int itemKindCount = static_cast<int>(ItemKind::pup3) + 1;

/// As the kind is spelt above.
const char* nameOf(ItemKind kind);
/// The key of the kind's goal counter. A level keeps no counter for the kinds that cannot be goals.
std::string goalKeyOf(ItemKind kind);
