/*
 * Starts scene loads in the background from coroutines, so frames go on while a screen turns its
 * spinner or changes its line. Loading's two routines publish their load in `operation`, whereas
 * TapToContinue keeps its own in a local and polls it once a second. Loader scales its turn by the
 * frame's time, so its speed does not depend on the frame rate.
 */
#include "core/loading.h"

#include "core/data_base.h"
#include "engine/canvas/text.h"
#include "engine/scene.h"
#include "engine/time.h"
#include "online/friends/friends_manager.h"
#include "platform/log.h"
#include "platform/random.h"

Routine Loading::initLoadCoroutine() {
    co_await seconds(3);
    if (const Ref<FriendsManager> friends = FriendsManager::_instance) {
        friends->object().setActive(false);
        friends->remove();
    }
    operation = scenes::loadInBackground("Map");
}

Routine Loading::loadAsync(std::string levelName) {
    operation = scenes::loadInBackground(levelName);
    operation->held = true;
    // A held load stops short of done, so the progress test is what ends this loop.
    while (!operation->done && operation->progress < 0.9f) {
        logInfo("loading progress: {}", operation->progress);
        co_await nextFrame();
    }
    logInfo("load done");
    sceneReady = true;
    object().setActive(false);
}

void Loader::onUpdate() {
    object().rotate({0, 0, speed * gameTime::delta()});
}

void TapToContinue::showLine() {
    const std::vector<std::string>& lines = object().get<DataBase>().options;
    if (lines.empty()) return;
    textIntro->text = lines[static_cast<std::size_t>(platform::decorRandom().real(0, lines.size() - 1.f))];
}

Routine TapToContinue::loadMap() {
    showLine();
    co_await seconds(1);
    const std::shared_ptr<SceneLoad> operation = scenes::loadInBackground("Map");
    while (!operation->done) {
        showLine();
        co_await seconds(1);
    }
}
