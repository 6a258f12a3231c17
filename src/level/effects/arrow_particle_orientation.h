#pragma once

#include "engine/object.h"

/// Points a power-up's shot the way that it will fly. Left and right are the board's: towards lower columns is left,
/// which the viewer sees as right.
class ArrowParticleOrientation : public Component {
public:
    /// Drawn heading to the viewer's right.
    Ref<Object> arrow;

    void arrowLeft() { head(0); }
    void arrowTop() { head(90); }
    void arrowRight() { head(180); }
    void arrowDown() { head(-90); }

private:
    void head(float degrees) { arrow->setEuler({0, 0, degrees}); }
};
