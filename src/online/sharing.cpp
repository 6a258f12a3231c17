/*
 * Takes pictures of the screen and hands them to the share sheet or to the disk. The level photo
 * and the capture key both wait for the end of a frame before they read the screen, while the post
 * card is drawn from a stored picture. Whatever is shared goes through one function, which puts
 * the file in the cache and calls back only on success.
 */
#include "online/sharing.h"

#include "core/data_base.h"
#include "core/game_controll.h"
#include "core/sound_control.h"
#include "data/texts.h"
#include "engine/audio.h"
#include "engine/canvas/walk.h"
#include "engine/draw/drawing.h"
#include "engine/draw/picture_source.h"
#include "engine/input.h"
#include "engine/object.h"
#include "engine/screen.h"
#include "platform/files.h"
#include "platform/settings.h"
#include "platform/share_sheet.h"
#include "platform/window.h"

using platform::files;

Bitmap sharing::captureScreen(int enlargement) {
    if (!platform::window().beginFrame()) return {};
    // Up only while the picture is drawn, so that `affect` makes the player's notes transparent in
    // it and not on the screen.
    PrivateNote::hidden = true;
    Bitmap picture = drawing::capture(screen::width() * enlargement, screen::height() * enlargement);
    PrivateNote::hidden = false;
    return picture;
}

void sharing::picture(const Bitmap& pixels, std::string subject, std::function<void()> shared) {
    // Must come before the write, or it would take the new picture along.
    GameControll::ClearCache();
    const std::string path = files().cachePath("shared img.png");
    // If this fails, the sheet finds no picture and tells the player so.
    files().write(path, pixels.encodePng());
    const std::string address = platform::settings().get("gamePageAddress");
    const std::string text = texts::game("ShareC") + (address.empty() ? "" : ": " + address);
    platform::shareSheet().share({std::move(subject), text, path}, [shared = std::move(shared)](bool done) {
        if (done && shared) shared();
    });
}

void PrivateNote::affect(CanvasState& state) const {
    Group::affect(state);
    if (hidden) state.alpha = 0;
}

void ScreenShoot::TakeScreenshot() {
    dressForPhoto(true);
    audio::play(GameControll::instance->soundControll->cameraShuter);
    run(grab());
}

Routine ScreenShoot::grab() {
    co_await endOfFrame();
    Sceenshot = sharing::captureScreen();
    // One column goes from the right edge: 1080 pixels become 1079. An empty picture is skipped,
    // as its width less one would be negative.
    if (!Sceenshot.empty()) Sceenshot = Sceenshot.cropped({{0, 0}, {Sceenshot.width - 1, Sceenshot.height}});
    // Also done after a failed capture, so that the level does not stay dressed for the photo.
    dressForPhoto(false);
}

void ScreenShoot::dressForPhoto(bool on) {
    for (const Ref<Object>& item : enableItems) item->setActive(on);
    for (const Ref<Object>& item : disableItems) item->setActive(!on);
}

void ScreenShoot::ShareScreenshot() {
    if (Sceenshot.empty()) return;
    // The exchange empties the member first, so that a later quit or destruction does not share
    // the picture again. The callback can outlive this component and therefore captures nothing of
    // it.
    sharing::picture(std::exchange(Sceenshot, {}), "PellorPop", [] {
        if (GameControll::instance) GameControll::instance->dataBase->achivementShareScore();
    });
}

void ScreenshotRender::onUpdate() {
    if (input::keyPressed(Key::Capture)) run(capture());
}

Routine ScreenshotRender::capture() {
    co_await endOfFrame();
    const Bitmap frame = sharing::captureScreen(sizeMultiplier);
    if (!frame.empty()) files().write(files().freePicturePath("Screenshot"), frame.encodePng());
}

void ShareToFriend::sharePostCard() {
    GameControll::instance->afShare("INSETTINGS");
    if (!Sceenshot) return;
    const Vec2 size = Sceenshot.size();
    sharing::picture(Sceenshot.source()->rasterise(roundToInt(size.x), roundToInt(size.y)), "Mitzlings Tumble!");
}
