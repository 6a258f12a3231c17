/*
 * Keeps the state of the promo packs in saved values and draws the store's entries and countdowns
 * from it. A pack is on offer while its value equals its own number, and a separate switch governs
 * the whole section. A countdown is worked out from a stored start whenever setTime runs, so
 * callers have to ask again to bring a label up to date. Packs count from 1, the arrays of entries
 * from 0.
 */
#include "economy/store/promos.h"

#include "data/texts.h"
#include "data/wording.h"
#include "economy/time_marks.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "engine/template.h"
#include "platform/clock.h"
#include "storage/save_format.h"
#include "storage/text_fields.h"

#include <algorithm>

bool promoPacks::areOn() {
    return saved::promosOn.get() == 1;
}

bool promoPacks::isOffered(int pack) {
    return saved::promoOffer(pack).get() == pack;
}

void promoPacks::retire(int pack) {
    // Pack 0 clears nothing, but the loop still runs and closes the section if no pack is left.
    if (pack != 0) saved::promoOffer(pack).set(0);
    for (int other = 1; other <= count; ++other)
        if (saved::promoOffer(other).get() != 0) return;
    saved::promosOn.set(0);
}

std::optional<std::string> promoPacks::timeLeft(long long elapsedSeconds) {
    constexpr int hour = 3600, day = 24 * hour, lastDayBegins = 6 * day, end = 7 * day;
    if (elapsedSeconds > end) return std::nullopt;
    const bool lastDay = elapsedSeconds > lastDayBegins;
    // Both divisions round down. One hour after the start, 5 whole days remain before the last day
    // begins, and adding 2 gives 7 days; 6 days and one hour after it, 23 hr are left.
    const long long left = lastDay ? (end - elapsedSeconds) / hour : (lastDayBegins - elapsedSeconds) / day + 2;
    return texts::game("eventReminder") + " " + wording::counted(left, lastDay ? "hr" : "days");
}

void TimerBtn::saveTime(int promo_id) {
    timeMarks::storeSeconds(saved::promoStart(promo_id), platform::clock().now());
}

void TimerBtn::setTime(int promo_id) {
    const std::optional<DateTime> start = timeMarks::readSeconds(saved::promoStart(promo_id));
    if (!start) return;
    const TimeSpan elapsed = platform::clock().now() - *start;
    // Noted while the clock stood ahead, so its days begin now.
    if (elapsed < TimeSpan{}) saveTime(promo_id);
    // A negative span counts as zero here, to agree with the start just saved.
    const auto words = promoPacks::timeLeft(std::max(elapsed, TimeSpan{}).ticks / TimeSpan::ticksPerSecond);
    // Once the seven days are over only this component is switched off; the entry that carries it
    // stays as it is.
    if (!words) return setEnabled(false);
    textoTime->text = *words;
    clock->setActive(true);
}

void SetPromos::setPromos() {
    if (!promoPacks::areOn()) return;
    contentPromos->setActive(true);
    for (int pack = 1; pack <= promoPacks::count; ++pack)
        if (promoPacks::isOffered(pack)) promos[pack - 1]->setActive(true);
}

void SetPromos::saveTimePromo(int prom) {
    if (prom < 1 || prom > promoPacks::count) return;
    TimerBtn::saveTime(prom);
    promos[prom - 1]->get<TimerBtn>().setTime(prom);
}

void SetPromos::setTimersPromos() {
    if (!promoPacks::areOn()) return;
    for (int pack = 1; pack <= promoPacks::count; ++pack)
        if (promoPacks::isOffered(pack)) promos[pack - 1]->get<TimerBtn>().setTime(pack);
}

void SetPromos::setPromosSeason() {
    saved::promosOn.set(1);
    promoSeason1->setActive(true);
    promoSeason2->setActive(true);
}

void reloadTimers::recharge() {
    for (int pack = 1; pack <= promoPacks::count; ++pack)
        if (promos[pack - 1]->isActive()) promos[pack - 1]->get<TimerBtn>().setTime(pack);
}

void ItemInfo::fillInfo(Picture spriteImg, std::string number) {
    object().child(0).get<Image>().picture = std::move(spriteImg);
    object().child(1).get<Text>().text = std::move(number);
}

void FillItemsPromo::CreateRow() {
    constexpr float leftPlace = -102, rightPlace = -34, sinkPerRow = 15;
    Object* row = nullptr;
    for (std::size_t i = 0; i < infoItem.size(); ++i) {
        // Even entries open a row and odd ones join it, so five entries make three rows, the last
        // with a single item.
        const bool beginsRow = i % 2 == 0;
        if (beginsRow) buildObjects([&] { (row = &object().addChild("ItemRow" + std::to_string(i)))->add<Widget>(); });
        // Happens once for each row from the third on, so seven entries move it down by 30 in all.
        if (beginsRow && i >= 4) qi->setPosition(Vec2(qi->position().x, std::trunc(qi->position().y) - sinkPerRow));

        Object& item = instantiate(templates::load("ItemPromo"), row);
        item.name = "item" + std::to_string(i);
        item.setPosition(Vec2(beginsRow ? leftPlace : rightPlace, 0));
        const auto parts = fields::split(infoItem[i], ',');
        // An entry "0,2" gets the first picture and the text "2H".
        if (parts.size() >= 2 && fields::toInt(parts[0]) == 0)
            item.get<ItemInfo>().fillInfo(items.at(0), std::string(parts[1]) + "H");
    }
}
