// playtest plays the real game without a window. Run it with no arguments to see what it can do.

#include "playtest/bench.h"
#include "playtest/campaign.h"
#include "playtest/commands.h"
#include "playtest/driver.h"
#include "playtest/hasty.h"
#include "playtest/levels.h"
#include "playtest/monkey.h"
#include "playtest/sweep.h"
#include "playtest/tour.h"

#include <filesystem>
#include <fstream>
#include <iostream>

namespace {

// Exit codes: 0 when all went well, 1 when a play or script failed, 2 when the command line made
// no sense.
constexpr int failed = 1;
constexpr int misused = 2;

// Declared ahead because runScript calls it, while its body needs the table of modes, which in
// turn names runScript.
int usage();

/// Line by line as they come, so that a program at the other end of a pipe can read a state and then answer it.
int runScript(const Arguments& arguments) {
    if (arguments.size() != 1) return usage();
    const std::string& path = arguments[0];
    std::ifstream file;
    if (path != "-") {
        file.open(path);
        // The directory test is separate because on some systems a directory opens as a stream
        // without an error and would then pass for an empty script.
        if (!file || std::filesystem::is_directory(path)) throw PlayFailure("cannot read " + path);
    }

    // Made before the Driver, and so destroyed after it: the machine is there for the whole life
    // of the game.
    platform::HeadlessMachine machine;
    Driver game;
    std::string line;
    // Lines are counted from 1 for the message, which reads like `file:3: tap Play: reason`. The
    // first line that fails ends the run, and the lines after it are not read.
    for (int number = 1; std::getline(path == "-" ? std::cin : file, line); ++number) {
        try {
            game.runLine(line);
        } catch (const std::exception& failure) {
            std::cerr << path << ':' << number << ": " << line << ": " << failure.what() << '\n';
            return failed;
        }
    }
    // A script need not end with `quit`. What goes wrong here has no line to blame, so it passes
    // to the handler in main.
    game.quit();
    return 0;
}

// One way to run the program. `run` gets the words after the mode's name, and what it returns
// becomes the exit code of the process.
struct Mode {
    std::string_view name;
    std::string_view arguments;
    std::string_view meaning;
    int (*run)(const Arguments&);
};

// Both main and usage read this table, so a new mode needs only a row here to be found and listed.
const Mode modes[] = {
    {"run", "FILE", "play a script; - is standard input", runScript},
    {"levels", "[--map story|event|extra] [--player thorough|casual] [--seeds N] [--first-seed N] [--jobs N] [FROM TO]",
     "let a bot play each level N times, and count the wins; a level that it cannot win fails", runLevels},
    {"hasty", "[--map story|event|extra] [--seeds N] [--first-seed N] [--jobs N] [--every N] [FROM TO]",
     "play each level N times, fast and carelessly; a broken promise prints its script", runHasty},
    {"sweep", "[STATE]",
     "press every button that looks alive, in all 16 states of consent, network, account, wallet, lives and stocks, or "
     "in "
     "one; a press of which nothing comes prints its script",
     runSweep},
    {"bench", "[LEVEL]", "time a crowded tower, or LEVEL, at 540x960, and entering each world at 3840x2160", runBench},
    {"tour", "LOCALE FILE...", "follow scripts in that language, and report labels that do not fit", runTour},
    {"campaign", "[--levels N] [--seed N] [--home DIR | --hasty] [--last FILE]",
     "play the story by taps alone, from a first start or from the saves in DIR; FILE is the last level's tower",
     runCampaign},
    {"monkey", "[--seed N] [--minutes M] [--progress N] [--draw STEPS]", "play at random; a failure prints its script",
     runMonkey},
};

int usage() {
    for (const Mode& mode : modes)
        std::cerr << "playtest " << mode.name << ' ' << mode.arguments << "\n  " << mode.meaning << "\n\n";
    std::cerr << "A script has one command a line. # starts a comment, and quotes group words.\n" << commands::help();
    return misused;
}

} // namespace

int main(int count, char** words) {
    try {
        // The count is tested before words[1] is read. For `playtest run a.txt` the count is 3,
        // and the mode gets the single word a.txt. With no mode, or an unknown one, the loop falls
        // through to the usage text.
        for (const Mode& mode : modes)
            if (count > 1 && mode.name == words[1]) return mode.run(Arguments({words + 2, words + count}));
        return usage();
    } catch (const std::exception& failure) {
        std::cerr << "playtest: " << failure.what() << '\n';
        return failed;
    }
}
