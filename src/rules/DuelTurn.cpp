#include "rules/DuelTurn.h"

#include "base/Number.h"
#include "base/Random.h"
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
            std::ranges::stable_partition(column, [](const auto& gem) { return !gem.empty(); });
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

PlayerStampPackageDatas stamp(const TroopFighter& side)
{
    constexpr int slots = 6;
    return {side.hp(), {}, {std::vector(slots, -1), std::vector(slots, false)}};
}
}

AllDuelPackageData playDuelTurn(const DuelSide& own, const DuelSide& other, std::optional<Puzzle> board, int combos)
{
    const BuffSlots none;
    TroopFighter me = fighter(own, none), foe = fighter(other, none);
    Puzzle puzzle = board ? *board : dealPuzzle({gems.begin(), gems.end()});
    move(puzzle, findMove(puzzle, combos));
    const auto matches = settle(puzzle);

    AllDuelPackageData turn;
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
    turn.updatePlayerData = stamp(me);
    turn.updateOpponentData = stamp(foe);
    return turn;
}
