/*
 * Describes ten poses and pastimes of a cat, as a table that is built and returned by value at
 * each call. Every clip loops and none names a follower, so a pose lasts until something else is
 * played. Half of them call `sit` and then move single parts of the seated body.
 */
#include "scenes/cats/clips.h"

namespace cats {

// clang-format off
std::vector<Clip> poseClips() {
    // Values must meet at the seam of a loop, or the jump must be out of sight: in "Sleeping" the
    // sign of sleep drifts from -70 to 0 and starts over, but its scale is 0 at both ends. Tracks
    // that belong together share their moments. In "Hunting" the body crouches to 0.8 at 0.52,
    // stretches to 1.12 at 0.6 and is highest at 0.67, with the arms up at 0.66. In "YarnBall" the
    // ball's path and its turn use the same count and shift, so it rolls as it travels.
    return {
        Act("Standing", 4.4f).loop().head({0, 6, 6, 0, -5, 0}).arms(wave(5, 2)).face("happy", "grin", 0.2f, 0.38f),
        Act("Sitting", 4).loop().sit().arms(-30).head(wave(5)).turn("LegL", wave(10, 4) + 68).turn("LegR", wave(-10, 4) + 68),
        Act("Greeting", 2.4f).loop().face("", "grin").face("happy", "", 0.1f, 0.45f).turn("ArmR", wave(24, 4) + 102)
            .head(wave(3, 2) + 7).lean(wave(2, 2) + 2).reach(),
        Act("Sleeping", 4).loop().sit().face("closed", "").face("", "gasp", 0.1f, 0.45f).arms(-38).ears(-18)
            .head(wave(3) + 17).y("Head", wave(5) + -18).tail(wave(3) + -10)
            .prop("Mood", "sleep").y("Mood", ramp(-70, 0)).x("Mood", ramp(-50, -10)).scale("Mood", {0, 1, 1.1f, 1.2f, 0}),
        Act("LickingHand", 2.8f).loop().sit().face("closed", "tongue", 0, 0.75f).face("happy", "", 0.75f)
            .arms(-28, wave(9, 5) + -128).head(wave(4, 5) + -10).y("Head", wave(4, 5) + -10),
        // One hind leg in the air, and no shame.
        Act("ButtLicking", 3).loop().sit().face("closed", "tongue", 0, 0.7f).face("surprised", "tongue", 0.7f, 0.92f)
            .turn("LegR", wave(5, 6) + 125).x("LegR", 62).y("LegR", 14).scale("LegR", 1.35f).tail(-22).arms(35, -25)
            .turn("Trunk", {{0, -4}, {0.68f, -4}, {0.74f, 4}, {0.92f, 4}, {1, -4}})
            .head({-18, -25, -18, -25, -18, -25, -18, -25, -18, 0, 0, 0, -18}).y("Head", -12),
        Act("Hunting", 3).loop().face("sly", "", 0, 0.55f).face("stars", "grin", 0.55f, 0.85f)
            .prop("Mood", "butterfly").x("Mood", wave(40) + 10).y("Mood", {-60, -20, -70, -30, 80, 40, -60})
            .turn("Mood", wave(22, 9)).squash({{0, 1}, {0.15f, 0.84f}, {0.52f, 0.8f}, {0.6f, 1.12f}, {0.8f, 0.9f}, {0.9f, 1}})
            .y("Whole", {{0.54f, 0}, {0.67f, 85}, {0.8f, 0}}).lean({{0.5f, 0}, {0.67f, -12}, {0.85f, 0}})
            .arms({{0, -25}, {0.54f, -25}, {0.66f, 110}, {0.85f, -25}}).tail(wave(18, 8)).head(wave(3, 2) + 7),
        Act("YarnBall", 2.4f).loop().sit().face("", "tongue").face("happy", "grin", 0.15f, 0.45f).head(wave(4, 2) + -11)
            .arms(-25, {20, 85, 25, 25, 20, 85, 25, 25, 20}).x("Eyes", 5).tail(wave(12, 4) + 22)
            .prop("Toy", "yarn").x("Toy", bounce(44, 2, -0.25f) + 4).turn("Toy", bounce(-70, 2, -0.25f)),
        Act("Walk", 0.6f).loop().face("", "grin").march(20, 2).y("Whole", bounce(12, 2)).lean(wave(4))
            .arms(wave(26) + 14, wave(-26) + 14).ears(bounce(-8, 2)),
        Act("Fly", 2.4f).loop().face("", "grin").prop("Balloons", "balloons").turn("Balloons", wave(4)).scale("Shadow", 0)
            .arms(wave(22, 4) + 100, 92).legs(wave(18, 2) + 8, wave(-18, 2) + 8).turn("Whole", wave(5) + 6)
            .y("Whole", wave(14, 1, 0.25f)).tail(wave(14, 2) + -30)
            .prop("Toy", "video_sign").x("Toy", -300).y("Toy", wave(14, 1, 0.2f) + 70).turn("Toy", wave(8, 2)).scale("Toy", 0.8f),
    };
}
// clang-format on

} // namespace cats
