/*
 * Plays levels through the HUD and checks what the player sees and is paid: results and stars,
 * goal counters, achievement news, the offer to play on after a loss, and the rewards of the
 * endless level. Most tests open a level on a small board of their own, then reach into the game's
 * shared state to bring about a win, a loss or a reward without playing for it. The driver's
 * script lines do the tapping and waiting, and many of them hold expectations too.
 */
#include "board/surroundings.h"
#include "engine/camera.h"
#include "engine/canvas/text.h"
#include "engine/canvas/widget.h"
#include "engine/screen.h"
#include "level/effects/vanishing_label.h"
#include "level/hint.h"
#include "platform/preferences.h"
#include "platform/sound_output.h"
#include "playtest/driver.h"
#include "storage/sql_query.h"

#include <gtest/gtest.h>

#include <set>

using namespace surroundings;
using platform::prefs;

namespace {

// Sets the progress and swaps in a test board before the level opens, because the level is built
// from the board that is in place at that moment.
void enter(Driver& player, int won, int level, const std::string& board) {
    const std::string number = std::to_string(level);
    player.run("progress " + std::to_string(won) + "\n template " + number + " tests/play/level/" + board +
               ".csv\n level " + number);
}

// The points are a head start and the moves that follow may add to them, so callers read the final
// number from game() afterwards.
void winWith(Driver& player, int points) {
    game().actualPoints = points;
    player.run("tap cell 0 0\n autoplay");
}

TEST(LevelResult, KeepsTheBestRunAcrossARestart) {
    Driver player;
    enter(player, 11, 12, "easy");
    winWith(player, levelData().star2);
    const int best = game().actualPoints;
    const int stars = game().stars;
    ASSERT_GE(stars, 2);

    // Quitting and starting again leaves only what was stored. The weaker run that follows must
    // not overwrite it, whereas the third, from star3 upwards, must.
    player.run("quit\n start\n level 12");
    winWith(player, 0);
    EXPECT_EQ(SqlQuery::getScore(12), best);
    EXPECT_EQ(SqlQuery::getStars(12), stars);

    player.run("level 12");
    winWith(player, levelData().star3);
    EXPECT_EQ(SqlQuery::getScore(12), game().actualPoints);
    EXPECT_EQ(SqlQuery::getStars(12), 3);
}

TEST(LevelResult, AWinBehindThePauseWindowIsNotLost) {
    Driver player;
    enter(player, 11, 12, "easy");
    player.run("tap Pause\n wait 1");
    // The goal is met while the pause window covers the board. The window has to give way, and the
    // win must count without costing one of the 5 lives.
    levelData().updateWinCondition("color1", 4);
    player.run("wait 1\n expect hidden PauseWindow\n autoplay\n expect progress.story 12\n expect pref Lifes 5");
}

/// Notes what is played.
class Listener : public SoundOutput {
public:
    // Keeps a reference, so the set must outlive the listener.
    explicit Listener(std::set<std::string>& heard) : heard(heard) {}

    Voice start(const std::string& name, const Playback& /*playback*/) override {
        heard.insert(name);
        // One number does for all sounds, as adjust and stop ignore it.
        return 1;
    }
    void adjust(Voice /*voice*/, float /*volume*/, float /*pitch*/) override {}
    void stop(Voice /*voice*/) override {}
    void setMasterVolume(float /*volume*/) override {}

private:
    std::set<std::string>& heard;
};

TEST(LevelResult, ALossIsNotCheered) {
    for (const bool won : {false, true}) {
        Driver player;
        enter(player, 30, 25, won ? "easy" : "hopeless");
        // Enough for three stars even in the lost game, so only the result can hold back the
        // cheering.
        game().actualPoints = levelData().star3;
        player.run("autoplay");
        std::set<std::string> heard;
        // Installed once the board is finished, so only the sounds of the result are noted.
        audio::setOutput(std::make_unique<Listener>(heard));
        if (!won) player.run("tap ExtraMovesWindow/Close");
        player.run("wait visible PauseWindow\n wait 4");
        // Takes the listener away before the set it writes to goes out of scope.
        audio::setOutput(nullptr);
        EXPECT_EQ(heard.contains(sounds().tigerSounds.at(2).name), won);
        if (!won) EXPECT_FALSE(heard.contains(sounds().starSounds.at(0).name));
        EXPECT_EQ(hud().starAnims[2]->scale().x > 0, won);
    }
}

TEST(LevelResult, APathModeWinAddsItsCoinsToTheWallet) {
    Driver player;
    player.run("progress 30\n pref coins 500\n older level 1 path");
    game().coinsCount = 7;
    game().winSecuenceFire = true;
    // The 7 coins of this run join the 500 in the wallet when the level is left.
    rig().exitReferences();
    player.run("expect pref coins 507");
}

TEST(GoalSlot, FollowsFallsAMomentLaterAndNeverRises) {
    Driver player;
    enter(player, 11, 12, "roomy");
    const Hint& slot = *hud().mainContionManager->m_hintsArray[0];
    // Changes the counter, lets the given time pass and returns the number that the slot shows by
    // then.
    const auto shownAfter = [&](int counter, float time) {
        levelData().setWinCondition("color1", counter);
        player.wait(time);
        return slot.m_amountText->text;
    };
    EXPECT_EQ(shownAfter(7, 0.1f), "900");
    // The 7 set 0.3 seconds ago has arrived, while the 5 set 0.2 seconds ago has not.
    EXPECT_EQ(shownAfter(5, 0.2f), "7");
    EXPECT_EQ(shownAfter(5, 0.5f), "5");
    // A counter that goes up again is ignored.
    EXPECT_EQ(shownAfter(9, 0.5f), "5");
    // At zero a tick takes the place of the number.
    shownAfter(0, 0.5f);
    player.run("expect visible HudGoals/Goal1/Tick\n expect hidden HudGoals/Goal1/Label");
    EXPECT_TRUE(hud().initialContionManager->m_hintsArray[0]->m_achieved) << "the pause would celebrate it again";
}

TEST(AchievementNews, HidesNoNumberInAnyWindow) {
    Driver player;
    player.run("progress 479\n level 480");
    for (const char* window : {"540 960", "400 1000", "640 700", "700 640", "960 540", "1300 400"}) {
        SCOPED_TRACE(window);
        player.run("window " + std::string(window));
        levelData().forceAchivementWindow();
        player.run("wait 1\n expect visible Achievement");
        const Box2 news = player.object("Achievement").get<Widget>().screenRect();
        // Cutting the news to the screen changes nothing only if all of it is on the screen.
        EXPECT_EQ(news.intersection({{0, 0}, screen::size()}), news);
        // Texts that are switched off cannot be covered, so only those active in the tree are
        // compared.
        for (const char* part : {"Stats", "PUWindowV", "PUWindowH", "Menu"})
            for (const Text* text : player.object(part).allBelow<Text>())
                if (text->object().isActiveInTree())
                    EXPECT_TRUE(text->object().get<Widget>().screenRect().intersection(news).empty()) << text->text;
        // The news must be gone before the next window size asks for it again.
        player.run("wait hidden Achievement");
    }
}

TEST(AchievementNews, IsHiddenByNoWindow) {
    Driver player;
    player.run("pref ContinuesByLevel 3");
    // A board that cannot be won brings the offer of extra moves, the first window the news has to
    // wait for.
    enter(player, 19, 20, "hopeless");
    player.run("autoplay");
    levelData().forceAchivementWindow();
    player.run("wait 1\n expect hidden Achievement\n tap ExtraMovesWindow/Close\n wait visible PauseWindow\n wait 1");
    // The news forced during the offer was kept and comes first; the level just reached follows
    // it.
    player.run("expect text Achievement/Text \"Reach Level 50\"");
    // A loss has reached its level too.
    player.run("wait 3\n expect text Achievement/Text \"Reach Level 20\"");
    for (const char* window : {"540 960", "960 540"}) {
        player.run("window " + std::string(window) + "\n wait 0.1");
        const Box2 news = player.object("Achievement").get<Widget>().screenRect();
        EXPECT_TRUE(player.object("PauseWindow/Frame").get<Widget>().screenRect().intersection(news).empty());
    }
}

TEST(ComboLabel, StaysOnTheScreen) {
    Driver player;
    enter(player, 11, 12, "roomy");
    VanishingLabel& label = *theBoard().comboLabel;
    // Two columns away from the front, where a label placed right at the cube could leave the
    // screen.
    for (const int column : {7, 23}) {
        label.playVanishingLabel(theBoard().pointAt({4, column}, &Block::jumpPoint), 25);
        // A distance of 0.4 from the middle keeps the label's position between 10 and 90 percent
        // of the width.
        EXPECT_NEAR(Camera::main()->toScreen(label.object().worldPosition()).x / screen::size().x, 0.5f, 0.4f);
    }
}

TEST(ExtraMovesOffer, PromisesMovesOnlyWhereItGivesThem) {
    struct Loss {
        const char* counter;
        const char* gain;
        // Stays 0 for losses that are undone in another way than by moves.
        int movesGiven = 0;
    };
    for (const Loss& loss : {Loss{"moves", "Add 5 Moves", 5}, Loss{"bbombs", "Wind the Bombs back and play on!"},
                             Loss{"pool8s", "Forget that Poison Candy and play on!"},
                             Loss{"voodieBallons", "Forget that Balloon and play on!"},
                             Loss{"invasion", "Knock the Bandits back down!"}}) {
        SCOPED_TRACE(loss.counter);
        Driver player;
        enter(player, 30, 31, "roomy");
        // Compared as a string, because two character pointers may differ for equal text. This
        // loss depends on the number of characters against the tower's health; the others use up
        // all that is left of their own counter.
        if (loss.counter == std::string("invasion"))
            game().winChars = game().towerHealt;
        else
            levelData().updateLooseCondition(loss.counter, levelData().looseConditions[loss.counter]);
        // 45 coins are exactly the price, so the wallet must be empty afterwards.
        player.run("pref coins 45\n wait tappable AddMoves");
        EXPECT_EQ(hud().addFiveMovesLabel->text, loss.gain);
        EXPECT_EQ(hud().plusFive->isActive(), loss.movesGiven > 0);
        EXPECT_EQ(hud().plusChance->isActive(), loss.movesGiven == 0);

        // Read before the tap, so that the difference is what the purchase gave: 5 for "moves",
        // otherwise 0.
        const int before = movesLeft();
        player.run("tap AddMoves\n wait board\n expect level.result playing\n expect pref coins 0");
        EXPECT_EQ(movesLeft() - before, loss.movesGiven);
    }
}

TEST(ExtraMovesOffer, ComesAfterWhatIsOpenHasClosed) {
    Driver player;
    enter(player, 30, 31, "roomy");
    player.run("tap ColPU\n tap BuyOne\n wait visible SpecialOffer");
    // Uses up every remaining move while the special offer is still open.
    levelData().updateLooseCondition("moves", movesLeft());
    // A length of 1 shows that the two windows were not stacked on each other.
    player.run("wait tappable AddMoves\n wait 1\n expect windows.length 1");
    player.run("tap AddMoves\n wait tappable SpecialOffer/Close");
    // The loss is reported while the special offer is open once more. In the end only the pause
    // window may be there.
    theBoard().looseSecuence();
    player.run("wait visible PauseWindow\n wait 1\n expect windows.length 1");
}

TEST(EndlessLevel, NeitherTakesNorPromisesMoves) {
    Driver player;
    player.run("pref NumberBombsPowers 2\n pref BombPowerActive 1");
    enter(player, 30, GameControll::endlessLevel, "endless");
    // Still the 2 from before: entering the endless level has used none up.
    player.run("expect pref NumberBombsPowers 2");
    levelData().updateLooseCondition("bbombs", 1);
    player.run("wait visible PlusChance\n expect hidden PlusFive");
    // A digit 5 anywhere in the label would promise moves that this level does not give.
    EXPECT_EQ(hud().addFiveMovesLabel->text.find('5'), std::string::npos);
}

TEST(EndlessLevel, PaysForItsSilverRoundedUpAndDoublesAllOfItForAVideo) {
    Driver player;
    enter(player, 10, GameControll::endlessLevel, "endless");
    // Five silver make one coin, so 62 come to 12.4, rounded up to 13.
    hud().rewardCounter = 62;
    const int before = prefs().getInt("coins");
    player.run("tap Pause\n tap Home\n wait tappable Double");
    // The 13 are paid before anything is claimed, so the video adds only the second 13.
    EXPECT_EQ(prefs().getInt("coins"), before + 13);
    EXPECT_EQ(hud().rewardResultGoldHintLabel->text, "0");
    player.run("tap Double\n wait 15\n expect text Gold 26");
    EXPECT_EQ(prefs().getInt("coins"), before + 26);
    // The volume must be full again after the video.
    EXPECT_EQ(audio::masterVolume(), 1);
}

TEST(EndlessLevel, OffersToDoubleOnlyWhatItCan) {
    // Doubling needs something to double, consent to data collection and a connection. Each case
    // lacks one of them.
    const struct {
        int silver;
        const char* obstacle;
    } cases[] = {{0, ""}, {5, "pref allowDataCollection 0"}, {5, "offline"}};
    for (const auto& [silver, obstacle] : cases) {
        SCOPED_TRACE(obstacle);
        Driver player;
        player.run("progress 10");
        player.run(obstacle);
        player.run("level 10000");
        hud().rewardCounter = silver;
        player.run("tap Pause\n tap Home\n wait 5\n expect hidden Double");
        // With nothing earned the button offers to continue, since there is nothing to claim.
        player.run(silver > 0 ? "expect text ClaimDoubled Claim" : "expect text ClaimDoubled Continue");
        player.run("tap ClaimDoubled");
    }
}

TEST(EndlessLevel, PaysAlikeHoweverItIsLeftButClosingTheGameTakesNoLife) {
    // Each way of leaving with the lives expected after it, out of 5. Quitting outright is free,
    // but quitting after the game has lost the focus costs one.
    const std::pair<const char*, const char*> ways[] = {
        {"tap Home\n wait 5", "4"}, {"tap Repeat\n wait board", "4"}, {"quit", "5"}, {"focus lost\n quit", "4"}};
    for (const auto& [way, lives] : ways) {
        SCOPED_TRACE(way);
        Driver player;
        enter(player, 10, GameControll::endlessLevel, "endless");
        hud().rewardCounter = 12;
        game().actualRunChallengeCounter = 7;
        player.run(std::string("pref coins 0\n pref contestInternalScore 0\n tap Pause\n wait 1\n ") + way);
        // 12 silver make 2.4 coins, rounded up to 3, and the run's counter of 7 goes to the
        // contest, whichever way was taken.
        player.run("expect pref coins 3\n expect pref contestInternalScore 7");
        player.run(std::string("expect pref Lifes ") + lives);
    }
}

TEST(EndlessLevel, PaysWhenItIsLeftByThePauseOverItsOffer) {
    Driver player;
    enter(player, 10, GameControll::endlessLevel, "endless");
    hud().rewardCounter = 12;
    const int before = prefs().getInt("coins");
    levelData().updateLooseCondition("moves", movesLeft());
    // Back opens the pause on top of the offer, so the level is left without the offer ever being
    // answered.
    player.run("wait visible ExtraMovesWindow\n wait 1\n back\n tap Home\n wait 5");
    // Paid already, before Claim is tapped.
    EXPECT_EQ(prefs().getInt("coins"), before + 3);
    player.run("expect hidden ExtraMovesWindow\n tap Claim\n wait scene IntroGame");
}

} // namespace
