#pragma once

#include <string_view>

/// The tables of data/ as they were when the program was built.
namespace tables {
extern const std::string_view cards;
extern const std::string_view skills_active;
extern const std::string_view skills_passive;
extern const std::string_view quest_episodes;
extern const std::string_view quest_series;
extern const std::string_view quests;
extern const std::string_view quest_events;
extern const std::string_view quest_strength;
extern const std::string_view editions;
extern const std::string_view shop;
}
