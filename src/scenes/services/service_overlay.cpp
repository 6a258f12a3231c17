/*
 * Presents the sheets of the outside services and softens the arrival of some scenes. While it
 * lives it is the switchboard's presenter, and it queues dropped links there. `screen` makes the
 * common canvas when first needed, and `openSheet` builds a window on it, connects its closing and
 * then shows it.
 */
#include "scenes/services/service_overlay.h"

#include "engine/input.h"
#include "engine/template.h"
#include "engine/tween.h"
#include "platform/local/switchboard.h"
#include "scenes/kit/kit.h"

#include <utility>

namespace {

/// These scenes would cut in; the others have a curtain of their own.
bool needsVeil(std::string_view scene) {
    // Matching by prefix takes in any scene whose name begins with "Conquer" or "Map".
    return scene == "IntroGame" || scene == "LoadingGame" || scene.starts_with("Conquer") || scene.starts_with("Map");
}

/// Uncovers a scene from under the sky's colour.
void unveil(Scene& scene) {
    constexpr float time = 0.25f;
    // Well below the layer of the services, so an open sheet is not covered by the veil.
    const kit::Node canvas = kit::screen(scene, "Arrival", kit::layer::system - 30);
    tween::fade(canvas.veil("Sky", Color::hex(0x9cd8fa)).get<Image>(), 0, time);
    canvas->destroy(time);
}

} // namespace

ServiceOverlay::ServiceOverlay() {
    platform::switchboard().presenter = this;
    input::linkDropped().connect(*this,
                                 [](const std::string& link) { platform::switchboard().openedLinks.push_back(link); });
    scenes::onLoaded().connect(*this, [](Scene& scene) {
        if (needsVeil(scene.name)) unveil(scene);
    });
}

ServiceOverlay::~ServiceOverlay() {
    platform::switchboard().presenter = nullptr;
}

kit::Node ServiceOverlay::screen() {
    // Made once and kept across loads; if it has gone, the next call makes another.
    if (!canvas) {
        canvas = kit::screen(scenes::active(), "Services", kit::layer::system);
        scenes::keepAcrossLoads(*canvas);
    }
    return *canvas;
}

void ServiceOverlay::openSheet(const std::string& name, const char* titleKey,
                               const std::function<void(kit::Window)>& fill, std::function<void()> closed) {
    Ref<WindowAnimation> sheet;
    buildObjects([&] {
        kit::Window window = screen().window(name, titleKey);
        window.hue(kit::Hue::Teal).onLayer(kit::layer::system + 1);
        fill(window);
        sheet = window.animation();
    });
    sheet->closing.connect(*sheet, [sheet, closed = std::move(closed)] {
        constexpr float timeToShrink = 1;
        // Cleared before `closed` is called, so a second closing signal cannot report the result
        // twice.
        sheet->closing.clear();
        // The delay leaves the window time to shrink out of sight.
        sheet->object().destroy(timeToShrink);
        closed();
    });
    sheet->ShowWindow();
}
