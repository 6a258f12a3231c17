#pragma once

/// The small components that stand in front of a load of the map.

#include "engine/component.h"

#include <memory>
#include <string>

class Text;
struct SceneLoad;

/// A map's full-screen loading window, which builds the map afresh. Activate its object, then call `click`.
class Loading : public Component {
public:
    std::shared_ptr<SceneLoad> operation;
    bool sceneReady = false;

    void click() { run(initLoadCoroutine()); }
    Routine initLoadCoroutine();
    /// Loads a scene up to the point where it waits, then hides the window.
    Routine loadAsync(std::string levelName);
};

/// Turns the spinner of a loading screen.
class Loader : public Component {
public:
    /// Degrees a second; negative is clockwise.
    float speed = -350;

private:
    void onUpdate() override;
};

/// Shows a random loading line every second until the map has come. Its object also carries a `DataBase`.
class TapToContinue : public Component {
public:
    Ref<Text> textIntro;

private:
    void onStart() override { run(loadMap()); }
    void showLine();
    Routine loadMap();
};
