// The notes: at the top, where a shared picture went, and at the foot, that saving is in trouble.

#include "engine/component.h"
#include "engine/input.h"
#include "engine/template.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "online/sharing.h"
#include "scenes/kit/kit.h"
#include "scenes/services/service_overlay.h"

namespace {

constexpr float fadeTime = 0.3f;

void fadeOut(Object& note, float delay = 0) {
    tween::fade(note.get<Group>(), 0, fadeTime).delay(delay);
    note.destroy(delay + fadeTime);
}

/// Leaves a note up until it has had its time and a player is there. A mere move of the mouse shows that, so nobody has
/// to click on what lies under the note.
class AwaitReader : public Component {
    void onStart() override { run(leave()); }

    Routine leave() {
        constexpr float readingTime = 6;
        co_await seconds(readingTime);
        while (!input::pointerPressed() && input::pointerDelta() == Vec2(0)) co_await nextFrame();
        fadeOut(object());
    }
};

} // namespace

kit::Node ServiceOverlay::addNote(kit::Node column, const std::string& name, const char* picture, const char* words,
                                  const std::string& path) {
    kit::Node card = column.onLayer(kit::layer::system + 2).card(name).asRow();
    card.icon("Icon", picture);
    kit::Node lines = card.column().gap(6);
    lines.heading("Outcome", words, 42).maxWidth(800);
    if (!path.empty()) lines.label("Path", kit::plain(path), 30).maxWidth(800);

    card.add<PrivateNote>().takesPointer = false;
    tween::scale(card.scaled(0.6f).object(), 1.f, fadeTime).ease(Ease::OutBack);
    return card;
}

void ServiceOverlay::showSavedPicture(const std::string& path) {
    constexpr float timeShown = 5;
    if (shareNote) shareNote->destroy();
    buildObjects([&] {
        const bool saved = !path.empty();
        // Where pictures are shared, the buttons that lead on are at the foot.
        const kit::Node place = screen().column("ShareNote").dock(anchor::top, {0, 8});
        addNote(place, "ShareNotice", saved ? "icons/camera" : "icons/warning", saved ? "shareSaved" : "shareFailed",
                path);
        place.add<Group>();
        shareNote = place;
        fadeOut(*shareNote, timeShown);
    });
}

void ServiceOverlay::showSaveTrouble(platform::SaveTrouble trouble, const std::string& folder) {
    constexpr double quietAfterNote = 600;
    const bool damaged = trouble == platform::SaveTrouble::Damaged;
    const char* name = damaged ? "DamageNotice" : "SaveNotice";
    const double now = gameTime::realNow();
    const auto [lastSeen, isFirst] = noteLastSeen.try_emplace(trouble, now);
    if (notes && notes->findChild(name)) lastSeen->second = now;
    if (!isFirst && now - lastSeen->second <= quietAfterNote) return;
    lastSeen->second = now;
    buildObjects([&] {
        if (!notes) notes = screen().column("Notes").dock(anchor::bottom, {0, 60});
        const char* words = damaged ? "saveDamaged" : "saveFailed";
        addNote(*notes, name, "icons/warning", words, folder).add<AwaitReader>();
    });
}
