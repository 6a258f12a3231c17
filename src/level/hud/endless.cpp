// GameHuds: the endless level, whose silver coins turn into gold when it ends.

#include "level/hud/common.h"
#include "platform/advertising.h"

using namespace surroundings;

namespace {

constexpr int silverPerGold = 5;
constexpr Vec3 coinPunch(0.2f);

/// The richer the haul, the gladder the mascot.
int mascotClipFor(int coins) {
    // The limits belong to the lower band: 6 coins give clip 10, 7 give clip 5, and 13 or more
    // give clip 2.
    return coins == 0 ? 14 : coins <= 6 ? 10 : coins <= 12 ? 5 : 2;
}

} // namespace

// While one punch waits or plays, further calls only refresh the labels, so punches never pile up.
// A true rewardAnimCoolDown means that the next punch may start, and the tween sets it again when
// it completes.
void GameHuds::updateRewardCounter() {
    show(rewardHintHudLabel, rewardCounter);
    show(rewardHintWindowLabel, rewardCounter);
    if (!std::exchange(rewardAnimCoolDown, false)) return;
    tween::punchScale(*rewardHintHudImage, coinPunch, 0.33f).delay(1).ownedBy(*this).onComplete([this] {
        rewardAnimCoolDown = true;
    });
}

// During an offer the level is given up at once. Otherwise a quarter of a second passes first,
// after the pause has begun to close.
Routine GameHuds::exitFromEndlesCoroutine() {
    closePause();
    if (theBoard().phase() != LevelPhase::Offer) co_await seconds(0.25f);
    cancelExtraMoves();
}

void GameHuds::payGoldCoins() {
    // The flag is set on the first payment in endless mode, so a second call cannot credit the
    // wallet again.
    if (!inEndlessMode() || std::exchange(goldPaid, true)) return;
    // Rounds up, so a started group of five earns a whole gold coin: 11 silver give (11 + 4) / 5 =
    // 3, and 0 give 0.
    goldCoins = (rewardCounter + silverPerGold - 1) / silverPerGold;
    wallet::change(goldCoins);
}

void GameHuds::calcGoldCoins() {
    rewardHintWindow->setActive(false);
    initialConditionPosition->setActive(false);
    rewardResultHint->setActive(true);
    show(rewardResultSilverHintLabel, rewardCounter);
    objectivesLabel->text = texts::game("yourReward");
    // Payment must come before the coroutine, which counts rewardCounter down to zero for show.
    payGoldCoins();
    run(calcGoldCoinsCoroutine());
}

Routine GameHuds::calcGoldCoinsCoroutine() {
    co_await seconds(1);
    int goldTransfer = 0;
    do {
        co_await seconds(0.1f);
        // The body runs once even without silver, and this keeps the counter from falling to -1.
        if (rewardCounter == 0) break;
        show(rewardResultSilverHintLabel, --rewardCounter);
        sounds().playCoinSoundSimple();
        if (++goldTransfer % silverPerGold == 0) showGoldCoin(0.5f);
    } while (rewardCounter > 0);
    // Silver left over from the last group of five earns one more coin, as in payGoldCoins. With 7
    // silver, one coin appears at the fifth and one here.
    if (goldTransfer % silverPerGold != 0) show(rewardResultGoldHintLabel, ++lastGoldCounter);

    co_await seconds(0.45f);
    tween::scale(*rewardResultSilverHintImage, 0.f, 0.33f);
    tween::move(*rewardResultGoldHintImage, Vec3(0), 0.4f);
    playMascotClip(mascotClipFor(lastGoldCounter));
}

void GameHuds::showGoldCoin(float punchTime) {
    tween::punchScale(*rewardResultGoldHintImage, coinPunch, punchTime);
    audio::play(sounds().rewardDestroy);
    show(rewardResultGoldHintLabel, ++lastGoldCounter);
}

void GameHuds::endlessWindowSetUp() {
    for (const Ref<Object>& each : {winOptions, repeatButon, exitButon, closeButon, unpauseButon})
        each->setActive(false);
    messageText->text = texts::game("keepEndless");
    // Reads goldCoins, so payGoldCoins has to have run before.
    const bool canDouble = goldCoins > 0 && mayShowVideos() && platform::advertising().rewardedVideoReady();
    claimDoubleOptions->setActive(canDouble);
    claimOptions->setActive(!canDouble);
    if (goldCoins == 0) claimText->text = texts::game("continue");
}

void GameHuds::getDoubleReward() {
    claimDoubleOptions->setActive(false);
    claimOptions->setActive(true);
    // Set before the video is asked for, because onVideoRewarded tells by it whether to pay coins
    // or to continue the level.
    doubleRewardVideo = true;
    ShowAd();
}

// Only the display counts up here. onVideoRewarded has already credited the whole amount to the
// wallet.
Routine GameHuds::doubleEndlessCoinsCoroutine(int amount) {
    for (; amount > 0; --amount) {
        co_await seconds(0.25f);
        showGoldCoin(0.25f);
    }
}
