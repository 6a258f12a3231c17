#pragma once

#include "engine/component.h"

class Block;
class TowerControll;

/// Hides the cubes on the far side of the tower, and shows them again as the camera comes round. Hidden cubes cost
/// nothing to draw and make no sound or particles. It stands on the board's object.
class TowerOclusionCulling : public Component {
public:
    /// `force` also goes through the columns that seem to be in the right state, for when cubes have changed columns.
    void doOclusionCulling(bool force);
    /// A moving cube is in no column, and so may have missed the moment when its column came round.
    void showIfNear(Block& landed) const;

private:
    void onStart() override;
    void onUpdate() override;

    bool ocludedCol(int col) const;

    Ref<TowerControll> board;
    float lastAngle = 0;
};
