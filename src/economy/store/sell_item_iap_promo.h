#pragma once

#include "economy/store/store_front.h"
#include "engine/signal.h"

#include <array>

class ChangeOrder;
class GetCoins;

/// The store's till, on its window. It shows the prices of the catalogue wherever they are asked for, and grants what a
/// completed purchase holds, whichever product was tapped last.
class SellItemIAP_Promo : public StoreFront {
public:
    struct PriceText {
        const shop::Product* product;
        Ref<Text> label;
    };
    std::vector<PriceText> priceTexts;
    /// The limited offer's former price.
    Ref<Text> pack1Old;
    /// The signs of a sale, which go once the real prices are known.
    std::vector<Ref<Object>> oldPriceMarks;
    /// The entries of the promo packs.
    std::array<Ref<Object>, 4> promos;
    Ref<ChangeOrder> canvasTab;
    /// The window's own wallet.
    Ref<GetCoins> coinsStore;

    /// After a product has been granted.
    Signal<const shop::Product&> sold;

    void setValuesOffer();

private:
    void onStart() override;
    void OnInitialized() override;
    Processing ProcessPurchase(const platform::Purchase& purchase) override;

    static void giveItems(const shop::Product& product);
    void countCoinsUp(int coins) const;
    void disableItem(const shop::Product& product);
};

/// What a buy button sells.
class ProductData : public Component {
public:
    const shop::Product* item = nullptr;
    Ref<SellItemIAP_Promo> store;

    void sell();
    /// On the flash offer, spends today's. It does nothing anywhere else.
    void onCloseFlashOffer();
};
