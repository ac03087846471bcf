#pragma once

#include "api/DuelTurnAPI.h"
#include "api/FightingPartnerData.h"
#include "base/Timer.h"
#include "kit/InputHold.h"
#include "menu/duel/DualRoomView.h"
#include "menu/pages/TitledPageViewController.h"

/// Waits for the opponent, counts down and hands both troops over to the battle.
class DualRoomViewController final : public TitledPageViewController {
public:
    DualRoomViewController(RoomData roomState, FightingPartnerData partnerData) :
        roomState(std::move(roomState)), partnerData(std::move(partnerData))
    {
    }

    void viewWillDisappear(bool animated) override;
    void destroy() override;

protected:
    void loadView() override;
    std::string title() const override;
    void back() override { popToRootView(); }

private:
    void ask();
    void answered();
    void begin();
    void addOpponent();
    void countDown();
    void handOver();
    void fillOpponentDeck();
    void giveUp();
    void stopAsking();

    RoomData roomState;
    const FightingPartnerData partnerData;
    Ref<DuelTurnAPI> api;
    Ref<DualRoomView> _room;
    Timer timer{1s, this, [this] { ask(); }};
    TimerId settimeoutCountdownID = 0;
    int countdown = 3;
    std::optional<InputHold> _joining; ///< whoever has joined is in the duel already, and hears of it soon
    bool isGoToDuel = false;           ///< handed over
};
