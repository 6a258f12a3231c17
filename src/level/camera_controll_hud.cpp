#include "level/camera_controll.h"

#include "board/booster.h"
#include "board/tower_controll.h"
#include "core/game_controll.h"
#include "core/sound_control.h"

#include <fmt/format.h>

namespace {

GameControll& game() {
    return *GameControll::instance;
}

} // namespace

void CameraControll::refreshHealthBar() {
    const int health = std::max(game().towerHealt - game().winChars, 0);
    // LATER(level): gameHuds->healthSlider shows health, and healthDrainSparks() goes with the sound
    // LATER(tutorial): tutorialMarkHealth() goes with the sound
    if (lastHealth != 0 && lastHealth != health) game().soundControll->playHealtDrain();
    lastHealth = health;
}

void CameraControll::refreshBoosterCounters() {
    // LATER(level): for boosters::all(): the count or "+", the free label with castToClock and
    // extraInfinitePowCounter, and the endless sign on the booster's tutorial level (camera's per-frame counters)
}

void CameraControll::mapWinConditions() {
    // LATER(level): dataBase->mapWinConditions(panel) for gameHuds->initialContionManager and mainContionManager
}

void CameraControll::mapLooseConditions() {
    // LATER(level): "moves", unless below 0, into gameHuds->timeText; it and movesText are 0x2e89bf above baseMoves,
    // 0xe37f2a above 5 or during winSecuenceFire, else 0xda4842
}

Object* CameraControll::getHintTarget() const {
    // LATER(level): the first slot of mainContionManager that is readyForParticle, else the panel
    return nullptr;
}

void CameraControll::fillPauseSummary() {
    // LATER(level): charsText "leftChars / numChars", winersText " X winChars", wavesText "leftWaves / waves",
    // starsText "stars / 3"; GameHuds::onPause calls this
}

void CameraControll::armBooster(Booster booster) {
    const BoosterFacts& facts = boosters::factsOf(booster);
    if (game().stop || game().towerControll->endSecuence) return;
    if (game().*facts.stock > 0 || game().*facts.unlimited) game().*facts.armed = true;
}

void CameraControll::resetPU() {
    for (const BoosterFacts& facts : boosters::all()) game().*facts.armed = false;
}

void CameraControll::onSound(bool desactiveAudio) {
    audio::setPaused(!desactiveAudio);
    game().gameSound = desactiveAudio;
}

std::string CameraControll::castToClock(int secs) {
    const int hours = secs / 3600 % 24;
    const int minutes = secs / 60 % 60;
    return hours < 1 ? fmt::format("{:02}:{:02}", minutes, secs % 60) : fmt::format("{:02}:{:02}", hours, minutes);
}
