#include "rules/TroopTotals.h"

#include "rules/ComputeUtil.h"
#include "rules/PassiveSkillArchiveController.h"

namespace {
/// Each card counts without its fraction.
void add(TroopTotals::Total& total, int plain, double raised)
{
    total.plain += plain;
    total.raised += int(raised);
}
}

TroopTotals::TroopTotals(const Troop& troop, std::string_view userElement, const UserCard* companion)
{
    std::vector<const UserCard*> cards(troop.begin(), troop.end());
    cards.push_back(companion);
    PassiveSkillArchiveController skills;
    for (int slot = 0; slot < int(cards.size()); ++slot)
        if (cards[slot]) skills.addCard(*cards[slot], slot, slot == 0 || cards[slot] == companion);

    for (const UserCard* card : cards) {
        if (!card) continue;
        const std::string_view element = card->cardData()->element;
        add(_ATK[element], card->ATK(),
            skills.getBuffAttack(ComputeUtil::addPlayerAttack(card->ATK(), userElement), element));
        add(_HP, card->HP(), skills.getIncreasedMaxHP(ComputeUtil::addPlayerMaxHP(card->HP(), userElement)));
        add(_RCR, card->RCR(), skills.getIncreasedTotalRCRPercent(ComputeUtil::addPlayerRcr(card->RCR(), userElement)));
    }
}

const TroopTotals::Total& TroopTotals::ATK(std::string_view element) const
{
    static const Total nothing;
    const auto total = _ATK.find(element);
    return total == _ATK.end() ? nothing : total->second;
}
