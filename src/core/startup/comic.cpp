/*
 * Walks through a row of panels, with `step` as the index of the current one. onEnable resets them
 * all, and onStart waits for the curtain before the first pops up. NextStep moves `step` on at
 * once and leaves the slow part to a coroutine, which either greys and freezes the passed panel
 * before showing the next, or loads the intro. The timer in a panel goes through the same
 * NextStep.
 */
#include "core/startup/comic.h"

#include "core/startup/curtain.h"
#include "core/startup/flipbooks.h"
#include "engine/animation/animator.h"
#include "engine/canvas/group.h"
#include "engine/scene.h"
#include "engine/time.h"
#include "engine/tween.h"

namespace {

constexpr float greyingTime = 0.5f;
constexpr float readingTime = 6;

void freeze(Animator& panel) {
    // This stops the animator alone. The flipbooks and image cyclers below it keep their own time,
    // so they are switched off one by one.
    panel.speed = 0;
    for (SpriteSwaper* flipbook : panel.object().allBelow<SpriteSwaper>()) flipbook->isEnabled = false;
    for (ToggleImagesInTime* cycler : panel.object().allBelow<ToggleImagesInTime>()) cycler->setEnabled(false);
}

} // namespace

void Comic::onEnable() {
    step = 0;
    for (const Ref<Animator>& panel : square) {
        panel->object().get<Group>().grey = 0;
        panel->object().setActive(false);
        panel->speed = 1;
    }
}

void Comic::onStart() {
    // The callback may come after a fade, when the comic may be gone. It therefore holds a Ref
    // that it can test, not a bare `this`.
    curtain::open([comic = Ref<Comic>(this)] {
        if (comic) comic->runComic();
    });
}

void Comic::runComic() {
    popUp(0);
}

void Comic::popUp(std::size_t index) {
    Object& panel = square[index]->object();
    panel.setActive(true);
    tween::scale(panel, 0.6f, 0.35f).from().ease(Ease::OutBack);
}

void Comic::NextStep() {
    // A panel cannot be passed before it has appeared, and the intro is loaded only once.
    if (step >= square.size() || !square[step]->object().isActive()) return;
    // A panel that was tapped away must not hurry the next one along with its own timer.
    if (auto* timer = square[step]->object().findBelow<ContinueComicAfterXSeconds>()) timer->object().setActive(false);
    // Moving on before the greying starts closes the gate above: for that half second the new
    // current panel is still inactive, so further calls return early. After the last panel, `step`
    // equals the size and blocks them for good.
    const std::size_t passed = step++;
    run(step < square.size() ? ToGrayAndPopUp(passed) : leave());
}

Routine Comic::ToGrayAndPopUp(std::size_t index) {
    const Ref<Group> look = square[index]->object().get<Group>();
    for (float timer = 0; timer < greyingTime;) {
        timer += gameTime::delta();
        look->grey = clamp01(timer / greyingTime);
        co_await nextFrame();
    }
    freeze(*square[index]);
    popUp(index + 1);
}

Routine Comic::leave() {
    const std::shared_ptr<SceneLoad> intro = scenes::loadInBackground("IntroGame", LoadMode::Add);
    while (!intro->done) co_await nextFrame();
    object().setActive(false);
}

void ContinueComicAfterXSeconds::onStart() {
    after(readingTime, [this] {
        theComic->NextStep();
        object().setActive(false);
    });
}
