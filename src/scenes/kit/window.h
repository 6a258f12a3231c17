#pragma once

#include "scenes/kit/node.h"
#include "ui/window_animation.h"

namespace kit {

/// A framed column that grows to hold what is added to it, and scales down to fit the screen. Its object carries the
/// `WindowAnimation`; under it are "Shade" and "Panel", and in the panel "Frame", "Ribbon" (with "Title") and "Close".
/// Children placed with `at` count from the panel. Windows are drawn over every screen, the last opened on top.
class Window : public Node {
public:
    WindowAnimation& animation() const { return self->get<WindowAnimation>(); }
    Node titleLabel() const { return (*this)["Ribbon"]["Title"]; }
    Node closeButton() const { return inner->child("Close"); }

    /// What the close button and the back key do in place of `HideWindow`.
    template <class Owner, class Call>
    Window onClose(Owner& owner, Call call) const {
        return closeWith(owner, bound(owner, call));
    }
    /// The back key still closes it, unless it `ignoresBack`.
    Window withoutClose() const;
    Window ignoresBack() const;
    /// Without the cream frame: a prize or a picture straight on the shade.
    Window frameless() const;
    Window hue(Hue ribbonHue) const;
    /// Keeps room on the screen for what stands over the frame (a cat peeking out), or under it.
    Window headroom(float above, float below = 0) const;
    /// A box over the ribbon and behind the frame, with headroom for it: put a cat or a picture into it.
    Node topper(float height = 300) const;

private:
    friend class Node;

    Window(Node root, const Words& title);
    Window closeWith(const Tracked& owner, std::function<void()> call) const;
};

} // namespace kit
