#include "kit/AppDelegate.h"

#include "display/Device.h"
#include "kit/UIAssetPreloader.h"

#include <stdexcept>

void AppDelegate::requireNone()
{
    if (_instance) throw std::invalid_argument("CG is already init, re-init is not allowed");
}

void AppDelegate::start(Ref<AppDelegate> delegate)
{
    _instance = delegate;
    Stage::game()->addChild(delegate);
    delegate->begin();
}

void AppDelegate::begin()
{
    _windowController = make<UIWindowController>();
    addChild(window())->scale(UIScreen::scale());
    Device::instance().orientationChanged.add(this, [this](const std::string& orientation) {
        _windowController->rotate(orientation, &UIViewController::willRotateToInterfaceOrientation);
        if (UIScreen::autoRotatationIsSupported() && window()->rootViewController())
            window()->rootViewController()->rotate(orientation, &UIViewController::didRotateToInterfaceOrientation);
    });
    _startUp = make<AsyncTaskManager>();
    initAsyncTask(*_startUp);
}

UIWindow* AppDelegate::window()
{
    return _instance ? _instance->_windowController->window() : nullptr;
}

void AppDelegate::initAsyncTask(AsyncTaskManager& async)
{
    const auto done = [this] {
        if (const auto splash = UIAssetPreloader::getInstance()) splash->preloadCompleted();
        _startUp->destroy();
        initApplication();
    };
    if (async.totalTask() == 0) return done();
    async.signalProgress.add(this, [](std::size_t progress, std::size_t total) {
        if (const auto splash = UIAssetPreloader::getInstance()) splash->updateProgress(progress, total);
    });
    async.signalError.add(this, [this, &async](const std::string& message) { startFailed(async, message); });
    async.signalComplete.add(this, done);
    async.run();
}

void AppDelegate::startFailed(AsyncTaskManager&, const std::string& message)
{
    throw std::runtime_error(message);
}

void AppDelegate::destroy()
{
    if (ended()) return;
    if (_windowController) _windowController->destroy();
    if (_startUp) _startUp->destroy();
    _instance = nullptr;
    Container::destroy();
}
