/*
 * Builds the list of world banners and turns a tap on one into a jump along the story map. The
 * list makes a banner for each picture, gives it its level range and connects its button to the
 * chooser on the list's content. A jump leaves its target in the save and then starts the loading
 * window, so both values must be written before the click.
 */
#include "map/world_chooser.h"

#include "core/loading.h"
#include "data/texts.h"
#include "engine/canvas/image.h"
#include "engine/canvas/scroll_view.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "map/drum_rules.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"

#include <algorithm>

using drumRules::levelsPerWorld;

std::string worldName(int world) {
    return texts::game("worldName_" + std::to_string(world + 1));
}

void WorldChooser::btnWorld(int levelIndex) {
    jumpTo(levelIndex * levelsPerWorld + 1);
}

void WorldChooser::btnWorldLastLvl() {
    jumpTo(SqlQuery::getLastLevelPlayed());
}

void WorldChooser::jumpTo(int level) {
    saved::worldJump.set(saved::Jump::Pending);
    saved::lastStarted.set(std::min(level, drumRules::storyLevels));
    loadingwin->object().setActive(true);
    loadingwin->click();
}

void CheckLevelMap::Init(const Picture& sprite) {
    const int next = SqlQuery::getMaxLevel() + 1;
    // When the next level lies past the last range, no banner gets the mark and
    // `revealPlayersWorld` scrolls nowhere.
    imageSail->setActive(levelIni <= next && next <= levelFin);
    // Each new banner goes to the front, so worlds 0, 1, 2 end up as 2, 1, 0.
    object().setSiblingIndex(0);
    levelsPerMapText->text = std::to_string(levelIni) + "-" + std::to_string(levelFin);
    levelsText->text = texts::game("txtLevels");
    bannerImage->picture = sprite;
}

void CheckLevelMap::SetButtonEvent(int index, WorldChooser& chooser) {
    mapButton->clicked.connect(chooser, [index, &chooser] { chooser.btnWorld(index); });
}

void SetStarsWorld::onStart() {
    for (int world = 0; world < std::ssize(bannerSprites); ++world) {
        auto& banner = instantiate(uIMapPrefab, uIMapParent.get()).get<CheckLevelMap>();
        banner.object().name = "WorldBanner" + std::to_string(world + 1);
        banner.levelIni = world * levelsPerWorld + 1;
        banner.levelFin = (world + 1) * levelsPerWorld;
        banner.nameText->text = worldName(world);
        banner.amountText->text = std::to_string(SqlQuery::getStarsWorld(banner.levelIni, banner.levelFin));
        banner.Init(bannerSprites[world]);
        banner.SetButtonEvent(world, uIMapParent->get<WorldChooser>());
    }
    // Scrolling needs the banners, so it is done here once they exist; `onEnable` serves the later
    // showings.
    revealPlayersWorld();
}

void SetStarsWorld::onEnable() {
    revealPlayersWorld();
}

void SetStarsWorld::revealPlayersWorld() {
    for (const CheckLevelMap* banner : uIMapParent->allBelow<CheckLevelMap>())
        if (banner->imageSail->isActive()) uIMapParent->findAbove<ScrollView>()->reveal(banner->object());
}
