#pragma once

#include "engine/audio.h"
#include "engine/object.h"

#include <vector>

class Animator;

/// The opening story. Each advance turns the current panel grey, freezes it and pops up the next; the advance after the
/// last panel brings the intro screen.
class Comic : public Component {
public:
    /// The panels in story order. Each one's object also carries a `Group`, through which it greys.
    std::vector<Ref<Animator>> square;

    void runComic();
    void NextStep();

private:
    void onEnable() override;
    void onStart() override;

    void popUp(std::size_t index);
    Routine ToGrayAndPopUp(std::size_t index);
    Routine leave();

    std::size_t step = 0;
};

/// Placed in a panel, it advances the comic once, six seconds after the panel has appeared.
class ContinueComicAfterXSeconds : public Component {
public:
    Ref<Comic> theComic;

private:
    void onStart() override;
};

/// The cues that the comic's animations and controls call.
class ComicSoundControll : public Component {
public:
    void JadeBeagleBarkHappy() { audio::play("comic/bark_happy"); }
    void JadeBeagleBarkWorry() { audio::play("comic/bark_worry"); }
    void ShadowEnter() { audio::play("comic/shadow_enter"); }
    void TobrinMewHappy() { audio::play("comic/mew_happy"); }
    void TobrinMewWorry() { audio::play("comic/mew_worry"); }
    void TobrinMewDetermination() { audio::play("comic/mew_determined"); }
    void ButtonTap() { audio::play("comic/page_turn"); }
    void PortalOpen() { audio::play("comic/portal_open"); }
    void PortalIdle() { audio::play("comic/portal_idle"); }
    void PanelEnter() { audio::play("comic/panel_enter"); }
    void Stinger() { audio::play("comic/stinger"); }
    void CatScream() { audio::play("comic/cat_scream", 0.8f); }
    void Shine() { audio::play("comic/shine"); }
};
