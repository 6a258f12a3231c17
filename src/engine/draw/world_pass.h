#pragma once

#include "engine/draw/mesh_painter.h"

class Backdrop;
class ImageEffect;

/// Draws what one camera sees. Solid meshes go first, from near to far, and the backdrop after them, so that few
/// pixels are painted twice; all that blends follows from far to near.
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
    void gather(const Mat4& worldToClip, const Viewpoint& view);
    void hideInnerWalls();
    void drawBackdrop(const Backdrop& backdrop);
    void drawEffect(const ImageEffect& effect);
    void redrawBent(const ImageEffect& effect);

    Batcher& batcher;
    MeshPainter meshPainter;
    std::vector<Item> items;
    TileJoints tiles;
};
