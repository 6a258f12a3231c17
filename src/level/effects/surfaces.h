#pragma once

/// Components that change how a mesh or a sprite is painted, and the pass over a camera's whole picture.

#include "engine/object.h"
#include "engine/tween.h"

class ImageEffect;

/// A rim of light on the mesh beside it, which can throb as a highlight.
class MaterialGlow : public Component {
public:
    Color fresnelColor;
    /// Full at 4.
    float fresnelIntensity = 0;
    float emissionPower = 0;
    /// Glows with one id are changed together.
    int id = 1;

    /// Gives these values to all the glows of this id.
    void ApplyChanges();
    void SetHighlight();
    void CancelHighlight();

private:
    void onStart() override { shine(fresnelIntensity); }
    void shine(float intensity);
    Tween shineTowards(float intensity);

    float shown = 0;
};

/// Shifts the picture of the mesh, sprite or line beside it, as a strip of frames.
class SetMaterialOffset : public Component {
public:
    float XOffset = 0;
    float YOffset = 0;

    void ChangeOffset(float xoff, float yoff);

private:
    void onStart() override { ChangeOffset(XOffset, YOffset); }
};

/// The same for a beam whose picture runs along it.
class BeamScroll : public SetMaterialOffset {
public:
    void Scroll(Vec2 offset) { ChangeOffset(offset.x, offset.y); }
};

/// Keeps the outline of the mesh beside it at these values.
class SetOutlineColor : public Component {
public:
    Color color;
    float outline = 0.008f;

private:
    void onUpdate() override;
};

/// Runs a camera's `ImageEffect` while it is enabled. Subclasses animate the effect's values.
class ImageEffectBehaviour : public Component {
public:
    Ref<ImageEffect> effectMaterial;

protected:
    void onEnable() override;
    void onDisable() override;
};

/// A pass whose values stay as the scene set them.
using ImageEffectControl = ImageEffectBehaviour;
