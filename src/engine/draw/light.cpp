#include "engine/draw/light.h"

namespace {

/// Never destroyed, since lights may outlive it at the program's exit.
std::vector<Light*>& liveLights() {
    static auto* list = new std::vector<Light*>;
    return *list;
}

} // namespace

Light::~Light() {
    std::erase(liveLights(), this);
}

const std::vector<Light*>& Light::all() {
    return liveLights();
}

void Light::onEnable() {
    liveLights().push_back(this);
}

void Light::onDisable() {
    std::erase(liveLights(), this);
}
