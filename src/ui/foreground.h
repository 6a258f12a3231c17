#pragma once

/// The one place that knows who has the screen: a window, or a `ScreenHolder`. Whatever would come up by itself waits
/// here for its turn, and must take the screen in the step in which it gets it:
///
///     co_await foreground::turn(foreground::Turn::Jar, openingDelay);
///     window->ShowWindow();

#include "engine/component.h"

#include <functional>
#include <vector>

class WindowAnimation;

/// Has the screen for as long as its object is active, without being a window: a prize, a lesson, a curtain.
class ScreenHolder : public Component {
public:
    /// What the back key does while this is on top. Optional.
    std::function<void()> backAction;
    /// A lesson lies over every window, and may open any. The others lie over those that were open before them.
    bool isLesson = false;

    bool covers(const WindowAnimation& window) const;

private:
    void onEnable() override;
    void onUpdate() override;
    void onDisable() override;

    std::vector<Ref<WindowAnimation>> beneath;
};

namespace foreground {

/// In the order in which they get the screen. A login comes first, since it may load the map again.
enum class Turn { Login, AfterPrize, Gift, Jar, Lesson, PostCard, Notice, Queue, NextLevel };

/// A place in the line. All that come later wait for as long as it lives, which is in a routine.
class Claim {
public:
    explicit Claim(Turn kind);
    ~Claim();
    Claim(const Claim&) = delete;
    Claim& operator=(const Claim&) = delete;

    /// Ends when the delay is over, nothing has the screen and no other claim comes first; never in the same step.
    Routine turn(float delay = 0) const;

private:
    friend bool admitsLevel();

    Turn rank;
    bool hurried = false;
};

/// A claim that ends as its turn comes.
Routine turn(Turn kind, float delay = 0);

/// The topmost one, if any.
ScreenHolder* holder();
/// One that is still closing counts.
bool isWindowOpen();
bool isTaken();

/// Every road into a level asks this. The answer is no while a gift, a lesson or the first post card is in line, since
/// the next win would forfeit it. The player is then not kept waiting: the windows close, and it comes at once.
bool admitsLevel();

} // namespace foreground
