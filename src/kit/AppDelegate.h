#pragma once

#include "display/Stage.h"
#include "kit/AsyncTaskManager.h"
#include "kit/UIScreen.h"
#include "kit/UIWindow.h"
#include "kit/UIWindowController.h"

/// The root of everything that the game shows. It builds the window, runs the start-up tasks and then lets the game
/// begin.
///
///     class GameDelegate : public AppDelegate {
///         void initAsyncTask(AsyncTaskManager& async) override { ...add tasks..., AppDelegate::initAsyncTask(async); }
///         void initApplication() override { window()->rootViewController(make<RootViewController>()); }
///     };
class AppDelegate : public Container {
public:
    /// Sets the screen's measures and starts the one delegate. The frame is given in device pixels, the scale in pixels
    /// per point. Throws when there is one already.
    template <std::derived_from<AppDelegate> Delegate>
    static void initCG(double portrait, double landscape, double scale = 1, bool autoRotatationIsSupported = false)
    {
        requireNone();
        UIScreen::initDeviceFrame(portrait / scale, landscape / scale, scale, autoRotatationIsSupported);
        start(make<Delegate>());
    }

    /// The application's window; null before the start.
    static UIWindow* window();

    /// The layer above the game: alerts, text fields, the splash.
    static Stage* nativeStage() { return Stage::native(); }

    void destroy() override;

protected:
    AppDelegate() = default;

    /// Gets the queue to add steps to. An override calls the base last, which runs them.
    virtual void initAsyncTask(AsyncTaskManager& async);

    /// The start-up is done: sets the window's root controller.
    virtual void initApplication() = 0;

    /// A step has failed. The queue waits; its run() tries again. Without an override the program ends.
    virtual void startFailed(AsyncTaskManager& async, const std::string& message);

private:
    static void requireNone();
    static void start(Ref<AppDelegate> delegate);
    void begin();

    inline static AppDelegate* _instance = nullptr;
    Ref<UIWindowController> _windowController;
    Ref<AsyncTaskManager> _startUp;
};
