/*
 * Holds the win celebration as data: a short entrance, twenty looping dances and a short exit.
 * Each entry is a chain of Act calls that converts to a Clip as the list is built, and the dances
 * share their basics through one helper. The number given to the helper becomes part of the clip's
 * name, so renumbering an entry changes what must be asked for to play it.
 */
#include "scenes/cats/clips.h"

namespace cats {
namespace {

// Gives a dance its loop, a face for its whole length, longer arms and a tail that swings wider
// than the one the Act constructor sets. Calls chained afterwards can still add to this: dance 19
// puts on a gasp from 0.62 to 0.85 of its 1.8 seconds, about 1.1 to 1.5 seconds in. An empty name
// leaves that feature alone, so dance 12 keeps the eyes of the cat's own skin.
Act dance(int number, float seconds, const std::string& eyes = "happy", const std::string& mouth = "grin") {
    return Act("Screen_win_" + std::to_string(number), seconds).loop().face(eyes, mouth).reach().tail(wave(20, 2));
}

} // namespace

// clang-format off
std::vector<Clip> danceClips() {
    // Dances repeat, so their tracks must end in the pose they began with: key lists close on
    // their first value, waves and bounces run whole cycles, and turns are multiples of 360. Plain
    // lists spread their keys evenly, while pairs give the time first. In dance 16 the five keys
    // of "Cat" and of the turn are a quarter apart and the nine of the height an eighth, so each
    // jump peaks halfway through a cartwheel. The entrance and exit do not loop; they scale the
    // cat up from 0 and back down to it.
    return {
        Act("Screen_In", 0.5f).face("happy", "grin").scale("Cat", {0, 0.9f, 1, 1}).y("Whole", bounce(170))
            .arms({0, 120, 110}).squash({1.2f, 1.1f, 1, 0.9f}),
        Act("Screen_Out", 0.5f).face("happy", "grin").scale("Cat", {1, 1, 0.9f, 0}).y("Whole", bounce(150))
            .arms({20, 120, 125}).squash({0.88f, 1.1f, 1.2f}),

        // Star jumps.
        dance(1, 1).hop(80, 2).arms(bounce(115, 2)).legs(bounce(40, 2)).ears(bounce(-15, 2)),
        // Disco.
        dance(2, 1.6f, "sly").mood("sparkle").arms({-50, -50, -50, 120, -50}, {120, -50, 120, -50, 120})
            .lean(wave(8, 2, 0.25f)).head(wave(-8, 2, 0.25f)).y("Trunk", bounce(-8, 4)),
        // Pirouette.
        dance(3, 1.6f, "closed", "smile").mood("sparkle").twirl({1, -1, 1, -1, 1, 1, 1}).arms({110, 125, 125, 60, 110})
            .legs(0, {0, 60, 60, 0}).y("Whole", {0, 24, 24, 0}),
        // Somersault.
        dance(4, 1.3f, "tight").y("Whole", {{0.15f, 0}, {0.5f, 190}, {0.85f, 0}}).turn("Whole", {{0.22f, 0}, {0.8f, 360}})
            .squash({{0, 1}, {0.12f, 0.8f}, {0.25f, 1.1f}, {0.8f, 1}, {0.88f, 0.82f}, {1, 1}}).arms({0, 120, -40, 110, 0}),
        // Cancan.
        dance(5, 1.2f).hop(24, 2).legs({0, 95, 0, 0, 0}, {0, 0, 0, 95, 0}).x("LegL", {0, 26, 0, 0, 0})
            .x("LegR", {0, 0, 0, 26, 0}).arms(72).lean(wave(-11)),
        // Hula.
        dance(6, 1.8f, "closed").mood("notes").x("Trunk", wave(16, 2)).turn("Trunk", wave(8, 2)).head(wave(-10, 2))
            .arms(wave(22, 4) + 70, wave(22, 4) + -100),
        // Robot.
        dance(7, 2, "surprised", "smile").arms({72, 72, -18, -18, 72, 72, 120, 120, 72}, {-18, -18, 72, 72, 72, 72, -108, -108, -18})
            .head({12, 12, -12, -12, 0, 0, 12, 12, 12}).x("Whole", {-20, -20, 20, 20, 0, 0, 20, 20, -20}),
        // Backwards glide.
        dance(8, 2.4f, "sly", "smile").x("Cat", wave(90)).march(16, 8).lean(wave(8, 1, 0.25f)).arms(wave(15, 4) + 20, 122).head(10),
        // Maraca.
        dance(9, 1.2f).prop("Held", "maraca").turn("Held", wave(25, 4) + 180).y("Held", -24)
            .arms(wave(20, 4) + 40, wave(-22, 4) + 100).lean(wave(7, 2)).march(16, 4).mood("notes"),
        // Applause.
        dance(10, 1.2f, "stars").arms(bounce(85, 4) + -85).hop(26, 4).head(wave(8)),
        // Flossing.
        dance(11, 1.2f, "sly", "tongue").arms(wave(60, 3) + -15, wave(-60, 3) + -15).x("Trunk", wave(14, 3)).head(wave(5, 3)),
        // Juggling.
        dance(12, 1.4f, "", "tongue").prop("Toy", "yarn").x("Toy", wave(150, 1, 0.25f) + -140).y("Toy", bounce(370, 2) + 130)
            .turn("Toy", ramp(0, 720)).arms(wave(-28, 1, 0.25f) + 70, wave(28, 1, 0.25f) + 70).head(wave(-9, 1, 0.25f)),
        // Squat kicks.
        dance(13, 1.2f).y("Whole", bounce(34, 4) + -16).arms(-92).legs(wave(42, 2) + 42, wave(-42, 2) + 42)
            .x("LegL", wave(12, 2) + 12).x("LegR", wave(-12, 2) + 12).ears(bounce(-14, 4)),
        // Head-banging.
        dance(14, 1.4f, "tight", "tongue").mood("notes").y("Head", bounce(-24, 4)).head(wave(9, 2)).ears(bounce(-28, 4))
            .arms(80, wave(24, 8) + -50).legs(20),
        // Smitten.
        dance(15, 1.8f, "hearts").mood("hearts").arms(-135).lean(wave(10)).head(wave(8, 1, -0.1f)).y("Whole", bounce(14, 2)),
        // Cartwheels.
        dance(16, 2.2f).x("Cat", {-90, 90, 90, -90, -90}).turn("Whole", {0, -360, -360, 0, 0}).y("Whole", {0, 60, 0, 0, 0, 60, 0, 0, 0})
            .arms(105).legs(32),
        // The catch of the day.
        dance(17, 1.1f, "stars").prop("Held", "fish").scale("Held", 1.3f).turn("Held", wave(25, 4) + -120).y("Held", -20)
            .arms(wave(25, 2) + 40, 118).hop(44, 2).head(8),
        // The twist.
        dance(18, 2).turn("Trunk", wave(9, 5)).head(wave(-9, 5)).legs(wave(18, 5), wave(-18, 5))
            .arms(wave(30, 5) + 45, wave(-30, 5) + 45).squash({1, 0.82f, 1}),
        // Trying to take off.
        dance(19, 1.8f, "tight").arms(wave(45, 10) + 65).y("Whole", {0, 50, 110, 120, 0, 0}).legs(wave(20, 5) + 12)
            .squash({{0.7f, 1.05f}, {0.82f, 0.82f}, {1, 1.05f}}).ears(wave(12, 10)).face("surprised", "gasp", 0.62f, 0.85f),
        // Running on the spot.
        dance(20, 1, "stars").mood("sparkle").march(30, 6).y("Whole", bounce(16, 6)).lean(wave(5))
            .arms(wave(55, 3) + 50, wave(-55, 3) + 50),
    };
}
// clang-format on

} // namespace cats
