#include "ui/manager_window.h"

#include "core/game_controll.h"
#include "economy/store/store_window.h"
#include "economy/take_time.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "ui/foreground.h"
#include "ui/window_gates.h"

using namespace windowGates;

namespace {

constexpr int tableVersion = 19;
constexpr std::string_view giftTag = "Get_giftlvl";

} // namespace

void ManagerWindow_v2::onCreate() {
    if (saved::queueVersion.get() != tableVersion && StackSQL::rewriteBD()) saved::queueVersion.set(tableVersion);
    afterWin = saved::justWon.get() == 1;
}

Routine ManagerWindow_v2::begin() {
    // The pack is the level's due, whether or not the player stays for the store's window. It waits a step for the
    // limited offer, which goes by the packs of earlier visits.
    after(0, [this] {
        if (listsLevel(StackSQL::getLevels("Store"), SqlQuery::getMaxLevel())) offerLevelsPack();
    });
    co_await seconds(startDelay);
    co_await until([] { return GameControll::instance->allowStackManager; });
    co_await seconds(startTimer);
    checkTagActivation();
    getWindowToShow();
}

void ManagerWindow_v2::checkTagActivation() {
    const int highest = SqlQuery::getMaxLevel();
    for (const std::string& tag : StackSQL::getTagsWithLvlAndDates()) {
        const std::string levels = StackSQL::getLevels(tag), dates = StackSQL::getDates(tag);
        const std::optional<bool> inSeason = dates == noGate ? true : includesNow(dates);
        if (!inSeason) continue;
        if (!*inSeason || (levels != noGate && !listsLevel(levels, highest)))
            StackSQL::NoAvailable(tag);
        else if (tag != giftTag || saved::endGiftLevel.get() < highest)
            StackSQL::YesAvailable(tag);
    }
}

void ManagerWindow_v2::checkLvls() {
    const int highest = SqlQuery::getMaxLevel();
    for (const auto& [tag, gate] : StackSQL::newCheckLvls())
        if (listsLevel(gate, highest)) StackSQL::YesAvailable(tag);
}

void ManagerWindow_v2::checkDates() {
    for (const auto& [tag, gate] : StackSQL::newCheckDates())
        if (includesNow(gate).value_or(false)) StackSQL::YesAvailable(tag);
}

void ManagerWindow_v2::getWindowToShow() {
    if (isEnabled() && !std::exchange(inLine, true)) run(takeTurn());
}

Routine ManagerWindow_v2::takeTurn() {
    co_await foreground::turn(foreground::Turn::Queue);
    inLine = false;
    tagInfo = StackSQL::getWindowInfo();
    if (tagInfo) showWindow(std::string(tagInfo->tag));
}

void ManagerWindow_v2::showWindow(const std::string& nameWindow) {
    // Marked first, since a window with nothing to say may ask for the next entry before it returns.
    const bool marked = StackSQL::NoAvailable(nameWindow);
    if (tagInfo) saved::lastWindowPriority.set(tagInfo->priority);

    const auto found = windows.find(nameWindow);
    const bool handled = found != windows.end() && act(nameWindow, found->second);
    // An entry that could not be marked would come first again, for ever.
    if (!handled && marked) getWindowToShow();
}

bool ManagerWindow_v2::act(const std::string& tag, const std::function<void()>& open) {
    const int highest = SqlQuery::getMaxLevel();
    bool wanted = true;
    if (tag == "WindowOffer") {
        if (saved::offerLevel.get() >= highest) return true;
        saved::offerLevel.set(highest);
        preparePromotion(1);
        if (setValuesOffer) setValuesOffer();
        afterWin = false;
        if (!shop::isOnline()) return false;
    } else if (tag == "Store") {
        wanted = std::exchange(afterWin, false);
        if (wanted) offerLevelsPack();
        // The store would complain of the missing connection to a player who has asked for nothing.
        if (wanted && !shop::isOnline()) return false;
    } else if (tag == "RateUs") {
        wanted = std::exchange(afterWin, false) && !(alreadyRated && alreadyRated());
    } else if (tag == "LifeWindow") {
        wanted = TakeTime::lives() < 1;
    } else if (tag == giftTag) {
        wanted = saved::jarLessonRunning.get() != 1;
    }
    if (wanted) open();
    return true;
}

void ManagerWindow_v2::offerLevelsPack() {
    const int highest = SqlQuery::getMaxLevel();
    if (saved::promoLevel.get() == highest) return;
    saved::promoLevel.set(highest);
    preparePromotion(promotionAt(highest));
}

void ManagerWindow_v2::preparePromotion(int pack) {
    storePromotion(pack);
    if (setPromos) setPromos(pack);
}
