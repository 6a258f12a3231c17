/*
 * Runs the wheel's window from opening to prize. Enabling the object either starts a due free spin
 * or leaves the wheel at rest with a video on offer. The stop button lets the wheel run down, by
 * halving its speed or by a steered turn; checkItem then shows the prize and getItem grants it.
 * Between those two the wheel's angle is the only record of what was won, so nothing may turn or
 * reset it.
 */
#include "economy/legacy/turn_roulette.h"

#include "core/data_base.h"
#include "core/game_controll.h"
#include "data/texts.h"
#include "economy/gifts/gifts_manager.h"
#include "economy/legacy/roulette_event.h"
#include "economy/rewarded_video.h"
#include "economy/roulette/spin_allowance.h"
#include "engine/animation/animator.h"
#include "engine/canvas/button.h"
#include "engine/canvas/text.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "platform/connectivity.h"
#include "storage/save_format.h"
#include "ui/pop_ins.h"

namespace {

constexpr float windowScale = 0.6829233f;
constexpr float brakingInterval = 0.5f;
constexpr int steeredSpins = 2;
/// Where those end: in the middle of the coins.
constexpr float steeredAngle = -337;
constexpr float steeredDelay = 0.65f;
constexpr float steeredTime = 2;
/// Off a line between two sectors.
constexpr float nudge = 1.5f;

void offer(Button& button, bool on) {
    button.interactable = on;
    button.object().setActive(on);
}

} // namespace

// The order must match the pictures in m_itemsGetted, which are chosen by the same index.
std::vector<TurnRoulette::Sector> TurnRoulette::sectors() {
    using enum TypeOfPresent;
    using gift::booster;
    return {{"r_Coins", nullptr, gift::coins(15)},         {"r_vacuum", "c_vacuum", booster(Varita)},
            {"r_shield", "c_shield", booster(Escudo)},     {"r_driller", "c_driller", booster(Taladro)},
            {"r_Lives", "c_15", gift::minutesOfLives(15)}, {"r_bombsArrows", "c_bombsArrow", booster(FlechasBombas)},
            {"r_plane", "c_row", booster(Avion)},          {"r_moves", "c_moves", booster(CincoMovimientos)}};
}

void TurnRoulette::ShowWindow() {
    object().setPosition(Vec2(0, m_to1)).setActive(true);
    // Stops a closing still under way, which would go on shrinking the window being opened.
    tween::kill(*windowRoulette);
    tween::scale(windowRoulette->setScale(0.f), windowScale, 0.58f).ease(Ease::OutBack);
    tween::scale(m_closeButton->object().setScale(0.f), 1.f, 0.1f).ease(Ease::OutBack).delay(0.5f);
}

void TurnRoulette::hideRoulette() {
    // Ends pending routines, so that a braking wheel cannot reach checkItem while the window
    // closes.
    stopRoutines();
    // No press may start or stop a spin during the 0.45 seconds of shrinking.
    m_stopButton->interactable = m_videoButton->interactable = false;
    tween::scale(*windowRoulette, 0.f, 0.45f).ease(Ease::InCirc).ownedBy(*this).onComplete([this] {
        object().setPosition(Vec2(0, m_to2)).setActive(false);
    });
}

void TurnRoulette::Initialize() {
    // A due free spin starts without a press and refills the video spins for the time until the
    // next one.
    if (RouletteEvent::m_instance->oneDayPassed()) {
        startSpining();
        return spinAllowance::refillVideoSpins(RouletteEvent::m_shifts);
    }
    // A window closed in the middle of a spin leaves its speed behind, and the wheel would turn
    // again on opening.
    speed = 0;
    m_wheelObject->setEuler(Vec3(0));
    const bool video = spinAllowance::videoSpins() >= 1;
    offer(*m_stopButton, false);
    offer(*m_videoButton, video);
    m_notAvailabeObject->setActive(true);
    m_messageText->text = video ? texts::game("seeVideo4")
                                : texts::game("return") + " " +
                                      spinAllowance::countdown(spinAllowance::timeToFreeSpin()) + " " +
                                      texts::game("return2");
}

void TurnRoulette::startSpining() {
    m_notAvailabeObject->setActive(false);
    m_itemPanel->object().setActive(false);
    offer(*m_videoButton, false);
    offer(*m_stopButton, true);
    speed = m_velocity;
    // The blur and the sound's player may be enabled after this component.
    after(0, [this] {
        m_wheelVelocityImage->trigger("FadeInTrigger");
        PlayAudioSpin();
    });
}

void TurnRoulette::onUpdate() {
    // At -720 degrees a second, a frame of 1/60 second turns the wheel by -12 degrees.
    if (speed != 0)
        m_wheelObject->setEuler({0, 0, WheelController::angleOf(*m_wheelObject) + speed * gameTime::delta()});
}

void TurnRoulette::decelerateRoulette() {
    // A second stop would start a second routine, and closing would cancel the prize. getItem
    // makes the close button usable again.
    m_closeButton->interactable = m_stopButton->interactable = false;
    PlayAudioStop();
    m_wheelVelocityImage->trigger("FadeOutTrigger");
    timesOpen = saved::firstSpins.get();
    run(timesOpen < steeredSpins ? decelerateRouletteFirstTime() : decelerateRouletteCoroutine());
}

Routine TurnRoulette::decelerateRouletteCoroutine() {
    while (speed < 0) {
        co_await seconds(brakingInterval);
        // Rounding up moves a negative speed towards 0, so the halving does end: -720, -360, -180,
        // -90, -45, -22, -11, -5, -2, -1, 0. That is ten steps, or five seconds. Rounding down
        // would stay at -1 for good.
        speed = std::ceil(speed / 2);
    }
    checkItem();
}

Routine TurnRoulette::decelerateRouletteFirstTime() {
    co_await seconds(steeredDelay);
    // onUpdate must let go of the wheel before the tween takes it over.
    speed = 0;
    // The turn is relative, so the present angle is taken off. From 100 degrees it turns by -437
    // and ends at -337, which is the same as 23 degrees and lies in sector 0, the coins.
    const Tween turn = tween::turnBy(*m_wheelObject, {0, 0, steeredAngle - m_wheelObject->euler().z}, steeredTime);
    turn.ease(Ease::OutCubic);
    co_await seconds(steeredTime);
    // Puts the wheel at its final angle even if the wait ends a little before the tween, since
    // checkItem reads it next.
    turn.complete();
    checkItem();
}

int TurnRoulette::sectorUnderPointer() const {
    // The fraction is dropped: 100 degrees with sectors of 45 gives 2.
    return static_cast<int>(WheelController::angleOf(*m_wheelObject) / WheelController::slotWidth);
}

void TurnRoulette::checkItem() {
    const float angle = WheelController::angleOf(*m_wheelObject);
    // An exact multiple of the sector's width points at a line; 90 becomes 91.5, clearly inside
    // sector 2.
    if (std::fmod(angle, WheelController::slotWidth) == 0) m_wheelObject->setEuler({0, 0, angle + nudge});

    const int won = sectorUnderPointer();
    const Sector sector = sectors().at(won);
    for (int i = 0; i < std::ssize(m_itemsGetted); ++i) m_itemsGetted[i]->setActive(i == won);
    titleTXT->text = texts::game(sector.title);
    descriptionTXT->text = sector.description ? texts::game(sector.description) : "";

    blockPanel1->setActive(true);
    m_itemPanel->object().setActive(true);
    m_itemPanel->openWindow();
    m_itemPanel->object().get<AudioSource>().play();
    object().setActive(false);
}

void TurnRoulette::getItem() {
    GameControll::instance->dataBase->achivementUseRoulete();
    // timesOpen was read when the wheel was stopped, so only a collected prize counts towards the
    // steered spins.
    saved::firstSpins.set(timesOpen + 1);
    m_itemPanel->object().setActive(false);
    blockPanel1->setActive(false);
    m_closeButton->interactable = true;
    spinAllowance::leaveQueue();

    // Finds the sector again from the resting wheel, so it agrees with the panel that checkItem
    // filled.
    const int won = sectorUnderPointer();
    const Gift prize = sectors().at(won).prize;
    GiftsManager::Instance->GivePresent(prize.type, prize.quantity);
    if (prize.type == TypeOfPresent::Monedas) GiftsManager::Instance->addCoins(prize.quantity);
    RouletteEvent::m_instance->deactiveButton();

    // The very first prize counts as the free one, however it was come by.
    if (saved::older::roulettePrizeTaken.get() == 0 || spinAllowance::freeSpinDue()) {
        spinAllowance::takeFreeSpin();
        spinAllowance::remind();
        GameControll::instance->GA_roulette(true, won + 1);
        saved::older::roulettePrizeTaken.set(1);
    } else if (spinAllowance::videoSpins() > 0 && spinAllowance::videoShown()) {
        // Reached only when the prize did not count as the free one, so a single prize never uses
        // up both kinds of spin.
        spinAllowance::takeVideoSpin();
        GameControll::instance->GA_roulette(false, won + 1);
    }
}

void TurnRoulette::ShowAd() {
    if (!platform::connectivity().reachable()) hideRoulette();
    const bool begun = rewardedVideo::show(*this, noConnectionWin, [this] {
        GameControll::instance->afView("INROULETTE", true);
        startSpining();
    });
    // getItem charges a video spin only with this mark set; the spin itself starts in the callback
    // above.
    if (begun) spinAllowance::setVideoShown(true);
}
