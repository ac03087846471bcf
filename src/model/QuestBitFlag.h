#pragma once

#include <cstdint>
#include <string_view>

/// The quest levels that the signed-in player has cleared. See LevelFlags for the text.
class QuestBitFlag {
public:
    static void Init(std::string_view bitData);

    /// False until the server has told.
    static bool IsInit();

    static bool CheckBit(std::uint32_t index);
    static void SetBit(std::uint32_t index, bool value = true);
};
