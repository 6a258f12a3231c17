// The post card's button, window and editor, and the frame of every photo.

#include "data/texts.h"
#include "engine/draw/renderer.h"
#include "map/move_on_path.h"
#include "online/screen_shot_button.h"
#include "scenes/album/album_scene.h"
#include "scenes/kit/kit.h"
#include "scenes/map/map_menus.h"
#include "storage/sql_query.h"
#include "ui/post_cards_controller.h"

using kit::Hue;
using kit::Node;

namespace albumScene {
namespace {

// The hint on each sticker takes this as its width limit too, so changing it resizes both.
constexpr float stickerSide = 340;

// Builds the frame on a screen of its own, outside the HUD, and leaves it hidden. The rims, logo
// and stamp are all children of the one sheet that the controller receives, so showing that sheet
// brings them all up together.
void addFrame(Scene& scene, PostCardsController& photos) {
    constexpr float rim = 22;
    const Node frame = kit::screen(scene, "Photo", kit::layer::effects).sheet("PhotoFrame").hidden();
    photos.DeafulElementes = frame;
    for (const Vec2 edge : {anchor::top, anchor::bottom, anchor::left, anchor::right})
        frame.box("Rim").along(edge, rim).veil("Paper", kit::colors::cream);
    photos.PellorLogo = frame.image("Logo", "startup/logo", 250, 150).at(anchor::topLeft, {160, -260});
    // In landscape a new cat's name stands at the top, and the corner below is free.
    const Node stamp = frame.icon("Stamp", "album/stamp", 170).turned(-8);
    // The offset stays 120 inwards from both edges. Its y changes sign between the two places
    // because up is positive: -120 from the top edge, 120 from the bottom one.
    stamp.at(anchor::topRight, {-120, -120}).landscapeAt(anchor::bottomRight, {-120, 120});
}

// Builds the editor hidden, and fills the controller's fields as it goes. The stickers belong to
// the picture, while the greeting and the input panel belong to the editor around it.
void addEditor(Node screen, PostCardsController& photos) {
    const Node editor = screen.sheet("PostCardEditor").onLayer(kit::layer::windows).blocking().hidden();
    photos.EditWindow = editor;
    editor.background("ui/meadow");
    const Node card = editor.sheet("Picture").stretch({0, 0, 300, 540}).framed("ui/meadow");
    // These insets go with the heights in underCard: 520 here with text 330 up, or 240 with text
    // 136 up in landscape. Change them together, or the text may run into the picture.
    card.oriented(
        [](Node node, bool landscape) { node.stretch(landscape ? Insets(0, 0, 30, 240) : Insets(0, 0, 330, 520)); });
    photos.BackgroundScreenshot = card;
    for (const Vec2 edge : {anchor::top, anchor::bottom})
        editor.box("Stripes").along(edge, 36).framed("album/air_mail").get<Image>().fit = Image::Fit::Stretch;

    // The last entry is an empty picture, which is also how both stickers begin.
    photos.personalizationImages = {"cats/props/balloons", "cats/props/butterfly", "cats/props/hearts", "icons/crown",
                                    "cats/props/yarn",     "cats/props/fish",      "icons/star",        Picture()};
    // Side 0 is the left sticker and side 1 the right one; ChangeImage receives the same number.
    for (const int side : {0, 1}) {
        const Node sticker = card.icon(side == 0 ? "LeftSticker" : "RightSticker", {}, stickerSide);
        sticker.at(side == 0 ? anchor::bottomLeft : anchor::bottomRight, {side == 0 ? 210 : -210, 170});
        (side == 0 ? photos.leftImage : photos.rigthImage) = sticker;
        // The side is copied into the handler because the loop variable is gone by the time anyone
        // taps, whereas the controller is a component of the scene and can be held by reference.
        const Node button = sticker.tapArea("Change").onClick(photos, [&photos, side] { photos.ChangeImage(side); });
        button.title("Hint", "TapTuto", 44).maxWidth(stickerSide).at(anchor::top, {0, 20}).pulsing();
        // This list gathers what serves only the editing: the two tap areas, each with its hint as
        // a child, and the text panel. The stickers and the greeting stay out of it, as they are
        // part of the card itself.
        photos.editControls.push_back(button);
    }

    // The greeting and the input panel both go through this, so they take the same place in either
    // orientation.
    const auto underCard = [](Node node) {
        return node.at(anchor::bottom, {0, 330}).landscapeAt(anchor::bottom, {0, 136});
    };
    photos.ScreenshotText = underCard(editor.title("Greeting", {}, 72).size(960, 170));
    const Node panel = underCard(editor.split("EditPanel"));
    photos.UserText = panel.field("Message", "cardsWrite", 900);
    panel.button("Apply", "cardsApply").onClick(photos, &PostCardsController::applyChanges);
    photos.editControls.push_back(panel);
}

} // namespace

// Adds the controller first, since the frame, the window, the editor and the shutter button are
// then wired to it. The returned reference is to a component that the scene's "PostCards" object
// holds.
PostCardsController& addPostCards(MapScene& map) {
    auto& photos = map.scene.add("PostCards").add<PostCardsController>();
    // The group sits on the HUD's root and so covers the HUD as a whole. The photo frame has a
    // separate screen and is not under it.
    photos.mapButtons = map.hud.add<Group>();
    // The search looks below the marker's object, so the portrait has to be in place before this
    // function is called.
    photos.MapPortrail = map.marker.object().findBelow<Renderer>();
    addFrame(map.scene, photos);

    const kit::Window window = map.hud.window("PostCardWindow", "cards_a").hue(Hue::Blue);
    photos.PostWindow = window.onClose(photos, &PostCardsController::CLoseScreenshotWindow);
    window.label("Subtitle", "cards_st", 42);
    const Node preview = window.well("Mount").image("Preview", "ui/meadow", 760, 820).landscapeSize(1200, 480);
    photos.SceenShootPreview = preview;
    const Node buttons = window.row("Buttons");
    buttons.button("Edit", "cardsEdit", Hue::Orange).small().onClick(photos, &PostCardsController::EditScreenshot);
    buttons.button("SharePhoto", "shareFB")
        .small()
        .onClick(photos, &PostCardsController::sharePostCard)
        .icon("Icon", "icons/share", 60);
    addEditor(map.hud, photos);

    const Node button = mapMenus::sideButton(map, mapMenus::Side::Right, "PostCardsButton", "icons/camera", "cards_nb");
    auto& shutter = button.add<ScreenShotButton>();
    shutter.postCardController = photos;
    // This is the key that sideButton was given for the label, so the two have to change together.
    shutter.buttonTextKey = "cards_nb";
    mapMenus::makeLockable(button, shutter);
    button.onClick(shutter, &ScreenShotButton::ShowWindow);
    shutter.unlockLvl = PostCardsController::screenShotUnlockLevel;
    shutter.lockText().text = texts::game("nivel") + " " + std::to_string(shutter.unlockLvl);
    // The comparison is strict, so reaching the unlock level is enough: if it were 10, a player at
    // 9 would find the button locked and one at 10 would find it open. The choice is made here
    // once, while the map is being built.
    SqlQuery::getMaxLevel() < shutter.unlockLvl ? shutter.StartLockButton() : shutter.UnlockButton();
    return photos;
}

} // namespace albumScene
