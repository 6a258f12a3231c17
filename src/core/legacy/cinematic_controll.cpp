#include "core/legacy/cinematic_controll.h"

#include "engine/scene.h"
#include "platform/preferences.h"

using platform::prefs;

void CinematicControll::onCreate() {
    if (prefs().getInt("PolicyAccept") == 0)
        privacyPolicy->setActive(true);
    else if (prefs().getInt("CinematicComplete") != 0)
        skip();
    else
        runCinematic();
}

void CinematicControll::runCinematic() {
    privacyPolicy->setActive(false);
    prefs().setInt("PolicyAccept", 1);
    prefs().setInt("CinematicComplete", 1);
    skip();
}

void CinematicControll::skip() {
    scenes::load("IntroGame");
}

void CinematicControll::DeletetPrefs() {
    prefs().setInt("CinematicComplete", 0);
}
