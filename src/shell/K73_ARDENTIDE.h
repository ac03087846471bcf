#pragma once

#include "kit/UIKitApplicationMain.h"

/// The game: chooses the edition, shows the splash and starts the rest.
///
///     Stage::native()->addChild(make<K73_ARDENTIDE>());
///
/// The settings "zone" and "platform" play another edition, or as on another device.
class K73_ARDENTIDE final : public UIKitApplicationMain {
public:
    K73_ARDENTIDE();

protected:
    double applicationScale() const override { return Stage::native()->size().width / 640; }
    void startApplication() override;
};
