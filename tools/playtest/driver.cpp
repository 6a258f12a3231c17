/*
 * Carries out script lines on the game in a headless machine. A line is split into words and
 * dispatched to a command, which calls back into the driver. Input and waiting in a running game
 * come down to `step`, which advances the virtual clock, runs the loop once and lets the watcher
 * look on. Errors that the game logs are gathered by a log sink and thrown as a failure after the
 * step or the line. Quitting ends the launch but leaves the machine, so the game can be started
 * again.
 */
#include "playtest/driver.h"

#include "engine/canvas/canvas.h"
#include "engine/draw/drawing.h"
#include "engine/input.h"
#include "engine/loop.h"
#include "engine/scene.h"
#include "engine/time.h"
#include "platform/files.h"
#include "playtest/commands.h"
#include "playtest/sight.h"
#include "scenes/catalogue.h"
#include "scenes/launch.h"

#include <fmt/ranges.h>

#include <filesystem>
#include <iostream>

namespace {

using Kind = InputEvent::Kind;

constexpr float tapPatience = 1;
// The least time between taps on two different targets at nearly the same spot; see `tapSeen`.
constexpr float secondsToLook = 0.4f;
/// In canvas units.
constexpr float sameSpot = 30;

// Rounds to whole steps, so a time under half a step gives 0, and a wait that short does nothing.
int stepsIn(float seconds) {
    return roundToInt(seconds / gameTime::stepLength);
}

// `start` asks this before a `Launch` exists, so the scenes are defined here ahead of the lookup.
void requireScene(std::string_view name) {
    catalogue::defineAll();
    if (!scenes::exists(name)) throw PlayFailure(fmt::format("there is no scene \"{}\"", name));
}

} // namespace

// The sink captures `this`, so the destructor must put the outer one back. Errors are only
// collected here, since a throw would unwind through whatever game code was logging;
// `failOnErrors` throws them later.
Driver::Driver() : machine(platform::HeadlessMachine::current()), output(&std::cout) {
    outerSink = setLogSink([this](LogLevel level, std::string_view line) {
        if (level == LogLevel::Error) errors.emplace_back(line);
        if (level != LogLevel::Warning) return;
        warnings.emplace_back(line);
        if (printsWarnings) std::cerr << "warning: " << line << '\n';
    });
}

// Repeats the closing part of `quit` without its checks, because those throw and a destructor must
// not. The sink is restored last, so that what the game logs while closing still arrives here.
Driver::~Driver() {
    if (running()) {
        launch.reset();
        machine.services().open();
    }
    setLogSink(std::move(outerSink));
}

// Counts blank lines too, so the number matches the source. Any standard exception becomes a
// `PlayFailure` of the form "script:2: tap Shop: reason".
void Driver::run(std::string_view lines, std::string_view source) {
    for (int number = 1; !lines.empty(); ++number) {
        const std::string_view line = lines.substr(0, lines.find('\n'));
        lines.remove_prefix(std::min(line.size() + 1, lines.size()));
        try {
            runLine(line);
        } catch (const std::exception& failure) {
            throw PlayFailure(fmt::format("{}:{}: {}: {}", source, number, line, failure.what()));
        }
    }
}

void Driver::runLine(std::string_view line) {
    const std::vector<std::string> words = script::split(line);
    if (words.empty()) return;
    commands::run(*this, words);
    // Catches errors logged by commands that took no step.
    failOnErrors();
}

void Driver::start(std::string_view scene) {
    if (running()) throw PlayFailure("the game is already running");
    if (!scene.empty()) requireScene(scene);
    launch = std::make_unique<Launch>(scene);
    // A tap from an earlier launch must not delay the first one of this launch.
    lastTap = {};
    step();
}

void Driver::goTo(std::string_view scene) {
    if (!running()) return start(scene);
    requireScene(scene);
    scenes::load(scene);
    step();
}

// Does nothing when the game is not running. Errors logged during closing are thrown before the
// watcher hears of the end.
void Driver::quit() {
    if (!running()) return;
    launch.reset();
    machine.services().open();
    failOnErrors();
    if (watcher) watcher->afterQuit();
}

// The loop asks `running()` again each time, because the game may quit in the middle of the count;
// the steps left over are then dropped without a failure.
void Driver::step(int count) {
    if (count > 0) requireRunning();
    for (; count > 0 && running(); --count) {
        // One second is a whole number of equal advances, computed in double so that the rounding
        // of the float `stepLength` does not add up.
        machine.clock().advance(1.0 / stepsIn(1));
        const platform::Window::Size before = machine.window().size();
        if (watcher) watcher->beforeStep();
        loop::step(draw);
        // The game may have turned its own window.
        if (const auto now = machine.window().size(); now != before)
            input::post({Kind::Resize, float(now.width), float(now.height)});
        failOnErrors();
        if (watcher) watcher->afterStep();
        // Comes last, so that the watcher has seen the step in which the game asked to quit.
        if (loop::quitRequested()) quit();
    }
}

// With the game closed only the clock moves, in one jump, which is how a night passes.
void Driver::wait(float seconds) {
    if (running())
        step(stepsIn(seconds));
    else
        machine.clock().advance(seconds);
}

// Tests before each step and once more after the last, so a condition that already holds costs no
// time. If the game quits meanwhile, the next `step` throws.
bool Driver::stepUntil(const std::function<bool()>& condition, float limit) {
    for (int left = stepsIn(limit); !condition(); --left) {
        if (left == 0) return false;
        step();
    }
    return true;
}

void Driver::waitFor(std::string_view what, const std::function<bool()>& condition) {
    if (!stepUntil(condition)) throw PlayFailure(fmt::format("waited {} s for {} in vain", patience, what));
}

// Each event gets a step of its own, so a press and its release never share one. With the game
// closed the event is dropped.
void Driver::post(InputEvent event) {
    if (!running()) return;
    input::post(std::move(event));
    step();
}

// The size changes before the step begins, so `step` sees no difference and posts no second
// resize.
void Driver::resize(int width, int height) {
    machine.window().pixels = {width, height};
    post({Kind::Resize, float(width), float(height)});
}

void Driver::tap(std::string_view name) {
    requireRunning();
    std::optional<Vec2> point;
    if (!stepUntil([&] { return (point = sight::tapPoint(name)).has_value(); }, tapPatience))
        throw PlayFailure(sight::whyOutOfReach(name));
    // A control that is still sweeping into place would slip away between the press and the release.
    stepUntil(
        [&, first = true]() mutable {
            // The first call must fail to force a step. Otherwise both points would be from the
            // same moment, zero apart, and a moving control would pass as at rest.
            if (std::exchange(first, false)) return false;
            // If the control has gone, the last known point stands in, and the wait ends. The
            // result of `stepUntil` is ignored: a control still moving after half a second is
            // tapped where it is.
            const Vec2 before = *std::exchange(point, sight::tapPoint(name).value_or(*point));
            return glm::distance(before, *point) < 2;
        },
        0.5f);
    tapSeen(*point, name);
}

// Repeated taps on one target go through at once, so a script can double click on purpose. A
// nearby tap on another target waits until 0.4 s after the last.
void Driver::tapSeen(Vec2 point, std::string_view target) {
    requireRunning();
    if (lastTap.target != target && glm::distance(lastTap.point, point) < sameSpot * canvas::scale())
        stepUntil([&] { return gameTime::realNow() > lastTap.at + secondsToLook; });
    tapAt(point);
    // Must follow `tapAt`, which resets the target to empty.
    lastTap.target = target;
}

void Driver::tapAt(Vec2 point) {
    requireRunning();
    post({Kind::PointerDown, point.x, point.y});
    post({Kind::PointerUp, point.x, point.y});
    lastTap = {{}, point, gameTime::realNow()};
}

// The moves end exactly on `to`: from 0 to 100 in four steps they are 25, 50, 75 and 100. There is
// at least one move, even for a time of zero, and equal points make a finger that rests.
void Driver::drag(Vec2 from, Vec2 to, float seconds) {
    requireRunning();
    post({Kind::PointerDown, from.x, from.y});
    const int steps = std::max(stepsIn(seconds), 1);
    for (int i = 1; i <= steps; ++i) {
        const Vec2 point = from + (to - from) * (float(i) / float(steps));
        post({Kind::PointerMove, point.x, point.y});
    }
    post({Kind::PointerUp, to.x, to.y});
}

void Driver::press(Key key) {
    requireRunning();
    post({.kind = Kind::KeyDown, .key = key});
    post({.kind = Kind::KeyUp, .key = key});
}

Object& Driver::object(std::string_view name) const {
    const std::vector<Object*> found = sight::objectsNamed(name);
    if (found.empty()) throw PlayFailure(sight::whyOutOfReach(name));
    return *found.front();
}

void Driver::saveShot(const std::string& path) {
    requireRunning();
    if (!machine.window().beginFrame()) throw PlayFailure("this machine has no OpenGL ES 3 to draw with");
    const auto [width, height] = machine.window().size();
    if (!platform::files().write(std::filesystem::absolute(path), drawing::capture(width, height).encodePng()))
        throw PlayFailure("cannot write " + path);
}

void Driver::requireRunning() const {
    if (!running()) throw PlayFailure("the game is not running");
}

void Driver::failOnErrors() {
    if (errors.empty()) return;
    // Emptying the list keeps the same errors from being reported again by the next check.
    throw PlayFailure(fmt::format("the game logged: {}", fmt::join(std::exchange(errors, {}), "\n  and: ")));
}

/// Asked by the leak checker of the `sanitize` preset. Fontconfig links its settings by offsets in place of pointers,
/// so they look lost while it still holds them.
extern "C" const char* __lsan_default_suppressions() { // NOLINT(bugprone-reserved-identifier)
    return "leak:libfontconfig";
}
