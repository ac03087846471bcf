#pragma once

#include "model/SortCard.h"

#include <span>
#include <string>

/// An order in which a player can put the own cards, and what the cards' icons say in it.
struct SortKey {
    std::string_view id;
    std::string (*label)();
    SortCard::Cards (*sort)(const SortCard::Cards& cards);
    std::string (*textUnderIcon)(const UserCard& card);

    /// The order of cards that were never sorted.
    static constexpr std::string_view TIME = "time";

    /// All keys as the menu lists them. The last one is for pages that sell.
    static std::span<const SortKey> all();

    /// The key of an id; that of TIME for a stranger.
    static const SortKey& find(std::string_view id);
};
