#pragma once

#include <string_view>
#include <vector>

struct Feature;

/// What faces the player in the first tower of a feature that no lesson explains: one of its kind, and beside it the
/// only groups near, which are those that work it.
///
/// Its rows run from the top down. `X` is the newcomer, `a` to `d` are cubes of four colours, `*` is a bomb, and `.` is
/// a cube unlike its neighbours.
struct Stage {
    static constexpr int width = 7;
    /// In the tower. In the drawing it is the last row but one.
    static constexpr int newcomersRow = 3;

    enum class Digit {
        Usual,
        OfGroup, ///< It lies over a cube of the group `a`.
        First,   ///< It is the first in its order.
        Charged, ///< It fires after the first move.
    };

    std::vector<std::string_view> rows;
    Digit digit = Digit::Usual;

    /// For a row of the tower. Above and below the drawing, all is `.`.
    char partAt(int row, int x) const;

    static const Stage& of(const Feature& feature);
};
