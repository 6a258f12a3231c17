#pragma once

namespace online {

/// Whether both the social network and the backend have a player logged in. Scores and leaderboards need both.
bool isLoggedIn();

} // namespace online
