/*
 * Brings two independent roads together: one starts a background load through the game controller,
 * the other decides when that scene may appear. The second road is a timed wait, a press of a
 * button or the end of an interstitial, and each of them ends in `release`. The flags
 * `loadStarted` and `releaseWaiting` let the roads finish in either order. The controller keeps a
 * reference to this screen, so that it can take the banner down when the scene comes.
 */
#include "core/loading_game_controll.h"

#include "core/controller_access.h"
#include "core/global.h"
#include "core/startup/curtain.h"
#include "data/texts.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/tween.h"
#include "online/internet_class.h"
#include "platform/advertising.h"
#include "platform/connectivity.h"
#include "platform/links.h"
#include "platform/log.h"
#include "platform/random.h"
#include "platform/settings.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"

#include <algorithm>
#include <utility>

using surroundings::game;

namespace {

constexpr float openingTime = 2;
constexpr float shortPause = 0.1f;
// Counted from the opening wait: the load starts after 2 + 0.1 seconds, and the timed road
// releases it after 2 + 3 = 5.
constexpr float loadingTime = 3;
/// Above this level, a player who has never logged in is offered to.
constexpr int veteranLevel = 1000;

bool getsBanners() {
    return game().allowDataCollection && GameControll::getPurchasesCount() == 0 &&
           game().maxLevel >= Global::MIN_LEVEL_FOR_BANNER;
}

} // namespace

void LoadingGameControll::onStart() {
    run(initLoadCoroutine());
    curtain::open();
}

Routine LoadingGameControll::initLoadCoroutine() {
    if (!intro) loadTutorials();
    showSpinner(false);
    const bool neverLoggedIn = saved::playerId.get().empty();
    co_await seconds(openingTime);
    // The stored level is the last one reached, so one more is the newest. A stored 0 gives 1, a
    // new player; a stored 1000 gives 1001, the first to pass the veteran test.
    const int maxLevel = SqlQuery::getMaxLevel(game().currentMap()) + 1;
    initButtons(neverLoggedIn && maxLevel > veteranLevel);
    co_await seconds(shortPause);

    if (!intro) {
        // `typeGameplay` is an enum, which picks the overload that loads the level in the
        // background. The overload that takes a string would open the loading screen again.
        game().loadLevelAsync(game().level, game().typeGameplay);
    } else if (maxLevel <= 1 && game().currentMap() == MapKind::Story) {
        game().firstPlay = true;
        game().loadLevelAsync(maxLevel, game().typeGameplay);
    } else {
        game().loadMap();
    }
    loadStarted = true;
    // Catches up on a release that came during the short pause, when the controller had no
    // operation for this load yet.
    if (releaseWaiting) release(nullptr);
}

void LoadingGameControll::initButtons(bool offersLogin) {
    // Both branches end up clearing `firstIntroLoad`, so the offer is not repeated while that flag
    // stays down. The test of `buttonSet` keeps a screen without buttons on the timed road.
    if (offersLogin && game().firstIntroLoad && buttonSet && !game().firstPlay)
        showButtons();
    else
        run(waitForMusicCoroutine());
}

Routine LoadingGameControll::waitForMusicCoroutine() {
    showSpinner(true);
    // Must come before `firstIntroLoad` is cleared below: ShowBanner does nothing while the flag
    // is up, so the first intro stays free of banners.
    ShowBanner();
    game().setLoaderSummoner(this);
    co_await seconds(loadingTime);
    game().firstIntroLoad = false;
    release(this);
}

void LoadingGameControll::release(LoadingGameControll* loader) {
    if (loadStarted)
        game().activeAsyncLoadedScene(loader);
    else
        releaseWaiting = true;
}

void LoadingGameControll::showSpinner(bool shown) {
    selectedLoader->setActive(shown);
    selectedTiger->setActive(shown);
}

void LoadingGameControll::showButtons() {
    playText->text = texts::game("jugar");
    conectText->text = texts::game("conect2");
    policyText->text = texts::game("policy");
    policyText->object().setActive(true);
    buttonSet->setActive(true);
    tween::scale(*buttonSet, 1.f, 0.2f);
    game().firstIntroLoad = false;
}

void LoadingGameControll::OnPlayButton() {
    buttonSet->setActive(false);
    showSpinner(true);
    // Null, because this road has shown no banner that the controller would have to hide.
    release(nullptr);
}

void LoadingGameControll::OnConectButton() {
    game().autoFireLogin = true;
    OnPlayButton();
}

int LoadingGameControll::tipFor(int level, int newestLevel, Random& random) {
    constexpr std::pair<int, int> fixedTips[] = {{18, 1}, {20, 2},  {22, 5},  {25, 1},
                                                 {30, 2}, {160, 6}, {251, 7}, {252, 7}};
    // These levels skip the checks below: level 25 gives tip 1 whatever the newest level is.
    for (const auto& [fixedLevel, tip] : fixedTips)
        if (level == fixedLevel) return tip;
    // By tip, the newest level from which it is true. From the fifth on, the tips also wait for a level that late.
    // clang-format off
    constexpr int trueFrom[] = {Global::MIN_LEVEL_FOR_PU_ARROWS, Global::MIN_LEVEL_FOR_PU_BOMBS,
                                Global::MIN_LEVEL_FOR_PU_COLOR, 0, 22, 160, 251};
    // clang-format on
    std::vector<int> fitting;
    // For level 40 and newest level 200, tips 1 to 4 are measured against 200 and the later ones
    // against min(40, 200) = 40. Tip 5 fits, as 22 <= 40, but 6 and 7 do not. Tip 4 starts from 0,
    // so the list handed to `pick` is not empty for a newest level of 0 or more.
    for (int tip = 1; tip <= std::ssize(trueFrom); ++tip)
        if (trueFrom[tip - 1] <= (tip < 5 ? newestLevel : std::min(level, newestLevel))) fitting.push_back(tip);
    return random.pick(fitting);
}

void LoadingGameControll::loadTutorials() {
    const int newestLevel = SqlQuery::getMaxLevel(game().currentMap()) + 1;
    // One number names both halves, so they cannot drift apart: tip 3 takes the picture
    // "Tutorials/3" and the text "loadingTip_3".
    const std::string number = std::to_string(tipFor(game().level, newestLevel, platform::decorRandom()));
    imageA->picture = "LoadingGame/Tutorials/" + number;
    tipText->text = texts::game("loadingTip_" + number);
}

void LoadingGameControll::ShowBanner() {
    if (game().firstIntroLoad || bannerOnScene || !getsBanners()) return;
    bannerOnScene = true;
    platform::advertising().showBanner();
}

void LoadingGameControll::HideBanner() {
    // Both the release and the end of the load may call this, and the flag makes the second call
    // do nothing.
    if (!bannerOnScene || !getsBanners()) return;
    bannerOnScene = false;
    platform::advertising().hideBanner();
}

void LoadingGameControll::ShowAdInterstitial() {
    platform::Advertising& ads = platform::advertising();
    const bool allowed =
        game().allowDataCollection && platform::connectivity().reachable() && InternetClass::hasConnection();
    if (allowed) ads.loadInterstitial();
    // There is no waiting for the advertisement: if it is not ready right after the request, the
    // timed road takes over.
    if (!allowed || !ads.interstitialReady()) {
        run(waitForMusicCoroutine());
        return;
    }

    GameControll::pauseAudioOnVideo();
    ads.showInterstitial([screen = Ref<LoadingGameControll>(this)](platform::AdResult result) {
        // The sound comes back even if this screen has gone in the meantime.
        GameControll::restoreAudioAfterVideo();
        // A result that repeats after a counted one must not start the game twice. A failed one is
        // not counted, but still goes on to the game.
        if (!screen || screen->interstitialCounted) return;
        if (result != platform::AdResult::Failed) {
            screen->interstitialCounted = true;
            game().afView("INLOADING", false);
        }
        screen->runGame();
    });
    GameControll::saveExtraMove();
}

void LoadingGameControll::runGame() {
    run(runGameCoroutine());
}

Routine LoadingGameControll::runGameCoroutine() {
    game().setLoaderSummoner(this);
    co_await seconds(shortPause);
    release(this);
}

void LoadingGameControll::comment() {
    game().GA_Comment("LoadingScreen");
    logInfo("Opening the store page for a rating");
    platform::links().open(platform::settings().get("storePageUrl"));
}
