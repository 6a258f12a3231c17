/*
 * Checks the album of cats and items, the achievements and the sharing of pictures, mostly by
 * tapping through the map scene with the Driver. Preferences are set before the map is loaded, so
 * that its controllers start from them. After the taps, the tests look at the balance, the texts
 * on screen or the files in the pictures folder. Some call a controller directly, to repeat an
 * action at a moment when a tap might not reach it.
 */
#include "core/data_base.h"
#include "data/collection_items.h"
#include "data/texts.h"
#include "engine/canvas/slider.h"
#include "engine/draw/bitmap.h"
#include "engine/draw/picture_source.h"
#include "engine/draw/text_layout.h"
#include "engine/scene.h"
#include "map/drum_rules.h"
#include "platform/files.h"
#include "platform/preferences.h"
#include "playtest/driver.h"
#include "storage/preference_arrays.h"
#include "support/scene_test.h"
#include "ui/achievements.h"
#include "ui/album/album_cells.h"
#include "ui/album/album_controller.h"
#include "ui/album/cat_collection.h"
#include "ui/post_cards_controller.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <set>

using platform::prefs;

namespace {

// For use once a scene that holds a T is loaded, as the search result is dereferenced straight
// away.
template <class T>
T& the() {
    return *scenes::findComponent<T>(scenes::Among::All);
}

std::vector<Bitmap> sharedPictures() {
    std::vector<Bitmap> pictures;
    // A file that cannot be decoded still adds an empty Bitmap, so it counts as a picture and then
    // fails the checks of its size. The folder is read in no fixed order.
    for (const auto& file : std::filesystem::directory_iterator(platform::files().folders().pictures))
        pictures.push_back(Bitmap::decode(*platform::files().read(file.path())).value_or(Bitmap()));
    return pictures;
}

/// Those that anybody would see.
int changedPixels(const Bitmap& a, const Bitmap& b) {
    int changed = 0;
    // Four bytes make a pixel, and only the first, its red, is compared. A difference of up to 40
    // of 255 is let pass. Both pictures need the same size, as the loop runs over the first one.
    for (std::size_t i = 0; i < a.rgba.size(); i += 4) changed += std::abs(a.rgba[i] - b.rgba[i]) > 40;
    return changed;
}

} // namespace

TEST(Album, ListsOwnedThenBuyableThenLockedWithoutTheEndedOffer) {
    Driver game;
    game.run("progress 0\n pref RandomSelectionActive 0\n pref SelectedCat 8\n scene Map\n wait 1");
    std::vector<int> ids;
    for (const auto& cell : the<AlbumController>().CreatedCats) ids.push_back(cell->index);
    // The whole order is compared, so a cat that is added to the album or changes its group needs
    // its new place here.
    EXPECT_EQ(ids,
              (std::vector{9999, 0, 1, 8, 9, 11, 4, 10, 6, 7, 3, 5, 15, 14, 2, 13, 16, 17, 19, 20, 21, 22, 23, 24}));
    EXPECT_EQ(prefs().getInt("SelectedCat"), 0) << "a cat that is not owned cannot stay equipped";
    game.run("tap AlbumTab\n wait 1\n expect text CatCount 1/24");
}

TEST(Album, ChargesOnceAndNeverBeyondTheBalance) {
    Driver game;
    game.run("progress 11\n pref coins 200\n pref FirstCoins 1\n scene Map\n wait 1");
    auto& album = the<AlbumController>();
    // Tries to buy a cat for 90 and returns the coins that are left. The lesson flag is set on
    // each call, so it does not carry over from one purchase to the next.
    const auto buy = [&album](int cat, bool inLesson = false) {
        album.OpenSellWindow(cat, 90);
        album.isItTutporial = inLesson;
        album.BuyCat();
        return prefs().getInt("coins");
    };
    EXPECT_EQ(buy(1), 110);
    // A cat that is already owned costs nothing more, so the balance stays at 110.
    EXPECT_EQ(buy(1), 110);
    EXPECT_EQ(buy(8), 20);
    // 20 coins do not pay for 90: nothing is charged and the cat is not handed over.
    EXPECT_EQ(buy(9), 20);
    EXPECT_FALSE(catCollection::owns(9));
    // In a lesson the cat is handed over even so. The player pays the 20 coins that are there, and
    // the balance stops at 0 instead of going to -70.
    EXPECT_EQ(buy(4, true), 0);
    EXPECT_TRUE(catCollection::owns(4));
    game.wait(1);
}

TEST(Album, TheLastHourOfAnOfferIsAWholeWord) {
    // 7199 seconds are one second short of two hours. They are rounded down to 1, which needs the
    // singular.
    for (const auto& [locale, text] : {std::pair{"en", "1 Hour"}, {"de", "1 Stunde"}, {"ja", "1時間"}}) {
        platform::HeadlessMachine::current().device().tag = locale;
        languages::choose();
        EXPECT_EQ(catCollection::timeLeftText(TimeSpan::fromSeconds(7199)), text);
    }
}

TEST(Album, EveryItemHasAPictureOfItsOwn) {
    // Holds the pixels of the pictures seen so far. Inserting the same pixels again reports false,
    // which exposes two levels that share a picture.
    std::set<std::vector<std::uint8_t>> seen;
    for (int level = 1; level <= drumRules::storyLevels; ++level) {
        const Picture picture = collection::pictureOf(level);
        ASSERT_TRUE(picture) << level;
        EXPECT_EQ(textLayout::missingGlyphs(picture.source()->name), 0) << level;
        const Bitmap drawn = picture.source()->rasterise(32, 32);
        // Compared with an untouched bitmap of the same size, to catch a picture that draws
        // nothing.
        EXPECT_NE(drawn.rgba, Bitmap(32, 32).rgba) << level;
        EXPECT_TRUE(seen.insert(drawn.rgba).second) << level;
    }
}

TEST(Album, TheChosenCatPlaysTheLevel) {
    Driver game;
    // Cat4 is tapped twice: first to buy it, and again, once the window about the new cat has
    // gone, to choose it.
    game.run("progress 11\n pref coins 90\n pref FirstCoins 1\n template 10 tests/play/level/easy.csv\n scene Map\n "
             "wait 3\n tap AlbumTab\n"
             "tap Cat4\n tap BuyCatWindow/Buy\n wait 1\n tap NewCat/Claim\n wait hidden NewCat\n tap Cat4\n level 10");
    EXPECT_EQ(GameControll::instance->getCurrentCatName(), catCollection::nameOf(4));
}

TEST(Achievements, EachOpeningGrantsOneDueReward) {
    Driver game;
    std::vector<int> progress(DataBase::achivementAvailable);
    // The first 25 achievements get exactly the value that completes them, and the others stay at
    // 0. Ten make a reward, so two are due and 5 count towards the third.
    std::copy_n(DataBase::achivementReachValue.begin(), 25, progress.begin());
    game.run("progress 9");
    PreferenceArrays::SetIntArray("Achivements", progress);
    game.run("scene Map\n wait 5\n expect pref lastAchievementReward 0");
    const std::string open = "tap MenuTab\n tap AchievementsButton\n";
    for (const int rewards : {1, 2}) {
        game.run(open + "wait tappable RewardPopUp/Claim\n wait 1\n tap RewardPopUp/Claim\n wait hidden RewardPopUp");
        EXPECT_EQ(prefs().getInt("lastAchievementReward"), rewards);
    }
    // The third opening has no reward left to grant. 25 less the 20 already rewarded shows as
    // 5/10.
    game.run(open +
             "wait 5\n expect text RewardCount 5/10\n expect text TotalCount 25/52\n tap AchievementsWindow/Close");
    // This completes a 26th achievement, which moves both counters up by one.
    GameControll::instance->dataBase->achivementAddTNT();
    game.run(open + "wait 5\n expect text RewardCount 6/10\n expect text TotalCount 26/52");
}

TEST(Achievements, AClaimPaysOnlyForWhatIsClaimable) {
    Driver game;
    std::vector<int> claims(DataBase::achivementAvailable);
    // Only achievement 7 is ready to be claimed.
    claims[7] = 1;
    PreferenceArrays::SetIntArray("AchivementsClaim", claims);
    game.run("progress 11\n pref coins 0\n pref FirstCoins 1\n scene Map\n wait 1\n tap ClaimAchievementWindow/Claim");
    // A second click straight after the tap. The coins have to stay at the 5 that the first one
    // paid.
    the<ClaimAchievement>().click();
    game.run("expect pref coins 5\n expect pref 7 claimed");
}

TEST(PostCards, ACardIsSharedOnceAsAValidPicture) {
    Driver game;
    game.run("progress 14\n scene Map\n wait 3\n tap PostCardsButton\n wait 1\n tap PostCardWindow/SharePhoto");
    // Asks for the same card again without going through the button. There still has to be one
    // file.
    the<PostCardsController>().sharePostCard();
    const std::vector<Bitmap> pictures = sharedPictures();
    ASSERT_EQ(pictures.size(), 1u);
    EXPECT_EQ(pictures[0].width, 540);
    EXPECT_EQ(pictures[0].height, 480);
}

TEST(PostCards, APhotoHasTheSizeThatTheScreenHasNowAndNoNoteInIt) {
    Driver game;
    // The window changes size after the map has loaded, so a size remembered from the start would
    // show up in the picture.
    game.run("progress 14\n scene Map\n wait 3\n window 800 450\n tap AlbumTab\n tap Cat0/Info\n"
             "wait 2\n tap BiographyWindow/SharePhoto\n wait 1\n tap BiographyWindow/SharePhoto\n wait 1");
    const std::vector<Bitmap> pictures = sharedPictures();
    ASSERT_EQ(pictures.size(), 2u);
    EXPECT_EQ(pictures[0].width, 800);
    EXPECT_EQ(pictures[0].height, 450);
    // The second photo is taken a second after the first, when a note about the first may still be
    // on screen. Fewer than 100 of the 360,000 pixels may differ, which leaves room for small
    // movements but not for a note. The order of the two files does not matter to this comparison.
    EXPECT_LT(changedPixels(pictures[0], pictures[1]), 100) << "the note about the first is in the second";
}

TEST(Album, TheLastLevelFillsTheProgressBar) {
    Driver game;
    game.run("progress 560\n scene Map\n wait 1\n tap AlbumTab\n tap ProgressTab\n wait 2");
    // The bar has to be exactly full. Counting one level too few would give 559/560, about 0.998,
    // and fail.
    EXPECT_FLOAT_EQ(the<AlbumController>().ProgressObjectsSlider->value(), 1);
}
