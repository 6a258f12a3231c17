/*
 * Keeps the members and the current session in the account file, with a copy of the session in
 * `token`. initialise() has to succeed before logIn() is served, and it also brings back the
 * session of an earlier run. The calls for a member go through refuse() first, which answers with
 * an error if nobody is logged in or the service refuses. Results reach the caller through the
 * switchboard, in a later step and not from within the call.
 */
#include "platform/local/local_social_network.h"

#include "platform/local/presenter.h"
#include "platform/local/switchboard.h"
#include "platform/log.h"

#include <fmt/ranges.h>
#include <sstream>

namespace platform {

namespace {

const SocialResult cancelled{true, {}, {}};
const SocialResult noAnswer{false, "The social network does not answer", {}};

void answer(const SocialNetwork::Done& done, const SocialResult& result) {
    if (done) switchboard().later([done, result] { done(result); });
}

} // namespace

void LocalSocialNetwork::initialise(std::function<void()> done) {
    // The refusal is decided at the call, the rest in a later step. `done` runs in both cases, so
    // the caller has to ask isInitialised() how it went.
    switchboard().later([this, works = !switchboard().refuses("social"), done = std::move(done)] {
        if (works) {
            initialised = true;
            readSession();
        }
        if (done) done();
    });
}

void LocalSocialNetwork::activateApp() {
    logInfo("The social network was told that the game is being played");
}

void LocalSocialNetwork::readSession() {
    token.reset();
    for (const SqlRow& row : file.run("SELECT person, token, permissions FROM session").rows) {
        token = {row[0].asText(), row[1].asText(), {}};
        // Permissions are stored as one text with spaces between them, so a permission that
        // contained a space would come back as two.
        std::istringstream words(row[2].asText());
        for (std::string word; words >> word;) token->permissions.push_back(word);
    }
}

void LocalSocialNetwork::logIn(const std::vector<std::string>& permissions, Done done) {
    Presenter* presenter = switchboard().presenter;
    // refuses() stands last because it counts down the calls before a failure: a login that stops
    // at the earlier tests does not use up a call.
    if (!initialised || !presenter || switchboard().refuses("social")) return answer(done, noAnswer);
    std::vector<LocalAccount> accounts;
    for (const SqlRow& row : file.run("SELECT id, name FROM people ORDER BY name").rows)
        accounts.push_back({row[0].asText(), row[1].asText()});
    presenter->showAccountChooser(accounts, [this, permissions, done](const std::string& name) {
        answer(done, name.empty() ? cancelled : openSession(name, permissions));
    });
}

// Adds the person if the name is new, then writes the session in the same transaction with a fresh
// token of 24 random bytes, which is 48 hexadecimal digits. The token is read back from the file,
// so memory holds what was really stored, even after an error.
SocialResult LocalSocialNetwork::openSession(const std::string& name, const std::vector<std::string>& permissions) {
    const SqlResult stored = file.transaction([&] {
        SqlResult member = file.run("INSERT OR IGNORE INTO people (name) VALUES (?)", {name});
        if (!member) return member;
        return file.run(
            "INSERT OR REPLACE INTO session SELECT 1, id, hex(randomblob(24)), ? FROM people WHERE name = ?",
            {fmt::format("{}", fmt::join(permissions, " ")), name});
    });
    readSession();
    return {false, stored.error, {}};
}

bool LocalSocialNetwork::refuse(const Done& done) const {
    // Without a token, refuses() is not asked, so such a call does not count towards the next
    // failure.
    const bool refused = !token || switchboard().refuses("social");
    if (refused) answer(done, noAnswer);
    return refused;
}

void LocalSocialNetwork::refreshToken(Done done) {
    if (!refuse(done)) answer(done, {});
}

// Works offline too. The stored row must go as well, or the next initialise() would log the player
// in again.
void LocalSocialNetwork::logOut() {
    token.reset();
    file.run("DELETE FROM session");
}

void LocalSocialNetwork::readFirstName(Done done) {
    if (refuse(done)) return;
    const SqlResult found = file.run("SELECT name FROM people WHERE id = ?", {token->userId});
    const std::string name = found.first().asText();
    // "Ann Lee" gives "Ann". A name without a space is kept whole, because find() then returns
    // npos.
    answer(done, {false, found.error, name.substr(0, name.find(' '))});
}

void LocalSocialNetwork::sendRequest(const AppRequest& request, Done done) {
    if (refuse(done)) return;
    if (!request.recipients.empty()) {
        logInfo("A request to {} friends: {}", request.recipients.size(), request.message);
        return answer(done, {});
    }
    // There is nobody to choose: all who could be invited are friends already.
    if (Presenter* presenter = switchboard().presenter)
        presenter->showInvitation([done](bool sent) { answer(done, sent ? SocialResult{} : cancelled); });
    else
        answer(done, cancelled);
}

void LocalSocialNetwork::share(const SocialPost& post, Done done) {
    if (refuse(done)) return;
    logInfo("A post that stays on this computer: {} {}", post.title, post.link);
    answer(done, {false, {}, "local"});
}

} // namespace platform
