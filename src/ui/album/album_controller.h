#pragma once

#include "core/game_controll.h"
#include "engine/draw/picture.h"
#include "engine/template.h"

#include <functional>

class AlbumCatItem;
class AlbumNotificationsController;
class CatInfoWindow;
class CatPickupController;
class Image;
class ItemObject;
class Slider;
class SnapList;
class Text;
class WindowAnimation;

/// The scrapbook: a window with three tabs. The first lists the cats, to adopt and to equip (album_cats.cpp); the
/// others show the items that each level gives, and how far the player has come (album_pages.cpp).
class AlbumController : public Component {
public:
    static constexpr int TotalItemsPerWorld = 70;
    static constexpr int catsPerPage = 6;

    /// Each button carries its `Image`.
    Ref<Object> CatsButton, ItemsButton, ProgressButton;
    Picture ActiveSprite, InactiveSprite;
    Ref<Object> CatsContainer, ItemsContainer, ProgressContainer;
    Ref<Text> TittleText, TotalCatsText, TotalItemsText, ItemDescription;

    /// The places of the cat cells, each a child of its page. The first is the random cell's.
    std::vector<Ref<Object>> Pivots;
    std::vector<Ref<Object>> PivotsItems;
    std::vector<Ref<Object>> worldButons;
    Template CatObject, itemTemplate;
    Ref<SnapList> albumScroll;
    Ref<Image> ProgressObjects;
    Ref<Slider> ProgressObjectsSlider;

    /// For a player who is short of coins.
    std::function<void()> openStore;
    Ref<WindowAnimation> buyCatWindow;
    Ref<CatInfoWindow> InfoWindow;
    Ref<CatPickupController> CatPickUp;
    Ref<AlbumNotificationsController> UINotifications;

    Picture crownSprite, crownBW;
    Color NormalColor = Color::white();
    Color SelectedColor = Color::hex(0xf9ae3e);
    Color SelectedBackgroundColor = Color::hex(0xfef0b1);

    /// The random cell first.
    std::vector<Ref<AlbumCatItem>> CreatedCats;
    /// The cat on offer.
    int catToBuy = 0;
    int catPrize = 0;
    /// The next purchase is the lesson's, which goes through whatever the balance.
    bool isItTutporial = false;
    /// The entry of `Pivots` that holds the lesson's cat.
    int tutorialCatPos = 0;
    /// Counted from 0.
    int WorldIndex = 0;

    void OpenAlbum(bool isItCats);
    void ChangeTabToCats() { changeTab(Tab::Cats); }
    void ChangeTabToItems() { changeTab(Tab::Items); }
    void ChangeTabToProgress() { changeTab(Tab::Progress); }

    /// Builds the list afresh. After a purchase the new cat wears the crown even while the choice is random.
    void SetUpCats(bool isItNewCat);
    void OpenSellWindow(int id, int price);
    void OpenShopWindow() const;
    void OpenInfoWindow(int id) const;
    void BuyCat();
    /// All that follows an adoption, wherever it was made.
    void presentNewCat(int id);
    /// The cell that the lesson points at; null if its cat is not for sale.
    Object* tutorialCell() const;

    /// Opens on the page of a cat that was tapped on the map.
    void buyCatFromMap(int index, Object& pointToPutCat);
    /// Puts that cat on its place, if it is the player's by now.
    void spawnCat();

    void ChangeWorld(int index);
    void viewDescription(int index);

private:
    enum class Tab { Cats, Items, Progress };

    void onStart() override;
    void onDisable() override;

    void changeTab(Tab tab);
    AlbumCatItem& addCell(int id, std::string name);
    void createRandom(bool isItNewCat);
    void createCatForAlbum(const GameControll::Cat& cat, bool reached, bool isItNewCat);
    Routine moveAlbum(int page);
    void SetUpItems();
    void deselectItems();
    void setUpProgress();

    std::vector<Ref<ItemObject>> CreatedItem;
    /// No item is shown as highlighted.
    bool FirstClick = true;
    bool AlreadySetUpProgress = false;
    Ref<Object> catSpawn;
    int internalIndex = 0;
};
