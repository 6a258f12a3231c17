#pragma once

/// Windows whose parts grow into place one after another. These components animate scale only, and skip absent parts.

#include "engine/component.h"

class PopIn : public Component {
public:
    Ref<Object> windowPanel, windowPanel2;
    /// The ribbon and its title.
    Ref<Object> tagLevel, tagLevelTxt;
    Ref<Object> messageText, messageText2;
    Ref<Object> xbuttonX;

    void closeWindow();
    virtual void hideWindowObject() = 0;
    /// Shrinks the second body, then switches it off.
    void hideWindowObject2();
};

/// For the small windows over the map.
class InSelectLevel : public PopIn {
public:
    /// Grows to double size.
    Ref<Object> tagLevelDobleScale;
    Ref<Object> centralImage;
    Ref<Object> ventana;
    /// 0 or less means 1.
    float overrideTargetScale = 0;
    float timeFirst = 0.25f;

    void openWindow();
    /// Leaves `windowPanel` and `centralImage` as they are.
    void initializeWindow();
    void hideWindowObject() override;
    void activarVentana();

private:
    Routine popIn();
};

/// For the level window of the event's map.
class OnlySelectLevel : public PopIn {
public:
    Ref<Object> centralHints;

    void ShowWindow();
    void initializeWindow();
    void hideWindowObject() override;

private:
    Routine popIn();
};
