/*
 * Shows that the watch over a running board notices broken rules. Each case commits one breach
 * during play, and the driver must then fail with a message that describes it. Without such cases
 * a watch that sees nothing would look the same as a game that keeps its promises.
 */
#include "board/board_fixture.h"

#include "board/obstacles/win_condition.h"
#include "engine/canvas/image.h"
#include "level/effects/screens.h"
#include "platform/preferences.h"

#include <gmock/gmock.h>

using namespace surroundings;

namespace {

// `breach` is a part of the expected message. `commit` is a plain function pointer, so its lambdas
// can capture nothing and reach the game through global functions.
struct Sabotage {
    const char* breach;
    void (*commit)();
};

// GoogleTest finds this by the type of its argument, so it has to stay in the namespace of
// Sabotage. It makes a failing case show its text instead of raw bytes.
void PrintTo(const Sabotage& sabotage, std::ostream* out) {
    *out << sabotage.breach;
}

const Sabotage sabotages[] = {
    {"have had 1 turns, not 0", [] { ++theBoard().obstacles.turnsTaken; }},
    {"ball in row 3, column 0 is not drawn", [] { theBoard().addItem({conditionType::ball}, {3, 0})->hide(); }},
    {"for the score", [] { game().actualPoints += 7; }},
    {"lit but not armed", [] { hud().buttonOf(Booster::Tnt).selection->setActive(true); }},
    {"asks for 2 more ballons",
     [] {
         levelData().setWinCondition("ballons", 2);
         hud().requestExtraMoves();
     }},
    {"asks for 1 more legos, and 0 are left", [] { levelData().setWinCondition("legos", 1); }},
    {"marked row 9, column 15, and spared it",
     [] {
         platform::prefs().setInt("AreaPowerUp", 1);
         rig().armBooster(Booster::Tnt);
         theBoard().On_TouchDown(theBoard().blockGrid(3, 0));
         // This block is marked by hand, away from the touched one, and still stands after the
         // shot.
         theBoard().blockGrid(9, 15)->addMarker();
         theBoard().after(0.1f, [] { theBoard().On_TouchUp(); });
     }},
    {"RowPowerUp was free, and was offered for sale",
     [] {
         // The plane is free on this level, yet the window that sells it is opened.
         game().infinitePlaneOnLevel = true;
         hud().powerUpImage->picture = hud().buttonOf(Booster::Plane).picture->picture;
         theBoard().after(0.1f, [] { hud().morePUPWindow->openWindow(); });
     }},
    {"RowPowerUp fell by 1", [] { platform::prefs().setInt("RowPowerUp", -1); }},
};

class Promises : public BoardTest, public testing::WithParamInterface<Sabotage> {};

TEST_P(Promises, TheWatchSeesABreach) {
    play();
    // The count of RowPowerUp starts at 0, so the sabotage that sets it to -1 is a fall by 1.
    driver.run("pref RowPowerUp 0\n watch\n wait 0.1");
    // The delay makes the breach happen inside the wait below, where the failure is expected.
    board().after(0.1f, GetParam().commit);
    EXPECT_THAT([&] { driver.wait(3); }, testing::ThrowsMessage<PlayFailure>(testing::HasSubstr(GetParam().breach)));
}

INSTANTIATE_TEST_SUITE_P(Each, Promises, testing::ValuesIn(sabotages));

} // namespace
