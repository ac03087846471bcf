#include "server/rules/Rivals.h"

#include "base/Json.h"
#include "base/Random.h"
#include "model/GameMetaData.h"
#include "model/RoomData.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace {
/// Whoever is new to the Colosseum shall rather win.
bool isBeginner(const Player& player)
{
    constexpr int firstDuels = 3;
    return player.wins + player.losses < firstDuels;
}

/// What the server's players aim at in a move. Their cards make up for it where the player finds more or fewer, but no
/// cards are weak enough for those who have only their first ones.
int rivalsCombos(const Player& player)
{
    constexpr int firstLevels = 10;
    return isBeginner(player) || player.level < firstLevels ? 2 : 3;
}

/// What a player aims at in a move. The other combos have fallen in: this line goes through what playDuelTurn clears
/// on average where it aims at 1 to 5.
double usualCombos(const Player& player)
{
    return std::clamp(0.089 * player.combosInTen - 0.27, 1.0, 5.0);
}

/// Another kind of card than the troop has, about so many stars rarer. Of some that are drawn, it is the one that
/// rather strikes than lasts.
Ref<UserCard> counterpart(const UserCard& card, const BattleDeck& troop, double moreStars, int drawn)
{
    const int star = card.cardData()->star + int(std::floor(moreStars + chance::unit()));
    const auto isNew = [&troop](const CardData& kind) {
        return std::ranges::none_of(troop.cards,
                                    [&](const auto& other) { return other && other->cardData() == &kind; });
    };
    std::vector<const CardData*> kinds;
    int nearest = std::numeric_limits<int>::max();
    for (const CardData& kind : GameMetaData::cardDataByID()) {
        const int distance = std::abs(kind.star - star);
        if (distance > nearest || !kind.activeSkill || !canPlay(*kind.activeSkill) || !isNew(kind)) continue;
        if (distance < nearest) kinds.clear();
        nearest = distance;
        kinds.push_back(&kind);
    }
    const auto strikes = [](const CardData* kind) { return double(kind->baseATK()) / kind->baseHP(); };
    const CardData* found = nullptr;
    while (drawn-- > 0) {
        const auto* const kind = kinds[chance::below(int(kinds.size()))];
        if (!found || strikes(kind) > strikes(found)) found = kind;
    }
    const auto rival = UserCard::fresh(found->cardDataID);
    rival->skillLevel = card.skillLevel;
    return rival;
}

/// Lets cards grow, from 0 for not at all to 1, where the first three are at their highest level. People care most for
/// their leader; by how much more is a matter of taste.
void grow(const BattleDeck& deck, double growth)
{
    double care = 1.2;
    for (const auto& card : deck.cards) {
        if (card)
            card->level = std::max(1, int(std::lround(card->cardData()->maxLevel() * std::min(1.0, care * growth))));
        care -= 0.08;
    }
}

/// What a player shall meet.
struct Wish {
    double combos = 0; ///< of the player
    int rivalsCombos = 0;
    double victories = 0; ///< of the player in all such duels, 0 to 1
};

struct Match {
    double growth = 0.5; ///< of the rival's cards; at 0 and 1 they are still no match
    double turns = 0;    ///< that a duel takes
};

/// Lets the rival's cards grow until the player wins as often as wished: on after a duel that the player won, and back
/// after a lost one, in ever smaller steps. Gives up when duels take too many turns.
Match growToMatch(const DuelSide& rival, const DuelSide& player, const Wish& wish, double mostTurns)
{
    constexpr int duels = 50, fewDuels = 10;
    Match match;
    for (int i = 0; i < duels && match.growth > 0 && match.growth < 1; ++i) {
        if (i >= fewDuels && match.turns > mostTurns) break;
        grow(rival.deck, match.growth);
        const auto duel = forecast(player, wish.combos, rival, wish.rivalsCombos);
        match.growth = std::clamp(match.growth + 2 * (duel.won - wish.victories) / (i + 8), 0.0, 1.0);
        match.turns += (duel.turns - match.turns) / (i + 1);
    }
    grow(rival.deck, match.growth);
    return match;
}

/// Looks for cards that are a match in a duel that is soon over. Most are found at the first try, in a hundredth of a
/// second. Against a troop that heals much it takes more tries: with too few, both sides may heal more than they lose,
/// and the duel has no end. duel_table counts those.
BattleDeck matchingDeck(const DuelSide& player, const std::string& element, const Wish& wish)
{
    constexpr int tries = 15;
    constexpr double step = 0.7, fewTurns = 17, tooMany = 100; // half of all duels take fewer
    BattleDeck best;
    double least = std::numeric_limits<double>::infinity(), moreStars = 0;
    int drawn = 3;
    for (int i = 0; i < tries && least > fewTurns; ++i) {
        DuelSide rival{.element = element};
        for (std::size_t slot = 0; slot < player.deck.cards.size(); ++slot)
            if (const auto& card = player.deck.cards[slot])
                rival.deck.cards[slot] = counterpart(*card, rival.deck, moreStars, drawn);
        auto [growth, turns] = growToMatch(rival, player, wish, least);
        if (growth == 0 || growth == 1) {
            moreStars += growth == 1 ? step : -step;
            turns = tooMany;
        }
        else
            drawn += 2;
        if (turns > least) continue;
        least = turns;
        best = rival.deck;
    }
    return best;
}
}

void rivals::choose(Database& db, const Player& player, Duel& duel)
{
    const auto rival = db.row<int, std::string>(
        "SELECT id, element FROM (SELECT id, element FROM player WHERE computer AND level >= ?3 AND id NOT IN "
        "(SELECT b FROM duel WHERE a = ?1 ORDER BY id DESC LIMIT 6) ORDER BY abs(level - ?2) LIMIT 8) "
        "ORDER BY random() LIMIT 1",
        player.id, player.level, duels::leastLevel);
    if (!rival) return;
    const double combos = usualCombos(player);
    // Who plays well shall win more often: 45 of 100 duels with two combos a move, and 78 with five.
    const double victories = isBeginner(player) ? 0.8 : 0.24 + 0.107 * combos;
    const auto deck =
        matchingDeck(duels::side(db, duel, player.id), std::get<1>(*rival), {combos, rivalsCombos(player), victories});
    Value::List troop;
    for (const auto& card : deck.cards)
        troop.push_back(card ? DuelInfoData{card->cardDataID(), card->level, card->skillLevel}.record() : Value());
    duel.b = std::get<0>(*rival);
    duel.bPartner = toJson(troop.back());
    troop.pop_back();
    duel.bTroop = toJson(troop);
}

AllDuelPackageData rivals::play(Database& db, const Duel& duel)
{
    DuelSide own = duels::side(db, duel, duel.b), other = duels::side(db, duel, duel.a);
    std::optional<Puzzle> board;
    for (const auto& [mover, package] :
         db.rows<int, std::string>("SELECT player, data FROM turn WHERE duel = ? ORDER BY number", duel.id))
    {
        const auto turn = AllDuelPackageData::read(package);
        follow(turn, mover == duel.b ? own : other, mover == duel.b ? other : own);
        board = turn.puzzleDiamondList;
    }
    return playDuelTurn(own, other, board, rivalsCombos(Player::load(db, duel.a)));
}
