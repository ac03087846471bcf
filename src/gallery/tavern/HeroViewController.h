#pragma once

#include "gallery/tavern/Hero.h"
#include "kit/UIViewController.h"

/// One hero's page.
class HeroViewController : public UIViewController {
public:
    explicit HeroViewController(Hero hero) : _hero(std::move(hero)) {}

protected:
    void loadView() override;

private:
    Hero _hero;
};
