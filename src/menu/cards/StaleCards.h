#pragma once

#include "api/APIErrorEvent.h"
#include "base/Callback.h"

/// Sees to it that game and server know the same cards and coins. They may differ when an answer got lost for good, or
/// when the player has changed something on another device. Call it with each refusal of a change; when the refusal
/// tells of other cards, the game asks for all anew, and then calls the function.
///
///     ArdentideUtil::alert(error.errorMessage, {this, [=, this] { reloadStaleCards(error, {this, reopen}); }});
void reloadStaleCards(const APIErrorEvent& refusal, Callback<> reloaded);
