/*
 * Windows, animations and harvests call these short handlers, which pass the work on to the
 * window's animation, the sound control or a text.
 */
#include "level/effects/screens.h"

#include "core/game_controll.h"
#include "core/sound_control.h"
#include "data/texts.h"
#include "engine/canvas/text.h"
#include "ui/window_animation.h"

void InGameWindow::openWindow() {
    object().get<WindowAnimation>().ShowWindow();
}

void InGameWindow::closeWindow() {
    object().get<WindowAnimation>().HideWindow();
}

void VanishingTitle::crashOne() {
    const bool pathMode = GameControll::instance->typeGameplay == GameControll::gamplayType::Conquer;
    introText->text = texts::game(pathMode ? "conquer" : "defend");
    // The sword sound comes with the word, while `crashTwo` can also be called alone to repeat it.
    crashTwo();
}

void VanishingTitle::crashTwo() {
    audio::play(GameControll::instance->soundControll->swordSound);
}

void VanishingTitle::titleShow() {
    audio::play(GameControll::instance->soundControll->swapSound);
}

void HarvestGem::HarvestExperience() {
    // Added before the text is written, so the first harvest shows 100 by default and the second
    // 200.
    counter += cantExp;
    expCounter->text = std::to_string(counter);
}
