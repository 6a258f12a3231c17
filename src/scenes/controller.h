#pragma once

/// The objects through which a scene joins the rest of the game.

#include "engine/audio.h"

class GameControll;
class MapSoundManager;
class Scene;
class SoundControl;
class TakeTime;

/// Gives the scene its copy of the game controller, and an object "Music" that loops `music` under the music switch.
/// A level passes no music, and points the copy's `musicAudioSource` at the source of its crown box.
GameControll& addController(Scene& scene, Sound music = {});

/// The scene's copy of the lives director. Every scene that shows or spends lives needs one.
TakeTime& addLivesDirector(Scene& scene);

/// A level's clip bank, "SoundControll".
SoundControl& addSoundBank(Scene& scene);

/// A map's sound player, with its pool of sources.
MapSoundManager& addMapSounds(Scene& scene);
