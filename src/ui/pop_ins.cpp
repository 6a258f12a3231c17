/*
 * Opens windows by setting their parts to scale 0 and growing them back in timed waves, and closes
 * them with a punch followed by a shrink to 0. Each opening resets the parts, stops the routine of
 * the opening before it and starts a new one. The two kinds of window differ in their parts and in
 * the timing of the waves.
 */
#include "ui/pop_ins.h"

#include "core/game_controll.h"
#include "engine/tween.h"

namespace {

constexpr float bodyTime = 0.58f;
constexpr float ribbonTime = 0.4f;
constexpr float titleTime = 0.83f;
constexpr float messageTime = 0.7f;
constexpr float crossTime = 0.1f;
constexpr float wavePause = 0.1f;
constexpr float tallScreenShare = 0.85f;

void vanish(std::initializer_list<Ref<Object>> parts) {
    for (const Ref<Object>& part : parts) {
        if (!part) continue;
        // A tween still running from an earlier opening or closing would go on writing the scale
        // after the reset.
        tween::kill(*part);
        part->setScale(0.f);
    }
}

void grow(const Ref<Object>& part, float size, float time, float delay = 0, Ease ease = Ease::OutBack) {
    if (part) tween::scale(*part, size, time).ease(ease).delay(delay);
}

// The shrink starts at 0.4 s, just before the punch ends at 0.45 s, and `then` runs when it is
// over, at about 0.85 s. For an absent part `then` is not called.
void punchAndShrink(const Ref<Object>& part, float punch, std::function<void()> then = [] {}) {
    if (!part) return;
    tween::punchScale(*part, Vec3(punch), 0.45f, 5);
    tween::scale(*part, 0.f, 0.45f).ease(Ease::InCirc).delay(0.4f).onComplete(std::move(then));
}

} // namespace

void PopIn::closeWindow() {
    if (windowPanel && windowPanel->isActive()) hideWindowObject();
}

void PopIn::hideWindowObject2() {
    punchAndShrink(windowPanel2, 0.3f, [body = windowPanel2] { body->setActive(false); });
}

void InSelectLevel::openWindow() {
    initializeWindow();
    // An earlier `popIn` may still be waiting between its waves, and would start its later tweens
    // on top of the new ones.
    stopRoutines();
    run(popIn());
}

void InSelectLevel::initializeWindow() {
    vanish({windowPanel2, tagLevel, tagLevelDobleScale, tagLevelTxt, messageText, messageText2, xbuttonX});
}

Routine InSelectLevel::popIn() {
    float size = overrideTargetScale > 0 ? overrideTargetScale : 1;
    // An override of 1.2 becomes 1.02 on an extra large device, and the default of 1 becomes 0.85.
    if (GameControll::instance && GameControll::instance->isExtraLargeDevice()) size *= tallScreenShare;
    grow(windowPanel2, size, bodyTime, wavePause);
    // Its shade grows with it, and must not leave the map in full light after the window before it.
    grow(windowPanel, size, bodyTime);
    grow(tagLevel, 1, ribbonTime);
    co_await seconds(timeFirst);
    // With the default `timeFirst` the title starts 0.5 s after the opening, when the ribbon has
    // had its 0.4 s.
    grow(tagLevelTxt, 1, titleTime, 0.25f);
    grow(tagLevelDobleScale, 2, ribbonTime);
    grow(xbuttonX, 1, crossTime);
    grow(messageText, 1, messageTime, 0, Ease::OutElastic);
    grow(messageText2, 1, messageTime);
}

void InSelectLevel::hideWindowObject() {
    punchAndShrink(centralImage, 0.3f);
    punchAndShrink(windowPanel, 0.3f, [picture = centralImage] {
        // Neither `initializeWindow` nor `popIn` touches the picture, so it would still be at 0 at
        // the next opening.
        if (picture) picture->setScale(1.f);
    });
}

void InSelectLevel::activarVentana() {
    if (ventana) ventana->setActive(true);
}

void OnlySelectLevel::ShowWindow() {
    initializeWindow();
    stopRoutines();
    run(popIn());
}

void OnlySelectLevel::initializeWindow() {
    vanish({windowPanel, windowPanel2, tagLevel, tagLevelTxt, messageText, messageText2, centralHints, xbuttonX});
}

Routine OnlySelectLevel::popIn() {
    grow(windowPanel, 1, bodyTime);
    co_await seconds(wavePause);
    grow(windowPanel2, 1, bodyTime);
    // The delay brings the ribbon in at 0.2 s, together with the title and the first message of
    // the next wave.
    grow(tagLevel, 1, ribbonTime, wavePause);
    co_await seconds(wavePause);
    grow(messageText, 1, messageTime);
    grow(tagLevelTxt, 1, titleTime);
    co_await seconds(wavePause);
    grow(xbuttonX, 1, crossTime);
    grow(messageText2, 1, messageTime);
    grow(centralHints, 1, messageTime);
}

void OnlySelectLevel::hideWindowObject() {
    punchAndShrink(windowPanel, 0.1f);
}
