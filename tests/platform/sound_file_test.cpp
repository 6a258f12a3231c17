/*
 * Checks that looping sounds join their end to their start without a gap or a click. Both ends of
 * a sound are read on their own, then the join is read in one go as a loop and compared with them.
 */
#include "platform/sound_file.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {

TEST(SoundFile, ALoopComesRoundWithNoGapAndNoClick) {
    for (const char* name : {"music/intro", "music/map", "music/level_a", "music/level_b", "album/new_cat",
                             "economy/wheel_spin", "invaders/patter", "invaders/scrabble"}) {
        SCOPED_TRACE(name);
        const auto sound = platform::SoundFile::open(name);
        ASSERT_TRUE(sound);
        constexpr int around = 2000;
        const std::vector<std::int16_t> start = sound->read(around);
        const float nearTheEnd = sound->seconds() - 0.1f;
        sound->seek(nearTheEnd);
        const std::vector<std::int16_t> end = sound->read(sound->rate());
        const int channels = sound->channels(), seam = int(end.size());
        // A full second is asked for, but reading without looping stops at the end, so about a
        // tenth of a second comes back.
        ASSERT_NEAR(seam / channels, sound->rate() / 10, 2);

        std::vector<std::int16_t> joined = end;
        joined.insert(joined.end(), start.begin(), start.end());
        sound->seek(nearTheEnd);
        ASSERT_EQ(sound->read(seam / channels + around, true), joined);

        // Channels are interleaved, so the previous sample of the same channel lies `channels`
        // places back.
        const auto jumpAt = [&](int at) { return std::abs(joined[at] - joined[at - channels]); };
        int largestNearby = 0;
        // Starting one whole frame away keeps the jumps across the seam itself out of the measure.
        for (int i = channels; i < around; ++i)
            largestNearby = std::max({largestNearby, jumpAt(seam - i), jumpAt(seam + i)});
        EXPECT_LE(jumpAt(seam), largestNearby);
    }
}

} // namespace
