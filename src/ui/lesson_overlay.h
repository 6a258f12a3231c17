#pragma once

#include "engine/component.h"

#include <string_view>
#include <vector>

class Canvas;
class Text;

/// The sheet on which the map's lessons show. It dims the screen, lifts what is being taught out of the dark, and keeps
/// a hand and a dialog beside that, whatever the screen's shape. Its object takes every tap while it is active.
class LessonOverlay : public Component {
public:
    /// Holds the dimming, the dialog and the hand.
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

private:
    void onLateUpdate() override;

    Ref<Object> taught;
    std::vector<Ref<Canvas>> lifts;
};

/// On the areas and buttons that answer a lesson's text. They are deaf for a moment, or a click meant for the map or
/// the tower would take the text away unread.
class LessonTap : public Component {
    void onEnable() override;
};
