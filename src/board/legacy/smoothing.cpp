/*
 * Recolours isolated cubes in place, row by row from 0, so a cube is compared with neighbours that
 * the same pass may already have changed.
 */
#include "board/legacy/smoothing.h"

#include "board/block.h"
#include "platform/random.h"

#include <algorithm>

void reduceFragmentation(const TowerGrid<Block*>& cubes, TowerSize size, int highestRow) {
    // The row above is read for each cube, so `highestRow` must itself be a row of the grid.
    for (int r = 0; r < highestRow; ++r)
        for (int c = 0; c < size.cols; ++c) {
            Block& cube = *cubes(r, c);
            const int around[] = {cubes(r, size.left(c))->color, cubes(r, size.right(c))->color,
                                  cubes(r + 1, c)->color};
            const bool likeBelow = r > 0 && cubes(r - 1, c)->color == cube.color;
            if (!likeBelow && !cube.staticBlock && std::ranges::count(around, cube.color) == 0)
                cube.setMaterial(platform::random().pick(around));
        }
}
