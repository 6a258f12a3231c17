// The contest's weeks: which one runs, when it ends, and what happens then.

#include "online/contest_controller.h"

#include "core/game_controll.h"
#include "engine/canvas/scroll_view.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "engine/time.h"
#include "online/contest_rules.h"
#include "online/contest_store.h"
#include "online/contest_windows.h"
#include "online/login_state.h"
#include "platform/clock.h"
#include "platform/preferences.h"
#include "storage/sql_query.h"
#include "ui/window_animation.h"

using platform::prefs;

namespace {

DateTime now() {
    return platform::clock().now();
}

} // namespace

void ContestController::onStart() {
    if (SqlQuery::getMaxLevel() < contest::firstLevel) return contestButton->setActive(false);

    // Play counts for the last known challenge, also while logged out.
    const int knownWeek = prefs().has("FirtsChallenge") ? prefs().getInt(contest::weekKey) : 1;
    GameControll::instance->typeOfChallenge = contest::challengeOf(knownWeek).Type;
    if (now() <= contest::firstMonday() || !online::isLoggedIn()) return;

    prefs().setInt("FirtsChallenge", 1);
    setContestDates();
}

void ContestController::setContestDates() {
    const DateTime moment = now();
    std::optional<DateTime> end = DateTime::parseTicks(prefs().getString("ContestTimer"));
    if (prefs().getInt("isEndDateSet") == 0 || !end || *end <= moment) {
        end = contest::endOfWeekAt(moment);
        prefs().setString("ContestTimer", std::to_string(end->ticks));
        prefs().setInt("isEndDateSet", 1);
        prefs().setInt("setInitalContestDate", 1);
        prefs().setInt(contest::pendingKey, 0);
    }
    // By the stored end, not by the clock: one that has been set back must not begin a week, and pay its prize, again.
    week = contest::weekAt(*end + TimeSpan{-1});
    prefs().setInt("InternalIndex", week);
    CheckChallengesDates();
    run(UpdateTimer(*end));
}

void ContestController::CheckChallengesDates() {
    const bool firstTimePlacementCheck = !prefs().has(contest::weekKey);
    const bool isNewWeek = prefs().getInt(contest::weekKey) != week;
    prefs().setInt(contest::weekKey, week);
    if (isNewWeek) prefs().setInt(contest::resetKey, 1);

    const contest::Challenge& challenge = contest::challengeOf(week);
    GameControll::instance->typeOfChallenge = challenge.Type;
    contest::show(challenge, *ChallengeImage, *ChallengeText);

    if (isNewWeek) CheckPlacement();
    if ((isNewWeek && !firstTimePlacementCheck) || prefs().has(contest::prizeKey))
        RemainderWindow->OpenRemainder(challenge);
    SetUpPlayers(prefs().has(contest::resetKey));
}

void ContestController::CheckPlacement() {
    if (!prefs().has(contest::placeKey)) return;
    prefs().setInt(contest::prizeKey, prefs().getInt(contest::placeKey));
    prefs().erase(contest::placeKey);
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
