#pragma once

/// The older title paid for each level with troops.

#include "engine/component.h"

#include <string>

/// The older start button. With too few troops it does nothing.
class RunLevel : public Component {
public:
    int level = 1;
    std::string typeLevel = "Conquer";
    /// Cleared by the start, so that a second press pays nothing.
    bool runGame = true;
    /// The scrolled map, whose place is kept for the next visit.
    Ref<Object> mapa;

    void runLevel();
};

/// Writes "owned/room" into each entry of a row of troops. An entry's first child has the troop's name, and its fourth
/// is the label.
class CharCounter : public Component {
public:
    Ref<Object> characters;
    /// Set it to have the counts written again.
    bool setChars = true;

private:
    void onUpdate() override;
};
