#pragma once

#include "engine/component.h"

#include <string>
#include <vector>

/// Signs the player in to the platform's achievements and learns how many there are. The game's own achievements have
/// nothing to do with them.
class GameCenterManager : public Component {
public:
    int nAchievements = 0;

    /// Announces each one at no progress.
    void StartAchievements() const;
    static void AchievementList(int index);

private:
    void onStart() override;

    void ProcessAuthentication(bool success);
    void ProcessLoadAchievements(const std::vector<std::string>& achievements);
};
