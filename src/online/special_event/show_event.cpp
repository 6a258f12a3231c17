/*
 * Decides by the clock and by saved marks what the story map shows of the special event. The badge
 * and both windows first run the one-time reset, so that marks of an earlier edition cannot hold a
 * window back. The windows depend on dates and on their own seen marks, the badge on dates and on
 * the player's highest level. Closing a window, not opening it, sets its mark, so one that was
 * still open when the game ended can come again.
 */
#include "online/special_event/show_event.h"

#include "data/texts.h"
#include "data/wording.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "platform/clock.h"
#include "platform/files.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "storage/stack_sql.h"
#include "ui/change_order.h"

namespace {

constexpr int leastLevel = 24;

DateTime noon(int month, int day) {
    return DateTime::from(2018, month, day, 12);
}

DateTime noticesEnd() {
    return noon(9, 3);
}

bool isBetween(DateTime first, DateTime last) {
    const DateTime now = platform::clock().now();
    return first <= now && now <= last;
}

/// Today counts. Every period that shows its days lies within one month.
std::string daysUntil(DateTime end) {
    // With the end on the 16th, the 14th gives 16 - 14 + 1 = 3, and the last day gives 1.
    return wording::counted(end.day() - platform::clock().now().day() + 1, "days");
}

} // namespace

DateTime ShowEvent::eventEnd() {
    return noon(9, 16);
}

void ShowEvent::onStart() {
    // Comes first because it erases `eventActive`, which is set below.
    resetEvento();
    const bool running = isBetween(noon(9, 6), eventEnd()) && SqlQuery::getMaxLevel() >= leastLevel;
    if (fTimer) fTimer->setActive(running);
    if (!running) return;
    saved::eventActive.set(1);
    TimerText->text = daysUntil(eventEnd());
}

void ShowEvent::resetEvento() {
    // Only the key's existence counts, not its value. It is written last, so a reset that was cut
    // short runs again in full.
    if (saved::eventEdition.exists()) return;
    for (const auto& value : {saved::eventNoticeSeen, saved::eventReminderSeen, saved::eventActive}) value.erase();
    for (const auto& value : {saved::eventGiftTaken(1), saved::eventGiftTaken(2)}) value.set(0);
    SqlQuery::clearDBSE();
    saved::eventEdition.set("activo");
}

void ShowEvent::ShowSpecialEventWindow() {
    resetEvento();
    if (!isBetween(noon(8, 30), noticesEnd()) || saved::eventNoticeSeen.get() != 0) return;
    tabMenu->openWindow();
    windowEvent.open();
}

void ShowEvent::ShowSpecialEventWindow2() {
    resetEvento();
    if (!isBetween(noon(9, 2), noticesEnd()) || saved::eventReminderSeen.get() != 0) return;
    textoReminder->text = texts::game("eventReminder") + daysUntil(noticesEnd());
    tabMenu->openWindow();
    windowEvent2.open();
}

void ShowEvent::closeWindow() {
    close(windowEvent, "SE_win", saved::eventNoticeSeen);
}

void ShowEvent::closeWindowReminder() {
    close(windowEvent2, "SE_win2", saved::eventReminderSeen);
}

void ShowEvent::close(const SlowPopUp& popUp, const char* queueTag, saved::Int seenKey) {
    StackSQL::NoAvailable(queueTag);
    tabMenu->closeWindow();
    seenKey.set(1);
    popUp.close();
}

void InfoSpecialEvent::ShowInfoWindow(int numberOfGift) {
    // 0 is the first gift; any other number shows the second.
    const bool first = numberOfGift == 0;
    for (const auto* pair : {&GifsIcons, &RewardsIcons}) {
        pair->front()->setActive(first);
        pair->back()->setActive(!first);
    }
    DesText->text = texts::game(first ? "collect_A" : "collect_B");
    CoinsText->text = first ? "X25" : "X50";
    GiftsPanel.open();
}

void ReloadEvent::onStart() {
    const platform::Files& files = platform::files();
    // Without a save file the mark stays unset, and the next start checks again.
    if (saved::eventLevelsCleared.get() != 0 || !files.exists(files.dataPath("pellorpop.sqlite"))) return;
    SqlQuery::clearDBSE();
    saved::eventLevelsCleared.set(1);
}
