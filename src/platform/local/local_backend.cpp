/*
 * Serves accounts, statistics, leaderboards and inventories from the tables of the account file. A
 * request does its database work at once, inside answer(), and only the callback is left to the
 * switchboard. Work reports trouble by throwing a BackendError, which answer() catches and passes
 * to failed. logIn() comes first: it sets player, the id for which the other requests act, and
 * serve() turns requests away while nobody is logged in.
 */
#include "platform/local/local_backend.h"

#include "platform/local/switchboard.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace platform {

namespace {

// accountOf() reads these columns by position, so the two must change together. The space at the
// end lets callers append a WHERE clause.
constexpr const char* selectAccounts = "SELECT players.id, displayName, person, name FROM players "
                                       "JOIN people ON people.id = person ";

BackendError refusal(std::string name, std::string message) {
    return {400, std::move(name), std::move(message), {}};
}

BackendAccount accountOf(const SqlRow& row) {
    return {row[0].asText(), row[1].asText(), row[2].asText(), row[3].asText()};
}

// Turns a failed result into an exception, so that the code after a query can rely on its rows.
SqlResult checked(SqlResult result) {
    if (!result) throw BackendError{500, "InternalServerError", result.error, {}};
    return result;
}

void requireName(const std::string& statistic) {
    if (statistic.empty()) throw refusal("InvalidParams", "A statistic needs a name");
}

// Queues done or failed, never both, and nothing if the chosen one is empty. Work without a result
// calls done without an argument. Only a BackendError is caught, so any other exception reaches
// whoever made the request.
template <class Callback, class Work>
void answer(Callback done, Backend::Failed failed, Work work) {
    try {
        if (switchboard().refuses("backend")) throw BackendError{503, "ServiceUnavailable", "No answer", {}};
        if constexpr (std::is_void_v<decltype(work())>) {
            work();
            if (done) switchboard().later(done);
        } else {
            auto reply = work();
            if (done) switchboard().later([done, reply] { done(reply); });
        }
    } catch (const BackendError& error) {
        if (failed) switchboard().later([failed, error] { failed(error); });
    }
}

} // namespace

// The login is checked inside the work, so that a 401 reaches failed like other errors. It comes
// after the check in answer(), so a backend that is switched off gives 503 even when nobody is
// logged in.
template <class Callback, class Work>
void LocalBackend::serve(Callback done, Failed failed, Work work) {
    answer(std::move(done), std::move(failed), [&] {
        if (!isLoggedIn()) throw BackendError{401, "NotAuthenticated", "Nobody is logged in", {}};
        return work();
    });
}

SqlResult LocalBackend::query(std::string_view sql, const std::vector<SqlValue>& parameters) {
    return checked(file.run(sql, parameters));
}

// Writes all items in one transaction and stops at the first failure, which checked() then throws.
// write returns the result of file.run() instead of calling query(), so that transaction() sees a
// failure as a result and not as an exception. A default SqlResult has to count as success, or the
// loop would not start.
template <class Items, class Write>
void LocalBackend::queryForEach(const Items& items, Write write) {
    checked(file.transaction([&] {
        SqlResult result;
        for (auto item = items.begin(); result && item != items.end(); ++item) result = write(*item);
        return result;
    }));
}

void LocalBackend::logIn(const std::string& socialToken, bool createAccount, Done<std::string> done, Failed failed) {
    // Runs in place of done when the answer is delivered, so player does not change during logIn()
    // itself. A failed login leaves the former player in place.
    const Done<std::string> admit = [this, done](const std::string& id) {
        player = id;
        if (done) done(id);
    };
    answer(admit, failed, [&] {
        // The session table can hold one row at most, so only the token of the current login leads
        // to a person.
        const SqlValue person = query("SELECT person FROM session WHERE token = ?", {socialToken}).first();
        if (person.isNull()) throw refusal("InvalidToken", "The social network does not know this token");
        // Person 42 gets the id P000042. OR IGNORE leaves an existing account alone, display name
        // included.
        if (createAccount)
            query("INSERT OR IGNORE INTO players (id, person) VALUES (printf('P%06d', ?1), ?1)", {person});
        const SqlValue id = query("SELECT id FROM players WHERE person = ?", {person}).first();
        if (id.isNull()) throw refusal("AccountNotFound", "This person has no account");
        return id.asText();
    });
}

void LocalBackend::setDisplayName(const std::string& name, Done<> done, Failed failed) {
    serve(done, failed, [&] {
        if (name.empty()) throw refusal("InvalidParams", "A display name cannot be empty");
        query("UPDATE players SET displayName = ? WHERE id = ?", {name, player});
    });
}

void LocalBackend::readAccount(const std::string& playerId, Done<BackendAccount> done, Failed failed) {
    serve(done, failed, [&] {
        const SqlResult found = query(std::string(selectAccounts) + "WHERE players.id = ?", {playerId});
        if (found.rows.empty()) throw refusal("AccountNotFound", "There is no such player");
        return accountOf(found.rows.front());
    });
}

void LocalBackend::readFriends(Done<std::vector<BackendAccount>> done, Failed failed) {
    serve(done, failed, [&] {
        // Everybody else with an account in the file counts as a friend.
        std::vector<BackendAccount> friends;
        for (const SqlRow& row :
             query(std::string(selectAccounts) + "WHERE players.id != ? ORDER BY name", {player}).rows)
            friends.push_back(accountOf(row));
        return friends;
    });
}

void LocalBackend::updateStatistics(const std::vector<Statistic>& statistics, Done<> done, Failed failed) {
    serve(done, failed, [&] {
        // All names are checked before the first write, so one nameless statistic refuses the
        // whole list.
        for (const Statistic& each : statistics) requireName(each.name);
        queryForEach(statistics, [this](const Statistic& each) {
            // The best value stays: with 50 stored, 70 replaces it and 30 changes nothing.
            return file.run("INSERT INTO statistics VALUES (?, ?, ?) "
                            "ON CONFLICT DO UPDATE SET value = excluded.value WHERE excluded.value > value",
                            {player, each.name, each.value});
        });
    });
}

void LocalBackend::readStatistics(Done<std::vector<Statistic>> done, Failed failed) {
    serve(done, failed, [&] {
        std::vector<Statistic> all;
        for (const SqlRow& row : query("SELECT name, value FROM statistics WHERE player = ?", {player}).rows)
            all.push_back({row[0].asText(), row[1].asInt()});
        return all;
    });
}

// The whole board, highest value first. Among equals, the player whose row was inserted first
// leads, and a later improvement keeps its row. Positions count from 0, as each entry takes the
// size of the board before it is added.
Backend::Leaderboard LocalBackend::ranking(const std::string& statistic) {
    requireName(statistic);
    Leaderboard board;
    for (const SqlRow& row : query("SELECT id, displayName, value FROM statistics JOIN players ON id = player "
                                   "WHERE name = ? ORDER BY value DESC, statistics.rowid",
                                   {statistic})
                                 .rows)
        board.push_back({row[0].asText(), row[1].asText(), row[2].asInt(), int(board.size())});
    return board;
}

void LocalBackend::readLeaderboard(const std::string& statistic, int count, Done<Leaderboard> done, Failed failed) {
    serve(done, failed, [&] {
        Leaderboard board = ranking(statistic);
        // Asking for 10 of 3 entries gives 3, and a negative count gives none; without the clamp,
        // resize() would add blank entries.
        board.resize(std::clamp(count, 0, int(board.size())));
        return board;
    });
}

void LocalBackend::readFriendsLeaderboard(const std::string& statistic, int count, Done<Leaderboard> done,
                                          Failed failed) {
    // As in readFriends(), everybody is a friend, so the two boards are the same.
    readLeaderboard(statistic, count, std::move(done), std::move(failed));
}

void LocalBackend::readLeaderboardAroundPlayer(const std::string& statistic, int count, Done<Leaderboard> done,
                                               Failed failed) {
    serve(done, failed, [&] {
        Leaderboard board = ranking(statistic);
        // When the player is not on the board, find returns its end, and own equals the size.
        const int own = int(std::ranges::find(board, player, &LeaderboardEntry::playerId) - board.begin());
        // A player without a value is added last with 0, even below negative values. own is
        // already the right position for that entry.
        if (own == int(board.size()))
            board.push_back(
                {player, query("SELECT displayName FROM players WHERE id = ?", {player}).first().asText(), 0, own});
        const int shown = std::clamp(count, 0, int(board.size()));
        // Centres the window on the player, then pushes it back inside the board. With 10 entries,
        // a count of 5 and own at 8, 8 - 2 = 6 is lowered to 10 - 5 = 5, and entries 5 to 9 are
        // returned.
        const int first = std::clamp(own - shown / 2, 0, int(board.size()) - shown);
        return Leaderboard(board.begin() + first, board.begin() + first + shown);
    });
}

void LocalBackend::readInventory(Done<std::vector<InventoryItem>> done, Failed failed) {
    serve(done, failed, [&] {
        std::vector<InventoryItem> items;
        for (const SqlRow& row :
             query("SELECT instance, item, annotation FROM inventory WHERE player = ? ORDER BY instance", {player})
                 .rows)
            items.push_back({row[0].asText(), row[1].asText(), row[2].asText()});
        return items;
    });
}

// Throws when nothing was deleted, so it must be called from work that serve() runs. An item of
// another player counts as not found.
void LocalBackend::removeItem(const std::string& instanceId) {
    if (query("DELETE FROM inventory WHERE instance = ? AND player = ?", {instanceId, player}).changes == 0)
        throw refusal("ItemNotFound", "The player has no such item");
}

void LocalBackend::consumeItem(const std::string& instanceId, Done<int> done, Failed failed) {
    serve(done, failed, [&] {
        removeItem(instanceId);
        return 0;
    });
}

// Each recipient gets an item annotated with the sender's id. The SELECT finds no row for an
// unknown recipient or for the sender, so these are skipped without an error; a recipient listed
// twice gets two.
void LocalBackend::sendLives(const std::vector<std::string>& recipients) {
    queryForEach(recipients, [this](const std::string& recipient) {
        return file.run("INSERT INTO inventory (player, item, annotation) "
                        "SELECT id, 'Live', ?1 FROM players WHERE id = ?2 AND id != ?1",
                        {player, recipient});
    });
}

void LocalBackend::runCloudFunction(const std::string& name, const std::string& parameter, Done<std::string> done,
                                    Failed failed) {
    serve(done, failed, [&] {
        // Malformed JSON, a missing key or a wrong type throws an exception of the JSON library,
        // which answer() would not catch, so it becomes a BackendError here. Refusals thrown
        // inside pass through unchanged.
        try {
            const auto arguments = nlohmann::json::parse(parameter);
            if (name == "sendLive")
                sendLives(arguments.at("to").get<std::vector<std::string>>());
            else if (name == "revokeLive")
                removeItem(arguments.at("ItemInstanceId").get<std::string>());
            else
                throw refusal("FunctionNotFound", "There is no cloud function " + name);
        } catch (const nlohmann::json::exception& error) {
            throw refusal("InvalidParams", error.what());
        }
        return std::string("{}");
    });
}

} // namespace platform
