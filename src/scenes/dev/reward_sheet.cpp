// "RewardSheet", a developer's view of the reward pop-up and of the earlier economy's counters.

#include "economy/gifts/gifts_manager.h"
#include "economy/gifts/unlimited_power_up_controller.h"
#include "economy/gifts/vfx_pickup_manager.h"
#include "economy/legacy/earlier_counters.h"
#include "level/effects/screens.h"
#include "level/pickups/companions.h"
#include "scenes/controller.h"
#include "scenes/dev/developer_scenes.h"
#include "scenes/economy/economy.h"
#include "scenes/kit/kit.h"

using kit::Node;
using kit::plain;

// Builds a developer's screen on which a button press sets off one reward effect or one older
// counter. The first function lays down the controller, the lives director, the two pills and the
// gifts manager, and returns the nodes that the second one needs. The second hangs a panel of
// buttons on that screen and adds the components they drive. The handlers hold references to those
// components or copies of node handles, so the objects have to live as long as the buttons.
developer::RewardScreen developer::addRewardScreen(Scene& scene) {
    addController(scene);
    addLivesDirector(scene);
    const Node ui = kit::screen(scene);
    ui.background("ui/meadow");
    kit::backKey(ui);
    const Node lives = economy::addLivesPill(ui).dock(anchor::topLeft, {56, 44});
    const Node coins = economy::addCoinPill(ui).dock(anchor::topRight, {56, 44});
    return {ui, coins, economy::addGifts(ui, lives, coins)};
}

void developer::buildRewardSheet(Scene& scene) {
    const RewardScreen screen = addRewardScreen(scene);
    const Node ui = screen.ui;
    GiftsManager& gifts = screen.gifts;

    const kit::Window sheet = ui.panel("Sheet").headroom(60);
    const auto addTry = [&](const char* name, std::function<void()> call) {
        sheet.button(name, plain(name)).small().fill().onClick(std::move(call));
    };
    // Each pair joins a caption to a pointer to a member function, so one handler serves both. The
    // pointer is copied into the handler because the loop's variables are gone by the time of a
    // click.
    for (const auto& [name, sample] :
         {std::pair("TestClaim", &VFXPickupManager::TestClaim), std::pair("TestClaim2", &VFXPickupManager::TestClaim2)})
        addTry(name, [&gifts, sample = sample] {
            // An empty list of gifts opens the pop-up first, and the sample then runs on it.
            gifts.show({}, GiftsManager::Source::None);
            (*gifts.rewardPickUp.*sample)();
        });
    addTry("Description", [&gifts] {
        gifts.show({gift::booster(TypeOfPresent::Avion)}, GiftsManager::Source::None);
        gifts.rewardPickUp->powerUpController->InsertDescription();
    });

    const Node star = ui.icon("Star", "icons/star").at(anchor::center).hidden();
    star.add<StarBehaviour>().targetPos = screen.coins["Icon"];
    addTry("StarBehaviour", [star] {
        // Off, then on: from the second press the star may still be active, and setActive(true)
        // alone would then change nothing.
        star->setActive(false);
        star->setActive(true);
    });

    const Node earlier = sheet.well().asRow();
    auto& timer = earlier.add<TimerLifes>();
    timer.timerText = earlier.amount("Countdown", "icons/clock");
    timer.LifesText = earlier.amount("Lives", "icons/heart");
    addTry("TimerLifes", [&timer] { timer.startTime(2); });
    auto& total = earlier.add<SetCoins>();
    total.coinsTxt = earlier.amount("Total", "icons/coin");
    // Held disabled here, so that the button's setEnabled(true) is a real change of state.
    total.setEnabled(false);
    addTry("SetCoins", [&total] { total.setEnabled(true); });
    auto& harvest = earlier.add<HarvestGem>();
    harvest.expCounter = earlier.amount("Experience", "board/gem", plain(0));
    addTry("HarvestGem", [&harvest] { harvest.HarvestExperience(); });
}
