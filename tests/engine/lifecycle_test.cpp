/*
 * Records the calls that components receive while scenes are built, objects are copied, switched,
 * moved in the tree or destroyed, and scenes are loaded. Each Diarist appends its object's name
 * and the call to one shared diary, and the tests compare that diary with the expected order.
 * Calls to step() move the engine on, since starting, destroying and loading do not happen at the
 * moment they are asked for.
 */
#include "engine/template.h"
#include "support/engine_test.h"

using testing::ElementsAre;
using testing::HasSubstr;

namespace {

std::vector<std::string> diary;

class Diarist : public Component {
public:
    // Run inside the matching call, after its note, so a test can act in the middle of the
    // engine's own sequence.
    std::function<void()> created;
    std::function<void()> started;

private:
    void note(const char* what) { diary.push_back(object().name + " " + what); }
    void onCreate() override {
        note("create");
        if (created) created();
    }
    void onEnable() override { note("enable"); }
    void onStart() override {
        note("start");
        if (started) started();
    }
    void onDisable() override { note("disable"); }
    void onDestroy() override { note("destroy"); }
};

class Lifecycles : public EngineTest {
protected:
    // The diary outlives a single test, so it is emptied before each one.
    Lifecycles() { diary.clear(); }
};

TEST_F(Lifecycles, SceneIsBuiltThenCreatedThenStartedThenRoutinesResume) {
    scenes::define("Order", [](Scene& scene) {
        auto& first = scene.add("a").add<Diarist>();
        // By the time "a" is created the whole scene has been built, so "b" can be found. A
        // routine begun here with no delay still waits until every object has started.
        first.created = [&first] {
            EXPECT_TRUE(scenes::find("b"));
            first.after(0, [] { diary.push_back("routine"); });
        };
        scene.add("b").add<Diarist>();
        // Switched off while the scene is being built, it gets no call at all, not even create.
        scene.add("asleep").add<Diarist>().object().setActive(false);
    });
    scenes::load("Order");
    step(2);
    EXPECT_THAT(diary, ElementsAre("a create", "a enable", "b create", "b enable", "a start", "b start", "routine"));
}

TEST_F(Lifecycles, CopyIsCreatedAtOnceAndStartedLaterUnlessDoomed) {
    const Template recipe{"Cube", [](Object& made) { made.add<Diarist>(); }};
    const Ref<Object> copy = instantiate(recipe);
    copy->destroy();
    // Destruction waits for the step, so the reference holds until then. The copy is disabled and
    // destroyed without ever having started.
    EXPECT_TRUE(copy);
    step();
    EXPECT_FALSE(copy);
    EXPECT_THAT(diary,
                ElementsAre("Cube(Clone) create", "Cube(Clone) enable", "Cube(Clone) disable", "Cube(Clone) destroy"));
}

TEST_F(Lifecycles, ParentSwitchesItsTreeAndStartComesOnce) {
    Object& parent = object();
    Object& child = parent.addChild("c");
    child.add<Diarist>();
    step();
    parent.setActive(false);
    EXPECT_TRUE(child.isActive());
    EXPECT_FALSE(child.isActiveInTree());
    // Leaving the inactive parent makes the child active in the tree again. It is enabled a second
    // time but not started again.
    child.setParent(nullptr);
    step();
    EXPECT_THAT(diary, ElementsAre("c create", "c enable", "c start", "c disable", "c enable"));
}

TEST_F(Lifecycles, AbsentReferenceIsLoggedAndTheGameGoesOn) {
    const Ref<Object> gone = object();
    gone->destroy();
    step();
    // The error is raised inside one component's start. It must name that object and must not keep
    // "next" from starting.
    object("careless").add<Diarist>().started = [&] { gone->setActive(false); };
    object("next").add<Diarist>();
    step();
    EXPECT_THAT(std::exchange(errors, {}),
                ElementsAre(AllOf(HasSubstr("absent reference: Object"), HasSubstr("careless"))));
    EXPECT_EQ(diary.back(), "next start");
}

TEST_F(Lifecycles, ReparentingKeepsTheWorldPose) {
    Object& rig = object("rig", {1, 2, 3}).setEuler({0, 90, 0}).setScale(2);
    Object& thing = object("thing", {5, 0, 0}).setEuler({10, 20, 30});
    // The rig is moved, turned and scaled, so the thing's local pose has to change for its world
    // pose to stay the same.
    thing.setParent(&rig);
    EXPECT_LT(glm::distance(thing.worldPosition(), Vec3(5, 0, 0)), 1e-4f);
    EXPECT_LT(glm::distance(thing.worldEuler(), Vec3(10, 20, 30)), 1e-2f);
    EXPECT_LT(glm::distance(rig.forward(), axis::right), 1e-5f);
}

TEST_F(Lifecycles, HeldLoadWaitsAndAReplacingLoadCancelsIt) {
    for (const char* name : {"One", "Two"}) scenes::define(name, [name](Scene& scene) { scene.add(name); });
    const Ref<Object> lasting = object("lasting");
    scenes::keepAcrossLoads(*lasting);

    auto load = scenes::loadInBackground("One");
    // A held load stops at 0.9 and puts nothing into the world until it is released.
    load->held = true;
    step(30);
    EXPECT_EQ(load->progress, 0.9f);
    EXPECT_FALSE(scenes::find("One"));

    scenes::load("Two");
    EXPECT_FALSE(scenes::find("Two"));
    // Released too late: the plain load of "Two" has been asked for meanwhile and wins.
    load->held = false;
    step(30);
    EXPECT_TRUE(load->cancelled);
    EXPECT_EQ(scenes::active().name, "Two");

    load = scenes::loadInBackground("One", LoadMode::Add);
    step(30);
    ASSERT_TRUE(load->done);
    // Moves the objects of the active scene into "One", which then becomes the active scene, so
    // "Two" can still be found.
    scenes::merge(scenes::active(), *scenes::findLoaded("One"));
    EXPECT_EQ(scenes::active().name, "One");
    EXPECT_TRUE(scenes::find("Two") && lasting);
}

} // namespace
