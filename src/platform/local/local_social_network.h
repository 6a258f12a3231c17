#pragma once

#include "platform/local/account_file.h"
#include "platform/social_network.h"

namespace platform {

/// Stands in for a social network whose members are the people of this computer, all friends of each other. One logs in
/// by picking an account or naming a new one. Requests and posts go no further than the log.
class LocalSocialNetwork : public SocialNetwork {
public:
    void initialise(std::function<void()> done) override;
    bool isInitialised() const override { return initialised; }
    void activateApp() override;

    std::optional<AccessToken> accessToken() const override { return token; }
    void logIn(const std::vector<std::string>& permissions, Done done) override;
    void refreshToken(Done done) override;
    void logOut() override;

    void readFirstName(Done done) override;
    void sendRequest(const AppRequest& request, Done done) override;
    void share(const SocialPost& post, Done done) override;

private:
    /// Answers with an error, and is true, where the network cannot serve a member now.
    bool refuse(const Done& done) const;
    SocialResult openSession(const std::string& name, const std::vector<std::string>& permissions);
    void readSession();

    AccountFile file;
    bool initialised = false;
    std::optional<AccessToken> token;
};

} // namespace platform
