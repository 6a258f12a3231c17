/*
 * Plays one level with random haste, writing script lines as it goes so that a failure can be
 * repeated. The constructor draws a character from the seed: skill, fidgeting, continues and
 * replays. `play` sets up the preferences, starts the level and then acts again and again: it
 * answers an open window first, moves when the tower accepts a move, and otherwise waits or
 * meddles. Progress is measured by taps that lock the tower, and a level that stops giving any is
 * a failure.
 */
#include "playtest/hasty_player.h"

#include "board/block_power_up.h"
#include "board/surroundings.h"
#include "engine/canvas/button.h"
#include "engine/scene.h"
#include "level/pre_level_boosters.h"
#include "playtest/board_play.h"
#include "playtest/bot.h"
#include "playtest/sight.h"
#include "ui/exit_script.h"
#include "ui/window_animation.h"

#include <algorithm>

using boardPlay::board;
using surroundings::hud;
using surroundings::levelData;
using surroundings::movesLeft;

namespace {

// Ends a play, and also serves as a supply of continues that is not meant to run out.
constexpr int mostMoves = 70;
/// Minutes of game time, in which the longest celebration is over many times.
constexpr int mostActsBetweenMoves = 1500;

GameControll& controller() {
    return *GameControll::instance;
}

// The last window in the list that is up wins, so this relies on later entries lying on top. Null
// means that no window is up.
const Object* topWindow() {
    const Object* top = nullptr;
    for (const Ref<WindowAnimation>& window : controller().exitScript->OpenWindows())
        if (window && window->isUp()) top = &window->object();
    return top;
}

bool holdsPowerUp(Cell cell) {
    return static_cast<bool>(board().blockGrid(cell)->powerUpInstance);
}

} // namespace

// In the initialisers `seed` is the parameter, not the field, so consecutive seeds go through the
// starting boosters in turn. The generator gets `drawsFor(seed)` instead. The order of the draws
// is part of what a seed means: adding or moving one changes every play after it.
HastyPlayer::HastyPlayer(LevelId level, int seed)
    : RandomPlayer(level.drawsFor(seed)), level(level), seed(level.drawsFor(seed)),
      startBooster(preLevel::all[seed % preLevel::all.size()].booster) {
    // The doubled 1 makes two players in five follow the ranking whenever they choose a move, and
    // one in five always takes the worst.
    skill = dice.pick(std::array{0.f, 0.4f, 0.8f, 1.f, 1.f});
    fidget = dice.pick(std::array{0.1f, 0.3f, 0.7f});
    onTheBrink = skill > 0 && dice.chance(0.4f);
    // These two kinds run out of moves by design, so they need many continues to play on.
    continuesLeft = onTheBrink || skill == 0 ? mostMoves : dice.integer(0, 4);
    // The truth value becomes a count of 0 or 1.
    replaysLeft = dice.chance(0.3f);
}

// Ends on a result, on enough moves, or when the game or the level is left. If the game still
// runs, it lingers and quits, so that closing is played too.
void HastyPlayer::play() {
    arrive();
    while (!finished && movesMade < mostMoves && game.running() && boardPlay::inLevel()) {
        act();
        // `tapCell` sets the count back to zero, but only for a move that the tower took.
        if (++actsSinceMove > mostActsBetweenMoves) throw PlayFailure("the level neither goes on nor ends");
    }
    if (!game.running()) return;
    linger();
    say("quit");
}

// Writes the whole starting state before the level is opened, and turns on the watch just ahead of
// it, so the setup itself is not judged.
void HastyPlayer::arrive() {
    say("seed {}", seed);
    say("progress before {} {}", level.number, nameOf(level.map));
    if (level.map == MapKind::Story && dice.chance(0.15f)) say("progress {}", LevelId::storyLevels);
    // Just before its lesson a booster is free in every level.
    if (const int lesson = dice.pick(boosters::all()).tutorialLevel;
        level.map == MapKind::Story && level.number < lesson && dice.chance(0.3f))
        say("progress {}", lesson - 1);
    // A player on the brink is always rich, as the continues cost coins.
    say("pref coins {}", !onTheBrink && dice.chance(0.15f) ? 30 : 500000);
    say("pref Lifes {}", dice.pick(std::array{1, 3, 5}));
    for (const BoosterFacts& booster : boosters::all()) {
        say("pref {} {}", booster.counterKey.key(), dice.integer(0, 4));
        if (dice.chance(0.1f)) say("unlimited {} {}", booster.counterKey.key(), dice.pick(std::array{10, 30, 3600}));
    }
    for (const preLevel::Facts& booster : preLevel::all) {
        say("pref {} 2", booster.stockKey().key());
        // The starting booster of this seed is always armed, each other one in a tenth of the
        // plays.
        if (booster.booster == startBooster || dice.chance(0.1f)) say("pref {} 1", booster.armedKey().key());
    }
    if (dice.chance(0.2f)) reshapeWindow();
    say("watch");
    say("level {} {}", level.number, nameOf(level.map));
}

void HastyPlayer::act() {
    // Windows come first, because they can lie over a tower that would otherwise look ready.
    if (const Object* window = topWindow()) return answer(*window);
    if (board().introDone && !board().isLocked() && !controller().stop && movesLeft() > 0) return move();

    // The moments around a verdict are the delicate ones.
    if (controller().stop && dice.chance(onTheBrink ? 0.002f : 0.01f)) return say("quit");
    // Without a Skip control in reach `press` returns false, and the act goes on below.
    if (controller().stop && dice.chance(0.2f) && press("Skip")) return;
    if (dice.chance(controller().stop ? 0.3f : fidget)) meddle();
    // Meddling may have quit the game, and then there is nothing to wait for.
    if (game.running()) say("wait {}", dice.pick(std::array{0.02f, 0.05f, 0.1f, 0.2f, 0.4f}));
}

void HastyPlayer::move() {
    // A fidget of 0.7 spoils about 17 turns in a hundred, one of 0.1 only two or three.
    if (dice.chance(fidget / 4)) return meddle();
    // A moment's thought, in which the tower comes to rest.
    if (dice.chance(0.15f)) return linger();
    if (boardPlay::lessonShows()) return followLesson();
    // Every continue sends the invaders down again, so they need more time than that to reach the top.
    if (skill == 0 && movesLeft() == 2 && !board().characters().empty()) say("moves 12");
    // An offer is also worth seeing when the invaders have taken only a part of the tower's health.
    if ((onTheBrink || controller().winChars > 0) && movesLeft() > 1) say("moves 1");
    // Ranked from best to worst: the back is the choice of the player without skill, the front
    // that of the others.
    std::vector<Cell> moves = bot::rankMoves(board(), levelData().winConditions, controller().maxLevel);
    if (moves.empty()) return useBooster();
    if (skill == 0) return tapCell(moves.back());
    if (dice.chance(0.06f)) return useBooster();
    // With skill 0.4 the ranking is dropped in 60 of 100 choices, and in 18 of those 100 power-ups
    // are then moved to the front. The partition is stable, so the shuffled order holds within
    // both halves.
    if (!dice.chance(skill)) {
        dice.shuffle(moves);
        if (dice.chance(0.3f)) std::ranges::stable_partition(moves, holdsPowerUp);
    }
    // Combinations are too rare to pass by.
    std::ranges::stable_partition(moves,
                                  [](Cell cell) { return holdsPowerUp(cell) && board().groupAt(cell).size() > 1; });
    tapCell(moves.front());
}

// Tries the lesson's button, then the spot that the hand points at, and drags at random when there
// is neither.
void HastyPlayer::followLesson() {
    if (press("LessonOk/Ok")) return;
    if (const std::optional<Vec2> hand = boardPlay::pointedAt())
        return say("tap at {} {}", roundToInt(hand->x), roundToInt(hand->y));
    dragAnywhere();
}

// The deed is named before the tap, because the group or the armed booster may be gone after it.
void HastyPlayer::tapCell(Cell cell) {
    const bool wasOpen = !board().isLocked();
    std::string deed = "groups tapped";
    if (const std::optional<Booster> booster = boosters::armed(controller()))
        deed = fmt::format("uses of {}", boosters::factsOf(*booster).counterKey.key());
    else if (holdsPowerUp(cell))
        deed = fmt::format("power-ups of code {:2}", board().calcPowerCombo(board().groupAt(cell)).code);

    say("tap cell {} {}", cell.row, cell.col);
    // Only a tap that turns an open tower into a locked one counts as a move. Whether the game and
    // the level still exist is asked before the tower is.
    if (!wasOpen || !game.running() || !boardPlay::inLevel() || !board().isLocked()) return;
    ++deeds[deed];
    ++movesMade;
    actsSinceMove = 0;
}

void HastyPlayer::useBooster() {
    // A window after the press means that no booster is ready to aim, so the cell is not tapped.
    if (!pressBooster() || topWindow()) return linger();
    const int row = dice.integer(0, board().size().topRow() + 1);
    tapCell({row, dice.integer(0, board().col)});
}

// One roll picks the deed by its share: a quarter each for boosters and stray taps, down to one in
// a thousand for quitting. Without skill the roll starts at 0.78, so only the deeds from "back" on
// remain, and quitting rises to about one in 220.
void HastyPlayer::meddle() {
    // The worst player would do better by a stray tap or booster than by its own moves.
    const float roll = dice.real(skill == 0 ? 0.78f : 0, 1);
    if (roll < 0.25f) return void(pressBooster());
    if (roll < 0.50f) return say("tap at {}", anyPoint());
    if (roll < 0.65f) return dragAnywhere();
    if (roll < 0.78f) {
        // A finger that rests on the tower while it changes.
        const std::string point = anyPoint();
        return say("drag {0} {0}", point);
    }
    if (roll < 0.83f) return say("back");
    if (roll < 0.87f) return void(press("Pause"));
    if (roll < 0.91f) return reshapeWindow();
    if (roll < 0.999f) return say("wheel {} {}", anyPoint(), dice.integer(-8, 9));
    say("quit");
}

void HastyPlayer::linger() {
    say("wait {}", dice.pick(std::array{0.1f, 0.5f, 1.f, 2.f}));
}

// The wait may close the window or end the level. The name is therefore copied before it, and
// after it the window is only compared by address, never read.
void HastyPlayer::answer(const Object& window) {
    const Ref<TowerControll> tower = board();
    const std::string name = window.name;
    say("wait {}", dice.pick(std::array{0.05f, 0.2f, 0.5f}));
    if (!game.running() || !tower || topWindow() != &window) return;

    if (name == "ExtraMovesWindow") return answerOffer();
    if (name == "PauseWindow") return answerPause();
    if (name == "ReplayWindow") return answerReplay();
    if (name == "BoosterWindow" && dice.chance(0.3f) && press("BuyOne")) return void(++deeds["boosters bought"]);
    if (dice.chance(0.7f)) return say("back");
    // A window without a Close control in reach gets a tap on some control instead.
    if (!press(name + "/Close")) tapAnyControl();
}

void HastyPlayer::answerOffer() {
    if (dice.chance(onTheBrink ? 0.03f : 0.2f)) return dice.chance(0.5f) ? say("back") : meddle();
    // Once the continues are used up the offer is closed; if Close is out of reach, the buttons
    // below are still tried.
    if (continuesLeft <= 0 && press("ExtraMovesWindow/Close")) return void(++deeds["offers declined"]);
    if (dice.chance(0.1f) && press("WatchVideo")) return;
    // Takes the first of the three buttons that can be reached, and gives up this turn when none
    // can.
    if (!press("AddMoves") && !press("PayInstead") && !press("AddMovesFree")) return;
    --continuesLeft;
    // The press uses up a continue in any case, but the deed counts only if the level has really
    // gone on.
    if (!controller().stop) ++deeds["continues"];
}

void HastyPlayer::answerPause() {
    // One window serves both for a pause and for the result; a hidden button for going on tells
    // that it is the result.
    const bool isResult = !hud().unpauseButon->isActive();
    // A result is always replayed while a replay is left, a mere pause only one time in ten.
    if (replaysLeft > 0 && dice.chance(isResult ? 1 : 0.1f) && press("PauseWindow/Repeat")) {
        --replaysLeft;
        ++deeds["replays"];
    } else if (isResult) {
        ++deeds[hud().winOptions->isActive() ? "wins" : "losses"];
        if (dice.chance(0.3f)) tapAnyControl();
        finished = true;
    } else if (dice.chance(0.01f)) {
        press("PauseWindow/Home");
    } else if (dice.chance(0.3f)) {
        say("back");
    } else if (const std::string scene = scenes::active().name; press("PauseWindow/Continue")) {
        // The scene's name was taken before the press, so the check compares with where the player
        // was. The short wait gives a wrong scene change time to show.
        say("wait 0.05");
        say("expect scene {} # Continue does not leave the level", scene);
    }
}

void HastyPlayer::answerReplay() {
    for (const char* booster : {"ArrowsBooster", "MovesBooster", "ShieldBooster"})
        if (dice.chance(0.4f)) press(booster);
    if (dice.chance(0.15f)) return say("back");
    if (!press("ReplayWindow/Play") && !press("ReplayWindow/PlayByVideo")) return;
    // The new tower is not there at once.
    say("wait 0.1");
}

// False means that nothing was tapped, and the callers use that to fall through to their next
// choice. It returns right after the tap, which may change the very controls being walked.
bool HastyPlayer::press(std::string_view name) {
    for (const canvas::ReachableControl& control : canvas::controls())
        if (sight::answersTo(*control.object, name)) {
            tap(control);
            return true;
        }
    return false;
}

bool HastyPlayer::pressBooster() {
    // The one that is lit, as often as all the others.
    const std::optional<Booster> armed = boosters::armed(controller());
    // With a lit booster, half the presses go to it outright, and it can still come up in the
    // random pick.
    const Booster booster = armed && dice.chance(0.5f) ? *armed : dice.pick(boosters::all()).booster;
    return press(hud().buttonOf(booster).button->object().name);
}
