#pragma once

#include "engine/draw/renderer.h"
#include "engine/draw/text_style.h"

#include <string>

/// Lettering that stands in the world, in its object's xy plane. `color` tints it, outline and all.
class WorldText : public Renderer {
public:
    std::string text;
    /// Its size is in world units.
    TextStyle style = TextStyle{.size = 0.5f}.outlined();
    /// The box, centred on the object, that the text is fitted into. With (0, 0) the text takes the room it needs and
    /// its alignment says which side of it stands on the object.
    Vec2 box{0, 0};
    bool billboard = false;

    Sphere bounds() const override;
    void paint(Painter& painter, const Viewpoint& view) const override;
};
