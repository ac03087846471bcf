#pragma once

#include "driver/Requests.h"
#include "model/UserData.h"

/// Looks after the signed-in player's cards between two battles, as somebody sensible would: lines up the strongest
/// troop, feeds it with what is of no other use, lets it evolve, and keeps room in the bag.
class CardKeeper {
public:
    explicit CardKeeper(const Requests& requests) : _requests(requests) {}

    /// What the player knows of the next battle, and does about it.
    struct Plan {
        std::string_view boss; ///< its element, which others than it fears stay away from; none before they have met
        int lost = 0;          ///< so many times; then the troop should rather live longer
        bool grows = true;     ///< enhances cards and lets them evolve
    };
    void tend(const Plan& plan);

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
    void sell(const std::vector<int>& cards);
    void makeRoom();

    const Requests& _requests;
};
