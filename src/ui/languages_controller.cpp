/*
 * Fills the list of languages and carries a choice through confirmation. A tap on an entry only
 * notes its index and opens the confirming window; nothing is saved until yesChangeLanguage, which
 * stores the choice, calls updateLang and starts the loading screen.
 */
#include "ui/languages_controller.h"

#include "core/data_base.h"
#include "core/game_controll.h"
#include "core/loading.h"
#include "data/language.h"
#include "engine/canvas/text.h"
#include "engine/object.h"
#include "storage/save_format.h"
#include "ui/window_animation.h"

void LanguagesController::setWindow() {
    if (std::exchange(alreadyShowed, true)) return;
    // Until the player has chosen once, the device's language is the one marked.
    const int selectedIdiom =
        saved::languageChosen.get() != 0 ? saved::language.get() : static_cast<int>(languages::ofDevice());
    for (int index = 0; index < std::ssize(languages::all); ++index) {
        auto& entry = instantiate(SelectButton, scrollView.get()).get<LanguagesButton>();
        entry.object().name = "Language_" + std::string(languages::all[index].folder);
        entry.lengText->text = languages::all[index].name;
        // This same number is what gets saved, so reordering languages::all would change what
        // stored choices mean.
        entry.index = index;
        entry.windowLaun = this;
        entry.selectedElement->setActive(index == selectedIdiom);
    }
}

void LanguagesController::changeLanguage(int index) {
    internalIndex = index;
    chosenLabel->text = languages::all.at(index).name;
    areyouSureWindoiw->ShowWindow();
}

void LanguagesController::yesChangeLanguage() {
    saved::languageChosen.set(1);
    saved::language.set(internalIndex);
    GameControll::instance->dataBase->updateLang();
    loadingwin->object().setActive(true);
    loadingwin->click();
}
