#pragma once

#include "presentation/PopupBaseViewController.h"

/// The pause menu.
class SettingPopupViewController : public PopupBaseViewController {
protected:
    void loadView() override;
};
