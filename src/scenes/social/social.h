#pragma once

/// The player's account and friends on a map: the login, the inbox, the ranking and the level's leaderboard.

#include "scenes/kit/window.h"

class LeaderboadsUIManager;
class PlayFabManager;
class Scene;
struct LeaderboardRows;
struct MapScene;

namespace social {

/// After the menus and the lives window.
void addTo(MapScene& map);

// The pieces.

PlayFabManager& addAccount(MapScene& map);
void addInbox(MapScene& map, PlayFabManager& account);
void addRanking(MapScene& map, PlayFabManager& account);
/// The two panels along the edges of `parent`. Their components go on `holder`, which has a `DeviceChange`.
LeaderboadsUIManager& addLeaderboards(kit::Node parent, Object& holder, Ref<PlayFabManager> account);

/// A picture, a reason ("Reason") and a button "LogIn", which closes `window` and connects.
kit::Node addLoginOffer(kit::Node parent, kit::Window window, PlayFabManager& account, kit::Words reason);
/// The button "Invite".
kit::Node addInviteButton(kit::Node parent, Ref<PlayFabManager> account);

} // namespace social
