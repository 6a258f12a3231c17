// GameHuds: its set-up, the goal window, and the presentation of the boosters that a level starts with.

#include "board/obstacles/goal_supply.h"
#include "economy/gifts/unlimited_power_up_controller.h"
#include "economy/type_of_present.h"
#include "engine/canvas/slider.h"
#include "engine/canvas/toggle.h"
#include "level/hud/common.h"
#include "storage/save_format.h"

using namespace surroundings;

void GameHuds::onStart() {
    const std::string status = texts::game("status") + " " + std::to_string(game().level);
    statusText->text = inEndlessMode() ? "" : status;
    statusText->object().setActive(!inEndlessMode());
    EndlessRewardImg->setActive(inEndlessMode());
    next->text = texts::game(onNewestLevel() ? "PlaceButton" : "next");

    // The lines about invaders, and the health that they take, matter only where there are some. An endless run only
    // has a number that it never comes to.
    const bool invaded = game().numChars > 0;
    const bool counted = invaded && !inEndlessMode();
    charsText->object().parent()->setActive(counted);
    winersText->object().parent()->setActive(invaded);
    wavesText->object().parent()->setActive(counted && !inPathMode());
    // Jails bring invaders too, which only the finished tower can tell.
    after(0, [this] {
        if (inPathMode() || !invadersMayCome(theBoard())) return;
        healthGauge->setActive(true);
        winersText->object().parent()->setActive(true);
    });
    starsText->object().parent()->setActive(!inEndlessMode());
    starSliderBar->object().setActive(!inEndlessMode());

    xSound->setActive(saved::sound.get() == saved::Sound::Off);
    xMusic->setActive(saved::musicOff.get() == 1);
    placeStarMarks();
    choosePriceTier();
    StartAdds();
}

void GameHuds::windowConditionEnter() {
    initialWindowConditions->setScale(0.f).setActive(true);
    tween::scale(*initialWindowConditions, 1.f, 0.58f).ease(Ease::OutBack).delay(0.5f);
    after(0.3f, [] { audio::play(sounds().openWindow); });
}

void GameHuds::windowConditionOut() {
    Object& window = *initialWindowConditions;
    tween::scale(window, 0.f, 0.4f).ease(Ease::InBack).onComplete([&window] { window.setActive(false); });
    audio::play(sounds().closeWindow);
}

void GameHuds::showInfinitePUs() {
    infinitePowerUps->types = setInfinitePowerUps();
    infinitePowerUps->object().setActive(true);
    run(consumePowerUpsCoroutine());
}

std::vector<TypeOfPresent> GameHuds::setInfinitePowerUps() {
    std::vector<TypeOfPresent> types;
    // The first kinds of present are the boosters, in their order.
    for (const BoosterFacts& facts : boosters::all())
        if (boosters::isFree(game(), facts.booster)) types.push_back(static_cast<TypeOfPresent>(facts.booster));
    if (std::exchange(game().initialBooster1, false)) types.push_back(TypeOfPresent::FlechasBombas);
    if (std::exchange(game().initialBooster2, false)) types.push_back(TypeOfPresent::CincoMovimientos);
    if (std::exchange(game().initialBooster3, false)) types.push_back(TypeOfPresent::Escudo);
    return types;
}

Routine GameHuds::consumePowerUpsCoroutine() {
    constexpr int cheer = 7;
    sounds().playClipWithRandomPitch(sounds().tigerSounds.at(cheer), sounds().tigerVolumen);
    co_await seconds(1);
    infinitePowerUps->PutAway();
    co_await seconds(1.5f);
    infinitePowerUps->object().setActive(false);
    for (const BoosterFacts& facts : boosters::all())
        if (game().*facts.unlimited) rig().extraInfinitePowCounter[static_cast<int>(facts.booster)] = 1;
}
