#include "model/QuestBitFlag.h"

#include "model/LevelFlags.h"

#include <optional>

namespace {
std::optional<LevelFlags> flags;
}

void QuestBitFlag::Init(std::string_view bitData)
{
    flags = LevelFlags(bitData);
}

bool QuestBitFlag::IsInit()
{
    return flags.has_value();
}

bool QuestBitFlag::CheckBit(std::uint32_t index)
{
    return flags && flags->cleared(index);
}

void QuestBitFlag::SetBit(std::uint32_t index, bool value)
{
    if (flags) flags->set(index, value);
}
