#pragma once

#include "engine/component.h"
#include "engine/template.h"

#include <string>
#include <vector>

class DrumMap;

/// The way along which the marker walks: node i stands on button slot i.
class PathEditor : public Component {
public:
    std::vector<Ref<Object>> path_objs;
};

/// The player's marker, a sibling of its path's nodes. It stands on the next level; after a first win it starts one
/// level back and walks there. On the side maps it then opens that level's window.
class MoveOnPath : public Component {
public:
    Ref<PathEditor> pathToFollow;
    Ref<DrumMap> Swiper;
    /// Set off on the next level as the walk begins. Optional.
    Template nextLevelVFX;
    /// World units a second.
    float speed = 4;

    void setLevel(std::string level) { leveltocall = std::move(level); }
    /// Puts it on a slot, which ends any walk.
    void setCurrent(int currentLvl);
    /// Steps back one node, and after a pause walks to the slot where it stood.
    void movePortrait();
    /// From the pause on.
    bool isWalking() const;
    /// Opens the next level's window, unless a lesson or a gift comes first.
    void ShowWindow();
    /// Dresses the marker as the cat that the player has chosen.
    void wearEquippedCat();

private:
    Routine walk();
    Object& node(int index) const;
    void pose(const char* clip);

    int currentNodo = 0;
    int shownCat = -1;
    std::string leveltocall;
};
