#include "board/ending_bonus.h"

#include "board/block_power_up.h"
#include "board/rules/far_side.h"
#include "board/surroundings.h"
#include "engine/time.h"
#include "platform/random.h"

#include <algorithm>
#include <array>
#include <cmath>

using namespace surroundings;

namespace {

constexpr int mostBombs = 10;
constexpr int lastBeginnerLevel = 3;
constexpr int pointsForPlacing = 200;
constexpr int pointsForFiring = 500;
/// The bonus is heard to rise by these, which are in the key of every level's tune.
constexpr std::array risingSemitones{0, 2, 4, 7, 9, 12};

/// Spreads the bonus over the rows, two to a row.
class BonusRows {
public:
    explicit BonusRows(int rows) : counts(static_cast<std::size_t>(rows)) {}

    int choose() {
        if (counts[row] != 1) row = platform::random().integer(0, static_cast<int>(counts.size()));
        const auto roomy = std::ranges::find_if(counts, [](int count) { return count <= 1; });
        if (counts[row] > 1 && roomy != counts.end()) row = static_cast<int>(roomy - counts.begin());
        return row;
    }

    /// Counts one more in the chosen row, and answers whether it is the row's first.
    bool use() { return ++counts[row] == 1; }

private:
    std::vector<int> counts;
    int row = 0;
};

/// A beginner is given a full bonus, whatever moves are left.
bool isBeginner() {
    return game().maxLevel <= lastBeginnerLevel && game().currentMap() == MapKind::Story;
}

float risingPitch(int placed, int count) {
    return std::exp2(static_cast<float>(risingSemitones[risingSemitones.size() * placed / count]) / 12);
}

/// How many power-ups the ending has yet to place. The path mode counts no moves, so none are left over.
int powerUpsToPlace(const TowerControll& board) {
    if (inPathMode()) return 0;
    if (isBeginner()) return mostBombs - board.endingPowerUps;
    return std::min(movesLeft(), board.getCol() * (board.getRen() - 1));
}

} // namespace

int unpaidEndingBonus(const TowerControll& board) {
    if (inPathMode()) return 0;
    const auto standing =
        std::ranges::count_if(board.blockGrid, [](const Block* cube) { return cube->powerUpInstance.get(); });
    return powerUpsToPlace(board) * (pointsForPlacing + pointsForFiring) + static_cast<int>(standing) * pointsForFiring;
}

int TowerControll::calcActualCol() const {
    return facingColumn(rig().yaw(), size());
}

/// The moves left over become power-ups, while the tower turns.
Routine TowerControll::addEndingPup() {
    hud().showTapToSkipEnding();
    if (!isLocked()) resetSelection();
    const int cells = col * (ren - 1);
    const int count = powerUpsToPlace(*this);
    if (count > 0) {
        const bool arrows = count > mostBombs;
        const int displacement = std::max(col / count, 1);
        int c = calcActualCol();
        BonusRows rows(ren - 1);
        co_await seconds(1.5f);
        rig().autoRotateTower(360, endPUpSpawnRate * static_cast<float>(count), 2);
        // A tower can be too full to take them all.
        for (int misses = 0; endingPowerUps < count && misses < 4 * cells;) {
            const int r = rows.choose();
            const Block& cube = *blockGrid(r, c);
            if (cube.staticBlock || cube.powerUpInstance || !isAtRest(cube)) {
                if (cube.staticBlock || ++misses % col == 0) rows.use();
                misses += cube.staticBlock;
                c = rightBlock(c);
                continue;
            }
            const float pitch = risingPitch(endingPowerUps++, count);
            misses = 0;
            addPoints(pointsForPlacing);
            levelData().updateLooseCondition("moves", 1);
            hud().hitMoves();
            const bool firstInRow = rows.use();
            arrows ? addPup1Forced(r, c, !firstInRow, !skipEndingSecuenceFlag, pitch)
                   : addPup2(r, c, !skipEndingSecuenceFlag, pitch);
            c = size().wrap(c + displacement);
            if (!skipEndingSecuenceFlag) co_await seconds(endPUpSpawnRate);
        }
        if (!skipEndingSecuenceFlag)
            rig().autoRotateTower(360, endPUpFireRate * static_cast<float>(count) * (arrows ? 0.75f : 1.25f), 3);
    }
    run(destroyPupInOrderCoroutine());
}

/// Fires every power-up on the tower, column by column from the one in front of the camera.
Routine TowerControll::destroyPupInOrderCoroutine() {
    gameTime::setScale(baseTimeValue * 1.75f);
    const int first = calcActualCol();
    for (int step = 0; step < col; ++step)
        for (int r = ren - 1; r >= 0; --r) {
            const int c = size().wrap(first + step);
            Block& cube = *blockGrid(r, c);
            if (!cube.powerUpInstance) continue;
            addPoints(pointsForFiring);
            if (skipEndingSecuenceFlag) {
                cube.resetPowerUp();
                continue;
            }
            const int kind = cube.powerUpInstance->powerUpType;
            resetVisits();
            fireBlockPowerUp(r, c, kind, 0);
            run(blast, fireActualChainDelayed(kind));
            co_await seconds(endPUpFireRate);
        }
    mascot().playOutBoard();
    run(showWin());
}
