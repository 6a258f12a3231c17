// The commands that look at the game and hold it to what the script expects.

#include "engine/canvas/text.h"
#include "engine/draw/drawing.h"
#include "engine/scene.h"
#include "engine/time.h"
#include "platform/preferences.h"
#include "playtest/commands.h"
#include "playtest/driver.h"
#include "playtest/promises.h"
#include "playtest/save_keys.h"
#include "playtest/sight.h"
#include "playtest/state.h"

#include <nlohmann/json.hpp>
#include <ostream>

using nlohmann::json;

namespace {

// An indent of -1 keeps the dump on a single line. The replace handler puts a substitute character
// where text is not valid UTF-8; the default handler would throw and hide the failure being
// reported.
std::string oneLine(const json& value) {
    return value.dump(-1, ' ', false, json::error_handler_t::replace);
}

// Lets the type of the actual value choose the comparison. Strings must match to the letter, so
// the text "5" is never taken for a number, while integers, booleans, null and lists are compared
// with `expected` parsed as JSON. Text that does not parse gives a discarded value, which equals
// nothing, so the check fails without a parse exception.
void requireEqual(const json& actual, const std::string& expected) {
    float number = 0;
    // JSON keeps a float as a double, so a stored 0.1f comes back as about 0.1000000015 and would
    // differ from a parsed 0.1. Reading both sides as float makes them equal again.
    const bool equal = actual.is_string()         ? actual == expected
                       : actual.is_number_float() ? script::read(expected, number) && number == actual.get<float>()
                                                  : actual == json::parse(expected, nullptr, false);
    if (!equal) throw PlayFailure("it is " + oneLine(actual));
}

/// A path is keys and indices joined by dots; "length" counts a list.
json valueAt(json value, std::string_view path) {
    // Takes one key per round. For "windows.0" the first round cuts off "windows" and its dot; the
    // last key has no dot after it, so the minimum keeps the cut from running past the end.
    for (std::string_view rest = path; !rest.empty();) {
        const std::string key(rest.substr(0, rest.find('.')));
        rest.remove_prefix(std::min(key.size() + 1, rest.size()));
        int index = 0;
        // An object's own key comes before the count, so a member called "length" would be found
        // as itself. A negative index turns into a huge `size_t` and fails the bounds test.
        if (value.is_object() && value.contains(key))
            value = json(value[key]);
        else if (value.is_array() && script::read(key, index) && size_t(index) < value.size())
            value = json(value[size_t(index)]);
        else if (value.is_structured() && key == "length")
            value = value.size();
        else
            throw PlayFailure(fmt::format("the state has no \"{}\"", path));
    }
    // An empty path never enters the loop and gives the whole value.
    return value;
}

void expectScene(Driver&, const Arguments& arguments) {
    if (scenes::findLoaded(arguments[0])) return;
    std::vector<std::string> names;
    for (const Scene* scene : scenes::loaded()) names.push_back(scene->name);
    throw PlayFailure("the loaded scenes are " + oneLine(names));
}

// Also the first half of `expectText`, which relies on the throw here to stop before it looks for
// a label.
void expectVisible(Driver&, const Arguments& arguments) {
    if (!sight::visible(arguments[0])) throw PlayFailure(sight::whyOutOfReach(arguments[0]));
}

// Existence is required first, so that a mistyped name does not pass as hidden.
void expectHidden(Driver&, const Arguments& arguments) {
    sight::requireObject(arguments[0]);
    if (sight::visible(arguments[0])) throw PlayFailure("it shows");
}

// Inactive objects count as existing too; for those `expectHidden` is the check.
void expectNoObject(Driver&, const Arguments& arguments) {
    if (!sight::objectsNamed(arguments[0]).empty()) throw PlayFailure("it exists");
}

// Visibility is asked of the named object, not of the label found below it.
void expectText(Driver& game, const Arguments& arguments) {
    expectVisible(game, arguments);
    const Text* label = game.object(arguments[0]).findBelow<Text>();
    if (!label) throw PlayFailure("it has no text");
    requireEqual(label->text, arguments[1]);
}

// The key is checked before the lookup, because a missing preference can pass: it reads as 0 or as
// empty text. Only exactly "0" or "" will do for it, so "0.0" fails.
void expectPref(Driver&, const Arguments& arguments) {
    requireSaveKey(arguments[0]);
    const auto found = platform::prefs().all().find(arguments[0]);
    if (found != platform::prefs().all().end())
        std::visit([&](const auto& value) { requireEqual(value, arguments[1]); }, found->second);
    else if (arguments[1] != "0" && !arguments[1].empty())
        throw PlayFailure("it is not stored");
}

void expectNoPref(Driver&, const Arguments& arguments) {
    requireSaveKey(arguments[0]);
    if (platform::prefs().has(arguments[0])) throw PlayFailure("it is stored");
}

// Installs a callback that the driver hands to the loop on each step; a later `draw` replaces it.
// With 10 it draws at step counts 10, 20, 30 and returns early at the others. What it throws comes
// out of the step and fails the script line that was running.
void drawEvery(Driver& game, const Arguments& arguments) {
    const int steps = arguments.integer(0);
    // Zero would make the remainder in the callback undefined.
    if (steps < 1) throw PlayFailure("a frame takes at least one step");
    game.draw = [&window = game.machine.window(), steps] {
        if (gameTime::stepCount() % steps != 0) return;
        if (!window.beginFrame()) throw PlayFailure("this machine has no OpenGL ES 3 to draw with");
        drawing::drawFrame(window.size().width, window.size().height);
        window.present();
    };
}

} // namespace

// "expect scene Map" fits both the scene form and "expect PATH VALUE", and the longer name wins.
// With a word too few, as in "expect pref coins", only the path form fits, and the failure then
// speaks of the state.
Commands commands::ofChecking() {
    return {
        {"expect scene NAME", "that scene is loaded", expectScene},
        {"expect visible NAME", "that object shows", expectVisible},
        {"expect hidden NAME", "it exists, and does not show", expectHidden},
        {"expect no object NAME", "it has not been made, or is gone", expectNoObject},
        {"expect text NAME TEXT", "the first label on or under it says this", expectText},
        {"expect pref KEY VALUE", "a preference has this value; a missing one reads as 0 or \"\"", expectPref},
        {"expect no pref KEY", "it is not stored", expectNoPref},
        {"expect PATH VALUE", "a value of the state, as level.moves, windows.0 or windows.length",
         [](Driver& game, const Arguments& arguments) {
             requireEqual(valueAt(describeState(game), arguments[0]), arguments[1]);
         }},
        {"watch", "from here on, fail when a level breaks a promise to its player; see promises.h",
         [](Driver& game, const Arguments&) { game.watcher = watchPromises(); }},
        {"state", "print the state as one line of JSON",
         [](Driver& game, const Arguments&) { *game.output << oneLine(describeState(game)) << std::endl; }},
        {"draw STEPS", "from now on draw a frame every so many steps, so that errors in drawing fail the script",
         drawEvery},
        {"shot FILE", "save the frame as a PNG file",
         [](Driver& game, const Arguments& arguments) { game.saveShot(arguments[0]); }},
    };
}
