/*
 * Scene loads are only queued when they are asked for, and `phase::loadScenes` carries them out
 * later. Both kinds of load go through `request`, which gives each one a shared state; `arrive`
 * then empties the old scenes if need be, builds the new one and emits `onLoaded`. The loaded
 * scenes are kept in order of arrival and the first is the active one. Objects that outlive loads
 * sit in a separate scene outside that list.
 */
#include "engine/guard.h"
#include "engine/runtime/lifecycle.h"
#include "engine/runtime/phases.h"
#include "engine/scene.h"
#include "platform/log.h"

#include <algorithm>

namespace {

struct Definition {
    std::string name;
    scenes::Builder builder;
};

// The state is shared with the caller and with copies of the queue, so a change to `held` or
// `cancelled` is seen by all of them.
struct Request {
    std::size_t index;
    LoadMode mode;
    std::shared_ptr<SceneLoad> state;
};

/// Scenes are built in one go; a load in the background takes a few steps so that its caller can hold it.
constexpr float progressPerStep = 0.3f;

// Entries are not removed or reordered, so a scene's index here stays its number.
std::vector<Definition> definitions;
std::vector<Request> requests;
std::vector<std::unique_ptr<Scene>> loadedScenes;
// Kept out of `loadedScenes`, so a replacing load neither empties nor finds it; `roots` adds its
// objects at the end.
Scene lasting("Lasting");

// Gives `definitions.size()` for an unknown name, which `request` and `define` both test for.
std::size_t indexOf(std::string_view name) {
    return std::ranges::find(definitions, name, &Definition::name) - definitions.begin();
}

// The queue is emptied before the states are marked. `loadScenes` may still hold copies of these
// requests and skips them by the mark.
void cancelRequests() {
    for (const Request& request : std::exchange(requests, {})) request.state->cancelled = true;
}

std::shared_ptr<SceneLoad> request(std::size_t index, std::string_view asked, LoadMode mode, bool atOnce) {
    auto state = std::make_shared<SceneLoad>();
    // A negative index from the `int` overloads turns into a huge unsigned number, so this one
    // test catches it too. The caller still gets a state, already cancelled, and nothing is
    // queued.
    if (index >= definitions.size()) {
        logError("missing scene: {}", asked);
        state->cancelled = true;
        return state;
    }
    // Of two replacing `load` calls in one step, the later wins. A replacing load in the
    // background cancels the others only when it arrives.
    if (atOnce && mode == LoadMode::Replace) cancelRequests();
    // Starting at the ready mark skips the gradual progress, so the next run of `loadScenes`
    // brings the scene in.
    if (atOnce) state->progress = SceneLoad::readyProgress;
    requests.push_back({index, mode, state});
    return state;
}

/// Destroy hooks may make new objects, hence the loop.
void destroyContents(const std::vector<Scene*>& doomed) {
    while (std::ranges::any_of(doomed, [](const Scene* scene) { return !scene->roots().empty(); })) {
        for (Scene* scene : doomed)
            for (Object* root : scene->roots()) root->destroy();
        // Done after the walks over the root lists, which must not change while they are iterated.
        Lifecycle::destroyDoomed();
    }
}

void arrive(const Request& request) {
    if (request.mode == LoadMode::Replace) {
        // The request being served has already left the queue, so it does not cancel itself.
        cancelRequests();
        destroyContents(scenes::loaded());
        loadedScenes.clear();
    }
    // A copy, since the builder may call `define`, which can move the definitions in memory or
    // replace the running builder.
    const Definition definition = definitions[request.index];
    Scene& scene = *loadedScenes.emplace_back(std::make_unique<Scene>(definition.name));
    request.state->progress = 1;
    request.state->done = true;
    guarded(nullptr, "building a scene", [&] { Lifecycle::build([&] { definition.builder(scene); }); });
    // Looked up afresh, because the builder or a hook may have merged the scene away, which would
    // leave `scene` dangling.
    if (Scene* still = scenes::findLoaded(definition.name)) scenes::onLoaded().emit(*still);
}

} // namespace

// Defining a known name again swaps its builder and keeps its number.
void scenes::define(std::string name, Builder builder) {
    const std::size_t index = indexOf(name);
    if (index == definitions.size()) definitions.push_back({std::move(name), {}});
    definitions[index].builder = std::move(builder);
}

bool scenes::exists(std::string_view name) {
    return indexOf(name) < definitions.size();
}

void scenes::load(std::string_view name, LoadMode mode) {
    request(indexOf(name), name, mode, true);
}

void scenes::load(int index, LoadMode mode) {
    request(index, std::to_string(index), mode, true);
}

std::shared_ptr<SceneLoad> scenes::loadInBackground(std::string_view name, LoadMode mode) {
    return request(indexOf(name), name, mode, false);
}

std::shared_ptr<SceneLoad> scenes::loadInBackground(int index, LoadMode mode) {
    return request(index, std::to_string(index), mode, false);
}

Scene& scenes::active() {
    // Makes an unnamed scene on demand, so objects can be added before any load.
    if (loadedScenes.empty()) loadedScenes.push_back(std::make_unique<Scene>(""));
    return *loadedScenes.front();
}

std::vector<Scene*> scenes::loaded() {
    std::vector<Scene*> all;
    all.reserve(loadedScenes.size());
    for (const auto& scene : loadedScenes) all.push_back(scene.get());
    return all;
}

Scene* scenes::findLoaded(std::string_view name) {
    const auto found = std::ranges::find_if(loadedScenes, [&](const auto& scene) { return scene->name == name; });
    return found == loadedScenes.end() ? nullptr : found->get();
}

void scenes::merge(Scene& source, Scene& destination) {
    if (&source == &destination) return;
    // Walks a copy, since `take` changes the list of roots. `source` itself is destroyed below and
    // must not be used afterwards.
    for (Object* root : std::vector(source.roots())) destination.take(*root);
    std::erase_if(loadedScenes, [&](const auto& scene) { return scene.get() == &source; });
}

void scenes::keepAcrossLoads(Object& object) {
    lasting.take(object);
}

Signal<Scene&>& scenes::onLoaded() {
    static Signal<Scene&> signal;
    return signal;
}

std::vector<Object*> scenes::roots() {
    std::vector<Object*> all;
    for (const auto& scene : loadedScenes) all.insert(all.end(), scene->roots().begin(), scene->roots().end());
    all.insert(all.end(), lasting.roots().begin(), lasting.roots().end());
    return all;
}

void phase::loadScenes() {
    // A copy: what a new scene asks for waits until the next step.
    for (const Request& each : std::vector(requests)) {
        SceneLoad& state = *each.state;
        if (state.cancelled) continue;
        if (state.progress < SceneLoad::readyProgress) {
            // A background load reads 0.301, 0.602 and 0.9 after its first three steps and arrives
            // on the fourth, unless held. The extra 0.001 keeps rounding from leaving the third
            // sum just short of the mark.
            state.progress = std::min(state.progress + progressPerStep + 0.001f, SceneLoad::readyProgress);
        } else if (!state.held) {
            // Taken out before it arrives, or a replacing load would mark its own state as
            // cancelled.
            std::erase_if(requests, [&](const Request& other) { return other.state == each.state; });
            arrive(each);
        }
    }
}

void phase::resetScenes() {
    // Makes sure that a scene exists, so that roots added by destroy hooks land in one that
    // `destroyContents` is watching.
    scenes::active();
    std::vector<Scene*> all = scenes::loaded();
    all.push_back(&lasting);
    destroyContents(all);
    loadedScenes.clear();
    // Comes last, to drop the loads that destroy hooks asked for as well.
    cancelRequests();
}
