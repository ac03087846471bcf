#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

/// Which quest levels a player has cleared, a bit for each level id. As text the bits stand in the order of the ids,
/// four to a hexadecimal digit and eight digits to a word.
class LevelFlags {
public:
    LevelFlags() = default;

    /// Blanks don't matter. A word that isn't hexadecimal counts as cleared nothing.
    explicit LevelFlags(std::string_view text);

    /// Ids beyond the text have no flag: they aren't cleared and can't be set.
    bool cleared(std::uint32_t levelID) const;
    void set(std::uint32_t levelID, bool cleared = true);

    std::string text() const;

private:
    std::vector<std::uint32_t> _words;
};
