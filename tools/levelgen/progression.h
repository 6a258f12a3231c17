#pragma once

#include "playtest/level_id.h"

#include <cstdint>
#include <vector>

struct Feature;
struct Motif;

/// What one level is to be, before anything is drawn.
struct LevelPlan {
    LevelId id;
    /// The leading one first. A lesson has none, and no motif: its tower is made by hand.
    std::vector<const Feature*> features;
    const Motif* motif = nullptr;
    int rows = 0;
    int colours = 0;
    /// How many moves the thorough player should take in a middling play, and how often it should win.
    int length = 0;
    float winRate = 1;
    /// How much more often it may win, for the casual player's sake, before another drawing is sought.
    float leeway = 0;
    /// It carries the warning sign on the map.
    bool hard = false;
    /// It is a lesson, or the first level with its leading feature.
    bool gentle = false;
    /// It is gentle, or the first practice of its leading feature, or one of the first levels.
    bool learning = false;
    /// Its only obstacle is new, and no lesson explains it.
    bool debut = false;
    std::uint64_t seed = 0;

    int obstacleCount() const;
    /// Leaves out the last obstacle. Where no goal remains, colours take its place.
    void simplify();

    /// The moves that each feature may cost. Goals advance side by side, so the shares add up to more than the length.
    float share() const;
    /// The feature that the motif's body or trim is drawn with, if any.
    const Feature* body() const;
    const Feature* trim() const;
    /// The moves that one copy of a motif costs, and that all its copies may.
    float costOf(const Motif& shape) const;
    float shapeBudget() const;
};

/// The plans of all levels, in the order of `LevelId::all`, and the same every time.
std::vector<LevelPlan> planLevels();
