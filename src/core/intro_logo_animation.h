#pragma once

#include "engine/component.h"

/// The entrance of a logo: it grows to full size while it moves from one marker to another.
class IntroLogoAnimation : public Component {
public:
    Ref<Object> startPos;
    Ref<Object> endPos;

private:
    void onStart() override;
};
