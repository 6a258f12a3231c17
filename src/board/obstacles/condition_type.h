#pragma once

#include <array>
#include <initializer_list>
#include <string>
#include <string_view>

// clang-format off
/// The kinds of obstacle and goal item on the board. The weekly contest names its challenges by them too.
enum class conditionType {
    bubble, ball, ice, jail, lego, colorLego, prisoner, moneyBox, bomb, bbomb, bchameleon, randBlock, randObject,
    toaster, voodieJail, poolColor, pool8, iceGenerator, sewingMachine, sandClock, secuencer, randomSecuencer,
    magnet, matcher, ballon, ballonGenerator, laserAuto, laserManual, voodieBallon, voodieBallonGenerator,
    randBObject, flyingVoodie, reward, blockGenerator, star, voodie, mole, clam, target, jelly, ufo, curtain,
    honeyComb, lightSerie, pup1, pup2, pup3,
};

inline constexpr std::array<std::string_view, 47> conditionTypeNames{
    "bubble", "ball", "ice", "jail", "lego", "colorLego", "prisoner", "moneyBox", "bomb", "bbomb", "bchameleon",
    "randBlock", "randObject", "toaster", "voodieJail", "poolColor", "pool8", "iceGenerator", "sewingMachine",
    "sandClock", "secuencer", "randomSecuencer", "magnet", "matcher", "ballon", "ballonGenerator", "laserAuto",
    "laserManual", "voodieBallon", "voodieBallonGenerator", "randBObject", "flyingVoodie", "reward",
    "blockGenerator", "star", "voodie", "mole", "clam", "target", "jelly", "ufo", "curtain", "honeyComb",
    "lightSerie", "pup1", "pup2", "pup3",
};
// clang-format on

constexpr std::string_view nameOf(conditionType kind) {
    return conditionTypeNames[static_cast<int>(kind)];
}

/// The key of the kind's goal counter. A level keeps no counter for the kinds that cannot be goals.
inline std::string goalKeyOf(conditionType kind) {
    return std::string(nameOf(kind)) + (kind >= conditionType::pup1 ? "" : "s");
}

constexpr bool isAmong(conditionType kind, std::initializer_list<conditionType> kinds) {
    for (conditionType each : kinds)
        if (each == kind) return true;
    return false;
}
