#pragma once

#include "gallery/tavern/HeroListView.h"
#include "kit/UIViewController.h"

/// The tavern's first page: who is in the troop, and the way to hire more.
class HeroListViewController : public UIViewController {
protected:
    void loadView() override;
    void viewDidLoad() override;

private:
    void showHero(const Hero& hero);
    void hire();

    Ref<HeroListView> _heroes;
};
