/*
 * Plays a score's tracks through FluidSynth into a recording in memory. Each track gets a MIDI
 * channel of its own, and each note becomes two events, a strike and a release, in one list for
 * the whole score. Once the list is sorted, sound is rendered up to an event's sample before that
 * event is applied. What remains after the last event is rendered too, so that the final notes can
 * ring out.
 */
#include "soundgen/render.h"

#include <fluidsynth.h>

#include <algorithm>
#include <memory>
#include <stdexcept>

namespace {

constexpr int volumeControl = 7;
constexpr int panControl = 10;
constexpr int reverbControl = 91;
constexpr int drumBank = 128;

struct Event {
    // The order of the fields is the sort order. A key struck again just as its last note ends has
    // both events on one sample, and a release sorted second would cut off the new note.
    std::size_t sample;
    /// 0 lets the key go. At one moment, that comes first.
    int velocity;
    int channel;
    int key;

    auto operator<=>(const Event&) const = default;
};

// Cuts off the fraction, so 0.8 gives 101 (from 101.6), and holds shares outside 0 to 1 at the
// ends of a controller's range.
int controlValue(double share) {
    return std::clamp(static_cast<int>(share * 127), 0, 127);
}

} // namespace

void playInstruments(const Score& score, const std::string& soundfont, Recording& recording) {
    if (score.tracks.empty()) return;
    // Nothing is played aloud, and a driver that nobody has set up complains.
    const char* noDrivers[] = {nullptr};
    fluid_audio_driver_register(noDrivers);
    const std::unique_ptr<fluid_settings_t, void (*)(fluid_settings_t*)> settings(new_fluid_settings(),
                                                                                  delete_fluid_settings);
    fluid_settings_setnum(settings.get(), "synth.sample-rate", sampleRate);
    fluid_settings_setnum(settings.get(), "synth.gain", 1);
    fluid_settings_setnum(settings.get(), "synth.reverb.room-size", 0.5);
    fluid_settings_setint(settings.get(), "synth.chorus.active", 0);
    fluid_settings_setint(settings.get(), "synth.lock-memory", 0);
    fluid_settings_setint(settings.get(), "synth.midi-channels", 32);
    const std::unique_ptr<fluid_synth_t, void (*)(fluid_synth_t*)> owner(new_fluid_synth(settings.get()),
                                                                         delete_fluid_synth);
    fluid_synth_t* synth = owner.get();
    const int font = fluid_synth_sfload(synth, soundfont.c_str(), 0);
    if (font == FLUID_FAILED) throw std::runtime_error("cannot load the soundfont " + soundfont);

    std::vector<Event> events;
    int channel = 0;
    for (const Track& track : score.tracks) {
        const bool drums = track.program == Track::drums;
        if (fluid_synth_program_select(synth, channel, font, drums ? drumBank : 0, drums ? 0 : track.program) !=
            FLUID_OK)
            throw std::runtime_error("too many instruments");
        fluid_synth_cc(synth, channel, volumeControl, controlValue(track.volume * 0.8));
        // Pan runs from -1 to 1 and is first brought to 0 to 1; the middle gives 63.
        fluid_synth_cc(synth, channel, panControl, controlValue((track.pan + 1) / 2));
        fluid_synth_cc(synth, channel, reverbControl, controlValue(score.reverb * 2));
        for (const Note& note : track.notes) {
            events.push_back({static_cast<std::size_t>(note.start * sampleRate), note.velocity, channel, note.key});
            events.push_back({static_cast<std::size_t>((note.start + note.length) * sampleRate), 0, channel, note.key});
        }
        ++channel;
    }
    std::sort(events.begin(), events.end());

    std::size_t done = 0;
    const auto playUntil = [&](std::size_t sample) {
        // Events past the end must not render beyond the buffers.
        sample = std::min(sample, recording.left.size());
        if (sample <= done) return;
        // The same buffers serve for the effects and the dry sound, so the reverb is mixed in with
        // the notes.
        float* sides[] = {&recording.left[done], &recording.right[done]};
        fluid_synth_process(synth, static_cast<int>(sample - done), 2, sides, 2, sides);
        done = sample;
    };
    for (const Event& event : events) {
        playUntil(event.sample);
        fluid_synth_noteon(synth, event.channel, event.key, event.velocity);
    }
    playUntil(recording.left.size());
}
