#pragma once

/// The save format: every key of the preferences, with what it holds. Saved games rely on these spellings and values,
/// so they never change. Include this from .cpp files; a header needs only `storage/saved_value.h`.
///
/// A missing number reads as 0 and a missing text as empty, unless its line says otherwise. "Unread" marks a value that
/// is written and decides nothing. A moment is a text in one of four forms: a date (`DateTime::toString`), ticks (in
/// decimal), or packed or seconds (`economy/time_marks.h`).
///
/// The rest of a save is the levels won (`storage/sql_query.h`), the window queue (`storage/stack_sql.h`), the older
/// screens' database, the login token's file, and the stand-ins' "UnfinishedPurchases" and "PendingNotifications".

#include "storage/map_kind.h"
#include "storage/saved_value.h"

namespace saved {

// The first run and the settings

inline constexpr Int firstRunPassed{"FirstTime"};        ///< 1 once the first lives were given.
inline constexpr Int firstRunBegun{"ComicPlayed"};       ///< 1 once the splash has led to the consent screen.
inline constexpr Int policyAnswered{"PolicyShown"};      ///< 1 once the consent screen was answered.
inline constexpr Int dataConsent{"allowDataCollection"}; ///< 1 with the player's consent to analytics.
inline constexpr Int languageChosen{"DefaultLanguage"};  ///< 0 follows the device, 1 takes `language`.
inline constexpr Int language{"SelectedLanguage"};       ///< An index into `languages::all`.
inline constexpr Int musicOff{"MusicOff"};               ///< 1 while the music is switched off.
inline constexpr Real splashVolume{"MUSIC_LEVEL"};       ///< 0 silences the splash. Missing is 1; never written.
inline constexpr Int notificationsOff{"notificacion"};   ///< 1 while notifications are switched off.

enum class Sound { Untouched = 0, Off = 1, On = 2 };
inline constexpr Value<Sound> sound{"SoundOff"}; ///< The switch for all sound.

// Coins and lives

inline constexpr Int coins{"coins"};                  ///< The wallet.
inline constexpr Int coinsBeforePurchase{"coinsAux"}; ///< Where the count-up after a purchase starts.
inline constexpr Int firstCoinsGiven{"FirstCoins"};   ///< 1 once the first start's coins were given.
inline constexpr Int lives{"Lifes"};                  ///< 0 to 5.
inline constexpr Int unlimitedLives{"Unlimited"};     ///< 1 while the countdown is that of unlimited lives.
inline constexpr Text livesStamp{"segundospause"};    ///< Seconds: when `livesCountdown` was noted.
inline constexpr Int livesCountdown{"segundosReloj"}; ///< Seconds to the next life, or to the end of unlimited ones.
inline constexpr Int clockZone{"ClockZone"};          ///< Seconds: how far moments in local time are ahead of UTC.
inline constexpr Int livesWindowDue{"NeedLife"};      ///< 1 when a replay found no life: the map then offers some.

// Boosters: how many of each are in stock, and 1 for those chosen for the coming level

inline constexpr Int wands{"BlockPowerUp"};
inline constexpr Int planes{"RowPowerUp"};
inline constexpr Int hammers{"ColPowerUp"};
inline constexpr Int tnts{"AreaPowerUp"};
inline constexpr Int unicorns{"ColorPowerUp"};
inline constexpr Int arrowsAndBombs{"NumberArrowPowers"};
inline constexpr Int fiveMoves{"NumberBombsPowers"};
inline constexpr Int shields{"NumberBoxesPowers"};
inline constexpr Int arrowsAndBombsArmed{"ArrowPowerActive"};
inline constexpr Int fiveMovesArmed{"BombPowerActive"};
inline constexpr Int shieldArmed{"BoxPowerActive"};

/// Ticks: when the unlimited use of the booster with this stock began.
inline Long grantStart(Int stock) {
    return Long(stock.key() + "ByTimeStart");
}
/// How long that use lasts; 0 once it is spent.
inline OneOf<int> grantSeconds(Int stock) {
    return OneOf<int>(stock.key() + "ByTimeDuration");
}

// Levels

inline constexpr Int lastStarted{"levelPlayed"};          ///< The level at which the story map opens.
inline constexpr Int lastStartedEvent{"levelPlayedSE"};   ///< The same for the event's map,
inline constexpr Int lastStartedExtra{"levelPlayedDLC"};  ///< and for the extra map.
inline constexpr Int justWon{"backflvl"};                 ///< 1 from a new story win to the next map or level.
inline constexpr Int justWonEvent{"backflvlse"};          ///< The same for the event's map,
inline constexpr Int justWonExtra{"backflvlDLC"};         ///< and for the extra map.
inline constexpr Int justWonBeforeGift{"backWinLvl"};     ///< 1 from a new story win until a gift of the map is taken.
inline constexpr Int endlessTried{"endless"};             ///< 1 once the endless window was answered. Unread.
inline constexpr Int levelsContinued{"ContinuesByLevel"}; ///< How many levels have had the offer of extra moves.
inline constexpr Int lastLevelContinued{"ContinuesOnLevel"}; ///< The highest level when that count last rose.

constexpr Int lastStartedOn(MapKind map) {
    return map == MapKind::Event ? lastStartedEvent : map == MapKind::Extra ? lastStartedExtra : lastStarted;
}
constexpr Int justWonOn(MapKind map) {
    return map == MapKind::Event ? justWonEvent : map == MapKind::Extra ? justWonExtra : justWon;
}

enum class LevelVisit { None = 0, Entered = 1, Left = 2 };
inline constexpr Value<LevelVisit> levelVisit{"levelEndsFine"}; ///< Stays `Entered` if the game ends in one. Unread.

enum class Jump { None = 0, Made = 1, Pending = 2 };
inline constexpr Value<Jump> worldJump{"goLevel"}; ///< The world chooser's jump to `lastStarted`.

/// How often a level's alternative tower was served, by its template's name, as in "td1 - 12b".
inline OneOf<int> timesServed(const std::string& towerName) {
    return OneOf<int>(towerName);
}

// The map: its gifts, props and queue of windows

inline constexpr Int firstGiftTaken{"FirstWorldReward"};  ///< 1 once the map's first gift was taken.
inline constexpr Int endGiftLevel{"LastCompletedLevel"};  ///< Gifts at the end of a part are taken up to this level,
inline constexpr Int middleGiftLevel{"middleLevelIndex"}; ///< and those in its middle up to this one.
inline constexpr Int noMapGiftDue{"ThereIsStillApresentHere"}; ///< 1 when the map opened with no gift due. Unread.
inline constexpr Int giftBooster{"LastGift"};                  ///< The row of the booster last drawn for a gift.
inline constexpr Int giftBoosterDrawn{"AlreadyRoll"};          ///< 1 would give that booster again. Never 1.
inline constexpr Int extraMapGiftTaken{"DlcReward"};           ///< 1 once the extra map's last gift was taken.
inline constexpr Int highestPart{"LastWorldGift"};             ///< The highest part of a world that was won. Unread.
inline constexpr Int pendingPropLevel{"SpawnLevelParticule"};  ///< The level whose prop has yet to appear.
inline constexpr Int postcardsUnlocked{"SreenshotUnlock"};     ///< 1 once postcards can be taken.
inline constexpr Int postcardLevel{"PostcardIndex"};           ///< The highest level at which one was offered.
inline constexpr Int queueVersion{"VersionDBStack"};           ///< Of the queue's table; another one starts it afresh.
inline constexpr Int lastWindowPriority{"mPriority"};          ///< Of the entry handled last. Unread.

// The star jar

inline constexpr Int jarStars{"uistarsaved"};              ///< The stars in the jar.
inline constexpr Int jarStarsCounted{"LastStarsSaved"};    ///< The player's total when the jar last counted.
inline constexpr Int jarSeenFull{"StarCountController"};   ///< 1 from when the count shows it full until it is emptied.
inline constexpr Int jarOpening{"JarIsOpening"};           ///< 1 while its prize waits. Unread.
inline constexpr Int jarFillings{"xbottlepref"};           ///< How often it was found full.
inline constexpr Int jarFillingRewarded{"LastBottleStar"}; ///< The last of those that had a prize.
inline constexpr Int jarFixedPrizes{"flagprize"};          ///< How many of its fixed first prizes were given.
inline constexpr Int jarPrizeGiven{"IsThePrizeFromTheJar"}; ///< 1 after any prize. Unread.

// Lessons on the map

inline constexpr Int mapLessons{"TutorialCount"};           ///< How many of the bar's lessons were given.
inline constexpr Int mapLessonBegun{"tutorialFlag"};        ///< 1 once one began in this visit to the map. Unread.
inline constexpr Int boosterLessonRunning{"TutorialBoost"}; ///< 1 during the lesson on the level window's boosters.
inline constexpr Int jarLessonRunning{"WinStars"};      ///< 1 holds the map's gift back for the jar's lesson. Never 1.
inline constexpr Int albumTaught{"albumTutorial"};      ///< 1 once the album's lesson was given.
inline constexpr Int boostersOverlayShown{"TutoPower"}; ///< 1 once the overlay on boosters was shown.
inline constexpr Int boostersOverlayBarred{"TutoRuleta"};       ///< Any but 0 keeps that overlay away. Never written.
inline constexpr Int tapsHeldAtLevel{"BlockButtonsTuotirials"}; ///< The last level whose lesson held the map's taps.

// Cats, the album and achievements

inline constexpr Ints catStatuses{"CatUnlockStatus"};           ///< `Cat::Status` of each cat, in the roster's order.
inline constexpr Ints catBadges{"CatNotificationStatus"};       ///< `Cat::notificationStatus`, in the same order.
inline constexpr Int selectedCat{"SelectedCat"};                ///< The id of the cat that plays.
inline constexpr Int randomCat{"RandomSelectionActive"};        ///< 1 while that cat is drawn at random. Missing is 1.
inline constexpr Int selectedItem{"SelectedItem"};              ///< The collection's item that was looked at last.
inline constexpr Ints achievementProgress{"Achivements"};       ///< How far each has come, up to its target.
inline constexpr Ints achievementClaims{"AchivementsClaim"};    ///< For each: 0 open, 1 ready to be claimed, 2 claimed.
inline constexpr Int achievementGifts{"lastAchievementReward"}; ///< The gifts given, one for every ten achievements.
inline constexpr Int achievementClaimsBarred{"idAch"}; ///< If it exists the claim window stays shut. Never written.

/// The text of a mark that says that something was handed out.
inline constexpr const char* claimed = "claimed";
/// `claimed` once the achievement's coins were paid. Unread.
inline OneOf<std::string> achievementPaid(int index) {
    return OneOf<std::string>(std::to_string(index));
}

// The daily reward

inline constexpr Int dailyVisitDay{"OldDay"};         ///< The day of the year of the last visit; see `dateOf`.
inline constexpr Int dailyClaimed{"AlreadyClaimed"};  ///< 1 once that day's reward was taken.
inline constexpr Int dailyDay{"DailyLevelProgress"};  ///< The days in a row claimed of this week, 0 to 6.
inline constexpr Int dailyWeeks{"WeekCount"};         ///< The weeks completed. Unread.
inline constexpr Int loyaltyLevel{"DailyLevel"};      ///< From 1; it rises with each week completed.
inline constexpr Int loyaltyAtTop{"atMaxDailyLevel"}; ///< 1 once it has passed the last level and begun again.
inline constexpr Int mapLessonsSeenByDaily{"DailyTutorialCount"}; ///< `mapLessons` when the reward last looked.

/// The whole date, as yyyy-MM-dd, of a value that holds only a day of the year.
inline OneOf<std::string> dateOf(Int day) {
    return OneOf<std::string>(day.key() + "Date");
}

// The roulettes

inline constexpr Text lastFreeSpin{"RouletteLastTime"};         ///< A date.
inline constexpr Text lastSpinDay{"RouletteLastDay"};           ///< A date: the day of the last spin of any kind.
inline constexpr Int videoSpinsLeft{"RouletteRemainingShifts"}; ///< The spins that videos can still earn.
inline constexpr Int videoSpinOffered{
    "showroulettevideo"};                           ///< 1 once one was played for a spin, until the next free one.
inline constexpr Int firstSpins{"TimesOpenRolete"}; ///< How many of those with fixed prizes were made.
inline constexpr Int premiumRoulette{"RuletaES"};   ///< 1 while the premium wheel is the player's.
inline constexpr Int premiumStartDay{"RouleteDay"}; ///< The day of the year on which it began; see `dateOf`.
inline constexpr Int premiumSpinsLeft{"PreRoulleteThrows"}; ///< Earned and not yet used.
inline constexpr Int premiumSpinsDay{"TrowsDay"};           ///< The day up to which they were earned; see `dateOf`.

// Rewards for videos

inline constexpr Int mapVideosTaken{"GiftsClaim"};            ///< By the map's video button, in this period.
inline constexpr Text mapVideosPeriodEnd{"nextAdVideo"};      ///< Packed.
inline constexpr Int lifeVideoUsed{"dailyad"};                ///< 1 while the lives window's video rests.
inline constexpr Text lifeVideoSeenAt{"timeLifeAd"};          ///< Seconds.
inline constexpr Int lifeVideoHidden{"lifeVideoButtonAd"};    ///< 1 while its button is hidden.
inline constexpr Text lifeVideoShownAgainAt{"nextLifeVideo"}; ///< Packed.
inline constexpr Int flyingCatAvailable{"VideoCatAvailable"}; ///< 1 while the flying cat has a reward to bring.
inline constexpr Text flyingCatAgainAt{"VCatDate"};           ///< Packed.
inline constexpr Int freeCoinsTaken{"clickFreeCoins"};        ///< How often since their last rest.
inline constexpr Text freeCoinsRestBegan{"timeFreeCoins"};    ///< A date.

// Counts and limits by the day. Each "Day" is the day of the year on which the thing last happened.

inline constexpr Int levelsDay{"LevelDay"};
inline constexpr Int levelsThatDay{"LevelsPlayedToday"};
inline constexpr Int videosDay{"VideosDay"};
inline constexpr Int videosThatDay{"VideosPlayedToday"};
inline constexpr Int sharesDay{"ShareDay"};
inline constexpr Int sharesThatDay{"ShareNumber"};
inline constexpr Int extraMoveDay{"ExtraMoveDay"};
inline constexpr Int flashSaleDay{"FlashSaleDay"};
inline constexpr Int secondVideoSpinDay{"RouletteSecondVideoDay"};

// The store

inline constexpr Int purchases{"KPI_purchases"};            ///< How many were made, for analytics.
inline constexpr Int flashSalesBought{"flashSaleBuyTimes"}; ///< Above 3 none is offered. Never raised.
inline constexpr Int promosOn{"promo"};                     ///< 1 while any promotion pack is offered.
inline constexpr Int offerLevel{"PromoController"};     ///< The highest level at which the limited offer was prepared.
inline constexpr Int promoLevel{"PromoLevel"};          ///< The level at which a promotion last began.
inline constexpr Text offerShownAt{"WinOffer"};         ///< Seconds: when the limited offer's window last opened.
inline constexpr Int saleUsed{"SaleUsed"};              ///< 1 once the seasonal sale was taken up.
inline constexpr Text saleClosedAt{"TimeCloseSaleWin"}; ///< A date: when its window was last dismissed.
inline constexpr Text apologyGift{"BugReward"};         ///< `claimed` once the free hours of lives were taken.

/// The pack's own number, 1 to 4, while it is offered; else 0.
inline OneOf<int> promoOffer(int pack) {
    return OneOf<int>("promo" + std::to_string(pack));
}
/// Seconds: when that offer began.
inline OneOf<std::string> promoStart(int pack) {
    return OneOf<std::string>("timeActPromo" + std::to_string(pack));
}

// Reward links

inline constexpr const char* noReward = "none";
inline constexpr const char* expired = "expired";
inline constexpr const char* dismissed = "sad_ok";
inline constexpr Text lastLink{"recompensaLink"};          ///< Its reward's id, or `noReward`, or `expired`.
inline constexpr Int lastLinkCoins{"recompensaLinkCoins"}; ///< What that reward gives.

/// `claimed` or `dismissed`, once the player has answered. The key is a value of `lastLink`: `expired`, or an id, which
/// begins with `rewardLink::marker` as no other key does.
inline OneOf<std::string> linkAnswer(const std::string& link) {
    return OneOf<std::string>(link);
}

// The account and the weekly contest

inline constexpr Text playerId{"PlayFabID"};     ///< At the backend; empty while logged out.
inline constexpr Text plainToken{"TokenString"}; ///< An older save's login token, until it is moved to a file.
inline constexpr const char* received = "Received";
inline constexpr Text loginGift{"FirstTimeLoggingIn"}; ///< `received` once the first login's coins were given.

enum class Merge { Shown = 0, ChangedProgress = 2 };
inline constexpr Value<Merge> scoreMerge{"ChangesFB"}; ///< Whether the map has yet to show scores from the backend.

enum class Rating { Unanswered = 0, Answered = 2 };
inline constexpr Value<Rating> rating{"calificado"}; ///< If it exists, the player is not asked to rate the game.

inline constexpr Int contestJoined{"FirtsChallenge"};              ///< 1 once the contest was first set up.
inline constexpr Int contestWeek{"ContestIndex"};                  ///< The week that the player is in.
inline constexpr Int contestWeekByClock{"InternalIndex"};          ///< The week at the last set-up. Unread.
inline constexpr Text contestEnd{"ContestTimer"};                  ///< Ticks: the end of the week.
inline constexpr Int contestEndKnown{"isEndDateSet"};              ///< 1 while that end holds.
inline constexpr Int contestEverDated{"setInitalContestDate"};     ///< 1 once any end was worked out. Unread.
inline constexpr Int contestPointsPending{"contestInternalScore"}; ///< Points that wait to be sent.
inline constexpr Int contestPlace{"ContestPlacement"}; ///< The place last shown, from 0. Missing while it is unknown.
inline constexpr Int contestPrizePlace{"ContestPrizeDue"}; ///< An ended week's place, until its prize is claimed.
inline constexpr Int contestResetDue{"ContestResetDue"};   ///< Exists until the backend has this week's starting value.

// The special event

inline constexpr Int eventActive{"EventoActivo"};         ///< 1 once the map has found the event running.
inline constexpr Int eventNoticeSeen{"EventoVisto"};      ///< 1 once its first notice was answered,
inline constexpr Int eventReminderSeen{"EventoVisto2"};   ///< and its reminder.
inline constexpr Text eventEdition{"Evento2"};            ///< Exists once the previous edition's marks were cleared.
inline constexpr Int eventLevelsCleared{"SegundoEvento"}; ///< 1 once that edition's levels were cleared.
inline constexpr Text eventStamp{"segundospauseSE"};      ///< Seconds: when `eventCountdown` was noted.
inline constexpr Int eventCountdown{"segundosRelojSE"};   ///< The seconds left on the event's timer.
inline constexpr Int eventEnded{"EventEnded"};            ///< Cleared by the developer's resets. Unread.

/// 1 once the event's star gift 1 or 2 was taken.
inline OneOf<int> eventGiftTaken(int gift) {
    return OneOf<int>("Gift" + std::to_string(gift) + "Claimed");
}

// Reminders. A mark is the text "1" and a moment is in ticks; only whether they exist is ever asked.

inline constexpr Text minuteReminderMark{"NotifMinut1"};
inline constexpr Text rewardReminderMark{"NotifRew"};
inline constexpr Text rewardReminderMoment{"dateRew"};
inline constexpr Text eveningReminderMark{"Notif7oclock"};
inline constexpr Text eveningReminderMoment{"date7"};
inline constexpr Text day1ReminderMark{"NotifDay1"};
inline constexpr Text day2ReminderMark{"NotifDay2"};
inline constexpr Text day3ReminderMark{"NotifDay3"};

// The developer's switches, 1 for on, and stopwatch

inline constexpr Int slowMotion{"slow"};
inline constexpr Real slowMotionScale{"slowValue"}; ///< The time scale while that is on.
inline constexpr Int fewEffects{"vfx"};
inline constexpr Int hideUi{"hideUI"};
inline constexpr Int hideBackground{"hideBackground"};
inline constexpr Int hudTools{"hudTools"};
inline constexpr Text firstStart{"firstStartPlayTime"};   ///< Ticks.
inline constexpr Text latestStart{"actualStartPlayTime"}; ///< Ticks.

/// Ticks: when the stopwatch of this name was reset.
inline OneOf<std::string> stopwatch(const std::string& name) {
    return OneOf<std::string>(name + "SetTime");
}

/// What the superseded screens and modes keep.
namespace older {

inline constexpr Int policyAccepted{"PolicyAccept"};       ///< 1 once the comic's policy was accepted.
inline constexpr Int comicSeen{"CinematicComplete"};       ///< 1 skips the comic.
inline constexpr Int coins{"totalcoins"};                  ///< The older store's wallet.
inline constexpr Int roulettePrizeTaken{"RuletaBand"};     ///< 1 once the older wheel gave a prize.
inline constexpr Int mapVisited{"firstTime"};              ///< 1 once a flat map has opened.
inline constexpr Real mapPosition{"posMap"};               ///< How far it was scrolled.
inline constexpr Text mapLeftAt{"tiempoJuego"};            ///< Seconds: when it was left for a level.
inline constexpr Int levelEntered{"inGame"};               ///< 1 once it was left so. Unread.
inline constexpr Int queuePriority{"PrioridadWin"};        ///< Where the first queue of windows stands,
inline constexpr Int queueSubPriority{"SubPrioridadWin"};  ///< and where within that priority.
inline constexpr Int queueLastPriority{"OldPrioridadWin"}; ///< The priority that it was in before.

enum class Database { Missing = 0, Stale = 1, Fresh = 2 };
inline constexpr Value<Database> database{"firsttimeingame"}; ///< Until `Fresh`, the older title copies its own anew.

/// The four parts of the older map's lesson.
inline constexpr Int openingTaught{"tutorial1"}; ///< 1 when done.
inline constexpr Int troopsTaught{"tutorial2"};  ///< 1 when done.
enum class Lesson { NotYet = 0, Due = 1, Done = 2 };
inline constexpr Value<Lesson> gemLesson{"tutorial3"};
inline constexpr Value<Lesson> storeLesson{"tutorial4"};

/// The first stocks of the path mode's powers. Unread.
inline constexpr Int freezes{"counterFreeze"};
inline constexpr Int destroyers{"counterDestroy"};
inline constexpr Int swaps{"counterSwap"};
inline constexpr Int wildcards{"counterComodin"};
inline constexpr Int slowdowns{"counterSlow"};
inline constexpr Int reversals{"counterReverse"};

/// The most stars won in a level of the path mode.
inline OneOf<int> stars(int level) {
    return OneOf<int>("stars" + std::to_string(level));
}

} // namespace older

} // namespace saved
