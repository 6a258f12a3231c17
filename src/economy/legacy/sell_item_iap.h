#pragma once

#include "economy/store/store_front.h"
#include "engine/audio.h"

#include <array>

class BlockBtnsStore;
class Button;
class CloseNewStore;

/// The store's predecessor, which sells seven packs of coins and one offer.
class SellItemIAP : public StoreFront {
public:
    struct Pack {
        const char* id;
        int coins;
        int livesHours;
        /// Of the wallet's count.
        int step;
        float wait;
        shop::Report report;
    };
    /// The seven, and then the offer.
    static std::span<const Pack> packs();

    /// The prices of the seven.
    std::array<Ref<Text>, 7> prices;
    /// The offer stands in the place of the fifth pack while it has its special price.
    Ref<Text> packOffer, packOfferBad, packNoOffer, textoOffer;
    Ref<Object> btnOffer, btnNoOffer;
    /// The wallet's label.
    Ref<Text> coins;
    Ref<CloseNewStore> close;
    Ref<BlockBtnsStore> unblocker;
    Sound coinsSound;

    void sell(const std::string& productId);

private:
    void onStart() override;
    void OnInitialized() override;
    Processing ProcessPurchase(const platform::Purchase& purchase) override;
    void OnPurchaseFailed(const std::string& productId, const std::string& reason) override;
    void AnimCoins(const Pack& pack);
};

/// Locks the packs' buttons while a purchase is under way.
class BlockBtnsStore : public Component {
public:
    std::vector<Ref<Button>> buttons;

    void click() { setLocked(true); }
    void unlock() { setLocked(false); }

private:
    void setLocked(bool locked);
};
