/*
 * Runs GameControll inside a driven game and checks its lasting state: the sound switches, stars,
 * play time, powers, cats, purchases, statistics and daily limits. Most tests get the controller
 * from launch(). Preferences that it should pick up are written before the first launch, and a
 * restart is played by driver.quit() followed by another launch(). The tests of daily limits,
 * rewards and worlds call static functions and need no controller.
 */
#include "core/game_controll.h"

#include "core/data_base.h"
#include "core/sound_on_off.h"
#include "economy/type_of_present.h"
#include "engine/audio.h"
#include "engine/scene.h"
#include "platform/advertising.h"
#include "platform/local/event_log.h"
#include "platform/preferences.h"
#include "playtest/driver.h"
#include "scenes/catalogue.h"
#include "scenes/controller.h"
#include "storage/preference_arrays.h"

#include <gmock/gmock.h>

#include <set>

using namespace testing;
using platform::prefs;

namespace {

/// Launches the game into a scene that holds nothing but the controller.
class GameController : public Test {
protected:
    GameControll& launch() {
        catalogue::defineAll();
        // Several tests launch more than once, so the scene is defined only if it does not exist
        // yet.
        if (!scenes::exists("OnlyController"))
            scenes::define("OnlyController", [](Scene& scene) { addController(scene, "music/map"); });
        driver.goTo("OnlyController");
        // Lets the scene open and its objects start before the instance is dereferenced.
        driver.step(2);
        return *GameControll::instance;
    }

    static std::vector<std::string> events(const std::string& name) {
        std::vector<std::string> lines = platform::event_log::lines();
        // The name is searched for with its quotes, so a longer name that merely contains it does
        // not count.
        std::erase_if(lines, [&](const std::string& line) { return line.find('"' + name + '"') == std::string::npos; });
        return lines;
    }

    Driver driver;
};

TEST_F(GameController, ACopyHandsOverItsMusicAndChangesNothingElse) {
    GameControll& first = launch();
    // This value and the preference below are set after the first controller has started. If the
    // second launch replaced it or made it load again, the count of 7 would be lost or data
    // collection would be switched on.
    first.videoCatCount = 7;
    prefs().setInt("allowDataCollection", 1);

    EXPECT_EQ(&launch(), &first);
    EXPECT_THAT(scenes::findComponents<GameControll>(), SizeIs(1));
    EXPECT_TRUE(first.musicAudioSource->isPlaying());
    EXPECT_EQ(first.videoCatCount, 7);
    EXPECT_FALSE(first.allowDataCollection);
    EXPECT_FALSE(platform::advertising().started());
    EXPECT_EQ(first.typeGameplay, GameControll::gamplayType::Defend);
}

TEST_F(GameController, TheSwitchesHoldAfterARestartAndThePanelShowsThem) {
    launch().disableMusic();
    GameControll::instance->disableSound();
    // Ends the whole game, so the switches can only come back from what was stored.
    driver.quit();

    GameControll& game = launch();
    EXPECT_FALSE(game.gameSound);
    EXPECT_FALSE(game.musicAudioSource->isPlaying());

    Object& panel = scenes::active().add("Settings");
    auto& switches = panel.add<SoundOnOff>();
    switches.nosound = panel.addChild("NoSound");
    switches.nomusic = panel.addChild("NoMusic");
    // The panel's component needs one step to start before its buttons are used.
    driver.step();
    switches.onSound();
    EXPECT_TRUE(game.gameSound);
    EXPECT_FALSE(audio::isPaused());
    // Each picture stands for something switched off. Turning the sound on hides its own picture
    // and leaves that of the music showing.
    EXPECT_FALSE(switches.nosound->isActive());
    EXPECT_TRUE(switches.nomusic->isActive());
    switches.onMusic();
    EXPECT_TRUE(game.musicAudioSource->isPlaying());
}

TEST_F(GameController, StarsOnlyRiseAndNewOnesRaiseTheCoins) {
    GameControll& game = launch();
    // The cases depend on their order, because game.stars carries over. 6000 points are worth one
    // star by themselves, but the 2 from the case before is kept; 10 points, below the first
    // threshold of 5000, bring the number back to 0.
    for (const auto& [points, stars] : {std::pair{4999, 0}, {5000, 1}, {15000, 2}, {6000, 2}, {30000, 3}, {10, 0}}) {
        game.actualPoints = points;
        game.simpleCalcStars();
        EXPECT_EQ(game.stars, stars) << points;
    }

    game.coinsCount = 7;
    game.stars = 1;
    // The first star is new, so the coins go from 7 to 8.
    game.calcStarsBonus();
    EXPECT_EQ(game.coinsCount, 8);
    // With 2 stars from an earlier play, the single star now is nothing new: the coins stay at 8
    // and stars is lifted to the earlier 2.
    game.lastPlayStars = 2;
    game.calcStarsBonus();
    EXPECT_EQ(game.coinsCount, 8);
    EXPECT_EQ(game.stars, 2);
}

TEST_F(GameController, TheClockStandsWhileTheLevelIsStopped) {
    GameControll& game = launch();
    game.startTimer();
    driver.wait(2);
    game.stop = true;
    driver.wait(2);
    // Four seconds have passed, but the two after the stop must not count. The tolerance is far
    // smaller than that difference.
    EXPECT_NEAR(game.runTime, 2, 0.11);
}

TEST_F(GameController, StartingALevelRefundsArmedPowersAndAllowsThePathModeOnTheStoryMapOnly) {
    GameControll& game = launch();
    // Arms one push and two chains, which the start of a level has to give back to their counters.
    game.allowOnePush = true;
    game.actualChainCounter = 2;
    game.loadLevelAsync(3, "Conquer");
    EXPECT_EQ(game.modeName(), "Conquer");
    EXPECT_EQ(game.oneTileCount, 7);
    EXPECT_EQ(game.chainSelectionCounter, 4);

    game.dlcMap = true;
    // The second start asks for the same mode but gets Defend because of the map. The push count
    // stays at 7, so a power armed once is given back only once.
    game.loadLevelAsync(3, "Conquer");
    EXPECT_EQ(game.modeName(), "Defend");
    EXPECT_EQ(game.oneTileCount, 7);
    driver.run("wait scene LoadingGame\n wait 1\n back\n wait scene IntroGame");
}

TEST_F(GameController, AShortRosterIsPaddedAndItsOwnedCatsAreMarkedNew) {
    PreferenceArrays::SetIntArray("CatUnlockStatus", std::vector{2, 1, 2});
    GameControll& game = launch();
    // The list holds the cats' own numbers, not their positions in Cats: position 23 shows up as
    // 24 further down.
    EXPECT_THAT(game.avaibleCats, UnorderedElementsAre(0, 6));
    EXPECT_THAT(PreferenceArrays::GetIntArray("CatUnlockStatus"), SizeIs(24));
    // Two cats are available, and each of them gets a notification.
    EXPECT_THAT(PreferenceArrays::GetIntArray("CatNotificationStatus"), Contains(1).Times(2));

    game.Cats[23].Status = GameControll::Cat::owned;
    game.SaveCatStatus();
    driver.quit();
    EXPECT_THAT(launch().avaibleCats, UnorderedElementsAre(0, 6, 24));
}

TEST_F(GameController, APurchaseReportedTwiceWithinASecondCountsOnce) {
    prefs().setInt("allowDataCollection", 1);
    GameControll& game = launch();
    // The reports come at 0, 0.5 and 1.2 seconds. The second is dropped as a repeat. The third
    // counts although it is only 0.7 seconds after the second, so the second is measured from the
    // last purchase that counted, not from the last report.
    for (const float pause : {0.5f, 0.7f, 0.f}) {
        game.GA_moneyPurchase(17, 1, 4);
        game.recordPurchase(0.99f, 1, "EUR");
        driver.wait(pause);
    }
    EXPECT_EQ(GameControll::getPurchasesCount(), 2);
}

TEST_F(GameController, ResultsAreCountedAlwaysButSentOnlyWithConsent) {
    GameControll& game = launch();
    game.level = game.maxLevel = 5;
    // 150 seconds are reported as 2 whole minutes.
    game.runTime = 150;
    game.dlcMap = true;
    // Nothing is logged without consent, but this result still goes into the day's total of 3
    // below.
    game.GA_reportStats("LOSE");
    EXPECT_THAT(platform::event_log::lines(), IsEmpty());

    game.allowDataCollection = true;
    game.GA_reportStats("LOSE");
    // The level now lies below the highest one reached. The win is counted for the day, but no
    // second KPILevelStats event is logged.
    game.maxLevel = 6;
    game.GA_reportStats("WIN");
    EXPECT_THAT(events("KPILevelStats"), ElementsAre(AllOf(HasSubstr("LOSE_DLC"), HasSubstr("\"MinutesPlayed\":2"))));
    EXPECT_EQ(GameControll::getLevelsPlayedToday(), 3);
}

TEST_F(GameController, DailyLimitsEndAtMidnight) {
    // One minute before midnight, with 24 coins, the highest number tried here that still allows
    // the flash sale.
    driver.run("clock 2026-03-01T23:59:00\n pref coins 24");
    EXPECT_TRUE(GameControll::isValidFlashSale());
    GameControll::saveFlashSale();
    GameControll::saveExtraMove();
    GameControll::increaseVideosPlayedToday();
    GameControll::increaseVideosPlayedToday();
    EXPECT_FALSE(GameControll::isValidFlashSale());
    EXPECT_FALSE(GameControll::isValidExtraMove());

    // Only two minutes later, but on another date, so the limits follow the calendar day and not a
    // span of 24 hours.
    driver.run("clock 2026-03-02T00:01:00");
    EXPECT_TRUE(GameControll::isValidExtraMove());
    EXPECT_TRUE(GameControll::isValidFlashSale());
    // Two videos were counted the day before; the new day starts again, so this one makes 1.
    GameControll::increaseVideosPlayedToday();
    EXPECT_EQ(GameControll::getVideosPlayedToday(), 1);
    prefs().setInt("coins", 25);
    EXPECT_FALSE(GameControll::isValidFlashSale());
}

TEST(BetterReward, IsABoosterNotYetGivenAndNeverTheFiveMoves) {
    using enum TypeOfPresent;
    std::set<TypeOfPresent> drawn;
    // Two hundred draws from five possible rewards make it very unlikely that one of them does not
    // turn up.
    for (int i = 0; i < 200; ++i) drawn.insert(GameControll::returnRandNonAvailableInfinitePOW({Varita, TNT}));
    // A std::set is walked in ascending order, so the rewards must be listed in the order of their
    // enum values.
    EXPECT_THAT(drawn, ElementsAre(Avion, Taladro, Unicornio, FlechasBombas, Escudo));
    // Once all seven boosters have been given, the answer falls back on VidasInfinitas, which is
    // not among the draws above.
    EXPECT_EQ(GameControll::returnRandNonAvailableInfinitePOW(
                  {Varita, Avion, Taladro, TNT, Unicornio, FlechasBombas, Escudo}),
              VidasInfinitas);
}

TEST(Worlds, EndOnTheirLastLevel) {
    // A world has 35 levels and includes its last one, as in (level - 1) / 35: 35 gives 0, 36
    // gives 1 and 595 gives 16. Zero, negative levels and those past 595 all give world 0.
    for (const auto& [level, world] : {std::pair{-40, 0}, {0, 0}, {35, 0}, {36, 1}, {560, 15}, {595, 16}, {596, 0}})
        EXPECT_EQ(GameControll::GetWorldNumber(level), world) << level;
    // By the rule above level 71 would be in world 2, so the two functions cannot stand in for
    // each other.
    EXPECT_EQ(GameControll::GetWorldNumberMitzl(71), 1);
}

} // namespace
