#pragma once

#include "presentation/PopupBaseViewController.h"

/// Shows the daily rewards. Once they have been shown, the player has no new one to look at.
class DailyLoginPopupViewController final : public PopupBaseViewController {
protected:
    void loadView() override;
};
