/*
 * Plays the tutorial lessons through the Driver and reads the outcome from the tutorial, the HUD
 * and the board. The main test runs once for each level in lessons::levels(), and in it three
 * times, with another seed and window size each time: it follows the hand until the dialog closes,
 * then makes one more move. The other tests compare the hint's place between two languages, hold
 * the lesson script against the list of boosters, and check whom the text names and where the
 * avatar stands.
 */
#include "board/surroundings.h"
#include "engine/canvas/text.h"
#include "playtest/board_play.h"
#include "playtest/driver.h"
#include "playtest/progress.h"
#include "storage/sql_query.h"
#include "tutorial/board_set_ups.h"
#include "tutorial/lesson_script.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

using surroundings::tutorial;

namespace {

// The number of windows is also the number of seeds: seed 1 plays in the first, seed 2 in the
// second.
constexpr std::array windows{"540 960", "960 540", "1920 1011"};

class Lesson : public testing::TestWithParam<int> {};

// Counts the steps that say something, which is how many dialogs a player should get to read. It
// looks at step numbers 1 to 9, so a longer lesson would need a higher limit.
int textsOf(int level) {
    int count = 0;
    for (int number = 1; number < 10; ++number)
        if (const lessons::Step* step = lessons::stepOf(level, number)) count += step->does(lessons::Say);
    return count;
}

Box2 tapHint() {
    return surroundings::hud().textTap->findDescendant("Label")->get<Widget>().screenRect();
}

bool tapHintMeetsTheDialog() {
    if (!surroundings::hud().textTap->isActive()) return false;
    const Box2 words = tapHint();
    const Box2 dialog = tutorial().dialogText->object().get<Widget>().screenRect();
    // The overlap of two boxes runs from the larger of their minimums to the smaller of their
    // maximums. If they lie apart, a minimum exceeds its maximum and the box is empty.
    return !Box2{glm::max(words.min, dialog.min), glm::min(words.max, dialog.max)}.empty();
}

} // namespace

TEST_P(Lesson, IsCompletedByTappingWhereTheHandPoints) {
    const int level = GetParam();
    Driver game;
    for (int seed = 1; seed <= std::ssize(windows); ++seed) {
        // The last seed's one move may have won the level, and a replay has no lesson.
        SqlQuery::clearDB(MapKind::Story);
        // With the levels before it won and this one not, the level counts as new and brings its
        // lesson.
        seedProgress(level - 1);
        // No lesson may be spoilt by the power-ups that boosters scatter, or cost the player a booster.
        if (seed > 1) game.run("pref ArrowPowerActive 1\n pref BoxPowerActive 1\n pref ColorPowerUp 17");
        game.run(fmt::format("seed {}\n window {}\n level {}", seed, windows[seed - 1], level));
        int read = 0;
        for (; tutorial().dialogWindow->isActive(); ++read) {
            SCOPED_TRACE(fmt::format("seed {}: {}", seed, tutorial().dialogText->text));
            ASSERT_NE(tutorial().dialogText->text, "");
            EXPECT_FALSE(tapHintMeetsTheDialog());
            // Each pass has to carry out one step. Without the ASSERT, a hand that points at
            // nothing useful would keep this loop going.
            ASSERT_TRUE(boardPlay::followLesson(game));
        }
        EXPECT_EQ(read, textsOf(level));
        if (seed > 1) game.run("expect pref ColorPowerUp 17");

        // The level goes on, and its next move at the latest ends the lesson.
        ASSERT_EQ(boardPlay::result(), boardPlay::Result::Playing);
        EXPECT_FALSE(surroundings::rig().freezeCamera);
        ASSERT_TRUE(boardPlay::playMove(game));
        EXPECT_TRUE(tutorial().disableTutorial);
        EXPECT_EQ(boardPlay::findFlaw(boardPlay::board()), "");
    }
}

// The level number becomes part of the test's name, so a failure shows which lesson it was.
INSTANTIATE_TEST_SUITE_P(Level, Lesson, testing::ValuesIn(lessons::levels()), testing::PrintToStringParamName());

TEST(Lessons, WriteBesideTheHandAndNotOverItInEveryLanguage) {
    std::vector<float> starts;
    for (const char* language : {"en", "ja"}) {
        Driver game;
        seedProgress(17);
        game.run(fmt::format("locale {}\n window 1180 640\n level 18", language));
        ASSERT_TRUE(boardPlay::followLesson(game));
        game.wait(1);
        ASSERT_TRUE(surroundings::hud().textTap->isActive());
        // The left edge of the hint is noted for each language and compared after both runs. It
        // may differ by one unit at most, however long the words are.
        starts.push_back(tapHint().min.x);
    }
    EXPECT_NEAR(starts[0], starts[1], 1);
}

TEST(Lessons, TeachEachBoosterAtItsLevel) {
    for (const BoosterFacts& facts : boosters::all()) {
        // The first step has to offer the booster, and the board has to have a set-up for step 2,
        // where it is used.
        const lessons::Step* step = lessons::stepOf(facts.tutorialLevel, 1);
        EXPECT_TRUE(step && step->does(lessons::OfferBooster) && lessons::setUpOf(facts.tutorialLevel, 2))
            << "No lesson offers " << facts.analyticsName << " in level " << facts.tutorialLevel
            << ". Steps, set-ups, texts, tower and stars move with a booster: see tutorial/lesson_script.h.";
    }
}

TEST(Lessons, SpeakToThePlayersCatExceptAboutTheWand) {
    for (const int level : {9, 12}) {
        Driver game;
        seedProgress(level - 1);
        game.run(fmt::format("level 1\n pref SelectedCat 2\n level {}", level));
        const std::string name = surroundings::game().getCurrentCatName();
        // If the chosen cat had this name, the test could not tell the two cases apart.
        ASSERT_NE(name, "Tobrin");
        // Level 9 has to name Tobrin whichever cat is selected, level 12 the cat that the player
        // chose.
        EXPECT_NE(tutorial().dialogText->text.find(level == 9 ? "Tobrin" : name), std::string::npos);
    }
}

TEST(Lessons, TheAvatarStandsOnTheSideThatItsCodeNamesAndTheTextOnTheOther) {
    Driver game;
    game.run("progress 0\n level 1");
    const Object& avatar = *tutorial().canvasSpineTigerDialog;
    // The second letter of the code gives the side: l is left (-1) and r is right (1). Multiplying
    // by it lets one check serve both: an avatar at x = -300 with "bl" gives 300, which is above
    // 0, and its text has to give a negative number.
    for (const auto& [code, side] : {std::pair("bl", -1.f), {"ur", 1.f}, {"cl", -1.f}}) {
        tutorial().showDialogWindow(false, "Meow", code, false, 0);
        game.run("wait 1\n expect visible LessonAvatar");
        EXPECT_GT(avatar.position().x * side, 0) << code;
        EXPECT_LT(tutorial().dialogText->object().position().x * side, 0) << code;
    }
    tutorial().chooseTigerDirection("");
    game.run("expect hidden LessonAvatar");
}
