/*
 * Turns a level number into rows in every panel, from the backend or from built-in scores.
 * `GetLeaderboards` empties the lists, gives the request a new number and picks friends or rivals
 * by login; the tab then switches between friends and everyone. Backend leaderboards arrive later
 * and must pass `whileCurrent`, which checks the shared `requestNumber` and `m_level`.
 * `m_statisticName` is set for the friends and used again for everyone, so both views rank the
 * same statistic.
 */
#include "online/scores/play_fab_leaderboards.h"

#include "core/controller_access.h"
#include "data/texts.h"
#include "engine/canvas/input_field.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "online/friends/friends_manager.h"
#include "online/login_state.h"
#include "online/scores/leaderboard_panels.h"
#include "online/statistic_names.h"
#include "online/while_alive.h"
#include "storage/sql_query.h"
#include "storage/text_fields.h"

#include <algorithm>

using platform::backend;
using platform::LeaderboardEntry;
using platform::logBackendError;
using surroundings::game;
using enum PlayFabLeaderboards::TypeLeaderboard;

namespace {

constexpr int entriesAroundPlayer = 10;

std::string statisticOf(int level) {
    switch (game().currentMap()) {
    case MapKind::Event: return statisticNames::ofEventLevel(level);
    case MapKind::Extra: return statisticNames::ofExtraLevel(level, game().availableLeaderboards);
    case MapKind::Story: break;
    }
    // Levels fold onto the statistics: with 100 leaderboards, level 103 shares that of level 3.
    return statisticNames::ofStoryLevel(level, game().availableLeaderboards);
}

} // namespace

void PlayFabLeaderboards::forgetLevel() {
    m_level = 0;
    game().facebookActualPoints = 0;
}

void PlayFabLeaderboards::GetLeaderboards(int level, float delay) {
    forgetLevel();
    m_level = level;
    // Raised before the requests below, since `whileCurrent` copies the number.
    ++requestNumber;
    for (const Panel& panel : panels)
        for (const LeaderboardRows& list : panel.lists) list.clear();

    if (online::isLoggedIn())
        getFriendsLeaderboards();
    else if (game().currentMap() != MapKind::Extra)
        getLocalLeaderboards();
    else
        return; // The extra map has no rivals.
    if (LeaderboadsUIManager::_instance) LeaderboadsUIManager::_instance->ShowLeaderboards(delay);
}

void PlayFabLeaderboards::UpdateLeaderBoardsBttn() {
    if (const auto level = fields::toInt(m_levelInput->text)) GetLeaderboards(*level, 0);
}

void PlayFabLeaderboards::showView(TypeLeaderboard view) {
    m_type = view;
    for (const Panel& panel : panels) {
        // Switches the list's parent, because `showMessage` switches the content of the friends'
        // list itself; so neither undoes the other.
        for (const LeaderboardRows& list : panel.lists)
            list.content->parent()->setActive(&list == &panel.lists[static_cast<size_t>(view)]);
        panel.tabLabel->object().parent()->setActive(view != Local);
        // The label names the view that a tap leads to, not the one shown.
        panel.tabLabel->text = texts::game(view == Global ? "fr" : "leadEveryone");
    }
}

void PlayFabLeaderboards::showMessage(bool shown) {
    for (const Panel& panel : panels) {
        panel.lists[static_cast<size_t>(Friends)].content->setActive(!shown);
        panel.message->setActive(shown);
    }
}

void PlayFabLeaderboards::addRow(TypeLeaderboard view, const std::function<void(LeaderboardItemPF&)>& fill) {
    for (const Panel& panel : panels) fill(panel.lists[static_cast<size_t>(view)].add());
}

platform::Backend::Done<PlayFabLeaderboards::Leaderboard>
PlayFabLeaderboards::whileCurrent(void (PlayFabLeaderboards::*take)(const Leaderboard&)) {
    return whileAlive(*this, [this, take, asked = requestNumber](const Leaderboard& entries) {
        // If level 5 is request 1 and level 6 is request 2, a late reply for 5 still carries 1 and
        // is dropped. The level is tested as well, because hiding the panels sets it to 0 without
        // raising the number.
        if (asked == requestNumber && m_level != 0) (this->*take)(entries);
    });
}

void PlayFabLeaderboards::getFriendsLeaderboards() {
    showView(Friends);
    m_statisticName = statisticOf(m_level);
    backend().readFriendsLeaderboard(m_statisticName, entryCount, whileCurrent(&PlayFabLeaderboards::takeFriends),
                                     logBackendError);
}

void PlayFabLeaderboards::takeFriends(const Leaderboard& entries) {
    // Levels share statistics: before a level is won, the player's value is that of an earlier one.
    const bool won = m_level <= SqlQuery::getMaxLevel();
    for (const LeaderboardEntry& entry : entries) {
        const bool own = entry.playerId == backend().playerId();
        // For a level not yet won the player gets no row, and `facebookActualPoints` stays at the
        // 0 that `forgetLevel` left.
        if (entry.value < 1 || (own && !won)) continue;
        addRow(Friends, [&](LeaderboardItemPF& row) { row.show(entry); });
        if (own) game().facebookActualPoints = entry.value;
    }
}

std::vector<LocalScore> PlayFabLeaderboards::rankAmong(const std::array<LocalScore, 4>& rivals, int playerScore) {
    std::vector<LocalScore> ranked(rivals.begin(), rivals.end());
    // Relies on rivals sorted from high to low. Against 900, 700, 500 and 300, a score of 700
    // first beats the 500 and goes in third; one that beats nobody goes to the end.
    const auto beaten = [&](const LocalScore& rival) { return rival.score < playerScore; };
    if (playerScore >= 1) ranked.insert(std::ranges::find_if(ranked, beaten), {0, playerScore});
    return ranked;
}

void PlayFabLeaderboards::getLocalLeaderboards() {
    showView(Local);
    const int ownScore = SqlQuery::getScore(m_level, game().currentMap());
    int position = 0;
    for (const LocalScore& each : rankAmong(game().dataBase->getLocalScores(m_level), ownScore)) {
        addRow(Local, [&](LeaderboardItemPF& row) {
            row.GetLocalLBProfileItem(each.number);
            row.showResult(position, each.score);
        });
        ++position;
    }
}

// The way back to the friends needs no request, as their rows are still in the hidden list. Among
// the rivals a tap does nothing.
void PlayFabLeaderboards::tabGlobal() {
    if (m_type == Global)
        showView(Friends);
    else if (m_type == Friends)
        GetGlobalLeaderboards();
}

void PlayFabLeaderboards::GetGlobalLeaderboards() {
    if (m_statisticName.empty()) return;
    showView(Global);
    backend().readLeaderboardAroundPlayer(m_statisticName, entriesAroundPlayer,
                                          whileCurrent(&PlayFabLeaderboards::GetGlobalLeaderboardCallback),
                                          logBackendError);
}

void PlayFabLeaderboards::GetGlobalLeaderboardCallback(const Leaderboard& entries) {
    // Everyone can be asked for several times under one request number, so each reply has to
    // replace the rows of the last.
    for (const Panel& panel : panels) panel.lists[static_cast<size_t>(Global)].clear();
    for (const LeaderboardEntry& entry : entries) {
        if (entry.value < 1) continue;
        // The account is answered later, when another `clear` may have destroyed these rows; hence
        // references that are tested before use.
        std::vector<Ref<LeaderboardItemPF>> rows;
        addRow(Global, [&](LeaderboardItemPF& row) {
            row.show(entry);
            rows.emplace_back(row);
        });
        // `show` has already dealt with the pictures of the player and the friends.
        if (entry.playerId == backend().playerId() || FriendsManager::searchFriend(entry.playerId)) continue;
        const auto showStranger = [rows](const platform::BackendAccount& account) {
            for (const Ref<LeaderboardItemPF>& row : rows)
                if (row) row->showPictureOf(account.socialId);
        };
        backend().readAccount(entry.playerId, showStranger, logBackendError);
    }
}
