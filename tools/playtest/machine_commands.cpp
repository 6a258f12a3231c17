// The commands that set up the machine and the saves.

#include "economy/items_by_time.h"
#include "platform/assets.h"
#include "platform/files.h"
#include "platform/local/switchboard.h"
#include "platform/preferences.h"
#include "platform/random.h"
#include "platform/settings.h"
#include "playtest/commands.h"
#include "playtest/driver.h"
#include "playtest/level_id.h"
#include "playtest/progress.h"
#include "playtest/save_keys.h"
#include "storage/level_template.h"
#include "storage/save_format.h"

#include <fmt/ranges.h>

#include <algorithm>

namespace {

constexpr int largestWindowSide = 8192;

void seed(Driver&, const Arguments& arguments) {
    // Both generators start from the same number, so a script has to seed only once. A negative N
    // wraps round to a large unsigned seed.
    platform::random().seed(std::uint64_t(arguments.integer(0)));
    platform::decorRandom().seed(std::uint64_t(arguments.integer(0)));
}

void window(Driver& game, const Arguments& arguments) {
    const int width = arguments.integer(0);
    const int height = arguments.integer(1);
    // The smaller side is held to the lower limit and the larger to the upper, which covers both
    // sides: 8192 by 1 passes, while 0 by 600 and 8193 by 600 are refused before the window
    // changes.
    if (std::min(width, height) < 1 || std::max(width, height) > largestWindowSide)
        throw PlayFailure(fmt::format("each side must be 1 to {} pixels", largestWindowSide));
    game.resize(width, height);
}

void setClock(Driver& game, const Arguments& arguments) {
    // The text is parsed before the clock is touched, so a time that cannot be read leaves the
    // clock as it was.
    const std::optional<DateTime> time = DateTime::parse(arguments[0]);
    if (!time) throw PlayFailure("a time is written 2026-03-01T10:00:00");
    game.machine.clock().setLocal(*time);
}

void home(Driver& game, const Arguments& arguments) {
    // A script has to name the folder before `start`, or after `quit`.
    if (game.running()) throw PlayFailure("the home folder cannot change while the game runs");
    game.machine.setHome(arguments[0]);
}

void pref(Driver&, const Arguments& arguments) {
    requireSaveKey(arguments[0]);
    // The value is tried as an integer first, so 40 is stored as a number and Ada as a text. A
    // text that reads as an integer therefore cannot be stored as a text from here.
    if (int number = 0; script::read(arguments[1], number))
        platform::prefs().setInt(arguments[0], number);
    else
        platform::prefs().setString(arguments[0], arguments[1]);
}

void unlimited(Driver&, const Arguments& arguments) {
    requireSaveKey(arguments[0]);
    const saved::Int stock(arguments[0]);
    // The grant has to be registered first, since the next statement reads its start back and
    // moves it one second earlier.
    ItemsByTime::registerTimeForItem(stock, arguments.integer(1));
    // The first second does not count yet.
    saved::grantStart(stock).set(saved::grantStart(stock).get() - TimeSpan::ticksPerSecond);
}

void serveTemplate(Driver&, const Arguments& arguments) {
    // The file is read in full before anything is replaced, so an unreadable one leaves the
    // level's own template in place. Later changes to the file do not reach the game until the
    // command is given again.
    const std::optional<std::string> text = platform::readWholeFile(arguments[1]);
    if (!text) throw PlayFailure("cannot read " + arguments[1]);
    const MapKind map = arguments.size() > 2 ? mapNamed(arguments[2]) : MapKind::Story;
    platform::assets().substitute(levelFiles::assetPath(levelFiles::nameOf(map, arguments.integer(0))), *text);
}

// One body serves both `fail` and `mend`, and the template argument says which. The name is looked
// up first, so a misspelt service stops the script with the list of valid names.
template <bool fails>
void setFailing(Driver&, const Arguments& arguments) {
    const std::vector<std::string>& names = platform::Switchboard::serviceNames();
    if (std::ranges::find(names, arguments[0]) == names.end())
        throw PlayFailure(fmt::format("the services are {}", fmt::join(names, ", ")));
    platform::switchboard().setFailing(arguments[0], fails);
}

} // namespace

// Each row holds a pattern, its help text and the function to run. Arguments are counted without
// the fixed words of the pattern: `progress before 12 story` has 12 at index 0 and story at index
// 1. Functions that leave the Driver unnamed change platform-wide state and do not look at whether
// the game runs.
Commands commands::ofMachine() {
    return {
        {"seed N", "seed the random draws", seed},
        {"window W H", "size the window, in pixels", window},
        {"locale TAG", "set the device's language, as ja or pt-BR",
         [](Driver& game, const Arguments& arguments) { game.machine.device().tag = arguments[0]; }},
        {"clock TIME", "set the local time, as 2026-03-01T10:00:00", setClock},
        {"zone HOURS", "move to the time zone that far ahead of UTC",
         [](Driver& game, const Arguments& arguments) {
             // The hours are read as a real number, for zones such as 5.5, which is five hours and
             // thirty minutes.
             game.machine.clock().zone = TimeSpan::fromHours(arguments.real(0));
         }},
        {"offline", "take the network away", [](Driver&, const Arguments&) { platform::switchboard().offline = true; }},
        {"online", "give it back", [](Driver&, const Arguments&) { platform::switchboard().offline = false; }},
        {"fail SERVICE", "make a service fail", setFailing<true>},
        {"mend SERVICE", "let it work again", setFailing<false>},
        {"home DIR", "keep the user's files here, not in a temporary folder", home},
        {"pref KEY VALUE", "store a preference: an integer where VALUE reads as one, else a text", pref},
        {"unlimited KEY SECONDS", "give unlimited use of the booster with that stock", unlimited},
        {"setting KEY VALUE", "override one of the publisher's settings",
         [](Driver&, const Arguments& arguments) { platform::settings().set(arguments[0], arguments[1]); }},
        {"progress N", "a save with story levels 1 to N won, and the first run, gifts and lessons behind it",
         [](Driver&, const Arguments& arguments) { seedProgress(arguments.integer(0)); }},
        {"progress before N MAP", "the same for a player who has just reached level N of that map",
         [](Driver&, const Arguments& arguments) {
             // The level id takes the map first and the number second, the other way round from
             // the words of the command.
             seedProgressBefore({mapNamed(arguments[1]), arguments.integer(0)});
         }},
        {"template LEVEL FILE [MAP]", "serve FILE as that level's template; the map is the story unless named",
         serveTemplate},
    };
}
