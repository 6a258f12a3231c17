/*
 * Plays a level's clips and keeps crowds of them in check by three means. Gates close behind a
 * sound and are reopened by one repeating timer, rest flags are cleared by a delay of their own,
 * and `speak` drops a clip while the component's own source is busy. A clip that is turned away is
 * lost, not queued.
 */
#include "core/sound_control.h"

#include "engine/object.h"
#include "platform/random.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

namespace {

constexpr float gatePeriod = 0.1f;

void playGraded(const std::vector<Sound>& clips, int grade, float volume = 1) {
    // The sign is tested first, because a negative grade would turn into a huge size and play the
    // last clip. With five clips, grade 7 becomes 5 and plays index 4.
    if (grade > 0 && !clips.empty()) audio::play(clips[std::min<std::size_t>(grade, clips.size()) - 1], volume);
}

} // namespace

std::vector<Sound> SoundControl::numbered(std::string_view name, int count) {
    std::vector<Sound> clips;
    for (int i = 1; i <= count; ++i) clips.emplace_back(fmt::format("{}_{}", name, i));
    return clips;
}

void SoundControl::onStart() {
    // The timer does not restart with a sound, so clips at 0.09 and 0.11 seconds can both pass, on
    // either side of a tick.
    every(gatePeriod, [this] { allowSound = allowSoundCondition = allowExecutionSoundCondition = true; }, gatePeriod);
}

void SoundControl::playComboSound(int maxValue) const {
    playGraded(comboSounds, maxValue, 0.66f);
}

void SoundControl::playCoinSound(int maxValue) const {
    playGraded(coinSounds, maxValue);
}

void SoundControl::playStarSound(int maxValue) const {
    playGraded(starSounds, maxValue);
}

void SoundControl::playGear(int actualDegree) {
    if (std::exchange(gearDegree, actualDegree) != actualDegree) audio::play(gearSound, 0.1f);
}

void SoundControl::playClipDelayed(Sound clipDelayed, float timeDelay, float volumen) {
    after(timeDelay, [clip = std::move(clipDelayed), volumen] { audio::play(clip, volumen); });
}

bool SoundControl::playThrough(bool& gate, const Sound& clip, float volume) {
    if (!std::exchange(gate, false)) return false;
    audio::play(clip, volume);
    return true;
}

void SoundControl::destroyBlockSound() {
    if (scaleOnDestroy.empty()) return;
    // The scale moves on only when a note was let through, so blocked bursts skip none. With eight
    // notes, index 8 wraps to 0.
    if (playThrough(allowSound, scaleOnDestroy[destroyIndex % scaleOnDestroy.size()], 0.5f)) ++destroyIndex;
}

void SoundControl::playClipWithRandomPitch(const Sound& clip, float volumen) {
    speak(clip, volumen, 1 + platform::decorRandom().real(-0.01f, 0.08f));
}

void SoundControl::playClipWithIncrementalPitch(const Sound& clip, float volumen) {
    // Builds on the pitch the source had last, so it climbs with each clip played; a dropped clip
    // leaves it alone.
    speak(clip, volumen, object().get<AudioSource>().pitch + incrementalPitch);
}

void SoundControl::speak(const Sound& clip, float volume, float pitch) {
    AudioSource& source = object().get<AudioSource>();
    if (source.isPlaying()) return;
    source.volume = volume;
    source.pitch = pitch;
    source.play(clip);
}

void SoundControl::playAndRest(bool& resting, const Sound& clip, float restTime) {
    // Health and stamina drain pass the same flag, so either one silences both for a second.
    if (std::exchange(resting, true)) return;
    audio::play(clip);
    after(restTime, [&resting] { resting = false; });
}
