/*
 * Plays at random by writing script lines and running them on its own `Driver`. Each action picks
 * its numbers from the seeded dice and ends in `perform`, which also adds the line to the script.
 */
#include "playtest/random_player.h"

#include "engine/object.h"
#include "engine/screen.h"
#include "playtest/sight.h"

void RandomPlayer::perform(const std::string& line) {
    // Recorded before it runs, so that a line that throws is in the script too.
    script += line + '\n';
    game.runLine(line);
}

std::string RandomPlayer::anyPoint() {
    // Drawn in a statement of its own, because the order in which arguments are evaluated is not
    // fixed, and a seed must give the same points again.
    const int x = dice.integer(0, screen::width());
    return fmt::format("{} {}", x, dice.integer(0, screen::height()));
}

void RandomPlayer::tap(const canvas::ReachableControl& control) {
    const auto& [object, point] = control;
    const Vec2 at = sight::flipped(point);
    const std::string line = fmt::format("tap at {} {} # {}", roundToInt(at.x), roundToInt(at.y), object->path());
    // One tap in ten is doubled, unless the first has ended the game.
    for (int taps = dice.chance(0.1f) ? 2 : 1; taps > 0 && game.running(); --taps) perform(line);
}

void RandomPlayer::tapAnyControl() {
    const auto controls = canvas::controls();
    if (controls.empty()) return say("tap at {}", anyPoint());
    tap(dice.pick(controls));
}

void RandomPlayer::dragAnywhere() {
    const std::string from = anyPoint();
    say("drag {} {}", from, anyPoint());
}

void RandomPlayer::reshapeWindow() {
    constexpr const char* shapes[] = {"540 960", "960 540", "450 1000", "768 1024", "1280 540", "700 700"};
    say("window {}", dice.pick(shapes));
}
