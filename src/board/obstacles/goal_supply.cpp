/*
 * Decides whether the level's goals can still be met, by comparing what each counter still wants
 * with an upper estimate of what the board can yield. A Supply collects the items in play and the
 * kinds still being delivered once, when it is built, and then answers per kind from those two
 * lists. Both public functions build a fresh one, so their answer describes the board at that
 * moment. The estimate leans high: one random object counts towards each kind that it might
 * become, even if several goals want it.
 */
#include "board/obstacles/goal_supply.h"

#include "board/characters/fliying_npc.h"
#include "board/obstacles/win_condition.h"
#include "board/surroundings.h"

#include <algorithm>

using namespace surroundings;
using enum conditionType;

namespace {

/// More than any goal asks for.
constexpr int plenty = 1'000'000;

/// The items that have not been counted or burst yet, those in the entry row and on the move included.
std::vector<const WinCondition*> itemsInPlay(const TowerControll& board) {
    // These are plain pointers to items that the board owns, so the list is good only until the
    // board next changes.
    std::vector<const WinCondition*> items;
    for (const Ref<WinCondition>& item : board.obstacles.hanging) items.push_back(item.get());
    for (const Object* child : board.object().children()) {
        const Block* cube = child->find<Block>();
        if (!cube || !cube->winConditionInstance) continue;
        // An open cube's item counts as spent, except for these three, whose contents are still to
        // come.
        const bool aboutToGive = cube->holds(randObject) || cube->holds(randBObject) || cube->holds(voodieJail);
        if (!cube->open || aboutToGive) items.push_back(cube->winConditionInstance.get());
    }
    return items;
}

/// What refills and flying voodies go on bringing.
std::vector<ItemOrder> deliveries(const TowerControll& board) {
    std::vector<ItemOrder> orders;
    for (std::size_t index = 0; index < conditionTypeNames.size(); ++index) {
        // The order's digit stays 0, which for a random object means a draw from its whole set, so
        // pickMayGive then considers all kinds of that set.
        const auto kind = static_cast<conditionType>(index);
        const auto frequency = levelData().frecuencyConditions.find(goalKeyOf(kind));
        if (frequency != levelData().frecuencyConditions.end() && frequency->second > 0) orders.push_back({kind});
    }
    // A code splits into its tens and its last digit: 143 becomes condition 14 and digit 3, a
    // randObject with pick 3.
    if (!board.flyingVoodieList.empty())
        for (const int code : FliyingNPC::codesToLay())
            if (const auto order = itemOfCode(code / 10, code % 10)) orders.push_back(*order);
    return orders;
}

class Supply {
public:
    explicit Supply(const TowerControll& board) : board(board), items(itemsInPlay(board)), orders(deliveries(board)) {}

    /// The most that the kind's goal can still be given.
    int of(conditionType kind) const {
        // Relies on the power-ups being the last values of the enum, from pup1 on.
        if (kind >= pup1) return plenty;
        const int count = obtainable(kind);
        // These spread, or count at every use and stay.
        if (count > 0 && isAmong(kind, {ice, jelly, sewingMachine, laserManual})) return plenty;
        if (kind == ice && obtainable(iceGenerator) > 0) return plenty;
        if (kind == ballon && obtainable(ballonGenerator) > 0) return plenty;
        // A lone matcher has no partner, so one counts as 0, while two count as 2 and three as 3.
        return kind == matcher && count < 2 ? 0 : count;
    }

    int ofInvaders() const {
        // Once winChars reaches towerHealt, that many invaders are added as able to come again.
        // With winChars 5, towerHealt 5, leftChars 2 and 3 on the board, the result is max(2, 3) +
        // 5 = 8, plus what the jails can give.
        const int returning = game().winChars >= game().towerHealt ? game().winChars : 0;
        const int present = static_cast<int>(board.characters().size());
        return std::max(game().leftChars, present) + returning + obtainable(voodieJail);
    }

private:
    int obtainable(conditionType kind) const {
        const auto gives = [kind](conditionType source, int pick) {
            return source == kind || (isAmong(source, {randObject, randBObject}) && pickMayGive(pick, kind));
        };
        // One matching delivery settles the matter, so orders are looked at before anything is
        // counted.
        for (const ItemOrder& order : orders)
            if (gives(order.kind, pickOf(order))) return plenty;
        // Flying voodies are kept in a list of their own and not among the items.
        if (kind == flyingVoodie) return static_cast<int>(board.flyingVoodieList.size());
        return static_cast<int>(std::ranges::count_if(
            items, [&](const WinCondition* item) { return gives(item->typeCondition, item->spawnObject); }));
    }

    const TowerControll& board;
    std::vector<const WinCondition*> items;
    std::vector<ItemOrder> orders;
};

// A goal without a counter wants 0, which no supply falls short of.
int stillWanted(std::string_view goal) {
    const auto counter = levelData().winConditions.find(goal);
    return counter == levelData().winConditions.end() ? 0 : counter->second;
}

} // namespace

// Colours are no kind of item, and never run out.
bool goalsWithinReach(const TowerControll& board) {
    const Supply supply(board);
    for (std::size_t index = 0; index < conditionTypeNames.size(); ++index) {
        const auto kind = static_cast<conditionType>(index);
        if (stillWanted(goalKeyOf(kind)) > supply.of(kind)) return false;
    }
    return stillWanted("chars") <= supply.ofInvaders();
}

bool invadersMayCome(const TowerControll& board) {
    return Supply(board).ofInvaders() > 0;
}
