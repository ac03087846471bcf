#pragma once

#include "base/Xml.h"
#include "model/FriendData.h"
#include "model/UserData.h"

// What several replies bring in the same form.

/// The login of a player, still without anything else. Throws a DataError when the reply has no token.
Ref<UserData> readLogin(const XmlNode& reply);

/// A card: id, carddataid, level, skilllevel, exp.
Ref<UserCard> readCard(const XmlNode& card);

/// Gives the player a card and returns it. A reply that comes again brings nothing twice.
Ref<UserCard> receiveCard(UserData& player, const XmlNode& card);

/// Does so with every "usercard" of an element.
std::vector<Ref<UserCard>> receiveCards(UserData& player, const XmlNode& reward);

/// Takes over an "update_player" element; without level and coins when a page raises them before the player's eyes.
void updatePlayer(UserData& player, const XmlNode& update, bool withLevelAndCoins = true);

FriendData readFriend(const XmlNode& node);
std::vector<FriendData> readFriends(const XmlNode& reply);
