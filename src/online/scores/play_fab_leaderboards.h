#pragma once

#include "core/data_base.h"
#include "online/scores/leaderboard_item.h"
#include "platform/backend.h"

class InputField;

/// Fills the leaderboard that opens with a level's window: the player's friends, the players around the player, or,
/// without a login, four built-in rivals. It also tells the level what the player's own score on the backend is.
class PlayFabLeaderboards : public Component {
public:
    enum class TypeLeaderboard { Local, Friends, Global };

    /// One of the two panels. It has a list for each view, in the order above, and shows one of them at a time.
    struct Panel {
        std::array<LeaderboardRows, 3> lists;
        /// Of the tab that turns from the friends to everyone and back. It is hidden among the rivals.
        Ref<Text> tabLabel;
        /// Can take the place of the friends.
        Ref<Object> message;
    };

    /// The newest.
    static inline Ref<PlayFabLeaderboards> _instance;

    std::vector<Panel> panels;
    int entryCount = 20;
    /// The level shown; 0 for none.
    int m_level = 0;
    /// Of the developers' panel.
    Ref<InputField> m_levelInput;

    /// Fills the lists, and has the panels slide in after `delay`.
    void GetLeaderboards(int level, float delay);
    void tabGlobal();
    void ShowPlayWithFriendsMsg() { showMessage(true); }
    void HidePlayWithFriendsMsg() { showMessage(false); }
    void UpdateLeaderBoardsBttn();
    /// The player's score of the last level shown must not count for another.
    void forgetLevel();

    /// The rivals, with the player as number 0 below all who scored at least as much. No score means no place.
    static std::vector<LocalScore> rankAmong(const std::array<LocalScore, 4>& rivals, int playerScore);

private:
    using Leaderboard = platform::Backend::Leaderboard;

    void onCreate() override { _instance = this; }
    void onStart() override { forgetLevel(); }

    void showView(TypeLeaderboard view);
    void showMessage(bool shown);
    /// Calls `fill` for a new row of that view in each panel.
    void addRow(TypeLeaderboard view, const std::function<void(LeaderboardItemPF&)>& fill);
    /// A reply is dropped once another level has been asked for, or none is shown any more.
    platform::Backend::Done<Leaderboard> whileCurrent(void (PlayFabLeaderboards::*take)(const Leaderboard&));

    void getFriendsLeaderboards();
    void takeFriends(const Leaderboard& entries);
    void getLocalLeaderboards();
    void GetGlobalLeaderboards();
    void GetGlobalLeaderboardCallback(const Leaderboard& entries);

    TypeLeaderboard m_type = TypeLeaderboard::Local;
    std::string m_statisticName;
    int requestNumber = 0;
};
