/*
 * Particle systems get their motion, order and colours from the components beside or above them,
 * and a HUD picture is made to track an effect in the world. The circling motion is a function
 * stored in the system's settings, while the colour picker starts a new blend at intervals. For
 * the HUD picture, `ParticleExtraBehaviours` creates and destroys the instance, and the
 * `ParticleFollower` on it does the placing.
 */
#include "level/effects/particle_looks.h"

#include "core/game_controll.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/image.h"
#include "engine/draw/particle_system.h"
#include "engine/tween.h"
#include "level/vfx_controll.h"
#include "platform/random.h"

void ParticleCircle::onEnable() {
    object().get<ParticleSystem>().clear();
}

void ParticleCircle::onStart() {
    ParticleSettings& settings = object().get<ParticleSystem>().settings;
    settings.speed = 0;
    settings.velocityOverLife = [this](float life) {
        const float angle = 2 * pi * frequency * life;
        // The enum's order matters, as its value is used as an index into the vector. For YAXIS,
        // `along` is 1, so the drift goes to y, the cosine to z and the sine to x.
        const int along = static_cast<int>(upAxis);
        Vec3 velocity;
        velocity[along] = hValue;
        velocity[(along + 1) % 3] = amplitude * std::cos(angle);
        velocity[(along + 2) % 3] = amplitude * std::sin(angle);
        return velocity * curveMult;
    };
}

void ParticleColorChanger::onStart() {
    object().get<ParticleSystem>().settings.colors = {particleColor};
}

void ParticleSortLayerScript::onStart() {
    object().get<ParticleSystem>().sortingOrder = foreground;
}

void MaterialPropertyChanger::NewColor(Color newColor) {
    for (const Ref<ParticleSystem>& system : particleSystems) system->color = newColor;
}

void FireworksColorPicker::onEnable() {
    every(repeatRate, [this] { ChangeColor(); });
}

void FireworksColorPicker::ChangeColor() {
    constexpr float strength = 0.9f;
    // Drawn once before the loop, so the systems share one colour.
    const Color next = gradient(platform::decorRandom().real()).withAlpha(strength);
    for (ParticleSystem* system : object().allBelow<ParticleSystem>())
        tween::color(*system, next, blendDuration).ease(Ease::Linear);
}

void ParticleExtraBehaviours::onEnable() {
    if (uiSprite) InstanciateUiObject(uiSprite);
}

void ParticleExtraBehaviours::InstanciateUiObject(const Picture& sprite) {
    const Ref<Object>& uiCanvas = GameControll::instance->vfxControll->hUD;
    if (!uiCanvas) return;
    // Enabling the object again comes through here too, so the earlier picture must go first or a
    // second would lie over it.
    if (uiImageInstance) uiImageInstance->destroy();
    uiImageInstance = instantiate(uiPrefab, uiCanvas.get());
    uiImageInstance->get<Image>().picture = sprite;
    ParticleFollower& follower = uiImageInstance->get<ParticleFollower>();
    follower.parent = this;
    // Places the picture at once instead of leaving it at the prefab's position until the first
    // late update.
    follower.follow();
}

void ParticleExtraBehaviours::onDestroy() {
    // The picture hangs under the HUD canvas and not under this object, so it has to be removed
    // explicitly.
    if (uiImageInstance) uiImageInstance->destroy();
}

void ParticleFollower::follow() {
    if (parent) object().setWorldPosition(canvas::over(parent->object().worldPosition()));
}
