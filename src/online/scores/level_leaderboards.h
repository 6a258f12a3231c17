#pragma once

#include "online/scores/leaderboard_item.h"
#include "platform/backend.h"

/// The ranking of the player's friends by their highest level, which it asks for each time it is shown. It also moves
/// the two achievements for friends who have come far.
class LevelLeaderboards : public Component {
public:
    LeaderboardRows list;
    int m_entryCount = 25;
    /// The headings of the place, name and level columns, and of the whole.
    Ref<Text> lugartxt, nombretxt, niveltxt, amigostxt;

private:
    void onStart() override;
    void onEnable() override;
    void fill(const platform::Backend::Leaderboard& entries);
};
