/*
 * Shows and sounds what happens to a cube: effects and sounds for opening and bursting, squashes
 * of its scale, and the slide of a swap. The item that the cube holds picks the effect and the
 * sound; without one the cube's colour or its pending flags decide. Opening and bursting stay
 * silent and bare for a cube out of sight. All the squashes share one tween, and while it runs a
 * new one is ignored.
 */
#include "board/block.h"

#include "board/obstacles/win_condition.h"
#include "board/tower_controll.h"
#include "core/controller_access.h"
#include "level/camera_controll.h"
#include "level/game_huds.h"
#include "level/vfx_controll.h"

using surroundings::sounds;

using enum conditionType;

namespace {

constexpr float nudgeTime = 0.225f;
constexpr float punchTime = 0.5f;
constexpr float swapTime = 0.33f;

VFXControll& effects() {
    return *GameControll::instance->vfxControll;
}

const Template& burstOfColor(int color) {
    const std::vector<Template>& byColor = effects().particleOnDestroyBlockByColor;
    // A colour outside the list, such as the -1 of emptyColor, gets the general burst instead of a
    // bad index.
    return color >= 0 && color < std::ssize(byColor) ? byColor[color] : effects().particleOnDestroyBlock;
}

/// Null for none, here and below.
const Template* openEffectOf(conditionType kind) {
    switch (kind) {
    case jail: return nullptr;
    case ice:
    case moneyBox: return &effects().particleOpenBox;
    case lego:
    case colorLego: return &burstOfColor(0);
    case bchameleon: return &effects().particleOpenBchameleon;
    case matcher: return &effects().particleOnMatchOpen;
    case ballon:
    case voodieBallon: return &effects().particleOnBallonDestroy;
    case reward: return &effects().particleOpenReward;
    default: return &effects().particleOpenBall;
    }
}

const Template* destroyEffectOf(conditionType kind) {
    switch (kind) {
    // Balloons have no effect of their own here: theirs belongs to the opening, in openEffectOf.
    case ballon:
    case voodieBallon: return nullptr;
    case ice: return &effects().particleOnIceMake;
    case lego:
    case colorLego: return &burstOfColor(0);
    case moneyBox: return &effects().particleOnDestroyGlassBox;
    case poolColor:
    case pool8: return &effects().particleDestroyCandy;
    case reward: return &effects().particleDestroyReward;
    default: return &effects().particleOnDestroyBlock;
    }
}

} // namespace

bool Block::isSeen() const {
    return !ocluded && object().isActiveInTree();
}

void Block::spawnParticleOnOpenClose() {
    // A reward counts wherever it is opened, in sight or not.
    if (holds(reward)) {
        GameHuds& hud = *GameControll::instance->cameraControll->gameHuds;
        ++hud.rewardCounter;
        hud.updateRewardCounter();
        if (GameControll::instance->arcadeMode >= 1 && isSeen()) spawnUpdateConditionParticle();
    }
    if (!isSeen()) return;

    if (!winConditionInstance) {
        // The flag is cleared as it is read, so the firework's end shows for one opening only. It
        // takes the place of the usual effects, and powHit is left as it was.
        if (std::exchange(enableFireParticle, false)) {
            instantiate(effects().particleFireWorkEnd, jumpPoint());
            return;
        }
        if (std::exchange(powHit, false)) instantiate(effects().powHitBlock, jumpPoint());
        instantiate(effects().particleOnSelect, particleSpawnPoint(), facing());
        return;
    }
    WinCondition& item = *winConditionInstance;
    if (const Template* effect = openEffectOf(item.typeCondition))
        instantiate(*effect, jumpPoint(), noTurn, item.is(matcher) ? &item.object() : nullptr);
    // A cube that stays shut has only shed a surprise box, and this balloon is what was in it.
    if (open && (item.is(ballon) || item.is(voodieBallon))) item.object().setActive(false);
}

void Block::playSoundOnOpenClose() {
    if (!isSeen() || !winConditionInstance) return;
    SoundControl& bank = sounds();
    switch (winConditionInstance->typeCondition) {
    case jail:
    case lego:
    case colorLego: return;
    case moneyBox: return bank.openCondition2Sound();
    case poolColor: return bank.openCondition3Sound();
    case matcher: return bank.destroyConditionSound(bank.matcherOpen);
    case ballon:
    case voodieBallon: return bank.destroyConditionSound(bank.ballonBurst);
    case reward: return bank.destroyConditionSound(bank.rewardOpen);
    case mole: return bank.destroyConditionSound(bank.turtle);
    case clam: return bank.destroyConditionSound(bank.chicken);
    default: return bank.openCondition1Sound();
    }
}

void Block::spawnParticleOnDerstroy() {
    if (!isSeen()) return;
    if (winConditionInstance) {
        // A matcher's effect appears at the item itself, the others' at the cube's decal point.
        const Vec3 at = holds(matcher) ? winConditionInstance->object().worldPosition() : decalPoint();
        if (const Template* effect = destroyEffectOf(winConditionInstance->typeCondition)) instantiate(*effect, at);
    }
    instantiate(effects().particleOnDestroyBlockSmoke, decalPoint());
    // A cube hidden by an item may have a colour code that is no colour; burstOfColor deals with
    // that.
    instantiate(burstOfColor(color), decalPoint());
}

void Block::playSoundOnDestroy() {
    if (!isSeen()) return;
    SoundControl& bank = sounds();
    if (!winConditionInstance) return bank.destroyBlockSound();
    switch (winConditionInstance->typeCondition) {
    case ball:
    case matcher: return bank.destroyConditionSound(bank.yarnPop);
    case ice: return bank.destroyConditionSound(bank.blockUnestichedDestroy);
    case lego:
    case colorLego: return bank.destroyConditionSound(bank.pinCushionPop);
    case moneyBox: return bank.destroyConditionSound(bank.glassBoxPop);
    case poolColor: return bank.destroyConditionSound(bank.candyChomp);
    case secuencer:
    case randomSecuencer: return bank.destroyConditionSound(bank.spotLightBreak);
    // The balloons were given their burst sound by playSoundOnOpenClose, so they add none here.
    case ballon:
    case voodieBallon: return;
    case reward: return audio::play(bank.rewardDestroy);
    default: return bank.destroyBlockSound();
    }
}

void Block::spawnEatParticles() {
    constexpr int lastEdibleColor = 5;
    // Unlike the burst of a destroyed cube, this has no general effect to fall back on: the codes
    // -1, 98 and 99 show nothing.
    if (color >= 0 && color <= lastEdibleColor) instantiate(burstOfColor(color), jumpPoint());
}

void Block::spawnUpdateConditionParticle() {
    effects().spawnUpdateConditionParticle(jumpPoint());
}

// In a squash, x is out of the wall, y the cube's height and z its width.
void Block::squash(Vec3 amount, float duration, int swings) {
    // The running squash wins and the new one is dropped, so two never pull at the scale at once.
    if (!squashing.isRunning()) squashing = tween::punchScale(object(), amount, duration, swings);
}

void Block::punchBlockScale() {
    squash({originalScale / 30, 0.05f, 0.05f}, punchTime, 3);
}

void Block::inversePunchBlockScale() {
    // This must be asked before squash, which starts the tween. The sound thus comes only with a
    // squash that is really going to start.
    if (winConditionInstance && !squashing.isRunning()) audio::play(sounds().swapSound);
    squash({originalScale / -30, -0.05f, -0.05f}, punchTime, 3);
}

void Block::punchBlockScaleLong() {
    // The scale is set directly below, past the check in squash, so the check is needed here as
    // well.
    if (squashing.isRunning()) return;
    // The cube starts at 0.85 of its depth and eases back to full size in half a second.
    object().setScale({originalScale * 0.85f, originalScale, originalScale});
    squashing = tween::scale(object(), originalScale, punchTime);
}

void Block::compressScale(int rowsFromEdge) {
    // The further from the edge, the stronger: 3 rows give 0.05 + 0.06 = 0.11, taken from the
    // height and added to the width.
    const float amount = 0.05f + 0.02f * rowsFromEdge;
    squash({0, -amount, amount}, nudgeTime, 2);
}

void Block::executeColateralHit() {
    // While another squash runs the hit is kept, not cleared, so a later call can still show it.
    if (colateralHit == 'n' || squashing.isRunning()) return;
    // A nudge from the side makes the cube taller and narrower, one from above or below flatter
    // and wider.
    const float amount = colateralHit == 'l' || colateralHit == 'r' ? -0.05f : 0.05f;
    squash({0, -amount, amount}, nudgeTime, 2);
    colateralHit = 'n';
}

void Block::playStar() {
    after(timings.timeToOpen, [this] {
        instantiate(effects().achiveStarPrefab, jumpPoint());
        audio::play(sounds().achiveStar, 0.7f);
        GameControll::instance->cameraControll->gameHuds->enableStarFX();
    });
}

void Block::playPower() {
    // With the default timings this waits 0.1 + 2 * 0.1 = 0.3 seconds, against the 0.1 of
    // playStar.
    after(timings.timeToOpen + 2 * timings.timeToDetach, [this] {
        instantiate(effects().achiveComboPrefab, jumpPoint(), noTurn, &object());
        audio::play(sounds().achiveCombo, 0.8f);
    });
}

void Block::explode() {
    audio::play(sounds().bbombExplode);
    instantiate(effects().particleOpenBbomb, jumpPoint());
}

void Block::swap() {
    sounds().destroyConditionSound(sounds().swapSound);
}

void Block::startSwap(const Block& swapDestiny, int dRen, int dCol) {
    // The place and cell are saved before they are overwritten, since cancelSwap has nothing else
    // to go back to. Only this cube changes: the other is const here and needs a call of its own.
    swapOrigin = {object().worldPosition(), object().euler(), ren, col};
    ren = dRen;
    col = dCol;
    tween::moveWorld(object(), swapDestiny.object().worldPosition(), swapTime);
    tween::turnTo(object(), swapDestiny.object().euler(), swapTime);
    deselectBlock();
}

void Block::cancelSwap() {
    // The slide under way is ended first, or it would pull against the way back. The cell is
    // restored at once, while the cube itself takes swapTime to return. Without an earlier
    // startSwap the saved origin is all zeros.
    tween::kill(object());
    ren = swapOrigin.ren;
    col = swapOrigin.col;
    tween::moveWorld(object(), swapOrigin.position, swapTime);
    tween::turnTo(object(), swapOrigin.euler, swapTime);
    deselectBlock();
}
