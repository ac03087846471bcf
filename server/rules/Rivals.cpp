#include "server/rules/Rivals.h"

#include "base/Json.h"
#include "base/Random.h"
#include "model/GameMetaData.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace {
constexpr int highestStar = 10;

/// Another kind of card, so many stars rarer and as far grown. It strikes rather than lasts, which keeps duels short.
Ref<UserCard> counterpart(const UserCard& card, double moreStars)
{
    constexpr int choice = 3;
    const CardData& own = *card.cardData();
    const int star = std::clamp(own.star + int(std::floor(moreStars + chance::unit())), 1, highestStar);
    std::vector<const CardData*> kinds;
    for (const CardData& kind : GameMetaData::cardDataByID())
        if (kind.star == star && kind.activeSkill && canPlay(*kind.activeSkill)) kinds.push_back(&kind);
    std::array<const CardData*, choice> drawn{};
    std::ranges::generate(drawn, [&] { return kinds[chance::below(int(kinds.size()))]; });
    const CardData& kind = **std::ranges::max_element(
        drawn, {}, [](const CardData* kind) { return double(kind->baseATK()) / kind->baseHP(); });

    const auto found = UserCard::fresh(kind.cardDataID);
    found->level = std::max(1, card.level * kind.maxLevel() / own.maxLevel());
    found->skillLevel = card.skillLevel;
    return found;
}

/// Looks for a side that the player meets on equal terms, or a beginner on better ones.
BattleDeck matchingDeck(const DuelSide& player, const std::string& element, double wantedLead)
{
    constexpr int tries = 16;
    constexpr double step = 0.5;
    constexpr double turns = 13, patience = 36; // longer duels are as bad as uneven ones
    BattleDeck best;
    double least = std::numeric_limits<double>::infinity();
    double moreStars = 0;
    for (int i = 0; i < tries; ++i) {
        DuelSide rival{.element = element};
        std::ranges::transform(player.deck.cards, rival.deck.cards.begin(), [moreStars](const auto& card) {
            return card ? counterpart(*card, moreStars) : nullptr;
        });
        const auto usual = forecast(player, rival);
        const double flaw = std::abs(usual.lead - wantedLead) + std::max(0.0, usual.turns - turns) / patience;
        if (flaw < least) {
            least = flaw;
            best = rival.deck;
        }
        moreStars += usual.lead > wantedLead ? step : -step;
    }
    return best;
}
}

void rivals::choose(Database& db, const Player& player, Duel& duel)
{
    constexpr int firstDuels = 3;
    constexpr double clearLead = 0.35, slightLead = 0.04; // of the player, who shall like to come back
    const auto rival = db.row<int, std::string>(
        "SELECT id, element FROM (SELECT id, element FROM player WHERE computer AND level >= ?3 AND id NOT IN "
        "(SELECT b FROM duel WHERE a = ?1 ORDER BY id DESC LIMIT 6) ORDER BY abs(level - ?2) LIMIT 8) "
        "ORDER BY random() LIMIT 1",
        player.id, player.level, duels::leastLevel);
    if (!rival) return;
    const bool isBeginner = player.wins + player.losses < firstDuels;
    const auto deck =
        matchingDeck(duels::side(db, duel, player.id), std::get<1>(*rival), isBeginner ? clearLead : slightLead);
    Value::List troop;
    for (const auto& card : deck.cards)
        troop.push_back(
            card ? Value(Value::Map{{"cid", card->cardDataID()}, {"lv", card->level}, {"slv", card->skillLevel}})
                 : Value());
    duel.b = std::get<0>(*rival);
    duel.bPartner = toJson(troop.back());
    troop.pop_back();
    duel.bTroop = toJson(troop);
}

AllDuelPackageData rivals::play(Database& db, const Duel& duel)
{
    DuelSide own = duels::side(db, duel, duel.b), other = duels::side(db, duel, duel.a);
    std::optional<Puzzle> board;
    int combos = 3; // of the player
    for (const auto& [mover, package] :
         db.rows<int, std::string>("SELECT player, data FROM turn WHERE duel = ? ORDER BY number", duel.id))
    {
        const auto turn = AllDuelPackageData::read(package);
        follow(turn, mover == duel.b ? own : other, mover == duel.b ? other : own);
        board = turn.puzzleDiamondList;
        if (mover == duel.a) combos = turn.combo;
    }
    // Nobody likes to meet somebody who is far better, or far worse.
    const double aim = 0.8 * std::clamp(combos, 2, 6);
    return playDuelTurn(own, other, board, int(aim + chance::unit()));
}
