#include "model/SortCard.h"

#include "model/Elements.h"

#include <algorithm>
#include <array>
#include <functional>

namespace {
using SortCard::Cards;

template <class Key>
Cards highestFirst(Cards cards, Key key)
{
    std::ranges::sort(cards, {}, [](const auto& card) { return card->cardDataID(); });
    std::ranges::stable_sort(cards, std::greater{}, [key](const auto& card) { return std::invoke(key, *card); });
    return cards;
}
}

Cards SortCard::sortByElement(const Cards& cards)
{
    constexpr std::array order{Elements::WATER, Elements::FIRE, Elements::FOREST, Elements::LIGHT, Elements::DARK};
    return highestFirst(cards, [order](const UserCard& card) {
        return order.end() - std::ranges::find(order, card.cardData()->element);
    });
}

Cards SortCard::sortByTime(const Cards& cards)
{
    return {cards.rbegin(), cards.rend()};
}

Cards SortCard::sortByRarity(const Cards& cards)
{
    return highestFirst(cards, [](const UserCard& card) { return card.cardData()->star; });
}

Cards SortCard::sortByLv(const Cards& cards)
{
    return highestFirst(cards, &UserCard::level);
}

Cards SortCard::sortByHp(const Cards& cards)
{
    return highestFirst(cards, &UserCard::HP);
}

Cards SortCard::sortByAtk(const Cards& cards)
{
    return highestFirst(cards, &UserCard::ATK);
}

Cards SortCard::sortByRcr(const Cards& cards)
{
    return highestFirst(cards, &UserCard::RCR);
}

Cards SortCard::sortByValue(const Cards& cards)
{
    return highestFirst(cards, [](const UserCard& card) { return card.cardData()->sellPrice(card.level); });
}
