// The connect button and the small windows of the account.

#include "core/device_change.h"
#include "core/loading.h"
#include "economy/store/show_canjeador.h"
#include "map/move_on_path.h"
#include "map/screen_fitting.h"
#include "online/account/login_displays.h"
#include "online/friends/friends_manager.h"
#include "online/play_fab_manager.h"
#include "online/scores/leaderboard_panels.h"
#include "online/scores/play_fab_leaderboards.h"
#include "online/scores/sync_devices.h"
#include "scenes/economy/economy.h"
#include "scenes/kit/kit.h"
#include "scenes/map/menu_pieces.h"
#include "scenes/social/social.h"
#include "scenes/startup/loading_window.h"
#include "ui/pop_ins.h"
#include "ui/screen_translators.h"

using kit::Hue;
using kit::Node;

namespace social {
namespace {

constexpr float textWidth = 720;

/// A "Picture" over a "Message" and a button "Continue".
kit::Window addNotice(MapScene& map, std::string name, kit::Words title, Picture picture, kit::Words message, Hue hue) {
    const kit::Window window = map.hud.window(std::move(name), std::move(title)).hue(hue);
    window.showcase("Picture", std::move(picture), 290);
    window.label("Message", std::move(message), 48).maxWidth(textWidth);
    window.button("Continue", "continue").closes(window);
    // Registers the window with the screen fitting, as the last entry; `addFarewell` relies on
    // that position.
    map.hud.get<iPhoneXUI>().smallWindows.emplace_back(window.animation());
    return window;
}

/// The map is loading behind it, so it stands over the loading screen.
kit::Window addWelcome(MapScene& map, std::string name, Picture picture, kit::Words message, Ref<Loading> loading) {
    const kit::Window window =
        addNotice(map, std::move(name), "accountConnected", std::move(picture), std::move(message), Hue::Green);
    window.onLayer(kit::layer::system + 1);
    auto& closer = window.add<ShowCanjeador>();
    closer.canjeador = window;
    // Empty on maps other than the story's, where there is no loading screen to hand over.
    if (loading) closer.screenLoad = loading->object();
    window.onClose(closer, &ShowCanjeador::hideWindow2);
    // Drops the plain closing that `addNotice` connected, so that a click goes through
    // `hideWindow2` alone, as closing the window by other means does.
    window["Continue"].get<Button>().clicked.clear();
    window["Continue"].onClick(closer, &ShowCanjeador::hideWindow2);
    return window;
}

// An ordinary notice turned into a pop-in: `InSelectLevel` stages it, and `ShowCanjeador` is told
// whenever it opens.
kit::Window addFarewell(MapScene& map) {
    const kit::Window window =
        addNotice(map, "LoggedOutWindow", "accountLoggedOut", "online/cloud_asleep", "accountLoggedOutText", Hue::Blue);
    auto& popIn = window.add<InSelectLevel>();
    // Removes the entry `addNotice` has just made, so nothing may be added to the list in between.
    map.hud.get<iPhoneXUI>().smallWindows.pop_back(); // The pop-in sizes it.
    mapMenus::stage(window, popIn);
    popIn.messageText2 = window["Message"];
    auto& opener = window.add<ShowCanjeador>();
    opener.canjeador = window;
    window.animation().opening.connect(opener, [&opener] { opener.openWindow(); });
    return window;
}

// Heading and answers are made without words and handed to `FBTextTranslate`, which must already
// be on the hud. Likewise the name is left blank and handed to the account.
kit::Window addLogoutQuestion(MapScene& map, PlayFabManager& account) {
    const kit::Window window = map.hud.window("LogoutWindow", "noConect3").hue(Hue::Blue);
    const Node who = window.well("Player").asRow().gap(30);
    auto& fallback = who.add<LoadProfilePic>();
    fallback.defaultPicture = "online/nobody";
    // The account and the fallback share one picture, so the default and the player's own appear
    // in the same place.
    fallback.profilePic = account._profilePic = who.icon("Picture", fallback.defaultPicture, 190);
    account._userName = who.label("Name", {}, 64).maxWidth(480);

    auto& words = map.hud.get<FBTextTranslate>();
    words.sureText = window.heading("Question", {}, 56);
    window.label("Note", "accountLogOutText").maxWidth(textWidth);
    const Node answers = window.row("Answers");
    words.noConectText = answers.button("No", {}).closes(window);
    words.yesText = answers.button("Yes", {}, Hue::Red).onClick(account, &PlayFabManager::Logout);
    return window;
}

/// The level's window makes room for its leaderboard, and takes it back when it opens without one.
void addLevelLeaderboard(MapScene& map, PlayFabManager& account) {
    constexpr float stripRoom = 480, columnRoom = 640;
    const Node window = map.hud["LevelWindow"];
    LeaderboadsUIManager& panels = addLeaderboards(window, map.hud.object(), account);
    map.hud.get<iPhoneXUI>().horPanelSocial = window["StripPlace"];
    map.hud.get<iPhoneXUI>().verPanelSocial = window["ColumnPlace"];

    const Node body = window["Panel"];
    // Whether the leaderboard is up, shared by all copies of the two functions below.
    const auto beside = std::make_shared<bool>(false);
    // Works out the margin afresh from `alone`, the value copied before any change, so repeated
    // calls do not add up. With a leaderboard, landscape gets 640 more on the left and portrait
    // 480 more at the bottom; without one the margin is just `alone`.
    const auto arrange = [beside, alone = body.widget().fitMargin](Node node, bool landscape) {
        Insets& margin = node.widget().fitMargin = alone;
        if (*beside) (landscape ? margin.left : margin.bottom) += landscape ? columnRoom : stripRoom;
    };
    const auto makeRoom = [=](bool wanted) {
        *beside = wanted;
        // Applies the change at once; without it the window would keep its old margin until the
        // screen is next turned.
        arrange(body, screen::isLandscape());
    };
    // Keeps the room on the right side when the screen turns, as `arrange` reads the current flag.
    body.oriented(arrange);
    panels.coming.connect(panels, [makeRoom] { makeRoom(true); });
    // Each opening starts without a leaderboard: the panels are hidden, the level before is
    // forgotten and the room is taken back. `coming` makes the room again once there is something
    // to show.
    window.get<WindowAnimation>().opening.connect(panels, [&panels, makeRoom] {
        panels.HideLeaderboards();
        PlayFabLeaderboards::_instance->forgetLevel();
        makeRoom(false);
    });
}

} // namespace

// The button closes the window around the offer as well as starting the login, so the windows that
// follow do not open on top of it.
Node addLoginOffer(Node parent, kit::Window window, PlayFabManager& account, kit::Words reason) {
    const Node offer = parent.column("LoginOffer").gap(28);
    offer.showcase("Picture", "online/friends", 280);
    offer.label("Reason", std::move(reason), 48).maxWidth(textWidth);
    offer.button("LogIn", "conect2", Hue::Blue).closes(window).onClick(account, &PlayFabManager::FacebookConnect_bttn);
    return offer;
}

// Without an account the button is still made, so the layout stays the same, but a click on it
// starts nothing.
Node addInviteButton(Node parent, Ref<PlayFabManager> account) {
    const Node button = parent.button("Invite", "invite", Hue::Blue).small();
    return account ? button.onClick(*account, &PlayFabManager::InviteFriends) : button;
}

// Creates the account object and gives it the windows it opens by itself: welcome, failure,
// farewell, logout question and the notes on lives and invitations. `FBTextTranslate` and
// `iPhoneXUI` must be on the hud beforehand, as the windows are registered with them.
PlayFabManager& addAccount(MapScene& map) {
    auto& account = map.scene.add("PlayFabManager").add<PlayFabManager>();
    const Node button = mapMenus::settingsRow(map, "FacebookButton", "icons/friends", {});
    button.behind().onClick(account, &PlayFabManager::buttnConectDisconect);
    // Both the translator and the account get this button, which is made without words, so that
    // they can set its text.
    mapMenus::translator(map).ConnectToFB = account._textButtonConectDisconect = button;

    Ref<Loading> loading;
    // Only the story map gets `SyncDevices` and its loading window. Elsewhere `loading` stays
    // empty, and the welcome windows do without it.
    if (map.kind == MapKind::Story) {
        account.world = account.object().add<SyncDevices>();
        account.world->marker = map.marker;
        loading = account.world->loadingwin = map.hud["LoadingWindow"].get<Loading>();
    }
    account._connectionSuccessfulWindow =
        addWelcome(map, "ConnectedWindow", "online/cloud_saved", "accountConnectedText", loading);
    // Made without a message, because the label is handed to `FBTextTranslate` as the text for the
    // coins.
    const kit::Window gift = addWelcome(map, "LoginGiftWindow", "icons/coins_3", {}, loading);
    map.hud.get<FBTextTranslate>().freeCoinsText = gift["Message"].font(60);
    account._connectionSuccesfulWindowGift = gift;

    account._noConnection = economy::noConnectionWindow(map.hud);
    account._connectionFail =
        addNotice(map, "LoginFailedWindow", "errorWindow", "icons/offline", "errorConect", Hue::Red);
    const kit::Window farewell = addFarewell(map);
    account._disconnectedFB = farewell;
    // Handed over on its own, so the account can reach the title without searching the window.
    account.farewellTitle = farewell.titleLabel();
    account._areYouSureLogoutWindow = addLogoutQuestion(map, account);
    account._sendLifesSuccesful =
        addNotice(map, "LivesSentWindow", "enviarVida", "online/letter", "livesSent", Hue::Pink);
    account._livesWait = addNotice(map, "LivesWaitWindow", "notif2", "icons/heart", "livesWait", Hue::Pink);
    account._sendInvitationsSuccesful =
        addNotice(map, "InvitedWindow", "inviteFriends", "online/friends", "invitationsSent", Hue::Teal);
    return account;
}

// The order matters: the translator comes first because `addAccount` fetches it from the hud, and
// the account comes before the inbox, ranking and leaderboard, which are given a reference to it.
void addTo(MapScene& map) {
    // Added only if missing, so a hud that already has one does not get a second.
    if (!map.hud->find<FBTextTranslate>()) map.hud.add<FBTextTranslate>();
    map.scene.add("FriendsManager").add<FriendsManager>();
    PlayFabManager& account = addAccount(map);
    addInbox(map, account);
    addRanking(map, account);
    addLevelLeaderboard(map, account);
}

} // namespace social
