#pragma once

#include "platform/input.h"
#include "platform/window.h"

#include <string>
#include <vector>

struct SDL_Window;
union SDL_Event;

namespace platform {

/// The window on the user's desktop. The mouse is the finger and Escape the back key.
class DesktopWindow : public Window {
public:
    /// Throws, with a sentence for the player, when there is no display or no OpenGL ES 3.
    explicit DesktopWindow(const std::string& title);
    ~DesktopWindow() override;

    Size size() const override;
    bool minimised() const override;
    float pixelsPerInch() const override;
    void turnUpright() override;
    bool beginFrame() override;
    void present() override;

    /// Four bytes a pixel (red, green, blue, alpha), rows from the top.
    void setIcon(int width, int height, const void* pixels);
    bool hasFocus() const;
    /// Wayland does not tell a window that it is minimised, so there this holds for any window without the focus.
    bool mayBeMinimised() const;
    /// What has happened since the last call. What is pasted counts as typed while `typing`, and else as a dropped
    /// link.
    std::vector<InputEvent> takeEvents(bool typing);

private:
    void translate(const SDL_Event& event, bool typing, std::vector<InputEvent>& events);
    InputEvent pointerEvent(InputEvent::Kind kind, int x, int y) const;

    SDL_Window* handle = nullptr;
    void* context = nullptr;
    Size reportedSize;
    /// Whether SDL has passed on anything of the drop that is under way.
    bool dropDelivered = false;
};

/// Shows a message in a box of its own, with no need of the game's window, and waits until it is closed. False where
/// none can be shown.
bool showMessageBox(const std::string& title, const std::string& text);

} // namespace platform
