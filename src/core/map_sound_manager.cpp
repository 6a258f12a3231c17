#include "core/map_sound_manager.h"

#include "core/object_pooler.h"

void MapSoundManager::SingletonAwake() {
    sFXPooler = object().find<ObjectPooler>();
}

void MapSoundManager::PlaySFX(const Sound& clip, float volume, float pitch) {
    // A paused listener would hold the clip, and let it out late when the sound comes back.
    if (!clip || audio::isPaused()) return;
    const Ref<AudioSource> source = sFXPooler->GetObject<AudioSource>(true);
    if (!source) return;
    source->volume = volume;
    source->pitch = pitch;
    source->play(clip);
    after(clip.length(), [source] { source->object().setActive(false); });
}
