/*
 * Plays the level's music and its ending, and reports climbers at the top. WinBox starts with the
 * intro, and a routine waits it out before switching to a looping tune. winSecuence and
 * looseSecuence share executeOnce, so the first one called decides the ending. CajaFuegos works by
 * itself: it bursts its rockets on a timetable and then goes.
 */
#include "level/crown_box.h"

#include "board/characters/npc.h"
#include "board/tower_controll.h"
#include "core/game_controll.h"
#include "core/sound_control.h"
#include "engine/draw/renderer.h"
#include "engine/physics.h"
#include "storage/save_format.h"

#include <array>
#include <utility>

namespace {

/// The level's tune comes in this long before the end of the intro.
constexpr float introOverlap = 0.5f;
constexpr int levelsPerTune = 5;
constexpr float fireworkInterval = 0.75f;

constexpr std::array<Color, 6> rocketTints{{{0.976f, 0.847f, 0.243f, 1},
                                            {0.96f, 0.4f, 0.435f, 1},
                                            {0.25f, 0.5f, 0.87f, 1},
                                            {0.4f, 0.06f, 1, 1},
                                            {0.196f, 0.862f, 0.521f, 1},
                                            {0.968f, 0.623f, 0.258f, 1}}};

struct Volley {
    float delay;
    std::vector<Ref<Object>> rockets;
};

} // namespace

WinBox& CrownControll::box() {
    // The box is looked up on each call, so the controller, its tower and the crownInstance must
    // all exist by then.
    return GameControll::instance->towerControll->crownInstance->get<CrownControll>().winBox->get<WinBox>();
}

void CrownControll::disableWinBox() {
    winBox->setActive(false);
}

void WinBox::onCreate() {
    music = object().get<AudioSource>();
    music->stopPlaying();
}

void WinBox::onStart() {
    music->clip = GameControll::instance->soundControll->introMusicMT;
    playMusic();
    // The name lets winWindowSecuence cancel the wait; otherwise the level's tune could start
    // after the end.
    run("music", musicCoroutine());
}

Routine WinBox::musicCoroutine() {
    // Music does not stand still while the level is paused.
    co_await realSeconds(music->clip.length() - introOverlap);
    const GameControll& game = *GameControll::instance;
    // An intro of 20 seconds is cut off here after 19.5.
    music->stopPlaying();
    music->loop = true;
    // The division drops the remainder: levels 0 to 4 get baseMusic, 5 to 9 alternativeMusic, 10
    // to 14 baseMusic again.
    music->clip = game.level / levelsPerTune % 2 ? game.soundControll->alternativeMusic : game.soundControll->baseMusic;
    playMusic();
}

void WinBox::playMusic() {
    if (music && saved::musicOff.get() == 0) music->play();
}

void WinBox::winWindowSecuence() {
    stop("music");
    music->stopPlaying();
}

void WinBox::winSecuence() {
    if (!std::exchange(executeOnce, true)) run(fireworks());
}

Routine WinBox::fireworks() {
    for (const Ref<Object>& point : winSpawnPoints) {
        co_await seconds(fireworkInterval);
        // The music plays on until the first firework; stopping it again at the later ones changes
        // nothing. Without spawn points it is not stopped here.
        winWindowSecuence();
        audio::play(winFireworkSound);
        instantiate(winFireWorkPrefab, point.get());
    }
}

void WinBox::looseSecuence() {
    if (std::exchange(executeOnce, true)) return;
    winWindowSecuence();
    audio::play(loseSound);
}

void WinBox::onTriggerEnter(Collider& other) {
    // A flyer has the same tag, but no climber over it.
    Object* body = other.object().tag == "NPC" ? other.object().parent() : nullptr;
    // A tagged collider without a parent, or whose parent has no NPC, is ignored.
    if (NPC* climber = body ? body->find<NPC>() : nullptr) climber->reachTop();
}

void CajaFuegos::onStart() {
    if (newColor >= 0 && newColor < static_cast<int>(rocketTints.size()))
        for (const Ref<Renderer>& rocket : coheteColor) rocket->color = rocketTints[newColor];
    run(burst());
}

Routine CajaFuegos::burst() {
    // Each delay counts from the volley before, so they burst at about 0.91, 1.04, 1.17 and 1.24
    // seconds.
    std::vector<Volley> volleys;
    volleys.push_back({0.91f, {CoheteM2}});
    volleys.push_back({0.13f, {CoheteR2, CoheteM3, CoheteL3}});
    volleys.push_back({0.13f, {CoheteL2}});
    volleys.push_back({0.07f, {CoheteR1, CoheteR3, CoheteM1, CoheteL1}});
    for (const Volley& volley : volleys) {
        co_await seconds(volley.delay);
        for (const Ref<Object>& rocket : volley.rockets) {
            // Placed under the box's parent, so that the explosion outlives the box, which is
            // destroyed right after the last volley.
            instantiate(Explosion, object().parent()).setWorldPosition(rocket->worldPosition());
            rocket->setActive(false);
        }
    }
    object().destroy(0.01f);
}
