// What a frame of a crowded tower costs, beside the bare frame that is its yardstick.

#include "engine/draw/drawing.h"
#include "engine/camera.h"
#include "engine/draw/camera_effects.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/draw/particle_system.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/loop.h"
#include "engine/scene.h"
#include "engine/screen.h"
#include "platform/headless/headless_machine.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

namespace {

constexpr int width = 540, height = 960;
constexpr int rows = 12, columns = 30;
constexpr float cubeSide = 0.21f;

// Makes 360 cubes in 12 rings of 30 round a core. The camera is a child of Rig, so turning Rig
// carries the view round the tower; timeFrames looks Rig up by that name.
void buildTower(Scene& scene) {
    Object& eye = scene.add("Rig").addChild("Camera", {0, 2.3f, -4.4f});
    eye.lookAt({0, 1.25f, 0});
    eye.add<Camera>().fieldOfView = 52;
    eye.add<Backdrop>().picture = "scenery/backdrop_meadow";

    auto& core = scene.add("Core", {0, rows * cubeSide / 2, 0}).add<MeshRenderer>();
    // The core is 0.1 taller than the rows, 2.62 against 2.52, and shares their middle, so it
    // stands out by 0.05 at either end.
    core.mesh = meshes::cylinder(0.85f, rows * cubeSide + 0.1f).tinted(Color::hex(0xe3c08f)).share();

    // One mesh serves all the cubes. It is moved 0.9 off its own origin, so a cell on the tower's
    // axis need only be turned to put its cube in the ring.
    const SharedMesh cube = meshes::box(Vec3(cubeSide)).moved({0, 0, -0.9f}).share();
    const char* colors[] = {"yellow", "red", "blue", "purple", "green"};
    for (int i = 0; i < rows * columns; ++i) {
        // Whole division gives the row: cube 65 is in row 2, at a height of 2.5 * 0.21 = 0.525.
        Object& cell = scene.add("Cube", {0, (i / columns + 0.5f) * cubeSide, 0});
        cell.setEuler({0, i * 360.f / columns, 0});
        auto& renderer = cell.add<MeshRenderer>();
        renderer.mesh = cube;
        // Squaring mixes the colours along a ring: i = 10 gives 100 / 7 = 14, and 14 % 5 = 4 is
        // green.
        renderer.material.picture = fmt::format("board/face_{}", colors[i * i / 7 % 5]);
        if (i % 7 != 0) continue;
        // It stands at -1.02, just before the cube's face at -0.9 - 0.105 = -1.005, so the face
        // does not cover it.
        auto& obstacle = cell.addChild("Obstacle", {0, 0, -1.02f}).add<SpriteRenderer>();
        obstacle.picture = "board/bomb";
        obstacle.size = Vec2(cubeSide);
    }
    scene.add("Sparks", {0, 1.2f, -1.2f}).add<ParticleSystem>().settings = {.pictures = {"fx/star", "fx/spark"},
                                                                            .loop = true,
                                                                            .prewarm = true,
                                                                            .rate = 150,
                                                                            .lifetime = 1,
                                                                            .speed = {0.5f, 1.5f},
                                                                            .size = {0.08f, 0.2f},
                                                                            .spin = {-200, 200},
                                                                            .gravity = {0, -1, 0}};
}

void paintHud(Painter& painter) {
    for (int i = 0; i < 12; ++i) {
        // Two rows of six: i = 7 gives x = 10 + 88 = 98 and y = 860. The last button of a row ends
        // at 530, within the width of 540.
        const Vec2 corner{10 + i % 6 * 88, i < 6 ? 16 : 860};
        painter.drawSliced("ui/button_blue", {corner, corner + 80.f}, Slices::all(40, 0.5f));
        painter.draw("icons/wand", {corner + 12.f, corner + 68.f});
        painter.drawText(std::to_string(i), TextStyle{.size = 22}.outlined(), {corner, corner + 30.f});
    }
}

/// The tower on a machine of its own, for as long as this lives.
struct Stage {
    Stage() {
        screen::setSize(width, height);
        scenes::define("Tower", buildTower);
        scenes::load("Tower");
        drawing::setOverlay(paintHud);
        loop::step();
    }
    // Members are destroyed after this body, so the loop shuts down while the machine still
    // exists.
    ~Stage() { loop::shutDown(); }

    platform::HeadlessMachine machine;
};

void timeFrames(benchmark::State& state, void (*draw)(int, int, drawing::Target)) {
    Stage stage;
    if (!stage.machine.window().beginFrame()) return state.SkipWithError("no OpenGL ES 3");
    Object& rig = scenes::active().get("Rig");
    // One frame is drawn before the timed loop, so that what only a first frame costs is not
    // counted.
    draw(width, height, drawing::Target::Offscreen);
    for (auto _ : state) {
        rig.rotate({0, 1, 0});
        loop::step();
        draw(width, height, drawing::Target::Offscreen);
        drawing::finish();
    }
    // Both counts are those of the last frame alone, not a mean over the run.
    state.counters["draw_calls"] = drawing::lastFrame().drawCalls;
    state.counters["triangles"] = drawing::lastFrame().triangles;
}

// The same scene stepped without any drawing, to tell the cost of the step from that of the frame.
void undrawnStep(benchmark::State& state) {
    Stage stage;
    for (auto _ : state) loop::step();
}

} // namespace

BENCHMARK_CAPTURE(timeFrames, bare, drawing::drawBareFrame)
    ->UseRealTime()
    ->MeasureProcessCPUTime()
    ->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(timeFrames, tower, drawing::drawFrame)
    ->UseRealTime()
    ->MeasureProcessCPUTime()
    ->Unit(benchmark::kMillisecond);
BENCHMARK(undrawnStep)->Unit(benchmark::kMicrosecond);
