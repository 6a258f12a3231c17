/*
 * Steps an emitter at 60 frames a second and compares the number of living particles with what
 * bursts, rate and lifetime predict.
 */
#include "engine/draw/particles.h"

#include <gtest/gtest.h>

namespace {

int countAfter(const ParticleSettings& settings, float seconds) {
    ParticleEmitter emitter;
    emitter.play(settings);
    for (int step = 0; step < roundToInt(seconds * 60); ++step) emitter.advance(settings, 1.f / 60, Mat4(1));
    // Here -1 means ended, as opposed to 0 while the delay still runs.
    return emitter.alive() ? emitter.count() : -1;
}

} // namespace

TEST(Particles, EmitByBurstAndRateAndThenEnd) {
    const ParticleSettings bursts{.duration = 0.2f, .delay = 0.1f, .bursts = {{0, 10}, {0.5f, 5}}, .lifetime = 1};
    EXPECT_EQ(countAfter(bursts, 0.05f), 0);
    EXPECT_EQ(countAfter(bursts, 0.3f), 10);
    EXPECT_EQ(countAfter(bursts, 0.7f), 15);
    EXPECT_EQ(countAfter(bursts, 1.3f), 5);
    EXPECT_EQ(countAfter(bursts, 1.7f), -1);

    const ParticleSettings fountain{.loop = true, .prewarm = true, .rate = 20, .lifetime = 2};
    // 20 a second living 2 seconds make 40, at once because of the prewarming.
    EXPECT_NEAR(countAfter(fountain, 0.05f), 40, 2);
    EXPECT_NEAR(countAfter(fountain, 600), 40, 2);
}
