#pragma once

#include "kit/AppDelegate.h"
#include "kit/UIAssetPreloader.h"

/// The first thing of the game: shows the splash at once and starts the rest a second later.
///
///     Stage::native()->addChild(make<GameMain>());
class UIKitApplicationMain : public Container {
protected:
    explicit UIKitApplicationMain(Ref<UIAssetPreloader> preloader);

    /// Device pixels per point, and the size of the frame in device pixels.
    virtual double applicationScale() const;
    virtual double applicationWidth() const { return 640 * applicationScale(); }
    virtual double applicationHeight() const { return Stage::native()->size().height; }

    /// Starts the game's delegate:  startDelegate<GameDelegate>();
    virtual void startApplication() = 0;

    template <class Delegate>
    void startDelegate()
    {
        AppDelegate::initCG<Delegate>(applicationWidth(), applicationHeight(), applicationScale());
    }
};
