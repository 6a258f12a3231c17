/*
 * Takes a booster from the tap to the bill. boosterTargets tells what an armed booster would hit,
 * and commitBooster locks touch, runs the older power-ups and starts the armed booster through
 * executePowerUP. Each booster selects cubes in its own way, lets the chain fire them and ends in
 * spendBooster, which disarms it and charges for it. actingBooster is set from the start until
 * that point. The wand, plane and hammer pay at the end of their routines, the other two as soon
 * as their blast is started.
 */
#include "board/block_power_up.h"
#include "board/booster.h"
#include "board/obstacles/win_condition.h"
#include "board/surroundings.h"
#include "economy/items_by_time.h"
#include "level/pre_level_boosters.h"

using namespace surroundings;

namespace {

constexpr int olderPowerUpLockUnits = 10;
constexpr int usesForAchievement = 4;
constexpr float planeStepTime = 0.1f;

float lockTimeOf(Booster booster) {
    switch (booster) {
    case Booster::Wand:
    case Booster::Hammer: return 2.5f;
    case Booster::Plane: return 3.5f;
    case Booster::Tnt: return 2;
    case Booster::Unicorn: break;
    }
    // The unicorn alone has no fixed number of seconds here; its lock comes from blockFallTime,
    // like that of a commit without a booster.
    return blockFallTime(22);
}

bool isGenerator(const Block& cube) {
    return cube.holds(conditionType::ballonGenerator) || cube.holds(conditionType::voodieBallonGenerator) ||
           cube.holds(conditionType::iceGenerator);
}

} // namespace

void TowerControll::loadInitialPowerUps() {
    const struct {
        PreLevelBooster booster;
        const char* analyticsName;
        int GameControll::* flag;
    } startBoosters[] = {
        {PreLevelBooster::ArrowsAndBombs, "ARROW", &GameControll::initialPU1},
        {PreLevelBooster::FiveMoves, "BOMB", &GameControll::initialPU2},
        {PreLevelBooster::Shield, "FIREWORK", &GameControll::initialPU3},
    };
    for (const auto& [booster, analyticsName, flag] : startBoosters) {
        // Tested before takeIfArmed, so with another arcadeMode this booster is not even asked
        // for.
        if (booster == PreLevelBooster::FiveMoves && game().arcadeMode != 0) continue;
        if (!preLevel::takeIfArmed(booster)) continue;
        game().*flag = 1;
        game().GA_boosterUsed(analyticsName);
    }
}

void TowerControll::loadInfinitePowerUps() {
    // Each flag is written, also with false, so nothing remains from an earlier level.
    for (const BoosterFacts& booster : boosters::all())
        game().*booster.unlimited = ItemsByTime::isItemAvailable(booster.counterKey);
}

/// What the armed booster hits from this cube. Where it can do nothing there are none, and it is kept.
std::vector<Block*> TowerControll::boosterTargets(Block& cube) const {
    const std::optional<Booster> booster = boosters::armed(game());
    // A prisoner blocks the tap even when no booster is armed; a laserAuto does so only for a
    // booster.
    if (cube.holds(conditionType::prisoner) || (booster && cube.holds(conditionType::laserAuto))) return {};
    const auto area = [&](int code) { return powArea(cellOf(cube), code, colorTakenFrom(cube)); };
    if (booster == Booster::Plane) return area(effect::horizontalArrow);
    if (booster == Booster::Hammer) return area(effect::verticalArrow);
    if (booster == Booster::Tnt) return area(effect::areaBooster);
    // The others strike the cube itself.
    if (booster && isGenerator(cube)) return {};
    std::vector<Block*> targets = booster == Booster::Unicorn ? area(effect::colorBooster) : std::vector<Block*>{};
    // The tapped cube is added last, so the list is not empty even if the colour area is.
    targets.push_back(&cube);
    return targets;
}

/// The colour that the unicorn takes, whatever hides it.
int TowerControll::colorTakenFrom(const Block& cube) {
    return cube.powerUpInstance ? cube.powerUpInstance->colorTarget : cube.originalColor;
}

void TowerControll::commitBooster() {
    // Needs at least one selected cube.
    Block& cube = *selectedBlocks.front();
    // Read once, before the older power-ups reset their state, so the lock and the execution agree
    // on the same booster.
    const std::optional<Booster> booster = boosters::armed(game());
    run(touchCoolDownBySecondsCoroutine(booster ? lockTimeOf(*booster) : blockFallTime(olderPowerUpLockUnits)));
    useOlderPowerUps(cube);
    hud().hidePowerUpDescriptionWindow();
    if (booster)
        executePowerUP(cube, *booster);
    else
        resetSelection();
}

void TowerControll::useOlderPowerUps(Block& cube) {
    if (game().executeOneTile) {
        // Set first, as detachBlock and the later opening both drop only a detachable cube.
        cube.isDetachable = true;
        // detachBlock refuses a static cube, so the flag is cleared before the call. A cube that
        // was not static is opened first and falls after its countdown.
        if (std::exchange(cube.staticBlock, false))
            cube.detachBlock();
        else
            cube.OpenCloseDelayed(1, 1);
    } else if (game().executeAllTiles) {
        instantiate(swapParticle, cube.jumpPoint(), upright());
        audio::play(sounds().swapSound);
        swapMaterial(cube.originalColor);
    }
    game().resetPowerUps();
}

void TowerControll::swapMaterial(int color) {
    for (Block* cube : blockGrid)
        if (cube->color == color && !cube->isBussyFalling) cube->swapMaterial();
}

void TowerControll::executePowerUP(Block& cube, Booster booster) {
    const Cell cell = cellOf(cube);
    actingBooster = booster;
    switch (booster) {
    case Booster::Wand: run(blast, executeBlockPUCoroutine(&cube)); break;
    case Booster::Plane: run(blast, executePlanePUCoroutine(cell)); break;
    case Booster::Hammer: run(blast, executeHammerPUCoroutine(cell.col)); break;
    case Booster::Tnt:
        cube.setSafeAction();
        resetSelection();
        forceFirePowerUp(cell.row, cell.col, effect::areaBooster, cube.originalColor);
        fireManualLasers();
        run(blast, fireActualChainDelayed(effect::areaBooster, ChainCause::Blaster));
        spendBooster(booster);
        rig().shakeCameraPosition(0.01f);
        break;
    case Booster::Unicorn:
        cube.setSafeAction();
        // A matcher or laser reacts in place of being struck. It leaves the selection first, the
        // chain then fires what else is selected, and the selection is emptied before the colour
        // blast begins.
        if (cube.holds(conditionType::matcher) || cube.holds(conditionType::laserManual)) {
            std::erase(selectedBlocks, &cube);
            cube.deselectBlock();
            cube.reactToPowerUp(); // turns the matcher, or charges the laser
            fireManualLasers();
            fireActualChain(ChainCause::Tool);
            selectedBlocks.clear();
        }
        forceFirePowerUp(cell.row, cell.col, effect::colorBooster, colorTakenFrom(cube));
        run(blast, fireActualChainDelayed(effect::colorBooster, ChainCause::Blaster));
        spendBooster(booster);
        break;
    }
}

Routine TowerControll::executeBlockPUCoroutine(Block* cube) {
    audio::play(sounds().airDrierPU);
    instantiate(vfx().shovel, cube->jumpPoint());
    cube->setSafeAction();
    co_await seconds(2);
    instantiate(vfx().particleBlockHit, cube->jumpPoint());
    audio::play(sounds().pinCushionPop);
    // With the selection reset, the tapped cube itself is not part of the chain that follows; it
    // only turns or charges.
    if (cube->holds(conditionType::matcher) || cube->holds(conditionType::laserManual)) {
        resetSelection();
        cube->reactToPowerUp(); // turns the matcher, or charges the laser
        fireManualLasers();
    }
    co_await fireWhenLanded(ChainCause::Tool);
    spendBooster(Booster::Wand);
}

Routine TowerControll::executePlanePUCoroutine(Cell start) {
    widerThanTall = true;
    resetSelection();
    const Ref<Object> plane = launchPlane(start);
    for (int step = 0; step < col; ++step) {
        // Starts at the tapped column and goes once round the tower: with 12 columns and a tap in
        // column 10 the order is 10, 11, 0, 1 and on to 9. At 0.1 seconds a step this takes 1.2
        // seconds.
        const Cell cell{start.row, size().wrap(start.col + step)};
        Block& cube = *blockGrid(cell);
        cube.setSafeAction();
        addBlockPowerUp(cube);
        if (cube.holds(conditionType::laserManual)) fireManualLasers(false);
        // Only every third column gets the effect, counted from column 0 and not from the tap.
        if (cell.col % 3 == 0) instantiate(vfx().powHitBlock, pointAt(cell, &Block::jumpPoint));
        // Set before the first chain fires and cleared after the whole round, so it covers the
        // short chains of all steps.
        silence = true;
        fireActualChain(ChainCause::Tool);
        // Each step starts with an empty selection, so a cube already fired is not fired again by
        // the next chain.
        resetSelection();
        co_await seconds(planeStepTime);
    }
    silence = false;
    spendBooster(Booster::Plane);
    destroyPlane(plane);
}

Routine TowerControll::executeHammerPUCoroutine(int c) {
    widerThanTall = false;
    // The column takes the tapped cube again, unless it is one that blasts spare.
    if (!selectedBlocks.front()->isValidForPU()) {
        selectedBlocks.front()->deselectBlock();
        selectedBlocks.clear();
    }
    // Done for the whole column, up to the top row, before any cube is selected.
    for (int r = 0; r <= size().topRow(); ++r) blockGrid(r, c)->setSafeAction();
    selectEffectCells({0, c}, effect::verticalArrow, -1);
    shootHammerParticles(c);
    audio::play(sounds().hammerPU);
    co_await seconds(1);
    // The second of waiting leaves time for the particles and the sound; the booster is charged
    // only after the chain has been fired.
    co_await fireWhenLanded(ChainCause::Tool);
    spendBooster(Booster::Hammer);
}

void TowerControll::spendBooster(Booster booster) {
    const BoosterFacts& facts = boosters::factsOf(booster);
    hud().buttonOf(booster).selection->setActive(false);
    mascot().playIdle();
    game().*facts.armed = false;
    actingBooster.reset();
    // Must be read before the unlimited flag is cleared below, or an unlimited use would be taken
    // for a paid one and lose its place in the name that is reported.
    const bool free = boosters::isFree(game(), booster);
    if (free) {
        ItemsByTime::registerTimeForItem(facts.counterKey, 0);
        // The flag pays for one use, so the next one in this level takes from the stock, unless
        // the booster is being taught.
        game().*facts.unlimited = false;
    } else {
        facts.counterKey.set(facts.counterKey.get() - 1);
    }
    // A finger may be on the button already, and must not buy what it still sees as free.
    rig().refreshBoosterCounters();
    game().GA_powerUpUsed(std::string(facts.analyticsName) + (free ? "_UNLIMITED" : ""));
    // The counter rises before the test, so the call is made at the fourth use and again at each
    // later one.
    if (++achivementPUCounter >= usesForAchievement) levelData().achivementFourPowerUps();
    (levelData().*facts.achievement)();
}
