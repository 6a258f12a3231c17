#pragma once

#include <span>
#include <string_view>

/// What a feature is like, and so which others it cannot share a tower with.
namespace trait {
enum : unsigned {
    anchor = 1 << 0,   ///< stays put and lets nothing fall past
    stone = 1 << 1,    ///< static cubes
    climber = 1 << 2,  ///< brings invaders
    hanging = 1 << 3,  ///< belongs to a cell and not to its cube
    sinker = 1 << 4,   ///< must reach the ground
    riser = 1 << 5,    ///< floats to the top
    blasting = 1 << 6, ///< fires blasts, or calls for them
    fragile = 1 << 7,  ///< must be kept out of blasts
    hazard = 1 << 8,   ///< can lose the level
    fixture = 1 << 9,  ///< never leaves
    turning = 1 << 10, ///< moves cubes sideways
    falls = 1 << 11,   ///< More can come down with the refills.
    spreads = 1 << 12,
};
} // namespace trait

/// One thing that a level can be about: an obstacle in one of its uses, or a kind of goal.
struct Feature {
    enum class Role {
        Body,     ///< cheap enough to draw a whole motif with
        Trim,     ///< costly, so it takes only a motif's trim
        Jewel,    ///< a few, spread round the tower
        Colours,  ///< cubes to collect
        Invaders, ///< `code` is how often one wears a helmet
        Rings,
        Scatter, ///< It has no cell code, and the game places it.
    };
    /// What the last digit of the cell code is made of.
    enum class Digit { None, Colour, Hits, Timer, Symbol, Charge };
    /// The part of the tower in which a jewel sits.
    enum class Band { Ground, Low, Middle, High, NearTop };

    std::string_view name;
    /// The story level in which it first appears.
    int debut;
    Role role;
    /// The template's key of its goal; empty when it only helps or hinders.
    std::string_view goal;
    int code = 0;
    /// Roughly how many moves one of them takes.
    float cost = 1;
    unsigned is = 0;
    unsigned shuns = 0;
    Digit digit = Digit::None;
    /// For a jewel: where, how many at most, and how much goal each one makes.
    Band band = Band::Middle;
    int most = 0;
    float yield = 1;
    /// The cell code of a source that stands by and makes more.
    int source = 0;

    bool isShape() const { return role == Role::Body || role == Role::Trim; }
    bool getsOnWith(const Feature& other) const;

    /// In the order of their debuts.
    static std::span<const Feature> all();
    /// Throws `std::invalid_argument` for a name that none has.
    static const Feature& named(std::string_view name);
};
