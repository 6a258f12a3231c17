/*
 * Brings the game into a level, reads the state of its tower and plays it through the driver's
 * touches. Loading sets up the controller and waits for a new tower; after that the functions
 * reach the tower through board(), which throws outside a level. A move or lesson step ends in
 * waitForBoard, so that the next decision reads a settled tower, and playToTheEnd repeats such
 * moves until there is a result. The last two functions only read: one checks that the cubes are
 * consistent, the other turns the level into JSON.
 */
#include "playtest/board_play.h"

#include "board/block_power_up.h"
#include "board/characters/npc.h"
#include "board/obstacles/win_condition.h"
#include "board/surroundings.h"
#include "engine/camera.h"
#include "engine/scene.h"
#include "playtest/bot.h"
#include "playtest/driver.h"
#include "playtest/sight.h"
#include "scenes/catalogue.h"
#include "scenes/controller.h"

#include <nlohmann/json.hpp>

#include <set>

namespace boardPlay {

using surroundings::levelData;
using surroundings::movesLeft;

namespace {

/// More than any level grants, so that an endless one comes to an end.
constexpr int mostMoves = 1000;

// There is no null check here: inLevel() tests the instance first, and loadLevel goes backstage
// when there is none.
GameControll& controller() {
    return *GameControll::instance;
}

/// A scene with nothing but the controller, which must know the level before the level's scene is built.
const char* backstage() {
    constexpr const char* name = "Backstage";
    catalogue::defineAll();
    // The test keeps a second call from defining the scene again.
    if (!scenes::exists(name)) scenes::define(name, [](Scene& scene) { addController(scene); });
    return name;
}

// Needs a level, since board() throws without one. Both kinds of end condition are asked because
// either can be met before endSecuence is set; waitForBoard then goes on waiting for that flag.
bool takesTouches() {
    const TowerControll& tower = board();
    // A spent lose counter ends the level at the controller's next check.
    return tower.introDone && !tower.isLocked() && controller().gameStarted && tower.isStill() &&
           tower.areCharactersStill() && !surroundings::tutorial().isBetweenSteps() &&
           !levelData().looseConditionsAchived() && !levelData().winConditionsAchived();
}

// A falling cube gets a null color, a cell without an item a null item. A plain resting cube thus
// keeps its color and has item null, hits 0 and powerUp 0.
nlohmann::json describeCell(const Block& cube) {
    const WinCondition* item = cube.winConditionInstance.get();
    return {{"color", cube.isBussyFalling ? nlohmann::json() : nlohmann::json(cube.color)},
            {"item", item ? nlohmann::json(nameOf(item->typeCondition)) : nlohmann::json()},
            {"hits", item ? item->hits : 0},
            {"powerUp", cube.powerUpInstance ? cube.powerUpInstance->powerUpType : 0}};
}

/// Only anchors and balloons can keep a gap open.
bool mayHaveGaps(const TowerControll& tower, int col) {
    // One such cube excuses the whole column, whether it is above or below the gap.
    for (int row = 0; row < tower.ren; ++row) {
        const Block& cube = *tower.blockGrid(row, col);
        if (cube.winConditionInstance && cube.winConditionInstance->gravityOff) return true;
        if (cube.holds(conditionType::ballon) || cube.holds(conditionType::voodieBallon)) return true;
    }
    return false;
}

} // namespace

void loadLevel(Driver& game, int level, MapKind map, GameControll::gamplayType mode) {
    if (!game.running() || !GameControll::instance) game.goTo(backstage());
    // Nothing here assigns to this reference, so it turns empty only when the old tower is gone.
    // Without it the wait below could end at once on the tower that is being left.
    const Ref<TowerControll> previous = controller().towerControll;
    // Both flags are written each time, so a story level clears what an event or extra level left
    // behind.
    controller().specialEvent = map == MapKind::Event;
    controller().dlcMap = map == MapKind::Extra;
    controller().loadLevel(level, "Defend");
    // The call above is given "Defend" whatever the mode, and the mode asked for is set after it.
    controller().typeGameplay = mode;
    game.waitFor("the level", [&] { return !previous && inLevel(); });
}

void enterLevel(Driver& game, int level, MapKind map) {
    loadLevel(game, level, map);
    waitForBoard(game);
}

bool inLevel() {
    // The order matters: controller() may be called only once the instance is known to exist. A
    // tower whose grid is still empty does not count as a level.
    return GameControll::instance && controller().towerControll && !controller().towerControll->blockGrid.empty();
}

TowerControll& board() {
    if (!inLevel()) throw PlayFailure("no level is being played");
    return *controller().towerControll;
}

Result result() {
    // Until the board has decided, a shield may still revive the level.
    if (!board().endSecuence) return Result::Playing;
    // Once the end has begun, any phase but Won counts as a loss.
    return board().phase() == LevelPhase::Won ? Result::Won : Result::Lost;
}

void waitForBoard(Driver& game) {
    // inLevel() comes first because board() would throw while a level is still loading. The
    // endSecuence test is needed since takesTouches() refuses a board whose end conditions are
    // met.
    game.waitFor("the board", [] { return inLevel() && (board().endSecuence || takesTouches()); });
}

Vec2 reachCell(Driver& game, Cell cell) {
    const TowerSize size = board().size();
    // Being in the grid is not enough: cells above topRow() are refused as well.
    if (!size.contains(cell.row, cell.col) || cell.row > size.topRow()) throw PlayFailure("the tower has no such cell");
    controller().cameraControll->faceColumn(cell.col);
    // The columns that come round must show before a finger can find them.
    game.step();
    return sight::flipped(Camera::main()->toScreen(board().pointAt(cell, &Block::decalPoint)));
}

void tapCell(Driver& game, Cell cell) {
    // The tower is turned before the tap. Nothing waits afterwards, so playMove can see at once
    // whether the tap locked the board.
    game.tapSeen(reachCell(game, cell), "the tower");
}

bool lessonShows() {
    return !surroundings::tutorial().disableTutorial && surroundings::tutorial().dialogWindow->isActive();
}

std::optional<Vec2> pointedAt() {
    const GameTutorial& lesson = surroundings::tutorial();
    // This hand's position is used as it is, while the 3D hand below must first be projected by
    // the camera.
    if (lesson.handTarget) return sight::flipped(Vec2(lesson.hand->worldPosition()));
    if (lesson.pointedCell) return sight::flipped(Vec2(Camera::main()->toScreen(lesson.hand3d->worldPosition())));
    return std::nullopt;
}

bool followLesson(Driver& game) {
    if (!lessonShows()) return false;
    const GameTutorial& lesson = surroundings::tutorial();
    // Noted before acting, to tell at the end whether the step led on.
    const int step = lesson.tutorialIndex;
    if (lesson.dialogOkButton->isActive()) {
        game.tap("LessonOk/Ok");
    } else if (const std::optional<Vec2> point = pointedAt()) {
        game.tapSeen(*point, "the hand");
    } else {
        // With neither a button nor a place to tap, the step is taken to be a drag, which can
        // start only once the lesson shows its marks.
        game.waitFor("the hand", [&] { return lesson.helpDrag; });
        const auto end = [](const Ref<Object>& mark) { return sight::flipped(Vec2(mark->worldPosition())); };
        game.drag(end(surroundings::hud().dragLeft), end(surroundings::hud().dragRight));
    }
    waitForBoard(game);
    // If step 3 is still step 3 after the wait, the answer is false, and playMove lets the bot
    // choose a tap of its own. A lesson that has been switched off counts as led on.
    return lesson.disableTutorial || lesson.tutorialIndex != step;
}

bool playMove(Driver& game) {
    // A new player for each move loses nothing: the default style is Thorough, which does not use
    // the remembered column.
    bot::Player thorough;
    return playMove(game, thorough);
}

bool playMove(Driver& game, bot::Player& player) {
    if (followLesson(game)) return true;
    for (const Cell cell : player.chooseMoves(board(), levelData().winConditions, controller().maxLevel)) {
        tapCell(game, cell);
        // A tap that works locks the tower or sets stop. With neither, the tap is taken to have
        // done nothing, and the next best cell of the same list is tried.
        if (!board().isLocked() && !controller().stop) continue;
        waitForBoard(game);
        return true;
    }
    return false;
}

Result playToTheEnd(Driver& game) {
    waitForBoard(game);
    // The result is asked before each move, so nothing is tapped once the level has ended. Lesson
    // steps count towards the limit too.
    for (int moves = 0; moves < mostMoves && result() == Result::Playing && playMove(game); ++moves) {
    }
    return result();
}

std::string findFlaw(const TowerControll& tower) {
    // Shared by the pools, the grid and the search for lost cubes, which must run in this order.
    std::set<const Block*> seen;
    for (const auto* pool : {&tower.initialBlockList, &tower.remanentBlockList})
        for (const Block* cube : *pool)
            if (!seen.insert(cube).second) return "a cube is in the pools twice";
    for (int row = 0; row < tower.ren; ++row)
        for (int col = 0; col < tower.col; ++col) {
            const Block& cube = *tower.blockGrid(row, col);
            const auto flaw = [&](const char* what) { return fmt::format("row {}, column {} {}", row, col, what); };
            // The first cube of this pool stands for an empty cell and may fill many cells. It is
            // skipped before the duplicate test, which would report it because the pool has
            // already put it in the set. The pool must not be empty.
            if (&cube == tower.initialBlockList.front()) {
                if (!mayHaveGaps(tower, col)) return flaw("stays empty");
                continue;
            }
            if (!seen.insert(&cube).second) return flaw("holds a cube that is also elsewhere");
            if (cube.ren != row || cube.col != col) return flaw("holds a cube of another cell");
            // Cubes in the entry row must be hidden and those in the other rows shown; equal
            // values mean the opposite.
            if (cube.object().isActive() == (row == tower.size().entryRow())) return flaw("is wrongly shown or hidden");
            // With a colHeight of 2, a cube in row 3 must lie within 0.01 of height 6.
            if (std::abs(cube.object().position().y - tower.colHeight * static_cast<float>(row)) > 0.01f)
                return flaw("holds a cube at the wrong height");
            if (cube.firePowerUpStage) return flaw("holds a power-up that went off only half");
        }
    // By now the set holds every cube of the pools and cells, so a child outside it has been lost.
    for (const Object* child : tower.object().children())
        if (const Block* cube = child->find<Block>(); cube && !seen.contains(cube))
            return fmt::format("a cube last seen in row {}, column {} is in no cell and no pool", cube->ren, cube->col);
    return {};
}

nlohmann::json describeLevel() {
    if (!inLevel()) return {};
    // Indexed by the value of Result, so the order must follow that enum.
    constexpr const char* resultNames[] = {"playing", "won", "lost"};
    nlohmann::json level = {{"number", controller().level},
                            {"moves", movesLeft()},
                            {"score", controller().actualPoints},
                            {"stars", controller().stars},
                            {"result", resultNames[static_cast<int>(result())]},
                            {"goals", nlohmann::json::object()}};
    // Goals at zero are kept as reached; negative counts are left out.
    for (const auto& [key, left] : levelData().winConditions)
        if (left >= 0) level["goals"][key] = left;
    const TowerControll& tower = board();
    level["arrived"] = controller().winChars;
    level["climbers"] = nlohmann::json::array();
    for (const NPC* npc : tower.characters())
        level["climbers"].push_back({{"row", npc->ren}, {"col", npc->col}, {"hits", npc->hitPoints}});
    for (int row = 0; row <= tower.size().topRow(); ++row)
        for (int col = 0; col < tower.col; ++col)
            level["cells"][row].push_back(describeCell(*tower.blockGrid(row, col)));
    return level;
}

} // namespace boardPlay
