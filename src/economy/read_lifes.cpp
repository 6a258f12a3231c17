/*
 * Shows the number of lives, or the sign for unlimited ones in its place, and writes the word for
 * full lives over the countdown labels once, at the start.
 */
#include "economy/read_lifes.h"

#include "data/texts.h"
#include "economy/take_time.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "level/effects/shakes.h"
#include "level/effects/shines.h"

void ReadLifes::onStart() {
    setLifes();
    if (TakeTime::lives() < TakeTime::fullLives) return;
    for (const Ref<Text>& label : {timerPrincipal, timerRefilWindow})
        if (label) label->text = texts::game("Full_b");
}

void ReadLifes::setLifes() {
    const bool unlimited = TakeTime::isUnlimited();
    // `lifes` must be set, while the other references may be left empty.
    lifes->text = std::to_string(TakeTime::lives());
    lifes->object().setActive(!unlimited);
    if (UnlimitedImage) UnlimitedImage->setActive(unlimited);
}

void ReadLifes::OnFullLifes() {
    if (shineController) shineController->IsEffectActive(true);
    if (timer) timer->get<UIObjectShaker>().Shake(0);
}
