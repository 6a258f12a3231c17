#pragma once

/// The store and its offers, as pieces for a kit screen.

#include "scenes/kit/window.h"

class Scene;
class SellItemIAP_Promo;

namespace shop {

struct Product;

/// "StoreWindow", with its till, its promotions and its three sections.
kit::Window addStoreWindow(kit::Node screen);
/// "SpecialOffer", the ten-second offer for a player who is short of coins.
kit::Window addFlashOffer(kit::Node screen, SellItemIAP_Promo& till);
/// "OfferWindow", which presents the first promo pack.
kit::Window addLimitedOffer(kit::Node screen, SellItemIAP_Promo& till);
/// "SaleWindow". Its button "SaleBuy" is left for the map to lead into the store.
kit::Window addSeasonSale(kit::Node screen);

// What they are made of.

Picture pictureOf(const Product& product);
/// A green button with the product's price, named "Buy_" and its suffix. Its `ProductData` goes on `holder`, or else
/// on itself.
kit::Node addBuyButton(kit::Node parent, const Product& product, SellItemIAP_Promo& till, Object* holder = nullptr);
/// A well, 520 by 230, with the product's boosters; the last two of its ten places are left free.
kit::Node addBoosters(kit::Node parent, const Product& product);
/// A card with a heading ("Name"), a picture, the coins, the boosters and the lives of a bundle or a promo pack.
kit::Node addPackCard(kit::Node list, const Product& product, SellItemIAP_Promo& till);
/// A low card with a picture and the coins, for a button to be put at its right end.
kit::Node addCoinLine(kit::Node list, std::string name, Picture picture, int coins, int livesHours);
/// A starburst that says "Sale".
kit::Node addSaleSign(kit::Node parent, float side);
/// A former price, struck through.
kit::Node addOldPrice(kit::Node parent, kit::Words price, float fontSize);

void defineTemplates();

} // namespace shop
