/*
 * Holds the lessons as one table of steps and answers two questions from it: what a given step of
 * a level does, and which levels have a lesson at all. A lesson begins at step 1 and goes on with
 * the number in each step's next, until stepOf finds no row for it. Levels that act alike share a
 * row, so one level's lesson is spread over several rows, joined only by level and step number.
 */
#include "tutorial/lesson_script.h"

#include <algorithm>

namespace lessons {
namespace {

constexpr unsigned StopHands = StopHudHand | StopTowerHand;
constexpr unsigned SayOk = Say | Ok;

// Built once, on the first call, and not changed afterwards, so the pointers that stepOf gives out
// stay valid. Level 46 goes from step 1 straight to 3, and level 3 shows text 3 in step 4, because
// its step 3 only pauses.
const std::vector<Step>& script() {
    // Levels, step, actions, board set-up; then the next step and the text, where they are not the usual ones.
    static const std::vector<Step> steps = {
        // Most lessons open by showing a move.
        {{1, 2, 3, 5, 7, 8, 12, 17, 58, 71, 89, 111, 130, 143, 152, 186}, 1, Mask | Say, 1},
        {{201, 212, 226, 237, 251, 328, 351, 434, 501, 601, 701, 834}, 1, Mask | Say, 1},
        // These first present something.
        {{160, 276, 426, 726, 1001, 1026}, 1, Mask | SayOk, 1},

        {{1}, 2, StopHands | Unmask | Say | ShowDrag},
        {{3}, 2, Say, 2},
        {{3}, 3, Pause},
        {.levels = {3}, .number = 4, .actions = Mask | Say, .setUp = 4, .text = 3},
        {{4}, 1, Mask | Say | Centred | Raised, 1},
        {{6}, 1, Mask | SayOk | Centred, 1},
        {{6}, 2, SayOk | Centred, 2},
        {{6}, 3, Say | Centred, 3},

        {{9}, 1, Mask | Say | Centred | OfferBooster, 1},
        {{13, 16, 18, 21}, 1, Mask | Say | Centred | OfferBooster},
        {{9, 13, 16, 18, 21}, 2, StopHudHand | Say, 2},
        {.levels = {21}, .number = 3, .actions = Clean | End, .setUp = 3, .next = 3},

        {{17}, 2, Clean | End, 2},
        {{28}, 1, Mask | SayOk},
        {{28}, 2, Mask | Say, 1},
        {{28}, 3, Say, 2},
        {{35}, 1, Mask | Say, 2},
        {{35}, 2, Clean, 3},
        {.levels = {46}, .number = 1, .actions = Mask | SayOk, .next = 3},
        {{46}, 3, Mask | Say, 1},
        {{46}, 4, SayOk, 2},
        {{46}, 5, Clean | End, 3},
        {{71, 201, 212, 237, 601}, 2, Clean, 2},
        {{89}, 2, StopHudHand | Say, 2},
        {{89, 160, 176, 186, 226, 426}, 3, Clean, 3},
        {{111, 130}, 2, SayOk, 2},
        {{130}, 3, Clean | End, 3},
        {{143, 152, 726}, 2, Say, 2},
        {{160}, 2, Say | Centred, 2},
        {{176}, 1, Mask | Say | Centred, 1},
        {{176}, 2, Mask | Say | Centred, 2},
        {{186}, 2, StopHands | SayOk, 2},
        {{226}, 2, StopHands | SayOk | PointAtMoves, 2},
        {{251, 276, 426, 434, 501}, 2, Mask | Say, 2},
        {{251, 328, 434, 501}, 3, Mask | Say, 3},
        {{251, 328, 351, 434}, 4, Clean, 4},
        {{276}, 3, SayOk, 3},
        {{276}, 4, Clean | End, 4},
        {{328, 351}, 2, StopHands | Say, 2},
        {{351}, 3, StopHands | Mask | SayOk | PointAtGoals, 3},
        {{501}, 4, StopHands | Mask | SayOk, 4},
        {{501}, 5, Clean, 5},
        {{701}, 2, Clean | Mask | SayOk, 2},
        {{726}, 3, Say, 3},
        {{834, 1001, 1026}, 2, Clean | Mask | Say, 2},
        {{834, 1001, 1026}, 3, Clean | Mask | Say, 3},
        {.levels = {834, 876}, .number = 4, .actions = Clean | End, .setUp = 4, .next = 4},
        {{876}, 1, SayOk, 1},
        {{876}, 2, Clean | SayOk, 2},
        {{876}, 3, Clean | SayOk, 3},
        {{1026}, 4, Clean | Mask | SayOk, 4},
    };
    return steps;
}

} // namespace

// The first matching row wins, so a second row for the same level and number would not be reached.
const Step* stepOf(int level, int number) {
    for (const Step& step : script())
        if (step.number == number && std::ranges::count(step.levels, level) > 0) return &step;
    return nullptr;
}

// A level counts only through a row for step 1. Repeats are not removed, so a level must stand in
// just one such row.
std::vector<int> levels() {
    std::vector<int> all;
    for (const Step& step : script())
        if (step.number == 1) all.insert(all.end(), step.levels.begin(), step.levels.end());
    // The rows are grouped by what they do, not by level.
    std::ranges::sort(all);
    return all;
}

} // namespace lessons
