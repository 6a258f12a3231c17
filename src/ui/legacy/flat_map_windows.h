#pragma once

/// The window helpers of the flat map, from before windows opened, closed and fitted themselves.

#include "engine/object.h"

class Widget;

/// Closes the window of a level's requirements.
class CloseReqs : public Component {
public:
    Ref<Object> windReq;

    void rezise();
    void close();
};

/// Shrinks the level window away, then takes down the panel behind it and its list.
class CloseReqs1 : public Component {
public:
    Ref<Object> lvlWin, panelAll;

    void close();
};

/// On the close button in a message's panel.
class CloseMessage : public Component {
public:
    void close() { object().parent()->parent()->setActive(false); }
};

/// Folds the requirements window away once it has had a second to lay itself out.
class ProceduralWindowsManager : public Component {
public:
    Ref<Object> LevelRequerimentsWindow;

private:
    void onStart() override;
};

/// Fits the map's picture to the width of the canvas.
class SetScale : public Component {
public:
    Ref<Widget> mapCanvas, map;

private:
    void onStart() override;
    void fit();
};

/// Keeps a bar higher in portrait than in landscape.
class SetPosition : public Component {
    void onUpdate() override;
};
