#pragma once

#include "engine/component.h"

#include <string>

/// The two scenery pieces that a drum wears, as children of this object.
class SceneryHalves : public Component {
public:
    /// By the names of their templates. A half that already holds its piece is left alone.
    void show(const std::string& first, const std::string& second);

private:
    void WorldSpawn(Ref<Object>& half, const std::string& piece);

    Ref<Object> world1, world2;
};
