/*
 * Shows the friends' highest levels as rows and turns the same reply into achievement progress.
 * Each enabling empties the list and then sends a request, if the player is logged in and a
 * `FriendsManager` exists; the reply goes to `fill`.
 */
#include "online/scores/level_leaderboards.h"

#include "core/data_base.h"
#include "core/game_controll.h"
#include "data/texts.h"
#include "engine/canvas/text.h"
#include "online/friends/friends_manager.h"
#include "online/statistic_names.h"
#include "online/while_alive.h"

#include <algorithm>

using platform::backend;

void LevelLeaderboards::onStart() {
    lugartxt->text = texts::game("place");
    nombretxt->text = texts::game("nameMail");
    niveltxt->text = texts::game("leadlevel");
    amigostxt->text = texts::game("fr");
}

void LevelLeaderboards::onEnable() {
    list.clear();
    if (!backend().isLoggedIn() || !FriendsManager::_instance) return;
    backend().readFriendsLeaderboard(statisticNames::highestLevel, m_entryCount,
                                     whileAlive(*this, [this](const auto& entries) { fill(entries); }),
                                     platform::logBackendError);
}

void LevelLeaderboards::fill(const platform::Backend::Leaderboard& entries) {
    if (!isLive()) return;
    // Two quick openings can bring two replies, and without this the second would double the rows.
    list.clear();
    for (const platform::LeaderboardEntry& entry : entries)
        if (entry.value >= 1) list.add().show(entry);

    // Values of 65, 80 and 160 give 2 for level 70 and 1 for level 150.
    const auto reached = [&entries](int level) {
        return static_cast<int>(std::ranges::count_if(entries, [=](const auto& each) { return each.value >= level; }));
    };
    DataBase& achievements = *GameControll::instance->dataBase;
    achievements.achivement2FriendsReach70(reached(70));
    achievements.achivement3FriendsReach150(reached(150));
}
