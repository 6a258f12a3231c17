#pragma once

#include "engine/object.h"

class WorldText;

/// The size of the last group, floating up from the tower and fading. One label serves every move.
class VanishingLabel : public Component {
public:
    Ref<WorldText> textLabel;
    Ref<Object> textContainer;
    Ref<Object> originPos;
    Ref<Object> finalPos;

    /// A value below 1 shows nothing.
    void playVanishingLabel(Vec3 showPosition, int labelValue);
};
