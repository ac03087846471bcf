#pragma once

#include "display/Container.h"
#include "display/TextField.h"
#include "presentation/TouchComposerWithSound.h"

/// A page's title, with a button for the way back and one for sorting.
class NavigationBar : public Container {
public:
    explicit NavigationBar(bool hasBackButton = false, bool hasSortButton = false, Callback<> backButtonCallback = {},
                           Callback<> sortButtonCallback = {}, bool isBackToWorld = false);

    void changeLabelByString(const std::string& text);

    void showBackButton() { _back->visible(true); }
    void hideBackButton() { _back->visible(false); }
    void showSortButton() { _sort->visible(true); }
    void hideSortButton() { _sort->visible(false); }

    Ref<TouchComposerWithSound> backTouchComposer, sortTouchComposer;

private:
    Ref<Node> _background, _back, _sort;
    Ref<TextField> _label;
};
