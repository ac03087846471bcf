#include "gallery/tavern/HeroListViewController.h"

#include "gallery/tavern/HeroViewController.h"
#include "gallery/tavern/HireViewController.h"
#include "kit/UICalloutViewController.h"
#include "kit/UINavigationController.h"
#include "kit/UIScreen.h"
#include "presentation/Bigasset.h"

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
    using Atlas = Bigasset;
    for (const Hero& hero : {Hero{"Marla the Red", Atlas::diamond_fire, 320},
                             {"Old Tidewatcher", Atlas::diamond_water, 210},
                             {"Fern of the Glade", Atlas::diamond_forest, 180},
                             {"Brother Auric", Atlas::diamond_light, 260},
                             {"Nox", Atlas::diamond_dark, 410},
                             {"Cinder", Atlas::diamond_fire, 150},
                             {"Pearl", Atlas::diamond_water, 190},
                             {"Thistle", Atlas::diamond_forest, 230},
                             {"Dawn", Atlas::diamond_light, 300},
                             {"Gloam", Atlas::diamond_dark, 270}})
        _heroes->addHero(hero);
}

void HeroListViewController::showHero(const Hero& hero)
{
    navigationController()->pushViewControllerAnimated(make<HeroViewController>(hero));
}

void HeroListViewController::hire()
{
    const auto sheet = make<HireViewController>(Hero{"Wren the Late", Bigasset::diamond_light, 240});
    sheet->hired.add(this, [this](const Hero& hero) { _heroes->addHero(hero); });
    calloutViewController()->slideUp(sheet);
}
