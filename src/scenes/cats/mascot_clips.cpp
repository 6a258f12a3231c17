/*
 * Lists the motions of the mascot as data: resting loops, a greeting, joy, worry, defeat, ways in
 * and out, and the megaphone. Each entry is a chain that starts from a name and a length and adds
 * tracks for body parts, faces and props; the whole table is built and returned by value at each
 * call. Clips are played by name, also from other code, as the celebration starts its cat on
 * "Blanco", and `then` names the clip to go on with. So the names must stay as spelled,
 * "Preocuado" and "Inicio_idel" included, unless every use changes too.
 */
#include "scenes/cats/clips.h"

namespace cats {

// clang-format off
std::vector<Clip> mascotClips() {
    // Pairs hold a moment and a value, and the moment is a share of the clip: in "Idle", of length
    // 4, the ear twitches from 0.25 to 0.38, which is 1 to 1.52. A list in a loop ends on the
    // value it began with, or the cat would jerk at the seam. "Out" starts where "In" ends, at
    // scale 1, height 0 and no turn, and shrinks to the scale 0 that "Blanco" holds. "Preocuado
    // (pocos movimientos)" ends with arms at -165 and ears at -24, the values that "Preocuado
    // idle2" keeps, so that one can follow without a jump.
    return {
        Act("Idle", 4).loop().then("Idle").head(wave(3)).arms(wave(4, 2))
            .turn("EarR", {{0.25f, 0}, {0.28f, -20}, {0.31f, 0}, {0.34f, -14}, {0.38f, 0}}),
        // Watches the tower.
        Act("Idle 2.1", 5).loop().head({0, 9, 9, 0, -8, -8, 0}).x("Eyes", {0, -7, -7, 0, 7, 7, 0})
            .lean({0, 3, 3, 0, -3, -3, 0}).ears({0, 8, 8, 0, 8, 8, 0}).arms(-42).face("", "gasp", 0.17f, 0.33f),
        // Hums to itself.
        Act("Idle 3.1", 4.8f).loop().head(wave(6, 3)).lean(wave(2.5f, 3, 0.1f)).tail(wave(16, 3))
            .arms(wave(12, 3) + 8, wave(-12, 3) + 8).y("LegR", bounce(10, 6))
            .face("happy", "", 0.1f, 0.5f).mood("notes", 0.1f, 0.5f),
        Act("Idle 4.1", 1.4f).face("tight", "grin").arms({0, -60, -60, -60, 0}).y("Trunk", bounce(7, 6)).head(wave(5, 2)),
        Act("Idle 5.1", 1.4f).face("hearts", "grin").mood("hearts").arms({0, -130, -130, -130, 0}).lean(wave(6, 2)),
        Act("Idle 6.1", 1.2f).loop().face("happy", "grin").hop(22, 2).head(wave(8)).tail(wave(20, 2))
            .arms(wave(35) + 75, wave(-35) + 75),
        Act("Idle 6.2 (power)", 1.2f).loop().face("sly", "").y("Trunk", bounce(-8, 2)).legs(14).ears(-10)
            .arms(wave(25, 2) + -115, wave(-25, 2) + -115).tail(wave(18, 2)),

        Act("Saludo (inicio)", 1.6f).then("Idle").reach()
            .face("", "grin", 0, 0.95f).face("happy", "", 0.3f, 0.75f).head({0, 9, 7, 9, 0})
            .turn("ArmR", {0, 120, 80, 125, 80, 125, 80, 120, 0}).lean({0, 4, 4, 4, 0}),
        Act("Festejo (combo)", 1.3f).then("Idle").reach()
            .face("stars", "grin", 0, 0.5f).face("happy", "grin", 0.5f).mood("sparkle", 0.1f, 0.9f)
            .hop(46, 2).arms({0, 120, 70, 120, 20}).legs(bounce(28, 2)).ears(bounce(-14, 2)).tail(wave(22, 3)),
        Act("Preocuado (pocos movimientos)", 1.4f).face("surprised", "gasp").mood("sweat", 0.15f)
            .y("Whole", {{0, 0}, {0.12f, 30}, {0.26f, 0}}).arms({{0, 0}, {0.12f, 100}, {0.4f, -165}})
            .ears({{0, 0}, {0.12f, 12}, {0.4f, -24}}).tail(wave(5, 9) + 18).x("Head", wave(3, 8)),
        Act("Preocuado idle", 2).loop().then("Preocuado idle").face("sad", "wobble").mood("sweat").ears(-24)
            .arms(wave(7, 6) + -120, wave(-7, 6) + -120).x("Trunk", wave(2, 12)).head(wave(4)),
        Act("Preocuado idle2", 2).loop().face("sad", "wobble").mood("sweat").ears(-24).arms(-165).march(12, 8)
            .head(wave(7)).x("Eyes", wave(-5)),
        Act("Triste (derrota)", 1.4f).face("sad", "sad").ears({0, -34, -40}).y("Head", {0, -10, -14}).head({0, 5, 8})
            .arms({0, -16, -20}).tail({0, -14, -22}).squash({1, 0.97f, 0.95f}),

        Act("Blanco", 1).scale("Cat", 0),
        Act("In", 0.66f).face("happy", "grin", 0, 0.9f).scale("Cat", {0, 0.9f, 1.08f, 1}).y("Cat", {170, 130, 0, 0})
            .turn("Whole", {-200, -20, 0, 0}).arms({120, 120, 60, 0}).squash({1, 1.1f, 1.05f, 0.88f, 1}),
        Act("Out", 0.45f).face("happy", "grin").scale("Cat", {1, 1.05f, 0.6f, 0}).y("Cat", {0, 10, 120, 170})
            .turn("Whole", {0, 0, 70, 220}).arms({0, 110, 120}),

        Act("Megafono", 1).face("tight", "wail").prop("Held", "megaphone").turn("ArmR", wave(4, 8) + 112)
            .turn("Held", -125).scale("Held", wave(0.08f, 8) + 1.35f).lean({0, 7, -7, -7, -6, 0}).ears(-22).turn("ArmL", 40),
        Act("Cheer", 0.9f).loop().face("happy", "grin").hop(50, 2).arms(bounce(60, 2) + 60).legs(bounce(24, 2)),
        Act("Cheer_v2", 1).loop().face("stars", "grin").mood("sparkle").arms(wave(22, 2) + 100, wave(-22, 2) + 100)
            .lean(wave(8, 2)),
        Act("Cheer_v3", 1).loop().face("happy", "grin").arms(bounce(60, 4) + -80).hop(14, 2).head(wave(7)),

        Act("Pose_asustado", 1).loop().face("surprised", "wobble").mood("sweat").arms(wave(6, 6) + -165, wave(6, 6) + 85)
            .ears(-30).x("Whole", wave(3, 10)).tail(wave(4, 10) + 16).legs(wave(5, 10) + -6).turn("Held", -105),
        Act("Pose_llorando", 1.6f).loop().sit().face("crying", "wail").ears(wave(5, 4) + -36).y("Head", bounce(7, 4))
            .head(wave(4)).arms(wave(8, 4) + -170, wave(5, 4) + 50).tail(-14).turn("Held", -70),

        Act("Inicio_jump", 0.66f).face("happy", "grin").scale("Cat", {0, 1, 1, 1, 1})
            .y("Whole", {{0, -60}, {0.4f, 190}, {0.8f, 0}}).turn("Whole", {{0, 360}, {0.7f, 0}})
            .squash({{0.7f, 1.1f}, {0.85f, 0.82f}, {1, 1}}).arms({120, 120, 110, 30}),
        Act("Inicio_idel", 3.6f).loop().face("", "grin").face("happy", "", 0.15f, 0.4f).head(wave(6, 2)).lean(wave(2, 2))
            .turn("ArmR", {10, 120, 80, 125, 80, 120, 10, 10, 10, 10, 10}).tail(wave(16, 3)).reach(),
    };
}
// clang-format on

} // namespace cats
