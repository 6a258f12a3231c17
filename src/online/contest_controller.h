#pragma once

#include "engine/component.h"
#include "engine/curve.h"
#include "engine/template.h"
#include "platform/backend.h"
#include "platform/date_time.h"

class ContestElement;
class ContestRemainder;
class Image;
class ScrollView;
class Text;
class WindowAnimation;

/// The weekly contest on the story map. When the map opens it works out the week and its challenge, starts the
/// player's value afresh if the week is new, and fills the contest window. It stands beside that window, not on it,
/// since it must see the week end while the window is closed.
///
/// Points that could not be sent wait in a preference. The player's cell and the list both add them to what they
/// show, and whichever is answered last sends them, so they count once.
class ContestController : public Component {
public:
    Ref<Object> contestButton;
    Ref<WindowAnimation> window, LoginWindow, WaitWindow, NoInternetWindow;
    Ref<ContestRemainder> RemainderWindow;
    Ref<Image> ChallengeImage;
    Ref<Text> ChallengeText, labelTimer;
    Ref<ContestElement> LocalPlayerCell;
    Template UserCell;
    Ref<Object> ScrollContainer;
    Ref<ScrollView> ContestScrollBar;
    /// The list's position as the window opens: from where it is built to the top.
    Curve TimeCurve{{0, 0}, {1, 1}};
    float TimeToMove = 0.5f;

    /// Opens the contest, or the window that says why not.
    void OpenContest();
    /// Adds a level's points. It needs no contest in the scene.
    static void UpdateContestScore(int score);
    /// Stores points that cannot be sent now; they go with the next look at the contest.
    static void keepForLater(int points);

private:
    using Leaderboard = platform::Backend::Leaderboard;

    void onStart() override;

    // The week
    void setContestDates();
    void CheckChallengesDates();
    void CheckPlacement();
    Routine UpdateTimer(DateTime end);
    void playingReset();

    // The players
    void SetUpPlayers(bool isItReset);
    void ResetScore();
    void fillPlayerCell(const Leaderboard& around, bool isItReset);
    void setListOfPlayers(int localNewScore);
    void buildList(const Leaderboard& board, int localNewScore);
    void showPlayerAt(int place, int points);
    void ResetInternalScore();
    Routine AdjustScrollPos();

    /// Wraps a backend's answer so that it is dropped once the map or the week has gone.
    template <class... Reply, class Handle>
    platform::Backend::Done<Reply...> answer(Handle handle);
    platform::Backend::Failed FailureCallback();

    std::string LocalUserName;
    /// The week that is set up in this scene; 0 for none.
    int week = 0;
    /// The backend has not answered; the next opening of the contest asks again.
    bool setUpFailed = false;
    bool IsinternalScoreSetInThePlayerCell = false;
    bool IsinternalScoreSetInThePlayerList = false;
    /// The backend's own place counts neither the points that wait nor which week each player is in; the list's does.
    bool placedByList = false;
};
