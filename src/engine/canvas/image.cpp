/*
 * Fits pictures into their rectangles and paints the dimming shade. An image first works out the
 * box its picture covers, then draws it filled, sliced or plain. A shade ignores its rectangle and
 * derives its opacity from where its parent stands and how large it is shown.
 */
#include "engine/canvas/image.h"

#include "engine/canvas/canvas.h"
#include "engine/object.h"
#include "engine/screen.h"

#include <algorithm>

Box2 Image::pictureBox(const Box2& rect) const {
    if (fit == Fit::Stretch || !picture || slices.any()) return rect;
    const Vec2 shares = rect.size() / picture.size();
    // A 100 by 200 picture in a 300 by 300 rectangle has shares 3 and 1.5: Contain gives 150 by
    // 300, Cover 300 by 600, which `paint` clips.
    const float factor = fit == Fit::Contain ? std::min(shares.x, shares.y) : std::max(shares.x, shares.y);
    const Vec2 half = picture.size() * factor / 2.f;
    return {rect.center() - half, rect.center() + half};
}

void Image::paint(Painter& painter, const Box2& rect, Paint look) const {
    if (rect.empty() || fill.amount <= 0) return;
    look.color = look.color * color;
    const Box2 box = pictureBox(rect);
    if (fit == Fit::Cover) painter.pushClip(rect);
    if (fill.amount < 1)
        painter.drawFilled(picture, box, fill, look, slices);
    else if (slices.any())
        painter.drawSliced(picture, box, slices, look);
    else
        painter.draw(picture, box, look);
    if (fit == Fit::Cover) painter.popClip();
}

float Shade::strength() const {
    // Windows may rest a little below their full size.
    constexpr float fullFromScale = 0.75f;
    constexpr float goneAtDistance = 1000;
    const Object* holder = object().parent();
    if (!holder) return 1;
    const float shownScale = glm::length(Vec2(holder->worldMatrix()[0])) / canvas::scale();
    // A parent at half size and 250 units from its origin gives 0.667 * 0.75 = 0.5.
    return clamp01(shownScale / fullFromScale) * clamp01(1 - glm::length(Vec2(holder->position())) / goneAtDistance);
}

void Shade::paint(Painter& painter, const Box2&, Paint look) const {
    look.color = look.color * color.withAlpha(color.a * strength());
    if (look.color.a <= 0) return;
    // The box below is in screen pixels, so the object's own transform must not apply.
    painter.setTransform(Mat4(1));
    painter.draw({}, {Vec2(0), screen::size()}, look);
}
