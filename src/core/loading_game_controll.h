#pragma once

#include "engine/object.h"

class Image;
class Random;
class Text;

/// Runs the two screens that stand before a load. The intro preloads the map, or level 1 for a new player; the loading
/// screen shows a tip and preloads the chosen level. Both let that scene come after five seconds, except that a veteran
/// who has never logged in is first offered to connect.
class LoadingGameControll : public Component {
public:
    bool intro = false;

    /// The tip's picture and its words. The intro has none.
    Ref<Image> imageA;
    Ref<Text> tipText;
    /// The spinner and the mascot, which show while the next scene loads.
    Ref<Object> selectedLoader;
    Ref<Object> selectedTiger;
    /// The play and connect buttons, with their words. Optional.
    Ref<Object> buttonSet;
    Ref<Text> playText;
    Ref<Text> conectText;
    Ref<Text> policyText;

    void OnPlayButton();
    void OnConectButton();
    /// Opens the game's store page, for a rating.
    void comment();

    void ShowBanner();
    void HideBanner();
    /// Goes on to the next scene after an interstitial, or by the timed road if there is none.
    void ShowAdInterstitial();
    void runGame();

    /// Which of the seven tips to show before a level. It is true for a player whose newest level this is.
    static int tipFor(int level, int newestLevel, Random& random);

private:
    void onStart() override;

    void loadTutorials();
    void initButtons(bool offersLogin);
    void showButtons();
    void showSpinner(bool shown);
    void release(LoadingGameControll* loader);

    Routine initLoadCoroutine();
    Routine waitForMusicCoroutine();
    Routine runGameCoroutine();

    bool bannerOnScene = false;
    bool interstitialCounted = false;
    bool loadStarted = false;
    /// The scene was released before its load began.
    bool releaseWaiting = false;
};
