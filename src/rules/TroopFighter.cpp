#include "rules/TroopFighter.h"

#include "base/Number.h"
#include "rules/ComputeUtil.h"

#include <cmath>

namespace {
PassiveSkillArchiveController passivesOf(const BattleDeck& deck)
{
    PassiveSkillArchiveController passives;
    passives.installize(deck);
    return passives;
}

int whole(double value)
{
    return toInt(roundHalfUp(std::max(0.0, value)));
}
}

TroopFighter::TroopFighter(const BattleDeck& deck, std::string userElement, const BuffSlots& buffs, bool isDuel) :
    passives(passivesOf(deck)), _deck(deck), _userElement(std::move(userElement)), _buffs(buffs)
{
    int hp = 0, rcr = 0;
    for (const auto& card : deck.cards) {
        if (!card) continue;
        hp = whole(hp + ComputeUtil::addPlayerMaxHP(card->HP(), _userElement));
        rcr = whole(rcr + ComputeUtil::addPlayerRcr(card->RCR(), _userElement));
    }
    _totalRCR = whole(passives.getIncreasedTotalRCRPercent(rcr));
    _maxHP = whole(passives.getIncreasedMaxHP(hp, isDuel));
    _hp = maxHP();
}

void TroopFighter::hp(double value)
{
    _hp = std::min(whole(value), maxHP());
}

int TroopFighter::baseRCR() const
{
    if (_buffs.hasCurseZeroRCR()) return 0;
    return _buffs.hasDoubleRCR() ? 2 * _totalRCR() : _totalRCR();
}

double TroopFighter::getAttackByCardIndex(int slot) const
{
    const auto& card = _deck.cards.at(slot);
    if (!card) return 0;
    const double attack = ComputeUtil::addPlayerAttack(card->ATK(), _userElement);
    return (100 + _buffs.getBuffAttackPercent()) * passives.getBuffAttack(attack, card->cardData()->element) / 100;
}

TroopFighter::Hit TroopFighter::attack(int power, std::string_view attackerElement)
{
    // Passive skills and buffs each take their part from the whole blow; together they may take all of it, not more.
    const int afterPassives = toInt(passives.getBuffDeffenceByAttack(power, attackerElement));
    const int afterBuffs = toInt(_buffs.getAttackAfterBuffProtectPercent(power));
    Hit hit{.damage = std::max(0, afterPassives + afterBuffs - power)};

    const double revive = passives.getInstantDyingProtectPercent();
    hit.revived = hit.damage > hp() && revive != 0 && hp() * 100.0 / maxHP() > revive;
    hp(hit.revived ? 1 : hp() - hit.damage);
    if (hp() > 0) hit.reflected = toInt(passives.getMirrorDamagePercent() * power / 100);
    return hit;
}

double lifeAfterLoss(double hp, double power, double percent)
{
    return std::max(0.0, std::floor(hp * (100 - percent) / 100 - power));
}
