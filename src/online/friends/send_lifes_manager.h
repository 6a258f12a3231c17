#pragma once

#include "online/friends/friend_list.h"

class Text;

/// A friend to whom a life can be sent.
class LifeFriendItem : public FriendLine {
public:
    Ref<Text> _usernameText;
};

/// The page on which the player sends lives. It lists the friends each time it is shown.
class SendLifesManager : public FriendList {
public:
    /// The page's content, and the notice that takes its place while logged out.
    Ref<Object> m_loggedInObj, m_loggedOutObj;

    /// Does nothing but say no while nobody is ticked.
    void SendLifesSelectedFriends();

private:
    void onEnable() override;
    void GetLifeFriendsList();
    static void StartCloudSendLive(const std::vector<std::string>& toPlayers);
};
