#pragma once

#include "engine/component.h"

#include <array>

class Picture;
class SpriteRenderer;
class WorldText;

/// One of the buttons round a drum. It shows whichever level its slot holds just now.
class LevelButton : public Component {
public:
    Ref<SpriteRenderer> body;
    Ref<WorldText> label;
    /// The row of stars, and the lit ones in the order in which they are earned.
    Ref<Object> starRow;
    std::array<Ref<Object>, 3> earnedStars;

    int level() const { return number; }
    void setLevel(int value);
    /// A level that is still to be won shows no stars at all.
    void showOpen(const Picture& look);
    void showDone(const Picture& look, int stars);

private:
    int number = 0;
};
