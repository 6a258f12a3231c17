// The steps that teach the path mode's HUD and powers. The game calls each on its event; most have nothing to say.

#include "board/surroundings.h"
#include "engine/canvas/text.h"
#include "engine/screen.h"
#include "engine/time.h"
#include "tutorial/legacy/older_texts.h"

using namespace surroundings;
using Side = GameTutorial::Side;

namespace {

constexpr float slideTime = 0.75f;
constexpr float readingTime = 5;
constexpr int pushLevel = 6;

struct PowerLesson {
    int level;
    const char* topic;
    int GameControll::* uses;
    /// Null for a power that is only handed out.
    Ref<Object> GameTutorial::* button;
};

// The lowest level must stay in the first row, since tutorialMarkPowerUp takes
// powerLessons[0].level as the start of the power lessons.
constexpr PowerLesson powerLessons[] = {
    {4, "freeze", &GameControll::freezeCount, &GameTutorial::freezeButton},
    {5, "reverse", &GameControll::inverseCount, &GameTutorial::reverseButton},
    {pushLevel, "push", &GameControll::oneTileCount, nullptr},
    {7, "slow", &GameControll::slowmoCounter, &GameTutorial::slowButton},
    {8, "swap", &GameControll::allTilesCount, &GameTutorial::swapButton},
    {9, "chain", &GameControll::chainSelectionCounter, &GameTutorial::chainButton},
};

void grantIfSpent(int& uses) {
    if (uses <= 0) ++uses;
}

float signOf(Side side) {
    return static_cast<float>(side);
}

/// The avatar's place beyond that edge of the screen, or its place in sight.
Vec3 placeOf(const Object& avatar, Side side, bool inSight) {
    // On a screen 1200 wide, with 1 for the right side and -1 for the left, the right place is
    // 1600 hidden and 1000 in sight, the left one -400 and 200.
    const float width = screen::size().x;
    const float from = inSight ? std::floor(width / 2) : side == Side::Right ? width : 0;
    return {from + signOf(side) * width / 3, avatar.worldPosition().y, 0};
}

void growBubble(Object& bubble, float xScale) {
    audio::play(sounds().swapSound);
    tween::scale(bubble, {xScale, 1, 1}, 1).ease(Ease::OutElastic);
}

void shrinkBubble(Object& bubble) {
    audio::play(sounds().swapSound);
    // A growth takes a second and may still be running; left alive, it would fight the shrinking
    // over the same scale.
    tween::kill(bubble);
    tween::scale(bubble, 0, 0.25f).ease(Ease::Linear);
}

} // namespace

void GameTutorial::showAvatar(Side side, std::string_view dialogKey, float delay) {
    dialog->text = olderTutorial::dialogLine(dialogKey);
    run(slideAvatarIn(side, delay));
}

void GameTutorial::hideAvatar(Side side) {
    run(slideAvatarOut(side));
}

void GameTutorial::changeDialog(std::string dialogKey) {
    run(swapBubble(std::move(dialogKey)));
}

Routine GameTutorial::slideAvatarIn(Side side, float delay) {
    co_await seconds(delay);
    avatar->setActive(true);
    avatar->setScale({signOf(side), 1, 1}).setWorldPosition(placeOf(*avatar, side, false));
    // The bubble is mirrored back so that it can be read, and so must reach into the screen from its other end.
    dialogBack->get<Widget>().pivot.x = side == Side::Right ? 1 : 0;
    tween::moveWorld(*avatar, placeOf(*avatar, side, true), slideTime).ease(Ease::InCubic);
    // Counted from the start of the slide, which takes 0.75 seconds, so the bubble opens a quarter
    // of a second after the avatar has arrived.
    co_await seconds(1);
    growBubble(*dialogBack, signOf(side));
}

Routine GameTutorial::slideAvatarOut(Side side) {
    shrinkBubble(*dialogBack);
    co_await seconds(0.5f);
    tween::moveWorld(*avatar, placeOf(*avatar, side, false), slideTime).ease(Ease::InCubic);
    // The extra hundredth lets the slide end before the avatar is switched off.
    co_await seconds(slideTime + 0.01f);
    avatar->setActive(false);
}

// The key is held by value because it is read only after the wait, when a caller's string could be
// gone. By then the shrinking, a quarter of a second long, is over and the text changes out of
// sight.
Routine GameTutorial::swapBubble(std::string dialogKey) {
    shrinkBubble(*dialogBack);
    co_await seconds(0.5f);
    dialog->text = olderTutorial::dialogLine(dialogKey);
    // slideAvatarIn left the side's sign in the avatar's scale, so the side need not be passed.
    growBubble(*dialogBack, avatar->scale().x);
}

// Level 1 runs on tutorialIndex: the drag turns 1 into 2, and the stamina step then raises it to
// 3, where the coin counter may be shown. markDrag is set by markDragTowerCoroutine, so a drag
// made before the hand has shown it does not count.
void GameTutorial::tutorialCleanDragTower() {
    if (tutorialLevel != 1 || tutorialIndex != 1 || !markDrag) return;
    tutorialIndex = 2;
    stopHand();
    tutorialMarkStamina();
}

void GameTutorial::tutorialCleanSelectionPath() {
    if (!inPathMode() || game().level != pushLevel || tutorialLevel != pushLevel) return;
    stopHand3d();
    tutorialIndex = 3;
    hideAvatar(Side::Right);
}

void GameTutorial::tutorialMarkStamina() {
    if (tutorialLevel != 1 || tutorialIndex != 2 || !markDrag) return;
    run(pointAtBar(staminaLevel));
    // Nothing has brought the avatar in before this first line.
    avatar->isActive() ? changeDialog("drain1") : showAvatar(Side::Left, "drain1", 0);
}

void GameTutorial::tutorialMarkHealth() {
    if (tutorialLevel != 1 || tutorialIndex != 4) return;
    run(pointAtBar(healthLevel));
    showAvatar(Side::Left, "health1", 1.5f);
}

// Serves both bars. The index rises only after 1 + 5 seconds, from 2 to 3 for stamina and from 4
// to 5 for health.
Routine GameTutorial::pointAtBar(Ref<Object> bar) {
    co_await seconds(1);
    if (bar) pointToRight(*bar);
    co_await seconds(readingTime);
    ++tutorialIndex;
    stopHand();
    hideAvatar(Side::Left);
}

// showCoinCounter stays set, so the step is not repeated; busy keeps the coin, portrait and power
// lessons from using the avatar at the same time.
void GameTutorial::tutorialMarkCoinCounter() {
    if (!showCoinCounter && tutorialLevel == 1 && tutorialIndex == 3 && !busy) run(pointAtCoinCounter());
}

Routine GameTutorial::pointAtCoinCounter() {
    showCoinCounter = busy = true;
    showAvatar(Side::Right, "coin1", 0.1f);
    co_await seconds(0.5f);
    if (coinCounter) pointToRight(*coinCounter);
    co_await seconds(readingTime);
    stopHand();
    hideAvatar(Side::Right);
    busy = false;
}

void GameTutorial::tutorialMarkPortrait(Object& portrait, bool left) {
    if (!showPortrait && tutorialLevel <= 2 && tutorialIndex >= 3 && !busy) run(pointAtPortrait(portrait, left));
}

Routine GameTutorial::pointAtPortrait(Ref<Object> portrait, bool left) {
    showPortrait = busy = true;
    const Side side = left ? Side::Right : Side::Left;
    showAvatar(side, "compass1", 0.25f);
    co_await seconds(0.5f);
    // The hand follows the marker without becoming its child: a marker goes with its wave, and the hand must stay.
    hand3d->setEuler({0, 0, left ? 0 : 90});
    const Vec3 offset = left ? Vec3(-0.3f, -0.3f, 0.1f) : Vec3(0.3f, -0.3f, -0.1f);
    for (float shown = 0; shown < readingTime; shown += gameTime::delta()) {
        // A marker that is gone sends the hand to the origin, which HandOverTower takes as no hand
        // to draw.
        hand3d->setWorldPosition(portrait ? portrait->toWorld(offset * cube::side) : Vec3(0));
        co_await nextFrame();
    }
    stopHand3d();
    // tutorialMarkBlock uses the same hand and sets no rotation, so this one must not remain.
    hand3d->setEuler(Vec3(0));
    hideAvatar(side);
    busy = false;
}

// The lesson runs at index 3, when its level is the one being played. On level 6, a player whose
// maxLevel is also 6 is given a push even if the lesson cannot run.
void GameTutorial::tutorialMarkPowerUp() {
    if (tutorialLevel < powerLessons[0].level || tutorialLevel != game().level || tutorialIndex != 3 || busy) {
        if (game().maxLevel == pushLevel && game().level == pushLevel) grantIfSpent(game().oneTileCount);
        return;
    }
    for (const PowerLesson& lesson : powerLessons) {
        if (lesson.level != tutorialLevel) continue;
        grantIfSpent(game().*lesson.uses);
        // The push has no button to point at. It leaves before busy is set, because
        // tutorialCleanPowerUp is what ends that state for a power with a button.
        if (!lesson.button) return;
        busy = true;
        showAvatar(Side::Right, std::string(lesson.topic) + "1", 1.5f);
        after(2, [this, button = this->*lesson.button] {
            if (button) pointToLeft(*button);
        });
    }
}

void GameTutorial::tutorialCleanPowerUp(std::string dialogKey) {
    if (hand3d) hand3d->setActive(true);
    stopHand();
    changeDialog(dialogKey + "2");
    // The push is explained until the move that uses it.
    after(readingTime, [this, stays = dialogKey == "push"] {
        // For the push, tutorialCleanSelectionPath hides the avatar instead.
        if (!stays) hideAvatar(Side::Right);
        busy = false;
    });
}

void GameTutorial::tutorialExplainNoNPC() {
    run(explainNoNPC());
}

// The avatar sets out at 3 seconds and its bubble opens at 4, so the first line can be read for
// about 3 seconds; the second opens at 7.5 and stays until 14.
Routine GameTutorial::explainNoNPC() {
    constexpr float lineTime = 7;
    busy = true;
    stopHand();
    showAvatar(Side::Right, "nochar1", 3);
    co_await seconds(lineTime);
    changeDialog("nochar2");
    co_await seconds(lineTime);
    hideAvatar(Side::Right);
    busy = false;
}
