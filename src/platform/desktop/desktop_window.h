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
    /// What has happened since the last call.
    std::vector<InputEvent> takeEvents();

private:
    void translate(const SDL_Event& event, std::vector<InputEvent>& events) const;
    InputEvent pointerEvent(InputEvent::Kind kind, int x, int y) const;

    SDL_Window* handle = nullptr;
    void* context = nullptr;
    Size reportedSize;
};

} // namespace platform
