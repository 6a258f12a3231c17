#include "scenes/services/service_overlay.h"

#include "engine/input.h"
#include "engine/template.h"
#include "platform/local/switchboard.h"
#include "scenes/kit/kit.h"

#include <utility>

ServiceOverlay::ServiceOverlay() {
    platform::switchboard().presenter = this;
    input::linkDropped().connect(*this,
                                 [](const std::string& link) { platform::switchboard().openedLinks.push_back(link); });
}

ServiceOverlay::~ServiceOverlay() {
    platform::switchboard().presenter = nullptr;
}

kit::Node ServiceOverlay::screen() {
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
        sheet->closing.clear();
        sheet->object().destroy(timeToShrink);
        closed();
    });
    sheet->ShowWindow();
}
