#include "playtest/campaign.h"

#include "board/tower_controll.h"
#include "engine/canvas/inspect.h"
#include "engine/scene.h"
#include "platform/preferences.h"
#include "platform/random.h"
#include "playtest/board_play.h"
#include "playtest/driver.h"
#include "playtest/sight.h"
#include "storage/sql_query.h"

#include <iostream>
#include <set>

using boardPlay::Result;
using platform::prefs;

namespace {

constexpr int lastLevel = 560;
/// Beyond these the player would give up.
constexpr int mostTries = 80;
constexpr int mostGlancesBetweenTries = 600;
/// Game seconds between two looks at the screen. The player acts when both were alike.
constexpr float glance = 0.3f;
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

int progress() {
    return SqlQuery::getMaxLevel(MapKind::Story);
}

bool levelIsRunning() {
    const TowerControll* board = GameControll::instance ? GameControll::instance->towerControll.get() : nullptr;
    return board && board->introDone && !board->endSecuence;
}

class Player {
public:
    explicit Player(int seed) : dice(seed) { game.runLine(fmt::format("seed {}", seed)); }

    void playUpTo(int level) {
        won = progress();
        game.start();
        while (won < level || !sight::tapPoint("AdventureTab") || levelIsRunning()) {
            if (++glances > mostGlancesBetweenTries) throw PlayFailure("no way on from: " + lastView);
            if (levelIsRunning())
                playLevel();
            else
                lookAndTap();
            noteProgress();
        }
        // What the last win brings must pass as well.
        finished = true;
        for (int i = 0; i < 100; ++i) lookAndTap();
        game.quit();
    }

    void report() const {
        std::cout << fmt::format("{} levels won in {} tries, with {} restarts, {} nights and {} waits for lives\n", won,
                                 allTries, restarts, nights, waitsForLives)
                  << fmt::format("{} windows: {}\n", windows.size(), fmt::join(windows, " "));
    }

    Driver game;
    int won = 0;

private:
    void playLevel() {
        glances = 0;
        if (!std::exchange(continued, false)) {
            ++allTries;
            if (++tries > mostTries) throw PlayFailure(fmt::format("{} tries were not enough", mostTries));
        }
        if (boardPlay::playToTheEnd(game) == Result::Playing) throw PlayFailure("no tap does anything");
    }

    void noteProgress() {
        const int stored = progress();
        if (stored < won) throw PlayFailure(fmt::format("the progress fell back to level {}", stored));
        if (stored == won) return;
        won = stored;
        std::cout << fmt::format("level {} won at try {}", won, std::exchange(tries, 0)) << std::endl;
        wantsBreak = dice.chance(0.2f);
        // Some players close the game on the very window of their win.
        if (wantsBreak && dice.chance(0.25f)) takeBreak();
    }

    void lookAndTap() {
        game.wait(glance);
        const auto controls = canvas::controls();
        std::string view = scenes::active().name;
        for (const auto& control : controls) view += ' ' + control.object->name;
        if (views.insert(view).second) windows.merge(sight::openWindows());
        if (std::exchange(lastView, view) != view || levelIsRunning()) return;

        const auto offers = [&](std::string_view name) {
            return std::ranges::any_of(controls, [&](const auto& it) { return sight::answersTo(*it.object, name); });
        };
        if (offers("AgeSixteen")) return game.run("tap AgeSixteen\n tap Accept\n tap Play\n wait visible Panel1");
        if (offers("AdCard/Close")) return;
        if (offers("AddMoves") && prefs().getInt("coins") >= coinsToSpare) return tap("AddMoves");
        if (offers("AdventureTab") && sight::openWindows().empty()) {
            if (finished) return;
            if (prefs().getInt("Lifes") == 0) return waitForLives();
            if (wantsBreak) return takeBreak();
        }
        for (const std::string_view wish : wishes)
            if (offers(wish) && !(finished && wish.find("Play") != wish.npos)) return tap(wish);
    }

    void tap(std::string_view name) {
        continued = name.starts_with("AddMoves");
        if (const auto point = sight::tapPoint(name)) game.tapAt(*point);
        lastView.clear();
    }

    void takeBreak() {
        wantsBreak = false;
        const bool night = dice.chance(0.6f);
        nights += night;
        // Now and then a day is missed, which breaks the run of daily rewards.
        restartAfter(!night ? 0.1 * hour : dice.chance(0.1f) ? 72 * hour : 24 * hour);
    }

    void waitForLives() {
        ++waitsForLives;
        if (dice.chance(0.5f)) return restartAfter(3 * hour);
        game.runLine("focus lost");
        game.machine.clock().advance(hour);
        game.run("focus gained\n wait 2");
    }

    void restartAfter(double seconds) {
        ++restarts;
        game.quit();
        game.machine.clock().advance(seconds);
        game.start();
    }

    Random dice;
    std::string lastView;
    bool wantsBreak = false;
    /// Extra moves were taken, so the level that runs next is no new try.
    bool continued = false;
    bool finished = false;
    int glances = 0, tries = 0;

    int allTries = 0, restarts = 0, nights = 0, waitsForLives = 0;
    std::set<std::string> views, windows;
};

} // namespace

int runCampaign(const Arguments& arguments) {
    platform::HeadlessMachine machine;
    int seed = 1, levels = lastLevel;
    for (std::size_t i = 0; i < arguments.size(); i += 2) {
        const std::string option = i + 1 < arguments.size() ? arguments[i] : "";
        if (option == "--seed")
            seed = arguments.integer(i + 1);
        else if (option == "--levels")
            levels = arguments.integer(i + 1);
        else if (option == "--home")
            machine.setHome(arguments[i + 1]);
        else
            throw PlayFailure("bad option " + arguments[i]);
    }

    Player player(seed);
    try {
        player.playUpTo(levels);
    } catch (const std::exception& failure) {
        throw PlayFailure(fmt::format("after level {}: {}", player.won, failure.what()));
    }
    player.report();
    return 0;
}
