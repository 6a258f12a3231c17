/*
 * Moves the map's menus and its tab in and out. Sliding parts travel between marker objects at one
 * fixed speed, while the maps menu and the shrinking menus change scale instead. Blocking panels
 * are switched along with the menus, either by their active flag or by a scale of 0 or 1, so each
 * panel has to be undone in the way it was set.
 */
#include "ui/side_menus.h"

#include "core/map_sound_manager.h"
#include "data/texts.h"
#include "engine/canvas/group.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/tween.h"
#include "map/screen_shape.h"
#include "ui/achievements.h"
#include "ui/pop_ins.h"

namespace {

/// Canvas units a second.
constexpr float slideSpeed = 2000;

Tween slide(Object& object, const Object& place) {
    // The time follows from the distance, which keeps the speed constant: 1000 units take 0.5
    // seconds, and a menu already in place takes none.
    const float time = glm::distance(object.position(), place.position()) / slideSpeed;
    return tween::move(object, place.position(), time).ease(Ease::Linear);
}

void leavePage(Object& page) {
    if (MapSoundManager::instance) MapSoundManager::instance->playSoundClick();
    page.setActive(false);
}

} // namespace

void SlideMenuRight::reloadAchievemnts() {
    if (achievements) achievements->loadAchivements();
}

void SlideMenuRight::click() {
    reloadAchievemnts();
    if (!btns) return;
    btns->setActive(true);
    audio::play(movingSound);
}

void SlideMenuRight::clickShowSettings() {
    menu->get<InSelectLevel>().openWindow();
}

void SlideMenuRight::clickShowMaps() {
    blockPanel1->setScale(1.f);
    tween::scale(*mapsMenu, screenShape::isTall() ? 0.8f : 1.f, 0.58f).ease(Ease::OutBack);
}

void CloseSettings::click() {
    // The callback holds its own copy of `btns` and not `this`, because this slide is not tied to
    // the component's life as the one in `shrink` is.
    slide(*menu, *menuHide).onComplete([row = btns] {
        if (row) row->get<Group>().alpha = 1;
    });
    if (blockPanel) blockPanel->setActive(false);
    audio::play(movingSound);
}

void CloseSettings::clickClosePolicys() {
    menu->setActive(false);
}

void CloseSettings::shrink(float delay) {
    // Stops any motion still running on the menu, so that a second close does not compete with the
    // first.
    tween::kill(*menu);
    tween::scale(*menu, 0.f, 0.45f).ease(Ease::InCirc).delay(delay).ownedBy(*this).onComplete([this] {
        if (blockPanel1) blockPanel1->setScale(0.f);
        closed();
    });
}

void OpenTab::clickOpenTab() {
    // Taps during a slide are dropped. `open` changes only when the slide ends, so until then it
    // tells where the tab came from.
    if (std::exchange(move, true)) return;
    // `open` still has its old value here: a tab about to hide gets `openImg`, one about to show
    // gets `closeImg`.
    iconBtn->picture = open ? openImg : closeImg;
    slide(*tabMenu, open ? *hideTab : *showTab).ownedBy(*this).onComplete([this] {
        move = false;
        open = !open;
    });
}

void OpenTab::clickOpenTab2() {
    if (open) clickOpenTab();
}

void changetab::onStart() {
    txtenviar->text = texts::game("send");
    txtrecibir->text = texts::game("receive");
    txtbandeja->text = texts::game("inbox");
}

void changetab::onrecibir() {
    leavePage(*enviar);
}

void changetab::onenviar() {
    leavePage(*recibir);
}
