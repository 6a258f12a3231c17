#pragma once

/// A sound as it is written down: notes for the soundfont's instruments, and gestures for the few things that no
/// instrument can do. assets/sounds/README.md describes the text.

#include <string>
#include <string_view>
#include <vector>

struct Note {
    double start;
    double length;
    int key;
    int velocity;
};

struct Track {
    static constexpr int drums = -1;

    /// A General MIDI program, or `drums`.
    int program = 0;
    double volume = 1;
    double pan = 0;
    std::vector<Note> notes;
};

/// A tone, a band of noise or a little voice that glides through its pitches.
struct Glide {
    enum class Kind { Tone, Noise, Voice };

    Kind kind;
    double start = 0;
    double length = 0.2;
    double volume = 1;
    /// The share of the length spent swelling; the rest dies away.
    double attack = 0.03;
    /// For a tone, its overtones; for noise, the width of the band; for a voice, its roughness.
    double edge = 0.3;
    /// Pulses a second.
    double flutter = 0;
    std::vector<double> pitches{440};
    std::string vowels = "a";
};

/// Times are in seconds.
struct Score {
    std::vector<Track> tracks;
    std::vector<Glide> glides;
    /// Where the longest line ends.
    double length = 0;
    bool loops = false;
    bool stereo = false;
    double reverb = 0.15;
    /// Of the loudest moment, in decibels below full scale.
    double level = -19;
};

/// Throws `std::runtime_error`, naming the line, for a text that is no score.
Score parseScore(std::string_view text);
