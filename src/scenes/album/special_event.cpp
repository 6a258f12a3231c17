// The special event's badge, notices, countdown and gift information.

#include "economy/gifts/star_gifts.h"
#include "engine/scene.h"
#include "map/load_se.h"
#include "online/special_event/show_event.h"
#include "online/special_event/timer_special_event.h"
#include "platform/clock.h"
#include "scenes/album/album_scene.h"
#include "scenes/cats/cat.h"
#include "scenes/economy/economy.h"
#include "scenes/map/map_menus.h"
#include "ui/change_order.h"
#include "ui/manager_window.h"

using kit::Hue;
using kit::Node;

namespace albumScene {
namespace {

/// Sets the countdown to the time that the event has left, and hides it where there is none.
class EventCountdown : public Component {
    // Needs TimerSpecialEvent::instance to be set by now. addSpecialEvent adds the timer's
    // component before it adds this one.
    void onStart() override {
        TimerSpecialEvent& timer = *TimerSpecialEvent::instance;
        // Turns negative once the end of the event has passed, which the tests below treat like no
        // time left.
        const double left = (ShowEvent::eventEnd() - platform::clock().now()).totalSeconds();
        if (left >= 1) {
            // The cap keeps the conversion within a 32-bit int, whose largest value is a little
            // over 2.1 billion. Fractions are dropped, so 90.7 seconds become 90, and the test for
            // at least 1 keeps the timer from being set to 0.
            timer.setTime(static_cast<int>(std::min(left, 1e9)));
            timer.BeginningDirector();
        }
        // Covers two cases: too little time left, such as 0.4 seconds, where the timer was never
        // set, and a timer whose routine is not running after the call above.
        if (left < 1 || !timer.routineRunning) timer.hideTimer();
    }
};

// Makes the part that both notices share. The Play button calls the given member function on the
// map's switcher, which is how the two notices enter the event by different routes. Callers add
// their own closing handler and find "Words" and "Buttons" by name, so those names must stay.
kit::Window addNotice(MapScene& map, const char* name, void (LoadSE::*enter)()) {
    const kit::Window window = map.hud.window(name, "eventTitle").hue(Hue::Pink);
    cats::onCanvas(window.topper(230), "Herald", 0, 300, "Greeting").at(anchor::center, {0, -10});
    const Node halves = window.split();
    halves.showcase("Gift", "album/fair", 300);
    const Node words = halves.column("Words");
    words.label("Message", "eventWin").maxWidth(720);
    window.row("Buttons").button("Play", "jugar").width(400).onClick(map.switcher, enter);
    return window;
}

// Both notices work through one ShowEvent component, which also holds the badge. The first notice
// is registered with the queue before the reminder.
void addToStoryMap(MapScene& map) {
    Object& holder = map.scene.add("SpecialEvent");
    holder.add<ReloadEvent>();
    auto& event = holder.add<ShowEvent>();
    // Found by name, so the HUD must already have its bottom bar. The reminder's Later button uses
    // it as well.
    event.tabMenu = map.hud["BottomBar"];

    const Node badge = mapMenus::sideButton(map, mapMenus::Side::Right, "EventButton", "album/fair").hidden();
    // The same badge fills this field and the next, so whatever the event does through either one
    // lands on a single button.
    event.fTimer = badge.onClick(map.switcher, &LoadSE::clickSE);
    event.TimerText = badge;

    const kit::Window notice = addNotice(map, "EventWindow", &LoadSE::clickSE).onClose(event, &ShowEvent::closeWindow);
    event.windowEvent = slowPopUp(notice);
    // The queue calls this when the notice's turn comes. If the call leaves the window down, the
    // queue is asked for the next window at once. The event and the queue are captured by
    // reference, so both must outlive the entry.
    mapMenus::queued(map, "SE_win", notice, [&event, &queue = mapMenus::queue(map)] {
        event.ShowSpecialEventWindow();
        // Once seen it opens no more, and must not hold up the reminder.
        if (!event.windowEvent.window->isUp()) queue.getWindowToShow();
    });

    const kit::Window reminder = addNotice(map, "EventReminder", &LoadSE::clickSEReminder);
    event.windowEvent2 = slowPopUp(reminder.onClose(event, &ShowEvent::closeWindowReminder));
    event.textoReminder = reminder["Words"].amount("DaysLeft", "icons/clock");
    auto& later = reminder.add<CloseSE>();
    later.Window = event.windowEvent2;
    // Closes the bottom bar's open window first and then the reminder, through the CloseSE
    // component that sits on the reminder itself.
    reminder["Buttons"].button("Later", "Miz_Rate_Later", Hue::Orange).onClick(later, [&later, &event] {
        event.tabMenu->closeWindow();
        later.close();
    });
    mapMenus::queued(map, "SE_win2", reminder, [&event] { event.ShowSpecialEventWindow2(); });
}

// Builds one window that serves both gifts. ShowInfoWindow is told which gift was tapped, by the
// index that also orders GifsIcons and RewardsIcons.
void addGiftInformation(MapScene& map) {
    const kit::Window window = map.hud.window("EventGiftsWindow", "eventTitle").hue(Hue::Pink);
    auto& info = window.add<InfoSpecialEvent>();
    info.GiftsPanel = slowPopUp(window.onClose(info, &InfoSpecialEvent::CloseInfoWindow));
    for (const int gift : {0, 1})
        info.GifsIcons[gift] = window.showcase("Box", gift == 0 ? "icons/gift_blue" : "icons/gift_red", 200);
    info.DesText = window.heading("Condition");

    const Node prizes = window.well("Prizes").asRow();
    info.CoinsText = prizes.tile("Coins", "icons/coins_4");
    // The index counts from 0 but contentsOf counts from 1, so gift 0 reads contents 1 and gift 1
    // reads contents 2. Coins are left out of these rows because the single "Coins" tile above
    // stands for them. Each row is kept whole in RewardsIcons, so one gift's prizes can be handled
    // apart from the other's.
    for (const int gift : {0, 1}) {
        const Node others = prizes.row("Others");
        info.RewardsIcons[gift] = others;
        for (const Gift& each : GiveGift::contentsOf(gift + 1))
            if (each.type != TypeOfPresent::Monedas)
                others.tile("Prize", economy::pictureOf(each.type), kit::plain(each.desText));
        // The stars are looked up by name, so "EventStars" with both its gifts must be in the HUD
        // before this runs.
        map.hud["EventStars"][gift == 0 ? "FirstGift" : "SecondGift"].onClick(
            info, [&info, gift] { info.ShowInfoWindow(gift); });
    }
}

void addCountdown(MapScene& map) {
    const Node pill = map.hud.pill("EventTimer", "icons/clock", {}, 400).at(anchor::top, {0, -400}).scaled(0.8f);
    pill.landscapeAt(anchor::top, {0, -210}).onClick(&TimerSpecialEvent::click);
    const Node timer = pill.sheet("Timer");
    timer->tag = "TimerSE";
    // Moves the pill's label under the tagged sheet, so that whoever finds "TimerSE" finds the
    // text beneath it, while the icon stays on the pill. The label keeps its local position, now
    // measured from the sheet.
    pill["Label"]->setParent(&timer.object(), Object::Keep::LocalPose);
    // The component has an object of its own in the scene, so it does not depend on the pill being
    // shown.
    map.scene.add("EventCountdown").add<EventCountdown>();
}

} // namespace

// The timer comes first, on every kind of map, because the countdown reads its instance. A story
// map then gets the badge and notices, an event map gets the countdown and gift information, and
// other kinds get the timer alone.
void addSpecialEvent(MapScene& map) {
    Object& director = map.scene.add("TimerDirector");
    director.tag = "TimerDirector";
    director.add<TimerSpecialEvent>();

    if (map.kind == MapKind::Story) addToStoryMap(map);
    if (map.kind != MapKind::Event) return;
    addCountdown(map);
    addGiftInformation(map);
}

} // namespace albumScene
