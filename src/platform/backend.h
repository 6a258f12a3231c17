#pragma once

/// The game's online backend, and the records that it answers with.

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace platform {

struct BackendError {
    int httpCode = 0;
    std::string name;
    std::string message;
    std::map<std::string, std::string> details;

    /// All of the above, for the log.
    std::string report() const;
};

/// What the backend tells of a player.
struct BackendAccount {
    std::string playerId;
    std::string displayName; ///< Empty until the player has set one.
    std::string socialId;    ///< Of the linked account on the social network.
    std::string socialName;  ///< That account's full name.
};

struct Statistic {
    std::string name;
    int value = 0;
    /// Absent for the current version.
    std::optional<unsigned> version = {};
};

struct LeaderboardEntry {
    std::string playerId;
    std::string displayName;
    int value = 0;
    int position = 0; ///< 0 is the best.
};

struct InventoryItem {
    std::string instanceId;
    std::string itemId;
    std::string annotation;
};

/// The game's server: accounts, statistics with their leaderboards, inventories and cloud functions. Each request ends
/// in a later step in exactly one of its two callbacks, either of which may be empty. The callback may come after the
/// scene has changed, so it should hold `Ref`s. The login outlives scenes but not the run.
class Backend {
public:
    template <class... Reply>
    using Done = std::function<void(const Reply&...)>;
    using Failed = std::function<void(const BackendError&)>;
    using Leaderboard = std::vector<LeaderboardEntry>;

    virtual ~Backend() = default;

    virtual bool isLoggedIn() const = 0;
    /// Empty while logged out.
    virtual std::string playerId() const = 0;
    /// Logs in with a token of the social network, and answers with the player's id.
    virtual void logIn(const std::string& socialToken, bool createAccount, Done<std::string> done, Failed failed) = 0;
    virtual void logOut() = 0;

    virtual void setDisplayName(const std::string& name, Done<> done, Failed failed) = 0;
    virtual void readAccount(const std::string& playerId, Done<BackendAccount> done, Failed failed) = 0;
    /// The player's friends on the social network who play too.
    virtual void readFriends(Done<std::vector<BackendAccount>> done, Failed failed) = 0;

    /// The backend keeps the highest value that it was given. It takes all of these or none.
    virtual void updateStatistics(const std::vector<Statistic>& statistics, Done<> done, Failed failed) = 0;
    void updateStatistic(const Statistic& statistic, Done<> done, Failed failed) {
        updateStatistics({statistic}, std::move(done), std::move(failed));
    }
    virtual void readStatistics(Done<std::vector<Statistic>> done, Failed failed) = 0;

    /// The best `count` of all players, and of the player and the player's friends.
    virtual void readLeaderboard(const std::string& statistic, int count, Done<Leaderboard> done, Failed failed) = 0;
    virtual void readFriendsLeaderboard(const std::string& statistic, int count, Done<Leaderboard> done,
                                        Failed failed) = 0;
    /// `count` entries with the player's in their middle. A player without a value stands last, with 0.
    virtual void readLeaderboardAroundPlayer(const std::string& statistic, int count, Done<Leaderboard> done,
                                             Failed failed) = 0;

    virtual void readInventory(Done<std::vector<InventoryItem>> done, Failed failed) = 0;
    /// Uses an item once, and answers with the uses that it has left.
    virtual void consumeItem(const std::string& instanceId, Done<int> done, Failed failed) = 0;
    /// Runs a function on the server, which records the call. Its parameter and its result are JSON objects.
    virtual void runCloudFunction(const std::string& name, const std::string& parameter, Done<std::string> done,
                                  Failed failed) = 0;
};

Backend& backend();

/// A `Backend::Failed` that only writes the error's report to the log.
void logBackendError(const BackendError& error);

} // namespace platform
