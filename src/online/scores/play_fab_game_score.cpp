/*
 * Sends scores to the backend as statistics, reads them back, and posts to the social network.
 * Single submissions go through `submit`, which drops them when logged out; `GetPlayerAllScores`
 * instead runs a chain of read, merge and write, in which each step starts from the reply to the
 * one before. The merge also stores into the local progress, so it can change both sides. The
 * button methods parse the input fields and pass the numbers on.
 */
#include "online/scores/play_fab_game_score.h"

#include "core/game_controll.h"
#include "engine/canvas/input_field.h"
#include "online/login_state.h"
#include "online/scores/score_merge.h"
#include "online/statistic_names.h"
#include "platform/log.h"
#include "platform/settings.h"
#include "platform/social_network.h"
#include "storage/sql_query.h"
#include "storage/text_fields.h"

using platform::backend;
using platform::logBackendError;
using platform::Statistic;

namespace {

std::string statisticOf(int level) {
    return statisticNames::ofStoryLevel(level, GameControll::instance->availableLeaderboards);
}

// The last field is the version: 0 here, `versionSpecialEvent` for tournament scores.
Statistic scoreOf(int level, int score) {
    return {statisticOf(level), score, 0};
}

// `success` is held as a bare pointer until the reply comes, so it must be a literal or live as
// long.
void submit(const Statistic& statistic, const char* success) {
    if (!online::isLoggedIn()) return;
    backend().updateStatistic(statistic, [success] { logInfo("{}", success); }, logBackendError);
}

void ShareCallback(const platform::SocialResult& result) {
    if (result.cancelled)
        logInfo("FB : Share Cancelled");
    else if (!result.error.empty())
        logWarning("FB : Error on Share!");
    else if (!result.value.empty())
        logInfo("FB : Success on Share");
    // Set after a cancelled or failed share as well as after a good one.
    GameControll::instance->shareFlag = true;
}

void shareGamePage(const std::string& title, const std::string& description, const std::string& caption) {
    const platform::Settings& settings = platform::settings();
    PlayFabGameScore::Share(settings.get("gamePageAddress"), title, description, settings.get("sharePictureAddress"),
                            caption);
}

} // namespace

void PlayFabGameScore::SubmitScore(int level, int score) {
    submit(scoreOf(level, score), "Score Sumbited");
}

void PlayFabGameScore::SubmitScoreTournament(int level, int score) {
    submit({statisticNames::ofEventLevel(level), score, versionSpecialEvent}, "Score Sumbited");
}

void PlayFabGameScore::SubmitMaxLevel(int maxlevel) {
    submit({statisticNames::highestLevel, maxlevel}, "Max Level Submited");
}

// `done` is called once on each path: with false when logged out or when the read or the write
// fails, with true after the write. False after a failed write does not mean that nothing changed,
// since better scores from the backend are stored here before it.
void PlayFabGameScore::GetPlayerAllScores(const std::function<void(bool merged)>& done) {
    const auto end = [done](bool merged) {
        if (done) done(merged);
    };
    const auto failed = [end](const platform::BackendError& error) {
        logBackendError(error);
        end(false);
    };
    if (!online::isLoggedIn()) return end(false);
    const auto merge = [end, failed](const std::vector<Statistic>& statistics) {
        const auto allScores = scoreMerge::scoresByLevel(statistics, GameControll::instance->availableLeaderboards);
        std::vector<Statistic> toSend;
        for (const auto& [level, score] : scoreMerge::intoProgress(allScores)) toSend.push_back(scoreOf(level, score));
        // Read after `intoProgress`, whose stored wins can raise it.
        toSend.push_back({statisticNames::highestLevel, SqlQuery::getMaxLevel()});
        backend().updateStatistics(toSend, [end] { end(true); }, failed);
    };
    backend().readStatistics(merge, failed);
}

void PlayFabGameScore::GetPlayerScore(int level) {
    if (!online::isLoggedIn()) return;
    const auto report = [name = statisticOf(level)](const std::vector<Statistic>& statistics) {
        for (const Statistic& each : statistics)
            if (each.name == name) logInfo("{} = {}", name, each.value);
    };
    backend().readStatistics(report, logBackendError);
}

void PlayFabGameScore::Share(const std::string& urlLink, const std::string& title, const std::string& description,
                             const std::string& urlImage, const std::string& caption) {
    // Without a social login nothing is posted, and `shareFlag` stays as it was.
    if (platform::socialNetwork().isLoggedIn())
        platform::socialNetwork().share({urlLink, title, description, urlImage, caption}, ShareCallback);
}

void PlayFabGameScore::Share() {
    shareGamePage("¡Nivel Completado!", "Este es un ejemplo de FeedShare().", "Pellor Pop");
}

void PlayFabGameScore::ShareLink() {
    shareGamePage("Play Pellor Pop!", "Este es un ejemplo de ShareLink().", "");
}

void PlayFabGameScore::SubmitScoreBttn() {
    const auto level = fields::toInt(_levelInputField->text), score = fields::toInt(_scoreInputField->text);
    // Tests whether both texts held a number, so a typed 0 is still sent.
    if (level && score) SubmitScore(*level, *score);
}

void PlayFabGameScore::GetPlayerScoreBttn() {
    if (const auto level = fields::toInt(_levelInputField->text)) GetPlayerScore(*level);
}
