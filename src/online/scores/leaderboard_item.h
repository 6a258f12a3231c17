#pragma once

#include "engine/component.h"
#include "engine/template.h"

#include <array>

class Image;
class Text;

namespace platform {
struct LeaderboardEntry;
}

/// A row of a leaderboard: a place, with a medal for the first three, a picture, a name and a score.
class LeaderboardItemPF : public Component {
public:
    Ref<Text> _rank, _username, _score;
    Ref<Image> _profilePic;
    /// Marks the player's own row.
    Ref<Object> _frameMe;
    /// For first, second and third place.
    std::array<Ref<Object>, 3> medals;

    /// Shows a real player: the one who is logged in, a friend, or a stranger with the default picture.
    void show(const platform::LeaderboardEntry& entry);
    /// Gives a stranger a picture.
    void showPictureOf(const std::string& socialId);

    /// `position` counts from 0.
    void showResult(int position, int score);
    /// Shows one of the built-in rivals, 1 to 4, or for 0 the player.
    void GetLocalLBProfileItem(int character);
};

/// A list whose rows come and go, before a row that always stays last.
struct LeaderboardRows {
    Ref<Object> content;
    /// Carries a `LeaderboardItemPF`.
    Template entry;
    /// May be absent.
    Ref<Object> lastRow;

    void clear() const;
    LeaderboardItemPF& add() const;
};
