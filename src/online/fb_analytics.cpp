/*
 * Turns each kind of game event into an event name with a list of named parameters and passes it
 * to `send`, the single way out to the analytics service. There the event is dropped while
 * analytics has not started; otherwise it is logged, its yes-or-no values become numbers, and it
 * goes out. The methods keep no state of their own and depend only on the flag that `init` sets.
 * Event and parameter names are plain text here, so changing one changes what the service
 * receives.
 */
#include "online/fb_analytics.h"

#include "platform/log.h"

// Takes the values as a copy of its own, so that they can be rewritten in place: {"IsFree", true}
// leaves as {"IsFree", 1}. Numbers and texts pass through unchanged.
void FBAnalytics::send(Text logLine, Text event, platform::EventValues values) const {
    // Comes before the log line, so a dropped event leaves no trace in the log either.
    if (!analyticsInitialized) return;
    logInfo("{}", logLine);
    // This service takes yes and no as numbers.
    for (auto& [name, value] : values)
        if (const bool* flag = std::get_if<bool>(&value)) value = *flag ? 1 : 0;
    service.send(event, values);
}

// `__func__` is the name of the method, so renaming a method changes its log line but not the
// event that is sent. The same holds for the other methods that pass it.
void FBAnalytics::GA_levelPlayed(int level, int maxLevel, bool isTutorial) const {
    send(__func__, "level_start", {{"level", level}, {"MaxLevel", maxLevel}, {"IsTutorial", isTutorial}});
    // `send` does not tell whether it dropped the event, so the flag is tested again; otherwise
    // the log would show an end without a start.
    if (analyticsInitialized) logInfo("End GA_levelPlayed");
}

// Shares the event "level_end" with `GA_EndlessMode`. Only this one carries "level", which is how
// the two can be told apart.
void FBAnalytics::GA_levelFinished(int level, int maxLevel, int mode, int rewardCounter) const {
    send(__func__, "level_end", {{"level", level}, {"MaxLevel", maxLevel}, {"Mode", mode}, {"Reward", rewardCounter}});
}

// Sends no level, just the mode, under the same event name as a finished level.
void FBAnalytics::GA_EndlessMode(int arcadeMode, int maxLevel, int rewardCounter) const {
    send(__func__, "level_end", {{"Mode", arcadeMode}, {"MaxLevel", maxLevel}, {"Reward", rewardCounter}});
}

// The item id is a text here, while `GA_roulette` sends a number under the same parameter name
// "itemID".
void FBAnalytics::GA_itemActioned(int level, int maxLevel, Text action, Text itemId, Text itemName,
                                  Text itemType) const {
    send(__func__, "ItemActioned",
         {{"level", level},
          {"MaxLevel", maxLevel},
          {"Action", action},
          {"itemID", itemId},
          {"itemName", itemName},
          {"itemType", itemType}});
}

void FBAnalytics::GA_Comment(int level, int maxLevel, Text scene) const {
    send(__func__, "Comment", {{"level", level}, {"MaxLevel", maxLevel}, {"Scene", scene}});
}

void FBAnalytics::GA_LevelStats(int level, int maxLevel, int stars, int points, int maxCombo, int midCombo,
                                int numCombos, int secPlayed, Text status) const {
    // The one event whose log line carries a value: with 7 combos it reads "GA_LevelStats:7".
    send(fmt::format("GA_LevelStats:{}", numCombos), "LevelStats",
         {{"level", level},
          {"MaxLevel", maxLevel},
          {"Stars", stars},
          {"Points", points},
          {"MaxCombo", maxCombo},
          {"MidCombo", midCombo},
          {"NumCombos", numCombos},
          {"SecondsPlayed", secPlayed},
          {"Status", status}});
}

// Goes out under the same event name as `GA_LevelStats`, but with minutes in place of seconds and
// without the combo values. Whoever reads "LevelStats" has to expect both shapes.
void FBAnalytics::GA_KPILevelStats(int level, int maxLevel, int stars, int points, Text status, int minPlayed) const {
    send(__func__, "LevelStats",
         {{"level", level},
          {"MaxLevel", maxLevel},
          {"Stars", stars},
          {"Points", points},
          {"MinutesPlayed", minPlayed},
          {"Status", status}});
}

// Carries the same parameters as `GA_MissionFailed`, so the outcome lies in the event name alone.
// A parameter added to one should be added to the other to keep them comparable.
void FBAnalytics::GA_MissionCompleted(int level, int maxLevel, bool isTutorial, Text mission, int score) const {
    send(__func__, "MissionCompleted",
         {{"level", level},
          {"MaxLevel", maxLevel},
          {"IsTutorial", isTutorial},
          {"MissionName", mission},
          {"UserScore", score}});
}

void FBAnalytics::GA_MissionFailed(int level, int maxLevel, bool isTutorial, Text mission, int score) const {
    send(__func__, "MissionFailed",
         {{"level", level},
          {"MaxLevel", maxLevel},
          {"IsTutorial", isTutorial},
          {"MissionName", mission},
          {"UserScore", score}});
}

// The three purchases from here on share level, highest level and cost; the latter two add the
// name of what was bought.
void FBAnalytics::GA_extraMoves(int level, int maxLevel, float cost) const {
    send(__func__, "ExtraMoves", {{"level", level}, {"MaxLevel", maxLevel}, {"Cost", cost}});
}

void FBAnalytics::GA_extraPowerUp(int level, int maxLevel, float cost, Text pUpName) const {
    send(__func__, "BuyPowerUp", {{"level", level}, {"MaxLevel", maxLevel}, {"Cost", cost}, {"PowerUp", pUpName}});
}

void FBAnalytics::GA_extraBooster(int level, int maxLevel, float cost, Text boostName) const {
    send(__func__, "BuyBooster", {{"level", level}, {"MaxLevel", maxLevel}, {"Cost", cost}, {"Booster", boostName}});
}

void FBAnalytics::GA_enterSpecialEvent(int level, int maxLevel, bool isTutorial, Text mission) const {
    send(__func__, "SpecialEvent",
         {{"level", level}, {"MaxLevel", maxLevel}, {"IsTutorial", isTutorial}, {"MissionName", mission}});
}

// Has the same parameters as `GA_enterSpecialEvent` and differs from it only in the event name.
void FBAnalytics::GA_enterDLC(int level, int maxLevel, bool isTutorial, Text mission) const {
    send(__func__, "DLC",
         {{"level", level}, {"MaxLevel", maxLevel}, {"IsTutorial", isTutorial}, {"MissionName", mission}});
}

// Records the level but no currency. `GA_transaction` does the reverse, so neither event can stand
// in for the other.
void FBAnalytics::GA_moneyPurchase(int level, int maxLevel, float cost, int package) const {
    send(__func__, "StoreBuy", {{"level", level}, {"MaxLevel", maxLevel}, {"Cost", cost}, {"Package", package}});
}

void FBAnalytics::GA_transaction(int maxLevel, float cost, Text coin, int package) const {
    // The package goes out as a number, although its parameter is called "item_name".
    send(__func__, "purchase", {{"MaxLevel", maxLevel}, {"value", cost}, {"currency", coin}, {"item_name", package}});
}

// Names the currency and the package but no amount, unlike `GA_transaction`, which sends the cost
// as "value".
void FBAnalytics::GA_virtualTransaction(int maxLevel, Text coin, int package) const {
    send(__func__, "spend_game_currency", {{"MaxLevel", maxLevel}, {"game_currency", coin}, {"item_name", package}});
}

void FBAnalytics::GA_social(Text socialType, int maxLevel) const {
    send(__func__, "Social", {{"MaxLevel", maxLevel}, {"SocialType", socialType}});
}

void FBAnalytics::GA_viewAd(int maxLevel, Text adLocation) const {
    send(__func__, "ViewAd", {{"MaxLevel", maxLevel}, {"location", adLocation}});
}

void FBAnalytics::GA_lifesPurchase(int maxLevel, bool isFree) const {
    send(__func__, "LifesBuy", {{"MaxLevel", maxLevel}, {"IsFree", isFree}});
}

// Takes no player progress at all, so this event cannot be grouped by highest level.
void FBAnalytics::GA_tutorial(Text tutId, Text tutName) const {
    send(__func__, "Tutorial", {{"TutorialID", tutId}, {"TutorialName", tutName}});
}

void FBAnalytics::GA_roulette(int maxLevel, int itemWon, bool isFree) const {
    send(__func__, "Roulette", {{"MaxLevel", maxLevel}, {"itemID", itemWon}, {"IsFree", isFree}});
}

void FBAnalytics::GA_SpinSummary(int maxLevel, int betPerLine, bool isFree, int linesBet, int numberWinningLines,
                                 Text itemWon) const {
    // The item won travels as a text under "Roulette", which in `GA_roulette` is the name of the
    // event itself.
    send(__func__, "SpinSummary",
         {{"MaxLevel", maxLevel},
          {"BetPerLine", betPerLine},
          {"IsFreeSpin", isFree},
          {"LinesBet", linesBet},
          {"NumberWinningLines", numberWinningLines},
          {"Roulette", itemWon}});
}

// Like the tutorial event, this one leaves out the highest level.
void FBAnalytics::GA_buyCat(bool isFree, int catBoughtID) const {
    send(__func__, "BuyCat", {{"IsFree", isFree}, {"CatBoughtID", catBoughtID}});
}

void FBAnalytics::GA_orientation(int maxLevel, int orientation) const {
    send(__func__, "Orientation", {{"MaxLevel", maxLevel}, {"Orientation", orientation}});
}

void FBAnalytics::GA_ItemCollected(int maxLevel, Text rewardName, Text currencyName, int valueCurrency,
                                   int rewardCount) const {
    // "value" is a whole number here and a fraction-capable cost in `GA_transaction`.
    send(__func__, "ItemCollected",
         {{"MaxLevel", maxLevel},
          {"Reward", rewardName},
          {"game_currency", currencyName},
          {"value", valueCurrency},
          {"rewardCount", rewardCount}});
}

void FBAnalytics::GA_claimCoins(int maxLevel, int coins, int userCoins) const {
    send(__func__, "ClaimCoins", {{"MaxLevel", maxLevel}, {"Coins", coins}, {"UserCoins", userCoins}});
}
