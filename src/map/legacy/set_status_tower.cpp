/*
 * Turns a level's state and number into the pictures and visible parts of its tower icon.
 */
#include "map/legacy/set_status_tower.h"

#include "engine/canvas/image.h"
#include "engine/object.h"

void SetStatusTower::onStart() {
    // The default 0 becomes Locked and is drawn; for higher states nothing is drawn here.
    if (estado > Locked) return;
    estado = Locked;
    setStatus();
}

void SetStatusTower::setStatus() {
    constexpr int gemPeriod = 5;
    constexpr float lockDrop = 30;
    if (estado < Locked || estado > Conquered) return;

    // Level 10 has a gem in each state, level 1 only once conquered.
    const bool hasGem = level % gemPeriod == 0 || (estado == Conquered && level == 1);
    gemaImg->picture = gema;
    gemaImg->visible = hasGem;
    towerImg->visible = estado != Locked;
    if (estado == Destroyed)
        towerImg->picture = torreDestruida;
    else if (estado == Next)
        towerImg->picture = hasGem ? torreGemaSiguiente : torreSiguiente;
    else
        towerImg->picture = hasGem ? torreGemaNormal : torreNormal;

    if (timerFull && estado != UnderAttack) timerFull->setActive(estado == Producing);
    starsCounter->setActive(estado != Locked);
    starsBG->setActive(estado != Locked);

    constexpr const char* icons[] = {"icons/lock", "map/flat/sword", "map/flat/hammer", "icons/coins_2"};
    // The icons follow the order of Look from Locked on: Destroyed, 3, takes icons[2]. The range
    // check above keeps the index from going negative.
    if (estado <= Producing) iconActionImg->picture = icons[estado - Locked];
    iconActionImg->object().setPosition(Vec2(0, estado == Locked ? -lockDrop : 0)).setActive(estado < Producing);
}
