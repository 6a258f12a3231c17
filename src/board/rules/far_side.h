#pragma once

#include "board/rules/grid.h"

/// The band of columns that faces away from the camera: those strictly after `after` and strictly
/// before `before`, counting upwards around the tower.
struct FarSide {
    int after = 0;
    int before = 0;

    bool hides(int col) const { return before > after ? col > after && col < before : col > after || col < before; }
};

/// The rig's yaw, in degrees, at which the camera faces column 0.
constexpr float yawFacingFirstColumn = 90;

FarSide farSideAt(float rigYaw, TowerSize size);

/// The column in front of the camera.
int facingColumn(float rigYaw, TowerSize size);

/// The rig's yaw, from 0 up to 360, at which the camera faces a column.
float yawFacing(int col, TowerSize size);
