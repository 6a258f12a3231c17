#pragma once

#include "engine/component.h"
#include "engine/per_launch.h"

class Text;

/// The older roulette's share of the allowance of spins: the look of its button on the map, and its place in the first
/// window queue.
class RouletteEvent : public Component {
public:
    /// Video spins between two free ones.
    static constexpr int m_shifts = 1;

    static inline Ref<RouletteEvent> m_instance;
    /// A free spin has been announced since the last level ended.
    static inline PerLaunch<bool> showWinRoulette;

    /// The button at rest, and calling for attention.
    Ref<Object> staticButton, animatedButton;
    Ref<Text> m_messageText;

    /// Whether the free spin is due. The button follows the answer.
    bool oneDayPassed();
    void reactiveButton() { showAttention(true); }
    void deactiveButton() { showAttention(false); }
    /// Opens the window of this object's `ShowCanjeador` if it has a spin to offer.
    Routine initLoadCoroutine();

private:
    void onCreate() override;
    void onStart() override;
    void showAttention(bool on);
};
