/*
 * Lists the senders of received lives, one row each, and accepts or throws away those lives. Rows
 * are built from PlayFabManager's last inventory read, where a life's annotation is its sender's
 * backend id. Accepting consumes lives on the backend, waits, and has the inventory read again;
 * InventoryUpdated then closes the window. Throwing one away goes through a cloud function and
 * moves the row on to the sender's next life. Both paths take a life out of the local list only
 * once the backend has answered.
 */
#include "online/friends/inbox_manager.h"

#include "data/texts.h"
#include "data/wording.h"
#include "economy/take_time.h"
#include "engine/canvas/button.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "engine/tween.h"
#include "online/friends/friends_manager.h"
#include "online/play_fab_manager.h"
#include "platform/log.h"
#include "ui/window_animation.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <set>

using platform::backend;
using platform::InventoryItem;

namespace {

/// For the backend to use the lives up before the inventory is read again.
constexpr float consumeTime = 2;

/// So that it is not listed again, should the next read fail.
void forget(const std::string& instanceId) {
    if (!PlayFabManager::_instance) return;
    std::erase_if(PlayFabManager::_instance->m_inventoryLiveItemList,
                  [&](const InventoryItem& item) { return item.instanceId == instanceId; });
}

void ConsumeItemCallback(const std::string& instanceId, int remainingUses) {
    TakeTime::instance->GiveALife();
    audio::play("ui/claim");
    logInfo("Consumed Item = {}, Remaining Uses =  {}", instanceId, remainingUses);
    forget(instanceId);
}

} // namespace

// Counts room down for each life requested, not for each reply. With room 2 and three lives from
// this friend, two are requested and the third makes it answer false. With exactly two it answers
// true and leaves room 0, so the next friend's first life is refused.
bool LifeFriendReceivedItem::ConsumeItem(int& room) {
    for (const InventoryItem& life : PlayFabManager::_instance->m_inventoryLiveItemList) {
        if (life.annotation != _playfabID) continue;
        if (room == 0) return false;
        --room;
        // The id is copied into the callback because forget erases the item that it came from.
        backend().consumeItem(
            life.instanceId, [id = life.instanceId](int usesLeft) { ConsumeItemCallback(id, usesLeft); },
            platform::logBackendError);
    }
    return true;
}

void LifeFriendReceivedItem::RevokeLive() {
    if (!backend().isLoggedIn()) return;
    // The life is forgotten even if the row has gone by the time the reply comes. It must be
    // forgotten before showNext, which would otherwise find the same life again.
    const auto revoked = [id = _instanceID, self = Ref(this)](const std::string& result) {
        logInfo("Result : {}", result);
        forget(id);
        if (self) self->showNext();
    };
    backend().runCloudFunction("revokeLive", nlohmann::json{{"ItemInstanceId", _instanceID}}.dump(), revoked,
                               platform::logBackendError);
}

void LifeFriendReceivedItem::showNext() {
    const std::vector<InventoryItem>& lives = PlayFabManager::_instance->m_inventoryLiveItemList;
    const auto next = std::ranges::find(lives, _playfabID, &InventoryItem::annotation);
    if (next == lives.end()) return list->dropLine(*this);
    _instanceID = next->instanceId;
    object().setScale(0.f);
    tween::scale(object(), 1.f, 0.3f);
}

void InboxManager::onEnable() {
    m_LoadingWindow->setActive(false);
    m_loggedInObj->setActive(backend().isLoggedIn());
    m_loggedOutObj->setActive(!backend().isLoggedIn());
    if (backend().isLoggedIn()) GetLifesReceivedList();
}

void InboxManager::GetLifesReceivedList() {
    clearList();
    std::set<std::string> listed;
    for (const InventoryItem& life : PlayFabManager::_instance->m_inventoryLiveItemList) {
        const FriendItemPF* sender = FriendsManager::searchFriend(life.annotation);
        // Strangers are skipped before their id is inserted. A friend with three lives gets one
        // row, which holds the id of the first.
        if (!sender || !listed.insert(life.annotation).second) continue;
        auto& row = addLine(*sender).get<LifeFriendReceivedItem>();
        row.list = this;
        row._instanceID = life.instanceId;
        row._lifeReceivedLabel->text = wording::joined(sender->_usernameString, texts::game("sendYouLive"));
        row._MsgLabel->text = texts::game("liveRecived");
    }
}

Routine InboxManager::AcceptLivesCoroutine() {
    if (!backend().isLoggedIn()) logInfo("The backend is not logged in.");
    if (!backend().isLoggedIn() || lines.empty()) co_return;
    int room = TakeTime::missingLives();
    const bool hadRoom = room > 0;
    someWait = false;
    // One room is shared by all ticked rows, in list order. With room 3 and two friends who sent
    // two lives each, the first row is used up and hidden; the second gets one life accepted and
    // stays, which sets someWait.
    for (FriendLine* each : ticked()) {
        const bool fits = each->object().get<LifeFriendReceivedItem>().ConsumeItem(room);
        each->object().setActive(!fits);
        someWait |= !fits;
    }
    // With no room at the start no life was consumed, so the wait and the new read are skipped and
    // the player is told at once.
    if (someWait && !hadRoom) co_return PlayFabManager::_instance->ShowLivesWaitWindow();
    // The rows were hidden without linesChanged, so the button has to be switched off by hand.
    actButton->interactable = false;
    m_LoadingWindow->setActive(true);
    co_await seconds(consumeTime);
    PlayFabManager::_instance->StartGetInventory();
}

void InboxManager::InventoryUpdated() {
    m_LoadingWindow->setActive(false);
    window->HideWindow();
    // The exchange clears the flag, so one acceptance is announced once. If there is still room
    // for lives after the read, the notice is left out.
    if (std::exchange(someWait, false) && TakeTime::missingLives() == 0)
        PlayFabManager::_instance->ShowLivesWaitWindow();
}
