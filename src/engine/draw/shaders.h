#pragma once

#include <array>

/// The variants of the engine's one shader, each compiled when first used. Software drawing pays for every instruction
/// in every pixel, so a batch gets only the features that it needs.
class Shaders {
public:
    struct Features {
        bool textured = true;
        bool effects = false;
        bool cutOut = false;
        bool masked = false;
    };

    Shaders() = default;
    ~Shaders();
    Shaders(const Shaders&) = delete;
    Shaders& operator=(const Shaders&) = delete;

    /// The picture is read from texture unit 0, the mask from unit 1.
    void use(Features features);

private:
    std::array<unsigned, 16> programs{};
};
