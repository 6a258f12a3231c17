#pragma once

#include "economy/roulette/wheel_controller.h"
#include "economy/type_of_present.h"

class Button;
class Group;
class LightsController;
class PickupHeartAnimation;
class RouletteEvents;
class RuletaPremiumBehavior;
class ShowNewStore;
class Text;
class WindowAnimation;

/// The parts of the roulette's layout.
class RouletteReferenceHolder : public Component {
public:
    Ref<WheelController> wheelController;
    /// The wheel with its rim and lights.
    Ref<Object> rouletteObject;
    Ref<LightsController> lightsController;
    /// Asks the player to watch a video or to come back.
    Ref<Object> TryTomorrowObject;
    Ref<Text> messageText;
    Ref<Object> timerBar;
    Ref<Text> timerText;
    Ref<WindowAnimation> infoPanel;
    /// Its line about spins for videos.
    Ref<Object> videoHint;
    /// What shows only without the premium roulette, and only with it: the wheel's two faces above all.
    std::vector<Ref<Object>> normalLook, premiumLook;
};

/// The roulette's window, which the texts call the portal. With a spin to be had the wheel turns as the window opens;
/// the stop button draws the prize, and it is paid when the wheel rests on it. Otherwise the window offers a video or
/// counts down to the free spin. It also sells the premium roulette.
class RouletteController : public WheelOwner {
public:
    Ref<RouletteEvents> rouletteEvents;
    Ref<RouletteReferenceHolder> premiumRouletteReferences;
    Ref<Button> m_stopButton, m_videoButton, m_closeButton;
    /// Holds all the buttons but the cross.
    Ref<Group> buttonLayoutObject;
    Ref<Text> TittleText, rouletteDescriptionText;
    Ref<WindowAnimation> buyPremiumPanel, noConnectionWin;
    Ref<PickupHeartAnimation> ruletaPremiumPickUp;
    Ref<ShowNewStore> storeObject;
    /// The store's entry for the premium roulette.
    Ref<Object> roulettePack;
    /// In coins.
    int PremiumPrize = 0;

    /// The slot that a drawn prize has on the wheel.
    static int slotOf(TypeOfPresent kind);

    void StopRoulette();
    void ShowAd();
    /// A spin that stops by itself.
    Routine waitAfterAd();
    void OpenInfoPanel();
    void OpenBuyPremiumPanel();
    void BuyPremiumRoulette();
    /// The cross and the back key, which wait while a prize is on its way.
    void close();

    void ActivateGift() override;
    void DeactivateRouleteTexts();

private:
    void onCreate() override;
    void onStart() override;

    void Initialize();
    void offerNextSpin();
    void SetToSpin();
    void ClaimGift();
    void payForSpin();
    void holdButtons(bool held);
    RouletteReferenceHolder& parts() const { return *premiumRouletteReferences; }

    enum class Spin { Free, Bought, Video };

    Ref<RuletaPremiumBehavior> premiumBehavior;
    Ref<WindowAnimation> rouletteAnimations;
    /// What the wheel turns for. It is paid for with the prize.
    Spin spin = Spin::Free;
    /// The row of the prize table that was drawn last.
    int giftManagerIndex = 0;
};
