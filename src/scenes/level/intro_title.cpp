/*
 * Announces a level's task in large words, driven by one clip: its curves scale and fade the words
 * while its events call the title's methods. The panel is disabled when the clip ends, or at the
 * first event in a level without characters.
 */
#include "scenes/level/level_scene.h"

#include "core/game_controll.h"
#include "engine/animation/animator.h"
#include "level/effects/screens.h"
#include "scenes/kit/kit.h"

void levelScene::addIntroTitle(LevelScene& level) {
    // Times are fractions of 2.4 seconds. "crashOne" at 0.15 comes after 0.36 seconds, just as the
    // words reach double size.
    static const ClipSet clips{{Clip("Announce", 2.4f)
                                    .scale("Words", {{0, 0}, {0.14f, 0}, {0.15f, 2}, {0.22f, 0.9f}, {0.28f, 1}})
                                    .alpha("Words", {{0, 0}, {0.15f, 0}, {0.2f, 1}, {0.85f, 1}, {1, 0}})
                                    .event(0.1f, "show")
                                    .event(0.15f, "crashOne")
                                    .event(0.24f, "crashTwo")
                                    .event(1, "over")}};
    // One layer below the windows, so that a window opened meanwhile covers the words.
    const kit::Node panel = level.hud.box("IntroTitle").at(anchor::bottom, {0, 380}).onLayer(kit::layer::windows - 1);
    panel.landscapeAt(anchor::bottom, {0, 110});
    VanishingTitle& title = panel.add<VanishingTitle>();
    title.introText = panel.title("Words", {}, 96).size(1000, 140);

    Animator& animator = panel->add<Animator>(clips);
    // Only a level with characters has anything to defend or to conquer.
    animator.on("show", title,
                [&title] { GameControll::instance->numChars > 0 ? title.titleShow() : title.disablePanel(); });
    animator.on("crashOne", title, [&title] { title.crashOne(); });
    animator.on("crashTwo", title, [&title] { title.crashTwo(); });
    animator.on("over", title, [&title] { title.disablePanel(); });
}
