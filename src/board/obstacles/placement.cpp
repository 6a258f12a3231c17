// Putting one item on one cell.

#include "board/obstacles/win_condition.h"
#include "board/rules/cell_code.h"
#include "board/surroundings.h"
#include "platform/random.h"

#include <algorithm>
#include <cctype>

using namespace surroundings;
using enum conditionType;

namespace {

const Template& templateOf(const ItemOrder& order) {
    // The template's name is the kind's name with a capital: a kind named "ball" loads
    // "Conditions/Ball", and "Conditions/BallV" when vertical. The kinds below replace that name
    // but still take the V.
    std::string name(nameOf(order.kind));
    name[0] = static_cast<char>(std::toupper(name[0]));
    if (order.kind == prisoner) name = "Prisoner_v2";
    if (order.kind == moneyBox) name = "MoneyBoxes";
    if (order.kind == bbomb) name = "BBomb";
    if (order.kind == bchameleon) name = "ChameleonBlock";
    return templates::load("Conditions/" + name + (order.vertical ? "V" : ""));
}

/// These take a vacant cell too, and bring a cube for it.
bool fillsVacancies(conditionType kind) {
    return isAmong(kind, {ice, iceGenerator, jelly, ballonGenerator, voodieBallonGenerator, laserAuto, laserManual});
}

bool actsBetweenMoves(conditionType kind) {
    // A kind missing here is never put in a list by addItem, so code that walks the lists will not
    // find it.
    return fillsVacancies(kind) || isAmong(kind, {secuencer, randomSecuencer, matcher, mole, clam, target});
}

void readDigit(WinCondition& item, const ItemOrder& order, int cubeColor, int& lastMatch) {
    // What the digit means depends on the kind. For several kinds zero means that none was given,
    // and a default or a draw takes its place.
    const int digit = order.digit;
    switch (order.kind) {
    case ball:
    case lego:
    case moneyBox:
    case honeyComb:
    case lightSerie: item.hits = std::max(digit, 1); break;
    case mole:
    case clam:
    case target: item.hits = 2; break;
    case jail:
    case colorLego:
    // Colours are counted from 1 here, and setPins takes the 1 off again. On a cube of colour 2
    // without a digit this gives 3, which shows pin 2.
    case poolColor: item.forceColorHit = digit > 0 ? digit : cubeColor + 1; break;
    case randObject:
    case randBObject:
        item.spawnObject = pickOf(order);
        item.forceColorHit = cubeColor + 1;
        break;
    case bbomb:
        // Digit 3 gives 18 ticks, and digit 1, which the refills use, gives 14.
        item.timerCounter = 12 + 2 * (digit > 0 ? digit : platform::random().integer(1, 6));
        item.updateTimer(0);
        break;
    case secuencer:
    // Lamps without a digit all share lastTurn, by which checkGreen knows that it has to draw one.
    case randomSecuencer: item.order = digit > 0 ? digit : WinCondition::lastTurn; break;
    // lastMatch is the board's own field, passed by reference, so the symbol chosen here is there
    // for the next matcher's random draw.
    case matcher: lastMatch = digit > 0 ? item.setMatch(digit) : item.setRandMatch(lastMatch); break;
    case laserAuto: item.laserCharge(digit); [[fallthrough]];
    case laserManual: item.directionIsH = !order.vertical; break;
    case blockGenerator: item.colorGenerator = digit; break;
    case jelly: item.setJelly(cubeColor); break;
    default: break;
    }
}

void showArrival(Block& cube, WinCondition& item) {
    if (item.is(ballon) || item.is(voodieBallon)) {
        audio::play(sounds().ballonInflate);
        instantiate(vfx().particleOnBallonInflate, cube.jumpPoint());
        item.inflateBallon();
    } else if (item.is(ice) || item.is(jelly)) {
        audio::play(sounds().blockUnestiched);
        cube.punchBlockScale();
        instantiate(vfx().particleOnIceMake, cube.jumpPoint());
    }
}

} // namespace

void TowerControll::addCondition(int cond, int color, int ro, int co) {
    Block& cube = *blockGrid(ro, co);
    // The two numbers join into one code, 4 and 7 giving 47, so color has to be a single digit.
    if (cond * 10 + color == CellCode::vacant) return addFallingBlock(ro, co);
    if (cube.object().scale().x > 1) cube.resetScale();
    const std::optional<ItemOrder> order = itemOfCode(cond, color);
    if (order && !(order->kind >= pup1 && game().winSecuenceFire)) addItem(*order, {ro, co});
}

// Null does not always mean that nothing was placed: flying voodies and power-ups also return it,
// as they leave no WinCondition to hand back.
WinCondition* TowerControll::addItem(ItemOrder order, Cell cell, bool fx) {
    const conditionType kind = order.kind;
    if (kind == bubble || kind == curtain) return &hangItem(templateOf(order), cell);
    // This comes before the cube is fetched below, because spawnBlock can put another cube in the
    // cell.
    if (blockGrid(cell)->isBussyFalling) {
        if (!fillsVacancies(kind)) return nullptr;
        spawnBlock(cell.row, cell.col);
    }
    if (kind == flyingVoodie) {
        --itemsToPlace[goalKeyOf(kind)];
        addFlyingVoodie(cell.row, cell.col);
        return nullptr;
    }
    Block& cube = *blockGrid(cell);
    if (cube.winConditionInstance || cube.staticBlock) return nullptr;
    // Every kind from pup1 upwards that gets this far is treated as a power-up, and any but the
    // first two as pup3. An ordinary kind must therefore stand before pup1 in the enum.
    if (kind >= pup1) {
        kind == pup1   ? addPup1(cell.row, cell.col, fx)
        : kind == pup2 ? addPup2(cell.row, cell.col, fx)
                       : addPup3(cell.row, cell.col, fx);
        return nullptr;
    }

    // The count of items still owed drops only after the refusals above, so a refused item stays
    // owed. Manual lasers are not counted.
    if (kind != laserManual) --itemsToPlace[goalKeyOf(kind)];
    if (cube.powerUpInstance) cube.resetPowerUp();
    cube.setWinCondition(kind);
    // The model hangs below the cube's object, and the cube points back to the item a few lines
    // down. WinCondition::carrier needs both links.
    Object& model = instantiate(templateOf(order), &cube.object());
    model.setPosition(cube.blockMesh->position()).setRotation(cube.blockMesh->rotation());
    WinCondition& item = model.get<WinCondition>();
    cube.winConditionInstance = item;
    item.ren = cell.row;
    item.col = cell.col;
    // The digit must be read before setPins, which picks the visible parts from hits and
    // forceColorHit.
    readDigit(item, order, cube.originalColor, obstacles.lastMatch);
    item.setPins();
    // A matcher that nobody can see yet must not spoil a match; it is listed when it lands.
    if (actsBetweenMoves(kind) && !(kind == matcher && cell.row == size().entryRow()))
        obstacles.listOf(kind == iceGenerator ? ice : kind).add(cube);
    if (fx) showArrival(cube, item);
    return &item;
}

void TowerControll::addFallingBlock(int ro, int co) {
    Block& cube = *blockGrid(ro, co);
    // The entry row must hold a cube for the next refill.
    if (cube.isBussyFalling || ro == size().entryRow()) return;
    clearBlockPosition(ro, co, &cube);
    cube.SimulateDestroy();
}

void TowerControll::standAt(Object& thing, Cell cell) const {
    const Object& mesh = *initialBlockList.front()->blockMesh;
    // The first cube's mesh serves as the pattern for column 0, row 0. At 30 degrees per column,
    // column 3 is that place turned by 90 degrees, and each row lifts it by colHeight.
    const Quat turn = aroundAxis(axis::up, static_cast<float>(cell.col * size().degreesPerColumn()));
    thing.setPosition(turn * mesh.position() + axis::up * (colHeight * static_cast<float>(cell.row)));
    thing.setRotation(turn * mesh.rotation());
}

WinCondition& TowerControll::hangItem(const Template& look, Cell cell) {
    // The parent is the tower and not a cube, so the item stays put when cubes drop. It is found
    // again by its own ren and col.
    WinCondition& item = instantiate(look, &object()).get<WinCondition>();
    --itemsToPlace[goalKeyOf(item.typeCondition)];
    standAt(item.object(), cell);
    item.ren = cell.row;
    item.col = cell.col;
    obstacles.hanging.push_back(item);
    return item;
}

WinCondition* TowerControll::hangingAt(conditionType kind, Cell cell) const {
    for (const Ref<WinCondition>& item : obstacles.hanging)
        if (item->ren == cell.row && item->col == cell.col && item->is(kind)) return item.get();
    return nullptr;
}

void TowerControll::destroyHanging(Block& cube) {
    for (const conditionType kind : {bubble, curtain}) {
        WinCondition* item = hangingAt(kind, cellOf(cube));
        if (!item) continue;
        // The entry must go before the item is destroyed, since hangingAt reads every entry
        // without a null test.
        std::erase(obstacles.hanging, item);
        item->destroyCondition(cube.jumpPoint());
        cube.spawnUpdateConditionParticle();
    }
}

void TowerControll::scaleHangingTutorial(conditionType kind, Cell cell) {
    if (WinCondition* item = hangingAt(kind, cell)) item->object().setScale({1.2f, 1.2f, 1.8f});
}

void TowerControll::addHangingRow(conditionType kind) {
    constexpr int firstRow = 5;
    // The count is fixed before the loop because addItem lowers itemsToPlace. It is capped at the
    // cells from row 5 up to just below the entry row. With 12 columns, item 13 lands in row 6,
    // column 1.
    const int count = std::min(itemsToPlace[goalKeyOf(kind)], (size().entryRow() - firstRow) * col);
    for (int i = 0; i < count; ++i) addItem({kind}, {firstRow + i / col, i % col});
}
