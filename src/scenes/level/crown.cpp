// What the tower's top does: the music, the climbers' finish line and the fireworks. And the shield over it all.

#include "board/cube_shape.h"
#include "board/tower_controll.h"
#include "core/game_controll.h"
#include "engine/camera.h"
#include "engine/draw/camera_effects.h"
#include "engine/physics.h"
#include "level/camera_controll.h"
#include "level/crown_box.h"
#include "level/shield_behaviour.h"
#include "platform/random.h"
#include "scenes/level/effect_kit.h"
#include "scenes/level/level_scene.h"

namespace {

constexpr int rocketColors = 6;

/// Keeps to half the height of its parent, however tall the tower turns out.
class Halfway : public Component {
    void onUpdate() override { object().setPosition(Vec3(0, -object().parent()->worldPosition().y / 2, 0)); }
};

/// Three fans of three rockets, which rise before the wall.
void buildFireworkBox(Object& object) {
    fx::faceCamera(object);
    auto& box = object.add<CajaFuegos>();
    box.newColor = platform::decorRandom().integer(0, rocketColors);
    box.Explosion = fx::oneShot(
        "FireworkBurst", {fx::flash(0.8f, fx::gold), fx::motley(fx::sparks({"fx/spark", "fx/star"}, 16, 0.15f, 2.8f))});

    Ref<Object>* const rockets[] = {&box.CoheteL1, &box.CoheteL2, &box.CoheteL3, &box.CoheteM1, &box.CoheteM2,
                                    &box.CoheteM3, &box.CoheteR1, &box.CoheteR2, &box.CoheteR3};
    constexpr float reaches[] = {1.5f, 2.1f, 1.8f, 2.3f, 1.7f, 2.5f, 1.9f, 2.2f, 1.4f};
    for (int i = 0; i < 9; ++i) {
        const Vec3 from(0.3f * static_cast<float>(i / 3 - 1), -1.1f, -1.7f);
        const Vec3 flight(0.11f * static_cast<float>(i - 4) + platform::decorRandom().real(-0.1f, 0.1f), reaches[i], 0);
        Object& rocket = object.addChild("Rocket", from);
        rocket.setEuler({0, 0, -glm::degrees(std::atan2(flight.x, flight.y))});
        box.coheteColor.emplace_back(fx::actor(rocket, "fx/firework", 0.12f));
        fx::addParticles(rocket, fx::stream(fx::tinted(fx::sparks({"fx/spark"}, 0, 0.06f, 0.2f), {fx::gold}), 14));
        tween::move(rocket, from + flight, 1.25f);
        *rockets[i] = rocket;
    }
}

void addShield(Object& camera) {
    auto& dome = camera.add<ImageEffect>();
    dome.overlay = "fx/shield_dome";
    dome.visible = false;
    auto& shield = camera.add<ShieldBehaviour>();
    shield.effectMaterial = dome;
    shield.setEnabled(false);
}

} // namespace

void levelScene::addCrown(LevelScene& level) {
    Object& roof = *level.board.crownInstance;
    Object& top = roof.addChild("WinBox");
    level.controller.musicAudioSource = top.add<AudioSource>();

    // From the lower edge of the entry row upwards.
    auto& finishLine = top.add<Collider>(Vec3(3, 1, 3), Vec3(0, 0.5f - 1.5f * cube::side, 0));
    finishLine.isTrigger = true;
    finishLine.pickable = false;

    auto& crown = roof.add<CrownControll>();
    crown.winBox = top;
    crown.winCameraPosition = roof.addChild("WinCameraPosition");
    crown.winCameraPosition->add<Halfway>();

    auto& box = top.add<WinBox>();
    box.winFireWorkPrefab = {"CajaFuegos", buildFireworkBox};
    box.winFireworkSound = "level/win_fireworks";
    box.loseSound = "level/lose";
    for (const float height : {-0.2f, 0.2f, 0.f})
        box.winSpawnPoints.emplace_back(crown.winCameraPosition->addChild("FireworkPoint", {0, height, 0}));

    addShield(level.rig.mainCam->object());
}
