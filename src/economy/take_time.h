#pragma once

#include "engine/component.h"

#include <string>
#include <vector>

class Button;

/// The lives director. It owns `saved::lives`: it spends lives, gives them back one per countdown, also for the
/// time in which the game was paused or closed, and runs timed unlimited lives.
///
/// One instance lives through every scene load. A scene that shows lives carries a copy (see scenes/controller.h),
/// which points the instance at that scene's displays and removes itself. Displays are found by tag:
/// - "Lifes": an object with a `ReadLifes`;
/// - "Timer": an object whose first child is the countdown's text;
/// - "rechargebnt" and "videobtn": the buttons that get lives, which are off while there is no use for them.
class TakeTime : public Component {
public:
    static constexpr int fullLives = 5;

    static inline Ref<TakeTime> instance;

    int numVidas = fullLives;
    /// Seconds to regain one.
    int tiempoVida = 1800;

    static int lives();
    static bool isUnlimited();
    /// How many more can be taken: none during an unlimited run.
    static int missingLives();

    /// Spends a life, unless there is none or lives are unlimited. Callers follow it with `startTime`.
    /// A life that is only held for a while calls for no reminder.
    void kill(bool withReminder = true);
    /// Starts the countdown to the next life, unless one is under way.
    void startTime();
    /// These two change nothing during an unlimited run, which ends with full lives anyway.
    void GiveALife();
    void GiveASet();
    /// Starts an unlimited run, or lengthens a shorter one to this many seconds. Grants do not add up.
    void UnlimitedLivesActive(int timesUnlimeted);

    /// Left on the countdown, or of the unlimited run; 0 at full lives.
    int getActualSeconds() const { return cont; }
    /// The lives that have grown since the last stamp. Changes nothing.
    int livesInPause() const;

    /// Takes over the displays of the current scene, and brings them up to date.
    void findTimersAndLifers();

private:
    void onCreate() override;
    void onUpdate() override;
    void onFocus(bool focused) override;
    void onQuit() override;

    /// Books the time since the last stamp, and goes on from there.
    void BeginningDirector();
    void gain(int count);
    void becomeFull();
    void startCountdown(int timeSeconds);
    Routine Timer();
    /// The countdown is read off the clock and not counted in steps, since a sleeping computer takes none.
    void followClock();
    void remind(int livesLeft) const;

    void findButtons();
    void showLives() const;
    void showCountdown() const;
    void showButtons() const;

    std::vector<Ref<Object>> Timers;
    std::vector<Ref<Object>> Lifers;
    Ref<Button> btnBuyLives;
    Ref<Button> btnWatchVideo;
    /// A countdown is under way.
    bool routineRunning = false;
    /// The whole seconds left after the one that is running.
    int cont = 0;
};
