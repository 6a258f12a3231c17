#pragma once

/// Components that fit a map to the screen's orientation and shape, and to the player's consent. The first two share
/// their object with a `DeviceChange`, and always lay out from what the scene was built with, so nothing drifts.

#include "engine/component.h"

#include <vector>

class Camera;
class Text;
class Widget;
class WindowAnimation;

/// Switches between the two cameras, and shortens the tall lists of windows in landscape.
class CameraSelection : public Component {
public:
    Ref<Camera> camH, camV;
    /// Their windows hug them, so frames, titles and buttons follow.
    std::vector<Ref<Widget>> tallPanels;
    /// For developers, and optional: names the orientation.
    Ref<Text> txtCamera;

    void MyOrientationChangeCode();

private:
    /// Before any start hook asks for the main camera.
    void onCreate() override;

    std::vector<float> heights;
};

/// Makes room on a tall screen: smaller counters and small windows, and buttons moved clear of its rounded corners.
/// Every part is optional.
class iPhoneXUI : public Component {
public:
    /// The rating, connection, invitation and inbox windows.
    std::vector<Ref<WindowAnimation>> smallWindows;
    Ref<Object> lifesUI, coinsUI, ExitDLCButton;
    Ref<Object> rouletteUI, PostCardsButton, EndlessButton, ShopButton;
    Ref<Object> claimGiftButton, betterRewardsButton;
    Ref<Object> horPanelSocial, verPanelSocial, lvlLeaderboards;

    void MyOrientationChangeCode();

private:
    /// What a tall screen does to one part.
    struct Fit {
        Ref<Object> part;
        float scaleChange = 0;
        Vec2 portraitShift{0};
        Vec2 landscapeShift{0};
    };

    void onStart() override;

    std::vector<Fit> fits;
    /// Of each fit, as far as it is in force.
    std::vector<Vec3> applied;
};

/// Lifts a group of buttons on a tall screen that starts in portrait.
class MoveBtnsIphoneX : public Component {
    void onStart() override;
};

/// Hides the social buttons from a player who has not allowed data collection. Absent ones are skipped.
class COPPAMap : public Component {
public:
    Ref<Object> FacebookButton, LikeUsButton, ShareButton, ContestButton;
    /// Whatever else leads to the login.
    std::vector<Ref<Object>> otherButtons;

private:
    void onStart() override;
};

/// On a camera: blacks out its backdrop while `saved::hideBackground` is set.
class RemoveBackground : public Component {
    void onStart() override;
    void onLateUpdate() override;

    bool hideBackground = false;
};
