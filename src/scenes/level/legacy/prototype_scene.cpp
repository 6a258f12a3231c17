/*
 * Assembles a scene of its own around the Prototype component: a tower of ten rows with two
 * characters at its foot and one walking on its roof. It creates the usual controllers, collects
 * them in a LevelScene and passes that to the shared level builders, so cubes and characters find
 * what they expect. The steps depend on each other: characters are built from the board's prefabs,
 * and the controls read the rig's main camera, so both must be in place before addCharacter() and
 * addControls() run. Cubes come through the gajos callback.
 */
#include "scenes/level/legacy/older_modes.h"

#include "board/block.h"
#include "board/characters/npc.h"
#include "board/legacy/prototype.h"
#include "board/tower_controll.h"
#include "core/game_controll.h"
#include "engine/camera.h"
#include "engine/screen.h"
#include "level/camera_controll.h"
#include "level/tower_framing.h"
#include "level/vfx_controll.h"
#include "platform/random.h"
#include "scenes/controller.h"
#include "scenes/kit/kit.h"
#include "scenes/level/level_scene.h"

namespace {

constexpr int rows = 10;
constexpr int colors = 3;
// Twelve degrees make 30 columns around the tower, numbered 0 to 29.
constexpr int degreesPerColumn = 12;

/// Where a character stands at the foot of a column, this far from the axis.
Vec3 footOf(int col, float radius, float height = -cube::side / 2) {
    // Column 0 stands on the negative x side, and higher columns turn around the up axis from
    // there. Column 28 is at 336 degrees, two columns short of a full turn. The default height is
    // half a cube below the origin, the underside of a cube centred there.
    return aroundAxis(axis::up, static_cast<float>(col * degreesPerColumn)) * Vec3(-radius, height, 0);
}

NPC& addCharacter(LevelScene& level, NPC::npcType kind, int col, Vec3 at) {
    Object& object = level.scene.add("Climber", at);
    // The kind's enum value is the index into the prefab list. The prefab must add an NPC to the
    // object, since the next line fetches it.
    level.board.NpcCharsPrefabs[static_cast<int>(kind)].build(object);
    object.get<NPC>().col = col;
    return object.get<NPC>();
}

/// One who takes no part, and strolls along the rim of the roof.
void addLookout(LevelScene& level) {
    // Eleven cube sides less 0.1: one side more than the ten rows.
    constexpr float roof = cube::side * (rows + 1) - 0.1f;
    constexpr float radius = 0.9f;
    auto& stroll = level.scene.add("LookoutWay").add<DynamicWayPointSystem>();
    // The columns count down and pass from 1 to 29 across the start of the numbering. From 5 to 26
    // the walk covers nine columns, or 108 degrees.
    for (const int col : {5, 3, 1, 29, 27, 26})
        stroll.wayPoints.push_back({footOf(col, radius, roof), {rows, col}, PathPoint::Tag::Walk});
    // Must follow the loop, because the walker starts at the first way point and front() needs a
    // list that isn't empty.
    stroll.npc = addCharacter(level, NPC::npcType::goblin, 5, stroll.wayPoints.front().position);
}

void addControls(LevelScene& level) {
    const kit::Node ui = level.hud;
    kit::backKey(ui);
    ui.ribbon("Title", "prototypeTitle")
        .dock(anchor::top, {0, 40})
        .oriented([](kit::Node title, bool landscape) { title.scaled(landscape ? 0.7f : 1); })
        .landscapeAt(anchor::topLeft, {290, -110});
    ui.title("Help", "prototypeHelp", 44)
        .size(900, 130)
        .dock(anchor::top, {0, 200})
        .landscapeSize(420, 300)
        .landscapeDock(anchor::topLeft, {40, 220});

    CameraControll& rig = level.rig;
    // The outer lambda is used just within this function, so it may capture everything by
    // reference. The click handler runs later and therefore copies the degrees and refers to the
    // rig itself.
    const auto addTurn = [&](const char* name, const char* picture, Vec2 corner, float degrees) {
        ui.roundButton(name, picture).dock(corner, {60, 60}).onClick(rig, [&rig, degrees] {
            rig.autoRotateTower(degrees, 0.5f, 1);
        });
    };
    addTurn("TurnLeft", "icons/arrow_left", anchor::bottomLeft, 45);
    addTurn("TurnRight", "icons/arrow_right", anchor::bottomRight, -45);
    // The framing depends on the screen's shape, so position, pitch, field of view and lens shift
    // are worked out again together for each orientation.
    ui.oriented([camera = rig.mainCam](kit::Node, bool) {
        const TowerFraming framing = frameTower(rows, screen::size());
        camera->object().setPosition(framing.position).setEuler({framing.pitch, 0, 0});
        camera->fieldOfView = framing.fieldOfView;
        camera->lensShift = framing.lensShift;
    });
}

} // namespace

/// Cubes and characters ask the board and the camera rig for things, so both stand here, switched off.
void levelScene::buildPrototype(Scene& scene) {
    GameControll& controller = addController(scene);
    (GameControll::instance ? *GameControll::instance : controller).typeGameplay = GameControll::gamplayType::Conquer;
    addSoundBank(scene);
    auto& effects = scene.add("VFXControll").add<VFXControll>();
    auto& board = scene.add("TowerControll").add<TowerControll>();
    auto& rig = scene.add("CameraControll").add<CameraControll>();
    board.setEnabled(false);
    rig.setEnabled(false);
    // One more than the ten rows given to the prototype; the crown is set at the same height of
    // eleven cube sides.
    board.ren = rows + 1;
    LevelScene level{scene, controller, board, rig, effects, kit::screen(scene, "HUD"), false};

    addCameraRig(level);
    addCubes(level);
    addInvaders(level);
    addMasonry(level);
    addScenery(level);
    addCubeEffects(level);
    board.crownInstance->setPosition(Vec3(0, cube::side * (rows + 1), 0));

    auto& prototype = scene.add("Prototype").add<Prototype>();
    prototype.ren = rows;
    prototype.ledgePrefab = ledge();
    // The board is captured by reference, so it has to live as long as the prototype can ask for
    // cubes. Each call makes a new cube under the board's object.
    prototype.gajos = [&board] { return board.makeCube(board.object(), platform::random().integer(0, colors)); };
    // The archer's column 28 and the soldier's column 0 are two columns, or 24 degrees, apart.
    for (const auto& [kind, col] : {std::pair{NPC::npcType::soldier, 0}, {NPC::npcType::archer, 28}})
        prototype.NpcChars.emplace_back(addCharacter(level, kind, col, footOf(col, 1.09f)));
    addLookout(level);
    addControls(level);
}
