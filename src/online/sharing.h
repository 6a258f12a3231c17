#pragma once

/// Pictures that the player takes and shares.

#include "engine/canvas/group.h"
#include "engine/component.h"
#include "engine/draw/bitmap.h"
#include "engine/draw/picture.h"

#include <functional>

namespace sharing {

/// The screen at the size that it has now. Empty where nothing can be drawn.
Bitmap captureScreen(int enlargement = 1);
/// Empties the cache, writes the picture there and opens the share sheet with it and an invitation to play. `shared` is
/// called once it is really shared.
void picture(const Bitmap& pixels, std::string subject, std::function<void()> shared = {});

} // namespace sharing

/// A note that is meant for the player alone: it is in no picture.
class PrivateNote : public Group {
public:
    static inline bool hidden = false;

    void affect(CanvasState& state) const override;
};

/// The photo of a level.
class ScreenShoot : public Component {
public:
    /// Shown only for the photo, and hidden for it.
    std::vector<Ref<Object>> enableItems, disableItems;

    /// The picture is there once this step's frame has been drawn.
    void TakeScreenshot();
    /// Does nothing without a picture, and lets go of it. Of all pictures only these count for the achievement.
    void ShareScreenshot();

private:
    // Whoever leaves the level or the game at once has shared the picture all the same.
    void onDestroy() override { ShareScreenshot(); }
    void onQuit() override { ShareScreenshot(); }
    Routine grab();
    void dressForPhoto(bool on);

    Bitmap Sceenshot;
};

/// For developers: the capture key saves the screen as "Screenshot.png", or the next free name, in Pictures.
class ScreenshotRender : public Component {
public:
    int sizeMultiplier = 1;

private:
    void onUpdate() override;

    Routine capture();
};

/// Shares the game's own post card from the settings.
class ShareToFriend : public Component {
public:
    Picture Sceenshot;

    void sharePostCard();
};
