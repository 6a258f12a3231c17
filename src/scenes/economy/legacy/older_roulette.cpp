// "OlderRoulette": the first roulette with its button, as it stood over the older maps.

#include "economy/legacy/roulette_event.h"
#include "economy/legacy/turn_roulette.h"
#include "economy/roulette/decorations.h"
#include "economy/store/show_canjeador.h"
#include "engine/animation/animator.h"
#include "engine/tween.h"
#include "scenes/dev/developer_scenes.h"
#include "scenes/economy/economy.h"
#include "scenes/economy/legacy/older_economy.h"
#include "scenes/economy/prize_wheel.h"
#include "scenes/kit/kit.h"
#include "ui/pop_ins.h"

using kit::Hue;
using kit::Node;

namespace economy {

namespace {

/// The window opens to about two thirds of its size.
constexpr float oversize = 1.46f;

// Each clip holds one constant alpha, 0 or 1, and the visible change comes from the transitions:
// 0.4 to fade in and 0.8 to fade out. The glow is made active once here, since alpha alone could
// not show an inactive object.
Animator& addBlur(Node wheel) {
    static const ClipSet clips{{Clip("Still", 0.4f).alpha("", {0, 0}), Clip("Blurred", 0.4f).alpha("", {1, 1})},
                               {Transition("", "Blurred").on("FadeInTrigger").fade(0.4f),
                                Transition("", "Still").on("FadeOutTrigger").fade(0.8f)}};
    wheel["InnerGlow"]->setActive(true);
    return wheel["InnerGlow"]->add<Animator>(clips);
}

// Builds the panel for the prize and fills the roulette's fields for it. It stands on a sheet of
// its own directly under the screen, so hiding the roulette's window does not take the prize away
// with it.
void addPrizePanel(Node screen, TurnRoulette& roulette) {
    const Node stage = screen.sheet("OlderPrizeStage").onLayer(kit::layer::windows);
    // The blocker is a sibling of the panel and starts hidden, so it has to be switched on and off
    // separately from the panel.
    roulette.blockPanel1 = stage.veil("Blocker", kit::colors::ink.withAlpha(0.6f)).blocking().hidden();
    const kit::Window panel = stage.panel("OlderPrize", "yourReward").hue(Hue::Orange);
    // The panel is both hidden and scaled to zero, and both must change before it can be seen.
    panel.hidden().scaled(0).add<AudioSource>().clip = "economy/prize";
    roulette.m_itemPanel = panel.add<InSelectLevel>();
    roulette.m_itemPanel->windowPanel2 = panel;
    roulette.m_itemPanel->tagLevel = panel["Ribbon"];

    // One picture for each sector, in the order of sectors(), so the index of a sector is also the
    // index of its picture. They share the name "Prize", so they have to be reached through this
    // list and not by name.
    for (const TurnRoulette::Sector& sector : TurnRoulette::sectors())
        roulette.m_itemsGetted.push_back(panel.showcase("Prize", pictureOf(sector.prize.type, sector.prize.CoinIndex)));
    roulette.titleTXT = panel.heading("PrizeName", {}, 56);
    roulette.descriptionTXT = panel.label("Description").maxWidth(760);
    panel.button("Collect", "claim").sound("ui/claim").onClick(roulette, &TurnRoulette::getItem);
}

// The event gets two pictures of the same wheel, one still and one spinning, to switch between.
// The spinning one is 170 tall and sits 85 below the top edge, half its height, so it covers the
// same place as the docked one.
void addButton(Node place, RouletteEvent& event, TurnRoulette& roulette) {
    const Node button = place.box("OlderRouletteButton", 190, 220).onClick(roulette, &TurnRoulette::ShowWindow);
    event.staticButton = button.icon("Idle", "icons/wheel", 170).dock(anchor::top);
    event.animatedButton = button.icon("Calling", "icons/wheel", 170).at(anchor::top, {0, -85}).spinning(3).hidden();
    event.m_messageText = button.title("Label", {}, 42).dock(anchor::bottom);
}

} // namespace

TurnRoulette& addOlderRoulette(Node screen, Node buttonPlace) {
    const Node sheet = screen.sheet("OlderRouletteWindow").onLayer(kit::layer::windows).hidden();
    sheet->tag = "Roulette";
    sheet.veil("Dimming", kit::colors::ink.withAlpha(0.6f)).blocking();
    auto& roulette = sheet.add<TurnRoulette>();
    roulette.m_to2 = -2000;
    // This is the scene's shared window, so other users of it in the scene get the same object.
    roulette.noConnectionWin = noConnectionWindow(screen);
    prizeWheel::addSounds(roulette, sheet);

    // The roulette is given the body and not the whole sheet, so moving or scaling the body leaves
    // the dimming veil as it is.
    const Node body = sheet.sheet("Body");
    roulette.windowRoulette = body;
    const kit::Window window = body.panel("Frame", "dailySpin");
    // At two thirds of its size the enlarged frame comes to 1.46 × 0.67, about 0.98, so it ends up
    // close to its natural size.
    window.scaled(oversize);
    roulette.m_closeButton = window.roundButton("Close", "icons/close", Hue::Red, 120)
                                 .at(anchor::topRight, {-30, -24})
                                 .onClick(roulette, &TurnRoulette::hideRoulette);

    const Node halves = window.split();
    const Node wheel = prizeWheel::add(halves, "Wheel");
    wheel["Lights"].hidden();
    roulette.m_wheelObject = wheel["Disc"];
    roulette.m_wheelVelocityImage = addBlur(wheel);
    const Node face = prizeWheel::addFace(wheel, "Face", "wheel/face", false);
    // Slot 0 shows sector 0 and so on, the same order as the pictures in addPrizePanel. If the two
    // orders differed, the wheel could stop at one prize and the panel show another.
    int index = 0;
    for (const TurnRoulette::Sector& sector : TurnRoulette::sectors())
        prizeWheel::display(prizeWheel::slot(face, index++), {sector.prize});

    const Node desk = halves.column("Desk").gap(26).width(700);
    const Node later = desk.well("NotAvailable");
    roulette.m_notAvailabeObject = later;
    roulette.m_messageText = later.label("Message").maxWidth(620);
    roulette.m_stopButton =
        desk.button("StopWheel", "stopRoulette", Hue::Red).onClick(roulette, &TurnRoulette::decelerateRoulette);
    // This button gets two click handlers, ShowAd here and clickRot below. The second is added
    // later because its component needs the picture inside the finished button.
    const Node video = desk.button("RouletteVideo", "seeVideo3").onClick(roulette, &TurnRoulette::ShowAd);
    roulette.m_videoButton = video;
    auto& roller = sheet.add<nVideoRotatio>();
    roller.world = video.icon("Picture", "icons/video", 84);
    video.onClick(roller, &nVideoRotatio::clickRot);
    addPrizePanel(screen, roulette);

    // The keeper is a scene object outside the hidden sheet, so its components stay active while
    // the window is closed, and the event can run its coroutine and the button can call the window
    // up.
    Object& keeper = screen->scene().add("RouletteEvent");
    keeper.add<ShowCanjeador>().canjeador = sheet;
    addButton(buttonPlace, keeper.add<RouletteEvent>(), roulette);
    return roulette;
}

// The reward screen comes first because the roulette needs the gift system to be in the scene.
void buildOlderRoulette(Scene& scene) {
    const Node ui = developer::addRewardScreen(scene).ui;
    addOlderRoulette(ui, ui.column("Middle").at(anchor::center));

    // With no window queue here, the roulette announces itself.
    auto& event = scene.get("RouletteEvent").get<RouletteEvent>();
    // The event is found by the name that addOlderRoulette gave its keeper. The zero delay leaves
    // the start of the coroutine to the tweens instead of running it in the middle of the build.
    tween::after(event, 0, [&event] { event.run(event.initLoadCoroutine()); });
}

} // namespace economy
