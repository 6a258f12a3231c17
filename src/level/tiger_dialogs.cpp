/*
 * Plays one speech at a time on a single bubble. `showDialog` stops the old tweens, resets the
 * bubble and lets it grow; from 0.5 s on it rises and fades, and at 1.25 s the last tween hides
 * it.
 */
#include "level/tiger_dialogs.h"

#include "board/tower_controll.h"
#include "core/game_controll.h"
#include "data/texts.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/tween.h"

void TigerDialogs::showDialog(int idDialog) {
    constexpr float duration = 0.75f;
    constexpr float stay = 0.5f;
    // Any higher, and it would drift over the goals.
    constexpr float riseShare = 0.02f;
    if (GameControll::instance->towerControll->endSecuence) return;

    // What is left of the last speech must not hide this one.
    tween::killBelow(object());
    hideDialog();
    object().setPosition(Vec3(0));
    text->text = texts::game("NPC_TXT_" + std::to_string(idDialog));
    tween::fade(*text, 1, stay).ease(Ease::OutQuart);
    tween::scale(object(), 1.f, duration).ease(Ease::OutQuart);
    // A share of the canvas height: 0.02 of 1920 is 38.4 units.
    tween::moveY(object(), riseShare * canvas::size().y, duration).ease(Ease::OutQuart).delay(stay);
    tween::fade(*image, 0, duration).ease(Ease::InQuad).delay(stay);
    tween::fade(*text, 0, duration).ease(Ease::InQuad).delay(stay).ownedBy(*this).onComplete([this] {
        // Both fades end together, so the image's is stopped first; a last step of it could make
        // the restored white transparent again.
        tween::kill(*image);
        hideDialog();
    });
}

void TigerDialogs::hideDialog() {
    object().setScale(0);
    image->color = Color::white();
}
