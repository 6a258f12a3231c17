#pragma once

/// Components that shape or colour particles, and that tie a picture on the HUD to an effect in the world.

#include "engine/curve.h"
#include "engine/draw/picture.h"
#include "engine/object.h"
#include "engine/template.h"

#include <vector>

class ParticleSystem;

/// Makes each particle of the system beside it circle about an axis while it drifts along it.
class ParticleCircle : public Component {
public:
    enum class UpAxisType { XAXIS, YAXIS, ZAXIS };

    UpAxisType upAxis = UpAxisType::XAXIS;
    /// Turns in a particle's life.
    float frequency = 1;
    /// The speeds around and along the axis, both times `curveMult`.
    float amplitude = 1;
    float hValue = 0;
    float curveMult = 10;

private:
    void onEnable() override;
    void onStart() override;
};

class ParticleColorChanger : public Component {
public:
    Color particleColor;

private:
    void onStart() override;
};

/// Draws the system beside it over the other effects.
class ParticleSortLayerScript : public Component {
public:
    static constexpr int foreground = 20;

private:
    void onStart() override;
};

/// Colours several systems at once.
class MaterialPropertyChanger : public Component {
public:
    std::vector<Ref<ParticleSystem>> particleSystems;

    void NewColor(Color newColor);
};

/// Blends all the systems under it to a new colour, again and again.
class FireworksColorPicker : public Component {
public:
    Gradient gradient;
    float repeatRate = 6;
    float blendDuration = 0.3f;

private:
    void onEnable() override;
    void onDisable() override { stopRoutines(); }
    void ChangeColor();
};

/// Shows a picture on the HUD over its object, for as long as that lives.
class ParticleExtraBehaviours : public Component {
public:
    Picture uiSprite;
    /// An image with a `ParticleFollower`.
    Template uiPrefab;

    void InstanciateUiObject(const Picture& sprite);

private:
    void onEnable() override;
    void onDestroy() override;

    Ref<Object> uiImageInstance;
};

class ParticleFollower : public Component {
public:
    Ref<ParticleExtraBehaviours> parent;

    void follow();

private:
    void onLateUpdate() override { follow(); }
};
