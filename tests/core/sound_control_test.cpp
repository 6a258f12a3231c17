#include "core/sound_control.h"

#include "engine/scene.h"
#include "platform/sound_output.h"
#include "playtest/driver.h"
#include "scenes/controller.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

class Ear : public SoundOutput {
public:
    explicit Ear(std::vector<std::string>& record) : heard(record) {}

    Voice start(const std::string& name, const Playback&) override {
        heard.push_back(name);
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
        audio::setOutput(std::make_unique<Ear>(heard));
    }
    ~SoundBank() override { audio::setOutput(nullptr); }

    std::vector<std::string> heard;
    Driver driver;
    Ref<SoundControl> bank;
};

TEST_F(SoundBank, AChainSoundsOneCueOfEachKindPerTenthOfASecond) {
    for (int cube = 0; cube < 30; ++cube) {
        bank->destroyBlockSound();
        bank->openCondition1Sound();
        bank->destroyConditionSound(bank->bubblePop);
        bank->destroyConditionSound(bank->yarnPop);
    }
    driver.wait(0.11f);
    bank->destroyBlockSound();
    EXPECT_THAT(heard, ElementsAre("level/scale_on_destroy_1", "level/bubble_pop", "level/scale_on_destroy_2"));
}

TEST_F(SoundBank, GradesStayWithinTheirList) {
    for (const int size : {-1, 0, 3, 99}) bank->playComboSound(size);
    EXPECT_THAT(heard, ElementsAre("level/combo_sounds_3", "level/combo_sounds_5"));
}

} // namespace
