#pragma once

#include "engine/component.h"
#include "engine/screen.h"
#include "engine/signal.h"

/// Slides in the panels of a level's leaderboard, and keeps the one that suits the screen in sight: the horizontal one
/// in portrait, the vertical one in landscape. Its object also carries a `DeviceChange`.
class LeaderboadsUIManager : public Component {
public:
    /// The newest.
    static inline Ref<LeaderboadsUIManager> _instance;

    /// The horizontal one is anchored to the screen's lower edge, so that its mirror image is out of sight.
    Ref<Object> m_leaderboardHorizontal, m_leaderboardVertical;
    /// As a slide-in is asked for: the level's window moves aside.
    Signal<> coming;

    /// Takes the place of a slide-in that is under way.
    void ShowLeaderboards(float delay);
    void HideLeaderboards();
    void refreshLeaderboards();
    void MyOrientationChangeCode(Orientation orientation);

private:
    void onCreate() override;
    Routine slideIn(float delay);
    void putAway();

    float homeY = 0;
};

/// Moves a board in a straight line to a target, until it is level with it or beyond it on the way's far side.
class BoardSlide : public Component {
public:
    Ref<Object> tablero, target;
    bool moveFlag = false;

    void move() { moveFlag = true; }

protected:
    /// 1 for a slide that ends on the right, -1 on the left.
    explicit BoardSlide(float way) : way(way) {}

private:
    void onUpdate() override;

    float way;
};

class hideLeaderBoard : public BoardSlide {
public:
    hideLeaderBoard() : BoardSlide(1) {}
};

class ShowLeaderBoard : public BoardSlide {
public:
    ShowLeaderBoard() : BoardSlide(-1) {}
};
