#pragma once

#include "engine/component.h"

#include <cstdint>
#include <vector>

/// The special event's countdown. One instance, tagged "TimerDirector", lives through every scene load and writes to
/// the current scene's timers: objects tagged "TimerSE", whose first child is the label and whose parent is what shows.
class TimerSpecialEvent : public Component {
public:
    static inline Ref<TimerSpecialEvent> instance;

    /// The full length in seconds.
    int tiempoVida = 3600;
    bool routineRunning = false;

    /// Starts the countdown if the event is on.
    void BeginningDirector();
    /// Starts it unless it is running.
    void startTime();
    void setTime(int time) { tiempoVida = time; }
    /// Only lets the next `startTime` through.
    void stopTIMER() { routineRunning = false; }
    /// Starts over with this many seconds.
    void UnlimitedLivesActive(int timesUnlimeted);
    void showTimer() { showTimers(true); }
    void hideTimer() { showTimers(false); }
    /// Goes to the event's map.
    static void click();
    /// How many whole countdowns have run out since the last pause.
    int livesInPause() const;

private:
    void onCreate() override;
    void onFocus(bool focused) override;
    void onQuit() override { storePause(); }

    Routine Timer(int length);
    void showTimers(bool on);
    void storePause() const;

    std::vector<Ref<Object>> Timers;
    int contSegundos = 0;
};
