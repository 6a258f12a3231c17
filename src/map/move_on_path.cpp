/*
 * Moves the marker along the path's nodes, with its pose following its movement. `setCurrent` has
 * to come before `movePortrait`, because the walk ends on the node that it stored and starts one
 * before it. On a side map the walk then goes on to open the level given to `setLevel`.
 */
#include "map/move_on_path.h"

#include "core/game_controll.h"
#include "data/cat_pictures.h"
#include "engine/animation/animator.h"
#include "engine/object.h"
#include "engine/time.h"
#include "map/drum_map.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "ui/foreground.h"

#include <algorithm>

namespace {

constexpr std::string_view walking = "walking";
constexpr float storyPause = 1.5f;
constexpr float sidePause = 0.5f;
/// After these, the map has something else to show first.
constexpr int levelsWithoutWindow[] = {2, 3, 4, 9, 13, 17, 24};

} // namespace

// Indices wrap round the path, so the node before node 0 is the last one.
Object& MoveOnPath::node(int index) const {
    const auto& nodes = pathToFollow->path_objs;
    return *nodes[wrap(index, static_cast<int>(nodes.size()))];
}

void MoveOnPath::wearEquippedCat() {
    // The skin is set only when the cat differs from the one shown; the initial -1 stands for none
    // yet.
    if (const int id = equippedCat(); std::exchange(shownCat, id) != id)
        object().findBelow<Animator>()->setSkin(std::to_string(id));
}

void MoveOnPath::pose(const char* clip) {
    wearEquippedCat();
    Animator& cat = *object().findBelow<Animator>();
    // A clip that is already playing is left to run on instead of starting over.
    if (cat.current() != clip) cat.set(0, clip, true);
}

void MoveOnPath::setCurrent(int currentLvl) {
    // A walk still under way would go on moving the marker after it has been placed.
    stop(walking);
    currentNodo = currentLvl;
    object().setPosition(node(currentNodo).position());
    pose("Standing");
}

void MoveOnPath::movePortrait() {
    run(walking, walk());
}

bool MoveOnPath::isWalking() const {
    return isRunning(walking);
}

Routine MoveOnPath::walk() {
    const bool onStoryMap = Swiper->kind == MapKind::Story;
    object().setPosition(node(currentNodo - 1).position());
    co_await seconds(onStoryMap ? storyPause : sidePause);

    if (nextLevelVFX) instantiate(nextLevelVFX, &node(currentNodo));
    pose("Walk");
    const Vec3 goal = node(currentNodo).position();
    // The exact comparison relies on `moveTowards` landing on the goal instead of stepping past
    // it.
    while (object().position() != goal) {
        object().setPosition(moveTowards(object().position(), goal, speed * gameTime::delta()));
        co_await nextFrame();
    }
    pose("Standing");

    if (onStoryMap) co_return;
    co_await seconds(sidePause);
    // A player who has gone into a window has plans of their own.
    if (foreground::isWindowOpen()) co_return;
    // Waits until the foreground gives the next level its turn, so other things that queue there
    // can go first.
    co_await foreground::turn(foreground::Turn::NextLevel);
    Swiper->loadLevel(leveltocall);
}

void MoveOnPath::ShowWindow() {
    const int highest = SqlQuery::getMaxLevel();
    if (std::ranges::count(levelsWithoutWindow, highest)) return;
    // With every playable level won there is no next window to open.
    if (highest == GameControll::instance->numberPlayableLevelsInGame) return;
    if (saved::jarLessonRunning.get() == 1 || foreground::isWindowOpen()) return;
    Swiper->loadLevel(std::to_string(highest + 1));
}
