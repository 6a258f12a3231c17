/*
 * Converts between the rig's yaw and the tower's columns.
 */
#include "board/rules/far_side.h"

#include <algorithm>
#include <cmath>

FarSide farSideAt(float rigYaw, TowerSize size) {
    const auto unit = static_cast<float>(size.degreesPerColumn());
    const auto columnAt = [&](int columnsAhead) {
        const float columns = (rigYaw + unit * static_cast<float>(columnsAhead)) / unit;
        return static_cast<int>(std::fmod(columns, static_cast<float>(size.cols)));
    };
    // With 12 columns, yaw 90 gives 4 and 9, which hides columns 5 to 8.
    return {columnAt(1), columnAt(size.cols / 2)};
}

int facingColumn(float rigYaw, TowerSize size) {
    const int degrees = (static_cast<int>(rigYaw - yawFacingFirstColumn) + 360) % 360;
    // Whole degrees may not divide evenly: seven columns of 51 would otherwise yield column 7 at
    // 359.
    return std::min(degrees / size.degreesPerColumn(), size.cols - 1);
}

float yawFacing(int col, TowerSize size) {
    return std::fmod(yawFacingFirstColumn + static_cast<float>(col * size.degreesPerColumn()), 360.f);
}
