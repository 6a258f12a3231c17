#pragma once

/// What shows a developer the inside of the running game.

#include "engine/component.h"
#include "platform/log.h"

#include <chrono>
#include <deque>
#include <string>
#include <vector>

class Text;

/// Keeps the latest lines of the log, which still goes where it went before, and shows them while `label` is active.
class LogViewer : public Component {
public:
    Ref<Text> label;

    void clear() { lines.clear(); }

private:
    void onCreate() override;
    void onUpdate() override;
    void onDestroy() override { setLogSink(outer); }

    std::deque<std::string> lines;
    LogSink outer;
};

/// Writes the length of the last frame into the `Text` on its object.
class FrameRateController : public Component {
    void onEnable() override { last = std::chrono::steady_clock::now(); }
    void onUpdate() override;

    std::chrono::steady_clock::time_point last;
};

/// Shows the answer to a reward code.
class TestRequest : public Component {
public:
    struct Reward {
        std::string reward_name;
        int quantity = 0;
        std::string reply;
    };

    Ref<Text> result;

    void OnPasswordSuccess(const std::vector<Reward>& data);
    void OnPasswordError();
};

/// Writes a few known lines into the log.
class Test : public Component {
    void onCreate() override;
};

/// The start of an account screen that was never finished. Its test account is two settings.
class SetExperience : public Component {
    void onCreate() override;

    std::string userName, password, email;
};
