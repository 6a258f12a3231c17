// GameHuds: the moves, the goals, the score bar and the tower's health.

#include "engine/camera.h"
#include "engine/canvas/canvas.h"
#include "engine/canvas/image.h"
#include "engine/canvas/slider.h"
#include "level/effects/fades.h"
#include "level/hint.h"
#include "level/hud/common.h"
#include "level/hud_pieces.h"
#include "level/pickups/pickup_animations.h"

using namespace surroundings;

void GameHuds::setConditions() {
    rig().mapWinConditions();
    rig().mapLooseConditions();
}

void GameHuds::disableMovesLabel() {
    timeText->object().setActive(false);
    infinite->setActive(true);
    if (!inEndlessMode()) return;
    rewardHintHud->setActive(true);
    rewardHintWindow->setActive(true);
    objectivesLabel->text = objectivesTempLabel->text = texts::game("endlessObjective");
}

void GameHuds::onUpdate() {
    // Fewer than a continue gives, so that it calms the counter.
    constexpr int lastMoves = 3;
    // Worked out afresh in each step, so a counter raised from 3 to 8 calms down with no call from
    // elsewhere. Zero moves still count as urgent.
    const bool urgent = !game().stop && !inPathMode() && levelData().looseConditions["moves"] <= lastMoves;
    urgent ? movesAnimation->StartPulse() : movesAnimation->StopPulse();
    showAllowedBoosters();
}

void GameHuds::hitMoves() {
    // Reads and lowers the flag in one go. Requests during a punch are dropped until its end
    // raises the flag again, so punches do not pile up.
    if (!std::exchange(hitCoolDown, false)) return;
    tween::punchScale(timeText->object(), Vec3(0.1f), 0.5f).ownedBy(*this).onComplete([this] { hitCoolDown = true; });
}

void GameHuds::showScore() {
    show(actualPoints, game().actualPoints);
    Slider& bar = *starSliderBar;
    // The old tween must go first, or two would drive the bar at once. The new one sets off from
    // wherever the bar stands.
    tween::kill(bar);
    tween::value(bar, bar.value(), static_cast<float>(game().actualPoints), 0.4f, [&bar](float v) { bar.setValue(v); });
}

Vec3 GameHuds::winConditionsPosition() const {
    return winConditionsZone->worldPosition();
}

Vec3 GameHuds::movesPosition() const {
    constexpr float beyondNearPlane = 1.5f;
    return canvas::under(movesText->object(), Camera::main()->nearPlane + beyondNearPlane);
}

void GameHuds::placeStarMarks() {
    const DataBase& data = levelData();
    // At least 1, so that the bar keeps a range even if the third star's threshold is zero.
    starSliderBar->maxValue = static_cast<float>(std::max(data.star3, 1));
    const auto left = static_cast<float>(data.starMarkPosition(0));
    const auto right = static_cast<float>(data.starMarkPosition(data.star3));
    const int thresholds[] = {data.star1, data.star2, data.star3};
    // Marks of nearly the same score would hide each other.
    constexpr float leastApart = 0.11f;
    float furthest = 1;
    // Runs from the last mark to the first, so crowded marks are pushed left. Shares of 0.5, 0.95
    // and 1 end up at 0.5, 0.89 and 1; the lower bound of 0 keeps a pushed mark on the bar.
    for (std::size_t i = starSliders.size(); i-- > 0;) {
        const float share = fractionBetween(left, right, static_cast<float>(data.starMarkPosition(thresholds[i])));
        furthest = std::clamp(furthest, 0.f, share);
        starSliders[i]->widget().setAnchor({furthest, 0.5f});
        furthest -= leastApart;
    }
}

void GameHuds::lightStar(int index) {
    const Picture lit = "icons/star";
    Image& mark = *starSliders.at(index);
    // The exchange returns the old picture, so a mark that is already lit can be lit again without
    // another punch.
    if (std::exchange(mark.picture, lit) != lit) tween::punchScale(mark.object(), Vec3(0.6f), 0.6f, 2);
}

void GameHuds::fillStars() {
    for (int i = 0; i < std::ssize(starSliders); ++i) lightStar(i);
}

void GameHuds::enableStarFX() {
    // One move can earn two stars, and sends only one.
    starCounter = std::min<int>(std::max(starCounter + 1, game().stars), std::ssize(starSliders));
    // If the counter stands at 1 and the game has 3 stars, it becomes max(2, 3) = 3: marks 0 and 1
    // light at once and the star flies to mark 2.
    const int newest = starCounter - 1;
    for (int i = 0; i < newest; ++i) lightStar(i);
    // The one flying star is still under way, so the newest mark lights without a flight.
    if (starFX->object().isActive()) return lightStar(newest);
    starFX->finalPosGO = starSliders[newest]->object();
    starFX->object().setActive(true);
}

void GameHuds::disableStarFX() {
    starFX->object().setActive(false);
}

void GameHuds::healthDrainSparks() {
    spark("healthSpark", *healthDrain, 0.2f, 1);
}

void GameHuds::energyDrainSpark() {
    spark("drainSpark", *staminaDrain, 0.2f, 1);
}

void GameHuds::energyDepleatedSpark() {
    spark("depletedSpark", *staminaDepleated, 0.25f, 2);
}

/// Flashes an overlay. Another request under the same name is dropped until `rest` seconds have passed.
void GameHuds::spark(std::string_view name, Object& overlay, float rise, float rest) {
    // A flash lasts twice `rise`, at most 0.5 seconds for the callers here, so it is over well
    // before `rest` allows the next.
    if (isRunning(name)) return;
    const auto setAlpha = [&overlay](float alpha) {
        overlay.setActive(alpha > 0);
        overlay.get<colorSprite>().tweenOnUpdateCallBack(alpha);
    };
    tween::value(overlay, 0.f, 1, rise, setAlpha).ease(Ease::OutCubic);
    tween::value(overlay, 1.f, 0, rise, setAlpha).ease(Ease::InCubic).delay(rise);
    // The time is passed as an argument because a coroutine keeps its own copy of its parameters.
    // A capture would die with the temporary lambda while the routine still waits.
    run(name, [](float time) -> Routine { co_await seconds(time); }(rest));
}
