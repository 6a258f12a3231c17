// The overlay of the map's lessons.

#include "level/power_up_activation.h"
#include "map/move_on_path.h"
#include "map/swipe_map.h"
#include "scenes/cats/cat.h"
#include "scenes/map/menu_pieces.h"
#include "ui/button_controller.h"
#include "ui/fader.h"
#include "ui/foreground.h"
#include "ui/lesson_overlay.h"
#include "ui/manager_window.h"
#include "ui/show_button_ui.h"
#include "ui/side_menus.h"

namespace mapMenus {
namespace {

// Builds the overlay as two hidden sheets rather than one, so that a taught object can be drawn
// between them. The caller keeps the returned overlay in `bar.overlay`.
LessonOverlay& addOverlay(kit::Node hud, ShowButtonUI& bar) {
    // From the back: the dark, what is taught, and the sheet with the dialog and the hand.
    const kit::Node dark = hud.sheet("LessonDark").onLayer(kit::layer::tutorial).hidden();
    dark.add<Fader>();
    auto& overlay = dark.add<LessonOverlay>();
    // The one order left free between the dark, on the tutorial layer itself, and the sheet, two
    // above it. Moving either sheet means moving this too, or the taught object sinks into the
    // dark or covers the dialog.
    overlay.highlightOrder = kit::layer::tutorial + 1;
    dark.veil("Dimming", kit::colors::ink.withAlpha(0.7f));
    overlay.halo = dark.icon("Halo", "ui/glow", 520).tint(kit::colors::gold.withAlpha(0.7f)).pulsing();

    const kit::Node root = hud.sheet("Lesson").onLayer(kit::layer::tutorial + 2).blocking().hidden();
    overlay.blocker = root;
    const kit::Node shown = root.sheet("LessonSheet").hidden();
    overlay.backPanel = shown;
    const kit::Node dialog = shown.card("Dialog").framed("ui/window").asRow().gap(24).pad({44, 52, 40, 56});
    overlay.dialogTutorialMAP = dialog;
    cats::onCanvas(dialog, "Teacher", 0, 250);
    const kit::Node words = dialog.column("Words").gap(14);
    // Low and wide in landscape, or the hand would lie on its first line.
    overlay.dialogText = words.label("LessonText").oriented([](kit::Node text, bool landscape) {
        text.maxWidth(landscape ? 820 : 640);
    });
    words.label("TapContinue", "tapSkip", 34).tint(kit::colors::softInk).pulsing();

    // It turns about its fingertip.
    const kit::Node hand = shown.box("Hand");
    hand.icon("Picture", "icons/hand", 170).at(anchor::center, {18, -88}).bobbing(16);
    overlay.hand = hand;

    auto& holder = root.add<ScreenHolder>();
    holder.isLesson = true;
    // The back key ends a lesson through the same call as a tap on the sheet, so both ways out
    // leave the bar in the same state.
    holder.backAction = [&bar] { bar.closeTutorial(); };
    shown.tapArea("LessonTap").onClick(bar, &ShowButtonUI::closeTutorial).add<LessonTap>();
    return overlay;
}

} // namespace

// Runs last in `addMenus`, because it looks up what the bar, the level window and `addModes` have
// made. It dereferences `map.story` and asks for the queue, so it is for the story map alone. The
// lives, jar and shop buttons come later, from `finishMenus`.
void addLessons(MapScene& map) {
    auto& bar = map.hud["BottomBar"].add<ShowButtonUI>();
    bar.overlay = addOverlay(map.hud, bar);
    map.story->TutorialController = bar;
    bar.endless = map.hud["EndlessButton"];
    // Reads through the reference set one line above, so the two lines must keep their order.
    bar.btn_Endless_text = bar.endless->buttonText;
    bar.DlcButton = map.hud["DlcButton"];
    bar.modesTab = map.hud["Modes"];
    bar.MenuWindow = map.hud["MenuWindow"];
    bar.WindowMan = queue(map);
    bar.levelWindowController = map.marker;
    bar.givePowerUpController = map.hud["LevelWindow"];
    bar.Buttonbosster = map.hud["LevelWindow"]["ArrowsBooster"];
}

ShowButtonUI& lessons(MapScene& map) {
    return map.hud["BottomBar"].get<ShowButtonUI>();
}

} // namespace mapMenus
