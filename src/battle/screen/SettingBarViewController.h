#pragma once

#include "base/Timer.h"
#include "display/Container.h"
#include "display/TextField.h"

/// The bar at the top of a battle, with the way to the pause menu: in a quest the coins that the monsters have left, in
/// a duel the time of the turn.
class SettingBarViewController : public Object {
public:
    SettingBarViewController();
    void destroy() override;

    const Ref<Container> view = make<Container>();

    void addCoin(int value);
    void addCard(int value) { _card += value; } ///< counted, but told only after the battle
    int coin() const { return _coin; }
    int card() const { return _card; }

    /// Counts down, for the player's turn or for the wait. Only the last 20 seconds are told.
    void startClock(double seconds, bool isPlayerTurn);
    void stopClock() { _clock.stop(); }

private:
    void addCoins();
    void addDuelNotice();
    void tick();

    static const Property shownCoin;
    void show(double coin);

    int _coin = 0;
    int _card = 0;
    double _shown = 0;
    Ref<TextField> _coinText;
    Ref<TextField> _timeText; ///< in a duel
    double _timeLeft = 0;
    Timer _clock{1s, this, [this] { tick(); }};
};
