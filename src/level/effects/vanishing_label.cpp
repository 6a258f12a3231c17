#include "level/effects/vanishing_label.h"

#include "engine/draw/world_text.h"
#include "engine/tween.h"

void VanishingLabel::playVanishingLabel(Vec3 showPosition, int labelValue) {
    constexpr float time = 1;
    if (labelValue < 1) return;
    tween::killBelow(*textContainer);
    object().setWorldPosition(showPosition);
    textContainer->setWorldPosition(originPos->worldPosition()).setScale(1);
    textLabel->text = "X " + std::to_string(labelValue);
    textLabel->color.a = 1;

    tween::moveWorld(*textContainer, finalPos->worldPosition(), time).ease(Ease::Linear);
    tween::scale(*textContainer, 1.5f, time).ease(Ease::Linear);
    tween::fade(*textLabel, 0, time).ease(Ease::InCubic);
}
