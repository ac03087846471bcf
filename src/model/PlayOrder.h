#pragma once

#include <vector>

/// The ids of an era's episodes, an episode's series or a series' levels, in the order they are played.
struct PlayOrder : std::vector<int> {
    PlayOrder(int id) : std::vector<int>{id} {}
    PlayOrder(std::initializer_list<int> ids) : std::vector<int>(ids) {}

    /// Five empty slots are what becomes of the single id 5 in the wrong brackets, and mean it.
    PlayOrder(std::vector<int> ids) : std::vector<int>(std::move(ids))
    {
        if (!empty() && front() == 0) *this = PlayOrder(static_cast<int>(size()));
    }
};
