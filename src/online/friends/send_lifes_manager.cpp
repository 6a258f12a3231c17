/*
 * Lists the player's friends and sends a life to the ticked ones. The rows come from
 * FriendsManager's last result and are rebuilt whenever the page is enabled. Sending makes two
 * separate requests: a cloud function that gets the backend ids, and a social network request that
 * gets the social ids. Neither waits for the other, and only the cloud function's reply leads to
 * the success window and the achievement.
 */
#include "online/friends/send_lifes_manager.h"

#include "core/data_base.h"
#include "core/game_controll.h"
#include "data/texts.h"
#include "engine/audio.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "online/friends/friends_manager.h"
#include "online/play_fab_manager.h"
#include "platform/log.h"
#include "platform/social_network.h"

#include <nlohmann/json.hpp>

using platform::backend;

void SendLifesManager::onEnable() {
    m_loggedInObj->setActive(backend().isLoggedIn());
    m_loggedOutObj->setActive(!backend().isLoggedIn());
    GetLifeFriendsList();
}

void SendLifesManager::GetLifeFriendsList() {
    // Cleared before the login check, so that rows from an earlier login do not stay on a
    // logged-out page.
    clearList();
    if (!backend().isLoggedIn() || !FriendsManager::_instance)
        return logInfo("There is no FB connection or FriendsManager instance does not exist.");
    for (const Ref<FriendItemPF>& person : FriendsManager::_instance->m_friendsItems)
        addLine(*person).get<LifeFriendItem>()._usernameText->text = person->_usernameString;
}

void SendLifesManager::SendLifesSelectedFriends() {
    if (!backend().isLoggedIn()) return logInfo("FB is not logged in.");
    platform::AppRequest request{texts::game("join2"), texts::game("join"), {}, true};
    std::vector<std::string> players;
    for (const FriendLine* each : ticked()) {
        request.recipients.push_back(each->_facebookID);
        players.push_back(each->_playfabID);
    }
    // Checked before either request goes out, so an empty selection only plays the denied sound
    // and writes to the log.
    if (players.empty()) {
        audio::play("ui/denied");
        return logInfo("There is not Life Friends.");
    }
    StartCloudSendLive(players);
    platform::socialNetwork().sendRequest(request, [](const platform::SocialResult& result) {
        if (result.error.empty()) logInfo("FB - Lifes have been sent.");
    });
}

void SendLifesManager::StartCloudSendLive(const std::vector<std::string>& toPlayers) {
    // Captures nothing of the page, so it does not matter whether the page still exists when the
    // reply comes. For players A and B the function receives {"to":["A","B"]}.
    const auto sent = [](const std::string& result) {
        logInfo("Result : {}", result);
        if (PlayFabManager::_instance) PlayFabManager::_instance->ShowSendLifesSuccesfulWindow();
        GameControll::instance->dataBase->achivementSendLives();
    };
    backend().runCloudFunction("sendLive", nlohmann::json{{"to", toPlayers}}.dump(), sent, platform::logBackendError);
}
