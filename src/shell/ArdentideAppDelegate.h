#pragma once

#include "kit/AppDelegate.h"

/// Gets everything ready that all screens share, then opens the first one.
class ArdentideAppDelegate final : public AppDelegate {
protected:
    void initAsyncTask(AsyncTaskManager& async) override;
    void initApplication() override;
    void startFailed(AsyncTaskManager& async, const std::string& message) override;

private:
    void followWindow();
    void onContextCreated();
};
