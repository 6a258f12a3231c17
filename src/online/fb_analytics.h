/*
 * Gives each kind of game event a typed call, so that callers cannot misspell an event name or
 * leave out a parameter. The calls meet in one private `send`, which forwards them to the service
 * given at construction. `init` has to succeed first, and it does so only once `FirebaseTools`
 * reports that it is initialized; until then a call returns without effect.
 */
#pragma once

#include "platform/analytics.h"

#include <string>

/// The event logger: one operation for each kind of game event, each with its fixed parameters. Only the game
/// controller calls it. Until the analytics holder has started it, events are dropped, not queued.
class FBAnalytics {
public:
    using Text = const std::string&;

    // Keeps only a reference, so the receiver must outlive this object.
    explicit FBAnalytics(platform::Analytics& receiver) : service(receiver) {}

    // Set as the last step of `init`, and tested by `send` for each event. Setting it from
    // elsewhere would let events out before collection is enabled.
    bool analyticsInitialized = false;

    /// Starts it, once the holder is ready.
    void init();

    void GA_levelPlayed(int level, int maxLevel, bool isTutorial) const;
    void GA_levelFinished(int level, int maxLevel, int mode, int rewardCounter) const;
    // Reported under the same event name as `GA_levelFinished`, but without a level.
    void GA_EndlessMode(int arcadeMode, int maxLevel, int rewardCounter) const;
    void GA_itemActioned(int level, int maxLevel, Text action, Text itemId, Text itemName, Text itemType) const;
    void GA_Comment(int level, int maxLevel, Text scene) const;
    void GA_LevelStats(int level, int maxLevel, int stars, int points, int maxCombo, int midCombo, int numCombos,
                       int secPlayed, Text status) const;
    // The shorter form of `GA_LevelStats`, sent under the same event name. It counts minutes, not
    // seconds.
    void GA_KPILevelStats(int level, int maxLevel, int stars, int points, Text status, int minPlayed) const;
    void GA_MissionCompleted(int level, int maxLevel, bool isTutorial, Text mission, int score) const;
    void GA_MissionFailed(int level, int maxLevel, bool isTutorial, Text mission, int score) const;
    void GA_extraMoves(int level, int maxLevel, float cost) const;
    void GA_extraPowerUp(int level, int maxLevel, float cost, Text pUpName) const;
    void GA_extraBooster(int level, int maxLevel, float cost, Text boostName) const;
    void GA_enterSpecialEvent(int level, int maxLevel, bool isTutorial, Text mission) const;
    void GA_enterDLC(int level, int maxLevel, bool isTutorial, Text mission) const;
    void GA_moneyPurchase(int level, int maxLevel, float cost, int package) const;
    // For payments in a real currency, whose code or name the caller supplies as `coin`.
    void GA_transaction(int maxLevel, float cost, Text coin, int package) const;
    void GA_virtualTransaction(int maxLevel, Text coin, int package) const;
    void GA_social(Text socialType, int maxLevel) const;
    void GA_viewAd(int maxLevel, Text adLocation) const;
    void GA_lifesPurchase(int maxLevel, bool isFree) const;
    void GA_tutorial(Text tutId, Text tutName) const;
    void GA_roulette(int maxLevel, int itemWon, bool isFree) const;
    void GA_SpinSummary(int maxLevel, int betPerLine, bool isFree, int linesBet, int numberWinningLines,
                        Text itemWon) const;
    void GA_buyCat(bool isFree, int catBoughtID) const;
    void GA_orientation(int maxLevel, int orientation) const;
    void GA_ItemCollected(int maxLevel, Text rewardName, Text currencyName, int valueCurrency, int rewardCount) const;
    void GA_claimCoins(int maxLevel, int coins, int userCoins) const;

private:
    // `values` comes by value because yes and no are turned into numbers in it before sending.
    void send(Text logLine, Text event, platform::EventValues values) const;

    // Being a reference, it can be used for sending from const methods, and it rules out assigning
    // one logger to another.
    platform::Analytics& service;
};
