#pragma once

/// Cut-out figures: a tree of objects with a flat picture each, drawn as one thing in the order of the tree, parents
/// first. A figure shows in the world and on the canvas alike. Its units are those of its art, with y up.
///
///     Object& body = addPart(bee, "Body", {0, 0}, "map/bee");
///     addPart(body, "Wing", {10, 30}, "map/bee_wing", {0, 20});
///     bee.add<Figure>().unit = 0.01f;

#include "engine/draw/painter.h"
#include "engine/draw/renderer.h"
#include "engine/object.h"

/// One picture of a figure. Without a picture it shows nothing.
class FigurePart : public Component {
public:
    Picture picture;
    /// Where the picture's middle lies, from the object about which it turns.
    Vec2 offset{0};
    /// Tints the parts under it too.
    Color color;
};

Object& addPart(Object& parent, std::string name, Vec2 at, Picture picture = {}, Vec2 offset = Vec2(0));

/// Draws the parts under its object, in the object's xy plane.
class Figure : public Renderer {
public:
    /// World or canvas units to one unit of the art.
    float unit = 0.01f;
    /// How far the figure can reach from its object, in units of the art.
    float reach = 600;
    /// Always faces the camera.
    bool billboard = false;
    /// Its colour is multiplied by `color`.
    Paint look;

    Sphere bounds() const override { return {Vec3(0), reach * unit}; }
    void paint(Painter& painter, const Viewpoint& view) const override;
};
