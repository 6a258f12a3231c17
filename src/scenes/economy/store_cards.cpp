// The cards on which the store shows its products.

#include "economy/store/promos.h"
#include "economy/store/sell_item_iap_promo.h"
#include "engine/template.h"
#include "scenes/cats/cat.h"
#include "scenes/economy/economy.h"
#include "scenes/economy/store.h"
#include "scenes/kit/kit.h"

using kit::Node;
using kit::plain;

namespace shop {

namespace {

constexpr float cardWidth = 820;
constexpr float packHeight = 410;
/// A promo pack's card has a line for its days, and room for the mascot.
constexpr float promoHeight = 490;

/// The middle of one of the ten places in the well of boosters.
Vec2 placeInWell(int index) {
    // Two rows of five, measured from the middle of the well: index 0 gives (-196, 52), index 4
    // gives (196, 52), and index 5 starts the lower row at (-196, -52).
    return {(index % 5 - 2) * 98.f, index < 5 ? 52.f : -52.f};
}

// The child names matter: the store window looks up "Hours" on a finished card to have it
// translated. A card made without lives has no such label.
void addHours(Node parent, int hours, Vec2 place) {
    const Node lives = parent.box("Lives", 190, 96).at(anchor::center, place);
    lives.icon("Icon", "icons/heart_infinite", 88).at(anchor::left, {44, 0});
    lives.title("Count", plain(hours), 48).size(96, 56).at(anchor::right, {-48, 16});
    lives.label("Hours", "Time_Hours", 28).size(100, 36).at(anchor::right, {-48, -28});
}

/// A promo pack's lives. The mascot stands under the rows, where nobody takes it for one of the goods.
void addPromoItems(Node well, const Product& product) {
    // Place 8 is (98, -52), so the panel is centred at (200, -52). The mascot's offset from there
    // leads to (-90, -254), well below the well's lower edge at -115.
    const Node panel = well.box("Items").at(anchor::center, placeInWell(8) + Vec2(102, 0));
    auto& items = panel.add<FillItemsPromo>();
    items.items = {"icons/heart_infinite"};
    // A pack with 24 hours gives the entry "0,24"; one without lives gets no entry, but still has
    // its mascot.
    if (product.livesHours > 0) items.infoItem = {"0," + std::to_string(product.livesHours)};
    items.qi = cats::onCanvas(panel, "Mascot", 0, 140).at(anchor::center, {-290, -202});
}

} // namespace

void defineTemplates() {
    templates::define("ItemPromo", [](Object& object) {
        // The same measures as the tiles in `addBoosters`, so that both look alike.
        kit::into(object).tile("Item", "icons/gift", plain("x1"), 84)["Label"].font(36).height(48);
        object.add<ItemInfo>();
    });
}

Picture pictureOf(const Product& product) {
    // "coins_4" becomes "icons/coins_4", while "bundle_2" becomes "store/bundle_2". Coin packs
    // thus share the pictures that gifts use for piles of coins.
    return (product.suffix.starts_with("coins") ? "icons/" : "store/") + std::string(product.suffix);
}

// The address of `product` is kept, both by the till and by the `ProductData`, so it must outlive
// the button; a temporary will not do.
Node addBuyButton(Node parent, const Product& product, SellItemIAP_Promo& till, Object* holder) {
    const Node button = parent.button("Buy_" + std::string(product.suffix), plain("…"));
    // The label shows a placeholder until the till, which now knows which product it belongs to,
    // writes the price.
    till.priceTexts.push_back({&product, button["Label"]});
    auto& data = (holder ? *holder : button.object()).add<ProductData>();
    data.item = &product;
    data.store = till;
    return button.onClick(data, &ProductData::sell);
}

Node addBoosters(Node parent, const Product& product) {
    const Node well = parent.box("Boosters", 520, 230).framed("ui/well");
    // `Escudo` is included. This leans on the booster kinds being numbered from zero without gaps,
    // as `economy::pictureOf` does.
    for (int index = 0; index <= static_cast<int>(TypeOfPresent::Escudo); ++index) {
        const auto kind = static_cast<TypeOfPresent>(index);
        // A product has one count for all in-level boosters and one for all pre-level ones. The
        // in-level kinds must therefore come first in the enum, with `Unicornio` as the last of
        // them.
        const int count = kind <= TypeOfPresent::Unicornio ? product.inLevelBoosters : product.preLevelBoosters;
        const Node tile = well.tile("Booster", economy::pictureOf(kind), plain("x" + std::to_string(count)), 84);
        tile.at(anchor::center, placeInWell(index))["Label"].font(36).height(48);
    }
    return well;
}

// Bundles and promo packs share this layout; a nonzero `promo` makes the card taller and changes
// how the lives are shown.
Node addPackCard(Node list, const Product& product, SellItemIAP_Promo& till) {
    const Node card =
        list.box("Card_" + std::string(product.suffix), cardWidth, product.promo ? promoHeight : packHeight)
            .framed("ui/card");
    card.icon("Glow", "ui/glow", 300).tint(kit::colors::gold.withAlpha(0.55f)).at(anchor::left, {142, 70});
    card.icon("Picture", pictureOf(product), 220).at(anchor::left, {142, 75}).bobbing(4);
    const Node coins = card.row("Coins").gap(6).at(anchor::left, {142, -83});
    coins.icon("Icon", "icons/coin", 66);
    coins.title("Count", plain(product.coins), 60);

    const Node well = addBoosters(card, product).dock(anchor::topRight, {22, 22});
    // A promo pack takes this way even without lives. A bundle's hours go midway between the two
    // free places, at (147, -52).
    if (product.promo != 0)
        addPromoItems(well, product);
    else if (product.livesHours > 0)
        addHours(well, product.livesHours, (placeInWell(8) + placeInWell(9)) / 2.f);

    // Left empty here; the caller passes this label on to be given its words.
    card.heading("Name", {}, 40).size(250, 56).at(anchor::left, {146, -143});
    addBuyButton(card, product, till).small().size(250, 116).font(48).dock(anchor::bottomRight, {24, 30});
    return card;
}

Node addCoinLine(Node list, std::string name, Picture picture, int coins, int livesHours) {
    const Node card = list.box(std::move(name), cardWidth, 176).framed("ui/card");
    card.icon("Picture", std::move(picture), 138).at(anchor::left, {96, 8});
    card.title("Amount", plain(coins), 60).size(160, 80).at(anchor::left, {255, 8});
    if (livesHours > 0) addHours(card, livesHours, {30, 8});
    return card;
}

// The lettering is sized by `side` and, as a child, tilts with the burst.
Node addSaleSign(Node parent, float side) {
    const Node sign = parent.icon("SaleSign", "ui/burst", side).turned(12);
    sign.title("Label", "oferta", side * 0.26f).size(side * 0.72f, side * 0.4f);
    return sign;
}

Node addOldPrice(Node parent, kit::Words price, float fontSize) {
    const Node label = parent.label("OldPrice", std::move(price), fontSize).tint(kit::colors::softInk);
    // The stroke's length is reckoned from the font size and not from the text: at 38 it is about
    // 110 long, whatever the price.
    label.box("Stroke", fontSize * 2.9f, 7).turned(10).veil("Ink", kit::colors::red);
    return label;
}

} // namespace shop
