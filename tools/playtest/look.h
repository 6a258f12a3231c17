#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

/// What a player sees at one moment, part by part: enough to tell what has come of a tap, without drawing a frame.
struct Look {
    struct Part {
        /// The object's path.
        std::string path;
        std::string picture;
        /// Colour and grey.
        std::string paint;
        std::string text;
        /// The middle and the size, roughly.
        std::array<int, 4> place;

        bool operator==(const Part&) const = default;
    };

    static Look now();
    /// Without the number, or the emoji, by which one thing of a kind differs from the next.
    static std::string kindOf(std::string name);

    /// How the object looks, as a name that it shares with others of its list in the same state. The pictures and texts
    /// that tell those apart do not count.
    std::string stateOf(const std::string& path) const;
    /// Whether anything of the object shows, or this picture on it.
    bool shows(const std::string& path, std::string_view picture = {}) const;
    /// Whether `after` shows nothing that was not there before, somewhere, and all that has gone is this object.
    bool lostOnly(const std::string& path, const Look& after) const;

    bool operator==(const Look&) const = default;

    std::vector<Part> parts;
};
