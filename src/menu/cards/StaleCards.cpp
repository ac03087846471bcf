#include "menu/cards/StaleCards.h"

#include "api/PlayerCardAPI.h"
#include "api/PlayerInfoAPI.h"

void reloadStaleCards(const APIErrorEvent& refusal, Callback<> reloaded)
{
    if (refusal.code != APIErrorCode::NO_SUCH_CARD && refusal.code != APIErrorCode::CARD_IN_TROOP) return;
    make<PlayerInfoAPI>()->load(); // the coins
    const auto request = make<PlayerCardAPI>();
    request->onComplete(nullptr, [reloaded] { reloaded(); });
    request->load();
}
