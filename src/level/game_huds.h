#pragma once

#include "board/booster.h"
#include "engine/object.h"
#include "engine/template.h"

#include <array>
#include <deque>

class Button;
class CatCelebrationGift;
class Fader;
class GameTutorial;
class HintsManager;
class Image;
class InGameWindow;
class LoadLevel;
class MovesUIAnimation;
class PowerUpActivation;
class PickupStarAnimation;
class QiEndGameSpriteSwitch;
class SetConditions;
class Slider;
class Text;
class TigerControl;
class TigerHudControl;
class Toggle;
class UnlimitedPowerUpController;
class WindowAnimation;
enum class TypeOfPresent;

/// The head-up display of a level, reached as `GameControll::instance->cameraControll->gameHuds`. It shows the moves,
/// the goals, the score and the boosters, and leads the player from the level's end to the way out: the offer of extra
/// moves, the celebration and the result. Each group below names the file of level/hud/ that holds it; the references
/// are set by scenes/level/hud*.cpp.
class GameHuds : public Component {
public:
    /// How long the board's intro waits after the goal window has gone.
    static constexpr float introConditionTime = 0.75f;
    /// The flight time of what is sent from the tower to a counter.
    static constexpr float delayForUpdate = 0.25f;

    Ref<TigerControl> tigerControl;
    Ref<TigerHudControl> tigerHudControl;
    Ref<GameTutorial> gameTutorial;
    /// The tutorial's marks: a tap hint, and the two ends of a drag.
    Ref<Object> textTap, dragLeft, dragRight;

    // Moves, goals, score and health (counters.cpp).

    Ref<Object> statsWindow;
    /// The number of moves, and its caption.
    Ref<Text> timeText, movesText;
    Ref<MovesUIAnimation> movesAnimation;
    Ref<Object> infinite, shield;
    Ref<HintsManager> mainContionManager;
    Ref<Object> winConditionsZone;
    Ref<Text> actualPoints;
    Ref<Slider> starSliderBar;
    /// The marks on the score bar.
    std::array<Ref<Image>, 3> starSliders;
    /// The star that flies to a mark, and lights it.
    Ref<PickupStarAnimation> starFX;
    Ref<Object> healthGauge;
    Ref<Slider> healthSlider;
    Ref<Object> healthDrain, staminaDrain, staminaDepleated;
    /// The level's own moves, before any booster has added to them.
    int baseMoves = 0;

    void setConditions();
    void disableMovesLabel();
    void hitMoves();
    void showScore();
    /// A point of the canvas, and a point of the world just before the camera.
    Vec3 winConditionsPosition() const;
    Vec3 movesPosition() const;
    void lightStar(int index);
    void fillStars();
    void enableStarFX();
    void disableStarFX();
    void healthDrainSparks();
    void energyDrainSpark();
    void energyDepleatedSpark();

    // The start of a level (intro.cpp).

    Ref<Fader> alphaBackground;
    Ref<Object> initialWindowConditions;
    /// The goal window's panel, which later moves into the pause window.
    Ref<HintsManager> initialContionManager;
    Ref<UnlimitedPowerUpController> infinitePowerUps;

    void windowConditionEnter();
    void windowConditionOut();
    /// Presents the free boosters and those that were chosen before the level.
    void showInfinitePUs();

    // The pause window, which is also the result window, and the ways out of it (pause.cpp).

    Ref<Button> pauseButton;
    Ref<InGameWindow> pauseWindow;
    Ref<Text> titleText, statusText, messageText, objectivesLabel;
    Ref<Object> initialConditionPosition, conditionsBackPanel;
    /// The summary that the result's stars replace, and its lines.
    Ref<Object> testParent, starRow;
    Ref<Text> starsText, charsText, winersText, wavesText;
    Ref<Toggle> soundButton;
    Ref<Object> unpauseButon, repeatButon, exitButon, closeButon;
    Ref<WindowAnimation> floatMenu;
    Ref<Object> xMusic, xSound;
    Ref<WindowAnimation> _replayWindowAnimation;
    Ref<SetConditions> _setConditions;
    Ref<PowerUpActivation> _powerUpActivation;
    Ref<LoadLevel> _loadLevel;
    Ref<Text> actualBoosterCoinsLabel;
    bool paused = false;

    /// Called in every step in which the back key is held.
    void onBackKey();
    void openPause();
    void closePause();
    void onContinue();
    void onHome();
    void onRepeat();
    void onRepeatLevel();
    void onShare();
    /// Continues as soon as a shared score has gone out, or after three seconds. Until then `onContinue` is deaf.
    Routine waitingFBCoroutine();
    void onSkip();
    void onSound();
    void onOpenFloatMenu();
    void onCloseFloatMenu();
    void onSoundFloatMenu();
    void onMusicFloatMenu();

    // The win, the loss and the result (ending.cpp).

    Ref<Object> gameLogo;
    Ref<Button> skipButton;
    Ref<Text> tapToSkipTxt;
    Ref<CatCelebrationGift> celebrationGift;
    Ref<QiEndGameSpriteSwitch> spriteSwitch;
    Ref<Object> starsBG;
    std::array<Ref<Object>, 3> starAnims;
    /// Goes off at each star as it is lit.
    Template starSparkles;
    /// What only a win adds to the result: the cheering cat and the confetti.
    std::vector<Ref<Object>> winDecorations;
    Ref<Text> resultPoints;
    /// The row of a win, and the buttons in it that only some wins have.
    Ref<Object> winOptions, fbOptions, mapOption;
    Ref<Text> next;
    /// The card of the item that a new level gives; it takes the goals' place.
    Ref<Object> rewardReader;

    void doPellorPop();
    void loadReward();
    void showTapToSkipEnding();
    /// Hurries the ending bonus; once that is over, cuts the celebration short.
    void skipEnding();
    void onWin();
    void onLoose();
    /// `condition` is the key of the lose counter that ran out, or "voodie".
    void showLossCause(std::string_view condition);
    /// After a new level the road leads over the map, which has things to show; after an older one, straight on.
    void onNext();

    // The offer of extra moves (extra_moves.cpp).

    Ref<InGameWindow> moreMovesWindow;
    Ref<Text> actualCoinsLabel, noMoreMovesLabel, addFiveMovesLabel, newMovesCost, firstMovesCost;
    Ref<Object> addMovesButton, addMovesCloseButton, addMovesFreeButton, addMovesByVideoPanel;
    Ref<Object> plusFive, plusChance;
    int actualMovesCost = 0;

    void requestExtraMoves();
    void addExtraMoves();
    void cancelExtraMoves();
    /// A video pays for the extra moves, or doubles the endless level's coins.
    void ShowAd();

    // The endless level (endless.cpp).

    Ref<Object> EndlessRewardImg, rewardHintHud, rewardHintHudImage, rewardHintWindow;
    Ref<Text> rewardHintHudLabel, rewardHintWindowLabel, objectivesTempLabel;
    Ref<Object> rewardResultHint, rewardResultSilverHintImage, rewardResultGoldHintImage;
    Ref<Text> rewardResultSilverHintLabel, rewardResultGoldHintLabel;
    Ref<Object> claimDoubleOptions, claimOptions;
    Ref<Text> claimText;
    /// The silver coins collected.
    int rewardCounter = 0;

    void updateRewardCounter();
    /// Turns the run's silver into gold, five to one and rounded up. Only the first call pays.
    void payGoldCoins();
    void endlessWindowSetUp();
    void getDoubleReward();

    // The booster bar (booster_bar.cpp).

    struct BoosterButton {
        Ref<Button> button;
        Ref<Image> picture;
        /// Shown while the booster is armed.
        Ref<Object> selection;
        Ref<Image> badge;
        Ref<Text> count, freeText, freeTimer;
        Ref<Object> lock;
        /// Its places in portrait and in landscape.
        Ref<Object> positionV, positionH;
    };
    std::array<BoosterButton, 5> boosterButtons;
    Ref<Object> PUWindowV, PUWindowVpos, PUWindowH, PUWindowHpos, PUWindowHposEX;
    Ref<Object> powerUpDescriptionWindow;
    Ref<Image> powerUpImage2;
    Ref<Text> puTitle2, puDescription2;

    BoosterButton& buttonOf(Booster booster) { return boosterButtons[static_cast<int>(booster)]; }
    /// Arms the booster, disarms it, or offers to buy it.
    void onBooster(Booster booster);
    void resetPU();
    void hidePowerUpDescriptionWindow();
    /// Shuts a booster that the player has not been taught yet.
    void lockBooster(Booster booster);
    void disablePowerUps();
    void showAllowedBoosters();
    /// A won level takes the bar away first, and later the counters too.
    void disablePUPanels();
    void hidePUPanels();
    void goVertical() { layOutBar(false); }
    void goHorizontal() { layOutBar(true); }

    // Buying boosters, and the news of an achievement (purchases.cpp).

    Ref<InGameWindow> morePUPWindow;
    Ref<Image> powerUpImage;
    Ref<Text> actualCoinsPULabel, puTitle, puDescription, newPUCost, newPUCostOne;
    Ref<WindowAnimation> shopWindow, flashSale;
    /// The news stands where it hides no counter, and drops in over the result once they have gone.
    Ref<Object> achivementDescriptionWindow, newsInPlay, newsOverResult;
    Ref<Text> achivementTitleTxt, achivementDescriptionTxt;

    void addExtraPUP() { buyBoosters(3, actualPUCost); }
    void addExtraPUPOne() { buyBoosters(1, actualPUCostOne); }
    void cancelExtraPUP();
    /// For a booster's lesson: its stock becomes exactly one.
    void forceThreePowerUps(Booster booster);
    /// Reads the balance, and shows it in every window.
    int refreshCoins();
    void requestShop();
    /// After a visit to the shop: brings the coins up to date, and sounds. The second sounds a second later.
    void hideShop();
    void hideShopDelayed();
    void showAchivementDescriptionWindow(int index);
    /// Both notes at once, for a developer to look at.
    void forceShowWindows();

private:
    void onStart() override;
    void onUpdate() override;

    void placeStarMarks();
    void spark(std::string_view name, Object& overlay, float rise, float rest);

    std::vector<TypeOfPresent> setInfinitePowerUps();
    Routine consumePowerUpsCoroutine();

    /// Clears the way for a window that the level itself opens.
    void closeOpenWindows();
    void openReplayWindow();
    void showBanner(bool shown);

    Routine doPellorPopCoroutine();
    void startWinShow();
    Routine divideTimeForWinSecuence();
    Routine waitForWindow(float wait);
    Routine triggerStars(float delay);

    void choosePriceTier();
    void StartAdds();
    void showVideoOption(bool shown);
    void continueLevel();
    void onVideoRewarded();

    Routine exitFromEndlesCoroutine();
    void calcGoldCoins();
    Routine calcGoldCoinsCoroutine();
    Routine doubleEndlessCoinsCoroutine(int amount);
    void showGoldCoin(float punchTime);

    static void slideIn(Object& note);
    static void slideOut(Object& note);
    Routine tellNews();
    void slideInNews();
    void layOutBar(bool landscape);
    void showPowerUpDescriptionWindow(Booster booster);

    void setPUCost(Booster booster);
    void requestExtraPUP(Booster booster);
    void buyBoosters(int count, int price);

    bool waitingFB = false;
    bool hitCoolDown = true;
    int starCounter = 0;
    /// From `onWin` on.
    bool celebrating = false;
    bool firstTimeTier = false;
    bool doubleRewardVideo = false;
    bool rewardAnimCoolDown = true;
    bool goldPaid = false;
    /// The gold coins that the run has paid, and those shown so far.
    int goldCoins = 0;
    int lastGoldCounter = 0;
    bool barRemoved = false;
    Booster idPUPBuy = Booster::Wand;
    int actualPUCost = 0;
    int actualPUCostOne = 0;
    /// The achievements to announce, with the one on show in front.
    std::deque<int> news;
};
