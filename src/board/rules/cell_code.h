#pragma once

#include <optional>

/// What a cell code of a level template asks for. Its tens are the condition code, which names an
/// item; its last digit is the cube's colour, counted from 1, and often tells the item something too.
struct CellCode {
    /// The last digit that asks for slime instead of a colour.
    static constexpr int iceDigit = 9;
    /// The code of a gap, which the refill closes.
    static constexpr int vacant = 92;

    std::optional<int> color; ///< none: a random cube
    bool isStatic = false;
    bool hasEater = false;
    bool hasItem = false;
    int condition = 0;
    int digit = 0;
};

/// Colours beyond `colorCount` wrap around.
CellCode readCellCode(int code, int colorCount);
