// GameHuds: the five booster buttons, and the note that explains the armed one.

#include "engine/canvas/button.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/group.h"
#include "engine/canvas/image.h"
#include "engine/screen.h"
#include "level/hud/common.h"
#include "ui/exit_script.h"

using namespace surroundings;

namespace {

constexpr float selectionVolume = 0.9f;
constexpr float extraLargeScale = 0.78f;
constexpr float slideAway = 600;

void hang(Object& object, Object& place) {
    object.setParent(&place, Object::Keep::LocalPose);
    object.setPosition(Vec3(0));
}

/// The way of a note past the nearer edge, just out of sight, since it bounces back by a quarter of that.
float awayOf(const Object& note) {
    return note.parent()->worldPosition().y < screen::size().y / 2 ? -600 : 400;
}

} // namespace

void GameHuds::onBooster(Booster booster) {
    if (!theBoard().takesBooster(booster) || !gameTutorial->allows(booster)) return;
    const BoosterFacts& facts = boosters::factsOf(booster);
    const bool wasArmed = game().*facts.armed;
    // A lesson that shows where to use it would point at nothing without it.
    if (wasArmed && gameTutorial->pointedCell) return;
    rig().resetPU();
    resetPU();
    if (wasArmed) return;
    if (!game().gameStarted || !boosters::canUse(game(), booster)) return requestExtraPUP(booster);

    rig().armBooster(booster);
    audio::play(sounds().selectPowerUp, selectionVolume);
    buttonOf(booster).selection->setActive(true);
    if (game().level == facts.tutorialLevel) gameTutorial->showTutorialDefend();
    showPowerUpDescriptionWindow(booster);
}

void GameHuds::resetPU() {
    for (const BoosterButton& each : boosterButtons) each.selection->setActive(false);
    audio::play(sounds().deselectPowerUp, selectionVolume);
    hidePowerUpDescriptionWindow();
}

void GameHuds::showPowerUpDescriptionWindow(Booster booster) {
    powerUpImage2->picture = buttonOf(booster).picture->picture;
    setPUCost(booster);
    slideIn(*powerUpDescriptionWindow);
}

void GameHuds::hidePowerUpDescriptionWindow() {
    slideOut(*powerUpDescriptionWindow);
}

void GameHuds::slideInNews() {
    const bool over = celebrating || theBoard().phase() == LevelPhase::Lost;
    hang(*achivementDescriptionWindow, over ? *newsOverResult : *newsInPlay);
    slideIn(*achivementDescriptionWindow);
}

/// A note rests at its anchor, and waits outside the screen.
void GameHuds::slideIn(Object& note) {
    tween::kill(note);
    if (!note.isActive()) note.setPosition(Vec2(0, awayOf(note))).setActive(true);
    tween::moveY(note, 0, 0.5f).ease(Ease::OutBounce);
}

void GameHuds::slideOut(Object& note) {
    tween::kill(note);
    tween::moveY(note, awayOf(note), 0.3f).onComplete([&note] { note.setActive(false); });
}

void GameHuds::lockBooster(Booster booster) {
    const BoosterButton& locked = buttonOf(booster);
    locked.button->interactable = false;
    locked.badge->object().setActive(false);
    locked.lock->setActive(true);
}

/// Those that a lesson keeps back, and the one at work once another is armed, must not look as if they could be used.
void GameHuds::showAllowedBoosters() {
    for (const BoosterFacts& facts : boosters::all()) {
        auto& light = buttonOf(facts.booster).button->object().get<Group>();
        const bool busy = theBoard().isAtWork(facts.booster) && !(game().*facts.armed);
        light.interactable = gameTutorial->allows(facts.booster) && !busy;
        light.grey = light.interactable ? 0.f : 1.f;
    }
}

void GameHuds::disablePowerUps() {
    for (const BoosterButton& each : boosterButtons) each.button->interactable = false;
}

void GameHuds::disablePUPanels() {
    // The last move may have won the level behind a window, whose buttons would now throw the win away.
    closeOpenWindows();
    hidePowerUpDescriptionWindow();

    barRemoved = true;
    for (const BoosterButton& each : boosterButtons) each.button->takesPointer = false;
    tween::moveY(*PUWindowV, -slideAway, 1);
    tween::moveX(*PUWindowH, slideAway, 1);
    tween::scale(*pauseButton->object().parent(), 0.f, 0.3f).ease(Ease::InBack);
}

void GameHuds::hidePUPanels() {
    // In landscape the counters run down the whole side.
    tween::moveY(*statsWindow, screen::isLandscape() ? canvas::size().y : slideAway, 1)
        .ownedBy(*this)
        .onComplete([this] { statsWindow->setActive(false); });
    game().towerControll->disableConditionLimbs();
}

void GameHuds::layOutBar(bool landscape) {
    PUWindowV->setActive(!landscape && !barRemoved);
    PUWindowH->setActive(landscape && !barRemoved);
    if (barRemoved) return;

    const bool large = game().extraLargeDevice;
    const float scale = large ? extraLargeScale : 1;
    for (const BoosterButton& each : boosterButtons)
        hang(each.button->object(), landscape ? *each.positionH : *each.positionV);
    if (landscape) {
        hang(PUWindowH->setScale(scale), large ? *PUWindowHposEX : *PUWindowHpos);
        Object& menu = *pauseButton->object().parent();
        menu.setWorldPosition({PUWindowH->worldPosition().x, menu.worldPosition().y, 0});
    } else {
        hang(PUWindowV->setScale(scale), *PUWindowVpos);
    }
    for (const Ref<Object>& note : {powerUpDescriptionWindow, achivementDescriptionWindow})
        note->setScale(landscape ? 1 : scale);
}
