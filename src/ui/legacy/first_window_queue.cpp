/*
 * Runs a queue of windows kept in a table, ordered by priority, called a band here, and by
 * subPriority within it. At start the reviews mark which entries are available and may move the
 * saved cursor to one that should come first; ShowWindow then takes the next entry, and act deals
 * with its tag. When that window closes, onWindowClosed leads through changeAvailable to the next
 * entry of the band. At a band's end the cursor is only set to the start of the next one.
 */
#include "ui/legacy/first_window_queue.h"

#include "core/game_controll.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "map/move_on_path.h"
#include "platform/log.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "ui/window_gates.h"

using namespace windowGates;

namespace {

constexpr int tableVersion = 2;
constexpr int firstEventLevel = 24;
constexpr float markerWalkTime = 3;

// queueLastPriority moves along with the cursor, because ShowWindow holds back an entry whose band
// differs from it.
void storeCursor(int priority, int subPriority) {
    saved::older::queueLastPriority.set(priority);
    saved::older::queuePriority.set(priority);
    saved::older::queueSubPriority.set(subPriority);
}

// Visits each band from subPriority 1 for as long as confirmNext reports another. Position 1 is
// handled without asking, so the callbacks must cope with a missing entry.
void forEachPosition(const std::function<void(int priority, int subPriority)>& handle) {
    for (int priority = 1; priority <= StackSQL::getMaxPrioridad(); ++priority) {
        int subPriority = 1;
        do handle(priority, subPriority);
        while (StackSQL::confirmNext(priority, subPriority++));
    }
}

bool justWon() {
    return saved::justWonBeforeGift.get() == 1;
}

/// True where the button has to go.
bool showLock(const ManagerWindow::GatedButton& gated, std::string_view tag) {
    const auto entry = StackSQL::getValues(tag);
    // An entry with unlock level 12 is locked at a highest level of 11 and open at 12.
    if (!entry || SqlQuery::getMaxLevel() >= entry->unlockLevel().value_or(0)) return false;
    gated.fake->setActive(true);
    gated.level->text = "LVL " + entry->levels;
    return static_cast<bool>(gated.button);
}

} // namespace

void ManagerWindow::onStart() {
    // The version is stored only if the rewrite succeeds, so a failed one is tried again at the
    // next start.
    if (!saved::queueVersion.exists() && StackSQL::rewriteBD()) saved::queueVersion.set(tableVersion);
    ShowButtonUI();
    after(0.1f, [this] { begin(); });
}

void ManagerWindow::ShowButtonUI() {
    if (showLock(roulette1, "Roulette")) roulette1.button->setScale(0.f);
    if (showLock(endless, "Endless")) endless.button->setWorldPosition(hideposition->worldPosition());
}

void ManagerWindow::begin() {
    const bool allowed = GameControll::instance->allowStackManager;
    logInfo("--------->>>>>>>> Stack Manager {} <<<<<<<<<-----------", allowed ? "allowed" : "denied");
    if (!allowed) return;
    ReviewDatesDB();
    ReviewLevelsDB();
    ReviewStarBottle();
    ReviewDailyReward();
    // Last, because the latest jump wins: being out of lives comes before whatever the other
    // reviews picked.
    ReviewLifes();
    ShowWindow();
}

void ManagerWindow::ReviewDatesDB() {
    forEachPosition([](int priority, int subPriority) {
        const auto entry = StackSQL::checkDate(priority, subPriority);
        // An entry whose dates do not include now, or give no answer, keeps the availability it
        // had.
        if (!entry || entry->gate == noGate || !includesNow(entry->gate).value_or(false)) return;
        const bool seen = (entry->tag == "SE_win" && saved::eventNoticeSeen.get() != 0) ||
                          (entry->tag == "SE_win2" && saved::eventReminderSeen.get() != 0);
        seen ? StackSQL::NoAvailable(entry->tag) : StackSQL::YesAvailable(entry->tag);
    });
}

void ManagerWindow::ReviewLevelsDB() {
    const int highest = SqlQuery::getMaxLevel();
    const bool giftIsDue =
        saved::endGiftLevel.get() < highest || (highest == LevelGift && saved::firstGiftTaken.get() == 0);
    forEachPosition([&](int priority, int subPriority) {
        const auto entry = StackSQL::checkLvls(priority, subPriority);
        if (!entry || entry->gate == noGate || !listsLevel(entry->gate, highest)) return;
        const std::string& tag = entry->tag;
        StackSQL::YesAvailable(tag);
        // These jump the queue; the other entries become available and wait for their turn.
        if (tag == "RateUs" || tag == "Store" || tag == "Endless" || (tag == "Get_giftlvl" && giftIsDue))
            jumpTo({priority, subPriority});
    });
}

void ManagerWindow::ReviewLifes() {
    if (saved::lives.get() > 0) return;
    StackSQL::YesAvailable("LifeWindow");
    jumpIfAvailable("LifeWindow");
}

void ManagerWindow::jumpIfAvailable(std::string_view tag) {
    const auto entry = StackSQL::getValues(tag);
    if (entry && entry->priority != 0 && entry->available) jumpTo({entry->priority, entry->subPriority});
}

void ManagerWindow::jumpTo(Cursor entry) {
    cheat = Cursor{saved::older::queuePriority.get(), saved::older::queueSubPriority.get()};
    // One step before the entry, so that the next one taken is the entry itself: for (3, 2) the
    // cursor becomes (3, 1).
    storeCursor(entry.priority, entry.subPriority - 1);
}

void ManagerWindow::putCursorBack() {
    if (const auto before = std::exchange(cheat, std::nullopt)) storeCursor(before->priority, before->subPriority);
}

void ManagerWindow::ShowWindow() {
    auto entry = StackSQL::getNextWin();
    if (!entry) entry = StackSQL::getNextWin(); // The cursor has been rewound.
    if (!entry) return;

    const int band = saved::older::queueLastPriority.get();
    // An entry of another band is not shown now; the cursor moves to just before that band, for
    // the next call to begin there. A stored band of 0 lets any entry through.
    if (band != 0 && band != entry->priority) return storeCursor(entry->priority, 0);

    logInfo("{}", entry->tag);
    if (entry->movePortrait && justWon() && SqlQuery::getMaxLevel() != 1) mapPortrait->movePortrait();
    act(entry->tag);
}

void ManagerWindow::act(const std::string& tag) {
    const bool won = justWon();
    if (tag == "LevelWindow") {
        if (!won) return void(StackSQL::NoAvailable(tag));
        saved::justWonBeforeGift.set(0);
        after(markerWalkTime, [this] {
            open("LevelWindow");
            StackSQL::NoAvailable("LevelWindow");
        });
    } else if (tag == "SeasonSale" || tag == "DeepLink" || tag == "Roulette") {
        open(tag);
    } else if (tag == "SE_win" || tag == "SE_win2") {
        if (SqlQuery::getMaxLevel() >= firstEventLevel) open(tag);
    } else if (tag == "StarBottle") {
        open(tag);
        // The cursor returns while the window is still open, so that its closing goes on from the
        // place before the jump.
        putCursorBack();
    } else if (tag == "Daily_reward7") {
        putCursorBack();
    } else if (tag == "RateUs") {
        StackSQL::NoAvailable(tag);
        if (!won) return;
        const bool rated = alreadyRated && alreadyRated();
        rated ? changeAvailable() : open(tag);
        putCursorBack();
        saved::justWonBeforeGift.set(0);
    } else if (tag == "LifeWindow" || tag == "Endless" || (won && (tag == "Store" || tag == "Get_giftlvl"))) {
        if (tag == "Store") offerPromotion();
        if (tag != "Endless") open(tag);
        StackSQL::NoAvailable(tag);
        putCursorBack();
    }
}

void ManagerWindow::offerPromotion() {
    const int pack = promotionAt(SqlQuery::getMaxLevel());
    storePromotion(pack);
    if (setPromos) setPromos(pack);
    saved::justWonBeforeGift.set(0);
}

void ManagerWindow::open(const std::string& tag) {
    const auto window = windows.find(tag);
    if (window == windows.end()) return;
    // Noted before the window opens, since onWindowClosed ignores a closing while no tag is noted.
    shown = tag;
    window->second();
}

void ManagerWindow::onWindowClosed() {
    if (!shown.empty()) changeAvailable();
}

void ManagerWindow::changeAvailable() {
    if (const std::string tag = std::exchange(shown, {}); StackSQL::getOnce(tag) == 1) StackSQL::NoAvailable(tag);
    const int band = saved::older::queuePriority.get();
    // After the last entry of band 2 the cursor becomes (3, 0), and band 3 waits for a later
    // ShowWindow.
    if (StackSQL::confirmNext(band, saved::older::queueSubPriority.get()))
        ShowWindow();
    else
        storeCursor(band + 1, 0);
}
