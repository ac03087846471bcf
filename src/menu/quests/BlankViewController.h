#pragma once

#include "kit/UIScreen.h"
#include "kit/UIViewController.h"

/// Stands for the world map on the menu's stack of pages: an empty page, through which the map is seen and touched.
class BlankViewController final : public UIViewController {
protected:
    void loadView() override { view(make<UIView>()->initWithFrame(UIScreen::applicationFrame())); }
};
