/*
 * Plays the game at random for a number of game minutes and stops at the first broken rule. Seeded
 * dice choose each action, which is phrased as a script line, so a failure can print the whole
 * play as a script. After each action and pause the loop counts levels, checks the saves, and
 * looks for a dead end. Inside a level it leans on the bot for good moves, since chance alone
 * would seldom win. The counter of game seconds, `played`, is shared by the loop, the checks and
 * the restarts.
 */
#include "playtest/monkey.h"

#include "board/tower_controll.h"
#include "core/data_base.h"
#include "economy/type_of_present.h"
#include "engine/canvas/inspect.h"
#include "engine/scene.h"
#include "engine/screen.h"
#include "platform/preferences.h"
#include "playtest/board_play.h"
#include "playtest/bot.h"
#include "playtest/prize_watch.h"
#include "playtest/random_player.h"
#include "playtest/sight.h"
#include "storage/sql_query.h"

#include <fmt/ranges.h>

#include <iostream>

namespace {

/// The saves that it starts from, by seed: a first run, the early lessons, gift levels, late worlds, the very end.
constexpr int stages[] = {0, 2, 5, 9, 16, 23, 34, 51, 104, 209, 351, 489, 559, 560};
constexpr const char* locales[] = {"en", "de", "ru", "ja", "th", "es", "zh-TW", "ms"};
/// Game seconds for which nothing that a player can reach may stay the same, whatever is tapped.
constexpr double deadEndTime = 240;

// Gives the board only while it can take a tap: intro over, not locked, not ended and nothing
// moving. Otherwise null. A board from here also means that GameControll::instance is set, which
// playWell and checkForDeadEnd rely on.
TowerControll* openBoard() {
    TowerControll* board = GameControll::instance ? GameControll::instance->towerControll.get() : nullptr;
    const bool open = board && board->introDone && !board->isLocked() && !board->endSecuence && board->isStill();
    return open ? board : nullptr;
}

class Monkey : public RandomPlayer {
public:
    explicit Monkey(int seed) : RandomPlayer(seed) {}

    void play(int seed, int stage, float minutes, int stepsPerFrame) {
        // All of this comes before `start`, so the game launches with it in place. The pref lines
        // follow `progress`, so their values stand whatever `progress` writes.
        if (stepsPerFrame > 0) say("draw {}", stepsPerFrame);
        say("seed {}", seed);
        say("locale {}", dice.pick(locales));
        if (stage > 0) {
            say("progress {}", stage);
            say("pref coins {}", dice.pick(std::array{0, 40, 300, 5000}));
            // Prizes and windows that all want the screen at once.
            if (dice.chance(0.5f)) say("pref uistarsaved 30");
            if (dice.chance(0.5f)) say("pref AlreadyClaimed 0");
        }
        say("start");
        while (played < minutes * 60) {
            act();
            const float pause = dice.pick(std::array{0.f, 0.05f, 0.2f, 0.5f, 1.f, 2.5f});
            // An action may close the game, by a button or by disturb(), so there is a check
            // before the wait, and another after it because the wait may also see the game end.
            if (game.running()) say("wait {}", pause);
            if (!game.running()) say("start"); // it found the way out
            // The extra 0.05 stands for the action itself and makes the loop end even if every
            // pause drawn is 0.
            played += pause + 0.05;
            noteLevels();
            checkSaves();
            checkForDeadEnd();
        }
        say("quit");
    }

    void report() const {
        std::cout << fmt::format("{} levels entered, {} won; {} windows: {}\n", levelsEntered, levelsWon,
                                 windows.size(), fmt::join(windows, " "));
    }

private:
    // Looks at the prizes after each line rather than once a turn, so a turn of several lines is
    // watched throughout.
    void perform(const std::string& line) override {
        RandomPlayer::perform(line);
        if (game.running()) prizes.look();
    }

    void act() {
        // Left to chance it would hardly ever win, and never see what follows a win.
        const bool inLevel = lastBoard && !lastBoard->endSecuence && !canvas::covers(screen::size() * 0.5f);
        // When it means to win and the board is busy, it mostly lets the turn pass instead of
        // tapping at random.
        if (inLevel && earnest && !openBoard() && dice.chance(0.97f)) return;
        // The test for an open board comes first because playWell uses the board unchecked. When
        // playWell finds no move it returns false, and the turn goes on to a random action.
        if (openBoard() && dice.chance(earnest ? 0.98f : 0.7f) && playWell()) return;
        if (dice.chance(0.15f) && headForLevel()) return;
        // One draw is shared out: 66% taps on controls, 14% on any point, 6% drags, 3% wheel, 5%
        // back, 1% typing and the last 5% disturbances.
        const float roll = dice.real();
        if (roll < 0.66f) return tapAnyControl();
        if (roll < 0.80f) return say("tap at {}", anyPoint());
        if (roll < 0.86f) return dragAnywhere();
        if (roll < 0.89f) {
            // Drawn in a statement of its own, since C++ leaves the order in which arguments are
            // evaluated open, and a seed has to give the same play everywhere.
            const std::string point = anyPoint();
            return say("wheel {} {}", point, dice.integer(-8, 9));
        }
        if (roll < 0.94f) return say("back");
        if (roll < 0.95f) return say("type {}", dice.pick(std::array{"Ada", "Bo", "a@b.example", "../%'x"}));
        disturb();
    }

    bool playWell() {
        TowerControll& board = *openBoard();
        const GameControll& controller = *GameControll::instance;
        if (canvas::covers(screen::size() * 0.5f)) return false;
        // During a lesson it taps where the hand points. With no hand to follow it reports
        // failure, so that act() tries something else.
        if (boardPlay::lessonShows()) {
            const std::optional<Vec2> hand = boardPlay::pointedAt();
            if (hand) say("tap at {} {}", roundToInt(hand->x), roundToInt(hand->y));
            return hand.has_value();
        }
        const std::vector<Cell> moves = bot::rankMoves(board, controller.dataBase->winConditions, controller.maxLevel);
        if (moves.empty()) return false;
        // Usually the first of the ranked moves. One time in twenty it picks from the whole list,
        // which may give the first again.
        const Cell cell = dice.chance(0.95f) ? moves.front() : dice.pick(moves);
        say("tap cell {} {}", cell.row, cell.col);
        return true;
    }

    bool headForLevel() {
        const auto controls = canvas::controls();
        // The order of the names is the priority: Play is taken before Close even when Close comes
        // earlier among the controls.
        for (const char* name : {"Play", "Next", "AdventureTab", "Close"})
            for (const auto& control : controls)
                if (control.object->name == name) {
                    tap(control);
                    return true;
                }
        return false;
    }

    void disturb() {
        // `online` has two cases to the one of `offline`, so the network tends to come back.
        switch (dice.integer(0, 10)) {
        case 0:
        case 1:
        case 2: return reshapeWindow();
        case 3:
        case 4:
            say("focus lost");
            if (dice.chance(0.5f)) jumpClock();
            return say("focus gained");
        case 5: return jumpClock();
        case 6: return say("offline");
        case 7:
        case 8: return say("online");
        default:
            // A restart would get it out of a dead end unnoticed.
            if (played - changedAt > 10) return;
            // No `start` follows here: play() sees that the game has stopped and starts it, by
            // then with the clock moved.
            say("quit");
            jumpClock();
        }
    }

    void jumpClock() {
        const int hours = dice.pick(std::array{-30, -1, 1, 3, 20, 26, 50, 170, 2000});
        const auto date = game.machine.clock().now().addSeconds(hours * 3600.0);
        // The line names the resulting time, not the jump, and drops the seconds: 10:15:42 with a
        // jump of 3 hours becomes 13:15:00.
        say("clock {:04}-{:02}-{:02}T{:02}:{:02}:00", date.year(), date.month(), date.day(), date.hour(),
            date.minute());
    }

    void noteLevels() {
        if (!game.running()) return;
        // A level counts as entered when an open board differs from the last one, and only then is
        // it decided whether to play in earnest.
        if (TowerControll* board = openBoard(); board && board != lastBoard.get()) {
            ++levelsEntered;
            lastBoard = board;
            earnest = dice.chance(0.6f);
        }
        if (lastBoard && lastBoard->endSecuence && boardPlay::result() == boardPlay::Result::Won) {
            ++levelsWon;
            // Forgetting the board keeps one win from being counted again on the next turn. An
            // ended board is not open, so it is not entered anew either.
            lastBoard = nullptr;
        }
    }

    void checkSaves() {
        const auto require = [](const std::string& key, int most) {
            const int count = platform::prefs().getInt(key);
            if (count < 0 || count > most) throw PlayFailure(fmt::format("{} is {}", key, count));
        };
        constexpr int any = std::numeric_limits<int>::max();
        require("coins", any);
        require("Lifes", 5);
        // Runs from 0 to Escudo, so a kind added after Escudo would go unchecked until this bound
        // is moved.
        for (int kind = 0; kind <= static_cast<int>(TypeOfPresent::Escudo); ++kind)
            require(boosterKey(static_cast<TypeOfPresent>(kind)).key(), any);

        if (played - progressReadAt < 5) return;
        progressReadAt = played;
        for (const MapKind map : {MapKind::Story, MapKind::Event, MapKind::Extra}) {
            const std::pair now(SqlQuery::getMaxLevel(map), SqlQuery::getAllStars(map));
            const auto before = std::exchange(progress[map], now);
            // Level and stars are compared one by one. Comparing the pairs as a whole would let a
            // rise from level 10 to 11 hide a drop from 30 stars to 29. The first look compares
            // with zeros.
            if (now.first < before.first || now.second < before.second) throw PlayFailure("progress was lost");
        }
    }

    void checkForDeadEnd() {
        std::string view = scenes::active().name;
        for (const auto& control : canvas::controls()) view += ' ' + control.object->name;
        // Windows are noted only for a view not met before. The points are added after this, so
        // that a new score does not make a new view.
        if (views.insert(view).second) windows.merge(sight::openWindows());
        // The score is part of the view on an open board, so a long level with the same controls
        // is no dead end as long as points change.
        if (openBoard()) view += fmt::format(" {}", GameControll::instance->actualPoints);
        if (std::exchange(lastView, view) != view) changedAt = played;
        if (played - changedAt > deadEndTime) throw PlayFailure("a dead end in: " + view);
    }

    // Game seconds as the loop counts them, from the pauses and a little for each action, not real
    // time.
    double played = 0;
    PrizeWatch prizes;

    std::map<MapKind, std::pair<int, int>> progress;
    double progressReadAt = 0;
    std::string lastView;
    double changedAt = 0;

    Ref<TowerControll> lastBoard;
    /// Whether it means to win the level that it is in.
    bool earnest = false;
    int levelsEntered = 0, levelsWon = 0;
    std::set<std::string> views, windows;
};

} // namespace

int runMonkey(const Arguments& arguments) {
    // Holds the defaults and also the list of known options. Words are taken in pairs, so an
    // unknown name, or a name without a value after it, is refused.
    std::map<std::string, int> options{{"--seed", 1}, {"--minutes", 5}, {"--progress", -1}, {"--draw", 0}};
    for (std::size_t i = 0; i < arguments.size(); i += 2) {
        if (!options.contains(arguments[i]) || i + 1 == arguments.size())
            throw PlayFailure("bad option " + arguments[i]);
        options[arguments[i]] = arguments.integer(i + 1);
    }
    const int seed = options["--seed"];
    // Unless a stage is given, the seed picks one of the 14 in turn: seed 1 starts at stage 2, and
    // seed 14 is back at 0. The default of -1 lets `--progress 0` still ask for a first run.
    const int stage = options["--progress"] >= 0 ? options["--progress"] : stages[wrap(seed, int{std::size(stages)})];

    // Made outside the try block so that its script can still be printed after a failure. The
    // script goes to standard output and the reason to standard error, so the script can be saved
    // by itself.
    Monkey monkey(seed);
    try {
        monkey.play(seed, stage, static_cast<float>(options["--minutes"]), options["--draw"]);
    } catch (const std::exception& failure) {
        std::cout << monkey.script;
        std::cerr << "monkey, seed " << seed << ": " << failure.what() << '\n';
        return 1;
    }
    monkey.report();
    return 0;
}
