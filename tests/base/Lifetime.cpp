#include "base/Background.h"
#include "base/Frame.h"
#include "base/Signal.h"
#include "base/Timeline.h"
#include "base/Trace.h"

#include <gtest/gtest.h>

#include <malloc.h>
#include <stdexcept>
#include <thread>

namespace {
struct Page : Object {
    explicit Page(int& count) : alive(count) { ++alive; }
    ~Page() override { --alive; }
    double height = 0;
    int& alive;
};

struct Lifetime : testing::Test {
    int alive = 0;
    Ref<Page> page = make<Page>(alive);
    std::vector<std::string> heard;
    ~Lifetime() override
    {
        page = nullptr;
        Object::reap();
    }
    std::function<void()> hear(std::string what)
    {
        return [this, what] { heard.push_back(what); };
    }
    using Heard = std::vector<std::string>;
};

TEST_F(Lifetime, AnObjectDestroyedFromItsOwnHandlerHearsNothingMore)
{
    Signal<> tapped;
    tapped.add(page, [this] {
        heard.push_back("tap");
        page->destroy();
        page = nullptr;
        heard.push_back("still in the handler");
    });
    tapped.add(page, hear("second listener of a page that is gone"));
    after(0.1s, page, hear("timer of a page that is gone"));
    tween(page, 0.1s).to(page->height, 5).then(page, hear("tween of a page that is gone"));

    tapped.dispatch();
    EXPECT_EQ(alive, 1) << "memory must last until the frame is over";
    stepFrames(1s);
    EXPECT_EQ(alive, 0);
    EXPECT_EQ(heard, (Heard{"tap", "still in the handler"}));
}

TEST_F(Lifetime, AHandlerThatHoldsItsSenderIsNoLeak)
{
    struct Request : Page {
        using Page::Page;
        Signal<> complete;
    };
    const auto screen = make<Object>();
    {
        auto request = make<Request>(alive);
        request->complete.add(screen, [request] {});
    }
    page = nullptr;
    stepFrame(0s);
    EXPECT_EQ(alive, 1);
    screen->destroy();
    stepFrame(0s);
    EXPECT_EQ(alive, 0);
}

TEST_F(Lifetime, ListenersMayRemoveThemselvesAndOthersWhileASignalRuns)
{
    Signal<int> signal;
    const auto other = make<Object>();
    signal.add(page, [&](int value) {
        heard.push_back("first " + std::to_string(value));
        signal.remove(other);
        signal.remove(page);
        signal.add(nullptr, hear("late"));
    });
    signal.add(other, hear("removed"));
    signal.addOnce(nullptr, [&] {
        heard.push_back("once");
        if (heard.size() < 9) signal.dispatch(2);
    });
    signal.dispatch(1);
    EXPECT_EQ(heard, (Heard{"first 1", "once", "late"}));
}

TEST_F(Lifetime, TimersFireInOrderAndNeverInsideTheCallThatAsks)
{
    after(0.2s, nullptr, hear("b"));
    after(0.1s, nullptr, [&] {
        heard.push_back("a");
        after(0s, nullptr, hear("next tick"));
    });
    cancel(after(0.1s, nullptr, hear("cancelled")));
    after(0.2s, nullptr, hear("c"));
    stepFrame(0.3s);
    EXPECT_EQ(heard, (Heard{"a", "b", "c"}));
    stepFrame(0s);
    EXPECT_EQ(heard.back(), "next tick");
}

TEST_F(Lifetime, ARepeatingTimerCatchesUpWithOneCall)
{
    Timer timer(1s, page, hear("tick"));
    timer.start();
    stepFrame(3600s);
    EXPECT_EQ(heard.size(), 1u);
    stepFrame(0.5s);
    timer.start();
    stepFrame(0.9s);
    EXPECT_EQ(heard.size(), 1u) << "after a restart a full interval passes";
    stepFrame(0.2s);
    EXPECT_EQ(heard.size(), 2u);
}

TEST_F(Lifetime, ARepeatingTimerMeasuresTimeWhateverTheFrameRate)
{
    for (const int rate : {20, 30, 60, 144}) {
        int calls = 0;
        const TimerId timer = every(1s / 60.0, page, [&] { ++calls; });
        for (int frame = 0; frame < 3 * rate; ++frame) stepFrame(1s / double(rate));
        cancel(timer);
        EXPECT_NEAR(calls, 180, 1) << rate << " frames a second";
    }
    every(0.01s, page, [&, calls = 0]() mutable {
        if (++calls == 2) page->destroy();
        heard.push_back("called");
    });
    stepFrame(0.1s);
    EXPECT_EQ(heard.size(), 2u) << "an owner that ends amid the calls hears no more";
}

TEST_F(Lifetime, WorkThatThrowsInTheBackgroundIsTracedAndStillAnswers)
{
    traced().add(page, [this](const std::string& line) { heard.push_back(line); });
    background<int>(
        page, []() -> int { throw std::runtime_error("no room"); }, [this](int&) { heard.push_back("answered"); });
    for (int i = 0; i < 100 && heard.size() < 2; ++i) settleBackground(0.1s), stepFrame(0s);
    EXPECT_EQ(heard, (Heard{"Work in the background failed: no room", "answered"}));
}

TEST_F(Lifetime, ATweenReadsItsStartAfterItsDelayAndTakesOverTheSameNumberOnly)
{
    double width = 0;
    tween(page, 1s).to(page->height, 100).to(width, 10).ease(ease::linear).then(page, hear("first"));
    tween(page, 1s).delay(0.5s).to(page->height, 0).ease(ease::linear).then(page, hear("second"));
    stepFrame(0.5s);
    EXPECT_DOUBLE_EQ(page->height, 50);
    stepFrame(0.5s);
    EXPECT_DOUBLE_EQ(page->height, 25) << "half way from 50 back to 0";
    EXPECT_DOUBLE_EQ(width, 10);
    stepFrame(0.5s);
    EXPECT_DOUBLE_EQ(page->height, 0);
    EXPECT_EQ(heard, (Heard{"first", "second"}));
}

TEST_F(Lifetime, AReplacedOrStoppedTweenNeverCallsBackButACompletedOneDoes)
{
    tween(page, 1s).to(page->height, 1).then(page, hear("replaced"));
    stepFrame(0.1s);
    tween(page, 1s).to(page->height, 2).then(page, hear("stopped"));
    stepFrame(0.1s);
    stopTweens(page);
    stepFrame(2s);
    EXPECT_TRUE(heard.empty());
    tween(page, 1s).to(page->height, 3).then(page, hear("completed"));
    completeTweens(page);
    stepFrame(2s);
    EXPECT_DOUBLE_EQ(page->height, 3);
    EXPECT_EQ(heard, Heard{"completed"});
}

TEST_F(Lifetime, ATimelineLosesNoStepShorterThanAFrame)
{
    const auto shake = timeline(page);
    for (int i = 1; i <= 33; ++i) shake->append(page, 0.02s).to(page->height, i);
    shake->then(page, hear("done"));
    stepFrame(0.65s);
    EXPECT_TRUE(heard.empty());
    stepFrame(0.02s);
    EXPECT_DOUBLE_EQ(page->height, 33);
    EXPECT_EQ(heard, Heard{"done"});
    shake->append(page, 0.1s).to(page->height, 50);
    stepFrame(0.1s);
    EXPECT_DOUBLE_EQ(page->height, 50) << "a step added after the end runs too";
}

TEST_F(Lifetime, ARepeatedTimelineSwingsAndANeverEndingPassOfNothingDoesNotHang)
{
    const auto pulse = timeline(page);
    pulse->repeat();
    pulse->append(page, 1s).to(page->height, 10).ease(ease::linear);
    pulse->append(page, 1s).to(page->height, 0).ease(ease::linear);
    stepFrame(4.5s);
    EXPECT_DOUBLE_EQ(page->height, 5);
    const auto empty = timeline(page);
    empty->repeat();
    empty->append(page, 0s).to(page->height, 7);
    stepFrame(1s);
}
}

TEST_F(Lifetime, WhatMovesCalmlyMovesInEverySecondFrameAndAllAtOnce)
{
    int steps = 0;
    double passed = 0;
    const auto counting =
        AnimationClock::calm().stepped().add(page, [&](double seconds) { ++steps, passed += seconds; });
    tween(AnimationClock::calm(), page, 1s).to(page->height, 60).ease(ease::linear);
    std::vector<double> heights;
    for (const double early : {0.0, 0.002, -0.002, 0.0, 0.003, -0.003, 0.0, 0.0}) { // no loop is quite even
        stepFrame(Seconds(1.0 / 60 - early));
        if (heights.empty() || heights.back() != page->height) heights.push_back(page->height);
    }
    EXPECT_EQ(steps, 4);
    EXPECT_NEAR(passed, 8.0 / 60, 0.02);
    EXPECT_LE(heights.size(), 5u);
    page->destroy();
    stepFrames(0.1s);
    EXPECT_EQ(steps, 4);
}

TEST_F(Lifetime, AThreadThatEndsLeavesNothingBehind)
{
    const auto work = [] {
        make<Object>();
        Object::discard(std::make_shared<int>());
        Object::reap();
    };
    std::thread(work).join();
    const auto before = mallinfo2().uordblks;
    for (int i = 0; i < 300; ++i) std::thread(work).join(); // as a server has one for each line
    EXPECT_LT(mallinfo2().uordblks, before + 5'000);
}
