/*
 * Plays scripts in a given locale on a headless machine and gathers flaws in the labels that come
 * up. Each script is followed in portrait and, where its commands allow, once more in landscape,
 * with the checks hooked into the game's drawing. The sets of flaws and texts are shared by all
 * runs, so the same message counts once.
 */
#include "playtest/tour.h"

#include "engine/canvas/inspect.h"
#include "engine/canvas/text.h"
#include "engine/draw/text_layout.h"
#include "engine/object.h"
#include "engine/screen.h"
#include "engine/time.h"
#include "playtest/driver.h"

#include <fstream>
#include <iostream>
#include <set>

namespace {

using Script = std::vector<std::string>;

constexpr int stepsBetweenLooks = 15;

bool uses(const Script& lines, std::initializer_list<std::string_view> commands) {
    // Compares the start of the line, so "tap at" matches a tap by coordinates but not "tap Skip".
    return std::ranges::any_of(lines, [&](const std::string& line) {
        return std::ranges::any_of(commands, [&](std::string_view command) { return line.starts_with(command); });
    });
}

class Tour {
public:
    std::set<std::string> flaws;
    std::set<std::string> textsSeen;

    void follow(const std::string& path, const Script& lines, const std::string& locale, const char* windowSize) {
        platform::HeadlessMachine machine;
        Driver game;
        game.printsWarnings = false;
        game.draw = [this] {
            if (gameTime::stepCount() % stepsBetweenLooks == 0) look();
        };
        try {
            game.run(fmt::format("locale {}\nwindow {}", locale, windowSize));
            // What a script expects is its own test's business, and is often an English text. Its drawing would take
            // the place of our looking.
            for (const std::string& line : lines)
                if (!line.starts_with("expect") && !line.starts_with("draw ") && line != "state") game.runLine(line);
            game.quit();
        } catch (const PlayFailure& failure) {
            // A failure ends this run alone. The flaws found before it stay, and the warnings
            // below are still read.
            flaws.insert(fmt::format("{} at {}: {}", path, windowSize, failure.what()));
        }
        for (const std::string& warning : game.warnings)
            if (warning.find("has no text") != std::string::npos) flaws.insert(warning);
    }

private:
    void look() {
        for (const Text* label : canvas::labels()) {
            const auto flag = [&](const char* what) {
                flaws.insert(fmt::format("{} {}: \"{}\"", label->object().path(), what, label->text));
            };
            if (label->overflows()) flag(screen::isLandscape() ? "overflows in landscape" : "overflows");
            // A text is checked for glyphs only at its first sighting in the whole tour, so the
            // first label to show it is the one named. Overflow depends on the label and the
            // window as well, and is checked at every look.
            if (textsSeen.insert(label->text).second && textLayout::missingGlyphs(label->text) > 0)
                flag("lacks a glyph");
        }
    }
};

} // namespace

int runTour(const Arguments& arguments) {
    if (arguments.size() < 2) throw PlayFailure("a tour needs a locale and at least one script");
    Tour tour;
    for (std::size_t i = 1; i < arguments.size(); ++i) {
        std::ifstream file(arguments[i]);
        if (!file) throw PlayFailure("cannot read " + arguments[i]);
        Script lines;
        for (std::string line; std::getline(file, line);) lines.push_back(line);

        tour.follow(arguments[i], lines, arguments[0], "540 960");
        // Coordinates meant for 540 by 960 would hit something else at 960 by 540, and a script
        // that sets its own window would undo the size given here.
        if (!uses(lines, {"window", "tap at", "drag", "wheel"}))
            tour.follow(arguments[i], lines, arguments[0], "960 540");
    }
    for (const std::string& flaw : tour.flaws) std::cerr << flaw << '\n';
    std::cout << tour.textsSeen.size() << " texts seen, " << tour.flaws.size() << " flaws\n";
    return tour.flaws.empty() ? 0 : 1;
}
