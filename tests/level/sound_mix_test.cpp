/*
 * Plays whole levels on autoplay with a recorder in place of the sound device, then measures the
 * mix. Each drawn step calls recordStep(), which adds a sixtieth of a second of the running voices
 * to a music track or an effects track. The two stay equally long, so peak() can add them sample
 * by sample. The test then compares the peak, the loudness of both tracks and the number of voices
 * with fixed limits.
 */
#include "engine/audio.h"
#include "engine/time.h"
#include "platform/sound_file.h"
#include "platform/sound_output.h"
#include "playtest/board_play.h"
#include "playtest/driver.h"

#include <gtest/gtest.h>

#include <map>
#include <numeric>
#include <set>

namespace {

constexpr int rate = 44100;
// 44100 / 60 gives 735 frames for each step.
constexpr int framesPerStep = rate / 60;
/// How much of a mono sound OpenAL gives to each speaker.
constexpr float monoShare = 0.6f;

/// The left channel of everything that the game plays, as it adds up before the device's limiter.
class Recorder : public SoundOutput {
public:
    Voice start(const std::string& name, const Playback& playback) override {
        if (!clips.contains(name)) load(name);
        // The number is raised before use, so the first voice is 1 and 0 is not handed out. The
        // offset turns from seconds into frames.
        voices[++lastVoice] = {name, playback, playback.offset * rate};
        heard.insert(name);
        mostVoices = std::max(mostVoices, voices.size());
        return lastVoice;
    }

    void adjust(Voice voice, float volume, float pitch) override {
        // A voice that has played out is already erased, and indexing the map with it would create
        // an empty one.
        if (!voices.contains(voice)) return;
        voices[voice].playback.volume = volume;
        voices[voice].playback.pitch = pitch;
    }

    void stop(Voice voice) override { voices.erase(voice); }
    void setMasterVolume(float volume) override { master = volume; }

    void recordStep() {
        const std::size_t begin = music.size();
        for (auto* track : {&music, &effects}) track->resize(begin + framesPerStep);
        for (auto each = voices.begin(); each != voices.end();) {
            Playing& voice = each->second;
            const std::vector<float>& clip = clips[voice.name];
            std::vector<float>& track = voice.name.starts_with("music/") ? music : effects;
            const auto ended = [&] { return !voice.playback.loop && voice.position >= double(clip.size()); };
            // The position advances by the pitch, so a pitch of 2 reads every second sample. The
            // modulo wraps a looping clip back to its start.
            for (std::size_t i = begin; i < track.size() && !ended(); ++i, voice.position += voice.playback.pitch)
                track[i] += clip[std::size_t(voice.position) % clip.size()] * voice.playback.volume * master;
            // erase() returns the following voice, which keeps the loop valid while finished ones
            // are removed.
            each = ended() ? voices.erase(each) : std::next(each);
        }
    }

    float peak() const {
        float most = 0;
        for (std::size_t i = 0; i < music.size(); ++i) most = std::max(most, std::abs(music[i] + effects[i]));
        return most;
    }

    std::vector<float> music, effects;
    std::set<std::string> heard;
    std::size_t mostVoices = 0;

private:
    struct Playing {
        std::string name;
        Playback playback;
        double position;
    };

    void load(const std::string& name) {
        const auto file = platform::SoundFile::open(name);
        ASSERT_EQ(file->rate(), rate);
        const std::vector<std::int16_t> samples = file->read(file->frames());
        const int channels = file->channels();
        // Samples are interleaved, so stepping by the channel count picks the left one of each
        // frame. Dividing by 32768 brings them into the range from -1 to 1.
        std::vector<float>& clip = clips[name];
        for (std::size_t at = 0; at < samples.size(); at += channels)
            clip.push_back(samples[at] / 32768.f * (channels == 1 ? monoShare : 1));
    }

    std::map<std::string, std::vector<float>> clips;
    std::map<Voice, Playing> voices;
    Voice lastVoice = 0;
    float master = 1;
};

/// In dB: the level that the loudest tenth of the track reaches, in stretches of a tenth of a second.
float loudnessOf(const std::vector<float>& track) {
    constexpr int stretch = rate / 10;
    std::vector<float> powers;
    for (auto at = track.begin(); track.end() - at >= stretch; at += stretch)
        powers.push_back(std::inner_product(at, at + stretch, at, 0.f) / stretch);
    std::ranges::sort(powers);
    // With 100 stretches sorted from quiet to loud, this reads index 90. The track must hold at
    // least one full stretch of 4410 frames, and a shorter remainder at the end is left out.
    return 10 * std::log10(powers[powers.size() * 9 / 10]);
}

class SoundMix : public testing::TestWithParam<int> {
    // Runs after the test body has destroyed its Driver, so the recorder outlasts the game that
    // plays into it.
    void TearDown() override { audio::setOutput(nullptr); }
};

TEST_P(SoundMix, OfAWholeLevelNeverClipsAndKeepsTheMusicUnderTheEffects) {
    auto output = std::make_unique<Recorder>();
    // The reference is taken before the move, since audio owns the recorder from then on.
    Recorder& recorder = *output;
    audio::setOutput(std::move(output));
    Driver game;
    game.draw = [&] { recorder.recordStep(); };
    game.run(fmt::format("progress 560\n level {}\n autoplay\n wait 4", GetParam()));

    EXPECT_LT(recorder.peak(), 1);
    EXPECT_GT(loudnessOf(recorder.music), -36);
    // The music must stay more than 3 dB below the effects, while the check above keeps it from
    // fading to nothing.
    EXPECT_LT(loudnessOf(recorder.music), loudnessOf(recorder.effects) - 3);
    EXPECT_LT(recorder.mostVoices, 32u);
    for (const char* cue : {"music/level_intro", "level/scale_on_destroy_1"})
        EXPECT_TRUE(recorder.heard.contains(cue)) << cue;
}

INSTANTIATE_TEST_SUITE_P(Level, SoundMix, testing::Values(12, 17, 150));

} // namespace
