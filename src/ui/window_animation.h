#pragma once

#include "engine/audio.h"
#include "engine/canvas/widget.h"
#include "engine/curve.h"
#include "engine/signal.h"

#include <functional>
#include <vector>

class BackgroundManager;
class ExitScript;

/// Opens a popup window by growing its sections one after another, and closes it by shrinking it whole. While it is up
/// it stands in the scene's list of open windows, so that the back key closes the newest. A window is active when its
/// scene loads, so that everything in it starts, and switches itself off before the first frame is drawn.
class WindowAnimation : public CanvasPart {
public:
    struct AnimatedSection {
        Ref<Object> section;
        /// Negative takes the window's `delay`, and its `fadeInDuration`.
        float overrideDelay = 0;
        float overrideDuration = 0;
        /// 0 or less means 1.
        float overrideTargetScale = 0;
    };

    /// The window's own object must be among them, since closing shrinks that.
    std::vector<AnimatedSection> animatedSections;
    int windowLevel = 1;
    Ref<BackgroundManager> backgroundManager;
    Curve curve{{0, 0}, {1, 1}};
    float outScaleOverride = 0;
    bool stayActive = false;
    /// Parked beside the screen rather than deactivated.
    bool ActiveToTheSide = false;
    bool deactivateAfterStart = true;
    /// Closing it also hides the leaderboards.
    bool isLevelReqWindow = false;
    float delay = 0;
    float fadeInDuration = 0;
    float fadeOutDuration = 0;
    /// The nominal length of the opening, for other screens to time against.
    float duration = 0;
    /// These two hold on extra-large screens only.
    float eLDscaleMultiplier = 0.85f;
    float androidHeightOverride = 0;
    bool isItShopWindow = false;
    /// Raises no backdrop.
    bool isItLanguagesWindow = false;
    /// For scenes without the map's sound player.
    Sound openSound;
    Sound closeSound;

    /// If set, the back key does this in place of `HideWindow`.
    std::function<void()> backAction;
    /// As an opening begins, and as a closing does.
    Signal<> opening;
    Signal<> closing;

    /// On an open window, starts over.
    void ShowWindow();
    void HideWindow() { HideWindow(false); }
    void HideWindow(bool instant);

    /// True until an opening has started all its sections, and again once a close has ended.
    bool IsClosed() const { return isClosed; }
    /// From the call of `ShowWindow` to the call of `HideWindow`.
    bool isUp() const { return up; }
    float Duration() const { return duration; }
    float FadeInDuration() const { return fadeInDuration; }
    bool StayActive() const { return stayActive; }

private:
    void onStart() override;
    void onUpdate() override;
    void onDisable() override;
    void affect(CanvasState& state) const override;

    Routine openSections();
    Routine grow(std::size_t index);
    Routine shrink();
    void markClosed();
    bool raisesBackdrop() const;
    /// Raises one that no other open window needs.
    bool ownsBackdrop() const;
    void playOpenSound() const;
    void playCloseSound() const;

    Ref<ExitScript> listedIn;
    /// The size to which it opens.
    float fullScale = 0;
    bool isClosed = true;
    bool up = false;
    bool firstFrame = true;
};
