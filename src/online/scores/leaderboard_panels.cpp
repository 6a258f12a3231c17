/*
 * Runs the entrance and the hiding of a level's leaderboard panels, and separately steps a sliding
 * board frame by frame. `ShowLeaderboards` first clears away what was there, then a routine waits,
 * starts the tweens of both panels and lets the orientation choose which one is active. `putAway`
 * is the common way back to rest: it stops the routine, the tweens and the listening for turns of
 * the screen.
 */
#include "online/scores/leaderboard_panels.h"

#include "core/device_change.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "online/scores/play_fab_leaderboards.h"

namespace {

/// For the level's window to open.
constexpr float pauseBelowScreen = 0.3f;
constexpr float riseTime = 0.58f;
constexpr float slideSpeed = 2000;

void setHeight(Object& panel, float y) {
    panel.setPosition(Vec2(panel.position().x, y));
}

} // namespace

void LeaderboadsUIManager::onCreate() {
    _instance = this;
    // Read once, before a slide moves the panel; a height read later could be that of a slide
    // broken off midway.
    homeY = m_leaderboardHorizontal->position().y;
    putAway();
}

void LeaderboadsUIManager::ShowLeaderboards(float delay) {
    putAway();
    coming();
    run("slideIn", slideIn(delay));
}

Routine LeaderboadsUIManager::slideIn(float delay) {
    co_await seconds(delay + pauseBelowScreen);
    setHeight(*m_leaderboardHorizontal, -homeY);
    tween::moveY(*m_leaderboardHorizontal, homeY, riseTime);
    tween::punchScale(*m_leaderboardVertical, Vec3(0.1f), riseTime, 1);
    // The signal tells of changes, so the present orientation is applied by hand first.
    MyOrientationChangeCode(screen::orientation());
    object().get<DeviceChange>().OnOrientationChange.connect(*this,
                                                             [this](Orientation now) { MyOrientationChangeCode(now); });
}

void LeaderboadsUIManager::MyOrientationChangeCode(Orientation orientation) {
    m_leaderboardHorizontal->setActive(orientation == Orientation::Portrait);
    m_leaderboardVertical->setActive(orientation == Orientation::Landscape);
}

// A punch killed midway can leave an odd scale, hence the reset; a connection left behind would
// bring a hidden panel back when the screen turns.
void LeaderboadsUIManager::putAway() {
    stop("slideIn");
    object().get<DeviceChange>().OnOrientationChange.disconnect(*this);
    for (const Ref<Object>& panel : {m_leaderboardHorizontal, m_leaderboardVertical}) {
        tween::kill(*panel);
        panel->setScale(1.f).setActive(false);
    }
}

void LeaderboadsUIManager::HideLeaderboards() {
    putAway();
    if (PlayFabLeaderboards::_instance) PlayFabLeaderboards::_instance->m_level = 0;
}

void LeaderboadsUIManager::refreshLeaderboards() {
    const Ref<PlayFabLeaderboards> boards = PlayFabLeaderboards::_instance;
    const bool shown = m_leaderboardHorizontal->isActiveInTree() || m_leaderboardVertical->isActiveInTree();
    if (shown && boards && boards->m_level > 0) boards->GetLeaderboards(boards->m_level, 0);
}

void BoardSlide::onUpdate() {
    if (!moveFlag) return;
    const Vec3 left = target->position() - tablero->position();
    const float step = slideSpeed * gameTime::delta();
    // At 0.02 s a frame a step is 40 units. A rest of 40 or less lands on the target, which
    // prevents both overshooting and normalizing a zero vector.
    tablero->setPosition(glm::length(left) <= step ? target->position()
                                                   : tablero->position() + glm::normalize(left) * step);
    if ((tablero->position().x - target->position().x) * way >= 0) moveFlag = false;
}
