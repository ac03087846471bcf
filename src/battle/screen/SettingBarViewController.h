#pragma once

#include "display/Container.h"
#include "display/TextField.h"

/// The bar at the top of a quest battle: the coins that the monsters have left, and the way to the pause menu.
class SettingBarViewController : public Object {
public:
    SettingBarViewController();
    void destroy() override;

    const Ref<Container> view = make<Container>();

    void addCoin(int value);
    void addCard(int value) { _card += value; } ///< counted, but told only after the battle
    int coin() const { return _coin; }
    int card() const { return _card; }

private:
    static const Property shownCoin;
    void show(double coin);

    int _coin = 0;
    int _card = 0;
    double _shown = 0;
    Ref<TextField> _coinText;
};
