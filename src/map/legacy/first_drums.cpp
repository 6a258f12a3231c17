/*
 * Turns drums about their x axis from drags, swipes or a scroll bar, each component writing the
 * angle straight to the object it is given. The components work alone, except that SwipeMap reads
 * the smoothed value of a SwipeControl. Swipe_v1 also lists the won levels at the start, and a tap
 * looks the picked object's name up in that list to start its level. The last two components only
 * write presses to the log.
 */
#include "map/legacy/first_drums.h"

#include "core/game_controll.h"
#include "engine/canvas/slider.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/input.h"
#include "engine/object.h"
#include "engine/physics.h"
#include "engine/screen.h"
#include "engine/template.h"
#include "engine/time.h"
#include "platform/log.h"
#include "storage/sql_query.h"

#include <algorithm>

namespace {

/// The level at the front of the first drum at the angle 0.
constexpr int levelAtRest = 4;
constexpr int swipeStops = 3;

// The piece becomes a child of the drum, so its angle is relative to the drum and it turns along
// with it.
Object& addPiece(Object& drum, int number, float angle) {
    return instantiate(templates::load("World_0" + std::to_string(number)), &drum).setEuler({angle, 0, 0});
}

void setAngle(Object& drum, float degrees) {
    drum.setEuler({degrees, drum.euler().y, drum.euler().z});
}

void markLevel(Object& level) {
    static const SharedMesh sphere = meshes::sphere(0.55f).share();
    auto& mark = level.addChild("Sphere", {0, 1.5f, -0.6f}).add<MeshRenderer>();
    mark.mesh = sphere;
    mark.material.tint = Color::hex(0xffc62e);
}

} // namespace

void Swipe_v1::onStart() {
    // Kept because fillLevels looks for the level objects below this piece, so it must be set
    // before that call.
    world1 = addPiece(*world, currentWorld, 0);
    addPiece(*world, currentWorld + 1, -180);
    // Level 1 gives (1 - 4) * -8.3 = 24.9, cut to 24. On_Drag turns that back into 24 / -8.3 + 4 =
    // 1.1, so level 1 again.
    setAngle(*world, std::trunc(static_cast<float>(currentLevel - levelAtRest) * -degreesPerLevel));
    fillLevels();

    gestures().drag.connect(*this, [this](const Gesture& gesture) { On_Drag(gesture); });
    gestures().touchUp.connect(*this, [this](const Gesture& gesture) { On_TouchUp(gesture); });
}

void Swipe_v1::fillLevels() {
    const std::map<int, int> levels = SqlQuery::getAvailableLevels();
    // Stops at the first gap, so that the name at index i belongs to level i + 1, which On_TouchUp
    // relies on. With levels 1, 2 and 4 in the map, only 1 and 2 are listed.
    for (int level = 1; levels.contains(level); ++level)
        niveles.push_back(fmt::format("World0{}_{}", levels.at(level), level));
    for (Object* level : world1->child("Levels").children())
        if (std::ranges::count(niveles, level->name)) markLevel(*level);
}

void Swipe_v1::On_Drag(const Gesture& gesture) {
    constexpr float degreesPerPixelSecond = 3;
    // Set even if the limit below stops the turn, so the release still does not count as a tap.
    dragged = true;
    const float rot = gesture.delta.y * degreesPerPixelSecond * gameTime::delta();
    // A positive rot lowers the level. Only the outward direction is blocked at either end, so the
    // drum can be turned back from there.
    if (rot > 0 ? currentLevel <= 0 : currentLevel >= stopHere) return;
    const float before = world->euler().x;
    setAngle(*world, before + rot);
    currentLevel = static_cast<int>(before / -degreesPerLevel + levelAtRest);
}

void Swipe_v1::On_TouchUp(const Gesture& gesture) {
    logInfo("clicked");
    // The flag is cleared on each release, whether or not a level is then found.
    if (std::exchange(dragged, false) || !gesture.picked) return;
    const auto found = std::ranges::find(niveles, gesture.picked->name);
    if (found == niveles.end()) return;
    logInfo("Si trae");
    GameControll::instance->loadLevelAsync(static_cast<int>(found - niveles.begin()) + 1, "Defend");
}

void SwipeMap_v2::onStart() {
    // With currentLevel 3 the pieces are 2, 3 and 4. Piece numbers start at 1, so the first has
    // none before it.
    if (currentLevel > 1) addPiece(*world, currentLevel - 1, 0);
    addPiece(*world, currentLevel, -90);
    addPiece(*world, currentLevel + 1, -270);
}

void SwipeMap_v2::ClickDown() {
    yPos = input::pointer().y;
}

void SwipeMap_v2::movingY() {
    setAngle(*world, world->euler().x + factor * (input::pointer().y - yPos));
    // Moved on at each step, so that the next one adds only the new movement. ClickDown sets the
    // first value; without it the drum would jump.
    yPos = input::pointer().y;
}

void SwipeControl::onStart() {
    gestures().drag.connect(*this, [this](const Gesture& gesture) {
        swiping = true;
        // Pixels for one stop: 1080 / 3 = 360. The division is between whole numbers, so maxValue
        // must not be 0 by the first drag.
        const int partWidth = screen::width() / maxValue;
        smoothValue = std::clamp(smoothValue - gesture.delta.x / static_cast<float>(partWidth), 0.f,
                                 static_cast<float>(maxValue));
        currentValue = roundToInt(smoothValue);
    });
    gestures().dragEnd.connect(*this, [this](const Gesture&) { swiping = false; });
}

void SwipeControl::onUpdate() {
    constexpr float catchUp = 0.08f;
    // Once released, the value eases to the nearest whole stop, which the last drag left in
    // currentValue.
    if (!swiping) smoothValue = blend(smoothValue, static_cast<float>(currentValue), catchUp);
}

void SwipeMap::onStart() {
    if (!swipeCtrl) swipeCtrl = object().add<SwipeControl>();
    swipeCtrl->maxValue = swipeCtrl->currentValue = swipeStops;
    swipeCtrl->smoothValue = std::round(swipeStops / 2.f);
}

void SwipeMap::onUpdate() {
    // 360 / 3 * 0.03 = 3.6 radians, so one stop turns the cylinder by about 206 degrees.
    constexpr float radiansPerStop = 360.f / swipeStops * 0.03f;
    setAngle(*cilindro, glm::degrees(swipeCtrl->smoothValue * radiansPerStop));
}

void ScrollViewScript::onStart() {
    posInitial = panel->position();
}

void ScrollViewScript::movingWorld() {
    setAngle(*world, scrollVert->value() * 360);
}

void ScrollViewScript::restartPos() {
    // At 1 the drum stands at 360 degrees, which looks the same as 0, so going back to the start
    // does not show on it.
    if (scrollVert->value() != 1) return;
    logInfo("SCR {}", scrollVert->value());
    scrollVert->setValue(0);
    panel->setPosition(posInitial);
}

void ClickLevel::clicked() {
    logInfo("Test");
}

void ClickLevel::onUpdate() {
    if (!input::pointerPressed()) return;
    logInfo("Mouse is down");
    const Object* hit = physics::pick(input::pointer());
    if (!hit) return logInfo("No hit");
    logInfo("Hit {}", hit->name);
    logInfo("{}", hit->tag == "Construction" ? "It's working!" : "nopz");
}

void ClickButtonLvl::click() {
    logInfo("LEVEL!");
}
