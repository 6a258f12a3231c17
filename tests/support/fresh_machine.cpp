// Every test runs on a headless machine of its own: empty saves, a virtual clock and the same random draws.

#include "platform/headless/headless_machine.h"
#include "platform/random.h"
#include "scenes/catalogue.h"

#include <gtest/gtest.h>
#include <optional>

namespace {

class FreshMachine : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        machine.emplace();
        // Before the test can define a scene, so that the game's own keep their places in the list.
        catalogue::defineAll();
        platform::random().seed(1);
        platform::decorRandom().seed(1);
    }

    void OnTestEnd(const testing::TestInfo&) override { machine.reset(); }

    std::optional<platform::HeadlessMachine> machine;
};

const bool registered = (testing::UnitTest::GetInstance()->listeners().Append(new FreshMachine), true);

} // namespace
