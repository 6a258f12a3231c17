/*
 * Turns a cat's movements into tracks on an animation clip. The constructor lays down breathing,
 * tail and blink, and the other methods add tracks for named parts of the rig and return the same
 * Act, so that calls can be chained. Times within a clip are fractions of its length.
 */
#include "scenes/cats/clips.h"

#include <algorithm>

namespace cats {

// Breaths are rounded to a whole number, at least one, so that a looping clip ends where it began:
// 5 seconds give 3 breaths and half a second gives 1. The blink lasts 0.13 seconds whatever the
// length, so a 2 second clip shows it from 0.62 to 0.685. Shorter clips have none.
Act::Act(std::string name, float seconds) : clip(std::move(name), seconds) {
    constexpr float breathTime = 2;
    constexpr float blinkTime = 0.13f;
    constexpr float blinkAt = 0.62f;
    const float breaths = std::max(1.f, std::round(seconds / breathTime));
    clip.squash("Body", wave(0.02f, breaths) + 1).y("Head", wave(3, breaths)).turn("Tail", wave(11, breaths));
    if (seconds >= breathTime) clip.picture("Eyes", "cats/face/eyes_closed", blinkAt, blinkAt + blinkTime / seconds);
}

Act& Act::loop() {
    clip.loop();
    return *this;
}

Act& Act::then(std::string next) {
    clip.then(std::move(next));
    return *this;
}

Act& Act::face(const std::string& eyes, const std::string& mouth, float from, float to) {
    if (!eyes.empty()) clip.picture("Eyes", "cats/face/eyes_" + eyes, from, to);
    if (!mouth.empty()) clip.picture("Mouth", "cats/face/mouth_" + mouth, from, to);
    return *this;
}

Act& Act::prop(std::string_view part, const std::string& art, float from, float to) {
    clip.picture(part, "cats/props/" + art, from, to);
    return *this;
}

Act& Act::mood(const std::string& art, float from, float to) {
    return prop("Mood", art, from, to).y("Mood", wave(10, 2)).turn("Mood", wave(10, 1, 0.25f));
}

Act& Act::squash(const Keys& keys) {
    clip.squash("Stance", keys);
    return *this;
}

// The squash runs from 0.91 on the ground to 1.05 at the top, and the shadow shrinks from 1 to
// 0.75 as the cat rises.
Act& Act::hop(float height, float hops) {
    return y("Whole", bounce(height, hops))
        .squash(bounce(0.14f, hops) + 0.91f)
        .scale("Shadow", bounce(-0.25f, hops) + 1);
}

// One wave lifts both feet once, hence half as many waves as steps: 8 steps make 4 waves. Adding
// half the height keeps the feet off negative values, so a height of 16 moves each between 0 and
// 16, in opposite phase.
Act& Act::march(float height, float steps) {
    return y("LegL", wave(height / 2, steps / 2) + height / 2).y("LegR", wave(-height / 2, steps / 2) + height / 2);
}

Act& Act::sit() {
    return y("Whole", -24).legs(68).x("LegL", 16).x("LegR", 16).y("LegL", 4).y("LegR", 4);
}

Act& Act::x(std::string_view part, const Keys& keys) {
    clip.x(part, keys);
    return *this;
}

Act& Act::y(std::string_view part, const Keys& keys) {
    clip.y(part, keys);
    return *this;
}

Act& Act::turn(std::string_view part, const Keys& keys) {
    clip.turn(part, keys);
    return *this;
}

Act& Act::scale(std::string_view part, const Keys& keys) {
    clip.scale(part, keys);
    return *this;
}

Act& Act::twirl(const Keys& width) {
    clip.scaleX("Whole", width);
    return *this;
}

} // namespace cats
