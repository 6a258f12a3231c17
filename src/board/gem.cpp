/*
 * Lets a character collect a gem by touching it: the coins are paid out, the worth is added to the
 * sum that triggerCombo reads, and the gem is destroyed.
 */
#include "board/gem.h"

#include "board/characters/npc.h"
#include "core/game_controll.h"
#include "core/sound_control.h"
#include "engine/draw/particle_system.h"
#include "engine/physics.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "tutorial/game_tutorial.h"

void Gem::onStart() {
    tween::scale(object(), 1.f, 1).ease(Ease::OutElastic);
}

void Gem::onTriggerEnter(Collider& other) {
    // A gem already being destroyed must not pay a second time.
    if (other.object().tag != "NPC" || object().isDoomed()) return;
    pickUpGem();
    // The multiplier is left out here: a value of 2 at multiplier 3 adds 2 to the walk but 6
    // coins.
    other.object().findAbove<NPC>()->tmpCollection += value;
    object().destroy();
}

void Gem::pickUpGem() {
    GameControll& game = *GameControll::instance;
    if (game.gameTutorial) game.gameTutorial->tutorialMarkCoinCounter();
    game.soundControll->playCoinSound(value);
    instantiate(particleColect, object().worldPosition()).get<ParticleSystem>().settings.bursts = {{0, value}};
    game.coinsCount += value * game.coinMultiplier;
}

void GemRotation::onUpdate() {
    constexpr float degreesPerSecond = 50;
    object().rotate({0, 0, degreesPerSecond * gameTime::delta()});
}
