#pragma once

#include "platform/backend.h"
#include "platform/local/account_file.h"

namespace platform {

/// Stands in for the game's server, with the accounts of this computer. Every other player is a friend. It keeps one
/// version of each statistic, and knows the cloud functions "sendLive" and "revokeLive".
class LocalBackend : public Backend {
public:
    bool isLoggedIn() const override { return !player.empty(); }
    std::string playerId() const override { return player; }
    void logIn(const std::string& socialToken, bool createAccount, Done<std::string> done, Failed failed) override;
    void logOut() override { player.clear(); }

    void setDisplayName(const std::string& name, Done<> done, Failed failed) override;
    void readAccount(const std::string& playerId, Done<BackendAccount> done, Failed failed) override;
    void readFriends(Done<std::vector<BackendAccount>> done, Failed failed) override;

    void updateStatistics(const std::vector<Statistic>& statistics, Done<> done, Failed failed) override;
    void readStatistics(Done<std::vector<Statistic>> done, Failed failed) override;
    void readLeaderboard(const std::string& statistic, int count, Done<Leaderboard> done, Failed failed) override;
    void readFriendsLeaderboard(const std::string& statistic, int count, Done<Leaderboard> done,
                                Failed failed) override;
    void readLeaderboardAroundPlayer(const std::string& statistic, int count, Done<Leaderboard> done,
                                     Failed failed) override;

    void readInventory(Done<std::vector<InventoryItem>> done, Failed failed) override;
    void consumeItem(const std::string& instanceId, Done<int> done, Failed failed) override;
    void runCloudFunction(const std::string& name, const std::string& parameter, Done<std::string> done,
                          Failed failed) override;

private:
    /// Does `work` now for the player who is logged in, and answers in the next step. Work fails by throwing a
    /// `BackendError`.
    template <class Callback, class Work>
    void serve(Callback done, Failed failed, Work work);
    /// These throw a `BackendError` too.
    SqlResult query(std::string_view sql, const std::vector<SqlValue>& parameters = {});
    /// Writes all of the items or none.
    template <class Items, class Write>
    void queryForEach(const Items& items, Write write);
    Leaderboard ranking(const std::string& statistic);
    void removeItem(const std::string& instanceId);
    void sendLives(const std::vector<std::string>& recipients);

    AccountFile file;
    std::string player;
};

} // namespace platform
