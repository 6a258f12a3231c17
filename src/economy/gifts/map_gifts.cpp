/*
 * Works out which gift is due from the highest level won and the saved marks, and carries it from
 * its box to the reward pop-up. Both `onStart` and `ShowPresentWindow` start the routine named
 * "opening", which waits for its turn on the screen, opens the box and ends in `OpenWindow`. There
 * the gift is granted and the marks are written, after which `dueAt` no longer reports it. Until
 * then nothing is recorded, so a routine that is cut short leaves the gift due.
 */
#include "economy/gifts/map_gifts.h"

#include "core/game_controll.h"
#include "economy/gifts/gift_box_controller.h"
#include "economy/gifts/gifts_manager.h"
#include "economy/gifts/prize_tables.h"
#include "engine/object.h"
#include "map/swipe_map.h"
#include "platform/random.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "storage/stack_sql.h"
#include "ui/album/album_controller.h"
#include "ui/foreground.h"
#include "ui/manager_window.h"

namespace {

constexpr int lastGiftLevel = drumRules::levelsPerPart * (GameControll::NumerOfWorldsParts + 1);

constexpr int firstGiftCoins = 90;
constexpr int presentCoins = 15;
constexpr int extraMapCoins = 40;

} // namespace

// The first gift is compared with the whole level, the others with the remainder, so it lies in
// the first part alone. With 35 levels to a part, 35 and 70 both leave 0 and answer `End`. Levels
// below 1 are refused first, because 0 would leave 0 as well.
MapGifts::Due MapGifts::giftAt(int level) {
    if (level < 1 || level > lastGiftLevel) return Due::Nothing;
    if (level % drumRules::levelsPerPart == 0) return Due::End;
    if (level == LevelGift) return Due::First;
    return level % drumRules::levelsPerPart == drumRules::middleGiftLevel ? Due::Middle : Due::Nothing;
}

MapGifts::Due MapGifts::dueAt(int level) {
    const Due gift = giftAt(level);
    // A mark holds the level at which a gift was last given. With a mark of 35, level 70 is
    // waiting; once 70 is written, 70 < 70 fails and nothing is due. For `Nothing` the middle mark
    // is read too, but either outcome returns `Nothing`.
    const bool waiting = gift == Due::First
                             ? saved::firstGiftTaken.get() == 0
                             : (gift == Due::End ? saved::endGiftLevel : saved::middleGiftLevel).get() < level;
    return waiting ? gift : Due::Nothing;
}

void MapGifts::onStart() {
    const int level = SqlQuery::getMaxLevel();
    saved::noMapGiftDue.set(dueAt(level) == Due::Nothing);
    // Only absent values are filled, so the progress of a returning player is kept.
    for (const auto& value : {saved::endGiftLevel, saved::middleGiftLevel, saved::giftBoosterDrawn, saved::giftBooster,
                              saved::firstGiftTaken})
        if (!value.exists()) value.set(0);
    // The box is visible ahead of its level too. Past that level `dueAt` can no longer give it, so
    // it is hidden even if untaken.
    if (FirstGiftInMap) FirstGiftInMap->setActive(saved::firstGiftTaken.get() == 0 && level <= LevelGift);

    // `End` stands for the extra map's single gift, because `boxOf` then answers `GiftInMap`.
    if (GameControll::instance->dlcMap && SqlQuery::getMaxLevelDLC() == dlcMaxLevel &&
        saved::extraMapGiftTaken.get() == 0)
        run("opening", OpenGiftInMap(Due::End));
    // Not left to the queue, which a login can hold up: the drum and the levels wait for this gift.
    if (mapController) ShowPresentWindow(ManagerWindow_v2::startDelay);
}

void MapGifts::ShowPresentWindow(float delay) {
    const Due due = dueAt(SqlQuery::getMaxLevel());
    // The marks change only in `OpenWindow`, so `dueAt` still reports a gift whose routine is
    // waiting. Without the check on "opening" a second routine could start for the same gift.
    if (due != Due::Nothing && !GameControll::instance->dlcMap && !isRunning("opening"))
        run("opening", OpenGiftInMap(due, delay));
}

Routine MapGifts::OpenGiftInMap(Due due, float delay) {
    // Read now: a login may raise it while the gift waits.
    const int level = SqlQuery::getMaxLevel();
    // The claim lives as long as the routine, so it spans both waits and the opening of the
    // pop-up.
    const foreground::Claim claim(foreground::Turn::Gift);
    co_await claim.turn(delay);
    // A map without a box for this gift skips only the animation; the gift is still given.
    if (GiftBoxController* box = boxOf(due)) {
        box->showGift();
        box->Open();
    }
    co_await seconds(timeToWait);
    // The player may have opened a window meanwhile.
    co_await claim.turn();
    OpenWindow(due, level);
}

void MapGifts::OpenWindow(Due due, int level) {
    using Offer = GiftsManager::Offer;
    GiftsManager& manager = *GiftsManager::Instance;
    constexpr auto source = GiftsManager::Source::MapGift;

    if (mapController) mapController->isItPresentTime = false;
    saved::justWonBeforeGift.set(0);
    putBoxAway(due);

    // The extra map has its own mark and returns here, leaving the marks of the story map as they
    // were.
    if (GameControll::instance->dlcMap) {
        saved::extraMapGiftTaken.set(1);
        return manager.award({gift::coins(extraMapCoins, 3), gift::booster(TypeOfPresent::Unicornio)}, source);
    }

    if (due == Due::First) {
        Gift coins = gift::coins(firstGiftCoins, 4);
        // Only the text on show changes; the amount granted stays the same.
        coins.desText = "x" + coins.desText;
        manager.award({coins}, source);
        saved::firstGiftTaken.set(1);
    } else if (due == Due::End || level == drumRules::middleGiftLevel) {
        // The very first present in the middle is a cat too.
        GiveACat(level);
        // `GiveACat` has already changed the cat's status, so the pop-up is only shown and no
        // grant is made.
        manager.show({gift::cat()}, source);
    } else {
        manager.award(GiveAPresent(), source, Offer::Better);
    }
    // Both marks take the level, whichever gift was given. This hides no later gift, since `dueAt`
    // asks only whether the mark is below the new level.
    saved::endGiftLevel.set(level);
    saved::middleGiftLevel.set(level);
    StackSQL::NoAvailable("Get_giftlvl");
}

Gifts MapGifts::GiveAPresent() {
    // A flag of 1 means that the stored row is to be paid as it is. It is cleared afterwards, so
    // the next present draws afresh.
    if (saved::giftBoosterDrawn.get() != 1) saved::giftBooster.set(prizes::drawBoosterRow(platform::random()));
    saved::giftBoosterDrawn.set(0);
    return {gift::coins(presentCoins), prizes::boosterOfRow(saved::giftBooster.get())};
}

void MapGifts::GiveACat(int level) {
    GameControll& game = *GameControll::instance;
    for (GameControll::Cat& cat : game.Cats)
        if (cat.UnlockLevel == level && cat.Status == GameControll::Cat::locked)
            cat.Status = GameControll::Cat::buyable;
    game.SaveCatStatus();
    if (Album) Album->SetUpCats(false);
}

void MapGifts::putBoxAway(Due due) {
    GiftBoxController* box = boxOf(due);
    if (!box) return;
    box->hideGift();
    box->Close();
    // `FirstGiftInMap` cannot be null here, since `boxOf` found the box beneath it.
    if (due == Due::First) FirstGiftInMap->setActive(false);
}

GiftBoxController* MapGifts::boxOf(Due due) const {
    const Ref<Object>& place = due == Due::First ? FirstGiftInMap : due == Due::Middle ? SecondGiftInMap : GiftInMap;
    return place ? place->findBelow<GiftBoxController>() : nullptr;
}
