/*
 * Runs two independent parts: a card that animates a level's collectible, and a window that opens
 * between fixed dates. The card reads the current level as it starts and sets the picture at once,
 * but leaves words, sound and movement to a routine that first waits a third of the animation
 * time.
 */
#include "economy/reward_reader.h"

#include "core/game_controll.h"
#include "data/collection_items.h"
#include "data/texts.h"
#include "engine/audio.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/tween.h"
#include "platform/clock.h"
#include "storage/save_format.h"

void RewardReader::onStart() {
    const int level = GameControll::instance->level;
    rewardImage->picture = collection::pictureOf(level);
    rewardImage->visible = static_cast<bool>(rewardImage->picture);
    run(animationCoroutine(level));
}

Routine RewardReader::animationCoroutine(int level) {
    co_await seconds(animationTime / 3);
    rewardText->text = texts::item("AlbumItemDescription_" + std::to_string(level));
    audio::play("ui/sparkle");

    // With the default of 1 second, the item grows and travels for 0.5 seconds, then shrinks into
    // place for another 0.5 while the words fade in.
    const float half = animationTime / 2;
    // The item swings across where the words will stand.
    rewardText->color.a = 0;
    tween::fade(*rewardText, 1, half).delay(half);
    const Vec3 place = rewardImageTarget->position();
    tween::scale(*rewardPivot, 2.f, half).ease(Ease::OutQuart);
    tween::scale(*rewardPivot, 1.f, half).ease(Ease::InQuart).delay(half);
    // The way leads over half the target's x and twice its y: for (200, 100) it passes (100, 200).
    tween::move(*rewardPivot, place * Vec3(0.5f, 2, 1), half);
    tween::move(*rewardPivot, place, half).delay(half);
    tween::turnBy(rewardImage->object(), {0, 0, 360}, animationTime).ease(Ease::OutSine);
}

void RewardClaim::showReward() {
    const platform::Clock& clock = platform::clock();
    const bool inSeason =
        clock.now() >= DateTime::from(2017, 12, 5, 12) && clock.today() <= DateTime::from(2017, 12, 31, 12);
    if (inSeason && !saved::apologyGift.exists()) windowRew.open();
}
