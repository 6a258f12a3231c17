#pragma once

/// What an `Animator` knows of each part that its clips move. For the animator's own files only.

#include "engine/animation/animator.h"
#include "engine/object.h"

#include <array>

/// What the playing clips ask of one part.
struct Animator::Sample {
    /// The things that a clip can take hold of, as bits.
    enum Hold : unsigned { Position = 1, Turn = 2, Scale = 4, Opacity = 8 };

    std::array<float, Clip::ChannelCount> values{0, 0, 0, 0, 0, 0, 1, 1, 1, 1};
    unsigned holds = 0;
    const std::string* art = nullptr;

    Vec3 vector(Clip::Channel first) const { return {values[first], values[first + 1], values[first + 2]}; }
};

/// A part's rest pose is read when a clip takes hold of it and put back when the last one lets go, so in between the
/// game is free to change it.
struct Animator::Slot {
    Ref<Object> object;
    /// These point into the object's components.
    Color* color = nullptr;
    float* alpha = nullptr;
    Picture* picture = nullptr;

    unsigned holds = 0;
    Vec3 restPosition{0};
    Quat restRotation = noTurn;
    Vec3 restScale{1};
    float restAlpha = 1;
    Picture restPicture;
    const std::string* art = nullptr;

    void apply(const Sample& sample);
    void applyPose(const Sample& sample);
    void applyLooks(const Sample& sample);
};
