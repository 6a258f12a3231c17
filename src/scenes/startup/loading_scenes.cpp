/*
 * Builds the intro, the two loading screens and a loading window that other screens can carry.
 * They share small builders for the title picture and the loader bar, while LoadingGameControll
 * runs the intro and the general loading screen through the nodes stored in its fields. The map's
 * loading screen uses TapToContinue instead, and the window uses Loading.
 */
#include "core/data_base.h"
#include "core/intro_logo_animation.h"
#include "core/loading.h"
#include "core/loading_game_controll.h"
#include "platform/settings.h"
#include "scenes/controller.h"
#include "scenes/kit/kit.h"
#include "scenes/startup/legal_pages.h"
#include "scenes/startup/loading_window.h"
#include "scenes/startup/scenery.h"
#include "scenes/startup/startup_scenes.h"

using kit::Hue;

namespace {

/// The meadow with the tower on it, and the logo over both. Returns the logo.
kit::Node addTitlePicture(kit::Node screen) {
    scenery::meadow(screen);
    kit::Node tower = screen.image("Tower", "startup/tower", 600, 820)
                          .at(anchor::bottom, {130, 800})
                          .landscapeAt(anchor::center, {520, 30});
    tower.icon("Glint", "startup/sparkle", 70).at(anchor::top, {70, -50}).pulsing();

    // A box of its own around the logo, so the entrance can move and scale the logo while the rays
    // keep their place.
    kit::Node place =
        screen.box("LogoPlace", 960, 540).at(anchor::center, {0, 590}).landscapeAt(anchor::center, {-380, 230});
    place.icon("Rays", "startup/rays", 1300).spinning(40);
    return place.image("Logo", "startup/logo", 960, 540);
}

/// The logo rises from below its place, growing.
void addEntrance(kit::Node logo) {
    const kit::Node place = *logo->parent();
    // The logo starts at scale 0, so a caller that skips this function gets it at full size at
    // once. Both markers share the logo's parent: one lies 300 below the centre, the other at the
    // box's default position.
    auto& entrance = logo.scaled(0).add<IntroLogoAnimation>();
    entrance.startPos = place.box("Start").at(anchor::center, {0, -300});
    entrance.endPos = place.box("End");
}

kit::Node addLoader(kit::Node screen) {
    return scenery::loader(screen).at(anchor::bottom, {0, 170}).landscapeAt(anchor::bottom, {-380, 170});
}

void addVeteranButtons(kit::Node screen, LoadingGameControll& loader) {
    kit::Node buttons =
        screen.column("ButtonSet").at(anchor::bottom, {0, 250}).landscapeAt(anchor::bottom, {-380, 260});
    // Hidden and at scale 0 until the controller brings the set in.
    loader.buttonSet = buttons.scaled(0).hidden();
    loader.playText = buttons.button("Play", "jugar").width(620).onClick(loader, &LoadingGameControll::OnPlayButton);
    loader.conectText = buttons.button("Connect", "conect2", Hue::Blue)
                            .width(620)
                            .onClick(loader, &LoadingGameControll::OnConectButton);
    // Adds the policy window to the screen as a side effect; the line that opens it stays hidden
    // within the set until it is wanted.
    loader.policyText = buttons.title("PolicyLine", "policy", 38).opens(addPolicyPage(screen)).hidden();
}

} // namespace

void buildIntroScene(Scene& scene) {
    addController(scene, "music/intro");
    kit::Node screen = kit::screen(scene, "Intro");
    auto& loader = screen.add<LoadingGameControll>();
    // Tells the controller which screen it is on. The general loading screen leaves this at its
    // default and sets no button fields.
    loader.intro = true;

    addEntrance(addTitlePicture(screen));
    loader.selectedTiger =
        scenery::mascot(screen, 460).at(anchor::bottom, {-250, 540}).landscapeAt(anchor::center, {170, -250});
    loader.selectedLoader = addLoader(screen);
    addVeteranButtons(screen, loader);
}

void buildLoadingScene(Scene& scene) {
    addController(scene, "music/intro");
    kit::Node screen = kit::screen(scene, "Loading");
    auto& loader = screen.add<LoadingGameControll>();
    scenery::meadow(screen);

    screen.image("Logo", "startup/logo", 540, 300).at(anchor::center, {0, 730}).landscapeAt(anchor::center, {590, 270});
    kit::Node tip = screen.panel("Tip", "loadingTip_title");
    tip.object().get<Widget>().stretch();
    // In portrait the logo stands above the tip and the mascot below, but in landscape they move
    // to the right, so the insets must change with the orientation.
    tip.oriented([](kit::Node node, bool landscape) {
        node.stretch(landscape ? Insets(60, 760, 110, 30) : Insets(10, 10, 440, 540));
    });
    loader.imageA = tip.image("TipPicture", {}, 860, 535);
    loader.tipText = tip.label("TipText").size(860, 130);

    loader.selectedTiger =
        scenery::mascot(screen, 340).at(anchor::center, {0, -560}).landscapeAt(anchor::center, {590, -130});
    // Overrides the places addLoader has just set, since this screen arranges the bar under its
    // own mascot.
    loader.selectedLoader = addLoader(screen).at(anchor::bottom, {0, 120}).landscapeAt(anchor::center, {590, -420});
    // Without a store page in the settings the button is not created at all.
    if (!platform::settings().get("storePageUrl").empty())
        screen.roundButton("Rate", "icons/star", Hue::Orange)
            .dock(anchor::bottomRight, {30, 30})
            .onClick(loader, &LoadingGameControll::comment);
}

void buildMapLoadingScene(Scene& scene) {
    kit::Node screen = kit::screen(scene, "Loading");
    screen.add<DataBase>();
    addTitlePicture(screen);
    // The loader's own label doubles as the prompt, so the text changes in place; the width limit
    // leaves room for a longer sentence.
    screen.add<TapToContinue>().textIntro = addLoader(screen)["Label"].maxWidth(800);
}

// Stays hidden, on the system layer, until the caller uses the returned component. The logo has no
// entrance here.
Loading& addLoadingWindow(kit::Node screen) {
    kit::Node window = screen.sheet("LoadingWindow").onLayer(kit::layer::system).hidden();
    addTitlePicture(window);
    addLoader(window);
    return window.add<Loading>();
}
