// What opens and closes a level: the goal window, the show of a win, and the window of the pause and the result.

#include "board/cube_shape.h"
#include "economy/cat_celebration_gift.h"
#include "engine/draw/particle_system.h"
#include "level/effects/screens.h"
#include "level/game_huds.h"
#include "level/hint.h"
#include "level/hud_pieces.h"
#include "level/pickups/companions.h"
#include "level/qi_end_game_sprite_switch.h"
#include "scenes/album/album_scene.h"
#include "scenes/cats/cat.h"
#include "scenes/cats/mascot.h"
#include "scenes/economy/pickups.h"
#include "scenes/level/goal_panel.h"
#include "scenes/level/hud.h"
#include "ui/fader.h"

using kit::Hue;
using kit::Node;
using kit::plain;

namespace {

/// The goal panel is built large, for its own window; the pause window takes it in at half that size.
constexpr float goalSide = 250;
// A goal at half of 250 is 125 high, so it fits the height of 190. The exchange hint is given the
// same room as the goals, so that either can stand in the well.
constexpr Vec2 goalsRoom{760, 190};
constexpr Vec2 itemRoom{760, 250};
constexpr float catHeight = 320;

// Fills the left half with parts for the pause and for the result together. The big stars, the
// cheering cat and the end figure start out of sight and are brought in through the fields of
// `hud`.
void addSummary(Node column, GameHuds& hud) {
    const Node summary = column.grid("Summary", 2).gap(20);
    hud.testParent = summary;
    // Overrides the gap of 20 between the columns and leaves it between the rows. The orientation
    // is ignored, so portrait and landscape both get 60.
    summary.oriented([](Node node, bool) { node.get<Layout>().spacing.x = 60; });
    const Node earned = summary.row("StarsLine").gap(14);
    const Node row = earned.box("StarRow", 290, 110);
    row.add<StarsCounterScript>();
    for (int i = 1; i <= 3; ++i) {
        // With i from 1 to 3 the offsets are -96, 0 and 96. The filled star is added after the
        // empty one at the same spot and covers it, so hiding star 3 uncovers the empty one
        // beneath.
        row.icon("Empty", "icons/star_empty", 100).at(anchor::center, {96 * (i - 2), 0});
        row.icon(std::to_string(i), "icons/star", 100).at(anchor::center, {96 * (i - 2), 0});
    }
    hud.starRow = row;
    hud.starsText = earned.label("Label", {}, 50);
    hud.charsText = summary.amount("CharsLine", "items/voodie");
    hud.wavesText = summary.amount("WavesLine", "icons/flag");
    hud.winersText = summary.amount("WinnersLine", "icons/crown");

    const Node stars = column.stars("ResultStars", 3, 190).hidden();
    hud.starsBG = stars;
    // Built at 190 and shown at 0.6 of that, which is 114.
    stars.scaled(0.6f).add<ScaleRewardStars>();
    // The names count from 1, so index 0 is "Star1". A scale of 0 keeps the lit star unseen until
    // it is animated. The array may not be longer than the three stars built above.
    for (std::size_t i = 0; i < hud.starAnims.size(); ++i)
        hud.starAnims[i] = stars["Star" + std::to_string(i + 1)]["Lit"].scaled(0);
    hud.starSparkles = pickups::sparkleBurst(70);

    // The box is 340 high, as is the end figure below, so the column keeps its height when one
    // takes the place of the other.
    const Node winner = column.box("Winner", 420, catHeight + 20).behind().hidden();
    winner.icon("Rays", "ui/rays", 480).tint(kit::colors::gold).spinning();
    cats::onCanvas(winner, "CheeringCat", equippedCat(), catHeight, "Cheer_v2").dock(anchor::bottom);
    // The list is appended to, and `addPauseWindow` has put the confetti in before this runs, so
    // the cat comes after it.
    hud.winDecorations.push_back(winner);
    hud.spriteSwitch = cats::addEndGameFigure(column, catHeight + 20);
    hud.spriteSwitch->object().setActive(false);
    hud.EndlessRewardImg = column.showcase("EndlessReward", "icons/coins_4", 220);
}

// Fills the right half: the message and the score, then a well that holds the goals, an item card
// and the hint of an exchange from silver to gold.
void addAccount(Node column, GameHuds& hud) {
    hud.messageText = column.label("Message", {}, 48).maxWidth(720).hidden();
    hud.resultPoints = column.heading("ResultScore", {}, 56).hidden();
    const Node well = column.column("GoalsWell").pad({20, 26}).gap(12);
    hud.conditionsBackPanel = well.sheet("BackPanel").framed("ui/well");
    hud.objectivesLabel = well.heading("Objectives", "objectives");
    // An empty room that marks where the goal panel goes when this window takes it in. Its scale
    // applies to the content too: a goal of 125 shows at about 144.
    hud.initialConditionPosition = well.box("GoalsRoom", goalsRoom.x, goalsRoom.y).scaled(1.15f);
    hud.rewardReader = albumScene::addItemCard(well, itemRoom);

    const Node exchange = well.box("RewardResultHint", goalsRoom.x, goalsRoom.y).hidden();
    const Node silver = exchange.tile("Silver", "hud/silver_coin", plain(0)).at(anchor::center, {-150, 0});
    // The arrow belongs to the silver tile, which stands at -150, so an offset of 150 puts it in
    // the middle of the box. It is shown and hidden together with that tile.
    silver.icon("Arrow", "icons/arrow_right", 80).at(anchor::center, {150, 0});
    const Node gold = exchange.tile("Gold", "icons/coin", plain(0)).at(anchor::center, {150, 0});
    hud.rewardResultHint = exchange;
    // One tile goes into two fields, as does the gold one below; hiding it through either field
    // hides picture and number at once.
    hud.rewardResultSilverHintImage = silver;
    hud.rewardResultSilverHintLabel = silver;
    hud.rewardResultGoldHintImage = gold;
    hud.rewardResultGoldHintLabel = gold;
}

/// A button whose sign stands before its caption.
Node signedButton(Node parent, std::string name, kit::Words caption, Picture sign, Hue hue) {
    const Node button = parent.button(std::move(name), std::move(caption), hue).font(52).pad({36, 40, 12, 30});
    // The fixed size keeps signed buttons equal in width whatever the length of their translated
    // captions.
    button.widget().size = {330, 146};
    // The button makes its caption first, so the icon has to be moved ahead of it to stand on its
    // leading side.
    button.icon("Icon", std::move(sign), 70).behind();
    return button;
}

// Four sets of buttons share the row "Options": the pair for the pause, the win options, the
// choice to double, and the claim after doubling. The last three start hidden. One set must be
// hidden before another is shown, or they stand side by side.
void addChoices(Node window, GameHuds& hud) {
    const Node choices = window.split("Choices");
    hud.unpauseButon = choices.button("Continue", "continue").width(560).onClick(hud, &GameHuds::onContinue);

    const Node row = choices.row("Options").gap(18);
    hud.exitButon = signedButton(row, "Home", "map", "icons/home", Hue::Blue).onClick(hud, &GameHuds::onHome);
    hud.repeatButon =
        signedButton(row, "Repeat", "replay", "icons/repeat", Hue::Orange).onClick(hud, &GameHuds::onRepeat);

    const Node won = row.row("WinOptions").hidden();
    hud.winOptions = won;
    // `onHome` also serves the Home button and both claim buttons, so claiming a reward leaves the
    // level by the same path.
    hud.mapOption = won.roundButton("ToMap", "icons/home", Hue::Blue, 150).onClick(hud, &GameHuds::onHome);
    hud.fbOptions = signedButton(won, "Share", "shareFB", "icons/share", Hue::Blue).onClick(hud, &GameHuds::onShare);
    hud.next = won.button("Next", "next").onClick(hud, &GameHuds::onNext).pulsing();

    const Node both = row.row("ClaimDoubleOptions").hidden();
    both.button("Claim", "claim").onClick(hud, &GameHuds::onHome);
    signedButton(both, "Double", "double", "icons/video", Hue::Purple).onClick(hud, &GameHuds::getDoubleReward);
    hud.claimDoubleOptions = both;
    // It stands outside `ClaimDoubleOptions`, so that it can appear once that pair is hidden.
    const Node claimed = row.button("ClaimDoubled", "claim").onClick(hud, &GameHuds::onHome).hidden();
    hud.claimOptions = claimed;
    hud.claimText = claimed;
}

/// One shower over the whole screen.
Node addConfetti(Node ui) {
    // The source sits 40 above the top edge, so that the pieces come into view already falling.
    const Node source = ui.box("Confetti").at(anchor::top, {0, 40}).onLayer(kit::layer::effects).hidden();
    ParticleSettings& shower = source.add<ParticleSystem>().settings;
    // The confetti picture is listed twice to make it more frequent than the star.
    shower.pictures = {"fx/confetti", "fx/confetti", "fx/star"};
    // The colours are those of the cubes, so a change of the cubes' palette reaches the confetti
    // too.
    shower.colors.assign(std::begin(cube::colors), std::end(cube::colors));
    shower.duration = 1.6f;
    // At 90 a second for 1.6 seconds, one shower is about 144 pieces. By speed and lifetime alone
    // the slowest fall 380 * 2.2 = 836 and the fastest 760 * 3 = 2280.
    shower.rate = 90;
    shower.shape = ParticleSettings::Shape::Box;
    shower.boxSize = {2000, 0, 0};
    shower.direction = {0, -1, 0};
    shower.speed = {380, 760};
    shower.lifetime = {2.2f, 3};
    shower.size = {30, 48};
    shower.rotation = {0, 360};
    shower.spin = {-200, 200};
    shower.flutter = {0.6f, 1.6f};
    return source;
}

} // namespace

void levelScene::addGoalWindow(Node ui, GameHuds& hud) {
    // The veil is made before the window, so that it lies behind it, and it blocks touches meant
    // for the board.
    hud.alphaBackground = ui.veil("AlphaBackground", kit::colors::ink.withAlpha(0.4f)).blocking().hidden().add<Fader>();

    const kit::Window window = ui.panel("GoalWindow", "objectives");
    hud.initialWindowConditions = window.hidden();
    hud.objectivesTempLabel = window.titleLabel();
    cats::onCanvas(window.topper(250), "Cat", equippedCat(), 330).dock(anchor::bottom, {0, -70});

    // The scale shrinks the goals with the room: 250 becomes 170 here, while the panel itself
    // stays at full size for its later move.
    const Node room = window.box("GoalsRoom", 800, 230).scaled(0.68f);
    const Node panel = addGoalPanel(room, "Goals", goalSide).at(anchor::center);
    hud.initialContionManager = panel;
    // Made as large as a goal and placed in the same panel, so that it lines up with the goals
    // when it is shown.
    const Node coins = panel.tile("RewardHintWindow", "hud/silver_coin", plain(0), goalSide).hidden();
    hud.rewardHintWindow = coins;
    hud.rewardHintWindowLabel = coins;
}

void levelScene::addWinShow(Node ui, GameHuds& hud) {
    hud.celebrationGift = cats::addCelebration(ui);
    // Hidden and at scale 0, so showing it isn't enough: its scale has to be raised too.
    const Node logo = ui.box("GameLogo").at(anchor::center, {0, 100}).scaled(0).hidden();
    logo.icon("Rays", "ui/rays", 1900).tint(kit::colors::gold).spinning();
    logo.image("Logo", "startup/logo", 1400, 1000);
    hud.gameLogo = logo;

    // It comes after the celebration and the logo, so that it lies over them and gets the tap. The
    // label is its child and appears with it.
    const Node skip = ui.tapArea("Skip").onClick(hud, &GameHuds::skipEnding).hidden();
    hud.skipButton = skip;
    // In landscape it stands over the news of an achievement.
    hud.tapToSkipTxt =
        skip.title("Label", {}, 60).at(anchor::bottom, {0, 120}).landscapeAt(anchor::bottom, {0, 196}).pulsing();
}

// One window serves the pause and the result, so it is built with the parts of both, and
// `GameHuds` switches between them by the fields set here.
void levelScene::addPauseWindow(Node ui, GameHuds& hud) {
    const kit::Window window = levelWindow(ui, "PauseWindow", "pause").onClose(hud, &GameHuds::closePause);
    // The advertising banner stands over it, and in portrait the news of an achievement too.
    window.oriented([window](Node, bool landscape) { window.headroom(landscape ? 70 : 220); });
    // The confetti hangs from `ui` rather than from the window, so the window's frame doesn't
    // bound it and its opening doesn't move it.
    hud.winDecorations.push_back(addConfetti(ui));
    hud.pauseWindow = window;
    hud.titleText = window.titleLabel();
    hud.closeButon = window.closeButton();
    const Node sound = window.iconToggle("SoundToggle", "icons/sound").at(anchor::topLeft, {30, -24}).scaled(0.8f);
    // The handler passes no state on, so `onSound` must work out for itself whether the sound is
    // on.
    hud.soundButton = sound.onToggle(hud, [&hud] { hud.onSound(); });

    hud.statusText = window.label("Status", {}, 60);
    const Node halves = window.split();
    addSummary(halves.column("Outcome").gap(18), hud);
    addAccount(halves.column("Account").gap(18), hud);
    addChoices(window, hud);
}
