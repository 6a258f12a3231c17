#pragma once

#include <span>
#include <string_view>
#include <vector>

/// A drawn shape that is repeated round the tower. Its rows run from the top down: `#` is its body, `+` its trim,
/// `o` a good seat for something rare, and `.` is left to chance.
struct Motif {
    enum class Stance {
        Floats,
        Stands, ///< on the ground
        Wraps,  ///< Its copies join up and go all the way round.
    };

    std::string_view name;
    Stance stance;
    std::vector<std::string_view> rows;

    int width() const { return static_cast<int>(rows.front().size()); }
    int height() const { return static_cast<int>(rows.size()); }
    int count(char part) const;
    int fewestCopies() const;
    int mostCopies() const;

    static std::span<const Motif> all();
    /// Small ones, for the wide gaps between the copies of another.
    static std::span<const Motif> accents();
};
