/*
 * Swaps the audio output for one that writes down what it is asked to play, so that the cues of
 * SoundControl can be compared by name, order and pitch. The first two tests call the sound bank
 * directly, the last plays a whole level.
 */
#include "core/sound_control.h"

#include "engine/scene.h"
#include "platform/sound_output.h"
#include "playtest/driver.h"
#include "scenes/controller.h"

#include <gmock/gmock.h>

#include <algorithm>

using testing::ElementsAre;

namespace {

// Writes into a list that belongs to the test, which must therefore outlive it.
class Ear : public SoundOutput {
public:
    explicit Ear(std::vector<std::string>& record) : heard(record) {}

    std::vector<float> powerUpPitches;

    Voice start(const std::string& name, const Playback& playback) override {
        heard.push_back(name);
        if (name == "level/achive_combo") powerUpPitches.push_back(playback.pitch);
        // The list has just grown, so voices are numbered from 1 and no two share a number.
        return heard.size();
    }
    void adjust(Voice, float, float) override {}
    void stop(Voice) override {}
    void setMasterVolume(float) override {}

private:
    std::vector<std::string>& heard;
};

class SoundBank : public testing::Test {
protected:
    SoundBank() {
        driver.goTo("Policy");
        bank = addSoundBank(scenes::active());
        driver.step();
        // Put in place last, so that sounds from opening the scene are not recorded.
        audio::setOutput(std::make_unique<Ear>(heard));
    }
    // The output is taken away while the list it refers to still exists, since members are
    // destroyed only after this body.
    ~SoundBank() override { audio::setOutput(nullptr); }

    std::vector<std::string> heard;
    Driver driver;
    Ref<SoundControl> bank;
};

TEST_F(SoundBank, AChainSoundsOneCueOfEachKindPerTenthOfASecond) {
    for (int cube = 0; cube < 30; ++cube) {
        bank->destroyBlockSound();
        // This call and the two below share one limit, so only a single cue comes from all three.
        bank->openCondition1Sound();
        bank->destroyConditionSound(bank->bubblePop);
        bank->destroyConditionSound(bank->yarnPop);
    }
    driver.wait(0.11f);
    // The next cue is number 2, not 31: calls that stay silent do not move the series on.
    bank->destroyBlockSound();
    EXPECT_THAT(heard, ElementsAre("level/scale_on_destroy_1", "level/bubble_pop", "level/scale_on_destroy_2"));
}

TEST_F(SoundBank, GradesStayWithinTheirList) {
    // Sizes -1 and 0 are silent, 3 plays the third sound and 99 is held to the fifth.
    for (const int size : {-1, 0, 3, 99}) bank->playComboSound(size);
    EXPECT_THAT(heard, ElementsAre("level/combo_sounds_3", "level/combo_sounds_5"));
}

TEST_F(SoundBank, TheEndingBonusIsHeardToRise) {
    auto output = std::make_unique<Ear>(heard);
    // Taken before the move below. It stays valid, because moving the pointer does not move the
    // Ear itself.
    const std::vector<float>& pitches = output->powerUpPitches;
    audio::setOutput(std::move(output));
    driver.run("progress 10\n template 11 tests/play/level/easy.csv\n level 11\n tap cell 0 0\n wait 12");
    ASSERT_GT(pitches.size(), 2);
    EXPECT_TRUE(std::ranges::is_sorted(pitches));
    EXPECT_EQ(pitches.front(), 1);
    EXPECT_GT(pitches.back(), 1.5);
}

} // namespace
