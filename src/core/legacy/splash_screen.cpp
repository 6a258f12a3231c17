/*
 * Counts delaytime down and loads scene 1 once it has run out and the deferred callback has set
 * done.
 */
#include "core/legacy/splash_screen.h"

#include "engine/scene.h"
#include "engine/time.h"

void SplashScreen::onStart() {
    timer = delaytime;
    after(0, [this] { done = true; });
}

void SplashScreen::onUpdate() {
    timer -= gameTime::delta();
    if (timer <= 0 && done) scenes::load(1);
}
