#pragma once

/// The maps that the story map has replaced. Only the scene "Developer" leads to them.

class Scene;

namespace olderMaps {

/// What the older title's database is stamped with.
inline constexpr const char* version = "1.0";

/// "OlderDrumMap", "FirstDrum", "PlainDrum", "SwipeDrum" and "ScrollBarDrum", with the scenery of the last four.
void defineDrums();
/// "OlderFlatMap" and "OlderSectionMap".
void defineFlatMaps();
/// How the map of the path mode was taught.
void buildTutorial(Scene& scene);
/// The story map with the first window queue in place of its own, and with parcels that sell their cats on the spot.
void buildWithFirstQueue(Scene& scene);

} // namespace olderMaps
