// The window in which lives are accepted and sent.

#include "map/screen_fitting.h"
#include "online/account/login_displays.h"
#include "online/friends/inbox_manager.h"
#include "online/friends/send_lifes_manager.h"
#include "online/play_fab_manager.h"
#include "scenes/kit/kit.h"
#include "scenes/map/map_menus.h"
#include "scenes/social/social.h"
#include "ui/screen_translators.h"
#include "ui/side_menus.h"

using kit::Hue;
using kit::Node;

namespace social {
namespace {

// Builds a window with two tabs, one for lives received and one for friends to send lives to, and
// a button in the lives window that leads to the second. Each page carries a manager, which
// receives a row builder and, through addList, its list, empty notice and select-all box. The tab
// toggles switch the pages on and off, and opening the window selects the receive tab. Widgets are
// also handed to shared components on map.hud, and the lives window must already be there for
// addSendButton to find.
constexpr Vec2 listSize{800, 780};

/// A card that is a toggle as a whole. Its words go into "Words".
Node buildLine(Object& object, FriendLine& line) {
    // Fills only the fields of the shared FriendLine base, so both row types can use it after
    // adding their own component.
    const Node card = kit::into(object).card().asRow().fill().gap(20);
    const Node chosen = card.sheet("Selected").framed("ui/card_selected");
    const Node box = card.icon("Box", "ui/checkbox", 80);
    line._profilePic = card.icon("Picture", "online/nobody", 120);
    // Left empty here; both callers look it up by this name to add their texts, so a rename must
    // be made there too.
    card.column("Words").fill().gap(0).align(anchor::left);

    auto& toggle = card.add<Toggle>();
    toggle.sound = "ui/toggle";
    toggle.onMark = chosen;
    // Hidden at first and driven by the changed signal alone, so a row is expected to begin
    // unchosen.
    const Node tick = box.icon("Mark", "icons/tick", 88).at(anchor::center, {8, 8}).hidden();
    // The node is captured by value, because the handler runs long after this local is gone.
    toggle.changed.connect(toggle, [tick](bool on) { tick->setActive(on); });
    line._toggle = toggle;
    return card;
}

void buildFriendLine(Object& object) {
    auto& line = object.add<LifeFriendItem>();
    const Node card = buildLine(object, line);
    line._usernameText = card["Words"].label("Name", {}, 50).size(350, 76).align(anchor::left);
    card.icon("Heart", "icons/heart", 76);
}

void buildReceivedLine(Object& object) {
    auto& line = object.add<LifeFriendReceivedItem>();
    const Node card = buildLine(object, line);
    line._MsgLabel = card["Words"].heading("Heading", {}, 36).size(360, 46).align(anchor::left);
    line._lifeReceivedLabel = card["Words"].label("Message", {}, 34).size(360, 84).align(anchor::left);
    card.roundButton("Discard", "icons/close", Hue::Grey, 72).onClick(line, &LifeFriendReceivedItem::RevokeLive);
}

/// The list, with "SelectAll" and room for a button in its "Foot".
Node addList(MapScene& map, Node page, FriendList& manager, Picture emptyPicture, kit::Words emptyWords) {
    const Node content = page.column("Content").gap(22);
    const Node well = content.well("Well").pad(10);
    const Node list = well.list("List", listSize.x, listSize.y);
    map.hud.get<CameraSelection>().tallPanels.emplace_back(list.widget());
    // The manager gets the list's content node rather than the list, while the empty notice sits
    // beside the list in the well.
    manager.m_parent = list.content();

    const Node empty = well.column("Empty").at(anchor::center).gap(10);
    empty.icon("Picture", std::move(emptyPicture), 160).bobbing(6);
    empty.label("Note", std::move(emptyWords), 40).maxWidth(740).tint(kit::colors::softInk);
    manager.emptyNotice = empty;

    const Node foot = content.row("Foot").width(listSize.x);
    // Capturing the reference is valid after this function returns, since it refers to the
    // component on the page. No on/off value is passed along to SelectAll.
    const Node all = foot.checkbox("SelectAll", kit::plain(" ")).onToggle(manager, [&manager] { manager.SelectAll(); });
    all["Label"].maxWidth(300);
    manager.m_selectAllToggle = all;
    // Takes up the free width of the 800 wide row, so the button that each page adds to the foot
    // afterwards lands at its far end.
    foot.spacer().fill();
    return content;
}

Node addReceivePage(MapScene& map, kit::Window window, PlayFabManager& account) {
    auto& words = map.hud.get<FBTextTranslate>();
    const Node page = window.column("ReceivePage").hidden();
    auto& inbox = page.add<InboxManager>();
    inbox.window = window;
    inbox.line = {"ReceivedLife", buildReceivedLine};
    const Node content = addList(map, page, inbox, "online/letter", "inboxEmpty");
    // The content and the login offer below are siblings on the page, which lets the manager swap
    // one for the other.
    inbox.m_loggedInObj = content;
    words.selectAll1 = content["SelectAll"];
    const Node accept = content["Foot"].button("Accept", {}).onClick(inbox, &InboxManager::AcceptLivesSelected);
    inbox.actButton = accept;
    words.AcceptButtonText = accept;

    // Added to the well after the list and the empty notice, so that it lies over both and blocks
    // them while it shows.
    const Node waiting = content["Well"].sheet("Waiting").framed("ui/well").blocking().hidden();
    waiting.icon("Heart", "icons/heart", 170).at(anchor::center, {0, 70}).pulsing();
    waiting.spinner("Spinner", 90).at(anchor::center, {0, -90});
    inbox.m_LoadingWindow = waiting;

    // The reason stays empty because the translator receives that label two lines below; the send
    // page passes a fixed text key instead.
    const Node offer = addLoginOffer(page, window, account, {});
    inbox.m_loggedOutObj = offer;
    words.get25coinsInboxLifes = offer["Reason"];
    return page;
}

Node addSendPage(MapScene& map, kit::Window window, PlayFabManager& account) {
    auto& words = map.hud.get<FBTextTranslate>();
    const Node page = window.column("SendPage").hidden();
    auto& sender = page.add<SendLifesManager>();
    sender.line = {"FriendLine", buildFriendLine};
    const Node content = addList(map, page, sender, "online/friends", "noFriendsYet");
    // Placed inside the empty notice, so the invitation is visible only together with it.
    addInviteButton(content["Empty"], account);
    sender.m_loggedInObj = content;
    words.selectAll2 = content["SelectAll"];
    const Node send = content["Foot"].button("Send", {}).onClick(sender, &SendLifesManager::SendLifesSelectedFriends);
    sender.actButton = send;
    words.sendButtonText = send;
    sender.m_loggedOutObj = addLoginOffer(page, window, account, "getGif2");
    return page;
}

/// The way from the lives window to the page that sends.
void addSendButton(MapScene& map, kit::Window inbox) {
    const Node lives = map.hud["LivesWindow"];
    const Node video = lives["LifeVideo"];
    const Node button = Node(*video->parent()).button("SendLives", {}, Hue::Pink).fill();
    button.icon("Icon", "online/letter", 96);
    // A new button starts as the last child. With the video at index 2 this moves it to 3,
    // directly after the video, ahead of whatever followed.
    button->setSiblingIndex(video->siblingIndex() + 1);
    mapMenus::translator(map).enviarVidas = button;
    map.hud.get<COPPAMap>().otherButtons.push_back(button);
    // The send tab is requested after opens in the chain, because the opening handler in addInbox
    // selects the receive tab.
    button.closes(lives).opens(inbox).onClick([inbox] { inbox["SendTab"].get<Toggle>().setOn(true); });

    auto& dimmer = map.hud.add<BtnSocialActivation>();
    dimmer.btnEnviar = button;
    // Checked again on each opening of the lives window, not just once when the map is built.
    lives.get<WindowAnimation>().opening.connect(dimmer, [&dimmer] { dimmer.checkConnection(); });
}

} // namespace

void addInbox(MapScene& map, PlayFabManager& account) {
    const kit::Window window = map.hud.window("InboxWindow", kit::plain(" ")).hue(Hue::Pink);
    map.hud.get<iPhoneXUI>().smallWindows.emplace_back(window.animation());
    const Node tabs = window.row("Tabs").fill();
    const Node receiveTab = tabs.tab("ReceiveTab", {}), sendTab = tabs.tab("SendTab", {});

    auto& pages = window.add<changetab>();
    pages.txtbandeja = window.titleLabel();
    pages.txtrecibir = receiveTab;
    pages.txtenviar = sendTab;
    // Both pages must be assigned before a tab fires, since the handlers below dereference them.
    pages.recibir = addReceivePage(map, window, account);
    pages.enviar = addSendPage(map, window, account);

    // A page lists its lines as it is switched on.
    receiveTab.sound({}).onToggle(pages, [&pages](bool on) {
        // Runs while the page is still inactive; the activation follows. Switching off skips this
        // call and only hides the page.
        if (on) pages.onrecibir();
        pages.recibir->setActive(on);
    });
    sendTab.sound({}).onToggle(pages, [&pages](bool on) {
        if (on) pages.onenviar();
        pages.enviar->setActive(on);
    });
    // A toggle that is already on need not report a change, so the page is activated directly as
    // well as through its tab.
    window.animation().opening.connect(pages, [&pages, receiveTab] {
        receiveTab.get<Toggle>().setOn(true);
        pages.recibir->setActive(true);
    });

    const Node tile = mapMenus::menuButton(map, "InboxButton", "online/letter", "inbox").opens(window);
    map.hud.get<COPPAMap>().otherButtons.push_back(tile);
    addSendButton(map, window);
}

} // namespace social
