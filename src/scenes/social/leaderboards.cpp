// The leaderboard of a level, in its two shapes, and the ranking of the friends.

#include "map/screen_fitting.h"
#include "online/play_fab_manager.h"
#include "online/scores/leaderboard_panels.h"
#include "online/scores/level_leaderboards.h"
#include "online/scores/play_fab_leaderboards.h"
#include "scenes/kit/kit.h"
#include "scenes/map/map_menus.h"
#include "scenes/social/social.h"
#include "ui/screen_translators.h"

using kit::Hue;
using kit::Node;

namespace social {
namespace {

// Builds the leaderboard of a level twice, as a strip at the bottom and a column at the left, and
// a separate ranking window. One PlayFabLeaderboards component serves both panels: furnish gives
// it, for each panel, a list per view together with the function that builds an entry in that
// shape. The ranking has its own component and a wider entry. All three entry builders fill the
// same LeaderboardItemPF fields, so score data can be written without knowing the shape.
constexpr Vec2 stripSize{1040, 390};
constexpr Vec2 columnSize{580, 900};
constexpr Vec2 tileSize{186, 270};

/// The place, on a plain disc or on one of the medals.
Node addPlace(Node card, LeaderboardItemPF& row, float side) {
    // One picture per medal slot: the loop runs over row.medals, which must not have more entries
    // than this array.
    constexpr const char* medalArt[] = {"online/medal_1", "online/medal_2", "online/medal_3"};
    const Node place = card.icon("Place", "online/medal_none", side);
    // The medals are stacked hidden on the plain disc, so a place without a medal needs nothing
    // switched.
    for (size_t i = 0; i < row.medals.size(); ++i)
        row.medals[i] = place.icon("Medal", medalArt[i], side).at(anchor::center).hidden();
    // Everything scales with the side. At 84 the text is about 37 high in a box of 52 by 50,
    // raised by about 6. It is created after the medals so that it lies over them.
    row._rank =
        place.title("Rank", {}, side * 0.44f).size(side * 0.62f, side * 0.6f).at(anchor::center, {0, side * 0.07f});
    return place;
}

LeaderboardItemPF& beginRow(Node card) {
    auto& row = card.add<LeaderboardItemPF>();
    // Created before the rest of the entry, so that the picture and the texts come to lie over the
    // highlight.
    row._frameMe = card.sheet("Me").framed("ui/card_selected").hidden();
    return row;
}

/// For the strip that runs across the screen.
void buildTile(Object& object) {
    const Node card = kit::into(object).card().size(tileSize.x, tileSize.y).gap(0).pad({10, 10, 18, 28});
    LeaderboardItemPF& row = beginRow(card);
    row._profilePic = card.icon("Picture", "online/nobody", 126);
    row._username = card.label("Name", {}, 34).size(162, 48);
    row._score = card.heading("Score", {}, 36).size(162, 44);
    // Hung on the card's top left corner here, whereas the two row shapes let the place stand as
    // their first element.
    addPlace(card, row, 84).at(anchor::topLeft, {34, -40});
}

/// For the column beside the window.
void buildLine(Object& object) {
    const Node card = kit::into(object).card().asRow().fill().gap(12).pad({16, 18, 12, 24});
    LeaderboardItemPF& row = beginRow(card);
    addPlace(card, row, 92);
    row._profilePic = card.icon("Picture", "online/nobody", 104);
    const Node words = card.column("Words").fill().gap(0).align(anchor::left);
    row._username = words.label("Name", {}, 38).size(230, 52).align(anchor::left);
    row._score = words.heading("Score", {}, 38).size(230, 48).align(anchor::left);
}

/// For the ranking's window.
void buildWideLine(Object& object) {
    const Node card = kit::into(object).card().asRow().fill().gap(18).pad({22, 30, 14, 26});
    LeaderboardItemPF& row = beginRow(card);
    addPlace(card, row, 104);
    row._profilePic = card.icon("Picture", "online/nobody", 116);
    // The width starts at 0 and fill hands it what the place, the picture and the score leave free
    // in the row.
    row._username = card.label("Name", {}, 46).size(0, 70).fill().align(anchor::left);
    row._score = card.title("Score", {}, 60).size(130, 80);
}

Node addInviteRow(Node list, Ref<PlayFabManager> account, bool across) {
    const Node card = list.card("InviteRow").asRow().gap(14).pad({20, 20, 16, 28});
    // In the strip the card matches the height of a tile, 270; in the column it takes the width of
    // the list.
    across ? card.height(tileSize.y) : card.fill();
    card.icon("Picture", "online/friends", 150);
    const Node offer = card.column("Offer").gap(8);
    offer.label("Note", "playFriends", 34).size(290, 90);
    addInviteButton(offer, account);
    return card;
}

/// After the rivals, on the story map: real friends are one login away.
Node addConnectionRow(Node list, PlayFabManager& account, bool across) {
    const Node card = list.card(across ? "ConnectionItemH" : "ConnectionItemV");
    if (across)
        card.size(tileSize.x, tileSize.y).gap(12).pad({10, 10, 18, 28});
    else
        card.asRow().fill().gap(14).pad({16, 18, 12, 24});
    card.icon("Picture", "online/friends", across ? 140 : 120);
    card.heading("Label", "conect", across ? 36 : 44).size(across ? 162 : 300, 60);
    // Both searches walk up from the list and are dereferenced at once, so this row may only be
    // built beneath a COPPAMap and a WindowAnimation. The caller's test for a world keeps it to
    // the map.
    list->findAbove<COPPAMap>()->otherButtons.push_back(card);
    return card.closes(list->findAbove<WindowAnimation>()->object())
        .onClick(account, &PlayFabManager::FacebookConnect_bttn);
}

// Called once per shape. It must fill every list of the panel, because both shapes are driven by
// the same component.
PlayFabLeaderboards::Panel furnish(Node panel, PlayFabLeaderboards& boards, Ref<PlayFabManager> account, bool across) {
    constexpr const char* viewNames[] = {"Rivals", "Friends", "Everyone"};
    // The strip gives 1040 - 24 = 1016 by 270 + 28 = 298, the column 580 - 30 = 550 by 900 - 190 =
    // 710. The column's rivals list grows to 806 further down.
    const Vec2 room = across ? Vec2(stripSize.x - 24, tileSize.y + 28) : columnSize - Vec2(30, 190);
    panel.framed("ui/window").blocking();

    PlayFabLeaderboards::Panel made;
    // The index doubles as the TypeLeaderboard value, so viewNames has to keep the order of that
    // enum and cover each list.
    for (size_t view = 0; view < made.lists.size(); ++view) {
        const Node list = panel.list(viewNames[view], room.x, room.y).dock(anchor::top, {0, across ? 62.f : 66.f});
        if (across)
            list.asRow().gap(12).pad({18, 14});
        else
            list.gap(8).pad({18, 14});
        // Replaces the whole entry with an empty last row, so it has to come before the lines that
        // may set lastRow.
        made.lists[view] = {list.content(), {"Entry", across ? buildTile : buildLine}, {}};
        using enum PlayFabLeaderboards::TypeLeaderboard;
        const auto type = static_cast<PlayFabLeaderboards::TypeLeaderboard>(view);
        if (type == Friends) made.lists[view].lastRow = addInviteRow(list, account, across);
        // The account may be null, hence the test before its world is read; without either, the
        // rivals list simply ends after its entries.
        if (type == Local && account && account->world)
            made.lists[view].lastRow = addConnectionRow(list, *account, across);
        // Among the rivals there is no tab to leave room for.
        if (!across && type == Local) list.height(room.y + 96);
        // All views start hidden, as does the message below, leaving it to the component which one
        // appears.
        list.hidden();
    }

    made.message = panel.label("Message", "LeadInvite").maxWidth(room.x - 80).at(anchor::center).hidden();

    const Node ribbon = panel.ribbon("Heading", "LeadClas", Hue::Teal).scaled(0.66f);
    across ? ribbon.at(anchor::topLeft, {270, -4}) : ribbon.at(anchor::top, {0, -4});
    const Node tab = panel.button("ViewTab", {}, Hue::Orange).small();
    // The tabs of both panels call the same method on the shared component, so a switch of view is
    // not tied to one shape.
    tab.onClick(boards, &PlayFabLeaderboards::tabGlobal);
    across ? tab.dock(anchor::topRight, {40, -52}) : tab.dock(anchor::bottom, {0, 22});
    made.tabLabel = tab;
    return made;
}

} // namespace

LeaderboadsUIManager& addLeaderboards(Node parent, Object& holder, Ref<PlayFabManager> account) {
    auto& boards = holder.add<PlayFabLeaderboards>();
    // Each panel moves within a place of its own, which the fitting to tall screens may shift.
    const Node strip = parent.box("StripPlace").at(anchor::bottom).box("LeaderboardStrip", stripSize.x, stripSize.y);
    // The offset of 390 / 2 + 44 = 239 leaves the lower edge 44 above the outer place. Shifting
    // that place moves the panel without touching this offset.
    strip.at(anchor::center, {0, stripSize.y / 2 + 44});
    const Node column = parent.box("ColumnPlace").at(anchor::left).box("LeaderboardColumn", columnSize.x, columnSize.y);
    // Likewise 580 / 2 + 40 = 330 sets the left edge 40 to the right of its place, and 20 lowers
    // the column a little.
    column.at(anchor::center, {columnSize.x / 2 + 40, -20});
    boards.panels = {furnish(strip, boards, account, true), furnish(column, boards, account, false)};

    auto& manager = holder.add<LeaderboadsUIManager>();
    manager.m_leaderboardHorizontal = strip;
    manager.m_leaderboardVertical = column;
    return manager;
}

void addRanking(MapScene& map, PlayFabManager& account) {
    auto& words = map.hud.get<FBTextTranslate>();
    const kit::Window window = map.hud.window("RankingWindow", "class").hue(Hue::Teal);
    // The login offer and the ranking column are siblings in the window, and the account holds
    // both so that it can exchange them.
    account.btnLogin = addLoginOffer(window, window, account, "playFriends");

    const Node page = window.column("Ranking").gap(14);
    account.pnl_Social = page;
    const Node table = page.column("Table").gap(10).hidden();
    auto& ranking = table.add<LevelLeaderboards>();
    ranking.amigostxt = table.label("Heading", {}, 52);
    // With no gap the headings span 170 + 400 + 170 = 740, within the 800 wide list below.
    const Node headings = table.row("Headings").gap(0);
    ranking.lugartxt = headings.heading("PlaceHeading", {}, 38).size(170, 50);
    ranking.nombretxt = headings.heading("NameHeading", {}, 38).size(400, 50);
    ranking.niveltxt = headings.heading("LevelHeading", {}, 38).size(170, 50);
    const Node list = table.well("Well").pad(10).list("List", 800, 900);
    map.hud.get<CameraSelection>().tallPanels.emplace_back(list.widget());

    // A child of the list, so it scrolls with the entries, yet passed on separately because
    // buildWideLine does not make it.
    const Node invite = list.card("InviteRow").asRow().fill();
    words.inviteTextLLB = invite.label("Note", {}, 36).size(420, 110).align(anchor::left);
    addInviteButton(invite, account);
    // Has to be set before the table is first switched on, since that is when the component starts
    // to ask for data.
    ranking.list = {list.content(), {"Entry", buildWideLine}, invite};
    // Not before the window opens, since it asks the backend each time it is switched on.
    window.animation().opening.connect(ranking, [table] { table->setActive(true); });

    const Node tile = mapMenus::menuButton(map, "RankingButton", "icons/ranking", {}).opens(window);
    map.hud.get<BottomBarTranslation>().RankingText = tile;
    map.hud.get<COPPAMap>().otherButtons.push_back(tile);
}

} // namespace social
