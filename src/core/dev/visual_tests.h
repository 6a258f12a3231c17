#pragma once

/// Small aids for trying out motion, particles and materials.

#include "engine/component.h"
#include "engine/curve.h"
#include "engine/draw/picture.h"
#include "engine/template.h"

#include <array>
#include <map>
#include <vector>

class MeshRenderer;

/// Once started, keeps an object where the pointer meets the world.
class demo : public Component {
public:
    Ref<Object> objectTest;

    void startMoving() { moving = true; }

private:
    void onUpdate() override;

    bool moving = false;
};

/// Slides a window in and out again, once.
class Sample : public Component {
public:
    Ref<Object> window, windowIn, windowOut;

private:
    void onCreate() override;
};

/// Lifts its object along a curve.
class ParticleMoveTest : public Component {
public:
    float value = 0;
    float duration = 1;
    Curve animCurv;

private:
    void onCreate() override;
};

/// Draws one picture of the figure on its object in place of another.
class ReplaceMaterialTest : public Component {
public:
    Picture originalMaterial, replacementMaterial;

private:
    void onStart() override;
};

/// Tries another shading on some meshes, and gives them their own back when it is switched off.
class ShaderTester : public Component {
public:
    struct Shader {
        bool lit = true;
        float grey = 0;
        float outlineWidth = 0;
    };

    std::vector<Ref<MeshRenderer>> materialsToChange;
    Shader newShader;
    bool allowChange = true;

    void ChangeShader(bool change);

private:
    void onCreate() override;
    void onStart() override { ChangeShader(changed); }
    void onDisable() override { apply(originalShader); }

    void apply(const Shader& shader);

    Shader originalShader;
    bool changed = false;
};

/// Swaps candidate effects into the `VFXControll` on its object, kind by kind.
class ParticleTester : public Component {
public:
    enum class Target { VFXCONTROLL, NPC };
    // clang-format off
    enum class Kind {
        BOXES, DRILL, MISSILES, CROSS, BIGMISSILES, BOMB, BOXDESTROY, UPDATEOBJ, TNT, LASERAUTO, LASERMANUAL,
        VOODIESPAWN, COIN, All,
    };
    // clang-format on
    using Candidates = std::vector<Template>;

    std::map<Kind, Candidates> candidates;
    /// These go with BOXDESTROY, by cube colour, and with TNT.
    std::array<Candidates, 6> byColor;
    Candidates doubleTnt;
    /// A character's can be chosen among, but are put nowhere.
    Candidates ofCharacter;

    void SrcToTest(Target target);
    /// Goes back to the candidate that was last chosen for the kind.
    void PartToTest(Kind kind);
    /// The sign is ignored, and an index beyond the list means its last entry.
    void ParticleIndex(int index);

    Kind kind() const { return partToTest; }
    int index() const { return particleIndex; }
    const Candidates& list() { return scriptToTest == Target::NPC ? ofCharacter : candidates[partToTest]; }
    static int OnNext(int index, int length, int step) { return wrap(index + step, length); }

private:
    void onStart() override { PartToTest(partToTest); }

    void fillSlots(Kind kind);

    Target scriptToTest = Target::VFXCONTROLL;
    Kind partToTest = Kind::MISSILES;
    int particleIndex = 0;
    std::map<Kind, int> chosen;
};
