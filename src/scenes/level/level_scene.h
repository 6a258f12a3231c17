#pragma once

/// The level scenes, "Conquer1" and "ConquerSpecialEvent". Each piece of them is built by one function, in a file of
/// the same name; level_scene.cpp calls them in the order in which their components start.

#include "scenes/kit/node.h"

class CameraControll;
class GameControll;
class Scene;
class TowerControll;
class VFXControll;

/// What the pieces are wired to.
struct LevelScene {
    Scene& scene;
    /// The scene's copy, not the instance.
    GameControll& controller;
    TowerControll& board;
    CameraControll& rig;
    VFXControll& effects;
    /// The canvas over the tower. level/tower_framing.h has the room that is kept free for it.
    kit::Node hud;
    bool specialEvent;
};

namespace levelScene {

void define();

void addCameraRig(LevelScene& level);
void addCubes(LevelScene& level);
void addPowerUps(LevelScene& level);
/// The climbing and the flying ones, and the markers for those on the far side.
void addInvaders(LevelScene& level);
/// The pedestal, the core and the roof.
void addMasonry(LevelScene& level);
/// The music, the finish line and the fireworks on that roof.
void addCrown(LevelScene& level);
void addScenery(LevelScene& level);
void addIntroTitle(LevelScene& level);

/// All that stands on the canvas; its own pieces are in hud.h.
void addHud(LevelScene& level);
/// What takes the picture that the result window shares.
void addPhoto(LevelScene& level);
/// The tutorial controller, with its mask, dialog and hands.
void addLesson(LevelScene& level);

void addCubeEffects(LevelScene& level);
void addPowerUpEffects(LevelScene& level);
void addBoosterEffects(LevelScene& level);
void addItemEffects(LevelScene& level);
void addRewardEffects(LevelScene& level);

} // namespace levelScene
