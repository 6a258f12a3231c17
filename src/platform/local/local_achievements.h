#pragma once

#include "platform/achievements.h"

namespace platform {

/// Stands in for an achievements service that holds as many as the setting "achievementCount" says. Progress goes to
/// the local event log.
class LocalAchievements : public Achievements {
public:
    bool isSignedIn() const override { return signedIn; }
    void signIn(std::function<void(bool success)> done) override;
    void load(std::function<void(const std::vector<std::string>& ids)> done) override;
    void reportProgress(const std::string& id, float percent, std::function<void(bool success)> done) override;

private:
    bool answers() const;

    bool signedIn = false;
};

} // namespace platform
