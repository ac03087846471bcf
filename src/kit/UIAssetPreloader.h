#pragma once

#include "display/Container.h"

/// The splash that covers the start. What it holds is drawn for 640 by 960 points; it is scaled until it covers the
/// screen, whatever its shape. There is one at a time.
class UIAssetPreloader : public Container {
public:
    UIAssetPreloader();

    /// The splash on the screen, or null.
    static UIAssetPreloader* getInstance() { return _instance; }

    /// Called before the splash is first drawn: time to fetch what it shows.
    virtual void preloadInit() {}

    /// Start-up steps done, and all.
    virtual void updateProgress(std::size_t, std::size_t) {}

    /// Fades the splash out and ends it.
    void preloadCompleted();

    void destroy() override;

private:
    void fit();
    void retire();

    inline static UIAssetPreloader* _instance = nullptr;
};
