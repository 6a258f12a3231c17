#include "app/frame_pacer.h"
#include "engine/audio.h"
#include "engine/draw/drawing.h"
#include "engine/draw/picture.h"
#include "engine/draw/picture_source.h"
#include "engine/input.h"
#include "engine/loop.h"
#include "platform/desktop/desktop_machine.h"
#include "platform/random.h"
#include "platform/sound_output.h"
#include "scenes/launch.h"

#include <csignal>
#include <iostream>
#include <random>

namespace {

constexpr const char* gameName = "Mitzlings Tumble";

void setIcon(platform::DesktopWindow& window) {
    constexpr int side = 128;
    window.setIcon(side, side, Picture("startup/app_icon").source()->rasterise(side, side).rgba.data());
}

void play(platform::DesktopWindow& window) {
    const auto draw = [&window] {
        if (window.minimised() || !window.beginFrame()) return;
        drawing::drawFrame(window.size().width, window.size().height);
        window.present();
    };

    const Launch game;
    FramePacer pacer;
    while (!loop::quitRequested()) {
        int steps = pacer.awaitSteps();
        for (InputEvent& event : window.takeEvents()) input::post(std::move(event));
        for (; steps > 1; --steps) loop::step();
        loop::step(draw);
    }
}

} // namespace

int main() {
    // Going over a file size limit should be a failed write like any other.
    std::signal(SIGXFSZ, SIG_IGN);
    try {
        platform::DesktopMachine machine(gameName);
        std::random_device entropy;
        platform::random().seed(entropy());
        platform::decorRandom().seed(entropy());
        audio::setOutput(platform::openSoundDevice());

        setIcon(machine.window());
        play(machine.window());

        audio::setOutput(nullptr);
        drawing::release();
    } catch (const std::exception& error) {
        std::cerr << gameName << " cannot run: " << error.what() << ".\n";
        return 1;
    }
}
