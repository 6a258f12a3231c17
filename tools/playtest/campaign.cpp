/*
 * Plays the story as a simulated player up to a chosen level, and can check that a hurried player
 * ends up with the same keepsakes as a patient one. Each run has its own headless machine and a
 * Player, whose loop lets the bot play while a level is running and otherwise looks at the screen
 * and taps at most one wanted thing. Stored progress decides when a level is won. Too many tries,
 * or too long without a running level, throws, so a dead end stops the campaign.
 */
#include "playtest/campaign.h"

#include "board/tower_controll.h"
#include "engine/canvas/inspect.h"
#include "engine/scene.h"
#include "map/drum_rules.h"
#include "platform/preferences.h"
#include "platform/random.h"
#include "playtest/board_play.h"
#include "playtest/driver.h"
#include "playtest/keepsakes.h"
#include "playtest/prize_watch.h"
#include "playtest/sight.h"
#include "storage/sql_query.h"

#include <fmt/ranges.h>

#include <iostream>
#include <set>

using boardPlay::Result;
using platform::prefs;

namespace {

/// Beyond these the player would give up.
constexpr int mostTries = 80;
// After the second continue in one try the player turns further offers down and repeats the level.
constexpr int mostContinuesInATry = 2;
// Only the glances of lookAndTap are added up: 180 seconds are about 600 looks for the patient
// player and 3600 for the hasty one.
constexpr float mostSecondsBetweenTries = 180;
/// Game seconds between two looks at the screen. The patient player acts when both were alike, the hasty one at once.
constexpr float patientGlance = 0.3f;
constexpr float hastyGlance = 0.05f;
/// How long the patient player lets a quiet map be, in case it has more to show.
constexpr float lingering = 5;
// With fewer coins the paid offer is passed over; the wishes name only the free one.
constexpr int coinsToSpare = 300;
constexpr double hour = 3600;

/// What the player taps, the most wanted first: whatever teaches or gives, then the way on, then the way out.
constexpr std::string_view wishes[] = {"LessonTap",
                                       "Claim",
                                       "ClaimDaily",
                                       "ClaimJar",
                                       "Meet",
                                       "StopWheel",
                                       "AddMovesFree",
                                       "Next",
                                       "LevelWindow/Play",
                                       "ReplayWindow/Play",
                                       "PlayByVideo",
                                       "CloseBoostersOverlay",
                                       "CloseRouletteOverlay",
                                       "Accept",
                                       "Continue",
                                       "Close",
                                       "No",
                                       "Repeat",
                                       "Home",
                                       "AdventureTab"};

/// What the hasty player wants before any of those.
constexpr std::string_view waysOn[] = {"Skip", "Next", "LevelWindow/Play", "AdventureTab"};

enum class Pace { Patient, Hasty };

struct Plan {
    int seed = 1;
    int levels = drumRules::storyLevels;
    // When empty, the machine keeps the home it has by itself.
    std::string home;
    /// Stands in for the last level.
    std::string tower;
};

int progress() {
    return SqlQuery::getMaxLevel(MapKind::Story);
}

// False once the ending has begun, so that lookAndTap handles the windows that follow. It is true
// again if extra moves set the level going.
bool levelIsRunning() {
    const TowerControll* board = GameControll::instance ? GameControll::instance->towerControll.get() : nullptr;
    return board && board->introDone && !board->endSecuence;
}

class Player {
public:
    // The same seed feeds the game and the player's own dice.
    Player(int seed, Pace pace) : hasty(pace == Pace::Hasty), dice(seed) { game.runLine(fmt::format("seed {}", seed)); }

    void playUpTo(int level) {
        // Read before the start, so that a home with saved progress goes on from there and old
        // wins are not reported as new.
        won = progress();
        game.start();
        // Winning the last level is not enough; the player must also have found the way back to
        // the map.
        while (won < level || scenes::active().name != "Map") {
            if (sinceLastTry > mostSecondsBetweenTries) throw PlayFailure("no way on from: " + lastView);
            if (levelIsRunning())
                playLevel();
            else
                lookAndTap();
            noteProgress();
        }
        // What the last win brings must pass as well.
        finished = true;
        // The closing looks are made at the patient pace: 100 glances of 0.3 seconds let at least
        // 30 game seconds pass.
        hasty = false;
        for (int i = 0; i < 100; ++i) lookAndTap();
        keepsakes.readSaves();
        game.quit();
    }

    void report() const {
        std::cout << fmt::format("{} levels won in {} tries and {} continues, with {} restarts, {} nights and {} waits "
                                 "for lives\n",
                                 won, allTries, allContinues, restarts, nights, waitsForLives)
                  << fmt::format("{} windows: {}\n", windows.size(), fmt::join(windows, " "));
    }

    Driver game;
    int won = 0;
    Keepsakes keepsakes;

private:
    void playLevel() {
        sinceLastTry = 0;
        // Reads the mark and clears it in one step. A continued level adds to the continues and
        // leaves the number of tries alone.
        if (std::exchange(continued, false)) {
            ++continues;
            ++allContinues;
        } else {
            continues = 0;
            ++allTries;
            // Counts the tries at the present level only, as a win sets them back to zero. The
            // 81st throws.
            if (++tries > mostTries) throw PlayFailure(fmt::format("{} tries were not enough", mostTries));
        }
        if (boardPlay::playToTheEnd(game) == Result::Playing) throw PlayFailure("no tap does anything");
    }

    void noteProgress() {
        const int stored = progress();
        // Stored progress may stay or grow; a lower value fails the campaign at once.
        if (stored < won) throw PlayFailure(fmt::format("the progress fell back to level {}", stored));
        if (stored == won) return;
        won = stored;
        std::cout << fmt::format("level {} won at try {}", won, std::exchange(tries, 0)) << std::endl;
        // One win in five makes the player want a break. A quarter of those, 5% of all wins, are
        // taken on the spot, and the others wait for a quiet map.
        wantsBreak = dice.chance(0.2f);
        // Some players close the game on the very window of their win.
        if (wantsBreak && dice.chance(0.25f)) takeBreak();
    }

    // One look and at most one action. The order of the tests is the player's priority: special
    // windows, offers of moves, the quiet map, the hasty shortcuts, then the list of wishes.
    // Keepsakes and prizes are looked at before any early return, so they also see the screens on
    // which nothing is tapped.
    void lookAndTap() {
        const float glance = hasty ? hastyGlance : patientGlance;
        game.wait(glance);
        sinceLastTry += glance;
        keepsakes.look(won);
        prizes.look();

        const auto controls = canvas::controls();
        std::string view = scenes::active().name;
        for (const auto& control : controls) view += ' ' + control.object->name;
        // The open windows are gathered only for a view that has not been met before.
        if (views.insert(view).second) windows.merge(sight::openWindows());
        // The same view at three looks in a row gives 0, 0.3 and 0.6 seconds for the patient
        // player; any change starts again at 0.
        quietFor = std::exchange(lastView, view) == view ? quietFor + glance : 0;
        if ((quietFor == 0 && !hasty) || levelIsRunning()) return;

        const auto offers = [&](std::string_view name) {
            return std::ranges::any_of(controls, [&](const auto& it) { return sight::answersTo(*it.object, name); });
        };
        // This window takes several taps in a fixed order, so it is run as a script.
        if (offers("AgeSixteen")) return game.run("tap AgeSixteen\n tap Accept\n tap Play\n wait visible Panel1");
        // While this shows, the player taps nothing and simply looks again later.
        if (offers("AdCard/Close")) return;
        if (continues == mostContinuesInATry) {
            // The free offer has no cross: the way out of it is the pause window.
            if (offers("AddMovesFree")) return game.press(Key::Back);
            // Once the replay window is open, its own Play button is left to the wishes below.
            if (offers("Repeat") && !offers("ReplayWindow/Play")) return tap("Repeat");
        } else if (offers("AddMoves") && prefs().getInt("coins") >= coinsToSpare) {
            return tap("AddMoves");
        }
        // The map counts as quiet only with no window open. Lives are asked before a break, so a
        // player without any waits for them first.
        if (offers("AdventureTab") && sight::openWindows().empty()) {
            // The last level has been won, so no other is started from the map.
            if (finished) return;
            if (prefs().getInt("Lifes") == 0) return waitForLives();
            if (wantsBreak) return takeBreak();
            // At 0.3 seconds a glance, the patient player needs about 17 unchanged looks before
            // going on.
            if (!hasty && quietFor < lingering) return;
        }
        // Without a life the shortcuts are left out, and the hasty player goes by the common
        // wishes.
        for (const std::string_view way : waysOn)
            if (hasty && offers(way) && !offers("RewardPopUp/Skip") && prefs().getInt("Lifes") > 0) return tap(way);
        // The first wish on offer wins, so the order of the list matters. After the last level,
        // wishes with "Play" in their name are passed over, or a new level would start.
        for (const std::string_view wish : wishes)
            if (offers(wish) && !(finished && wish.find("Play") != wish.npos)) return tap(wish);
    }

    void tap(std::string_view name) {
        // The prefix covers both the paid and the free offer. Any other tap clears the mark, so
        // the next level to run is a new try.
        continued = name.starts_with("AddMoves");
        if (const auto point = sight::tapPoint(name)) game.tapAt(*point);
        // Makes the next look count as a change, so the patient player sees the outcome twice
        // before tapping again.
        lastView.clear();
    }

    void takeBreak() {
        wantsBreak = false;
        // In 40% of breaks the player is away for six minutes, in 54% for a day and in 6% for
        // three days.
        const bool night = dice.chance(0.6f);
        nights += night;
        // Now and then a day is missed, which breaks the run of daily rewards.
        restartAfter(!night ? 0.1 * hour : dice.chance(0.1f) ? 72 * hour : 24 * hour);
    }

    void waitForLives() {
        ++waitsForLives;
        if (dice.chance(0.5f)) return restartAfter(3 * hour);
        // The clock moves while the game is in the background, so the hour passes without a
        // restart. If there is still no life afterwards, a later look waits again.
        game.runLine("focus lost");
        game.machine.clock().advance(hour);
        game.run("focus gained\n wait 2");
    }

    void restartAfter(double seconds) {
        ++restarts;
        game.quit();
        // Time must pass between quitting and starting, so that the game finds it gone when it
        // opens.
        game.machine.clock().advance(seconds);
        game.start();
    }

    bool hasty;
    Random dice;
    PrizeWatch prizes;
    std::string lastView;
    bool wantsBreak = false;
    /// Extra moves were taken, so the level that runs next is no new try.
    bool continued = false;
    bool finished = false;
    // The first counts game seconds with an unchanged view, the second those spent looking since a
    // level last ran.
    float quietFor = 0, sinceLastTry = 0;
    /// At this level, and in this try.
    int tries = 0, continues = 0;

    int allTries = 0, allContinues = 0, restarts = 0, nights = 0, waitsForLives = 0;
    std::set<std::string> views, windows;
};

Keepsakes play(const Plan& plan, Pace pace) {
    // Declared before the player, so it is destroyed after the player and the driver within it.
    platform::HeadlessMachine machine;
    if (!plan.home.empty()) machine.setHome(plan.home);
    Player player(plan.seed, pace);
    try {
        // Must come before playUpTo, which starts the game.
        if (!plan.tower.empty()) player.game.runLine(fmt::format("template {} \"{}\"", plan.levels, plan.tower));
        player.playUpTo(plan.levels);
    } catch (const std::exception& failure) {
        // Wraps the failure to add how far the player had got.
        throw PlayFailure(fmt::format("after level {}: {}", player.won, failure.what()));
    }
    player.report();
    return player.keepsakes;
}

} // namespace

int runCampaign(const Arguments& arguments) {
    Plan plan;
    bool hasty = false;
    // Options other than --hasty take the next argument as their value, and ++i steps onto it: for
    // `--seed 7`, i goes from 0 to 1 and integer(1) reads the 7. An option at the very end has no
    // value and throws.
    for (std::size_t i = 0; i < arguments.size(); ++i) {
        const std::string option = arguments[i];
        if (option == "--hasty")
            hasty = true;
        else if (++i == arguments.size())
            throw PlayFailure("bad option " + option);
        else if (option == "--seed")
            plan.seed = arguments.integer(i);
        else if (option == "--levels")
            plan.levels = arguments.integer(i);
        else if (option == "--home")
            plan.home = arguments[i];
        else if (option == "--last")
            plan.tower = arguments[i];
        else
            throw PlayFailure("bad option " + option);
    }
    // The second player would start from the progress that the first had stored.
    if (hasty && !plan.home.empty()) throw PlayFailure("two players cannot share one home");

    const Keepsakes patient = play(plan, Pace::Patient);
    if (!hasty) return 0;
    // The same plan is played again on a new machine, with only the pace changed, so a difference
    // in keepsakes fails the campaign.
    play(plan, Pace::Hasty).requireSameAs(patient);
    std::cout << fmt::format("the hasty player has the same {} keepsakes as the patient one\n", patient.count());
    return 0;
}
