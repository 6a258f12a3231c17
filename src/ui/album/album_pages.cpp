// The album's tabs, its items and its progress.

#include "data/collection_items.h"
#include "data/texts.h"
#include "engine/canvas/image.h"
#include "engine/canvas/slider.h"
#include "engine/canvas/text.h"
#include "engine/tween.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "ui/album/album_cells.h"
#include "ui/album/album_controller.h"
#include "ui/window_animation.h"

namespace {

constexpr float progressTime = 1.5f;
constexpr float chosenWorldScale = 1.25f;

} // namespace

void AlbumController::onStart() {
    // The zeros must be in the save before SetUpCats reads the equipped cat; a choice made earlier
    // is kept.
    for (const auto& value : {saved::selectedCat, saved::selectedItem})
        if (!value.exists()) value.set(0);
    SetUpCats(false);
}

void AlbumController::onDisable() {
    if (ItemsContainer && ItemsContainer->isActive()) deselectItems();
}

void AlbumController::OpenAlbum(bool isItCats) {
    changeTab(isItCats ? Tab::Cats : Tab::Items);
    object().get<WindowAnimation>().ShowWindow();
}

void AlbumController::changeTab(Tab tab) {
    TittleText->text = texts::game(tab == Tab::Progress ? "Scrapbook_Progress" : "Scrapbook_Title");
    const auto show = [&](Tab which, Object& button, Object& page) {
        page.setActive(which == tab);
        button.get<Image>().picture = which == tab ? ActiveSprite : InactiveSprite;
        if (which == tab) button.setLastSibling();
    };
    show(Tab::Cats, *CatsButton, *CatsContainer);
    show(Tab::Items, *ItemsButton, *ItemsContainer);
    show(Tab::Progress, *ProgressButton, *ProgressContainer);

    if (tab == Tab::Cats) deselectItems();
    // The items are made on the first visit to their tab. Later visits keep the cells, until
    // ChangeWorld makes new ones.
    if (tab == Tab::Items && CreatedItem.empty()) ChangeWorld(WorldIndex);
    if (tab == Tab::Progress) setUpProgress();
}

void AlbumController::ChangeWorld(int index) {
    // Set before SetUpItems, which works out its levels from it. The index must name an entry of
    // worldButons.
    WorldIndex = index;
    for (int world = 0; world < std::ssize(worldButons); ++world) {
        worldButons[world]->get<Image>().picture = world == index ? "ui/round_orange" : "ui/round_teal";
        worldButons[world]->setScale(world == index ? chosenWorldScale : 1.f);
    }
    worldButons[index]->setLastSibling();
    SetUpItems();
}

void AlbumController::SetUpItems() {
    for (const Ref<ItemObject>& cell : std::exchange(CreatedItem, {})) cell->object().destroy();

    const int highest = SqlQuery::getMaxLevel();
    int unlocked = 0;
    for (int i = 0; i < TotalItemsPerWorld; ++i) {
        // In world 1 the cell with i = 4 stands for level 75. With a highest level of 72 that
        // world has two open cells, 71 and 72, and the total reads 2/70.
        const int level = WorldIndex * TotalItemsPerWorld + i + 1;
        auto& cell = instantiate(itemTemplate, PivotsItems[i].get()).get<ItemObject>();
        CreatedItem.emplace_back(cell);
        cell.object().name = "Item" + std::to_string(level);
        cell.AlbumObject = this;
        cell.index = i;
        cell.Unlocked = level <= highest;
        cell.ActiveElements->setActive(cell.Unlocked);
        cell.InactiveElements->setActive(!cell.Unlocked);
        // A locked cell gets no picture and no text, and viewDescription ignores it.
        if (!cell.Unlocked) continue;
        ++unlocked;
        cell.ItemImage->picture = collection::pictureOf(level);
        cell.DescriptionText = texts::item("AlbumItemDescription_" + std::to_string(level));
    }
    // The saved item is a place within a world, so it may also name a cell of this one; resetting
    // FirstClick keeps that cell from counting as highlighted.
    deselectItems();
    TotalItemsText->text = std::to_string(unlocked) + "/" + std::to_string(TotalItemsPerWorld);
}

void AlbumController::viewDescription(int index) {
    ItemObject& cell = *CreatedItem[index];
    if (!cell.Unlocked) return;
    // Must be read before deselectItems, which sets FirstClick. It makes a second tap on the same
    // item close its description.
    const bool wasHighlighted = index == saved::selectedItem.get() && !FirstClick;
    deselectItems();
    if (wasHighlighted) return;

    FirstClick = false;
    // Comes after deselectItems, which needs the old value to find the cell that loses its
    // highlight.
    saved::selectedItem.set(index);
    ItemDescription->text = cell.DescriptionText;
    cell.showHighlight(true);
    tween::punchScale(*cell.ActiveElements, Vec3(0.05f), 0.5f);
}

void AlbumController::deselectItems() {
    FirstClick = true;
    if (ItemDescription) ItemDescription->text.clear();
    const int selected = saved::selectedItem.get();
    // The list is empty until the items tab is first opened, and the saved index may lie outside
    // it.
    if (selected >= 0 && selected < std::ssize(CreatedItem) && CreatedItem[selected])
        CreatedItem[selected]->showHighlight(false);
}

void AlbumController::setUpProgress() {
    // The bar is filled once per album; later visits leave it as it stands.
    if (std::exchange(AlreadySetUpProgress, true)) return;
    // Level 35 of 140 gives 0.25; without the casts the division would drop the fraction. OutBack
    // runs a little past the share before it settles there.
    const float share = static_cast<float>(SqlQuery::getMaxLevel()) /
                        static_cast<float>(GameControll::instance->numberPlayableLevelsInGame);
    tween::value(*this, 0.f, share, progressTime, [this](float value) {
        ProgressObjects->fill.amount = value;
        ProgressObjectsSlider->setValue(value);
    }).ease(Ease::OutBack);
}
