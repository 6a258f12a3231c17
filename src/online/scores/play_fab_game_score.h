#pragma once

#include "engine/component.h"

#include <functional>
#include <string>

class InputField;

/// Sends scores to the backend, and merges them back into the story's progress after a login, which carries a player's
/// progress from one device to another. While logged out it does nothing, and keeps nothing for later. Its operations
/// need no scene; the component serves the developers' panel.
class PlayFabGameScore : public Component {
public:
    static constexpr unsigned versionSpecialEvent = 3;

    static void SubmitScore(int level, int score);
    static void SubmitScoreTournament(int level, int score);
    static void SubmitMaxLevel(int maxlevel);
    /// The merge. `done` hears whether both sides now have the better of every score.
    static void GetPlayerAllScores(const std::function<void(bool merged)>& done = {});
    /// Only logs it.
    static void GetPlayerScore(int level);

    /// Posts on the social network. The short forms post samples.
    static void Share(const std::string& urlLink, const std::string& title, const std::string& description,
                      const std::string& urlImage, const std::string& caption);
    static void Share();
    static void ShareLink();

    Ref<InputField> _levelInputField, _scoreInputField;

    void SubmitScoreBttn();
    void GetAllScoresBttn() { GetPlayerAllScores(); }
    void GetPlayerScoreBttn();
};
