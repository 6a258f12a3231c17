// Every test runs on a headless machine of its own: empty saves, a virtual clock and the same random draws.

#include "platform/headless/headless_machine.h"
#include "platform/random.h"

#include <gtest/gtest.h>
#include <optional>

namespace {

class FreshMachine : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        machine.emplace();
        platform::random().seed(1);
        platform::decorRandom().seed(1);
    }

    void OnTestEnd(const testing::TestInfo&) override { machine.reset(); }

    std::optional<platform::HeadlessMachine> machine;
};

const bool registered = (testing::UnitTest::GetInstance()->listeners().Append(new FreshMachine), true);

} // namespace
