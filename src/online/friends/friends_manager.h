#pragma once

#include "engine/component.h"
#include "engine/draw/picture.h"
#include "platform/backend.h"

/// One friend. It begins with the picture that it was given, and fetches a fresh one when it starts.
class FriendItemPF : public Component {
public:
    std::string _playfabID, _facebookID, _usernameString;
    Picture _profilePic;

private:
    void onStart() override;
};

/// The game's directory of the player's friends, in which lists and leaderboards find names and pictures.
class FriendsManager : public Component {
public:
    /// A newer one takes the place of an older one.
    static inline Ref<FriendsManager> _instance;

    /// The backend's last reply, and one row for each of its friends.
    std::vector<platform::BackendAccount> m_friends;
    std::vector<Ref<FriendItemPF>> m_friendsItems;

    void GetFriends();
    /// By backend id. Null for a stranger, while logged out, and in a scene without a manager.
    static FriendItemPF* searchFriend(const std::string& playfabID);

private:
    void onCreate() override;
    void GetProfiles();
};
