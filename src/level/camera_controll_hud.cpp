/*
 * Copies the state of the game into the HUD's texts, sliders and badges. The health bar, the
 * booster counters and the win and loss conditions are refreshed from the controller's update, so
 * they read the game afresh each time; lastHealth is kept between calls to notice a change.
 * Boosters are handled through the member pointers in BoosterFacts, which lets one loop serve them
 * all.
 */
#include "level/camera_controll.h"

#include "board/booster.h"
#include "core/controller_access.h"
#include "core/data_base.h"
#include "core/global.h"
#include "data/texts.h"
#include "data/wording.h"
#include "economy/items_by_time.h"
#include "engine/canvas/image.h"
#include "engine/canvas/slider.h"
#include "engine/canvas/text.h"
#include "level/game_huds.h"
#include "level/hint.h"
#include "tutorial/game_tutorial.h"

#include <fmt/format.h>

using surroundings::game;

void CameraControll::refreshHealthBar() {
    // A towerHealt of 5 with 2 winChars shows 3; more winChars than health shows 0.
    const int health = std::max(game().towerHealt - game().winChars, 0);
    // At least 1, so that the slider's range is not empty when there is no health.
    gameHuds->healthSlider->maxValue = static_cast<float>(std::max(game().towerHealt, 1));
    gameHuds->healthSlider->setValue(static_cast<float>(health));
    // The first refresh finds lastHealth at 0 and only stores the value, without sound or sparks.
    if (lastHealth != 0 && lastHealth != health) {
        game().soundControll->playHealtDrain();
        gameHuds->healthDrainSparks();
        game().gameTutorial->tutorialMarkHealth();
    }
    lastHealth = health;
}

void CameraControll::refreshBoosterCounters() {
    for (const BoosterFacts& facts : boosters::all()) {
        const GameHuds::BoosterButton& shown = gameHuds->buttonOf(facts.booster);
        const bool unlimited = game().*facts.unlimited;
        const int secs = unlimited ? ItemsByTime::getRamainingTimeForItem(facts.counterKey) : 0;
        // The booster's value is the index, so it must lie from 0 to 4. The reference lets the
        // reset below reach the array.
        int& extra = extraInfinitePowCounter[static_cast<int>(facts.booster)];
        if (!unlimited) extra = 0;
        shown.freeText->text = unlimited ? texts::game("freePow") : "";
        shown.freeTimer->text = secs > 0 ? castToClock(secs) : "";

        const int count = facts.counterKey.get() + extra;
        const bool taught = boosters::isBeingTaught(game(), facts.booster);
        const bool forSale = !boosters::canUse(game(), facts.booster);
        // Being taught goes before being for sale, here and for the badge. Otherwise the number
        // shows: a stock of 3 with an extra of 1 reads 4.
        shown.count->text = taught ? "∞" : forSale ? "+" : std::to_string(count);
        shown.badge->picture = taught ? "ui/badge_blue" : forSale ? "ui/badge_green" : "ui/badge";
        shown.count->style.size = forSale || taught ? 48 : 36;
    }
}

void CameraControll::mapWinConditions() {
    game().dataBase->mapWinConditions(*gameHuds->mainContionManager);
    game().dataBase->mapWinConditions(*gameHuds->initialContionManager);
}

void CameraControll::mapLooseConditions() {
    constexpr Color plenty = Color::hex(0x2e89bf), enough = Color::hex(0xe37f2a), few = Color::hex(0xda4842);
    const int moves = game().dataBase->looseConditions["moves"];
    // A negative count leaves the text and the colours as they are.
    if (moves < 0) return;
    gameHuds->timeText->text = std::to_string(moves);
    const bool calm = moves > Global::FEW_MOVES || game().winSecuenceFire;
    // With baseMoves at 15 and FEW_MOVES at 5, 16 moves show plenty, 10 enough and 5 few. During
    // winSecuenceFire the colour does not fall to few.
    gameHuds->timeText->color = gameHuds->movesText->color = moves > gameHuds->baseMoves ? plenty : calm ? enough : few;
}

Object* CameraControll::getHintTarget() const {
    const HintsManager& panel = *gameHuds->mainContionManager;
    // The first ready slot in the array's order wins; with none ready the panel itself is the
    // target, so the result is not null.
    for (const Ref<Hint>& slot : panel.m_hintsArray)
        if (slot->readyForParticle) return &slot->object();
    return &panel.object();
}

void CameraControll::fillPauseSummary() {
    gameHuds->charsText->text = fmt::format("{} / {}", game().leftChars, game().numChars);
    gameHuds->winersText->text = fmt::format(" X {}", game().winChars);
    gameHuds->wavesText->text = fmt::format("{} / {}", game().leftWaves, game().waves);
    gameHuds->starsText->text = fmt::format("{} / 3", game().stars);
}

void CameraControll::armBooster(Booster booster) {
    game().*boosters::factsOf(booster).armed = true;
}

void CameraControll::resetPU() {
    for (const BoosterFacts& facts : boosters::all()) game().*facts.armed = false;
}

void CameraControll::onSound(bool desactiveAudio) {
    // A true argument enables the sound and hides xSound; false does the reverse.
    desactiveAudio ? game().enableSound() : game().disableSound();
    gameHuds->xSound->setActive(!desactiveAudio);
}

std::string CameraControll::castToClock(int secs) {
    return wording::shortClock(TimeSpan::fromSeconds(secs));
}
