/*
 * Gives the board what it needs to make cubes: a factory for coloured blocks, templates for empty
 * cubes and the selection mark, and the combo label. The factory holds one constant kit of face
 * pictures and of decal, ornament and gem templates, and the blocks it makes all point to that
 * kit. Coloured and empty cubes share a single mesh as well. Pieces laid on a face stand at
 * different small distances before it, 0.003 for the decal, 0.008 for the selection and 0.02 for
 * the ornament, so that none lies in the plane of another.
 */
#include "scenes/level/level_scene.h"

#include "board/block.h"
#include "board/gem.h"
#include "board/ornament_size.h"
#include "board/tower_controll.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/draw/world_text.h"
#include "engine/physics.h"
#include "engine/scene.h"
#include "level/effects/vanishing_label.h"
#include "scenes/level/effect_kit.h"

namespace {

// Distance from the tower's axis to the middle of a cube; its outer face then lies at towerRadius.
constexpr float centreRadius = cube::towerRadius - cube::depth / 2;

/// Ten triangles: a face, and four walls that narrow towards the tower's axis. The rounding, the lip and the highlight
/// are all in the picture.
SharedMesh makeCubeMesh() {
    constexpr float half = cube::side / 2;
    constexpr Vec2 outline[] = {{-half, -half}, {-half, half}, {half, half}, {half, -half}};
    const auto onFace = [](Vec2 at) {
        // Neighbours overlap by a hair, or their walls would glint through the seam.
        return Mesh::Vertex{{at.x * 1.01f, at.y, cube::faceZ}, -axis::forward, at / cube::side + 0.5f};
    };
    Mesh mesh;
    for (const Vec2 corner : outline) mesh.vertices.push_back(onFace(corner));
    // A fan from corner 0: i takes the values 1 and 2, which gives the triangles 0-1-2 and 0-2-3.
    for (std::uint32_t i = 1; i + 1 < std::size(outline); ++i) mesh.indices.insert(mesh.indices.end(), {0, i, i + 1});

    // The walls round a gap must close it: the tower is hollow behind them, since walls between cubes are not drawn.
    const auto near = [](Vec2 at) { return Vec3(at.x * 1.002f, at.y, cube::faceZ); };
    // Similar triangles aim the wall at the axis: the back is cube::depth nearer to it than the
    // face, so its width shrinks to (towerRadius - depth) / towerRadius of the front. The height
    // stays, since the axis is vertical.
    const auto behind = [&](Vec2 at) {
        return Vec3(near(at).x * (1 - cube::depth / cube::towerRadius), at.y, -cube::faceZ);
    };
    // A patch only 0.01 wide keeps the walls to one tone; the whole picture would repeat the
    // face's drawing on them.
    const Box2 plainPatch{{0.12f, 0.4f}, {0.13f, 0.41f}};
    for (int i = 0; i < 4; ++i) {
        const Vec2 a = outline[i], b = outline[(i + 1) % 4];
        mesh.addQuad(behind(a), behind(b), near(b), near(a), Color::hex(0xd8d0e0), plainPatch);
    }
    return mesh.share();
}

// The mesh is built on the first call and shared from then on, so a change to it would show on
// every cube. No picture is set here; emptyCube sets its own on the renderer that is returned.
MeshRenderer& addCubeMesh(Object& object) {
    static const SharedMesh shape = makeCubeMesh();
    MeshRenderer& renderer = object.add<MeshRenderer>();
    renderer.mesh = shape;
    renderer.smoothEdges = false;
    renderer.isTile = true;
    return renderer;
}

// The template keeps the bare pointer until it is built, so the text must live that long; the
// callers pass literals. The same holds for ornament().
Template emptyCube(const char* picture) {
    return {"EmptyCube", [=](Object& object) {
                addCubeMesh(object).material.picture = picture;
                object.add<Collider>(Vec3(cube::side, cube::side, cube::depth));
            }};
}

/// One column wide and two rows high.
Template ornament(const char* picture) {
    return {"Ornament", [=](Object& object) {
                OrnamentSize& size = object.add<OrnamentSize>();
                size.sy = 2;
                // The object's origin is the middle of the upper cube, so the picture's middle
                // lies half a cube lower, on the seam between the two rows.
                Object& look =
                    fx::sprite(object, picture, cube::side, {0, -cube::side / 2, cube::faceZ - 0.02f}).object();
                look.tag = "Ornament";
                Collider& ledge = look.add<Collider>(Vec3(cube::side / 2, cube::side, 0.1f), Vec3(0, 0, -0.08f));
                ledge.senses = true;
            }};
}

void buildGem(Object& object) {
    // The coin is a child of this object, so its width of 0.15 starts out as 0.0015: the gem is
    // all but invisible until something scales it up.
    object.setScale(0.01f);
    object.add<Gem>().particleColect = fx::oneShot("GemPickup", {fx::debris({"board/gem"}, 1, 0.1f)});
    Collider& reach = object.add<Collider>(Vec3(cube::side / 2));
    reach.isTrigger = true;
    reach.pickable = false; // a finger means the cube behind it
    SpriteRenderer& coin = fx::sprite(object, "board/gem", 0.15f);
    coin.billboard = true;
    coin.object().add<GemRotation>();
}

std::shared_ptr<const CubeKit> makeKit() {
    constexpr const char* marks[CubeKit::markCount] = {"", "_row", "_column", "_bomb", "_burst"};
    auto kit = std::make_shared<CubeKit>();
    // The mark is an index into the suffixes: mark 1 gives board/face_, then the colour's name,
    // then _row. A larger markCount needs a new suffix too, since an entry without one would be a
    // null pointer.
    for (int color = 0; color < cube::colorCount; ++color)
        for (int mark = 0; mark < CubeKit::markCount; ++mark)
            kit->faces[color][mark] = std::string("board/face_") + cube::colorNames[color] + marks[mark];
    kit->decalPrefabOptions = {{"Decal", [glint = Picture("board/decal_glint")](Object& object) {
                                    object.setPosition({0, 0, cube::faceZ - 0.003f});
                                    SpriteRenderer& sprite = object.add<SpriteRenderer>();
                                    sprite.picture = glint;
                                    sprite.size = Vec2(cube::side);
                                }}};
    kit->ornaments = {ornament("board/ornament_window"), ornament("board/ornament_banner")};
    kit->gemPrefab = {"Gem", buildGem};
    return kit;
}

void buildSelectionMark(Object& object) {
    SpriteRenderer& frame = fx::sprite(object, "board/selection", cube::side * 1.04f, {0, 0, cube::faceZ - 0.008f});
    tween::punchScale(frame.object(), Vec3(0.22f, 0.22f, 0), 0.25f, 2);
    // It dims to 0.6 and comes back, 0.45 seconds each way, so a full pulse takes 0.9.
    tween::fade(frame, 0.6f, 0.45f).ease(Ease::InOutSine).loops(Tween::forever, Tween::Loop::Yoyo);
}

VanishingLabel& addComboLabel(Scene& scene) {
    Object& object = scene.add("ComboLabel");
    VanishingLabel& label = object.add<VanishingLabel>();
    label.originPos = object.addChild("Origin");
    label.finalPos = object.addChild("Final", {0, 0.35f, 0});
    // The text has a child of its own beside the two markers, so moving it leaves both ends of its
    // path in place.
    label.textContainer = object.addChild("Text");
    WorldText& text = label.textContainer->add<WorldText>();
    text.style.size = 0.17f;
    text.billboard = text.onTop = true;
    label.textLabel = text;
    return label;
}

} // namespace

void levelScene::addCubes(LevelScene& level) {
    level.board.makeCube = [kit = makeKit()](Object& board, int color) {
        Block* block = nullptr;
        // The builder sets the local through a reference, so it must have run by the time
        // buildObjects returns.
        buildObjects([&] {
            Object& object = board.addChild("Cube", {0, -100, 0});
            object.tag = "Block";
            // The block's origin stays on the tower's axis and its body sits out along -x, so
            // turning the object about y carries the cube round the tower. Depth therefore comes
            // first in this collider, while the mesh, modelled with its face along z, needs the
            // turn by facingYaw.
            object.add<Collider>(Vec3(cube::depth, cube::side, cube::side), Vec3(-centreRadius, 0, 0));
            Object& mesh = object.addChild("Mesh", {-centreRadius, 0, 0}).setEuler({0, cube::facingYaw, 0});
            addCubeMesh(mesh);
            block = &object.add<Block>();
            block->kit = kit;
            block->blockMesh = mesh;
            block->color = color;
        });
        return block;
    };
    level.board.emptyBlocks = {emptyCube("board/empty_0"), emptyCube("board/empty_0"), emptyCube("board/empty_1")};
    level.board.selectionPrefab = {"Selection", buildSelectionMark};
    level.board.comboLabel = addComboLabel(level.scene);
}
