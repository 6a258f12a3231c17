#include "playtest/bot.h"

#include "board/block.h"
#include "board/block_power_up.h"
#include "board/characters/fliying_npc.h"
#include "board/characters/npc.h"
#include "board/obstacles/win_condition.h"
#include "board/tower_controll.h"

#include <algorithm>
#include <optional>
#include <utility>

namespace bot {
namespace {

/// In cubes of a goal's colour.
namespace worth {
constexpr float anyCube = 0.05f;
constexpr float goalCube = 1;
constexpr float goalItem = 5;
constexpr float itemInTheWay = 0.7f;
constexpr float spreadingItem = 2;
constexpr float extraMoves = 12;
constexpr float rowTowardsTheEdge = 2.5f;
constexpr float bombAboutToBlow = 80;
constexpr float invader = 12;
constexpr float invaderAtTheTop = 90;
constexpr float spoiltGoal = -40;
constexpr float lostLevel = -1000;
/// Of having one on the board, by kind.
constexpr float powerUp[] = {0, 4, 2.5f, 3, 8};
/// What the casual player takes without looking further, and what serves a goal at all.
constexpr float useful = 4.5f;
constexpr float slight = 1;
/// The casual player likes to fire a power-up, whatever it hits.
constexpr float showOfABlast = 2;
} // namespace worth

/// The casual player sees this many columns to each side of the one in front.
constexpr int sightReach = 5;
/// It turns to an invader this near the top and to a bomb whose alarm rings. It heeds a dark balloon only in sight.
constexpr int alarmingRows = 3;
constexpr int alarmingCountdown = 5;

/// The columns that a player looks at: those round one, or all.
struct View {
    TowerSize size;
    std::optional<int> front;

    int distanceTo(int col) const { return std::min(size.wrap(col - *front), size.wrap(*front - col)); }
    bool shows(int col) const { return !front || distanceTo(col) <= sightReach; }
};

class Appraisal {
public:
    Appraisal(const TowerControll& board, const Counters& goalsLeft, int highestLevel, const View& view)
        : board(board), size(board.size()), goalsLeft(goalsLeft), highestLevel(highestLevel), casual(view.front),
          ofHit(size), ofGap(size) {
        for (int color = 0; color < cube::colorCount; ++color)
            wantedColors[color] = wanted("color" + std::to_string(color + 1));
        for (int row = 0; row <= size.topRow(); ++row)
            for (int col = 0; col < size.cols; ++col)
                if (view.shows(col)) appraise({row, col});
        for (const Ref<WinCondition>& item : board.obstacles.hanging)
            if (view.shows(item->col) && wanted(goalKeyOf(item->typeCondition)))
                ofGap(item->ren, item->col) += worth::goalItem;
        appraiseMatchers();
        for (const NPC* invader : board.characters())
            if (view.shows(invader->col)) appraiseInvader(*invader);
        // They take off at once, so only the cube behind one is likely to hit it.
        for (const Ref<FliyingNPC>& voodie : board.flyingVoodieList)
            if (view.shows(voodie->col))
                ofGap(voodie->ren, voodie->col) += wanted("flyingVoodies") ? 2 * worth::goalItem : worth::spreadingItem;
    }

    float ofGroup(const std::vector<Block*>& group, const GroupExtent& extent) const {
        const int kind = effect::powerUpForGroup(static_cast<int>(group.size()), extent.width() > extent.height(),
                                                 highestLevel, board.minCombination);
        // Low moves stir more of the tower.
        const float stir = 0.01f * static_cast<float>(size.rows - extent.lowestRow);
        return ofHitting(group) + ofHitting(board.itemsBeside(group)) + ofKeeping(kind) + ofPowerUpGoal(kind) + stir;
    }

    float ofPowerUps(const std::vector<Block*>& group) const {
        const effect::Combination combination = board.calcPowerCombo(group);
        std::vector<Block*> reached = group;
        TowerGrid<char> seen(size);
        for (const Block* cube : group) seen(cube->ren, cube->col) = true;
        const auto reach = [&](const Block& origin, int code, int color) {
            for (Block* cube : board.powArea({origin.ren, origin.col}, code, color))
                if (!std::exchange(seen(cube->ren, cube->col), true)) reached.push_back(cube);
        };
        reach(*group.front(), combination.code, combination.colorTarget);
        float total = 0;
        for (std::size_t i = 0; i < reached.size(); ++i) {
            const Block& cube = *reached[i];
            if (!cube.powerUpInstance) continue;
            const int kind = cube.powerUpInstance->powerUpType;
            total += ofPowerUpGoal(kind) - (casual ? 0 : ofKeeping(kind) / 3);
            if (i >= group.size()) reach(cube, kind, cube.powerUpInstance->colorTarget);
        }
        return total + ofHitting(reached) + (casual ? worth::showOfABlast : 0);
    }

private:
    bool wanted(std::string_view key) const {
        const auto goal = goalsLeft.find(key);
        return goal != goalsLeft.end() && goal->second > 0;
    }

    /// Each needs a move to fire, so the more there are the less another is worth.
    float ofKeeping(int kind) const {
        const int pairs = powerUpCount / 2;
        return worth::powerUp[kind] / static_cast<float>(1 + pairs);
    }

    float ofPowerUpGoal(int kind) const {
        constexpr const char* keys[] = {"", "pup1", "pup1", "pup2", "pup3"};
        return wanted(keys[kind]) ? 2 * worth::goalItem : 0;
    }

    float ofHitting(const std::vector<Block*>& cubes) const {
        float total = 0;
        for (const Block* cube : cubes) {
            const bool leaves = !cube->winConditionInstance || cube->winConditionInstance->hits <= 1;
            total += ofHit(cube->ren, cube->col) + (leaves ? ofGap(cube->ren, cube->col) : 0);
        }
        for (const auto& [cell, amount] : targets) {
            const auto fallsOnIt = [at = cell](const Block* cube) {
                return cube->col == at.col && cube->ren >= at.row;
            };
            if (std::ranges::any_of(cubes, fallsOnIt)) total += amount;
        }
        return total;
    }

    void favourAbove(Cell cell, float amount) {
        for (int row = cell.row + 1; row <= size.topRow(); ++row) ofGap(row, cell.col) += amount;
    }

    /// Any cube that leaves this cell, or one above it, falls on the target; more of them do no more.
    void aimAt(Cell cell, float amount) { targets.emplace_back(cell, amount); }

    void appraiseInvader(const NPC& invader) {
        const auto movesToTop = static_cast<float>(std::max(size.entryRow() - invader.ren, 1));
        aimAt(invader.cell(), (wanted("chars") ? worth::invader : 0) + worth::invaderAtTheTop / movesToTop);
    }

    void favourBelow(Cell cell, float amount) {
        for (int row = 0; row < std::min(cell.row, size.rows); ++row) ofGap(row, cell.col) += amount;
    }

    void appraise(Cell cell) {
        const Block& cube = *board.blockGrid(cell);
        if (cube.staticBlock || cube.isBussyFalling) return;
        if (cube.powerUpInstance) ++powerUpCount;
        if (cube.winConditionInstance)
            ofHit(cell) = appraiseItem(cell, *cube.winConditionInstance);
        else
            ofHit(cell) = wantedColors[cube.originalColor] ? worth::goalCube : worth::anyCube;
    }

    bool hasBalloonsToSpare() const {
        return !board.cubesHolding(conditionType::ballonGenerator).empty() ||
               std::ssize(board.cubesHolding(conditionType::ballon)) > goalsLeft.find("ballons")->second;
    }

    /// Aims for the symbol that takes the fewest turns, and leaves alone those that show it. Both players count the
    /// totems all round, as anyone must who wants to match them.
    void appraiseMatchers() {
        constexpr int symbols = 3;
        const std::vector<Block*> matchers = board.cubesHolding(conditionType::matcher);
        int turns[symbols]{};
        for (const Block* cube : matchers)
            for (int symbol = 0; symbol < symbols; ++symbol)
                turns[symbol] += wrap(symbol - cube->winConditionInstance->getMatch(), symbols);
        const auto aim = std::ranges::min_element(turns) - turns;
        const float stake = wanted("matchers") ? worth::goalItem : 0;
        for (const Block* cube : matchers)
            ofHit(cube->ren, cube->col) = cube->winConditionInstance->getMatch() == aim ? -2 * stake : stake;
    }

    float appraiseItem(Cell cell, const WinCondition& item) {
        const float plain = wanted(goalKeyOf(item.typeCondition)) ? worth::goalItem : worth::itemInTheWay;
        const float rowsToTop = static_cast<float>(size.topRow() - cell.row);
        switch (item.typeCondition) {
        case conditionType::prisoner: favourBelow(cell, wanted("prisoners") ? worth::rowTowardsTheEdge : 0); return 0;
        case conditionType::pool8: favourBelow(cell, worth::itemInTheWay); return worth::lostLevel;
        case conditionType::ballon:
            if (!wanted("ballons")) return 0;
            favourAbove(cell, worth::rowTowardsTheEdge);
            return casual ? 0 : hasBalloonsToSpare() ? -plain : worth::spoiltGoal;
        case conditionType::voodieBallon:
            if (!casual || rowsToTop < alarmingRows) favourAbove(cell, -60 / std::max(rowsToTop * rowsToTop, 1.f));
            return worth::goalItem;
        case conditionType::bbomb: {
            const float urgency = worth::bombAboutToBlow / static_cast<float>(std::max(item.timerCounter, 1));
            // With no cube of its colour beside it, other cubes must be brought there.
            if (std::ssize(board.groupAt(cell)) < board.minimunNumBlockSelection)
                for (const int aside : {-1, 0, 1})
                    favourBelow({cell.row + 2, size.wrap(cell.col + aside)}, urgency / 8);
            return plain + urgency;
        }
        case conditionType::sandClock: return plain + worth::extraMoves;
        case conditionType::ice:
        case conditionType::jelly: return plain + worth::spreadingItem;
        case conditionType::mole:
        case conditionType::clam: return item.hits == 1 ? 3 * plain : plain / 2;
        case conditionType::voodieJail: return wanted("chars") ? worth::goalItem : plain;
        default: return plain;
        }
    }

    const TowerControll& board;
    TowerSize size;
    const Counters& goalsLeft;
    int highestLevel;
    bool casual;
    int powerUpCount = 0;
    std::vector<std::pair<Cell, float>> targets;
    bool wantedColors[cube::colorCount]{};
    TowerGrid<float> ofHit; ///< of hitting the cube in a cell
    TowerGrid<float> ofGap; ///< of the cell's being emptied
};

/// A power-up appears where the group is tapped, and over a balloon it could only go off by bursting that.
Cell cellToTap(const std::vector<Block*>& group, const std::vector<Block*>& balloons) {
    const auto clear = std::ranges::find_if(group, [&](const Block* cube) {
        return std::ranges::find(balloons, cube->col, &Block::col) == balloons.end();
    });
    const Block& cube = clear == group.end() ? *group.front() : **clear;
    return {cube.ren, cube.col};
}

struct Move {
    float worth;
    Cell cell;
};

/// The best first.
std::vector<Move> movesIn(const View& view, const TowerControll& board, const Counters& goalsLeft, int highestLevel) {
    const Appraisal appraisal(board, goalsLeft, highestLevel, view);
    const auto spared = view.front ? std::vector<Block*>() : board.cubesHolding(conditionType::ballon);
    std::vector<Move> moves;
    TowerGrid<char> seen(board.size());
    for (int row = 0; row <= board.size().topRow(); ++row)
        for (int col = 0; col < board.col; ++col) {
            if (seen(row, col) || !view.shows(col)) continue;
            GroupExtent extent;
            const std::vector<Block*> group = board.groupAt({row, col}, &extent);
            if (group.empty()) continue;
            // It matters which of several touching power-ups is tapped, so each is weighed.
            if (group.front()->powerUpInstance) {
                moves.push_back({appraisal.ofPowerUps(group), {row, col}});
                continue;
            }
            for (const Block* cube : group) seen(cube->ren, cube->col) = true;
            if (static_cast<int>(group.size()) >= board.minimunNumBlockSelection)
                moves.push_back({appraisal.ofGroup(group, extent), cellToTap(group, spared)});
        }
    std::ranges::stable_sort(moves, std::greater{}, &Move::worth);
    return moves;
}

std::vector<Cell> cellsOf(const std::vector<Move>& moves) {
    std::vector<Cell> cells;
    cells.reserve(moves.size());
    for (const Move& move : moves) cells.push_back(move.cell);
    return cells;
}

/// The column of what is about to lose the level soonest, if anything is.
std::optional<int> nearestThreat(const TowerControll& board) {
    const int top = board.size().topRow();
    std::vector<std::pair<int, int>> threats;
    const auto note = [&](int left, int alarming, int col) {
        if (left <= alarming) threats.emplace_back(left, col);
    };
    for (const NPC* invader : board.characters()) note(top + 1 - invader->ren, alarmingRows, invader->col);
    for (const Block* cube : board.cubesHolding(conditionType::bbomb))
        note(cube->winConditionInstance->timerCounter, alarmingCountdown, cube->col);
    return threats.empty() ? std::nullopt : std::optional(std::ranges::min(threats).second);
}

/// The nearest column with an item that a goal still asks for; the one in front when there is none.
int nearestGoal(const View& view, const TowerControll& board, const Counters& goalsLeft) {
    std::vector<int> columns;
    const auto note = [&](const WinCondition& item, int col) {
        const auto goal = goalsLeft.find(goalKeyOf(item.typeCondition));
        if (goal != goalsLeft.end() && goal->second > 0) columns.push_back(col);
    };
    for (const Block* cube : board.blockGrid)
        if (cube->winConditionInstance) note(*cube->winConditionInstance, cube->col);
    for (const Ref<WinCondition>& item : board.obstacles.hanging) note(*item, item->col);
    return columns.empty() ? *view.front : std::ranges::min(columns, {}, [&](int col) { return view.distanceTo(col); });
}

} // namespace

std::vector<Cell> rankMoves(const TowerControll& board, const Counters& goalsLeft, int highestLevel) {
    return cellsOf(movesIn({board.size()}, board, goalsLeft, highestLevel));
}

std::vector<Cell> Player::chooseMoves(const TowerControll& board, const Counters& goalsLeft, int highestLevel) {
    if (style == Style::Thorough) return rankMoves(board, goalsLeft, highestLevel);

    const TowerSize size = board.size();
    const auto lookAt = [&](int col) { return movesIn({size, front = col}, board, goalsLeft, highestLevel); };
    const int start = nearestThreat(board).value_or(front);
    Move best{worth::slight, {0, nearestGoal({size, start}, board, goalsLeft)}};
    for (int turned = 0; turned < size.cols; turned += sightReach) {
        const std::vector<Move> moves = lookAt(size.wrap(start + turned));
        if (moves.empty()) continue;
        if (moves.front().worth >= worth::useful) return cellsOf(moves);
        if (moves.front().worth > best.worth) best = moves.front();
    }
    // Once all round, it goes back to the best that it saw, or else stirs the cubes near a goal.
    const std::vector<Move> moves = lookAt(best.cell.col);
    return moves.empty() ? rankMoves(board, goalsLeft, highestLevel) : cellsOf(moves);
}

} // namespace bot
