#pragma once

#include <string>
#include <vector>

/// A way to a place where there are buttons to press.
struct Road {
    std::string name;
    /// The player has an account, and is logged in: `logIn` comes before the lines.
    bool loggedIn;
    /// Of a script.
    std::string lines;

    static const char* const logIn;
};

/// The roads to every kind of map and level, in each of the states that change what is possible there. The last state
/// is the opposite of the first in every way, the last but one of the second, and so on.
std::vector<std::vector<Road>> sweepRoads();
