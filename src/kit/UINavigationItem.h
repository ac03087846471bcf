#pragma once

#include "kit/UIView.h"

/// A screen's title and the buttons for a bar above it.
struct UINavigationItem {
    std::string title;
    Ref<UIView> titleView;
    Ref<UIView> backBarButtonItem;
    Ref<UIView> rightBarButtonItem;
    Ref<UIView> leftBarButtonItem;
    bool hidesBackButton = false;
    bool leftItemsSupplementBackButton = false;
};
