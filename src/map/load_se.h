#pragma once

#include "engine/component.h"

/// The buttons that lead from one map to another.
class LoadSE : public Component {
public:
    /// From the event's map back to the story.
    void click();
    /// To the event's map, from its announcement and from its reminder.
    void clickSE();
    void clickSEReminder();
    void DlcToMap();
    void MapToDlc();
};

/// The close button of the event's reminder.
class CloseSE : public Component {
public:
    Ref<Object> Window;
    Ref<Object> blockPanel;

    void close();
};
