#include "ui/fader.h"

#include "engine/object.h"
#include "engine/time.h"

void Fader::show() {
    leaving = false;
    object().setActive(true);
}

void Fader::dismiss() {
    leaving = object().isActiveInTree();
    if (!leaving) object().setActive(false);
}

bool Fader::isUp() const {
    return object().isActive() && !leaving;
}

void Fader::onEnable() {
    shown = 0;
}

void Fader::onDisable() {
    // Hidden along with its parent on the way out, it must not return with it.
    if (std::exchange(leaving, false)) object().setActive(false);
}

void Fader::onUpdate() {
    shown = clamp01(shown + gameTime::delta() / (leaving ? -departure : arrival));
    if (leaving && shown == 0) object().setActive(false);
}

void Fader::affect(CanvasState& state) const {
    state.alpha *= shown;
    state.takesPointer &= !leaving;
}
