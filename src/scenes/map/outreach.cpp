// What the settings offer beyond the game: notifications, reward codes, sharing, our pages, a rating and a mail.

#include "map/screen_fitting.h"
#include "online/feedback.h"
#include "online/game_center_manager.h"
#include "online/notifications_system.h"
#include "online/reward_codes.h"
#include "online/sharing.h"
#include "platform/settings.h"
#include "scenes/cats/cat.h"
#include "scenes/economy/economy.h"
#include "scenes/kit/kit.h"
#include "scenes/map/map_menus.h"
#include "storage/save_format.h"
#include "ui/manager_window.h"
#include "ui/screen_translators.h"

using kit::Hue;
using kit::Node;
using mapMenus::settingsRow;

namespace {

// The explanation is left empty for `TroubleNotice`, so one window can serve several kinds of
// trouble. It is built once for bad codes and once for the mail, the links and the rating.
TroubleNotice& addTroubleNotice(MapScene& map, std::string name, Picture picture) {
    const kit::Window window = map.hud.window(std::move(name), "errorWindow").hue(Hue::Red);
    auto& notice = window.add<TroubleNotice>();
    window.icon("Picture", std::move(picture), 260).bobbing(6);
    notice.explanation = window.label("Explanation", {}, 48).maxWidth(740);
    window.button("Accept", "ok").closes(window);
    return notice;
}

// The button goes into the settings window, so `addSettings` must have run. The slash lies over
// the bell, and `ChkNotif` holds it as the mark for notifications being off.
void addNotificationSwitch(MapScene& map) {
    const Node button =
        map.hud["SettingsWindow"]["Switches"].roundButton("Notifications", "icons/bell", Hue::Green, 170);
    auto& notifications = button.add<ChkNotif>();
    notifications.noNotif = button.icon("Off", "icons/slash", 144).at(anchor::center, {0, 5});
    button.sound("ui/toggle").onClick(notifications, &ChkNotif::checkNotif);
}

// A code travels from the field to `HttpPasswordRequest`, and the outcome comes back through one
// of two signals to `SafeRequestController`, which holds the windows to show. The request knows
// nothing of the windows except its field.
void addCodes(MapScene& map) {
    Object& holder = map.scene.add("RewardCodes");
    holder.add<Corvane::Http::HttpRequestCore>();
    auto& request = holder.add<HttpPasswordRequest>();
    auto& claims = holder.add<SafeRequestController>();
    request.gameName = "Mitzlings Tumble";
    request.OnRequestSuccess.connect(claims, [&claims](const auto& response) { claims.OnPasswordSuccess(response); });
    request.OnRequestError.connect(claims, [&claims](const char* reason) { claims.OnPasswordError(reason); });

    const kit::Window window = map.hud.window("CodeWindow", "redeem_safe");
    window.showcase("Ticket", "icons/ticket", 220);
    window.label("Explanation", "codePrompt", 48).maxWidth(740);
    // Has to be set before the two lines that reach through it.
    request._inputField = window.field("Code", "codeHint");
    request._inputField->characterLimit = 64;
    // Submitting in the field and pressing the button lead to the same call, which reads the field
    // itself; the submitted text is therefore ignored.
    request._inputField->submitted.connect(request, [&request](const std::string&) { request.OnButtonClick(); });
    window.button("Accept", "ok").onClick(request, &HttpPasswordRequest::OnButtonClick);

    claims.codeWindow = window;
    claims.invalitCuponWindow = addTroubleNotice(map, "InvalidCodeWindow", "contest/torn_ticket");
    // Uses the economy's window for a lost connection instead of building another.
    claims.noInternetWindow = economy::noConnectionWindow(map.hud);
    claims.settingsWinmdow = map.hud["SettingsWindow"];
    settingsRow(map, "Redeem", "icons/ticket", "redeem_safe").onClick(claims, &SafeRequestController::OpenWindow);
}

// Returns the window because the rating question leads on to it. The sender lives on an object of
// its own in the scene and is told when the window closes.
kit::Window addMail(MapScene& map, TroubleNotice& trouble) {
    const kit::Window window = map.hud.window("MailWindow", "mailTitle");
    auto& mail = map.scene.add("FeedbackMail").add<SendMail>();
    window.onClose(mail, &SendMail::close);
    const Node halves = window.split();
    const Node greeting = halves.column("Greeting");
    greeting.icon("Picture", "icons/mail", 200).bobbing(6);
    // Nobody should find out only after writing that no mail can leave.
    greeting.label("Explanation", SendMail::isSetUp() ? "sendMail" : "notInThisCopy", 48).maxWidth(700);
    const Node form = halves.column("Form");
    mail.mailFrom = form.field("From", "mailFromHint", 760);
    mail.mailBody = form.field("Body", "askMail", 760, 5);
    // Laid over the form after its fields and blocking, so the text cannot be changed under the
    // spinner while a mail is on its way.
    const Node onItsWay = form.sheet("OnItsWay").framed("ui/well").blocking().hidden();
    onItsWay.spinner("Spinner").at(anchor::center);
    mail.onItsWay = onItsWay;
    mail.winEmail = window;
    mail.trouble = trouble;
    mail.send = window.button("Send", "send").onClick(mail, &SendMail::sendMail);
    // A second way to the mail, beside the rating; the help window's buttons must exist by now.
    map.hud["HelpButtons"].button("WriteToUs", "mailTitle").small().opens(window);
    return window;
}

// For the story map alone, because it asks for the queue, which the other maps do not have.
void addRating(MapScene& map, kit::Window mail, TroubleNotice& trouble) {
    const kit::Window window = map.hud.window("RateWindow", "RateCal");
    cats::onCanvas(window.topper(250), "Cat", equippedCat(), 330).dock(anchor::bottom, {0, -70});
    const Node stars = window.row("Stars").gap(6);
    for (int count = 0; count < 5; ++count) stars.icon("Star", "icons/star", 132);
    window.label("Question", "RateFun", 52).maxWidth(740);

    auto& rate = window.add<Rate>();
    rate.winEmail = mail;
    rate.trouble = trouble;
    const Node answers = window.split("Answers");
    // Both answers close the window before they act, so the question is not left open behind what
    // follows.
    answers.button("Yes", "RateY").closes(window).onClick(rate, &Rate::RateUs);
    answers.button("No", "RateN", Hue::Blue).closes(window).onClick(rate, &Rate::NoRateUs);
    map.hud.get<iPhoneXUI>().smallWindows.emplace_back(window.animation());
    // When the queue opened the question, either answer closes it and so brings up the next entry;
    // opened from the menu tile, it leaves the queue alone.
    mapMenus::queued(map, "RateUs", window);
    // Handed over as a function, so the save is looked at when the queue asks. A rating given
    // after the map was built still counts.
    mapMenus::queue(map).alreadyRated = [] { return saved::rating.exists(); };

    // The caption stays empty here, as the translator gets the tile's label on the next line.
    const Node tile = mapMenus::menuButton(map, "RateButton", "icons/star", {});
    mapMenus::translator(map).rateUs = tile["Label"];
    // Without a store page to go to, the tile asks the question, whose other answer leads to the mail.
    if (platform::settings().get("storePageUrl").empty()) {
        tile.opens(window);
        return;
    }
    // With a store page set, the tile skips the question. The shortcut gets the shared notice too,
    // as it is the part that has to report trouble here.
    auto& shortcut = tile.add<ForcerateUs>();
    shortcut.trouble = trouble;
    tile.onClick(shortcut, &ForcerateUs::ShowRate);
}

// Two components share the window: the panel handles its opening, closing and invitation text,
// while the links open the pages.
void addFollow(MapScene& map, TroubleNotice& trouble) {
    const kit::Window window = map.hud.window("FollowWindow", "followus");
    auto& panel = window.add<socialbuttonpanel>();
    window.onClose(panel, &socialbuttonpanel::closeclick);
    cats::onCanvas(window.topper(250), "Cat", equippedCat(), 330).dock(anchor::bottom, {0, -70});
    panel.follow = window;
    panel.followtxt = window.label("Invitation", {}, 50).maxWidth(740);

    auto& links = window.add<SocialNetwork>();
    links.trouble = trouble;
    const Node pages = window.row("Pages").gap(18);
    // `key` serves both as the name of the card and as the key of its text, and the member
    // function says which page a press opens. A further page takes one more line below.
    const auto addPage = [&](const char* key, Picture picture, void (SocialNetwork::*open)()) {
        const Node card = pages.card(key).size(250, 270).gap(6).pad({14, 14, 20, 26}).onClick(links, open);
        card.icon("Icon", std::move(picture), 150);
        card.label("Label", key, 38).size(220, 60);
    };
    addPage("followCommunity", "contest/community", &SocialNetwork::Facebook);
    addPage("followNews", "contest/news", &SocialNetwork::Twitter);
    addPage("followPhotos", "contest/photos", &SocialNetwork::Instagram);
    // Goes through the panel's `openWindow` rather than `opens`, so that the panel takes part in
    // the opening as it does in the closing. `finishMenus` looks for this name for the consent
    // rule.
    mapMenus::menuButton(map, "LikeUsButton", "contest/community", "followus")
        .onClick(panel, &socialbuttonpanel::openWindow);
}

} // namespace

// The shared notice is made before the mail, the links and the rating that refer to it, and the
// mail before the rating that leads to it. All maps get the switch, codes, sharing, mail and
// links.
void mapScene::addOutreach(MapScene& map) {
    addNotificationSwitch(map);
    addCodes(map);
    // `finishMenus` finds this button by name and hands it to the consent rule, so the name must
    // stay the same in both places.
    const Node share = settingsRow(map, "ShareButton", "icons/share", "share");
    auto& postCard = share.add<ShareToFriend>();
    postCard.Sceenshot = "contest/post_card";
    share.onClick(postCard, &ShareToFriend::sharePostCard);
    TroubleNotice& trouble = addTroubleNotice(map, "TroubleWindow", "icons/warning");
    const kit::Window mail = addMail(map, trouble);
    addFollow(map, trouble);

    Object& services = map.scene.add("Services");
    services.add<ScreenshotRender>().sizeMultiplier = 2;
    // From here on the story map alone: the two services are not started on the other maps, and
    // the rating needs the queue.
    if (map.kind != MapKind::Story) return;
    services.add<NotificationsSystem>();
    services.add<GameCenterManager>();
    addRating(map, mail, trouble);
}
