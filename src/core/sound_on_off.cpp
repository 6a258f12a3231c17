#include "core/sound_on_off.h"

#include "core/game_controll.h"
#include "engine/audio.h"
#include "platform/preferences.h"

void SoundOnOff::onStart() {
    GameControll::instance->checkMusic();
    showMarks();
}

void SoundOnOff::onSound() {
    GameControll& game = *GameControll::instance;
    desactiveAudio ? game.enableSound() : game.disableSound();
    showMarks();
}

void SoundOnOff::onMusic() {
    GameControll& game = *GameControll::instance;
    desactiveMusica ? game.enableMusic() : game.disableMusic();
    showMarks();
}

void SoundOnOff::showMarks() {
    desactiveAudio = audio::isPaused();
    desactiveMusica = platform::prefs().getInt("MusicOff") == 1;
    nosound->setActive(desactiveAudio);
    nomusic->setActive(desactiveMusica);
}
