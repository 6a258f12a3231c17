#pragma once

#include "playtest/level_trial.h"
#include "storage/level_template.h"

#include <vector>

/// The value that this share of further draws can be expected to stay within.
float quantile(std::vector<int> values, float share);

/// One player's plays of a draft, with moves to spare. Such a play tells how many moves its seed needs, so a few dozen
/// give the win rate of every budget at once.
class Rehearsal {
public:
    /// What a play needs that no budget wins.
    static constexpr int never = 120;

    Rehearsal(LevelId level, LevelTemplate draft, bot::Style style, int firstSeed);

    /// Plays on, with that many moves, until there are that many plays or the draft proves broken.
    void playUpTo(int count, int moves);
    /// Plays one of them again with other moves, and through its ending.
    LevelTrial replay(int index, int moves) const;

    const std::vector<LevelTrial>& trials() const { return played; }
    int plays() const { return static_cast<int>(played.size()); }
    /// A play got stuck, or was left without the means to meet a goal.
    bool isBroken() const;
    /// The moves that each play needs to be won.
    std::vector<int> needs() const;
    /// The share of the plays that this budget wins, and that hazards end within it.
    float wonWith(int moves) const;
    float beatenWithin(int moves) const;

private:
    LevelId level;
    LevelTemplate draft;
    bot::Style style;
    int firstSeed;
    std::vector<LevelTrial> played;
};
