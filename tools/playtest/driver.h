#pragma once

#include "engine/math.h"
#include "platform/headless/headless_machine.h"
#include "platform/input.h"
#include "platform/log.h"
#include "playtest/script.h"

#include <functional>
#include <iosfwd>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

class Launch;
class Object;

/// Plays the real game on the current headless machine: the same scenes and code as the executable, a virtual clock,
/// and no drawing but for pictures. Whatever goes wrong, an error that the game logs included, throws a `PlayFailure`.
///
///     Driver game;
///     game.run("pref coins 500\n scene Map\n tap Shop\n wait visible StoreWindow");
///     EXPECT_EQ(platform::prefs().getInt("coins"), 500);
///
/// Points are pixels from the top left corner, as in a picture of the screen.
class Driver {
public:
    /// Game seconds after which a wait gives up.
    static constexpr float patience = 120;

    /// Looks on at every step, and fails the script by throwing.
    struct Watcher {
        virtual ~Watcher() = default;
        virtual void beforeStep() = 0;
        virtual void afterStep() = 0;
        virtual void afterQuit() = 0;
    };

    Driver();
    ~Driver();

    /// Runs script lines. A failure names `source` and the line.
    void run(std::string_view lines, std::string_view source = "script");
    void runLine(std::string_view line);

    // The game's life

    /// Launches the game at this scene, or else at its first.
    void start(std::string_view scene = {});
    /// Launches if need be, and goes straight to the scene.
    void goTo(std::string_view scene);
    /// Closes the game as a player would. The machine and the saves stay.
    void quit();
    bool running() const { return launch != nullptr; }

    // Time

    void step(int count = 1);
    void wait(float seconds);
    /// Steps until the condition holds, and tells whether it came to that.
    bool stepUntil(const std::function<bool()>& condition, float limit = patience);
    /// The same, but giving up is a failure that names what was waited for.
    void waitFor(std::string_view what, const std::function<bool()>& condition);

    // Input

    void post(InputEvent event);
    void resize(int width, int height);
    /// Taps through the real hit test. A window that is still opening gets a moment to arrive.
    void tap(std::string_view name);
    void tapAt(Vec2 point);
    /// As a player does who has seen what is there: never as the second half of a double click on something else.
    void tapSeen(Vec2 point, std::string_view target);
    void drag(Vec2 from, Vec2 to, float seconds = 0.3f);
    void press(Key key);

    // Looking

    /// The first active object of that name or path, else the first inactive one.
    Object& object(std::string_view name) const;
    void saveShot(const std::string& path);

    platform::HeadlessMachine& machine;
    /// Where `state` prints.
    std::ostream* output;
    /// All that the game has logged as a warning.
    std::vector<std::string> warnings;
    bool printsWarnings = true;
    /// Called in the drawing phase of every step, when set.
    std::function<void()> draw;
    std::unique_ptr<Watcher> watcher;

private:
    void requireRunning() const;
    void failOnErrors();

    struct Tap {
        std::string target;
        Vec2 point{0};
        double at = -1;
    };

    std::unique_ptr<Launch> launch;
    Tap lastTap;
    std::vector<std::string> errors;
    LogSink outerSink;
};
