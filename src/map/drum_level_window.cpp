// From a level's number to its open and filled window.

#include "core/map_sound_manager.h"
#include "data/texts.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "level/load_level.h"
#include "level/power_up_activation.h"
#include "level/set_conditions.h"
#include "map/drum_map.h"
#include "online/scores/play_fab_leaderboards.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "ui/foreground.h"
#include "ui/window_animation.h"

#include <cstdlib>

void DrumMap::loadLevel(const std::string& childNumber) {
    if (!openWindow(childNumber)) return;
    const int level = std::atoi(childNumber.c_str());
    if (kind != MapKind::Event && MapSoundManager::instance) MapSoundManager::instance->movingWindow();
    // An event offers no boosters, and while the booster lesson runs their activations are left
    // alone.
    fillWindow(level, kind != MapKind::Event && saved::boosterLessonRunning.get() != 1);
    lvlReqWin->get<SetConditions>().setDificultySign(isHard(level));

    const auto& window = lvlReqWin->get<WindowAnimation>();
    // On the story map the leaderboard waits for what remains of the animation after the fade-in:
    // with 0.8 and 0.3 seconds, 0.5.
    const float delay = kind == MapKind::Story ? window.Duration() - window.FadeInDuration() : 0;
    if (PlayFabLeaderboards::_instance) PlayFabLeaderboards::_instance->GetLeaderboards(level, delay);
}

void DrumMap::openNextLevel() {
    // Once all levels are won, the next number would be past the end and be refused; the limit
    // reopens the last level instead.
    loadLevel(std::to_string(std::min(SqlQuery::getMaxLevel(kind) + 1, maxLevel)));
}

void DrumMap::loadLevelFromOut(const std::string& childNumber) {
    if (openWindow(childNumber)) fillWindow(std::atoi(childNumber.c_str()), kind != MapKind::Event);
}

bool DrumMap::openWindow(const std::string& childNumber) {
    // Text that is not a number gives 0, which the range check below refuses.
    const int level = std::atoi(childNumber.c_str());
    levelMaxPlayed = SqlQuery::getMaxLevel(kind);
    // One level beyond the highest finished is open: with 7 finished, 8 opens and 9 does not.
    if (!lvlReqWin || level < 1 || level > levelMaxPlayed + 1 || level > maxLevel) return false;
    if (!foreground::admitsLevel()) return false;

    // Reached only when the level is admitted, so a refused tap leaves the drum turning.
    rotationWorld = false;
    // The window's parts read the level back as the second word of the title.
    tittleLevelReq->text = texts::game("nivel") + " " + std::to_string(level);
    lvlReqWin->get<WindowAnimation>().ShowWindow();
    return true;
}

// Relies on `openWindow` having written the title, since `SetLevel` is given no number. For the
// level to be the title's second word, the translated word before it must be a single one.
void DrumMap::fillWindow(int level, bool withBoosters) {
    auto& window = lvlReqWin->get<SetConditions>();
    window.set();
    if (withBoosters) window.boosters->checkActivations();
    window.setStars(SqlQuery::getStars(level, kind));
    btnLvlReq->get<LoadLevel>().SetLevel();
}
