#include "menu/duel/FightWithFriendViewController.h"

#include "display/TextField.h"
#include "kit/UICalloutViewController.h"
#include "menu/duel/DuelRoomPopups.h"
#include "menu/duel/SelectDuelPartnerViewController.h"
#include "model/WordDataManager.h"
#include "presentation/Bigasset.h"
#include "presentation/ButtonLabel.h"
#include "presentation/Cardasset.h"

Ref<TouchComposerWithSound> FightWithFriendView::addRoomData(const DuelRoomData& room)
{
    const auto row = make<Container>();
    const auto bar = row->addChild(make<Image>(Bigasset::list_menu_B));
    bar->x((640 - bar->width()) / 2 - 5);
    Texture* const card = Cardasset::getTextureByID(room.cardid);
    row->addChild(make<Image>(card ? card : Bigasset::icon_normol_bg.get()))->x(bar->x());
    const auto name = row->addChild(make<TextField>(260, 82, room.name, "KozukaBold", 24, 0xFFFFFF));
    name->hAlign(HAlign::left);
    name->autoScale(true);
    name->x(164);

    const auto join = row->addChild(make<ButtonLabel>(make<Image>(Bigasset::btn_red_withborder), "Join", "Kozuka", 22));
    join->scale(0.7);
    join->moveTo(bar->x() + bar->width() - join->width() - 12, (82 - join->height()) / 2);
    if (room.usepassword) {
        const auto lock = row->addChild(make<Image>(Bigasset::miniicon_lock));
        lock->moveTo(join->x() + 18, join->y() + (join->height() - lock->height()) / 2);
        lock->touchable(false);
    }
    addRow(row, 20);
    return make<TouchComposerWithSound>(join)->initAsAlphaButtonWithSound();
}

void FightWithFriendView::clearRoomData()
{
    while (numContents() > 0) removeContentAt(0, true);
    _index = 0;
}

void FightWithFriendViewController::loadView()
{
    _rooms = make<FightWithFriendView>();
    showBelowTitle(_rooms);
}

// The rooms come and go, so each visit shows those that there are now.
void FightWithFriendViewController::viewDidAppear(bool animated)
{
    TitledPageViewController::viewDidAppear(animated);
    _rooms->clearRoomData();
    addCreatRoomBtn();
    loadRooms();
}

void FightWithFriendViewController::addCreatRoomBtn()
{
    const auto create =
        navigationBar->addChild(make<ButtonLabel>(make<Image>(Bigasset::btn_red), WordDataManager::WordCode.createroom,
                                                  WordDataManager::CorrectFont("Kozuka"), 26));
    create->scale(0.7);
    create->moveTo(640 - create->width() - 4, 24);
    make<TouchComposerWithSound>(create)->initAsAlphaButtonWithSound()->clickNext(this, [this] {
        calloutViewController()->slideUp(make<PopupCreateRoomViewController>(
            Callback<const RoomData&>(this, [this](const RoomData& room) { choosePartner(room); })));
    });
}

void FightWithFriendViewController::loadRooms()
{
    if (roomlistAPI) roomlistAPI->destroy();
    roomlistAPI = make<DuelRoomListAPI>();
    roomlistAPI->onComplete(this, [this] {
        for (const auto& room : roomlistAPI->duelRoomList)
            _rooms->addRoomData(room)->clickNext(this, [this, room] { join(room); });
    });
    roomlistAPI->load();
}

void FightWithFriendViewController::join(const DuelRoomData& room)
{
    if (room.usepassword) {
        calloutViewController()->slideUp(make<EnterPassworldViewController>(
            room.duelroomid, Callback<const RoomData&>(this, [this](const RoomData& room) { choosePartner(room); })));
        return;
    }
    RoomData open(RoomData::PLAYER_AS_JOINER, RoomData::FRIEND_BATTLE);
    open.roomID = room.duelroomid;
    choosePartner(open);
}

void FightWithFriendViewController::choosePartner(const RoomData& room)
{
    navigationController()->pushViewControllerAnimated(make<SelectDuelPartnerViewController>(room));
}

std::string FightWithFriendViewController::title() const
{
    const std::string& text = WordDataManager::WordCode.fightwithfriend;
    return text.substr(0, text.find('\n'));
}
