/*
 * Small components, independent of one another, that close or fold windows, fit the map's picture
 * to its canvas and place a bar by the screen's orientation.
 */
#include "ui/legacy/flat_map_windows.h"

#include "engine/canvas/widget.h"
#include "engine/input.h"
#include "engine/screen.h"
#include "engine/tween.h"
#include "online/scores/leaderboard_panels.h"

void CloseReqs::rezise() {
    windReq->get<Widget>().size = {1106, 652};
}

void CloseReqs::close() {
    rezise();
    windReq->parent()->setActive(false);
}

void CloseReqs1::close() {
    if (LeaderboadsUIManager::_instance) LeaderboadsUIManager::_instance->HideLeaderboards();
    tween::scale(*lvlWin, 0.f, 0.45f).ease(Ease::InCirc).ownedBy(*this).onComplete([this] {
        // Runs once the window has shrunk to nothing, so that nothing is switched off in view. The
        // third child goes only if its name contains "Scroll".
        constexpr int listIndex = 2;
        if (panelAll) panelAll->setActive(false);
        if (lvlWin->childCount() <= listIndex) return;
        Object& list = lvlWin->child(listIndex);
        if (list.name.find("Scroll") != std::string::npos) list.setActive(false);
    });
}

void ProceduralWindowsManager::onStart() {
    after(1, [this] { LevelRequerimentsWindow->setScale(0.f); });
}

void SetScale::onStart() {
    fit();
    input::resized().connect(*this, [this] { fit(); });
}

void SetScale::fit() {
    constexpr float pictureWidth = 1920;
    const float factor = mapCanvas->rect().size().x / pictureWidth;
    Object& picture = map->object();
    // Dividing by the present scale lets the fit run again at every resize without drift: position
    // 100 at scale 0.5 becomes 200 at factor 1. The present scale must not be 0.
    picture.setPosition(Vec2(picture.position()) * factor / picture.scale().x).setScale(factor);
}

void SetPosition::onUpdate() {
    object().setPosition(Vec2(object().position().x, screen::isLandscape() ? 10 : 88));
}
