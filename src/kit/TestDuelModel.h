#pragma once

#include "base/Settings.h"

/// Switches for trying duels and the tutorial alone. They come from the settings; a player's installation has none.
namespace TestDuelModel {
inline bool isDuelTest()
{
    return settings::text("dueltest") == "true";
}

inline bool isAdminTutorial()
{
    return settings::text("admintutorial") == "true";
}

/// The login of the account that plays the opponent.
inline std::string opponentXToken()
{
    return settings::text("opponentxtoken");
}
}
