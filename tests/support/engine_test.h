#pragma once

#include "engine/loop.h"
#include "engine/scene.h"
#include "platform/log.h"

#include <gmock/gmock.h>

#include <string>
#include <vector>

/// For tests of the engine alone: an empty scene, a way to step, and the errors that were logged.
class EngineTest : public testing::Test {
protected:
    std::vector<std::string> errors;

    static void step(int count = 1) {
        while (count-- > 0) loop::step();
    }
    static Object& object(std::string name = "Thing", Vec3 at = Vec3(0)) {
        return scenes::active().add(std::move(name), at);
    }

    void SetUp() override {
        outerSink = setLogSink([this](LogLevel level, std::string_view line) {
            if (level == LogLevel::Error) errors.emplace_back(line);
        });
    }
    /// A test that expects errors clears them.
    void TearDown() override {
        loop::shutDown();
        setLogSink(outerSink);
        EXPECT_THAT(errors, testing::IsEmpty());
    }

private:
    LogSink outerSink;
};
