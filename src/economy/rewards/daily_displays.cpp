/*
 * Turns loyalty levels and gifts into pictures and words. The medal and badge displays ask
 * `loyalty` for a picture index and look it up in their own lists, with `at`, so a list that is
 * too short throws. The gift window shows one of two layouts, and takes the picture and the
 * description from a gift's `icon`, the name and the amount from its type and text.
 */
#include "economy/rewards/daily_displays.h"

#include "data/texts.h"
#include "data/wording.h"
#include "economy/rewards/loyalty.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/object.h"

#include <array>

using enum TypeOfPresent;

namespace {

constexpr Color unearned = Color::hex(0x606060);

/// By kind, and by icon.
constexpr std::array nameKeys{"r_vacuum", "r_plane",       "r_driller", "nameTNT",
                              "unicorn",  "r_bombsArrows", "r_moves",   "r_shield"};
// The order is that of `icons` in loyalty.cpp. Coins come after these nine there, so they have no
// description.
constexpr std::array descriptionKeys{"c_shield", "c_moves", "c_bombsArrow", "pu2",    "pu3",
                                     "pu6",      "pu4",     "pu5",          "r_Lives"};

} // namespace

void MedalController::ChangeMedal(int level) {
    medalImage->picture = medalsSprites.at(loyalty::medalOf(level));
}

void MedalController::PromoteRank() {
    ChangeMedal(loyalty::level());
}

void InfoDailyText::onStart() {
    LoyalText->text = texts::game("loyaltyRanking");
    InfoOne->text = texts::game("loyaltyClaim");
    SetUpMedalsColors();
}

void InfoDailyText::SetUpMedalsColors() {
    // True in the sixth week already, and from then on, as the medal stays the best once the top
    // was reached.
    const bool isTheBest = loyalty::medalOf(loyalty::level()) == loyalty::levels - 1;
    for (const Ref<Text>& promise : promises) promise->text = texts::game(isTheBest ? "loyaltyTop" : "loyaltyReward");
    // Past the top every medal has been earned, though the level starts again from 1, so the
    // colours are left alone.
    if (loyalty::atTop()) return;
    int place = 0;
    // At level 3 the medals at places 0, 1 and 2 are white, and the rest are dark.
    for (const Ref<Image>& medal : MedalImages) medal->color = place++ < loyalty::level() ? Color::white() : unearned;
}

void BadgePromotion::onStart() {
    WindowShow(loyalty::level());
}

void BadgePromotion::WindowShow(int level) {
    bagdeImage->picture = badgeIcons.at(loyalty::badgeOf(level));
}

void PromotedWindow::WindowShow(int level) {
    // `disapear` hides the window by its scale and leaves it active, so showing it has to restore
    // the scale.
    object().setScale(1.f);
    bagdeImage->picture = badgeIcons.at(loyalty::badgeOf(level));
}

void PromotedWindow::disapear() {
    object().setScale(0.f);
}

void DailyPrizes::showOnly(const Object& view) {
    object().setScale(1.f);
    // The views are compared by address, so `view` must be one of these two objects; with another,
    // both would be hidden.
    for (const Ref<Object>& each : {SmallGiftWindow, BigGiftWindow}) each->setActive(each.get() == &view);
}

void DailyPrizes::ShowSmallWindowPrizes(const Gift& gift) {
    showOnly(*SmallGiftWindow);
    SmallGiftImage->picture = PrizesIcons.at(gift.icon);
    quantityText->text = assignName(gift);
    DescriptionText->text = getGiftDescription(gift.icon);
    InfinitySingSmall->setActive(gift.type == VidasInfinitas);
}

void DailyPrizes::ShowBigWindowPrizes(const Gifts& gifts) {
    showOnly(*BigGiftWindow);
    for (std::size_t slot = 0; slot < BigGiftImages.size(); ++slot) {
        // Too few gifts throw here, and gifts beyond the images are not shown. The texts and the
        // infinity signs are indexed unchecked and need an entry for each image.
        const Gift& gift = gifts.at(slot);
        BigGiftImages[slot]->picture = PrizesIcons.at(gift.icon);
        BugquantityTexts[slot]->text = gift.type == Monedas ? assignName(gift) : gift.desText;
        InfinitySingBig[slot]->setActive(gift.type == VidasInfinitas);
    }
}

void DailyPrizes::CloseWidow() {
    object().setScale(0.f);
}

std::string DailyPrizes::assignName(const Gift& gift) {
    if (gift.type == Monedas) return wording::counted(gift.quantity, "monedas");
    // Both checks protect what follows: `substr(1)` throws on an empty text, and a later type
    // would index past `nameKeys`.
    if (gift.type > VidasInfinitas || gift.desText.empty()) return {};
    // Drops the leading character, so that "x8" would give "8".
    const std::string amount = gift.desText.substr(1);
    if (gift.type == VidasInfinitas) return amount;
    const std::string name = texts::game(nameKeys[static_cast<int>(gift.type)]);
    return gift.isItInfinite ? amount + ": " + name : name;
}

std::string DailyPrizes::getGiftDescription(int iconIndex) {
    if (iconIndex < 0 || iconIndex >= std::ssize(descriptionKeys)) return {};
    return texts::game(descriptionKeys[iconIndex]);
}
