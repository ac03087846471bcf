#pragma once

#include "kit/UIViewController.h"

/// Owns the window and the sheets that lie over everything else.
class UIWindowController final : public UIViewController {
public:
    UIWindow* window();

protected:
    void loadView() override;
    void viewDidLoad() override;
};
