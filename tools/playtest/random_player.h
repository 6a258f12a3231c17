#pragma once

#include "engine/canvas/inspect.h"
#include "platform/random.h"
#include "playtest/driver.h"

#include <fmt/format.h>

#include <string>

/// What the monkey and the hasty player have in common: a machine of their own, dice, and the habit of doing everything
/// through a line of script, so that any play can be repeated.
class RandomPlayer {
public:
    /// Everything that it has done, which `playtest run` repeats exactly.
    std::string script;

protected:
    explicit RandomPlayer(int seed) : dice(seed) { game.printsWarnings = false; }
    virtual ~RandomPlayer() = default;

    template <class... Args>
    void say(fmt::format_string<Args...> format, Args&&... args) {
        perform(fmt::format(format, std::forward<Args>(args)...));
    }
    virtual void perform(const std::string& line);

    /// As "X Y".
    std::string anyPoint();
    /// Now and then twice.
    void tap(const canvas::ReachableControl& control);
    /// Any that a tap would reach, or else anywhere.
    void tapAnyControl();
    void dragAnywhere();
    void reshapeWindow();

    platform::HeadlessMachine machine;
    Driver game;
    Random dice;
};
