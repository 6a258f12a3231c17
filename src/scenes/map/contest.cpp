// The weekly contest: its tab, its window, its reminder, and the windows that stand in for it.

#include "data/texts.h"
#include "level/effects/shakes.h"
#include "online/contest_controller.h"
#include "online/contest_rules.h"
#include "online/contest_windows.h"
#include "online/play_fab_manager.h"
#include "scenes/cats/cat.h"
#include "scenes/kit/kit.h"
#include "scenes/map/map_menus.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "ui/screen_translators.h"

using kit::Hue;
using kit::Node;

namespace {

constexpr float rowWidth = 820;

/// Returns the challenge's picture, which stands on a rosette.
Node addRosette(Node parent, float side) {
    // Everything scales with `side`: at 240 the challenge is 120 wide and sits 16.8 off the
    // centre.
    const Node rosette = parent.icon("Rosette", "contest/rosette", side);
    return rosette.icon("Challenge", "icons/trophy", side * 0.5f).at(anchor::center, {0, side * 0.07f}).pulsing();
}

ContestElement& fillRow(Node card) {
    // The parts of a row take 96 + 150 + 260 + 130 + 84 = 720 and the four gaps 56, so 776 of the
    // 820 are used before padding. Widening one part means narrowing another.
    card.asRow().size(rowWidth, 140).pad({18, 22, 8, 18}).gap(14);
    auto& element = card.add<ContestElement>();
    // Added before the other parts so that the highlight lies behind them; it stays hidden until
    // the element marks the row as the player's own.
    element.ownMark = card.sheet("Own").framed("ui/card_selected").hidden();

    const Node place = card.box("Place", 96, 104);
    // Medal and number share one box, both centred. The medal starts hidden, so a row shows its
    // number by default.
    element.MedalImage = place.icon("Medal", "icons/medal_gold", 100).at(anchor::center).hidden();
    element.PlacementText = place.title("Number", {}, 56).size(96, 80).at(anchor::center);
    const Node faces = card.box("Faces", 150, 104);
    element.catImage = faces.icon("Cat", catPhoto(0), 100).dock(anchor::left);
    element.ProfilePicture = faces.icon("Portrait", "contest/rival", 64).dock(anchor::bottomRight);
    element.Username = card.label("Name", {}, 42).size(260, 96).align(anchor::left);
    element.UserScore = card.title("Points", {}, 54).size(130, 80).align(anchor::right);
    element.GiftImage = card.icon("Gift", "icons/gift", 84);

    element.MedalSprites = {"icons/medal_gold", "icons/medal_silver", "icons/medal_bronze"};
    element.GiftsSprites = {"icons/chest", "icons/gift_blue"};
    element.defaultSprite = "contest/rival";
    return element;
}

void addContestWindow(MapScene& map, ContestController& contest) {
    const kit::Window window = map.hud.window("ContestWindow", "contests_nb").hue(Hue::Orange);
    contest.window = window;
    const Node halves = window.split();
    const Node week = halves.column("Week").gap(16);

    const Node goal = week.well("Goal").asRow().gap(24);
    contest.ChallengeImage = addRosette(goal, 240);
    const Node words = goal.column("Words").gap(10);
    contest.ChallengeText = words.label("Description", {}, 44).size(500, 190);
    contest.labelTimer = words.amount("Timer", "icons/clock", {}, 64);
    // The podium is decoration that is switched off in portrait, which leaves its height to the
    // rest.
    week.image("Podium", "contest/podium", 520, 300).oriented([](Node podium, bool landscape) {
        podium->setActive(landscape);
    });
    // This cell stands outside the scrolling list, so the player's own result stays in view
    // wherever the list is scrolled to.
    ContestElement& cell = fillRow(week.card("OwnCell"));
    cell.isItLocalPlayer = true;
    contest.LocalPlayerCell = cell;

    const Node list = halves.well("Standings").pad({6, 6, 12, 12}).list("Players", rowWidth + 40, 760).gap(10);
    contest.ContestScrollBar = list;
    contest.ScrollContainer = list.content();
    // A recipe rather than a row: the controller gets a name and a function that fills an object.
    // The function captures nothing, so it stays valid after this method returns.
    contest.UserCell = {"Player", [](Object& object) { fillRow(kit::into(object).card()); }};
}

void addReminder(MapScene& map, ContestController& contest) {
    // The reminder sits on the same object as the controller, and the two are given references to
    // each other at the end.
    auto& reminder = contest.object().add<ContestRemainder>();
    const kit::Window window = map.hud.window("ContestReminder", "conRemainder").hue(Hue::Orange);
    // There is no close button, and closing the window runs the same `ContinueButon` as the button
    // below.
    window.withoutClose().onClose(reminder, &ContestRemainder::ContinueButon);
    const Node halves = window.split();
    const Node result = halves.column("Result").gap(0);
    result.showcase("Trophy", "icons/trophy", 240);
    reminder.PlacementText = result.heading("Placement", {}, 54).maxWidth(740);
    reminder.result = result;
    const Node goal = halves.well("Goal");
    reminder.ChallengeImage = addRosette(goal, 280);
    reminder.DescriptionChallenge = goal.label("Description", {}, 46).maxWidth(680);
    auto& winner = result.add<HideWinnerWindow>();
    winner.WinWIn = result;
    // The handlers are attached with `hideWW` ahead of `ContinueButon`.
    reminder.ButtonText = window.button("Claim", {})
                              .onClick(winner, &HideWinnerWindow::hideWW)
                              .onClick(reminder, &ContestRemainder::ContinueButon);
    reminder.window = window;
    reminder.ContestWindow = contest;
    contest.RemainderWindow = reminder;
}

/// `kind` tells the translator which of the three notices it is.
kit::Window addNotice(MapScene& map, std::string name, const char* title, Picture picture,
                      bool NoInternetTranslation::* kind) {
    const kit::Window window = map.hud.window(std::move(name), title).hue(Hue::Orange);
    auto& words = window.add<NoInternetTranslation>();
    // A pointer to member lets each caller choose which flag to raise, so one function serves all
    // three notices.
    words.*kind = true;
    window.image("Picture", std::move(picture), 440, 254).bobbing(6);
    words.descriptionText = window.label("Explanation", {}, 50).maxWidth(740);
    // The button stands in a named row so that the login notice can put a second one beside it.
    words.ButtonText = window.row("Answers").button("Leave", {}, Hue::Blue).closes(window);
    return window;
}

/// The contest has no tab before its level, nor for a player who shares no data.
void fillEmptyTab(MapScene& map, Node tab) {
    // Without consent the player gets the inventory at any level. The lock is for those who have a
    // nonzero consent and are still below the contest's first level.
    if (saved::dataConsent.get() == 0 || SqlQuery::getMaxLevel() >= contest::firstLevel) {
        mapMenus::standInTab(tab, "InventoryTab", "icons/backpack", texts::game("Menu_Inventory"))
            .opens(map.hud["InventoryWindow"]);
        return;
    }
    const std::string level = texts::game("nivel") + " " + std::to_string(contest::firstLevel);
    const Node locked = mapMenus::standInTab(tab, "ContestLock", "icons/trophy", level);
    locked["Icon"].tint(kit::colors::softInk.withAlpha(0.35f));
    locked["Label"].tint(kit::colors::softInk);
    locked.icon("Padlock", "icons/lock", 64).dock(anchor::top, {36, 50});
    auto& shaker = locked.add<UIObjectShaker>();
    // The lambda supplies the argument that `Shake` needs. It may hold `shaker` by reference
    // because that component sits on the very node that is clicked.
    locked.sound("ui/denied").onClick(shaker, [&shaker] { shaker.Shake(0); });
}

} // namespace

void mapScene::addContest(MapScene& map) {
    auto& contest = map.scene.add("Contest").add<ContestController>();
    // This call also makes the tab active, so it has to come after `addBar`.
    contest.contestButton =
        mapMenus::tab(map, mapMenus::Tab::Contest).onClick(contest, &ContestController::OpenContest);
    fillEmptyTab(map, mapMenus::tab(map, mapMenus::Tab::Contest));
    addContestWindow(map, contest);
    addReminder(map, contest);

    using Words = NoInternetTranslation;
    contest.WaitWindow = addNotice(map, "ContestWait", "contests_nb", "icons/calendar", &Words::isItWaitWindow);
    contest.NoInternetWindow = addNotice(map, "ContestError", "errorWindow", "icons/offline", &Words::isItErrorWindow);
    const kit::Window login = addNotice(map, "ContestLogin", "contests_nb", "contest/podium", &Words::isItLoginWindow);
    // Connecting closes the notice too, so the login does not run behind it.
    const Node connect = login["Answers"].button("Connect", {}).closes(login);
    connect.onClick(map.scene.get("PlayFabManager").get<PlayFabManager>(), &PlayFabManager::FacebookConnect_bttn);
    login.get<Words>().ButtonConectText = connect;
    contest.LoginWindow = login;
}
