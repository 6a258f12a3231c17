/*
 * Test aids that move objects, swap pictures and shading, and try out particle effects. The
 * largest is `ParticleTester`: a change of target or kind leads through `PartToTest` to
 * `ParticleIndex`, which limits the index, remembers it for the kind and has `fillSlots` write the
 * chosen templates into the `VFXControll`.
 */
#include "core/dev/visual_tests.h"

#include "engine/animation/animator.h"
#include "engine/animation/figure.h"
#include "engine/camera.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/input.h"
#include "engine/physics.h"
#include "engine/tween.h"
#include "level/vfx_controll.h"
#include "platform/log.h"

#include <algorithm>

using enum ParticleTester::Kind;

namespace {

// Member pointers let `fillSlots` write to the registry without a branch for each kind. MISSILES
// is listed twice, so one choice fills both slots.
constexpr std::pair<ParticleTester::Kind, Template VFXControll::*> slots[] = {
    {BOXES, &VFXControll::particleOnSelect},
    {DRILL, &VFXControll::powHitBlock2},
    {MISSILES, &VFXControll::particleOilLamp},
    {MISSILES, &VFXControll::particleArrow},
    {CROSS, &VFXControll::particleCross},
    {BIGMISSILES, &VFXControll::particleBigCross},
    {BOMB, &VFXControll::particleBomb},
    {BOXDESTROY, &VFXControll::particleOnDestroyBlock},
    {UPDATEOBJ, &VFXControll::updateConditionPrefab},
    {TNT, &VFXControll::particleBigBomb},
    {LASERAUTO, &VFXControll::particleLaserAuto},
    {LASERMANUAL, &VFXControll::particleLaserManual},
    {VOODIESPAWN, &VFXControll::voodieSpawn},
    {COIN, &VFXControll::particleDestroyReward},
};

// The order of the limits matters: an empty list gives -1 from `min`, which `max` lifts to 0. With
// three entries, -5 becomes 5 and then 2. The 0 for an empty list is no valid index, so check for
// emptiness before using it.
int capped(int index, const ParticleTester::Candidates& list) {
    return std::max(0, std::min(std::abs(index), static_cast<int>(list.size()) - 1));
}

} // namespace

void demo::onUpdate() {
    if (!moving) return;
    const auto hit = physics::raycast(Camera::main()->rayThrough(input::pointer()), 100);
    // A resting pointer gives the same point again, and stopping here keeps it from logging in
    // every step.
    if (!hit || hit->point == objectTest->worldPosition()) return;
    logInfo("Position on World  --> ({:.1f}, {:.1f}, {:.1f})", hit->point.x, hit->point.y, hit->point.z);
    objectTest->setWorldPosition(hit->point);
}

void Sample::onCreate() {
    window->setPosition(windowOut->position());
    tween::move(*window, windowIn->position(), 1).delay(1);
    // Both delays count from now: the window arrives after 2 seconds, rests for one, and leaves at
    // 3.
    tween::move(*window, windowOut->position(), 1).delay(3);
}

void ParticleMoveTest::onCreate() {
    tween::moveY(object(), value, duration).ease(animCurv);
}

void ReplaceMaterialTest::onStart() {
    auto& animator = object().get<Animator>();
    animator.pose();
    for (const FigurePart* part : object().allBelow<FigurePart>())
        if (part->picture == originalMaterial) animator.attach(part->object().name, replacementMaterial);
}

void ShaderTester::onCreate() {
    // The first mesh speaks for the whole list. `at` throws if the list is empty, and the first
    // entry must be set.
    const Material& first = materialsToChange.at(0)->material;
    originalShader = {first.lit, first.grey, first.outlineWidth};
}

void ShaderTester::ChangeShader(bool change) {
    // The choice is remembered even while `allowChange` is off, and `onStart` passes it in again.
    changed = change;
    if (allowChange) apply(change ? newShader : originalShader);
}

void ShaderTester::apply(const Shader& shader) {
    for (const Ref<MeshRenderer>& mesh : materialsToChange) {
        if (!mesh) continue;
        mesh->material.lit = shader.lit;
        mesh->material.grey = shader.grey;
        mesh->material.outlineWidth = shader.outlineWidth;
    }
}

void ParticleTester::SrcToTest(Target target) {
    scriptToTest = target;
    PartToTest(partToTest);
}

void ParticleTester::PartToTest(Kind kind) {
    partToTest = kind;
    ParticleIndex(chosen[kind]);
}

void ParticleTester::ParticleIndex(int index) {
    particleIndex = capped(index, list());
    // Returning before `chosen` is written keeps browsing a character's list from changing the
    // choice stored for the kind.
    if (scriptToTest == Target::NPC) return;
    chosen[partToTest] = particleIndex;
    // With `All`, each kind gets its own remembered choice, not the index just given. `fillSlots`
    // looks up only kinds that are already keys, so the map does not grow during this loop.
    for (const auto& [kind, unused] : candidates)
        if (partToTest == All || partToTest == kind) fillSlots(kind);
}

// The index is limited again for each list, since the extra lists may be shorter than the kind's
// own: choice 4 takes entry 2 from a `doubleTnt` of three. An empty list leaves its slot
// untouched.
void ParticleTester::fillSlots(Kind kind) {
    auto& registry = object().get<VFXControll>();
    const auto fill = [index = chosen[kind]](Template& slot, const Candidates& from) {
        if (!from.empty()) slot = from[capped(index, from)];
    };
    for (const auto& [owner, slot] : slots)
        if (owner == kind) fill(registry.*slot, candidates[kind]);
    if (kind == TNT) fill(registry.particleOpenBbomb, doubleTnt);
    if (kind != BOXDESTROY) return;
    std::vector<Template>& colored = registry.particleOnDestroyBlockByColor;
    // The list only grows: four colours become six, while eight stay eight and the last two keep
    // their templates.
    colored.resize(std::max(colored.size(), byColor.size()));
    for (size_t color = 0; color < byColor.size(); ++color) fill(colored[color], byColor[color]);
}
