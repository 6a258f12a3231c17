/*
 * Checks trigger contacts between moving boxes, and the gestures that come from posted pointer
 * events. Both depend on stepping: contacts are found along the path between two steps, and queued
 * events are handed out over several.
 */
#include "engine/camera.h"
#include "engine/input.h"
#include "engine/physics.h"
#include "engine/screen.h"
#include "support/engine_test.h"

namespace {

class Counter : public Component {
public:
    int contacts = 0;

private:
    void onTriggerEnter(Collider&) override { ++contacts; }
};

using Touches = EngineTest;

TEST_F(Touches, TriggersAreSweptAndEnterOncePerOverlap) {
    auto& sensor = object().setEuler({0, 45, 0}).add<Collider>(Vec3(0.2f));
    sensor.isTrigger = sensor.senses = true;
    const Counter& counter = sensor.object().add<Counter>();
    Object& cube = object("cube", {0, 5, 0});
    auto& box = cube.add<Collider>(Vec3(0.2f));
    const auto moveTo = [&](Vec3 place) {
        cube.setPosition(place);
        step(3);
        return counter.contacts;
    };
    step();
    // The cube jumps from 5 to -5 without a step inside the sensor, so only the path between can
    // reveal the contact.
    EXPECT_EQ(moveTo({0, -5, 0}), 1) << "right through";
    EXPECT_EQ(moveTo({0, 0, 0}), 2) << "resting inside";
    EXPECT_EQ(moveTo({0.2f, 0, 0.2f}), 2) << "leaving";
    // Taking 0.2 as an edge, the offset is 0.28 along the sensor's own axis, where the two reach
    // 0.1 and 0.14. They stay apart, though their upright bounds overlap.
    EXPECT_EQ(moveTo({0.2f, 5, 0.2f}), 2) << "past the turned box's side";
    // Leaves the coming jump out of the sweep. Its straight path would lead through the origin and
    // count a third contact.
    box.teleported();
    EXPECT_EQ(moveTo({-0.2f, -5, -0.2f}), 2);
}

TEST_F(Touches, TouchDownComesEveryStepWithWhatIsUnderThePointer) {
    auto& camera = object("camera", {0, 1, -5}).setEuler({10, 0, 0}).add<Camera>();
    camera.lensShift = {0.1f, -0.2f};
    Object& near = object("near", {0.5f, 0, 0});
    near.add<Collider>();
    object("far", {0, 0, 3}).add<Collider>(Vec3(4));
    std::string heard;
    gestures().touchDown.connect(near, [&](const Gesture& touch) { heard += touch.picked->name + " "; });
    gestures().touchUp.connect(near, [&](const Gesture&) { heard += "up "; });
    gestures().drag.connect(near, [&](const Gesture&) { heard += "drag "; });
    step();

    const Vec3 spot = camera.toScreen(near.position());
    const auto post = [&](InputEvent::Kind kind, float shift = 0) {
        // Input measures y from the top, toScreen from the bottom.
        input::post({kind, spot.x + shift, screen::size().y - spot.y});
    };
    post(InputEvent::Kind::PointerDown);
    step(2);
    // A whole click that arrives within one step is not lost.
    for (auto kind : {InputEvent::Kind::PointerUp, InputEvent::Kind::PointerDown, InputEvent::Kind::PointerUp})
        post(kind);
    step(5);
    EXPECT_EQ(heard, "near near up near up ");
    // Nor is a flick taken for a click.
    heard.clear();
    const float shift = screen::size().x / 4;
    post(InputEvent::Kind::PointerDown);
    post(InputEvent::Kind::PointerMove, shift);
    post(InputEvent::Kind::PointerUp, shift);
    step(5);
    // The second touchDown names what lies under the pointer by then, not what was pressed first.
    EXPECT_EQ(heard, "near drag far up ");
}

} // namespace
