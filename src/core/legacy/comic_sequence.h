#pragma once

/// The first comic player, which the intro comic has replaced. A scene that carries it plays by itself: each panel, and
/// each thing on a panel, fades in, moves through its keys and fades out.

#include "core/singleton.h"

#include <vector>

class Image;

/// The keys, times and fades of something that has an `Image`. It starts over whenever it is switched on.
class ComicBehaviour : public Component {
public:
    /// A single key only sets the value.
    std::vector<Vec2> scaleKeys, offsetKeys;
    float segmentDuration = 1, betweenSegmentDelay = 0;
    float startDelay = 0, afterFadeDelay = 0, afterSequenceDelay = 0;
    float fadeInDuration = 0.5f, fadeInInitValue = 0, fadeInTargetValue = 1;
    float fadeOutDuration = 0.5f, fadeOutInitValue = 1, fadeOutTargetValue = 1;

protected:
    template <class Key>
    using Setter = std::function<void(Key)>;

    Image& image() const;
    Routine fadeIn();
    void fadeOut();
    Routine FadeCorrutine(float origin, float target, float duration, Setter<float> set);
    template <class Key>
    Routine RunSequenceCorrutine(std::vector<Key> keys, float segmentTime, Setter<Key> set);
    template <class Key>
    void play(const std::vector<Key>& keys, Setter<Key> set);

private:
    void onEnable() override { run(StartSequence()); }
    virtual Routine StartSequence() = 0;
    virtual void onFaded() {}
};

/// A thing on a panel. Its keys are its size, its position and its angles.
class ComicObject : public ComicBehaviour {
public:
    std::vector<Vec3> rotationKeys;

private:
    Routine StartSequence() override;
};

/// A panel. Its keys pan and zoom its picture; after the last it calls for the next panel.
class ComicPanel : public ComicBehaviour {
    Routine StartSequence() override;
    void onFaded() override;
};

/// Switches the panels on, one after another. After the last, the comic stays as it is.
class ComicManager : public Singleton<ComicManager> {
public:
    std::vector<Ref<Object>> comicPanels;

    void EnablePanel(int index) { comicPanels[index]->setActive(true); }
    void EnableNext();

private:
    void SingletonAwake() override {}
    void onStart() override;

    int currentPanel = 0;
};
