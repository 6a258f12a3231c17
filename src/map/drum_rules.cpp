#include "map/drum_rules.h"

#include "core/game_controll.h"
#include "engine/math.h"

#include <fmt/format.h>

#include <algorithm>

namespace drumRules {
namespace {

/// The places in a part from which its first half, and the second half of the part before, are behind the player.
constexpr int firstHalfPassed = 21;
constexpr int secondHalfPassed = 5;
constexpr int extraFirstHalfPassed = 15;

} // namespace

int levelInSlot(int slot, int front, int slots) {
    const int lowest = std::max(1, front - (slots + 1) / 2);
    return lowest + wrap(slot + 1 - lowest, slots);
}

Pieces storyPiecesAt(int front) {
    front = std::min(front, storyLevels);
    const int part = GameControll::GetWorldNumber(front);
    const int place = front - part * levelsPerPart;
    return {2 * part + (place >= firstHalfPassed ? 3 : 1), 2 * part + (place >= secondHalfPassed || part == 0 ? 2 : 0)};
}

Pieces extraPiecesAt(int front) {
    return {front >= extraFirstHalfPassed ? extraPieces + 1 : 1, 2};
}

std::string storyPieceName(int piece) {
    return piece > storyPieces ? "WorldEnd" : fmt::format("World{:02}", piece);
}

std::string extraPieceName(int piece) {
    return piece > extraPieces ? "WorldEnd_DLC" : fmt::format("World_DLC_{:02}", piece);
}

int propThreshold(int section, int prop, int propsPerSection) {
    // The two sections of a part share its middle level.
    return propsPerSection * section + prop - (section + 1) / 2;
}

} // namespace drumRules
