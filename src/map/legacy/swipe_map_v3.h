#pragma once

#include "engine/component.h"
#include "engine/draw/picture.h"

#include <string>

class LevelButton;
class SceneryHalves;
class Text;

/// The main map before the present one: a hundred levels on a drum of 25 buttons, which follows the pointer directly.
class SwipeMap_v3 : public Component {
public:
    static constexpr int slots = 25;
    static constexpr float degreesPerSlot = 360.f / slots;
    static constexpr int maxWorlds = 4;
    static constexpr int maxLevel = maxWorlds * slots;

    /// Degrees to one pixel of a drag.
    float factor = 0.1f;
    /// The drum, and the parent of its `LevelButton`s.
    Ref<Object> world, botones;
    Ref<SceneryHalves> halves;
    /// The marker, a sibling of `botones`.
    Ref<Object> portrait;
    /// The looks of a locked, a finished and the next level.
    Picture bloqueado, desbloqueado, siguiente;
    /// The level window, what shows with it, its title and its play button.
    Ref<Object> lvlReqWin, panelAll, btnLvlReq;
    Ref<Text> tittleLevelReq;

    /// The level at the front.
    int currentLevel = 1;

    /// The pointer's press, each step of its drag, and its release.
    void OneClickDown();
    void movingY();
    void ClickDown();
    /// From now on the drum turns by itself.
    void clickRot() { rotationWorld = true; }
    /// From now on drags do not turn it.
    void deten() { move = false; }
    /// Opens the window of a level, unless it is locked.
    void loadLevel(const std::string& childNumber);

    /// The first way of labelling the buttons, which knows only the first world.
    void fillNumbers2();
    static bool I_Can_See(const Object& object);

    /// By the first division of the map, into two worlds.
    static int getWorld(int lvl);
    /// From 0 to 3.
    static int worldNumberReturn(int currentLvl);
    /// The drum's angle, from 0 to 360.
    static float gradesFromEuler(const Object& worldEuler);
    /// The slot, from 1 to 25, that is at the front at this angle.
    static int returnLevelGrade(float grade);

private:
    void onStart() override;
    void onUpdate() override;

    void centerLevel();
    void turnBy(float degrees);
    void showScenery();
    void fillNumbers();
    void changeIconStatus();

    int levelMaxPlayed = 0;
    int contEgg = 0;
    float yPos = 0;
    bool move = true;
    bool rotationWorld = false;
    /// The release that ends a drag is no tap.
    bool clickLock = false;
};
