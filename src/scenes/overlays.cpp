#include "scenes/overlays.h"

#include "scenes/cats/cat.h"
#include "tutorial/overlays.h"
#include "ui/foreground.h"
#include "ui/lesson_overlay.h"

using kit::Node;

namespace overlays {
namespace {

/// A dimmed screen that any tap closes. Returns the dialog's column.
Node addSheet(Node screen, std::string name, TutorialRouletteScript& overlay, kit::Words text) {
    const Node sheet = screen.sheet(name).onLayer(kit::layer::tutorial).hidden();
    overlay.tutorial = sheet;
    auto& holder = sheet.add<ScreenHolder>();
    holder.isLesson = true;
    holder.backAction = [&overlay] { overlay.closeTuto(); };
    sheet.veil("Dimming", kit::colors::ink.withAlpha(0.6f));
    sheet.tapArea("Close" + name).onClick(overlay, &TutorialRouletteScript::closeTuto).add<LessonTap>();

    const Node dialog = sheet.card("Dialog").framed("ui/window").gap(20).pad({44, 52, 40, 56});
    const Node line = dialog.row().gap(24);
    cats::onCanvas(line, "Teacher", 0, 250);
    line.label("OverlayText", std::move(text)).maxWidth(640);
    return dialog;
}

void addTapHint(Node dialog) {
    dialog.label("TapContinue", "tapSkip", 34).tint(kit::colors::softInk).pulsing();
}

} // namespace

Node addHand(Node parent, std::string name, float degrees) {
    const Node tip = parent.box(std::move(name)).turned(degrees);
    tip.icon("Picture", "icons/hand", 170).at(anchor::center, {18, -80}).bobbing(10);
    return tip;
}

void addBoosters(Node screen) {
    auto& overlay = screen.box("ShowTutorialPower").add<ShowTutorialPower>();
    const Node dialog = addSheet(screen, "BoostersOverlay", overlay, "tutorialBooster2").at(anchor::center);
    const Node shelf = dialog.well().asRow().gap(40);
    shelf.icon("Arrows", "icons/arrow_bomb", 170);
    shelf.icon("Moves", "icons/extra_moves", 170);
    overlay.hand =
        addHand(shelf.icon("Shield", "icons/shield", 170), "Hand", 40).at(anchor::center, {50, -40}).hidden();
    addTapHint(dialog);
}

TutorialRouletteScript& addRoulette(Node screen, Node spinButton) {
    auto& overlay = screen.box("TutorialRoulette").add<TutorialRouletteScript>();
    addTapHint(addSheet(screen, "RouletteOverlay", overlay, "tutorialRoulete1").dock(anchor::top, {0, 120}));
    overlay.hand =
        addHand(spinButton, "Hand", 28).at(anchor::center, {40, -20}).onLayer(kit::layer::tutorial + 1).hidden();
    return overlay;
}

} // namespace overlays
