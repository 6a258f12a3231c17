// "TestBench": a lawn on which particles, shading and motion are tried out.

#include "board/legacy/bubble.h"
#include "board/obstacles/caged_animals.h"
#include "core/dev/visual_tests.h"
#include "engine/camera.h"
#include "engine/draw/camera_effects.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/physics.h"
#include "level/effects/surfaces.h"
#include "level/vfx_controll.h"
#include "scenes/cats/cat.h"
#include "scenes/controller.h"
#include "scenes/dev/developer_scenes.h"
#include "scenes/level/effect_kit.h"
#include "scenes/level/items/items.h"

#include <fmt/format.h>

using kit::Node;
using kit::plain;

namespace developer {
namespace {

// Sets up a small world with a camera, and a card of buttons that try out effects, materials and
// movement. Apart from the beam, which runs by itself, the helpers share the card and add their
// own controls to it, so the order of their calls is the order of the controls. For particles, a
// table of pictures is turned into lists of burst templates; two buttons step through kinds and
// effects, and the chosen burst is created at this fixed spot.
constexpr Vec3 effectSpot{0, 0.75f, -0.5f};

/// In the order of `ParticleTester::Kind`.
constexpr struct {
    // Shown in the caption beside the name of the chosen effect; it takes no part in the choice
    // itself.
    const char* name;
    const char* picture;
} kinds[] = {
    {"BOXES", "fx/spark"},         {"DRILL", "fx/shard"},          {"MISSILES", "fx/snack"},
    {"CROSS", "fx/bolt"},          {"BIGMISSILES", "fx/firework"}, {"BOMB", "fx/blast"},
    {"BOXDESTROY", "fx/chip_red"}, {"UPDATEOBJ", "fx/star"},       {"TNT", "fx/pow"},
    {"LASERAUTO", "fx/glow"},      {"LASERMANUAL", "fx/drop"},     {"VOODIESPAWN", "fx/puff"},
    {"COIN", "icons/coin"},
};
// The row number is cast to the enum, so rows and enumerators have to stay in step. The 13 rows
// give the numbers 0 to 12.
constexpr int kindCount = std::size(kinds);

// The layer is captured by value, so the template keeps its own copy for each later instance. With
// autoDestroy set, repeated presses don't pile up finished bursts in the scene.
Template burst(const char* name, fx::Layer layer) {
    return {name, [layer](Object& object) { fx::addParticles(object, layer).autoDestroy = true; }};
}

// Makes the same three motions from whatever picture it is given, so kinds differ by picture and
// the effects within a kind by motion.
ParticleTester::Candidates candidatesOf(const Picture& picture) {
    return {burst("Debris", fx::debris({picture}, 12, 0.2f)), burst("Sparks", fx::sparks({picture}, 16, 0.25f, 2.5f)),
            burst("Floaters", fx::floaters({picture}, 10, 0.2f))};
}

// Fills the tester's tables first and wires the buttons afterwards, since the handlers read the
// lists through the tester.
void addParticleTester(Scene& scene, Node ui, Node buttons) {
    Object& registry = scene.add("Effects");
    registry.add<VFXControll>();
    auto& tester = registry.add<ParticleTester>();
    for (int kind = 0; kind < kindCount; ++kind)
        tester.candidates[static_cast<ParticleTester::Kind>(kind)] = candidatesOf(kinds[kind].picture);
    // The position in this list is the colour's index, so index 2 gives "fx/chip_blue". The loop
    // runs to byColor.size(), which means that at least as many names are needed here.
    constexpr const char* chips[] = {"yellow", "red", "blue", "purple", "green", "orange"};
    for (size_t color = 0; color < tester.byColor.size(); ++color)
        tester.byColor[color] = candidatesOf(std::string("fx/chip_") + chips[color]);
    tester.doubleTnt = candidatesOf("fx/watermelon");

    const Ref<Text> caption = ui.title("Choice", plain("TestBench"), 54).dock(anchor::top, {0, 50});
    // Reads the kind and index back from the tester, so a handler has to store its new choice
    // before calling this.
    const auto show = [&tester, caption] {
        const Template& choice = tester.list()[tester.index()];
        caption->text = fmt::format("{}: {}", kinds[static_cast<int>(tester.kind())].name, choice.name);
        instantiate(choice, effectSpot);
    };
    tool(buttons, "NextKind").onClick(tester, [&tester, show] {
        const int next = ParticleTester::OnNext(static_cast<int>(tester.kind()), kindCount, 1);
        tester.PartToTest(static_cast<ParticleTester::Kind>(next));
        show();
    });
    tool(buttons, "NextEffect").onClick(tester, [&tester, show] {
        // The list is measured at the click, because its length belongs to the kind that is
        // current then.
        tester.ParticleIndex(ParticleTester::OnNext(tester.index(), static_cast<int>(tester.list().size()), 1));
        show();
    });
}

void addShaderTester(Scene& scene, Node buttons) {
    Object& cubes = scene.add("Cubes", {-0.75f, 0.17f, 0});
    auto& tester = cubes.add<ShaderTester>();
    tester.newShader = {.lit = false, .grey = 1, .outlineWidth = 0.015f};
    for (const char* face : {"board/face_red", "board/face_blue", "board/face_yellow"}) {
        // The number of children before this cube is added serves as its storey: 0, 1, 2. That
        // gives heights of 0, 0.35 and 0.7 and turns of -15, 5 and 25 degrees. As a cube is 0.34
        // high, a gap of 0.01 remains between neighbours.
        const auto height = static_cast<float>(cubes.childCount());
        auto& cube =
            cubes.addChild("Cube", {0, 0.35f * height, 0}).setEuler({0, 20 * height - 15, 0}).add<MeshRenderer>();
        cube.mesh = meshes::roundedBox(Vec3(0.34f), 0.03f).share();
        cube.material.picture = face;
        tester.materialsToChange.push_back(cube);
    }
    buttons.checkbox("Shading", plain("Shading")).onToggle(tester, &ShaderTester::ChangeShader);
}

void addBeam(Scene& scene) {
    Object& beam = scene.add("Beam", {0, 1.45f, 0.5f});
    auto& strip = beam.add<MeshRenderer>();
    strip.mesh = meshes::quad({1.6f, 0.2f}).share();
    strip.material.picture = "fx/bolt";
    strip.material.lit = false;
    strip.material.blend = Blend::Blended;
    // Eight repeats over a width of 1.6 make each one 0.2 wide, equal to the strip's height, so
    // the picture isn't stretched.
    strip.material.uvTiling = {8, 1};
    auto& scroll = beam.add<BeamScroll>();
    // The offset covers exactly one repeat of the texture in half a second, so the jump back to 0
    // at each loop doesn't show. Linear easing keeps the speed equal on both sides of that jump.
    tween::value(scroll, Vec2(0), Vec2(-1, 0), 0.5f, [&scroll](Vec2 offset) { scroll.Scroll(offset); })
        .ease(Ease::Linear)
        .loops(Tween::forever);
}

void addMovers(Scene& scene, Node buttons) {
    Animator& cat = cats::inWorld(scene.add("Model", {0.7f, 0, 0}), "Cat", 0, 0.9f);
    auto& swap = cat.object().add<ReplaceMaterialTest>();
    swap.originalMaterial = "cats/0/body";
    swap.replacementMaterial = "cats/3/body";

    Object& riser = scene.add("Riser", {0, 0, 0.8f});
    fx::addParticles(riser, fx::stream(fx::floaters({"fx/star"}, 1, 0.12f), 12));
    auto& lift = riser.add<ParticleMoveTest>();
    lift.value = 1.3f;
    lift.duration = 3;
    // The curve overshoots: it reaches 1.1 at 0.6 of its run and then settles back to 1.
    lift.animCurv = {{0, 0}, {0.6f, 1.1f}, {1, 1}};

    // With a collider 0.2 high, a centre at -0.1 puts the top of the lawn at y = 0, the level on
    // which the cat and the yarn are placed.
    Object& lawn = scene.add("Lawn", {0, -0.1f, 0});
    lawn.add<Collider>(Vec3(5, 0.2f, 5));
    auto& follower = lawn.add<demo>();
    follower.objectTest = scene.add("Yarn", {0, 0, -0.8f});
    // Raised by 0.15, half of its size of 0.3, so that the ball rests on the lawn instead of
    // sinking into it.
    fx::sprite(*follower.objectTest, "items/ball", 0.3f, {0, 0.15f, 0});
    tool(buttons, "FollowPointer").onClick(follower, &demo::startMoving);

    Object& floating = scene.add("OlderBubble", {0.1f, 0.35f, 0.3f});
    fx::sprite(floating, "fx/bubble", 0.4f);
    auto& bubble = floating.add<Bubble>();
    bubble.destroyEffect = burst("Pop", fx::sparks({"fx/bubble"}, 10, 0.15f));
    // The position is read at the click, so the burst appears where the bubble is by then.
    tool(buttons, "PopBubble").onClick(bubble, [&bubble] { bubble.destroyBubble(bubble.object().worldPosition()); });
}

/// Two earlier ways out of a cage, one for each kitten.
void addCages(Scene& scene, Node buttons) {
    // Has to come before cagedAt is called, which loads one of these templates by name.
    items::defineTemplates();
    const auto cagedAt = [&scene](float x) -> Object& {
        Object& stand = scene.add("Cage", {x, 1.05f, 0}).setScale(1.5f);
        // The result of the search is dereferenced at once, so the template must contain a
        // descendant with this name.
        Object& kitten = *instantiate(templates::load("Conditions/Prisoner_v2"), &stand).findDescendant("Fox");
        kitten.setActive(true);
        return kitten;
    };
    // Both cages come from the same template, and its kitten has to carry both components; each
    // cage uses just one of them.
    auto& slipping = cagedAt(-0.2f).get<PortalRescue>();
    auto& escaping = cagedAt(0.2f).get<JumpAndPuff>();
    tool(buttons, "Slip").onClick(slipping, [&slipping] { slipping.ExecuteSlip(1); });
    tool(buttons, "Escape").onClick(escaping, [&escaping] {
        // The release parent is set up before the jump begins; keep this order.
        escaping.InstantiateReleaseParent(escaping.object());
        escaping.jumpAndPuff();
    });
}

} // namespace

void buildTestBench(Scene& scene) {
    addController(scene);
    addSoundBank(scene);
    // The camera looks 9 degrees downwards. At effectSpot, 3.5 units ahead, the line of sight has
    // dropped by 3.5 × tan 9°, about 0.55, to a height of 0.75, so bursts appear in the middle of
    // the view. Move the camera and the spot together.
    Object& eye = scene.add("Camera", {0, 1.3f, -4}).setEuler({9, 0, 0});
    eye.add<Camera>().fieldOfView = 52;
    eye.add<Backdrop>().picture = "scenery/backdrop_meadow";

    const Node ui = kit::screen(scene);
    kit::backKey(ui);
    const Node buttons = ui.card("Buttons").asGrid(2).gap(12).blocking().dock(anchor::bottom, {0, 30});
    buttons.oriented([](Node node, bool landscape) { node.asGrid(landscape ? 4 : 2); });
    addParticleTester(scene, ui, buttons);
    addMovers(scene, buttons);
    addCages(scene, buttons);
    addBeam(scene);
    addShaderTester(scene, buttons);

    auto& slide = ui.add<Sample>();
    // Heights count upwards from the top edge, so this stop lies 220 below it, in view, and the
    // other 200 above it, out of view.
    slide.windowIn = ui.box("WindowIn").at(anchor::top, {0, -220});
    slide.windowOut = ui.box("WindowOut").at(anchor::top, {0, 200});
    slide.window = ui.ribbon("Sample", plain("Sample")).at(anchor::top);
}

} // namespace developer
