/*
 * Builds the invaders out of flat picture parts and gives them their clips. A builder adds named
 * parts to an object, then a `WallFigure` that paints them turned towards the viewer, then an
 * animator on a clip set that is shared by all figures of that sort. Clips reach the parts by
 * name, so a part renamed in a builder has to be renamed in the clips as well. The left limbs hang
 * in mirrored parents, which lets the clips use the same signs for both sides.
 */
#include "scenes/level/invader_figures.h"

#include "board/cube_shape.h"
#include "engine/animation/animator.h"
#include "engine/animation/figure.h"

#include <glm/gtc/matrix_transform.hpp>

namespace {

/// A figure that hangs before the wall, turned halfway to the viewer, so that it stays readable on the tower's flanks
/// without cutting into the cubes.
class WallFigure : public Figure {
public:
    // Part positions are in hundredths of a cube's side, so a part at 50 sits half a cube from its
    // parent.
    WallFigure() {
        unit = cube::side / 100;
        // Before every item, tape, curtains and rings included.
        sortingOrder = 9;
    }

    // Replaces the painter's transform with one worked out for the current view, lets `Figure`
    // paint, and puts the old one back. The object's own rotation is ignored; its position and
    // scale count. The tower's axis must run through the world's origin, since the way inwards is
    // read from the position alone.
    void paint(Painter& painter, const Viewpoint& view) const override {
        constexpr float clearance = 0.045f;
        // Drops the height and keeps the heading. The direction may not be vertical, as nothing
        // would be left to normalize.
        const auto level = [](Vec3 direction) { return glm::normalize(Vec3(direction.x, 0, direction.z)); };
        const Vec3 at = object().worldPosition();
        const Vec3 inwards = -level(at);
        // The product is 1 on the near side, 0 on a flank and -1 at the back. Below -0.6, beyond
        // about 127 degrees, the tower hides the figure. Leaving here also keeps the two
        // directions from cancelling out in the sum below.
        if (glm::dot(inwards, level(view.forward)) < -0.6f) return;

        const Mat4 own = painter.transform();
        // The sum of two unit vectors halves the angle between them: on a flank, 90 degrees from
        // the view, the figure is turned by 45.
        const Mat4 turn = glm::mat4_cast(lookRotation(glm::normalize(inwards + level(view.forward))));
        painter.setTransform(
            glm::scale(glm::translate(Mat4(1), at - inwards * clearance) * turn, object().worldScale()));
        Figure::paint(painter, view);
        // Without this, whatever is painted next would inherit the figure's place and turn.
        painter.setTransform(own);
    }
};

/// The left one hangs in a mirror, so that one turn means the same on both sides.
void addPair(Object& parent, const std::string& name, Vec2 at, const Picture& picture, Vec2 offset) {
    // A part at x = 9 appears at -9 under the mirror. Each call adds a "Mirror" of its own.
    addPart(addPart(parent, "Mirror", {0, 0}).setScale({-1, 1, 1}), name + "L", at, picture, offset);
    addPart(parent, name + "R", at, picture, offset);
}

// Limbs hang straight down at rest, and a positive turn lifts them outwards.

Clip posed(std::string name, float length, const Keys& arms, const Keys& legs) {
    // Both sides get the same keys, which the mirror turns into a symmetrical pose.
    Clip clip(std::move(name), length);
    clip.turn("ArmL", arms).turn("ArmR", arms).turn("LegL", legs).turn("LegR", legs);
    return clip;
}

/// Left and right take turns.
Clip striding(std::string name, float length, float arms, float armSwing, float legs, float legSwing) {
    // The right limb gets the left one's swing with the sign changed, and the legs run against the
    // arms. With arms at 118 and a swing of 26, one arm is at 144 while the other is at 92. A
    // negative `legSwing` brings the legs into step with the arms.
    Clip clip(std::move(name), length);
    clip.turn("ArmL", wave(armSwing) + arms).turn("ArmR", wave(-armSwing) + arms);
    clip.turn("LegL", wave(-legSwing) + legs).turn("LegR", wave(legSwing) + legs);
    return clip.loop();
}

const ClipSet& climberClips() {
    constexpr const char* dizzy = "invaders/face_dizzy";
    constexpr const char* laugh = "invaders/face_laugh";
    constexpr const char* sad = "invaders/face_sad";
    constexpr const char* blink = "invaders/face_blink";
    // Built once and shared. `then` names the clip that follows, so a renamed clip needs its
    // references changed. Ends are matched to what comes next: "hit" finishes with arms at 122 and
    // legs at 20, the middle values of "scaleIdle", and "idle2" returns the arms to the 28 of
    // "idle", so there is no jump between them.
    static const ClipSet clips{{
        posed("enter", 0.35f, 125, 20).scale("Doll", ramp(0.1f, 1, Ease::OutBack)).then("scaleIdle"),
        striding("scaleIdle", 2.6f, 122, 5, 20, 9)
            .turn("Doll", wave(3))
            .turn("Head", wave(6, 1, 0.2f))
            .picture("Face", blink, 0.9f, 0.96f),
        striding("scale", 0.48f, 118, 26, 32, 28).turn("Doll", wave(7)).y("Doll", bounce(5, 2)).turn("Head", wave(-6)),
        striding("scaleLR", 0.48f, 100, 24, 26, -22).x("Doll", wave(5)).turn("Doll", wave(-9)),
        posed("hit", 0.9f, {150, 70, 130, 100, 122}, {60, 5, 40, 20})
            .squash("Doll", {0.62f, 1.15f, 0.92f, 1, 1})
            .turn("Head", {0, 18, -15, 9, 0})
            .picture("Face", dizzy)
            .then("scaleIdle"),
        posed("tumble", 1, wave(35, 4) + 105, wave(25, 4) + 40)
            .y("Doll", {{0, 0}, {0.2f, 45}, {0.6f, -120}, {1, -520}})
            .x("Doll", ramp(0, 70))
            .turn("Doll", ramp(0, -430))
            .alpha("Doll", {1, 1, 1, 1, 0})
            .picture("Face", dizzy),
        posed("vault", 0.3f, 135, 45)
            .y("Doll", ramp(0, 110, Ease::OutQuad))
            .scale("Doll", {1, 1.2f, 0.5f})
            .picture("Face", laugh),
        posed("win", 0.55f, wave(25, 2) + 115, bounce(40) + 10)
            .loop()
            .y("Doll", bounce(16))
            .turn("Head", wave(9))
            .picture("Face", laugh),
        posed("loose", 1.8f, wave(4) + 14, wave(5) + 4)
            .loop()
            .y("Head", -7)
            .turn("Head", wave(4) + 14)
            .turn("Doll", wave(4))
            .picture("Face", sad),

        // The path mode's climbers stand on ledges.
        posed("idle", 3, wave(4, 2) + 28, 6)
            .loop()
            .squash("Doll", wave(0.025f, 2) + 1)
            .picture("Face", blink, 0.9f, 0.96f),
        posed("idle2", 2, {28, 140, 140, 28}, 6)
            .turn("Head", {0, 14, -14, 0})
            .picture("Face", blink, 0.2f, 0.7f)
            .then("idle"),
        striding("walk", 0.6f, 32, 22, 8, 24).y("Doll", bounce(5, 2)).turn("Doll", wave(4)),
        striding("climb", 0.6f, 120, 24, 34, 30).turn("Doll", wave(6)),
        posed("jump", 0.8f, {40, 135, 120}, {5, 55, 35}).squash("Doll", {0.8f, 1.15f, 1}).picture("Face", laugh),
        striding("fall", 0.3f, 125, 14, 35, 14),
        posed("combo", 1.2f, 130, bounce(45, 2) + 6).y("Doll", bounce(28, 2)).picture("Face", laugh).then("idle"),
    }};
    return clips;
}

const ClipSet& flyerClips() {
    const auto flapping = [](std::string name, float length, float swing, float beats) {
        Clip clip(std::move(name), length);
        // The clip is returned without a loop, because "lay" runs once and goes on to "None"; the
        // other two add the loop themselves.
        clip.turn("WingL", wave(swing, beats)).turn("WingR", wave(swing, beats));
        return clip;
    };
    static const ClipSet clips{{
        flapping("None", 1.6f, 12, 5).loop().y("Fly", wave(4)),
        flapping("Mosca_fly", 0.5f, 26, 5).loop().y("Fly", wave(6)).turn("Fly", wave(4) + -9),
        flapping("lay", 0.6f, 26, 6).squash("Fly", {1, 0.7f, 1.25f, 0.92f, 1}).y("Fly", bounce(26)).then("None"),
    }};
    return clips;
}

} // namespace

// Parts are added from the rear to the front: back, legs, arms, body, head, face, helmet. The last
// argument shifts a picture away from its joint, so that a limb turns about its upper end.
Animator& invaderFigures::buildClimber(Object& object, const std::string& kind) {
    const auto art = [&](const char* part) { return "invaders/" + kind + "_" + part; };
    // Raised by 52 to bring the feet down to the object: the hips lie at 52 - 34 = 18, and the
    // leg's picture is centred 9 below them.
    Object& doll = addPart(object, "Doll", {0, 52}, "invaders/halo");
    // Optional: a kind without this picture goes without the part. No clip refers to it.
    if (Picture::exists(art("back"))) addPart(doll, "Back", {0, -14}, art("back"));
    addPair(doll, "Leg", {9, -34}, art("leg"), {0, -9});
    addPair(doll, "Arm", {17, -12}, art("arm"), {0, -16});
    addPart(doll, "Body", {0, -21}, art("body"));
    Object& head = addPart(doll, "Head", {0, -4}, art("head"), {0, 34});
    // The face is separate from the head because clips swap its picture, and the same faces serve
    // every kind.
    addPart(head, "Face", {0, 24}, "invaders/face_sly");
    addPart(head, "Helmet", {0, 56}, "invaders/helmet").setActive(false);
    object.add<WallFigure>();
    return object.add<Animator>(climberClips());
}

// The clips move "Fly" as a whole, and the wings and the body follow as its children.
Animator& invaderFigures::buildFlyer(Object& object) {
    Object& fly = addPart(object, "Fly", {0, 0}, "invaders/halo");
    addPair(fly, "Wing", {16, 12}, "invaders/fly_wing", {25, 14});
    addPart(fly, "Body", {0, 0}, "invaders/fly_body");
    object.add<WallFigure>();
    return object.add<Animator>(flyerClips());
}
