#pragma once

/// What frames the special event in time. Its dates are built in.

#include "engine/component.h"
#include "platform/date_time.h"
#include "storage/saved_value.h"
#include "ui/slow_pop_up.h"

#include <array>

class ChangeOrder;
class Text;

/// The event on the story map: its badge while it runs, its announcement and its reminder.
class ShowEvent : public Component {
public:
    SlowPopUp windowEvent, windowEvent2;
    /// The badge, which is optional, and its label.
    Ref<Object> fTimer;
    Ref<Text> TimerText;
    Ref<Text> textoReminder;
    Ref<ChangeOrder> tabMenu;

    static DateTime eventEnd();

    /// Each opens only within its dates, and until it has been closed once.
    void ShowSpecialEventWindow();
    void ShowSpecialEventWindow2();
    void closeWindow();
    void closeWindowReminder();
    /// Forgets the last edition of the event, once.
    static void resetEvento();

private:
    void onStart() override;
    void close(const SlowPopUp& popUp, const char* queueTag, saved::Int seenKey);
};

/// Tells what the event's two gifts hold.
class InfoSpecialEvent : public Component {
public:
    SlowPopUp GiftsPanel;
    Ref<Text> DesText, CoinsText;
    /// By gift: its box, and what it holds besides coins, with the amounts.
    std::array<Ref<Object>, 2> GifsIcons, RewardsIcons;

    void ShowInfoWindow(int numberOfGift);
    void CloseInfoWindow() { GiftsPanel.close(); }
};

/// Clears, once, the event progress of a player who has a save already.
class ReloadEvent : public Component {
    void onStart() override;
};
