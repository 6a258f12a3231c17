/*
 * Plays the celebration as two timed sequences that share the flag `catInStart`. The entrance
 * opens the portal and starts the dance; the exit sends the cat away, grows the box, opens it in a
 * flash and shrinks it.
 */
#include "economy/cat_celebration_gift.h"

#include "core/controller_access.h"
#include "engine/animation/animator.h"
#include "engine/canvas/graphic.h"
#include "engine/tween.h"
#include "platform/random.h"

using surroundings::sounds;

namespace {

constexpr Vec3 openPortalScale{0.6f, 0.36f, 0.36f};
constexpr float portalTime = 0.25f;
constexpr float jumpTime = 0.5f;
constexpr int entranceVoice = 6;

} // namespace

Routine CatCelebrationGift::catInCoroutine() {
    // Set before the first wait, so an exit asked for during the entrance still counts.
    catInStart = true;
    audio::play(sounds().portalOpen);
    co_await seconds(0.5f);
    tween::scale(*spinePortal, openPortalScale, portalTime);
    co_await seconds(portalTime);

    const int dance = platform::decorRandom().integer(1, currentCelebNumber + 1);
    spineCat->set(0, "Screen_In", false);
    spineCat->queue(0, "Screen_win_" + std::to_string(dance), true, jumpTime);
    audio::play(sounds().tigerSounds.at(entranceVoice));
}

Routine CatCelebrationGift::catOutCoroutine() {
    co_await seconds(1);
    // Checked after the wait and cleared at once, so a second call ends here and the box opens
    // once per entrance.
    if (!std::exchange(catInStart, false)) co_return;
    spineCat->set(0, "Screen_Out", false);
    spineCat->queue(0, "Blanco", true, jumpTime);
    audio::play(sounds().portalClose);
    co_await seconds(0.2f);

    audio::play(sounds().catGiftOpen);
    tween::scale(*boxPivot, 1.f, 0.5f).ease(boxAppear);
    // Slightly longer than the growth of 0.5 s, so the punch starts from the full size.
    co_await seconds(0.55f);

    tween::punchScale(*boxPivot, Vec3(0.2f), 0.3f);
    closedLid->setActive(false);
    boxTop->setActive(true);
    tween::scale(*spinePortal, 0.f, portalTime);
    tween::color(*flash, Color::white(), 0.4f).ease(Ease::InBack);
    co_await seconds(0.4f);

    // The flash has had its 0.4 s to turn white, so the two colour tweens do not overlap.
    tween::color(*flash, Color::clear(), 0.3f).ease(Ease::InBack);
    co_await seconds(0.2f);
    tween::scale(*giftBox, 0.f, 0.25f).ease(Ease::InOutExpo);
}
