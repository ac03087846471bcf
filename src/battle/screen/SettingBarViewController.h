#pragma once

#include "display/Container.h"

/// The bar at the top of a battle: coins, or the clock of a duel, and the way to the pause menu.
class SettingBarViewController : public Object {
public:
    SettingBarViewController();

    const Ref<Container> view = make<Container>();

    void addCoin(int value);
    void addCard(int value);
    int coin() const { return _coin; }
    int card() const { return _card; }

private:
    int _coin = 0;
    int _card = 0;
};
