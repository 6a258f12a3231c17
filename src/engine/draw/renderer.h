#pragma once

#include "engine/component.h"
#include "engine/math.h"

#include <optional>
#include <span>

class Camera;
class MeshRenderer;
class Painter;

/// Where the camera that is drawing stands, and its axes.
struct Viewpoint {
    Vec3 position{0, 0, 0};
    Vec3 right{1, 0, 0};
    Vec3 up{0, 1, 0};
    Vec3 forward{0, 0, 1};
};

/// The base of everything that cameras draw. A renderer costs nothing in a step, and nothing in a frame while its
/// object is inactive. Solid meshes are drawn first; the rest by `sortingOrder`, then from far to near, hidden by solid
/// things in front of them. To draw something new out of pictures, override `bounds` and `paint`.
class Renderer : public Component {
public:
    struct Sphere {
        Vec3 center{0, 0, 0};
        float radius = 0;
    };

    Color color{1, 1, 1, 1};
    bool visible = true;
    int sortingOrder = 0;
    /// Counts as this much nearer to the camera when sorted against others of the same order.
    float sortingBias = 0;
    /// Drawn last, and not hidden by anything solid.
    bool onTop = false;

    /// Whether it is on and within the camera's view. Needs no drawing.
    bool seenBy(const Camera& camera) const;

    /// Holds all that it draws, in its object's own space; a radius of 0 when there is nothing to draw.
    virtual Sphere bounds() const = 0;
    Sphere worldBounds() const;
    /// The painter's transform is the object's own when this is called.
    virtual void paint(Painter& painter, const Viewpoint& view) const = 0;

    /// Those that are enabled on active objects.
    static std::span<Renderer* const> all();

protected:
    /// A subclass that overrides these calls them too.
    void onEnable() override;
    void onDisable() override;

    /// For what is not tied to its object's place.
    static constexpr Sphere everywhere{{0, 0, 0}, 1e9f};

    /// The object's transform with its rotation replaced by the camera's, but for its roll.
    Mat4 facing(const Viewpoint& view) const;

private:
    friend class WorldPass;
    virtual const MeshRenderer* asMesh() const { return nullptr; }
    /// Such a renderer is painted by its canvas, not by the cameras.
    bool onCanvas() const;

    int slot = -1;
    /// Breaks ties in sorting: what was enabled later is drawn later.
    unsigned serial = 0;
    /// The pose for which `underCanvas` was worked out; a new parent changes the pose.
    mutable std::optional<std::uint32_t> placeChecked;
    mutable bool underCanvas = false;
};
