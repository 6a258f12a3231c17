#pragma once

#include "engine/component.h"

class Text;
class UIUVShineController;

/// A lives counter: the number, or the sign for unlimited lives. Tag its object "Lifes", and the lives director keeps
/// it up to date.
class ReadLifes : public Component {
public:
    Ref<Text> lifes;
    Ref<Object> UnlimitedImage;
    /// The area of the countdown, with a `UIObjectShaker`.
    Ref<Object> timer;
    Ref<UIUVShineController> shineController;
    /// These say "Full" from the start when the lives are.
    Ref<Text> timerPrincipal;
    Ref<Text> timerRefilWindow;

    void setLifes();
    /// Draws the eye to the counter when the player asks for lives and has them all.
    void OnFullLifes();

private:
    void onStart() override;
};
