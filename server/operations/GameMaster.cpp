#include "server/operations/Operations.h"

#include "model/GameMetaData.h"
#include "server/rules/Characters.h"
#include "server/rules/Refusal.h"

#include <algorithm>

namespace {
/// Adds to an amount of the player's own account and tells the new one.
Element add(Call& call, std::string_view parameter, int Player::*amount)
{
    Player::earn(call.player.*amount, call.request.number(parameter));
    return Element("reply", {}, {Element(parameter, call.player.*amount)});
}
}

Element changeEnergy(Call& call)
{
    call.player.changeEnergy(call.request.number("energy"));
    return Element("reply", {},
                   {Element("energy", call.player.energy()), Element("energytime", call.player.energyTime())});
}

Element addCoin(Call& call)
{
    return add(call, "coin", &Player::coin);
}

Element addGems(Call& call)
{
    return add(call, "gems", &Player::gems);
}

Element addEnergyBottle(Call& call)
{
    return add(call, "value", &Player::energyBottle);
}

Element addLifeBottle(Call& call)
{
    return add(call, "value", &Player::lifeBottle);
}

Element addCard(Call& call)
{
    constexpr std::size_t most = 30;
    Element reply("reply");
    for (const int kind : call.request.numbers("cardids", most)) {
        const auto* data = GameMetaData::getCardDataByID(kind);
        if (!data) throw refusals::malformed;
        const int level = std::clamp(call.request.number("level"), 1, data->maxLevel());
        const auto card = cards::give(call.db, call.player.id, kind, level);
        reply.add(Element("card", {{"dataid", card.dataId}, {"id", card.id}, {"level", card.level}}));
    }
    return reply;
}

Element playerReset(Call& call)
{
    characters::reset(call.db, call.player);
    return Element("reply");
}
