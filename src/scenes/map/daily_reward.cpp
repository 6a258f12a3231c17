// The daily reward on the story map: its window, the loyalty medals, and the promotion.

#include "data/wording.h"
#include "economy/rewards/daily_displays.h"
#include "economy/rewards/daily_reward_controller.h"
#include "economy/rewards/loyalty.h"
#include "economy/roulette/decorations.h"
#include "engine/draw/sprite_renderer.h"
#include "level/pickups/pickup_animations.h"
#include "scenes/economy/economy.h"
#include "scenes/economy/prize_wheel.h"
#include "scenes/kit/kit.h"
#include "scenes/map/map_menus.h"
#include "storage/sql_query.h"
#include "ui/album/album_notifications.h"
#include "ui/manager_window.h"

using kit::Hue;
using kit::Node;
using kit::plain;

namespace {

// Builds the daily reward and ties its parts to one `DailyRewardController`. The main window shows
// a wheel beside a box per day; `layOut` fills both each time it opens, so the building code
// leaves them without gifts. Tapping a box opens a second window with that day's gifts, and the
// medal on the map opens a third about loyalty. The controller joins the map's window queue under
// its tag. Order matters in `addDailyReward`: the details come before the boxes that refer to
// them, and the information window before the medal that adds a text to it.
constexpr float wheelScale = 0.72f;
constexpr Vec2 boxSize{196, 250};
constexpr float boxGap = 14;
constexpr int lastDay = loyalty::days - 1;

// Levels count from 1 but the list from 0, so the medal of level 1 is at index 0.
std::vector<Picture> medals() {
    std::vector<Picture> pictures;
    for (int level = 1; level <= loyalty::levels; ++level)
        pictures.emplace_back("loyalty/medal_" + std::to_string(level));
    return pictures;
}

kit::Window addInformation(Node hud, DailyRewardController& daily) {
    const kit::Window window = hud.window("LoyaltyWindow", plain(" ")).hue(Hue::Teal);
    window.onClose(daily, &DailyRewardController::HideInfoWindow);
    auto& words = window.add<InfoDailyText>();
    words.LoyalText = window.titleLabel();

    const Node showcase = window.showcase("Badge", medals().front(), 240);
    auto& badge = showcase.add<PromotedWindow>();
    badge.badgeIcons = medals();
    badge.bagdeImage = showcase["Icon"];
    // The level is read on each opening, so the badge follows a promotion that happened while the
    // map was open. The + 1 turns the result of `medalOf` into the number that `WindowShow` is
    // given.
    window.animation().opening.connect(badge, [&badge] { badge.WindowShow(loyalty::medalOf(loyalty::level()) + 1); });
    window.animation().closing.connect(badge, [&badge] { badge.disapear(); });

    words.InfoOne = window.heading("Heading");
    const Node row = window.well("Medals").asRow().gap(6);
    for (const Picture& medal : medals()) words.MedalImages.push_back(row.icon("Medal", medal, 122));
    // The first of two texts in this list; `addMedal` appends the subtitle of the promotion.
    words.promises.push_back(window.label("Text").maxWidth(760));
    return window;
}

DailyPrizes& addDetails(Node hud) {
    using enum TypeOfPresent;
    const kit::Window window = hud.window("DailyPrizeWindow", "Gift_b").hue(Hue::Orange);
    auto& details = window.add<DailyPrizes>();
    // `onClose` is given the whole job here: the details are told first, then the window is
    // hidden.
    window.onClose(details, [&details, window] {
        details.CloseWidow();
        window.animation().HideWindow(true);
    });
    // The pictures are stored without their kinds, so whoever picks one relies on this order.
    // Coins come twice, at index 9 and, with another picture, at index 10.
    for (const TypeOfPresent kind :
         {Escudo, CincoMovimientos, FlechasBombas, Avion, Taladro, Varita, TNT, Unicornio, VidasInfinitas, Monedas})
        details.PrizesIcons.push_back(economy::pictureOf(kind, 2));
    details.PrizesIcons.push_back(economy::pictureOf(Monedas, 3));
    const auto addSign = [](Node picture) {
        return picture.icon("Unlimited", "icons/infinity", 90).at(anchor::bottomRight);
    };

    const Node one = window.column("OneGift");
    const Node picture = one.showcase("Picture", "icons/gift", 240)["Icon"];
    details.SmallGiftWindow = one;
    details.SmallGiftImage = picture;
    details.InfinitySingSmall = addSign(picture);
    details.quantityText = one.heading("Name").maxWidth(760);
    details.DescriptionText = one.label("Description").maxWidth(760);

    const Node several = window.well("SeveralGifts").asRow().gap(50);
    details.BigGiftWindow = several;
    // There are as many columns as the last day of week 1 has gifts.
    for (std::size_t i = 0; i < loyalty::ofDay(loyalty::week(1), lastDay).size(); ++i) {
        const Node column = several.column("Gift");
        const Node icon = column.icon("Icon", "icons/gift", 190);
        // The three lists grow together, so that one index means the same gift in each.
        details.BigGiftImages.push_back(icon);
        details.InfinitySingBig.push_back(addSign(icon));
        details.BugquantityTexts.push_back(column.heading("Amount"));
    }
    return details;
}

Node addDayBox(Node row, int day, DailyRewardController& daily, DailyPrizes& details) {
    // The last box spans two and the gap between them: 2 * 196 + 14 = 406. In a week of seven days
    // the lower row is then 2 * 196 + 406 + 2 * 14 = 826 wide, the same as four boxes with three
    // gaps above.
    const float width = day == lastDay ? 2 * boxSize.x + boxGap : boxSize.x;
    const Node box = row.image("Day" + std::to_string(day + 1), "ui/card", width, boxSize.y);
    box.sheet("Today").framed("ui/card_selected");
    box.heading("Name", plain(wording::numbered("loyaltyDay", day + 1)), 34).size(170, 46).dock(anchor::top, {0, 14});
    if (day == lastDay) box.icon("Chest", "icons/chest", 160).at(anchor::center, {-96, -16});
    // In the wide last box the gifts move to the right to leave the left half to the chest.
    prizeWheel::addDisplay(box, "Gifts", 144).at(anchor::center, {day == lastDay ? 92 : 0, -20});
    box.icon("Taken", "icons/tick", 110).at(anchor::center, {0, -6});
    daily.lockedObjects.push_back(box.icon("Lock", "icons/lock", 54).at(anchor::topRight, {-14, -12}));
    // The gifts and the claim button are read at the tap, not now: `ClaimButton` is set only after
    // the boxes are built.
    return box.onClick(daily, [&daily, &details, day] {
        const Gifts gifts = loyalty::ofDay(daily.Gifts, day);
        // A box does nothing while its day has no gifts or the claim button is disabled.
        if (gifts.empty() || !daily.ClaimButton->interactable) return;
        gifts.size() == 1 ? details.ShowSmallWindowPrizes(gifts.front()) : details.ShowBigWindowPrizes(gifts);
        details.object().get<WindowAnimation>().ShowWindow();
    });
}

/// Lays this week's gifts into the boxes, and round the wheel with today's where it will stop.
void layOut(const Gifts& week, const std::vector<Node>& boxes, Node face) {
    const int today = loyalty::day();
    for (int day = 0; day < loyalty::days; ++day) {
        prizeWheel::display(boxes[day]["Gifts"], loyalty::ofDay(week, day));
        // With `today` at 2, box 2 is highlighted, boxes 0 and 1 are ticked, and the later ones
        // show neither mark.
        boxes[day]["Today"]->setActive(day == today);
        boxes[day]["Taken"]->setActive(day < today);
    }
    for (int slot = 0; slot < WheelController::slots; ++slot) {
        // At the winning slot the two slot numbers cancel out and leave `today`; the next slot
        // shows the day after. Adding `days` keeps the sum from going negative, as % would pass
        // the sign on. With seven days and `today` at 6, the slot after the winning one gives (6 +
        // 1 + 7) % 7 = 0, the first day.
        const int day = (today + slot - DailyRewardController::winningSlot + loyalty::days) % loyalty::days;
        prizeWheel::display(prizeWheel::slot(face, slot), loyalty::ofDay(week, day));
    }
}

void addProgress(Node parent, DailyRewardController& daily) {
    const Node line = parent.row("Progress").gap(18);
    daily.LevelImage = line.icon("Medal", medals().front(), 130);
    daily.LevelMedals = medals();
    const Node middle = line.column("Week").gap(6);
    daily.LevelTextinWindow = middle.heading("Caption", {}, 38).maxWidth(540);
    const Node bar = middle.bar("Bar", 540, Hue::Green, 56);
    daily.LevelProgres = bar;
    // The bar runs in days, not in a fraction. The field has to be assigned before it is used
    // here.
    daily.LevelProgres->maxValue = loyalty::days;
    // The count is a child of the bar and so lies on it. Only the first number changes; the "/"
    // and the total are fixed.
    const Node count = bar.row("Count").gap(0).at(anchor::center);
    daily.LevelProgressText = count.title("Days", {}, 40);
    count.title("Of", plain("/" + std::to_string(loyalty::days)), 40);
    line.roundButton("LoyaltyInfo", "icons/info", Hue::Blue, 104)
        .onClick(daily, &DailyRewardController::ShowInfoWindow);
}

/// The medal on the map, and the new one that flies to it.
void addMedal(MapScene& map, DailyRewardController& daily) {
    const Node button = mapMenus::sideButton(map, mapMenus::Side::Left, "LoyaltyUI", medals().front(), "rank");
    button.onClick(daily, &DailyRewardController::ShowInfoWindow);
    // Decided once, when the map is built.
    button->setActive(SqlQuery::getMaxLevel() >= DailyRewardController::firstLevel);
    auto& medal = button.add<MedalController>();
    medal.medalImage = button["Icon"];
    medal.medalsSprites = medals();

    // The button's icon is passed as the place the promotion flies to, so the button has to exist
    // by now.
    daily.promotedPickUp = prizeWheel::addHonour(map.hud, "Promotion", "ui/glow", {}, button["Icon"]);
    daily.promotedPickUp->medalController = medal;
    const Node promotion = daily.promotedPickUp->object();
    // Reads `InfoWindow`, which is why `addInformation` has to come first.
    daily.InfoWindow->object().get<InfoDailyText>().promises.push_back(promotion["Subtitle"]);
    Object& sprite = daily.promotedPickUp->object().child("Body").addChild("Badge");
    auto& badge = sprite.add<BadgePromotion>();
    badge.badgeIcons = medals();
    badge.bagdeImage = sprite.add<SpriteRenderer>();
    badge.bagdeImage->size = Vec2(460);
}

} // namespace

void mapScene::addDailyReward(MapScene& map) {
    Object& keeper = map.scene.add("DailyReward");
    // The tag doubles as the key in the window queue below, so it must be set before that entry is
    // made.
    keeper.tag = DailyRewardController::queueTag;
    auto& daily = keeper.add<DailyRewardController>();
    daily.WindowMan = mapMenus::queue(map);
    daily.WindowMan->windows[keeper.tag] = [&daily] { daily.ShowDailyWindow(); };
    daily.UINotifications = map.scene.get("AlbumNotifications").get<AlbumNotificationsController>();
    daily.Windowsounds = {"economy/daily", "ui/claim"};

    const kit::Window window = map.hud.window("DailyWindow", plain(" ")).hue(Hue::Teal);
    window.onClose(daily, &DailyRewardController::close);
    daily.DailyWindow = window;
    daily.Tittle = window.titleLabel();
    prizeWheel::addSounds(daily, window);

    const Node halves = window.split().gap(24);
    const Node show = halves.column("Show").gap(14);
    // The stand is measured for the wheel as it looks after scaling, with 20 to spare in height.
    const float room = prizeWheel::side * wheelScale;
    const Node wheel = prizeWheel::add(show.box("Stand", room, room + 20), "Wheel").scaled(wheelScale);
    wheel["OuterGlow"].scaled(0.8f);
    daily.wheelCont = prizeWheel::motorize(wheel, window);
    const Node face = prizeWheel::addFace(wheel, "Face", "wheel/face");
    daily.PlayEveryDay = show.label("Motto", {}, 38).maxWidth(760);

    const Node week = halves.column("Week").gap(boxGap);
    addProgress(week, daily);
    DailyPrizes& details = addDetails(map.hud);
    const Node upper = week.row("Days").gap(boxGap), lower = week.row("Days").gap(boxGap);
    std::vector<Node> boxes;
    boxes.reserve(loyalty::days);
    for (int day = 0; day < loyalty::days; ++day)
        boxes.push_back(addDayBox(day < 4 ? upper : lower, day, daily, details));
    // Runs on every opening, so the gifts and the current day are up to date. `boxes` and `face`
    // are locals and are captured by value; `daily` lives on in the scene.
    window.animation().opening.connect(daily, [&daily, boxes, face] { layOut(daily.Gifts, boxes, face); });

    const Node claim = week.button("ClaimDaily", plain(" ")).width(520);
    // The same tap stops the wheel and makes its lights blink.
    claim.onClick(daily, &DailyRewardController::StopRoulette)
        .onClick(wheel.get<LightsController>(), &LightsController::BlinkRow);
    daily.ClaimButton = claim;
    daily.ClaimText = claim;
    daily.closeButton = window.closeButton();

    // `addMedal` reads this field, so these two lines cannot be swapped.
    daily.InfoWindow = addInformation(map.hud, daily);
    addMedal(map, daily);
}
