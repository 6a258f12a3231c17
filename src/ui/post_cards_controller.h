#pragma once

#include "engine/component.h"
#include "engine/draw/bitmap.h"
#include "engine/draw/picture.h"

class Group;
class Image;
class InputField;
class Renderer;
class SpriteRenderer;
class Text;
class Widget;
class WindowAnimation;

/// Turns the screen into a picture to share. A post card of the map is shown first, and can be decorated and written
/// on; the photos of a new cat and of a biography are shared at once.
class PostCardsController : public Component {
public:
    enum class Shot { Map, Cat, Biography, EditedCard };

    static constexpr int coinsPerCatPhoto = 5;
    static constexpr int screenShotUnlockLevel = 13;

    Ref<WindowAnimation> PostWindow;
    Ref<Image> SceenShootPreview;
    /// The frame with the logo. It shows only while a picture is taken, around the part that is kept.
    Ref<Widget> DeafulElementes;
    Ref<Object> PellorLogo;
    /// Left out of the post card. They are only made unseen, so that their timers and walks go on.
    Ref<Group> mapButtons;
    Ref<Renderer> MapPortrail;

    /// The editing layer, with the card as its background, and all in it that is not to be printed.
    Ref<Object> EditWindow;
    Ref<Image> BackgroundScreenshot;
    std::vector<Ref<Object>> editControls;
    Ref<Image> leftImage, rigthImage;
    /// An empty one stands for no decoration.
    std::vector<Picture> personalizationImages;
    Ref<InputField> UserText;
    Ref<Text> ScreenshotText;

    Ref<Image> CatsBackground;
    std::vector<Picture> backgrounds;
    Ref<Object> catPickButtons;
    Ref<Object> CatsInfoBackgroundObject;
    std::vector<Ref<Group>> catInfoButtons;

    /// The shares of the screen that the post card leaves out.
    float BorderTop = 0.1f, BorderBottom = 0.1f, BorderLeft = 0, BorderRight = 0;

    void TakeMapScreenshoot();
    void TakeCatScreenshoot();
    void TakeInfoCatScreenshoot();

    void EditScreenshot();
    /// The next decoration: side 0 is the left.
    void ChangeImage(int side);
    void applyChanges();
    void sharePostCard();
    void CLoseScreenshotWindow();

private:
    void onStart() override;

    /// Takes a post card by itself, once, at the level that unlocks them.
    Routine AutomaticScreenshot();
    Routine CreateScreenshot(Shot type);
    void infoButtonsController(bool on);
    void showMapControls(bool on);
    void showEditControls(bool on);
    void showDecorations();
    void share(const char* subject);

    Vec3 initialPlacementForDefault{0};
    /// From a capture until it is shared or dropped.
    Bitmap Sceenshot;
    std::size_t leftImageIndex = 0, RigthImageIndex = 0;
};

/// Shows the equipped cat's portrait.
class PortraitImageController : public Component {
public:
    Ref<SpriteRenderer> Portrait;

    void ChangeCatImage();

private:
    void onStart() override { ChangeCatImage(); }
};
