// GameHuds: the offer to play on after a loss, for coins or for a video.

#include "core/global.h"
#include "economy/rewarded_video.h"
#include "economy/take_time.h"
#include "level/hud/common.h"
#include "level/hud_pieces.h"
#include "online/internet_class.h"
#include "storage/save_format.h"

using namespace surroundings;

namespace {

constexpr int lastLevelWithFreeOffer = 20;
constexpr int plentyOfLives = 4;
constexpr int thanksClip = 4;

// `counter` names an entry of the level's loose conditions, and the two keys name texts.
// `givesMoves` chooses between the plusFive and plusChance pictures.
struct Offer {
    const char* counter;
    const char* reasonKey;
    const char* offerKey;
    bool givesMoves;
};

/// The first whose counter has run out is made. With none, the invaders have won.
constexpr Offer offers[] = {
    {"moves", "NoMoves", "AddFiveMoves", true},
    {"bbombs", "BBomb", "windBombsBack", false},
    {"pool8s", "pool8", "AddFiveMoves8", false},
    {"voodieBallons", "voodieBallons", "AddFiveMovesB", false},
};
// Stands apart from the table because it depends on winChars reaching towerHealt, not on a
// counter.
constexpr Offer invasionOffer{"", "invasion", "AddFiveMovesV", false};

// The order of the table decides when several counters are at zero: with both "moves" and "bbombs"
// spent, the offer is for moves. Null means that no reason was found.
const Offer* offerToMake() {
    for (const Offer& offer : offers)
        if (levelData().looseConditions[offer.counter] == 0) return &offer;
    return game().winChars >= game().towerHealt ? &invasionOffer : nullptr;
}

} // namespace

void GameHuds::choosePriceTier() {
    const int highest = game().maxLevel;
    // The first tier lasts up to level 20 as long as no level has been continued. On level 1 it
    // holds even after a continuation.
    firstTimeTier = highest <= lastLevelWithFreeOffer && (saved::levelsContinued.get() == 0 || highest == 1);
    Global::INITIAL_EXTRA_MOVES_COST =
        firstTimeTier ? Global::FT_INITIAL_EXTRA_MOVES_COST : Global::LT_INITIAL_EXTRA_MOVES_COST;
    Global::INCREMENT_EXTRA_MOVES_COST =
        firstTimeTier ? Global::FT_INCREMENT_EXTRA_MOVES_COST : Global::LT_INCREMENT_EXTRA_MOVES_COST;
    // This is the price before the first raise. requestExtraMoves adds the increment before it
    // shows the price, so a start of 10 with steps of 5 would ask 15, then 20.
    actualMovesCost = *Global::INITIAL_EXTRA_MOVES_COST;
    addMovesFreeButton->setActive(firstTimeTier);
    addMovesCloseButton->setActive(!firstTimeTier);
}

void GameHuds::StartAdds() {
    // On a level already passed, the video needs no further condition. On the newest one it also
    // takes few lives or endless mode, and a valid extra move.
    const bool dailyVideo = (TakeTime::lives() < plentyOfLives || inEndlessMode()) && game().isValidExtraMove();
    showVideoOption(mayShowVideos() && game().maxLevel >= Global::MIN_LEVEL_FOR_CONTINUE_BY_VIDEO &&
                    (dailyVideo || game().level < game().maxLevel));
}

void GameHuds::showVideoOption(bool shown) {
    addMovesByVideoPanel->setActive(shown);
    // The video takes the place of the button for coins, and the first tier keeps that button
    // hidden in either case.
    addMovesButton->setActive(!shown && !firstTimeTier);
}

void GameHuds::requestExtraMoves() {
    // Counts a highest level once, however many offers are made on it. choosePriceTier reads this
    // count.
    if (saved::lastLevelContinued.get() != game().maxLevel) {
        saved::levelsContinued.set(saved::levelsContinued.get() + 1);
        saved::lastLevelContinued.set(game().maxLevel);
    }
    // When no reason is found, the labels and pictures keep what they last showed.
    if (const Offer* offer = offerToMake()) {
        noMoreMovesLabel->text = texts::game(offer->reasonKey);
        addFiveMovesLabel->text = texts::game(offer->offerKey);
        plusFive->setActive(offer->givesMoves);
        plusChance->setActive(!offer->givesMoves);
    }
    refreshCoins();
    actualMovesCost += *Global::INCREMENT_EXTRA_MOVES_COST;
    show(newMovesCost, actualMovesCost);
    show(firstMovesCost, actualMovesCost);
    // An invader may have arrived while the player looked at a booster's price, or at the shop.
    closeOpenWindows();
    // Has to follow closeOpenWindows, which would otherwise hide this window too.
    moreMovesWindow->openWindow();
}

void GameHuds::addExtraMoves() {
    if (theBoard().phase() != LevelPhase::Offer) return;
    // Compares with a freshly read balance. When it falls short, nothing is charged and the offer
    // is not closed.
    if (refreshCoins() < actualMovesCost) return requestShop();
    wallet::change(-actualMovesCost);
    if (actualMovesCost > 0) sounds().playBuyItem();
    continueLevel();
}

void GameHuds::continueLevel() {
    game().GA_extraMoves(actualMovesCost);
    moreMovesWindow->closeWindow();
    showVideoOption(false);
    // revive may restore something other than moves, so the counter is compared before and after,
    // and its animation plays only for a real gain.
    const int movesBefore = movesLeft();
    game().towerControll->revive();
    if (movesLeft() > movesBefore) movesAnimation->GetExtraMoves();
    playMascotClip(thanksClip);
}

void GameHuds::cancelExtraMoves() {
    moreMovesWindow->closeWindow();
    game().towerControll->cancelExtraMoves();
}

void GameHuds::ShowAd() {
    // There is one try. If no reward comes of it, the offer stays, for coins.
    showVideoOption(false);
    if (mayShowVideos() && InternetClass::hasConnection())
        rewardedVideo::show(*this, nullptr, [this] { onVideoRewarded(); });
}

// Serves both kinds of video. A video for extra moves counts only if the offer still stands when
// the reward arrives. Taking the increment off again means that a price of 15 with steps of 5 goes
// back to 10, and the next offer asks 15 once more.
void GameHuds::onVideoRewarded() {
    game().afView("INGAME", true);
    if (doubleRewardVideo) {
        wallet::change(goldCoins);
        run(doubleEndlessCoinsCoroutine(goldCoins));
    } else if (theBoard().phase() == LevelPhase::Offer) {
        game().saveExtraMove();
        // A video does not raise the next price.
        actualMovesCost -= *Global::INCREMENT_EXTRA_MOVES_COST;
        continueLevel();
    }
}
