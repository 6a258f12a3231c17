/*
 * Plays clips on numbered tracks, and moves track 0 between states by the library's transitions.
 * Each late update takes at most one transition if `rulesDue` is set, then advances every track: a
 * waiting clip may start, time moves on, and the events passed on the way are raised. Setting a
 * number or a trigger only marks the rules as due, so its effect comes with the next late update.
 * Handlers may replace clips in the middle of all this, which the `changes` counter of each track
 * reveals.
 */
#include "engine/animation/animator.h"

#include "engine/animation/slot.h"
#include "engine/time.h"
#include "platform/log.h"

#include <algorithm>

namespace {

/// Sums of sixtieths fall just short of round numbers.
constexpr float tolerance = 1e-4f;

// The enabled animators in no fixed order. Each keeps its own place in `listIndex`, so leaving
// needs no search.
std::vector<Animator*> liveAnimators;

} // namespace

float Animator::Entry::fraction() const {
    if (clip->length <= 0) return 1;
    // At 5 seconds a looping clip of 2 seconds stands at 0.5, while one that plays once stays at
    // 1.
    return loop ? wrap(time / clip->length, 1.f) : clamp01((time + tolerance) / clip->length);
}

bool Animator::Entry::playedThrough() const {
    // An empty track counts as played through, which lets a queued clip start. A clip that has not
    // begun does not, so even one of no length gets a step.
    return !clip || (begun && time + tolerance >= clip->length);
}

Animator::Animator(ClipSet clipSet) : library(std::move(clipSet)) {
    rewind();
}

Animator::~Animator() = default;

void Animator::rewind() {
    // The count carries on instead of starting over, so that `announce` notices when a handler
    // rewinds.
    const unsigned changes = tracks.empty() ? 0 : tracks[0].changes;
    tracks.assign(1, {});
    tracks[0].changes = changes + 1;
    // The first clip of the library is the starting state.
    if (!library.all().empty()) tracks[0].playing = {&library.all().front(), library.all().front().loops};
    numbers.clear();
    triggers.clear();
    rulesDue = poseStale = true;
}

void Animator::onEnable() {
    listIndex = static_cast<int>(liveAnimators.size());
    liveAnimators.push_back(this);
}

void Animator::onDisable() {
    // The last animator takes the place of the leaving one. This also holds when both are the
    // same.
    liveAnimators.back()->listIndex = listIndex;
    liveAnimators[listIndex] = liveAnimators.back();
    liveAnimators.pop_back();
    // Switching off the component alone keeps its state; only an object that is inactive in the
    // tree starts over.
    if (restartsWhenDeactivated && !object().isActiveInTree()) rewind();
}

void Animator::poseAll() {
    // By index, since a pose can switch other animators on or off.
    for (std::size_t i = 0; i < liveAnimators.size(); ++i) liveAnimators[i]->pose();
}

const Clip* Animator::clipNamed(std::string_view name) const {
    const Clip* clip = library.find(name);
    if (!clip) logError("{} has no clip \"{}\"", object().path(), name);
    return clip;
}

Animator::Track& Animator::trackAt(int index) {
    // Growing can move the tracks in memory, so references taken earlier must not be used
    // afterwards.
    if (index >= std::ssize(tracks)) tracks.resize(index + 1);
    return tracks[index];
}

void Animator::play(std::string_view state) {
    if (const Clip* clip = clipNamed(state)) set(0, state, clip->loops);
}

void Animator::set(int track, std::string_view clip, bool loop) {
    const Clip* found = clipNamed(clip);
    if (!found) return;
    // Whatever was queued behind the old clip is dropped. An unknown name has returned before this
    // and changes nothing.
    trackAt(track).waiting.clear();
    begin(trackAt(track), {found, loop}, crossFade);
}

void Animator::queue(int track, std::string_view clip, bool loop, float delay) {
    if (const Clip* found = clipNamed(clip)) trackAt(track).waiting.push_back({found, loop, delay});
}

void Animator::clearTracks() {
    for (Track& track : tracks) {
        track.waiting.clear();
        begin(track, {}, 0);
    }
}

void Animator::begin(Track& track, Entry entry, float fadeTime) {
    // A clip that never got a step was never seen, so there is nothing of it to fade from.
    if (track.playing.begun || fadeTime <= 0) track.fading = fadeTime > 0 ? track.playing : Entry{};
    // If the replaced clip was never seen, an older clip that is still fading stays as the one to
    // fade from.
    track.playing = entry;
    track.fadeTime = fadeTime;
    ++track.changes;
    rulesDue = poseStale = true;
}

std::string_view Animator::current(int track) const {
    if (track >= std::ssize(tracks) || !tracks[track].playing.clip) return {};
    return tracks[track].playing.clip->name;
}

void Animator::setNumber(std::string_view name, int value) {
    rulesDue = true;
    for (auto& [key, stored] : numbers) {
        if (key != name) continue;
        stored = value;
        return;
    }
    numbers.emplace_back(name, value);
}

int Animator::number(std::string_view name) const {
    for (const auto& [key, stored] : numbers)
        if (key == name) return stored;
    // A number never set reads as 0, so a condition that asks for 0 holds from the start.
    return 0;
}

void Animator::trigger(std::string_view name) {
    // Keeps one entry per name, however often it is set before a rule uses it.
    resetTrigger(name);
    triggers.emplace_back(name);
    rulesDue = true;
}

void Animator::resetTrigger(std::string_view name) {
    std::erase(triggers, name);
}

void Animator::on(std::string eventName, const Tracked& listener, std::function<void()> handler) {
    // All listeners share one signal, so each filters by its own name.
    events.connect(listener, [wanted = std::move(eventName), call = std::move(handler)](const std::string& name) {
        if (name == wanted) call();
    });
}

bool Animator::allows(const Transition& rule) const {
    if (!rule.from.empty() && rule.from != current()) return false;
    // A flag that stays on must not start its own state again and again.
    if (rule.from.empty() && rule.trigger.empty() && rule.to == current()) return false;
    if (rule.waitsForEnd && !tracks[0].playing.playedThrough()) return false;
    if (!rule.trigger.empty() && std::find(triggers.begin(), triggers.end(), rule.trigger) == triggers.end())
        return false;
    return std::all_of(rule.conditions.begin(), rule.conditions.end(),
                       [this](const auto& condition) { return number(condition.first) == condition.second; });
}

void Animator::takeTransition() {
    // Cleared first, because `begin` sets it again: a chain of transitions takes one step per
    // update.
    rulesDue = false;
    const auto enter = [this](const std::string& state, float fadeTime) {
        if (const Clip* clip = clipNamed(state)) begin(tracks[0], {clip, clip->loops}, fadeTime);
    };
    // The first rule that fits wins, so their order is their priority.
    for (const Transition& rule : library.contents().transitions) {
        if (!allows(rule)) continue;
        // Only the trigger of the chosen rule is used up. Others stay set until a rule takes them
        // or they are reset.
        resetTrigger(rule.trigger);
        return enter(rule.to, rule.fadeTime < 0 ? crossFade : rule.fadeTime);
    }
    // Without a fitting rule, a finished clip that does not loop goes on to its `next`, unless the
    // queue has something waiting.
    const Entry& entry = tracks[0].playing;
    if (entry.clip && !entry.loop && !entry.clip->next.empty() && entry.playedThrough() && tracks[0].waiting.empty())
        enter(entry.clip->next, crossFade);
}

void Animator::onLateUpdate() {
    if (rulesDue) takeTransition();
    // A negative speed holds the clips still; time never runs backwards.
    const float seconds = std::max(0.f, speed) * gameTime::delta();
    for (std::size_t i = 0; i < tracks.size(); ++i) advance(i, seconds);
}

void Animator::advance(std::size_t index, float seconds) {
    Track& track = tracks[index];
    Entry& entry = track.playing;
    if (!track.waiting.empty()) {
        // Copied, since the erase below destroys the original.
        const Entry next = track.waiting.front();
        // A positive delay counts from the start of the current clip. Otherwise the clip has to
        // play through, which for a looping one means its first pass.
        if (next.delay > 0 ? entry.time + tolerance >= next.delay : entry.playedThrough()) {
            track.waiting.erase(track.waiting.begin());
            begin(track, next, crossFade);
        }
    }

    // Judged before the time moves, so the step that reaches the end still raises its events and
    // later ones raise none.
    const bool moving = entry.clip && (entry.loop || !entry.playedThrough());
    const bool first = !entry.begun;
    const float before = entry.time;
    // An empty track also counts time while a clip waits, or its delay would never pass.
    if (entry.clip || !track.waiting.empty()) entry.time += seconds;
    entry.begun = true;
    if (track.fading.clip) {
        track.fading.time += seconds;
        if (entry.time >= track.fadeTime) track.fading = {};
        poseStale = true;
    }
    if (!moving) return;
    poseStale = true;
    // Last, because a handler may add tracks and so leave `track` and `entry` dangling.
    announce(index, before, first);
}

/// Raises the events and completions that lie after `before`, up to the entry's time.
void Animator::announce(std::size_t index, float before, bool first) {
    // A copy, for handlers can replace or move the original during the loop.
    const Entry entry = tracks[index].playing;
    const Clip& clip = *entry.clip;
    const unsigned changes = tracks[index].changes;
    // The size is checked too, since a rewind leaves only one track.
    const auto replaced = [&] { return index >= tracks.size() || tracks[index].changes != changes; };
    const float length = std::max(clip.length, tolerance);
    // Measured in passes. On the first step -1 lets an event at 0 fire. A looping 2-second clip
    // going from 1.9 to 2.1 covers about 0.95 to 1.05: the end of pass 0 and the start of pass 1.
    const float from = first ? -1 : (before + tolerance) / length;
    const float to = (entry.time + tolerance) / length;

    const int lastPass = entry.loop ? static_cast<int>(to) : 0;
    for (int pass = entry.loop && !first ? static_cast<int>(from) : 0; pass <= lastPass; ++pass) {
        for (const Clip::Event& event : clip.events) {
            const float at = static_cast<float>(pass) + event.at;
            if (at <= from || at > to) continue;
            events(event.name);
            if (replaced()) return;
        }
        if (static_cast<float>(pass + 1) > to) return;
        // A completed pass can satisfy rules that wait for the end, so they are looked at in the
        // next update.
        rulesDue = true;
        if (!entry.loop) pose();
    }
}
