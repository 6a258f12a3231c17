/*
 * Fills the level window from its own title: `set` parses the level out of the text, so the title
 * must be written first, for instance by `forceLevel`. The play buttons are chosen separately,
 * each time the window is enabled.
 */
#include "level/set_conditions.h"

#include "core/data_base.h"
#include "core/game_controll.h"
#include "data/texts.h"
#include "economy/take_time.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "level/hint.h"
#include "level/load_level.h"
#include "level/power_up_activation.h"
#include "storage/text_fields.h"

int levelOfTitle(std::string_view title) {
    // "Level 12" gives 12, while "Level" or "Level x" gives 0.
    const auto words = fields::split(title, ' ');
    return words.size() < 2 ? 0 : fields::toInt(words[1]).value_or(0);
}

void SetConditions::onEnable() {
    ShowPlayBoosterByVideo();
}

void SetConditions::set() {
    boosters->loadItems();
    GameControll::instance->dataBase->readConditionsForLevel(levelOfTitle(txtLvl->text), objetivos.get());
}

void SetConditions::setStars(int stars) {
    if (stars < 0 || stars > 3) return;
    // The stars add up: 2 lights the first and second and puts out the third.
    star1->setActive(stars >= 1);
    star2->setActive(stars >= 2);
    star3->setActive(stars >= 3);
}

void SetConditions::setDificultySign(bool isItHard) {
    dificultySign->setActive(isItHard);
}

void SetConditions::forceLevel() {
    // The number must stay the second word for `levelOfTitle`, so the translated text has to be a
    // single word.
    txtLvl->text = texts::game("leadlevel") + " " + std::to_string(GameControll::instance->level);
}

void SetConditions::ShowPlayBoosterByVideo() {
    videoGift = boosterForVideo(TakeTime::lives());
    // The pictures below follow the gift alone; the video button also needs a video to offer.
    const bool byVideo = videoGift && canOfferVideo();
    buttonPlay->setActive(!byVideo);
    buttonPlayVideo->setActive(byVideo);
    booster1Image->setActive(videoGift == PreLevelBooster::ArrowsAndBombs);
    booster2Image->setActive(videoGift == PreLevelBooster::FiveMoves);
}
