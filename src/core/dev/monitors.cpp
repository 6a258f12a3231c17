/*
 * These developer components put the log, the frame time and the answer to a reward code into text
 * labels. The log sink only fills `lines`, and the label is written later, in `onUpdate`.
 */
#include "core/dev/monitors.h"

#include "engine/canvas/text.h"
#include "engine/object.h"
#include "platform/settings.h"

#include <fmt/ranges.h>

void LogViewer::onCreate() {
    outer = setLogSink([this](LogLevel level, std::string_view line) {
        constexpr size_t kept = 14;
        // Any level other than Info is wrapped in a colour tag, for the label alone: the earlier
        // sink below gets the plain line.
        lines.push_back(level == LogLevel::Info ? std::string(line) : fmt::format("<color=#f2504f>{}</color>", line));
        if (lines.size() > kept) lines.pop_front();
        if (outer) outer(level, line);
    });
}

void LogViewer::onUpdate() {
    if (label->isLive()) label->text = fmt::to_string(fmt::join(lines, "\n"));
}

void FrameRateController::onUpdate() {
    const auto now = std::chrono::steady_clock::now();
    // `exchange` yields the previous time and stores the new one in a single step. A gap of 0.02 s
    // reads "20.0 ms (50 fps)".
    const double frame = std::chrono::duration<double>(now - std::exchange(last, now)).count();
    object().get<Text>().text = fmt::format("{:.1f} ms ({:.0f} fps)", frame * 1000, 1 / frame);
}

void TestRequest::OnPasswordSuccess(const std::vector<Reward>& data) {
    // An empty answer counts as an error, which also keeps `data[0]` valid below.
    if (data.empty()) return OnPasswordError();
    result->text = fmt::format("{} : {} : {}", data[0].reward_name, data[0].quantity, data[0].reply);
}

void TestRequest::OnPasswordError() {
    result->text = "UwU!";
}

void Test::onCreate() {
    logInfo("99 = {:b}", 99);
    const Vec2 from(1, 2), to(4, 6);
    logInfo("({}, {}) to ({}, {}) = {}", from.x, from.y, to.x, to.y, glm::distance(from, to));
}

void SetExperience::onCreate() {
    userName = "user";
    password = platform::settings().get("testPassword");
    email = platform::settings().get("testMail");
}
