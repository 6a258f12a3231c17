#pragma once

#include "board/obstacles/condition_type.h"
#include "engine/ref.h"

#include <array>
#include <vector>

class Block;
class BlockEater;
class RingSwapper;
class WinCondition;

/// The cubes that carry items of one kind, in the order of their placing. It remembers the items and not the cubes,
/// so a cube that has lost its item, or has been recycled, drops out by itself.
class CarrierList {
public:
    /// Adds a cube that carries an item, unless it is listed.
    void add(const Block& cube);
    /// False when it was not listed.
    bool remove(const Block& cube);
    void clear() { items.clear(); }
    std::vector<Block*> cubes() const;

private:
    std::vector<Ref<WinCondition>> items;
};

/// What the board remembers about its obstacles between moves.
struct ObstacleState {
    /// The charge at which a laser of either kind fires.
    static constexpr int laserTimeLimit = 3;

    /// Only the kinds that act between moves are listed. Ice generators stand with the ice.
    CarrierList& listOf(conditionType kind) { return lists[static_cast<std::size_t>(kind)]; }
    const CarrierList& listOf(conditionType kind) const { return lists[static_cast<std::size_t>(kind)]; }

    /// Bubbles and curtains, which hang at a cell while cubes fall behind them.
    std::vector<Ref<WinCondition>> hanging;
    /// Balloons out of a random object, which keep still until the move is over.
    CarrierList trapBalloons;
    std::vector<Ref<BlockEater>> blockEaterList;
    std::vector<Ref<BlockEater>> blockEaterBodyList;
    std::vector<Ref<RingSwapper>> ringSwapperList;

    /// How often they have acted in this level.
    int turnsTaken = 0;
    /// A move that hits ice or jelly stops its spreading for that move.
    bool allowIceExpansion = true;
    bool allowJellyExpansion = true;
    /// After a match the next matcher that drops in brings a second, which `forceMatcher2` then asks for.
    bool forceMatcher = false;
    bool forceMatcher2 = false;
    /// The symbol of the matcher placed last.
    int lastMatch = 0;
    bool comeFromAutoLaserTurn = false;

private:
    std::array<CarrierList, conditionTypeNames.size()> lists;
};
