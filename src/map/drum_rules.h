#pragma once

/// The arithmetic of the drums. The story's levels are cut into parts of 35, each one turn of the drum, and into
/// worlds of 70.

#include <string>

namespace drumRules {

inline constexpr int storyLevels = 560;
inline constexpr int extraLevels = 25;
inline constexpr int eventLevels = 5;
inline constexpr int levelsPerPart = 35;
inline constexpr int levelsPerWorld = 70;
inline constexpr int worldCount = storyLevels / levelsPerWorld;
/// The story drum's angle over the whole scroll range: a little under sixteen turns.
inline constexpr float storyDegrees = 5740;

/// The levels, within their part, that have a gift. The first gift comes once.
inline constexpr int firstGiftLevel = 6;
inline constexpr int middleGiftLevel = 17;

/// The level that a slot shows. Level L always sits on slot (L - 1) mod `slots`, and the numbers change on the far
/// side.
int levelInSlot(int slot, int front, int slots);

/// The scenery is cut into pieces of half a turn, counted from 1. The odd ones take turns on the drum's first half and
/// the even ones on its second, each changing while it is out of sight.
struct Pieces {
    int first;
    int second;

    bool operator==(const Pieces&) const = default;
};
inline constexpr int storyPieces = 32;
inline constexpr int extraPieces = 2;
/// One more than the map's last piece is its end piece.
Pieces storyPiecesAt(int front);
Pieces extraPiecesAt(int front);
/// The names of their templates.
std::string storyPieceName(int piece);
std::string extraPieceName(int piece);

/// The highest level at which a prop, counted from 1, of a section, counted from 0, appears.
int propThreshold(int section, int prop, int propsPerSection);

} // namespace drumRules
