/*
 * Sends the player on at creation: without an accepted policy the notice shows until runCinematic
 * stores both marks, and in the other cases the IntroGame scene loads straight away.
 */
#include "core/legacy/cinematic_controll.h"

#include "engine/scene.h"
#include "storage/save_format.h"

void CinematicControll::onCreate() {
    if (saved::older::policyAccepted.get() == 0)
        privacyPolicy->setActive(true);
    else if (saved::older::comicSeen.get() != 0)
        skip();
    else
        runCinematic();
}

void CinematicControll::runCinematic() {
    privacyPolicy->setActive(false);
    saved::older::policyAccepted.set(1);
    saved::older::comicSeen.set(1);
    skip();
}

void CinematicControll::skip() {
    scenes::load("IntroGame");
}

void CinematicControll::DeletetPrefs() {
    saved::older::comicSeen.set(0);
}
