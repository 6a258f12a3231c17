#pragma once

/// Keyed clips, and the sets in which an `Animator` gets them. A clip moves parts: objects at any depth under the
/// animator, by name, with "" for the animator's own. Moves and turns are added to a part's rest pose; scales, opacity
/// and tints multiply it. Every time inside a clip is a fraction of its length.
///
///     static const ClipSet clips{
///         {Clip("Idle", 2).loop().y("Body", wave(0.05f)).turn("Tail", {0, 20, -10, 0}),
///          Clip("Hop", 0.5f).y("", bounce(1)).squash("Body", {0.8f, 1.2f, 1}).event(1, "landed").then("Idle")},
///         {Transition("Idle", "Hop").on("jump")}};

#include "engine/curve.h"

#include <cstdint>
#include <initializer_list>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

/// A number over the length of a clip.
class Keys {
public:
    /// One value throughout.
    Keys(float value) : curve{{0, value}} {}
    /// Evenly spaced from the start to the end, joined smoothly.
    Keys(std::initializer_list<float> values);
    /// Pairs of time and value, joined smoothly.
    Keys(std::initializer_list<Curve::Key> keys) : curve(keys) {}

    float operator()(float time) const;

    friend Keys wave(float amplitude, float cycles, float phase);
    friend Keys bounce(float height, float hops, float phase);
    friend Keys ramp(float from, float to, Ease ease);
    /// The same motion about another middle: `wave(20) + 90`.
    friend Keys operator+(Keys keys, float offset) {
        keys.base += offset;
        return keys;
    }

private:
    enum class Shape { Keyed, Wave, Bounce, Ramp };

    Keys() = default;

    Shape shape = Shape::Keyed;
    Curve curve;
    Ease ease = Ease::Linear;
    float base = 0;
    float amount = 0;
    float cycles = 1;
    float phase = 0;
};

/// A sine about 0. The phase is in cycles.
Keys wave(float amplitude, float cycles = 1, float phase = 0);
/// Arcs from 0 up to `height` and back, like a ball's.
Keys bounce(float height, float hops = 1, float phase = 0);
Keys ramp(float from, float to, Ease ease = Ease::Linear);

class Clip {
public:
    // clang-format off
    enum Channel : std::uint8_t { X, Y, Z, TurnX, TurnY, TurnZ, ScaleX, ScaleY, ScaleZ, Alpha, ChannelCount };
    // clang-format on

    /// A clip with nothing in it holds the rest pose.
    explicit Clip(std::string clipName, float seconds = 1) : name(std::move(clipName)), length(seconds) {}

    Clip& loop();
    /// The state that follows when this one has played through, unless it loops or another is queued.
    Clip& then(std::string state);
    /// Calls the animator's handlers for `eventName`, in every pass.
    Clip& event(float at, std::string eventName);

    Clip& x(std::string_view part, Keys keys) { return key(part, X, std::move(keys)); }
    Clip& y(std::string_view part, Keys keys) { return key(part, Y, std::move(keys)); }
    /// Degrees about z: anticlockwise for a flat picture.
    Clip& turn(std::string_view part, Keys keys) { return key(part, TurnZ, std::move(keys)); }
    Clip& scale(std::string_view part, const Keys& keys);
    Clip& scaleX(std::string_view part, Keys keys) { return key(part, ScaleX, std::move(keys)); }
    Clip& scaleY(std::string_view part, Keys keys) { return key(part, ScaleY, std::move(keys)); }
    /// Scales the height, and the width and depth the other way.
    Clip& squash(std::string_view part, const Keys& keys);
    /// For a part with a canvas group or graphic, a renderer or a `FigurePart`.
    Clip& alpha(std::string_view part, Keys keys) { return key(part, Alpha, std::move(keys)); }
    /// Shows other art for a while. Of two that overlap, the later one given holds.
    Clip& picture(std::string_view part, std::string art, float from = 0, float to = 1);

    std::string name;
    float length;
    bool loops = false;

private:
    friend class Animator;
    friend class ClipSet;

    struct Line {
        int part;
        Channel channel;
        Keys keys;
        /// The channel's value is `offset + factor * keys`.
        float factor = 1;
        float offset = 0;
    };
    struct Span {
        int part;
        float from;
        float to;
        std::string art;
    };
    struct Event {
        float at;
        std::string name;
    };

    Clip& key(std::string_view part, Channel channel, Keys keys, float factor = 1, float offset = 0);
    int indexOf(std::string_view part);

    std::vector<std::string> parts;
    std::vector<Line> lines;
    std::vector<Span> spans;
    std::vector<Event> events;
    std::string next;
};

/// A rule that takes track 0 from one state to another when all its conditions hold. The first that fits is taken.
class Transition {
public:
    /// An empty `fromState` is any state.
    Transition(std::string fromState, std::string toState) : from(std::move(fromState)), to(std::move(toState)) {}

    /// Uses the trigger up.
    Transition& on(std::string triggerName);
    Transition& when(std::string flag) { return equals(std::move(flag), 1); }
    Transition& unless(std::string flag) { return equals(std::move(flag), 0); }
    Transition& equals(std::string number, int value);
    /// Not before the state has played through once.
    Transition& atEnd();
    /// In place of the animator's own cross-fade.
    Transition& fade(float seconds);

private:
    friend class Animator;

    std::string from;
    std::string to;
    std::string trigger;
    std::vector<std::pair<std::string, int>> conditions;
    bool waitsForEnd = false;
    float fadeTime = -1;
};

/// The art that each named part wears.
using Skin = std::map<std::string, std::string>;

/// Clips with their transitions and skins. Copies share one set, so build it once and keep it in a static.
class ClipSet {
public:
    ClipSet() = default;
    ClipSet(std::vector<Clip> clips, std::vector<Transition> transitions = {}, std::map<std::string, Skin> skins = {});

    /// Null if there is none.
    const Clip* find(std::string_view name) const;
    const std::vector<Clip>& all() const { return contents().clips; }

private:
    friend class Animator;

    struct Contents {
        std::vector<Clip> clips;
        std::vector<Transition> transitions;
        std::map<std::string, Skin> skins;
        /// Every clip's lines and spans count their parts in this list.
        std::vector<std::string> parts;
    };

    const Contents& contents() const;

    std::shared_ptr<const Contents> shared;
};
