#pragma once

/// The store's window: how it opens and closes, and its three sections with their tabs.

#include "engine/audio.h"
#include "engine/canvas/widget.h"

#include <vector>

class Button;
class WindowAnimation;

/// Opens the store from a map, where it stands on the object "Store". For a second nothing can be tapped, so that a
/// finger on its way elsewhere buys nothing.
class ShowNewStore : public Component {
public:
    /// Its object carries `reloadTimers`.
    Ref<WindowAnimation> store;
    Ref<WindowAnimation> noConnectionWin;
    Ref<Object> blockObject;

    void ShowWindow();
};

/// Shrinks a store away. Whatever opens it again must give it back its size.
class CloseNewStore : public Component {
public:
    Ref<Object> store;
    /// Where the hidden store is parked. Without it nothing shrinks.
    Ref<Object> storePos;
    Sound movingSound;
    Ref<Object> panelBlock;

    void click();
    void hideStoreWindow();

private:
    void onUpdate() override;

    bool moveFlag = false;
};

/// The sections lie on top of each other, and the chosen one covers the rest.
class SectionSelection : public Component {
public:
    Ref<Object> Promos, Pack, Coins;
    Ref<Object> btnPromo;
    Ref<Object> contentPromo;
    std::vector<Ref<Object>> contentPromos;

    /// Puts the promotions in front while they are on, and else the packs.
    void activateSections();
    void dissablePromoSect();
    void selectPromo();
    void selectPack();
    void selectCoins();
    /// Moves `contentPromos` into the list of promotions.
    void createPromo();

private:
    void onStart() override { activateSections(); }
};

/// Shortens the sections to what the cards in front need, and the window's frame with them, so that a lone offer does
/// not stand in an empty window. The room that they leave stays free, which keeps the tabs in their place.
class SectionRoom : public CanvasPart {
public:
    Ref<Widget> frame;

private:
    void onEnable() override { opening = true; }
    void onUpdate() override;

    bool opening = true;
};

/// Lays out two tabs or three, and lights the chosen one. Its object carries the `SectionSelection`.
class BtnsActivation : public Component {
public:
    Ref<Button> btnPromo, btnPack, btnCoins;

    void activateBtns();
    void starBtns();
    void clickPromo() { highlight(btnPromo); }
    void clickPack() { highlight(btnPack); }
    void clickCoins() { highlight(btnCoins); }

private:
    void onStart() override { starBtns(); }
    void highlight(const Ref<Button>& chosen);
};

namespace shop {

/// Whether the store can be reached. It may block for some seconds.
bool isOnline();

} // namespace shop
