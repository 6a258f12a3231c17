/*
 * Runs a map of a hundred levels on a drum with 25 buttons that are renumbered as it turns. Drags
 * and idle turning both go through turnBy, which works out the front level from the angle and,
 * when that changes, updates scenery, numbers and looks. The numbers must come before the looks,
 * because changeIconStatus reads each level from its button. A press calls OneClickDown, a drag
 * movingY and the release ClickDown, which opens the window of a tapped level.
 */
#include "map/legacy/swipe_map_v3.h"

#include "data/texts.h"
#include "engine/camera.h"
#include "engine/canvas/text.h"
#include "engine/input.h"
#include "engine/physics.h"
#include "engine/scene.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "level/load_level.h"
#include "level/set_conditions.h"
#include "map/drum_map.h"
#include "map/drum_rules.h"
#include "map/level_button.h"
#include "map/scenery_halves.h"
#include "platform/log.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "storage/text_fields.h"

#include <algorithm>

namespace {

/// The drum's angle while its first button is at the front.
constexpr float firstAngle = -36;
constexpr float longestBackwardStep = 15;
constexpr float idleDegreesPerSecond = 6;
constexpr int eggTaps = 10;
/// From these buttons of a world on, the first and the second half of the scenery are out of sight.
constexpr int firstHalfHidden = 15, secondHalfHidden = 2;

// Level 1 stands at -36, level 2 at -21.6 and level 100 at 1389.6, so the angle counts whole
// turns.
float angleOf(int level) {
    return firstAngle + static_cast<float>(level - 1) * SwipeMap_v3::degreesPerSlot;
}

} // namespace

int SwipeMap_v3::worldNumberReturn(int currentLvl) {
    // Levels 1 to 25 give 0, 26 gives 1 and 100 gives 3. Anything below 1 or above 100 falls back
    // to 0.
    return currentLvl > maxLevel ? 0 : std::max(0, currentLvl - 1) / slots;
}

int SwipeMap_v3::getWorld(int lvl) {
    constexpr int lastOfFirstWorld = 13;
    // Levels below 1 also land in world 2.
    return lvl >= 1 && lvl <= lastOfFirstWorld ? 1 : 2;
}

bool SwipeMap_v3::I_Can_See(const Object& object) {
    // Half the diagonal of the collider's box is the radius of a sphere around it. The object must
    // have a Collider.
    return Camera::main()->sees(object.worldPosition(), glm::length(object.get<Collider>().size) / 2);
}

float SwipeMap_v3::gradesFromEuler(const Object& worldEuler) {
    return wrap(worldEuler.euler().x, 360.f);
}

int SwipeMap_v3::returnLevelGrade(float grade) {
    // At level 1 the angle -36 arrives as 324: 324 / 14.4 = 22.5, rounded up to 23, and (23 + 2) %
    // 25 + 1 = 1. The half means that the slot changes midway between two buttons. 0 and 360 both
    // give slot 3.
    return (std::clamp(ceilToInt(grade / degreesPerSlot), 0, slots) + 2) % slots + 1;
}

void SwipeMap_v3::onStart() {
    levelMaxPlayed = SqlQuery::getMaxLevel();
    // With nothing played the map still opens at level 1.
    currentLevel = std::clamp(levelMaxPlayed, 1, maxLevel);
    centerLevel();
    fillNumbers();
    changeIconStatus();
}

void SwipeMap_v3::onUpdate() {
    if (rotationWorld) turnBy(idleDegreesPerSecond * gameTime::delta());
}

void SwipeMap_v3::centerLevel() {
    // Cutting off the fraction moves the drum by less than a degree, well within the 7.2 to the
    // edge of the slot.
    world->setEuler({std::trunc(angleOf(currentLevel)), 0, 0});
    showScenery();
}

void SwipeMap_v3::turnBy(float degrees) {
    const float angle = std::clamp(world->euler().x + degrees, angleOf(1), angleOf(maxLevel));
    world->setEuler({angle, 0, 0});

    // A fast drag passes several slots in one step.
    const int slotsAhead = returnLevelGrade(gradesFromEuler(*world)) - 1 - (currentLevel - 1) % slots;
    // The direction of the turn settles which way round to count. Going forward from slot 25 to
    // slot 1 the difference is -24, which becomes 1; going back from 1 to 25 it is 24, which
    // becomes -1. A step must stay below a full turn.
    const int passed = degrees > 0 ? wrap(slotsAhead, slots) : -wrap(-slotsAhead, slots);
    if (passed == 0) return;
    currentLevel = std::clamp(currentLevel + passed, 1, maxLevel);
    showScenery();
    fillNumbers();
    changeIconStatus();
}

void SwipeMap_v3::showScenery() {
    const int worldNumber = worldNumberReturn(currentLevel);
    const int slot = (currentLevel - 1) % slots;
    const auto name = [](int piece) { return piece > 2 * maxWorlds ? "WorldEnd" : "World0" + std::to_string(piece); };
    // At level 20 this shows pieces 3 and 2, at level 28 pieces 3 and 4. At level 1 the second
    // number would be 0 and is raised to 2. At level 100 the first is 9, past the last piece, so
    // the end piece is shown.
    halves->show(name(2 * worldNumber + (slot < firstHalfHidden ? 1 : 3)),
                 name(std::max(2, 2 * worldNumber + (slot < secondHalfHidden ? 0 : 2))));
}

void SwipeMap_v3::fillNumbers() {
    for (int slot = 0; slot < slots; ++slot) {
        const int level = drumRules::levelInSlot(slot, currentLevel, slots);
        botones->child(slot).get<LevelButton>().setLevel(level);
        // Near the end the window runs past the map: with level 100 in front it covers 87 to 111,
        // and the buttons above 100 are hidden.
        botones->child(slot).setActive(level >= 1 && level <= maxLevel);
    }
}

void SwipeMap_v3::fillNumbers2() {
    const int first = currentLevel > slots ? 0 : currentLevel - 1;
    const int count = first == 1 ? slots - 1 : slots;
    for (int i = 0; i < count; ++i) botones->child((first + i) % slots).get<LevelButton>().setLevel(currentLevel + i);
}

void SwipeMap_v3::changeIconStatus() {
    // The next level may not be on any button just now, and then the marker must stay hidden.
    portrait->setActive(false);
    for (Object* each : botones->children()) {
        auto& button = each->get<LevelButton>();
        const int level = button.level();
        if (level <= levelMaxPlayed) {
            button.showDone(desbloqueado, SqlQuery::getStars(level));
        } else if (level > levelMaxPlayed + 1) {
            button.showOpen(bloqueado);
        } else {
            button.showOpen(siguiente);
            portrait->setPosition(each->position()).setActive(level < maxLevel);
            if (saved::justWon.get() != 1) continue;
            // Cleared first, so the window opens by itself only once after a win. Until the next
            // level is on a button, the flag waits.
            saved::justWon.set(0);
            loadLevel(std::to_string(level));
        }
    }
}

void SwipeMap_v3::OneClickDown() {
    yPos = input::pointer().y;
}

void SwipeMap_v3::movingY() {
    // Only the way back to lower levels is capped, at 15 degrees or about one slot a step.
    const float rot = std::min((input::pointer().y - yPos) * factor, longestBackwardStep);
    // Updated even when drags are switched off, so that ignored movement does not pile up.
    yPos = input::pointer().y;
    if (!move) return;
    clickLock = true;
    if (rot != 0) turnBy(-rot);
}

void SwipeMap_v3::ClickDown() {
    if (std::exchange(clickLock, false)) return;
    const Object* hit = physics::pick(input::pointer());
    if (!hit) return;
    logInfo("Hit {}", hit->name);
    // Taps on the egg need not follow each other directly; the tenth one loads the scene.
    if (const auto* button = hit->find<LevelButton>())
        loadLevel(std::to_string(button->level()));
    else if (hit->name == DrumMap::eggName && ++contEgg == eggTaps)
        scenes::load("s");
}

void SwipeMap_v3::loadLevel(const std::string& childNumber) {
    const int level = fields::toInt(childNumber).value_or(0);
    logInfo("Lvl number {}", level);
    // Text that is no number became 0 and is refused here. With 7 levels played, 8 still opens and
    // 9 does not.
    if (level < 1 || level > levelMaxPlayed + 1 || level > maxLevel) return;

    tittleLevelReq->text = texts::game("nivel") + " " + std::to_string(level);
    panelAll->setActive(true);
    tween::scale(*lvlReqWin, 1.f, 0.7f).ease(Ease::OutExpo);
    auto& window = lvlReqWin->get<SetConditions>();
    window.set();
    window.setStars(SqlQuery::getStars(level));
    btnLvlReq->get<LoadLevel>().SetLevel();
}
