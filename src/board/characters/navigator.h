#pragma once

/// The markers at the edges of the view that stand for the characters on the tower's far side.

#include "engine/object.h"
#include "engine/template.h"

#include <vector>

class NPC;
class SpriteRenderer;

/// One marker: an arrow and a portrait, at its character's height and on the side nearer to it.
class Neddle : public Component {
public:
    Ref<Object> arrow;
    Ref<SpriteRenderer> portrait;
    Ref<NPC> npcToFollow;
    Ref<Object> leftPivot, rightPivot;
    bool left = false;
    bool neddleIsOn = true;
    /// Towards the middle of the view, to keep clear of another marker.
    float extraX = 0;

    void needleOn();
    void needleOff();

private:
    void onStart() override;
    void onUpdate() override;

    void follow();
};

/// Keeps one marker for each character of a wave, and switches them as the tower turns. It turns with the camera.
class Navigator : public Component {
public:
    Ref<Object> leftColumn, rightColumn;
    Template neddlePrefab;

    /// Replaces all markers.
    void createNeddles(const std::vector<Ref<NPC>>& targetsToFollow);
    void doInverseOclusionCulling();

private:
    void onStart() override;
    void onUpdate() override;

    void fixNeddleCrash();

    std::vector<Ref<Neddle>> neddleArray;
    float lastAngle = 0;
};
