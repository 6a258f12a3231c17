/*
 * Covers the hub's life across scenes, its start-up, the back key and the sound switches. In
 * `onCreate` the first controller registers itself and later ones hand over to it; either way the
 * registered one then refreshes its references and level data. The sound and music setters store
 * their key first and then call `checkMusic`, which reads the keys back and applies them.
 */
#include "core/game_controll.h"

#include "board/tower_controll.h"
#include "core/data_base.h"
#include "core/sound_control.h"
#include "core/sound_on_off.h"
#include "economy/take_time.h"
#include "engine/input.h"
#include "engine/scene.h"
#include "engine/screen.h"
#include "level/camera_controll.h"
#include "level/crown_box.h"
#include "level/game_huds.h"
#include "level/vfx_controll.h"
#include "platform/advertising.h"
#include "platform/attribution.h"
#include "storage/save_format.h"
#include "tutorial/game_tutorial.h"
#include "ui/exit_script.h"

#include <algorithm>

namespace {

constexpr float tallScreenRatio = 1.8f;

/// A scene without an object of that name leaves the reference as it was.
template <class T>
void refind(Ref<T>& reference, std::string_view objectName) {
    if (const Object* found = scenes::find(objectName)) reference = found->find<T>();
}

} // namespace

void GameControll::onCreate() {
    // Read before the references are updated, because `updateActualReferences` checks the consent
    // before it touches the advertising.
    allowDataCollection = saved::dataConsent.get() != 0;
    isExtraLargeDevice();
    // This runs on the new controller before the handover, so the `gameSound` passed on below is
    // up to date.
    checkMusic();

    if (instance) {
        instance->musicAudioSource = musicAudioSource;
        instance->gameSound = gameSound;
        setEnabled(false);
        object().destroy();
    } else {
        instance = this;
        scenes::keepAcrossLoads(object());
        platform::attribution().setReceiver(onAppOpenAttribution);
    }
    // Called through `instance`, since this object may be the copy that is being destroyed.
    instance->updateActualReferences();
}

void GameControll::onDestroy() {
    // A copy that goes away finds another `instance` and must leave that one's receiver in place.
    if (!instance || instance == this) platform::attribution().setReceiver({});
}

void GameControll::updateActualReferences() {
    refind(cameraControll, "CameraControll");
    refind(vfxControll, "VFXControll");
    refind(towerControll, "TowerControll");
    refind(soundControll, "SoundControll");
    if (ExitScript* backKey = scenes::findComponent<ExitScript>()) exitScript = backKey;
    // Set before the calls below, which read the tower template and the level's data through it.
    dataBase = object().find<DataBase>();
    if (scenes::find("TutorialControll")) {
        refind(gameTutorial, "GameTutorial");
        dataBase->updateLang();
    }
    // The scene's own director is only a copy once one has registered.
    lifesDirector = TakeTime::instance;
    if (!lifesDirector) refind(lifesDirector, "LifesDirector");

    if (towerControll) dataBase->readTowerTemplate();
    if (dataBase) loadDataBase();
    // The registered controller outlives the scene, so a win or combo count from the last level
    // has to be cleared here.
    winSecuenceFire = false;
    numCombo = 0;
    if (allowDataCollection && platform::advertising().started()) platform::advertising().hideBanner();
}

void GameControll::onStart() {
    run(initCoroutine());
    startAdvertising();
    createCats();
}

Routine GameControll::initCoroutine() {
    co_await seconds(delayStartGame);
    gameStarted = true;
    // The status routine starts only after the delay, once `gameStarted` is set.
    run(statusGameCoroutine());
}

void GameControll::onUpdate() {
    if (!input::keyHeld(Key::Back)) return;
    // Where there is a camera controller, its HUD decides what the key does. Elsewhere only
    // "LoadingGame" reacts here.
    if (cameraControll) {
        cameraControll->gameHuds->onBackKey();
    } else if (scenes::active().name == "LoadingGame") {
        scenes::load("IntroGame");
    }
}

void GameControll::onPause(bool paused) {
    if (allowDataCollection) platform::advertising().setPaused(paused);
}

bool GameControll::isExtraLargeDevice() {
    const Vec2 size = screen::size();
    // Dividing the long side by the short one makes the result independent of orientation: 1080 by
    // 2400 gives 2.22 and counts as tall, 1080 by 1920 gives 1.78 and does not.
    extraLargeDevice = std::max(size.x, size.y) / std::min(size.x, size.y) >= tallScreenRatio;
    return extraLargeDevice;
}

void GameControll::checkMusic() {
    if (musicAudioSource) {
        const bool musicOff = saved::musicOff.get() == 1;
        musicAudioSource->setPaused(musicOff);
        if (!musicOff && towerControll) CrownControll::box().playMusic();
    }

    applySoundSwitch();
    // Taken from the audio after the switch is applied, so the flag follows the actual state and
    // not the stored key.
    gameSound = !audio::isPaused();
}

void GameControll::disableMusic() {
    saved::musicOff.set(1);
    checkMusic();
}

void GameControll::enableMusic() {
    saved::musicOff.set(0);
    checkMusic();
}

void GameControll::disableSound() {
    saved::sound.set(saved::Sound::Off);
    checkMusic();
}

void GameControll::enableSound() {
    saved::sound.set(saved::Sound::On);
    checkMusic();
}

void GameControll::pauseAudioOnVideo() {
    // Only the master volume changes, so the player's stored switches survive the video. Restoring
    // sets it to 1, whatever it was before.
    audio::setMasterVolume(0);
}

void GameControll::restoreAudioAfterVideo() {
    audio::setMasterVolume(1);
}
