#pragma once

#include <nlohmann/json_fwd.hpp>

class Driver;

/// What a script can know of the game: `running`, `scenes`, `windows`, `controls`, `labels`, `prefs`, `progress`,
/// `links` (the addresses opened), `notifications` (those that fell due) and, in a level, `level`.
nlohmann::json describeState(Driver& game);
