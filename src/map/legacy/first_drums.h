#pragma once

/// The first tries at a map that turns. Their scenery is the templates "World_0" + n.

#include "engine/component.h"

#include <string>
#include <vector>

class Slider;
struct Gesture;

/// The first drum. It marks the levels that have been won, and starts one when it is tapped.
class Swipe_v1 : public Component {
public:
    static constexpr float degreesPerLevel = 8.3f;

    Ref<Object> world;
    int currentWorld = 1;
    int currentLevel = 1;
    /// Drags go no further than this level.
    int stopHere = 20;

private:
    void onStart() override;

    void fillLevels();
    void On_Drag(const Gesture& gesture);
    void On_TouchUp(const Gesture& gesture);

    Ref<Object> world1;
    /// The names of the objects of the levels won, from level 1 on.
    std::vector<std::string> niveles;
    bool dragged = false;
};

/// A drum of three pieces and no levels, which drags turn without limit.
class SwipeMap_v2 : public Component {
public:
    Ref<Object> world;
    /// The middle piece.
    int currentLevel = 3;
    /// Degrees to one pixel.
    float factor = 0.1f;

    void ClickDown();
    void movingY();

private:
    void onStart() override;

    float yPos = 0;
};

/// A whole number that sideways swipes change, and a value that follows it smoothly.
class SwipeControl : public Component {
public:
    int maxValue = 0;
    int currentValue = 0;
    float smoothValue = 0;

private:
    void onStart() override;
    void onUpdate() override;

    bool swiping = false;
};

/// A cylinder with four stops, turned by sideways swipes.
class SwipeMap : public Component {
public:
    Ref<Object> cilindro;
    Ref<SwipeControl> swipeCtrl;

private:
    void onStart() override;
    void onUpdate() override;
};

/// A drum that a scroll bar turns once round.
class ScrollViewScript : public Component {
public:
    Ref<Slider> scrollVert;
    Ref<Object> panel, world;

    void movingWorld();
    /// At the very end of the bar, goes back to its start.
    void restartPos();

private:
    void onStart() override;

    Vec3 posInitial{0};
};

/// Logs what each press hits, and whether that is a building.
class ClickLevel : public Component {
public:
    static void clicked();

private:
    void onUpdate() override;
};

/// Logs a press on a level's icon.
class ClickButtonLvl : public Component {
public:
    static void click();
};
