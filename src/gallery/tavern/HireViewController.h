#pragma once

#include "gallery/tavern/Hero.h"
#include "kit/UIViewController.h"

/// A sheet on which a traveller offers to join.
class HireViewController : public UIViewController {
public:
    explicit HireViewController(Hero traveller) : _traveller(std::move(traveller)) {}

    Signal<const Hero&> hired;

protected:
    void loadView() override;

private:
    void accept();
    void close();

    Hero _traveller;
};
