/*
 * Keeps a level button's number, label and object name in step, and switches its picture and
 * stars.
 */
#include "map/level_button.h"

#include "engine/draw/sprite_renderer.h"
#include "engine/draw/world_text.h"
#include "engine/object.h"

void LevelButton::setLevel(int value) {
    if (value == number) return;
    number = value;
    label->text = std::to_string(value);
    // Built from the label, so the text must be set first.
    object().name = "PellorPop_Button_" + label->text;
}

void LevelButton::showOpen(const Picture& look) {
    body->picture = look;
    starRow->setActive(false);
}

void LevelButton::showDone(const Picture& look, int stars) {
    body->picture = look;
    starRow->setActive(true);
    // With 2 stars the first two show.
    for (int i = 0; i < std::ssize(earnedStars); ++i) earnedStars[i]->setActive(i < stars);
}
