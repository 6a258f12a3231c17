#pragma once

#include "engine/component.h"
#include "ui/slow_pop_up.h"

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

/// The button that puts the event's reminder away.
class CloseSE : public Component {
public:
    SlowPopUp Window;

    void close();
};
