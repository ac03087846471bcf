#pragma once

#include "driver/Requests.h"
#include "model/UserData.h"

/// Looks after the signed-in player's cards between two battles, as somebody sensible would: lines up the strongest
/// troop, feeds it with what is of no other use, lets it evolve, and keeps room in the bag.
class CardKeeper {
public:
    explicit CardKeeper(const Requests& requests) : _requests(requests) {}

    /// Prepares for the element of a boss, if the player has met one. Who has lost to it some times would rather have a
    /// troop that lives longer.
    void tend(std::string_view boss = {}, int lost = 0);

    /// Kinds of cards that the troop's grown cards wait for to evolve.
    static std::vector<int> missingMaterials();

    /// What a troop adds up to, with its skills.
    struct Strength {
        int attack = 0, life = 0, recovery = 0;
    };
    static Strength strength(const Troop& troop, const UserCard* companion = nullptr);

    /// A card's share in a battle's outcome, at a level of its own or another.
    static double worth(const UserCard& card) { return worth(*card.cardData(), card.level); }
    static double worth(const CardData& card, int level);

private:
    using Cards = std::vector<Ref<UserCard>>;

    /// The best five that the player can afford, by what each is worth; the leader first.
    static Troop strongest(const std::function<double(const UserCard&)>& worth);

    bool evolve(const Troop& troop);
    void feed(const Troop& troop);
    void sellUseless(const Troop& future);
    void lineUp(const Troop& troop);
    void makeRoom();

    const Requests& _requests;
};
