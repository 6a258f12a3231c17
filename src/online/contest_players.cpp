// The contest's dealings with the backend: the player's value, the player's cell and the list.

#include "online/contest_controller.h"

#include "engine/object.h"
#include "engine/per_launch.h"
#include "online/contest_rules.h"
#include "online/contest_windows.h"
#include "online/login_state.h"
#include "online/statistic_names.h"
#include "platform/log.h"
#include "storage/save_format.h"
#include "ui/window_animation.h"

#include <algorithm>

using contest::baseNumber;
using platform::backend;
using platform::BackendError;

namespace {

/// For players without a name, by their index on the board.
constexpr std::array DefaultUserName{"Marten V. Olsby", "Tobias Wrenfield", "Helga Mott",        "Evert Castellano",
                                     "Ivo Marsh",       "Delia Fonseca",    "Maren Tolvik",      "Otto Grayling",
                                     "Pavel Dunn",      "Gregor Vance",     "Leopold Marcheaux", "Beatriz Lomond",
                                     "Lucia Ferrante",  "Walter Prynne",    "Nadia Holm",        "Corinne Webley",
                                     " Greta Wilmot",   "Emilio Barrena",   "Octavio Lindares",  "Felix Harrow"};
// The board is read to this length, so adding a name also lengthens the list.
constexpr int listLength = DefaultUserName.size();

/// An update is a read and then a write, so two at once would lose the points of one.
PerLaunch<bool> updating;
// Points that arrive during an update. They are added up and go out together when it ends.
PerLaunch<int> queuedPoints;

int pendingPoints() {
    return saved::contestPointsPending.get();
}

// Must follow each update, whether it succeeded or failed. The flag is cleared first, since
// otherwise the new update would find it set and put its points back in the queue.
void endUpdate() {
    updating = false;
    if (const int points = std::exchange(*queuedPoints, 0)) ContestController::UpdateContestScore(points);
}

} // namespace

void ContestController::keepForLater(int points) {
    saved::contestPointsPending.set(pendingPoints() + points);
}

// Adds points to the player's value on the backend. They take one of three ways: into the
// preference while they cannot be sent, into the queue while an update runs, or into a read and a
// write of their own.
void ContestController::UpdateContestScore(int score) {
    // Until the reset is through, the backend's value is that of an old week.
    if (!online::isLoggedIn() || saved::contestResetDue.exists()) return keepForLater(score);
    if (std::exchange(*updating, true)) {
        *queuedPoints += score;
        return;
    }
    // Serves the read and the write alike: the points move to the preference, and the queue goes
    // on.
    const auto failed = [score](const BackendError& error) {
        platform::logBackendError(error);
        keepForLater(score);
        endUpdate();
    };
    const auto write = [score, failed](const Leaderboard& around) {
        // The write replaces the value, so the sum is made here: 120 on the backend and a score of
        // 30 give 150. A player who is not on the board yet starts from 0.
        const int current = around.empty() ? 0 : around.front().value;
        backend().updateStatistic({statisticNames::contest, current + score, statisticNames::contestVersion}, endUpdate,
                                  failed);
    };
    backend().readLeaderboardAroundPlayer(statisticNames::contest, 1, write, failed);
}

void ContestController::ResetInternalScore() {
    const int points = pendingPoints();
    if (points == 0 || !IsinternalScoreSetInThePlayerCell || !IsinternalScoreSetInThePlayerList) return;
    // Cleared before sending, because `UpdateContestScore` may put the points straight back into
    // the preference, and clearing afterwards would lose them.
    saved::contestPointsPending.set(0);
    UpdateContestScore(points);
}

template <class... Reply, class Handle>
platform::Backend::Done<Reply...> ContestController::answer(Handle handle) {
    // The week is copied when the question is asked and compared when the answer comes, so a late
    // answer cannot fill the window of a newer week.
    return [self = Ref(this), askedIn = week, handle](const Reply&... reply) {
        if (self && self->week == askedIn) handle(reply...);
    };
}

platform::Backend::Failed ContestController::FailureCallback() {
    return answer<BackendError>([this](const BackendError& error) {
        setUpFailed = true;
        // Whoever has not opened the contest has asked for nothing, and hears of it on doing so.
        if (window->isUp()) {
            window->HideWindow();
            NoInternetWindow->ShowWindow();
        }
        logWarning("Something went wrong with your API call. Here's some debug information:");
        platform::logBackendError(error);
    });
}

// Reads the account first, since the cell and the list both show its name. Then the two are filled
// by separate requests, which may be answered in either order.
void ContestController::SetUpPlayers(bool isItReset) {
    IsinternalScoreSetInThePlayerCell = IsinternalScoreSetInThePlayerList = placedByList = false;
    const auto named = [this, isItReset](const platform::BackendAccount& account) {
        LocalUserName = account.socialName.empty() ? DefaultUserName.front() : account.socialName;
        // With 0 the list takes the player's value as the board gives it. After a reset the list
        // waits for the write, but the cell does not.
        isItReset ? ResetScore() : setListOfPlayers(0);
        backend().readLeaderboardAroundPlayer(
            statisticNames::contest, 1,
            answer<Leaderboard>([this, isItReset](const Leaderboard& around) { fillPlayerCell(around, isItReset); }),
            FailureCallback());
    };
    backend().readAccount(backend().playerId(), answer<platform::BackendAccount>(named), FailureCallback());
}

// A value holds week and points together, as week * `baseNumber` + points, so a new week starts at
// its multiple with no points. The due mark is erased only after the write; until then new points
// wait in the preference.
void ContestController::ResetScore() {
    const int start = week * baseNumber;
    const auto written = [this, start] {
        saved::contestResetDue.erase();
        setListOfPlayers(start);
    };
    backend().updateStatistic({statisticNames::contest, start, statisticNames::contestVersion}, answer<>(written),
                              platform::logBackendError);
}

void ContestController::fillPlayerCell(const Leaderboard& around, bool isItReset) {
    if (around.empty()) return;
    const platform::LeaderboardEntry& own = around.front();
    if (!isItReset && own.value < week * baseNumber) {
        // This week's reset was made for another account.
        saved::contestResetDue.set(1);
        // This cannot go round in circles, since the check above is skipped during a reset.
        return SetUpPlayers(true);
    }
    // If the list has answered first, its place stands. During a reset the cell shows 0, because
    // this read may still have met the old value.
    if (!placedByList) {
        if (isItReset)
            LocalPlayerCell->FillElement(own.position, LocalUserName, 0);
        else
            showPlayerAt(own.position, own.value - week * baseNumber + pendingPoints());
    }
    // Comes after the cell is filled: once both flags are set the waiting points are cleared, and
    // the cell would miss them.
    IsinternalScoreSetInThePlayerCell = true;
    ResetInternalScore();
}

void ContestController::showPlayerAt(int place, int points) {
    LocalPlayerCell->FillElement(place, LocalUserName, points);
    saved::contestPlace.set(place);
}

void ContestController::setListOfPlayers(int localNewScore) {
    const auto build = [this, localNewScore](const Leaderboard& board) { buildList(board, localNewScore); };
    backend().readLeaderboard(statisticNames::contest, listLength, answer<Leaderboard>(build), FailureCallback());
}

// Corrects the player's own row, drops the rows of other weeks, sorts what is left and builds the
// cells anew.
void ContestController::buildList(const Leaderboard& board, int localNewScore) {
    const std::string ownId = backend().playerId();
    Leaderboard rows;
    for (std::size_t index = 0; index < board.size(); ++index) {
        platform::LeaderboardEntry row = board[index];
        if (row.playerId == ownId) {
            // The board may not have taken the reset yet.
            row.value = std::max(row.value, localNewScore) + pendingPoints();
            row.displayName = LocalUserName;
        }
        if (row.displayName.empty()) row.displayName = DefaultUserName[index % listLength];
        // A value of week * `baseNumber` + 75 divides to the week and leaves 75 points. This holds
        // only while the points stay below `baseNumber`; more would carry into the next week.
        if (row.value / baseNumber == week) rows.push_back(std::move(row));
    }
    // The waiting points may lift the player's row, so the board's own order no longer holds.
    // Equal values keep it.
    std::ranges::stable_sort(rows, std::greater(), &platform::LeaderboardEntry::value);

    ScrollContainer->destroyChildren();
    int place = 0;
    for (const platform::LeaderboardEntry& row : rows) {
        auto& element = instantiate(UserCell, ScrollContainer.get()).get<ContestElement>();
        element.isItLocalPlayer = row.playerId == ownId;
        element.FillElement(place, row.displayName, row.value % baseNumber);
        if (element.isItLocalPlayer) {
            showPlayerAt(place, row.value % baseNumber);
            // Not reached when the player is missing from the rows; the cell then keeps the
            // backend's place.
            placedByList = true;
        }
        ++place;
    }
    IsinternalScoreSetInThePlayerList = true;
    ResetInternalScore();
}
