#pragma once

/// Everything that a cat can do. The clips move these parts of the rig:
///
/// - "Cat" is all of it; "Whole" leaves the "Shadow" on the ground and turns about the cat's middle; "Stance" leans and
///   squashes about the feet; "Trunk" carries the "Head" and the arms.
/// - A positive turn lifts "ArmL", "ArmR", "LegL" and "LegR" outwards, and pricks "EarL" and "EarR".
/// - "Held" (in the right paw), "Toy" (on the ground), "Mood" (by the head) and "Balloons" show props.

#include "engine/animation/clip.h"

namespace cats {

/// A clip in the rig's own terms. The cat breathes, swishes its tail and blinks unless told otherwise.
class Act {
public:
    Act(std::string name, float seconds);
    operator Clip() const { return clip; }

    Act& loop();
    /// What the cat does next if nobody tells it, so that it never stands frozen.
    Act& then(std::string next);
    /// Names of the art in cats/face; an empty one leaves that feature as it is.
    Act& face(const std::string& eyes, const std::string& mouth, float from = 0, float to = 1);
    /// Shows art from cats/props.
    Act& prop(std::string_view part, const std::string& art, float from = 0, float to = 1);
    /// A prop that floats beside the head.
    Act& mood(const std::string& art, float from = 0, float to = 1);

    Act& arms(const Keys& both) { return arms(both, both); }
    Act& arms(const Keys& left, const Keys& right) { return turn("ArmL", left).turn("ArmR", right); }
    /// Longer arms, which read better beside the large head when they are raised.
    Act& reach() { return scale("ArmL", 1.18f).scale("ArmR", 1.18f); }
    Act& legs(const Keys& both) { return legs(both, both); }
    Act& legs(const Keys& left, const Keys& right) { return turn("LegL", left).turn("LegR", right); }
    Act& ears(const Keys& both) { return turn("EarL", both).turn("EarR", both); }
    Act& head(const Keys& keys) { return turn("Head", keys); }
    Act& tail(const Keys& keys) { return turn("Tail", keys); }
    Act& lean(const Keys& keys) { return turn("Stance", keys); }
    Act& squash(const Keys& keys);
    /// Hops on the spot, squashing on each landing.
    Act& hop(float height, float hops);
    /// Lifts the feet in turn.
    Act& march(float height, float steps);
    Act& sit();

    Act& x(std::string_view part, const Keys& keys);
    Act& y(std::string_view part, const Keys& keys);
    Act& turn(std::string_view part, const Keys& keys);
    Act& scale(std::string_view part, const Keys& keys);
    /// Spins about the upright, like a paper doll.
    Act& twirl(const Keys& width);

private:
    Clip clip;
};

/// The HUD mascot's reactions, which the tutorial's avatar and the intro share. "Idle" comes first.
std::vector<Clip> mascotClips();
/// What cats do on the map and in the album, with "Walk" and "Fly".
std::vector<Clip> poseClips();
/// The win celebration: "Screen_In", "Screen_win_1" to "Screen_win_20" and "Screen_Out".
std::vector<Clip> danceClips();

} // namespace cats
