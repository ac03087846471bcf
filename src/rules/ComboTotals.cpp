#include "rules/ComboTotals.h"

#include "model/Elements.h"
#include "model/GameValue.h"
#include "rules/ComputeUtil.h"
#include "rules/PuzzleSetting.h"

#include <algorithm>

std::vector<MatchedElements::Combo> MatchedElements::add(const PuzzleToCardAttackData& combo)
{
    const auto& cells = combo.boomDiamondDatas;
    if (combo.element != Elements::SPECIAL) {
        _matched.insert(combo.element);
        return {{combo.element, static_cast<int>(cells.size())}};
    }
    std::vector<Combo> combos;
    for (const auto& element : _matched)
        if (const auto gems = std::ranges::count(cells, element, &DiamondData::type))
            combos.push_back({element, 2 + static_cast<int>(gems)});
    return combos;
}

ComboTotals::ComboTotals(const std::vector<PuzzleToCardAttackData>& combos, const ComboTroop& troop, int combo) :
    cardComboDatas(troop.elements.size())
{
    MatchedElements matched;
    const auto add = [combo](std::optional<ElementComboData>& data, int index, const std::string& element, int cells,
                             double value) {
        if (!data) data = ElementComboData{index, 0, combo, cells, element};
        if (element != Elements::HEART) data->numBoom = std::max(data->numBoom, cells);
        data->baseAttack += ComputeUtil::computeAttackEachCombo(value, cells);
    };
    for (const auto& reported : combos)
        for (const auto& [element, cells] : matched.add(reported)) {
            ++numComboPerElement[element];
            if (element == Elements::HEART)
                add(heartComboData, ElementComboData::HEART_INDEX, element, cells, troop.baseRCR);
            for (int slot = 0; slot < std::ssize(troop.elements); ++slot)
                if (troop.elements[slot] == element)
                    add(cardComboDatas[slot], slot, element, cells, troop.attacks[slot]);
        }
}

bool ComboTotals::hits() const
{
    return heartComboData || std::ranges::any_of(cardComboDatas, [](const auto& data) { return data.has_value(); });
}

bool ComboTotals::applyCondition(int condition)
{
    const auto meets = [&](const ElementComboData& data) {
        switch (condition) {
        case GameValue::CONDITION_BREAK_5_GEM: return data.numBoom >= PuzzleSetting::NUM_MIN_TO_ATTACK_ALL;
        case GameValue::CONDITION_COMBO_6: return data.combo >= 6;
        case GameValue::CONDITION_2_COMBO_PER_ELEMENT: return numComboPerElement.at(data.element) >= 2;
        default: return true;
        }
    };
    bool attacks = false;
    for (auto& data : cardComboDatas)
        if (data && meets(*data))
            attacks = true;
        else if (data)
            data->baseAttack = 0;
    return attacks;
}
