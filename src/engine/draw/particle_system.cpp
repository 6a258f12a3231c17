#include "engine/draw/particle_system.h"

#include "engine/object.h"
#include "engine/time.h"

#include <utility>

void ParticleSystem::play() {
    for (ParticleSystem* system : object().allBelow<ParticleSystem>()) system->pending_ = true;
}

void ParticleSystem::stop() {
    for (ParticleSystem* system : object().allBelow<ParticleSystem>()) {
        system->pending_ = false;
        system->emitter_.stop();
    }
}

void ParticleSystem::clear() {
    for (ParticleSystem* system : object().allBelow<ParticleSystem>()) system->emitter_.clear();
}

void ParticleSystem::emit(int count) {
    emitter_.emit(count, object().worldMatrix());
}

void ParticleSystem::onEnable() {
    Renderer::onEnable();
    pending_ = pending_ || playOnEnable;
}

void ParticleSystem::onDisable() {
    Renderer::onDisable();
    pending_ = false;
    emitter_ = {};
}

void ParticleSystem::onUpdate() {
    if (std::exchange(pending_, false)) emitter_.play(settings);
    if (!emitter_.alive()) return;
    emitter_.advance(settings, gameTime::delta(), settings.worldSpace ? object().worldMatrix() : Mat4(1));
    if (autoDestroy && !emitter_.alive()) object().destroy();
}

Renderer::Sphere ParticleSystem::bounds() const {
    return emitter_.alive() ? everywhere : Sphere{};
}

void ParticleSystem::paint(Painter& painter, const Viewpoint& view) const {
    emitter_.paint(settings, painter, view, color);
}
