#include "rules/DuelTurn.h"

#include "base/Number.h"
#include "base/Random.h"
#include "model/ActiveSkillType.h"
#include "model/Elements.h"
#include "rules/ComboTotals.h"
#include "rules/ComputeUtil.h"
#include "rules/PuzzlePlayer.h"
#include "rules/TroopFighter.h"

#include <algorithm>

namespace {
using namespace Elements;
constexpr std::array<std::string_view, 6> gems{FIRE, WATER, FOREST, LIGHT, DARK, HEART};

TroopFighter fighter(const DuelSide& side, const BuffSlots& buffs)
{
    TroopFighter fighter(side.deck, side.element, buffs, true);
    if (side.hp) fighter.hp(*side.hp);
    return fighter;
}

void move(Puzzle& board, const PuzzleMove& move)
{
    Cell at = move.gem;
    for (const Cell next : move.way) {
        std::swap(board[at.column][at.row], board[next.column][next.row]);
        at = next;
    }
}

/// Clears what lines up and lets new gems fall until nothing does any more.
std::vector<PuzzleToCardAttackData> settle(Puzzle& board)
{
    std::vector<PuzzleToCardAttackData> combos;
    while (true) {
        const auto booms = BoomFinder::getBoom(board);
        if (booms.empty()) return combos;
        for (const auto& boom : booms) {
            const auto& first = boom.cells.front();
            combos.push_back({boom.cells, board[first.column][first.row]});
        }
        for (const auto& boom : booms)
            for (const auto& cell : boom.cells) board[cell.column][cell.row].clear();
        for (auto& column : board) {
            std::stable_partition(column.begin(), column.end(), [](const auto& gem) { return !gem.empty(); });
            for (auto& gem : column)
                if (gem.empty()) gem = gems[chance::below(int(gems.size()))];
        }
    }
}

ComboTroop comboTroop(const DuelSide& side, const TroopFighter& fighter)
{
    ComboTroop troop;
    troop.baseRCR = fighter.baseRCR();
    for (std::size_t slot = 0; slot < side.deck.cards.size(); ++slot)
        if (const auto& card = side.deck.cards[slot]) {
            troop.elements[slot] = card->cardData()->element;
            troop.attacks[slot] = fighter.getAttackByCardIndex(static_cast<int>(slot));
        }
    return troop;
}

void strike(const ElementComboData& card, TroopFighter& own, TroopFighter& other, AllDuelPackageData& turn)
{
    const int attack = ComputeUtil::combuteAttackByCombo(toInt(card.baseAttack), card.combo);
    const auto hit = other.attack(attack, card.element);
    own.hp(own.hp() - hit.reflected);
    turn.attackDuelOpponentDatas.push_back(
        {card.cardIndex, card.element, hit.damage, hit.reflected, other.hp(), own.hp()});
}

/// What the troop's passive skills do at the end of each turn.
void endTurn(TroopFighter& own, TroopFighter& other, AllDuelPackageData& turn)
{
    const auto& skills = own.passives;
    const double left = lifeAfterLoss(other.hp(), skills.getDebuffLostLifePower(), skills.getDebuffLostLifePercent());
    if (left != other.hp()) {
        other.hp(left);
        turn.hpAfterPassiveLostLife = other.hp();
    }
    const double heal = skills.getHealHP() + skills.getHPRecoverFromTotalRCRPercent() * own.baseRCR() / 100;
    if (heal <= 0) return;
    own.hp(own.hp() + heal);
    turn.hpAfterPassiveHeal = own.hp();
}

/// How far a troop's skills are charged when a duel begins.
SkillCounters freshCounters(const BattleDeck& deck, const TroopFighter& side)
{
    SkillCounters counters;
    for (const auto& card : deck.cards) {
        const bool hasSkill = card && card->cardData()->activeSkill;
        const int turns =
            hasSkill ? std::max(1, card->skillRound() - toInt(side.passives.getDecreaseActiveRound())) : -1;
        counters.activeSkillRoundAllCards.push_back(turns);
        counters.isReadyAllCards.push_back(false);
    }
    return counters;
}

/// Uses the skills that are ready, and lets those of the others charge.
void useSkills(const BattleDeck& deck, SkillCounters& counters, TroopFighter& own, TroopFighter& other,
               AllDuelPackageData& turn)
{
    using namespace ActiveSkillType;
    const SkillCounters fresh = freshCounters(deck, own);
    for (std::size_t slot = 0; slot < deck.cards.size() && other.hp() > 0; ++slot) {
        const bool hasSkill = fresh.activeSkillRoundAllCards[slot] > 0; // the other player's game counts, and may lie
        if (!hasSkill || !counters.isReadyAllCards[slot]) continue;
        const UserCard& card = *deck.cards[slot];
        const ActiveSkill& skill = *card.cardData()->activeSkill;
        int power = skill.power();
        switch (skill.skillType()) {
        case ATTACK_XPERCENT_ALL:
        case ATTACK_XPERCENT_SINGLE: power = toInt(own.getAttackByCardIndex(int(slot)) * power / 100); [[fallthrough]];
        case ATTACK_XDAMAGE_ALL:
        case ATTACK_XDAMAGE_SINGLE: power = other.attack(power, card.cardData()->element).damage; break;
        case HEAL_XHP: own.hp(own.hp() + power); break;
        default: continue;
        }
        counters.activeSkillRoundAllCards[slot] = fresh.activeSkillRoundAllCards[slot];
        counters.isReadyAllCards[slot] = false;
        turn.activeSkillDuelPackageDatas.push_back(
            {int(slot), skill.skillType(), skill.skillID(), power, own.hp(), other.hp(), false, counters});
    }
}

void charge(SkillCounters& counters)
{
    for (std::size_t slot = 0; slot < counters.activeSkillRoundAllCards.size(); ++slot) {
        int& turns = counters.activeSkillRoundAllCards[slot];
        if (turns > 0 && --turns == 0) counters.isReadyAllCards[slot] = true;
    }
}
}

AllDuelPackageData playDuelTurn(const DuelSide& own, const DuelSide& other, std::optional<Puzzle> board, int combos)
{
    const BuffSlots none;
    TroopFighter me = fighter(own, none), foe = fighter(other, none);
    Puzzle puzzle = board ? *board : dealPuzzle({gems.begin(), gems.end()});
    move(puzzle, findMove(puzzle, combos));
    const auto matches = settle(puzzle);

    SkillCounters counters = own.counters;
    const std::size_t slots = own.deck.cards.size();
    if (counters.activeSkillRoundAllCards.size() != slots || counters.isReadyAllCards.size() != slots)
        counters = freshCounters(own.deck, me);
    AllDuelPackageData turn;
    useSkills(own.deck, counters, me, foe, turn);
    turn.combo = static_cast<int>(matches.size());
    ComboTotals totals(matches, comboTroop(own, me), toInt(matches.size() + me.passives.getIncreaseCombo()));
    if (totals.hits()) {
        if (const auto& heart = totals.heartComboData)
            me.hp(me.hp() + ComputeUtil::combuteAttackByCombo(toInt(heart->baseAttack), heart->combo));
        for (const auto& card : totals.cardComboDatas)
            if (card) strike(*card, me, foe, turn);
        turn.cardComboDatas = std::move(totals.cardComboDatas);
        turn.heartComboData = std::move(totals.heartComboData);
    }
    endTurn(me, foe, turn);
    turn.puzzleDiamondList = std::move(puzzle);
    if (!matches.empty()) charge(counters);
    turn.updatePlayerData = {me.hp(), {}, std::move(counters)};
    turn.updateOpponentData = {foe.hp(), {}, other.counters};
    return turn;
}
