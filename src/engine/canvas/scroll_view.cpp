/*
 * Keeps one offset, `scrolled`, and shifts the content object by it. Drags, wheel notches and
 * calls from code change it through `moveTo`, which tells the bar and raises `changed`, while a
 * layout pass goes through `afterChildren`, which corrects it silently. A release leads through
 * `settle` to a routine named `motion`, and a press or a new target stops that routine first.
 * Sizes come from the last layout, so whatever measures on demand lays out beforehand. The paged
 * list overrides `settle` and `onWheel` to finish on a page.
 */
#include "engine/canvas/scroll_view.h"

#include "engine/canvas/canvas.h"
#include "engine/canvas/slider.h"
#include "engine/canvas/walk.h"
#include "engine/object.h"
#include "engine/time.h"

#include <algorithm>

namespace {

// Coasting and gliding share this name, so stopping it ends either one and `isMoving` covers both.
constexpr std::string_view motion = "motion";
/// Canvas units a second.
constexpr float restingSpeed = 12;
constexpr float pageFlickSpeed = 400;
/// The share of a fling's speed that is left after a second.
constexpr float inertia = 0.08f;
/// The share of the way that a glide covers in a step.
constexpr float glideShare = 0.2f;
/// How much of a drag counts beyond an end.
constexpr float overpull = 0.35f;
constexpr float leastHandleShare = 0.1f;

} // namespace

float ScrollView::range() const {
    const int along = horizontal ? 0 : 1;
    return content ? std::max(0.f, content->placedRect().size()[along] - widget().placedRect().size()[along]) : 0;
}

// An upright view counts from the bottom, so its share is flipped: 150 of a range of 600 gives
// 0.75. With nothing to scroll it is 1 when upright and 0 when horizontal.
float ScrollView::position() const {
    const float share = range() > 0 ? clamp01(scrolled / range()) : 0;
    return horizontal ? share : 1 - share;
}

void ScrollView::setPosition(float value) {
    canvas::layOut(object());
    setOffset((horizontal ? value : 1 - value) * range());
}

void ScrollView::setOffset(float value) {
    stop(motion);
    canvas::layOut(object());
    moveTo(std::clamp(value, 0.f, range()));
}

void ScrollView::glideTo(float targetOffset) {
    if (!object().isActiveInTree()) return setOffset(targetOffset);
    stop(motion);
    canvas::layOut(object());
    goal = std::clamp(targetOffset, 0.f, range());
    run(motion, glide());
}

// Adds up positions from the item to the content, without scale or rotation, then measures from
// the leading edge. With the content's top at 0, the item's middle at -500 and a view 400 high,
// that is 500 - 200 = 300. The result isn't clamped.
float ScrollView::offsetOf(const Object& item) const {
    const Widget* box = item.find<Widget>();
    Vec2 middle = box ? box->placedRect().center() : Vec2(0);
    for (const Object* each = &item; each && each != &content->object(); each = each->parent())
        middle += Vec2(each->origin() + each->position());
    const Box2 whole = content->placedRect();
    const Vec2 half = widget().placedRect().size() / 2.f;
    return horizontal ? middle.x - whole.min.x - half.x : whole.max.y - middle.y - half.y;
}

// `offsetOf` reads placed rects before the callee gets to its own layout, hence this one.
void ScrollView::reveal(const Object& item, bool glide) {
    canvas::layOut(object());
    glide ? glideTo(offsetOf(item)) : setOffset(offsetOf(item));
}

bool ScrollView::isMoving() const {
    return isRunning(motion);
}

void ScrollView::attachBar(Slider& slider) {
    bar = slider;
    slider.changed.connect(*this, [this](float value) {
        // `moveTo` sets the bar, which calls back here with the same position; the comparison ends
        // that loop.
        if (value != position()) setPosition(value);
    });
}

// Doesn't clamp, since elastic moves go past the ends. `scrolled` changes before anyone is told,
// so listeners read the new position.
void ScrollView::moveTo(float value) {
    if (value == scrolled || !content) return;
    scrolled = value;
    content->object().setPosition(horizontal ? Vec2(-scrolled, 0) : Vec2(0, scrolled));
    if (bar) bar->setValue(position());
    changed(position());
}

void ScrollView::afterChildren() {
    if (!content) return;
    // Layout raises no events: it may or may not happen in a step.
    if (!isHeld() && !isMoving()) scrolled = std::clamp(scrolled, 0.f, range());
    content->object().setPosition(horizontal ? Vec2(-scrolled, 0) : Vec2(0, scrolled));
    if (!bar) return;
    const float view = widget().placedRect().size()[horizontal ? 0 : 1];
    // A view of 400 over a content of 1000 has a range of 600, which gives a handle of 400 / 1000
    // = 0.4.
    bar->handleShare = std::max(leastHandleShare, view / std::max(view + range(), 1.f));
    bar->setValueQuietly(position());
    if (bar->handle) bar->handle->object().setScale(range() > 0 ? 1.f : 0.f);
    // The bar was arranged before the content's length was known.
    bar->beforeChildren();
    CanvasWalk::placeChildren(bar->object(), bar->widget().placedRect());
}

void ScrollView::onPress(Vec2) {
    // A press catches a moving list, and a release without a drag then starts from speed 0.
    stop(motion);
    dragSpeed = 0;
}

// Inside another scroll view, only drags along its own axis are taken; the router offers the
// others to the controls further out.
bool ScrollView::takesDrag(Vec2 direction) const {
    const ScrollView* outer = object().parent() ? object().parent()->findAbove<ScrollView>() : nullptr;
    const bool sideways = std::abs(direction.x) > std::abs(direction.y);
    return !outer || sideways == horizontal;
}

void ScrollView::onDrag(Vec2, Vec2 delta) {
    const float pixelsPerUnit = std::max(glm::length(Vec2(object().worldMatrix()[0])), 1e-3f);
    const float moved = (horizontal ? -delta.x : delta.y) / pixelsPerUnit;
    dragSpeed = blend(dragSpeed, moved / gameTime::stepLength, 0.4f);
    const float wanted = scrolled + moved;
    const float within = std::clamp(wanted, 0.f, range());
    // Past an end only a part of the move counts: at 598 of 600, a move of 10 leads to 598 + 3.5 =
    // 601.5.
    moveTo(wanted == within || !elastic ? within : scrolled + moved * overpull);
}

void ScrollView::onRelease() {
    settle(dragSpeed);
}

void ScrollView::settle(float speed) {
    run(motion, coast(speed));
}

bool ScrollView::onWheel(float notches) {
    if (range() <= 0) return false;
    // Notches add up during a glide: from offset 100, two quick ones of -1 aim at 300 and then at
    // 500.
    glideTo((isMoving() && gliding ? goal : scrolled) - notches * wheelStep);
    return true;
}

Routine ScrollView::coast(float speed) {
    gliding = false;
    while (std::abs(speed) > restingSpeed) {
        const float wanted = scrolled + speed * gameTime::stepLength;
        const float within = std::clamp(wanted, 0.f, range());
        moveTo(elastic ? wanted : within);
        // The power makes the slowing independent of the step's length. Past an end the speed
        // drops to 0.35 of itself in each step, so 1000 is below `restingSpeed` after five.
        speed *= wanted == within ? std::pow(inertia, gameTime::stepLength) : overpull;
        co_await nextFrame();
    }
    // The goal is within the range, so a list that coasted past an end springs back.
    goal = std::clamp(scrolled, 0.f, range());
    co_await glide();
}

Routine ScrollView::glide() {
    gliding = true;
    // Steps by a share of the way only creep up on the goal, so the last half unit is covered in
    // one move.
    while (std::abs(goal - scrolled) > 0.5f) {
        moveTo(blend(scrolled, goal, glideShare));
        co_await nextFrame();
    }
    moveTo(goal);
}

std::vector<Object*> SnapList::pages() const {
    std::vector<Object*> all;
    if (!content) return all;
    for (Object* child : content->object().children())
        if (child->isActive() && !child->isDoomed()) all.push_back(child);
    return all;
}

void SnapList::goToPage(int index, bool glide) {
    const std::vector<Object*> all = pages();
    if (all.empty()) return;
    const int before = std::exchange(current, std::clamp(index, 0, static_cast<int>(all.size()) - 1));
    // `current` is already the new page, so the layout inside `reveal` would put the list there at
    // once and leave nothing to glide over.
    turning = true;
    reveal(*all[current], glide);
    turning = false;
    if (current != before) pageChanged(current);
}

void SnapList::afterChildren() {
    // Stays on its page when the pages change size.
    const std::vector<Object*> all = pages();
    if (!turning && !isHeld() && !isMoving() && current < static_cast<int>(all.size())) restAt(offsetOf(*all[current]));
    // Comes second, because it clamps the offset set above and places the content by it.
    ScrollView::afterChildren();
}

void SnapList::settle(float speed) {
    const std::vector<Object*> all = pages();
    const auto distance = [&](const Object* each) { return std::abs(offsetOf(*each) - offset()); };
    int nearest = static_cast<int>(std::ranges::min_element(all, {}, distance) - all.begin());
    // A quick flick turns the page even when the drag was too short to bring another one nearest.
    // `goToPage` clamps the result and does nothing without pages.
    if (nearest == current && std::abs(speed) > pageFlickSpeed) nearest += speed > 0 ? 1 : -1;
    goToPage(nearest);
}

// One page for a notch of any size. The wheel is used up even on the last page, so no list further
// out moves.
bool SnapList::onWheel(float notches) {
    goToPage(current + (notches < 0 ? 1 : -1));
    return true;
}
