#pragma once

/// The measures of a cube and of the tower that thirty of them make.
///
/// A cube's object stands on the tower's axis and is turned to its column; the cube itself lies out along the object's
/// -x, so scaling the object pushes it out of the wall. Whatever is put on a cube takes the pose of its mesh: the
/// cube's centre, with x to the viewer's right, y up and the face at z = `faceZ`.

#include "engine/math.h"

namespace cube {

inline constexpr int colorCount = 7;
/// By colour index, as the pictures are named.
inline constexpr const char* colorNames[colorCount] = {"yellow", "red", "blue", "purple", "green", "orange", "pink"};
inline constexpr Color colors[colorCount] = {Color::hex(0xffc62e), Color::hex(0xf2504f), Color::hex(0x3b9cf0),
                                             Color::hex(0xa262ea), Color::hex(0x5cc646), Color::hex(0xff8c2e),
                                             Color::hex(0xff86c2)};

/// The width and the height of the face.
inline constexpr float side = 0.21f;
inline constexpr float depth = 0.2f;
inline constexpr float faceZ = -depth / 2;
/// From the axis to the face.
inline constexpr float towerRadius = 1;
/// The turn from a cube's object to its mesh, and from a column's angle to the camera rig that faces it.
inline constexpr float facingYaw = 90;

} // namespace cube
