/*
 * Puts into a scene the objects that tie it to the rest of the game: the controller with its data
 * base, the music, the online tools, the lives and the sounds. Each function adds its objects and
 * returns the component that the caller goes on to set up or use.
 */
#include "scenes/controller.h"

#include "core/data_base.h"
#include "core/game_controll.h"
#include "core/map_sound_manager.h"
#include "core/object_pooler.h"
#include "core/sound_control.h"
#include "economy/take_time.h"
#include "engine/scene.h"
#include "map/drum_rules.h"
#include "online/firebase_tools.h"

GameControll& addController(Scene& scene, Sound music) {
    // The music has an object of its own, since the copy's object is destroyed at once.
    AudioSource& source = scene.add("Music").add<AudioSource>();
    // Must be asked before the next line moves `music` away. Without music the source is still
    // made, but does not start by itself.
    source.playOnEnable = static_cast<bool>(music);
    source.clip = std::move(music);
    source.loop = true;

    Object& object = scene.add("GameControll");
    object.add<DataBase>();
    GameControll& controller = object.add<GameControll>();
    controller.typeGameplay = GameControll::gamplayType::Defend;
    controller.numberPlayableLevelsInGame = controller.availableLeaderboards = drumRules::storyLevels;
    controller.musicAudioSource = source;
    scene.add("FirebaseTools").add<FirebaseTools>();
    return controller;
}

TakeTime& addLivesDirector(Scene& scene) {
    Object& object = scene.add("LifesDirector");
    object.tag = "LifesDirector";
    return object.add<TakeTime>();
}

SoundControl& addSoundBank(Scene& scene) {
    Object& object = scene.add("SoundControll");
    object.add<AudioSource>();
    return object.add<SoundControl>();
}

MapSoundManager& addMapSounds(Scene& scene) {
    Object& object = scene.add("MapSoundManager");
    ObjectPooler& pool = object.add<ObjectPooler>();
    // A recipe and not an object: the pool has twelve sources to make, each a bare object with an
    // AudioSource.
    pool.prefab = {"SoundSource", [](Object& source) { source.add<AudioSource>(); }};
    pool.amount = 12;
    return object.add<MapSoundManager>();
}
