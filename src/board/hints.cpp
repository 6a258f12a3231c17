#include "board/surroundings.h"
#include "platform/random.h"

#include <fmt/format.h>

#include <algorithm>

using namespace surroundings;

namespace {

constexpr int hintsAt = 10;
constexpr int handDelayAfterDrag = 9;
constexpr int hintedColors = 6;
constexpr int nextMoveRadious = 4;
constexpr int searchDraws = 4 * nextMoveRadious;
constexpr Cell searchCentres[] = {{4, 0}, {4, 15}};

/// From -radius to radius - 1, but never 0.
int drawOffset() {
    const int offset = platform::decorRandom().integer(-nextMoveRadious, nextMoveRadious);
    return offset == 0 ? 1 : offset;
}

} // namespace

Routine TowerControll::helpSystem() {
    for (;;) {
        co_await seconds(1);
        if (!tutorial().disableTutorial || endSecuence) continue;
        --helpRequestIn;
        if (helpRequestIn == hintsAt)
            for (const Cell centre : searchCentres) markNextMoves(centre);
        if (helpRequestIn == 0 && !hud().paused && !game().winSecuenceFire) tutorial().markDragTower();
    }
}

void TowerControll::resetHelpSystem(bool onlyDrag) {
    if (onlyDrag) {
        helpRequestIn = std::max(helpRequestIn, handDelayAfterDrag);
    } else {
        helpRequestIn = idleSecondsToHand;
        clearHint();
    }
    if (tutorial().helpDrag) tutorial().stopHand();
}

void TowerControll::clearHint() {
    for (Block* cube : std::exchange(nextMoveBlocks, {})) cube->deselectBlock();
}

void TowerControll::markNextMoves(Cell start) {
    for (int color = 0; color < hintedColors; ++color)
        if (levelData().winConditions[fmt::format("color{}", color + 1)] > 1 && markNextMove(color, start)) return;
}

/// Lights a group of the colour somewhere near the start, if a few draws find one.
bool TowerControll::markNextMove(int color, Cell start) {
    for (int draw = 0; draw < searchDraws; ++draw) {
        const int r = std::clamp(start.row + drawOffset(), 0, size().topRow());
        const int c = size().wrap(start.col - drawOffset());
        if (blockGrid(r, c)->color != color) continue;
        const std::vector<Block*> group = groupAt({r, c});
        if (static_cast<int>(group.size()) < std::max(minimunNumBlockSelection, 2)) continue;
        for (Block* cube : group) {
            cube->addMarker();
            nextMoveBlocks.push_back(cube);
        }
        return true;
    }
    return false;
}
