#pragma once

#include "engine/canvas/control.h"

class Slider;

/// A window onto a longer child, moved by drags and the wheel, with inertia and springy ends. Add a `Mask` to hide the
/// rest. The content hangs from the view's top edge (its left edge, when horizontal) by anchor and pivot.
class ScrollView : public Control {
public:
    Ref<Widget> content;
    bool horizontal = false;
    /// Can be pulled a little beyond its ends.
    bool elastic = true;
    /// Canvas units for one notch.
    float wheelStep = 200;
    /// With the new `position`.
    Signal<float> changed;

    /// Keeps the two in step, both ways. The bar's value is the position.
    void attachBar(Slider& slider);

    /// From 0 at the bottom (or left) to 1 at the top (or right).
    float position() const;
    void setPosition(float value);
    /// Canvas units from the top (or left).
    float offset() const { return scrolled; }
    void setOffset(float value);
    void glideTo(float targetOffset);
    /// Brings something in the content to the middle of the view, as far as the ends allow.
    void reveal(const Object& item, bool glide = false);
    bool isMoving() const;

    void afterChildren() override;

protected:
    /// The largest offset.
    float range() const;
    /// The offset that puts `item` in the middle.
    float offsetOf(const Object& item) const;
    /// Sets the offset without a word to anyone.
    void restAt(float value) { scrolled = value; }
    /// The finger has let go, at this speed of the offset.
    virtual void settle(float speed);
    bool onWheel(float notches) override;

private:
    void onPress(Vec2 point) override;
    bool takesDrag(Vec2 direction) const override;
    void onDrag(Vec2 point, Vec2 delta) override;
    void onRelease() override;

    void moveTo(float value);
    Routine coast(float speed);
    Routine glide();

    Ref<Slider> bar;
    float scrolled = 0;
    float goal = 0;
    float dragSpeed = 0;
    bool gliding = false;
};

/// A scroll view that always comes to rest on a page. The pages are the active children of the content.
class SnapList : public ScrollView {
public:
    Signal<int> pageChanged;

    int page() const { return current; }
    /// Clamps.
    void goToPage(int index, bool glide = true);
    void nextPage() { goToPage(current + 1); }
    void previousPage() { goToPage(current - 1); }

    void afterChildren() override;

private:
    void settle(float speed) override;
    bool onWheel(float notches) override;
    std::vector<Object*> pages() const;

    int current = 0;
    /// The way to the page is being measured, which lays out the list.
    bool turning = false;
};
