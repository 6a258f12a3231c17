#pragma once

#include "engine/object.h"

/// Holds all sound, or lets it play, as the stored switch says. One that was never touched changes nothing.
void applySoundSwitch();

/// The sound and music switches of the map's settings panel.
class SoundOnOff : public Component {
public:
    /// The marks that cross the two buttons out.
    Ref<Object> nosound;
    Ref<Object> nomusic;

    void onSound();
    void onMusic();

private:
    void onStart() override;
    void showMarks();

    bool desactiveAudio = false;
    bool desactiveMusica = false;
};
