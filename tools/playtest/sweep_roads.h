#pragma once

#include <string>
#include <vector>

/// A way to a place where there are buttons to press, as the lines of a script.
struct Road {
    std::string name;
    std::string lines;
};

/// The roads to every kind of map and level, state by state.
std::vector<std::vector<Road>> sweepRoads();
