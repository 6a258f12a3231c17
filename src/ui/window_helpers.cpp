/*
 * Fills and shows a shared description panel, and opens the other game's page at the address kept
 * in the platform settings.
 */
#include "ui/window_helpers.h"

#include "engine/canvas/text.h"
#include "platform/links.h"
#include "platform/settings.h"

void ShowDescription::showDesc() {
    desc->setActive(true);
    description->text = descripcion;
    tittle->text = Titulo;
}

std::string OpenHoofrun::address() {
    return platform::settings().get("otherGamePageUrl");
}

void OpenHoofrun::ShowGmeInTheStore() {
    platform::links().open(address());
}
