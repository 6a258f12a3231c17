#pragma once

#include "engine/draw/material.h"
#include "engine/draw/mesh.h"
#include "engine/draw/renderer.h"

/// Shows a mesh. Its colour is the vertex colours times the picture, the material's tint and `color`.
class MeshRenderer : public Renderer {
public:
    SharedMesh mesh;
    Material material;
    /// Softens the stair-steps of a solid mesh's edges, for two triangles an edge. Switch it off for meshes that stand
    /// in their hundreds and whose rims are dark or hidden anyway.
    bool smoothEdges = true;
    /// Its picture is on a face that looks along -z. Seen from the side, where it makes the outline of a wall of its
    /// kind, it gets a narrower raster and smooth edges after all.
    bool isTile = false;

    Sphere bounds() const override;
    void paint(Painter&, const Viewpoint&) const final {}

private:
    const MeshRenderer* asMesh() const final { return this; }
};
