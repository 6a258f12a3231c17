#pragma once

#include "engine/component.h"
#include "engine/object.h"

/// Keeps the place of a control that the player cannot have yet, and goes as soon as that control shows.
class StandIn : public Component {
public:
    Ref<Object> control;

private:
    void onLateUpdate() override {
        if (control->isActive()) object().setActive(false);
    }
};
