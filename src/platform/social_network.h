#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace platform {

/// Proof of a login. Its text is a credential: it belongs in no log and no preference.
struct AccessToken {
    std::string userId;
    std::string text;
    std::vector<std::string> permissions;
};

/// How a dialog or a request of the social network ended.
struct SocialResult {
    bool cancelled = false;
    std::string error;
    std::string value; ///< What was asked for, or the id of what was made.
};

/// A message from the player to friends, about the game.
struct AppRequest {
    std::string title;
    std::string message;
    /// With none, the network's own dialog lets the player choose.
    std::vector<std::string> recipients = {};
    bool asksForSomething = false;
};

struct SocialPost {
    std::string link;
    std::string title;
    std::string description;
    std::string pictureAddress;
    std::string caption = {};
};

/// The social network through which the player logs in and has friends. Each call that takes a callback ends in a later
/// step in exactly one call of it, unless it is empty. A login outlives the run.
class SocialNetwork {
public:
    using Done = std::function<void(const SocialResult&)>;

    virtual ~SocialNetwork() = default;

    /// Whether it worked shows in `isInitialised`.
    virtual void initialise(std::function<void()> done) = 0;
    virtual bool isInitialised() const = 0;
    /// Tells the network that the game is being played.
    virtual void activateApp() = 0;

    /// Absent while nobody is logged in, and before the network is initialised.
    virtual std::optional<AccessToken> accessToken() const = 0;
    bool isLoggedIn() const { return accessToken().has_value(); }
    /// Shows the network's own login screen.
    virtual void logIn(const std::vector<std::string>& permissions, Done done) = 0;
    virtual void refreshToken(Done done) = 0;
    virtual void logOut() = 0;

    virtual void readFirstName(Done done) = 0;
    virtual void sendRequest(const AppRequest& request, Done done) = 0;
    virtual void share(const SocialPost& post, Done done) = 0;
};

SocialNetwork& socialNetwork();

} // namespace platform
