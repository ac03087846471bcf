#pragma once

#include "menu/pages/TitledPageViewController.h"

class ListPageView;

/// Guide, gallery, settings and logout. Game masters find tools for their own account above them.
class MenuViewController final : public TitledPageViewController {
protected:
    void loadView() override;
    std::string title() const override;
    bool isBackToWorld() const override { return true; }

private:
    void addGameMasterRows(ListPageView& list);
    void addRows(ListPageView& list);
    void completeSetting();
};
