#pragma once

#include "api/DuelRoomListAPI.h"
#include "menu/pages/ListPageView.h"
#include "menu/pages/TitledPageViewController.h"
#include "model/RoomData.h"

/// The open rooms. Only their buttons take touches.
class FightWithFriendView final : public ListPageView {
public:
    /// Returns the button that leads into the room.
    Ref<TouchComposerWithSound> addRoomData(const DuelRoomData& room);
    void clearRoomData();
};

/// Duels with friends: opens a room, or joins one that waits.
class FightWithFriendViewController final : public TitledPageViewController {
public:
    void viewDidAppear(bool animated) override;

protected:
    void loadView() override;
    std::string title() const override;

private:
    void addCreatRoomBtn();
    void loadRooms();
    void join(const DuelRoomData& room);
    void choosePartner(const RoomData& room);

    Ref<FightWithFriendView> _rooms;
    Ref<DuelRoomListAPI> roomlistAPI;
};
