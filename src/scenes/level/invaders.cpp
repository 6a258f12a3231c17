/*
 * Supplies the level with its invaders: templates for the five climbing kinds, the flyer and the
 * spawn mark, and a navigator with markers at the sides of the view. Nothing is spawned here; the
 * builders run when a template is used. They attach the colliders, models, sounds and effects that
 * the `NPC` and `FliyingNPC` components work with, and take the drawn figure and its animator from
 * `invaderFigures`.
 */
#include "scenes/level/level_scene.h"

#include "board/characters/fliying_npc.h"
#include "board/characters/navigator.h"
#include "board/characters/npc.h"
#include "board/cube_shape.h"
#include "board/tower_controll.h"
#include "engine/animation/animator.h"
#include "engine/physics.h"
#include "engine/waypoint_mover.h"
#include "level/camera_controll.h"
#include "scenes/level/effect_kit.h"
#include "scenes/level/invader_figures.h"

namespace {

/// In the order of `NPC::npcType`.
constexpr const char* kinds[] = {"soldier", "archer", "fauno", "goblin", "spider"};

/// Small, so that only a cube that falls through its own column and row touches it.
void addTarget(Object& object, Vec3 centre) {
    object.tag = "NPC";
    Collider& target = object.add<Collider>(Vec3(0.06f, 0.1f, 0.06f), centre);
    // It senses contact, and as it can't be picked, it doesn't catch a tap meant for the cubes.
    target.senses = true;
    target.pickable = false;
}

Template stuffingFlies() {
    return fx::oneShot("StuffingFlies", {fx::pop("fx/pow", 0.4f, 0.25f), fx::smoke(6, 0.15f, 1.1f),
                                         fx::motley(fx::debris({"fx/button", "fx/thread"}, 6, 0.08f))});
}

// The object carries the logic and the sound, and its child "Model" carries the mover, the target
// and the drawn figure, so the model can travel while the object stays. `kind` must be a valid
// index into `kinds`.
void buildClimber(Object& object, int kind) {
    // The model's origin is at the feet, so half a cube up is the middle of the body.
    constexpr Vec3 middle{0, cube::side / 2, 0};
    object.add<AudioSource>().loop = true;
    Object& model = object.addChild("Model");
    model.add<WaypointMover>().startOnPath = false;
    addTarget(model, middle);

    NPC& npc = object.add<NPC>();
    // The cast holds as long as `kinds` and the enum keep the same order.
    npc.typeNpc = static_cast<NPC::npcType>(kind);
    npc.npcModel = model;
    npc.npcModelAnimator = invaderFigures::buildClimber(model.addChild("Figure"), kinds[kind]);
    npc.spawnPoint = model.addChild("Middle", middle);
    // The figure must be built by now, since the helmet is one of its parts.
    npc.ironCladPiece = model.findDescendant("Helmet");
    // The path goes up and aside first, to a height of 130, then drops to -600.
    npc.expelPoints = {{-35, 130, 0}, {-85, 110, 0}, {-130, -120, 0}, {-160, -600, 0}};
    npc.portrait = std::string("invaders/") + kinds[kind] + "_portrait";

    npc.deathSound = "invaders/fall";
    npc.winSound = "invaders/cackle";
    npc.surviveSound = "invaders/clang";
    npc.walkSound = "invaders/patter";
    npc.scaleSound = "invaders/scrabble";
    npc.jumpSound = "invaders/hop";
    npc.deathParticles = stuffingFlies();
    npc.winParticles = fx::oneShot("ClimberCheers", {fx::motley(fx::debris({"fx/confetti", "fx/star"}, 14, 0.07f))});
    npc.surviveHitParticle = fx::oneShot("HelmetRings", {fx::ring(0.45f), fx::sparks({"fx/star"}, 6, 0.09f)});
    npc.webParticle = fx::oneShot("WebSpun", {fx::ring(0.35f), fx::debris({"fx/thread"}, 5, 0.09f, 0.9f)});
    npc.webMaterial.picture = "board/web";
}

void buildFlyer(Object& object) {
    // Measured from the tower's axis, where the object stands: just outside the wall, by 0.08. A
    // turn of the pivot therefore carries the model round the tower. The target sits on the object
    // itself and follows the object's turn, not the pivot's.
    constexpr Vec3 beforeWall{-cube::towerRadius - 0.08f, 0, 0};
    addTarget(object, beforeWall);
    FliyingNPC& voodie = object.add<FliyingNPC>();
    voodie.flyPivot = object.addChild("Pivot");
    voodie.npcModel = voodie.flyPivot->addChild("Model", beforeWall).setEuler({0, cube::facingYaw, 0});
    voodie.npcModelAnimator = invaderFigures::buildFlyer(*voodie.npcModel);
    voodie.deathSound = "invaders/swat";
    voodie.deathParticles = stuffingFlies();
}

/// A rope ladder that hangs over the pedestal's rim.
void buildSpawnMark(Object& object) {
    // The pivot is the middle of the top edge, so the ladder hangs down from its point.
    fx::sprite(object, "invaders/ladder", 0.17f, {0, 0.015f, -0.045f}).pivot = {0.5f, 1};
}

void buildMarker(Object& object) {
    const auto addPicture = [](Object& parent, Picture picture, float width, Vec3 at) -> SpriteRenderer& {
        SpriteRenderer& sprite = fx::sprite(parent, std::move(picture), width, at);
        sprite.onTop = true;
        return sprite;
    };
    Neddle& marker = object.add<Neddle>();
    // The arrow is an empty holder with its picture 0.115 to the side, so turning the holder
    // swings the picture round the portrait.
    marker.arrow = object.addChild("Arrow");
    addPicture(*marker.arrow, "invaders/marker_arrow", 0.1f, {0.115f, 0, 0});
    marker.portrait = addPicture(object, "invaders/soldier_portrait", 0.22f, Vec3(0));
    marker.portrait->sortingOrder = 1;
}

} // namespace

void levelScene::addInvaders(LevelScene& level) {
    // `kind` is captured by value because the builder runs after the loop has ended. A template's
    // index in the list equals its kind.
    for (int kind = 0; kind < std::ssize(kinds); ++kind)
        level.board.NpcCharsPrefabs.push_back({"Voodie", [kind](Object& object) { buildClimber(object, kind); }});
    level.board.flyingVoodiePrefab = {"FlyingVoodie", buildFlyer};
    level.board.voodieSpawnPoint = {"SpawnMark", buildSpawnMark};

    constexpr float edge = 0.95f;
    // The markers hang from the camera's rig, so the two columns stay at the sides of the view,
    // 0.95 from its middle, as it moves.
    Object& markers = level.rig.object().addChild("Navigator");
    Navigator& navigator = markers.add<Navigator>();
    navigator.leftColumn = markers.addChild("LeftColumn", {-edge, 0, 0});
    navigator.rightColumn = markers.addChild("RightColumn", {edge, 0, 0});
    navigator.neddlePrefab = {"EdgeMarker", buildMarker};
    level.rig.navControll = navigator;
}
