/*
 * Draws the canvas tree in the order of a fresh walk. For each item the masks of finished subtrees
 * are closed, then its components are painted in order with the alpha and grey inherited from
 * above. Its own mask is opened last, so it confines what lies under the object but not the
 * object's own graphics. Pushes and pops on the painter must stay paired, which the stack of open
 * masks sees to.
 */
#include "engine/canvas/canvas.h"
#include "engine/canvas/group.h"
#include "engine/canvas/image.h"
#include "engine/canvas/walk.h"
#include "engine/draw/renderer.h"
#include "engine/object.h"

namespace {

/// The masks that the painter has been given, each of which ends with the subtree of its object.
class OpenMasks {
public:
    explicit OpenMasks(Painter& target) : painter(target) {}

    void open(const CanvasItem& item, const Mask& mask) {
        const Image* shape = mask.usesPicture ? item.object->find<Image>() : nullptr;
        const Box2 rect = item.widget->placedRect();
        if (shape)
            painter.pushMask(shape->picture, shape->pictureBox(rect), false, shape->slices);
        else
            painter.pushClip(rect);
        entries.push_back({item.depth, shape != nullptr});
    }

    void closeDownTo(int depth) {
        // A mask opened at depth 2 stays for items at depth 3 and deeper, and closes at the next
        // item of depth 2 or less. `shaped` picks the pop that matches the push.
        for (; !entries.empty() && entries.back().depth >= depth; entries.pop_back())
            entries.back().shaped ? painter.popMask() : painter.popClip();
    }

private:
    struct Entry {
        int depth;
        bool shaped;
    };

    Painter& painter;
    std::vector<Entry> entries;
};

// Clears the z output of each column, so whatever is drawn lands in the plane of the screen.
Mat4 flattened(Mat4 transform) {
    for (int column = 0; column < 4; ++column) transform[column].z = 0;
    return transform;
}

void paintGraphic(Painter& painter, const Graphic& graphic, const CanvasItem& item) {
    if (!graphic.visible || graphic.color.a <= 0 || !item.widget) return;
    // Works on a copy, so inherited alpha and grey do not build up in the graphic from frame to
    // frame.
    Paint look = graphic.effects;
    look.color.a *= item.state.alpha;
    look.grey = std::max(look.grey, item.state.grey);
    graphic.paint(painter, item.widget->placedRect(), look);
}

/// A renderer knows nothing of groups, so it is lent their alpha while it paints.
void paintRenderer(Painter& painter, Renderer& renderer, const CanvasItem& item) {
    if (!renderer.visible) return;
    const float own = std::exchange(renderer.color.a, renderer.color.a * item.state.alpha);
    renderer.paint(painter, Viewpoint{});
    // Without this the lent alpha would be multiplied in again at every paint.
    renderer.color.a = own;
}

} // namespace

void canvas::paint(Painter& painter) {
    const CanvasWalk walk;
    OpenMasks masks(painter);
    for (const CanvasItem& item : walk.items()) {
        // Comes before the skips below, so a hidden item still ends the masks of the subtrees
        // before it.
        masks.closeDownTo(item.depth);
        if (item.state.alpha <= 0) continue;
        const Mat4 transform = flattened(item.state.distortion * item.object->worldMatrix());
        // Squashed flat in x or y, it has no area to show.
        if (glm::determinant(glm::mat2(transform)) == 0) continue;

        painter.growthAhead = item.state.growthAhead;
        const Mask* mask = nullptr;
        for (Component* component : item.object->components()) {
            if (!component->isEnabled()) continue;
            if (const auto* graphic = dynamic_cast<const Graphic*>(component)) {
                // Set anew for each component, because painting may replace it, as `Shade` does.
                painter.setTransform(transform);
                paintGraphic(painter, *graphic, item);
            } else if (auto* renderer = dynamic_cast<Renderer*>(component)) {
                painter.setTransform(transform);
                paintRenderer(painter, *renderer, item);
            } else if (!mask) {
                // The first enabled mask counts; further ones on the same object are ignored.
                mask = dynamic_cast<const Mask*>(component);
            }
        }
        if (mask && item.widget) {
            painter.setTransform(transform);
            masks.open(item, *mask);
        }
    }
    // No item follows the last subtree to close its masks.
    masks.closeDownTo(0);
}
