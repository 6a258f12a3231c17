/*
 * Each effect is driven by tweens or timers, and removal is chained to a tween's completion, so
 * the shovel and the bomb finish moving before anything is destroyed.
 */
#include "level/effects/one_shots.h"

#include "engine/animation/animator.h"
#include "engine/tween.h"

void Shovel::onStart() {
    constexpr float endAngle = 200;
    // Turning by the difference makes the swing end at 200 degrees: from 30 it turns by 170.
    tween::turnBy(object(), {0, 0, endAngle - object().euler().z}, 0.33f).onComplete([this] {
        object().parent()->destroy();
    });
}

void BombExplode::onStart() {
    tween::punchScale(object(), Vec3(0.5f), 0.5f, 3).onComplete([this] {
        tween::scale(object(), 0.f, 0.5f).ease(Ease::OutExpo).onComplete([this] { object().destroy(); });
    });
}

void tnt::onStart() {
    after(0.7f, [this] { expel(0); });
    after(1.03f, [this] {
        // Starts at 1 because piece 0 has already left at 0.7 seconds; that piece also keeps its
        // size.
        for (std::size_t piece = 1; piece < blocks.size(); ++piece) expel(piece);
    });
}

void tnt::expel(std::size_t piece) {
    constexpr float flightTime = 0.75f;
    Object& block = *blocks[piece];
    block.setActive(true);
    tween::path(block, {escapePoints[piece]->worldPosition(), escapePoints2[piece]->worldPosition()}, flightTime);
    if (piece > 0) tween::scale(block, 0.02f, flightTime);
}

void ArrowBehaviour::SetBool(std::string_view key, bool value) {
    object().get<Animator>().setFlag(key, value);
}
