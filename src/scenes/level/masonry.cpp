#include "scenes/level/level_scene.h"

#include "board/cube_shape.h"
#include "board/tower_controll.h"
#include "engine/camera.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/draw/occluder.h"
#include "engine/physics.h"
#include "engine/scene.h"
#include "level/camera_controll.h"
#include "scenes/level/effect_kit.h"

namespace {

constexpr int segments = 48;
constexpr Color dark = Color::hex(0x3b2a4f);
constexpr float floorHeight = -cube::side / 2;
constexpr float coreRadius = cube::towerRadius - cube::depth;
constexpr float rimRadius = cube::towerRadius + 0.07f;
/// Between two floors, of which one lies on the other.
constexpr float hair = 0.003f;

/// A round wall that shows its picture once in every three segments.
Mesh band(float radius, float bottom, float top) {
    constexpr int perPicture = 3;
    const auto corner = [&](int segment, int along, float v) {
        const Vec3 out = aroundAxis(axis::up, -360.f * static_cast<float>(segment + along) / segments) * -axis::forward;
        const float u = static_cast<float>(segment % perPicture + along) / perPicture;
        return Mesh::Vertex{out * radius + axis::up * blend(bottom, top, v), out, {u, v}};
    };
    Mesh mesh;
    for (int i = 0; i < segments; ++i) {
        mesh.addTriangle(corner(i, 0, 0), corner(i, 0, 1), corner(i, 1, 1));
        mesh.addTriangle(corner(i, 0, 0), corner(i, 1, 1), corner(i, 1, 0));
    }
    return mesh;
}

Mesh floorAt(float radius, float height) {
    return meshes::disc(radius, segments).moved({0, height, 0});
}

MeshRenderer& addSolid(Object& parent, std::string name, SharedMesh mesh, Picture picture, bool lit = true) {
    MeshRenderer& renderer = parent.addChild(std::move(name)).add<MeshRenderer>();
    renderer.mesh = std::move(mesh);
    renderer.material.picture = std::move(picture);
    renderer.material.lit = lit;
    return renderer;
}

void addPedestal(Object& pedestal) {
    constexpr float step = floorHeight - 0.17f;
    constexpr float ground = step - 0.16f;
    constexpr float plinthRadius = rimRadius + 0.14f;
    static const SharedMesh ledge = floorAt(rimRadius + 0.03f, floorHeight).share();
    // As dark as the cubes' borders, so that its smooth edge stands for theirs.
    static const SharedMesh footing = floorAt(cube::towerRadius + 0.014f, floorHeight + hair).share();
    static const SharedMesh rim = band(rimRadius + 0.03f, step, floorHeight).share();
    static const SharedMesh tread = meshes::ring(rimRadius, plinthRadius, 0, segments).moved({0, step, 0}).share();
    static const SharedMesh plinth = band(plinthRadius, ground, step).share();
    // Only what shows around the plinth.
    static const SharedMesh shadow =
        meshes::ring(plinthRadius - 0.02f, 1.55f, 0, segments).moved({0, ground, 0}).share();

    addSolid(pedestal, "Ledge", ledge, "scenery/ledge", false);
    addSolid(pedestal, "Footing", footing, {}, false).color = dark;
    addSolid(pedestal, "Rim", rim, "scenery/rim");
    addSolid(pedestal, "Tread", tread, {}, false).color = Color::hex(0xeee6f4);
    addSolid(pedestal, "Plinth", plinth, "scenery/plinth");
    addSolid(pedestal, "Shadow", shadow, "scenery/shadow", false).material.blend = Blend::Blended;
}

/// The dark wall behind the cubes, as high as the level makes the tower.
class Core : public Component {
public:
    Ref<Object> roof;

private:
    void onStart() override { object().setScale({1, roof->position().y - cube::side - floorHeight, 1}); }
};

void addCore(Object& core, Object& roof, Object& eye) {
    static const SharedMesh shaft = meshes::cylinder(coreRadius, 1, 20, false).moved({0, 0.5f, 0}).share();
    core.add<Core>().roof = roof;
    MeshRenderer& wall = addSolid(core, "Wall", shaft, {}, false);
    wall.color = dark;
    wall.smoothEdges = false;
    eye.add<Occluder>().pillar = wall;
    // Four crossed slabs keep a tap on a gap from reaching the cubes behind the tower.
    for (const float angle : {0.f, 45.f, 90.f, 135.f})
        core.addChild("Slab").setEuler({0, angle, 0}).add<Collider>(Vec3(1.7f, 1, 0.7f), Vec3(0, 0.5f, 0));
}

/// The roof's object stands one row above the entry row, which its rim covers.
void addRoof(Object& roof) {
    constexpr float eaves = -1.5f * cube::side;
    constexpr float top = -0.085f;
    static const SharedMesh rim = band(rimRadius, eaves, top).share();
    // The lawn's edge is a mesh's edge, which is smoothed; drawn in a picture that lies so flat it would be ragged.
    constexpr float lawnRadius = rimRadius * 0.88f;
    static const SharedMesh coping = floorAt(rimRadius, top - hair).share();
    static const SharedMesh lawn = floorAt(lawnRadius, top).share();
    addSolid(roof, "Rim", rim, "scenery/rim");
    addSolid(roof, "Coping", coping, {}, false).color = Color::hex(0xf6e4bd);
    addSolid(roof, "Lawn", lawn, "scenery/lawn", false);

    SpriteRenderer& crown = fx::sprite(roof.addChild("Top", {0, top, 0}), "scenery/crown", 0.44f);
    crown.object().name = "Crown";
    crown.pivot = {0.5f, 0.04f};
    crown.billboard = true;
}

} // namespace

void levelScene::addMasonry(LevelScene& level) {
    addPedestal(level.scene.add("Pedestal"));
    Object& roof = level.scene.add("CrownBox");
    addRoof(roof);
    addCore(level.scene.add("Core", {0, floorHeight, 0}), roof, level.rig.mainCam->object());
    level.board.crownInstance = roof;
}
