// The commands that launch the game, let time pass and work its controls.

#include "engine/scene.h"
#include "platform/local/switchboard.h"
#include "playtest/commands.h"
#include "playtest/driver.h"
#include "playtest/sight.h"

namespace {

using Kind = InputEvent::Kind;

// Reads two arguments in a row, so `drag` finds its start at index 0 and its end at index 2.
Vec2 pointAt(const Arguments& arguments, size_t index) {
    return {arguments.real(index), arguments.real(index + 1)};
}

void wait(Driver& game, const Arguments& arguments) {
    // A wait of 0 is allowed; only a negative one is refused.
    if (arguments.real(0) < 0) throw PlayFailure("time only moves on");
    game.wait(arguments.real(0));
}

void waitScene(Driver& game, const Arguments& arguments) {
    game.waitFor("the scene", [&] { return scenes::findLoaded(arguments[0]) != nullptr; });
}

// Serves both `wait visible` and `wait hidden`. Something that does not exist is not visible
// either, so for `hidden` the object has to be there at first; otherwise a misspelt name would
// pass at once.
template <bool wanted>
void waitVisible(Driver& game, const Arguments& arguments) {
    if (!wanted) sight::requireObject(arguments[0]);
    game.waitFor("it", [&] { return sight::visible(arguments[0]) == wanted; });
}

void waitTappable(Driver& game, const Arguments& arguments) {
    // Uses stepUntil and its result, not waitFor, so that the failure can say what keeps a tap
    // from reaching the object.
    if (!game.stepUntil([&] { return sight::tapPoint(arguments[0]).has_value(); }))
        throw PlayFailure(sight::whyOutOfReach(arguments[0]));
}

void wheel(Driver& game, const Arguments& arguments) {
    // The pointer moves first because the wheel event carries no position: its x is 0 and its y
    // holds the notches.
    game.post({Kind::PointerMove, arguments.real(0), arguments.real(1)});
    game.post({Kind::Wheel, 0, arguments.real(2)});
}

void link(Driver& game, const Arguments& arguments) {
    // With the game not running there is no window to drop a link on, so the link joins the
    // switchboard's list of opened links. A script can thus give a link before `start`. In a
    // running game the link is posted as an event, and one step is run so that the next line comes
    // after it.
    if (!game.running()) return platform::switchboard().openedLinks.push_back(arguments[0]);
    game.post({.kind = Kind::LinkDropped, .text = arguments[0]});
    game.step();
}

} // namespace

// Several patterns share a first word, as `tap NAME` and `tap at X Y` do, and the fixed words are
// not passed on: for `tap at 100 200` the point starts at index 0. Short commands are written in
// place, while those with a check or more than one step have a function above.
Commands commands::ofPlay() {
    return {
        {"start", "launch the game at its first scene", [](Driver& game, const Arguments&) { game.start(); }},
        {"quit", "close it as a player would", [](Driver& game, const Arguments&) { game.quit(); }},
        {"scene NAME", "launch if need be, and go straight there",
         [](Driver& game, const Arguments& arguments) { game.goTo(arguments[0]); }},
        {"wait SECONDS", "let time pass", wait},
        {"wait scene NAME", "until that scene is loaded", waitScene},
        {"wait visible NAME", "until that object shows", waitVisible<true>},
        {"wait hidden NAME", "until it, which exists now, is hidden or gone", waitVisible<false>},
        {"wait tappable NAME", "until a tap would reach it", waitTappable},
        {"tap NAME", "tap an object, by name or path",
         [](Driver& game, const Arguments& arguments) { game.tap(arguments[0]); }},
        {"tap at X Y", "tap a point, in pixels from the top left",
         [](Driver& game, const Arguments& arguments) { game.tapAt(pointAt(arguments, 0)); }},
        {"drag X1 Y1 X2 Y2", "drag from one point to another",
         [](Driver& game, const Arguments& arguments) { game.drag(pointAt(arguments, 0), pointAt(arguments, 2)); }},
        {"wheel X Y NOTCHES", "turn the wheel over a point; positive is away", wheel},
        {"type TEXT", "type into the field that has the keyboard",
         [](Driver& game, const Arguments& arguments) { game.post({.kind = Kind::Text, .text = arguments[0]}); }},
        {"back", "press the back key", [](Driver& game, const Arguments&) { game.press(Key::Back); }},
        {"focus lost", "turn to another window", [](Driver& game, const Arguments&) { game.post({Kind::FocusLost}); }},
        {"focus gained", "come back", [](Driver& game, const Arguments&) { game.post({Kind::FocusGained}); }},
        {"link URL", "drop a link onto the window", link},
    };
}
