/*
 * Exercises the older classes that still work beside the newer ones: the queries for powers and
 * troops, the first window queue, comic animation, the swipe map, effect slots and the translation
 * check. The scene tests build their objects in open() and then let time pass or call the methods
 * directly. Results are read back from the queries, the preferences, the components or the
 * captured log.
 */
#include "core/data_base.h"
#include "core/dev/visual_tests.h"
#include "core/legacy/comic_sequence.h"
#include "engine/canvas/image.h"
#include "level/vfx_controll.h"
#include "map/legacy/swipe_map_v3.h"
#include "platform/preferences.h"
#include "storage/legacy/sqlite_queries_class.h"
#include "support/captured_log.h"
#include "support/scene_test.h"
#include "ui/legacy/first_window_queue.h"

#include <gmock/gmock.h>

using platform::prefs;
using testing::HasSubstr;
using Queries = SQLiteQueriesClass;
using OlderCode = SceneTest;

TEST_F(OlderCode, NamesAreDataAndFailuresAreOnlyLogged) {
    const int swaps = Queries::getPower("Swap");
    // The name carries quotes and a condition. Pasted into the statement it would match every row
    // and alter the count of "Swap" as well.
    Queries::insertPower(77, "x' OR '1'='1");
    EXPECT_EQ(Queries::getPower("Swap"), swaps);
    Queries::insertaVersion("it's 2");
    EXPECT_EQ(Queries::getVersion(), "it's 2");

    CapturedLog log;
    // A statement that does not parse gives an empty list and a line in the log, not an exception.
    EXPECT_TRUE(Queries::SelectLevelsOpen("SELEKT").empty());
    EXPECT_THAT(log.problems, HasSubstr("SELEKT"));
}

TEST_F(OlderCode, LockedTroopsPayForNothing) {
    Queries::setChar("spider", 3);
    // Three are in stock, but a locked character counts as none until it is unlocked.
    EXPECT_FALSE(Queries::hasTroops({{"spider", 1}}));
    Queries::unlockCharacter("spider");
    EXPECT_TRUE(Queries::hasTroops({{"spider", 3}}));
    EXPECT_FALSE(Queries::hasTroops({{"spider", 4}}));
    Queries::spendTroops({{"spider", 2}});
    EXPECT_EQ(Queries::getCantChars("spider"), 1);
    Queries::DeleteBD();
    EXPECT_EQ(Queries::isUnlocked("spider"), 0);
}

TEST_F(OlderCode, TheFirstQueueShowsOneBandAtATime) {
    Ref<ManagerWindow> queue;
    int shown = 0;
    open([&](Scene& scene) {
        queue = scene.add("Queue").add<ManagerWindow>();
        // Switched off, so that the two direct calls below drive the queue.
        queue->setEnabled(false);
    });
    queue->windows["SeasonSale"] = [&] { ++shown; };
    StackSQL::YesAvailable("SeasonSale");
    prefs().setInt("OldPrioridadWin", 2);
    prefs().setInt("PrioridadWin", 2);

    // The first call only moves the stored priority to that of "SeasonSale". The window itself
    // opens on the second.
    queue->ShowWindow();
    EXPECT_EQ(shown, 0);
    EXPECT_EQ(prefs().getInt("PrioridadWin"), StackSQL::getPrioridad("SeasonSale"));
    queue->ShowWindow();
    EXPECT_EQ(shown, 1);
}

TEST_F(OlderCode, AComicObjectRestsBetweenItsKeys) {
    Ref<Object> actor;
    open([&](Scene& scene) {
        actor = scene.add("Actor");
        actor->add<Widget>();
        actor->add<Image>();
        auto& keys = actor->add<ComicObject>();
        keys.offsetKeys = {{0, 0}, {10, 0}, {10, 10}};
        keys.betweenSegmentDelay = 1.5f;
        keys.fadeInDuration = 0;
    });
    // The first segment is over and the rest of 1.5 seconds has begun, so the actor stands on the
    // middle key. Two seconds later it has reached the last.
    wait(2);
    EXPECT_EQ(actor->position(), Vec3(10, 0, 0));
    EXPECT_EQ(actor->get<Image>().color.a, 1);
    wait(2);
    EXPECT_EQ(actor->position(), Vec3(10, 10, 0));
}

TEST_F(OlderCode, AnglesFindTheirSlots) {
    // Slots wrap round within the circle: 310 degrees is still in slot 25 and 324 already in slot
    // 1, while 350 and 0 share slot 3.
    for (const auto& [angle, slot] : {std::pair(0.f, 3), {5.f, 4}, {310.f, 25}, {324.f, 1}, {340.f, 2}, {350.f, 3}})
        EXPECT_EQ(SwipeMap_v3::returnLevelGrade(angle), slot) << angle;
}

TEST_F(OlderCode, AParticleIndexIsCappedAndFillsEverySlotOfItsKind) {
    Ref<Object> effects;
    open([&](Scene& scene) {
        effects = scene.add("Effects");
        effects->add<VFXControll>();
        effects->add<ParticleTester>().candidates[ParticleTester::Kind::MISSILES] = {{"First", {}}, {"Second", {}}};
    });
    // An index outside the list ends up at the last candidate. One call sets both the arrow and
    // the oil lamp, as both are of the kind MISSILES.
    effects->get<ParticleTester>().ParticleIndex(-3);
    EXPECT_EQ(effects->get<VFXControll>().particleArrow.name, "Second");
    EXPECT_EQ(effects->get<VFXControll>().particleOilLamp.name, "Second");
}

TEST_F(OlderCode, TheTranslationCheckNamesOnlyWhatIsStillEnglish) {
    CapturedLog log;
    DataBase::ComparadorDeDiccionarios();
    EXPECT_THAT(log.notes, HasSubstr("GUI_Texts_RU </color> NT --> KEY: <color=red>jugar</color> VALUE: Play"));
    // The blank after the table's name matters: without it the Russian line would match too.
    EXPECT_THAT(log.notes, testing::Not(HasSubstr("GUI_Texts </color> NT --> KEY: <color=red>jugar")));
}
