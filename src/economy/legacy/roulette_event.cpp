/*
 * Decides when the older roulette calls for attention and when its window opens by itself. The
 * spins are kept by spinAllowance; this component asks whether a free one is due and lets the
 * button follow. Both onStart and the coroutine note an announced free spin in showWinRoulette.
 */
#include "economy/legacy/roulette_event.h"

#include "data/texts.h"
#include "economy/legacy/turn_roulette.h"
#include "economy/roulette/spin_allowance.h"
#include "economy/store/show_canjeador.h"
#include "economy/store/store_window.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "storage/sql_query.h"
#include "storage/stack_sql.h"

void RouletteEvent::onCreate() {
    m_instance = this;
    spinAllowance::openVideoSpins(m_shifts);
}

void RouletteEvent::onStart() {
    m_messageText->text = texts::game("Gift_b");
    const std::optional<WindowEntry> entry = StackSQL::getValues("Roulette");
    const std::optional<int> gate = entry ? entry->unlockLevel() : std::nullopt;
    // The player must be past the gate: 5 needs a highest level of 6. oneDayPassed comes last
    // because it also changes the button.
    if (!gate || *gate >= SqlQuery::getMaxLevel() || !oneDayPassed()) return;
    showWinRoulette = true;
    StackSQL::YesAvailable("Roulette");
    spinAllowance::setVideoShown(false);
}

bool RouletteEvent::oneDayPassed() {
    const bool due = spinAllowance::freeSpinDue();
    if (spinAllowance::lastFreeSpin()) showAttention(due);
    return due;
}

void RouletteEvent::showAttention(bool on) {
    staticButton->setActive(!on);
    animatedButton->setActive(on);
}

Routine RouletteEvent::initLoadCoroutine() {
    constexpr int firstLevel = 6;
    co_await seconds(0.5f);
    if (SqlQuery::getMaxLevel() < firstLevel) co_return;
    // A due free spin needs no connection. Otherwise the window opens only with a video spin left,
    // a connection, and no free spin announced yet.
    if (oneDayPassed())
        showWinRoulette = true;
    else if (*showWinRoulette || spinAllowance::videoSpins() < 1 || !shop::isOnline())
        co_return;

    auto& opener = object().get<ShowCanjeador>();
    opener.showCanjeador();
    opener.canjeador->get<TurnRoulette>().ShowWindow();
}
