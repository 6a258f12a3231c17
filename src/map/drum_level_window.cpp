// From a level's number to its open and filled window.

#include "core/map_sound_manager.h"
#include "data/texts.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "map/drum_map.h"
#include "platform/preferences.h"
#include "storage/sql_query.h"
#include "ui/window_animation.h"

#include <cstdlib>

void DrumMap::loadLevel(const std::string& childNumber) {
    if (!openWindow(childNumber)) return;
    const int level = std::atoi(childNumber.c_str());
    if (kind != MapKind::Event && MapSoundManager::instance) MapSoundManager::instance->movingWindow();
    fillWindow(level, kind != MapKind::Event && platform::prefs().getInt("TutorialBoost") != 1);
    // LATER(level): on the story map, the window's SetConditions::setDificultySign(isHard(level)), then set() again
    // LATER(online): PlayFabLeaderboards::GetLeaderboards(level, story: the window's Duration - FadeInDuration, else 0)
}

void DrumMap::loadLevelFromOut(const std::string& childNumber) {
    if (openWindow(childNumber)) fillWindow(std::atoi(childNumber.c_str()), kind != MapKind::Event);
}

bool DrumMap::openWindow(const std::string& childNumber) {
    const int level = std::atoi(childNumber.c_str());
    levelMaxPlayed = SqlQuery::getMaxLevel(kind);
    if (!lvlReqWin || level < 1 || level > levelMaxPlayed + 1 || level > maxLevel) return false;

    // The window's parts read the level back as the second word of the title.
    tittleLevelReq->text = texts::game("nivel") + " " + std::to_string(level);
    // LATER(ui): extra map: close an open side tab (OpenTab::clickOpenTab); event map: OnlySelectLevel::ShowWindow
    lvlReqWin->get<WindowAnimation>().ShowWindow();
    return true;
}

void DrumMap::fillWindow([[maybe_unused]] int level, [[maybe_unused]] bool withBoosters) {
    // LATER(level): SetConditions::set(); if withBoosters, PowerUpActivation::checkActivations();
    // SetConditions::setStars(SqlQuery::getStars(level, kind)); btnLvlReq's LoadLevel::SetLevel()
}
