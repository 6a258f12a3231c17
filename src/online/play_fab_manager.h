#pragma once

#include "engine/component.h"
#include "engine/draw/picture.h"
#include "platform/backend.h"
#include "ui/foreground.h"

class Image;
class SyncDevices;
class Text;
class WindowAnimation;

/// The player's online account on a map. It logs in to the social network and, with that network's token, to the
/// backend, and does so again by itself on later maps and runs. It owns the connect button and the small account
/// windows, and knows the player's name, picture and received lives. Every part of the scene that it names may be
/// absent.
class PlayFabManager : public Component {
public:
    static constexpr int firstLoginGift = 25;
    /// The first one that is still alive.
    static inline Ref<PlayFabManager> _instance;

    /// The player's ids on the backend and on the social network.
    std::string PlayFabId, m_facebookID;
    /// As of the last read. Each is annotated with its sender's backend id.
    std::vector<platform::InventoryItem> m_inventoryLiveItemList;

    Ref<Text> _userName, _textButtonConectDisconect;
    Ref<Image> _profilePic;
    /// Shown while logged out, and while logged in.
    Ref<Object> btnLogin, pnl_Social;
    Ref<SyncDevices> world;
    Ref<WindowAnimation> _connectionSuccessfulWindow, _connectionSuccesfulWindowGift, _noConnection, _connectionFail;
    Ref<WindowAnimation> _disconnectedFB, _areYouSureLogoutWindow, _sendLifesSuccesful, _sendInvitationsSuccesful;
    Ref<WindowAnimation> _livesWait;
    /// Of `_disconnectedFB`, which also follows a login that was cancelled.
    Ref<Text> farewellTitle;

    /// Asks whether to log out while both logins stand, and connects otherwise.
    void buttnConectDisconect();
    void FacebookConnect_bttn();
    void LogoutBttn();
    void Logout();
    void InviteFriends();

    /// Reads the received lives, and tells an open inbox how that ended.
    void StartGetInventory();
    void ShowSendLifesSuccesfulWindow();
    void ShowLivesWaitWindow();
    void ShowSendInvitationsSuccesfulWindow();
    /// Empty while nobody has logged in.
    Picture getFBPictureContest() const { return FBImageContest; }

private:
    void onCreate() override;
    void onStart() override;

    void FacebookConnectExtra();
    void InitCallback();
    void FBLoggedInCallBack();
    void LoginWithFacebook(const std::string& token);
    void OnLoginCB(const std::string& playerId);
    void welcome();
    void failLogin();
    void readProfile();
    /// True when it has just paid the gift.
    bool checkGiftFirstTimeLoggingIn();
    void takeAccessToken();

    void DisplayUsername(const std::string& firstName);
    void getFBPictureProfile();
    void showPicture(const Picture& picture);
    void OnGetInventory(const std::vector<platform::InventoryItem>& items);

    /// The button's two faces.
    void textToLogIn();
    void textToLogOut() { showFace(true); }
    void showFace(bool loggedIn);
    void HideAllPFManagerWindows();

    Picture FBImageContest;
    /// From the first request to the last answer.
    std::optional<foreground::Claim> loggingIn;
};
