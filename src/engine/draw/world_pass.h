#pragma once

#include "engine/draw/mesh_painter.h"
#include "engine/draw/occluder.h"

class Backdrop;
class ImageEffect;

/// Draws what one camera sees. The backdrop goes first, then solid meshes from near to far, then all that blends from
/// far to near. The driver paints the first two while the rest is gathered.
class WorldPass {
public:
    explicit WorldPass(Batcher& batcher) : batcher(batcher), meshPainter(batcher) {}

    void draw(const Camera& camera);

private:
    enum class Stage { Solid, CutOut, Translucent, OnTop };
    struct Item {
        Stage stage;
        int order;
        float rank;
        unsigned serial;
        const Renderer* renderer;
        Walls hiddenWalls = 0;
    };

    static Stage stageOf(const Renderer& renderer);
    static const MeshRenderer* solidPillar(const Object& eye);
    void gather(const Mat4& worldToClip, const Viewpoint& view);
    void hideInnerWalls();
    void drawBackdrop(const Backdrop& backdrop);
    void drawEffect(const ImageEffect& effect);
    void redrawBent(const ImageEffect& effect);

    Batcher& batcher;
    MeshPainter meshPainter;
    std::vector<Item> items;
    TileJoints tiles;
    HiddenZone hidden;
};
