/*
 * Darkens the screen except for rectangles around what a lesson wants seen, and draws the tower's
 * hand over that darkness. While the fader is up, each late update collects the rectangles of the
 * lit cubes, the invaders and the flyers; paint then cuts them out of the screen, fills what
 * remains and adds a pulsing rim. Outside lessons there are no holes and the dark is weaker.
 */
#include "tutorial/spotlight.h"

#include "board/characters/fliying_npc.h"
#include "board/characters/npc.h"
#include "board/surroundings.h"
#include "engine/camera.h"
#include "engine/canvas/canvas.h"
#include "engine/screen.h"
#include "engine/time.h"
#include "ui/fader.h"

#include <algorithm>

using namespace surroundings;

namespace {

constexpr float rimWidth = 9;
/// The win's celebration wants less darkness than a lesson.
constexpr float celebrationShare = 0.6f;

/// The screen's rectangle around an upright square on the wall; none on the far side.
std::optional<Box2> around(Vec3 center, float side) {
    const Camera& camera = *Camera::main();
    const Vec3 outwards = glm::normalize(Vec3(center.x, 0, center.z));
    // For a level camera, a square that faces it gives -1 and is kept, while one turned sideways
    // gives 0 and is dropped; the limit lies at a turn of about 63 degrees.
    if (glm::dot(outwards, camera.object().forward()) > -0.45f) return {};
    const Vec3 across = glm::cross(outwards, axis::up) * (side / 2);
    const Vec3 up = axis::up * (side / 2);
    // Which end lands on the left depends on the direction of the cross product, so the box sorts
    // the two with min and max.
    const float left = camera.toScreen(center - across).x, right = camera.toScreen(center + across).x;
    return Box2{glm::round(Vec2(std::min(left, right), camera.toScreen(center - up).y)),
                glm::round(Vec2(std::max(left, right), camera.toScreen(center + up).y))};
}

std::vector<Box2> holes() {
    std::vector<Box2> boxes;
    const auto add = [&](Vec3 center, float side) {
        if (const std::optional<Box2> box = around(center, side)) boxes.push_back(*box);
    };
    // The hole grows with its cube: at a scale of 1.2 it is 1.2 * 1.04 = 1.248 cube sides wide.
    for (const Block* cube : tutorial().cubesInTheLight())
        if (cube->object().isActive()) add(cube->decalPoint(), cube::side * cube->object().scale().y * 1.04f);
    for (const NPC* invader : theBoard().characters())
        add(invader->npcModel->worldPosition() + axis::up * (cube::side * 0.55f), cube::side * 1.5f);
    for (const Ref<FliyingNPC>& fly : theBoard().flyingVoodieList)
        add(fly->npcModel->worldPosition(), cube::side * 1.5f);
    return boxes;
}

Box2 overlap(const Box2& a, const Box2& b) {
    return {glm::max(a.min, b.min), glm::min(a.max, b.max)};
}

/// Rectangles that cover the screen but for the holes.
std::vector<Box2> screenWithout(const std::vector<Box2>& holes) {
    std::vector<Box2> pieces{{Vec2(0), screen::size()}};
    for (const Box2& hole : holes)
        for (const Box2& piece : std::exchange(pieces, {})) {
            const Box2 cut = overlap(piece, hole);
            if (cut.empty()) {
                pieces.push_back(piece);
                continue;
            }
            // On a screen of 100 by 100, a hole from 40 to 60 both ways leaves strips of 100 by 40
            // below and above it and pieces of 40 by 20 on its left and right. They do not
            // overlap, so translucent darkness is not laid on twice.
            for (const Box2 rest :
                 {Box2{piece.min, {piece.max.x, cut.min.y}}, Box2{{piece.min.x, cut.max.y}, piece.max},
                  Box2{{piece.min.x, cut.min.y}, {cut.min.x, cut.max.y}},
                  Box2{{cut.max.x, cut.min.y}, {piece.max.x, cut.max.y}}})
                if (!rest.empty()) pieces.push_back(rest);
        }
    return pieces;
}

} // namespace

void Spotlight::onLateUpdate() {
    // What was in the light stays there while the rest of the tower returns to it.
    if (!object().get<Fader>().isUp()) return;
    teaching = !tutorial().disableTutorial;
    lit = teaching ? holes() : std::vector<Box2>();
}

void Spotlight::paint(Painter& painter, const Box2&, Paint look) const {
    const std::vector<Box2> dark = screenWithout(lit);
    const float shown = look.color.a;
    // The boxes are already in screen coordinates.
    painter.setTransform(Mat4(1));
    look.color = color.withAlpha(color.a * shown * (teaching ? 1 : celebrationShare));
    for (const Box2& piece : dark) painter.draw({}, piece, look);

    // A plate behind each hole shows only where it is dark, which leaves one rim around a whole group.
    const Picture plate = "tutorial/rim";
    // The width swings between 0.75 and 1.25 of rimWidth, so from 6.75 to 11.25 at a canvas scale
    // of 1.
    const Vec2 rim(canvas::scale() * rimWidth * (1 + 0.25f * static_cast<float>(std::sin(gameTime::now() * 5))));
    look.color = Color(1, 1, 1, shown);
    for (const Box2& piece : dark)
        for (const Box2& hole : lit) {
            const Box2 box{hole.min - rim, hole.max + rim};
            if (overlap(piece, box).empty()) continue;
            painter.pushClip(piece);
            painter.draw(plate, box, look);
            painter.popClip();
        }
}

void HandOverTower::onLateUpdate() {
    const Vec3 place = hand3d->worldPosition();
    // The origin means a parked hand, since park moves it there without switching it off.
    picture->setActive(hand3d->isActive() && place != Vec3(0));
    if (!picture->isActive()) return;
    object().setWorldPosition(canvas::over(place)).setScale(hand3d->scale()).setEuler({0, 0, hand3d->euler().z});
}
