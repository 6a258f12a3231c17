#pragma once

#include "engine/canvas/control.h"

#include <string>

class Text;

/// A box to type into. A press gives it the keyboard; a press elsewhere, or Enter in a single line, takes it away.
class InputField : public Control {
public:
    std::string text;
    /// In characters; 0 for no limit.
    int characterLimit = 0;
    bool multiline = false;
    /// Shows the text and the caret.
    Ref<Text> label;
    /// Visible while there is nothing else to show.
    Ref<Text> placeholder;

    /// For what the player types; setting `text` raises nothing.
    Signal<const std::string&> changed;
    Signal<const std::string&> submitted;

    /// The one that has the keyboard, or null.
    static InputField* focused();
    void focus();
    void blur();

    void beforeChildren() override;

private:
    friend class PointerRouter;

    void onPress(Vec2) override { focus(); }
    void onDisable() override { blur(); }
    void readKeys();
};
