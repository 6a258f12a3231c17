/*
 * Fades the background of the splash, to clear for open and to opaque for close, and looks the
 * splash up anew on each call instead of keeping a pointer.
 */
#include "core/startup/curtain.h"

#include "core/velmoran_splash.h"
#include "engine/canvas/image.h"
#include "engine/scene.h"
#include "engine/tween.h"

namespace {

VelmoranSplash* findSplash() {
    return scenes::findOn<VelmoranSplash>("VelmoranSplash");
}

Tween fade(const VelmoranSplash& splash, float alpha) {
    Image& background = splash.VelmoBackground->get<Image>();
    // Ends a fade still running on this image, so that an open and a close do not both drive its
    // alpha.
    tween::kill(background);
    return tween::fade(background, alpha, curtain::fadeTime);
}

} // namespace

void curtain::open(std::function<void()> then) {
    if (const VelmoranSplash* splash = findSplash()) {
        splash->VelmoLogo->setActive(false);
        fade(*splash, 0).onComplete(std::move(then));
    } else if (then) {
        then();
    }
}

void curtain::close() {
    if (const VelmoranSplash* splash = findSplash()) fade(*splash, 1);
}
