#pragma once

/// The three maps. Each has its own level templates, star table and progress file.
enum class MapKind { Story, Event, Extra };

/// The map that the controller's two flags name; the special event wins.
constexpr MapKind mapKindOf(bool specialEvent, bool dlcMap) {
    return specialEvent ? MapKind::Event : dlcMap ? MapKind::Extra : MapKind::Story;
}
