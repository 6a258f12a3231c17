/*
 * Builds clips, transitions and sets through chained calls, and works out the value of a key curve
 * at a time. A clip refers to its parts by index into a list of names, which grows as calls
 * mention new ones. Handing clips to a set renumbers those indices against one list for the whole
 * set. From then on the contents are const and shared by copies of the set, so a clip must be
 * complete before it goes in.
 */
#include "engine/animation/clip.h"

#include <algorithm>

namespace {

/// The share of a change in height that a squash takes from the width.
constexpr float bulge = 0.7f;

// Appends an unknown name and removes none, so an index once handed out keeps its meaning.
int intern(std::vector<std::string>& names, std::string_view name) {
    const auto known = std::find(names.begin(), names.end(), name);
    if (known != names.end()) return static_cast<int>(known - names.begin());
    names.emplace_back(name);
    return static_cast<int>(names.size()) - 1;
}

} // namespace

// Four values have three gaps, so {0, 20, -10, 0} lands at times 0, 1/3, 2/3 and 1. The floor of 1
// keeps a single value from dividing by zero.
Keys::Keys(std::initializer_list<float> values) {
    const float gaps = std::max(1.f, static_cast<float>(values.size()) - 1);
    std::vector<Curve::Key> keys;
    for (float value : values) keys.push_back({static_cast<float>(keys.size()) / gaps, value});
    curve = Curve(std::move(keys));
}

float Keys::operator()(float time) const {
    switch (shape) {
    case Shape::Wave: return base + amount * std::sin(2 * pi * (time * cycles + phase));
    // The absolute value makes an arc of each half sine, hence pi and not 2 pi: two hops peak at
    // 0.25 and 0.75.
    case Shape::Bounce: return base + amount * std::abs(std::sin(pi * (time * cycles + phase)));
    case Shape::Ramp: return base + amount * applyEase(ease, time);
    case Shape::Keyed: break;
    }
    return base + curve(time);
}

Keys wave(float amplitude, float cycles, float phase) {
    Keys keys;
    keys.shape = Keys::Shape::Wave;
    keys.amount = amplitude;
    keys.cycles = cycles;
    keys.phase = phase;
    return keys;
}

Keys bounce(float height, float hops, float phase) {
    Keys keys = wave(height, hops, phase);
    keys.shape = Keys::Shape::Bounce;
    return keys;
}

Keys ramp(float from, float to, Ease ease) {
    Keys keys;
    keys.shape = Keys::Shape::Ramp;
    keys.base = from;
    keys.amount = to - from;
    keys.ease = ease;
    return keys;
}

Clip& Clip::loop() {
    loops = true;
    return *this;
}

Clip& Clip::then(std::string state) {
    next = std::move(state);
    return *this;
}

// Keeps the events sorted by time; those with equal times stay in the order they were given.
Clip& Clip::event(float at, std::string eventName) {
    const auto later = std::find_if(events.begin(), events.end(), [at](const Event& each) { return each.at > at; });
    events.insert(later, {at, std::move(eventName)});
    return *this;
}

Clip& Clip::scale(std::string_view part, const Keys& keys) {
    return key(part, ScaleX, keys).key(part, ScaleY, keys).key(part, ScaleZ, keys);
}

// Width and depth become 1.7 - 0.7 * height: a height of 0.8 gives 1.14, 1.2 gives 0.86, and 1
// leaves them at 1.
Clip& Clip::squash(std::string_view part, const Keys& keys) {
    return key(part, ScaleY, keys)
        .key(part, ScaleX, keys, -bulge, 1 + bulge)
        .key(part, ScaleZ, keys, -bulge, 1 + bulge);
}

Clip& Clip::picture(std::string_view part, std::string art, float from, float to) {
    spans.push_back({indexOf(part), from, to, std::move(art)});
    return *this;
}

Clip& Clip::key(std::string_view part, Channel channel, Keys keys, float factor, float offset) {
    lines.push_back({indexOf(part), channel, std::move(keys), factor, offset});
    return *this;
}

int Clip::indexOf(std::string_view part) {
    return intern(parts, part);
}

Transition& Transition::on(std::string triggerName) {
    trigger = std::move(triggerName);
    return *this;
}

Transition& Transition::equals(std::string number, int value) {
    conditions.emplace_back(std::move(number), value);
    return *this;
}

Transition& Transition::atEnd() {
    waitsForEnd = true;
    return *this;
}

Transition& Transition::fade(float seconds) {
    fadeTime = seconds;
    return *this;
}

ClipSet::ClipSet(std::vector<Clip> clips, std::vector<Transition> transitions, std::map<std::string, Skin> skins) {
    Contents made{std::move(clips), std::move(transitions), std::move(skins), {}};
    for (Clip& clip : made.clips) {
        // Renumbered so that the clip still stands by itself if it is copied into another set.
        for (Clip::Line& line : clip.lines) line.part = intern(made.parts, clip.parts[line.part]);
        for (Clip::Span& span : clip.spans) span.part = intern(made.parts, clip.parts[span.part]);
        // Must follow both loops, which look names up by the old indices. Later clips may lengthen
        // the set's list, but only at its end, so this copy stays right for this clip.
        clip.parts = made.parts;
    }
    shared = std::make_shared<const Contents>(std::move(made));
}

// Of clips with the same name, the first is found. The pointer leads into the shared contents, so
// it holds as long as some copy of the set does.
const Clip* ClipSet::find(std::string_view name) const {
    for (const Clip& clip : all())
        if (clip.name == name) return &clip;
    return nullptr;
}

// A default-made set has no contents, and gets an empty one here so that callers need no null
// check.
const ClipSet::Contents& ClipSet::contents() const {
    static const Contents nothing;
    return shared ? *shared : nothing;
}
