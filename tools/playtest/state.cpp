/*
 * Gathers what the game shows and stores into one JSON object that a script can read. Preferences,
 * links and progress are gathered even when the game has stopped, while the screen is walked only
 * as long as it runs. Controls and labels get the shortest name that tells them apart, and points
 * are turned to the script's way of counting, so both can go straight back into a script.
 */
#include "playtest/state.h"

#include "engine/audio.h"
#include "engine/canvas/inspect.h"
#include "engine/canvas/text.h"
#include "engine/scene.h"
#include "platform/preferences.h"
#include "playtest/board_play.h"
#include "playtest/driver.h"
#include "playtest/sight.h"
#include "storage/sql_query.h"
#include "ui/window_animation.h"

#include <nlohmann/json.hpp>

using nlohmann::json;

namespace {

/// The shortest end of its path by which a script finds this object and no other that shows.
std::string scriptName(const Object& object) {
    std::string name = object.name;
    for (const Object* ancestor = object.parent(); ancestor; ancestor = ancestor->parent()) {
        // Active objects come first, so a missing or inactive second match means that no other one
        // shows. With "Close" in two open windows, the name grows to "Panel/Close" and on upwards.
        // Once the ancestors run out, the full path is returned, even if another object shares it.
        const std::vector<Object*> found = sight::objectsNamed(name);
        if (found.size() < 2 || !found[1]->isActiveInTree()) break;
        name.insert(0, ancestor->name + "/");
    }
    return name;
}

void describeScreen(json& state) {
    for (const Scene* scene : scenes::loaded()) state["scenes"].push_back(scene->name);
    for (const WindowAnimation* window : scenes::findComponents<WindowAnimation>())
        if (window->isUp()) state["windows"].push_back(window->object().name);
    for (const auto& [object, point] : canvas::controls()) {
        const Vec2 at = sight::flipped(point);
        state["controls"].push_back({{"name", scriptName(*object)}, {"x", roundToInt(at.x)}, {"y", roundToInt(at.y)}});
    }
    for (const Text* label : canvas::labels())
        state["labels"].push_back(
            {{"name", scriptName(label->object())}, {"text", label->text}, {"overflows", label->overflows()}});
}

/// The name of the tune that plays; empty while there is none.
std::string playingTune() {
    // A pause counts as silence, whatever the sources say of themselves.
    if (audio::isPaused()) return {};
    for (const AudioSource* source : scenes::findComponents<AudioSource>())
        if (source->isPlaying() && source->clip.name.starts_with("music/")) return source->clip.name;
    return {};
}

json describePrefs() {
    json prefs = json::object();
    for (const auto& entry : platform::prefs().all())
        std::visit([&](const auto& value) { prefs[entry.first] = value; }, entry.second);
    return prefs;
}

} // namespace

json describeState(Driver& game) {
    json state = {{"running", game.running()},
                  {"prefs", describePrefs()},
                  {"links", game.machine.links().opened},
                  {"notifications", game.machine.notified}};
    // The lists exist even when the game has stopped, so a script finds them empty and not
    // missing.
    for (const char* list : {"scenes", "windows", "controls", "labels"}) state[list] = json::array();
    state["tune"] = playingTune();
    if (game.running()) describeScreen(state);
    state["progress"] = {{"story", SqlQuery::getMaxLevel(MapKind::Story)},
                         {"event", SqlQuery::getMaxLevel(MapKind::Event)},
                         {"extra", SqlQuery::getMaxLevel(MapKind::Extra)}};
    if (json level = boardPlay::describeLevel(); !level.is_null()) state["level"] = std::move(level);
    return state;
}
