/*
 * Decides who may take the screen. Open windows are read from the ExitScript, holders register
 * themselves while active, and claims stand in one sorted line. A claim's turn polls once a frame
 * until its delay is over, it is first in line and neither a window nor a holder is there;
 * destroying the claim lets the next one through. admitsLevel hurries that line when something in
 * it must not be missed.
 */
#include "ui/foreground.h"

#include "core/game_controll.h"
#include "engine/object.h"
#include "engine/time.h"
#include "ui/exit_script.h"
#include "ui/fader.h"
#include "ui/window_animation.h"

#include <algorithm>

namespace {

/// The newest is last.
std::vector<Ref<ScreenHolder>> holders;
/// The next to get the screen is first.
std::vector<foreground::Claim*> line;

/// A window inside something that has been switched off is not there for the player.
std::vector<Ref<WindowAnimation>> shownWindows() {
    if (!GameControll::instance || !GameControll::instance->exitScript) return {};
    // A copy, because admitsLevel hides windows while it goes through them, and windows take
    // themselves out of the original.
    std::vector<Ref<WindowAnimation>> windows = GameControll::instance->exitScript->OpenWindows();
    std::erase_if(windows, [](const auto& window) { return !window || !window->object().isActiveInTree(); });
    return windows;
}

/// One that is fading away has let go of the screen.
bool holds(const ScreenHolder& candidate) {
    const Fader* fader = candidate.object().find<Fader>();
    return !fader || fader->isUp();
}

} // namespace

void ScreenHolder::onEnable() {
    holders.emplace_back(this);
    beneath = shownWindows();
}

void ScreenHolder::onUpdate() {
    // One that opens again comes out on top.
    std::erase_if(beneath, [](const Ref<WindowAnimation>& window) { return !window || !window->isUp(); });
}

void ScreenHolder::onDisable() {
    std::erase_if(holders, [this](const Ref<ScreenHolder>& each) { return !each || each == this; });
}

bool ScreenHolder::covers(const WindowAnimation& window) const {
    return isLesson || std::ranges::any_of(beneath, [&window](const auto& each) { return each.get() == &window; });
}

namespace foreground {

Claim::Claim(Turn kind) : rank(kind) {
    // Goes behind claims of its own rank: a Gift added to Gift, Jar lands between the two.
    line.insert(std::ranges::upper_bound(line, rank, {}, &Claim::rank), this);
}

Claim::~Claim() {
    std::erase(line, this);
}

Routine Claim::turn(float delay) const {
    do {
        co_await nextFrame();
        delay -= gameTime::delta();
    } while ((delay > 0 && !hurried) || line.front() != this || isTaken());
}

Routine turn(Turn kind, float delay) {
    const Claim claim(kind);
    co_await claim.turn(delay);
}

ScreenHolder* holder() {
    ScreenHolder* top = nullptr;
    // The newest wins, except that only another lesson displaces a lesson: with a lesson and then
    // a prize, the lesson stays on top.
    for (const Ref<ScreenHolder>& each : holders)
        if (each && holds(*each) && (!top || each->isLesson || !top->isLesson)) top = each.get();
    return top;
}

bool isWindowOpen() {
    return !shownWindows().empty();
}

bool isTaken() {
    return holder() || isWindowOpen();
}

bool admitsLevel() {
    const auto isOwed = [](const Claim* claim) {
        return claim->rank == Turn::Gift || claim->rank == Turn::Lesson || claim->rank == Turn::PostCard;
    };
    if (std::ranges::none_of(line, isOwed) || (holder() && holder()->isLesson)) return true;
    // This cuts the delays short, but not the order or the wait for a free screen.
    for (Claim* claim : line) claim->hurried = true;
    for (const Ref<WindowAnimation>& window : shownWindows())
        if (window->isUp()) window->HideWindow();
    return false;
}

} // namespace foreground
