#pragma once

#include "engine/component.h"

class Text;

/// On the very first run it gives the player full lives and an empty wallet. On later starts it shows the lives, and
/// queues the lives window when there are none.
///
/// The lives director takes the first-run mark too, and does so earlier where both are in one scene.
class FirstTime : public Component {
public:
    Ref<Text> lifes;
    Ref<Text> lifesFull;

private:
    void onStart() override;
};
