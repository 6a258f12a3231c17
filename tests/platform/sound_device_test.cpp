#include "platform/desktop/sound_device.h"

#include <gtest/gtest.h>

#include <chrono>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <thread>

using namespace std::chrono_literals;

namespace {

/// A sound device that needs no sound card, since OpenAL writes to a file.
class Recording : public testing::Test {
protected:
    Recording() {
        std::filesystem::create_directories(folder);
        std::ofstream(folder / "openal.conf")
            << "drivers = wave\nsample-type = int16\n[wave]\nfile = " << file.string() << '\n';
        setenv("ALSOFT_CONF", (folder / "openal.conf").c_str(), true);
        device = platform::SoundDevice::open();
    }
    ~Recording() override { std::filesystem::remove_all(folder); }

    void wait(std::chrono::milliseconds time) {
        for (const auto end = std::chrono::steady_clock::now() + time; std::chrono::steady_clock::now() < end;) {
            device->feed();
            std::this_thread::sleep_for(10ms);
        }
    }

    /// The samples at which sound follows a silence or a silence follows sound, up to the end of the recording.
    std::vector<int> edges() const {
        constexpr int header = 50, dither = 2, silence = 2000;
        std::vector<std::int16_t> samples(std::filesystem::file_size(file) / sizeof(std::int16_t));
        std::ifstream(file, std::ios::binary)
            .read(reinterpret_cast<char*>(samples.data()), std::streamsize(samples.size() * sizeof samples[0]));
        std::vector<int> found;
        std::size_t last = header;
        for (std::size_t i = header; i < samples.size(); ++i) {
            if (std::abs(samples[i]) <= dither) continue;
            if (i - last > silence) found.insert(found.end(), {samples[last], samples[i]});
            last = i;
        }
        found.push_back(samples[last]);
        return found;
    }

    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("sound_device_" + std::to_string(getpid()));
    std::filesystem::path file = folder / "heard.wav";
    std::unique_ptr<platform::SoundDevice> device;
};

TEST_F(Recording, ATuneGoesOnAndStopsWithoutAClick) {
    constexpr int rounds = 4;
    for (int round = 0; round < rounds; ++round) {
        const auto tune = device->start("music/map", {.loop = true, .offset = 1.1f * float(round)});
        wait(150ms);
        // The last time, the device itself is closed.
        if (round == rounds - 1) break;
        device->stop(tune);
        wait(250ms);
    }
    device.reset();
    const std::vector<int> steps = edges();
    // The first tune may begin with the recording.
    EXPECT_GE(steps.size(), 2 * rounds - 1);
    for (const int step : steps) EXPECT_LT(std::abs(step), 33) << "is more than -60 dB";
}

} // namespace
