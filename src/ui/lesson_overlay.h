#pragma once

#include "engine/component.h"

#include <string_view>
#include <vector>

class Canvas;
class Text;

/// The dark in which the map's lessons show. It lifts what is being taught out of itself, and keeps a hand and a dialog
/// beside that, whatever the screen's shape. Its object has a `Fader`: all but the dark comes and goes at once.
class LessonOverlay : public Component {
public:
    /// Takes every tap while it is active, and holds `backPanel`.
    Ref<Object> blocker;
    /// Holds the dialog and the hand.
    Ref<Object> backPanel;
    Ref<Object> dialogTutorialMAP, hand, halo;
    Ref<Text> dialogText;
    /// Between the dimming and the dialog.
    int highlightOrder = 0;

    /// Takes the taps and the back key without showing anything.
    void hold();
    void show(Object& target, std::string text);
    /// Lifts something more out of the dark.
    void highlight(Object& part);
    void hide();
    bool isShowing() const;
    /// Showing, or about to.
    bool isHolding() const;

private:
    void onLateUpdate() override;
    void onDisable() override { lowerAll(); }
    void lowerAll();

    Ref<Object> taught;
    std::vector<Ref<Canvas>> lifts;
    /// What was taught is in one.
    bool inWindow = false;
};

/// On the areas and buttons that answer a lesson's text. They are deaf for a moment, or a click meant for the map or
/// the tower would take the text away unread.
class LessonTap : public Component {
    void onEnable() override;
};
