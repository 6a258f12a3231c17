/*
 * Splits a level template's number into item, digit and colour; codes of 0 or less leave every
 * default.
 */
#include "board/rules/cell_code.h"

namespace {

constexpr int eaterHead = 98;
constexpr int staticCube = 99;
constexpr int lastPlainCube = 5;

/// Countdown bombs and both kinds of random object keep the digit for themselves.
bool digitIsNoColor(int condition) {
    return condition == 11 || condition == 14 || condition == 32;
}

} // namespace

CellCode readCellCode(int code, int colorCount) {
    CellCode cell;
    if (code == eaterHead || code == staticCube) {
        cell.isStatic = true;
        cell.hasEater = code == eaterHead;
    } else if (code > 0) {
        cell.condition = code / 10;
        cell.digit = code % 10;
        cell.hasItem = code > lastPlainCube;
        // Code 23 gives condition 2 and colour 2; 113 keeps its 3 as a plain digit, and 209 asks
        // for slime.
        if (cell.digit != 0 && !digitIsNoColor(cell.condition) &&
            !(code > staticCube && cell.digit == CellCode::iceDigit))
            cell.color = (cell.digit - 1) % colorCount;
    }
    return cell;
}
