#pragma once

namespace platform {

/// What a player would otherwise learn only at the next start.
enum class SaveTrouble {
    NotSaved, ///< Something could not be written; it may be tried again.
    Damaged,  ///< A save could not be read, and begins anew.
};

/// Has the game say so on the screen, with the folder of the saves. Call it each time: the player is told again only
/// after some minutes.
void tellPlayer(SaveTrouble trouble);

} // namespace platform
