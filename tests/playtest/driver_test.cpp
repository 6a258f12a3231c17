/*
 * Tests the script language that drives a game. A bad line must fail with a message that gives the
 * reason, and taps and stored values must work in a wide window and across a restart. Both tests
 * use the scene from `buildButtons`, where most controls stand for one way in which a tap can
 * fail.
 */
#include "core/ui_helper.h"
#include "platform/preferences.h"
#include "scenes/kit/kit.h"
#include "support/test_scene.h"

#include <gmock/gmock.h>

namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

void buildButtons(Scene& scene) {
    kit::Node column = kit::screen(scene).column();
    kit::Node hidden = column.button("Hidden", kit::plain("Hello")).hidden();
    column.button("Off", kit::plain(1)).get<Button>().interactable = false;
    // The call goes through an empty reference, so the game logs a problem, and that alone must
    // make the tap fail.
    column.button("Broken", kit::plain(3)).onClick([] { Ref<Object>()->destroy(); });

    // A tap on this button hides it and shows the one named Hidden, which lets a script see that
    // the tap had its effect.
    kit::Node swap = column.button("Swap", kit::plain(4));
    auto& helper = swap.add<UIHelper>();
    helper.hide = {swap};
    helper.show = {hidden};
    swap.onClick(helper, &UIHelper::_Run);

    // The two screens are ordered -1 and 1 and both dock at the top, so the blocking Lid lies over
    // the button Under and takes its taps.
    kit::screen(scene, "Lower", -1).button("Under", kit::plain(5)).dock(anchor::top);
    kit::screen(scene, "Upper", 1).box("Lid", 900, 400).dock(anchor::top).blocking();
}

TEST(Playtest, AScriptFailsWithItsLineAndTheReason) {
    const std::pair<const char*, const char*> cases[] = {
        {"# comment\n\ndance", "script:3: dance: there is no command"},
        {"window 540", "usage: window W H"},
        {"window 0 960", "each side"},
        {"wait soon", "is not a number"},
        {"tap \"Swap", "quote"},
        {"scene Nowhere", "no scene"},
        {"tap Nothing", "there is no object"},
        {"tap Hidden", "is hidden"},
        {"tap Off", "switched off"},
        {"tap Under", "covered by Upper/Lid"},
        {"tap Broken", "the game logged"},
        {"wait visible Hidden", "in vain"},
        {"expect hidden Swap", "it shows"},
        {"expect hidden Hiden", "there is no object"},
        {"wait hidden Hiden", "there is no object"},
        {"expect pref coins 1", "not stored"},
        {"expect pref Coins 0", "knows no such key"},
        {"expect no pref promos3", "knows no such key"},
        {"pref Livess 3", "knows no such key"},
        {"expect scenes.0 Map", "it is \"TestScene\""},
        {"expect level.moves 3", "the state has no"},
        {"quit\ntap Swap", "not running"},
    };
    for (const auto& [lines, reason] : cases) {
        // Each case gets a fresh game, since a script that fails midway leaves the game changed.
        Driver game;
        goToTestScene(game, buildButtons);
        const auto play = [&, script = lines] { game.run(script); };
        EXPECT_THAT(play, ThrowsMessage<PlayFailure>(HasSubstr(reason))) << lines;
    }
}

TEST(Playtest, TapsReachControlsInEitherShapeAndSavesOutliveTheGame) {
    Driver game;
    goToTestScene(game, buildButtons);
    // A # within quotes belongs to the value, while one outside starts a comment. The last line
    // reads the coins after a restart, so they must have been stored.
    game.run(R"(
        window 960 540
        tap Canvas/Swap
        expect hidden Swap
        expect text Hidden Hello
        pref coins 12
        pref PlayFabID "Tom # 2"  # a comment
        quit
        expect running false
        start
        expect prefs.coins 12
    )");
    EXPECT_EQ(platform::prefs().getString("PlayFabID"), "Tom # 2");
}

} // namespace
