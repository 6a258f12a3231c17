#include "online/friends/friends_manager.h"

#include "core/data_base.h"
#include "core/game_controll.h"
#include "engine/object.h"
#include "engine/template.h"
#include "online/profile_pictures.h"
#include "online/while_alive.h"
#include "platform/social_network.h"

void FriendItemPF::onStart() {
    profilePictures::download(_facebookID, whileAlive(*this, [this](const Picture& fresh) { _profilePic = fresh; }));
}

void FriendsManager::onCreate() {
    if (_instance) _instance->remove();
    _instance = this;
}

void FriendsManager::GetFriends() {
    const auto take = [this](const std::vector<platform::BackendAccount>& friends) {
        m_friends = friends;
        GetProfiles();
    };
    platform::backend().readFriends(whileAlive(*this, take), platform::logBackendError);
}

void FriendsManager::GetProfiles() {
    // Reported before the early return, so a count of 0 and a missing social login still reach the
    // achievement.
    GameControll::instance->dataBase->achivementPlayWithFiveFriends(static_cast<int>(m_friends.size()));
    if (m_friends.empty() || !platform::socialNetwork().isLoggedIn()) return;

    const auto cached = profilePictures::cached();
    m_friendsItems.clear();
    buildObjects([&] {
        // The ids have to be filled in before a row starts, since onStart passes _facebookID to
        // the download.
        for (const platform::BackendAccount& account : m_friends) {
            auto& row = object().addChild("Friend").add<FriendItemPF>();
            row._playfabID = account.playerId;
            row._facebookID = account.socialId;
            // The backend's display name wins; the social network's name is used only when that is
            // empty.
            row._usernameString = account.displayName.empty() ? account.socialName : account.displayName;
            const auto known = cached.find(account.socialId);
            row._profilePic = known != cached.end() ? known->second : profilePictures::standIn(account.socialId);
            m_friendsItems.emplace_back(row);
        }
    });
}

FriendItemPF* FriendsManager::searchFriend(const std::string& playfabID) {
    if (!platform::backend().isLoggedIn() || !_instance) return nullptr;
    for (const Ref<FriendItemPF>& row : _instance->m_friendsItems)
        if (row->_playfabID == playfabID) return row.get();
    return nullptr;
}
