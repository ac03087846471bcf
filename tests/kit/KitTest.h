#pragma once

#include "base/Frame.h"
#include "display/Renderer.h"
#include "display/Stage.h"
#include "kit/UIScreen.h"

#include <gtest/gtest.h>

/// Two stages on a clock that the test steps. A frame steps timers, animations and the game's stage; no finished
/// load arrives.
struct KitTest : testing::Test {
    KitTest()
    {
        UIScreen::initDeviceFrame(640, 960);
        Stage::game() = game;
        Stage::native() = native;
    }
    ~KitTest() override
    {
        for (Stage* stage : {native.get(), game.get()}) stage->destroy();
        Stage::game() = Stage::native() = nullptr;
        Object::reap();
    }

    void frame(Seconds elapsed = 1.0s / 60)
    {
        advanceTimers(elapsed);
        advanceAnimations(elapsed);
        game->tick(elapsed.count());
        renderer.clear();
        game->render(renderer);
        Object::reap();
    }
    void frames(int count)
    {
        while (count-- > 0) frame();
    }

    void touch(Touch::Phase phase, double x, double y) { game->touch(phase, {x, y}); }
    void tap(double x, double y)
    {
        touch(Touch::began, x, y);
        touch(Touch::ended, x, y);
    }

    std::function<void()> hear(std::string what)
    {
        return [this, what] { heard.push_back(what); };
    }
    using Heard = std::vector<std::string>;
    Heard heard;

    Ref<Stage> game = make<Stage>(640, 960);
    Ref<Stage> native = make<Stage>(640, 960);
    Renderer renderer;
};
