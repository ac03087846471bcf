#include "KitTest.h"

#include "kit/AppDelegate.h"
#include "kit/TimeController.h"
#include "kit/UICalloutViewController.h"
#include "kit/UIKitApplicationMain.h"

#include <gmock/gmock.h>

#include <stdexcept>

using testing::ElementsAre;

namespace {
struct Tasks : KitTest {
    Tasks()
    {
        tasks->signalProgress.add(tasks,
                                  [this](std::size_t done, std::size_t all) { heard.push_back(str(done, "/", all)); });
        tasks->signalComplete.add(tasks, hear("complete"));
        tasks->signalError.add(tasks, [this](const std::string& error) { heard.push_back("error " + error); });
        tasks->signalWarning.add(tasks, [this](const std::string& warning) { heard.push_back("warning " + warning); });
    }
    Ref<AsyncTaskManager> tasks = make<AsyncTaskManager>();
};

TEST_F(Tasks, RunOneAfterAnother)
{
    EXPECT_THROW(tasks->run(), std::logic_error);
    Ref<AsyncTask> waiting;
    tasks->addTask(tasks, [&](AsyncTask& task) {
        heard.push_back("first");
        task.wait();
        waiting = &task;
    });
    tasks->addTask(tasks, hear("second"));
    tasks->run();
    tasks->run();
    EXPECT_THAT(heard, ElementsAre());
    frames(5);
    EXPECT_THAT(heard, ElementsAre("first"));
    waiting->release();
    waiting->release();
    EXPECT_THAT(heard, ElementsAre("first", "1/2")) << "never inside the release of the one before";
    frames(5);
    EXPECT_THAT(heard, ElementsAre("first", "1/2", "second", "0/0", "complete"));
}

TEST_F(Tasks, OneThatFailsCanBeTriedAgain)
{
    int tries = 0;
    const auto failing = [&](AsyncTask& task) { ++tries < 3 ? task.error("no file") : task.release(); };
    tasks->addTask(tasks, failing, "sheet", false);
    tasks->run();
    frames(5);
    EXPECT_THAT(heard, ElementsAre("error no file"));
    tasks->run();
    frames(5);
    tasks->run();
    frames(5);
    EXPECT_THAT(heard, ElementsAre("error no file", "error no file", "0/0", "complete"));

    heard.clear();
    const auto lenient = make<AsyncTask>(
        "extra", tasks, [](AsyncTask& task) { task.error("no matter"); }, false);
    lenient->errorAsWarning = true;
    tasks->addAsyncTask(lenient);
    tasks->run();
    frames(5);
    EXPECT_THAT(heard, ElementsAre("warning no matter", "0/0", "complete"));
}

TEST_F(Tasks, AStepMayEndTheWholeQueue)
{
    tasks->addTask(tasks, [](AsyncTask& task) { task.taskManagerComplete(); });
    tasks->addTask(tasks, hear("never"));
    tasks->run();
    frames(5);
    EXPECT_THAT(heard, ElementsAre("0/0", "complete"));
}

struct Splash : UIAssetPreloader {
    inline static std::string progress;
    void updateProgress(std::size_t done, std::size_t all) override { progress += str(done, "/", all, " "); }
};

struct Root : UIViewController {
    void loadView() override { view(make<UIView>()->initWithFrame({640, 100})); }
};

struct Delegate : AppDelegate {
    void initAsyncTask(AsyncTaskManager& async) override
    {
        async.addTask(this, [] {});
        async.addTask(this, [] {});
        AppDelegate::initAsyncTask(async);
    }
    void initApplication() override { window()->rootViewController(make<Root>()); }
};

struct Main : UIKitApplicationMain {
    Main() : UIKitApplicationMain(make<Splash>()) {}
    void startApplication() override { startDelegate<Delegate>(); }
};

using Start = KitTest;

TEST_F(Start, ShowsTheSplashUntilTheGameStands)
{
    game->resize(500, 1000);
    native->resize(500, 1000);
    native->addChild(make<Main>());
    const Ref<UIAssetPreloader> splash = UIAssetPreloader::getInstance();
    ASSERT_TRUE(splash);
    EXPECT_NEAR(splash->x(), -83.33, 0.01) << "covers a tall screen, centred";
    EXPECT_NEAR(splash->y(), 0, 0.01);
    frame(0.99s);
    EXPECT_EQ(AppDelegate::window(), nullptr);
    frame(0.02s);
    ASSERT_TRUE(AppDelegate::window());
    EXPECT_THROW(AppDelegate::initCG<Delegate>(640, 960), std::invalid_argument);
    EXPECT_EQ(UIScreen::applicationFrame(), (CGRect{640, 2000}));
    frames(5);
    EXPECT_EQ(Splash::progress, "1/2 0/0 ");

    UIWindow* window = AppDelegate::window();
    const Ref<UIViewController> first = window->rootViewController();
    EXPECT_EQ(window->scaleX(), 0.5);
    EXPECT_EQ(window->childAt(0), first->view());
    EXPECT_EQ(window->childAt(1), first->calloutViewController()->view()) << "sheets lie above";
    window->rootViewController(make<Root>());
    EXPECT_TRUE(first->ended());
    EXPECT_EQ(window->childAt(0), window->rootViewController()->view());
    frame(0.5s);
    EXPECT_EQ(UIAssetPreloader::getInstance(), nullptr);
    EXPECT_TRUE(splash->ended());
}

TEST_F(Start, DelayedCallsRunOnceAtMost)
{
    const auto owner = make<Object>();
    const auto early = TimeController::delayFucntion(1, owner, hear("early"));
    const auto never = TimeController::delayFucntion(1, owner, hear("never"));
    TimeController::delayFucntion(1, owner, [] { throw std::runtime_error("trouble"); });
    EXPECT_EQ(never, early + 1);
    TimeController::delayFucntion(1, owner, hear("late"));
    TimeController::stopDelayFunction(never);
    TimeController::completeFunctionImmediately(never);
    TimeController::completeFunctionImmediately(early);
    EXPECT_THAT(heard, ElementsAre("early"));
    frame(1s);
    EXPECT_THAT(heard, ElementsAre("early", "late"));
}
}
