/*
 * Captures the screen for post cards and cat photos. Every kind of shot goes through
 * `CreateScreenshot`, which places the logo's frame, waits for the frame to be drawn, captures,
 * and puts the scene back. The callers hide their own controls first. A map card stays in
 * `Sceenshot` while its window is up, where it can be edited, captured again and shared; the other
 * photos are shared straight away. Sharing empties `Sceenshot`.
 */
#include "ui/post_cards_controller.h"

#include "core/game_controll.h"
#include "data/cat_pictures.h"
#include "economy/gifts/gifts_manager.h"
#include "engine/canvas/group.h"
#include "engine/canvas/image.h"
#include "engine/canvas/input_field.h"
#include "engine/canvas/text.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/screen.h"
#include "engine/tween.h"
#include "map/screen_shape.h"
#include "online/sharing.h"
#include "platform/random.h"
#include "storage/save_format.h"
#include "storage/sql_query.h"
#include "ui/foreground.h"
#include "ui/window_animation.h"

namespace {

constexpr float logoLift = 150;
constexpr float autimaticScreenshootTimer = 3;
constexpr int levelDifference = 22;
constexpr int levelsBetweenCards = 25;
constexpr const char* photoSubject = "Mitzlings Tumble!";

// The near-square layout is used only on a near-square screen that is not marked as extra large.
bool usesTallLayout() {
    return GameControll::instance->extraLargeDevice || !screenShape::isNearSquare();
}

/// `area` is in shares of the screen as it is now. Empty where nothing can be drawn.
Bitmap photograph(Box2 area) {
    const Bitmap whole = sharing::captureScreen();
    if (whole.empty()) return {};
    // On a screen of 1000 by 2000, an area from (0, 0.2) to (1, 0.7) gives the corner (0, 400) and
    // a crop of 1000 by 1000. The size is rounded apart from the corner, so it does not vary with
    // the area's position.
    const Vec2 corner = glm::roundEven(area.min * screen::size());
    return whole.cropped({corner, corner + glm::roundEven(area.size() * screen::size())});
}

} // namespace

void PostCardsController::onStart() {
    // Every shot places the logo from this point. Starting from its current position instead would
    // raise it by another 150 each time.
    initialPlacementForDefault = PellorLogo->position();
    run(AutomaticScreenshot());
}

void PostCardsController::TakeMapScreenshoot() {
    showMapControls(false);
    // With the side borders at 0, the card keeps the full width and half of the screen's height in
    // the tall layout, or 0.6 of it in the near-square one.
    BorderTop = 0.3f;
    BorderBottom = usesTallLayout() ? 0.2f : 0.1f;
    run(CreateScreenshot(Shot::Map));
}

void PostCardsController::TakeCatScreenshoot() {
    GameControll::instance->afShare("INCATBOX");
    CatsBackground->object().setActive(true);
    CatsBackground->picture = platform::decorRandom().pick(backgrounds);
    catPickButtons->setActive(false);
    GiftsManager::Instance->GivePresent(TypeOfPresent::Monedas, coinsPerCatPhoto);
    GiftsManager::Instance->addCoins(coinsPerCatPhoto);
    run(CreateScreenshot(Shot::Cat));
}

void PostCardsController::TakeInfoCatScreenshoot() {
    GameControll::instance->afShare("INBIOS");
    CatsInfoBackgroundObject->setActive(true);
    infoButtonsController(false);
    run(CreateScreenshot(Shot::Biography));
}

Routine PostCardsController::CreateScreenshot(Shot type) {
    const Box2 area =
        type == Shot::Map ? Box2{{BorderLeft, BorderBottom}, {1 - BorderRight, 1 - BorderTop}} : Box2{Vec2(0), Vec2(1)};
    // The frame is anchored to the same shares that are cropped, so the logo lies within the kept
    // part.
    DeafulElementes->anchorMin = area.min;
    DeafulElementes->anchorMax = area.max;
    const bool lifted = type != Shot::Map || usesTallLayout();
    PellorLogo->setPosition(initialPlacementForDefault + Vec3(0, lifted ? logoLift : 0, 0));
    // An edited card has as its background the first capture, which already bears the logo.
    DeafulElementes->object().setActive(type != Shot::EditedCard);
    // The frame, the logo and whatever the caller has hidden or shown must be drawn before the
    // screen is read.
    co_await endOfFrame();

    Sceenshot = photograph(area);
    DeafulElementes->object().setActive(false);
    audio::play("album/shutter");
    switch (type) {
    case Shot::Map:
        showMapControls(true);
        // Without a picture the window stays closed, but the map's controls are already back.
        if (Sceenshot.empty()) break;
        SceenShootPreview->picture = BackgroundScreenshot->picture = Picture::fromBitmap(Sceenshot);
        PostWindow->ShowWindow();
        break;
    case Shot::Cat:
        CatsBackground->object().setActive(false);
        catPickButtons->setActive(true);
        share(photoSubject);
        break;
    case Shot::Biography:
        CatsInfoBackgroundObject->setActive(false);
        infoButtonsController(true);
        share(photoSubject);
        break;
    case Shot::EditedCard:
        // Only the preview changes. The editor's background keeps the plain card, so another edit
        // does not pile up on this one, while `Sceenshot` now holds the edited card for sharing.
        SceenShootPreview->picture = Picture::fromBitmap(Sceenshot);
        EditWindow->setActive(false);
        break;
    }
}

Routine PostCardsController::AutomaticScreenshot() {
    const int highest = SqlQuery::getMaxLevel();
    // Done before `dueAt` is worked out, so a player already past level 13 goes straight to the
    // rule for later cards.
    if (highest > screenShotUnlockLevel) saved::postcardsUnlocked.set(1);
    // The first card is due at level 13. After that the world number decides: 1 gives 2 * 25 - 22
    // = 28, and 2 gives 53.
    const int dueAt = saved::postcardsUnlocked.get() == 0
                          ? screenShotUnlockLevel
                          : (GameControll::GetWorldNumber(highest) + 1) * levelsBetweenCards - levelDifference;
    if (highest != dueAt || saved::postcardLevel.get() >= highest) co_return;
    const foreground::Claim claim(foreground::Turn::PostCard);
    co_await claim.turn(autimaticScreenshootTimer);
    // Written only when the turn has come, so a player who leaves the map while waiting still gets
    // the card on the next visit.
    saved::postcardLevel.set(highest);
    saved::postcardsUnlocked.set(1);
    TakeMapScreenshoot();
    // Its window opens only as this frame ends.
    co_await endOfFrame();
}

void PostCardsController::showMapControls(bool on) {
    mapButtons->alpha = on ? 1 : 0;
    MapPortrail->visible = on;
}

void PostCardsController::infoButtonsController(bool on) {
    for (const Ref<Group>& button : catInfoButtons) button->alpha = on ? 1 : 0;
}

void PostCardsController::EditScreenshot() {
    EditWindow->setActive(true);
    showEditControls(true);
    // The text starts afresh at each edit, while the two decorations stay as they were last
    // chosen.
    UserText->text.clear();
    showDecorations();
}

void PostCardsController::ChangeImage(int side) {
    std::size_t& index = side == 0 ? leftImageIndex : RigthImageIndex;
    // Goes back to the first after the last: of four pictures, index 3 leads to 0. The list must
    // not be empty, since the remainder is taken by its size.
    index = (index + 1) % personalizationImages.size();
    showDecorations();
}

void PostCardsController::showDecorations() {
    const auto assign = [this](Image& image, std::size_t index) {
        image.picture = personalizationImages[index];
        image.color.a = image.picture ? 1 : 0;
    };
    assign(*leftImage, leftImageIndex);
    assign(*rigthImage, RigthImageIndex);
}

void PostCardsController::showEditControls(bool on) {
    for (const Ref<Object>& control : editControls) control->setActive(on);
    ScreenshotText->object().setActive(!on);
}

void PostCardsController::applyChanges() {
    // The label takes the typed words before it is shown, because the controls are hidden for the
    // capture.
    ScreenshotText->text = UserText->text;
    showEditControls(false);
    run(CreateScreenshot(Shot::EditedCard));
}

void PostCardsController::sharePostCard() {
    if (Sceenshot.empty()) return;
    share("PellorPop");
    PostWindow->HideWindow();
}

void PostCardsController::CLoseScreenshotWindow() {
    // The back key leaves the editor first.
    if (EditWindow->isActive()) return EditWindow->setActive(false);
    // The picture is dropped only here, when the window itself closes. Leaving the editor keeps it
    // for sharing.
    PostWindow->HideWindow();
    Sceenshot = {};
}

void PostCardsController::share(const char* subject) {
    // Moving the bitmap out leaves `Sceenshot` empty, so a second call shares nothing.
    if (!Sceenshot.empty()) sharing::picture(std::exchange(Sceenshot, {}), subject);
}

void PortraitImageController::ChangeCatImage() {
    Portrait->picture = catPortrait(equippedCat());
}
