#pragma once

#include "engine/component.h"

class AudioSource;
class Group;
class Image;

namespace Corvane {

/// The studio's splash, on the logo's object. It loads the next scene of the list behind the logo, shrinks the logo
/// away, shows the game's own picture with a progress bar, and then leaves that next scene as the only one.
class SplashSceneLoader : public Component {
public:
    Ref<AudioSource> SplashSource;
    Ref<Image> colorScreen;
    /// Without one, the logo just gives way to the next scene, and the splash's scene stays loaded beside it.
    Ref<Group> gameSplashImage;
    Ref<Image> progressBar;
    Ref<Object> progressBG;

    /// The scene calls this when the logo has made its entrance.
    void LoadGame();
    Image& LogoRenderer() const;

private:
    void onStart() override;

    Routine GameLoadRoutine();
    Routine EmpthyLoadRoutine();
    Routine shrinkLogo();
    Routine fadeColorScreen(float alphaPerStep);
};

} // namespace Corvane
