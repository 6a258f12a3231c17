// What a level's lesson is told with: the mask, the dialog, the hands, and the path mode's avatar.

#include "engine/scene.h"
#include "level/camera_controll.h"
#include "level/game_huds.h"
#include "level/tiger_control.h"
#include "scenes/cats/cat.h"
#include "scenes/level/level_scene.h"
#include "scenes/overlays.h"
#include "tutorial/game_tutorial.h"
#include "tutorial/spotlight.h"
#include "ui/fader.h"
#include "ui/lesson_overlay.h"

using kit::Node;

namespace {

/// Over the HUD, and under its windows.
constexpr int lessonLayer = kit::layer::windows - 10;

/// The texts speak to the player's cat, so another reads them.
int teacher() {
    // The result always differs from the equipped cat: 1 gives 0, and any other number gives 1.
    return equippedCat() == 1 ? 0 : 1;
}

void addDialog(Node sheet, GameTutorial& lesson) {
    // The seats are empty boxes that mark where the dialog can sit. The window is created in the
    // low one; the middle one is a second place for it.
    lesson.lowSeat = sheet.box("LowSeat").at(anchor::center, {0, -408}).landscapeAt(anchor::bottom, {0, 320});
    lesson.middleSeat = sheet.box("MiddleSeat").at(anchor::center, {0, 170}).landscapeAt(anchor::center, {0, 190});

    const Node window = Node(*lesson.lowSeat).image("LessonDialog", "ui/window", 1040, 276).at(anchor::center);
    lesson.dialogWindow = window.landscapeSize(1020, 226).hidden();
    cats::onCanvas(window, "Teacher", teacher(), 290).dock(anchor::bottomLeft, {-10, 26});
    lesson.dialogText =
        window.label("LessonText", {}, 48).size(740, 196).at(anchor::center, {112, 10}).landscapeSize(730, 160);

    const Node avatar = cats::onCanvas(window, "LessonAvatar", equippedCat(), 300).at(anchor::top, {400, 130});
    // Both fields refer to the same avatar, which starts hidden.
    lesson.spineTigerDialog = avatar;
    lesson.canvasSpineTigerDialog = avatar.hidden();

    // This box groups the round button, the "continue" text and the screen-wide tap area, so
    // showing or hiding it switches the three together. While it is hidden, a tap cannot confirm
    // the dialog.
    const Node ok = window.box("LessonOk").at(anchor::topRight, {-90, 36}).hidden();
    ok.roundButton("Ok", "icons/check", kit::Hue::Green, 130)
        .at(anchor::center)
        .onClick(lesson, &GameTutorial::onDialogWindowOk)
        .add<LessonTap>();
    lesson.skipText = ok.title("TapContinue", {}, 40).size(560, 60).at(anchor::center, {-370, 10}).align(anchor::right);
    lesson.dialogOkButton = ok;
    // The whole screen answers for the button.
    ok.tapArea("LessonTap").stretch(-4000).behind().onClick(lesson, &GameTutorial::onDialogWindowOk).add<LessonTap>();
}

void addHands(Node sheet, GameTutorial& lesson) {
    lesson.dragTrack = sheet.image("DragTrack", "tutorial/drag_track", 760, 200).at(anchor::center, {0, -70}).hidden();

    const Node hand = sheet.box("LessonHand").at(anchor::center);
    lesson.hand = hand;
    // Each hand is shifted against the direction it points in: the left one by 50 to the right,
    // the right one by 50 to the left, the downward one by 56 up. The box's centre is thus the
    // spot pointed at, and moving the box is enough to aim any of them.
    lesson.handPointLeft = overlays::addHand(hand, "PointLeft", 70).at(anchor::center, {50, 0}).hidden();
    lesson.handPointRight = overlays::addHand(hand, "PointRight", -90).at(anchor::center, {-50, 0}).hidden();
    lesson.handPointDown = overlays::addHand(hand, "PointDown", 180).at(anchor::center, {0, 56}).hidden();

    const Node overTower = sheet.box("TowerHand").at(anchor::center);
    // The follower sits on the box and not on the picture, so hiding the picture leaves the
    // component active.
    auto& follower = overTower.add<HandOverTower>();
    // The lesson and the follower share one object in the scene: the lesson can move it, while the
    // picture that stands for it lives on the canvas.
    follower.hand3d = lesson.hand3d = lesson.object().addChild("Hand3d");
    follower.picture = overlays::addHand(overTower, "Pointer", 28).at(anchor::center, {12, -12}).hidden();
}

void addOlderAvatar(Node ui, GameTutorial& lesson) {
    const Node avatar = ui.box("Avatar").at(anchor::bottom, {0, 430}).onLayer(kit::layer::tutorial);
    cats::onCanvas(avatar, "Guide", teacher(), 380).at(anchor::center);
    // The bubble is active but scaled to 0, so it stays unseen even once the avatar is shown,
    // until it is scaled up.
    const Node bubble = avatar.image("DialogBack", "ui/window", 760, 280).at(anchor::center, {90, 350}).scaled(0);
    lesson.dialogBack = bubble;
    lesson.dialog = bubble.label("AvatarText").size(670, 200).at(anchor::center, {0, 10});
    lesson.avatar = avatar.hidden();
}

} // namespace

// The HUD has to be complete before this runs, since its move counter, goals zone and health gauge
// are used here. The lesson also registers itself as hud.gameTutorial, which the path mode's HUD
// reads later.
void levelScene::addLesson(LevelScene& level) {
    auto& lesson = level.scene.add("TutorialControll").addChild("GameTutorial").add<GameTutorial>();
    GameHuds& hud = *level.rig.gameHuds;
    hud.gameTutorial = lesson;
    // An empty box gives the lesson a point to aim at beside the counter without changing the
    // counter itself.
    lesson.timeCounter = Node(*hud.tigerControl->movesGO).box("MovesMark").at(anchor::right, {-60, -20});
    lesson.conditions = Node(*hud.winConditionsZone).box("GoalsMark").at(anchor::right, {-110, 0});
    lesson.healthLevel = hud.healthGauge;

    const Node mask = level.hud.sheet("TowerMask").behind().hidden();
    // The spotlight and the fader share one node, so the dark cover and its hole fade together.
    mask.add<Spotlight>().color = kit::colors::ink.withAlpha(0.68f);
    lesson.towerMask = mask.add<Fader>();

    // The dialog and the hands share this sheet's layer, whereas the older avatar goes straight
    // onto the HUD with a layer of its own.
    const Node sheet = level.hud.sheet("Lesson").onLayer(lessonLayer);
    addDialog(sheet, lesson);
    addHands(sheet, lesson);
    addOlderAvatar(level.hud, lesson);
}
