// CameraControll: what the end of a level stores and costs, and the ways out of its scene.

#include "board/ending_bonus.h"
#include "board/obstacles/condition_type.h"
#include "board/surroundings.h"
#include "data/texts.h"
#include "economy/get_coins.h"
#include "economy/take_time.h"
#include "engine/canvas/text.h"
#include "engine/scene.h"
#include "online/contest_controller.h"
#include "online/scores/play_fab_game_score.h"
#include "storage/legacy/sqlite_queries_class.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "storage/stack_sql.h"

using namespace surroundings;

namespace {

constexpr float pathModeTimeLimit = 180;

struct LossCause {
    const char* counter;
    const char* textKey;
};

LossCause causeOfLoss() {
    constexpr LossCause causes[] = {
        {"bbombs", "BBomb"}, {"pool8s", "pool8"}, {"voodieBallons", "voodieBallons"}, {"moves", "NoMoves"}};
    for (const LossCause& cause : causes)
        if (levelData().looseConditions[cause.counter] == 0) return cause;
    return {"voodie", "invasion"};
}

/// Answers whether there was one to take.
bool takeLife(bool withReminder = true) {
    if (TakeTime::isUnlimited()) return false;
    const bool hadOne = TakeTime::lives() > 0;
    TakeTime::instance->kill(withReminder);
    TakeTime::instance->startTime();
    return hadOne;
}

/// Each map's score goes to that map's own statistic; the extra map has none. The highest level is the story's.
void submitScore(int score) {
    const GameControll& run = game();
    if (run.currentMap() == MapKind::Story) PlayFabGameScore::SubmitScore(run.level, score);
    if (run.currentMap() == MapKind::Event) PlayFabGameScore::SubmitScoreTournament(run.level, score);
    PlayFabGameScore::SubmitMaxLevel(SqlQuery::getMaxLevel());
}

/// Tells the map that there is a new level to walk to.
void announceFirstWin(MapKind map) {
    saved::justWonOn(map).set(1);
    if (map != MapKind::Story) return;
    saved::justWonBeforeGift.set(1);
    StackSQL::YesAvailable("LevelWindow");
}

bool isWon() {
    return theBoard().phase() == LevelPhase::Won;
}

/// Runs at the verdict and again with the final score, and answers whether the score is the level's best.
bool storeScore() {
    const GameControll& run = game();
    const MapKind map = run.currentMap();
    const int stars = std::max(run.stars, run.lastPlayStars);
    if (run.level < run.maxLevel && run.actualPoints <= run.lastActualPoints) return false;
    if (run.level > SqlQuery::getMaxLevel(map)) announceFirstWin(map);
    SqlQuery::storeWins({{run.level, stars, run.actualPoints}}, map);
    return true;
}

void storeWin() {
    const GameControll& run = game();
    if (storeScore())
        submitScore(run.actualPoints);
    else if (run.facebookActualPoints < run.lastActualPoints)
        submitScore(run.lastActualPoints);
}

void storePathModeWin() {
    SQLiteQueriesClass::updateLevel(game().stars, SQLiteQueriesClass::statusConquered, 1, game().level);
    if (game().maxLevel <= game().level)
        SQLiteQueriesClass::InsertQuery(
            "INSERT INTO level (level, stars, user, end, estado) VALUES (?, 0, 'user', 0, ?) "
            "ON CONFLICT DO UPDATE SET estado = excluded.estado WHERE end = 0",
            {game().level + 1, SQLiteQueriesClass::statusNext});
    constexpr int levelBeforeLesson = 3;
    if (game().maxLevel == levelBeforeLesson) saved::older::storeLesson.set(saved::older::Lesson::Due);
    const auto best = saved::older::stars(game().level);
    best.set(std::max(best.get(), game().stars));
    wallet::change(game().coinsCount);
}

} // namespace

void CameraControll::secureWin() {
    returnHeldLife();
    if (inPathMode()) return;
    // The backend answers in a later step, so a game that is closed has no time to tell it.
    if (storeScore() && game().actualPoints > game().facebookActualPoints) submitScore(game().actualPoints);
}

void CameraControll::bookStars() {
    if (std::exchange(starsBooked, true)) return;
    game().simpleCalcStars();
    game().calcStarsBonus();
    game().dataBase->achivementAddStar(game().stars - game().lastPlayStars);
    for (int star = game().lastPlayStars; star < game().stars; ++star) game().challengeCounter(conditionType::star);
}

void CameraControll::saveData() {
    if (bookResult()) ContestController::UpdateContestScore(game().actualRunChallengeCounter);
}

/// Closed during the celebration, a win still gives all that a skip to its result would have given. An endless run has
/// no other end than being left, so closing the game pays it too, but takes no life.
void CameraControll::onQuit() {
    if (!game().towerControll || !(isWon() || inEndlessMode())) return;
    if (!isWon()) {
        gameHuds->payGoldCoins();
        execReferencesOnce = true;
    }
    if (bookResult()) ContestController::keepForLater(game().actualRunChallengeCounter);
}

bool CameraControll::bookResult() {
    if (!(game().stop || inEndlessMode()) || std::exchange(resultSaved, true)) return false;
    const bool won = isWon();
    if (won && !starsBooked) game().actualPoints += unpaidEndingBonus(theBoard());
    if (won) bookStars();
    exitReferences();

    if (won || !inPathMode()) {
        game().stopTimer();
        game().GA_levelFinished();
        game().GA_reportStats(won ? "WIN" : "LOSE");
    }
    std::string& message = gameHuds->messageText->text;
    if (inPathMode()) {
        message = texts::game(won ? "congratulationCon" : game().runTime > pathModeTimeLimit ? "timeOver" : "noTroops");
    } else if (won) {
        message = texts::game("congratulationDef");
    } else {
        const LossCause cause = causeOfLoss();
        gameHuds->showLossCause(cause.counter);
        message = texts::game(cause.textKey);
        if (inEndlessMode()) gameHuds->endlessWindowSetUp();
    }
    if (!inPathMode()) game().recoverNotSpendedPowerUps();
    return true;
}

void CameraControll::exitReferences() {
    if (std::exchange(execReferencesOnce, true)) return;
    // A level can end without the focus, and a held last life would leave none to take.
    returnHeldLife();
    if (isWon())
        inPathMode() ? storePathModeWin() : storeWin();
    else if (!inPathMode()) {
        gameHuds->payGoldCoins();
        takeLife();
    }
}

void CameraControll::leaveLevel() {
    if (isWon()) saveData();
    exitReferences();
    saved::levelVisit.set(saved::LevelVisit::Left);
    scenes::load("IntroGame");
}

void CameraControll::onNext() {
    exitReferences();
    const int following = game().level + 1;
    // The score on the backend was this level's, and must not count for the next.
    if (isWon()) game().facebookActualPoints = 0;
    if (!isWon()) return game().loadLevel(game().level, game().modeName());
    if (!levelFiles::exists(levelFiles::nameOf(game().currentMap(), following, inPathMode()))) return quitLevel();
    if (inPathMode()) game().dataBase->consumeRequerimentsForNextLevel();
    game().loadLevelAsync(following, game().modeName());
}

void CameraControll::onRepeat() {
    // Whether the level runs, waits for the answer to its offer or has been lost, it costs one life in all.
    saveData();
    exitReferences();
    if (TakeTime::lives() > 0 || TakeTime::isUnlimited()) return game().loadLevel(game().level, game().modeName());
    saved::livesWindowDue.set(1);
    quitLevel();
}

void CameraControll::onSkip() {
    inPathMode() ? game().loadLevelAsync(game().level, "Defend") : quitLevel();
}

/// A life is held while the window is without the focus, and comes back with it. Closing the game takes none, and
/// returns none.
void CameraControll::onFocus(bool focused) {
    if (focused)
        returnHeldLife();
    else if (!lifeHeld && theBoard().phase() < LevelPhase::Offer)
        lifeHeld = takeLife(/*withReminder=*/false);
}

void CameraControll::returnHeldLife() {
    if (std::exchange(lifeHeld, false)) TakeTime::instance->GiveALife();
}
