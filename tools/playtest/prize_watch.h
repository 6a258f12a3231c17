#pragma once

#include <set>
#include <string>

/// The rule that a prize is covered by nothing but what the player opens from it. It goes by what is on the screen, and
/// asks the game nothing.
class PrizeWatch {
public:
    /// Throws a `PlayFailure` where the rule has been broken since the last look.
    void look();

private:
    /// The prize that showed at the last look, and what was open beneath it as it came.
    std::string prize;
    std::set<std::string> beneath;
};
