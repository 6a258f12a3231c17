#pragma once

#include <vector>

/// The highest story level at which each cat becomes available, in the order of the stored roster; 0 for one that no
/// level brings.
std::vector<int> catUnlockLevels();
