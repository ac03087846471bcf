#include "rules/DuelTurn.h"

#include "base/Number.h"
#include "base/Random.h"
#include "model/ActiveSkillType.h"
#include "model/Elements.h"
#include "model/GameMetaData.h"
#include "rules/ComboTotals.h"
#include "rules/ComputeUtil.h"
#include "rules/PuzzlePlayer.h"
#include "rules/PuzzleSetting.h"
#include "rules/TroopFighter.h"

#include <algorithm>

namespace {
using namespace ActiveSkillType;
using namespace Elements;
using Matches = std::vector<PuzzleToCardAttackData>;
constexpr std::array<std::string_view, 6> gems{FIRE, WATER, FOREST, LIGHT, DARK, HEART};

/// A side during a turn, with its numbers and with what runs on it.
struct Fighter {
    explicit Fighter(const DuelSide& side) :
        deck(side.deck), counters(side.counters), buffTurn(side.buffTurn), troop(deck, side.element, buffs, true)
    {
        if (side.hp) troop.hp(*side.hp);
        buffTurn.resize(deck.cards.size());
        for (std::size_t slot = 0; slot < buffTurn.size(); ++slot)
            if (const auto* const skill = skillOf(slot); skill && buffTurn[slot] > 0) run(*skill);
        if (side.copiedShieldTurn > 0) run(*side.copiedShield);
        if (side.curseTurn > 0) run(*side.curse);
    }

    const ActiveSkill* skillOf(std::size_t slot) const
    {
        const auto& card = deck.cards[slot];
        return card ? card->cardData()->activeSkill : nullptr;
    }

    void run(const ActiveSkill& skill)
    {
        const auto buff = make<SkillCountdown>();
        buff->activeSkill = &skill;
        buffs.add(buff);
    }

    const BattleDeck& deck;
    SkillCounters counters;
    std::vector<int> buffTurn;
    BuffSlots buffs;
    TroopFighter troop;
};

void move(Puzzle& board, const PuzzleMove& move)
{
    Cell at = move.gem;
    for (const Cell next : move.way) {
        std::swap(board[at.column][at.row], board[next.column][next.row]);
        at = next;
    }
}

/// Clears what lines up and lets new gems fall until nothing does any more.
Matches settle(Puzzle& board)
{
    Matches combos;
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

/// A board without places. It tells what moves may bring, thousands of times as fast as a search for them.
class LooseGems {
public:
    /// The combos of a move that aims at so many. Falling gems add as many as they do for playDuelTurn: the chances
    /// were counted over thousands of its moves.
    Matches clear(int combos)
    {
        Matches matches;
        fall();
        for (int i = 0; i < combos; ++i) matches.push_back(clear());
        for (double luck = 0.2 + 0.085 * combos; chance::unit() < luck; luck = 0.36) {
            fall();
            matches.push_back(clear());
        }
        return matches;
    }

private:
    void fall()
    {
        for (; _all < PuzzleSetting::NUM_COLUMN * PuzzleSetting::NUM_ROW; ++_all)
            ++_numbers[chance::below(int(gems.size()))];
    }

    int kindOfAny() const
    {
        int kind = 0;
        for (int gem = chance::below(_all); gem >= _numbers[kind]; ++kind) gem -= _numbers[kind];
        return kind;
    }

    PuzzleToCardAttackData clear()
    {
        constexpr int least = 3;
        constexpr double another = 0.08;
        if (std::ranges::max(_numbers) < least) fall();
        int kind = kindOfAny();
        while (_numbers[kind] < least) kind = kindOfAny();
        int cleared = least;
        while (cleared < _numbers[kind] && chance::unit() < another) ++cleared;
        _numbers[kind] -= cleared;
        _all -= cleared;
        return {BoomDiamonds(cleared), std::string(gems[kind])};
    }

    std::array<int, gems.size()> _numbers{}; ///< of each kind
    int _all = 0;
};

ComboTroop comboTroop(const Fighter& fighter)
{
    ComboTroop troop;
    troop.baseRCR = fighter.troop.baseRCR();
    for (std::size_t slot = 0; slot < fighter.deck.cards.size(); ++slot)
        if (const auto& card = fighter.deck.cards[slot]) {
            troop.elements[slot] = card->cardData()->element;
            troop.attacks[slot] = fighter.troop.getAttackByCardIndex(static_cast<int>(slot));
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

/// What the troop's passive skills and buffs do at the end of each turn.
void endTurn(TroopFighter& own, const BuffSlots& buffs, TroopFighter& other, AllDuelPackageData& turn)
{
    const auto& skills = own.passives;
    const double left = lifeAfterLoss(other.hp(), skills.getDebuffLostLifePower(), skills.getDebuffLostLifePercent());
    if (left != other.hp()) {
        other.hp(left);
        turn.hpAfterPassiveLostLife = other.hp();
    }
    if (buffs.hasHealFullHP()) return own.hp(own.maxHP());
    const double heal =
        skills.getHealHP() + skills.getHPRecoverFromTotalRCRPercent() * own.baseRCR() / 100 + buffs.getHealFor9Turn();
    if (heal <= 0) return;
    own.hp(own.hp() + heal);
    turn.hpAfterPassiveHeal = own.hp();
}

/// How far a troop's skills are charged when a duel begins.
SkillCounters freshCounters(const Fighter& fighter)
{
    const int saved = toInt(fighter.troop.passives.getDecreaseActiveRound());
    SkillCounters counters;
    for (std::size_t slot = 0; slot < fighter.deck.cards.size(); ++slot) {
        const bool hasSkill = fighter.skillOf(slot);
        const int turns = hasSkill ? std::max(1, fighter.deck.cards[slot]->skillRound() - saved) : -1;
        counters.activeSkillRoundAllCards.push_back(turns);
        counters.isReadyAllCards.push_back(false);
    }
    return counters;
}

bool isOfUse(const ActiveSkill& skill, const Fighter& me)
{
    const int type = skill.skillType();
    const bool isHurt = me.troop.hp() < 0.7 * me.troop.maxHP();
    if (raisesAttack(type)) return !me.buffs.hasSkill(&skill);
    if (protects(type)) return !me.buffs.hasBuffProtectPercent();
    switch (type) {
    case HEAL_XHP: return isHurt || me.troop.hp() + skill.power() <= me.troop.maxHP();
    case ADD_XCOMBO: return me.buffs.getAddCombo() == 0;
    case HEAL_9ROUND_XPOWER: return isHurt && me.buffs.getHealFor9Turn() == 0;
    case FULLHP_XROUND: return isHurt && !me.buffs.hasHealFullHP();
    case DOUBLE_RCR_XROUND: return isHurt && !me.buffs.hasDoubleRCR();
    default: return canPlay(skill);
    }
}

/// Uses the skills that are ready and of use. Each begins to charge anew.
void useSkills(Fighter& me, const SkillCounters& fresh, TroopFighter& other, AllDuelPackageData& turn)
{
    TroopFighter& own = me.troop;
    for (std::size_t slot = 0; slot < me.deck.cards.size() && other.hp() > 0; ++slot) {
        const auto* const skill = me.skillOf(slot); // the other player's game counts, and may lie
        if (!skill || !me.counters.isReadyAllCards[slot] || !isOfUse(*skill, me)) continue;
        int power = skill->power();
        switch (skill->skillType()) {
        case ATTACK_XPERCENT_ALL:
        case ATTACK_XPERCENT_SINGLE: power = toInt(own.getAttackByCardIndex(int(slot)) * power / 100); [[fallthrough]];
        case ATTACK_XDAMAGE_ALL:
        case ATTACK_XDAMAGE_SINGLE: power = other.attack(power, me.deck.cards[slot]->cardData()->element).damage; break;
        case LOSTLIFE_XPERCENT_ALL:
        case LOSTLIFE_XPERCENT_SINGLE: other.hp(lifeAfterLoss(other.hp(), 0, power)); break;
        case HEAL_XHP: own.hp(own.hp() + power); break;
        default: me.buffTurn[slot] = roundsOf(*skill); me.run(*skill);
        }
        me.counters.activeSkillRoundAllCards[slot] = fresh.activeSkillRoundAllCards[slot];
        me.counters.isReadyAllCards[slot] = false;
        turn.activeSkillDuelPackageDatas.push_back(
            {int(slot), skill->skillType(), skill->skillID(), power, own.hp(), other.hp(), false, me.counters});
    }
}

/// Counts down by a turn. A card that is ready stands at its full countdown again.
void charge(SkillCounters& counters, const SkillCounters& fresh)
{
    for (std::size_t slot = 0; slot < counters.activeSkillRoundAllCards.size(); ++slot) {
        int& turns = counters.activeSkillRoundAllCards[slot];
        if (turns <= 0 || counters.isReadyAllCards[slot] || --turns > 0) continue;
        turns = fresh.activeSkillRoundAllCards[slot];
        counters.isReadyAllCards[slot] = true;
    }
}

/// The turn of a player who has cleared these gems.
AllDuelPackageData fight(const DuelSide& own, const DuelSide& other, const Matches& matches)
{
    Fighter me(own), foe(other);
    const SkillCounters fresh = freshCounters(me);
    const std::size_t slots = own.deck.cards.size();
    if (me.counters.activeSkillRoundAllCards.size() != slots || me.counters.isReadyAllCards.size() != slots)
        me.counters = fresh;
    AllDuelPackageData turn;
    useSkills(me, fresh, foe.troop, turn);
    turn.combo = static_cast<int>(matches.size());
    const int combo = toInt(turn.combo + me.troop.passives.getIncreaseCombo() + me.buffs.getAddCombo());
    ComboTotals totals(matches, comboTroop(me), combo);
    if (totals.hits()) {
        if (const auto& heart = totals.heartComboData)
            me.troop.hp(me.troop.hp() + ComputeUtil::combuteAttackByCombo(toInt(heart->baseAttack), heart->combo));
        for (const auto& card : totals.cardComboDatas)
            if (card) strike(*card, me.troop, foe.troop, turn);
        turn.cardComboDatas = std::move(totals.cardComboDatas);
        turn.heartComboData = std::move(totals.heartComboData);
    }
    endTurn(me.troop, me.buffs, foe.troop, turn);
    if (!matches.empty()) charge(me.counters, fresh);
    for (int& rounds : me.buffTurn) rounds = std::max(0, rounds - 1);
    turn.updatePlayerData = {me.troop.hp(), std::move(me.buffTurn), std::move(me.counters)};
    turn.updateOpponentData = {foe.troop.hp(), {}, other.counters};
    return turn;
}

/// What stands at 0 never gets ready.
void silence(DuelSide& side)
{
    const std::size_t slots = side.deck.cards.size();
    side.counters = {std::vector<int>(slots), std::vector<bool>(slots)};
}

bool isSilent(const DuelSide& side)
{
    return side.counters.activeSkillRoundAllCards == std::vector<int>(side.deck.cards.size());
}

/// What a skill does to the other side besides taking life.
void suffer(DuelSide& side, int skillType)
{
    const std::size_t slots = side.deck.cards.size();
    if (skillType == DEBUFF_MUTE_SKILL || skillType == DEBUFF_MUTE_SKILL_ALL) silence(side);
    side.buffTurn.resize(slots);
    for (std::size_t slot = 0; slot < slots; ++slot) {
        const auto& card = side.deck.cards[slot];
        const int own = card && card->cardData()->activeSkill ? card->cardData()->activeSkill->skillType() : -1;
        if ((raisesAttack(own) && (skillType == DISPEL_ATTACK || skillType == DISPEL_ALL)) ||
            (protects(own) && (skillType == DISPEL_DEFENSE || skillType == DISPEL_ALL)))
            side.buffTurn[slot] = 0;
    }
}

/// Remembers a curse, and a protection that a card has copied: a turn tells only how long the cards' own skills still
/// run.
void keep(const ActiveSkillDuelPackageData& use, DuelSide& side, DuelSide& other)
{
    const auto* const skill = GameMetaData::getActiveSkillByID(use.activeSkillID);
    if (skill && skill->skillType() == CURSE_ZERORCR_XROUND) {
        other.curse = skill;
        other.curseTurn = skill->power();
    }
    if (!use.isCopySkill || !skill || !protects(skill->skillType())) return;
    side.copiedShield = skill;
    side.copiedShieldTurn = skill->power() - 1; // the turn in which it was used has ended
}

double lifeShare(const DuelSide& side)
{
    const Fighter fighter(side);
    return double(fighter.troop.hp()) / std::max(1, fighter.troop.maxHP());
}
}

bool canPlay(const ActiveSkill& skill)
{
    switch (skill.skillType()) {
    case ATTACK_XPERCENT_ALL:
    case ATTACK_XPERCENT_SINGLE:
    case ATTACK_XDAMAGE_ALL:
    case ATTACK_XDAMAGE_SINGLE:
    case LOSTLIFE_XPERCENT_ALL:
    case LOSTLIFE_XPERCENT_SINGLE:
    case HEAL_XHP: return true;
    default: return roundsOf(skill) > 0;
    }
}

AllDuelPackageData playDuelTurn(const DuelSide& own, const DuelSide& other, std::optional<Puzzle> board, int combos)
{
    Puzzle puzzle = board ? *board : dealPuzzle({gems.begin(), gems.end()});
    move(puzzle, findMove(puzzle, combos));
    auto turn = fight(own, other, settle(puzzle));
    turn.puzzleDiamondList = std::move(puzzle);
    return turn;
}

void follow(const AllDuelPackageData& turn, DuelSide& mover, DuelSide& other)
{
    const bool staysSilent = isSilent(other);
    mover.hp = turn.updatePlayerData.hp;
    mover.counters = turn.updatePlayerData.counters;
    mover.buffTurn = turn.updatePlayerData.buffTurn;
    other.hp = turn.updateOpponentData.hp;
    other.counters = turn.updateOpponentData.counters;
    if (staysSilent) silence(other); // the mover's game lets a skill that delays others count on from 0
    --mover.copiedShieldTurn;
    --mover.curseTurn;
    for (const auto& use : turn.activeSkillDuelPackageDatas) {
        suffer(other, use.activeSkillType);
        keep(use, mover, other);
    }
}

DuelForecast forecast(const DuelSide& own, double ownCombos, const DuelSide& other, double otherCombos)
{
    constexpr int longest = 60;
    LooseGems board;
    DuelSide one = own, two = other;
    bool isOwnTurn = chance::below(2);
    int turns = 0;
    for (; turns < longest && one.hp != 0 && two.hp != 0; ++turns) {
        DuelSide &mover = isOwnTurn ? one : two, &waiting = isOwnTurn ? two : one;
        const int combos = static_cast<int>((isOwnTurn ? ownCombos : otherCombos) + chance::unit());
        follow(fight(mover, waiting, board.clear(combos)), mover, waiting);
        isOwnTurn = !isOwnTurn;
    }
    return {lifeShare(one) > lifeShare(two), turns};
}
