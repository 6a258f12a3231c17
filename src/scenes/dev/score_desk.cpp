// The developers' desk for scores. It uses the login that was made on a map.

#include "core/device_change.h"
#include "online/account/login_displays.h"
#include "online/notifications_system.h"
#include "online/play_fab_manager.h"
#include "online/scores/leaderboard_panels.h"
#include "online/scores/play_fab_game_score.h"
#include "online/scores/play_fab_leaderboards.h"
#include "online/scores/sync_devices.h"
#include "platform/clock.h"
#include "scenes/controller.h"
#include "scenes/dev/developer_scenes.h"
#include "scenes/kit/kit.h"
#include "scenes/social/social.h"

using kit::Hue;
using kit::Node;
using kit::plain;

namespace {

// Builds a desk with buttons for trying score submission, reading, merging, leaderboards, sharing
// and notifications by hand. The score and leaderboard components sit on the screen node and take
// their level from the same input field. The buttons mostly call these components directly. The
// template serves the two sliding buttons: it puts a mover on the button, gives it the board and a
// target object, and lets a click start the move.
template <class Slide>
void addSlide(Node button, Node board, float x) {
    auto& slide = button.add<Slide>();
    slide.tablero = board;
    // The target is a sibling of the board, so x is measured in the board's own parent space and
    // the target stays put while the board moves.
    slide.target = board->parent()->addChild("Target", {x, 0, 0});
    button.onClick(slide, &Slide::move);
}

} // namespace

void developer::buildScoreDesk(Scene& scene) {
    addController(scene, "music/map");
    const Node screen = kit::screen(scene);
    screen.background("ui/meadow");
    screen.add<DeviceChange>();
    const kit::Window desk = screen.panel("Desk", plain("Scores"));
    desk.oriented([desk](Node, bool landscape) { desk.headroom(0, landscape ? 0 : 440); });
    const Node board = screen.sheet("Board");
    LeaderboadsUIManager& panels = social::addLeaderboards(board, screen.object(), {});
    // This looks a component up instead of adding one, so it must already be on the screen. Keep
    // it after addLeaderboards, which is handed the screen's object.
    auto& boards = screen.get<PlayFabLeaderboards>();
    auto& scores = screen.add<PlayFabGameScore>();

    const Node fields = desk.row("Fields");
    // One field is assigned to both components, so a level typed once counts for submitting and
    // for showing the board.
    boards.m_levelInput = scores._levelInputField = fields.field("Level", "leadlevel", 380);
    scores._scoreInputField = fields.field("Score", "hScoreLabel", 380);

    const Node buttons = desk.grid("Buttons", 3);
    const auto button = [&](const char* name) {
        return buttons.button(name, plain(name), Hue::Blue).small().width(270);
    };
    button("Submit").onClick(scores, &PlayFabGameScore::SubmitScoreBttn);
    button("Read").onClick(scores, &PlayFabGameScore::GetPlayerScoreBttn);
    button("Merge").onClick(scores, &PlayFabGameScore::GetAllScoresBttn);
    auto& sync = screen.add<SyncDevices>();
    // A click calls API_getScores afresh and hands the result to run on the same component.
    button("Sync").onClick(sync, [&sync] { sync.run(sync.API_getScores()); });
    button("Show").onClick(boards, &PlayFabLeaderboards::UpdateLeaderBoardsBttn);
    button("Refresh").onClick(panels, &LeaderboadsUIManager::refreshLeaderboards);
    button("Message").onClick(boards, &PlayFabLeaderboards::ShowPlayWithFriendsMsg);
    button("Friends").onClick(boards, &PlayFabLeaderboards::HidePlayWithFriendsMsg);
    button("Post").onClick([] { PlayFabGameScore::Share(); });
    button("Link").onClick(PlayFabGameScore::ShareLink);
    // Away aims the board at x = 2000 and Return brings it back to x = 0.
    constexpr float outOfSight = 2000;
    addSlide<hideLeaderBoard>(button("Away"), board, outOfSight);
    addSlide<ShowLeaderBoard>(button("Return"), board, 0);
    button("Minute").onClick(NotificationsSystem::notificationMin1);
    // The time is worked out at the click, not while the desk is built: pressed at 14:20, it asks
    // for 15:20.
    button("Hour").onClick(
        [] { NotificationsSystem::notificationLauncher(platform::clock().now() + TimeSpan::fromHours(1), "Test"); });
    button("Map").onClick([] { scenes::load("Map"); });
    desk.add<GetDataLink>().texto = desk.label("LinkName");
}
