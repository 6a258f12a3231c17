// The contest's weeks: which one runs, when it ends, and what happens then.

#include "online/contest_controller.h"

#include "core/game_controll.h"
#include "engine/canvas/scroll_view.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "engine/time.h"
#include "online/contest_rules.h"
#include "online/contest_windows.h"
#include "online/login_state.h"
#include "platform/clock.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "ui/window_animation.h"

namespace {

DateTime now() {
    return platform::clock().now();
}

} // namespace

void ContestController::onStart() {
    if (SqlQuery::getMaxLevel() < contest::firstLevel) return contestButton->setActive(false);

    // Play counts for the last known challenge, also while logged out.
    const int knownWeek = saved::contestJoined.exists() ? saved::contestWeek.get() : 1;
    GameControll::instance->typeOfChallenge = contest::challengeOf(knownWeek).Type;
    if (now() <= contest::firstMonday() || !online::isLoggedIn()) return;

    saved::contestJoined.set(1);
    setContestDates();
}

void ContestController::setContestDates() {
    const DateTime moment = now();
    std::optional<DateTime> end = DateTime::parseTicks(saved::contestEnd.get());
    // Two weeks, since a clock that has only moved back over Monday must change nothing.
    if (end && *end > moment.addDays(14)) {
        // Noted while the clock stood far ahead, like the place in that week, which earns no prize.
        saved::contestPlace.erase();
        end.reset();
    }
    if (saved::contestEndKnown.get() == 0 || !end || *end <= moment) {
        end = contest::endOfWeekAt(moment);
        saved::contestEnd.set(std::to_string(end->ticks));
        saved::contestEndKnown.set(1);
        saved::contestEverDated.set(1);
        saved::contestPointsPending.set(0);
    }
    // By the stored end, not by the clock: one that has been set back must not begin a week, and pay its prize, again.
    week = contest::weekAt(*end + TimeSpan{-1});
    saved::contestWeekByClock.set(week);
    CheckChallengesDates();
    run(UpdateTimer(*end));
}

void ContestController::CheckChallengesDates() {
    const bool firstTimePlacementCheck = !saved::contestWeek.exists();
    const bool isNewWeek = saved::contestWeek.get() != week;
    saved::contestWeek.set(week);
    if (isNewWeek) saved::contestResetDue.set(1);

    const contest::Challenge& challenge = contest::challengeOf(week);
    GameControll::instance->typeOfChallenge = challenge.Type;
    contest::show(challenge, *ChallengeImage, *ChallengeText);

    if (isNewWeek) CheckPlacement();
    if ((isNewWeek && !firstTimePlacementCheck) || saved::contestPrizePlace.exists())
        RemainderWindow->OpenRemainder(challenge);
    SetUpPlayers(saved::contestResetDue.exists());
}

void ContestController::CheckPlacement() {
    if (!saved::contestPlace.exists()) return;
    saved::contestPrizePlace.set(saved::contestPlace.get());
    saved::contestPlace.erase();
}

Routine ContestController::UpdateTimer(DateTime end) {
    // By the clock, not by counted ticks: those would end the week early, or late after a pause.
    for (TimeSpan left = end - now(); left > TimeSpan{}; left = end - now()) {
        labelTimer->text = contest::countdown(left);
        co_await seconds(1);
    }
    playingReset();
}

void ContestController::playingReset() {
    window->HideWindow();
    ScrollContainer->destroyChildren();
    if (online::isLoggedIn())
        setContestDates();
    else
        week = 0;
}

void ContestController::OpenContest() {
    if (!online::isLoggedIn()) return LoginWindow->ShowWindow();
    if (week == 0) return WaitWindow->ShowWindow();
    window->ShowWindow();
    if (std::exchange(setUpFailed, false)) SetUpPlayers(saved::contestResetDue.exists());
    ContestScrollBar->setPosition(TimeCurve(0));
    stop("scroll");
    run("scroll", AdjustScrollPos());
}

Routine ContestController::AdjustScrollPos() {
    co_await seconds(1);
    for (float t = 0; t < 1;) {
        t += gameTime::delta() / TimeToMove;
        ContestScrollBar->setPosition(std::clamp(TimeCurve(t), 0.f, 1.f));
        co_await nextFrame();
    }
}
