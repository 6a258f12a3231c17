/*
 * Shows how far the player has come, pays out the gift for each full ten, and claims single
 * achievements in pop-ups. The records take an index from 0, while the order table and the text
 * keys count from 1. On each opening the list is refreshed first, because the reward bar works
 * from the count that the refresh stores. The claim pop-ups run apart from that window: a click
 * pays for the achievement on show and then looks for the next.
 */
#include "ui/achievements.h"

#include "core/data_base.h"
#include "core/game_controll.h"
#include "data/texts.h"
#include "economy/get_coins.h"
#include "economy/gifts/gifts_manager.h"
#include "engine/canvas/image.h"
#include "engine/canvas/slider.h"
#include "engine/canvas/text.h"
#include "engine/tween.h"
#include "platform/log.h"
#include "storage/save_format.h"
#include "ui/window_animation.h"

#include <algorithm>

namespace {

/// The achievements' numbers, which count from 1, roughly in the order in which a player reaches them.
constexpr std::array<int, DataBase::achivementAvailable> achievementReArangement{
    23, 14, 16, 25, 29, 24, 22, 31, 35, 34, 26, 28, 32, 33, 37, 30, 27, 36, 13, 38, 39, 42, 4,  6,  21, 44,
    48, 1,  40, 41, 2,  20, 5,  7,  3,  8,  9,  10, 11, 12, 15, 17, 18, 19, 46, 43, 45, 47, 49, 50, 51, 52};

DataBase& records() {
    return *GameControll::instance->dataBase;
}

// Index 22 gives "Achivement_23", the key of the description; with "_t" added it is the title's.
std::string textKey(int index) {
    return "Achivement_" + std::to_string(index + 1);
}

} // namespace

// Takes the index from 0, not the number in the order table: 3 gets the voodie, and 22, which is
// in no family, gets the flag.
Picture achievementPicture(int index) {
    static const std::pair<const char*, std::vector<int>> families[] = {
        {"items/voodie", {3, 4, 26, 37, 38, 41}},
        {"items/prisoner", {5, 6, 7, 27}},
        {"icons/star", {19, 20, 28, 36, 40, 43, 47}},
        {"icons/plane", {8, 34}},
        {"icons/hammer", {9, 31}},
        {"icons/wand", {10, 30}},
        {"icons/unicorn", {32}},
        {"icons/tnt", {33}},
        {"icons/backpack", {11}},
        {"icons/heart", {12, 14}},
        {"icons/friends", {13, 16, 17, 18}},
        {"icons/camera", {15}},
        {"cats/props/portal", {21, 23, 45}},
    };
    for (const auto& [art, indexes] : families)
        if (std::ranges::count(indexes, index) > 0) return art;
    // All the others are for reaching a level.
    return "icons/flag";
}

void AchivementComponent::onEnable() {
    loadAchivements();
    checkAchievementReward();
}

void AchivementComponent::loadAchivements() {
    // Starts at the number of cards already made, so a second call adds none and only refreshes
    // them below.
    for (int position = achivementsCards.size(); position < std::ssize(achievementReArangement); ++position) {
        auto& card = instantiate(achievementCard, cardContainer.get()).get<AchivementCard>();
        const int index = achievementReArangement[position] - 1;
        card.cardID->text = std::to_string(position + 1);
        card.cardTitle->text = texts::game(textKey(index) + "_t");
        card.cardDescription->text = texts::game(textKey(index));
        card.picture->picture = achievementPicture(index);
        card.bar->maxValue = static_cast<float>(records().achivementMaxVal(index));
        achivementsCards.emplace_back(card);
    }
    for (std::size_t position = 0; position < achivementsCards.size(); ++position) {
        const AchivementCard& card = *achivementsCards[position];
        const int index = achievementReArangement[position] - 1;
        const bool granted = records().achivementGranted(index);
        card.cardCount->text = granted ? texts::game("completo") : records().achivementStatus(index);
        card.bar->setValue(static_cast<float>(records().achivementCurrentVal(index)));
        card.doneMark->setActive(granted);
    }
    counterActualAchievements = records().achivementsGrantedCount();
    totalCount->text = fmt::format("{}/{}", counterActualAchievements, achivementsCards.size());
}

void AchivementComponent::checkAchievementReward() {
    // Compares the full tens granted with the gifts given: with 23 granted and 1 given, 1 < 2
    // makes a gift due and the bar fills to 10/10. Once 2 are given it shows the remainder, 3/10.
    const bool due = saved::achievementGifts.get() < counterActualAchievements / giftEveryXAchievements;
    const int count = due ? giftEveryXAchievements : counterActualAchievements % giftEveryXAchievements;
    rewardCount->text = fmt::format("{}/{}", count, giftEveryXAchievements);
    rewardBar->maxValue = giftEveryXAchievements;
    // Ends a tween from an earlier call, which would otherwise move the bar along with the new
    // one.
    tween::kill(*rewardBar);
    tween::value(*rewardBar, rewardBar->value(), static_cast<float>(count), delayForBarReward,
                 [bar = rewardBar](float value) { bar->setValue(value); })
        .ease(Ease::OutBounce);
    if (due) run(giveReward());
}

Routine AchivementComponent::giveReward() {
    co_await seconds(delayForReward);
    GiftsManager::Instance->GiveAchievementGift();
    logInfo("Get Prize");
    // Goes up by one, not to the number earned, so that further gifts still owed are found at
    // later openings.
    saved::achievementGifts.set(saved::achievementGifts.get() + 1);
    object().get<WindowAnimation>().HideWindow();
    rewarded();
}

void AchivementsNotifications::onStart() {
    if (records().availableAchievementReward()) notificationObject->setActive(true);
}

void ClaimAchievement::showNext() {
    // The mere presence of the bar in the save stops the claims, whatever its value. The -1 also
    // makes click do nothing.
    idAch = saved::achievementClaimsBarred.exists() ? -1 : records().getNextAchivementIndex();
    if (idAch < 0) return;
    textoDesc->text = texts::game(textKey(idAch));
    textoCoins->text = "+" + std::to_string(CoinsToGiveForAchivement);
    img->picture = achievementPicture(idAch);
    audio::play(boxAppear);
    winRewardAch.open();
}

void ClaimAchievement::click() {
    if (idAch < 0) return;
    audio::play(claim);
    wallet::change(CoinsToGiveForAchivement);
    // Takes no index, so it must run while the achievement on show is still the next one, and
    // before showNext asks for another.
    records().claimNextAchivement();
    saved::achievementPaid(idAch).set(saved::claimed);
    winRewardAch.close();
    showNext();
}
