// PlayFabManager: logging in and out.

#include "online/play_fab_manager.h"

#include "core/controller_access.h"
#include "data/texts.h"
#include "economy/get_coins.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "online/friends/friends_manager.h"
#include "online/internet_class.h"
#include "online/login_state.h"
#include "online/scores/play_fab_game_score.h"
#include "online/scores/sync_devices.h"
#include "online/while_alive.h"
#include "platform/files.h"
#include "platform/log.h"
#include "platform/social_network.h"
#include "storage/save_format.h"
#include "ui/window_animation.h"

using platform::backend;
using platform::socialNetwork;
using platform::SocialResult;
using surroundings::game;

namespace {

bool onStoryMap() {
    return game().currentMap() == MapKind::Story;
}

void show(const Ref<WindowAnimation>& window) {
    if (window) window->ShowWindow();
}

bool storeToken(const std::string& token) {
    return platform::files().writePrivate(platform::files().dataPath("TokenString"), token);
}

/// Older saves hold the token among the preferences.
void protectPlainToken() {
    // The plain copy goes only after the private file is written. If the write fails it stays, and
    // the next start tries again.
    if (saved::plainToken.exists() && storeToken(saved::plainToken.get())) saved::plainToken.erase();
}

} // namespace

void PlayFabManager::onCreate() {
    // The first manager stays the shared one; a later one does not replace it.
    if (!_instance) _instance = this;
    textToLogIn();
}

// Decides whether to log in unasked. With a stored player id, the story map runs the full login,
// while other maps do the quiet one, and only if `fbLogIn` is set. Without an id, a login starts
// only when `autoFireLogin` asked for it.
void PlayFabManager::onStart() {
    PlayFabId = saved::playerId.get();
    protectPlainToken();
    game().allowStackManager = true;

    showFace(!PlayFabId.empty());
    if (PlayFabId.empty()) {
        // Reading the request also clears it, so it starts one login and not another on the next
        // map.
        if (std::exchange(game().autoFireLogin, false)) FacebookConnect_bttn();
    } else if (onStoryMap()) {
        FacebookConnect_bttn();
    } else if (game().fbLogIn) {
        FacebookConnectExtra();
    }
    // Nobody has asked for anything yet, so a missing connection is not worth a window.
    HideAllPFManagerWindows();
}

void PlayFabManager::buttnConectDisconect() {
    showFace(online::isLoggedIn());
    online::isLoggedIn() ? LogoutBttn() : FacebookConnect_bttn();
}

void PlayFabManager::FacebookConnect_bttn() {
    if (!InternetClass::hasConnection()) {
        HideAllPFManagerWindows();
        return show(_noConnection);
    }
    // The login holds its turn from here until `readProfile` or `textToLogIn` resets it, so a path
    // that ends the login early must pass through one of them.
    loggingIn.emplace(foreground::Turn::Login);
    if (socialNetwork().isInitialised()) return InitCallback();
    socialNetwork().initialise(whileAlive(*this, [this] { InitCallback(); }));
}

// The quiet variant: it takes no turn, does not initialise the network, and simply does nothing
// without a connection.
void PlayFabManager::FacebookConnectExtra() {
    if (InternetClass::hasConnection() && socialNetwork().isInitialised()) InitCallback();
}

void PlayFabManager::InitCallback() {
    platform::SocialNetwork& network = socialNetwork();
    // This is also the answer to `initialise`, which may have failed, so the state is asked again.
    if (!network.isInitialised()) {
        show(_connectionFail);
        return textToLogIn();
    }
    network.activateApp();
    // The reply itself is ignored. `FBLoggedInCallBack` asks the network whether the player is
    // logged in, so success, refusal and error share one path.
    const auto goOn = whileAlive(*this, [this](const SocialResult&) { FBLoggedInCallBack(); });
    if (network.isLoggedIn())
        network.refreshToken(goOn);
    else
        network.logIn({"public_profile", "email", "user_friends"}, goOn);
    textToLogOut();
}

void PlayFabManager::FBLoggedInCallBack() {
    if (!socialNetwork().isLoggedIn()) {
        logInfo("User cancelled login");
        textToLogIn();
        // `Logout` shows the same window under another title, so the title is set before each
        // showing.
        if (farewellTitle) farewellTitle->text = texts::game("conect2");
        return show(_disconnectedFB);
    }
    takeAccessToken();
    textToLogOut();
    // A backend session that is still open needs no second login, and so brings neither the score
    // merge nor the welcome.
    backend().isLoggedIn() ? readProfile() : LoginWithFacebook(socialNetwork().accessToken()->text);
}

// Ends the login's turn, then starts the requests for name, picture, friends and inventory, none
// of which waits for another. A name that cannot be read is only logged.
void PlayFabManager::readProfile() {
    loggingIn.reset();
    socialNetwork().readFirstName(whileAlive(*this, [this](const SocialResult& reply) {
        reply.error.empty() ? DisplayUsername(reply.value) : logWarning("{}", reply.error);
    }));
    getFBPictureProfile();
    if (FriendsManager::_instance) FriendsManager::_instance->GetFriends();
    StartGetInventory();
}

// Keeps the user id that the profile picture is looked up by, and stores the token privately.
// Without a token both stay as they were.
void PlayFabManager::takeAccessToken() {
    const auto token = socialNetwork().accessToken();
    if (!token) return;
    m_facebookID = token->userId;
    storeToken(token->text);
}

void PlayFabManager::LoginWithFacebook(const std::string& token) {
    backend().logIn(token, true, whileAlive(*this, [this](const std::string& playerId) { OnLoginCB(playerId); }),
                    whileAlive(*this, [this](const platform::BackendError& error) {
                        platform::logBackendError(error);
                        failLogin();
                    }));
}

// Reached when the backend refuses the login and when the scores cannot be merged. In the second
// case the backend is already logged in, so it is logged out again. The stored player id stays,
// and the next start on the story map tries once more.
void PlayFabManager::failLogin() {
    backend().logOut();
    textToLogIn();
    show(_connectionFail);
}

void PlayFabManager::OnLoginCB(const std::string& playerId) {
    logInfo("Login Successful. Welcome Player:{}!", playerId);
    PlayFabId = playerId;
    saved::playerId.set(PlayFabId);
    takeAccessToken();
    // The welcome says that the progress is saved.
    PlayFabGameScore::GetPlayerAllScores(whileAlive(*this, [this](bool merged) { merged ? welcome() : failLogin(); }));
}

void PlayFabManager::welcome() {
    if (onStoryMap() && world)
        world->syncData();
    else
        readProfile();
    // After the curtain, since it lies over that for the back key too.
    show(checkGiftFirstTimeLoggingIn() ? _connectionSuccesfulWindowGift : _connectionSuccessfulWindow);
    textToLogOut();
}

// Pays the gift as well as telling whether it was due, so it must run once per login. The mark is
// saved and `Logout` leaves it alone: the first login pays `firstLoginGift`, a second one nothing.
bool PlayFabManager::checkGiftFirstTimeLoggingIn() {
    const bool first = saved::loginGift.get() != saved::received;
    if (first) {
        wallet::change(firstLoginGift);
        saved::loginGift.set(saved::received);
    }
    game().GA_login(first);
    return first;
}

// Only asks for confirmation; `Logout` does the work.
void PlayFabManager::LogoutBttn() {
    if (socialNetwork().isLoggedIn()) show(_areYouSureLogoutWindow);
}

void PlayFabManager::Logout() {
    if (online::isLoggedIn()) {
        socialNetwork().logOut();
        backend().logOut();
        PlayFabId.clear();
        // The saved id must go too, or the next `onStart` would take the player for logged in and
        // connect again.
        saved::playerId.set("");
        showPicture({});
        if (_userName && !_userName->text.empty()) _userName->text = texts::game("Username");
        logInfo("Logout!");
    } else {
        logInfo("There is nobody connected to FB.");
    }
    textToLogIn();
    // The farewell belongs to a logout confirmed in the window. Called without that window up, the
    // method logs out silently.
    if (!_areYouSureLogoutWindow || !_areYouSureLogoutWindow->isUp() || !_disconnectedFB) return;
    _areYouSureLogoutWindow->HideWindow(true);
    if (farewellTitle) farewellTitle->text = texts::game("accountLoggedOut");
    _disconnectedFB->ShowWindow();
}

void PlayFabManager::textToLogIn() {
    loggingIn.reset();
    showFace(false);
}

// Sets the button's caption and swaps the login button for the social panel. On the story map it
// also notes the state in `fbLogIn`, which `onStart` reads on the other maps.
void PlayFabManager::showFace(bool loggedIn) {
    if (!GameControll::instance) return;
    if (_textButtonConectDisconect) _textButtonConectDisconect->text = texts::game(loggedIn ? "noConect3" : "conect2");
    if (btnLogin) btnLogin->setActive(!loggedIn);
    if (pnl_Social) pnl_Social->setActive(loggedIn);
    if (onStoryMap()) game().fbLogIn = loggedIn;
}

void PlayFabManager::HideAllPFManagerWindows() {
    for (const Ref<WindowAnimation>& window : {_connectionSuccessfulWindow, _areYouSureLogoutWindow, _disconnectedFB,
                                               _noConnection, _connectionFail, _connectionSuccesfulWindowGift})
        if (window && window->isUp()) window->HideWindow(true);
}
