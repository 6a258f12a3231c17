// PlayFabManager: the player's name, picture, received lives and invitations.

#include "online/play_fab_manager.h"

#include "core/data_base.h"
#include "core/game_controll.h"
#include "data/texts.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "online/friends/inbox_manager.h"
#include "online/profile_pictures.h"
#include "online/while_alive.h"
#include "platform/log.h"
#include "platform/social_network.h"
#include "ui/window_animation.h"

using platform::backend;

namespace {

// Called after a failed read as well as a good one, so that an open inbox hears of the end either
// way.
void tellOpenInbox() {
    if (InboxManager::_instance && InboxManager::_instance->isLive()) InboxManager::_instance->InventoryUpdated();
}

} // namespace

void PlayFabManager::DisplayUsername(const std::string& firstName) {
    if (_userName) _userName->text = firstName;
    backend().setDisplayName(firstName, {}, {});
}

void PlayFabManager::getFBPictureProfile() {
    const auto cached = profilePictures::cached();
    const auto known = cached.find(m_facebookID);
    showPicture(known != cached.end() ? known->second : profilePictures::standIn(m_facebookID));
    profilePictures::download(m_facebookID, whileAlive(*this, [this](const Picture& picture) {
                                  // The player may have logged out during the download; the old
                                  // face must not replace the empty one that `Logout` has set.
                                  if (backend().isLoggedIn()) showPicture(picture);
                              }));
}

// An empty picture stays empty in `FBImageContest`, while the profile shows the "nobody" picture
// instead.
void PlayFabManager::showPicture(const Picture& picture) {
    FBImageContest = picture;
    if (_profilePic) _profilePic->picture = picture ? picture : "online/nobody";
}

void PlayFabManager::StartGetInventory() {
    backend().readInventory(whileAlive(*this, [this](const auto& items) { OnGetInventory(items); }),
                            [](const platform::BackendError& error) {
                                // The list from the last good read is kept.
                                logWarning("{}", error.message);
                                tellOpenInbox();
                            });
}

void PlayFabManager::OnGetInventory(const std::vector<platform::InventoryItem>& items) {
    logInfo("result : {} items", items.size());
    m_inventoryLiveItemList = items;
    // Other goods are dropped before the inbox is told, so the list holds nothing but items with
    // the id "Live".
    std::erase_if(m_inventoryLiveItemList, [](const platform::InventoryItem& item) { return item.itemId != "Live"; });
    tellOpenInbox();
}

// Sends a request to friends, or starts the login if there is none. The invitation is not resumed
// after that login; the player has to ask again.
void PlayFabManager::InviteFriends() {
    // As when a stored login has found no network.
    if (!platform::socialNetwork().isLoggedIn()) return FacebookConnect_bttn();
    GameControll::instance->GA_FBInvite();
    platform::socialNetwork().sendRequest({texts::game("join2"), texts::game("join")},
                                          whileAlive(*this, [this](const platform::SocialResult& result) {
                                              // Only a request that went out counts for the
                                              // achievement and brings up the window.
                                              if (result.cancelled || !result.error.empty()) return;
                                              GameControll::instance->dataBase->achivementSendInvitation();
                                              ShowSendInvitationsSuccesfulWindow();
                                          }));
}

void PlayFabManager::ShowSendLifesSuccesfulWindow() {
    if (_sendLifesSuccesful) _sendLifesSuccesful->ShowWindow();
}

void PlayFabManager::ShowLivesWaitWindow() {
    if (_livesWait) _livesWait->ShowWindow();
}

void PlayFabManager::ShowSendInvitationsSuccesfulWindow() {
    if (_sendInvitationsSuccesful) _sendInvitationsSuccesful->ShowWindow();
}
