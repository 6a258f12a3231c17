/*
 * Builds map scenes whose ground is wrapped around a turning drum, and the scenery pieces for it,
 * and registers both by name. A scene starts from addStage, which makes the cameras, the sky, the
 * haze and an axle with an empty drum. It then gives that drum to its own script, which does the
 * turning from drags, swipes or a bar. Places on the surface are Spots, an angle around the drum
 * and a distance across it, so roads, props and level buttons can be set out by the same
 * functions.
 */
#include "engine/camera.h"
#include "engine/draw/bitmap.h"
#include "engine/draw/camera_effects.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/draw/world_text.h"
#include "engine/physics.h"
#include "engine/template.h"
#include "level/load_level.h"
#include "map/decorations/motions.h"
#include "map/drum_view.h"
#include "map/legacy/first_drums.h"
#include "map/legacy/swipe_map_v3.h"
#include "map/level_button.h"
#include "map/map_background.h"
#include "map/scenery_halves.h"
#include "platform/random.h"
#include "scenes/cats/cat.h"
#include "scenes/controller.h"
#include "scenes/kit/kit.h"
#include "scenes/level_window.h"
#include "scenes/map/legacy/older_maps.h"
#include "scenes/map/map_scene.h"
#include "scenes/map/world/drum_shape.h"
#include "scenes/map/world/ornaments.h"
#include "scenes/map/world/world_looks.h"
#include "ui/legacy/flat_map_windows.h"

using namespace drumShape;
using kit::Node;

namespace {

// The scenery of the first drums

/// Degrees that "World_01" and the following pieces cover. The first two make a drum, and so do the last three.
constexpr float pieceSpans[] = {180, 180, 90, 90, 180};
constexpr int firstDrumLevels = 20;

/// It meets itself at every quarter of a turn.
Spot onPlainRoad(float angle) {
    // One swing takes 45 degrees. The road is furthest out, 2.6 from the middle, at 11.25 degrees,
    // and back in the middle at 22.5.
    return {angle, 2.6f * std::sin(glm::radians(8 * angle))};
}

void addPlainLevels(Object& piece) {
    Object& levels = piece.addChild("Levels");
    for (int level = 1; level <= firstDrumLevels; ++level) {
        // Level 1 stands at 4 degrees. The place comes from the same function as the road's mesh,
        // so the buttons stay on the road if its shape changes.
        const float angle = 4 + Swipe_v1::degreesPerLevel * static_cast<float>(level - 1);
        LevelButton& button = mapScene::addLevelButton(levels, level, onPlainRoad(angle), 0.85f);
        button.showOpen("map/button_done");
        button.object().name = "World01_" + std::to_string(level);
    }
}

void buildPlainPiece(Object& piece, int index) {
    const WorldLook& look = worldLooks::of(index);
    const float span = pieceSpans[index];
    // One row for 3 degrees: 60 for a half drum, 30 for a quarter. The lawn takes half as many,
    // while the road takes twice as many to follow its bends.
    const int rows = roundToInt(span / 3);

    Mesh lawn = sheet(18, rows / 2, 0, [&](Vec2 uv) {
        const float across = uv.x * 2 - 1;
        // Draws the columns together near the middle and leaves the edges where they are: halfway
        // out, 0.5 becomes 0.2, while 1 stays 1.
        return Spot{span * uv.y, halfWidth * across * (0.2f + 0.8f * across * across)};
    });
    // The tint is pure ground in the middle and nears the outskirts' colour without reaching it:
    // at 8 units out the share is about 0.29.
    for (Mesh::Vertex& vertex : lawn.vertices)
        vertex.color = blend(look.ground, look.outskirts, 1 - 1 / std::hypot(1.f, vertex.position.x / 8));
    auto& ground = piece.addChild("Ground").add<MeshRenderer>();
    ground.mesh = lawn.share();
    ground.material.lit = false;
    // The strip is 2.6 wide, 1.3 to each side of the road's line.
    const Mesh road =
        sheet(1, rows * 2, 0.08f, [&](Vec2 uv) { return onPlainRoad(span * uv.y).moved(2.6f * uv.x - 1.3f, 0); });
    // The picture repeats once in 15 degrees, 12 times on a half and 6 on a quarter, so it has the
    // same length on all pieces.
    addFlat(piece, "Road", road, look.art("road"), order::road).material.uvTiling.y = span / 15;

    auto& keeper = piece.add<LookAtCameraMapObject>();
    // Seeded with the piece's number, so a piece gets the same scenery whenever it is built.
    // Adding or moving a draw changes everything after it.
    Random chance(index);
    for (int i = 0; i < rows * 2; ++i) {
        // A half drum has 120 props, 8 of them buildings: numbers 6, 21 and so on up to 111. These
        // numbers all divide by 3, so buildings always fall in the near band of 6 to 9. The road
        // reaches out to 3.9 at most, which keeps the props' middles off it.
        const bool isBuilding = i % 15 == 6;
        const float out = i % 3 == 0 ? chance.real(6, 9) : chance.real(10, 36);
        const Spot spot{span * (static_cast<float>(i) + 0.5f) / static_cast<float>(rows * 2), i % 2 ? out : -out};
        Object& prop = addFooting(addUpright(keeper, "Scenery", spot));
        const Picture picture = look.art(chance.pick(isBuilding ? look.buildings : look.trees));
        // The cast is needed because both arms of the conditional must be void.
        isBuilding ? ornaments::addBuilding(prop, picture) : void(showProp(prop, picture));
        const Vec2 size = propSize(picture);
        prop.add<Collider>(Vec3(size, 0.2f), Vec3(0, size.y / 2, 0));
        if (isBuilding) prop.tag = "Construction";
    }
    // Only "World_01" carries level buttons. The dressed drums use other pieces and so have none.
    if (index == 0) addPlainLevels(piece);
}

// What every drum has

struct Stage {
    Node ui;
    // The view and the drum belong to the scene; a copied Stage still means the same two objects.
    DrumView& view;
    Object& drum;
};

Stage addStage(Scene& scene, const char* hint) {
    addController(scene, "music/map");
    const Node ui = kit::screen(scene);
    kit::backKey(ui);
    ui.title("Hint", kit::plain(hint), 48).maxWidth(960).dock(anchor::top, {0, 50});

    // One camera for each way of holding the screen. They are kept as Refs because the orientation
    // callback below uses them after this function has ended.
    const Ref<Object> upright = mapScene::addCamera(scene, "CameraV", 0.66f, 0.9f).object();
    const Ref<Object> wide = mapScene::addCamera(scene, "CameraH", 0.75f, 0.96f).object();
    for (const Ref<Object>& camera : {upright, wide}) MapBackground::setSky(camera->get<Backdrop>(), 0);
    auto& haze = scene.add("Haze", {0, radius, 46}).add<SpriteRenderer>();
    // A single white pixel stretched to size; the look comes from the colour's alpha of 0.4.
    haze.picture = Picture::fromBitmap(Bitmap(1, 1, Color::white()));
    haze.size = {1, 1};
    haze.color.a = 0.4f;
    haze.sortingOrder = order::haze;
    haze.object().add<BackGroundToCamera>().cam = upright->get<Camera>();
    ui.box("CameraSwitch").oriented([=](Node, bool landscape) {
        upright->setActive(!landscape);
        wide->setActive(landscape);
    });

    auto& view = scene.add("Axle").add<DrumView>();
    // The drum hangs below the axle, so a scene can turn the axle without touching the drum's own
    // rotation.
    view.drum = view.object().addChild("Drum");
    return {ui, view, *view.drum};
}

Control& addDragArea(Node ui) {
    return ui.sheet("DragArea").behind().add<Control>();
}

// The scenes

void addOlderLevelWindow(Node ui, SwipeMap_v3& map) {
    const LevelWindow level = addLevelWindow(ui);
    auto& closer = ui.add<CloseReqs1>();
    level.window.onClose(closer, &CloseReqs1::close).animation().deactivateAfterStart = false;
    // The same hidden panel, scaled to nothing, goes to the map and to the closer, so that both
    // work on one object.
    closer.lvlWin = closer.panelAll = map.lvlReqWin = map.panelAll = level.window.scaled(0).hidden();
    map.tittleLevelReq = level.window.titleLabel();
    map.btnLvlReq = level.play.object();
}

void buildOlderDrumMap(Scene& scene) {
    const auto [ui, view, drum] = addStage(scene, "Drag up and down; tap a level");
    addLivesDirector(scene);
    // As on the story map, a growing angle brings the far side towards the player.
    view.object().setEuler({0, 180, 0});
    view.lean = 8;
    // This half turn cancels the axle's while the drum is at rest, so the surface faces as usual.
    // With the drum's turn between the two, its direction comes out reversed.
    Object& surface = drum.addChild("Surface").setEuler({0, 180, 0});

    auto& map = scene.add("Swiper").add<SwipeMap_v3>();
    map.world = drum;
    map.halves = surface.add<SceneryHalves>();
    map.botones = surface.addChild("Buttons");
    for (int slot = 0; slot < SwipeMap_v3::slots; ++slot)
        mapScene::addLevelButton(*map.botones, slot + 1, onRoad(SwipeMap_v3::degreesPerSlot * static_cast<float>(slot)),
                                 1.1f);
    map.bloqueado = "map/button_locked";
    map.siguiente = "map/button_next";
    map.desbloqueado = "map/button_done";
    map.portrait = addUpright(surface.add<LookAtCameraMapObject>(), "MapPortrait", {});
    cats::inWorld(map.portrait->addChild("Footing", {0, 0.8f, 0}), "Cat", equippedCat(), 2.9f)
        .object()
        .get<Renderer>()
        .sortingBias = 3;

    Control& area = addDragArea(ui);
    area.sharesPointer = true;
    // Mind the names: here the press goes to OneClickDown and the release to ClickDown, while in
    // the plain drum ClickDown takes the press.
    area.pressed.connect(map, [&map] { map.OneClickDown(); });
    area.dragged.connect(map, [&map](Vec2) { map.movingY(); });
    area.released.connect(map, [&map] { map.ClickDown(); });
    ui.roundButton("Spin", "icons/play").dock(anchor::bottomLeft, {30, 30}).onClick(map, &SwipeMap_v3::clickRot);
    ui.roundButton("Hold", "icons/pause").dock(anchor::bottomRight, {30, 30}).onClick(map, &SwipeMap_v3::deten);
    addOlderLevelWindow(ui, map);
}

void buildFirstDrum(Scene& scene) {
    const Stage stage = addStage(scene, "Drag, and tap a level with a ball");
    scene.add("Swiper").add<Swipe_v1>().world = stage.drum;
}

void buildPlainDrum(Scene& scene) {
    const Stage stage = addStage(scene, "Drag up and down");
    auto& map = scene.add("Swiper").add<SwipeMap_v2>();
    map.world = stage.drum;
    map.currentLevel = 4;
    Control& area = addDragArea(stage.ui);
    area.pressed.connect(map, [&map] { map.ClickDown(); });
    area.dragged.connect(map, [&map](Vec2) { map.movingY(); });
}

Stage addDressedStage(Scene& scene, const char* hint) {
    const Stage stage = addStage(scene, hint);
    buildPlainPiece(stage.drum.addChild("FirstHalf"), 1);
    // Each of the two pieces covers 180 degrees. Turned by half a turn, the second begins where
    // the first ends and closes the drum.
    buildPlainPiece(stage.drum.addChild("SecondHalf").setEuler({180, 0, 0}), 4);
    return stage;
}

void buildSwipeDrum(Scene& scene) {
    const Stage stage = addDressedStage(scene, "Swipe sideways; taps are logged");
    Object& swiper = scene.add("Swiper");
    swiper.add<SwipeMap>().cilindro = stage.drum;
    stage.ui["Hint"].onClick(swiper.add<ClickLevel>(), &ClickLevel::clicked);
}

void buildScrollBarDrum(Scene& scene) {
    const Stage stage = addDressedStage(scene, "Move the bar");
    auto& script = scene.add("Swiper").add<ScrollViewScript>();
    script.world = stage.drum;
    const Node panel = stage.ui.card("Panel").pad(50).dock(anchor::bottom, {0, 40});
    script.panel = panel;
    script.scrollVert = panel.slider("Bar", 800);
    // Moving the bar turns the drum; letting go is reported apart, through restartPos.
    script.scrollVert->changed.connect(script, [&script](float) { script.movingWorld(); });
    script.scrollVert->released.connect(script, [&script] { script.restartPos(); });
}

} // namespace

void olderMaps::defineDrums() {
    for (int index = 0; index < std::ssize(pieceSpans); ++index)
        templates::define("World_0" + std::to_string(index + 1),
                          [index](Object& piece) { buildPlainPiece(piece, index); });
    scenes::define("OlderDrumMap", buildOlderDrumMap);
    scenes::define("FirstDrum", buildFirstDrum);
    scenes::define("PlainDrum", buildPlainDrum);
    scenes::define("SwipeDrum", buildSwipeDrum);
    scenes::define("ScrollBarDrum", buildScrollBarDrum);
}
