#pragma once

#include <array>
#include <initializer_list>
#include <string>
#include <string_view>

// clang-format off
/// The kinds of obstacle and goal item on the board, each with what the player sees. The weekly contest names its
/// challenges by them too.
enum class conditionType {
    bubble,                ///< caution tape
    ball,                  ///< yarn ball, with buttons when it takes more hits
    ice,                   ///< slime
    jail,                  ///< spider web on a block
    lego,                  ///< magic box
    colorLego,             ///< magic box with a coloured sword
    prisoner,              ///< caged cat, for the ground
    moneyBox,              ///< shield
    bomb,                  ///< never on the board; a bomb is `pup2`
    bbomb,                 ///< time bomb
    bchameleon,            ///< rainbow rupee
    randBlock,             ///< cardboard box
    randObject,            ///< surprise box
    toaster,               ///< toaster
    voodieJail,            ///< caged bandit
    poolColor,             ///< candy
    pool8,                 ///< poison candy
    iceGenerator,          ///< slime jar
    sewingMachine,         ///< gum machine
    sandClock,             ///< hourglass
    secuencer,             ///< torch
    randomSecuencer,       ///< signal
    magnet,                ///< magnet
    matcher,               ///< totem
    ballon,                ///< balloon
    ballonGenerator,       ///< balloon machine
    laserAuto,             ///< robot
    laserManual,           ///< dragon
    voodieBallon,          ///< bandit balloon
    voodieBallonGenerator, ///< bandit balloon machine
    randBObject,           ///< dark surprise box
    flyingVoodie,          ///< fly
    reward,                ///< gift
    blockGenerator,        ///< cupcake
    star,                  ///< star of a level, in the contest
    voodie,                ///< bandit dog, in the contest
    mole,                  ///< turtle
    clam,                  ///< egg
    target,                ///< target
    jelly,                 ///< jelly
    ufo,                   ///< flying saucer
    curtain,               ///< curtain
    honeyComb,             ///< honeycomb
    lightSerie,            ///< fairy lights
    pup1,                  ///< MitzlSnack, which blasts a line. The power-ups stay last.
    pup2,                  ///< bomb
    pup3,                  ///< Mystical Cat, which blasts a colour
};

/// In the same order.
inline constexpr auto conditionTypeNames = std::to_array<std::string_view>({
    "bubble", "ball", "ice", "jail", "lego", "colorLego", "prisoner", "moneyBox", "bomb", "bbomb", "bchameleon",
    "randBlock", "randObject", "toaster", "voodieJail", "poolColor", "pool8", "iceGenerator", "sewingMachine",
    "sandClock", "secuencer", "randomSecuencer", "magnet", "matcher", "ballon", "ballonGenerator", "laserAuto",
    "laserManual", "voodieBallon", "voodieBallonGenerator", "randBObject", "flyingVoodie", "reward",
    "blockGenerator", "star", "voodie", "mole", "clam", "target", "jelly", "ufo", "curtain", "honeyComb",
    "lightSerie", "pup1", "pup2", "pup3",
});
// clang-format on
static_assert(conditionTypeNames.size() == static_cast<int>(conditionType::pup3) + 1, "a kind lacks its name");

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

/// It stays where it is, and so does all that lies on it.
constexpr bool holdsItsColumn(conditionType kind) {
    using enum conditionType;
    return isAmong(kind, {ice, jail, lego, colorLego, mole, jelly, honeyComb, lightSerie});
}
