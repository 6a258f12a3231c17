/*
 * Fills single rows of a leaderboard, and makes or removes the rows of a list. For a backend entry
 * one call to `show` sets place, score, frame, name and picture; a built-in rival takes
 * `GetLocalLBProfileItem` for who it is and `showResult` for place and score. `show` picks a
 * picture for friends and the player alone, so a stranger's has to follow through `showPictureOf`.
 */
#include "online/scores/leaderboard_item.h"

#include "data/cat_pictures.h"
#include "data/texts.h"
#include "engine/canvas/image.h"
#include "engine/canvas/scroll_view.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "online/friends/friends_manager.h"
#include "online/play_fab_manager.h"
#include "online/profile_pictures.h"
#include "online/while_alive.h"
#include "platform/log.h"

namespace {

/// Cats of ours; each stands at its id.
constexpr std::array<const char*, 5> rivals{"", "Lumo", "Wendal", "Oona", "Morvi"};

} // namespace

// Position 0 prints as 1 and lights the first medal; from 3 on no index matches and all three are
// off.
void LeaderboardItemPF::showResult(int position, int score) {
    _rank->text = std::to_string(position + 1);
    _score->text = std::to_string(score);
    for (int place = 0; place < std::ssize(medals); ++place) medals[place]->setActive(place == position);
}

void LeaderboardItemPF::show(const platform::LeaderboardEntry& entry) {
    const bool own = entry.playerId == platform::backend().playerId();
    showResult(entry.position, entry.value);
    _frameMe->setActive(own);
    _username->text = own ? texts::game("you") : entry.displayName;

    // Where neither case is met, the row keeps the picture it came with.
    if (const FriendItemPF* known = FriendsManager::searchFriend(entry.playerId))
        _profilePic->picture = known->_profilePic;
    else if (own && PlayFabManager::_instance && PlayFabManager::_instance->getFBPictureContest())
        _profilePic->picture = PlayFabManager::_instance->getFBPictureContest();
}

void LeaderboardItemPF::showPictureOf(const std::string& socialId) {
    _profilePic->picture = profilePictures::standIn(socialId);
    // `clear` can destroy the row before the download ends, so the callback is bound to the row's
    // life.
    profilePictures::download(socialId,
                              whileAlive(*this, [this](const Picture& fresh) { _profilePic->picture = fresh; }));
}

void LeaderboardItemPF::GetLocalLBProfileItem(int character) {
    if (character < 0 || character >= std::ssize(rivals))
        return logWarning("Local Profile Pic : The character is not defined");
    const bool own = character == 0;
    _frameMe->setActive(own);
    _username->text = own ? texts::game("you") : rivals[character];
    _profilePic->picture = catPortrait(own ? equippedCat() : character);
}

void LeaderboardRows::clear() const {
    for (Object* row : content->children()) {
        if (lastRow == row) continue;
        row->setActive(false);
        row->destroy();
    }
    // A refilled list must not open at the old scroll position.
    if (ScrollView* view = content->findAbove<ScrollView>()) view->setOffset(0);
}

LeaderboardItemPF& LeaderboardRows::add() const {
    auto& row = instantiate(entry, content.get()).get<LeaderboardItemPF>();
    if (lastRow) lastRow->setLastSibling();
    return row;
}
