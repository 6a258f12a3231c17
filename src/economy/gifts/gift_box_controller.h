#pragma once

#include "engine/component.h"

/// A gift box on a map: a closed one as a marker, and the parts of the one that opens.
class GiftBoxController : public Component {
public:
    Ref<Object> top, buttom, inside;
    Ref<Object> singleGift;

    void Open();
    void Close();
    void showGift();
    void hideGift();
    void StartFlaresAnimations();
};
