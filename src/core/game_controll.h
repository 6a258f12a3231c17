#pragma once

#include "engine/component.h"
#include "platform/date_time.h"
#include "storage/map_kind.h"

#include <memory>
#include <string>
#include <vector>

class AudioSource;
class CameraControll;
class DataBase;
class ExitScript;
class GameTutorial;
class LoadingGameControll;
class SoundControl;
class TakeTime;
class TowerControll;
class VFXControll;
struct SceneLoad;
enum class conditionType;
enum class TypeOfPresent;

/// The hub of the game. One instance lives through every scene load and holds the state of the level and the mode; the
/// game's areas reach each other through it. It judges when a level has ended, moves between the scenes, and keeps the
/// cat roster, the daily limits and the analytics vocabulary.
///
/// Every scene whose controllers must be reached carries a copy (see scenes/controller.h). A copy makes the instance
/// look for those controllers, hands it the scene's music and removes itself, all before any start hook of that scene.
class GameControll : public Component {
public:
    enum class gamplayType {
        Conquer, ///< Drag a path. Only the developers' level chooser starts it.
        Defend,  ///< Tap a group: every level of the maps.
        Match,   ///< Swap two cubes. Nothing selects it.
    };

    /// One cat of the collection.
    struct Cat {
        /// The values of `Status`.
        static constexpr int locked = 0;
        static constexpr int buyable = 1;
        static constexpr int owned = 2;

        std::string Name; ///< In the language of the launch.
        int UnlockLevel = 0;
        int UIIndex = 0;    ///< The id in texts, pictures and the preference "SelectedCat".
        int OrderIndex = 0; ///< The place in the album.
        int Price = 0;
        int Status = locked;
        bool isItFree = false;
        bool isSpecial = false; ///< On offer only until `offerLimit`.
        DateTime offerLimit;
        int notificationStatus = 0; ///< 1 while the album marks it as new.
    };

    static constexpr int endlessLevel = 10000;

    static inline Ref<GameControll> instance;

    // The controllers of the current scene. Those of a scene that has gone read as absent.

    Ref<CameraControll> cameraControll;
    Ref<TowerControll> towerControll;
    Ref<SoundControl> soundControll;
    Ref<VFXControll> vfxControll;
    Ref<GameTutorial> gameTutorial;
    Ref<TakeTime> lifesDirector;
    Ref<ExitScript> exitScript;
    /// On the controller's own object.
    Ref<DataBase> dataBase;
    /// The source that the music switch pauses.
    Ref<AudioSource> musicAudioSource;

    void updateActualReferences();

    // Level, mode and map.

    gamplayType typeGameplay = gamplayType::Conquer;
    int level = 1;
    /// The highest level won on the current map, plus 1.
    int maxLevel = 0;
    bool specialEvent = false;
    bool dlcMap = false;
    /// The endless variant. While it is not 0 the level cannot be won.
    int arcadeMode = 0;
    /// Play has ended, by a win or by a loss that extra moves may still undo.
    bool stop = false;
    /// Input is ignored until this is set, `delayStartGame` after the launch of the controller.
    bool gameStarted = false;
    /// The level counts as won.
    bool winSecuenceFire = false;
    /// The intro went straight into a new player's first level.
    bool firstPlay = false;
    bool firstIntroLoad = true;

    MapKind currentMap() const { return mapKindOf(specialEvent, dlcMap); }

    float delayStartGame = 2;
    float delayIntroGame = 3;
    /// Seconds for a cube to fall one row: the board's unit of time.
    float timeForBlockFall = 0.05f;
    int numberPlayableLevelsInGame = 1050;
    int availableLeaderboards = 493;

    // The level's score.

    int actualPoints = 0;
    int stars = 0;
    /// The stored best of this level, and the stars of its whole map.
    int lastActualPoints = 0;
    int lastPlayStars = 0;
    int totalStars = 0;
    /// The player's score on the friends' leaderboard.
    int facebookActualPoints = 0;
    /// Coins collected in the level.
    int coinsCount = 0;
    int coinMultiplier = 10;
    float starBonus = 0.25f;
    /// The balance as the HUD shows it.
    int actualCoins = 0;
    /// The groups removed: their number, and their total, largest and average size.
    int numCombo = 0;
    int totalCombo = 0;
    int maxCombo = 0;
    int midCombo = 0;
    /// The game time at which the level began, and the seconds played since.
    float initTime = 0;
    float runTime = 0;
    bool timerOn = true;
    /// What the weekly contest counts, and how many of it this level has given.
    conditionType typeOfChallenge{};
    int actualRunChallengeCounter = 0;

    /// Sets `stop` if the level is won or lost.
    void checkConditions();
    /// The same, but with no moves left it first waits for the board to settle.
    void checkConditionsDelayed();
    /// Brings `stars` up to the score, with cheers and the HUD's star bar.
    void calcStars();
    /// The same without any show.
    void simpleCalcStars();
    /// Books stars above the stored best and raises the level's coins for them.
    void calcStarsBonus();
    void startTimer();
    void stopTimer();
    void challengeCounter(conditionType conditionMark);

    // The climbing characters.

    int numChars = 0;
    int waves = 0;
    int leftWaves = 1;
    int leftChars = 1;
    /// Those that reached the top; `towerHealt` of them lose the level.
    int winChars = 0;
    int towerHealt = 0;
    int ironclad = 0;

    void updateWaves(int spawnPoints);

    // Moving between scenes. A mode name is "Conquer" or "Defend".

    /// Goes to a level through the loading screen.
    void loadLevelAsync(int levelNum, const std::string& type);
    /// Goes to a level at once.
    void loadLevel(int levelNum, const std::string& type);
    void loadEndlessMode();
    /// The name of the mode in force, for playing on in it.
    std::string modeName() const;

    /// These two preload a scene, which then waits for `activeAsyncLoadedScene`. The level keeps the mode in force.
    void loadLevelAsync(int levelNum, gamplayType type);
    void loadMap();
    void setLoaderSummoner(LoadingGameControll* loaderSummoner);
    /// Lets the preloaded scene come, and hides the banner of the loader, if one is given.
    void activeAsyncLoadedScene(LoadingGameControll* loaderSummoner);
    void disableAsyncLoadedScene();
    std::shared_ptr<SceneLoad> operation;
    bool sceneReady = false;

    /// Reads the stored results and the character counts of the current level.
    void loadDataBase();
    static bool isTutorial(int lvl) { return lvl < 16; }

    // The in-level boosters: wand (block), plane (row), hammer (col), TNT (area) and unicorn (color).

    /// Armed.
    bool executeBlockPU = false;
    bool executeRowPU = false;
    bool executeColPU = false;
    bool executeAreaPU = false;
    bool executeColorPU = false;
    /// Each is locked before its lesson's level, and free while that is the newest. To move one, see lesson_script.h.
    static constexpr int tutorialWandOnLevel = 9;
    static constexpr int tutorialPlaneOnLevel = 13;
    static constexpr int tutorialHammerOnLevel = 16;
    static constexpr int tutorialTNTOnLevel = 18;
    static constexpr int tutorialUnicornOnLevel = 21;
    /// Free for one use on this level, through a timed grant.
    bool infiniteWandOnLevel = false;
    bool infinitePlaneOnLevel = false;
    bool infiniteHammerOnLevel = false;
    bool infiniteTNTOnLevel = false;
    bool infiniteUnicornOnLevel = false;

    /// The pre-level boosters (arrows and bombs, five moves, shield): 1 while one waits to be placed...
    int initialPU1 = 0;
    int initialPU2 = 0;
    int initialPU3 = 0;
    /// ...and true from its placing until the HUD has presented it.
    bool initialBooster1 = false;
    bool initialBooster2 = false;
    bool initialBooster3 = false;

    /// Whether any booster or power-up is armed.
    bool powerUps() const;
    bool infinitePUAvailable() const;
    bool tutorialPUAvailable() const;
    bool boosterAvailable() const;
    /// A random booster that is not among the gifts; unlimited lives when none is left.
    static TypeOfPresent returnRandNonAvailableInfinitePOW(const std::vector<TypeOfPresent>& actualgifts);
    /// The first booster without a running grant; unlimited lives when all have one.
    static TypeOfPresent returnNextNonAvailableInfinitePOW();
    /// For developers: two minutes of unlimited use of all in-level boosters, the wand, or all pre-level boosters.
    static void registerInfinitePowerUps();
    static void registerPawPowerUps();
    static void registerInfiniteBoosters();

    // The path mode's power-ups and the stamina for turning the tower.

    int freezeCount = 9;
    int freezeCoolDown = 5;
    int inverseCount = 9;
    int oneTileCount = 6;
    bool allowOnePush = false;
    bool executeOneTile = false;
    int slowmoCounter = 6;
    int slowmoCoolDown = 5;
    int allTilesCount = 3;
    bool executeAllTiles = false;
    int chainSelectionCounter = 3;
    int actualChainCounter = 0;
    int maxChainCounter = 4;
    float maxStamina = 50;
    float staminaConsumByDeciSecond = 1;
    float staminaRegenByDeciSecond = 0.1f;

    /// Disarms the swap and the one-tile power-up, with no refund.
    void resetPowerUps();
    /// Gives back those that were armed and not used.
    void recoverNotSpendedPowerUps();

    // The cats. Callers change the records, then save them.

    static constexpr int numberOfCats = 24;
    /// Filled in the controller's first step.
    std::vector<Cat> Cats;
    /// The ids of the owned cats, shuffled.
    std::vector<int> avaibleCats;

    void SaveCatStatus() const;
    void SaveCatNotificationStatus() const;
    std::string getCurrentCatName() const;

    // Worlds, counted from 0: parts of 35 levels, and groups of 70.

    static constexpr int NumerOfWorldsParts = 16;
    static int GetWorldNumber(int currentLvl);
    static int GetWorldNumberMitzl(int currentLvl);

    // Sound, screen, consent and social state.

    bool gameSound = true;
    /// The screen's long side is at least 1.8 times its short side.
    bool extraLargeDevice = false;
    /// The player's consent, read once per launch.
    bool allowDataCollection = false;
    bool fbLogIn = false;
    /// Log in as soon as the map opens.
    bool autoFireLogin = false;
    /// The map's queue of windows may run.
    bool allowStackManager = false;
    bool shareFlag = false;
    int friendCount = 0;
    /// Stretches the wait for the flying cat, by one for each flight.
    int videoCatCount = 1;

    /// Looks at the screen again.
    bool isExtraLargeDevice();
    /// Applies the stored music and sound switches.
    void checkMusic();
    void disableMusic();
    void enableMusic();
    void disableSound();
    void enableSound();
    static void pauseAudioOnVideo();
    static void restoreAudioAfterVideo();

    /// Photographs the level after `delay` and opens the share sheet a second later.
    void ScreenShootShareProcess(float delay);
    void TakeScreenshot();
    void ShareScreenshot();
    static void ClearCache();

    /// Stores what an opened reward link is worth, for the map's reward window to pay.
    static void onAppOpenAttribution(const std::string& validateResult);

    // Daily limits and counters.

    static void increaseLevelsPlayedToday();
    static int getLevelsPlayedToday();
    static void increaseVideosPlayedToday();
    static int getVideosPlayedToday();
    static void increasePurchasesCount();
    static int getPurchasesCount();
    static bool isValidExtraMove();
    static void saveExtraMove();
    static bool isValidFlashSale();
    static void saveFlashSale();
    static bool isValidSecondVideoRoulette();
    static void saveSecondVideoDay();
    static bool isValidShareReward();
    static void saveShareReward();

    // The store's prices, as the purchasing service reports them, and their currency code.

    float pack1cost = 0, pack2cost = 0, pack3cost = 0, pack4cost = 0, pack5cost = 0, pack6cost = 0;
    float pack7cost = 0, pack8cost = 0, pack9cost = 0, pack10cost = 0, pack11cost = 0, pack12cost = 0;
    float pack13cost = 0, pack14cost = 0, pack15cost = 0, pack16cost = 0, pack18cost = 0;
    std::string coin;

    // Analytics. Nothing is sent without consent, but the counters and achievements behind these always run.

    void GA_levelPlayed();
    void GA_levelFinished();
    /// `status` is "WIN" or "LOSE".
    void GA_reportStats(std::string status);
    void GA_enterSpecialEvent();
    void GA_enterDLC();
    void GA_powerUpUsed(const std::string& puName);
    void GA_boosterUsed(const std::string& boostName);
    void GA_Comment(const std::string& sceneFrom);
    void GA_extraMoves(int cost);
    void GA_extraPowerUp(int cost, const std::string& puName);
    void GA_extraBooster(int cost, const std::string& boostName);
    void GA_lifesPurchase(bool isFree, int actualMaxLevel);
    void GA_claimCoins(int coins, int userCoins);
    void GA_roulette(bool isFree, int itemWon);
    void GA_buyCat(bool isFree, int catBoughtID);
    void GA_tutorial(int tutorialLevel, int index);
    void GA_orientation(int actualMaxLevel);
    void GA_FBInvite();
    void GA_login(bool firstTime);
    void afView(const std::string& adLocation, bool increaseCounter);
    void afShare(const std::string& sceneInvocation);

    /// A completed real-money purchase calls these three in this order. A second one within a second is not counted.
    void GA_moneyPurchase(int cost, int package, int actualMaxLevel);
    void recordPurchase(float cost, int package, const std::string& currency);
    void reportRevenue(const std::string& cost, const std::string& currency, const std::string& purchaseData,
                       const std::string& signature);

private:
    void onCreate() override;
    void onStart() override;
    void onUpdate() override;
    void onPause(bool paused) override;
    void onDestroy() override;

    void startAdvertising();
    void createCats();
    void resetLevelState();
    void chooseLevel(int levelNum, const std::string& type);
    const char* levelScene() const;
    int movesLeft() const;
    int starsForScore() const;

    Routine initCoroutine();
    Routine statusGameCoroutine();
    Routine checkConditionsCoroutine();
    Routine timeCheckCoroutine();
    Routine loadAsync(std::string levelName);
    Routine purchaseCoolDownCoroutine();
    Routine ScreenShootShareProcessCoroutine(float delay);

    Ref<LoadingGameControll> currentLoaderSummoner;
    /// True while a purchase may be counted.
    bool purchaseCoolDown = true;
};
