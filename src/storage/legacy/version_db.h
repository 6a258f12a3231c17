#pragma once

#include "engine/component.h"

class Text;

/// Gives a first run a fresh copy of the older title's database, and stamps that with the version on its label.
class VersionDB : public Component {
public:
    Ref<Text> version;

private:
    void onStart() override;
};
