/*
 * Defines a story map of 560 levels that ignores taps and scrolling, and a `ShowWindow` that opens
 * the next level unconditionally.
 */
#include "map/move_on_path.h"
#include "map/swipe_map.h"
#include "storage/sql_query.h"

void DrumMap::ClickDown() {}
void DrumMap::onUpdate() {}
SwipeMap_v4::SwipeMap_v4() : DrumMap(MapKind::Story, 560) {}
void SwipeMap_v4::movingY() {}
void SwipeMap_v4::ClickDown() {}
void SwipeMap_v4::onStart() {}
void MoveOnPath::ShowWindow() {
    Swiper->loadLevel(std::to_string(SqlQuery::getMaxLevel() + 1));
}
