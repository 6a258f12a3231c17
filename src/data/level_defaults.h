#pragma once

#include <optional>
#include <string_view>
#include <vector>

/// The built-in settings of one of the first 50 levels. They stand in for a template until one has been read.
struct LevelDefaults {
    int ornamentFrecuency = 0;
    int ren = 0;
    float rotationSpeed = 0;
    float upSpeed = 0;
    int numChars = 0;
    int waves = 1;
    std::optional<int> towerHealt;
    float npcBaseSpeed = 0.5f;
    int avalibleMaterials = 5;
    int moves = -1;
    int c1 = -1, c2 = -1, c3 = -1, c4 = -1, c5 = -1;
    int bubbles = -1;
    int ironclad = -1;
    int minimunNumBlockSelection = 3;
    int col = 30;

    /// A whole-number setting by its template key.
    std::optional<int> find(std::string_view key) const;

    /// Level L is at L - 1.
    static std::vector<LevelDefaults> tapMode();
    static std::vector<LevelDefaults> pathMode();
};
