#pragma once

#include "base/Object.h"
#include "model/CardData.h"

/// A card as somebody holds it: a player's own, a friend's, an opponent's, or one that a page previews.
///
/// The player's cards, the troop and a battle's deck share one object, so that a card that was enhanced is so
/// everywhere.
class UserCard : public Object {
public:
    /// A card of this kind as everybody gets it first.
    static Ref<UserCard> fresh(int cardDataID);

    int userCardID = 0; ///< the server's id; 0 when nobody owns the card
    int skillLevel = 0; ///< 1 to 10
    int exp = 0;        ///< gathered towards the next level
    int level = 0;

    /// The kind of card. Evolving sets a new one.
    int cardDataID() const { return _cardDataID; }
    void cardDataID(int id);

    /// The catalogue's record, or none for an unknown id.
    const CardData* cardData() const { return _cardData; }
    void cardData(const CardData& made) { _cardData = &made; } ///< one to try out; it has to outlive the card

    /// The stats at the card's level; 0 without a record.
    int ATK() const;
    int HP() const;
    int RCR() const;

    int nextLevelEXP() const;

    /// Turns that its active skill charges at its skill level.
    int skillRound() const;

    /// For traces: "501 card13 level 4 exp 120/550 skill level 1 ATK 561 HP 439 RCR 55".
    std::string toString() const;

private:
    int _cardDataID = 0;
    const CardData* _cardData = nullptr;
};
