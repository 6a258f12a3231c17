#pragma once

#include "engine/component.h"

class Canvas;

/// Moves the map's tab bar behind the open windows, and back in front.
class ChangeOrder : public Component {
public:
    Ref<Canvas> canvasTab;

    void openWindow();
    void closeWindow();
    /// Behind only while unlimited lives run over a stock that is not full.
    void openWindowStoreLifes();
};
