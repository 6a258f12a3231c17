/*
 * Opens the store window when there is a connection, closes it, and switches between its sections.
 * The chosen section is moved to the last place among its siblings, which draws it over the
 * others; SectionRoom takes the last child of its object and fits the height to that section's
 * cards. The tabs and the sections both ask promoPacks::areOn, so they agree on whether the
 * promotions are there.
 */
#include "economy/store/store_window.h"

#include "economy/store/promos.h"
#include "engine/canvas/button.h"
#include "engine/canvas/image.h"
#include "engine/canvas/scroll_view.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "online/internet_class.h"
#include "platform/connectivity.h"
#include "ui/window_animation.h"

#include <algorithm>

namespace {

constexpr float blockTime = 1;
constexpr float shrinkTime = 0.45f;
constexpr Color selectedTab = Color::hex(0xffffff);
constexpr Color unselectedTab = Color::hex(0xabd0db);

void placeTab(Button& tab, float x, float width) {
    tab.object().setPosition(Vec2(x, tab.object().position().y));
    tab.widget().size.x = width;
}

} // namespace

bool shop::isOnline() {
    return platform::connectivity().reachable() && InternetClass::hasConnection();
}

void ShowNewStore::ShowWindow() {
    if (!shop::isOnline()) return noConnectionWin->ShowWindow();
    blockObject->setActive(true);
    // The countdowns do not tick by themselves, so they are renewed before the window shows.
    store->object().get<reloadTimers>().recharge();
    store->ShowWindow();
    after(blockTime, [this] { blockObject->setActive(false); });
}

void CloseNewStore::click() {
    moveFlag = true;
    audio::play(movingSound);
}

void CloseNewStore::onUpdate() {
    // The flag is cleared whatever the other conditions say, so a tap during a running tween is
    // dropped, not kept for later.
    if (!std::exchange(moveFlag, false) || !storePos || tween::isRunning(*store)) return;
    tween::scale(*store, 0.f, shrinkTime).ease(Ease::InCirc).ownedBy(*this).onComplete([this] { hideStoreWindow(); });
}

void CloseNewStore::hideStoreWindow() {
    if (panelBlock) panelBlock->setActive(false);
    store->setPosition(storePos->position());
    // The back key and the window queue must learn that it has gone.
    if (auto* window = store->find<WindowAnimation>(); window && window->isUp()) window->HideWindow(true);
}

void SectionSelection::activateSections() {
    if (!promoPacks::areOn()) return dissablePromoSect();
    Promos->setActive(true);
    btnPromo->setActive(true);
    selectPromo();
}

void SectionSelection::dissablePromoSect() {
    Promos->setActive(false);
    btnPromo->setActive(false);
    selectPack();
}

void SectionSelection::selectPromo() {
    Promos->setLastSibling();
}

void SectionSelection::selectPack() {
    Pack->setLastSibling();
}

void SectionSelection::selectCoins() {
    Coins->setLastSibling();
}

void SectionSelection::createPromo() {
    for (const Ref<Object>& entry : contentPromos) entry->setParent(contentPromo.get(), Object::Keep::LocalPose);
}

void SectionRoom::onUpdate() {
    constexpr float growth = 5000, margins = 16;
    const float tallest = object().parent()->get<Widget>().size.y;
    const Widget& cards = *object().children().back()->findBelow<ScrollView>()->content;
    const float wanted = std::min(cards.preferredHeight(cards.placedRect().size().x) + margins, tallest);
    // While opening is set, one update may go the whole way. After that the height moves by 5000
    // units a second: in an update of 0.02 s, from 300 towards 700, it gets to 400.
    const float step = std::exchange(opening, false) ? tallest : growth * gameTime::delta();
    float& height = widget().size.y;
    height += std::clamp(wanted - height, -step, step);
    frame->stretch({0, 0, 0, tallest - height});
}

void BtnsActivation::activateBtns() {
    if (promoPacks::areOn()) {
        // Here the two tabs leave room for the promotions' one; without it they widen from 220 to
        // 335.
        placeTab(*btnPack, 7, 220);
        placeTab(*btnCoins, 228, 220);
        clickPromo();
    } else {
        placeTab(*btnPack, -163, 335);
        placeTab(*btnCoins, 170, 335);
        clickPack();
    }
}

void BtnsActivation::starBtns() {
    activateBtns();
    object().get<SectionSelection>().activateSections();
}

void BtnsActivation::highlight(const Ref<Button>& chosen) {
    // Goes over all three tabs, so the one chosen before is dimmed again without having to be
    // remembered.
    for (const Ref<Button>& tab : {btnPromo, btnPack, btnCoins}) {
        tab->object().get<Image>().color = tab == chosen ? selectedTab : unselectedTab;
        tab->object().child("On").setActive(tab == chosen);
    }
}
