#pragma once

#include "engine/audio.h"

#include <string_view>
#include <vector>

/// The clips of a level, on the object "SoundControll". Most are simply played with `audio::play`. Those that a chain
/// could ask for dozens of times at once go through gates, which let one of a kind through every tenth of a second.
class SoundControl : public Component {
public:
    // Graded from small to large.
    std::vector<Sound> comboSounds = numbered("level/combo_sounds", 5);
    std::vector<Sound> coinSounds = numbered("level/coin_sounds", 3);
    std::vector<Sound> starSounds = numbered("level/star_sounds", 3);
    /// The notes that bursting cubes play in turn.
    std::vector<Sound> scaleOnDestroy = numbered("level/scale_on_destroy", 8);

    // Stingers.
    Sound achiveStar = "level/achive_star";
    Sound achiveCombo = "level/achive_combo";
    Sound conditionAchived = "level/condition_achived";
    Sound achievementSound = "level/achievement_sound";

    // The board.
    Sound gearSound = "level/gear_sound";
    Sound soundOnStatic = "level/sound_on_static";
    Sound freezeSound = "level/freeze_sound";
    Sound unFreezeSound = "level/un_freeze_sound";
    Sound reverseSound = "level/reverse_sound";
    Sound slowDownSound = "level/slow_down_sound";
    Sound speedUpSound = "level/speed_up_sound";
    Sound chainSound = "level/chain_sound";
    Sound swapSound = "level/swap_sound";
    Sound selectPowerUp = "level/select_power_up";
    Sound deselectPowerUp = "level/deselect_power_up";
    Sound swordSound = "level/sword_sound";
    Sound healtDrain = "level/healt_drain";
    Sound energyDrain = "level/energy_drain";
    Sound energyDepleated = "level/energy_depleated";

    // Power-ups and boosters.
    Sound arrowPU = "level/arrow_pu";
    Sound oilLampPU = "level/oil_lamp_pu";
    Sound bombPU = "level/bomb_pu";
    Sound fireworkPU = "level/firework_pu";
    Sound crossComboPU = "level/cross_combo_pu";
    Sound bigCrossComboPU = "level/big_cross_combo_pu";
    Sound doubleBigCrossComboPU = "level/double_big_cross_combo_pu";
    Sound bombBombComboPU = "level/bomb_bomb_combo_pu";
    Sound airDrierPU = "level/air_drier_pu";
    Sound planePU = "level/plane_pu";
    Sound hammerPU = "level/hammer_pu";
    Sound tntPU = "level/tnt_pu";
    Sound megaphonePU = "level/megaphone_pu";
    Sound shield = "level/shield";

    // Obstacles and goal items.
    Sound poolBall = "level/pool_ball";
    Sound pool8 = "level/pool8";
    Sound candyChomp = "level/candy_chomp";
    Sound bubblePop = "level/bubble_pop";
    Sound yarnPop = "level/yarn_pop";
    Sound pinCushionPop = "level/pin_cushion_pop";
    Sound glassBoxPop = "level/glass_box_pop";
    Sound glassBoxHit = "level/glass_box_hit";
    Sound pinBurst = "level/pin_burst";
    Sound safetyPinBurst = "level/safety_pin_burst";
    Sound blockUnestiched = "level/block_unestiched";
    Sound blockUnestichedDestroy = "level/block_unestiched_destroy";
    Sound openRandBlock = "level/open_rand_block";
    Sound openRandObject = "level/open_rand_object";
    Sound yarnOpen = "level/yarn_open";
    Sound glassOpen = "level/glass_open";
    Sound yarnNeddleExpeled = "level/yarn_neddle_expeled";
    Sound bbombTick = "level/bbomb_tick";
    Sound bbombExplode = "level/bbomb_explode";
    Sound bbombAlarm = "level/bbomb_alarm";
    Sound fan = "level/fan";
    Sound sewing = "level/sewing";
    Sound jailMove = "level/jail_move";
    Sound jailMove2 = "level/jail_move2";
    Sound jailBreak = "level/jail_break";
    Sound clockOpen = "level/clock_open";
    Sound matcherChange = "level/matcher_change";
    Sound matcherOpen = "level/matcher_open";
    Sound spotLightOn = "level/spot_light_on";
    Sound spotLightBreak = "level/spot_light_break";
    Sound ballonInflate = "level/ballon_inflate";
    Sound ballonBurst = "level/ballon_burst";
    Sound ballonFree = "level/ballon_free";
    Sound laserBeep = "level/laser_beep";
    Sound laserFire = "level/laser_fire";
    Sound laserRafage = "level/laser_rafage";
    Sound dragonFire = "level/dragon_fire";
    Sound dragonRafage = "level/dragon_rafage";
    Sound rewardOpen = "level/reward_open";
    Sound rewardDestroy = "level/reward_destroy";
    Sound ringSwapperSwapps = "level/ring_swapper_swapps";
    Sound cupCake = "level/cup_cake";
    Sound snakeEatBlock = "level/snake_eat_block";
    Sound eggHatch = "level/egg_hatch";
    Sound chicken = "level/chicken";
    Sound turtleInOut = "level/turtle_in_out";
    Sound turtle = "level/turtle";
    /// The caged bee, bear, fox, rabbit and bird: when freed, and while they wait.
    std::vector<Sound> prisoners = numbered("level/prisoners", 5);
    std::vector<Sound> prisonersIdle = numbered("level/prisoners_idle", 5);

    // The mascot and the characters.
    std::vector<Sound> tigerSounds = numbered("level/tiger_sounds", 15);
    float tigerVolumen = 1;
    Sound voicePellorPop = "level/voice_pellor_pop";
    Sound portalOpen = "level/portal_open";
    Sound portalClose = "level/portal_close";
    Sound voodieSpawn = "level/voodie_spawn";
    Sound flySpawn = "level/fly_spawn";
    Sound flyFlies = "level/fly_flies";

    // Windows and the shop.
    Sound closeWindow = "level/close_window";
    Sound openWindow = "level/open_window";
    Sound buyItem = "level/buy_item";
    Sound buyPowerUp = "level/buy_power_up";
    Sound enterStore = "level/enter_store";
    Sound doPellorPop = "level/do_pellor_pop";
    Sound cameraShuter = "level/camera_shuter";
    Sound catGiftOpen = "level/cat_gift_open";

    // Music, which the crown box plays.
    Sound introMusicMT = "music/level_intro";
    Sound baseMusic = "music/level_a";
    Sound alternativeMusic = "music/level_b";

    float incrementalPitch = 0;

    /// 1 plays the first clip of the list, anything past its end the last, 0 or less nothing.
    void playComboSound(int maxValue) const;
    void playCoinSound(int maxValue) const;
    void playStarSound(int maxValue) const;
    void playCoinSoundSimple() const { playCoinSound(1); }
    void playBuyItem() const { audio::play(buyItem); }
    void playBuyPowerUp() const { playBuyItem(); }
    /// Clicks when the tower's turn has reached another step.
    void playGear(int actualDegree);
    void playClipDelayed(Sound clipDelayed, float timeDelay, float volumen);

    /// These five share one gate.
    void destroyBlockSound();
    void openCondition1Sound() { playThrough(allowSound, yarnOpen); }
    void openCondition2Sound() { playThrough(allowSound, glassOpen); }
    void openCondition3Sound() { playThrough(allowSound, poolBall); }
    void openCondition4Sound() { playThrough(allowSound, pool8); }
    /// These have a gate each.
    void destroyConditionSound(const Sound& conditionSound) { playThrough(allowSoundCondition, conditionSound); }
    void execSound(const Sound& clip) { playThrough(allowExecutionSoundCondition, clip); }

    /// On the bank's own source, and only when that is silent, so the mascot never talks over itself.
    void playClipWithRandomPitch(const Sound& clip, float volumen);
    void playClipWithIncrementalPitch(const Sound& clip, float volumen);

    void playHealtDrain() { playAndRest(drain, healtDrain, 1); }
    void playStaminaDrain() { playAndRest(drain, energyDrain, 1); }
    void playStaminaDepleated() { playAndRest(depleated, energyDepleated, 2); }

private:
    /// The clips "<name>_1" to "<name>_<count>".
    static std::vector<Sound> numbered(std::string_view name, int count);
    static bool playThrough(bool& gate, const Sound& clip, float volume = 1);

    void onStart() override;
    void playAndRest(bool& resting, const Sound& clip, float restTime);
    void speak(const Sound& clip, float volume, float pitch);

    bool allowSound = true;
    bool allowSoundCondition = true;
    bool allowExecutionSoundCondition = true;
    bool drain = false;
    bool depleated = false;
    int gearDegree = 0;
    std::size_t destroyIndex = 0;
};
