/*
 * Translates numbers into items. A level's cell code is looked up in a table, with ice and its
 * generator as special cases. A random object carries a pick: 1 to 8 name a place in the first
 * set, 11 to 18 one in the second, and 0 and 10 leave the place to chance. pickOf forms that
 * number, itemOfPick settles it with the caller's random source, and pickMayGive tells without
 * drawing what could come out, so it has to follow the redraw rules of itemOfPick.
 */
#include "board/obstacles/item_codes.h"

#include "board/rules/cell_code.h"
#include "platform/random.h"

#include <algorithm>

using enum conditionType;

namespace {

struct Code {
    int condition;
    conditionType kind;
    bool vertical = false;
};

// clang-format off
constexpr Code codes[] = {
    {1, bubble},         {2, lego},             {3, colorLego},              {4, jail},
    {6, prisoner},       {7, moneyBox},         {8, ball},                   {11, bbomb},
    {12, bchameleon},    {13, randBlock},       {14, randObject},            {15, toaster},
    {16, poolColor},     {17, pool8},           {18, voodieJail},            {20, sewingMachine},
    {21, sandClock},     {22, secuencer},       {23, magnet},                {24, matcher},
    {25, ballon},        {26, laserManual},     {27, ballonGenerator},       {28, laserAuto},
    {29, voodieBallon},  {31, randomSecuencer}, {30, voodieBallonGenerator}, {32, randBObject},
    {33, flyingVoodie},  {34, pup1},            {35, pup2},                  {36, pup3},
    {37, reward},        {38, blockGenerator},  {46, laserManual, true},     {48, laserAuto, true},
    {51, mole},          {52, clam},            {53, target},                {55, ufo},
    {56, curtain},       {57, honeyComb},       {58, lightSerie},
};
// clang-format on

constexpr int iceGeneratorCode = 91;
constexpr int secondSet = 10;
constexpr int picksInASet = 8;

// The tens select the set and the last digit the place: 13 gives set 1, place 2, a voodieJail.
// Numbers outside both sets, such as 9 or 20, fall back to ball.
conditionType kindOfPick(int pick) {
    constexpr conditionType kinds[][picksInASet] = {
        {ball, ice, lego, colorLego, moneyBox, pup1, pup2, jail},
        {pool8, sandClock, voodieJail, voodieBallon, ballon, pup1, bbomb, poolColor},
    };
    const int place = pick % secondSet - 1;
    return pick < 2 * secondSet && place >= 0 && place < picksInASet ? kinds[pick / secondSet][place] : ball;
}

} // namespace

std::optional<ItemOrder> itemOfCode(int condition, int digit) {
    const Code* code = std::ranges::find(codes, condition, &Code::condition);
    const bool listed = code != std::end(codes);
    // This test comes first, so the ice digit yields ice even for a condition that the table
    // lacks. The kinds named here keep that digit for themselves.
    if (digit == CellCode::iceDigit &&
        !(listed && isAmong(code->kind, {bubble, lego, colorLego, ball, mole, clam, curtain})))
        return ItemOrder{ice};
    // Condition 9 is not in the table, so 9 with digit 1 must be caught before unlisted conditions
    // are turned away.
    if (condition * 10 + digit == iceGeneratorCode) return ItemOrder{iceGenerator};
    if (!listed) return std::nullopt;
    return ItemOrder{code->kind, digit, code->vertical};
}

// Digit 3 of a randBObject becomes pick 13, that of a randObject stays 3.
int pickOf(const ItemOrder& randomObject) {
    return randomObject.digit + (randomObject.kind == randBObject ? secondSet : 0);
}

bool pickMayGive(int pick, conditionType kind) {
    // What has no room at the tower's edge is drawn anew.
    const bool drawn = pick % secondSet == 0 || isAmong(kindOfPick(pick), {pool8, ballon, voodieBallon});
    if (!drawn) return kindOfPick(pick) == kind;
    // Scanning the pick's own set is enough, because the three kinds that can be redrawn belong to
    // the second set and a redraw starts from pick 10. So pick 11 may give any kind of that set.
    for (int place = 1; place <= picksInASet; ++place)
        if (kindOfPick(pick / secondSet * secondSet + place) == kind) return true;
    return false;
}

ItemOrder itemOfPick(int pick, int cubeColor, bool inBottomRow, bool inTopRow, Random& chance) {
    // The two that can lose the level come only half as often when they are drawn.
    bool spared = false;
    // A rejected kind restarts at 10. Pick 11 in the bottom row is pool8 and refused, so the next
    // pass draws from 11 to 18. The sparing is rolled anew on each such pass, and a pick fixed by
    // the level is not spared on its first.
    for (;; pick = secondSet) {
        if (pick == secondSet) spared = chance.chance(0.5f);
        if (pick == 0 || pick == secondSet) pick += chance.integer(1, picksInASet + 1);
        const conditionType kind = kindOfPick(pick);
        if (spared && isAmong(kind, {pool8, bbomb})) continue;
        if ((inBottomRow && kind == pool8) || (inTopRow && isAmong(kind, {ballon, voodieBallon}))) continue;
        return {kind, kind == bbomb ? cubeColor : 0};
    }
}
