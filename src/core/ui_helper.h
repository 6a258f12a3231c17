#pragma once

#include "engine/object.h"

#include <vector>

/// An action for a control: hides one list of objects and shows another.
class UIHelper : public Component {
public:
    std::vector<Ref<Object>> hide;
    std::vector<Ref<Object>> show;

    void _Run() {
        for (const Ref<Object>& each : hide) each->setActive(false);
        for (const Ref<Object>& each : show) each->setActive(true);
    }
};
