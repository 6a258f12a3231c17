/*
 * Registers the level scenes by name and assembles them. The two conquer scenes share one builder
 * and differ only in the special-event flag, while the prototype brings its own. The builder first
 * creates the components that the pieces are wired to, gathers references to them in one struct,
 * and then hands that struct to each piece in turn.
 */
#include "scenes/level/level_scene.h"

#include "board/tower_controll.h"
#include "board/tower_oclusion_culling.h"
#include "level/camera_controll.h"
#include "level/game_huds.h"
#include "level/vfx_controll.h"
#include "scenes/controller.h"
#include "scenes/kit/kit.h"
#include "scenes/level/items/items.h"
#include "scenes/level/legacy/older_modes.h"

namespace levelScene {

namespace {

void build(Scene& scene, bool specialEvent) {
    GameControll& controller = addController(scene);
    addLivesDirector(scene);
    addSoundBank(scene);
    auto& effects = scene.add("VFXControll").add<VFXControll>();
    Object& tower = scene.add("TowerControll");
    auto& board = tower.add<TowerControll>();
    tower.add<TowerOclusionCulling>();
    auto& rig = scene.add("CameraControll").add<CameraControll>();
    LevelScene level{scene, controller, board, rig, effects, kit::screen(scene, "HUD"), specialEvent};

    // addMasonry has to run before addScenery: it sets board.crownInstance, under which the garden
    // is planted.
    addCameraRig(level);
    addCubes(level);
    addPowerUps(level);
    addInvaders(level);
    addMasonry(level);
    addCrown(level);
    addScenery(level);
    addIntroTitle(level);

    addCubeEffects(level);
    addPowerUpEffects(level);
    addBoosterEffects(level);
    addItemEffects(level);
    addRewardEffects(level);

    addHud(level);
    addPhoto(level);
    addLesson(level);
    addOlderModes(level);
}

} // namespace

void define() {
    items::defineTemplates();
    scenes::define("Conquer1", [](Scene& scene) { build(scene, false); });
    scenes::define("ConquerSpecialEvent", [](Scene& scene) { build(scene, true); });
    scenes::define("TowerPrototype", buildPrototype);
}

} // namespace levelScene
