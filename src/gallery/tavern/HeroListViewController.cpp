#include "gallery/tavern/HeroListViewController.h"

#include "gallery/tavern/HeroViewController.h"
#include "gallery/tavern/HireViewController.h"
#include "kit/UICalloutViewController.h"
#include "kit/UINavigationController.h"
#include "kit/UIScreen.h"

void HeroListViewController::loadView()
{
    _heroes = make<HeroListView>();
    _heroes->autoresizingMask = UIViewAutoresizing::FLEXIBLE_SIZE;
    view(_heroes->initWithFrame(UIScreen::applicationFrame()));
}

void HeroListViewController::viewDidLoad()
{
    _heroes->heroChosen.add(this, [this](const Hero& hero) { showHero(hero); });
    _heroes->hireChosen.add(this, [this] { hire(); });
    for (const Hero& hero : {Hero{"Marla the Red", "fire", 320},
                             {"Old Tidewatcher", "water", 210},
                             {"Fern of the Glade", "forest", 180},
                             {"Brother Auric", "light", 260},
                             {"Nox", "dark", 410},
                             {"Cinder", "fire", 150},
                             {"Pearl", "water", 190},
                             {"Thistle", "forest", 230},
                             {"Dawn", "light", 300},
                             {"Gloam", "dark", 270}})
        _heroes->addHero(hero);
}

void HeroListViewController::showHero(const Hero& hero)
{
    navigationController()->pushViewControllerAnimated(make<HeroViewController>(hero));
}

void HeroListViewController::hire()
{
    const auto sheet = make<HireViewController>();
    sheet->hired.add(this, [this](const Hero& hero) { _heroes->addHero(hero); });
    calloutViewController()->slideUp(sheet);
}
