// The game's analytics vocabulary. Most occurrences go out twice: as a custom event, and through the event logger.

#include "core/game_controll.h"

#include "core/data_base.h"
#include "economy/legacy/roulette_event.h"
#include "engine/screen.h"
#include "level/camera_controll.h"
#include "level/game_huds.h"
#include "online/fb_analytics.h"
#include "online/firebase_tools.h"
#include "platform/analytics.h"
#include "platform/log.h"

#include <algorithm>
#include <array>

using platform::EventValues;

namespace {

// Turns game occurrences into analytics records and fills in the player's state from GameControll.
// A typical method sends a custom event through send or sendWithLevels, then repeats it to the
// logger when FirebaseTools::Analytics() returns one. Custom events go out only while
// allowDataCollection is set. Some methods also change the game: finishing a level updates the
// achievements, and reporting stats, purchases or videos advances counters. Event and key names
// are plain strings that reports are grouped by, so renaming one splits its data.
constexpr std::array keyLevels{1, 2, 5, 15, 25, 50, 75, 100, 125};
// Longer times and larger friend counts are reported as 8, which keeps the number of distinct
// values small.
constexpr int maxReportedMinutes = 8;
constexpr int maxReportedFriends = 8;
constexpr int livesPrice = 25;

void send(const GameControll& game, const std::string& event, const EventValues& values) {
    if (game.allowDataCollection) platform::analytics().send(event, values);
}

// Takes the values by copy so that it can put Level and MaxLevel in front without touching the
// caller's list.
void sendWithLevels(const GameControll& game, const std::string& event, EventValues values = {}) {
    values.insert(values.begin(), {{"Level", game.level}, {"MaxLevel", game.maxLevel}});
    send(game, event, values);
}

// Level 12 becomes leverl_12 on the story map, leverl_se_12 on the event map and leverl_dlc_12 on
// the extra map.
std::string missionName(MapKind map, int level) {
    return fmt::format("leverl_{}{}", map == MapKind::Event ? "se_" : map == MapKind::Extra ? "dlc_" : "", level);
}

} // namespace

void GameControll::GA_levelPlayed() {
    sendWithLevels(*this, "LevelPlayed");
    if (const auto* logger = FirebaseTools::Analytics()) logger->GA_levelPlayed(level, maxLevel, isTutorial(level));
}

void GameControll::GA_levelFinished() {
    // Runs whether or not data collection is allowed, because achievement progress depends on this
    // call.
    dataBase->achivementReachLevel(maxLevel);
    // Without a camera controller there is no HUD to ask, and the reward is reported as 0.
    const int reward = cameraControll ? cameraControll->gameHuds->rewardCounter : 0;
    const bool endless = arcadeMode >= 1;

    sendWithLevels(*this, "LevelFinished");
    // An endless game is reported twice, as a finished level and as EndlessMode, which adds the
    // mode and the reward.
    if (endless) send(*this, "EndlessMode", {{"Mode", arcadeMode}, {"MaxLevel", maxLevel}, {"Reward", reward}});
    if (const auto* logger = FirebaseTools::Analytics()) {
        logger->GA_levelFinished(level, maxLevel, arcadeMode, reward);
        if (endless) logger->GA_EndlessMode(arcadeMode, maxLevel, reward);
    }
}

// The status is taken by value because a map suffix is added to it before sending. Anything other
// than exactly WIN is later reported as a failed mission.
void GameControll::GA_reportStats(std::string status) {
    increaseLevelsPlayedToday();
    const FBAnalytics* logger = FirebaseTools::Analytics();
    const MapKind map = currentMap();
    // Has to be read before the suffix is added, since WIN_SE or WIN_DLC would no longer match.
    const bool won = status == "WIN";
    status += map == MapKind::Event ? "_SE" : map == MapKind::Extra ? "_DLC" : "";

    sendWithLevels(*this, "LevelStats",
                   {{"Stars", stars},
                    {"Points", actualPoints},
                    {"MaxCombo", maxCombo},
                    {"MidCombo", midCombo},
                    {"NumCombos", numCombo},
                    {"SecondsPlayed", runTime},
                    {"Status", status}});
    // The logger gets whole seconds, cut off rather than rounded, while the custom event carries
    // runTime as it is.
    if (logger)
        logger->GA_LevelStats(level, maxLevel, stars, actualPoints, maxCombo, midCombo, numCombo,
                              static_cast<int>(runTime), status);

    // Only a listed level that is also the player's highest counts here, so replaying level 5
    // after reaching level 30 adds nothing to these figures.
    if (level == maxLevel && std::ranges::count(keyLevels, level) > 0) {
        // Rounded to the nearest minute and then capped: 100 seconds give 2, and 600 seconds give
        // 8 instead of 10.
        const int minutes = std::min(roundToInt(runTime / 60), maxReportedMinutes);
        sendWithLevels(*this, "KPILevelStats",
                       {{"Stars", stars}, {"Points", actualPoints}, {"MinutesPlayed", minutes}, {"Status", status}});
        if (logger) logger->GA_KPILevelStats(level, maxLevel, stars, actualPoints, status, minutes);
    }

    // Levels of the extra map send no mission result. Both logger methods take the same arguments,
    // so a member pointer chooses between them.
    if (logger && map != MapKind::Extra) {
        const auto report = won ? &FBAnalytics::GA_MissionCompleted : &FBAnalytics::GA_MissionFailed;
        (logger->*report)(level, maxLevel, isTutorial(level), missionName(map, level), actualPoints);
    }
    // Cleared on each report, won or lost, so the flag doesn't carry over into the next level.
    RouletteEvent::showWinRoulette = false;
}

// The mission name is built for the event map directly, without asking currentMap().
void GameControll::GA_enterSpecialEvent() {
    sendWithLevels(*this, "SpecialEvent");
    if (const auto* logger = FirebaseTools::Analytics())
        logger->GA_enterSpecialEvent(level, maxLevel, isTutorial(level), missionName(MapKind::Event, level));
}

void GameControll::GA_enterDLC() {
    sendWithLevels(*this, "DLC");
    if (const auto* logger = FirebaseTools::Analytics())
        logger->GA_enterDLC(level, maxLevel, isTutorial(level), missionName(MapKind::Extra, level));
}

// The logger call is shared with GA_boosterUsed, and its last argument tells the two kinds of item
// apart.
void GameControll::GA_powerUpUsed(const std::string& puName) {
    sendWithLevels(*this, "PowerUpUsed", {{"PowerUp", puName}});
    if (const auto* logger = FirebaseTools::Analytics())
        logger->GA_itemActioned(level, maxLevel, "used", puName, puName, "powerUp");
}

void GameControll::GA_boosterUsed(const std::string& boostName) {
    sendWithLevels(*this, "BoosterUsed", {{"Booster", boostName}});
    if (const auto* logger = FirebaseTools::Analytics())
        logger->GA_itemActioned(level, maxLevel, "used", boostName, boostName, "booster");
}

void GameControll::GA_Comment(const std::string& sceneFrom) {
    sendWithLevels(*this, "Comment", {{"Scene", sceneFrom}});
    if (const auto* logger = FirebaseTools::Analytics()) logger->GA_Comment(level, maxLevel, sceneFrom);
}

void GameControll::GA_extraMoves(int cost) {
    sendWithLevels(*this, "ExtraMoves", {{"Cost", cost}});
    if (const auto* logger = FirebaseTools::Analytics()) logger->GA_extraMoves(level, maxLevel, cost);
}

void GameControll::GA_extraPowerUp(int cost, const std::string& puName) {
    sendWithLevels(*this, "BuyPowerUp", {{"Cost", cost}, {"PowerUp", puName}});
    if (const auto* logger = FirebaseTools::Analytics()) logger->GA_extraPowerUp(level, maxLevel, cost, puName);
}

void GameControll::GA_extraBooster(int cost, const std::string& boostName) {
    sendWithLevels(*this, "BuyBooster", {{"Cost", cost}, {"Booster", boostName}});
    if (const auto* logger = FirebaseTools::Analytics()) logger->GA_extraBooster(level, maxLevel, cost, boostName);
}

// Only the custom event depends on purchaseCoolDown; the logger is told either way. The level
// passed in goes to the custom event, while the logger gets the maxLevel member.
void GameControll::GA_moneyPurchase(int cost, int package, int actualMaxLevel) {
    if (purchaseCoolDown) send(*this, "StoreBuy", {{"MaxLevel", actualMaxLevel}, {"Cost", cost}, {"Package", package}});
    if (const auto* logger = FirebaseTools::Analytics()) logger->GA_moneyPurchase(level, maxLevel, cost, package);
}

void GameControll::recordPurchase(float cost, int package, const std::string& currency) {
    // Here a true purchaseCoolDown means that a purchase may be recorded. When it is false the
    // whole call is dropped, the purchase counter included.
    if (!purchaseCoolDown) return;
    increasePurchasesCount();
    run(purchaseCoolDownCoroutine());
    logInfo("GA_EcommercePurchase package:{}; coin:{}; cost:{}", package, currency, cost);
    if (const auto* logger = FirebaseTools::Analytics()) {
        // One purchase makes two records: the money paid in its own currency, and the package as
        // an amount of GOLD_COIN.
        logger->GA_transaction(maxLevel, cost, currency, package);
        logger->GA_virtualTransaction(maxLevel, "GOLD_COIN", package);
    }
}

// Goes to the revenue tracker alone. The cost remains text and the receipt and its signature are
// passed on exactly as received, so nothing here may reformat them.
void GameControll::reportRevenue(const std::string& cost, const std::string& currency, const std::string& purchaseData,
                                 const std::string& signature) {
    platform::revenueTracker().track("iap", {{"amount", cost},
                                             {"currency", currency},
                                             {"receipt_data", purchaseData},
                                             {"receipt_data_signature", signature}});
}

// The logger's last argument is 1 for a free life and 5 for a purchase; livesPrice is passed in
// both cases.
void GameControll::GA_lifesPurchase(bool isFree, int actualMaxLevel) {
    send(*this, "LifesBuy", {{"MaxLevel", actualMaxLevel}, {"IsFree", isFree}});
    if (const auto* logger = FirebaseTools::Analytics())
        logger->GA_ItemCollected(maxLevel, "lives", "GOLD", livesPrice, isFree ? 1 : 5);
}

// Reported to the logger alone, so without one this does nothing.
void GameControll::GA_claimCoins(int coins, int userCoins) {
    if (const auto* logger = FirebaseTools::Analytics()) logger->GA_claimCoins(maxLevel, coins, userCoins);
}

// The logger gets two records for a spin, the second naming the prize by its number: item 3
// becomes roulete_3.
void GameControll::GA_roulette(bool isFree, int itemWon) {
    send(*this, "Roulette", {{"Item", itemWon}, {"IsFree", isFree}});
    if (const auto* logger = FirebaseTools::Analytics()) {
        logger->GA_roulette(maxLevel, itemWon, isFree);
        logger->GA_SpinSummary(maxLevel, 1, isFree, 8, 1, fmt::format("roulete_{}", itemWon));
    }
}

void GameControll::GA_buyCat(bool isFree, int catBoughtID) {
    send(*this, "BuyCat", {{"CatBoughtID", catBoughtID}, {"IsFree", isFree}});
    if (const auto* logger = FirebaseTools::Analytics()) logger->GA_buyCat(isFree, catBoughtID);
}

// The daily video counter moves only when the caller asks for it, and does so even if no event can
// be sent.
void GameControll::afView(const std::string& adLocation, bool increaseCounter) {
    if (increaseCounter) increaseVideosPlayedToday();
    send(*this, "ViewAd", {{"MaxLevel", maxLevel}, {"Location", adLocation}});
    if (const auto* logger = FirebaseTools::Analytics()) logger->GA_viewAd(maxLevel, adLocation);
}

// Besides its other callers, DataBase::achivementShareScore uses this with INGAME when the sharing
// goal is completed.
void GameControll::afShare(const std::string& sceneInvocation) {
    sendWithLevels(*this, "FBShare", {{"Scene", sceneInvocation}});
    if (const auto* logger = FirebaseTools::Analytics()) logger->GA_social("share", maxLevel);
}

// friendCount is whatever DataBase::achivementPlayWithFiveFriends last stored, capped for the
// report: 20 friends are sent as 8.
void GameControll::GA_FBInvite() {
    send(*this, "FBInvite", {{"MaxLevel", maxLevel}, {"ActualFriends", std::min(friendCount, maxReportedFriends)}});
    if (const auto* logger = FirebaseTools::Analytics()) logger->GA_social("invite", maxLevel);
}

void GameControll::GA_login(bool firstTime) {
    send(*this, "FBLogIn",
         {{"logInFirstTime", firstTime}, {"ActualFriends", std::min(friendCount, maxReportedFriends)}});
    if (const auto* logger = FirebaseTools::Analytics()) logger->GA_social("logIn", maxLevel);
}

// Tutorial level 3 with index 2 gives the id 32 and the name Tutorial_3_2.
void GameControll::GA_tutorial(int tutorialLevel, int index) {
    const std::string id = fmt::format("{}{}", tutorialLevel, index);
    const std::string name = fmt::format("Tutorial_{}_{}", tutorialLevel, index);
    send(*this, "Tutorial", {{"tutorialID", id}, {"tutorialName", name}});
    if (const auto* logger = FirebaseTools::Analytics()) logger->GA_tutorial(id, name);
}

void GameControll::GA_orientation(int actualMaxLevel) {
    // Sent as the enum's number, so reordering its values would change the meaning of reports
    // already collected.
    const int orientation = static_cast<int>(screen::orientation());
    send(*this, "Orientation", {{"Orientation", orientation}, {"MaxLevel", actualMaxLevel}});
    if (const auto* logger = FirebaseTools::Analytics()) logger->GA_orientation(maxLevel, orientation);
}
