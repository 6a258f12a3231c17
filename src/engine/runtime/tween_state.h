#pragma once

#include "engine/tween.h"

/// A running tween. For the engine's own use.
struct TweenState {
    Ref<const Tracked> target;
    Ref<const Tracked> owner;
    std::function<tween::Apply()> begin;
    tween::Apply apply;

    float duration = 0;
    float delay = 0;
    double elapsed = 0;
    Ease ease = Ease::OutQuad;
    Curve curve;
    int loops = 1;
    Tween::Loop loopKind = Tween::Loop::Restart;
    bool backwards = false;
    /// It only adds an offset, which is nothing at progress 1, and is taken back when the tween is killed.
    bool returnsHome = false;
    bool started = false;
    bool ended = false;
    std::int64_t madeInStep = 0;

    std::function<void()> onStart;
    std::function<void()> onComplete;

    bool alive() const { return !ended && target && owner; }
};

std::shared_ptr<TweenState> addTween(const Tracked& target, float duration, std::function<tween::Apply()> begin);
