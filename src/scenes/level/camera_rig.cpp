/*
 * Fills the level's rig with the camera, a light and marker points, then passes the camera and the
 * markers to the rig and the board. All of them are children of the rig, so they share its yaw and
 * keep their places relative to each other when it moves.
 */
#include "scenes/level/level_scene.h"

#include "board/cube_shape.h"
#include "board/tower_controll.h"
#include "engine/camera.h"
#include "engine/draw/light.h"
#include "engine/scene.h"
#include "level/camera_controll.h"

void levelScene::addCameraRig(LevelScene& level) {
    Object& rig = level.rig.object();
    rig.setEuler({0, cube::facingYaw, 0});

    Object& eye = rig.addChild("Main Camera");
    eye.tag = "MainCamera";
    Camera& camera = eye.add<Camera>();
    camera.nearPlane = 1;
    camera.farPlane = 60;
    level.rig.mainCam = camera;

    // Nearly from the front, so that the wall before the player is bright and only its flanks darken.
    rig.addChild("Sun").setEuler({16, 8, 0}).add<Light>().ambient = 0.6f;

    level.rig.slowIstance = rig.addChild("EffectPoint", {0, 1.2f, -1.6f});
    level.rig.toleranceLimit = rig.addChild("ToleranceLimit", {0, 1.5f, 0});
    // One cube's side below the rig's origin, so it follows the rig's height.
    level.rig.killBox = rig.addChild("KillBox", {0, -cube::side, 0});
    level.board.estraPowPoint1 = rig.addChild("PlaneExit1", {-1.2f, 1.8f, -1.6f});
    level.board.estraPowPoint2 = rig.addChild("PlaneExit2", {-3.6f, 3.4f, -2.4f});
}
