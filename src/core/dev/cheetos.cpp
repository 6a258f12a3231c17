/*
 * Runs a hidden panel that opens after enough taps and changes the player's progress and settings.
 * Most switches only write a saved value, which other code picks up later, while coins, lives and
 * the windows are acted on at once. The tap counter is shared by showCheats and hideCheats, which
 * push it below zero to make reopening slower.
 */
#include "core/dev/cheetos.h"

#include "economy/get_coins.h"
#include "economy/take_time.h"
#include "engine/canvas/input_field.h"
#include "engine/canvas/text.h"
#include "engine/screen.h"
#include "engine/tween.h"
#include "platform/notifications.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "storage/text_fields.h"
#include "ui/window_animation.h"

#include <algorithm>
#include <charconv>

namespace {

constexpr int silentTaps = 10;
constexpr float foldTime = 0.7f;

} // namespace

void Cheetos::showCheats() {
    // The test sees the value before the increment: ten calls pass with 0 to 9, and the eleventh
    // finds 10 and opens.
    if (cont++ != silentTaps) return;
    cont = -silentTaps;
    open();
}

void Cheetos::open() {
    // Compares the longer and the shorter side, so the result is the same in portrait and
    // landscape.
    const bool hugeScreen =
        std::max(screen::width(), screen::height()) > 2435 && std::min(screen::width(), screen::height()) > 1124;
    // Adding nothing leaves the balance alone but refreshes the label.
    addCoins(0);
    cheats->setActive(true);
    tween::kill(*cheats);
    tween::scale(*cheats, hugeScreen ? 0.8f : 1.f, foldTime);
}

void Cheetos::hideCheats() {
    // If no tap came while the panel was open, this takes the counter from -10 to -30, so forty
    // calls pass silently before one opens it again.
    cont -= 2 * silentTaps;
    tween::kill(*cheats);
    // The panel is switched off only after it has shrunk, so that the animation can be seen.
    tween::scale(*cheats, 0.f, foldTime).onComplete([panel = cheats] { panel->setActive(false); });
}

void Cheetos::addCoins(int amount) {
    wallet::change(amount);
    coins->text = std::to_string(wallet::balance());
}

void Cheetos::setCoins0() {
    addCoins(-wallet::balance());
}

void Cheetos::insertlevel() {
    const std::optional<int> level = fields::toInt(txtLvl->text);
    // Text that is not a number is ignored, as is a level no higher than the current maximum. The
    // cheated status marks the entry as one not really won.
    if (level && *level > SqlQuery::getMaxLevel()) SqlQuery::insertLevel(*level, 3, SqlQuery::statusCheated, 1, 0);
}

void Cheetos::clearDB() {
    SqlQuery::clearCheats();
}

void Cheetos::slowT() {
    const std::string_view typed = fields::trim(slowValue->text);
    float speed = 0;
    const auto [end, error] = std::from_chars(typed.data(), typed.data() + typed.size(), speed);
    // The whole text must be one finite number. "0.5x" stops before its end and is refused, and
    // "inf" parses but fails isfinite; in either case the saved speed stays as it was.
    if (error != std::errc() || end != typed.data() + typed.size() || !std::isfinite(speed)) return;
    saved::slowMotion.set(1);
    saved::slowMotionScale.set(speed);
}

void Cheetos::normalT() {
    saved::slowMotion.set(0);
    saved::slowMotionScale.set(1);
}

// The saved switch is negative, so 0 turns the effects on. The interface and background switches
// work the same way.
void Cheetos::vfxon() {
    saved::fewEffects.set(0);
}

void Cheetos::vfxoff() {
    saved::fewEffects.set(1);
}

void Cheetos::uiOn() {
    saved::hideUi.set(0);
}

void Cheetos::uiOff() {
    saved::hideUi.set(1);
}

void Cheetos::bgOn() {
    saved::hideBackground.set(0);
}

void Cheetos::bgOff() {
    saved::hideBackground.set(1);
}

void Cheetos::freeLives() {
    TakeTime::instance->GiveASet();
}

void Cheetos::reporterOn() {
    reporterGO->setActive(true);
}

void Cheetos::showOffer() {
    offer->ShowWindow();
}

void Cheetos::shotBigNotif() {
    platform::notifications().schedule({.id = 1, .delaySeconds = 1, .title = "Mitzlings Tumble", .text = "Test"});
}
