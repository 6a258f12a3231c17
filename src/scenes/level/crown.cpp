// What the tower's top does: the music, the climbers' finish line and the fireworks. And the shield over it all.

#include "board/cube_shape.h"
#include "board/tower_controll.h"
#include "core/game_controll.h"
#include "engine/camera.h"
#include "engine/canvas/canvas.h"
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

// The fireworks are on the HUD, in canvas units, since a celebration dims the world.

void buildBurst(Object& object) {
    fx::Layer stars = fx::motley(fx::sparks({"fx/spark", "fx/star"}, 18, 56, 1000));
    stars.lifetime = {0.6f, 0.95f};
    stars.gravity = {0, -260, 0};
    fx::addParticles(object, fx::flash(380, fx::gold));
    fx::addParticles(object, stars);
    object.destroy(stars.duration + stars.lifetime.max);
}

/// Three fans of three rockets, from either side of the dancing cat and from behind it.
void buildFireworkBox(Object& object) {
    auto& box = object.add<CajaFuegos>();
    box.newColor = platform::decorRandom().integer(0, rocketColors);
    box.Explosion = {"FireworkBurst", buildBurst};

    Ref<Object>* const rockets[] = {&box.CoheteL1, &box.CoheteL2, &box.CoheteL3, &box.CoheteM1, &box.CoheteM2,
                                    &box.CoheteM3, &box.CoheteR1, &box.CoheteR2, &box.CoheteR3};
    constexpr float reaches[] = {0.5f, 0.68f, 0.78f, 0.86f, 0.8f, 0.9f, 0.74f, 0.64f, 0.46f};
    const Vec2 room = canvas::size();
    for (int i = 0; i < 9; ++i) {
        const int side = i / 3 - 1;
        const Vec3 from(0.24f * room.x * static_cast<float>(side), -room.y / 2, 0);
        const float drift = 0.04f * static_cast<float>(i - 4) + platform::decorRandom().real(-0.05f, 0.05f);
        const Vec3 flight(drift * room.x, reaches[i] * room.y, 0);
        Object& rocket = object.addChild("Rocket", from);
        rocket.setEuler({0, 0, -glm::degrees(std::atan2(flight.x, flight.y))});
        fx::addParticles(rocket, fx::stream(fx::tinted(fx::sparks({"fx/spark"}, 0, 34, 70), {fx::gold}), 30));
        box.coheteColor.emplace_back(fx::actor(rocket, "fx/firework", 46));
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
    for (const float side : {-50.f, 50.f, 0.f})
        box.winSpawnPoints.emplace_back(level.hud.box("FireworkPoint").at(anchor::center, {side, 0}).object());

    addShield(level.rig.mainCam->object());
}
