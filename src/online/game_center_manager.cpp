/*
 * Signs in to the platform's achievements and then loads their ids, each step starting from the
 * callback of the one before. Of the ids only the number is kept, and StartAchievements builds its
 * own names from it.
 */
#include "online/game_center_manager.h"

#include "online/while_alive.h"
#include "platform/achievements.h"
#include "platform/log.h"

void GameCenterManager::onStart() {
    if (platform::achievements().isSignedIn()) return;
    platform::achievements().signIn(whileAlive(*this, [this](bool success) { ProcessAuthentication(success); }));
}

void GameCenterManager::ProcessAuthentication(bool success) {
    if (!success) return logInfo("Failed to enter");
    platform::achievements().load(whileAlive(*this, [this](const auto& ids) { ProcessLoadAchievements(ids); }));
}

void GameCenterManager::ProcessLoadAchievements(const std::vector<std::string>& achievements) {
    if (achievements.empty()) return logInfo("unable to retrieve achievements");
    nAchievements = static_cast<int>(achievements.size());
}

void GameCenterManager::StartAchievements() const {
    // Counts from 1: with three achievements it reports A_1, A_2 and A_3.
    for (int index = 1; index <= nAchievements; ++index) AchievementList(index);
}

void GameCenterManager::AchievementList(int index) {
    platform::achievements().reportProgress(fmt::format("A_{}", index), 0);
}
