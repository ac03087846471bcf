#pragma once

#include "presentation/PopupBaseViewController.h"

/// Offers to drink an energy bottle, or the way to the shop when there is none.
class PopupRestoreEnergyViewController final : public PopupBaseViewController {
protected:
    void loadView() override;

private:
    void drink();
    void restored();

    /// Slides another popup up in the place of this one.
    void giveWayTo(Ref<UIViewController> popup);
};
