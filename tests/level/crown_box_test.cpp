/*
 * Opens levels and looks at the crown box: which tune it has chosen, whether it plays, and whether
 * a win sets off rockets that later disappear.
 */
#include "level/crown_box.h"

#include "engine/scene.h"
#include "playtest/driver.h"

#include <gtest/gtest.h>

namespace {

const AudioSource& music() {
    return CrownControll::box().object().get<AudioSource>();
}

TEST(CrownBox, ChangesTheTuneEveryFiveLevelsAndObeysTheSwitch) {
    Driver player;
    player.run("progress 4\n level 4\n wait 8");
    EXPECT_EQ(music().clip.name, "music/level_a");
    EXPECT_TRUE(music().isPlaying());

    // The tune is still chosen with the music off; it just does not play.
    player.run("pref MusicOff 1\n level 5\n wait 8");
    EXPECT_EQ(music().clip.name, "music/level_b");
    EXPECT_FALSE(music().isPlaying());
}

TEST(CrownBox, FiresNoRocketsAfterALoss) {
    for (const bool lost : {false, true}) {
        Driver player;
        player.run("progress 4\n level 4");
        // A win reported after the loss must set off nothing.
        if (lost) CrownControll::box().looseSecuence();
        CrownControll::box().winSecuence();
        player.wait(1);
        EXPECT_EQ(scenes::findComponent<CajaFuegos>() == nullptr, lost);
        player.wait(8);
        EXPECT_FALSE(scenes::findComponent<CajaFuegos>());
        EXPECT_FALSE(music().isPlaying());
    }
}

} // namespace
