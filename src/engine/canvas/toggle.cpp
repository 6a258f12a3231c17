/*
 * Keeps the marks in step with the state, and switches the rest of the group off before a toggle
 * goes on.
 */
#include "engine/canvas/toggle.h"

#include "engine/object.h"

void Toggle::onCreate() {
    setOnQuietly(on);
}

void Toggle::onClick() {
    Button::onClick();
    if (!on || !group) setOn(!on);
}

void Toggle::setOn(bool value) {
    if (value == on) return;
    // Loops over a copy, since a `changed` handler may add members. This toggle is among them but
    // still off, so its own call returns at once.
    if (value && group)
        for (const Ref<Toggle>& other : std::vector(group->members))
            if (other) other->setOn(false);
    setOnQuietly(value);
    changed(value);
}

void Toggle::setOnQuietly(bool value) {
    if (value && group)
        for (const Ref<Toggle>& other : group->members)
            if (other && other != this) other->setOnQuietly(false);
    on = value;
    if (onMark) onMark->setActive(on);
    if (offMark) offMark->setActive(!on);
}

void ToggleGroup::add(Toggle& toggle) {
    members.emplace_back(toggle);
    toggle.group = this;
}
