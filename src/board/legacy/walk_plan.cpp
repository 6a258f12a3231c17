/*
 * Plans a walk in two passes. The first gives each cell a move by comparing its row with the cells
 * before and after it and looking for a floor. The second turns the moves into steps, most of
 * whose tags depend on the move of the next cell, which is why all moves must be known first. A
 * walk that reaches the entry row gets a special ending. `walk` must not be empty.
 */
#include "board/legacy/walk_plan.h"

namespace {

using Anchor = WalkPlan::Anchor;
using Tag = PathPoint::Tag;

/// A soldier cannot jump, so it wades through a gap: down one side and up the other.
enum class Action { Grab, Walk, Climb, Drop, Jump, Wade, Stand };

struct Move {
    Action action = Action::Walk;
    bool towardsHigher = false;
};

Tag tagBefore(Action next, Tag otherwise) {
    return next == Action::Jump ? Tag::Jump : next == Action::Climb ? Tag::Climb : otherwise;
}

} // namespace

WalkPlan planWalk(const std::vector<Cell>& walk, NPC::npcType kind, TowerSize size, const PathSearch::IsOpen& isOpen) {
    WalkPlan plan;
    const auto towardsHigher = [&](Cell from, Cell to) {
        // The shorter way round decides: with 30 columns, 29 to 1 wraps to 2, under 15, so it
        // leads higher; 1 to 29 gives 28 and does not. The same column gives false.
        const int columns = size.wrap(to.col - from.col);
        return columns > 0 && columns < size.cols / 2;
    };

    std::vector<Move> moves(walk.size(), {Action::Stand});
    if (walk.size() > 2) moves.front().action = isOpen(walk.front()) ? Action::Grab : Action::Walk;
    // The last two cells keep `Stand`: in a walk of five, only cells 1 and 2 are classified here.
    for (std::size_t i = 1; i + 2 < walk.size(); ++i) {
        const Cell before = walk[i - 1], at = walk[i], next = walk[i + 1];
        const Cell below{at.row - 1, at.col};
        moves[i] = {Action::Walk};
        // A cell entered on the level with no open cube below is a gap. Row 0 needs no floor.
        if (at.row == before.row && at.row > 0 && !isOpen(below)) {
            const Action across = kind == NPC::npcType::soldier ? Action::Wade : Action::Jump;
            moves[i] = next.row == at.row ? Move{across, towardsHigher(before, at)}
                                          : Move{Action::Drop, towardsHigher(before, next)};
            // If the path goes on along the row the gap is crossed; if the row changes, the
            // character drops in.
            plan.gaps.push_back(below);
        } else if (at.row > before.row && next.row <= at.row) {
            // Only the top cell of a rise is a climb; cells where the path is still rising remain
            // `Walk`.
            moves[i] = {Action::Climb, towardsHigher(before, next)};
        }
    }

    for (std::size_t i = 0; i < walk.size(); ++i) {
        const auto add = [&](Anchor anchor, Tag tag) { plan.steps.push_back({walk[i], anchor, tag}); };
        const Action next = moves[std::min(i + 1, walk.size() - 1)].action;
        // The near side faces where the character comes from: going towards higher columns, it
        // arrives at the lower side and leaves by the higher.
        const Anchor near = moves[i].towardsHigher ? Anchor::Lower : Anchor::Higher;
        const Anchor far = moves[i].towardsHigher ? Anchor::Higher : Anchor::Lower;
        switch (moves[i].action) {
        case Action::Grab:
            add(Anchor::Walk, Tag::Grab);
            add(Anchor::Centre, Tag::Climb);
            break;
        case Action::Walk: add(Anchor::Walk, tagBefore(next, Tag::Walk)); break;
        case Action::Climb: add(far, tagBefore(next, next == Action::Drop ? Tag::Fall : Tag::Walk)); break;
        case Action::Drop: add(near, Tag::Fall); break;
        case Action::Jump: add(Anchor::Jump, tagBefore(next, Tag::Fall)); break;
        case Action::Wade:
            add(near, Tag::Fall);
            // The middle of the three wading steps lies in the cell below, at the bottom of the
            // gap.
            plan.steps.push_back({{walk[i].row - 1, walk[i].col}, Anchor::Walk, Tag::Climb});
            add(far, Tag::Walk);
            break;
        case Action::Stand: add(Anchor::Walk, Tag::Stand); break;
        }
    }

    if (const Cell last = walk.back(); last.row == size.entryRow()) {
        // The two closing `Stand` cells gave one step each, so this removes exactly those, and
        // four steps on the last cell replace them.
        plan.steps.resize(plan.steps.size() - 2);
        plan.steps.insert(plan.steps.end(), {{last, Anchor::Walk, Tag::Scale},
                                             {last, Anchor::Centre, Tag::Grab},
                                             {last, Anchor::Rim, Tag::Walk},
                                             {last, Anchor::Roof, Tag::Stand}});
    }
    return plan;
}
