/*
 * Shows one colour's cat at once and the other parts 0.2 seconds apart; an index out of range
 * shows no cat.
 */
#include "level/effects/coin_cat_controll.h"

void CoinCatControll::play(int color) {
    if (color >= 0 && color < std::ssize(coinCatColors)) coinCatColors[color]->setActive(true);
    run(showParts());
}

Routine CoinCatControll::showParts() {
    for (const Ref<Object>& part : vfxParts) {
        co_await seconds(0.2f);
        if (part) part->setActive(true);
    }
}
