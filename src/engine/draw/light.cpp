/*
 * Keeps the enabled lights in one list, in enabling order, for mesh shading.
 */
#include "engine/draw/light.h"

namespace {

std::vector<Light*> liveLights;

} // namespace

const std::vector<Light*>& Light::all() {
    return liveLights;
}

void Light::onEnable() {
    liveLights.push_back(this);
}

void Light::onDisable() {
    std::erase(liveLights, this);
}
