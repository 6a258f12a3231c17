/*
 * A frame starts by posing the animations, then fills the batcher with the cameras' pictures and
 * the overlay, and ends by taking the counts. The batcher and the world pass live in one object,
 * made on first use and remade after a release. The overlay and the last counts are kept apart
 * from it, so they need no context and survive a release.
 */
#include "engine/draw/drawing.h"

#include "engine/animation/animator.h"
#include "engine/camera.h"
#include "engine/draw/painter.h"
#include "engine/draw/world_pass.h"
#include "engine/screen.h"

#include <epoxy/gl.h>
#include <glm/gtc/matrix_transform.hpp>

#include <utility>

namespace drawing {
namespace {

constexpr Color emptyScreen = Color::hex(0x3b2a4d);

// The world pass refers to the batcher, so the batcher must be declared first: it is then built
// before the pass and destroyed after it.
struct Graphics {
    Batcher batcher;
    WorldPass world{batcher};
};

/// Never freed by the program's exit, when the context may already be gone.
Graphics* current = nullptr;
FrameStats stats;

Graphics& graphics() {
    if (!current) current = new Graphics;
    return *current;
}

std::function<void(Painter&)>& overlay() {
    static std::function<void(Painter&)> paint;
    return paint;
}

void endFrame(Batcher& batcher) {
    batcher.endFrame();
    stats = {batcher.drawCalls, batcher.triangles, batcher.atlas.addedThisFrame()};
}

void drawCameras() {
    const std::vector<Camera*> cameras = Camera::all();
    // A camera with a solid background hides all those before it.
    std::size_t first = 0;
    // With background alphas 0, 1, 0, 1, 0 the cameras from index 3 on are drawn. Without a solid
    // one all are, over the first one's colour made opaque.
    for (std::size_t i = 0; i < cameras.size(); ++i)
        if (cameras[i]->background.a >= 1) first = i;
    graphics().batcher.clear(cameras.empty() ? emptyScreen : cameras[first]->background.withAlpha(1));
    for (const Camera* camera : std::span(cameras).subspan(first)) graphics().world.draw(*camera);
}

void draw(int width, int height, Target target, PictureSource::Sharpness sharpness) {
    Animator::poseAll();
    Batcher& batcher = graphics().batcher;
    batcher.beginFrame({width, height}, target == Target::Offscreen);
    batcher.sharpness = sharpness;
    batcher.atlas.hurried = sharpness != PictureSource::Sharpness::ExactNow;
    drawCameras();
    if (overlay()) {
        // The cameras may have left another mode behind.
        batcher.mode = Batcher::Mode::Flat;
        // The overlay works in the units of `screen::size()`, stretched over the target whatever
        // its size in pixels.
        Painter painter(batcher, glm::ortho(0.f, screen::size().x, 0.f, screen::size().y), false);
        overlay()(painter);
    }
    endFrame(batcher);
}

} // namespace

void setOverlay(std::function<void(Painter&)> paint) {
    overlay() = std::move(paint);
}

void drawFrame(int width, int height, Target target) {
    draw(width, height, target, PictureSource::Sharpness::ExactAtRest);
}

void drawBareFrame(int width, int height, Target target) {
    Batcher& batcher = graphics().batcher;
    batcher.beginFrame({width, height}, target == Target::Offscreen);
    const Region region =
        Picture::softDot().source()->region(batcher.atlas, batcher.size(), PictureSource::Sharpness::ExactNow, false);
    // The first quad replaces what is there, so no clearing is needed.
    for (Batcher::Mode mode : {Batcher::Mode::Cover, Batcher::Mode::Flat}) {
        batcher.mode = mode;
        batcher.addScreenQuad(region, Batcher::pack(Color::white()));
    }
    endFrame(batcher);
}

void finish() {
    glFinish();
}

Bitmap capture(int width, int height) {
    draw(width, height, Target::Offscreen, PictureSource::Sharpness::ExactNow);
    return graphics().batcher.readFrame();
}

FrameStats lastFrame() {
    return stats;
}

void release() {
    // The pointer is emptied too, so a second call does nothing and the next drawing builds
    // afresh.
    delete std::exchange(current, nullptr);
}

} // namespace drawing
