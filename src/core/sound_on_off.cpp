/*
 * Carries the stored sound switch over to the audio engine, and keeps the two marks in step with
 * the engine's pause state and the saved music flag.
 */
#include "core/sound_on_off.h"

#include "core/game_controll.h"
#include "engine/audio.h"
#include "storage/save_format.h"

void applySoundSwitch() {
    const saved::Sound sound = saved::sound.get();
    if (sound == saved::Sound::Off || sound == saved::Sound::On) audio::setPaused(sound == saved::Sound::Off);
}

void SoundOnOff::onStart() {
    GameControll::instance->checkMusic();
    showMarks();
}

void SoundOnOff::onSound() {
    GameControll& game = *GameControll::instance;
    // The flag as showMarks last read it picks the direction. Without the refresh below, the next
    // tap would repeat the same switch.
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
    desactiveMusica = saved::musicOff.get() == 1;
    nosound->setActive(desactiveAudio);
    nomusic->setActive(desactiveMusica);
}
