#pragma once

#include "engine/component.h"

/// The publisher's splash, on the object "VelmoranSplash". After the logo it loads the consent screen on a first run
/// and the intro otherwise. Those are added beside it, so it stays as their curtain: they find it by name, hide its
/// logo and fade its background.
class VelmoranSplash : public Component {
public:
    /// Each carries an `Image`.
    Ref<Object> VelmoLogo;
    Ref<Object> VelmoBackground;

    void loadGame() { run(GameLoadRoutine()); }

private:
    void onStart() override;

    Routine GameLoadRoutine();
};
