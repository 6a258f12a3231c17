#pragma once

#include "engine/component.h"

class Image;
class Text;

/// The mascot's speech bubble. It pops up with one short exclamation, floats upwards and fades.
class TigerDialogs : public Component {
public:
    Ref<Image> image;
    Ref<Text> text;

    /// Does nothing while the level is ending.
    void showDialog(int idDialog);
    void hideDialog();
};
