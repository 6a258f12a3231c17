/*
 * Drives a particle emitter as a component: a request to play only sets a flag, and the next
 * update turns that into emission, moves the emitter on and may destroy the object.
 */
#include "engine/draw/particle_system.h"

#include "engine/object.h"
#include "engine/time.h"

#include <utility>

void ParticleSystem::play() {
    for (ParticleSystem* system : object().allBelow<ParticleSystem>()) system->pending = true;
}

void ParticleSystem::stop() {
    for (ParticleSystem* system : object().allBelow<ParticleSystem>()) {
        system->pending = false;
        system->emitter.stop();
    }
}

void ParticleSystem::clear() {
    for (ParticleSystem* system : object().allBelow<ParticleSystem>()) system->emitter.clear();
}

void ParticleSystem::onEnable() {
    Renderer::onEnable();
    pending = pending || playOnEnable;
}

void ParticleSystem::onDisable() {
    Renderer::onDisable();
    pending = false;
    emitter = {};
}

void ParticleSystem::onUpdate() {
    if (std::exchange(pending, false)) emitter.play(settings);
    if (!emitter.alive()) return;
    // World-space particles keep the pose of their birth; others follow the painter's transform
    // when painted, so they need none here.
    emitter.advance(settings, gameTime::delta(), settings.worldSpace ? object().worldMatrix() : Mat4(1));
    // Reached only if the emitter was alive before this step.
    if (autoDestroy && !emitter.alive()) object().destroy();
}

Renderer::Sphere ParticleSystem::bounds() const {
    return emitter.alive() ? everywhere : Sphere{};
}

void ParticleSystem::paint(Painter& painter, const Viewpoint& view) const {
    emitter.paint(settings, painter, view, color);
}
