/*
 * Plays panels, and the things on them, as chains of coroutines. ComicManager switches all panels
 * off and then the first one on, which starts its StartSequence. That applies the first keys,
 * awaits fadeIn, starts one coroutine per key list and fades out after a fixed wait. The key
 * coroutines are not awaited, so they run side by side, and the wait is worked out from the number
 * of keys.
 */
#include "core/legacy/comic_sequence.h"

#include "engine/canvas/image.h"
#include "engine/time.h"

#include <algorithm>

namespace {

/// The share of `duration` that this step takes.
float stepOf(float duration) {
    // A duration of zero gives a full step, so the fade or segment ends in one frame and nothing
    // is divided by zero.
    return duration > 0 ? gameTime::delta() / duration : 1;
}

template <class Key, class Set>
void applyFirst(const std::vector<Key>& keys, const Set& set) {
    if (!keys.empty()) set(keys.front());
}

} // namespace

Image& ComicBehaviour::image() const {
    return object().get<Image>();
}

Routine ComicBehaviour::FadeCorrutine(float origin, float target, float duration, Setter<float> set) {
    for (float t = 0; t < 1;) {
        t += stepOf(duration);
        set(blend(origin, target, clamp01(t)));
        co_await nextFrame();
    }
    // The hook runs at the end of a fade in as well as a fade out.
    onFaded();
    set(target);
}

template <class Key>
Routine ComicBehaviour::RunSequenceCorrutine(std::vector<Key> keys, float segmentTime, Setter<Key> set) {
    float t = 0;
    for (size_t i = 0; i + 1 < keys.size(); ++i) {
        do {
            t += stepOf(segmentTime);
            set(blend(keys[i], keys[i + 1], clamp01(t)));
            co_await nextFrame();
        } while (t < 1);
        // The overshoot carries over to keep the pace: with steps of 0.3 a segment ends at 1.2,
        // and the next one starts from 0.2.
        t -= 1;
        co_await seconds(betweenSegmentDelay);
    }
    set(keys.back());
}

template <class Key>
void ComicBehaviour::play(const std::vector<Key>& keys, Setter<Key> set) {
    // A single key was already set by applyFirst. The check also keeps an empty list away from
    // keys.back() in the coroutine.
    if (keys.size() > 1) run(RunSequenceCorrutine(keys, segmentDuration, std::move(set)));
}

Routine ComicBehaviour::fadeIn() {
    image().color.a = fadeInInitValue;
    co_await seconds(startDelay);
    run(FadeCorrutine(fadeInInitValue, fadeInTargetValue, fadeInDuration, [this](float a) { image().color.a = a; }));
    co_await seconds(afterFadeDelay);
}

void ComicBehaviour::fadeOut() {
    run(FadeCorrutine(fadeOutInitValue, fadeOutTargetValue, fadeOutDuration, [this](float a) { image().color.a = a; }));
}

Routine ComicObject::StartSequence() {
    const Setter<Vec2> move = [this](Vec2 to) { object().setPosition(to); };
    const Setter<Vec2> resize = [this](Vec2 to) { image().widget().size = to; };
    const Setter<Vec3> turn = [this](Vec3 to) { object().setWorldEuler(to); };
    applyFirst(offsetKeys, move);
    applyFirst(scaleKeys, resize);
    applyFirst(rotationKeys, turn);
    co_await fadeIn();

    play(offsetKeys, move);
    play(scaleKeys, resize);
    play(rotationKeys, turn);
    const size_t keys = std::max({offsetKeys.size(), scaleKeys.size(), rotationKeys.size()});
    // The wait counts keys, not segments: three keys at 1 second each give 3 seconds, while the
    // motion between them has two segments.
    co_await seconds(afterSequenceDelay + segmentDuration * static_cast<float>(keys));
    fadeOut();
}

Routine ComicPanel::StartSequence() {
    const Setter<Vec2> pan = [this](Vec2 to) { image().effects.uvOffset = to; };
    const Setter<Vec2> zoom = [this](Vec2 to) { image().effects.uvTiling = to; };
    applyFirst(offsetKeys, pan);
    applyFirst(scaleKeys, zoom);
    co_await fadeIn();

    play(offsetKeys, pan);
    play(scaleKeys, zoom);
    co_await seconds(segmentDuration * static_cast<float>(std::max(offsetKeys.size(), scaleKeys.size())));
    // The next panel is called before the closing delay, so it starts while this one is still
    // visible.
    ComicManager::instance->EnableNext();
    co_await seconds(afterSequenceDelay);
    fadeOut();
}

void ComicPanel::onFaded() {
    logInfo("End Segment");
}

void ComicManager::onStart() {
    for (const Ref<Object>& panel : comicPanels) panel->setActive(false);
    EnablePanel(currentPanel);
}

void ComicManager::EnableNext() {
    currentPanel = wrap(currentPanel + 1, static_cast<int>(comicPanels.size()));
    EnablePanel(currentPanel);
}
