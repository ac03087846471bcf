#include "menu/cards/SortKey.h"

#include "base/Text.h"
#include "model/WordDataManager.h"

#include <algorithm>

namespace {
const CWordCode& words = WordDataManager::WordCode;

std::string level(const UserCard& card)
{
    return card.level < card.cardData()->maxLevel() ? str("Lv. ", card.level) : "Lv. MAX";
}

// clang-format off
const SortKey keys[]{
    {"element", [] { return words.element; }, SortCard::sortByElement, level},
    {SortKey::TIME, [] { return words.time; }, SortCard::sortByTime, level},
    {"rare", [] { return words.rarity; }, SortCard::sortByRarity,
     [](const UserCard& card) { return str(card.cardData()->star, " ", words.star); }},
    {"level", [] { return words.level; }, SortCard::sortByLv, level},
    {"hp", [] { return std::string("HP"); }, SortCard::sortByHp,
     [](const UserCard& card) { return str("HP. ", card.HP()); }},
    {"atk", [] { return std::string("ATK"); }, SortCard::sortByAtk,
     [](const UserCard& card) { return str("ATK. ", card.ATK()); }},
    {"rcr", [] { return std::string("RCR"); }, SortCard::sortByRcr,
     [](const UserCard& card) { return str("RCR. ", card.RCR()); }},
    {"value", [] { return words.sellprice; }, SortCard::sortByValue,
     [](const UserCard& card) { return str(card.cardData()->sellPrice(card.level), " ", words.price); }},
};
// clang-format on
}

std::span<const SortKey> SortKey::all()
{
    return keys;
}

const SortKey& SortKey::find(std::string_view id)
{
    const auto key = std::ranges::find(keys, id, &SortKey::id);
    return key == std::end(keys) ? find(TIME) : *key;
}
