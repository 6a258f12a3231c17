/*
 * Fills the biography window for one cat from its id, and lets the player equip that cat from
 * there. SetUpWindow remembers the id, which the jokes, the equip button and the photo zoom then
 * use, so it has to run before them.
 */
#include "ui/album/cat_info_window.h"

#include "data/cat_pictures.h"
#include "data/texts.h"
#include "engine/canvas/image.h"
#include "engine/canvas/text.h"
#include "engine/tween.h"
#include "storage/save_format.h"
#include "ui/album/album_controller.h"
#include "ui/album/cat_collection.h"
#include "ui/window_animation.h"

namespace {

constexpr int allJokes = 6;

std::string bulleted(int catId, const char* kind, int line) {
    return "• " + texts::cat(std::to_string(catId) + kind + std::to_string(line));
}

} // namespace

void ZoomBioImage::OpenZoom(int index) {
    object().get<WindowAnimation>().ShowWindow();
    CatBioPhoto->picture = catBioPhoto(index);
}

void CatInfoWindow::SetUpWindow(int UIindex) {
    internalIndex = UIindex;
    catImage->picture = catBioPhoto(UIindex);
    CatName->text = catCollection::nameOf(UIindex);
    for (int line = 0; line < std::ssize(DataTexts); ++line) DataTexts[line]->text = bulleted(UIindex, "_Data_", line);
    // At the top of the loyalty ladder all six are uncovered, whatever level is stored.
    uncoverJokes(saved::loyaltyAtTop.get() != 0 ? allJokes : saved::loyaltyLevel.get());

    // A cat drawn at random gets no crown here; its equip button stays and can make it the fixed
    // choice.
    const bool chosen = UIindex == saved::selectedCat.get() && !catCollection::isRandom();
    crown->setActive(chosen);
    if (chosen) tween::punchScale(*crown, Vec3(0.18f), 0.4f, 3);
    equipBtn->setActive(!chosen);
    sharebutton->setActive(GameControll::instance->allowDataCollection);
}

void CatInfoWindow::uncoverJokes(int count) {
    for (int line = 0; line < std::ssize(JokeTexts); ++line) {
        JokeTexts[line]->text = line < count ? bulleted(internalIndex, "_Joke_", line) : "";
        CensorBars[line]->setActive(line >= count);
    }
    PaperClip->setActive(count < allJokes);
    PaperClip->setPosition(Vec2(PaperClip->position().x, count < 3 ? FirstPos : count < 5 ? SecontPos : ThirthPos));
}

void CatInfoWindow::SetUpWindowFromUI() {
    // Saved first, since both SetUpWindow and SetUpCats read the choice back.
    catCollection::equip(internalIndex);
    SetUpWindow(internalIndex);
    album->SetUpCats(false);
}

void CatInfoWindow::openPhoto() {
    tween::punchScale(catImage->object(), Vec3(0.08f), 0.6f);
    zoomWindow->OpenZoom(internalIndex);
}

void CatInfoWindow::setUpCatInfoFromPickUp() {
    album->OpenInfoWindow(catBioCheckIndex);
}
