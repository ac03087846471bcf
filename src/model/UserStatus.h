#pragma once

#include <string_view>

/// What kind of account a player has. Only game masters get screens of their own.
namespace UserStatus {
inline constexpr std::string_view PLAYER = "player";
inline constexpr std::string_view GM = "gm";
inline constexpr std::string_view BANNED = "banned";
}
