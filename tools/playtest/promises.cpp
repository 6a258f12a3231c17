/*
 * Compares the game before and after each step, and throws a `PlayFailure` at the first difference
 * that breaks a rule. `Promises` lives through the whole script: it follows the stocks of the
 * start boosters and makes one `LevelWatch` for each level that begins. `LevelWatch` keeps a
 * snapshot from `beforeStep`, and `afterStep` sets it against the game to follow boosters,
 * windows, moves and obstacle turns. Turns and marked cubes are settled once the board is at rest,
 * while the slower audits run at intervals and allow a short grace.
 */
#include "playtest/promises.h"

#include "board/block_power_up.h"
#include "board/obstacles/win_condition.h"
#include "board/surroundings.h"
#include "engine/camera.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/input.h"
#include "engine/scene.h"
#include "level/effects/screens.h"
#include "level/pre_level_boosters.h"
#include "playtest/board_play.h"
#include "playtest/level_audit.h"
#include "storage/sql_query.h"
#include "ui/window_animation.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>

using namespace surroundings;

namespace {

/// The audits walk the whole tower, so they take only every so many steps.
constexpr int stepsPerLook = 10;

void require(bool kept, std::string_view breach) {
    if (!kept) throw PlayFailure(std::string(breach));
}

/// For what may be wrong for a moment, while an animation catches up.
struct Grace {
    // How many looks in a row may bring the same complaint before it counts as a breach.
    int looks;
    std::string complaint{};
    int seen = 0;

    // With `looks` at 2, the same complaint passes twice and throws at the third look. A different
    // one starts again at 1, and an empty one never throws.
    void note(std::string now) {
        seen = now == complaint ? seen + 1 : 1;
        complaint = std::move(now);
        require(complaint.empty() || seen <= looks, complaint);
    }
};

int goalsLeft() {
    int sum = 0;
    // A goal that has been overshot must not make up for another: -2 and 3 leave 3, not 1.
    for (const auto& [goal, left] : levelData().winConditions) sum += std::max(left, 0);
    return sum;
}

/// What the player sees of a booster at work.
std::vector<std::string> showsOf(Booster booster) {
    // An object made from a template bears its name with this suffix, and `hasNewShow` finds shows
    // by that name.
    const auto copyOf = [](const Template& show) { return show.name + "(Clone)"; };
    switch (booster) {
    case Booster::Wand: return {copyOf(vfx().shovel)};
    case Booster::Plane: return {copyOf(vfx().plane)};
    case Booster::Hammer: return {copyOf(vfx().hammer)};
    case Booster::Tnt: return {copyOf(vfx().tnt), copyOf(vfx().tnt_right)};
    case Booster::Unicorn: break;
    }
    return {copyOf(vfx().particleUnicornStart)};
}

/// A cube that was marked under the finger while a booster was armed.
struct Target {
    const Block* cube;
    Cell cell;
    const WinCondition* item;
    int hits;

    explicit Target(const Block& cube)
        : cube(&cube), cell(cellOf(cube)), item(cube.winConditionInstance.get()), hits(item ? item->hits : 0) {}

    /// It has been hit, or something else has moved it out of the way.
    bool isDone() const {
        using enum conditionType;
        // A cube without an item is done only by one of these two tests or by gaining an item; as
        // long as it rests unchanged in its cell it counts as spared.
        if (!isAtRest(*cube) || cube->isDetached || cellOf(*cube) != cell) return true;
        // Must come before `item->hits` is read: the remembered item is looked into only while the
        // cube still holds that very one.
        if (cube->winConditionInstance.get() != item) return true;
        // These answer a hit in their own ways, and stay.
        return item && (item->hits != hits ||
                        isAmong(item->typeCondition, {matcher, laserManual, sewingMachine, blockGenerator}));
    }
};

bool isShownFree(Booster booster) {
    const GameHuds::BoosterButton& button = hud().buttonOf(booster);
    return button.count->text == "∞" || !button.freeText->text.empty();
}

/// One play of one level.
class LevelWatch {
public:
    const Ref<TowerControll> board = game().towerControll;

    // Starts from the turns already taken, so that `settleAccounts` can compare totals.
    LevelWatch() : turnsOwed(board->obstacles.turnsTaken) {
        // Takes in each window with its present state, so that one already up does not count as
        // opened later.
        for (WindowAnimation* window : scenes::findComponents<WindowAnimation>(scenes::Among::All))
            windows.push_back({window, window->isUp()});
        for (const BoosterFacts& facts : boosters::all()) bar.push_back({facts, showsOf(facts.booster)});
        beforeStep();
    }

    void beforeStep() {
        before = {movesLeft(), game().actualPoints, goalsLeft(), game().stop, board->endSecuence, board->shieldUp};
        for (BarBooster& booster : bar) {
            booster.stock = booster.facts.counterKey.get();
            booster.shownFree = isShownFree(booster.facts.booster);
        }
        // A locked board keeps the marks from the last step before the lock. A booster locks the
        // board as it acts, and `watchBoosters` still needs to know what it had marked.
        if (board->isLocked()) return;
        marked.clear();
        if (!game().powerUps()) return;
        for (const Block* cube : board->blockGrid)
            if (cube->selectionMarker) marked.emplace_back(*cube);
    }

    // The order matters. `watchBoosters` turns the marks into targets, then those already hit are
    // dropped, and only then may `settleAccounts` complain of the rest. A blast must also be noted
    // before `countMove` looks at the points of the same step.
    void afterStep() {
        // A stopped level that goes on has been paid for, unless the shield went in the same step;
        // then it was the shield that revived it.
        const bool bought = before.stopped && !game().stop && before.shielded == board->shieldUp;
        const bool revived = bought || (before.shielded && !board->shieldUp);
        goalsDone = game().arcadeMode == 0 && goalsLeft() == 0;
        // It is seldom the last one that is counted late, but any could have been.
        require(!before.judged || goalsLeft() == before.goals, "a goal was counted after the level had been lost");
        watchBoosters();
        std::erase_if(targets, [](const Target& target) { return target.isDone(); });
        watchWindows();
        // Once the goals are done, moves and turns are no longer compared.
        if (goalsDone) return;

        // The moves that a revival hands out are not moves spent, so such a step is left out of
        // the count.
        if (!revived) countMove();
        // While cubes still move or a booster acts, turns and hits may yet come, so the sums are
        // checked only at rest.
        if (!board->isLocked() && !board->isLaserReady && board->isStill()) settleAccounts();
        if (bought) requireGoalsInReach("sold", 0);
        if (++steps % stepsPerLook == 0 && board->introDone) look();
    }

    /// The scene has gone, or the game.
    void afterLeaving() const {
        require(!goalsDone || SqlQuery::getMaxLevel(map) >= level, "the goals were done, and no win is stored");
    }

private:
    struct BarBooster {
        const BoosterFacts& facts;
        std::vector<std::string> shows;
        // The show seen last, so that one which stays for many steps counts as a single act.
        Ref<Object> lastShow{};
        int stock = 0;
        bool shownFree = false;
        // Set when the booster acts, and used up by the first fall of its stock.
        bool mayBeCharged = false;
    };
    struct Window {
        Ref<WindowAnimation> animation;
        bool wasUp;
    };

    void countMove() {
        // An hourglass gives three moves, in the very step that takes one.
        const int spent = wrap(before.moves - movesLeft(), 3);
        movesSpent += spent;
        turnsOwed += spent;
        // The points tell whether the blast hit anything. The flag is taken down only when they
        // change, so a blast that scores over several steps earns one turn.
        if (game().actualPoints != before.points && std::exchange(blastIsDue, false)) ++turnsOwed;
    }

    void settleAccounts() {
        // With no turns at the start, 4 moves and one blast that scored, 5 turns are due.
        const int turns = board->obstacles.turnsTaken;
        if (turns != turnsOwed)
            throw PlayFailure(
                fmt::format("after {} moves the obstacles have had {} turns, not {}", movesSpent, turns, turnsOwed));
        // A blast that hit nothing by now earns no turn, and the points of a later move must not
        // be taken for its own. The leave to charge a booster ends here too.
        blastIsDue = false;
        for (BarBooster& booster : bar) booster.mayBeCharged = false;
        // Targets that were hit or moved have been erased by now, so any that remain were spared.
        if (targets.empty()) return;
        const Cell spared = targets.front().cell;
        throw PlayFailure(fmt::format("a booster marked row {}, column {}, and spared it", spared.row, spared.col));
    }

    void watchBoosters() {
        for (BarBooster& booster : bar) {
            // Every booster locks the board while it acts.
            if (board->isLocked() && hasNewShow(booster)) {
                booster.mayBeCharged = true;
                require(!marked.empty(),
                        fmt::format("{} acts, and had marked nothing", booster.facts.counterKey.key()));
                // Replaces what was left of an earlier act. It is a copy, since `marked` is filled
                // anew once the board unlocks.
                targets = marked;
                blastIsDue = booster.facts.booster == Booster::Tnt || booster.facts.booster == Booster::Unicorn;
            }
            const int fall = booster.stock - booster.facts.counterKey.get();
            // The flag is worth one unit: a fall of 1 passes after an act, while a fall of 2, or
            // of 1 without an act, throws.
            if (fall > 0 && fall > int{std::exchange(booster.mayBeCharged, false)})
                throw PlayFailure(fmt::format("{} fell by {} without acting", booster.facts.counterKey.key(), fall));
            if (fall > 0) requireNotFree(booster, "taken from the stock");
        }
    }

    static void requireNotFree(const BarBooster& booster, std::string_view how) {
        require(!booster.shownFree, fmt::format("{} was free, and was {}", booster.facts.counterKey.key(), how));
    }

    static bool hasNewShow(BarBooster& booster) {
        Object* newest = nullptr;
        const auto search = [&](const std::vector<Object*>& objects) {
            for (Object* object : objects)
                if (std::ranges::count(booster.shows, object->name) > 0) newest = object;
        };
        // The plane's show hangs under the main camera, while the other shows are looked for among
        // the roots of the scenes.
        booster.facts.booster == Booster::Plane ? search(Camera::main()->object().children()) : search(scenes::roots());
        // When no show is found `lastShow` stays as it is. The last match in the list is taken as
        // the newest.
        return newest && std::exchange(booster.lastShow, newest).get() != newest;
    }

    void watchWindows() {
        const Object& offer = hud().moreMovesWindow->object();
        const bool offered = offer.get<WindowAnimation>().isUp();
        const bool showsResult = hud().paused && !hud().unpauseButon->isActive();
        // A tap or the Back key in this step makes an opening the player's own doing.
        const bool asked = input::pointerReleased() || input::keyHeld(Key::Back) || input::keyReleased(Key::Back);
        for (auto& [window, wasUp] : windows) {
            // Goes on only for a window that still exists, was down at the last step and is up
            // now. The exchange has already updated `wasUp` when it is read the second time.
            if (!window || std::exchange(wasUp, window->isUp()) || !wasUp) continue;
            const Object& opened = window->object();
            if (&opened == &offer)
                requireGoalsInReach("offered", game().winChars);
            else if (&opened == &hud().morePUPWindow->object())
                watchSale();
            else
                require(asked || !offered, opened.name + " opened over the offer unasked");
        }
        // These two checks run in each step after the goals are done, whether or not a window has
        // just opened.
        if (!goalsDone) return;
        require(!offered, "the goals are done, and extra moves are offered");
        require(!showsResult || hud().winOptions->isActive(), "the goals are done, and the level is lost");
    }

    void watchSale() const {
        require(!before.stopped, "the booster shop opened on a level that has stopped");
        // The shop is matched to its booster by the picture that both show.
        for (const BarBooster& booster : bar)
            if (hud().powerUpImage->picture == hud().buttonOf(booster.facts.booster).picture->picture)
                requireNotFree(booster, "offered for sale");
    }

    static void requireGoalsInReach(std::string_view how, int invadersToReturn) {
        const std::string lack = levelAudit::findGoalOutOfReach(invadersToReturn);
        require(lack.empty(), fmt::format("extra moves were {}, but {}", how, lack));
    }

    void look() {
        undrawn.note(levelAudit::findUndrawn());
        display.note(levelAudit::findWrongDisplay());
        light.note(levelAudit::findWrongLight());
        const bool settled = !board->isLocked() && board->isStill();
        // On an unsettled board the empty text clears the complaint, so only flaws in successive
        // settled looks add up.
        flaw.note(settled ? boardPlay::findFlaw(*board) : "");
        outOfReach.note(settled && board->phase() == LevelPhase::Playing ? levelAudit::findGoalOutOfReach(0) : "");
    }

    // Copied at the start, as `afterLeaving` asks about the stored win when the scene may be gone.
    const int level = game().level;
    const MapKind map = game().currentMap();
    std::vector<BarBooster> bar;
    std::vector<Window> windows;
    struct {
        // `beforeStep` fills these by position, so a change of order here needs the same change
        // there.
        int moves, points, goals;
        bool stopped, judged, shielded;
    } before{};

    /// What the finger marks, and what the booster at work has yet to hit.
    std::vector<Target> marked, targets;
    int steps = 0;
    int movesSpent = 0;
    int turnsOwed;
    /// An area or colour booster is on its way. It earns the obstacles a turn if it hits anything.
    bool blastIsDue = false;
    bool goalsDone = false;
    // The shop hands its goods over a second after it has closed.
    Grace undrawn{2}, display{9}, light{1}, flaw{2}, outOfReach{2};
};

/// Whether the new tower has one more of these power-ups than its level brings itself.
bool hasOneMore(conditionType goal, std::initializer_list<int> kinds) {
    const TowerControll& tower = theBoard();
    int drawn = 0, standing = 0;
    for (int row = 0; row <= tower.size().topRow(); ++row)
        for (int col = 0; col < tower.col; ++col) {
            // The last digit is split from the rest: 123 is looked up as 12 and 3. A row outside
            // the template counts as code 0.
            const int code = levelData().validRowTemplate(row) ? levelData().getGridData(row, col) : 0;
            const std::optional<ItemOrder> item = itemOfCode(code / 10, code % 10);
            drawn += item && item->kind == goal;
            const Ref<blockPowerUp>& powerUp = tower.blockGrid(row, col)->powerUpInstance;
            standing += powerUp && std::ranges::count(kinds, powerUp->powerUpType) > 0;
        }
    // The level may bring its own by drawing or by a starting number, and the larger counts. With
    // 2 drawn and a number of 1, exactly 3 must stand.
    return standing == std::max(drawn, levelData().getInitialConditionForLevelDefend(goalKeyOf(goal))) + 1;
}

/// Whether the level that has just begun has all of this booster in it.
bool isInPlay(PreLevelBooster booster) {
    switch (booster) {
    case PreLevelBooster::ArrowsAndBombs:
        return hasOneMore(conditionType::pup1, {effect::horizontalArrow, effect::verticalArrow}) &&
               hasOneMore(conditionType::pup2, {effect::bomb});
    case PreLevelBooster::FiveMoves: return movesLeft() == levelData().getTemplateData("moves") + 5;
    case PreLevelBooster::Shield: break;
    }
    // The shield booster brings two things, and both must be there.
    return theBoard().shieldUp && hasOneMore(conditionType::pup3, {effect::color});
}

class Promises : public Driver::Watcher {
    void beforeStep() override {
        for (const preLevel::Facts& each : preLevel::all) stocks[each.booster] = preLevel::stock(each.booster);
        if (level) level->beforeStep();
    }

    void afterStep() override {
        for (const preLevel::Facts& each : preLevel::all)
            for (int fall = stocks[each.booster] - preLevel::stock(each.booster); fall > 0; --fall)
                paidFor.push_back(each.booster);
        // The old level is closed before a new one may begin in the same step.
        if (level && !level->board) leaveLevel();
        if (level) return level->afterStep();
        if (!boardPlay::inLevel() || inPathMode()) return;

        level.emplace();
        // A tower settles at most one entry of each booster. Anything still owed after this loop
        // throws at once.
        for (const preLevel::Facts& each : preLevel::all)
            if (const auto paid = std::ranges::find(paidFor, each.booster); paid != paidFor.end() && isInPlay(*paid))
                paidFor.erase(paid);
        requireNothingOwed();
    }

    void afterQuit() override {
        // Quitting ends a level as leaving its scene does, so the stored win is checked here too.
        if (level) leaveLevel();
        requireNothingOwed();
    }

    void leaveLevel() {
        level->afterLeaving();
        level.reset();
    }

    void requireNothingOwed() const {
        if (paidFor.empty()) return;
        throw PlayFailure(fmt::format("{} fell without acting", preLevel::factsOf(paidFor.front()).stockKey().key()));
    }

    std::optional<LevelWatch> level;
    std::map<PreLevelBooster, int> stocks;
    /// The pre-level boosters that have left the stock and not yet reached a tower.
    std::vector<PreLevelBooster> paidFor;
};

} // namespace

std::unique_ptr<Driver::Watcher> watchPromises() {
    return std::make_unique<Promises>();
}
