#pragma once

/// The two gifts of the event map's star bar: a box to open, a prize window, and its claim.

#include "economy/gifts/gift.h"
#include "engine/component.h"

class Graphic;
class Text;

/// Fades the lid of the opening box.
class AnimationGift : public Component {
public:
    Ref<Graphic> tapa;

    void startAnim() { startAnimation = true; }

private:
    void onUpdate() override;

    bool startAnimation = false;
};

/// The box's button: the box opens, and the prize window follows.
class OpenGift : public Component {
public:
    /// The box, whose animator waits disabled.
    Ref<Object> AnimationGift;
    /// Carries the `ShowGift` and the prize's sound.
    Ref<Object> gift;
    Ref<Object> btn;

    void click();
};

class ShowGift : public Component {
public:
    Ref<Object> gift, Background;
    Ref<Text> Tittle, ButonText;

    void show();

private:
    void onStart() override;
};

/// The claim button.
class GiveGift : public Component {
public:
    Ref<Object> gift, blockPanel, Background;

    /// What gift 1 or 2 holds.
    static Gifts contentsOf(int number);

    void clickGift() { claim(1); }
    void clickGift2() { claim(2); }

private:
    void claim(int number);
};
