// The note that says where a shared picture went.

#include "engine/template.h"
#include "engine/tween.h"
#include "scenes/kit/kit.h"
#include "scenes/services/service_overlay.h"

namespace {

constexpr float timeShown = 5;
constexpr float fadeTime = 0.3f;

} // namespace

// An empty path stands for a failed save: the note then shows a warning and no path line.
void ServiceOverlay::showSavedPicture(const std::string& path) {
    // A new note replaces the one still up, so two never overlap.
    if (notice) notice->destroy();
    buildObjects([&] {
        const bool saved = !path.empty();
        kit::Node card = screen().card("ShareNotice").asRow().dock(anchor::bottom, {0, 60});
        card.onLayer(kit::layer::system + 2);
        card.icon("Icon", saved ? "icons/camera" : "icons/warning");
        kit::Node words = card.column().gap(6);
        words.heading("Outcome", saved ? "shareSaved" : "shareFailed", 42).maxWidth(800);
        if (saved) words.label("Path", kit::plain(path), 30).maxWidth(800);

        Group& group = card.add<Group>();
        // Lets taps through to whatever lies under the note.
        group.takesPointer = false;
        tween::scale(card.scaled(0.6f).object(), 1.f, fadeTime).ease(Ease::OutBack);
        tween::fade(group, 0, fadeTime).delay(timeShown);
        // The fade begins after 5 seconds and takes 0.3, so the card goes at 5.3, just when it has
        // become invisible.
        card->destroy(timeShown + fadeTime);
        notice = card;
    });
}
