// The star jar on the story map: its button, its window and the stars that fly to it.

#include "economy/rewards/star_count.h"
#include "level/effects/beats.h"
#include "level/pickups/pickup_animations.h"
#include "scenes/economy/pickups.h"
#include "scenes/kit/kit.h"
#include "scenes/map/map_menus.h"
#include "storage/save_format.h"
#include "ui/show_button_ui.h"

using kit::Hue;
using kit::Node;
using kit::plain;

namespace {

constexpr float jarSide = 600;
constexpr int layers = 6;
constexpr int marks = 7;
constexpr int flyingStars = 3;

// The order of the calls is the order of drawing: rays, glass, stars, then the shine over them.
// Each layer is a box of its own in StarsInside, first layer first, so the heap can be shown layer
// by layer.
void addJar(Node parent, StarCount& count) {
    const Node jar = parent.box("Jar", jarSide, jarSide);
    jar.icon("Rays", "ui/rays", jarSide * 1.4f).tint(kit::colors::gold.withAlpha(0.6f)).spinning();
    jar.icon("Glass", "loyalty/jar", jarSide);
    for (int layer = 0; layer < layers; ++layer) {
        const Node heap = jar.box("Layer" + std::to_string(layer + 1));
        // Rows of four and three alternate, 21 stars in six layers. Four stand at -126, -42, 42
        // and 126, three at -84, 0 and 84, so each star of a short row sits over a gap.
        const int stars = layer % 2 == 0 ? 4 : 3;
        for (int i = 0; i < stars; ++i) {
            // Tumbled, but the same in every visit.
            const int jolt = (layer * 5 + i * 3) % 7 - 3;
            // The jolt runs from -3 to 3. The first star of layer 0 has -3, so it lands at -126,
            // -217 and is turned by -33 degrees.
            heap.icon("Star", "icons/star", 112)
                .at(anchor::center, {84 * i - 42 * (stars - 1), 58 * layer - 208 + 3 * jolt})
                .turned(static_cast<float>(11 * jolt));
        }
        count.StarsInside.push_back(heap);
    }
    jar.icon("Shine", "loyalty/jar_shine", jarSide);
}

// The stars live on a sheet of the HUD, outside the jar's window, and all aim at the icon of the
// side button.
void addFlyingStars(Node hud, Node button, StarCount& count) {
    const Node stage = hud.sheet("JarStars");
    for (int i = 0; i < flyingStars; ++i) {
        PickupStarAnimation& star = pickups::addStar(stage, "JarStar" + std::to_string(i + 1));
        star.finalPosGO = button["Icon"];
        star.activatedStarMaterial = {};
        star.travelDuration = 1.4f;
        count.sprt_multipleStars.push_back(star.object());
    }
}

} // namespace

void mapScene::addStarJar(MapScene& map) {
    auto& count = map.scene.add("StarJar").add<StarCount>();
    const kit::Window window = map.hud.window("JarWindow", plain(" ")).hue(Hue::Blue);
    window->tag = "StarBottle";
    // The tag doubles as the key in the window queue, so it must be set before this call.
    mapMenus::queued(map, window->tag, window);
    count.starBottleWindowAnimation = window;
    count.txt_Starjar = window.titleLabel();

    const Node button = mapMenus::sideButton(map, mapMenus::Side::Left, "JarUI", "icons/jar").opens(window);
    count.txt_StarCountBtn = button["Label"];
    count.jarButtonBeats = button.add<ButtonBeats>();
    count.jarButtonBeats->punchScale = 0.12f;
    addFlyingStars(map.hud, button, count);

    const Node halves = window.split();
    addJar(halves, count);
    const Node desk = halves.column("Desk").gap(26);
    const Node row = desk.well("Marks").asRow().gap(8);
    // The list holds the lit star laid over each empty one, not the mark itself, so switching it
    // off leaves the empty star visible.
    for (int mark = 0; mark < marks; ++mark)
        count.pnl_UIStar.push_back(row.icon("Mark", "icons/star_empty", 92).sheet("Lit").framed("icons/star"));

    // Filling and Full share the desk and are both built visible; StarCount holds the two and has
    // to choose between them.
    const Node filling = desk.column("Filling").gap(22);
    count.allactive = filling;
    const Node bar = filling.bar("Bar", 700, Hue::Yellow, 72);
    count.starsSlider = bar;
    // The bar counts in stars, so its value needs no scaling.
    count.starsSlider->maxValue = StarCount::capacity;
    count.txt_StarCount = bar.title("Count", {}, 52).at(anchor::center);
    count.txt_StarDescription = filling.heading("Description").maxWidth(720);
    filling.label("Text", "tutorialStar1", 40).maxWidth(720);
    window.animation().opening.connect(count, [&count] { count.setSlider(); });

    const Node full = desk.column("Full").gap(22);
    count.btn_REWARD = full;
    full.heading("Cheer", "congratsJar").maxWidth(720);
    count.reward_txt = full.button("ClaimJar", plain(" ")).sound("ui/box_open").onClick(count, &StarCount::reward);

    // Whoever closes their first full jar without its prize is shown where to find it again.
    ShowButtonUI& lessons = mapMenus::lessons(map);
    const auto taught = std::make_shared<bool>(false); // shared, since a signal calls copies of its handlers
    window.animation().closing.connect(count, [&count, &lessons, taught] {
        // The flag is tested last on purpose: it is only set when the other two conditions hold.
        // Closing a jar that is still filling leaves it false, and the lesson can still come
        // later, but at most once for each map built.
        if (count.isPrizeWaiting() && saved::jarFixedPrizes.get() == 0 && !std::exchange(*taught, true))
            lessons.run(lessons.showStarJarTutorial());
    });
}
