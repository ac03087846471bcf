#pragma once

#include "gallery/tavern/Hero.h"
#include "kit/UIScrollView.h"

/// A list of heroes above a button.
class HeroListView : public UIView {
public:
    UIView* initWithFrame(CGRect frame) override;

    /// Adds a row at the end of the list.
    void addHero(const Hero& hero);

    Signal<const Hero&> heroChosen;
    Signal<> hireChosen;

private:
    Ref<UIScrollView> _list;
};
