#include "menu/duel/DualRoomViewController.h"

#include "api/DuelAliveAPI.h"
#include "api/DuelRoomLeaveAPI.h"
#include "base/DataError.h"
#include "base/Json.h"
#include "base/Text.h"
#include "kit/UICalloutViewController.h"
#include "menu/pages/PageMeasures.h"
#include "menu/quests/PartnerList.h"
#include "model/ApplicationCommands.h"
#include "model/GameDualData.h"
#include "model/GameInitialData.h"
#include "model/Module.h"
#include "model/UserData.h"
#include "model/WordDataManager.h"
#include "presentation/PopupConfirmWithOKViewController.h"
#include "shell/GoogleAnalyticsManager.h"

void DualRoomViewController::loadView()
{
    GoogleAnalyticsManager::core().TrackView("QZ_WaitDuel");
    _room = make<DualRoomView>();
    view(_room->initWithFrame(PageMeasures::PAGE_RECT));
    const bool isOwner = roomState.room_state() == RoomData::PLAYER_AS_OWNER;
    _room->addDuelPlayerInfo(isOwner ? *roomState.owner() : *roomState.joiner(), isOwner);

    api = make<DuelTurnAPI>(roomState.roomID, "", false, 0);
    api->onComplete(this, [this] { answered(); });
    api->onError(this, [this](const APIErrorEvent&) { giveUp(); });
    if (!isOwner) _joining.emplace("joining a duel", InputHold::game);
    ask();
}

void DualRoomViewController::ask()
{
    timer.stop();
    api->load();
}

void DualRoomViewController::answered()
{
    _joining.reset();
    if (api->status == "wait") return timer.start();
    if (api->status == "discon") return giveUp();
    if (api->status == "start" || api->status == "end") begin();
}

void DualRoomViewController::begin()
{
    addOpponent();
    freezeMenu(true);
    freezBackButton();
    GameDualData::isFirstPlay = api->myturn;
    countDown();
}

/// Throws a DataError when the server hasn't told who it is; the request ends in an error then.
void DualRoomViewController::addOpponent()
{
    const bool isOwner = roomState.room_state() == RoomData::PLAYER_AS_OWNER;
    const Value& info = api->opponentinfo;
    const auto& cards = api->opponentcard.toList();
    if (!info.isMap() || cards.empty()) throw DataError("an opponent without cards");
    DuelPlayerData opponent{
        .level = info["level"].toInt(),
        .name = info["name"].toText(),
        .elememt = info["element"].toText(),
        .cardLeaderID = cards.front()["card_data_id"].toInt(),
        .fbuid = info["fbu_id"].toText(),
        .fragment = info["hero_star"].toInt(),
        .partnerData =
            DuelInfoData::read(parseJson(api->duelInfo[isOwner ? "b_friend_data" : "a_friend_data"].toText())),
    };
    _room->addDuelPlayerInfo(opponent, !isOwner);
    roomState.addOpponent(std::move(opponent));
}

void DualRoomViewController::countDown()
{
    make<DuelAliveAPI>()->load();
    if (countdown < 0) return handOver();
    _room->setCountdown(countdown--);
    // Whatever leads away from here now would give up the duel.
    settimeoutCountdownID = after(1s, this, InputHold::until([this] { countDown(); }));
}

void DualRoomViewController::handOver()
{
    const UserData& player = *UserData::getInstance();
    const Troop& troop = player.troop();
    GameInitialData::battleDeck.initWithCards(troop[0], troop[1], troop[2], troop[3], troop[4], partnerData.card);
    GameInitialData::fbuid = player.fbuid;
    GameInitialData::name = player.name();
    fillOpponentDeck();
    GameDualData::roomDataID = roomState.roomID;

    PartnerList::battleBegun(partnerData);
    isGoToDuel = true;
    calloutViewController()->slideOffAll(); // what the player has opened while waiting
    make<ChangeModuleCommand>(Module::MODULE_DUEL)->exec();
}

void DualRoomViewController::fillOpponentDeck()
{
    const bool isOwner = roomState.room_state() == RoomData::PLAYER_AS_OWNER;
    const DuelPlayerData& opponent = isOwner ? *roomState.joiner() : *roomState.owner();
    const auto card = [](int kind, int level, int skillLevel) {
        const auto card = make<UserCard>();
        card->cardDataID(kind);
        card->level = level;
        card->skillLevel = skillLevel;
        return card;
    };
    Troop troop;
    for (const Value& entry : api->opponentcard.toList())
        if (const int slot = entry["sequence"].toInt() - 1; slot >= 0 && slot < int(troop.size()))
            troop[slot] = card(entry["card_data_id"].toInt(), entry["level"].toInt(), entry["skill_level"].toInt());
    const DuelInfoData& lent = *opponent.partnerData;
    GameDualData::opponentBattleDeck.initWithCards(troop[0], troop[1], troop[2], troop[3], troop[4],
                                                   card(lent.cid, lent.lv, lent.slv));
    GameDualData::opponentElement = opponent.elememt;
    GameDualData::fbuid = opponent.fbuid;
    GameDualData::name = opponent.name;
}

void DualRoomViewController::giveUp()
{
    _joining.reset();
    freezeMenu(false);
    make<DuelRoomLeaveAPI>(roomState.roomID)->load();
    calloutViewController()->slideUp(make<PopupConfirmWithOKViewController>(
        WordDataManager::WordCode.cantfoundopponent, nullptr, Callback<>(this, [this] { popToRootView(); })));
}

void DualRoomViewController::stopAsking()
{
    cancelAndClear(settimeoutCountdownID);
    timer.stop();
    if (api) api->destroy();
}

void DualRoomViewController::viewWillDisappear(bool animated)
{
    stopAsking();
    TitledPageViewController::viewWillDisappear(animated);
}

void DualRoomViewController::destroy()
{
    if (ended()) return;
    stopAsking();
    if (!isGoToDuel) make<DuelRoomLeaveAPI>(roomState.roomID)->load();
    TitledPageViewController::destroy();
}

std::string DualRoomViewController::title() const
{
    return WordDataManager::WordCode.dualroomno + str(roomState.roomID);
}
