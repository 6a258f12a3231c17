#pragma once

/// Figures that amuse themselves.

#include "engine/component.h"

#include <string>
#include <vector>

class Animator;
class ParticleSystem;

/// What they share: a figure, and a roll from 0 to 10 that decides whether it acts.
class RigFigure : public Component {
public:
    /// The one on this object, unless set.
    Ref<Animator> RigChar;
    /// It acts when the roll is at most this.
    int AnimProbability = 5;
    /// Seconds before each roll, and of the action.
    float WaitTime = 2;
    float AnimTime = 1;

protected:
    bool roll();
    void loop(const std::string& clip);

    int range = 0;

private:
    void onStart() final;
    virtual Routine live() = 0;
};

/// Idles, and now and then plays its action, with particles if it has any.
class RigMapAnimations : public RigFigure {
public:
    std::string IdleName = "Idle";
    std::string ActionName = "Action 01";
    Ref<ParticleSystem> particleSys;

private:
    Routine live() override;
};

/// A figure that jumps to and fro between its own place and a marker beside it.
class RigJumper : public RigFigure {
public:
    /// A sibling of the figure. It is left where the last jump began.
    Ref<Object> posfinal;
    float duration = 1;
    float altura = 1;

protected:
    Routine jump();
    void turnAbout();
};

/// Jumps without rest, sometimes showing off between two jumps.
class RigSharkAnimations : public RigJumper {
    Routine live() override;
};

/// Sits, and now and then hops over.
class RigWaypointController : public RigJumper {
    Routine live() override;
};

/// Plays a list of clips from its start, each time that it is enabled.
class RigAnimationSequencer : public Component {
public:
    struct RigAnimationState {
        int trackIndex = 0;
        std::string animationName;
        bool isloop = false;
        float startDelay = 0;
    };

    Ref<Animator> rigTiger;
    std::vector<RigAnimationState> states;

private:
    void onEnable() override;
    void onDisable() override;
};
