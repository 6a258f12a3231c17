/*
 * Builds a one-canvas scene and drives it with input events, running the loop one frame per event
 * so that each has taken effect when the helper returns. A test calls load first, then sends
 * pointer or key input and looks objects up by name. Tearing down shuts the loop, so scenes don't
 * carry over.
 */
#pragma once

#include "engine/input.h"
#include "engine/loop.h"
#include "engine/screen.h"
#include "scenes/kit/kit.h"

#include <gtest/gtest.h>

/// Loads a scene with one canvas on a screen where a pixel is a canvas unit, and works the pointer on it. Points count
/// from the middle of the screen.
class CanvasFixture : public testing::Test {
protected:
    void TearDown() override { loop::shutDown(); }

    static void load(std::function<void(kit::Node)> build) {
        screen::setSize(1080, 1920);
        scenes::define("CanvasTest", [build](Scene& scene) { build(kit::screen(scene)); });
        scenes::load("CanvasTest");
        // Gives the new scene a frame before the test looks at it.
        loop::step();
    }

    static void wait(float duration) {
        for (int i = 0; i < roundToInt(duration * 60); ++i) loop::step();
    }

    static void send(InputEvent event) {
        input::post(std::move(event));
        loop::step();
    }

    static void pointer(InputEvent::Kind kind, Vec2 at) {
        const Vec2 point = canvas::toScreen(at);
        // Events count y from the top and the screen from the bottom: canvas (0, 700) is screen y
        // 1660, sent as 260.
        send({kind, point.x, screen::size().y - point.y});
    }

    static void tap(Vec2 at) {
        pointer(InputEvent::Kind::PointerDown, at);
        pointer(InputEvent::Kind::PointerUp, at);
    }

    // Moves once per frame, so fewer steps over the same distance make a faster flick.
    static void drag(Vec2 from, Vec2 to, int steps = 10) {
        pointer(InputEvent::Kind::PointerDown, from);
        for (int i = 1; i <= steps; ++i) pointer(InputEvent::Kind::PointerMove, blend(from, to, 1.f * i / steps));
        pointer(InputEvent::Kind::PointerUp, to);
    }

    static void press(Key key) {
        send({.kind = InputEvent::Kind::KeyDown, .key = key});
        send({.kind = InputEvent::Kind::KeyUp, .key = key});
    }

    static Object& named(std::string_view name) { return scenes::active().get(name); }
    static Vec2 placeOf(std::string_view name) { return canvas::fromScreen(Vec2(named(name).worldPosition())); }
};
