/*
 * Shows what an effect code looks and sounds like; the hits themselves are not made here.
 * playEffect finds the code in a table, which gives the shot, particle, sound and shake, and
 * starts the matching shoot method. Shots that fly are moved by a tween and destroyed shortly
 * after arrival, while bombs and the watermelon run as timed routines. The plane and the hammer
 * have no row in the table and start through methods of their own.
 */
#include "board/look_at_tower.h"
#include "board/surroundings.h"
#include "engine/camera.h"
#include "engine/screen.h"
#include "engine/tween.h"
#include "level/effects/arrow_particle_orientation.h"
#include "level/effects/coin_cat_controll.h"
#include "level/effects/watermelon.h"

#include <algorithm>

using namespace surroundings;

namespace {

enum class Shot { Row, Column, Cross, Bomb, BigBomb, Firework, Watermelon, Wand };

/// How an effect code looks, sounds and shakes.
struct Show {
    int code;
    Shot shot;
    // Null where the shot brings its own templates.
    Template VFXControll::* particle;
    Sound SoundControl::* clip;
    float clipDelay;
    float shake;
};

using V = VFXControll;
using S = SoundControl;

constexpr Show shows[] = {
    {1, Shot::Row, &V::particleArrow, &S::arrowPU, 0.1f, 0},
    {2, Shot::Column, &V::particleOilLamp, &S::oilLampPU, 0, 0},
    {3, Shot::Bomb, &V::particleBomb, &S::bombPU, 0.05f, 0.01f},
    {4, Shot::Firework, nullptr, &S::fireworkPU, 0.05f, 0.02f},
    {7, Shot::Watermelon, nullptr, &S::tntPU, 0.05f, 0.03f},
    {8, Shot::Wand, nullptr, &S::fireworkPU, 0.05f, 0.02f},
    {11, Shot::Cross, &V::particleCross, &S::crossComboPU, 0.05f, 0},
    {21, Shot::Cross, &V::particleCross, &S::crossComboPU, 0.05f, 0},
    {22, Shot::Cross, &V::particleCross, &S::crossComboPU, 0.05f, 0},
    {31, Shot::Row, &V::particleBigCross, &S::bigCrossComboPU, 0.025f, 0},
    {32, Shot::Column, &V::particleBigCross, &S::bigCrossComboPU, 0.025f, 0},
    {33, Shot::BigBomb, &V::particleBigBomb, &S::bombBombComboPU, 0, 0.03f},
    {41, Shot::Cross, &V::particleCross, &S::crossComboPU, 0.05f, 0.02f},
    {42, Shot::Cross, &V::particleCross, &S::crossComboPU, 0.05f, 0.02f},
    {43, Shot::BigBomb, &V::particleBigBomb, &S::bombBombComboPU, 0, 0.03f},
    {44, Shot::Cross, &V::particleBigCross, &S::doubleBigCrossComboPU, 0.025f, 0.03f},
};

/// Long enough for its trail to fade.
constexpr float lingerTime = 0.33f;
/// How far outside the wall the plane flies.
constexpr float planeClearance = 0.25f;

void removeOnArrival(Object& shot, const Tween& flight) {
    // The countdown starts at the end of the flight, not at launch, so a slow shot is not cut
    // short.
    flight.onComplete([&shot] { shot.destroy(lingerTime); });
}

Object& launch(const Template& look, Vec3 from, void (ArrowParticleOrientation::*turn)()) {
    Object& shot = instantiate(look, from);
    // A look without an ArrowParticleOrientation flies without being turned.
    if (auto* arrow = shot.find<ArrowParticleOrientation>()) (arrow->*turn)();
    return shot;
}

} // namespace

void TowerControll::playEffect(Cell origin, int code, int color) {
    const Show* show = std::ranges::find(shows, code, &Show::code);
    // Codes without a row, such as the lasers from 51 to 62, show and play nothing here.
    if (show == std::end(shows)) return;
    // A null member pointer must not be dereferenced, so emptyPart stands in for it.
    const Template& particle = vfx().*(show->particle ? show->particle : &V::emptyPart);
    switch (show->shot) {
    // A cross is both pairs of shots, so it goes on into the row case.
    case Shot::Cross: shootVerticalParticles(origin, particle); [[fallthrough]];
    case Shot::Row: shootHorizontalParticles(origin, particle); break;
    case Shot::Column: shootVerticalParticles(origin, particle); break;
    case Shot::Bomb: run(shootBombParticles(origin, vfx().bombPlane, particle)); break;
    case Shot::BigBomb: run(shootBombParticles(origin, vfx().bigBombPlane, particle)); break;
    case Shot::Firework: shootFireWorkParticles(pointAt(origin, &Block::jumpPoint), color); break;
    case Shot::Watermelon: run(shootTNTParticles(origin)); break;
    case Shot::Wand: shootUnicornParticles(); break;
    }
    sounds().playClipDelayed(sounds().*show->clip, show->clipDelay, 1);
    if (show->shake > 0) rig().shakeCameraPosition(show->shake);
}

/// Two shots race around the tower, and cross behind it.
void TowerControll::shootHorizontalParticles(Cell origin, const Template& look) {
    // Half the tower plus two columns makes the two paths overlap. With 30 columns each shot takes
    // 17 steps: from column 0 one ends at column 17, the other at column 13.
    const int steps = col / 2 + 2;
    for (const int way : {-1, 1}) {
        std::vector<Vec3> points;
        // The path starts at step 1 because the shot is created at the origin itself.
        for (int step = 1; step <= steps; ++step)
            points.push_back(pointAt({origin.row, size().wrap(origin.col + way * step)}, &Block::particleSpawnPoint));
        Object& shot = launch(look, pointAt(origin, &Block::particleSpawnPoint),
                              way < 0 ? &ArrowParticleOrientation::arrowLeft : &ArrowParticleOrientation::arrowRight);
        // At the default height of 0.21, 17 steps take 0.21 * 17 * 0.15, about 0.54 seconds.
        const float time = colHeight * static_cast<float>(steps) * 0.15f;
        removeOnArrival(shot, tween::path(shot, std::move(points), time).ease(Ease::InQuart));
    }
}

void TowerControll::shootVerticalParticles(Cell origin, const Template& look) {
    const auto shoot = [&](void (ArrowParticleOrientation::*turn)(), int toRow, int rows) {
        Object& shot = launch(look, pointAt(origin, &Block::particleSpawnPoint), turn);
        // Time follows the rows up to the tower's end. From row 5 of 21, the upward shot has 16
        // rows and takes 0.84 seconds, the downward one 5 rows and about 0.26. The two rows flown
        // beyond either end add no time.
        const float time = colHeight * static_cast<float>(rows) * 0.25f;
        removeOnArrival(shot, tween::moveWorldY(shot, colHeight * static_cast<float>(toRow), time).ease(Ease::InQuart));
    };
    shoot(&ArrowParticleOrientation::arrowTop, ren + 2, ren - origin.row);
    shoot(&ArrowParticleOrientation::arrowDown, -2, origin.row);
}

// Both templates are taken by value, because the routine goes on after its caller has returned and
// a reference could be left dangling. The point is worked out before the pause, so flash and burst
// share one spot.
Routine TowerControll::shootBombParticles(Cell origin, Template flash, Template burst) {
    const Vec3 point = pointAt(origin, &Block::jumpPoint);
    instantiate(flash, point);
    co_await seconds(0.3f);
    instantiate(burst, point);
}

void TowerControll::lightFireworks() {
    // Lights what is selected at the time of the call, so the cubes must be in selectedBlocks
    // before playEffect runs.
    for (Block* cube : selectedBlocks)
        if (!cube->ocluded) cube->enableFireParticle = true;
}

void TowerControll::shootFireWorkParticles(Vec3 from, int color) {
    // Without a CoinCatControll on the effect the colour goes unused, but the cubes are still lit.
    if (auto* cat = instantiate(vfx().particleFireWorkStart, from).find<CoinCatControll>()) cat->play(color);
    lightFireworks();
}

void TowerControll::shootUnicornParticles() {
    // It stands at the world's origin, on the tower's axis, and is turned like the camera, so it
    // looks the same from each side of the tower.
    instantiate(vfx().particleUnicornStart, Vec3(0), Camera::main()->object().worldRotation());
    audio::play(sounds().megaphonePU);
    lightFireworks();
}

void TowerControll::shootHammerParticles(int c) {
    Object& hammer = instantiate(vfx().hammer, pointAt({0, c}, &Block::particleSpawnPoint));
    // The hammer climbs from row 0 to two rows above the grid: with 21 rows, to height 4.83 in
    // about 2.2 seconds.
    const float top = colHeight * static_cast<float>(ren + 2);
    const float time = colHeight * static_cast<float>(ren) * 0.5f;
    removeOnArrival(hammer, tween::moveWorldY(hammer, top, time).ease(Ease::InCubic));
}

Routine TowerControll::shootTNTParticles(Cell origin) {
    const Vec3 target = pointAt(origin, &Block::jumpPoint);
    const Vec3 eye = Camera::main()->object().worldPosition();
    // The half of the screen picks the template; the exact middle counts as left.
    const bool onTheLeft = Camera::main()->toScreen(blend(eye, target, 0.5f)).x <= screen::size().x / 2;
    const Ref<Object> charge = instantiate(onTheLeft ? vfx().tnt : vfx().tnt_right, target);
    if (auto* thrown = charge->find<WatermelonControll>()) {
        thrown->startPoint->setWorldPosition(eye);
        thrown->endPoint->setWorldPosition(target);
        thrown->waterMelonObj->setActive(true);
    }
    // Counted from the throw, the first burst comes at 0.5 seconds, the second at 0.85, and the
    // charge is removed at 1.2.
    co_await seconds(0.5f);
    instantiate(vfx().particleWatterMelon, target);
    co_await seconds(0.35f);
    instantiate(vfx().particleOpenBbomb, target);
    co_await seconds(0.35f);
    // The object may have been destroyed during the pauses, so the reference is asked again.
    if (charge) charge->destroy();
}

/// The plane hangs in front of the camera, which circles the tower.
Ref<Object> TowerControll::launchPlane(Cell origin) {
    Object& camera = Camera::main()->object();
    // Dropping the height and normalizing gives the direction from the tower's axis to the camera,
    // which works because the axis runs through the world's origin. The plane goes that way as far
    // as the wall's radius plus planeClearance.
    Vec3 position = glm::normalize(camera.worldPosition() * Vec3(1, 0, 1)) * (cube::towerRadius + planeClearance);
    position.y = pointAt(origin, &Block::jumpPoint).y;
    // As a child of the camera, the plane moves along with it around the tower.
    Object& plane = instantiate(vfx().plane, position, camera.worldRotation(), &camera);
    audio::play(sounds().planePU);
    rig().autoRotateTower(360, 3.25f, 4);
    return plane;
}

void TowerControll::destroyPlane(Ref<Object> plane) {
    // The plane may be gone already by the time it is sent away.
    if (!plane) return;
    if (auto* facing = plane->find<lookAtTower>()) facing->disableLookAtTower(0.001f);
    // The exit points are read once, so the way out stays fixed in the world even if they move
    // afterwards.
    const std::vector<Vec3> wayOut{estraPowPoint1->worldPosition(), estraPowPoint2->worldPosition()};
    removeOnArrival(*plane, tween::path(*plane, wayOut, 0.5f).ease(Ease::Linear));
}
