/*
 * Starts the game on the desktop machine and runs it until the loop is asked to quit. Each round
 * of play waits for the pacer, takes the window's events, updates the speaker and then runs the
 * steps that are due, with the events shared among them. Only the last step of a round is given
 * the drawing function, so a slow frame is followed by several steps but one picture.
 */
#include "app/frame_pacer.h"
#include "app/speaker.h"
#include "engine/canvas/input_field.h"
#include "engine/draw/drawing.h"
#include "engine/draw/picture.h"
#include "engine/draw/picture_source.h"
#include "engine/draw/text_layout.h"
#include "engine/input.h"
#include "engine/loop.h"
#include "platform/desktop/desktop_machine.h"
#include "platform/log.h"
#include "platform/random.h"
#include "scenes/launch.h"

#include <csignal>
#include <fmt/format.h>
#include <random>

namespace {

constexpr const char* gameName = "Mitzlings Tumble";

void setIcon(platform::DesktopWindow& window) {
    constexpr int side = 128;
    window.setIcon(side, side, Picture("startup/app_icon").source()->rasterise(side, side).rgba.data());
}

void checkFonts() {
    constexpr const char* sample = "ก漢🧶";
    if (textLayout::missingGlyphs(sample) > 0)
        logWarning("No installed font has all of \"{}\": some letters and collectibles will be boxes", sample);
}

// Locals go in reverse order, so the speaker outlives the game.
void play(platform::DesktopWindow& window) {
    Speaker speaker;
    const Launch game;
    FramePacer pacer;
    const auto draw = [&] {
        if (window.minimised()) return;
        pacer.drawIfDue(window.hasFocus(), [&window] {
            // Without a frame to draw on, nothing is drawn or presented, but the pacer still
            // counts the attempt and sets its next rest.
            if (!window.beginFrame()) return;
            drawing::drawFrame(window.size().width, window.size().height);
            window.present();
        });
    };

    while (!loop::quitRequested()) {
        int steps = pacer.awaitSteps();
        const bool typing = InputField::focused() != nullptr;
        std::vector<InputEvent> events = window.takeEvents(typing);
        speaker.update(!window.mayBeMinimised());
        // What came during a slow frame is spread over its steps, or a flick would be over within one of them.
        for (auto next = events.begin(); steps > 0; --steps) {
            // The share is rounded up from what is left: 7 events over 3 steps go as 3, 2 and 2.
            // The last step takes all that remain, so none is lost.
            for (auto share = (events.end() - next + steps - 1) / steps; share > 0; --share)
                input::post(std::move(*next++));
            loop::step(steps > 1 ? std::function<void()>() : draw);
        }
    }
}

} // namespace

int main() {
    // Going over a file size limit should be a failed write like any other.
    std::signal(SIGXFSZ, SIG_IGN);
    // The machine lives inside the block, so drawing::release() runs before it goes, and a failure
    // to make it is reported too.
    try {
        platform::DesktopMachine machine(gameName);
        std::random_device entropy;
        platform::random().seed(entropy());
        platform::decorRandom().seed(entropy());

        checkFonts();
        setIcon(machine.window());
        play(machine.window());
        drawing::release();
    } catch (const std::exception& error) {
        platform::tellFailure(gameName, fmt::format("{} cannot run: {}.", gameName, error.what()));
        return 1;
    }
}
