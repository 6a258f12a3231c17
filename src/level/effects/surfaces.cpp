/*
 * Values held by the components are written into the materials and looks of the renderers beside
 * them. Glow passes through `shine`, whether set directly or by a tween, so `shown` keeps track of
 * the intensity on the mesh. The camera pass is merely switched with its component.
 */
#include "level/effects/surfaces.h"

#include "engine/draw/camera_effects.h"
#include "engine/draw/line_renderer.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/scene.h"

namespace {

constexpr float fullIntensity = 4;
constexpr float throbTime = 0.4f;

} // namespace

void MaterialGlow::shine(float intensity) {
    shown = intensity;
    Material& material = object().get<MeshRenderer>().material;
    // The rim's alpha is a share of the full intensity: 4 gives 1 and 2 gives 0.5.
    material.rim = fresnelColor.withAlpha(intensity / fullIntensity);
    material.glow = fresnelColor.withAlpha(emissionPower);
}

void MaterialGlow::ApplyChanges() {
    for (MaterialGlow* glow : scenes::findComponents<MaterialGlow>()) {
        if (glow->id != id) continue;
        glow->fresnelColor = fresnelColor;
        glow->fresnelIntensity = fresnelIntensity;
        glow->emissionPower = emissionPower;
        glow->shine(fresnelIntensity);
    }
}

Tween MaterialGlow::shineTowards(float intensity) {
    // An endless highlight has to be stopped first, or it would go on writing intensities against
    // the new tween. Starting from `shown` avoids a jump when the throb is cut off midway.
    tween::kill(*this);
    return tween::value(*this, shown, intensity, throbTime, [this](float value) { shine(value); });
}

void MaterialGlow::SetHighlight() {
    // Throbs between the intensity shown at the call and the full one, 0.4 seconds each way.
    shineTowards(fullIntensity).loops(Tween::forever, Tween::Loop::Yoyo);
}

void MaterialGlow::CancelHighlight() {
    shineTowards(fresnelIntensity);
}

void SetMaterialOffset::ChangeOffset(float xoff, float yoff) {
    // Each renderer is optional, and every kind that is present gets the offset.
    if (auto* mesh = object().find<MeshRenderer>()) mesh->material.uvOffset = {xoff, yoff};
    if (auto* sprite = object().find<SpriteRenderer>()) sprite->look.uvOffset = {xoff, yoff};
    if (auto* line = object().find<LineRenderer>()) line->look.uvOffset = {xoff, yoff};
}

void SetOutlineColor::onUpdate() {
    Material& material = object().get<MeshRenderer>().material;
    material.outlineColor = color;
    material.outlineWidth = outline;
}

void ImageEffectBehaviour::onEnable() {
    if (effectMaterial) effectMaterial->visible = true;
}

void ImageEffectBehaviour::onDisable() {
    if (effectMaterial) effectMaterial->visible = false;
}
