#pragma once

#include "base/Value.h"
#include "server/Element.h"
#include "server/House.h"
#include "server/Request.h"
#include "server/rules/Cards.h"

/// A request of a signed-in player, inside its transaction. What changes in the player's record is saved afterwards.
struct Call {
    const Request& request;
    House& house;
    Player& player;
    Database& db = house.db;

    bool thai() const { return request.text("lang") == "th"; }
};

// Every operation reads its parameters, has the rules decide and words the reply: an element for an XML operation, a
// value for a JSON one. An operation that cannot be carried out throws a Refusal.

// Login.cpp: without a login
Value version(const Request&, House&);
Element emailRegister(const Request&, House&);
Element emailLogin(const Request&, House&);
Element facebookLogin(const Request&, House&);
Element tenlioLogin(const Request&, House&);

// PlayerRecord.cpp
Element begining(Call&);
Element playerInfo(Call&);
Element playerCards(Call&);
Element playerStat(Call&);
Value syncEnergy(Call&);
Value notification(Call&);

/// The values of a player that an operation has changed.
Element updatePlayer(const Player& player);

// Quests.cpp
Element startLevel(Call&);
Element finishLevel(Call&);
Element useLifeBottle(Call&);
Element useEnergyBottle(Call&);
Element fightingPartner(Call&);
Value events(Call&);

/// An owned card as replies carry it.
Element userCard(const OwnedCard& card);

// CardPages.cpp
Element manageTroop(Call&);
Element playerCardsArchives(Call&);
Element enhanceCard(Call&);
Element evolveCard(Call&);
Element sellCards(Call&);

// Shop.cpp
Element buy(Call&);
Element draw(Call&);
Element sendTransaction(Call&);
Element sendTransactionAndroid(Call&);
Value tenlioRequest(Call&);
Value tenlioQuery(Call&);
Value qexRequest(Call&);
Value qexQuery(Call&);

/// Stands in for the platform's store: sells a pack and gives the receipts that either platform would give. Needs no
/// login.
Value storePurchase(const Request&, House&);

// Social.cpp
Element friendList(Call&);
Element friendRequests(Call&);
Element searchPlayer(Call&);
Element searchName(Call&);
Element addFriend(Call&);
Element removeFriend(Call&);
Value chat(Call&);
Value chatSay(Call&);
Element giftList(Call&);
Element openGift(Call&);
Element myReferer(Call&);
Element referer(Call&);
Value redeemable(Call&);
Value redeemCode(Call&);
Element news(Call&);

// Duel.cpp
Value prizeStatus(Call&);
Value randomStart(Call&);
Value roomCreate(Call&);
Value joinRoom(Call&);
Value roomList(Call&);
Value checkPassword(Call&);
Value leaveDuel(Call&);
Value duelAlive(Call&);
Value duelTurn(Call&);
Value weeklyRanking(Call&);
Value worldRanking(Call&);

// GameMaster.cpp
Element changeEnergy(Call&);
Element addCoin(Call&);
Element addGems(Call&);
Element addEnergyBottle(Call&);
Element addLifeBottle(Call&);
Element addCard(Call&);
Element playerReset(Call&);
