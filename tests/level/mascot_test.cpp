/*
 * Builds a small scene with the HUD's cat figures, then checks what they show after direct calls
 * and short waits. A test calls open() first, because that creates the scene and fills the
 * pointers the test goes on to use. After that it triggers a figure, lets game time pass with
 * game.wait, and reads back the pose, the speech or a picture's name. The waits are matched to the
 * lengths of the animations, so a change in their timing can shift the expected results.
 */
#include "scenes/cats/mascot.h"

#include "board/tower_controll.h"
#include "core/game_controll.h"
#include "data/texts.h"
#include "economy/cat_celebration_gift.h"
#include "engine/animation/animator.h"
#include "engine/animation/figure.h"
#include "level/qi_end_game_sprite_switch.h"
#include "level/tiger_control.h"
#include "level/tiger_dialogs.h"
#include "level/tiger_hud_control.h"
#include "playtest/driver.h"
#include "scenes/catalogue.h"
#include "scenes/controller.h"
#include "scenes/kit/kit.h"

#include <gtest/gtest.h>

/// The cats of the HUD, beside a board that never starts.
class MascotTest : public testing::Test {
protected:
    Driver game;
    Ref<TigerControl> mascot;
    Ref<TigerHudControl> megaphone;
    Ref<CatCelebrationGift> celebration;
    Ref<QiEndGameSpriteSwitch> loser;
    Ref<TowerControll> board;

    void open(int selectedCat = 0) {
        catalogue::defineAll();
        scenes::define("Test", [this](Scene& scene) {
            addController(scene).delayStartGame = 0;
            addSoundBank(scene);
            board = scene.add("Board").add<TowerControll>();
            board->setEnabled(false);
            const kit::Node hud = kit::screen(scene);
            mascot = cats::addMascot(hud);
            megaphone = cats::addMegaphoneMascot(hud);
            celebration = cats::addCelebration(hud);
            loser = cats::addEndGameFigure(hud);
        });
        // The preference is written before the scene is loaded, so the cats are built with the
        // chosen one.
        game.run(fmt::format("pref SelectedCat {}\nscene Test\nwait 1", selectedCat));
        GameControll::instance->towerControll = board;
    }
    std::string_view pose() const { return mascot->spineTiger->current(); }
    // A bubble scaled to zero counts as silence, even if its label still holds the last line.
    std::string speech() const {
        return mascot->tigerDialog->object().scale().x > 0 ? mascot->tigerDialog->text->text : "";
    }
    static std::string art(Component& figure, std::string_view part) {
        return figure.object().findDescendant(part)->get<FigurePart>().picture.name();
    }
};

// Cat 24 is worn as chosen, while 18 falls back to cat 0.
TEST_F(MascotTest, WearsTheEquippedCatOrElseTheFirst) {
    open(24);
    EXPECT_EQ(art(*mascot, "Face"), "cats/24/head");
    game.quit();
    open(18);
    EXPECT_EQ(art(*mascot, "Face"), "cats/0/head");
}

TEST_F(MascotTest, PraisesCombosByTheirSize) {
    open();
    for (auto [size, line] : {std::pair{8, 0}, {9, 9}, {16, 9}, {17, 6}, {40, 6}, {41, 7}}) {
        mascot->playCombo(size);
        game.wait(1.2f);
        EXPECT_EQ(speech(), line ? texts::game("NPC_TXT_" + std::to_string(line)) : "") << size;
        game.wait(1.5f);
        EXPECT_EQ(speech(), "");
    }
    mascot->playCombo(50);
    // The flag is raised after the combo is reported but before the wait, so a celebration still
    // pending must give way to it.
    board->endSecuence = true;
    game.wait(1.2f);
    EXPECT_NE(pose(), "Festejo (combo)");
}

TEST_F(MascotTest, AWarningWhileBusyIsDroppedButLeavesItWorried) {
    open();
    mascot->MoveTigerHorizontal();
    // The tap starts a pose that the warning may not interrupt, yet the idle that follows is the
    // worried one.
    game.tap("PetMascot");
    mascot->playLastMoves();
    EXPECT_EQ(pose(), "Idle 4.1");
    game.wait(1.6f);
    EXPECT_EQ(pose(), "Preocuado idle2");
    mascot->playLastMoves();
    EXPECT_EQ(pose(), "Preocuado (pocos movimientos)");
    game.wait(1.6f);
    // The second warning was played in full, so a third leaves the worried idle running.
    mascot->playLastMoves();
    EXPECT_EQ(pose(), "Preocuado idle2");
}

TEST_F(MascotTest, SwapsTwoGoalSlotsOncePerTurnOfTheScreen) {
    open();
    mascot->hint3 = scenes::active().add("Third", {3, 0, 0});
    mascot->hint4 = scenes::active().add("Fourth", {4, 0, 0});
    // Repeated values prove that a second call for the same orientation does not swap again: hint3
    // goes to x 4, stays, returns to 3, stays, and goes to 4.
    for (bool landscape : {false, false, true, true, false}) {
        landscape ? mascot->MoveTigerHorizontal() : mascot->MoveTigerVertical();
        EXPECT_EQ(mascot->hint3->position().x, landscape ? 3 : 4);
    }
}

TEST_F(MascotTest, TheGiftOpensOnlyAfterADance) {
    open();
    // Without a catIn before it, catOut must leave the box shut.
    celebration->catOut();
    game.run("wait 3\nexpect hidden BoxTop");
    celebration->catIn();
    game.wait(2);
    EXPECT_TRUE(celebration->spineCat->current().starts_with("Screen_win_"));
    celebration->catOut();
    game.wait(2.7f);
    EXPECT_EQ(celebration->spineCat->current(), "Blanco");
    EXPECT_TRUE(celebration->boxTop->isActive());
    EXPECT_EQ(celebration->giftBox->scale().x, 0);
    EXPECT_EQ(celebration->flash->color.a, 0);
}

TEST_F(MascotTest, TheOtherCatsPlayTheirParts) {
    open();
    megaphone->playTigerMegaphone();
    game.wait(0.5f);
    EXPECT_EQ(megaphone->spineTiger->current(), "Megafono");
    game.wait(1.5f);
    EXPECT_FALSE(megaphone->spineTiger->isLive());

    loser->SwitchSprites("pool8s");
    EXPECT_EQ(art(*loser, "Held"), "items/pool8");
    loser->SwitchSprites("voodie");
    EXPECT_EQ(art(*loser, "Held"), "cats/props/white_flag");
    // Switching the object off and on restarts the figure in its crying pose with the voodie
    // hidden.
    loser->object().setActive(false);
    loser->object().setActive(true);
    EXPECT_EQ(loser->skeletonAnimation->current(), "Pose_llorando");
    EXPECT_FALSE(loser->voodie->isActive());
}
