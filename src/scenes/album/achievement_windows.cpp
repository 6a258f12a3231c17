// The list of achievements, and the pop-up that pays for one.

#include "online/game_center_manager.h"
#include "scenes/album/album_scene.h"
#include "scenes/kit/kit.h"
#include "scenes/map/map_menus.h"
#include "ui/achievements.h"
#include "ui/side_menus.h"

using kit::Hue;
using kit::Node;

namespace albumScene {
namespace {

constexpr int coinsPerClaim = 5;

// Serves as the builder behind achievementCard, so it runs for a card's object and not while the
// window is built. It leaves the texts empty and hands AchivementCard references to the parts that
// differ from card to card.
void buildCard(Object& object) {
    const Node root = kit::into(object).image("", "ui/card", 800, 200);
    auto& card = root.add<AchivementCard>();
    const Node medal = root.icon("Medal", "album/rosette", 170).at(anchor::left, {104, 2});
    card.picture = medal.icon("Picture", "icons/flag", 84).at(anchor::center, {0, 14});
    card.doneMark = medal.icon("Done", "icons/tick", 64).at(anchor::bottomRight, {-22, 34});
    card.cardID = root.label("Number", {}, 30).tint(kit::colors::softInk).at(anchor::topRight, {-50, -40});
    card.cardTitle = root.heading("Title", {}, 40).size(500, 52).align(anchor::left).dock(anchor::topLeft, {200, 16});
    card.cardDescription =
        root.label("Description", {}, 33).size(570, 48).align(anchor::left).dock(anchor::topLeft, {200, 68});
    const Node bar = root.bar("Bar", 560, Hue::Green, 44).dock(anchor::bottomLeft, {200, 32});
    card.bar = bar;
    card.cardCount = bar.title("Count", {}, 30);
}

// The component sits on a scene object of its own and reaches into the window through references.
// The button gets an empty sound, as the pop-up has a claim sound itself.
void addClaimPopUp(MapScene& map) {
    const kit::Window window = map.hud.window("ClaimAchievementWindow", "AchivementTitle");
    auto& popUp = map.scene.add("ClaimAchievement").add<ClaimAchievement>();
    popUp.winRewardAch = slowPopUp(window);
    popUp.CoinsToGiveForAchivement = coinsPerClaim;
    popUp.boxAppear = "ui/fanfare";
    popUp.claim = "ui/claim";
    popUp.img = window.showcase("Picture", "icons/trophy", 220)["Icon"];
    popUp.textoDesc = window.label("Description", {}, 50);
    popUp.textoCoins = window.amount("Coins", "icons/coin");
    window.button("Claim", "claim").sound({}).onClick(popUp, &ClaimAchievement::click);
}

} // namespace

// Builds the window in two halves, the summary with the reward bar and the scrolling cards, then
// the menu button that opens it, and last the claim pop-up. What it returns is the mark, which the
// caller passes on to the album's notifications.
Node addAchievements(MapScene& map) {
    const kit::Window window = map.hud.window("AchievementsWindow", "AchivementTitle").hue(Hue::Orange);
    // It grants a due reward whenever it becomes active, so it must not be active as the scene loads.
    window.hidden();
    // The window has already been hidden by hand, so its animation is told not to deactivate it
    // after the start.
    window.animation().deactivateAfterStart = false;
    auto& achievements = window.add<AchivementComponent>();

    const Node halves = window.split().gap(20);
    const Node summary = halves.column("Summary").gap(22);
    // The cup is shown in landscape alone; in portrait it is switched off.
    summary.showcase("Cup", "icons/trophy", 200).oriented([](Node node, bool landscape) {
        node->setActive(landscape);
    });
    const Node reward = summary.well("Reward").gap(26).pad({36, 36, 24, 40});
    reward.label("Caption", "Victories_reward", 36).maxWidth(740);
    const Node bar = reward.bar("RewardBar", 600, Hue::Yellow, 56);
    achievements.rewardBar = bar;
    achievements.rewardCount = bar.title("RewardCount", {}, 38);
    bar.icon("Gift", "icons/gift", 110).at(anchor::right, {10, 6}).bobbing(5);
    achievements.totalCount = summary.pill("TotalCount", "icons/trophy", {}, 320);

    const Node list = halves.list("Cards", 850, 1100).landscapeSize(850, 720).gap(6);
    achievements.cardContainer = list.content();
    // A name and a builder rather than a finished card: cards can be made from it later, as
    // children of cardContainer.
    achievements.achievementCard = {"AchievementCard", buildCard};
    map.hud["BottomBar"].get<SlideMenuRight>().achievements = achievements;

    // The mark is a badge on the menu button, and addMark gives back the badge.
    const Node mark =
        addMark(mapMenus::menuButton(map, "AchievementsButton", "icons/medal_gold", "victories_nb").opens(window));
    // The button is looked up by its name because mark refers to the badge. The two spellings of
    // the name must stay equal.
    map.hud["AchievementsButton"].onClick(map.scene.get("Services").get<GameCenterManager>(),
                                          &GameCenterManager::StartAchievements);
    // The mark starts hidden, so the component that holds it lives on another object.
    map.scene.add("AchievementsMark").add<AchivementsNotifications>().notificationObject = mark;
    addClaimPopUp(map);
    return mark;
}

} // namespace albumScene
