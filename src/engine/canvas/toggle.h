#pragma once

#include "engine/canvas/button.h"

#include <vector>

class ToggleGroup;

/// A button that is on or off.
class Toggle : public Button {
public:
    /// Active only while it is on, and only while it is off. Either may be absent.
    Ref<Object> onMark;
    Ref<Object> offMark;
    Signal<bool> changed;

    bool isOn() const { return on; }
    /// Raises `changed` if that is a change.
    void setOn(bool value);
    void setOnQuietly(bool value);

private:
    friend class ToggleGroup;

    void onCreate() override;
    void onClick() override;

    Ref<ToggleGroup> group;
    bool on = false;
};

/// Toggles of which at most one is on. A click never switches that one off.
class ToggleGroup : public Component {
public:
    void add(Toggle& toggle);

private:
    friend class Toggle;

    std::vector<Ref<Toggle>> members;
};
