/*
 * Maps an effect code to its blast shape, touch lock and colour delay through one table, and works
 * out which code or power-up a group earns. combine builds a code such as 31 from the kinds in a
 * group, and the lookups take that code, so a new one needs its own row.
 */
#include "board/rules/power_up_rules.h"

#include "core/global.h"

#include <algorithm>

namespace effect {
namespace {

struct Rule {
    int code;
    BlastShape shape;
    int lockUnits;
    float colorFollowUp;
};

using enum BlastShape;

constexpr Rule rules[] = {
    {horizontalArrow, Row, 17, 0},
    {verticalArrow, Column, 22, 0},
    {bomb, Bomb, 17, 0},
    {color, None, 30, 0},
    {areaBooster, BigBomb, 0, 0},
    {11, Cross, 65, 0},
    {21, Cross, 40, 0},
    {22, Cross, 40, 0},
    {31, ThreeRows, 77, 0},
    {32, ThreeColumns, 45, 0},
    {bigBomb, BigBomb, 31, 0},
    {41, Cross, 65, 1.33f},
    {42, Cross, 65, 1.33f},
    {43, BigBomb, 77, 2},
    {44, TripleCross, 85, 2},
    {autoLaserRow, Row, 0, 0},
    {manualLaserRow, Row, 0, 0},
    {autoLaserColumn, Column, 0, 0},
    {manualLaserColumn, Column, 0, 0},
};

Rule ruleOf(int code) {
    const Rule* found = std::ranges::find(rules, code, &Rule::code);
    // A code without a row, such as colorBooster, takes no cells, locks for 0 units and has no
    // colour delay.
    return found != std::end(rules) ? *found : Rule{code, None, 0, 0};
}

} // namespace

BlastShape shapeOf(int code) {
    return ruleOf(code).shape;
}

float colorFollowUpDelay(int code) {
    return ruleOf(code).colorFollowUp;
}

int lockUnits(int code) {
    return ruleOf(code).lockUnits;
}

Combination combine(std::span<const Member> members) {
    if (members.empty()) return {};
    const int tapped = members.front().kind;
    if (members.size() == 1) return {tapped, members.front().colorTarget};

    int high = none, second = none, colorTarget = 0;
    // A later member of equal kind takes the lead, and its colour target with it. A tapped arrow 1
    // beside two bombs runs (high, second) through (1, 0), (3, 1) and (3, 3); the arrow then
    // replaces second, which gives 31.
    for (const Member& member : members) {
        if (member.kind >= high) {
            second = high;
            high = member.kind;
            colorTarget = member.colorTarget;
        } else if (second == none) {
            second = member.kind;
        }
    }
    // A tapped arrow gives the blast its direction, even beside several bombs.
    if (tapped <= verticalArrow && (second <= verticalArrow || high == bomb)) second = tapped;
    return {10 * high + second, colorTarget};
}

int powerUpForGroup(int cubes, bool widerThanTall, int highestLevel, GroupSizes sizes) {
    // With the default sizes 12 cubes leave a colour power-up, or a bomb below the colour level.
    // Below the arrow level no size leaves anything.
    if (cubes < sizes.arrow || highestLevel < Global::MIN_LEVEL_FOR_PU_ARROWS) return none;
    if (cubes < sizes.bomb || highestLevel < Global::MIN_LEVEL_FOR_PU_BOMBS)
        return widerThanTall ? horizontalArrow : verticalArrow;
    if (cubes < sizes.color || highestLevel < Global::MIN_LEVEL_FOR_PU_COLOR) return bomb;
    return color;
}

} // namespace effect
