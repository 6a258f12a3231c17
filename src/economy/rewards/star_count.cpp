/*
 * Compares the stars won on the story map with those already counted, and puts the difference into
 * the jar. Creation counts and stores the stars, and the start then draws the result. The stored
 * filling is final at once, while `lastStars` trails behind it and catches up as stars land. A
 * full jar sets `giveprize`, which switches the display to the prize until `reward` empties the
 * jar.
 */
#include "economy/rewards/star_count.h"

#include "data/texts.h"
#include "economy/gifts/gifts_manager.h"
#include "engine/canvas/slider.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "level/effects/beats.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "storage/stack_sql.h"
#include "ui/foreground.h"
#include "ui/window_animation.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

namespace {

constexpr std::string_view opening = "opening";
constexpr float flightTime = 1.7f;
constexpr float openingDelay = 1.3f;
constexpr int fixedPrizes = 5;
/// The jar's motto, the same in every language.
constexpr const char* emptiedMotto = "Get them juicy stars";

/// The counts from which each layer and each mark shows, and the button beats.
constexpr std::array layerCounts{1, 4, 8, 13, 23, 30};
constexpr std::array markCounts{1, 1, 4, 8, 13, 30, 30};
constexpr int beatingCount = 23;

} // namespace

void StarCount::onCreate() {
    saved::jarOpening.set(0);
    // The total must be known before `GiveStars` compares it with the stored count.
    Counter();
    GiveStars();
    // A player who has looked into the jar already is not shown it again.
    starBottleWindowAnimation->opening.connect(*this, [this] { stop(opening); });
}

void StarCount::Counter() {
    totalstar = SqlQuery::getStarsWorld(1, SqlQuery::getMaxLevel());
}

void StarCount::onStart() {
    txt_StarDescription->text = texts::game("playMore");
    txt_Starjar->text = texts::game("starsJar");
    reward_txt->text = texts::game("rewardStar");
    showFilling();
    showCount();
}

void StarCount::GiveStars() {
    // An older version counted the extra levels' stars too.
    if (saved::jarStarsCounted.get() > totalstar)
        saved::jarStarsCounted.set(saved::jarStarsCounted.get() - SqlQuery::getAllStarsDLC());

    const int before = saved::jarStars.get();
    const int counted = saved::jarStarsCounted.get();
    if (before >= capacity) BottleFlag();

    // With 10 in the jar, 40 counted and a total of 42, the jar holds 12. With 28 in it and 5 new
    // ones it stops at 30, yet all 5 become counted and are not added later.
    const int stars = std::min(before + totalstar - counted, capacity);
    if (stars == capacity) BottleFlag();
    if (stars < 0)
        saved::jarStarsCounted.set(0);
    else if (totalstar > counted || stars >= capacity)
        saved::jarStarsCounted.set(totalstar);
    uistarsbottle = std::max(stars, 0);
    saved::jarStars.set(uistarsbottle);

    const int callstars = std::max(totalstar - counted, 0);
    // The display starts as far back as there are new stars: a jar of 12 with 2 new ones starts at
    // 10.
    lastStars = std::max(uistarsbottle - callstars, 0);
    // More new stars than there are objects to fly land together at once, which also keeps the
    // index in `RoutineStar` within the list.
    if (callstars > std::ssize(sprt_multipleStars))
        land(callstars);
    else
        run(RoutineStar(callstars));
}

Routine StarCount::RoutineStar(int callstars) {
    for (; callstars >= 1; --callstars) {
        co_await seconds(delayBetweenStars);
        // The landing is scheduled without waiting for it, so flights overlap: at the default
        // delay three stars set off at 0.5, 1 and 1.5 seconds and land at 2.2, 2.7 and 3.2.
        after(flightTime, [this] { land(1); });
        EnablePickupStar(*sprt_multipleStars[callstars - 1]);
    }
}

void StarCount::EnablePickupStar(Object& star) {
    star.setActive(true);
}

void StarCount::land(int stars) {
    // The cap matters for `pruebastar`, whose star is not in the jar and must not raise the count.
    lastStars = std::min(lastStars + stars, uistarsbottle);
    if (lastStars >= capacity) saved::jarSeenFull.set(1);
    showCount();
}

void StarCount::showCount() {
    // A jar that has been seen full does not count up again.
    const bool seenFull = uistarsbottle >= capacity && saved::jarSeenFull.get() != 0;
    txt_StarCount->text = txt_StarCountBtn->text = fmt::format("{}/{}", seenFull ? uistarsbottle : lastStars, capacity);
}

void StarCount::showFilling() {
    // At 13 stars, four layers and five marks show, and the button does not beat yet. A list
    // longer than its table of counts throws.
    for (std::size_t i = 0; i < StarsInside.size(); ++i) StarsInside[i]->setActive(uistarsbottle >= layerCounts.at(i));
    for (std::size_t i = 0; i < pnl_UIStar.size(); ++i) pnl_UIStar[i]->setActive(uistarsbottle >= markCounts.at(i));
    jarButtonBeats->setEnabled(uistarsbottle >= beatingCount);
    allactive->setActive(!giveprize);
    btn_REWARD->setActive(giveprize);
    setSlider();
}

void StarCount::setSlider() {
    starsSlider->setValue(giveprize ? 0 : static_cast<float>(uistarsbottle));
}

void StarCount::BottleFlag() {
    const int filling = saved::jarFillings.get() + 1;
    saved::jarFillings.set(filling);
    if (saved::jarFillingRewarded.get() >= filling) return;
    saved::jarFillingRewarded.set(filling);
    saved::jarOpening.set(1);
    // A jar that was full already can come here twice in one load, and the exchange lets its
    // window be scheduled just once.
    if (!std::exchange(giveprize, true)) run(opening, GivePrizePause());
}

Routine StarCount::GivePrizePause() {
    co_await foreground::turn(foreground::Turn::Jar, openingDelay);
    starBottleWindowAnimation->ShowWindow();
}

void StarCount::reward() {
    // A second press finds the flag cleared and gives nothing.
    if (!std::exchange(giveprize, false)) return;
    // Stars still waiting to fly, or an opening still waiting for its turn, belong to the old
    // filling.
    stopRoutines();
    StackSQL::NoAvailable("StarBottle");
    // `jarStarsCounted` is left as it is, so the stars of this filling do not count towards the
    // next one.
    for (const auto& value : {saved::jarOpening, saved::jarStars, saved::jarSeenFull}) value.set(0);
    PRIZE();
    saved::jarPrizeGiven.set(1);

    // Both counts go to zero before the two display methods read them.
    uistarsbottle = lastStars = 0;
    txt_StarDescription->text = emptiedMotto;
    showFilling();
    showCount();
    starBottleWindowAnimation->HideWindow();
}

void StarCount::PRIZE() {
    const int flagPrize = std::max(saved::jarFixedPrizes.get(), 0);
    // The first five jars pass 0 to 4 with false. From the sixth on the number stays 5 and the
    // second argument is true.
    GiftsManager::Instance->GiveJarGifts(flagPrize, flagPrize >= fixedPrizes);
    if (flagPrize < fixedPrizes) saved::jarFixedPrizes.set(flagPrize + 1);
}
