#pragma once

#include "engine/component.h"
#include "engine/template.h"

class Loading;
class Text;
class WindowAnimation;

/// The window in which the player overrides the device's language. A confirmed choice reloads the map.
class LanguagesController : public Component {
public:
    /// An entry of the list, which carries a `LanguagesButton`.
    Template SelectButton;
    Ref<Object> scrollView;
    Ref<Loading> loadingwin;
    Ref<WindowAnimation> areyouSureWindoiw;
    /// Names the language that waits for confirmation.
    Ref<Text> chosenLabel;

    /// Builds the list, once.
    void setWindow();
    void changeLanguage(int index);
    void yesChangeLanguage();

private:
    bool alreadyShowed = false;
    int internalIndex = 0;
};

class LanguagesButton : public Component {
public:
    int index = 0;
    Ref<Text> lengText;
    Ref<LanguagesController> windowLaun;
    /// The mark of the current language.
    Ref<Object> selectedElement;

    void changeLanguage() { windowLaun->changeLanguage(index); }
};
