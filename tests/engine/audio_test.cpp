/*
 * Checks sound playback by stepping the engine, once with a recording output in place of a device
 * and once with none.
 */
#include "engine/audio.h"
#include "platform/sound_output.h"
#include "support/engine_test.h"

using testing::ElementsAre;

namespace {

struct Ear : SoundOutput {
    std::vector<std::string> started;
    float lastOffset = 0;

    Voice start(const std::string& name, const Playback& playback) override {
        started.push_back(name);
        lastOffset = playback.offset;
        return 1;
    }
    void adjust(Voice, float, float) override {}
    void stop(Voice) override {}
    void setMasterVolume(float) override {}
};

using Audio = EngineTest;

TEST_F(Audio, PauseHoldsMusicAndDropsOneShots) {
    auto device = std::make_unique<Ear>();
    // The output takes ownership of the device, so this reference is good only until the output is
    // replaced at the end.
    const Ear& ear = *device;
    audio::setOutput(std::move(device));
    object().add<AudioSource>().play("music/map");
    step(60);
    audio::setPaused(true);
    audio::play("ui/tap");
    step(60);
    audio::setPaused(false);
    step();
    // The tap asked for during the pause is never started, while the music is started a second
    // time, from the one second already heard.
    EXPECT_THAT(ear.started, ElementsAre("music/map", "music/map"));
    EXPECT_NEAR(ear.lastOffset, 1, 0.02);
    audio::setOutput(nullptr);
}

TEST_F(Audio, WithNoDeviceClipsStillEndAndMissingOnesAreReported) {
    auto& source = object().add<AudioSource>();
    source.play("ui/tap");
    step();
    EXPECT_TRUE(source.isPlaying());
    // Rounded up, and one step has already passed, so the clip's whole length is covered.
    step(ceilToInt(source.clip.length() * 60));
    EXPECT_FALSE(source.isPlaying());
    audio::play("ui/nothing");
    EXPECT_THAT(std::exchange(errors, {}), ElementsAre(testing::HasSubstr("sounds/ui/nothing.ogg")));
}

} // namespace
