#pragma once

#include "online/friends/friend_list.h"

class Button;
class Text;
class WindowAnimation;

/// A friend who has sent one life or more.
class LifeFriendReceivedItem : public FriendLine {
public:
    Ref<FriendList> list;
    /// Of the first of them.
    std::string _instanceID;
    Ref<Text> _lifeReceivedLabel, _MsgLabel;

    /// Accepts the friend's lives while there is `room`, which it counts down. Answers whether all had room.
    bool ConsumeItem(int& room);
    /// Throws the first of them away.
    void RevokeLive();

private:
    /// After one has been thrown away.
    void showNext();
};

/// The page on which the player accepts lives. Each time it is shown, it lists who sent those of the last inventory
/// read.
class InboxManager : public FriendList {
public:
    /// The newest.
    static inline Ref<InboxManager> _instance;

    /// The page's content, and the notice that takes its place while logged out.
    Ref<Object> m_loggedInObj, m_loggedOutObj;
    Ref<Object> m_LoadingWindow;
    Ref<WindowAnimation> window;

    /// Lives for which there is no room stay, and the player is told.
    void AcceptLivesSelected() { run(AcceptLivesCoroutine()); }
    /// Closes the inbox, whether the read worked or not.
    void InventoryUpdated();

private:
    void onCreate() override { _instance = this; }
    void onEnable() override;
    void GetLifesReceivedList();
    Routine AcceptLivesCoroutine();

    /// Of the lives that were last to be accepted.
    bool someWait = false;
};
