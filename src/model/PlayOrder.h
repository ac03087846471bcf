#pragma once

#include <vector>

/// The ids of an era's episodes, an episode's series or a series' levels, in the order they are played.
struct PlayOrder : std::vector<int> {
    PlayOrder(int id) : std::vector<int>{id} {}
    PlayOrder(std::initializer_list<int> ids) : std::vector<int>(ids) {}

    /// Five zeros stand for the single id 5: std::vector<int>(5) makes them where {5} was meant.
    PlayOrder(std::vector<int> ids) : std::vector<int>(std::move(ids))
    {
        if (!empty() && front() == 0) *this = PlayOrder(static_cast<int>(size()));
    }
};
