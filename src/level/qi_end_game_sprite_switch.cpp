/*
 * Turns the key of a lost counter into a prop and, for some keys, a pose and a shown object.
 * Enabling applies the empty key, which gives the crying pose; "bbombs", "pool8s" and "moves" then
 * change only the prop.
 */
#include "level/qi_end_game_sprite_switch.h"

#include "engine/animation/animator.h"
#include "engine/object.h"

void QiEndGameSpriteSwitch::SwitchSprites(std::string_view condition) {
    Prop prop = Handkerchief;
    if (condition == "bbombs") {
        prop = Bomb;
    } else if (condition == "pool8s") {
        prop = PoolBall;
    } else if (condition == "voodieBallons" || condition == "voodie") {
        prop = WhiteFlag;
        skeletonAnimation->play("Pose_asustado");
        (condition == "voodie" ? voodie : balloons)->setActive(true);
    } else if (condition != "moves") {
        skeletonAnimation->play("Pose_llorando");
        balloons->setActive(false);
        voodie->setActive(false);
    }
    // `at` throws beyond the end, so `props` needs five entries, with index 0 unused.
    skeletonAnimation->attach("Held", props.at(prop));
}
