/*
 * Builds a cube's look and answers where other objects belong around it. Painting ends in
 * showFace, which picks the picture by originalColor and comboDecalIndex; color may meanwhile hold
 * a special value such as emptyColor, so the paint underneath is not lost. The point methods turn
 * offsets from the middle of the face into world positions through pointAt. Hiding and showing
 * work on the renderers and the condition, while disableBlock and enableBlock also switch the
 * collider.
 */
#include "board/block.h"

#include "board/obstacles/win_condition.h"
#include "board/ornament_size.h"
#include "board/tower_controll.h"
#include "core/game_controll.h"
#include "core/sound_control.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/physics.h"
#include "platform/random.h"

namespace {

constexpr float decalChance = 0.25f;
constexpr float timeForSwap = 1;
constexpr float halfSide = cube::side / 2;
/// How far before the wall effects appear, and characters hang.
constexpr float effectGap = 0.08f;
constexpr float climberGap = 0.09f;
/// From an entry cube's middle to the tower's top.
constexpr float topLedge = 0.05f;

} // namespace

void Block::onCreate() {
    board = object().findAbove<TowerControll>();
    rend = &blockMesh->get<MeshRenderer>();
    collider = &object().get<Collider>();
    setMaterial(color);

    Random& chance = platform::decorRandom();
    // About one cube in four gets a decal, and half of those are turned by 180 degrees. With
    // decals forbidden or no options in the kit, the test stops before the draw, so pick never
    // sees an empty list.
    if (allowDecals && !kit->decalPrefabOptions.empty() && chance.chance(decalChance)) {
        Object& decal = instantiate(chance.pick(kit->decalPrefabOptions), blockMesh.get());
        if (chance.chance(0.5f)) decal.setEuler({0, 0, 180});
        decalMesh = decal.get<Renderer>();
    }
}

Vec3 Block::pointAt(float right, float up, float out) const {
    // A positive `out` lowers local z and leads to a point in front of the face; spawnPoint passes
    // a negative one and so lies behind it.
    return blockMesh->toWorld({right, up, cube::faceZ - out});
}

Vec3 Block::jumpPoint() const {
    return pointAt(0, 0, effectGap);
}

Vec3 Block::decalPoint() const {
    return pointAt(0, 0, 0);
}

Vec3 Block::particleSpawnPoint() const {
    return pointAt(0, 0, 2 * effectGap);
}

Vec3 Block::spawnPoint() const {
    return pointAt(0, cube::side, -effectGap);
}

Vec3 Block::walkPoint() const {
    const bool pathMode = GameControll::instance->typeGameplay == GameControll::gamplayType::Conquer;
    return pointAt(0, -halfSide, pathMode ? climberGap : climberGap - 0.02f);
}

// Lower columns, the board's left, lie to the viewer's right.
Vec3 Block::climbPointL() const {
    return pointAt(halfSide, 0, climberGap);
}

Vec3 Block::climbPointR() const {
    return pointAt(-halfSide, 0, climberGap);
}

Vec3 Block::climbPointC() const {
    return pointAt(0, 0, climberGap);
}

Vec3 Block::jumpPointC() const {
    return pointAt(0, winPointFixed ? topLedge : halfSide, climberGap);
}

Vec3 Block::winPoint() const {
    return pointAt(0, winPointFixed ? topLedge : halfSide, -cube::depth / 2);
}

void Block::setStatic(bool openBlock, bool ornament, bool staticMaterial) {
    staticBlock = true;
    resetScale();
    if (staticMaterial) {
        disableBlock();
        if (!emptyLook) emptyLook = instantiate(platform::decorRandom().pick(board->emptyBlocks), blockMesh.get());
        color = emptyColor;
    }
    if (ornament) {
        ornamentInstance = instantiate(platform::random().pick(kit->ornaments), blockMesh.get());
        ornamentSize = ornamentInstance->get<OrnamentSize>().sy;
    }
    if (decalMesh) decalMesh->object().destroy();
    // The plain face must come back while hasMarks is still true, because selectDecal does nothing
    // once it is cleared.
    selectDecal(0);
    hasMarks = false;
    // staticBlock is already set, so the detachBlock call at the end of OpenClose does not make
    // this cube fall.
    if (open != openBlock) OpenClose();
}

void Block::resetStaticOnOpenBlock() {
    if (staticBlock && open && color != emptyColor) staticBlock = false;
}

void Block::resetScale() {
    squashing.kill();
    object().setScale(originalScale);
}

void Block::highlight(float scale) {
    // A squash that is still running would overwrite the new scale.
    squashing.kill();
    object().setScale(scale);
    if (!winConditionInstance) return;
    winConditionInstance->allowHidePart = false;
    winConditionInstance->showParts();
}

void Block::setMaterial(int matNum) {
    // A number outside the palette is ignored, and the cube keeps both of its colours.
    if (matNum < 0 || matNum >= cube::colorCount) return;
    color = originalColor = matNum;
    showFace();
}

void Block::showFace() {
    rend->material.picture = kit->faces[originalColor][comboDecalIndex];
    rend->material.tint = Color::white();
}

void Block::forceMaterial(const Material& nMat) {
    rend->material.picture = nMat.picture;
    rend->material.tint = nMat.tint;
}

int Block::drawOtherColor() const {
    const int colors = board->avalibleMaterials;
    if (color < 0 || color >= colors) return platform::random().integer(0, colors);
    // The step wraps round the palette: with five colours, colour 3 and a step of 4 give (3 + 4) %
    // 5 = 2. A step of 5 would lead back to 3, so this relies on integer leaving out its upper
    // bound. With a single colour there is no other to draw, and the cube keeps its own.
    return colors < 2 ? color : (color + platform::random().integer(1, colors)) % colors;
}

void Block::changeMaterial() {
    setMaterial(drawOtherColor());
}

void Block::swapMaterial() {
    swapMaterial(originalColor, drawOtherColor());
}

void Block::swapMaterial(int /*matOrigin*/, int matDestiny) {
    // Must be read before setMaterial replaces originalColor. The new picture is set at once, and
    // the renderer's colour then goes from the former one to white within a second.
    const Color former = cube::colors[originalColor];
    setMaterial(matDestiny);
    tween::kill(*rend);
    rend->color = former;
    tween::color(*rend, Color::white(), timeForSwap);
}

void Block::deselectBlock() {
    alreadySelected = false;
    if (selectionMarker) selectionMarker->destroy();
    selectionMarker = nullptr;
}

void Block::deselectBlockWithSound() {
    deselectBlock();
    SoundControl& sounds = *GameControll::instance->soundControll;
    sounds.destroyConditionSound(sounds.soundOnStatic);
}

void Block::addMarker() {
    if (selectionMarker) selectionMarker->destroy();
    selectionMarker = instantiate(board->selectionPrefab, blockMesh.get());
}

// A preview mark is painted into the face, which spares every cube five objects.
void Block::selectDecal(int decalNumber) {
    if (!hasMarks || decalNumber == comboDecalIndex) return;
    comboDecalIndex = decalNumber;
    showFace();
}

bool Block::isPlayableCondition() const {
    using enum conditionType;
    return !winConditionInstance || holds(jail) || holds(bbomb) || holds(bchameleon);
}

bool Block::isShown() const {
    return rend->visible;
}

void Block::setDrawn(bool on) {
    rend->visible = on;
    if (decalMesh) decalMesh->visible = on;
}

void Block::hideBlock() {
    setDrawn(false);
    if (winConditionInstance) winConditionInstance->hide();
}

void Block::showBlock() {
    fireArmedPowerUp();
    // The cube's own face stays hidden under a power-up, in a static cube and under conditions
    // that replace it. The condition itself is shown in any of these cases.
    if (!powerUpInstance && isPlayableCondition() && !staticBlock) setDrawn(true);
    if (winConditionInstance) winConditionInstance->show();
}

void Block::disableBlock() {
    hideBlock();
    collider->setEnabled(false);
}

void Block::enableBlock() {
    // These are the tests of showBlock again, made here so that the collider is not switched on
    // for a cube whose face would stay hidden.
    if (isShown() || powerUpInstance || !isPlayableCondition() || staticBlock) return;
    showBlock();
    collider->setEnabled(true);
}
