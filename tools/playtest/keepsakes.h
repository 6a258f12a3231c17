#pragma once

#include <set>
#include <string>

/// What the story map shows or gives only once: its gifts, lessons, post card, promotions and cats. Two players who
/// have won the same levels must have the same, however they played.
class Keepsakes {
public:
    /// Notes what is on the screen, for a player with this many levels won.
    void look(int won);
    /// Notes what the saves hold at the end.
    void readSaves();
    /// Fails unless the other player has just the same.
    void requireSameAs(const Keepsakes& other) const;

    std::size_t count() const { return notes.size(); }

private:
    std::set<std::string> notes;
};
