#pragma once

#include "engine/animation/clip.h"
#include "engine/component.h"
#include "engine/draw/picture.h"
#include "engine/signal.h"

#include <functional>

/// Plays clips on the objects under its own. Drive it as a state machine, by flags and triggers, or by name, on tracks
/// that queue; a higher track overrides what a lower one moves. It begins in the first clip of its set, and
/// `setEnabled(false)` holds it still.
///
/// Its clocks, transitions and events run in every step, but parts are only posed for a frame that is drawn, and when a
/// clip ends. So the game must not read a moving part's pose.
///
///     auto& animator = frog.add<Animator>(clips);
///     animator.on("landed", *this, [this] { splash(); });
///     animator.trigger("jump");
class Animator : public Component {
public:
    explicit Animator(ClipSet clipSet);
    ~Animator() override;

    float speed = 1;
    /// Seconds over which one clip gives way to the next.
    float crossFade = 0.1f;
    /// Deactivating the object forgets flags and triggers, and goes back to the first clip.
    bool restartsWhenDeactivated = true;
    /// Mirrors the `Figure` on this object.
    bool flipX = false;

    // States, on track 0

    /// From its start, looping if the clip does. An unknown name is an error.
    void play(std::string_view state);
    void setFlag(std::string_view name, bool on) { setNumber(name, on); }
    void setNumber(std::string_view name, int value);
    int number(std::string_view name) const;
    /// Stays set until a transition uses it.
    void trigger(std::string_view name);
    void resetTrigger(std::string_view name);

    // Tracks

    /// Replaces what the track plays and what it has queued.
    void set(int track, std::string_view clip, bool loop);
    /// Begins `delay` seconds after the entry before it began; with no delay, when that has played through.
    void queue(int track, std::string_view clip, bool loop, float delay = 0);
    /// Stops everything and returns to the rest pose.
    void clearTracks();
    /// The name of the clip on a track, also once it has ended; empty for none.
    std::string_view current(int track = 0) const;
    const ClipSet& clips() const { return library; }

    // Looks

    void setSkin(const std::string& skin);
    /// The picture that a part shows while no clip gives it another.
    void attach(std::string_view part, Picture picture);
    void setSlotColor(std::string_view part, Color color);

    /// Calls `handler` for each clip event of that name, for as long as `owner` lives.
    void on(std::string eventName, const Tracked& owner, std::function<void()> handler);

    /// Brings the parts up to date now.
    void pose();
    /// The same for every live animator; called before a frame is drawn.
    static void poseAll();

private:
    struct Entry {
        const Clip* clip = nullptr;
        bool loop = false;
        float delay = 0;
        float time = 0;
        bool begun = false;

        float fraction() const;
        bool playedThrough() const;
    };
    struct Track {
        Entry playing;
        Entry fading;
        float fadeTime = 0;
        std::vector<Entry> waiting;
        /// Tells the step that a handler has put something else on the track.
        unsigned changes = 0;
    };
    struct Slot;
    struct Sample;

    void onEnable() override;
    void onDisable() override;
    void onLateUpdate() override;

    void rewind();
    const Clip* clipNamed(std::string_view name) const;
    Track& trackAt(int index);
    void begin(Track& track, Entry entry, float fadeTime);
    void takeTransition();
    bool allows(const Transition& rule) const;
    void advance(std::size_t index, float seconds);
    void announce(std::size_t index, float before, bool first);

    void sample(const Entry& entry, std::vector<Sample>& samples) const;
    Slot* slotFor(std::string_view part);
    Slot bind(std::string_view part) const;

    ClipSet library;
    std::vector<Track> tracks;
    std::vector<std::pair<std::string, int>> numbers;
    std::vector<std::string> triggers;
    Signal<const std::string&> events;
    std::vector<Slot> slots;
    int listIndex = -1;
    bool rulesDue = true;
    bool poseStale = true;
};
