#pragma once

#include "storage/saved_value.h"

/// The kinds of reward. The numbers are stored and sent, so they never change.
enum class TypeOfPresent {
    // The in-level boosters: wand, plane, hammer, TNT and unicorn.
    Varita,
    Avion,
    Taladro,
    TNT,
    Unicornio,
    // The pre-level boosters: arrows and bombs, five extra moves, and the shield.
    FlechasBombas,
    CincoMovimientos,
    Escudo,

    Monedas,        ///< Coins.
    VidasInfinitas, ///< Seconds of unlimited lives.

    // The pairs of the premium roulette.
    RuComboOne,
    RuComboTwo,
    RuComboThree,
    RuComboFour,
    RuComboFive,
    RuComboSix,
    RuComboSevent,
    RuComboEigth,

    none,
    CatCupon, ///< A cat.
};

/// A booster's stock, which also names its timed grant. No other kind has one.
saved::Int boosterKey(TypeOfPresent kind);
