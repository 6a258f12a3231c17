/*
 * Builds a comic of three panels that advances by tap or by timer. The panels table pairs each
 * background with a function that places its actors on a stage and returns a Clip whose tracks
 * address those actors by name. addPanel wraps that clip in an Animator, links its events by name
 * to sound methods and appends the animator to comic.square, whose order is the order of the
 * story. The times of keys and events lie between 0 and 1.
 */
#include "core/startup/comic.h"
#include "core/startup/flipbooks.h"
#include "engine/animation/animator.h"
#include "scenes/kit/kit.h"
#include "scenes/startup/startup_scenes.h"

#include <fmt/format.h>

namespace {

// Also the coordinate space of the actors: a place beyond 960 or 520 lies outside the picture and
// is clipped with the stage.
constexpr Vec2 panelSize{960, 520};
/// A little longer than a panel stays by itself.
constexpr float storyLength = 7;

/// Places count from the panel's top left corner with y down, as in its drawing.
kit::Node actor(kit::Node stage, const char* name, Picture picture, Vec2 place, float side) {
    // Engine offsets count y upwards, so a drawing place of {710, 170} becomes {710, -170} from
    // the corner.
    return stage.icon(name, std::move(picture), side).at(anchor::topLeft, {place.x, -place.y});
}

// Swaps whole pictures on a fixed period, apart from the clip, so faces can change while the clip
// moves the same actor.
void alternate(kit::Node node, std::vector<Picture> pictures, float period) {
    auto& cycler = node.add<ToggleImagesInTime>();
    cycler.images = std::move(pictures);
    cycler.timeBetweenChanges = period;
}

void addClimber(kit::Node stage, const char* name, Vec2 place, float stepTime) {
    kit::Node invader = actor(stage, name, "comic/invader_left", place, 170);
    auto& flipbook = invader.add<SpriteSwaper>();
    flipbook.mSprite = invader;
    flipbook.frames = {"comic/invader_left", "comic/invader_right"};
    flipbook.waitTime = stepTime;
    // Set once the sprite, the frames and the wait are in place, so the flipbook has all it needs
    // when it runs.
    flipbook.isEnabled = true;
}

/// The cats play in the meadow, under the crown.
Clip happyDays(kit::Node stage) {
    // Later actors lie over earlier ones: the crown covers the rays, and the glint covers the
    // crown. Each name must match the tracks below exactly.
    actor(stage, "Rays", "startup/rays", {710, 170}, 340);
    actor(stage, "Crown", "startup/crown", {710, 168}, 112);
    actor(stage, "Glint", "startup/sparkle", {752, 140}, 50);
    actor(stage, "Beagle", "comic/beagle_happy", {560, 420}, 180);
    alternate(actor(stage, "Friend", "comic/friend_smile", {400, 400}, 190),
              {"comic/friend_smile", "comic/friend_laugh"}, 1.1f);
    // Periods of 0.9 here and 1.1 for the friend keep the two faces from changing in step.
    alternate(actor(stage, "Cat", "comic/cat_smile", {170, 375}, 250), {"comic/cat_laugh", "comic/cat_smile"}, 0.9f);
    actor(stage, "Yarn", "comic/yarn", {295, 470}, 62);
    return Clip("Story", storyLength)
        .turn("Rays", ramp(0, 120))
        .scale("Glint", wave(0.6f, 6) + 0.7f)
        .y("Crown", wave(4, 4))
        .turn("Cat", wave(5, 4))
        .y("Friend", bounce(26, 8))
        .y("Beagle", bounce(18, 12))
        .x("Yarn", wave(42, 4))
        .y("Yarn", bounce(120, 8))
        .turn("Yarn", ramp(0, -1400))
        .event(0.06f, "Shine")
        .event(0.32f, "MewHappy")
        .event(0.55f, "BarkHappy");
}

/// A portal opens, and its invaders climb for the crown.
Clip invasion(kit::Node stage) {
    actor(stage, "Portal", "comic/portal", {800, 290}, 320);
    actor(stage, "Shadow", "comic/shadow", {800, 285}, 200);
    actor(stage, "Crown", "startup/crown", {500, 166}, 118);
    // The three step times differ, so the climbers do not move their limbs in unison.
    addClimber(stage, "First", {570, 265}, 0.22f);
    addClimber(stage, "Second", {440, 330}, 0.26f);
    addClimber(stage, "Third", {545, 430}, 0.3f);
    actor(stage, "Friend", "comic/friend_worry", {195, 330}, 150);
    actor(stage, "Beagle", "comic/beagle_worry", {290, 440}, 150);
    actor(stage, "Cat", "comic/cat_worry", {115, 410}, 210);
    // Track offsets count from each actor's place. The climbers start at 265 + 340 = 605, 330 +
    // 280 = 610 and 430 + 180 = 610 down, past the panel's height of 520, so the clipped stage
    // hides them until they rise. The shadow stays at scale 0 until 0.12, just after the portal
    // reaches its widest at 0.09.
    return Clip("Story", storyLength)
        .scale("Portal", {{0, 0}, {0.09f, 1.1f}, {0.13f, 1}})
        .turn("Portal", ramp(0, -900))
        .scale("Shadow", {{0.12f, 0}, {0.2f, 1.15f}, {0.24f, 1}})
        .y("Shadow", wave(10, 5))
        .y("First", {{0.15f, -340}, {0.65f, 0}})
        .y("Second", {{0.24f, -280}, {0.8f, 0}})
        .y("Third", {{0.42f, -180}, {0.9f, 0}})
        .turn("Crown", wave(6, 16))
        .x("Cat", wave(3, 45))
        .x("Beagle", wave(2, 55))
        .y("Friend", {{0.38f, 0}, {0.43f, 70}, {0.48f, 0}})
        .event(0.02f, "PortalOpen")
        .event(0.13f, "ShadowEnter")
        .event(0.24f, "Stinger")
        .event(0.38f, "CatScream")
        .event(0.5f, "PortalIdle")
        .event(0.58f, "BarkWorry")
        .event(0.7f, "MewWorry");
}

/// Our cat bursts the cubes, and the invaders come tumbling down.
Clip tumble(kit::Node stage) {
    actor(stage, "Crown", "startup/crown", {740, 166}, 130);
    actor(stage, "Bang", "comic/bang", {640, 320}, 250);
    Clip story("Story", storyLength);

    // The spin is a fixed lean, added to the swaying turn so that the pieces do not all tilt
    // alike.
    struct Piece {
        const char* name;
        const char* picture;
        Vec2 place;
        float side;
        float spin;
    };
    // Only the first entry spells out Piece; the type of the list is deduced from it, so it cannot
    // be shortened like the others.
    for (const Piece& piece : {Piece{"Red", "startup/cube_red", {480, 200}, 76, 30},
                               {"Blue", "startup/cube_blue", {455, 440}, 84, -25},
                               {"Yellow", "startup/cube_yellow", {590, 165}, 62, -35},
                               {"Green", "startup/cube_green", {700, 455}, 72, 20},
                               {"Purple", "startup/cube_purple", {790, 265}, 64, 40},
                               {"First", "comic/invader_dizzy", {555, 385}, 190, 35},
                               {"Second", "comic/invader_dizzy", {845, 400}, 180, -150}}) {
        actor(stage, piece.name, piece.picture, piece.place, piece.side);
        // Each flies out of the burst, and then drifts on as if in slow motion.
        const Vec2 back{640 - piece.place.x, piece.place.y - 320};
        // The burst is at {640, 320}, where Bang stands. Red at {480, 200} has back {160, -120}:
        // it starts on the burst, is at {16, -12} by 0.17 and ends at {-16, -2}, the extra 14
        // pulling it down. Scale 0 until 0.1 hides the pieces beforehand.
        story.x(piece.name, {{0.1f, back.x}, {0.17f, back.x * 0.1f}, {1, back.x * -0.1f}})
            .y(piece.name, {{0.1f, back.y}, {0.17f, back.y * 0.1f}, {1, back.y * -0.1f - 14}})
            .scale(piece.name, {{0.1f, 0}, {0.14f, 1}})
            .turn(piece.name, wave(14, 3) + piece.spin);
    }
    // Created after the pieces, so the cat stands in front of them.
    actor(stage, "Cat", "comic/cat_brave", {215, 325}, 380);
    // The cat starts at 215 - 420 = -205, left of the panel, and overshoots by 40 at 0.1, the
    // moment the pieces leave the burst; then it settles back.
    return story.x("Cat", {{0, -420}, {0.07f, -20}, {0.1f, 40}, {0.16f, 0}})
        .turn("Cat", wave(3, 5))
        .scale("Bang", {{0.09f, 0}, {0.12f, 1.25f}, {0.2f, 0.9f}, {0.5f, 1}, {1, 0.9f}})
        .turn("Bang", ramp(0, 50))
        .y("Crown", bounce(12, 7))
        .event(0.02f, "MewDetermination")
        .event(0.14f, "Shine");
}

// Each animator gets the whole table, although a clip raises only some of these events. An event
// whose name is missing here has no sound, and sounds must outlive the animators because the cues
// hold its address.
void connectCues(Animator& animator, ComicSoundControll& sounds) {
    using Cues = ComicSoundControll;
    const std::pair<const char*, void (Cues::*)()> cues[] = {
        {"BarkHappy", &Cues::JadeBeagleBarkHappy}, {"BarkWorry", &Cues::JadeBeagleBarkWorry},
        {"ShadowEnter", &Cues::ShadowEnter},       {"MewHappy", &Cues::TobrinMewHappy},
        {"MewWorry", &Cues::TobrinMewWorry},       {"MewDetermination", &Cues::TobrinMewDetermination},
        {"PortalOpen", &Cues::PortalOpen},         {"PortalIdle", &Cues::PortalIdle},
        {"PanelEnter", &Cues::PanelEnter},         {"Stinger", &Cues::Stinger},
        {"CatScream", &Cues::CatScream},           {"Shine", &Cues::Shine}};
    for (const auto& [event, cue] : cues) animator.on(event, sounds, std::bind_front(cue, &sounds));
}

struct Panel {
    const char* background;
    Clip (*cast)(kit::Node stage);
    Vec2 inPortrait;
    Vec2 inLandscape;
    float tilt;
};

// The order gives the caption numbers. In portrait the panels stand 575 apart, which leaves 55
// between them; in landscape the first two share the upper row and the third is centred below.
constexpr Panel panels[] = {
    {"comic/meadow", happyDays, {0, 640}, {-510, 285}, 1},
    {"comic/dusk", invasion, {0, 65}, {510, 285}, -1},
    {"comic/burst", tumble, {0, -510}, {0, -285}, 0.8f},
};

void addPanel(kit::Node page, Comic& comic, ComicSoundControll& sounds, const Panel& panel) {
    // Counts the panels already added, so the first gets Panel1 and the text comic_1. This relies
    // on the animator being appended at the end.
    const std::size_t number = comic.square.size() + 1;
    kit::Node slot = page.box("Slot", panelSize.x, panelSize.y)
                         .at(anchor::center, panel.inPortrait)
                         .landscapeAt(anchor::center, panel.inLandscape);
    // Lies under the panel with the same tilt, as the empty place on the page that the panel
    // covers once it shows.
    slot.image("Blank", "comic/blank", panelSize.x, panelSize.y).turned(panel.tilt);

    kit::Node square = slot.box(fmt::format("Panel{}", number), panelSize.x, panelSize.y).turned(panel.tilt);
    square.add<Group>();
    square.image("Background", panel.background, panelSize.x, panelSize.y);
    // The stage is made between the background and the frame, so actors pass behind the frame's
    // border.
    Clip story = panel.cast(square.sheet("Stage").clipped());
    square.image("Frame", "comic/frame", panelSize.x + 28, panelSize.y + 28);
    square.card("Caption")
        .pad({24, 24, 10, 20})
        .dock(anchor::top, {0, 14})
        .label("Words", fmt::format("comic_{}", number), 34)
        .size(850, 84);
    square.box("Timer").add<ContinueComicAfterXSeconds>().theComic = comic;

    // The entry sound is added here for every panel, so the cast functions need not raise it
    // themselves.
    Animator& animator = square->add<Animator>(ClipSet({story.event(0.001f, "PanelEnter")}));
    connectCues(animator, sounds);
    comic.square.emplace_back(animator);
}

} // namespace

void buildComicScene(Scene& scene) {
    kit::Node screen = kit::screen(scene, "Comic");
    auto& comic = screen.add<Comic>();
    auto& sounds = screen.add<ComicSoundControll>();
    screen.background("comic/paper");

    // Large enough for both layouts: in portrait the top panel reaches 640 + 260 = 900 of 940, in
    // landscape the outer edges reach 510 + 480 = 990 of 1030.
    kit::Node page = screen.box("Page", 1040, 1880).landscapeSize(2060, 1160).scaleToFit(10);
    for (const Panel& panel : panels) addPanel(page, comic, sounds, panel);

    kit::Node hint =
        page.row("TapHint").gap(16).at(anchor::center, {0, -865}).landscapeAt(anchor::center, {765, -480}).hidden();
    hint.image("Paw", "startup/paw", 60, 96).turned(20).bobbing(8);
    hint.title("Label", "comic_tap", 46).maxWidth(420);
    // Takes over showing the hint, which is hidden until then.
    auto& reveal = screen.add<TapTapNow>();
    reveal.timeToStart = 2.5f;
    reveal.toShow = hint;

    // The tap area has no sound of its own, because ButtonTap is connected as a handler next to
    // the step itself.
    screen.tapArea("Next").sound({}).onClick(sounds, &ComicSoundControll::ButtonTap).onClick(comic, &Comic::NextStep);
}
