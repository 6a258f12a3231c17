// The splash, the policy gate and the comic with which the game once opened.

#include "core/legacy/cinematic_controll.h"
#include "core/legacy/comic_sequence.h"
#include "core/legacy/splash_screen.h"
#include "scenes/dev/developer_scenes.h"
#include "scenes/startup/legal_pages.h"
#include "scenes/startup/scenery.h"

using kit::Node;

namespace developer {
namespace {

/// The picture moves from one view to another. A view is the bottom left corner and the side of the part that shows.
Node addPanel(ComicManager& manager, Node page, Picture picture, Vec3 from, Vec3 to) {
    // In `from` and `to`, x and y are the corner and z is the side, as shares of the picture. {0,
    // 0.45, 0.5} to {0, 0, 1} starts on a part half as wide and high, 45 percent up, and draws
    // back to the whole.
    const Node place = page.box("Place", 960, 520);
    // Counted before the panel is added to the list, so the first is "Panel1".
    const Node panel = place.image("Panel" + std::to_string(manager.comicPanels.size() + 1), picture, 960, 520);
    auto& keys = panel.clipped().add<ComicPanel>();
    keys.offsetKeys = {from, to};
    keys.scaleKeys = {Vec2(from.z), Vec2(to.z)};
    keys.segmentDuration = 1.4f;
    keys.afterFadeDelay = 0.2f;
    keys.afterSequenceDelay = 0.5f;
    // Belongs to the place and not to the panel, so the panel does not clip it. It is 28 units
    // larger than the picture, 14 on each side.
    place.image("Frame", "comic/frame", 988, 548);
    manager.comicPanels.push_back(panel);
    return panel;
}

// Adds a figure inside a clipped panel, so it is cut off at the panel's edge. The way is a list of
// points, and a single point keeps the figure in place. The component is returned so that the
// caller can add keys for turning and scaling.
ComicObject& addActor(Node panel, Picture picture, float side, std::vector<Vec2> way, float delay) {
    auto& actor = panel.icon("Actor", picture, side).add<ComicObject>();
    actor.offsetKeys = std::move(way);
    actor.startDelay = delay;
    actor.fadeInDuration = 0.25f;
    actor.segmentDuration = 0.45f;
    return actor;
}

} // namespace

// The notice starts hidden, and the gate holds a reference to it. "Read" opens the policy page,
// while only "Accept" calls the gate.
void buildOlderPolicy(Scene& scene) {
    kit::Node screen = kit::screen(scene, "Cinematic");
    auto& gate = screen.add<CinematicControll>();
    scenery::meadow(screen);

    kit::Node notice = screen.panel("Notice", "PPTC_title");
    gate.privacyPolicy = notice.hidden();
    notice.label("Words", "PPTC_accept").maxWidth(780);
    notice.button("Read", "PPTC_policyButton", kit::Hue::Blue).small().opens(addPolicyPage(screen));
    notice.button("Accept", "continue").onClick(gate, &CinematicControll::runCinematic);
}

void buildOlderComic(Scene& scene) {
    const Node ui = kit::screen(scene);
    ui.background("comic/paper");
    kit::backKey(ui);
    auto& manager = ui.add<ComicManager>();
    const Node page = ui.grid("Page", 1).gap(50).scaleToFit(50);
    // The three panels stand in one column in portrait and in two columns in landscape.
    page.oriented([](Node node, bool landscape) { node.asGrid(landscape ? 2 : 1); });

    const Node peace = addPanel(manager, page, "comic/meadow", {0, 0.45f, 0.5f}, {0, 0, 1});
    addActor(peace, "comic/cat_smile", 280, {{-420, -100}, {-320, -40}, {-220, -100}}, 1);
    // Starts together with the cat and also has three points, so both hop in step. The ball makes
    // half a turn on each leg, a full one in all.
    addActor(peace, "comic/yarn", 100, {{-250, -190}, {-130, -130}, {-10, -190}}, 1).rotationKeys = {
        Vec3(0), {0, 0, -180}, {0, 0, -360}};

    const Node raid = addPanel(manager, page, "comic/dusk", {0, 0, 1}, {0.1f, 0, 0.8f});
    // Made with side 0, since the scale keys below give it its size: it opens from 20 to 340 and
    // settles at 300.
    ComicObject& portal = addActor(raid, "comic/portal", 0, {{-290, 60}}, 0.3f);
    portal.scaleKeys = {Vec2(20), Vec2(340), Vec2(300)};
    portal.rotationKeys = {Vec3(0), {0, 0, 240}, {0, 0, 360}};
    // Begins at the portal's own place, so the invader seems to come out of it. Its delay of 1.1
    // lets the portal, which starts at 0.3, open first.
    addActor(raid, "comic/invader_left", 220, {{-290, 60}, {-230, 110}, {-160, -110}}, 1.1f);
    addActor(raid, "comic/cat_worry", 240, {{420, -120}, {330, -120}}, 1.5f);

    const Node rescue = addPanel(manager, page, "comic/burst", {0.4f, 0, 0.6f}, {0, 0, 1});
    addActor(rescue, "comic/cat_brave", 340, {{-400, -60}, {-220, -60}}, 0.5f);
    // The bang and the dizzy invader share the point {170, -20}. The cat sets off at 0.5, the bang
    // follows at 1.1 and the invader is thrown from there at 1.4, so these delays must be changed
    // together.
    ComicObject& bang = addActor(rescue, "comic/bang", 0, {{170, -20}}, 1.1f);
    bang.scaleKeys = {Vec2(40), Vec2(340)};
    bang.fadeOutTargetValue = 0;
    addActor(rescue, "comic/invader_dizzy", 200, {{170, -20}, {100, 140}, {40, -130}}, 1.4f).rotationKeys = {
        Vec3(0), {0, 0, 170}, {0, 0, 380}};
}

void buildOlderSplash(Scene& scene) {
    const Node ui = kit::screen(scene);
    ui.veil("Paper", kit::colors::cream);
    ui.image("Studio", "splash/studio", 700, 700);
    ui.add<SplashScreen>();
}

} // namespace developer
