/*
 * Draws a camera's view by filling one sorted list and walking it once, stage by stage. The zone
 * behind a solid pillar is worked out first, because both the backdrop and `gather` leave out what
 * it covers. `hideInnerWalls` then notes on the items of solid tiles which walls to skip, and the
 * mesh painter receives those notes. Image effects on the camera's object come last, over the
 * finished picture.
 */
#include "engine/draw/world_pass.h"

#include "engine/camera.h"
#include "engine/draw/camera_effects.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/draw/painter.h"
#include "engine/object.h"

#include <algorithm>
#include <tuple>

namespace {

using Mode = Batcher::Mode;

/// The planes that bound a camera's view, facing inwards.
class Frustum {
public:
    // Transposing turns glm's columns into rows. Each pair of planes is w plus and w minus one
    // axis: i = 0 gives w + x, i = 1 gives w - x. Dividing by the normal's length makes the
    // results distances that can be compared with a radius.
    explicit Frustum(const Mat4& worldToClip) {
        const Mat4 rows = glm::transpose(worldToClip);
        for (int i = 0; i < 6; ++i) {
            const Vec4 plane = i % 2 ? rows[3] - rows[i / 2] : rows[3] + rows[i / 2];
            planes[i] = plane / glm::length(Vec3(plane));
        }
    }

    // Fails only when the sphere lies wholly behind one plane. Near a corner of the view, a sphere
    // just outside may pass, which costs a draw but loses nothing.
    bool meets(const Renderer::Sphere& sphere) const {
        return std::ranges::all_of(planes, [&](const Vec4& plane) {
            return glm::dot(Vec3(plane), sphere.center) + plane.w >= -sphere.radius;
        });
    }

private:
    std::array<Vec4, 6> planes;
};

bool shines(const Material& material) {
    return material.glow.a > 0 || material.rim.a > 0 || material.grey > 0;
}

template <class Effect, class Draw>
void forEachShown(const Object& eye, Draw draw) {
    for (const Component* component : eye.components())
        if (auto* effect = dynamic_cast<const Effect*>(component); effect && effect->isLive() && effect->visible)
            draw(*effect);
}

} // namespace

// `onTop` outranks everything else. A mesh faded below full alpha counts as translucent even if
// its material is opaque.
WorldPass::Stage WorldPass::stageOf(const Renderer& renderer) {
    if (renderer.onTop) return Stage::OnTop;
    const MeshRenderer* mesh = renderer.asMesh();
    if (!mesh || mesh->color.a * mesh->material.tint.a < 0.998f) return Stage::Translucent;
    const Blend kind = mesh->material.blend;
    return kind == Blend::Opaque ? Stage::Solid : kind == Blend::CutOut ? Stage::CutOut : Stage::Translucent;
}

const MeshRenderer* WorldPass::solidPillar(const Object& eye) {
    const Occluder* occluder = eye.find<Occluder>();
    if (!occluder || !occluder->pillar) return nullptr;
    const MeshRenderer& pillar = *occluder->pillar;
    // Only a solid pillar will do, since things behind a translucent one would show through it.
    return pillar.isLive() && pillar.visible && stageOf(pillar) == Stage::Solid ? &pillar : nullptr;
}

void WorldPass::gather(const Mat4& worldToClip, const Viewpoint& view) {
    const Frustum frustum(worldToClip);
    items.clear();
    for (const Renderer* renderer : Renderer::all()) {
        if (!renderer->visible || renderer->color.a <= 0) continue;
        const Renderer::Sphere sphere = renderer->worldBounds();
        if (sphere.radius <= 0 || !frustum.meets(sphere) || renderer->onCanvas()) continue;
        if (!renderer->onTop && hidden.holds(sphere)) continue;
        // A flat thing is sorted by where it stands, however tall it is.
        const Vec3 place = renderer->asMesh() ? sphere.center : renderer->object().worldPosition();
        const float distance = glm::dot(place - view.position, view.forward) - renderer->sortingBias;
        // Ranks sort upwards. A floor at distance 10 with radius 50 ranks 60, after a box at 20
        // with radius 1, which ranks 21. Blended things at 5 and 9 rank -5 and -9, so the farther
        // is drawn first.
        const Stage stage = stageOf(*renderer);
        // A large solid thing mostly lies behind or around the small ones: a floor, a tower's core.
        // The few that shine come last, or the many that share their draw call would pay for the shader.
        if (stage == Stage::Solid)
            items.push_back(
                {stage, shines(renderer->asMesh()->material), distance + sphere.radius, renderer->serial, renderer});
        else
            items.push_back({stage, renderer->sortingOrder, -distance, renderer->serial, renderer});
    }
    // Stages sort in the order of the enum, which `draw` relies on. `serial` settles ties, so
    // equal things do not swap places between frames.
    std::ranges::sort(items, {},
                      [](const Item& item) { return std::tie(item.stage, item.order, item.rank, item.serial); });
}

// `tiles` keeps pointers to `hiddenWalls` inside `items`, so the list must be sorted already and
// must not change until `join` has written through them.
void WorldPass::hideInnerWalls() {
    tiles.clear();
    for (Item& item : items)
        if (const MeshRenderer* mesh = item.renderer->asMesh(); item.stage == Stage::Solid && mesh->isTile)
            tiles.add(*mesh->mesh, mesh->object().worldMatrix(), item.hiddenWalls);
    tiles.join();
}

void WorldPass::draw(const Camera& camera) {
    const Object& eye = camera.object();
    const Quat turn = eye.worldRotation();
    const Viewpoint view{eye.worldPosition(), turn * axis::right, turn * axis::up, turn * axis::forward};
    const Mat4 worldToClip = camera.projection() * camera.view();
    const MeshRenderer* pillar = solidPillar(eye);
    hidden = pillar ? HiddenZone(*pillar, worldToClip, view) : HiddenZone();
    batcher.clearDepth();
    forEachShown<Backdrop>(eye, [this](const Backdrop& backdrop) { drawBackdrop(backdrop); });
    batcher.startPainting();

    gather(worldToClip, view);
    hideInnerWalls();
    meshPainter.begin(camera, view);

    Painter painter(batcher, worldToClip, true);
    // Shared by all the calls of `drawStage`, which must therefore follow the order of the enum. A
    // stage called too early would find another stage's item and draw nothing.
    auto next = items.begin();
    const auto drawStage = [&](Stage stage, Mode mode) {
        batcher.mode = mode;
        for (; next != items.end() && next->stage == stage; ++next) {
            if (const MeshRenderer* mesh = next->renderer->asMesh()) {
                meshPainter.draw(*mesh, next->hiddenWalls);
                // Blended meshes get their fringes at once, to keep the order from far to near.
                // Those of solid meshes wait until every solid mesh is drawn.
                if (stage != Stage::Solid) meshPainter.drawFringes();
                continue;
            }
            painter.setTransform(next->renderer->object().worldMatrix());
            next->renderer->paint(painter, view);
        }
    };
    drawStage(Stage::Solid, Mode::Solid);
    batcher.startPainting();
    batcher.mode = Mode::Translucent;
    meshPainter.drawFringes();
    drawStage(Stage::CutOut, Mode::CutOut);
    drawStage(Stage::Translucent, Mode::Translucent);
    drawStage(Stage::OnTop, Mode::Flat);

    forEachShown<ImageEffect>(eye, [this](const ImageEffect& effect) { drawEffect(effect); });
}

void WorldPass::drawBackdrop(const Backdrop& backdrop) {
    const Vec2 screen = batcher.size();
    const Picture& picture =
        screen.x > screen.y && backdrop.landscapePicture ? backdrop.landscapePicture : backdrop.picture;
    if (!picture || backdrop.color.a <= 0) return;
    // The larger zoom fills the screen and the excess is cropped around `focus`. A square picture
    // of 500 on a screen of 1000 by 500 grows to 1000 by 1000; with a focus of 0.5, the middle
    // half of its height shows.
    const Vec2 zoom = screen / picture.size();
    const Vec2 pixels = picture.size() * std::max(zoom.x, zoom.y);
    const Vec2 share = screen / pixels, corner = (1.f - share) * backdrop.focus;
    const Box2 shown{corner, corner + share};
    batcher.mode = backdrop.color.a < 1 ? Mode::Flat : Mode::Cover;
    const Region region = picture.source()->region(batcher.atlas, pixels, batcher.sharpness, false, shown);
    // On whole pixels, so that no crack opens between the parts around it.
    Box2 hole{glm::ceil(hidden.onScreen.min * screen) / screen, glm::floor(hidden.onScreen.max * screen) / screen};
    // Rounding inwards can turn a thin hole inside out: 10.2 to 10.8 pixels becomes 11 to 10. The
    // strips around it would then overlap.
    if (hole.empty()) hole = {};
    for (const Box2& part :
         {Box2{{0, 0}, {1, hole.min.y}}, Box2{{0, hole.max.y}, {1, 1}}, Box2{{0, hole.min.y}, {hole.min.x, hole.max.y}},
          Box2{{hole.max.x, hole.min.y}, {1, hole.max.y}}})
        if (!part.empty()) batcher.addScreenQuad(region, Batcher::pack(backdrop.color), shown, part);
}

void WorldPass::drawEffect(const ImageEffect& effect) {
    // Bending comes first, so the colour and brightness laid over the frame stay unbent and keep
    // their hue.
    if (effect.ripple != 0 || effect.grey > 0) redrawBent(effect);
    batcher.mode = Mode::Flat;
    if (effect.color.a > 0) {
        PictureSource* overlay = effect.overlay.source();
        batcher.addScreenQuad(overlay ? overlay->region(batcher.atlas, batcher.size(), batcher.sharpness, false)
                                      : Region{},
                              Batcher::pack(effect.color, effect.additive));
    }
    if (effect.brightness > 0)
        batcher.addScreenQuad({}, Batcher::pack(Color::white().withAlpha(effect.brightness), true));
}

// Redraws a copy of the frame on a grid whose texture coordinates shift along lines from the
// middle, following a sine wave. A growing `ripplePhase` moves the rings outwards.
void WorldPass::redrawBent(const ImageEffect& effect) {
    constexpr std::uint32_t cells = 24;
    constexpr float ringsToEdge = 3;
    const Region frame = batcher.copyOfFrame();
    // Keeps the rings round on an oblong screen: 1000 by 500 gives (1, 0.5).
    const Vec2 shape = batcher.size() / std::max(batcher.size().x, batcher.size().y);
    std::vector<Batcher::Vertex> grid;
    std::vector<std::uint32_t> order;
    for (std::uint32_t row = 0; row <= cells; ++row)
        for (std::uint32_t column = 0; column <= cells; ++column) {
            const Vec2 at = Vec2(column, row) / float(cells), fromMiddle = at * 2.f - 1.f;
            const float wave = std::sin(2 * pi * (glm::length(fromMiddle * shape) * ringsToEdge - effect.ripplePhase));
            // A row has 25 vertices, so the first cell uses 0, 25, 26 and 0, 26, 1. The last row
            // and column only close the cells before them.
            const auto here = static_cast<std::uint32_t>(grid.size()), above = here + cells + 1;
            grid.push_back({{fromMiddle, 0, 1},
                            at + fromMiddle * (wave * effect.ripple),
                            Batcher::pack(Color::white()),
                            Batcher::packEffect(Vec3(0), effect.grey)});
            if (row < cells && column < cells)
                order.insert(order.end(), {here, above, above + 1, here, above + 1, here + 1});
        }
    batcher.mode = Mode::Cover;
    batcher.add(frame.texture, grid, order);
}
