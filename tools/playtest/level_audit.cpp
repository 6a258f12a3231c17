/*
 * Compares the board's objects, the HUD's texts and the level data with one another, reading them
 * afresh at each call. Three of the audits stop at their first finding, while findWrongDisplay
 * goes through all its comparisons. The goal audit estimates supply generously: where more pieces
 * may still be laid, it counts them as plenty instead of guessing a number.
 */
#include "playtest/level_audit.h"

#include "board/block_power_up.h"
#include "board/obstacles/win_condition.h"
#include "board/surroundings.h"
#include "engine/camera.h"
#include "engine/canvas/image.h"
#include "engine/canvas/slider.h"
#include "engine/canvas/text.h"
#include "engine/draw/renderer.h"
#include "level/hint.h"

#include <fmt/format.h>

#include <algorithm>

using namespace surroundings;
using enum conditionType;

namespace levelAudit {
namespace {

/// More than any goal asks for.
constexpr int plenty = 1'000'000;

// One drawn part anywhere below is enough, so a thing whose own renderer is hidden still passes
// when a child can be seen. An inactive thing fails together with all its children.
bool isDrawn(const Object& thing) {
    constexpr float speck = 0.01f;
    if (!thing.isActiveInTree()) return false;
    const Renderer* look = thing.find<Renderer>();
    if (look && look->visible && look->color.a > 0 && look->worldBounds().radius > speck) return true;
    return std::ranges::any_of(thing.children(), [](const Object* part) { return isDrawn(*part); });
}

// Height is dropped from both vectors, and the wall point itself serves as the outward direction,
// which holds for a tower around the world's vertical axis. The bound of 0.1 leaves out columns
// turned more than about 84 degrees away from the camera.
bool facesCamera(Vec3 onWall) {
    const Vec3 level{1, 0, 1};
    const Vec3 toEye = (Camera::main()->object().worldPosition() - onWall) * level;
    return glm::dot(glm::normalize(onWall * level), glm::normalize(toEye)) > 0.1f;
}

// The item answers for the whole cube, then the power-up, and only without either the cube itself.
// A bchameleon is passed over, so its cube is judged by the power-up or its own look.
std::string_view undrawnOn(const Block& cube) {
    if (const WinCondition* item = cube.winConditionInstance.get(); item && !item->is(bchameleon))
        return isDrawn(item->object()) ? "" : nameOf(item->typeCondition);
    for (const Ref<blockPowerUp>& powerUp : {cube.powerUpInstance, cube.firePowerUpStage})
        if (powerUp) return isDrawn(powerUp->object()) ? "" : "power-up";
    return cube.isShown() && cube.object().isActiveInTree() ? "" : "cube";
}

/// Off the tower's cells too: in the entry row, falling or hanging.
int onTower(conditionType kind) {
    // A child that is a cube counts by the item it carries, and any other child by its own win
    // condition.
    const auto carries = [kind](const Object* child) {
        const Block* cube = child->find<Block>();
        const WinCondition* item = cube ? cube->winConditionInstance.get() : child->find<WinCondition>();
        return item && item->is(kind);
    };
    return static_cast<int>(std::ranges::count_if(theBoard().object().children(), carries));
}

int supplyOf(conditionType kind) {
    const auto frequency = levelData().frecuencyConditions.find(goalKeyOf(kind));
    if (frequency != levelData().frecuencyConditions.end() && frequency->second > 0) return plenty;
    // There is no telling what they will lay.
    if (!theBoard().flyingVoodieList.empty()) return plenty;

    int count = onTower(kind);
    // A random object counts towards each kind it may become, so 2 balls and 3 randObject give a
    // supply of 5 balls. The recursion ends after one step, since neither random kind is in these
    // lists.
    if (isAmong(kind, {ball, ice, lego, colorLego, moneyBox, jail})) count += supplyOf(randObject);
    if (isAmong(kind, {sandClock, voodieJail, ballon, bbomb, poolColor})) count += supplyOf(randBObject);
    // For the first four kinds a single piece is enough, and for ice a randObject counts as one.
    // The generators give plenty even when no piece is there yet.
    const bool neverRunsOut = (count > 0 && isAmong(kind, {ice, jelly, sewingMachine, laserManual})) ||
                              (kind == ice && onTower(iceGenerator) > 0) ||
                              (kind == ballon && onTower(ballonGenerator) > 0);
    if (kind == matcher && count < 2) return 0;
    return neverRunsOut ? plenty : count;
}

// Colors count from 0. With 4 available materials, colors 0 to 3 never run out, and color 4 is
// limited to the cubes in the grid unless a blockGenerator is on the tower.
int supplyOfColor(int color) {
    if (color < theBoard().avalibleMaterials || onTower(blockGenerator) > 0) return plenty;
    return static_cast<int>(std::ranges::count(theBoard().blockGrid, color, &Block::originalColor));
}

// Goal keys count colors from 1, so "color3" asks for color 2. For "chars", 4 left and 2 to return
// make 6, plus what the voodieJail supply adds.
int supplyFor(std::string_view goal, int invadersToReturn) {
    if (goal == "chars") return std::max(game().leftChars + invadersToReturn, 0) + supplyOf(voodieJail);
    if (goal.starts_with("color") && std::isdigit(goal.back())) return supplyOfColor(goal.back() - '1');
    for (int kind = 0; kind < static_cast<int>(pup1); ++kind)
        if (goalKeyOf(conditionType{kind}) == goal) return supplyOf(conditionType{kind});
    // The player makes the power-ups.
    return plenty;
}

} // namespace

std::string findUndrawn() {
    const TowerControll& tower = theBoard();
    for (int col = 0; col < tower.col; ++col) {
        // The point in row 0 decides for the whole column.
        if (!facesCamera(tower.pointAt({0, col}, &Block::decalPoint))) continue;
        const auto complaint = [col](std::string_view what, int row) {
            return fmt::format("the {} in row {}, column {} is not drawn", what, row, col);
        };
        for (int row = 0; row <= tower.size().topRow(); ++row) {
            const Block& cube = *tower.blockGrid(row, col);
            if (!isAtRest(cube) || cube.staticBlock) continue;
            if (const std::string_view what = undrawnOn(cube); !what.empty()) return complaint(what, row);
        }
        // Hanging items are kept in a list of their own, so the walk over the grid does not cover
        // them.
        for (const Ref<WinCondition>& item : tower.obstacles.hanging)
            if (item->col == col && !isDrawn(item->object())) return complaint(nameOf(item->typeCondition), item->ren);
    }
    return {};
}

std::string findWrongDisplay() {
    std::string wrong;
    // A later mismatch replaces an earlier one, so the answer names the last that was found.
    const auto compare = [&](std::string_view what, const std::string& shown, int real) {
        if (shown != std::to_string(real)) wrong = fmt::format("the HUD shows {} for {}, not {}", shown, what, real);
    };
    if (hud().timeText->object().isActive()) compare("the moves", hud().timeText->text, movesLeft());
    compare("the score", hud().actualPoints->text, game().actualPoints);
    compare("the shield", hud().shield->isActive() ? "1" : "0", theBoard().shieldUp);
    if (game().winChars > 0) {
        // With a towerHealt of 5 and winChars of 2 the slider must round to 3. A hidden gauge
        // reads "nothing", which equals no number and is therefore reported.
        const std::string health = std::to_string(roundToInt(hud().healthSlider->value()));
        compare("the health", hud().healthGauge->isActive() ? health : "nothing",
                std::max(game().towerHealt - game().winChars, 0));
    }
    for (const auto& [goal, left] : levelData().winConditions) {
        if (left == goals::unused) continue;
        // A goal that is met may have no hint, so "0" is taken for granted unless a slot says
        // otherwise. An open goal without a slot stays at "nothing" and is reported.
        std::string shown = left == 0 ? "0" : "nothing";
        for (const Hint* slot : hud().mainContionManager->getActiveHints())
            if (goals::keyOf(slot->m_id) == goal)
                shown = slot->m_achievedIcon->object().isActive() ? "0" : slot->m_amountText->text;
        compare(goal, shown, left);
    }
    for (const BoosterFacts& booster : boosters::all()) {
        const GameHuds::BoosterButton& button = hud().buttonOf(booster.booster);
        const std::string& count = button.count->text;
        // An endless or free booster shows no count to compare. On the others a "+" stands for 0.
        if (count != "∞" && button.freeText->text.empty())
            compare(booster.counterKey.key(), count == "+" ? "0" : count, booster.counterKey.get());
    }
    return wrong;
}

std::string findWrongLight() {
    for (const BoosterFacts& booster : boosters::all())
        if (const bool lit = hud().buttonOf(booster.booster).selection->isActive(); lit != game().*booster.armed)
            return fmt::format("{} is {}", booster.counterKey.key(), lit ? "lit but not armed" : "armed but not lit");
    return {};
}

std::string findGoalOutOfReach(int invadersToReturn) {
    for (const auto& [goal, left] : levelData().winConditions) {
        if (left <= 0) continue;
        // An equal supply passes: 5 more asked for and 5 left is still within reach, while 4 left
        // is not.
        if (const int supply = supplyFor(goal, invadersToReturn); supply < left)
            return fmt::format("the goal asks for {} more {}, and {} are left", left, goal, supply);
    }
    return {};
}

} // namespace levelAudit
