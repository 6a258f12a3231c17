#pragma once

#include "engine/curve.h"
#include "engine/object.h"
#include "engine/template.h"

/// The area booster's throw. The board places the two points and then activates `waterMelonObj`.
class WatermelonControll : public Component {
public:
    Ref<Object> waterMelonObj;
    Ref<Object> startPoint;
    Ref<Object> endPoint;
};

/// The thrown piece: it flies an arc between two points and bursts.
class VFX_Watermelon : public Component {
public:
    Ref<Object> startPoint;
    Ref<Object> endPoint;
    float duration = 0.5f;
    float height = 0.7f;
    Curve animCurve{{0, 0}, {1, 1}};
    Template watermelonExplosion;
    Template wenniCrash;

private:
    void onStart() override;
};
