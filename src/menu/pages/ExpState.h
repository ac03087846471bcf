#pragma once

/// Where somebody stands between two levels.
struct ExpState {
    int exp = 0;
    int nextLevelExp = 0; ///< 0 at the highest level
    int level = 0;

    /// The part of the level that is done; 1 when there is no next one.
    double fill() const { return nextLevelExp > 0 ? double(exp) / nextLevelExp : 1; }
};
