/*
 * Decides by the local clock which timed promotions appear. ShowWinOffer and CloseWindowSale check
 * on start whether their turn has come and, if so, queue their window by name through StackSQL;
 * showing and hiding it then goes through WindowAnimation. The seasonal sale leaves that queue
 * when it is closed or clicked: closing starts its cooldown, while a click marks it as used.
 */
#include "economy/store/offers.h"

#include "data/texts.h"
#include "data/wording.h"
#include "economy/cooldown.h"
#include "economy/store/promos.h"
#include "economy/store/sell_item_iap_promo.h"
#include "economy/store/store_window.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "platform/clock.h"
#include "platform/log.h"
#include "storage/save_format.h"
#include "storage/stack_sql.h"
#include "ui/window_animation.h"

namespace {

DateTime now() {
    return platform::clock().now();
}

bool isSaleSeason() {
    return DateTime::from(2018, 7, 3, 12) <= now() && now() <= DateTime::from(2018, 7, 13, 12);
}

} // namespace

void ShowWinOffer::onEnable() {
    if (storeObject) storeObject->setActive(true);
}

void ShowWinOffer::onStart() {
    if (BottomOffer) BottomOffer->text = texts::game("buy_ns");
    if (TittleOffer) TittleOffer->text = texts::game("OfferTitle");
    if (!promoPacks::isOffered(1) || !cooldowns::limitedOffer.isOver()) return;
    // The cooldown starts when the offer is queued, not when it is seen, so a scene that starts
    // again within that time queues nothing.
    cooldowns::limitedOffer.begin();
    StackSQL::YesAvailable("WindowOffer");
}

void ShowWinOffer::showWindow() {
    offerWindowAnimation->ShowWindow();
}

void ShowWinOffer::showWindow2() {
    if (shop::isOnline()) return showWindow();
    logInfo("Error. Check internet connection!");
    noConnectionWin->ShowWindow();
}

Routine TimerOffer::waitAsecond() {
    timer->text = std::to_string(time);
    // From 10 the label counts down to 0 over ten seconds, and the offer closes as soon as 0 is
    // set; a time below 1 closes it at once.
    while (time >= 1) {
        co_await seconds(1);
        timer->text = std::to_string(--time);
    }
    close();
}

void TimerOffer::close() {
    object().get<ProductData>().onCloseFlashOffer();
    object().get<WindowAnimation>().HideWindow();
}

bool CloseWindowSale::takeTurn() {
    const bool due = isSaleSeason() && saved::saleUsed.get() == 0 && cooldowns::seasonSale.isOver();
    if (due) saved::saleClosedAt.erase();
    return due;
}

void CloseWindowSale::onStart() {
    if (takeTurn()) StackSQL::YesAvailable("SeasonSale");
}

void CloseWindowSale::ShowWindow() {
    if (takeTurn()) openWindow();
}

WindowAnimation& CloseWindowSale::window() {
    if (!saleWindowAnimation) saleWindowAnimation = object().get<WindowAnimation>();
    return *saleWindowAnimation;
}

void CloseWindowSale::openWindow() {
    window().ShowWindow();
}

void CloseWindowSale::closeWindow() {
    StackSQL::NoAvailable("SeasonSale");
    cooldowns::seasonSale.begin();
    window().HideWindow();
}

void CloseWindowSale::clickSale() {
    StackSQL::NoAvailable("SeasonSale");
    saved::saleUsed.set(1);
}

void SetSales::onStart() {
    isSaleSeason() ? changeOrderPromo() : backOrder();
}

void SetSales::changeOrderPromo() {
    content->child(2).setSiblingIndex(0);
}

void SetSales::backOrder() {
    content->child(0).setLastSibling();
    content->child(2).setLastSibling();
}

void LoadDays::onStart() {
    const DateTime start = DateTime::from(2018, 9, 6, 12), end = DateTime::from(2018, 9, 16, 12);
    // Only the date is held against the end, so the whole of 16 September counts although end is
    // at noon; the start does wait for noon.
    const bool running = now() >= start && now().date() <= end;
    fTimer->setActive(running);
    if (!running) return;
    saved::eventActive.set(1);
    // Both days lie in the same month, so their numbers can be subtracted. The current day counts
    // too: 11 on the 6th, 1 on the 16th.
    TimerText->text = wording::counted(end.day() - now().day() + 1, "days");
}
