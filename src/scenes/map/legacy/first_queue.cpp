/*
 * Takes the finished story map and puts a first-generation window queue in charge of it. The newer
 * queue is found and switched off, and its window openers and promo settings are copied over. The
 * level and roulette entries are then replaced, so the copy has to come first. From there on,
 * closing a window is what drives the queue, through onWindowClosed.
 */
#include "economy/in_map_cat_purchase.h"
#include "economy/legacy/turn_roulette.h"
#include "map/move_on_path.h"
#include "map/screen_fitting.h"
#include "map/swipe_map.h"
#include "scenes/economy/legacy/older_economy.h"
#include "scenes/kit/kit.h"
#include "scenes/map/legacy/older_maps.h"
#include "scenes/map/map_scene.h"
#include "ui/legacy/first_window_queue.h"
#include "ui/manager_window.h"

using kit::Node;

namespace {

// The tile starts hidden, so nothing changes on screen until something shows it in the real
// button's stead.
ManagerWindow::GatedButton addLockedLook(Node row, std::string name, Picture picture, Object* button) {
    const Node fake = row.tile(std::move(name), std::move(picture), {}, 150).hidden();
    fake.icon("Lock", "icons/lock", 70).at(anchor::topLeft, {20, -20});
    return {button, fake, fake.font(38)};
}

/// In the place of its successor. Answers its button.
Object* addOlderRoulette(const MapScene& map, ManagerWindow& queue, Node place) {
    map.hud["rouletteUI"].hidden();
    TurnRoulette& roulette = economy::addOlderRoulette(map.hud, place);
    // A plain reference is kept, so the roulette must live as long as the queue can call this
    // entry.
    queue.windows["Roulette"] = [&roulette] { roulette.ShowWindow(); };
    map.hud["OlderPrize"]["Collect"].onClick(queue, &ManagerWindow::onWindowClosed);
    Node(roulette.m_closeButton->object()).onClick(queue, [&queue] {
        // Or the queue would come round to it again at once.
        StackSQL::NoAvailable("Roulette");
        queue.onWindowClosed();
    });
    return &place["OlderRouletteButton"].object();
}

} // namespace

void olderMaps::buildWithFirstQueue(Scene& scene) {
    const MapScene map = mapScene::build(scene, MapKind::Story);
    ManagerWindow_v2* successor = nullptr;
    for (const Object* root : scene.roots())
        if (!successor) successor = root->findBelow<ManagerWindow_v2>();
    // Switched off but not removed, because its fields are still read below.
    successor->setEnabled(false);

    auto& queue = map.hud.add<ManagerWindow>();
    queue.windows = successor->windows;
    // The Ref is copied into the closure, since map is a local that ends with this function.
    queue.windows["LevelWindow"] = [marker = Ref<MoveOnPath>(map.marker)] { marker->ShowWindow(); };
    queue.setPromos = successor->setPromos;
    queue.alreadyRated = successor->alreadyRated;
    queue.mapPortrait = map.marker;
    // Reaches just the windows that exist by now. The roulette is added later and wires its own
    // buttons.
    for (WindowAnimation* window : map.hud->allBelow<WindowAnimation>())
        window->closing.connect(queue, [&queue] { queue.onWindowClosed(); });

    map.story->offerCat = [&shop = map.hud["MapCatWindow"].get<InMapCatPurchase>()](int cat, Object& place) {
        shop.SetUpWindow(cat, place);
    };

    const Node locks = map.hud.row("LockedLooks").gap(40).at(anchor::top, {0, -270});
    const Node place = locks.box("RoulettePlace", 190, 220);
    queue.roulette1 = addLockedLook(place, "RouletteFake", "icons/wheel", addOlderRoulette(map, queue, place));
    queue.endless = addLockedLook(locks, "EndlessFake", "icons/heart_infinite", scene.find("EndlessButton"));
    queue.hideposition = map.hud.box("HidePosition").at(anchor::bottom, {0, -2000});
    locks.pictureButton("OpenReminder", "icons/calendar", 130).onClick(queue, &ManagerWindow::openClick);
    map.hud.get<CameraSelection>().txtCamera = map.hud.title("Orientation", {}, 32).at(anchor::top, {0, -410});
}
