/*
 * Builds the tutorial overlays for the boosters and the roulette, and the pointing hand.
 * `addSheet` makes what both share, a veil, a sheet that catches the tap and a dialog with the
 * teacher, and hands veil and sheet to the script. The callers then fill the dialog's "Words" and
 * give the script its hand. Everything the script receives starts hidden, and nothing here shows
 * it.
 */
#include "scenes/overlays.h"

#include "level/pre_level_boosters.h"
#include "scenes/cats/cat.h"
#include "scenes/economy/economy.h"
#include "tutorial/overlays.h"
#include "ui/fader.h"
#include "ui/foreground.h"
#include "ui/lesson_overlay.h"

using kit::Node;

namespace overlays {
namespace {

/// A dimmed screen that any tap closes. Returns the dialog, whose "Words" are to be filled in.
Node addSheet(Node screen, std::string name, TutorialRouletteScript& overlay) {
    const Node dark = screen.veil(name + "Dark", kit::colors::ink.withAlpha(0.6f));
    overlay.dark = dark.onLayer(kit::layer::tutorial).hidden().add<Fader>();
    const Node sheet = screen.sheet(name).onLayer(kit::layer::tutorial).hidden();
    overlay.tutorial = sheet;
    auto& holder = sheet.add<ScreenHolder>();
    holder.isLesson = true;
    // Going back does the same as a tap. The script is held by reference, so it has to live as
    // long as the sheet.
    holder.backAction = [&overlay] { overlay.closeTuto(); };
    sheet.tapArea("Close" + name).onClick(overlay, &TutorialRouletteScript::closeTuto).add<LessonTap>();

    const Node dialog = sheet.card("Dialog").framed("ui/window").gap(20).pad({44, 52, 40, 56});
    const Node line = dialog.row().gap(24);
    cats::onCanvas(line, "Teacher", 0, 250);
    line.column("Words").gap(14);
    dialog.label("TapContinue", "tapSkip", 34).tint(kit::colors::softInk).pulsing();
    return dialog;
}

} // namespace

Node addHand(Node parent, std::string name, float degrees) {
    const Node tip = parent.box(std::move(name)).turned(degrees);
    // The picture is shifted so that its fingertip falls on the box. Turning the box thus swings
    // the hand about the fingertip, which stays in place.
    tip.icon("Picture", "icons/hand", 170).at(anchor::center, {18, -80}).bobbing(10);
    return tip;
}

void addBoosters(Node screen) {
    auto& overlay = screen.box("ShowTutorialPower").add<ShowTutorialPower>();
    const Node dialog = addSheet(screen, "BoostersOverlay", overlay).at(anchor::center);
    // One line for each entry of `preLevel::all`, so a booster added there appears here too.
    for (const preLevel::Facts& each : preLevel::all) {
        const Node line = dialog["Words"].row().gap(20);
        line.icon("Booster", economy::pictureOf(each.gift), 130);
        line.label("Effect", each.description, 40).width(500).align(anchor::left);
    }
    overlay.hand = addHand(dialog["TapContinue"], "Hand", 40).at(anchor::right, {30, -10}).hidden();
}

TutorialRouletteScript& addRoulette(Node screen, Node spinButton) {
    auto& overlay = screen.box("TutorialRoulette").add<TutorialRouletteScript>();
    const Node dialog = addSheet(screen, "RouletteOverlay", overlay).dock(anchor::top, {0, 120});
    dialog["Words"].label("OverlayText", "tutorialRoulete1").maxWidth(640);
    // The hand hangs on the button and not on the sheet, so it needs a layer of its own, one above
    // the tutorial's, to show over the veil.
    overlay.hand =
        addHand(spinButton, "Hand", 28).at(anchor::center, {40, -20}).onLayer(kit::layer::tutorial + 1).hidden();
    return overlay;
}

} // namespace overlays
